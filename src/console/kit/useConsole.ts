import { useEffect, useRef, useState } from 'react';
import { confirm, toast, useAsk } from '#/core/controls';
import { failureText } from '#/core/state/failureText';
import { useLoad } from '#/core/state/useLoad';
import { createListeners } from '#/platform/listeners';
import type { ConsoleAction } from './action';

/** The part of `useConsole` that all staff screens need for their shared controls, such as the list and its buttons. */
export type ConsoleScreen = Omit<ReturnType<typeof useConsole<object, unknown>>, 'filter' | 'filterBy'>;

/**
 * Tells the other staff screens to load their data again after an action. The event contains the `reload` function of
 * the screen with the action, so that this screen can ignore its own event.
 */
const dataChanges = createListeners<() => void>();

/**
 * Loads the data of a staff screen when its filter is chosen and after each action. All failures appear in one message.
 * `load` may use values of the latest render, for example a search text that the user hasn't submitted yet.
 */
export function useConsole<Filter extends object, Reply>(
  firstFilter: Filter,
  load: (filter: Filter) => Promise<Reply>,
) {
  // Each choice gets a new number, so that choosing the same filter again loads again.
  const [{ filter, choiceNumber }, setChoice] = useState({ filter: firstFilter, choiceNumber: 0 });
  const [message, setMessage] = useState('');
  const [busySubjects, setBusySubjects] = useState<readonly string[]>([]);
  const [actionsThatMovedRows, setActionsThatMovedRows] = useState(0);
  /** The names of the running actions, each with the id of the record that the action changes. */
  const runningActions = useRef(new Map<string, string>());
  const { prompt, sheet } = useAsk();

  const { latest, loading, reload } = useLoad(String(choiceNumber), signal => {
    const result = load(filter).then(reply => ({ filter, reply }));
    result.then(
      () => signal.aborted || setMessage(''),
      failure => signal.aborted || showFailure(failure, '加载失败'),
    );
    return result;
  });

  // This screen may show numbers that an action on another screen has changed.
  useEffect(
    () =>
      dataChanges.add(finishedReload => {
        if (finishedReload !== reload) void reload();
      }),
    [reload],
  );

  /** Shows the failure above the list and in a toast, because the top of the list may be out of sight. */
  function showFailure(failure: unknown, fallback: string) {
    const text = failureText(failure, fallback);
    setMessage(text);
    toast(text);
    return false;
  }

  /** Shows the questions of the action. Returns the typed answer, or null if the user cancels. */
  async function askUser({ confirm: question, ask }: ConsoleAction): Promise<string | null> {
    if (question && !(await confirm(question.title ?? '确认', question.message))) return null;
    const answer = ask ? await prompt(ask.title, ask.placeholder, ask.secure) : '';
    return ask?.needed && !answer ? null : answer;
  }

  /** Returns true if the action succeeded. The same action never runs twice at once on the same `subject`. */
  async function perform(action: ConsoleAction, subject = ''): Promise<boolean> {
    const name = `${subject} ${action.label}`;
    const answer = runningActions.current.has(name) ? null : await askUser(action);
    if (answer === null || runningActions.current.has(name)) return false;
    runningActions.current.set(name, subject);
    setBusySubjects([...runningActions.current.values()]);
    const succeeded = await action.send(answer).then(
      () => true,
      failure => showFailure(failure, action.fallback ?? '操作失败'),
    );
    if (succeeded && action.keepsList) {
      setMessage('');
    } else if (succeeded) {
      dataChanges.notify(reload);
      await reload();
      setActionsThatMovedRows(count => count + 1);
    }
    runningActions.current.delete(name);
    setBusySubjects([...runningActions.current.values()]);
    return succeeded;
  }

  // After a failed load the earlier rows stay on the screen, so "next page" must mean the page after these rows.
  const shownFilter = loading || !latest ? filter : latest.data.filter;

  return {
    /** The filter that the chips and the pager show. */
    filter: shownFilter,
    filterBy: (change: Partial<Filter>) =>
      setChoice({ filter: { ...shownFilter, ...change }, choiceNumber: choiceNumber + 1 }),
    /**
     * The data on the screen, with the filter for which they were loaded. Rows must choose their buttons by
     * `latest.filter`, because `filter` changes as soon as the user chooses another one, before the new rows arrive.
     */
    latest: latest?.data,
    /** The list begins at the top again when this key changes: when rows for a newly chosen filter arrive. */
    shownFilterKey: latest?.key,
    actionsThatMovedRows,
    message,
    reload,
    showFailure,
    perform,
    /** True if the screen already shows data while new data are loading or an action is running. */
    waiting: latest !== undefined && (loading || busySubjects.length > 0),
    busy: busySubjects.length > 0,
    busySubjects,
    /** The sheet in which the user types the text for an action. Each screen must render it once. */
    sheet,
  };
}
