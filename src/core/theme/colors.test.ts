/*
 * Checks that texts are readable in both themes, by computing the contrast of each tested text
 * colour with its backgrounds.
 */
import { expect, test } from 'vitest';
import { textColor } from './colors';
import { DARK, LIGHT } from './palette';

/**
 * Returns the relative luminance, from 0 for black to 1 for white. Needs the form "#2F7E78": an
 * `rgba()` colour such as `line` would give NaN.
 */
function luminance(hex: string): number {
  const [r = 0, g = 0, b = 0] = [1, 3, 5]
    .map(at => Number.parseInt(hex.slice(at, at + 2), 16) / 255)
    .map(part => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

function contrast(first: string, second: string): number {
  const ratio = (luminance(first) + 0.05) / (luminance(second) + 0.05);
  // The order of the two colours doesn't matter: ratios of 0.2 and 5 both give 5.
  return Math.max(ratio, 1 / ratio);
}

test.each([LIGHT, DARK])(
  'all text colours have enough contrast with their backgrounds in the $scheme theme',
  palette => {
    const { bg, card, levelPale, primary, primaryPale, dangerPale, goldPale } = palette;
    // Backgrounds to test besides `bg` and `card`. Muted text is tested on the pale colours of all
    // levels, a level's text only on its own.
    const grounds: Record<string, string[]> = {
      muted: Object.values(levelPale),
      primary: [],
      primaryInk: [primaryPale],
      danger: [dangerPale],
      gold: [goldPale],
      ...Object.fromEntries(Object.entries(levelPale).map(([level, pale]) => [level, [pale]])),
    };
    for (const [name, own] of Object.entries(grounds))
      for (const ground of [bg, card, ...own])
        expect(contrast(textColor(palette, name), ground), `${name} on ${ground}`).toBeGreaterThanOrEqual(4.5);
    expect(contrast(palette.onPrimary, primary)).toBeGreaterThanOrEqual(4.5);
  },
);
