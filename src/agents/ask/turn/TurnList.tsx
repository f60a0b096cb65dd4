import { useSyncExternalStore } from 'react';
import { TurnView, type TurnViewProps } from './TurnView';

/** The only part of the tab that follows the turns; those that haven't changed are not drawn again. */
export function TurnList({ onPhoneAnswer, ...props }: Omit<TurnViewProps, 'turn' | 'running'>) {
  const { turns, running } = useSyncExternalStore(props.conversation.subscribe, props.conversation.get);
  return turns.map(turn => (
    <TurnView
      key={turn.id}
      turn={turn}
      running={running}
      onPhoneAnswer={turn === turns.at(-1) ? onPhoneAnswer : undefined}
      {...props}
    />
  ));
}
