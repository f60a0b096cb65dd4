/*
 * Checks the imaging calculators as a whole in both languages: which language each code selects,
 * that English output holds no Chinese, and that both versions grade the same input alike. The
 * tools are built once per language and paired by their position in the list. Repeatable
 * pseudo-random forms are then run through both, so a failure can be reproduced.
 */
import { expect, test } from 'vitest';
import { oradsToolDef } from '#/tools/catalogue/radiology/adnexalOrads';
import { mskToolDefs } from '#/tools/imaging/measurements/mskToolDefs';
import type { CalcResult, ToolInput, ToolValues } from '#/tools/types';
import { asciiPunct } from './asciiPunct';
import { imagingToolDefs } from './imagingToolDefs';

/**
 * Covers CJK punctuation, Chinese characters and full-width forms, so a stray full-width comma or
 * bracket counts as Chinese too. Without the `g` flag, `test` keeps no position between calls.
 */
const CHINESE = /[\u3000-\u303f\u4e00-\u9fff\uff00-\uffef]/;

const allImagingTools = (lang?: string) => [
  oradsToolDef(lang),
  ...Object.values({ ...imagingToolDefs(lang), ...mskToolDefs(lang) }),
];

/** Fills in a form 200 times, with random values near the examples. Every run gets the same values. */
function* randomForms(inputs: readonly ToolInput[]): Generator<ToolValues> {
  let seed = 1;
  const randomBelow = (count: number) => {
    // The product stays below 2^53, so the arithmetic is exact, and the seed never reaches 0,
    // where it would stick.
    seed = (seed * 16807) % 2147483647;
    return seed % count;
  };
  // A choice gets one of its options. A number gets the last number of the placeholder times 0 to
  // 2.4: an example of 30 and a draw of 12 give 36. Without a number at the end, 6 is the base.
  const answer = ({ options, placeholder = '' }: ToolInput) =>
    options
      ? options[randomBelow(options.length)]?.v
      : String((Number(/[\d.]+$/.exec(placeholder)?.[0] ?? 6) * randomBelow(25)) / 10);
  // About one field in six stays empty, so missing input is exercised as well.
  for (let count = 0; count < 200; count++)
    yield Object.fromEntries(inputs.map(input => [input.key, randomBelow(6) ? answer(input) : '']));
}

/**
 * Results without a level, such as errors, leave an empty place, so a warning that moves to
 * another form changes the text.
 */
const levels = (results: readonly CalcResult[]) =>
  results.map(result => ('level' in result ? result.level : '')).join();

test('imaging tools are in English for "en", and in Chinese for every other language', () => {
  // Filtering for the offenders makes a failure print the tools concerned. "EN" shows that the
  // code is case-sensitive.
  for (const lang of [undefined, 'ja', 'EN'])
    expect(allImagingTools(lang).filter(tool => !tool.guideline || !CHINESE.test(tool.desc))).toEqual([]);
  expect(allImagingTools('en').filter(tool => tool.group || tool.category !== 'Radiology')).toEqual([]);
});

test('the English version of an imaging tool contains no Chinese, and warns in the same cases as the Chinese one', {
  timeout: 30_000,
}, () => {
  const chineseTools = allImagingTools();
  for (const [index, english] of allImagingTools('en').entries()) {
    expect(JSON.stringify(english)).not.toMatch(CHINESE);
    const forms = [...randomForms(english.inputs)];
    // Both versions get the forms drawn from the English inputs, so input keys and option values
    // must be the same in both languages. `compute` is called without its tool and can't rely on
    // `this`.
    const [en = [], zh = []] = [english, chineseTools[index]].map(tool => tool && forms.map(tool.compute));
    expect(JSON.stringify(en).match(CHINESE), english.key).toBeNull();
    // JSON turns a real NaN into null, so this finds only failures that were already written into
    // a text.
    expect(JSON.stringify([en, zh]).match(/NaN|undefined|Infinity|\[object/), english.key).toBeNull();
    expect(levels(en), english.key).toBe(levels(zh));
  }
});

test('an imaging tool asks for values if none were typed', () => {
  // A form may pass no values object at all, and the tool must answer with an error instead of
  // throwing.
  for (const { compute } of allImagingTools()) expect(compute(undefined as never).error).toBeTruthy();
});

test('the English results of an imaging calculator contain English commas and brackets, not Chinese ones', () => {
  const result = {
    lines: [{ k: '「≥20 HU」', v: '30 → 32 mm （+2.0 mm，+6.7%）。\na、b：c； d。' }],
    value: 301,
    unit: null,
  };
  // Corner brackets, the arrow, numbers and null stay as they are. The line break after a full
  // stop becomes one space, and spaces aren't doubled.
  expect(asciiPunct(result)).toEqual({
    ...result,
    lines: [{ k: '「≥20 HU」', v: '30 → 32 mm (+2.0 mm, +6.7%). a, b: c; d.' }],
  });
});
