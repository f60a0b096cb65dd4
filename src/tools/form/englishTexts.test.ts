import { expect, test } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { applyZhFormLabels, hasCjk } from './formTranslation';

/** An English word, but no abbreviation ("INR") and no unit ("mmol", "min"). */
const ENGLISH_WORD = /\b(?!\w*mol\b|min\b)(?:\w*[A-Za-z][a-z]{2}|No\b)/;

test('a new or reworded English text of a calculator’s form has a Chinese translation', async () => {
  const untranslated = [...CLINICAL_TOOLS.values()].flatMap(tool => {
    const texts = applyZhFormLabels(tool).inputs.flatMap(({ label, placeholder = '', options = [] }) => [
      label,
      placeholder,
      ...options.map(({ l }) => l),
    ]);
    const english = texts.filter(text => ENGLISH_WORD.test(text) && !hasCjk(text));
    return [...new Set(english)].map(text => `${tool.key}: ${text}\n`);
  });
  // The file lists the texts that have always been English. If this test shows a new line, translate its text in
  // `toolTexts`. If lines are only missing, their texts have been translated: `npx vitest run src/tools/form -u` removes
  // them from the file.
  await expect(untranslated.sort().join('')).toMatchFileSnapshot('./englishTexts.txt');
});
