/*
 * Checks, one ward at a time, whether a question is taken to be about the current patient or about
 * somebody else. Each row of the table holds the name of a rule, the short names on a ward, and
 * two lists of questions: those that must stay with the current patient and those that must be
 * recognised as another's. The ward decides the reading as much as the wording does: "3床低钾" stays
 * with the current patient in the ward "3床 1206床", but names another one in "3楼5床 4楼5床 3床". A new
 * rule therefore needs a ward in which the confusion can arise.
 */
import { expect, it } from 'vitest';
import { newPatient } from '#/workbench/patients/patient';
import { contradicts } from './description';
import { readMentionedPerson } from './mentionedPerson';

/** The first patient of each ward is the current one. */
it.each<[rule: string, ward: string, aboutPatient: string, aboutOthers: string]>([
  [
    'beds with the same number in different areas are different beds',
    '东区12床 西区12床 5床',
    '东区12床低钾|东12床低钾|东12低钾|今天东12床吐了|12床低钾',
    '西区12床低钾|西12床低钾|西 12床低钾|西边的12床低钾|西12低钾|昨天西12床吐了|南12床低钾|东区5床低钾|东区2床低钾',
  ],
  [
    'the floor is not the bed',
    '3楼5床 4楼5床 3床',
    '3楼5床低钾|三楼5床低钾|3楼 5床低钾|3楼的5床低钾',
    '4楼5床低钾|4楼的5床低钾|3床低钾|13楼5床低钾',
  ],
  ['floors above the tenth', '十二楼6床 二楼6床 12床', '12楼6床低钾|十二楼6床低钾', '2楼6床低钾|二楼6床低钾|12床低钾'],
  [
    'wards with a number',
    '一病区3床 二病区3床',
    '1病区3床低钾|一区3床低钾|1-3天能好吗',
    '2病区3床低钾|11病区3床低钾|3区1床低钾',
  ],
  [
    'an area with several parts may be shortened',
    '神内二区6床 神内一区6床 神外6床',
    '神内二区6床低钾|神内2区6床低钾|二区6床低钾|6床低钾',
    '神内一区6床低钾|一区6床低钾|神外6床低钾|神内二区16床低钾',
  ],
  [
    'a letter belongs to the area',
    '8A-15床 8B-15床',
    '8A15床低钾|15床低钾',
    '8B-15床低钾|8B 15床低钾|8B的15床低钾|8B15低钾|8A-5床低钾|8床低钾',
  ],
  ['a letter may follow the number', '12A床 12B床', '12a床低钾|12床低钾', '12B床低钾'],
  ['a letter may follow the word 床', '3床A 3床B', '3床A低钾|3床低钾', '3床B低钾'],
  [
    'an extra bed is not the bed beside it',
    '36+1床 36床 1床',
    '36+1床低钾|36加1床低钾',
    '36床低钾|1床低钾|36+2床低钾|37+1床低钾',
  ],
  [
    'a bed without an area is not an extra bed',
    '36床 36+1床 加2床',
    '36床低钾|呋塞米加2支',
    '36+1床低钾|加2床低钾|+2床低钾',
  ],
  [
    'intensive care units have different names',
    'ICU3床 RICU3 CCU-3',
    'ICU3床低钾|icu 3 低钾|ICU第3天发热',
    'RICU3低钾|CCU3床低钾',
  ],
  ['rooms with several beds', '305房2床 306房2床 305房1床', '305-2床低钾|305房2床低钾', '306-2床低钾|305-1床低钾'],
  ['a long number may stand without the word 床', '3床 1206床', '3床低钾|BNP 1206', '1206低钾|1206 低钾|1206床低钾'],
  [
    'a long number may also be a value, or the ambulance',
    '8床 102床 110床 120床',
    '肌酐 88，102，110|收缩压降到多少，110mmHg行吗|突发胸痛，120送入我院',
    '102低钾|今天查房，110低钾|120床低钾',
  ],
  ['a longer area is another area', '内3床 5床', '内3床低钾|内科3床低钾', '神内3床低钾|心内科3床低钾'],
  ['an emergency ICU is not the emergency room', '急诊5床 6床', '急诊科5床低钾|5床低钾', '急诊ICU5床低钾|EICU5低钾'],
  ['an area may have any name', '走廊2床 2床 温箱2', '走廊2床低钾', '2床低钾|温箱2黄疸'],
  [
    'the short name of an area may stand without the word 床',
    '监1床 监2床 新5床 重2床',
    '监1低钾|新的2种方案|严重2型呼衰|体重2.5kg',
    '监2低钾|监2 血压70/40|重2低钾',
  ],
  [
    'words before a bed that are no area',
    '3床 8床 内3床',
    '今天3床低钾|我科3床低钾|我们科3床低钾|尿蛋白++ 3床低钾|产妇3床低钾|转科3床低钾|K2.1 3床怎么补|重症肺炎3床|左侧胸痛3床',
    '内3床低钾|外科3床低钾|ICU3床低钾|抢救室3床低钾',
  ],
  [
    'an illness before the bed',
    '房颤12床 高血压3床 2型糖尿病5床',
    '12床低钾|高血压3级怎么调|2型糖尿病怎么调',
    '高血压3床低钾|5床低钾',
  ],
  [
    'an illness after the bed',
    '8床 3床高血压 5床心衰 6床王美龄',
    '血压150怎么调|高血压怎么调|心衰利尿剂怎么调',
    '3床高血压怎么调|3床低钾|5床心衰怎么调|王美龄低钾|高血压那个怎么调',
  ],
  [
    'abbreviations after the bed',
    '8床 3床COPD 5床PE 6床LML',
    'COPD用什么激素|PEEP怎么调|生理盐水100ml',
    'LML低钾|COPD那个低钾',
  ],
  [
    '的 after an operation or a birth names no area',
    '3床 5床',
    '剖宫产的3床发热|抢救的3床低钾|隔离的3床痰培养',
    '抢救的5床低钾',
  ],
  ['marks after the bed are no name', '3床 16床!! 5床** 6床王*', '怎么办!!|**低钾**怎么办', '16床怎么办!!|王*低钾'],
  ['names that end like an illness', '8床 3床王炎 5床(林志炎)', '肺炎用什么|关节炎用什么', '王炎低钾|林志炎低钾'],
  ['a patient who is only called by an illness', '8床 高血压', '血压150怎么调', '高血压低钾'],
  [
    'numbers after the bed',
    '12张建国67岁 8王强肺癌2期 7床王强2',
    '12床低钾|张建国低钾',
    '8床低钾|7床低钾|67床低钾|2床低钾',
  ],
  [
    'vitamins, hormones and vertebrae are no beds',
    'A12 B12 T4床',
    'A12低钾|维生素B12怎么补|T4偏低怎么处理|FT4低怎么处理|T4椎体骨折',
    'B12低钾|B12床低钾|T4床低钾|T4高热',
  ],
  [
    'a letter with a number may mean a day, a protein or a score',
    'A5床 D3床 C3床 B8床',
    '术后D3发热|化疗D3呕吐|补体C3 0.5|Child-Pugh B8要减量吗|肝功能B8',
    'D3低钾|D3床低钾|急!D3低钾|术后第2天，C3发热|给C3补钾|今天D3发热|A5没事 B8黑便',
  ],
  [
    'labour rooms, dialysis rooms and operating rooms',
    '产房1号 产房2号 透析3床 透析5床 手术室3号',
    '活产1，流产2|产房1号低钾|产房1低钾|今天产房1号低钾|观察3天低钾',
    '产房2号低钾|产房2低钾|产房2床低钾|产房4号低钾|透析5床低钾|透析5低钾|手术室3号低钾',
  ],
  [
    'a department after a word such as 今天',
    '骨科3床 3床 妇科3床',
    '今天骨科3床低钾|上午骨科3床低钾|请问骨科3床低钾|我们骨科3床低钾',
    '今天妇科3床低钾|今天3床低钾',
  ],
  ['words before a bed are not always its area', '3床 透析5床', '透析 3床低钾|观察 3床低钾', '透析5低钾'],
  [
    'the word after a bed may begin like a unit',
    '抢1床 抢2床',
    '抢1升压药怎么调|抢1小便少',
    '抢2升主动脉夹层|抢2升压药怎么调|抢2支气管痉挛|抢2小便少|抢2 片子出来了|抢2分泌物多',
  ],
  ['a sex may be the name of an area', '男12床 女12床', '男12床低钾', '女12床低钾'],
  [
    'a number after a word such as 今天 may be a bed, a value or a count',
    '12 15 3',
    '今天12低钾|血糖今天15怎么调|血糖昨天12，今天15，怎么调|今天15点低钾|请问3种药能一起用吗|今天15：30低钾|腋下15|刚才15min低钾|3%氯化钠怎么配',
    '今天15低钾|今天上午15 低钾|15：低钾|15点滴堵了|15导尿管堵了|请问15低钾|护士说15低钾|看下15的血气|帮我看下15|15小便少',
  ],
  [
    'a value may follow a colon after the bed',
    '抢1 抢2 8 1',
    '抢1:80/50低钾|8:00/16:00测血压|8:20低钾|1:1000肾上腺素怎么配',
    '抢2：80/50 怎么办|抢2：6.8|抢2：39.5℃|抢2：3天没大便',
  ],
  [
    'a number after a word such as 昨天 may be an earlier value',
    '12 15',
    '血糖昨天10，今天15了，胰岛素加多少|血糖多少，昨天15今天12|血钾低，昨天15左右',
    '昨天15夜里抽搐|15今天血钾6.3|15左右瞳孔不等大',
  ],
  [
    'one name may begin like another',
    '张伟 张伟民 马超 马德福',
    '张伟低钾|今天张伟低钾|老张低钾',
    '张伟民低钾|今天张伟民低钾|老马低钾|今天老马低钾|护士说马大爷低钾',
  ],
  ['a value is no bed', '15 12 3', '血糖12怎么处理|GCS 3|3级高血压怎么调|12小时没尿', '12低钾|3床低钾|15和12谁先'],
])('recognises which bed a question names: %s', (_rule, aliases, aboutPatient, aboutOthers) => {
  // Blanks separate the patients, so a short name can't contain one: "8床 3床王炎 5床(林志炎)" gives three
  // patients. The order matters, because moving another name to the front changes whom both lists
  // are measured against. The alias stands after the spread, so it is exactly the text from the
  // table.
  const ward = aliases.split(' ').map(alias => ({ ...newPatient(alias), alias }));
  // False doesn't prove that the question names the current patient, only that nothing speaks
  // against it. "12床低钾" fits both 东区12床 and 西区12床, and "BNP 1206" names no bed, yet both must give
  // false. The whole ward is passed, since a shortened name can only be judged beside the other
  // beds. The description holds just an identity, with no age or sex of the current patient.
  const isAboutOther = (question: string) =>
    contradicts(readMentionedPerson(question, ward), { identity: [ward[0]!.alias] });
  // Comparing the wrongly read questions with an empty list makes a failure show their text, not
  // just a false. Questions are split at "|" because many contain blanks or commas themselves.
  expect(aboutPatient.split('|').filter(question => isAboutOther(question))).toEqual([]);
  // The filter is negated here: it keeps the questions whose other patient was missed. That
  // patient needn't be on the ward: "13楼5床低钾" must contradict 3楼5床 although no bed of the ward is
  // on floor 13. If the check above fails, this one doesn't run for that row.
  expect(aboutOthers.split('|').filter(question => !isAboutOther(question))).toEqual([]);
});
