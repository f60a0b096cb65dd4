import type { ButtonKind } from '#/core/controls';

/** An action that the app's own staff can start with a button, such as deleting a user. */
export type ConsoleAction = {
  label: string;
  kind?: ButtonKind;
  disabled?: boolean;
  /** A question that the user must confirm first. Its title is "确认" unless `title` is given. */
  confirm?: { title?: string; message: string };
  /** Asks the user for a text and passes it to `send`. If `needed` is true, an empty text cancels the action. */
  ask?: { title: string; placeholder: string; secure?: boolean; needed?: boolean };
  send: (answer: string) => Promise<unknown>;
  /** Shown if the action fails without a message. The default is "操作失败". */
  fallback?: string;
  /** True if the list isn't loaded again after the action. */
  keepsList?: boolean;
};

/** Leaves out each `false`. Callers write `condition && action` for an action that isn't always possible. */
export const availableActions = (...actions: (ConsoleAction | false)[]) => actions.filter(action => action !== false);
