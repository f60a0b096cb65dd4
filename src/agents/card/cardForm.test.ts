import { expect, it } from 'vitest';
import { emptyDesk } from '#/agents/desk/deskModel';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { newPatient } from '#/workbench/patients/patient';
import { ageForScores, withRecognised } from './cardForm';
import { noteDescribesOtherPerson, recognisedParams } from './recognisedValues';

const emergency = getAgent('emergency')!;
const run = {
  params: { sbp: 86, dbp: 50, map: 62, glu: 7.2, a1c: 9 },
  flags: ['altered', 'burn', 'unknown'],
  llmAdded: ['a1c'],
};

it('from a pasted medical note, the app copies into an agent’s form only the values that the form asks for', () => {
  expect(withRecognised({ params: { hr: '118' }, flags: ['burn'] }, run, emergency, 'mgdl')).toEqual({
    params: { hr: '118', sbp: '86', dbp: '50', glu: '130' },
    flags: ['burn', 'altered'],
  });
  expect(withRecognised(EMPTY_CARD, run, getAgent('endo')!)).toEqual({ params: { glu: '7.2', a1c: '9' }, flags: [] });
});

it('if a pasted note has no diastolic blood pressure, the app copies the mean pressure into the form for patient values', () => {
  expect(withRecognised(EMPTY_CARD, { params: { map: 62, sbp: 86 } }, emergency).params.map).toBe('62');
});

it('a pasted note fills in a new mean blood pressure after the doctor has deleted the old value', () => {
  expect(withRecognised({ params: { map: '' }, flags: [] }, run, emergency).params.map).toBe('62');
});

it('the values found in a pasted note are shown with their names and units', () => {
  const shown = recognisedParams({ ...run, params: { sex: 'F', ph: 7.1, glu: 7.2, a1c: 9, other: 1 } }, 'mgdl');
  expect(shown.map(({ text }) => text)).toEqual(['性别 女', 'pH 7.1', '血糖 130 mg/dL', 'HbA1c 9 % · AI 补充']);
});

const [man, baby] = [{ age: 45, sex: 'M' }, { age: 0.67 }];
it.each([
  [{ age: 72, sex: 'F' }, man, true],
  [{ sex: 'F' }, man, true],
  [{ age: 46, sbp: 108 }, man, false],
  [{ sbp: 108 }, man, false],
  [{ age: 0.75 }, baby, true],
  [{ age: 72 }, { weight: 80 }, false],
])(
  'recognises by age and sex that a pasted note is about another person: note %o, patient %o, other: %s',
  (params, card, isOther) => {
    expect(noteDescribesOtherPerson({ params }, [{}, card])).toBe(isOther);
  },
);

it.each<[typed: string, above: object, inTab: object, age: number | undefined]>([
  ['only a pulse', {}, {}, 60],
  ['the age of a child above the tab', { age: '5' }, {}, 5],
  ['another sex, but no age', {}, { sex: 'F' }, undefined],
])(
  'the scores in an agent’s bedside tab are calculated with the age of the person whose values were typed: %s',
  (_, above, inTab, age) => {
    const wardPatient = { ...newPatient('p'), age: '60', sex: 'M' } as const;
    const values = { ...emptyDesk(null), ...above };
    const desk = { ready: true, deskForm: null, values, onset: '', safety: EMPTY_SAFETY };
    const card = { params: { hr: '110', ...inTab }, flags: [] };
    expect(ageForScores(emergency, { wardPatient, desk, card, profile: emergency.defaults })).toBe(age);
  },
);
