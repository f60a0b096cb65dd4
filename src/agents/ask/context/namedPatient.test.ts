/*
 * Pins down when a question is taken to be about someone other than the ticked patient. The first
 * two tables run the same helper, which turns a ward patient into known values for `namesAnother`,
 * and expect opposite answers. The third gives `callsNeighbour` a small ward instead.
 */
import { expect, it } from 'vitest';
import { EMPTY_CARD } from '#/agents/profile/bedsideCard';
import { getAgent } from '#/agents/registry/registry';
import { emptyDesk } from '#/bedside/desk/deskModel';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { callsNeighbour } from './bedOrName';
import { knownOf } from './known';
import { namesAnother } from './namedPatient';

const agent = getAgent('emergency')!;

/**
 * `part` is spread last, so a `safety` in it would replace the weight too.
 */
const patient = (
  age: string,
  sex: WardPatient['sex'],
  weight: string,
  part: Partial<WardPatient> = {},
): WardPatient => ({
  ...newPatient('p'),
  age,
  sex,
  safety: { ...EMPTY_SAFETY, weight },
  ...part,
});
const MOTHER = patient('29', 'F', '60');
const OLD_MAN = patient('82', 'M', '70', { alias: '12床王建国' });
/**
 * The age field stays empty; the 7 days stand only in `spec.agem`.
 */
const NEWBORN = patient('', 'F', '2.1', { specId: 'peds', spec: { agem: '7天' } });
const BOY = { ...NEWBORN, sex: 'M' as const };
const CHILD = patient('8', 'F', '25');

/**
 * Desk and card are empty, so only the ticked record can contradict the question; with null,
 * nothing can.
 */
const another = (question: string, wardPatient: WardPatient | null) =>
  namesAnother(
    question,
    knownOf(agent, {
      profile: agent.defaults,
      desk: { ready: true, deskForm: null, values: emptyDesk(null), onset: '', safety: EMPTY_SAFETY },
      card: EMPTY_CARD,
      attach: true,
      wardPatient,
    }),
  );

// One contradiction is enough: 加12床 yields "加12", which isn't the "12" of the ticked alias.
it.each([
  ['产后新生儿窒息复苏，3.2 kg，肾上腺素和扩容怎么给？', MOTHER],
  ['宝宝出生 3 天黄疸', MOTHER],
  ['男 14 个月，腹泻', MOTHER],
  ['5 岁喘息，沙丁胺醇怎么用', MOTHER],
  ['患儿发热', patient('', 'F', '')],
  ['10 kg 幼儿腹泻中度脱水，口服补液给多少、多快？', NEWBORN],
  ['35岁女，停经 7 周', OLD_MAN],
  ['孕 34 周血压 165/112 伴头痛', OLD_MAN],
  ['女性患者，胸痛', OLD_MAN],
  ['体重 48 kg，依诺肝素怎么给', OLD_MAN],
  ['儿童脓毒性休克首剂液体给多少？', OLD_MAN],
  ['早产儿呼吸暂停，咖啡因怎么给', MOTHER],
  ['三岁，喘息', OLD_MAN],
  ['新生儿复苏', CHILD],
  ['产后大出血，氨甲环酸怎么给', BOY],
  ['产后大出血，氨甲环酸怎么给', OLD_MAN],
  ['老年男性，跌倒', MOTHER],
  ['15床肌酐 90，依诺肝素怎么给', OLD_MAN],
  ['加12床低钾', OLD_MAN],
  ['另一位患者血压 80/40', OLD_MAN],
])('%s is asked about somebody else', (question, ticked) => {
  expect(another(question, ticked)).toBe(true);
});

// Figures that are limits, ranges or past ages don't count: "60 岁时" is skipped, which leaves 82 to
// match the record.
it.each([
  ['82岁男，血压 95/45，60 岁时心梗过', OLD_MAN],
  ['他60岁时心梗过，体重下降 3 kg', OLD_MAN],
  ['65 岁以上、<50 kg 或 60～70 岁的怎么减量', OLD_MAN],
  ['补液 30 mL/kg 后 BMI 24 kg/m²，去甲按 68 kg 怎么配', OLD_MAN],
  ['他女儿签字吗', OLD_MAN],
  ['孕 34 周血压 165/112', MOTHER],
  ['哺乳期能用头孢曲松吗，对宝宝有影响吗，要请新生儿科吗', MOTHER],
  ['新生儿黄疸，体重 2.2 kg', NEWBORN],
  ['患儿发热', patient('', 'F', '12')],
  ['35岁女，停经 7 周', null],
  ['孕 32 周早产，母亲 29 岁，要用肺表面活性物质吗', BOY],
  ['理想体重 55 kg，潮气量多少；小儿麻痹过', OLD_MAN],
  ['胎儿估重 3.5 kg，能顺产吗', MOTHER],
  ['哺乳期，宝宝 3 天，能用甲硝唑吗', MOTHER],
  ['12号床和 15 床谁先做床旁超声', OLD_MAN],
  ['4床宫口开全', { ...MOTHER, alias: '产4' }],
])('%s may be asked about the patient who is ticked', (question, ticked) => {
  expect(another(question, ticked)).toBe(false);
});

// 12床和15床 is false because the ticked patient is called too. In 孕2产4 the digit before 产 keeps the
// label 产4 from matching.
it.each([
  ['15床血钾 6.5', true],
  ['产4宫缩乏力', true],
  ['请看李小梅的心电图', true],
  ['12床和15床谁先', false],
  ['孕2产4，加15床、115床旁边', false],
  ['肌张力高', false],
])('%s is about a neighbour: %s', (question, expected) => {
  // The alias doubles as id, since `callsNeighbour` tells patients apart by id and `OLD_MAN` has
  // "p".
  const neighbours = ['15床李小梅', '产4', '3床张力'].map(alias => ({ ...newPatient(alias), alias }));
  expect(callsNeighbour(question, OLD_MAN, [OLD_MAN, ...neighbours])).toBe(expected);
});
