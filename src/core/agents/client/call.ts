import { errorOf, request } from '#/core/server/request';

export const NOT_ONLINE_TEXT = '这个智能体的服务还没有在网站上线，请稍后再试';

/** What is sent to an agent may pass through a language model before it is answered. */
const SENDING_TIMEOUT_MS = 90_000;

const refusalText = (status: number, reply: unknown) =>
  status === 404 && reply === null ? NOT_ONLINE_TEXT : errorOf(reply) || `加载失败（${status}）`;

/** A request in the agent service's wording. */
export const call = (path: string, json?: unknown, method?: string) =>
  request(path, {
    method,
    json,
    refusalText,
    timeoutMs: json === undefined ? undefined : SENDING_TIMEOUT_MS,
  });
