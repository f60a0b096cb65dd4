import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { HER_CHILD, nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/core/text/numerals';
import { either, IDEOGRAPH } from '#/core/text/patterns';
import { CALLED_PERSON, HONORIFICS, mentionOf, SURNAME } from '#/core/text/personName';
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

/** "12床", "加3床", "+3床", "3-1床", "15号病人" and a baby by its mother's bed: "13床-1", "13床之女". */
const BED = new RegExp(
  `(?<!\\d|[由从自]\\s*)((?:加|(?<![\\d床A-Za-z])[+＋])?\\d+(?:-\\d+)?)\\s*(?:号?床|号(?=的?(?:病人|患者)))(?!${FURNITURE}|.{0,2}转[来入])(?:(${CHILD})|\\s*-\\s*(\\d))?`,
  'g',
);

/** "15号血钾 2.1" is a bed only where somebody lies in it: it may be a date. */
const NUMBERED = /(?<!\d)(\d+)\s*(?:号|#)(?=血(?!常规)|[肌体呼低高KBH]|发[热烧]|[心胸腹][率跳慌悸衰梗闷痛胀泻])/g;

/** "12-4依诺肝素" too, but not "2-4分钟后复查". */
const ROOM = new RegExp(`^\\s*(\\d+-\\d+)(?!\\d|\\s*[毫厘升](?!压))(${CHILD})?`, 'g');

/** One person as a question or an alias calls them. */
type Said = {
  /** 12, 加3 or 13-1 */
  bed?: string;
  /** Also a twin's 甲 or B, behind the bed. */
  name?: string;
  /** By which word a child of that bed or name is meant. */
  child?: string;
};

/** With what stands behind it, where a name may be. */
type SaidBed = Said & { behind: string };

/** 加3 of +3, and 3 of 03. */
const bedOf = (said: string) => said.replace(/^[+＋]/, '加').replace(/(^|加|-)0+(?=\d)/g, '$1');

const bedsBy = (pattern: RegExp, text: string): SaidBed[] =>
  [...text.matchAll(pattern)].map(match => {
    const [all, said = '', child, baby] = match;
    const behind = text.slice(match.index + all.length).replace(/^[\s（(，,]+/, '');
    return { bed: bedOf(baby ? `${said}-${baby}` : said), child: baby ?? child, behind };
  });

/** 产4 of a bed that is called so. */
const LABEL = /(?:[A-Za-z\u4e00-\u9fa5]+|[+＋])?\d+(?:-\d+)?/;

/** 老王, 小李 or 王女士, who may also be called so alone. */
const NICKNAME = new RegExp(
  `(?<!${IDEOGRAPH}(?<![床号]))(?:[老小](?![时高])${SURNAME}|${SURNAME}${either(...HONORIFICS)})(?!${IDEOGRAPH})`,
);

/** What tells twins apart: "3床甲", "3床B", "3床王芳之子甲". */
const TWIN = /(?<=[床子女宝][\s（(]*)[甲乙丙丁A-D](?=[男女]|[^A-Za-z\u4e00-\u9fa5]|$)/;
/** "3床甲硝唑怎么用", "3床乙肝" and "3床B超" call no twin. */
const BEGINS_WORD = new RegExp(
  [
    '^[A-D](?:[-A-Za-z\\d]|[超型反肽族群细类级二])',
    '^[甲乙丙丁](?:[亢功硝泼氨胺酰醇酸酮戊泊酚磺巯钴苯型类沟癣]|状[腺旁结]|氧[氯西苄]|基[强泼多苯]|强龙|胎蛋|旁腺|减(?![少量])|[流球](?!涕)|肝(?![功脏大])|脑(?![室出]))',
  ].join('|'),
);

type Call = Said & {
  id: string;
  nickname?: string;
  twin?: string;
  alias: string;
  createdAt: number;
  /** Captures the word for a child. */
  mention?: RegExp;
  isChild: boolean;
  /** Its alias says that it lies in its mother's bed, or with a twin: a name there is hers. */
  isHers: boolean;
  /** In its first year: beside a grown-up it lies in its mother's bed, whatever it is called. */
  isBaby: boolean;
  /** Words for a child that are a grown-up relative's here, and BB, which is a β blocker. */
  relatives?: RegExp;
};

const callsKnown = new WeakMap<WardPatient, Call>();

const MOTHER_BELOW_YEARS = 55;

function callOf(patient: WardPatient): Call {
  const known = callsKnown.get(patient);
  if (known) return known;
  const { id, alias, sex, createdAt } = patient;
  const [said] = bedsBy(BED, inFigures(alias));
  const bed = said?.bed ?? (bedOf(LABEL.exec(alias)?.[0] ?? '') || undefined);
  const label = said || !bed || /^加?\d/.test(bed) ? [] : [`${bed}(?!\\d)`];
  const name = nameInAlias(alias);
  const twin = TWIN.exec(alias)?.[0];
  const nickname = name ? undefined : NICKNAME.exec(alias)?.[0];
  const words = [name, nickname, ...label].flatMap(word => word ?? []);
  const isCalledHers = Boolean(twin ?? said?.child) || new RegExp(HER_CHILD).test(alias);
  const age = ageForLimits(patient) ?? (isCalledHers ? 0 : ADULT_AGE);
  const isChild = age < CHILD_BELOW_YEARS;
  const call = {
    id,
    alias,
    createdAt,
    bed,
    name,
    nickname,
    twin,
    mention:
      words.length > 0
        ? new RegExp(`(?:${words.join('|')})(${CHILD})|${words.map(mentionOf).join('|')}`, 'g')
        : undefined,
    isChild,
    isHers: isChild && isCalledHers,
    isBaby: age < 1,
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
const FIRST_PERSON = new RegExp(`^${CALLED_PERSON}`);
const FIRST_CHILD = new RegExp(`^(${CHILD})`);

/** 王 of 王大爷 and 老王 */
const nameOf = ([name, ...surnames]: readonly string[]) => surnames.find(Boolean) ?? name;

const IS_SURNAME = new RegExp(`^${SURNAME}$`);
/** The third character of a name, by which 王强华 isn't 王强. */
const GIVEN =
  /^[华国军伟芳丽英兰平生林民东海峰刚斌涛波辉勇杰鹏飞龙志文武珍珠玲琴梅红霞燕艳娟娜婷静敏慧萍云霄宇轩涵怡欣荣祥贵福德成良山江忠清秀玉香凤花]/;

/** 王大爷 and 老王 may be 王建国, and "李梅的血钾" is 李梅's. */
const isSame = (name: string, person: string) =>
  name.startsWith(person)
    ? name === person || IS_SURNAME.test(person)
    : person.startsWith(name) && !GIVEN.test(person.slice(name.length));

/** By the name that they share, or by the bed: in 13 also lies the baby 13-1. */
const isOf = (child: Call, { bed, name }: Said) =>
  (bed && `${child.bed}-`.startsWith(`${bed}-`)) || (name && child.name === name);

/** How a child is called who isn't on the ward, by its mother's id or bed. */
const childOf = (mother: string) => `${mother}-`;

const only = (patients: readonly Call[]): Call | undefined => (patients.length === 1 ? patients[0] : undefined);

/** 之长女孩 of 之长女 and 男孩 of 儿子. */
const asBoyOrGirl = (text: string) =>
  text.replace(/(?<=[之长次大小])[子女](?![儿宫])|女儿|儿子/g, word => (word.includes('女') ? '女孩' : '男孩'));

/** 大宝 is no 小宝, and 之子 no 之女. */
function childCalled(word: string | undefined, children: readonly Call[]): Call | undefined {
  const said = word && asBoyOrGirl(word).replace(/^[\s的家]+/, '');
  return only(children.filter(({ alias }) => said && asBoyOrGirl(alias).includes(said))) ?? only(children);
}

/** A name behind a bed is often mistyped: only one without any character of the patient's is somebody else's. */
const isNear = (alias: string, name: string) => [...name].some(character => alias.includes(character));

/** In that bed, and by the name that may stand behind it. */
const lies = ({ bed, name, child }: Said, patient: Call) =>
  (bed === patient.bed || (child && patient.isChild && isOf(patient, { bed }))) &&
  (!name || !patient.name || isNear(patient.alias, name));

/** Of two records for one bed the newer counts, unless they are a mother's and her child's, or those of twins. */
function lastIn(patients: readonly Call[], word?: string): Call | undefined {
  const isShared = patients.some(({ isChild }) => !isChild);
  const own = patients.filter(({ isHers, isBaby }) => !isHers && !(isShared && isBaby));
  if (own.length === 0) return childCalled(word, patients);
  return own.reduce((last, patient) => (patient.createdAt > last.createdAt ? patient : last));
}

/** A name there is read with the bed. */
const BEHIND_BED = /[\d一二三四五六七八九十]\s*号?床[\s（(，,]*$/;

/** Everybody whom a question calls, once in each way. */
function sayingsIn(question: string, patients: readonly Call[]): Said[] {
  const names = patients.flatMap(({ name, nickname }) => name ?? nickname ?? []).sort((a, b) => b.length - a.length);

  const withName = ({ behind, ...said }: SaidBed): Said => {
    const known = names.find(name => behind.startsWith(name));
    const [, child] = (known && FIRST_CHILD.exec(behind.slice(known.length))) || [];
    const isTwin = ({ bed, twin }: Call) => bed === said.bed && twin && behind.startsWith(twin);
    const twin = BEGINS_WORD.test(behind) ? undefined : patients.find(isTwin)?.twin;
    return { ...said, name: known ?? twin ?? nameOf(FIRST_PERSON.exec(behind) ?? []), child: said.child ?? child };
  };
  const isRange = countsElse(question.toLowerCase().replace(/^\s*\d+-\d+/, ''));
  const maybeBeds = (isRange ? [NUMBERED] : [NUMBERED, ROOM]).flatMap(pattern => bedsBy(pattern, question));

  const alone = (pattern: RegExp) =>
    [...question.matchAll(pattern)].filter(
      ({ index }) => !BEHIND_BED.test(question.slice(Math.max(0, index - 5), index)),
    );
  const all: Said[] = [
    ...bedsBy(BED, inFigures(question)).map(withName),
    ...maybeBeds.map(withName).filter(said => patients.some(patient => lies(said, patient))),
    ...patients.flatMap(({ bed, nickname, name = nickname, mention }) =>
      (mention ? alone(mention) : []).map(([, child]) => ({ ...(name ? { name } : { bed }), child })),
    ),
    ...alone(PERSON).map(match => ({ name: nameOf(match) })),
  ];
  const sayings = [...new Map(all.map(said => [JSON.stringify(said), said])).values()];
  // "王强华" also has 王强 in it, and 老王 has 王.
  const isWithin = (name: string, { bed, name: other }: Said) => !bed && other !== name && other?.includes(name);
  return sayings.filter(({ bed, name }) => bed || !name || !sayings.some(other => isWithin(name, other)));
}

/** Whose bed or name that is; nobody's where it may be that of several. */
function ownerOf(said: Said, sayings: readonly Said[], patients: readonly Call[]): Call | undefined {
  const { bed, name = '', child } = said;
  const isCalled = (patient: Call) => patient.nickname === name || (patient.name && isSame(patient.name, name));
  const all = patients.filter(patient => (bed ? lies(said, patient) : isCalled(patient)));
  const exact = all.filter(({ alias, isHers, twin }) => (isHers ? twin === name : alias.includes(name)));
  const some = exact.length > 0 ? exact : all;
  if (bed) return lastIn(some, child);
  const here = some.filter(patient => sayings.some(other => other.bed && lies(other, patient)));
  return only(here.length > 0 ? here : some) ?? childCalled(child, some);
}

function calls(question: string, ward: readonly WardPatient[]): string[] {
  const patients = ward.filter(inCare).map(callOf);
  const sayings = sayingsIn(question, patients);
  const called = sayings.map(said => ({ ...said, owner: ownerOf(said, sayings, patients) }));
  return called.map(({ bed, name = '', owner, ...said }) => {
    const child = said.child ?? called.find(other => owner && other.owner === owner && other.child)?.child;
    const stranger = bed ?? name;
    if (!owner) return child ? childOf(stranger) : stranger;
    const { id, isChild, relatives } = owner;
    if (!child || isChild || relatives?.test(child)) return id;
    const near = patients.filter(other => other.isChild && isOf(other, { bed: owner.bed }));
    const children = near.length > 0 ? near : patients.filter(other => other.isChild && isOf(other, owner));
    if (children.length === 0 && /宝|孩子/.test(child) && UNBORN.test(question)) return id;
    return childCalled(child, children)?.id ?? childOf(id);
  });
}

/** The people whom a question calls by bed or name: the ward's by their id, others by the words. */
export function calledIn(question: string, ward: readonly WardPatient[]): string[] {
  const called = calls(question, ward);
  const another = SOMEBODY_ELSE.exec(question);
  // "隔壁15床" is one, "王建国隔壁床" another.
  const isCalled = another && calls(question.slice(another.index + 1), ward).length > 0;
  return [...new Set([...called, ...(another && !isCalled ? ['另一位'] : [])])];
}

/** Whether one of those called is on the ward, or the child of somebody there. */
export const isOnWard = (called: readonly string[], ward: readonly WardPatient[]): boolean =>
  ward.some(({ id }) => called.includes(id) || called.includes(childOf(id)));

/** Whether somebody without bed or name is begun anew: "下个 6岁", not "急诊那个". */
export const isNewcomer = (question: string): boolean => SOMEBODY_ELSE.exec(question)?.slice(1).some(Boolean) ?? false;

/** "王建萍女儿 3 天" is who is asked about, as "宝宝" is; "王建国女儿" is a relative. */
export function withChildNamed(question: string, ward: readonly WardPatient[]): string {
  const named = asBoyOrGirl(question);
  const isChild = (called: string) =>
    called.endsWith(childOf('')) || ward.some(patient => patient.id === called && callOf(patient).isChild);
  return named !== question && calledIn(question, ward).some(isChild) ? named : question;
}
