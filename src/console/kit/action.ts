import type { ButtonKind } from '#/core/controls';

/** A button of the console: what it asks first, and what it sends. */
export type ConsoleAction = {
  label: string;
  kind?: ButtonKind;
  disabled?: boolean;
  /** To be answered with yes; the title is "确认" unless one is named. */
  confirm?: { title?: string; message: string };
  /** Asks for the text that `send` gets. An empty one is sent too, unless it is `needed`. */
  ask?: { title: string; placeholder: string; secure?: boolean; needed?: boolean };
  send: (answer: string) => Promise<unknown>;
  /** Said of a failure that has no message; "操作失败" when absent. */
  fallback?: string;
  /** The screen does not load again afterwards. */
  keepsList?: boolean;
};

/** The actions that are on offer, of a list in which the others stand as `false`. */
export const availableActions = (...actions: (ConsoleAction | false)[]) => actions.filter(action => action !== false);
