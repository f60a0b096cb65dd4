import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/registry';
import {
  EMPTY_FORM,
  patientValueCount,
  withLinkValues,
  withOtherPatient,
  withPatientValues,
  withValue,
} from './formState';

const crcl = getClinicalTool('crcl')!;
const first = JSON.stringify({ scr: 300, scrUnit: 'umol', age: 60, weight: 55, hb: 120 });

test('a link replaces every value; without any for the form it changes nothing', () => {
  const typed = withValue(EMPTY_FORM, 'age', '60');
  expect(withLinkValues(typed, crcl, '{"scrUnit":"mgdl"}')).toMatchObject({
    values: { scrUnit: 'mgdl' },
    errorShown: true,
  });
  for (const text of [undefined, '{', '{"x":1}']) expect(withLinkValues(typed, crcl, text)).toBe(typed);
});

test('a creatinine unit alone is no value of a patient', () => {
  expect(withPatientValues(EMPTY_FORM, crcl, '{"scrUnit":"umol"}')).toBe(EMPTY_FORM);
  expect(patientValueCount(withPatientValues(EMPTY_FORM, crcl, first))).toBe(3);
});

test('another patient never inherits the values of the last one', () => {
  const state = withValue(withPatientValues(EMPTY_FORM, crcl, first), 'weight', '58');
  expect(withOtherPatient(state, crcl, '')).toMatchObject({ values: { weight: '58' }, fromPatient: {} });

  const second = withOtherPatient(state, crcl, '{"age":30,"weight":70}');
  expect(second.values).toEqual({ weight: '58', age: '30' });
  expect(patientValueCount(second)).toBe(1);
});

test('a typed creatinine keeps its unit, and never takes one from a patient', () => {
  const corrected = withValue(withPatientValues(EMPTY_FORM, crcl, first), 'scr', '280');
  expect(withOtherPatient(corrected, crcl, '').values).toEqual({ scr: '280', scrUnit: 'umol' });

  const typed = withValue(EMPTY_FORM, 'scr', '1.2');
  expect(withOtherPatient(typed, crcl, first).values).toEqual({ scr: '1.2', age: '60', weight: '55' });
});
