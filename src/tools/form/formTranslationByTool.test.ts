import { expect, test } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { translateFormString } from './formTranslation';
import { EN_TO_ZH_BY_TOOL } from './formTranslationByTool';

test("a calculator's form uses the translations that were written for this calculator", () => {
  for (const { key, inputs } of CLINICAL_TOOLS.values()) {
    const texts = inputs.flatMap(({ label, placeholder, options = [] }) => [
      label,
      placeholder,
      ...options.map(({ l }) => l),
    ]);
    for (const [en, zh] of EN_TO_ZH_BY_TOOL.get(key) ?? []) {
      expect(texts, key).toContain(en);
      expect(translateFormString(en, key)).toBe(zh);
      const points = /\(([+−]?[\d.]+)\)$/.exec(en)?.[1];
      if (points) expect(zh, en).toContain(`（${points}）`);
    }
  }
});
