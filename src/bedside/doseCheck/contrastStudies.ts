/** CT, but not within the words SPECT, HCT and PCT. */
const CT = '(?<![EHP])CT';
const MRI = '(?:MRI?|磁共振|核磁)';
/** Characters that name a part of the body: "上腹部" (upper abdomen). */
const BODY_PART = '头颅脑颈胸腹盆腔肺心脏肝胆胰脾肾胃肠系膜泌尿路四肢上中下全大小双侧部冠状主动静门脉血管';
/** Words that may stand between CT and 增强 (with contrast): "CT 胸部平扫，必要时加做增强". */
const WORDS_BETWEEN =
  '(?:平扫|检查|扫描|薄层|动态|延迟|[；。]?必要时|建议|酌情|进一步|最好|同时|联合|' +
  `[${BODY_PART}三多\\d期先再后可如若需要含加做行及和与或并 +＋±/、，（）【：-])+`;
/** Words after 增强 (with contrast) which show that no CT is meant: "增强MRI", or "增强营养" (better nutrition). */
const OTHER_MEANINGS = `(?: ?[${BODY_PART}]* ?(?:${MRI}|超声|功能|动力)|患者|营养|免疫|抵抗|心肌|呼吸|[体肌抗降镇])`;

/** The wordings for a CT with contrast. */
const WORDINGS = [
  `${CT}(?! ?增强)${WORDS_BETWEEN}(?:增强(?!${OTHER_MEANINGS})|强化(?=扫描|检查|[^一-龥]|$))`,
  `(?:(?<!非)增强|强化)(?! ?CT)(?:的|扫描)?[${BODY_PART}]*(?:多层|螺旋)* ?CT`,
  `${CT} ?(?:[${BODY_PART}]+(?<=脉|血管|尿路|尿系|小肠)(?:三维)?(?:成像|造影)|脑?灌注|(?:脊髓)?造影(?!剂))`,
  '(?:[动冠门]脉|[门肺]静脉|血管) ?CT(?! ?(?:平扫|钙化|值))',
  '[头颅脑肢脉窦] ?CT[VP]',
  // A CT with contrast after an MRI without contrast: "MRI平扫+增强CT".
  `(?<=${MRI} ?平扫)[+＋]增强 ?CT`,
  // In "CT/MRI 增强" and "增强 MRI/CT", both studies need contrast.
  `${CT}(?= ?[/或] ?${MRI} ?(?:(?:平扫.)?增强|(?:血管|静脉)(?:成像|造影)))`,
  `(?<=增强 ?${MRI} ?/ ?)CT(?! ?平扫)`,
];
const WITH_CONTRAST = new RegExp(`(?:${WORDINGS.join('|')})(?![A-Z])`, 'gi');

/** Writes each CT with contrast as 增强CT, because the app's drug register has 增强CT as a name of the contrast agent. */
export const writeContrastStudiesAlike = (text: string) => text.replace(WITH_CONTRAST, '增强CT');
