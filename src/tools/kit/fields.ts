import type { ToolInput, ToolOption } from '#/tools/types';

type Extras = Omit<ToolInput, 'key' | 'label' | 'type' | 'options'>;

/** Shows an input only while the question `key` has the answer `code`, or no answer yet. */
export function visibleIf(key: string, code: string): Pick<Extras, 'when'> {
  return { when: { [key]: ['', code] } };
}

export function number(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'number', ...extras };
}

/** A field for a date, typed as 2024-02-29. */
export function date(key: string, label: string, extras: Extras = {}): ToolInput {
  return { key, label, type: 'date', ...extras };
}

export type CodedAnswer = readonly [code: string, label: string];

/** A question with a list of answers: pairs of code and label, or rows of a table that have these two fields. */
export function select(
  key: string,
  label: string,
  choices: readonly (CodedAnswer | { code: string; label: string })[],
  extras: Pick<Extras, 'optional' | 'when'> = {},
): ToolInput {
  const options = choices.map(choice =>
    'code' in choice ? { v: choice.code, l: choice.label } : { v: choice[0], l: choice[1] },
  );
  return { key, label, type: 'select', options, ...extras };
}

/** Makes a select for each key and label. All of them have the same answers. */
export function items(choices: readonly CodedAnswer[], labels: Readonly<Record<string, string>>): ToolInput[] {
  return Object.entries(labels).map(([key, label]) => select(key, label, choices));
}

const BRACKETED_POINTS = /[(（]([+−-]?)(\d+(?:\.\d+)?) ?分?[)）]$/;

/**
 * Takes the code of each answer from the points at the end of its label: "是（+2）" gets the code "2". The score then adds
 * exactly the points that the doctor reads. An answer with another code is given as a pair.
 */
export function scoredAnswers(...answers: readonly (string | CodedAnswer)[]): CodedAnswer[] {
  return answers.map(answer => {
    if (typeof answer !== 'string') return answer;
    const [, sign, points] = BRACKETED_POINTS.exec(answer) ?? [];
    if (points === undefined) throw new Error(`no points in "${answer}"`);
    const isNegative = sign === '−' || sign === '-';
    return [isNegative ? `-${points}` : points, answer];
  });
}

/** Gives the answers the codes "0", "1", "2" and so on, or counts from `first`. */
export function numberedAnswers(labels: readonly string[], first = 0): CodedAnswer[] {
  return labels.map((label, index) => [String(first + index), label]);
}

const YES_NO_OPTIONS: readonly ToolOption[] = [
  { v: '1', l: '是' },
  { v: '0', l: '否' },
];

export function yesNo(key: string, label: string, extras: Pick<Extras, 'optional' | 'when'> = {}): ToolInput {
  return { key, label, type: 'select', options: YES_NO_OPTIONS, ...extras };
}

// Pairs of answers, named in the order on the screen. The code is "1" for yes and present, and "0" for no and absent.
export const NO_YES: readonly CodedAnswer[] = numberedAnswers(['否', '是']);
export const YES_NO: readonly CodedAnswer[] = [...NO_YES].reverse();
export const ABSENT_PRESENT: readonly CodedAnswer[] = numberedAnswers(['无', '有']);
export const PRESENT_ABSENT: readonly CodedAnswer[] = [...ABSENT_PRESENT].reverse();
export const ENGLISH_NO_YES: readonly CodedAnswer[] = numberedAnswers(['No', 'Yes']);

// Answers for forms with the codes "yes" and "no", in place of "1" and "0".
export const WORDED_NO_YES: readonly CodedAnswer[] = [
  ['no', '否'],
  ['yes', '是'],
];
export const WORDED_ABSENT_PRESENT: readonly CodedAnswer[] = [
  ['no', '无'],
  ['yes', '有'],
];

const signedPoints = (points: number) => (points < 0 ? `−${-points}` : `+${points}`);

/** The answers "否" (no) with 0 points and "是 +n" (yes) with n points. */
export function yesAdds(points: number): readonly CodedAnswer[] {
  return [
    ['0', '否'],
    [`${points}`, `是 ${signedPoints(points)}`],
  ];
}

/** The answers "No" with 0 points and "Yes (+n)" with n points, for an English form. */
export function englishYesAdds(points: number): readonly CodedAnswer[] {
  return scoredAnswers(['0', 'No'], `Yes (${signedPoints(points)})`);
}

/** The answers "无" (absent) with 0 points and "有 +n" (present) with n points. */
export function presentAdds(points: number): readonly CodedAnswer[] {
  return [
    ['0', '无'],
    [`${points}`, `有 ${signedPoints(points)}`],
  ];
}

/** A select that the patient's sex fills. Its codes must be "M" and "F", or "m" and "f". */
export function sexField(label: string, choices: readonly CodedAnswer[]): ToolInput {
  return { ...select('sex', label, choices), param: 'sex' };
}

export const SEX = sexField('性别', [
  ['M', '男'],
  ['F', '女'],
]);

export const SEX_LOWER_CASE = sexField('性别', [
  ['m', '男'],
  ['f', '女'],
]);

/** Spread these fields into the record of every tool that follows a guideline. */
export const GUIDELINE_TOOL = { group: '指南决策', guideline: true } as const;
