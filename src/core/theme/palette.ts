/**
 * Holds the colours of the light and the dark theme, and the corner radii. Both themes are
 * constants of one type, so a colour added to the type must be given in both before the code
 * compiles. Components get one of the two objects from `useTheme`. `markColor` and `textColor`
 * look up a name in the records of levels first and then in the plain fields, so a new plain field
 * must not have the name of a level.
 */
export type ResultTint = 'ok' | 'info' | 'warn' | 'high' | 'error';
export type TrafficLight = 'red' | 'amber' | 'green';
export type TagName = 'vent' | 'share' | 'research' | 'anchor';

/** Background and text colour of a chip. */
export type Tone = { bg: string; fg: string };

export type Palette = {
  /**
   * Also a string to the type checker, so `colors.ts` has to exclude it from the names of colours.
   */
  scheme: 'light' | 'dark';
  bg: string;
  bgAlt: string;
  card: string;
  ink: string;
  text: string;
  sub: string;
  muted: string;
  faint: string;
  /**
   * Partly transparent in both themes, like `lineStrong` and `overlay`, so its look depends on
   * what lies under it.
   */
  line: string;
  lineStrong: string;
  primary: string;
  primaryInk: string;
  primaryPale: string;
  primarySoft: string;
  /** For words and icons on a `primary` background. */
  onPrimary: string;
  teal: string;
  /**
   * For a text, the name "gold" becomes "warn" and then `levelInk.warn`: #96541C in the light
   * theme.
   */
  gold: string;
  goldPale: string;
  danger: string;
  dangerPale: string;
  like: string;
  input: string;
  inputLine: string;
  overlay: string;
  /**
   * `high` and `error` are equal in both themes, so the colour alone doesn't tell them apart.
   */
  level: Record<ResultTint, string>;
  levelPale: Record<ResultTint, string>;
  /** Like `level`, but for text, which needs more contrast. */
  levelInk: Record<ResultTint, string>;
  tag: Record<TagName, Tone>;
  /**
   * Equal to `level.high`, `level.warn` and `level.ok` in both themes, but stored separately: a
   * change there doesn't reach these.
   */
  tl: Record<TrafficLight, string>;
};

export const LIGHT: Palette = {
  scheme: 'light',
  bg: '#FAF8F5',
  bgAlt: '#F5F2EC',
  card: '#FFFFFF',
  ink: '#2B2A28',
  text: '#4A4540',
  sub: '#5A5550',
  muted: '#8C8480',
  faint: '#B5ADA6',
  line: 'rgba(140,132,128,0.16)',
  lineStrong: 'rgba(140,132,128,0.28)',
  primary: '#2F7E78',
  primaryInk: '#2B5F5A',
  primaryPale: '#EAF2F0',
  primarySoft: '#E8F1EF',
  onPrimary: '#FFFFFF',
  teal: '#3D7A8A',
  gold: '#B8962E',
  goldPale: '#FBF5E6',
  danger: '#C44E4E',
  dangerPale: '#FDF0ED',
  like: '#E0506A',
  input: '#FCFBF9',
  inputLine: '#DED8D0',
  overlay: 'rgba(0,0,0,0.42)',
  level: { ok: '#2F7E78', info: '#3D6CB0', warn: '#C8783C', high: '#C44E4E', error: '#C44E4E' },
  levelPale: { ok: '#EAF2F0', info: '#EAF0F8', warn: '#FBF1E7', high: '#FBECEC', error: '#FBECEC' },
  levelInk: { ok: '#2B5F5A', info: '#3D6CB0', warn: '#96541C', high: '#AE3B3B', error: '#AE3B3B' },
  tag: {
    vent: { bg: '#F5EDE6', fg: '#8A5A3A' },
    share: { bg: '#E8EEF8', fg: '#3A5A8A' },
    research: { bg: '#EEF5F8', fg: '#3D7A8A' },
    anchor: { bg: '#EAF2F0', fg: '#2B5F5A' },
  },
  tl: { red: '#C44E4E', amber: '#C8783C', green: '#2F7E78' },
};

/**
 * Pale colours on dark grounds already suit text, so only `ok` has a `levelInk` that differs from
 * its `level`.
 */
export const DARK: Palette = {
  scheme: 'dark',
  bg: '#141210',
  bgAlt: '#181512',
  card: '#1C1916',
  ink: '#F0EBE4',
  text: '#D2CBC4',
  sub: '#C2BAB2',
  muted: '#A39B94',
  faint: '#6E6761',
  line: 'rgba(210,203,196,0.12)',
  lineStrong: 'rgba(210,203,196,0.22)',
  primary: '#4FA39B',
  primaryInk: '#8CC9C1',
  primaryPale: '#1E2A28',
  primarySoft: '#243532',
  onPrimary: '#141210',
  teal: '#5BA3B3',
  gold: '#D4B45A',
  goldPale: '#2A2418',
  danger: '#E08A7A',
  dangerPale: '#2A1A18',
  like: '#F07A90',
  input: '#211D19',
  inputLine: '#3A322A',
  overlay: 'rgba(0,0,0,0.6)',
  level: { ok: '#4FA39B', info: '#7FA3DD', warn: '#E0A05A', high: '#E08A7A', error: '#E08A7A' },
  levelPale: { ok: '#1E2A28', info: '#1A2230', warn: '#2A2218', high: '#2A1A18', error: '#2A1A18' },
  levelInk: { ok: '#8CC9C1', info: '#7FA3DD', warn: '#E0A05A', high: '#E08A7A', error: '#E08A7A' },
  tag: {
    vent: { bg: '#2A2018', fg: '#E0B48E' },
    share: { bg: '#1A2230', fg: '#9DB6E0' },
    research: { bg: '#1A2A30', fg: '#7BB8C4' },
    anchor: { bg: '#1E2A28', fg: '#8CC9C1' },
  },
  tl: { red: '#E08A7A', amber: '#E0A05A', green: '#4FA39B' },
};

/** Corner radii in layout points. */
export const radius = { sm: 10, md: 14, lg: 18, pill: 999 } as const;
