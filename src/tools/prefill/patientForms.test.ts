import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { fillablePairs } from './patientForms';

const JUDGED = new Set(
  readFileSync(new URL('./judgedFields.txt', import.meta.url).pathname, 'utf8')
    .trim()
    .split('\n')
    .flatMap(row => {
      const [input, label, unit, tools = ''] = row.split('|').map(cell => cell.trim());
      return tools.split(' ').map(tool => `${input} | ${label} | ${unit} | ${tool}`);
    }),
);

// Read a field that fails here in its form. Does it ask for the patient's present value, in the unit that the app keeps
// it in, whatever the form's selects say? Then it goes into judgedFields.txt, else into OTHER_MEANINGS.
test("a patient's values fill only fields that somebody has judged", () => {
  const filled = fillablePairs(CLINICAL_TOOLS.values())
    .filter(pair => pair.filled)
    .map(({ input, label, unit, tool }) => `${input} | ${label} | ${unit} | ${tool}`);
  expect(filled.filter(pair => !JUDGED.has(pair))).toEqual([]);
});
