/*
 * Checks when a question is taken to be about somebody other than the ticked patient, whose values
 * would otherwise go along with it. The first table holds questions that contradict the patient's
 * age, sex or weight, the second those that only seem to.
 */
import { expect, it } from 'vitest';
import { EMPTY_CARD } from '#/agents/profile/bedsideCard';
import { getAgent } from '#/agents/registry/registry';
import { emptyDesk } from '#/bedside/desk/deskModel';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { knownOf } from './known';
import { namesAnother } from './namedPatient';

const agent = getAgent('emergency')!;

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
const OLD_MAN = patient('82', 'M', '70');
/**
 * Has no age in years, but the specialty "peds" and the low weight keep this patient from counting
 * as grown, so words for babies are no contradiction.
 */
const NEWBORN = patient('', 'F', '2.1', { specId: 'peds', spec: { agem: '7天' } });

const another = (question: string, wardPatient: WardPatient | null) =>
  namesAnother(
    question,
    knownOf(agent, {
      profile: agent.defaults,
      desk: { ready: true, pack: null, values: emptyDesk(null), onset: '', safety: EMPTY_SAFETY },
      card: EMPTY_CARD,
      attach: true,
      wardPatient,
    }),
  );

// Weights differ from 20% of the larger one: 48 and 70 kg are 22 apart, more than 14.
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
])('%s is asked about somebody else', (question, ticked) => {
  expect(another(question, ticked)).toBe(true);
});

// Limits, past ages and changes in weight are skipped. 68 kg is close enough to 70.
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
])('%s may be asked about the patient who is ticked', (question, ticked) => {
  expect(another(question, ticked)).toBe(false);
});
