import { type Issues, isBlocked } from './checks';
import { type DeskForm, fieldOf, type SentencePart } from './deskForm';
import { type DeskValues, listAt, numberTextAt, textAt, withoutTrailingZeros } from './deskValues';
import { openSet } from './genericDesk';
import { genericIssues } from './genericIssues';
import { fill, headSentence, scoreSentence } from './templates';

type Desk = { deskForm: DeskForm; values: DeskValues; issues: Issues };
type Write = (part: SentencePart, desk: Desk) => string | undefined;

function shownValue({ from = '', map }: SentencePart, deskForm: DeskForm, raw: string): string {
  if (map) return map.get(raw) ?? raw;
  const { type } = fieldOf(deskForm, from) ?? deskForm.common.find(({ key }) => key === from) ?? {};
  return type === 'number' || type === 'number+select' ? withoutTrailingZeros(raw) : raw;
}

const value: Write = (part, { deskForm, values, issues }) => {
  const { from, other, sel, unit } = part;
  const raw = textAt(values, from);
  const selected = textAt(values, sel?.key);
  const usable = raw && !isBlocked(issues, from) && part.in?.includes(raw) !== false;
  if (!usable) return selected && fill(sel?.only, { sel: selected });

  if (other && raw === other.value) {
    const t = textAt(values, other.key).slice(0, other.max);
    return t && fill(other.text, { t });
  }
  const v = shownValue(part, deskForm, raw);
  const shownSelection = sel?.map ? sel.map.get(selected) : selected;
  if (shownSelection) return fill(sel?.text, { v, sel: shownSelection });
  if (!unit) return fill(part.text, { v });
  const chosenUnit = textAt(values, unit.key) || unit.default || '';
  const template = unit.text?.get(chosenUnit);
  return template ? fill(template, { v }) : `${v} ${chosenUnit}`;
};

const check: Write = ({ from = '', text }, { values }) => (values[from] === true ? text : undefined);

const bp: Write = ({ from, text, sbpOnly }, { values, issues }) => {
  const sbp = numberTextAt(values, 'sbp');
  const dbp = numberTextAt(values, 'dbp');
  return sbp && !isBlocked(issues, from) ? fill(dbp ? text : sbpOnly, { sbp, dbp }) : undefined;
};

const listed = ({ text, join }: SentencePart, entries: readonly string[]) =>
  entries.length > 0 ? fill(text, { list: entries.join(join || '、') }) : undefined;

const pair: Write = (part, { values, issues }) => {
  const items = (part.items ?? []).filter(({ from }) => textAt(values, from) && !isBlocked(issues, from));
  return listed(
    part,
    items.map(({ from, text }) => fill(text, { v: numberTextAt(values, from) })),
  );
};

const multi: Write = (part, { values }) => {
  const chosen = listAt(values, part.from).filter(Boolean);
  const others = chosen.filter(label => label !== part.none);
  const saysNone = others.length < chosen.length && !(part.noneOnlyAlone && others.length > 0);
  return saysNone ? part.noneText : listed(part, others);
};

const weekday: Write = ({ from = '', text }, { deskForm, values, issues }) => {
  const [w, d] = (deskForm.rules.get(from)?.inputs ?? []).map(key => numberTextAt(values, key));
  return w && !isBlocked(issues, from) ? fill(text, { w, d: d || 0 }) : undefined;
};

const WRITERS = new Map(Object.entries({ value, check, bp, pair, multi, weekday }));

export function genericSentence(deskForm: DeskForm, values: DeskValues): string {
  const { sentence } = deskForm;
  const open = openSet(deskForm, values);
  const desk = { deskForm, values, issues: genericIssues(deskForm, values) };
  const pieces = (sentence.order ?? []).flatMap(key => {
    const part = sentence.parts?.get(key);
    return (part && open.has(part.from) && WRITERS.get(part.kind ?? '')?.(part, desk)) || [];
  });
  return headSentence(pieces, sentence) + scoreSentence(values.scores, sentence);
}
