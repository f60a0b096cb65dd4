// The texts in this file have their drugs in ‹› already: "‹青霉素›过敏". `statedAllergies.ts` puts them there.

/** Returns a pattern that matches any word of a list. Blanks separate the words. */
const anyOf = (words: string) => `(?:${words.replaceAll(' ', '|')})`;

/** Words before 过敏 (allergy) that deny it: "无青霉素过敏". "不排除" (not ruled out) is excluded. */
const DENIAL_BEFORE = anyOf('不 无 未 没 抗 是否 预防 交叉 警惕 需询问 应询问 怎么判断 如何判断 (?<![不未能法])排除');
/** Words that may stand between a denial and the drug: "未见青霉素过敏", "无明确药物过敏". */
const WORDS_AFTER_DENIAL = anyOf('对 有 会 见 问 诉 曾 发现 出现 已知 明显 明确 食物、? 药物、? 及 和');
/** A relative with an allergy: "其母青霉素过敏" (his mother). In "母亲诉患儿青霉素过敏", the mother speaks of the patient's allergy. */
const RELATIVE = '(?:[父母爸妈哥弟姐妹]|丈夫|妻子|老[公婆])[^\\s,;。、/(‹›诉述说患孩宝]{0,12}';
/**
 * Drugs with a denied allergy: "无青霉素、头孢过敏史" (no allergy to them). "否认高血压 青霉素过敏" is excluded, because 否认 (denies) is
 * only about 高血压 (hypertension).
 */
const DENIED_ALLERGIES = new RegExp(
  `(?:否认\\s?[^\\s,;。‹敏]{0,40}|${DENIAL_BEFORE}${WORDS_AFTER_DENIAL}*|${RELATIVE})(?:‹[^,;。]*?)?过敏`,
  'g',
);

/** Words that deny the allergy before them: "青霉素过敏：无" (none). */
const DENIAL_AFTER = anyOf('否认? 无 没有 阴性');
const UNKNOWN = '不[详明]';
/**
 * Drugs to which the patient has no known allergy, as the next words say: "青霉素：否认" (denied), "头孢皮试阴性" (skin test
 * negative), "青霉素：不详" (unknown). "青霉素（不详）" is excluded, because there only the reaction is unknown.
 */
const DRUGS_WITH_DENIAL_AFTER = new RegExp(
  `‹[^›]*›类?(?:皮试)?(?:(?:[:(]+\\s?)?(?:${DENIAL_AFTER}|-)|:\\s?${UNKNOWN})\\)*(?=[\\s,;。、]|$)`,
  'g',
);

/** Phrases that contain 过敏 (allergy), but don't say that the patient has an allergy. */
const NO_ALLERGY_STATED = [
  // Words that say nothing about the patient's allergies: "会过敏吗" (can it cause one?), 过敏性鼻炎 (allergic rhinitis).
  '过敏(?:性(?!休克|反应|皮)|试验|吗|发生率|已排除)',
  // Advice for all allergic people: "青霉素过敏者禁用". A question is excluded, because it is about this patient.
  '过敏(?:者[禁忌慎]用(?![^,;。]*[吗哪])|[禁忌慎]用\\))',
  // A denial after a colon: "过敏史：无" (none). "青霉素过敏：无法使用…" is excluded, because 无法 means "can't".
  `过敏(?:史?(?:阴性|:(?:${DENIAL_AFTER}|${UNKNOWN}|暂?[无未]|待|NKDA|;)(?!法))|史[(\\s]?${UNKNOWN})`,
  // A denial that ends its clause: "过敏史无". "青霉素过敏（无皮疹）" is excluded, because 无皮疹 only denies a rash.
  `过敏史?(?:[:(?\\s]?${DENIAL_AFTER}|[:(][-/])(?=[,;。)]|$)`,
  // A denial of several allergies: "青霉素、食物过敏均否认" (denies both). 其余均否认 (denies all others) is excluded.
  `过敏(?:[^\\s,;。:(其余]{0,20}(?:史|过敏))?[均都](?:${DENIAL_AFTER}|${UNKNOWN})`,
  // Treatments and warnings, which state no allergy: "对过敏有用吗" (does it help?), "头孢曲松，注意过敏" (beware of an allergy).
  '(?:(?<!绝)对|治|防)过敏|注意(?:过敏(?!史?[\\s:]‹)|‹[^›]*›过敏反应)',
].map(source => new RegExp(source, 'g'));

/** Removes 过敏 (allergy) if the text doesn't say that the patient has one. A drug with a denied allergy becomes "…". */
export function withoutAllergyDenials(text: string): string {
  const withoutDeniedDrugs = text.replace(DRUGS_WITH_DENIAL_AFTER, '…').replace(DENIED_ALLERGIES, '…');
  return NO_ALLERGY_STATED.reduce((rest, phrase) => rest.replace(phrase, ''), withoutDeniedDrugs);
}
