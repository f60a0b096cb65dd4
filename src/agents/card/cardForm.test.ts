import { expect, it } from 'vitest';
import { EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { withRecognised } from './cardForm';
import { noteDescribesOtherPerson, recognisedParams } from './recognised';

const emergency = getAgent('emergency')!;
const run = {
  params: { sbp: 86, dbp: 50, map: 62, glu: 7.2, a1c: 9 },
  flags: ['altered', 'burn', 'unknown'],
  llmAdded: ['a1c'],
};

it("fills a card with what it asks for, in the doctor's unit", () => {
  expect(withRecognised({ params: { hr: '118' }, flags: ['burn'] }, run, emergency, 'mgdl')).toEqual({
    params: { hr: '118', sbp: '86', dbp: '50', glu: '130' },
    flags: ['burn', 'altered'],
  });
  expect(withRecognised(EMPTY_CARD, run, getAgent('endo')!)).toEqual({ params: { glu: '7.2', a1c: '9' }, flags: [] });
});

it('takes a mean pressure only when it was measured or the card has one', () => {
  expect(withRecognised({ params: { map: '' }, flags: [] }, run, emergency).params.map).toBe('62');
  expect(withRecognised(EMPTY_CARD, { params: { map: 62, sbp: 86 } }, emergency).params.map).toBe('62');
});

it('names what was recognised', () => {
  const named = recognisedParams({ ...run, params: { sex: 'F', ph: 7.1, glu: 7.2, a1c: 9, other: 1 } }, 'mgdl');
  expect(named.map(({ text }) => text)).toEqual(['性别 女', 'pH 7.1', '血糖 130 mg/dL', 'HbA1c 9 % · AI 补充']);
});

const [man, baby] = [{ age: 45, sex: 'M' }, { age: 0.67 }];
it.each([
  [{ age: 72, sex: 'F' }, man, true],
  [{ sex: 'F' }, man, true],
  [{ age: 46, sbp: 108 }, man, false],
  [{ sbp: 108 }, man, false],
  [{ age: 0.75 }, baby, true],
  [{ age: 72 }, { weight: 80 }, false],
])('of a note with %o after %o it is %s that it tells of another person', (params, known, another) => {
  expect(noteDescribesOtherPerson({ params }, [{}, known])).toBe(another);
});
