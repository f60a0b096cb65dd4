import { ApiError, OFFLINE_TEXT } from '#/core/server/request';
import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';

export const NOT_ONLINE_TEXT = '这个智能体的服务还没有在网站上线，请稍后再试';

export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The `error` text of a reply; empty when it has none. */
export function errorOf(reply: unknown): string {
  const error = (reply as { error?: unknown } | null)?.error;
  return typeof error === 'string' ? error : '';
}

/** One JSON request to the agent service; null when the reply holds no JSON. A failure's message can be shown. */
export async function call<T = unknown>(path: string, body?: unknown, method?: string): Promise<T | null> {
  const hasBody = body !== undefined;
  let response: Response;
  let text: string;
  try {
    response = await http.fetch(API_BASE + path, {
      method: method ?? (hasBody ? 'POST' : 'GET'),
      headers: { Accept: 'application/json', ...(hasBody ? { 'Content-Type': 'application/json' } : {}) },
      ...(hasBody ? { body: JSON.stringify(body) } : {}),
    });
    text = await response.text();
  } catch {
    throw new ApiError(OFFLINE_TEXT, 0);
  }
  const { ok, status } = response;
  const reply = parseJson(text);
  if (ok) return reply as T | null;
  if (status === 404 && reply === null) throw new ApiError(NOT_ONLINE_TEXT, status);
  throw new ApiError(errorOf(reply) || `加载失败（${status}）`, status);
}
