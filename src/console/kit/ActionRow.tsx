/*
 * Draws a row of small buttons for a record's actions and passes the pressed one, with the
 * record's subject, to `perform`.
 */
import { Actions, Button } from '#/core/controls';
import type { ConsoleAction } from './action';
import type { ConsoleScreen } from './useConsole';

type ActionRowProps = {
  /**
   * Labels serve as React keys, so they must differ within a row.
   */
  actions: readonly ConsoleAction[];
  /** Identifies the record that the actions change. */
  subject: string;
  perform: ConsoleScreen['perform'];
  /**
   * Disables the whole row, whatever the single actions say.
   */
  disabled?: boolean;
};

export function ActionRow({ actions, subject, perform, disabled }: ActionRowProps) {
  return (
    <Actions>
      {actions.map(action => (
        <Button
          key={action.label}
          small
          label={action.label}
          kind={action.kind}
          disabled={disabled || action.disabled}
          onPress={() => perform(action, subject)}
        />
      ))}
    </Actions>
  );
}
