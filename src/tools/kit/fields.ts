import type { ToolInput, ToolOption } from '#/tools/types';

type Extras = Pick<ToolInput, 'unit' | 'placeholder' | 'optional' | 'exampleBy' | 'when'>;

export function number(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'number', ...extras };
}

type Pair = readonly [code: string, label: string];

/** The choices are pairs, or the rows of the table that the compute looks the chosen code up in. */
export function select(
  key: string,
  label: string,
  choices: readonly (Pair | { code: string; label: string })[],
  extras: Pick<Extras, 'optional' | 'when'> = {},
): ToolInput {
  const options = choices.map(choice =>
    'code' in choice ? { v: choice.code, l: choice.label } : { v: choice[0], l: choice[1] },
  );
  return { key, label, type: 'select', options, ...extras };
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
export const NO_YES: readonly Pair[] = [
  ['0', '否'],
  ['1', '是'],
];

const signed = (points: number) => (points < 0 ? `−${-points}` : `+${points}`);

/** Answers of a score's item, coded by their points: "否" and "是 +n". */
export function yesAdds(points: number): readonly Pair[] {
  return [
    ['0', '否'],
    [`${points}`, `是 ${signed(points)}`],
  ];
}

/** The same for a finding: "无" and "有 +n". */
export function presentAdds(points: number): readonly Pair[] {
  return [
    ['0', '无'],
    [`${points}`, `有 ${signed(points)}`],
  ];
}

export const SEX = select('sex', '性别', [
  ['M', '男'],
  ['F', '女'],
]);
