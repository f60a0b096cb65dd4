/** Takes personal data out of clinical free text before it leaves the phone. */

import { hiddenNames } from './hiddenNames';
import { maskNameColumn } from './nameColumn';
import { ALWAYS_WORDS, DIAGNOSIS_STARTS, FIRM_WORDING, WORDING } from './nameWords';
import { BLANK, COLON, either, IDEOGRAPH, label } from './patterns';
import {
  CLEAR_NAME,
  CLEAR_OPENING,
  clearNameBefore,
  DOTTED_NAME,
  HONORIFICS,
  NAME,
  NAME_AFTER_BED,
  NO_WORD,
  namePattern,
  OPENING_NAME,
  PATIENT_FIELD,
  SEX,
  SEX_AND_AGE,
  SURNAME,
} from './personName';

export const PHI_MASK = '〔已隐去〕';

// A label stands also for the longer ones that end in it: 卡号 for 医保卡号, 姓名 for 患者姓名.

/** What has a 号, 编号, 单号 or 号码. */
const NUMBERED =
  '身份证 申请 住院 门诊 急诊 病历 病案 就诊 登记 检查 检验 影像 放射 摄片 超声 彩超 B超 CT MR MRI DR X线 X光 核磁 磁共振 内镜 胃镜 肠镜 气管镜 心电图 脑电图 化验 处方 病理 切片 蜡块 标本 样本 条码 流水 医保 社保 患者 病人 体检 报告 证件 护照'.split(
    ' ',
  );
const RECORD_LABELS = '身份证 条形码 条码 卡号 诊疗卡 就诊卡 医保卡 社保卡'.split(' ');
const PHONE_LABELS = '电话号码 电话 手机号码 手机号 手机 微信号 微信 QQ号 QQ'.split(' ');
const NAME_LABELS = ['姓名', '联系人'];
const ADDRESS_LABELS = ['住址', '地址', '出生地', '工作单位'];
/** Whoever did one of these signs for it: "审核者", "报告医师". */
const TASKS =
  '检验 检查 检测 审核 复核 核对 校对 签发 报告 操作 执行 记录 录入 登记 打印 采血 采样 采集 送检 接收 申请 调配 发药'.split(
    ' ',
  );
/** Other labels begin so: "入院日期", "过敏史". */
const LABEL_STARTS =
  '性别 年龄 生日 体重 身高 民族 国籍 婚姻 职业 籍贯 费别 姓名 关系 与患 联系 电话 手机 住址 地址 家庭 现住 户口 工作单位 出生 科室 科别 病区 床号 床位 入院 出院 手术 主管 主治 责任 临床 诊断 主诉 病史 现病 既往 过敏 末次 孕周'.split(
    ' ',
  );
const BIRTH_LABELS = '出生日期 出生年月 生日 生于'.split(' ');

const PERSONS =
  '患者[叫系]? 病人叫? 受检者 受试者 患儿 新生儿 产妇 孕妇 伤者 家属 儿子 女儿 丈夫 妻子 母亲 父亲 爸爸? 妈妈? 爷爷 奶奶 外公 外婆 同事 朋友 邻居 联系人 姓名为? 名叫 叫做'.split(
    ' ',
  );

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

/** In a bilingual form: "住院号 (Inpatient No.)", "姓名 Name：". */
const TRANSLATION = `(?:${BLANK}*${either('[(（][A-Za-z.# ]{1,24}[)）]', '/?[A-Za-z][A-Za-z. ]{0,24}(?=[:：])')})?`;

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

/** "MRN", "Accession No.". */
const LATIN_LABEL = `(?<![A-Za-z])(?:MRN|Accession|(?:Accession|Patient|Hospital)${BLANK}*N(?:o\\.?|umber))(?![A-Za-z])`;

const RECORD_LABEL = either(
  `${either(`${label(NUMBERED)}(?:${BLANK}*[编单])?${BLANK}*号码?`, label(RECORD_LABELS))}${TRANSLATION}`,
  ID_LABEL,
  LATIN_LABEL,
);

const recordNumber = step(`(${RECORD_LABEL}${BEFORE_NUMBER})${code(3)}`);

/** "电话 120" is nobody's. */
const phoneNumber = step(`(${label(PHONE_LABELS)}${TRANSLATION}${BEFORE_NUMBER})${code(4)}`);

/** "床位 30 张" counts beds. */
const bedField = step(
  `(${either(label(['床号', '床位号']) + TRANSLATION, `${label(['床位'])}(?=${COLON})`)}${BEFORE_NUMBER})${code(1)}`,
);

// Names and addresses after a label.

const STOP = '\\s，,。；;:：';
const NO_VALUE = either('[〔*男女]', '\\d{1,3}(?:岁|个月|月龄|天)');

/** A name of two characters, set as wide as one of three: "王　芳". */
const SPACED_NAME = `${IDEOGRAPH}${BLANK}+(?![男女])${IDEOGRAPH}(?!${IDEOGRAPH})`;

const NAME_LABEL = either(
  `${label([...NAME_LABELS, ...ADDRESS_LABELS])}${TRANSLATION}`,
  `(?<![A-Za-z]${BLANK}?)(?:[Pp]atient(?:'s)?${BLANK}*[Nn]ame|(?:PATIENT${BLANK}*)?NAME|Name)`,
);

/** "LI NA", but nothing of "LI NA Sex: F". */
const LATIN_NAME = `[A-Z][A-Za-z'-]*(?:,?${BLANK}+(?!(?:Sex|SEX|Gender|Age|AGE|DOB|ID|Male|Female|[MF])(?![A-Za-z]))[A-Z][A-Za-z'-]*(?![A-Za-z'-]*${BLANK}*[:：])){0,2}`;

/** "姓名:张伟性别:男" and "家庭住址： 入院日期：2026-05-21". */
const NEXT_LABEL = `${label([...NUMBERED, ...TASKS, ...LABEL_STARTS])}${IDEOGRAPH}{0,3}${BLANK}*[:：]`;

const textField = step(
  `(${NAME_LABEL}${COLON})(?!${NO_VALUE}|${NEXT_LABEL})${either(SPACED_NAME, `${LATIN_NAME}(?=[${STOP}(（/|]|$)`, `(?:(?!${NEXT_LABEL})[^${STOP}]){1,40}(?<!\\*)`)}`,
);

const patientField = step(PATIENT_FIELD);

/** In a table or after "【姓名】" no colon announces the value, which must then look like one. */
const NEXT_CELL = '\\**[\\s|】\\]][\\s|】\\]*]*';
const IN_CELL = `[^${STOP}|*【】[\\]〔]`;

const nameCell = step(
  `(${label(NAME_LABELS)}(?:${BLANK}*/?Name)?${NEXT_CELL})${either(DOTTED_NAME, `${NO_WORD}${SURNAME}${IDEOGRAPH}{1,2}(?!${IDEOGRAPH})`)}`,
);

/** "家住牧区" is a finding, a house number none. */
const addressCell = step(
  `(${either(`${label(['住址'])}${NEXT_CELL}(?=${IN_CELL}{0,8}[省市县区])`, `(?:[家现]住|住在)(?=${IN_CELL}{2,30}\\d号)`)})${IN_CELL}{1,40}`,
);

// What stands in running text.

const openingName = step(OPENING_NAME);
const clearOpening = step(CLEAR_OPENING);

/** Staff is named in a field: "报告医师：林晓峰". */
const nameAfterPerson = step(`(${either(...PERSONS, `(?:医[生师]|护士|家属)${COLON}`)})\\s*${NAME}`);

const SIGNER = either('签[名字][)）]?', '技师', `${label(TASKS)}${BLANK}*(?:[者员师]|人员?|[医药]师|医生)`);

/** "操作者：戴手套", "检查者：左眼视力 1.0", and behind an empty field "宫口 3 cm". */
const NO_SIGNATURE = either('戴[手帽]', '左', `[${ALWAYS_WORDS}${DIAGNOSIS_STARTS}]${IDEOGRAPH}(?!${IDEOGRAPH})`);

/** Also spaced out or right before the next label: "王　芳", "张丽审核者：". */
const SIGNATURE = `${SURNAME}(?:${BLANK}+(?![男女])${IDEOGRAPH}|(?:(?![${FIRM_WORDING}${WORDING}])${IDEOGRAPH}){1,2}?[男童龄]?)(?=${NEXT_LABEL}|(?!${IDEOGRAPH}|${BLANK}*[:：]))`;

/** Where a paper is signed, names may also begin like a word: "审核者：于丽". */
const signedName = step(
  `(${SIGNER}${COLON})(?!${NEXT_LABEL}|${NO_SIGNATURE})${either(DOTTED_NAME, NO_WORD + SIGNATURE)}`,
);

const surnameWithHonorific = step(`(?<!${IDEOGRAPH})${SURNAME}(?=${either(...HONORIFICS)})`, '某');

const DATE = either(
  '\\d{8}(?!\\d)',
  '\\d{1,2}[-./]\\d{1,2}[-./]\\d{4}',
  '(?:\\d{1,2}[ -])?[A-Z][A-Za-z]{2,8}[ .-]*(?:\\d{1,2},? *)?\\d{4}',
  '\\d{2,4}\\s*[-./年]\\s*\\d{1,2}(?:\\s*[-./月]\\s*\\d{1,2}(?:\\s*日)?)?',
);

const WEEKS = '\\d{2}\\s*-\\s*\\d{2}\\s*周';

const LATIN_BIRTH = '(?<![A-Za-z])(?:DOB|D\\.O\\.B\\.|(?:Date|DATE) (?:of|OF) (?:Birth|BIRTH))';

/** "多发生于 24-72 小时" tells of no birth, and "出生于 28-32 周" of no date. */
const birthDate = step(
  `((?!(?<=[发产])生于)${either(`${label(BIRTH_LABELS)}${TRANSLATION}`, LATIN_BIRTH)}[\\s:：|*】\\]]*)(?!${WEEKS})${DATE}`,
);

/** "1958年3月12日出生", but not the date before the next label: "入院日期：2026-05-21 出生体重：3200g". */
const dateOfBirth = step(`(?<!\\d)(?=\\d{4})${DATE}(?=${BLANK}*出生(?![地日年]|${IDEOGRAPH}{1,4}[:：]))`);

const BED_NUMBER = '(?<![\\d.])\\d{1,4}\\s*';

/** Not "3床旁" or "2床位", nor a count as in "2床1套" or the next label in "年龄：67 床号：3". */
const BED = `号?床(?![旁边头尾单]|${BLANK}*(?:[号位]|\\d+${BLANK}*[套台]))`;

const nameAfterBed = step(`(${BED_NUMBER}${BED}(?:${BLANK}|[：:（(/-])*(?:患者|病人)?)${NAME_AFTER_BED}`);

const GAP = '[的\\s，,、：:|/／（(【*-]*';

/** Between a name and its bed or age, where a sex may stand, too: "12床，男，王建国". */
const BESIDE_NAME = `${GAP}(?:${SEX}[孩童婴]?${GAP})?`;

/** "中年男性", "6月龄女婴", "56岁老人". */
const SOMEBODY = '[青中老]年[男女]性?|[男女][孩童婴]|老人';

const nameBehind = step(
  `(${either(BED_NUMBER + BED, `床位?号?${BEFORE_NUMBER}${PHI_MASK}`, SEX_AND_AGE, SOMEBODY)}${BESIDE_NAME})${CLEAR_NAME}`,
);

/** "骨科 12床", "ICU 3床", "加3床". */
const WARD = `(?:${either(`${IDEOGRAPH}{1,6}[科区室]`, '[A-Z]{2,5}')}${BLANK}*)?加?`;

const nameBeforeBed = step(clearNameBefore(BESIDE_NAME + WARD + BED_NUMBER + BED));

/** "1200床" is a hospital's size. */
const bedNumber = step(`(?<![\\d.])\\d{1,3}\\s*(?=${BED})`, '某');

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
  surnameWithHonorific,
  openingName,
  mailAddress,
  cardNumber,
  birthDate,
  dateOfBirth,
  nameAfterPerson,
  signedName,
  nameAfterBed,
  nameBehind,
  nameBeforeBed,
  clearOpening,
  bedNumber,
];

/** Masks names, numbers, addresses, birth dates and beds that could tell who a text is about. */
export function scrubPhi(input: string | null | undefined): Scrubbed {
  const names = hiddenNames();
  let count = 0;
  let text = input ?? '';
  for (const { find, put } of names.length > 0 ? [step(either(...names.map(namePattern))), ...STEPS] : STEPS) {
    text = text.replace(find, (_match, ...rest) => {
      count++;
      // After the captures come the match's place and the whole text.
      return rest.slice(0, -2).join('') + put;
    });
  }
  text = maskNameColumn(text, () => {
    count++;
    return PHI_MASK;
  });
  return { text, count };
}

export const scrub = (text: string | null | undefined): string => scrubPhi(text).text;
