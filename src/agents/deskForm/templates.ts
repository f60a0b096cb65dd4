/*
 * Fills text templates and builds two sentences from them, one about the patient and one about the
 * scores already computed. Templates missing from the form fall back to the defaults here, and a
 * sentence without parts comes out empty instead of as a bare frame.
 */
import type { DeskForm } from './deskForm';
import { type DeskScore, hasNameAndValue } from './deskValues';

type Templates = DeskForm['sentence'];

/** Replaces each name in braces by its value: "{age} 岁" gives "30 岁". A name without a value is removed. */
export function fill(template: string | undefined, values: Readonly<Record<string, string | number>>): string {
  // Only own keys count, so a name such as {toString} is removed rather than filled with an
  // inherited method. A value of 0 is written.
  return (template ?? '').replace(/\{(\w+)\}/g, (_, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : '',
  );
}

export function patientSentence(
  parts: readonly string[],
  { head = '【本班患者】{parts}。', partsJoin = '，' }: Templates,
): string {
  return parts.length > 0 ? fill(head, { parts: parts.join(partsJoin) }) : '';
}

export function scoreSentence(deskScores: readonly DeskScore[], templates: Templates = {}): string {
  const {
    scores = '已算：{list}。',
    scoreItem = '{name} {value}',
    scoreItemUnit = '{name} {value} {unit}',
  } = templates;
  const { scoresJoin = '，', scoresMax = 6, scoreNameMax = 40 } = templates;
  // The limit applies before the filter: if one of the first six scores lacks a name or value,
  // five are listed and the seventh doesn't move up.
  const items = deskScores
    .slice(0, scoresMax)
    .filter(hasNameAndValue)
    .map(score => fill(score.unit ? scoreItemUnit : scoreItem, { ...score, name: score.name.slice(0, scoreNameMax) }));
  return items.length > 0 ? fill(scores, { list: items.join(scoresJoin) }) : '';
}
