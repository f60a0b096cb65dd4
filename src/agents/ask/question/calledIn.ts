import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { nameInAlias } from '#/core/text/knownName';
import { inFigures } from '#/core/text/numerals';
import { either, literal } from '#/core/text/patterns';
import { CALLED_PERSON, HONORIFICS, mentionOf, SURNAME } from '#/core/text/personName';
import { cutBy, type Token } from '#/core/text/tokens';
import { ageForLimits } from '#/workbench/patients/age';
import { inCare, type WardPatient } from '#/workbench/patients/patient';
import { isOfChild, WHO_WORDS } from './whoWords';

export type WhoToken = Token<keyof typeof WHO_WORDS | 'bed' | 'name'>;

export const endOf = ({ at, text }: WhoToken): number => at + text.length;

/** One person by what stands side by side: "3床王芳之女". */
type Call = { bed?: string; name?: string; child?: string };
/** What a record is called, in the same parts. */
type Label = Call & Pick<WardPatient, 'id' | 'alias' | 'sex'> & { child: string; age: number };

/** In small letters and half width, as the words are. */
export const plain = (text: string): string => text.normalize('NFKC').toLowerCase();

/** The number before 床, where there is one. */
const BED =
  /([a-z]+(?=[\s-]*\d)|[一-龥]*|\+)[\s-]*0*(\d+(?:-\d+)?)(?=\s*号?床|(?!\d|\s*(?:岁|个?月|天)|.*\d\s*号?床))(?:\s*号?床\s*-\s*(\d))?/;

/** 抢2 of 抢救室2床, 加3 of +3床 and 13-1 of 13床-1. */
function bedOf(text: string): string | undefined {
  const [, area = '', number, baby] = BED.exec(inFigures(text).replace(/急诊科?|.*病区/, '')) ?? [];
  const place = area === '+' ? '加' : /[a-z]/.test(area) ? area : area.slice(0, 1);
  return number && place + number + (baby ? `-${baby}` : '');
}

const NICKNAME = new RegExp(`[老小]${SURNAME}|${SURNAME}${either(...HONORIFICS)}|(?<=床)${SURNAME}$`);
const CHILD = /(?:[之长次大小二]*(?:[子女宝双]|女儿|儿子|闺女)|之[大小]|宝宝|婴儿?)?[甲乙丙丁a-d]?$/;

function labelOf(patient: WardPatient): Label {
  const { id, sex } = patient;
  const alias = plain(patient.alias);
  const name = nameInAlias(patient.alias) ?? NICKNAME.exec(alias)?.[0];
  const [said] = CHILD.exec(alias)!;
  const age = ageForLimits(patient) ?? (said ? 0 : ADULT_AGE);
  const bed = bedOf(alias.replace(name ?? '', ' '));
  return { id, sex, alias, bed, name, child: age < CHILD_BELOW_YEARS ? said : '', age };
}

const IN_BED = '[\\d一二三四五六七八九十]{1,4}(?:-\\d+)?\\s*号?床(?:\\s*-\\s*\\d(?!\\d))?';
const AREAS = '加 抢 抢救 抢救室 留 留观 留观室 监护 监护室 观察室 重症 icu ccu eicu nicu picu sicu micu ricu';
/** "产4" and "12-3" are beds where labels say so, but not "2-4 单位"; and "15号血钾 2.1", which may be a date. */
const UNCOUNTED = '(?!\\d|\\s*(?:[a-z毫厘升单分次小天周倍年岁]|支(?!气)|片(?!子)|粒(?!细)))(?:\\s*号?床)?';
/** Called as a whole, as a name is. */
const OF_ANOTHER_WARD = `\\d+病区${IN_BED} [内外骨]科(?:icu)?${IN_BED}`;
const BEDS = `${AREAS.replace(/\S+/g, `$&[\\s-]*${IN_BED}`)} [a-z]\\d+床 [+]\\d+床 ${IN_BED} \\d+号(?=的?(?:病人|患者)) ^\\d{3}-\\d\\d?${UNCOUNTED}`;
const OF_ILL = '\\s*[号#](?=血(?!常规)|[肌体呼低高kbh]|发[热烧]|[心胸腹][率跳慌悸衰梗闷痛胀泻])';

function bedWords({ alias, bed = '' }: Label): string {
  const number = bed.replace(/^\D+/, '');
  const area = number !== bed && /[^\d\s-]+(?=[\s-]*\d)/.exec(alias)?.[0];
  if (area) return `${literal(area)}[\\s-]*${number}${UNCOUNTED}`;
  return number && `${number}${OF_ILL} ${number.includes('-') ? `^${number}${UNCOUNTED}` : ''}`;
}

type Ward = { labels: readonly Label[]; cut: (text: string) => readonly WhoToken[] };
const wards = new WeakMap<readonly WardPatient[], Ward>();
/** A ward's values change all night, and its labels seldom. */
let latest: { words: string; cut: Ward['cut'] } | undefined;

function wardOf(patients: readonly WardPatient[]): Ward {
  const known = wards.get(patients);
  if (known) return known;
  const labels = patients.filter(inCare).map(labelOf);
  const { nothing, ...others } = WHO_WORDS;
  const bed = [...labels.map(bedWords), BEDS].join(' ');
  const names = labels.flatMap(({ name = '' }) => [name, name.replace(ITS_SURNAME, '')]).filter(one => one.length > 1);
  const elsewhere = labels.some(({ alias }) => /病区|科/.test(alias)) ? '' : OF_ANOTHER_WARD;
  const name = [...names.map(mentionOf), elsewhere].join(' ');
  // "甲" alone is a twin, but "b" may be anything.
  const marks = [...'甲乙丙丁abcd']
    .filter(mark => labels.some(({ child }) => child.endsWith(mark)))
    .map(mark => `${mark}(?<=(?:[床子女宝][\\s(]*|${/[a-d]/.test(mark) ? '' : '^|[\\s,。]'})${mark})(?![a-z])`)
    .join(' ');
  const offspring = `${others.offspring} ${marks}`;
  const words = [bed, name, marks].join('\n');
  if (latest?.words !== words) latest = { words, cut: cutBy({ nothing, bed, name, ...others, offspring }) };
  const ward = { labels, cut: latest.cut };
  wards.set(patients, ward);
  return ward;
}

const ITS_SURNAME = new RegExp(`^${SURNAME}`);
const STRANGER = new RegExp(CALLED_PERSON, 'g');

/** Also those whom the ward doesn't know: "张建军血钾 2.1". Of two names the longer counts, as 王强华 is no 王强. */
function withStrangers(text: string, tokens: readonly WhoToken[]): readonly WhoToken[] {
  const strangers: WhoToken[] = [];
  STRANGER.lastIndex = 0;
  for (let match = STRANGER.exec(text); match; match = STRANGER.exec(text))
    strangers.push({ kind: 'name', text: match[0].replace(/的$/, ''), at: match.index });
  if (strangers.length === 0) return tokens;
  const all = [...strangers, ...tokens].sort((a, b) => a.at - b.at || b.text.length - a.text.length);
  return all.filter(({ at }, index) => index === 0 || at >= endOf(all[index - 1]!));
}

/** "2床" is 抢2床, too, where no other bed has that number. */
const liesIn = ({ bed = '' }: Label, said: string) => bed === said || bed.replace(/^[^\d加]+/, '') === said;

/** No part of a name: "王强又胸痛" is about 王强, and "王强华胸痛" isn't. */
const ADVERB = /^[又还也再仍已正就都没不现刚老总]?$/;

/** 王大爷 and 老王 may be 王建国; behind a bed a name is often mistyped. */
function isNamed({ name = '', alias }: Label, said: string, bed?: string): boolean {
  if (bed) return !name || [...said].some(character => alias.includes(character));
  const surname = said.replace(/^[老小](?=.)|头$/g, '');
  if (surname.replace(ITS_SURNAME, '') === '') return name === said || name.startsWith(surname);
  return name.endsWith(said) || (name !== '' && said.startsWith(name) && ADVERB.test(said.slice(name.length)));
}

/** What tells a mother's children apart: the first from the second, and a girl from a boy. */
const placeOf = (child: string) => (/[大长甲a]/.test(child) ? 1 : /[次二乙b]|小[宝双女儿的]|之小/.test(child) ? 2 : 0);
const sexOf = (child: string) => (/女|闺/.test(child) ? 1 : /男|儿子|[之长次]子/.test(child) ? 2 : 0);
const TWIN = /^(?:[大小][宝双]|(?:双胎)?之[大小]|[长次][子女]|老[大二]|[大小]的那个|[甲乙丙丁])$/;

const isGrownUp = ({ age }: Label) => age >= CHILD_BELOW_YEARS;
/** Of a child that isn't on the ward, behind its mother. */
const HERS = '-';

/** Who is called so: one patient's id, or what is nobody's alone. */
function ownerOf({ bed, name, child }: Call, labels: readonly Label[]): string {
  const lying = labels.filter(label => !bed || liesIn(label, bed));
  // 13-1, who is the baby of 13床 or, where nobody has that number, whom "13床" means.
  const inRoom = labels.filter(label => bed && label.bed?.startsWith(`${bed}-`));
  const called = (lying.length > 0 ? lying : inRoom.filter(isGrownUp)).filter(
    label => !name || isNamed(label, name, bed),
  );
  const keyOf = (owners: readonly Label[]) => owners.map(({ id }) => id).join('|');
  // A baby lies in its mother's bed, and the name in its label is hers.
  const own = called.filter(label => !label.child);
  const some = own.length > 0 || name ? own : called;
  const exact = some.filter(label => (name ? label.alias.includes(name) : label.bed === bed));
  const owner = keyOf(exact.length > 0 ? exact : some) || `${bed ?? ''}${name ?? ''}`;
  if (!child) return owner;

  const mayBe = (label: Label) => [placeOf, sexOf].every(mark => mark(label.child) * mark(child) !== 2);
  const hers = bed || name ? [...called, ...inRoom] : labels.filter(label => placeOf(label.child) === placeOf(child));
  return keyOf(hers.filter(label => !isGrownUp(label) && mayBe(label))) || `${owner}${HERS}`;
}

/** Behind these stands somebody, unless it is a thing: "来一个休克的", "急诊那个低钾", but not "来个电话". */
const ARRIVED = /(?:[来收送转接推诊室房车另]|另外|[昨前]天|icu|留观|楼[上下])[里的上下过进来了有那]{0,3}$/;
const THING =
  /^(?:问题|疑问|电话|通知|消息|新?情况|结节|月|小时|半|血|化验|检查|报告|结果|片|ct|胸片|科|疗程|时|药|抗|方[案法]|办法|心电|超声|会诊)/;
/** Behind these only where a person is named: "水痘那个小孩", "有个肝硬化的", but not "有个结节". */
const OF_SEVERAL = /[下上换有那]$/;
const SOMEBODY =
  /^(?:[^,。\s]{0,12}的)?(?:[\s,。:]|$|病?人|患|孕|产妇|[婴幼男女]|宝宝|孩子|小孩|小朋友|娃|老[人太头]|老?大爷|[\d一二两三四五六七八九十]{1,3}\s*(?:多?岁|个?月))/;

const isSomebody = (before: string, behind: string): boolean =>
  ARRIVED.test(before) ? !THING.test(behind) : OF_SEVERAL.test(before) && SOMEBODY.test(behind);

const MOTHER_BELOW_YEARS = 55;
/** Said of a grown-up child, too. */
const ANY_CHILD = /^(?:女儿|儿子|闺女|孩子|bb)/;
const BORN = /黄疸|[产剖生娩][的出后下]/;

/** Whom a question calls, and its words, in which a mother's child is no relative any more. */
export function calledIn(text: string, patients: readonly WardPatient[]) {
  const { labels, cut } = wardOf(patients);
  const tokens = withStrangers(text, cut(text));
  const isUnborn = tokens.some(({ kind }) => kind === 'unborn') && !BORN.test(text);
  const calls: Call[] = [];
  const children: string[] = [];
  let another: WhoToken | undefined;
  let end = 0;

  /** "12床女儿" is a relative of a man, and "宝宝胎动少" is said of her who carries it. */
  function isRelative(call: Call): boolean {
    const parent = labels.find(({ id }) => id === ownerOf({ ...call, child: undefined }, labels));
    if (!parent || !isGrownUp(parent)) return false;
    if (ANY_CHILD.test(call.child!) && (parent.sex === 'M' || parent.age >= MOTHER_BELOW_YEARS)) return true;
    return isUnborn && ownerOf(call, labels).endsWith(HERS);
  }

  for (const [index, token] of tokens.entries()) {
    const { text: word, at } = token;
    const before = text.slice(Math.max(0, at - 8), at);
    if (token.kind === 'one' && isSomebody(before, text.slice(endOf(token), endOf(token) + 20)))
      token.kind = /[上那]$/.test(before) ? 'another' : 'newcomer';
    const { kind } = token;
    const last = calls.at(-1);
    const gap = at - end < 4 ? text.slice(end, at) : '…';
    // "16床女儿要求出院" is about her mother.
    const next = tokens[index + 1];
    const isSpeaking = ANY_CHILD.test(word) && next?.kind === 'says' && next.at === endOf(token);
    if (kind === 'newcomer' || kind === 'another') another = token;
    else if (kind === 'bed' || kind === 'name') {
      const call = last && !last[kind] && !last.child && /^[\s(),的]*$/.test(gap) ? last : {};
      if (call !== last) calls.push(call);
      call[kind] = kind === 'bed' ? bedOf(word) : word;
      another = undefined;
      end = endOf(token);
    } else if (!isSpeaking && (kind === 'offspring' || isOfChild(kind))) {
      const mother = last && /^[\s的家男女]*$/.test(gap) ? last : undefined;
      const isTwin = TWIN.test(word) && labels.some(({ child }) => placeOf(child) === placeOf(word));
      const call = { ...mother, child: (mother?.child ?? '') + word };
      if (!mother && !isTwin) continue;
      if (isRelative(call)) token.kind = 'relative';
      else {
        calls.splice(mother ? -1 : calls.length, 1, call);
        if (kind === 'offspring') children.push(word);
        if (kind === 'offspring') token.kind = '0-18';
        end = endOf(token);
      }
    }
  }
  const called = calls.map(call => ownerOf(call, labels));
  if (another) called.push('另一位');
  return { tokens, called: [...new Set(called)], children, begins: another?.kind === 'newcomer' };
}

/** Whether one of those called is on the ward, or the child of somebody there. */
export const isOnWard = (called: readonly string[], ward: readonly WardPatient[]): boolean =>
  ward.some(({ id }) => called.some(key => key === `${id}${HERS}` || key.split('|').includes(id)));
