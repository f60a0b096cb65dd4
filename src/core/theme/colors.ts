import type { Palette, ResultTint } from './palette';

type SingleColorName = Exclude<
  { [Name in keyof Palette]: Palette[Name] extends string ? Name : never }[keyof Palette],
  'scheme'
>;

/** The name of a colour in the palette, the name of a result level, or a colour code. */
export type Color = SingleColorName | ResultTint | (string & {});

/** The colour of an icon, a dot or a border. */
export function markColor(palette: Palette, color: Color): string {
  return palette.level[color as ResultTint] ?? palette[color as SingleColorName] ?? color;
}

/** Colours that are too pale for words. Texts get the darker colour instead. */
const DARKER_FOR_TEXT: Readonly<Record<string, Color>> = { muted: 'sub', danger: 'high', gold: 'warn' };

/** The colour of a text. The contrast is at least 4.5 : 1, except for "faint", which marks finished things. */
export function textColor(palette: Palette, color: Color): string {
  const name = DARKER_FOR_TEXT[color] ?? color;
  return palette.levelInk[name as ResultTint] ?? markColor(palette, name);
}
