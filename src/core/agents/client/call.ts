import { errorTextOf, request } from '#/core/server/request';

export const NOT_ONLINE_TEXT = '这个智能体的服务还没有在网站上线，请稍后再试';

/** The timeout of requests with a body. It is long, because the service may have to wait for a language model. */
const SENDING_TIMEOUT_MS = 90_000;

const refusalText = (status: number, reply: unknown) =>
  status === 404 && reply === null ? NOT_ONLINE_TEXT : errorTextOf(reply) || `加载失败（${status}）`;

/** Sends a request to the agent service. Its errors have a message that can be shown to the doctor. */
export const call = (path: string, json?: unknown, method?: string) =>
  request(path, { method, json, refusalText, timeoutMs: json === undefined ? undefined : SENDING_TIMEOUT_MS });
