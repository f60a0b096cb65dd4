import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { type DeskValues, isScore, scoreText } from '#/agents/deskForm/deskValues';
import { ChoosingContext } from '#/agents/deskForm/fields/Select';
import { FoldedCard } from '#/bedside/safety/FoldCard';
import { Card, Line, TextLink, Txt } from '#/core/controls';
import { useKeyboard } from '#/core/keyboard/useKeyboard';
import { deskFold } from './deskFold';
import { NO_PATIENT } from './deskSummary';

type PatientDeskFrameProps = {
  /** Fixed for the frame's life. */
  agentKey: string;
  values: DeskValues;
  summary: string;
  /** What the summary says, without what the clock moves; the desk folds when this changes. */
  gist: string;
  keyboardHold: boolean;
  title: string;
  /** What becomes of the values. */
  note: string;
  clearLabel: string;
  onClear: () => void;
  children: ReactNode;
};

/** Holds a desk's fields and keeps them out of the way of the questions. */
export function PatientDeskFrame({
  agentKey,
  values,
  summary,
  gist,
  keyboardHold,
  title,
  note,
  clearLabel,
  onClear,
  children,
}: PatientDeskFrameProps) {
  const [fold] = useState(() => deskFold(agentKey));
  const { collapsed, heldOpen } = useSyncExternalStore(fold.subscribe, fold.get);
  const [choosing, setChoosing] = useState(false);
  const entering = useKeyboard().shown || choosing;

  useEffect(() => fold.open(), [fold]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an edit that the summary doesn't show also restarts the wait
  useEffect(() => fold.watch({ gist, keyboardHold, entering }), [fold, gist, keyboardHold, entering, values]);

  if (collapsed || (keyboardHold && !heldOpen)) {
    return <FoldedCard summary={summary} filled={summary !== NO_PATIENT} onExpand={() => fold.setCollapsed(false)} />;
  }
  const scores = values.scores.filter(isScore).map(scoreText).join('，');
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
