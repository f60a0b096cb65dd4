import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { remembered } from '#/core/state/remembered';
import { nameInAlias } from '#/core/text/knownName';
import { countWordsToDigits } from '#/core/text/numerals';
import { either, escapeRegExp } from '#/core/text/patterns';
import { CALLED_PERSON, HONORIFICS, namePattern } from '#/core/text/personName';
import { ageForLimits } from '#/workbench/patients/age';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { CHILDBEARING } from './description';
import { NOT_A_COUNT_PATTERN } from './figures';
import { normalizeQuestion } from './normalizeQuestion';
import { DOCTORS_FAMILY_PATTERN } from './relatives';

/** Somebody, and no thing: "下一位" and "急诊来个6岁", but not "下个月" or "急诊来个电话". */
const ONE = '(?:一?个|一位)(?!月|疗程|小时|问题|[药抗方办]|电话)';
const NEXT = new RegExp(
  either(`(?:下|另外?|再问|[来收送转]了?|刚到)${ONE}`, '新(?:病人|患者|[来收]的)', '(?:换|还有)一?个(?:病人|患者)'),
);

/** Whether it is about the next one, whoever was asked about before. */
export const announcesNextPatient = (text: string): boolean => NEXT.test(text);

/** By its first two characters one and the same person: 急诊来个, 急诊那个. */
const SOMEBODY = either(
  '上一位|隔壁|邻床|旁边[床那]|会诊(?:一?个|:)',
  // Another department calls the doctor: "产科叫去复苏". "神内科叫会诊说可以溶栓" is excluded, because it is about the patient.
  '(?:[一-龥][科内外]|产房|急诊|icu)叫(?:去(?:复苏|抢救|会诊|看)|会诊(?=[\\s,]))(?!过|[\\s,]*(?:说|建议))',
  // "家属说我爸没尿" is about the patient.
  `(?<![说诉述称:"“])${DOCTORS_FAMILY_PATTERN}`,
  '(?:我|同事|朋友|邻居)家?的?(?:自己|孩子|同事|朋友)',
  // "女朋友怀孕了，利巴韦林还能吃吗" is about the patient.
  '(?:同事|(?<!女)朋友|邻居)怀孕',
  // "家长要给我家娃用美林" and "被邻居小孩推倒" are about the patient.
  '(?:(?<![一-龥:])我家?的?|(?<![和跟与被过])(?:同事|朋友|邻居|亲戚)家?的?)[大二小]?(?:宝|娃|孩)',
  `(?:急诊|门诊|外院|抢救|留观|观察室|监护|待产|产房|病房|楼[上下]|[ei]?icu)[^,。]{0,3}${ONE}`,
);
/** "肺栓塞那个" */
const ILL = `[一-龥]{1,3}[炎癌瘤衰梗塞血毒喘病](?=那${ONE})`;

const AREA = '(?:\\d{1,3}病区|[一-龥]{1,2}科|急诊|抢救?室?|留观?室?|监护室?|产|新|加|\\+|[a-z]{0,3}[ci]cu)';
const BEDS = [
  // "15 床 K 2.1", but not "血压 80/50 床头抬高" or "5床旁超声".
  `${AREA}?[\\s-]{0,3}(?:\\d{1,4}(?:-\\d{1,3})?|[一二三四五六七八九十]{1,4})(?:(?:\\s*号)?床|\\s{1,3}床(?!头))(?![旁边位])`,
  // "急诊3号胸痛"
  `(?<![保残滞])(?:急诊|抢救?室?|留观?室?|[a-z]{0,3}[ci]cu)[\\s-]{0,3}\\d{1,3}号?${NOT_A_COUNT_PATTERN}`,
  // "15号病人"
  '\\d{1,3}号(?=的?(?:病人|患者))',
];
/** "孕3 产2", "经产2胎" and "最新12版" call none. */
const NO_BED = '(?<![a-z\\d./-]|[孕流]\\s?\\d[\\s,]*|[经顺宫最])';

/** Behind a bed or a name: that mother's child. */
const CHILD = `${either(
  // "13床-1"
  '(?<=床)-\\d',
  // "王芳之女", "王建萍大女"
  '[之长次大小二]+[子女宝双]',
  '[大小二]?(?:宝宝|孩子|娃|女儿|儿子|新生儿|婴儿?|bb)',
  // "3床乙黄疸", but not "3床甲流".
  '[甲乙](?![硝亢减流肝状功胎强泼氨钴巯酰胺型])',
)}+`;
const ITS_CHILD = new RegExp(`${CHILD}$`);

const BED = new RegExp(`(${AREA})?[\\s-]*0*(\\d+(?:-\\d+)?)`);

/** 抢2 of 抢救室2床, 加3 of +3床. */
function bedOf(text: string): string | undefined {
  const [, area = '', number] = BED.exec(countWordsToDigits(text).replace('+', '加')) ?? [];
  return number && (/^[一-龥]/.test(area) ? area.charAt(0) : area) + number;
}

/** What a record is called. */
function labelOf(patient: WardPatient) {
  const { id, dx, sex } = patient;
  const alias = normalizeQuestion(patient.alias);
  const child = ITS_CHILD.exec(alias)?.[0] ?? '';
  const name = nameInAlias(patient.alias) ?? alias.slice(0, alias.length - child.length).replace(/.*[\d床]/, '');
  const age = ageForLimits(patient) ?? (child ? 0 : ADULT_AGE);
  return { id, dx, sex, age, alias, bed: bedOf(alias), name, child };
}
type Label = ReturnType<typeof labelOf>;

const idsOf = (labels: readonly Label[]) => labels.map(({ id }) => id).join('|');
const isGrownUp = ({ age }: Label) => age >= CHILD_BELOW_YEARS;

const TITLE = new RegExp(`^[老小](?=.)|(?<=.)(?:[头的]|${either(...HONORIFICS, '老师')})$`, 'g');

/** 老马, 马大爷 and 德福 may be 马德福. */
function isNamed({ name }: Label, said: string): boolean {
  const [own, called] = [name, said].map(one => one.replace(TITLE, '')) as [string, string];
  return own.startsWith(called) || own.endsWith(called);
}

/** Who lies in a bed. "2床" is 抢2床, too, where no other bed has that number. */
function lyingIn(labels: readonly Label[], bed: string): readonly Label[] {
  const inBed = labels.filter(label => label.bed === bed);
  return inBed.length > 0 ? inBed : labels.filter(label => label.bed?.replace(/^[^\d加]+/, '') === bed);
}

/** Whom a bed, a name or both call. */
function calledBy(labels: readonly Label[], bed: string, name: string): readonly Label[] {
  const among = bed ? lyingIn(labels, bed) : labels;
  // In the right bed somebody without a name may have any.
  return among.filter(label => !name || (bed && !label.name) || isNamed(label, name));
}

/** The child of a man or an old woman is a relative, who is there or asks: "12床女儿 45 岁，能捐肝吗". */
const mayHaveNewborn = ({ sex, age }: Label) => sex !== 'M' && age < CHILDBEARING[1];

/** "3床甲" is one of the twins, and "3床王芳之女" either. */
function childrenCalled(children: readonly Label[], child: string): readonly Label[] {
  const [mark] = /[大小长次甲乙\d]/.exec(child) ?? [''];
  return children.filter(label => label.child.includes(mark));
}

/** The ids of all who may be meant, or else what is nobody's on the ward. */
function meantBy(labels: readonly Label[], bed = '', name = '', child = ''): string {
  const called = calledBy(labels, bed, name);
  const grownUps = called.filter(isGrownUp);
  const children = called.filter(label => !isGrownUp(label));
  const isOfChild = grownUps.length === 0 || (child && grownUps.some(mayHaveNewborn));
  const meant = isOfChild ? childrenCalled(children, child) : grownUps;
  return idsOf(meant) || (idsOf(grownUps) || bed || name.replace(TITLE, '')) + (child && '-');
}

/** The beds of a ward that are called without 床, as 产8 is. "加2瓶" is more often a drug. */
function shortBeds(labels: readonly Label[]): string[] {
  const beds = labels.flatMap(({ alias }) => /^[^床]*\d(?![^床]*床)|^(?!加)[一-龥]+\d+(?=床)/.exec(alias) ?? []);
  // Where one bed is called 新5, a newborn without a record may lie in 新8.
  return [...beds.map(escapeRegExp), ...(beds.some(one => /^新\d/.test(one)) ? ['新\\d\\d?(?![种版])'] : [])];
}

/** Finds a bed, a name and a child, a name and a child, an illness, or somebody else. */
function callsOn(labels: readonly Label[]): string {
  const names = labels.flatMap(({ name }) => [name, name.slice(1)]).filter(name => name.length > 1);
  const name = either(...names.map(namePattern), CALLED_PERSON);
  const bed = either(...shortBeds(labels).map(one => `${NO_BED}${one}${NOT_A_COUNT_PATTERN}`), ...BEDS);
  const inBed = `(${bed})[\\s,(]*(${name})?[\\s)的家]*(${CHILD})?`;
  const byName = `(${name})[\\s)的家]*(${CHILD})?`;
  return `${inBed}|${byName}|(${ILL})|${SOMEBODY}`;
}

/** A ward's values change all night, and its beds and names seldom. */
let latest = { source: '', pattern: /(?:)/g };

const wardOf = remembered((patients: readonly WardPatient[]) => {
  const labels = patients.filter(isInCare).map(labelOf);
  const source = callsOn(labels);
  if (latest.source !== source) latest = { source, pattern: new RegExp(source, 'gi') };
  return { labels, pattern: latest.pattern };
});

/** For each that a plain question calls the ids of the ward's patients who may be meant, or what is nobody's on the ward. */
export function namedPatientsIn(text: string, ward: readonly WardPatient[]): string[] {
  const { labels, pattern } = wardOf(ward);
  return Array.from(text.matchAll(pattern), ([words, bed, name, child, nameAlone, itsChild, illness]) => {
    if (bed) return meantBy(labels, bedOf(bed), name, child);
    if (nameAlone) return meantBy(labels, '', nameAlone, itsChild);
    const ill = illness ? labels.filter(({ dx }) => dx.includes(illness)) : [];
    return idsOf(ill) || words.slice(0, 2);
  });
}
