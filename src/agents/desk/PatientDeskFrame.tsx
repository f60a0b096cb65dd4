import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { type DeskValues, hasNameAndValue, scoreText } from '#/agents/deskForm/deskValues';
import { ChoosingContext } from '#/agents/deskForm/fields/Select';
import { CollapsedCard } from '#/bedside/safety/CollapsibleCard';
import { Card, Line, TextLink, Txt } from '#/core/controls';
import { useKeyboard } from '#/core/keyboard/useKeyboard';
import { createDeskFold } from './deskFold';
import { NO_PATIENT } from './deskSummary';

type PatientDeskFrameProps = {
  /** Must not change while this component is on the screen. */
  agentKey: string;
  values: DeskValues;
  summary: string;
  /**
   * The summary without the time since the symptoms began, which changes by itself. If this text changes, the doctor
   * has typed something, and the form soon folds to one line.
   */
  stableSummary: string;
  keyboardHold: boolean;
  title: string;
  /** Says whether the values are sent with the next question. */
  note: string;
  clearLabel: string;
  onClear: () => void;
  children: ReactNode;
};

/** Shows the form for a patient's values, or only its summary, so that the questions below have room. */
export function PatientDeskFrame({
  agentKey,
  values,
  summary,
  stableSummary,
  keyboardHold,
  title,
  note,
  clearLabel,
  onClear,
  children,
}: PatientDeskFrameProps) {
  const [fold] = useState(() => createDeskFold(agentKey));
  const { collapsed, heldOpen } = useSyncExternalStore(fold.subscribe, fold.get);
  const [choosing, setChoosing] = useState(false);
  const entering = useKeyboard().shown || choosing;

  useEffect(() => fold.open(), [fold]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each edit of `values` restarts the wait
  useEffect(
    () => fold.watch({ stableSummary, keyboardHold, entering }),
    [fold, stableSummary, keyboardHold, entering, values],
  );

  if (collapsed || (keyboardHold && !heldOpen)) {
    return (
      <CollapsedCard summary={summary} filled={summary !== NO_PATIENT} onExpand={() => fold.setCollapsed(false)} />
    );
  }
  const scores = values.scores.filter(hasNameAndValue).map(scoreText).join('，');
  return (
    <Card gap={10}>
      <Line gap={20}>
        <Txt kind="strong" grow>
          {title}
        </Txt>
        <TextLink label={clearLabel} color="danger" onPress={onClear} />
        <TextLink label="隐藏" onPress={() => fold.setCollapsed(true)} />
      </Line>
      <ChoosingContext value={setChoosing}>{children}</ChoosingContext>
      {scores ? <Txt kind="detail">{`已算：${scores}`}</Txt> : null}
      <Txt kind="caption">{note}</Txt>
    </Card>
  );
}
