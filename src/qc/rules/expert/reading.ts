/*
 * Defines patterns for lengths in mm or cm and splits sentences.
 */
import { NUM, pattern, pieces } from '#/qc/rules/wording';

export const LENGTH_UNIT = '(?:mm|cm|毫米|厘米)';
export const LENGTH_WITH_UNIT = pattern('i')`(${NUM})\s*(${LENGTH_UNIT})`;

export const sentences = (text: string) => pieces(text, /[。；;\n]/);
