import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import type { BandStart } from '#/tools/kit/result';
import type { ResultLevel } from '#/tools/types';

export type TextPair = readonly [zh: string, en: string];

/** A Chinese and an English text, or one text for both languages. */
export type Wording = string | TextPair;

/** Returns the text in the tool's language. */
export type TextPicker = {
  (zh: string, en: string): string;
  (text: Wording): string;
};

export function textPicker(lang: string): TextPicker {
  return (first: Wording, second?: string) => {
    const [zh, en] = typeof first === 'string' ? [first, second ?? first] : first;
    return lang === 'en' ? en : zh;
  };
}

/** Returns the fields that put an imaging tool into the right group of the catalogue. */
export function catalogueFields(lang: string) {
  return lang === 'en' ? { category: 'Radiology' } : GUIDELINE_TOOL;
}

/** Adds the sentence that ends the texts of all imaging tools. */
export function forPhysicians(zh: string, en: string): TextPair {
  return [`${zh}${FOR_PHYSICIANS}`, `${en} For licensed clinicians.`];
}

/** A text that says what a finding means. `level` says how urgent the finding is, and decides the result's colour. */
export type Verdict = { level: ResultLevel; text: TextPair };

export type VerdictBand = BandStart & Verdict;

export const REPORT_SENTENCE: TextPair = ['报告句（可复制）', 'Report sentence (copy)'];
