import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/registry';
import { EMPTY_FORM, withLinkValues, withPatientValues, withValue } from './formState';

const crcl = getClinicalTool('crcl')!;
const typed = withValue(EMPTY_FORM, 'age', '60');

test('a link replaces every value; without any for the form it changes nothing', () => {
  expect(withLinkValues(typed, crcl, '{"scrUnit":"mgdl"}')).toMatchObject({
    values: { scrUnit: 'mgdl' },
    errorShown: true,
  });
  for (const text of [undefined, '{', '{"x":1}']) expect(withLinkValues(typed, crcl, text)).toBe(typed);
});

test('a patient replaces every value, but not by a creatinine unit alone', () => {
  const patient = JSON.stringify({ scr: 300, scrUnit: 'umol', weight: 55, hb: 120 });
  expect(withPatientValues(typed, crcl, patient)).toEqual({
    values: { scr: '300', scrUnit: 'umol', weight: '55' },
    errorShown: true,
    fromPatient: 2,
  });
  expect(withPatientValues(typed, crcl, '{"scrUnit":"umol"}')).toBe(typed);
});
