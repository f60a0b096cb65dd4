import type { ToolInput, ToolOption } from '#/tools/types';

type Extras = Omit<ToolInput, 'key' | 'label' | 'type' | 'options'>;

/** For an input of one branch: it stays in sight until another is chosen, and then no longer counts as an open question. */
export function onBranch(key: string, code: string): Pick<Extras, 'when'> {
  return { when: { [key]: ['', code] } };
}

export function number(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'number', ...extras };
}

/** A calendar day, typed as 2024-02-29. */
export function date(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'date', ...extras };
}

export type Pair = readonly [code: string, label: string];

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

/** One select for each key and label, all with the same answers. */
export function items(choices: readonly Pair[], labels: Readonly<Record<string, string>>): ToolInput[] {
  return Object.entries(labels).map(([key, label]) => select(key, label, choices));
}

const BRACKETED_POINTS = /[(（]([+−-]?)(\d+(?:\.\d+)?) ?分?[)）]$/;

/**
 * Answers whose labels end with their points in brackets, as "是（+2）" or "Yes (-1)", coded by these points, so that
 * what is added is what the doctor reads. Any other answer is given as a pair.
 */
export function scored(...answers: readonly (string | Pair)[]): Pair[] {
  return answers.map(answer => {
    if (typeof answer !== 'string') return answer;
    const [, sign, points] = BRACKETED_POINTS.exec(answer) ?? [];
    if (points === undefined) throw new Error(`no points in "${answer}"`);
    return [sign === '−' || sign === '-' ? `-${points}` : points, answer];
  });
}

/** Answers coded by their place: 0, 1, 2 and so on, or counting from `first`. */
export function graded(labels: readonly string[], first = 0): Pair[] {
  return labels.map((label, place) => [String(first + place), label]);
}

/** Shared by reference between all fields that use it. */
const YES_NO_OPTIONS: readonly ToolOption[] = [
  { v: '1', l: '是' },
  { v: '0', l: '否' },
];

export function yesNo(key: string, label: string, extras: Pick<Extras, 'optional' | 'when'> = {}): ToolInput {
  return { key, label, type: 'select', options: YES_NO_OPTIONS, ...extras };
}

// Two answers, named in the order in which they are shown; yes is always "1" and no "0".
export const NO_YES: readonly Pair[] = graded(['否', '是']);
export const YES_NO: readonly Pair[] = [...NO_YES].reverse();
export const ABSENT_PRESENT: readonly Pair[] = graded(['无', '有']);
export const PRESENT_ABSENT: readonly Pair[] = [...ABSENT_PRESENT].reverse();
export const ENGLISH_NO_YES: readonly Pair[] = graded(['No', 'Yes']);

// The same for forms whose codes are the words "no" and "yes".
export const WORDED_NO_YES: readonly Pair[] = [
  ['no', '否'],
  ['yes', '是'],
];
export const WORDED_ABSENT_PRESENT: readonly Pair[] = [
  ['no', '无'],
  ['yes', '有'],
];

const pointsLabel = (points: number) => (points < 0 ? `−${-points}` : `+${points}`);

/** Answers of a score's item, coded by their points: "否" and "是 +n". */
export function yesAdds(points: number): readonly Pair[] {
  return [
    ['0', '否'],
    [`${points}`, `是 ${pointsLabel(points)}`],
  ];
}

/** The same on an English form: "No" and "Yes (+n)". */
export function englishYesAdds(points: number): readonly Pair[] {
  return scored(['0', 'No'], `Yes (${pointsLabel(points)})`);
}

/** The same for a finding: "无" and "有 +n". */
export function presentAdds(points: number): readonly Pair[] {
  return [
    ['0', '无'],
    [`${points}`, `有 ${pointsLabel(points)}`],
  ];
}

/** The one select with a `param`: its answers are coded "M" and "F", in either case. */
export function sexField(label: string, choices: readonly Pair[]): ToolInput {
  return { ...select('sex', label, choices), param: 'sex' };
}

export const SEX = sexField('性别', [
  ['M', '男'],
  ['F', '女'],
]);

/** The same question in the forms that store it as "m" and "f". */
export const SEX_LOWER_CASE = sexField('性别', [
  ['m', '男'],
  ['f', '女'],
]);

/** Spread into the record of a tool that follows a guideline. */
export const GUIDELINE_TOOL = { group: '指南决策', guideline: true } as const;
