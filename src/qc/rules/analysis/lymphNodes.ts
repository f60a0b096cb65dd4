import { affirmed } from '#/qc/rules/denial';
import { organOf } from './organOf';

const PLACES = /颈[内外总]?[动静]脉|血管|(?<!宫)颈|腋|锁骨|腹股沟|颌下|颏下|耳[前后]|肠系膜|腹膜后/g;

const namesOrgan = (text: string) => /叶|峡部/.test(text) || ![null, '淋巴结'].includes(organOf(text));

/** Ultrasound calls a lymph node a 低回声结节, and only its place tells what it is. */
export function isAmongNodes(text: string): boolean {
  const unplaced = text.replace(PLACES, '');
  return unplaced !== text && !namesOrgan(unplaced);
}

const HEALTHY = /淋巴门|皮髓质(?:分界|界限|结构)?清/;
const SICK =
  /皮髓质[^，。；]{0,4}(?:[不欠]清|消失)|皮质[^，。；]{0,4}增厚|淋巴门[^，。；]{0,6}(?:消失|偏|[不欠]清|未)|肿大|融合|钙化|点状强回声|囊|液化|坏死/g;

/** Whether a sentence about nodes, and what is said of them up to the next place or nodule, calls them healthy. */
export function showsHealthyNodes(sentences: readonly string[], at: number): boolean {
  const [sentence, ...later] = sentences.slice(at);
  if (!isAmongNodes(sentence!)) return false;
  const next = later.findIndex(text => text.includes('结节') || text.search(PLACES) >= 0 || namesOrgan(text));
  const description = [sentence, ...later.slice(0, next < 0 ? undefined : next)].join('；');
  return HEALTHY.test(description) && affirmed(description, SICK).length === 0;
}
