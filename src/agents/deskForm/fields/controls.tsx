/*
 * The building blocks shared by the generic and the obstetric form. Each works on a
 * `DeskFormState`: `Box` shows a value, cleans what is typed and hands it to `set`, whereupon the
 * parent can pass down new values and issues. An issue appears in two places, as the tint of a
 * `Box` and as the message below a `Cell`. Boxes that are checked together therefore share one
 * issue key.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Issues } from '#/agents/deskForm/checks';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { cleanNumber } from '#/bedside/numbers/typedNumbers';
import { Check, Column, Field, Line, Txt } from '#/core/controls';
import { asText } from '#/core/state/json';
import { useTextScale } from '#/core/theme/TextScale';

export type DeskFormState = {
  values: DeskValues;
  issues: Issues;
  /**
   * Changes the given entries and keeps the others. In `PatientDeskForm` each call starts from the
   * values of the current render, so changes to several keys belong in one call.
   */
  set: (entries: Readonly<Record<string, unknown>>) => void;
};

const TINTS = { block: 'danger', warn: 'gold' } as const;

/**
 * Undefined if the key has no issue, which leaves the control in its normal colour.
 */
export function tintOf({ issues }: DeskFormState, key: string) {
  const issue = issues.get(key);
  return issue && TINTS[issue.level];
}

/** Puts two cells side by side, or only one if the doctor has chosen large letters. */
export const Cells = ({ children }: { children: ReactNode }) => <View style={styles.cells}>{children}</View>;

type CellProps = {
  form?: DeskFormState;
  label?: string;
  /** The keys of the fields whose errors and warnings are shown below the input boxes. */
  issues?: readonly string[];
  /** True if the controls take a whole row. */
  wide?: boolean;
  note?: string;
  children: ReactNode;
};

/** Room for two boxes with a sign between them, such as a slash. */
const MIN_CELL_WIDTH = 115;

export function Cell({ form, label, issues = [], wide, note, children }: CellProps) {
  // The least width grows with the letters. At a scale of 1 two cells and the gap need 115 + 10 +
  // 115 = 240; at 1.5 they need 355. If the row is narrower, the second cell wraps. Wide cells
  // ignore this width.
  const minWidth = MIN_CELL_WIDTH * useTextScale();
  return (
    <Column gap={4} style={wide ? styles.wide : [styles.half, { minWidth }]}>
      {label ? <Txt kind="label">{label}</Txt> : null}
      <Line gap={6} style={styles.controls}>
        {children}
      </Line>
      {note ? <Txt kind="caption">{note}</Txt> : null}
      {issues.map(key => {
        const issue = form?.issues.get(key);
        return issue ? (
          <Txt key={key} kind="caption" color={TINTS[issue.level]}>
            {issue.msg}
          </Txt>
        ) : null;
      })}
    </Column>
  );
}

/**
 * The length limit for each kind of box, used if the form sets none or 0.
 */
const DEFAULT_MAX_LENGTH = { text: 40, decimal: 6, whole: 4 };

type BoxProps = {
  form: DeskFormState;
  valueKey: string;
  /** The label for screen readers. With `captioned`, it is also shown above the box. */
  name: string;
  captioned?: boolean;
  kind: keyof typeof DEFAULT_MAX_LENGTH;
  maxLength?: number;
  unit?: string;
  placeholder?: string;
  /** The key of the warning that colours the box. Default: `valueKey`. */
  issueKey?: string;
};

export function Box(props: BoxProps) {
  const { form, valueKey, name, captioned, kind, unit, placeholder = '—', issueKey = valueKey } = props;
  const maxLength = props.maxLength || DEFAULT_MAX_LENGTH[kind];
  // Numbers are cleaned and limited here on every change, so `Field` below gets a `maxLength` only
  // for text. A decimal point is a matter for the kind "decimal" alone.
  const clean = (text: string) => (kind === 'text' ? text : cleanNumber(text, maxLength, kind === 'decimal'));
  return (
    <Field
      grow
      aria-label={name}
      label={captioned ? name : undefined}
      numeric={kind !== 'text'}
      unit={unit}
      placeholder={placeholder}
      tint={tintOf(form, issueKey)}
      value={asText(form.values[valueKey])}
      maxLength={kind === 'text' ? maxLength : undefined}
      onChangeText={text => form.set({ [valueKey]: clean(text) })}
    />
  );
}

/**
 * The values always go under `sbp` and `dbp`, but both boxes take their colour from `bp`, and one
 * message stands below the pair. A missing or empty unit becomes mmHg.
 */
export function Pressure({ form, label, unit }: { form: DeskFormState; label: string; unit?: string }) {
  return (
    <Cell wide form={form} label={label} issues={['bp']}>
      <Box form={form} valueKey="sbp" name="收缩压" kind="whole" maxLength={3} issueKey="bp" />
      <Txt color="sub">/</Txt>
      <Box form={form} valueKey="dbp" name="舒张压" kind="whole" maxLength={3} issueKey="bp" unit={unit || 'mmHg'} />
    </Cell>
  );
}

type WeeksProps = { form: DeskFormState; label: string; weeksKey: string; daysKey: string; issueKey: string };

/**
 * Weeks and days are stored as two separate texts. For 38 + 5, `totalDays` in `checks.ts` counts 7
 * × 38 + 5 = 271 days. One issue key covers both boxes, because they form a single value.
 */
export function WeeksAndDays({ form, label, weeksKey, daysKey, issueKey }: WeeksProps) {
  return (
    <Cell form={form} label={label} issues={[issueKey]}>
      <Box form={form} valueKey={weeksKey} name={`${label}（周）`} kind="whole" maxLength={2} issueKey={issueKey} />
      <Txt color="sub">+</Txt>
      <Box form={form} valueKey={daysKey} name={`${label}（天）`} kind="whole" maxLength={1} issueKey={issueKey} />
      <Txt kind="detail">周</Txt>
    </Cell>
  );
}

type ChecksProps = { labels: readonly string[]; chosen: readonly string[]; onToggle: (label: string) => void };

/**
 * Keeps no list of its own: the caller works out the new choice from the toggled label. Labels
 * must be distinct, because they identify the boxes both for React and in `chosen`.
 */
export function Checks({ labels, chosen, onToggle }: ChecksProps) {
  return (
    <View style={styles.checks}>
      {labels.map(label => (
        <Check key={label} label={label} checked={chosen.includes(label)} onChange={() => onToggle(label)} />
      ))}
    </View>
  );
}

/**
 * Two half cells fit in a row, since 40% twice leaves room for the gap, and `flexGrow` then fills
 * the rest. A third would exceed 100% and wraps.
 */
const styles = StyleSheet.create({
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  controls: { minHeight: 46 },
  checks: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
});
