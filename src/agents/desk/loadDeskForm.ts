import { asDeskForm, type DeskForm } from '#/agents/deskForm/deskForm';
import type { AgentDef } from '#/core/agents/registry/types';
import { fetchReply } from '#/core/server/request';
import { asRecord, asText, isRecord, parseJson } from '#/core/state/json';
import { storage } from '#/platform/storage';

const TIMEOUT_MS = { withCache: 4000, withoutCache: 10_000 };

/** How long the screen waits for the form from the service. A form that arrives later is used the next time. */
const MAX_WAIT_MS = 8000;

/** An agent with a `role` has no service that could send a form. So it has the standard form with five fields. */
const hasMinimalDesk = ({ role }: AgentDef) => role !== undefined;

const storageKey = ({ id }: AgentDef) => `qv-pack-${id}`;

const storedReply = async (agent: AgentDef) =>
  asRecord(parseJson((await storage.get(storageKey(agent)).catch(() => null)) ?? ''));

/** The agent's form as last received. Null if the agent uses the standard form, undefined if none was ever received. */
export async function storedDeskForm(agent: AgentDef): Promise<DeskForm | null | undefined> {
  if (hasMinimalDesk(agent)) return null;
  const { body } = await storedReply(agent);
  return body ? asDeskForm(body) : undefined;
}

/** Makes an ETag from the version of a form, for replies without an ETag header. */
const tagOfVersion = (version: unknown) => typeof version === 'string' && version && `"pf-${version}"`;

/** Downloads an agent's patient form. If there is no newer one or the download fails, returns the one on the phone. */
async function newestBody(agent: AgentDef): Promise<unknown> {
  const cached = await storedReply(agent);
  const cachedTag = asText(cached.etag);
  try {
    const reply = await fetchReply(`${agent.api}/patient-fields`, {
      headers: { Accept: 'application/json', ...(cachedTag && { 'If-None-Match': cachedTag }) },
      timeoutMs: cached.body ? TIMEOUT_MS.withCache : TIMEOUT_MS.withoutCache,
    });
    const body = reply.ok ? parseJson(reply.text()) : null;
    if (!isRecord(body)) return cached.body;
    const etag = reply.header('etag') || tagOfVersion(body.version) || cachedTag;
    // The service can switch an agent's form off. That reply is stored, too, so that the old form isn't used offline.
    await storage.set(storageKey(agent), JSON.stringify({ etag, body })).catch(() => {});
    return body;
  } catch {
    return cached.body;
  }
}

const runningRequests = new Map<string, Promise<unknown>>();

/** An agent loads its form twice at once: for the selected patient and for anybody else. One request is enough. */
function newestBodyOnce(agent: AgentDef): Promise<unknown> {
  const body = runningRequests.get(agent.id) ?? newestBody(agent).finally(() => runningRequests.delete(agent.id));
  runningRequests.set(agent.id, body);
  return body;
}

/** Returns the service's newest form or, if that fails or takes too long, the form on the phone. Never rejects. */
export function loadDeskForm(agent: AgentDef, storedForm: DeskForm | null): Promise<DeskForm | null> {
  return new Promise(resolve => {
    if (hasMinimalDesk(agent)) return resolve(null);
    const timer = setTimeout(() => resolve(storedForm), MAX_WAIT_MS);
    void newestBodyOnce(agent).then(body => {
      clearTimeout(timer);
      resolve(asDeskForm(body));
    });
  });
}
