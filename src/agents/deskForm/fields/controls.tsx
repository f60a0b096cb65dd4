import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Issues } from '#/agents/deskForm/checks';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { cleanNumber } from '#/bedside/numbers/typedNumbers';
import { Check, Column, Field, Line, Txt } from '#/core/controls';
import { asText } from '#/core/state/json';
import { useTextScale } from '#/core/theme/TextScale';

/** The desk that a control shows and changes. */
export type DeskFormState = {
  values: DeskValues;
  issues: Issues;
  set: (entries: Readonly<Record<string, unknown>>) => void;
};

const TINTS = { block: 'danger', warn: 'gold' } as const;

export function tintOf({ issues }: DeskFormState, key: string) {
  const issue = issues.get(key);
  return issue && TINTS[issue.level];
}

/** Cells side by side, two to a line where the size of the letters leaves room for that. */
export const Cells = ({ children }: { children: ReactNode }) => <View style={styles.cells}>{children}</View>;

type CellProps = {
  form?: DeskFormState;
  label?: string;
  /** The keys whose issues stand below the controls. */
  issues?: readonly string[];
  /** Takes a line of its own. */
  wide?: boolean;
  note?: string;
  children: ReactNode;
};

/** Two boxes with a sign between them need it. */
const LEAST_WIDTH = 115;

export function Cell({ form, label, issues = [], wide, note, children }: CellProps) {
  const minWidth = LEAST_WIDTH * useTextScale();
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

const BUDGETS = { text: 40, decimal: 6, whole: 4 };

type BoxProps = {
  form: DeskFormState;
  /** The key of the value. */
  at: string;
  /** What screen readers call it; with `captioned` it is shown as well. */
  name: string;
  captioned?: boolean;
  kind: keyof typeof BUDGETS;
  budget?: number;
  unit?: string;
  placeholder?: string;
  /** The key of the issue that colours it, where that is not `at`. */
  issue?: string;
};

export function Box({ form, at, name, captioned, kind, budget, unit, placeholder = '—', issue = at }: BoxProps) {
  const limit = budget || BUDGETS[kind];
  const clean = (text: string) => (kind === 'text' ? text : cleanNumber(text, limit, kind === 'decimal'));
  return (
    <Field
      grow
      aria-label={name}
      label={captioned ? name : undefined}
      numeric={kind !== 'text'}
      unit={unit}
      placeholder={placeholder}
      tint={tintOf(form, issue)}
      value={asText(form.values[at])}
      maxLength={kind === 'text' ? limit : undefined}
      onChangeText={text => form.set({ [at]: clean(text) })}
    />
  );
}

export function Pressure({ form, label, unit }: { form: DeskFormState; label: string; unit?: string }) {
  return (
    <Cell wide form={form} label={label} issues={['bp']}>
      <Box form={form} at="sbp" name="收缩压" kind="whole" budget={3} issue="bp" />
      <Txt color="sub">/</Txt>
      <Box form={form} at="dbp" name="舒张压" kind="whole" budget={3} issue="bp" unit={unit || 'mmHg'} />
    </Cell>
  );
}

type WeeksProps = { form: DeskFormState; label: string; weeks: string; days: string; issue: string };

export function WeeksAndDays({ form, label, weeks, days, issue }: WeeksProps) {
  return (
    <Cell form={form} label={label} issues={[issue]}>
      <Box form={form} at={weeks} name={`${label}（周）`} kind="whole" budget={2} issue={issue} />
      <Txt color="sub">+</Txt>
      <Box form={form} at={days} name={`${label}（天）`} kind="whole" budget={1} issue={issue} />
      <Txt kind="detail">周</Txt>
    </Cell>
  );
}

type ChecksProps = { labels: readonly string[]; chosen: readonly string[]; onToggle: (label: string) => void };

export function Checks({ labels, chosen, onToggle }: ChecksProps) {
  return (
    <View style={styles.checks}>
      {labels.map(label => (
        <Check key={label} label={label} checked={chosen.includes(label)} onChange={() => onToggle(label)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  controls: { minHeight: 46 },
  checks: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
});
