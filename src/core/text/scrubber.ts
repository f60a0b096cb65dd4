/** Takes personal data out of clinical free text before it leaves the phone. */

import { BLANK, COLON, either, IDEOGRAPH, label } from './patterns';
import { DOTTED_NAME, HONORIFICS, NAME, NAME_AFTER_BED, OPENING_NAME, PATIENT_FIELD, SURNAME } from './personName';

export const PHI_MASK = '〔已隐去〕';

// A label stands also for the longer ones that end in it: 卡号 for 医保卡号, 姓名 for 患者姓名.
const RECORD_LABELS = [
  '身份证号码',
  '身份证号',
  '身份证',
  '申请单号',
  '住院号',
  '门诊号',
  '急诊号',
  '病历号',
  '病案号',
  '就诊号',
  '登记号',
  '检查号',
  '影像号',
  '放射号',
  '超声号',
  'CT号',
  'MR号',
  'MRI号',
  'DR号',
  '病理号',
  '标本号',
  '样本号',
  '条码号',
  '流水号',
  '医保号',
  '社保号',
  '卡号',
  '患者编号',
  '病人编号',
  '病人号',
  '体检编号',
  '体检号',
  '检查编号',
  '报告编号',
  '报告单号',
  '报告号',
  'X线号',
  'X光号',
  '内镜号',
  '诊疗卡',
  '就诊卡',
];
const PHONE_LABELS = ['电话号码', '电话', '手机号码', '手机号', '手机'];
const NAME_LABELS = ['姓名', '联系人'];
const ADDRESS_LABELS = ['住址', '地址'];
const BIRTH_LABELS = ['出生日期', '出生年月', '生日', '生于'];

const PERSONS = [
  '患者叫?',
  '病人叫?',
  '患儿',
  '产妇',
  '孕妇',
  '伤者',
  '家属',
  '儿子',
  '女儿',
  '丈夫',
  '妻子',
  '母亲',
  '父亲',
  '姓名为?',
  '名叫',
  '叫做',
];

export type Scrubbed = { text: string; count: number };

/** What `find` captures stays; the rest of its match gives way to `put`. */
type Step = { find: RegExp; put: string };

const step = (source: string, put = PHI_MASK): Step => ({ find: new RegExp(source, 'g'), put });

// Numbers that are known by their form.

const whole = (number: string) => `(?<![0-9A-Za-z])${number}(?![0-9A-Za-z])`;
const grouped = (gap: string, ...groups: string[]) => groups.join(`${gap}?`);

const identityNumber = step(whole(grouped(BLANK, '\\d{6}', '\\d{8}', '\\d{3}[\\dXx]')));

const PHONE_GAP = either(BLANK, '-');
const mobileNumber = step(whole(`(?:\\+?86${PHONE_GAP}?)?${grouped(PHONE_GAP, '1[3-9]\\d', '\\d{4}', '\\d{4}')}`));

const AREA_CODE = '0\\d{2,3}';
const landline = step(
  either(whole(`${AREA_CODE}${PHONE_GAP}\\d{7,8}`), `[(（]${AREA_CODE}[)）]${PHONE_GAP}?\\d{7,8}(?![0-9A-Za-z])`),
);

/** Of a bank or an insurer. */
const cardNumber = step('(?<![0-9A-Za-z.])\\d{16,19}(?![0-9A-Za-z.])');

const mailAddress = step('(?<![A-Za-z0-9._%+-])[A-Za-z0-9._%+-]+@[A-Za-z0-9-]+(?:\\.[A-Za-z0-9-]+)+');

// Numbers after a label.

const BEFORE_NUMBER = '[\\s:：|*】\\]（(【[“「为是]*';
const LETTERS = 'A-Za-zＡ-Ｚ';
const DIGITS = '0-9０-９';
const JOINS = '-./_－';
const CODE_PART = `[${LETTERS}${DIGITS}]+`;

/** One run of letters and digits, such as "ZY2026-0451" or "加3". */
const code = (leastDigits: number) =>
  `[加+#]?(?=(?:[${JOINS}${LETTERS}]{0,20}[${DIGITS}]){${leastDigits}})${CODE_PART}(?:[${JOINS}]+${CODE_PART})*`;

/** Not the letters of "PMID" or "IDH1", nor a tube's inner diameter: "ID 7.0-7.5". */
const ID_LABEL = `(?<![A-Za-z])(?:Patient)?ID(?![A-Za-z]|${BEFORE_NUMBER}\\d{1,2}\\.\\d)(?:${BLANK}*号)?`;

const recordNumber = step(`(${either(label(RECORD_LABELS), ID_LABEL)}${BEFORE_NUMBER})${code(3)}`);

/** "电话 120" is nobody's. */
const phoneNumber = step(`(${label(PHONE_LABELS)}${BEFORE_NUMBER})${code(4)}`);

/** "床位 30 张" counts beds. */
const bedField = step(`(${either(label(['床号']), `${label(['床位'])}(?=${COLON})`)}${BEFORE_NUMBER})${code(1)}`);

// Names and addresses after a label.

const STOP = '\\s，,。；;:：';
const NO_VALUE = either('[〔*男女]', '\\d{1,3}(?:岁|个月|月龄|天)');

/** A name of two characters, set as wide as one of three: "王　芳". */
const SPACED_NAME = `${IDEOGRAPH}${BLANK}+(?![男女])${IDEOGRAPH}(?!${IDEOGRAPH})`;

const textField = step(
  `(${label([...NAME_LABELS, ...ADDRESS_LABELS])}${COLON})(?!${NO_VALUE})${either(SPACED_NAME, `[^${STOP}]{1,40}(?<!\\*)`)}`,
);

const patientField = step(PATIENT_FIELD);

/** In a table or after "【姓名】" no colon announces the value, which must then look like one. */
const NEXT_CELL = '\\**[\\s|】\\]][\\s|】\\]*]*';
const IN_CELL = `[^${STOP}|*【】[\\]〔]`;

const nameCell = step(
  `(${label(NAME_LABELS)}${NEXT_CELL})${either(DOTTED_NAME, `${SURNAME}${IDEOGRAPH}{1,2}(?!${IDEOGRAPH})`)}`,
);

const addressCell = step(`(${label(['住址'])}${NEXT_CELL})(?=${IN_CELL}{0,8}[省市县区])${IN_CELL}{1,40}`);

// What stands in running text.

const openingName = step(`(?<!${IDEOGRAPH})${OPENING_NAME}`);

const nameAfterPerson = step(`(${either(...PERSONS)})\\s*${NAME}`);

const surnameWithHonorific = step(`(?<!${IDEOGRAPH})${SURNAME}(?=${either(...HONORIFICS)})`, '某');

const DATE = either('\\d{8}(?!\\d)', '\\d{2,4}\\s*[-./年]\\s*\\d{1,2}(?:\\s*[-./月]\\s*\\d{1,2}\\s*日?)?');

const WEEKS = '\\d{2}\\s*-\\s*\\d{2}\\s*周';

/** "多发生于 24-72 小时" tells of no birth, and "出生于 28-32 周" of no date. */
const birthDate = step(`((?!(?<=[发产])生于)${either(...BIRTH_LABELS)}[\\s:：|*】\\]]*)(?!${WEEKS})${DATE}`);

const BED_NUMBER = '(?<![\\d.])\\d{1,3}\\s*';

/** Not "3床旁" or "2床位", nor a count as in "2床1套". */
const BED = `号?床(?![旁边位头尾单]|${BLANK}*\\d+${BLANK}*[套台])`;

const nameAfterBed = step(`(${BED_NUMBER}${BED}(?:${BLANK}|[：:（(/-])*(?:患者|病人)?)${NAME_AFTER_BED}`);

const bedNumber = step(`${BED_NUMBER}(?=${BED})`, '某');

/** Numbers in groups come first: a label would take only the first group. */
const STEPS = [
  identityNumber,
  mobileNumber,
  landline,
  recordNumber,
  phoneNumber,
  bedField,
  textField,
  patientField,
  nameCell,
  addressCell,
  openingName,
  mailAddress,
  cardNumber,
  birthDate,
  nameAfterPerson,
  nameAfterBed,
  surnameWithHonorific,
  bedNumber,
];

let knownNames: () => readonly string[] = () => [];

/** Has names hidden from now on wherever they stand: "请看王建国的片子" says by no rule that one is in it. */
export function hideNames(names: () => readonly string[]) {
  knownNames = names;
}

/** Masks names, numbers, addresses, birth dates and beds that could tell who a text is about. */
export function scrubPhi(input: string | null | undefined): Scrubbed {
  const names = knownNames();
  let count = 0;
  let text = input ?? '';
  for (const { find, put } of names.length > 0 ? [step(either(...names)), ...STEPS] : STEPS) {
    text = text.replace(find, (_match, ...rest) => {
      count++;
      // After the captures come the match's place and the whole text.
      return rest.slice(0, -2).join('') + put;
    });
  }
  return { text, count };
}

export const scrub = (text: string | null | undefined): string => scrubPhi(text).text;
