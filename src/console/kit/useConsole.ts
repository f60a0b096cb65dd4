import { useEffect, useRef, useState } from 'react';
import { confirm, toast, useAsk } from '#/core/controls';
import { failureText } from '#/core/state/failureText';
import { useLoad } from '#/core/state/useLoad';
import { listeners } from '#/platform/listeners';
import type { ConsoleAction } from './action';

/** What the kit's controls need of a screen. */
export type ConsoleScreen = Omit<ReturnType<typeof useConsole<object, unknown>>, 'filter' | 'show'>;

/** An action has changed something; the value is its own screen's `reload`. */
const changed = listeners<() => void>();

/**
 * What every screen of the console does: it loads by its filter, shows every failure in one message, and loads again
 * after each action. `load` is that of the latest render, so it may read a search text that was never submitted.
 */
export function useConsole<Filter extends object, Reply>(first: Filter, load: (filter: Filter) => Promise<Reply>) {
  // Counted, so that choosing the same filter again loads again.
  const [{ filter, turn }, setAsked] = useState({ filter: first, turn: 0 });
  const [message, setMessage] = useState('');
  const [busyWith, setBusyWith] = useState<readonly string[]>([]);
  const [actionsDone, setActionsDone] = useState(0);
  const underWay = useRef(new Map<string, string>());
  const { prompt, sheet } = useAsk();

  const {
    latest,
    loading: awaited,
    reload,
  } = useLoad(String(turn), signal => {
    const loading = load(filter).then(reply => ({ filter, reply }));
    loading.then(
      () => signal.aborted || setMessage(''),
      failure => signal.aborted || fail(failure, '加载失败'),
    );
    return loading;
  });

  // A screen under the open one may count what was changed there.
  useEffect(
    () =>
      changed.add(by => {
        if (by !== reload) void reload();
      }),
    [reload],
  );

  /** Also in a toast: the message stands above the list, which may be far from the button that was pressed. */
  function fail(failure: unknown, fallback: string) {
    const text = failureText(failure, fallback);
    setMessage(text);
    toast(text);
    return false;
  }

  /** Null when the user has called the action off. */
  async function answerTo({ confirm: question, ask }: ConsoleAction): Promise<string | null> {
    if (question && !(await confirm(question.title ?? '确认', question.message))) return null;
    const answer = ask ? await prompt(ask.title, ask.placeholder, ask.secure) : '';
    return ask?.needed && !answer ? null : answer;
  }

  /** True when the action went well. Actions may overlap, but none runs twice at once on the same `subject`. */
  async function perform(action: ConsoleAction, subject = ''): Promise<boolean> {
    const name = `${subject} ${action.label}`;
    const answer = underWay.current.has(name) ? null : await answerTo(action);
    if (answer === null || underWay.current.has(name)) return false;
    underWay.current.set(name, subject);
    setBusyWith([...underWay.current.values()]);
    const done = await action.send(answer).then(
      () => true,
      failure => fail(failure, action.fallback ?? '操作失败'),
    );
    if (done && action.keepsList) {
      setMessage('');
    } else if (done) {
      changed.tell(reload);
      await reload();
      setActionsDone(count => count + 1);
    }
    underWay.current.delete(name);
    setBusyWith([...underWay.current.values()]);
    return done;
  }

  // After a failure the earlier rows are still on show: the next page is the one after theirs.
  const chosen = awaited || !latest ? filter : latest.data.filter;

  return {
    /** What is asked for, as chips and pager show it. */
    filter: chosen,
    show: (change: Partial<Filter>) => setAsked({ filter: { ...chosen, ...change }, turn: turn + 1 }),
    /**
     * The last reply and the filter that it answers, which is another one while the next reply is awaited. Rows take
     * their form and their buttons from this one, or they would act on records of another kind.
     */
    shown: latest?.data,
    /** Changes when a reply to a new choice has come, and not when the same list was loaded again. */
    edition: latest?.key,
    /** Changes when an action has had the list loaded again: another record may now lie under the finger. */
    actionsDone,
    message,
    reload,
    fail,
    perform,
    /** The service is being waited for, by a load or an action, while an earlier reply is on show. */
    waiting: latest !== undefined && (awaited || busyWith.length > 0),
    busy: busyWith.length > 0,
    busyWith,
    /** The prompts' sheet, to be placed once. */
    sheet,
  };
}
