import { nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/core/text/numerals';
import { CALLED_PERSON, mentionOf } from '#/core/text/personName';
import { inCare, type WardPatient } from '#/workbench/patients/patient';

/** "12床", "加3床", "3-1床", "15号病人" and a baby by its mother's bed: "13床-1", "13床之女"; not "床旁", but "12床头痛". */
const BED =
  /(?<!\d|[由从自]\s*)(加?\d+(?:-\d+)?)\s*(?:号?床|号(?=的?(?:病人|患者)))(?!旁|位|边|单|头(?![痛疼晕昏胀])|.{0,2}转[来入])(?:\s*-\s*(\d)|(的?(?:宝宝|新生儿|孩子|患儿|小孩|婴儿)|之[子女]))?/g;

/** "15号血钾 2.1" is a bed only where somebody lies in it: it may be a date. */
const NUMBERED = /(?<!\d)(\d+)\s*(?:号|#)(?=血(?!常规)|[肌体呼低高KBH]|发[热烧]|[心胸腹][率跳慌悸衰梗闷痛胀泻])/g;

/** 12, 加3, 13-1, and 13- for a baby whose number isn't said. */
const bedsIn = (text: string): string[] =>
  [...inFigures(text).matchAll(BED)].map(([, bed, baby, child]) => bed + (baby ? `-${baby}` : child ? '-' : ''));

/** 产4 of a bed that is called so. */
const LABEL = /[A-Za-z\u4e00-\u9fa5]*\d+/;

type Call = { bed?: string; label?: string; name?: string; mention?: RegExp };

const callsKnown = new WeakMap<WardPatient, Call>();

function callOf(patient: WardPatient): Call {
  const known = callsKnown.get(patient);
  if (known) return known;
  const { alias } = patient;
  const [bed] = bedsIn(alias);
  const label = bed === undefined ? LABEL.exec(alias)?.[0] : undefined;
  const isBed = label !== undefined && /^加?\d+$/.test(label);
  const name = nameInAlias(alias);
  const mention = name ? new RegExp(mentionOf(name)) : undefined;
  const call = { bed: isBed ? label : bed, label: isBed ? undefined : label, name, mention };
  callsKnown.set(patient, call);
  return call;
}

function labels(label: string, question: string): boolean {
  const at = question.indexOf(label);
  return at >= 0 && !/\d/.test(question.charAt(at - 1) + question.charAt(at + label.length));
}

const NO_THING = '(?!问题|疑问|电话|通知|消息|血[气常培]|化验|检查|报告|结果)';

const SOMEBODY_ELSE = new RegExp(
  [
    '[上下](?:一位|一?个(?:病人|患者|\\d+(?:岁|月龄)|[，,。：:\\s]|$))',
    '[另下]外?一?[位个名](?:病人|患者|孕妇|产妇|孩子|老人)',
    `[新刚][来收送转][来进]?的${NO_THING}|新(?:病人|患者)|换一?[位个名](?:病人|患者|人)`,
    `(?:[新刚再又][来收送转问]|诊来|[来收送转][上下过]?[来了])了?一?[位个名]${NO_THING}`,
    '(?:[病产]房|诊|[诊救护]室|ICU|楼[上下])[里的]?那一?[位个名]',
    '(?:^|[，,。；;])(?:我|我?们?这[里边儿]?|现在|[急门]诊)?[还又]?有一?[位个名](?!问题|疑问|情况|结节|月|小时|半)',
    '隔壁|邻床|同病房的|同屋|床旁边|旁边[的那个位]*(?:床|病人|患者)',
    '[帮替](?!我)[^，。]{1,4}问|我(?:自己|爸|妈|老公|老婆|儿子|女儿|孩子|家|朋友|同事)',
    '(?<![男女])(?:同事|朋友|亲戚|邻居)家?的?[孩老妈爸父母]',
    '(?:护士|护工|陪护|[习培]生|同事|家属)(?:自己(?!说|要)|[^，。；他她说诉讲称述见现]{0,8}(?:[晕摔]倒|抽搐|扎[到伤]|被咬))',
  ].join('|'),
);

const PERSON = new RegExp(CALLED_PERSON, 'g');

/** 王大爷 and 老王 may be 王建国, and "李梅的血钾" is 李梅's. */
const isSame = (name: string, person: string) => name.startsWith(person) || person.startsWith(name);

function calls(question: string, ward: readonly WardPatient[]): string[] {
  const beds = bedsIn(question);
  const numbers = [...question.matchAll(NUMBERED)].map(([, bed]) => bed);
  const patients = ward.filter(inCare).map(patient => ({ id: patient.id, ...callOf(patient) }));
  const lies = (bed: string, own: string | undefined) => own === bed || (bed.endsWith('-') && own?.startsWith(bed));
  const persons = [...question.matchAll(PERSON)].map(([name, ...surnames]) => surnames.find(Boolean) ?? name);
  const called = patients.filter(
    ({ bed, label, name, mention }) =>
      beds.some(named => lies(named, bed)) ||
      numbers.includes(bed) ||
      (label && labels(label, question)) ||
      mention?.test(question) ||
      (name && persons.some(person => isSame(name, person))),
  );
  const strangers = [
    ...beds.filter(named => !patients.some(({ bed }) => lies(named, bed))),
    ...persons.filter(person => !patients.some(({ name }) => name && isSame(name, person))),
  ];
  return [...called.map(({ id }) => id), ...strangers];
}

/** The people whom a question calls by bed or name: the ward's by their id, others by the words. */
export function calledIn(question: string, ward: readonly WardPatient[]): string[] {
  const called = calls(question, ward);
  const another = SOMEBODY_ELSE.exec(question);
  // "隔壁15床" is one, "王建国隔壁床" another.
  const isCalled = another && calls(question.slice(another.index + 1), ward).length > 0;
  return [...new Set([...called, ...(another && !isCalled ? ['另一位'] : [])])];
}
