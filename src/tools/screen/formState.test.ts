import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { EMPTY_FORM, withLinkValues, withoutPatientValues, withPatientValues, withValue } from './formState';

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
  const state = withPatientValues(typed, crcl, JSON.stringify({ scr: 300, scrUnit: 'umol', weight: 55, hb: 120 }));
  expect(state).toMatchObject({ values: { scr: '300', scrUnit: 'umol', weight: '55' }, errorShown: true });
  expect(withPatientValues(typed, crcl, '{"scrUnit":"umol"}')).toBe(typed);
});

test('the next patient never inherits the values of the last one, typed numbers stay', () => {
  const last = withPatientValues(EMPTY_FORM, crcl, '{"scr":300,"scrUnit":"umol","weight":55}');
  const corrected = withoutPatientValues(withValue(last, 'weight', '58'));
  expect(corrected).toMatchObject({ values: { weight: '58' }, fromPatient: {} });
  expect(withPatientValues(corrected, crcl, '{"age":30}').values).toEqual({ age: '30' });
});
