import type { DeskForm } from './deskForm';
import { type DeskScore, isScore } from './deskValues';

type Templates = DeskForm['sentence'];

/** Puts the values in for their names in braces; a name without a value gives nothing. */
export function fill(template: string | undefined, values: Readonly<Record<string, string | number>>): string {
  return (template ?? '').replace(/\{(\w+)\}/g, (_, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : '',
  );
}

export function headSentence(
  parts: readonly string[],
  { head = '【本班患者】{parts}。', partsJoin = '，' }: Templates,
): string {
  return parts.length > 0 ? fill(head, { parts: parts.join(partsJoin) }) : '';
}

export function scoreSentence(all: readonly DeskScore[], templates: Templates = {}): string {
  const {
    scores = '已算：{list}。',
    scoreItem = '{name} {value}',
    scoreItemUnit = '{name} {value} {unit}',
  } = templates;
  const { scoresJoin = '，', scoresMax = 6, scoreNameMax = 40 } = templates;
  const items = all
    .slice(0, scoresMax)
    .filter(isScore)
    .map(score => fill(score.unit ? scoreItemUnit : scoreItem, { ...score, name: score.name.slice(0, scoreNameMax) }));
  return items.length > 0 ? fill(scores, { list: items.join(scoresJoin) }) : '';
}
