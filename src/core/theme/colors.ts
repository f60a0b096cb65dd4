import type { Palette, ResultTint } from './palette';

type PlainName = Exclude<
  { [Name in keyof Palette]: Palette[Name] extends string ? Name : never }[keyof Palette],
  'scheme'
>;

/** The name of a palette colour or of a result level, or a colour written out. */
export type Color = PlainName | ResultTint | (string & {});

/** The colour of an icon, a dot or a border. */
export function markColor(palette: Palette, color: Color): string {
  return palette.level[color as ResultTint] ?? palette[color as PlainName] ?? color;
}

/** Fine for marks, but too pale for words: text that asks for one of these takes its darker relative. */
const READABLE: Readonly<Record<string, Color>> = { muted: 'sub', danger: 'high', gold: 'warn' };

/** The colour of words. Every name but "faint", which is for what is done or absent, has a contrast of 4.5 : 1. */
export function textColor(palette: Palette, color: Color): string {
  const name = READABLE[color] ?? color;
  return palette.levelInk[name as ResultTint] ?? markColor(palette, name);
}
