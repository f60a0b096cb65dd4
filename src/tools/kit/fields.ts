import type { ToolInput, ToolOption } from '#/tools/types';

type Extras = Pick<ToolInput, 'unit' | 'placeholder' | 'optional' | 'exampleBy' | 'when'>;

export function number(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'number', ...extras };
}

type Answers = readonly (readonly [code: string, label: string])[];

/** Choices come as pairs: an object would put codes that look like whole numbers first. */
export function select(
  key: string,
  label: string,
  choices: Answers,
  extras: Pick<Extras, 'optional' | 'when'> = {},
): ToolInput {
  return { key, label, type: 'select', options: choices.map(([v, l]) => ({ v, l })), ...extras };
}

/** Shared by reference between all fields that use it. */
export const YES_NO_OPTIONS: readonly ToolOption[] = [
  { v: '1', l: '是' },
  { v: '0', l: '否' },
];

export function yesNo(key: string, label: string, extras: Pick<Extras, 'optional' | 'when'> = {}): ToolInput {
  return { key, label, type: 'select', options: YES_NO_OPTIONS, ...extras };
}

/** Plain answers of a score's item. */
export const NO_YES: Answers = [
  ['0', '否'],
  ['1', '是'],
];

const signed = (points: number) => (points < 0 ? `−${-points}` : `+${points}`);

/** Answers of a score's item, coded by their points: "否" and "是 +n". */
export function yesAdds(points: number): Answers {
  return [
    ['0', '否'],
    [`${points}`, `是 ${signed(points)}`],
  ];
}

/** The same for a finding: "无" and "有 +n". */
export function presentAdds(points: number): Answers {
  return [
    ['0', '无'],
    [`${points}`, `有 ${signed(points)}`],
  ];
}

export const SEX = select('sex', '性别', [
  ['M', '男'],
  ['F', '女'],
]);
