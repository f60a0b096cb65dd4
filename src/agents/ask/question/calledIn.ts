import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { HER_CHILD, nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/core/text/numerals';
import { CALLED_PERSON, mentionOf } from '#/core/text/personName';
import { ageForLimits } from '#/workbench/patients/age';
import { inCare, type WardPatient } from '#/workbench/patients/patient';
import { countsElse } from './readings';

/** Not one who speaks for her. */
const CHILD = `${HER_CHILD}(?![也又刚在来不能要可以]*(?:要求|想(?!吐|睡)|代?[说诉问讲称陪签告]|担心|打?电话|同意|拒绝))`;

/** Said of a child that isn't born. */
export const OF_UNBORN = '胎[动心位]|[头臀横]位|脐带绕|入盆|估重';
const UNBORN = new RegExp(`^(?!.*(?:黄疸|[产剖生娩][的出后下])).*(?:胎监|${OF_UNBORN})`);

/** "床头抬高", "血压 80/50 床头备吸引器" and "床单元", but "12床头痛" and "12床单侧肢体无力". */
const FURNITURE =
  '[旁位边]|[头单](?!\\s*[A-Za-z\\u4e00-\\u9fa5])|头(?:\\s*(?:[抬摇高低柜灯拍摄]|胸片|心电|[B彩]?超)|(?<=(?:[/.]|(?:[压氧率糖钾钠温酐]|[HR]R)\\s*|O2\\s+)\\d+\\s*床头))|单[元位]';

/** "12床", "加3床", "3-1床", "15号病人" and a baby by its mother's bed: "13床-1", "13床之女". */
const BED = new RegExp(
  `(?<!\\d|[由从自]\\s*)(加?\\d+(?:-\\d+)?)\\s*(?:号?床|号(?=的?(?:病人|患者)))(?!${FURNITURE}|.{0,2}转[来入])(?:(${CHILD})|\\s*-\\s*(\\d))?`,
  'g',
);

/** "15号血钾 2.1" is a bed only where somebody lies in it: it may be a date. */
const NUMBERED = /(?<!\d)(\d+)\s*(?:号|#)(?=血(?!常规)|[肌体呼低高KBH]|发[热烧]|[心胸腹][率跳慌悸衰梗闷痛胀泻])/g;

/** "12-4依诺肝素" too, but not "2-4分钟后复查". */
const ROOM = new RegExp(`^\\s*(\\d+-\\d+)(?!\\d|\\s*[毫厘升](?!压))(${CHILD})?`, 'g');

/** 12, 加3 or 13-1, and by which word a child of that bed is meant. */
type Bed = { bed: string; child?: string };

const bedsBy = (pattern: RegExp, text: string): Bed[] =>
  [...text.matchAll(pattern)].map(([, bed = '', child, baby]) =>
    baby ? { bed: `${bed}-${baby}`, child: baby } : { bed, child },
  );

/** 产4 of a bed that is called so. */
const LABEL = /[A-Za-z\u4e00-\u9fa5]*\d+(?:-\d+)?/;

type Call = {
  id: string;
  bed?: string;
  name?: string;
  /** Captures the word for a child. */
  mention?: RegExp;
  isChild: boolean;
  /** Words for a child that are a grown-up relative's here, and BB, which is a β blocker. */
  relatives?: RegExp;
};

const callsKnown = new WeakMap<WardPatient, Call>();

const MOTHER_BELOW_YEARS = 55;

function callOf(patient: WardPatient): Call {
  const known = callsKnown.get(patient);
  if (known) return known;
  const { id, alias, sex } = patient;
  const [said] = bedsBy(BED, inFigures(alias));
  const bed = said?.bed ?? LABEL.exec(alias)?.[0];
  const label = said || !bed || /^加?\d/.test(bed) ? [] : [`${bed}(?!\\d)`];
  const name = nameInAlias(alias);
  const words = [...(name ? [name] : []), ...label];
  const age = ageForLimits(patient) ?? (said?.child || new RegExp(HER_CHILD).test(alias) ? 0 : ADULT_AGE);
  const call = {
    id,
    bed,
    name,
    mention:
      words.length > 0
        ? new RegExp(`(?:${words.join('|')})(${CHILD})|${words.map(mentionOf).join('|')}`, 'g')
        : undefined,
    isChild: age < CHILD_BELOW_YEARS,
    relatives: age >= MOTHER_BELOW_YEARS ? /女儿|儿子|孩子|BB/ : sex === 'M' ? /女儿|儿子|BB/ : undefined,
  };
  callsKnown.set(patient, call);
  return call;
}

const NO_THING = '(?!问题|疑问|电话|通知|消息|血[气常培]|化验|检查|报告|结果)';

const AGED = '[\\d.一二两三四五六七八九十]+[多几]?\\s*(?:岁|月龄)';
/** Not "6岁孩子能吃的", which is a drug. */
const SOMEBODY = `\\s*(?:病?人(?![工造])|患[者儿]|孕妇|孕\\s*\\d|产妇|新生儿|[宝婴娃]|小?孩|小朋友|老[人太]|老?大爷|[男女](?!性?激素|科)|${AGED})(?![^，,。；;\\s]*(?:剂|[能吃用喝][^，,。；;\\s]*的))`;

/** What it captures names a newcomer, who is nobody that was asked about before. */
const SOMEBODY_ELSE = new RegExp(
  [
    `上(?:一位|一?个(?:病人|患者|\\s*${AGED}|[，,。：:\\s]|$))`,
    `(下(?:一位|一?个(?:[，,。：:\\s]|$))|(?:[另下]外?|换|再?来)一?[位个名]${SOMEBODY})`,
    `((?:[新刚又][来收送转]|诊来|[来收送转][上下过]?[来了])了?一?[位个名]${NO_THING})`,
    `(?:再[来收送转]|[新刚再又]问)了?一?[位个名]${NO_THING}`,
    `[新刚][来收送转][来进]?的${NO_THING}|新(?:病人|患者)`,
    '(?:[病产]房|诊|[诊救护]室|ICU|楼[上下])[里的]?那一?[位个名]',
    `(?:^|[，,。；;])(?:我|我?们?这[里边儿]?|现在|[急门]诊)?[还又]?有一?[位个名](?:(${SOMEBODY})|(?!问题|疑问|情况|结节|月|小时|半))`,
    '隔壁|邻床|同病房的|同屋|床旁边|旁边[的那个位]*(?:床|病人|患者)',
    '[帮替](?!我)[^，。]{1,4}问|我(?:自己|爸|妈|老公|老婆|儿子|女儿|孩子|家|朋友|同事)',
    '(?<![男女])(?:同事|朋友|亲戚|邻居)家?的?[孩老妈爸父母]',
    '(?:护士|护工|陪护|[习培]生|同事|家属)(?:自己(?!说|要)|[^，。；他她说诉讲称述见现]{0,8}(?:[晕摔]倒|抽搐|扎[到伤]|被咬))',
  ].join('|'),
);

const PERSON = new RegExp(CALLED_PERSON, 'g');

/** 王大爷 and 老王 may be 王建国, and "李梅的血钾" is 李梅's. */
const isSame = (name: string, person: string) => name.startsWith(person) || person.startsWith(name);

/** By the name that they share, or by the bed: in 13 also lies the baby 13-1. */
const isOf = (child: Call, { bed, name }: Pick<Call, 'bed' | 'name'>) =>
  (bed && `${child.bed}-`.startsWith(`${bed}-`)) || (name && child.name === name);

/** How a child is called who isn't on the ward, by its mother's id or bed. */
const childOf = (mother: string) => `${mother}-`;

function calls(question: string, ward: readonly WardPatient[]): string[] {
  const beds = bedsBy(BED, inFigures(question));
  const isRange = countsElse(question.toLowerCase().replace(/^\s*\d+-\d+/, ''));
  const maybeBeds = (isRange ? [NUMBERED] : [NUMBERED, ROOM]).flatMap(pattern => bedsBy(pattern, question));
  const persons = [...question.matchAll(PERSON)].map(([name, ...surnames]) => surnames.find(Boolean) ?? name);
  const patients = ward.filter(inCare).map(callOf);
  const lies = (said: Bed, patient: Call) =>
    said.bed === patient.bed || (said.child && patient.isChild && isOf(patient, said));

  const called = patients.flatMap(patient => {
    const { name, mention } = patient;
    const mentions = [
      ...[...beds, ...maybeBeds].filter(said => lies(said, patient)).map(({ child }) => child),
      ...(mention ? [...question.matchAll(mention)].map(([, child]) => child) : []),
      ...persons.flatMap(person => (name && isSame(name, person) ? [undefined] : [])),
    ];
    return mentions.length > 0 ? [{ ...patient, child: mentions.find(Boolean) }] : [];
  });
  const ids = called.flatMap(patient => {
    const { id, isChild, relatives, child } = patient;
    if (isChild) return child || !called.some(other => !other.isChild && isOf(patient, other)) ? id : [];
    if (!child || relatives?.test(child)) return id;
    const children = patients.filter(other => other.isChild && isOf(other, patient));
    if (children.length > 0) return children.map(other => other.id);
    return /宝|孩子/.test(child) && UNBORN.test(question) ? id : childOf(id);
  });
  const strangers = [
    ...beds
      .filter(said => !patients.some(patient => lies(said, patient)))
      .map(({ bed, child }) => (child ? childOf(bed) : bed)),
    ...persons.filter(person => !patients.some(({ name }) => name && isSame(name, person))),
  ];
  return [...ids, ...strangers];
}

/** The people whom a question calls by bed or name: the ward's by their id, others by the words. */
export function calledIn(question: string, ward: readonly WardPatient[]): string[] {
  const called = calls(question, ward);
  const another = SOMEBODY_ELSE.exec(question);
  // "隔壁15床" is one, "王建国隔壁床" another.
  const isCalled = another && calls(question.slice(another.index + 1), ward).length > 0;
  return [...new Set([...called, ...(another && !isCalled ? ['另一位'] : [])])];
}

/** Whether somebody without bed or name is begun anew: "下个 6岁", not "急诊那个". */
export const isNewcomer = (question: string): boolean => SOMEBODY_ELSE.exec(question)?.slice(1).some(Boolean) ?? false;

/** "王建萍女儿 3 天" is who is asked about, as "宝宝" is; "王建国女儿" is a relative. */
export function withChildNamed(question: string, ward: readonly WardPatient[]): string {
  const named = question.replace(/[之长次大小]+[子女](?![儿宫])|女儿|儿子/g, word =>
    word.includes('女') ? '女孩' : '男孩',
  );
  const isChild = (called: string) =>
    called.endsWith(childOf('')) || ward.some(patient => patient.id === called && callOf(patient).isChild);
  return named !== question && calledIn(question, ward).some(isChild) ? named : question;
}
