/*
 * Checks how `askContext` merges desk, bedside card and ward patient into the text and values sent
 * with a question. Two helpers build a situation in which nothing is filled in, and each case
 * overrides only the parts it is about.
 */
import { expect, it } from 'vitest';
import { EMPTY_CARD } from '#/agents/profile/bedsideCard';
import { getAgent } from '#/agents/registry/registry';
import { emptyDesk } from '#/bedside/desk/deskModel';
import { EMPTY_SAFETY, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { newPatient } from '#/workbench/patients/patient';
import { askContext, type Situation } from './askContext';

const cardio = getAgent('cardio')!;

const desk = (values = {}, safety: Partial<SafetyRecord> = {}, ready = true) => ({
  ready,
  pack: null,
  values: { ...emptyDesk(null), ...values },
  onset: '',
  safety: { ...EMPTY_SAFETY, ...safety },
});

/**
 * `part` replaces whole fields and isn't merged into them, so a case that changes the desk passes
 * a complete one from `desk()`.
 */
const context = (part: Partial<Situation>, q = '怎么办') =>
  askContext(cardio, q, {
    profile: cardio.defaults,
    desk: desk(),
    card: EMPTY_CARD,
    attach: true,
    wardPatient: null,
    ...part,
  });

it('sends a bare question as it is, also while the desk is loading', () => {
  // Longer than the limit of 1200, because a question without context must not be cut.
  const q = '问'.repeat(1500);
  expect(context({}, q)).toEqual({ prefix: '', qSend: q });
  expect(context({ desk: desk({ age: '60' }, { weight: '70' }, false) }, q)).toEqual({ prefix: '', qSend: q });
});

it('tells the service more than it shows', () => {
  // Desk and card disagree about the age on purpose: the desk's 60 must win over the card's 30,
  // while the potassium comes from the card alone.
  const { prefix, qSend, alerts, patient } = context({
    desk: desk({ age: '60', sex: 'M' }, { allergies: ['无已知过敏'], preg: '' }),
    card: { params: { k: '6.8', age: '30' }, flags: ['copd'] },
  });
  expect(prefix).toBe('本班患者：60岁，男。用药安全：无已知过敏。');
  // The warning about the critical value is only in `qSend`, not in the `prefix` above.
  expect(qSend).toMatch(/^本班患者：60岁，男。危急值提示：.*6\.8.*【用药安全】无已知过敏。.*安全性。怎么办$/);
  expect(alerts).toHaveLength(1);
  expect(patient).toEqual({ params: { k: 6.8, age: 60, sex: 'M' }, flags: ['copd'] });
});

it('takes only the weight and the creatinine of a card that is switched off', () => {
  const card = { params: { k: '6.8', weight: '70' }, flags: ['copd'] };
  expect(context({ card, attach: false }).patient).toEqual({ params: { weight: 70 }, flags: [] });
});

it('keeps a ward patient’s allergy beside the desk’s entries, and the desk’s creatinine over the older one', () => {
  const safety: SafetyRecord = { ...EMPTY_SAFETY, cr: '80', preg: 'preg', allergies: ['青霉素'] };
  const wardPatient = { ...newPatient('p1'), alias: '12床 张三', safety };
  // The desk's 300 is found before the patient's 80. The penicillin allergy must outlast the
  // desk's entry that none is known.
  const told = context({ wardPatient, desk: desk({ cr: '300' }, { weight: '60', allergies: ['无已知过敏'] }) });
  expect(told.safety).toEqual({ weight: 60, cr: 300, preg: 'preg', allergies: ['青霉素'] });
  expect(told).toMatchObject({ pid: 'p1', patient: { params: { cr: 300 }, flags: ['pregnant'] } });
  expect(told.qSend).not.toMatch(/张三|12床|肌酐 80/);
});

it('says how much of a question had no room, and sets a workflow’s on its own line', () => {
  const filled = { desk: desk({ age: '60' }) };
  // Context and question share 1200 characters: a context of 10 would leave 1190 for the question
  // and 10 unsent. Here the context is just the prefix, so the two lengths agree.
  const { qSend, unsent, prefix } = context(filled, '问'.repeat(1200));
  expect([qSend.length, unsent]).toEqual([1200, prefix.length]);
  expect(context(filled, '【工作流·甲】').qSend).toBe(`${prefix}\n【工作流·甲】`);
});
