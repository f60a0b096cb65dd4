import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import {
  EMPTIED_FORM,
  EMPTY_FORM,
  refreshFromPatient,
  typedValues,
  withLinkValues,
  withNextPatient,
  withPatientValues,
  withValue,
} from './formState';

const crcl = getClinicalTool('crcl')!;
const typed = withValue(EMPTY_FORM, 'age', '60');

test('opening a calculator from a link replaces all values that were typed before', () => {
  expect(withLinkValues(typed, crcl, '{"scrUnit":"mgdl"}')).toMatchObject({
    values: { scrUnit: 'mgdl' },
    errorShown: true,
  });
  for (const text of [undefined, '{', '{"x":1}']) expect(withLinkValues(typed, crcl, text)).toBe(typed);
});

test("filling a calculator from a patient's record replaces all values that were typed before", () => {
  const state = withPatientValues(typed, crcl, JSON.stringify({ scr: 300, scrUnit: 'umol', weight: 55, hb: 120 }));
  expect(state).toMatchObject({ values: { scr: '300', scrUnit: 'umol', weight: '55' }, errorShown: true });
  expect(withPatientValues(typed, crcl, '{"scrUnit":"umol"}')).toBe(typed);
});

test("a calculator never keeps the last patient's values for the next patient", () => {
  const last = withValue(withPatientValues(EMPTY_FORM, crcl, '{"scr":300,"scrUnit":"umol","weight":55}'), 'age', '82');
  expect(typedValues(last)).toEqual({ age: '82' });
  expect(withNextPatient(last, crcl, true, '{"weight":60}').values).toEqual({ weight: '60' });
  expect(withNextPatient(last, crcl, true, '').values).toEqual({});
  expect(withNextPatient(typed, crcl, false, '')).toBe(typed);
});

const BEFORE = '{"scr":60,"scrUnit":"umol","age":70}';
const NOW = '{"scr":400,"scrUnit":"umol","age":70,"weight":55}';
const RECORD = { scr: '400', scrUnit: 'umol', weight: '55' };
const opened = withValue(withPatientValues(EMPTY_FORM, crcl, BEFORE), 'age', '71');

test.each([
  ['a value was corrected', opened, NOW, { ...RECORD, age: '71' }],
  ['the record lost all its values', opened, '', { age: '71' }],
  [
    'the doctor typed the old value again',
    withValue(refreshFromPatient(opened, crcl, NOW), 'scr', '60'),
    NOW,
    { ...RECORD, scr: '60', age: '71' },
  ],
  [
    'a link opened the form with another age',
    withLinkValues(EMPTY_FORM, crcl, '{"scr":60,"age":40}', BEFORE),
    NOW,
    { scr: '400', age: '40' },
  ],
  ['the doctor emptied the form', EMPTIED_FORM, NOW, {}],
])(
  "when the patient's record changes, an open calculator updates its values, but keeps what the doctor typed: %s",
  (_, form, record, values) => {
    const followed = refreshFromPatient(form, crcl, record);
    expect(followed.values).toEqual(values);
    expect(Object.keys(followed.fromPatient).length > 0).toBe('scr' in values);
  },
);
