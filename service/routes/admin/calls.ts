import { bodyOf, failure, json } from '../../replies';
import type { Handler, Routes } from '../../types';

export type Body = Record<string, unknown>;

/** Lets only the staff use these routes. Others don't see the administration screens, but could send the requests. */
export function staffOnly(routes: Routes): Routes {
  const ifStaff =
    (handler: Handler): Handler =>
    (request, context) => {
      if (!context.account) return failure(401, '请先登录');
      return context.account.staff ? handler(request, context) : failure(403, '需要管理员权限');
    };
  return Object.fromEntries(Object.entries(routes).map(([route, handler]) => [route, ifStaff(handler)]));
}

/** An administrator's action, such as hiding a post. If it returns no response, the service replies `{ ok: true }`. */
export type Action<Subject = Body> = (subject: Subject, body: Body) => unknown;

const replyTo = (outcome: unknown) => (outcome instanceof Response ? outcome : json({ ok: true }));

/** Runs the action that the request's body names. */
export const byAction =
  (actions: Record<string, Action>): Handler =>
  async request => {
    const body = await bodyOf(request);
    const name = String(body.action);
    return Object.hasOwn(actions, name) ? replyTo(actions[name]!(body, body)) : failure(400, '未知操作');
  };

/** Runs an action on the record that the request is about, such as a post. If there is none, replies with an error. */
export function onRecord<Subject>(
  find: (body: Body) => Subject | undefined,
  actions: Record<string, Action<NoInfer<Subject>>>,
): Record<string, Action> {
  const onFound = (action: Action<Subject>) => (body: Body) => {
    const subject = find(body);
    return subject ? action(subject, body) : failure(404, '这条记录不存在');
  };
  return Object.fromEntries(Object.entries(actions).map(([name, action]) => [name, onFound(action)]));
}

/** Makes an action that changes these fields of its record, for example `{ status: 'hidden' }`. */
export const setFields =
  <Subject extends object>(fields: Partial<NoInfer<Subject>>): Action<Subject> =>
  subject =>
    Object.assign(subject, fields);

export const findById = <Item extends { id: number }>(list: readonly Item[], id: unknown) =>
  list.find(item => item.id === Number(id));

export const refuse = (error: string) => json({ ok: false, error });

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

export const matchesSearch = (query: URLSearchParams, ...texts: string[]) =>
  texts.some(text => text.toLowerCase().includes((query.get('q') ?? '').trim().toLowerCase()));
