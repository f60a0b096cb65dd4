// In the texts here the drugs stand in ‹› already (`statedAllergies.ts`).

const wordsOf = (words: string) => `(?:${words.replaceAll(' ', '|')})`;

/** What makes no allergy of the 过敏 behind it: "无青霉素过敏", "会不会过敏", but not "不排除青霉素过敏" */
const DENIES = wordsOf('不 无 未 没 抗 是否 预防 交叉 警惕 需询问 应询问 怎么判断 如何判断 (?<![不未能法])排除');
/** What may stand between: "未见青霉素过敏", "无明确药物过敏" */
const BETWEEN = wordsOf('对 有 会 见 问 诉 曾 发现 出现 已知 明显 明确 食物、? 药物、? 及 和');
/** "其母孕期青霉素过敏", but not "母亲诉患儿青霉素过敏" */
const OF_OTHERS = '(?:[父母爸妈哥弟姐妹]|丈夫|妻子|老[公婆])[^\\s,;。、/(‹›诉述说患孩宝]{0,12}';
/** "否认食物、青霉素过敏史" and "无青霉素、头孢过敏史", but not "否认高血压 青霉素过敏" or "无尿、青霉素过敏" */
const DENIED = new RegExp(`(?:否认\\s?[^\\s,;。‹敏]{0,40}|${DENIES}${BETWEEN}*|${OF_OTHERS})(?:‹[^,;。]*?)?过敏`, 'g');

/** Written behind a word, they deny it. */
const NONE = wordsOf('否认? 无 没有 阴性');
/** In "青霉素（不详）" only what it did is unknown, in "青霉素：不详" and "过敏史（不详）" the allergy. */
const UNKNOWN = '不[详明]';
/** "过敏史：头孢无", "青霉素：否认", "头孢皮试阴性" and "皮试：头孢（-）" */
const DENIED_BEHIND = new RegExp(
  `‹[^›]*›类?(?:皮试)?(?:(?:[:(]+\\s?)?(?:${NONE}|-)|:\\s?${UNKNOWN})\\)*(?=[\\s,;。、]|$)`,
  'g',
);

/** Where 过敏 tells of no allergy by what stands behind it. */
const TELLS_NONE = [
  // "过敏性鼻炎", "会过敏吗"
  '过敏(?:性(?!休克|反应|皮)|试验|吗|发生率|已排除)',
  // "青霉素过敏者禁用", but not "青霉素过敏者禁用哪些药"
  '过敏(?:者[禁忌慎]用(?![^,;。]*[吗哪])|[禁忌慎]用\\))',
  // "青霉素过敏史不详", "过敏史：未诉", but not "青霉素过敏：无法使用β内酰胺类"
  `过敏(?:史?(?:阴性|:(?:${NONE}|${UNKNOWN}|暂?[无未]|待|NKDA|;)(?!法))|史[(\\s]?${UNKNOWN})`,
  // "过敏史无", "青霉素过敏？否认", but not "青霉素过敏（无皮疹）"
  `过敏史?(?:[:(?\\s]?${NONE}|[:(][-/])(?=[,;。)]|$)`,
  // "青霉素、食物过敏均否认", but not "青霉素过敏、其余均否认"
  `过敏(?:[^\\s,;。:(其余]{0,20}(?:史|过敏))?[均都](?:${NONE}|${UNKNOWN})`,
  // "炉甘石对过敏有用吗", "头孢曲松，注意过敏", "注意头孢过敏反应", but not "注意过敏史：青霉素"
  '(?:(?<!绝)对|治|防)过敏|注意(?:过敏(?!史?[\\s:]‹)|‹[^›]*›过敏反应)',
].map(source => new RegExp(source, 'g'));

/** Takes 过敏 out where it tells of no allergy. */
export const withoutAllergyDenials = (text: string): string =>
  TELLS_NONE.reduce((rest, none) => rest.replace(none, ''), text.replace(DENIED_BEHIND, '…').replace(DENIED, '…'));
