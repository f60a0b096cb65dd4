import type { AgentDef } from '#/agents/registry/types';
import { asDeskForm, type DeskForm } from '#/bedside/deskForm/deskForm';
import { exchange } from '#/core/server/request';
import { asRecord, asText, isRecord, parseJson } from '#/core/state/json';
import { storage } from '#/platform/storage';

const TIMEOUT_MS = { withCache: 4000, withoutCache: 10_000 };

/** How long the desk waits. A first download may take longer: it then serves the next opening. */
const PATIENCE_MS = 8000;

async function currentBody({ id, api }: AgentDef): Promise<unknown> {
  const key = `qv-pack-${id}`;
  const cached = asRecord(parseJson((await storage.get(key).catch(() => null)) ?? ''));
  const knownTag = asText(cached.etag);
  try {
    const reply = await exchange(`${api}/patient-fields`, {
      headers: { Accept: 'application/json', ...(knownTag && { 'If-None-Match': knownTag }) },
      timeoutMs: cached.body ? TIMEOUT_MS.withCache : TIMEOUT_MS.withoutCache,
    });
    const body = reply.ok ? parseJson(reply.text()) : null;
    if (!isRecord(body)) return cached.body;
    const versionTag = typeof body.version === 'string' && body.version && `"pf-${body.version}"`;
    // A refused body is kept too: a desk form that the service has switched off must not come back without a network.
    await storage
      .set(key, JSON.stringify({ etag: reply.header('etag') || versionTag || knownTag, body }))
      .catch(() => {});
    return body;
  } catch {
    return cached.body;
  }
}

const underWay = new Map<string, Promise<unknown>>();

/** The desks of a ward patient and of nobody open together, and need the same. */
function sharedBody(agent: AgentDef): Promise<unknown> {
  const body = underWay.get(agent.id) ?? currentBody(agent).finally(() => underWay.delete(agent.id));
  underWay.set(agent.id, body);
  return body;
}

/** The agent's desk form: the service's, else the one last received. Never rejects: null stands for the minimal desk. */
export function loadDeskForm(agent: AgentDef): Promise<DeskForm | null> {
  return new Promise(resolve => {
    if (agent.role) return resolve(null);
    const timer = setTimeout(() => resolve(null), PATIENCE_MS);
    void sharedBody(agent).then(body => {
      clearTimeout(timer);
      resolve(asDeskForm(body));
    });
  });
}
