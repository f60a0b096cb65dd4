import { useDeferredValue, useSyncExternalStore } from 'react';
import { isRecentTurn } from '#/agents/ask/turns';
import { useNow } from '#/core/time/useNow';
import { TurnView, type TurnViewProps } from './TurnView';

/** The tab opens at its end: these are drawn at once, the older ones when there is time. */
const FIRST_DRAWN = 2;

type TurnListProps = Omit<TurnViewProps, 'turn' | 'current' | 'running' | 'question'> & {
  lastQuestion: TurnViewProps['question'];
};

/** The only part of the tab that follows the turns; those that haven't changed are not drawn again. */
export function TurnList({ lastQuestion, ...props }: TurnListProps) {
  const { turns, loaded, running } = useSyncExternalStore(props.conversation.subscribe, props.conversation.get);
  const now = useNow();
  const drawn = useDeferredValue(loaded, false) ? turns : turns.slice(-FIRST_DRAWN);
  return drawn.map(turn => (
    <TurnView
      key={turn.id}
      turn={turn}
      current={isRecentTurn(turn, now)}
      running={running}
      question={turn === turns.at(-1) ? lastQuestion : undefined}
      {...props}
    />
  ));
}
