import { ADULT_AGE, CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { memoizeByObject } from '#/core/state/memoize';
import { nameInAlias } from '#/core/text/knownName';
import { GIVEN_NAME_CHARACTERS } from '#/core/text/nameWords';
import { either, escapeRegExp } from '#/core/text/patterns';
import { HONORIFICS, namePattern, PERSON_IN_QUESTION, SURNAME } from '#/core/text/personName';
import { ageForLimits } from '#/workbench/patients/age';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { BEDS, type Bed, bedKey, bedNameIn, mayBeBed, readBed, wardBeds } from './beds';
import { CHILDBEARING_AGES } from './description';
import { normalizeQuestion } from './normalizeQuestion';
import { DOCTORS_FAMILY_PATTERN } from './relatives';

/** 一个 or 一位 (one) for a person: "来个6岁" (a 6-year-old). 下个月 (next month) and 来个电话 (a call) are excluded. */
const ONE_PERSON = '(?:一?个|一位)(?!月|疗程|小时|问题|[药抗方办]|电话)';
const NEXT_PATIENT = new RegExp(
  either(
    `(?:下|另外?|再问|[来收送转]了?|刚到)${ONE_PERSON}`,
    '新(?:病人|患者|[来收]的)',
    '(?:换|还有)一?个(?:病人|患者)',
  ),
);

/** True if the question announces another patient: "下一位，头晕" (the next patient, dizzy). */
export const announcesNextPatient = (text: string): boolean => NEXT_PATIENT.test(text);

/** Words for a person who is no patient of the doctor's ward: "急诊来个" (somebody in the emergency room). */
const OFF_WARD_PERSON = either(
  '上一位|隔壁|邻床|旁边[床那]|会诊(?:一?个|:)',
  // Another department calls the doctor to its patient: "产科叫去复苏" (obstetrics needs help with a resuscitation).
  // "急诊叫会诊，建议手术" (emergency doctors advise an operation) is excluded: it is about the doctor's own patient.
  '(?:[一-龥][科内外]|产房|急诊|icu)叫(?:去(?:复苏|抢救|会诊|看)|会诊(?=[\\s,]))(?!过|[\\s,]*(?:说|建议))',
  // A relative of the doctor: "我妈血压 170" (my mother has a pressure of 170). After 说 (says), 我妈 is excluded, because the
  // doctor then quotes the patient or the family.
  `(?<![说诉述称:"“])${DOCTORS_FAMILY_PATTERN}`,
  '(?:我|同事|朋友|邻居)家?的?(?:自己|孩子|同事|朋友)',
  // A pregnant colleague, friend or neighbour of the doctor. 女朋友 (girlfriend) is excluded: she is the patient's.
  '(?:同事|(?<!女)朋友|邻居)怀孕',
  // A child of the doctor, a colleague or a friend: "我家娃发烧" (my child has a fever). "家长要给我家娃用美林" (the parents want
  // ibuprofen for "our child") and "被邻居小孩推倒" (pushed over by the neighbour's child) are excluded.
  '(?:(?<![一-龥:])我家?的?|(?<![和跟与被过])(?:同事|朋友|邻居|亲戚)家?的?)[大二小]?(?:宝|娃|孩)',
  // A person in another place: "待产室有个胎心减速的" (somebody in the labour room).
  `(?:急诊|门诊|外院|抢救|留观|观察室|监护|待产|产房|病房|楼[上下]|[ei]?icu)[^,。]{0,3}${ONE_PERSON}`,
);
/** An illness in place of a name: "肺栓塞那个" (the one with the pulmonary embolism). */
const ILLNESS_OF_PERSON = `[一-龥]{1,3}[炎癌瘤衰梗塞血毒喘病](?=那${ONE_PERSON})`;

/** Words after the mother's bed or name which show that the question is about her child. */
const CHILD_SUFFIX = `${either(
  // The number of a baby after the mother's bed: "13床-1" (first baby of bed 13).
  '(?<=床)-\\d',
  // The son or daughter of a named woman: "王芳之女" (daughter of 王芳), "王建萍大女" (elder daughter).
  '[之长次大小二]+[子女宝双]',
  '[大小二]?(?:宝宝|孩子|娃|女儿|儿子|新生儿|婴儿?|bb)',
  // One of two twins, who are called 甲 and 乙: "3床乙黄疸" (jaundice). 甲流 (influenza) and similar words are excluded.
  '[甲乙](?![硝亢减流肝状功胎强泼氨钴巯酰胺型])',
)}+`;
const CHILD_SUFFIX_AT_END = new RegExp(`${CHILD_SUFFIX}$`);

/** Returns the words that may name a patient: in "3床王芳之女", the bed, the mother's name and 之女 (her daughter). */
function nameableParts(patient: WardPatient) {
  const { id, dx, sex } = patient;
  const alias = normalizeQuestion(patient.alias);
  const childSuffix = CHILD_SUFFIX_AT_END.exec(alias)?.[0] ?? '';
  const aliasWithoutSuffix = alias.slice(0, alias.length - childSuffix.length);
  const textAfterBed = aliasWithoutSuffix.replace(/.*[\d床]|[\s()-]/g, '');
  const onlyMarks = /^[^一-龥a-z]+$/;
  const name = nameInAlias(patient.alias) ?? textAfterBed.replace(onlyMarks, '');
  const assumedAge = childSuffix ? 0 : ADULT_AGE;
  const recordedAge = ageForLimits(patient);
  const bedName = bedNameIn(aliasWithoutSuffix);
  const bed = readBed(bedName);
  return { id, dx, sex, ageYears: recordedAge ?? assumedAge, bedName, bed, name, childSuffix };
}
/** A ward patient who may be the one whom a question names. */
type Candidate = ReturnType<typeof nameableParts>;

const joinIds = (candidates: readonly Candidate[]) => candidates.map(({ id }) => id).join('|');
const isAdult = ({ ageYears }: Candidate) => ageYears >= CHILD_BELOW_YEARS;

const HONORIFIC = new RegExp(`^[老小](?=.)|(?<=.)(?:[头的]|${either(...HONORIFICS, '老师')})$`, 'g');

/** True if the name in a question may mean this patient: 老马, 马大爷 and 德福 may all mean 马德福. */
function mayBeCalled({ name }: Candidate, nameInQuestion: string): boolean {
  const fullName = name.replace(HONORIFIC, '');
  const partOfName = nameInQuestion.replace(HONORIFIC, '');
  return fullName.startsWith(partOfName) || fullName.endsWith(partOfName);
}

/** Returns the patients in a bed. If no bed is simply called 2, "2床" may mean bed 2 of the emergency room (抢2). */
function candidatesInBed(candidates: readonly Candidate[], named: Bed): readonly Candidate[] {
  const inBed = candidates.filter(({ bed }) => bed && bedKey(bed) === bedKey(named));
  return inBed.length > 0 ? inBed : candidates.filter(({ bed }) => bed && mayBeBed(named, bed));
}

/** Returns the ward patients who have this bed and this name. Either text may be empty. */
function candidatesFor(candidates: readonly Candidate[], bed: Bed | undefined, name: string): readonly Candidate[] {
  const possible = bed ? candidatesInBed(candidates, bed) : candidates;
  if (!name) return possible;
  // 张伟 doesn't mean 张伟民 if a patient has exactly this name. But 老马 may mean everybody called 马.
  const withExactName = possible.filter(candidate => candidate.name === name.replace(HONORIFIC, ''));
  if (withExactName.length > 0) return withExactName;
  // A patient without a recorded name fits any name, if the bed is right.
  return possible.filter(candidate => (bed && !candidate.name) || mayBeCalled(candidate, name));
}

/** True if the patient may be the mother of a newborn. The child of a man or of an old woman is probably an adult. */
const mayHaveNewborn = ({ sex, ageYears }: Candidate) => sex !== 'M' && ageYears < CHILDBEARING_AGES[1];

/** Returns the children who may be meant: only 甲 of two twins for "3床甲", but both for "3床王芳之女" (王芳's daughter). */
function childrenMatchingSuffix(children: readonly Candidate[], childSuffix: string): readonly Candidate[] {
  const [mark] = /[大小长次甲乙\d]/.exec(childSuffix) ?? [''];
  return children.filter(candidate => candidate.childSuffix.includes(mark));
}

const SUFFIX_OF_CHILD_WITHOUT_RECORD = '-';
type NamedPerson = { bed?: Bed; name?: string; childSuffix?: string };

/** Returns the ids of all ward patients who may be meant, joined by "|". For other people, returns the bed or name. */
function identityOf(candidates: readonly Candidate[], { bed, name = '', childSuffix = '' }: NamedPerson): string {
  const possiblePatients = candidatesFor(candidates, bed, name);
  const adults = possiblePatients.filter(isAdult);
  const isAboutNewborn = childSuffix && adults.some(mayHaveNewborn);
  if (adults.length > 0 && !isAboutNewborn) return joinIds(adults);

  const children = possiblePatients.filter(candidate => !isAdult(candidate));
  const meantChildren = childrenMatchingSuffix(children, childSuffix);
  if (meantChildren.length > 0) return joinIds(meantChildren);
  const personWithoutRecord = (bed && bedKey(bed)) || name.replace(HONORIFIC, '');
  if (!childSuffix) return personWithoutRecord;
  const mother = joinIds(adults) || personWithoutRecord;
  return mother + SUFFIX_OF_CHILD_WITHOUT_RECORD;
}

/** Matches a diagnosis, which may stand in place of a name. 炎 ends 肺炎 (pneumonia), but also the names 王炎 and 林志炎. */
const DIAGNOSIS = new RegExp(
  `${either(
    '[癌瘤衰竭梗死塞血毒喘病症颤压痛伤折糖钾疸肿泻染]',
    `(?<!^${SURNAME}[${GIVEN_NAME_CHARACTERS}]?)[炎后]`,
    ...'发热 硬化 溃疡 积液 结石 梗阻 气胸 休克 慢阻肺 copd ckd dka acs pe'.split(' '),
  )}$`,
);

/** Returns patterns that find a patient by the name alone: 张建国 or 建国. */
function patternsForName({ bed, name }: Candidate): string[] {
  // "血压 150/90" (pressure) doesn't name the patient "3床高血压", but "高血压那个" (the one with high pressure) does. If
  // a patient without a bed is only called 高血压, this word alone is enough.
  if (DIAGNOSIS.test(name)) return [escapeRegExp(name) + (bed ? `(?=的?那${ONE_PERSON})` : '')];
  // Initials have no given name. Otherwise the "ml" in "100 ml" would mean the patient LML.
  const givenName = name.replace(/^[^a-z]/, '');
  return [name, givenName].filter(({ length }) => length > 1).map(words => namePattern(escapeRegExp(words)));
}

/** The characters between a mother and her child: "王芳的宝宝" (baby of 王芳), "王芳家宝宝". */
const POSSESSIVE = '[\\s)的家]*';

/**
 * Returns a pattern that finds each person whom a question names. Its groups have no names, because the phone's
 * JavaScript engine doesn't support them in `matchAll`.
 */
function namedPersonPattern(candidates: readonly Candidate[]): string {
  // 张伟民 is tried before 张伟.
  const longestNameFirst = [...candidates].sort((a, b) => b.name.length - a.name.length);
  const anyName = either(...longestNameFirst.flatMap(patternsForName), PERSON_IN_QUESTION);
  const anyBed = either(...wardBeds(candidates.map(({ bedName }) => bedName)), ...BEDS);
  const personInBed = `(${anyBed})[\\s,(]*(${anyName})?${POSSESSIVE}(${CHILD_SUFFIX})?`;
  const personByName = `(${anyName})${POSSESSIVE}(${CHILD_SUFFIX})?`;
  return `${personInBed}|${personByName}|(${ILLNESS_OF_PERSON})|${OFF_WARD_PERSON}`;
}

/** Keeps the compiled pattern until a bed or a name on the ward changes. */
let latestPattern = { source: '', compiled: /(?:)/g };

const candidatesAndPattern = memoizeByObject((ward: readonly WardPatient[]) => {
  const candidates = ward.filter(isInCare).map(nameableParts);
  const source = namedPersonPattern(candidates);
  if (latestPattern.source !== source) latestPattern = { source, compiled: new RegExp(source, 'gi') };
  return { candidates, pattern: latestPattern.compiled };
});

/** "急诊来个" (one has come to the emergency room) and "急诊那个" (that one) are the same person. */
const identityOfOffWardPerson = (phrase: string) => phrase.slice(0, 2);

/**
 * Returns each person whom a question names, as ids of ward patients or as words such as 急诊 (emergency room). The text
 * must come from `normalizeQuestion`.
 */
export function namedPatientsIn(text: string, ward: readonly WardPatient[]): string[] {
  const { candidates, pattern } = candidatesAndPattern(ward);
  return Array.from(text.matchAll(pattern), ([phrase, bed, nameInBed, childInBed, name, childOfName, illness]) => {
    if (bed) return identityOf(candidates, { bed: readBed(bed), name: nameInBed, childSuffix: childInBed });
    if (name) return identityOf(candidates, { name, childSuffix: childOfName });
    const withIllness = illness ? candidates.filter(({ dx }) => dx.includes(illness)) : [];
    return joinIds(withIllness) || identityOfOffWardPerson(phrase);
  });
}
