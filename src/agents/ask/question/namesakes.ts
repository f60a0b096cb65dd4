import { IS_KNOWN } from '#/bedside/doseCheck/weightDoses/drugNames';

/** Antigens of the skin, not a pressure. */
const ANTIGEN = 'bp(?:180|230)';

/**
 * What is called like one of the patient's values, each with what shows that it is something else: "EGFR 19 外显子", but not
 * "eGFR 19，肌酐 380". In small letters.
 */
const NAMESAKES = [
  'egfr(?=[\\s:(+)第阳性]*\\d{0,2}\\s*-?\\s*(?:号|外显子|exon|ins(?!\\s*\\d)|del|缺失|插入|突变|敏感|基因|[a-z]\\d{3}[a-z]))',
  'bp\\s?(?:180|230)(?=\\s*抗体)',
  `${ANTIGEN}(?=(?:.*${ANTIGEN})?\\s*(?:nc16a|抗体|[阴阳]性))`,
  `${ANTIGEN}(?<=抗${ANTIGEN}|(?:天疱疮|bp180.{0,9}抗体).*)(?!\\s*/)`,
  // A remission and an insulin pump's ratio.
  'cr[1-3](?![\\d.]|\\s*mg)',
  'cr(?=[\\s:]*\\d+,?\\s*isf)',
  'hb\\s(?=(?:a2|[fhse])(?![a-z]))',
  // The cornea's curvature, a vitamin, a root canal file and a drug.
  'k[12](?=[\\s:=]*[3-6]\\d(?:\\.\\d+(?![\\d.]|\\s*(?:kg|公斤))|d(?![a-z])))|k2(?<=k1[\\s:=]*[3-6]\\d.*)',
  '维k\\d?|k\\d?(?=\\s?缺乏)|k\\s?\\d*(?=\\s?锉)|k(?=\\s?(?:药(?!物)|ras))',
  // Given in whole numbers: the 10% may also be an HbA1c before the patient's glucose.
  '(?<![\\d.])(?:5|10|25|50)%\\s*葡萄糖(?!\\s*\\d+\\.\\d)',
  // A study's ratio, and the target of a radiation.
  '[hr]r(?=[\\s:=]*[\\d.]+[\\s,(]*(?:\\d\\d%?\\s*(?:ci(?![a-z])|[置可]信)|ar%|p\\s?[<=]\\s?0?\\.))',
  'hr(?=\\s*ctv)|最大(?:心率|hr)',
  '(?:热灌注(?:化疗|治疗)?|水温)[\\s:]*[\\d.]+|(?<![\\d.])[\\d.]+\\s*(?:°c|度)(?=\\s*热灌注)',
  '(?:肺动脉压力?|pap)(?:[\\s:约为达]|[升增]高)*[\\d.]+(?:/\\d+)?',
];

const NAMESAKE = new RegExp(`(?<![a-z])(?:${NAMESAKES.join('|')})`, 'g');

/** With a sign in their place. */
export const withoutNamesakes = (text: string): string => text.replace(NAMESAKE, '◇');

/** Tests, and what else is told in figures beside the patient's values. */
const OTHER_TESTS = [
  'crp|pct|esr|il-?6|bnp|c?tn[it]|ck(?:-?mb)?|ldh|alt|ast|ggt|alp|amy|tg|tc|mg|(?<!\\S)ca|d-?d|fib|fbg|pt|aptt',
  'anc|rbc|mcv|tsh|ft[34]|psa|cea|afp|hcg|hpv',
  '(?:血|(?<![一-龥]))[钙镁磷]|尿酸|c肽|(?<!激)酶|铁蛋白|钙素原?|钙蛋白|d?二聚体|三酯|胆固醇|渗透压|血沉|血氨',
  '(?:中性|淋巴|嗜酸)(?:粒?细胞|粒)?|原时间',
];
const OTHER_MEASURES = [
  'q?sofa|apache(?:\\s?ii)?|curb-?65|news2?|meld|wells|grace|timi|braden|nrs|vas|mrs|ecog|kps|rass',
  'cvp|bmi|尿量|(?<!高)流量|体重|年龄|红细胞|纤维蛋白原',
];
const UP_TO_FIGURE = '[\\s:=↑↓]*(?:[升降高]?[到达至]|[是为约])?\\s*';
const MEASURE = new RegExp(`(?:◇|(?<![a-z])(?:${[...OTHER_TESTS, ...OTHER_MEASURES].join('|')}))${UP_TO_FIGURE}$`);
/** "血钙 1.8 mmol/L", as source text. */
export const OTHER_RESULT = `(?<![a-z])(?:${OTHER_TESTS.join('|')})${UP_TO_FIGURE}[\\d.]{1,6}\\s?[^\\s\\d,。;]{0,8}`;

/** Drugs that no one gets by weight, so that the dose check has no need of them. */
const OTHER_DRUG = /(?:格列(?:酮|美脲|齐特)|列奈|波糖|司他)$/;
/** What was given or left out may be why the value is so: "没打胰岛素 28". And these get no dose as high as a pressure. */
const NO_DOSE = /[没未停漏忘了完过着]|肾上腺素|巴胺|羟胺|酚丁胺|托品/;

/** Whether the word right before a figure is another test or score: "白细胞高 CRP 186". */
export const isOtherMeasure = (between: string): boolean => MEASURE.test(between);

/** Drugs come in few sizes. Of these 2.5, 7.5, 110 and 180 are left out: a potassium, a sodium or a pressure may be so. */
const USUAL_DOSE =
  /^(?:0\.\d+|1\.25|1\.5|3\.75|6\.25|12\.5|23\.75|37\.5|47\.5|62\.5|800?|(?:[1-6]|1[256]|2[45]|32|[79]5)0*)$/;

/** Whether it is a drug, and the figure its dose: "高血压 缬沙坦 80", but not "血钾高 螺内酯 6.8". */
export function isDose(between: string, figure: number): boolean {
  if (!USUAL_DOSE.test(String(figure))) return false;
  const drug = between.replace(/(?:[缓控]释)?(?:片|胶囊)?\s*$/, '').replace(/^.*\s/, '');
  return (IS_KNOWN.test(drug) || OTHER_DRUG.test(drug)) && !NO_DOSE.test(drug);
}
