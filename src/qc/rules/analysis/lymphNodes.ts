import { affirms } from '#/qc/rules/denial';
import { organOf } from './organOf';

const NODE_PLACES = /颈[内外总]?[动静]脉|血管|(?<!宫)颈|腋|锁骨|腹股沟|颌下|颏下|耳[前后]|肠系膜|腹膜后/g;

const namesOtherOrgan = (text: string) => /叶|峡部/.test(text) || ![null, '淋巴结'].includes(organOf(text));

/** True if a text names a place of lymph nodes and no other organ, even if it calls the node only 结节 (nodule). */
export function isAboutLymphNodes(text: string): boolean {
  const withoutNodePlaces = text.replace(NODE_PLACES, '');
  return withoutNodePlaces !== text && !namesOtherOrgan(withoutNodePlaces);
}

const HEALTHY_NODE = /淋巴门|皮髓质(?:分界|界限|结构)?清/;
const SICK_NODE =
  /皮髓质[^，。；]{0,4}(?:[不欠]清|消失)|皮质[^，。；]{0,4}增厚|淋巴门[^，。；]{0,6}(?:消失|偏|[不欠]清|未)|肿大|融合|钙化|点状强回声|囊|液化|坏死/g;

/** True if the sentence at `index` describes healthy lymph nodes. The description may go on in the next sentences. */
export function showsHealthyNodes(sentences: readonly string[], index: number): boolean {
  const [sentence, ...later] = sentences.slice(index);
  if (!isAboutLymphNodes(sentence!)) return false;
  const isNewTopic = (text: string) => text.includes('结节') || text.search(NODE_PLACES) >= 0 || namesOtherOrgan(text);
  const nextTopic = later.findIndex(isNewTopic);
  const description = [sentence, ...later.slice(0, nextTopic < 0 ? undefined : nextTopic)].join('；');
  return HEALTHY_NODE.test(description) && !affirms(description, SICK_NODE);
}
