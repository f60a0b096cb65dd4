import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/core/text/numerals';
import { either, literal } from '#/core/text/patterns';
import { CALLED_PERSON, HONORIFICS, mentionOf, SURNAME } from '#/core/text/personName';
import { cutBy, type Token } from '#/core/text/tokens';
import { ageForLimits } from '#/workbench/patients/age';
import { inCare, type WardPatient } from '#/workbench/patients/patient';
import { SAID, WHO_WORDS } from './whoWords';

export type WhoToken = Token<keyof typeof WHO_WORDS | 'bed' | 'name' | 'hers'>;

/** One person by what stands side by side: "3床王芳之女". */
type Call = { bed?: string; name?: string; child?: string; words: WhoToken[] };

/** What a record is called, in the same parts. */
type Label = Omit<Call, 'words'> & { id: string; alias: string; age: number; isMan: boolean };

type Ward = { labels: readonly Label[]; cut: (text: string) => readonly WhoToken[] };

/** In small letters and half width, as the words are. */
export const plain = (text: string): string => text.normalize('NFKC').toLowerCase();

const BED = /([a-z]+|[一-龥]*|\+)[\s-]*0*(\d+(?:-\d+)?)(?!\d|\s*(?:岁|个?月|天))(?:\s*号?床\s*-\s*(\d))?/;

/** 抢2 of 抢救室2床, 加3 of +3床 and 13-1 of 13床-1. */
function bedOf(text: string): string | undefined {
  const [, area = '', number, baby] = BED.exec(inFigures(text).replace('急诊', '')) ?? [];
  const place = area === '+' ? '加' : /[a-z]/.test(area) ? area : area.slice(0, 1);
  return number && place + number + (baby ? `-${baby}` : '');
}

const NICKNAME = new RegExp(`[老小]${SURNAME}|${SURNAME}${either(...HONORIFICS)}`);
const CHILD = /(?:[之长次大小二]*(?:[子女宝双]|女儿|儿子|闺女)|宝宝|婴儿?)?[甲乙丙丁a-d]?$/;

function labelOf(patient: WardPatient): Label {
  const alias = plain(patient.alias);
  const name = nameInAlias(patient.alias) ?? NICKNAME.exec(alias)?.[0];
  const [child] = CHILD.exec(alias)!;
  const age = ageForLimits(patient) ?? (child ? 0 : ADULT_AGE);
  return {
    id: patient.id,
    alias,
    bed: bedOf(alias.replace(name ?? '', ' ')),
    name,
    child: age < CHILD_BELOW_YEARS ? child : '',
    age,
    isMan: patient.sex === 'M',
  };
}

const IN_BED = '[\\d一二三四五六七八九十]+(?:-\\d+)?\\s*号?床(?:\\s*-\\s*\\d(?!\\d))?';
const AREAS = '加 抢 抢救 抢救室 留 留观 留观室 监护 监护室 观察室 重症 icu ccu eicu nicu picu sicu micu ricu';
const BEDS = `${AREAS.replace(/\S+/g, `$&[\\s-]*${IN_BED}`)} [a-z]\\d+床 [+]\\d+床 ${IN_BED} \\d+号(?=的?(?:病人|患者))`;
/** "产4" and "12-3" are beds, too, but not "2-4 单位". */
const UNCOUNTED = '(?!\\d|\\s*(?:[a-z毫厘升单分次小天周倍年岁]|支(?!气)|片(?!子)|粒(?!细)))';
/** "15号血钾 2.1" may be a date: it is a bed where somebody lies in it. */
const ILL = '\\s*[号#](?=血(?!常规)|[肌体呼低高kbh]|发[热烧]|[心胸腹][率跳慌悸衰梗闷痛胀泻])';

/** Beside what any ward says: the beds as they are labelled, the names, and what tells twins apart behind them. */
function ownWords({ alias, bed = '', name, child = '' }: Label): Readonly<Record<'bed' | 'name' | 'twin', string>> {
  const [, area = '', number = ''] = /^(\D*)(.*)/.exec(bed)!;
  const labelled = `${literal(/^[^\d\s-]*/.exec(alias)![0])}[\\s-]*${number}${UNCOUNTED}(?:\\s*号?床)?`;
  const twin = /[甲乙丙丁a-d]$/.exec(child)?.[0];
  return {
    bed: area ? labelled : number && `${number}${ILL} ${number.includes('-') ? `^${number}${UNCOUNTED}` : ''}`,
    name: name ? mentionOf(name) : '',
    twin: twin ? `${twin}(?<=[床子女宝][\\s(]*${twin})(?![a-z])` : '',
  };
}

const wards = new WeakMap<readonly WardPatient[], Ward>();

function wardOf(patients: readonly WardPatient[]): Ward {
  const known = wards.get(patients);
  if (known) return known;
  const labels = patients.filter(inCare).map(labelOf);
  const own = labels.map(ownWords);
  const row = (part: 'bed' | 'name' | 'twin') => own.map(words => words[part]).join(' ');
  const { nothing, speaks, offspring, ...others } = WHO_WORDS;
  const ward = {
    labels,
    cut: cutBy({
      nothing,
      speaks,
      bed: `${row('bed')} ${BEDS}`,
      name: row('name'),
      offspring: `${offspring} ${row('twin')}`,
      ...others,
    }),
  };
  wards.set(patients, ward);
  return ward;
}

const STRANGER = new RegExp(CALLED_PERSON, 'g');

/** With those whom the ward doesn't know: "张建军血钾 2.1". Of two names the longer counts: 王强华 is no 王强. */
function tokensIn(text: string, { cut }: Ward): readonly WhoToken[] {
  const strangers: WhoToken[] = [];
  STRANGER.lastIndex = 0;
  for (let match = STRANGER.exec(text); match; match = STRANGER.exec(text))
    strangers.push({ kind: 'name', text: match[0], at: match.index });
  if (strangers.length === 0) return cut(text);
  const tokens = [...strangers, ...cut(text)].sort((a, b) => a.at - b.at || b.text.length - a.text.length);
  return tokens.filter(({ at }, index) => {
    const before = tokens[index - 1];
    return !before || before.at + before.text.length <= at;
  });
}

/** "2床" is 抢2床, too, where no other bed has that number. */
const liesIn = ({ bed = '' }: Label, said: string) => bed === said || bed.replace(/^[^\d加]+/, '') === said;

/** The third character of a name, by which 王强华 isn't 王强. */
const GIVEN =
  /^[华国军伟芳丽英兰平生林民东海峰刚斌涛波辉勇杰鹏飞龙志文武珍珠玲琴梅红霞燕艳娟娜婷静敏慧萍云霄宇轩涵怡欣荣祥贵福德成良山江忠清秀玉香凤花]/;

/** 王大爷 and 老王 may be 王建国; behind a bed a name is often mistyped. */
function isNamed({ name, alias }: Label, said: string, bed?: string): boolean {
  if (bed) return !name || [...said].some(character => alias.includes(character));
  if (!name || name === said) return name === said;
  const surname = said.replace(/^[老小](?=.)|头$/g, '');
  return surname.length === 1
    ? name.startsWith(surname)
    : said.startsWith(name) && !GIVEN.test(said.slice(name.length));
}

/** Which of her children a word means; what one of them doesn't say leaves it open. */
const APART = [
  [/女|闺/, /男|儿子|[之长次]子/],
  [/[大长甲a]/, /[次二乙b]|小[宝双女儿]/],
] as const;
const areApart = (a: string, b: string) =>
  APART.some(([one, other]) => (one.test(a) && other.test(b)) || (other.test(a) && one.test(b)));

const MOTHER_BELOW_YEARS = 55;
/** Said of a child of a grown-up's own age. */
const GROWN_CHILD = /^(?:女儿|儿子|闺女|孩子|bb)/;
const isGrownUp = ({ age }: Label) => age >= CHILD_BELOW_YEARS;

/** Of a child that isn't on the ward, behind its mother. */
const HERS = '-';
const keyOf = (labels: readonly Label[]) => labels.map(({ id }) => id).join('|');

/** Whose labels say all that: one patient's id, or what is nobody's alone. */
function ownerOf({ bed, name, child }: Call, labels: readonly Label[], isUnborn: boolean): string {
  const called = labels.filter(label => (!bed || liesIn(label, bed)) && (!name || isNamed(label, name, bed)));
  // A baby lies in its mother's bed, and a name in its label is hers.
  const own = called.filter(label => !label.child && (label.age >= 1 || !called.some(isGrownUp)));
  const some = own.length > 0 || name ? own : called;
  const exact = some.filter(({ alias }) => name && alias.includes(name));
  const owner = keyOf(exact.length > 0 ? exact : some) || `${bed ?? ''}${name ?? ''}`;
  if (!child) return owner;

  const mother = labels.find(({ id, age }) => id === owner && age >= CHILD_BELOW_YEARS);
  if (mother && GROWN_CHILD.test(child) && (mother.isMan || mother.age >= MOTHER_BELOW_YEARS)) return owner;
  const beds = [bed, mother?.bed].filter(Boolean);
  const isHers = (label: Label) =>
    (bed || name ? called.includes(label) : label.child !== '') ||
    beds.some(one => `${label.bed}-`.startsWith(`${one}-`)) ||
    (mother?.name !== undefined && mother.name === label.name);
  const children = labels.filter(label => !isGrownUp(label) && isHers(label) && !areApart(label.child ?? '', child));
  return keyOf(children) || (mother && isUnborn ? owner : `${owner}${HERS}`);
}

const isOfChild = ({ kind }: WhoToken) => (SAID[kind]?.age?.[1] ?? Infinity) <= ADULT_AGE;

/** Whom a question calls, and its words, in which a mother's child is no relative any more. */
export function calledIn(text: string, patients: readonly WardPatient[]) {
  const ward = wardOf(patients);
  const tokens = tokensIn(text, ward);
  const calls: Call[] = [];
  let another: WhoToken | undefined;
  let end = 0;
  for (const token of tokens) {
    const { kind, text: word, at } = token;
    const last = calls.at(-1);
    const gap = at - end < 4 ? text.slice(end, at) : '…';
    if (kind === 'newcomer' || kind === 'another') another = token;
    else if (kind === 'bed' || kind === 'name') {
      const isNext = last && !last[kind] && !last.child && /^[\s(),的]*$/.test(gap);
      const call = isNext ? last : { words: [] };
      if (!isNext) calls.push(call);
      call[kind] = kind === 'bed' ? bedOf(word) : word;
      another = undefined;
      end = at + word.length;
    } else if (isOfChild(token)) {
      const isTwin = /^[大小][宝双]$/.test(word) && ward.labels.some(({ child }) => child && !areApart(child, word));
      const call = last && /^[\s的家男女]*$/.test(gap) ? last : isTwin ? { words: [] } : undefined;
      if (!call) continue;
      if (call !== last) calls.push(call);
      call.child = (call.child ?? '') + word;
      call.words.push(token);
      end = at + word.length;
    }
  }

  const isUnborn = tokens.some(({ kind }) => kind === 'unborn') && !/黄疸|[产剖生娩][的出后下]/.test(text);
  const called = calls.map(call => {
    const owner = ownerOf(call, ward.labels, isUnborn);
    const isRelative = ward.labels.some(label => label.id === owner && isGrownUp(label));
    for (const word of call.words) word.kind = isRelative ? 'relative' : word.kind === 'offspring' ? 'hers' : word.kind;
    return owner;
  });
  return {
    tokens,
    called: [...new Set([...called, ...(another ? ['另一位'] : [])])],
    begins: another?.kind === 'newcomer',
  };
}

/** Whether one of those called is on the ward, or the child of somebody there. */
export const isOnWard = (called: readonly string[], ward: readonly WardPatient[]): boolean =>
  ward.some(({ id }) => called.some(key => key === `${id}${HERS}` || key.split('|').includes(id)));
