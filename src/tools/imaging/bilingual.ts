import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import type { BandStart } from '#/tools/kit/result';
import type { ResultLevel } from '#/tools/types';

export type TextPair = readonly [zh: string, en: string];

/** What reads the same in both languages is written once. */
export type Wording = string | TextPair;

/** Gives the text of the language that a tool is built for. */
export type TextPicker = {
  (zh: string, en: string): string;
  (text: Wording): string;
};

/** Only exactly "en" is English. */
export function textPicker(lang: string): TextPicker {
  return (first: Wording, second?: string) => {
    const [zh, en] = typeof first === 'string' ? [first, second ?? first] : first;
    return lang === 'en' ? en : zh;
  };
}

/** Where a catalogue of that language lists an imaging tool. */
export function listing(lang: string) {
  return lang === 'en' ? { category: 'Radiology' } : GUIDELINE_TOOL;
}

/** A paragraph with the closing sentence of the imaging tools. */
export function forPhysicians(zh: string, en: string): TextPair {
  return [`${zh}${FOR_PHYSICIANS}`, `${en} For licensed clinicians.`];
}

/** A finding with the level that it gives the result. */
export type Verdict = { level: ResultLevel; text: TextPair };

export type VerdictBand = BandStart & Verdict;

export const REPORT_SENTENCE: TextPair = ['报告句（可复制）', 'Report sentence (copy)'];
