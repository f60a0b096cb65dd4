import { useDeferredValue, useSyncExternalStore } from 'react';
import { isRecentTurn } from '#/agents/ask/turns';
import { useNow } from '#/core/time/useNow';
import { TurnView, type TurnViewProps } from './TurnView';

/** The last questions are drawn first, because the tab opens at its end. The older ones follow when there is time. */
const DRAWN_FIRST = 2;

type TurnListProps = Omit<TurnViewProps, 'turn' | 'isRecent' | 'running' | 'question'> & {
  lastQuestion: TurnViewProps['question'];
};

/** Lists the questions and answers. Only this part of the tab is drawn again while an answer grows. */
export function TurnList({ lastQuestion, ...props }: TurnListProps) {
  const { turns, loaded, running } = useSyncExternalStore(props.conversation.subscribe, props.conversation.get);
  const now = useNow();
  const drawn = useDeferredValue(loaded, false) ? turns : turns.slice(-DRAWN_FIRST);
  return drawn.map(turn => (
    <TurnView
      key={turn.id}
      turn={turn}
      isRecent={isRecentTurn(turn, now)}
      running={running}
      question={turn === turns.at(-1) ? lastQuestion : undefined}
      {...props}
    />
  ));
}
