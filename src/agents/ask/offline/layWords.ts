import { spokenValuesToDigits } from '#/core/text/numerals';
import { expandAbbreviations } from './abbreviations';

/** Everyday words and abbreviations, each with the medical term that is used to search pathways and decision trees. */
const LAY_WORDS: readonly (readonly [lay: RegExp, term: string])[] = [
  [/([低高])\s*K(?![A-Za-z])/gi, '$1钾'],
  [/([低高])\s*Na(?![A-Za-z])/gi, '$1钠'],
  // VT means a tachycardia, as in "VT 180次" (180 beats). "VT 450" is excluded: there, VT is the tidal volume.
  [/(?<![A-Za-z])VT(?![A-Za-z]|\s*[:：=]?\s*\d+(?!\d|\s*次))/gi, '室速'],
  [/(?<![A-Za-z])CO(?=\s*中毒)/gi, '一氧化碳'],
  [/(?<![A-Za-z])BP(?![A-Za-z])/gi, '血压'],
  [/(?<![A-Za-z])v(?=[1-6](?!\d))/g, 'V'],
  [/d(?=-?二聚体)/g, 'D'],
  [/心肌梗塞|心肌梗(?![死塞])/g, '心肌梗死'],
  [/疼(?!痛)/g, '痛'],
  [/粘(?=[膜液])/g, '黏'],
  [/发高?烧|高烧|高热(?!性?惊厥)|(?:烧到|烧了|体温到?)(?=\s*(?:3[89]|4[0-2]))/g, '发热'],
  [/[胸心]口(?:压着)?(?=[痛闷])/g, '胸'],
  [/肚子(?:[^，。、\s]{0,2}痛)/g, '腹痛'],
  [/拉肚子|拉稀|大便像水/g, '腹泻'],
  [/拉(?:黑|柏油样?)(?:色的?)?(?:大?便|屎)?|(?:大便|拉的)(?:发黑|是黑的|黑色)/g, '黑便'],
  [/[吐呕][^，。、\s]{0,4}(?:血(?!压|糖|氧|钾|钠)|咖啡[色样]?)/g, '呕血'],
  [/咳[^，。、\s痰]{0,3}血(?!压|糖|氧|钾|钠)/g, '咯血'],
  [/流?鼻血|鼻子(?:出|流)血/g, '鼻出血'],
  [/流血/g, '出血'],
  [/喘不[上过]来?气|上不来气|气[短促]|憋气|呼吸费力/g, '呼吸困难'],
  [/抽风|抽(?!了?\s*\d*\s*[^，。\s]{0,3}(?:血(?![压糖氧钾钠])|[腹胸羊]水|积液)|[搐筋烟吸取出痛查])/g, '抽搐'],
  [/(?:不能|没法|无法)平[卧躺]|躺不[下平]/g, '端坐呼吸'],
  [/没有?尿/g, '无尿'],
  [/(?:尿不出|[小排解]便?[解排]不出|解不出小便)来?/g, '尿潴留'],
  [/(?:脸|皮肤|眼睛|全身)发?黄|(?<=[，\s])黄(?=[，\s]|$)/g, '黄疸'],
  [/烫伤|开水烫/g, '烧伤'],
  [/怀了?孕/g, '孕'],
  [/生[完了](?:孩子|宝宝|娃)?/g, '产后'],
  [/破水/g, '破膜'],
  // In a pregnancy, PE means pre-eclampsia, unless the question mentions the chest, the legs or a clot. This condition
  // comes last in the pattern: at the beginning, the phone would check it at every character, which is slow.
  [
    /PE 肺栓塞(?<=^(?=.*(?:孕|妊娠|产后|硫酸镁|尿蛋白))(?!.*(?:胸|喘|呼吸|血氧|二聚体|腿|CT|溶栓|抗凝|肝素)).*)/g,
    '子痫前期',
  ],
  [/(?:无力|没力|失语|说不出话|不能动|麻木?)[，\s]*\d+\s*分钟(?:就|后|内)?(?:自行|完全)?(?:恢复|好|缓解)/g, 'TIA，$&'],
  [/(?:误[服食]|[吃喝吞服][^，。]{0,5}(?:\d{2,}\s*[片粒颗]|[一半两整几]\s*[瓶盒把大]|多了))/g, '中毒，$&'],
];

/** Replaces everyday words and abbreviations by medical terms. The rest of the question stays as it is. */
export const withTextbookTerms = (question: string): string =>
  LAY_WORDS.reduce(
    (text, [lay, term]) => text.replace(lay, term),
    expandAbbreviations(spokenValuesToDigits(question).replace(/\s*\n\s*/g, '，')),
  );
