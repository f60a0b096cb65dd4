import { expect, test } from 'vitest';
import { oradsToolDef } from '#/tools/catalogue/radiology/adnexalOrads';
import { mskToolDefs } from '#/tools/imaging/measurements/mskToolDefs';
import type { CalcResult, ToolInput, ToolValues } from '#/tools/types';
import { asciiPunct } from './asciiPunct';
import { imagingToolDefs } from './imagingToolDefs';

const CHINESE = /[\u3000-\u303f\u4e00-\u9fff\uff00-\uffef]/;

const family = (lang?: string) => [
  oradsToolDef(lang),
  ...Object.values({ ...imagingToolDefs(lang), ...mskToolDefs(lang) }),
];

/** Forms filled at random around their examples, the same on every run. */
function* trials(inputs: readonly ToolInput[]): Generator<ToolValues> {
  let seed = 1;
  const below = (count: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % count;
  };
  const answer = ({ options, placeholder = '' }: ToolInput) =>
    options
      ? options[below(options.length)]?.v
      : String((Number(/[\d.]+$/.exec(placeholder)?.[0] ?? 6) * below(25)) / 10);
  for (let trial = 0; trial < 200; trial++)
    yield Object.fromEntries(inputs.map(input => [input.key, below(6) ? answer(input) : '']));
}

const levels = (results: readonly CalcResult[]) =>
  results.map(result => ('level' in result ? result.level : '')).join();

test('only exactly "en" is English', () => {
  for (const lang of [undefined, 'ja', 'EN'])
    expect(family(lang).filter(tool => !tool.guideline || !CHINESE.test(tool.desc))).toEqual([]);
  expect(family('en').filter(tool => tool.group || tool.category !== 'Radiology')).toEqual([]);
});

test('an English tool holds no Chinese, and judges as its twin does', { timeout: 30_000 }, () => {
  const twins = family();
  for (const [place, english] of family('en').entries()) {
    expect(JSON.stringify(english)).not.toMatch(CHINESE);
    const forms = [...trials(english.inputs)];
    const [en = [], zh = []] = [english, twins[place]].map(tool => tool && forms.map(tool.compute));
    expect(JSON.stringify(en).match(CHINESE), english.key).toBeNull();
    expect(JSON.stringify([en, zh]).match(/NaN|undefined|Infinity|\[object/), english.key).toBeNull();
    expect(levels(en), english.key).toBe(levels(zh));
  }
});

test('a compute without values asks for them', () => {
  for (const { compute } of family()) expect(compute(undefined as never).error).toBeTruthy();
});

test('punctuation turns ASCII at every depth', () => {
  const result = {
    lines: [{ k: '「≥20 HU」', v: '30 → 32 mm （+2.0 mm，+6.7%）。\na、b：c； d。' }],
    value: 301,
    unit: null,
  };
  expect(asciiPunct(result)).toEqual({
    ...result,
    lines: [{ k: '「≥20 HU」', v: '30 → 32 mm (+2.0 mm, +6.7%). a, b: c; d.' }],
  });
});
