import { bodyOf, failure, json } from '../../replies';
import type { Handler, Routes } from '../../types';

export type Body = Record<string, unknown>;

/** Every route of the administration goes through this: the gate in the app protects nothing. */
export function staffOnly(routes: Routes): Routes {
  const guarded =
    (handler: Handler): Handler =>
    (request, context) => {
      if (!context.account) return failure(401, '请先登录');
      return context.account.staff ? handler(request, context) : failure(403, '需要管理员权限');
    };
  return Object.fromEntries(Object.entries(routes).map(([route, handler]) => [route, guarded(handler)]));
}

/** Changes something; it answers with a response only when there is more to say than that it went well. */
export type Action<Subject = Body> = (subject: Subject, body: Body) => unknown;

const answer = (outcome: unknown) => (outcome instanceof Response ? outcome : json({ ok: true }));

/** Answers a request by the action that its body names. */
export const byAction =
  (actions: Record<string, Action>): Handler =>
  async request => {
    const body = await bodyOf(request);
    const name = String(body.action);
    return Object.hasOwn(actions, name) ? answer(actions[name]!(body, body)) : failure(400, '未知操作');
  };

/** Actions on the record that `find` takes from the body. */
export function about<Subject>(
  find: (body: Body) => Subject | undefined,
  actions: Record<string, Action<NoInfer<Subject>>>,
): Record<string, Action> {
  const onFound = (act: Action<Subject>) => (body: Body) => {
    const subject = find(body);
    return subject ? act(subject, body) : failure(404, '这条记录不存在');
  };
  return Object.fromEntries(Object.entries(actions).map(([name, act]) => [name, onFound(act)]));
}

/** An action that sets fields of its record. */
export const sets =
  <Subject extends object>(fields: Partial<NoInfer<Subject>>): Action<Subject> =>
  subject =>
    Object.assign(subject, fields);

export const withId = <Item extends { id: number }>(list: readonly Item[], id: unknown) =>
  list.find(item => item.id === Number(id));

export const refusal = (error: string) => json({ ok: false, error });

/** The page of a list that the query asks for. */
export function pageOf<Item>(
  found: readonly Item[],
  query: URLSearchParams,
  limit: number,
  show: (item: Item) => object,
) {
  const page = Math.max(1, Number(query.get('page')) || 1);
  const items = found.slice((page - 1) * limit, page * limit).map(show);
  return { items, total: found.length, limit, pages: Math.max(1, Math.ceil(found.length / limit)) };
}

/** Whether one of the texts holds the query's search text. */
export const holds = (query: URLSearchParams, ...texts: string[]) =>
  texts.some(text => text.toLowerCase().includes((query.get('q') ?? '').trim().toLowerCase()));
