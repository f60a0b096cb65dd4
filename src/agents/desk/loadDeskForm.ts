import { asDeskForm, type DeskForm } from '#/agents/deskForm/deskForm';
import type { AgentDef } from '#/core/agents/registry/types';
import { exchange } from '#/core/server/request';
import { asRecord, asText, isRecord, parseJson } from '#/core/state/json';
import { storage } from '#/platform/storage';

const TIMEOUT_MS = { withCache: 4000, withoutCache: 10_000 };

/** How long the desk waits for its first form. The download may take longer: it then serves the next opening. */
const PATIENCE_MS = 8000;

const keyOf = ({ id }: AgentDef) => `qv-pack-${id}`;

const storedPack = async (agent: AgentDef) =>
  asRecord(parseJson((await storage.get(keyOf(agent)).catch(() => null)) ?? ''));

/** The agent's desk form as last received: null stands for the minimal desk, and undefined where none ever came. */
export async function storedDeskForm(agent: AgentDef): Promise<DeskForm | null | undefined> {
  if (agent.role) return null;
  const { body } = await storedPack(agent);
  return body ? asDeskForm(body) : undefined;
}

async function currentBody(agent: AgentDef): Promise<unknown> {
  const cached = await storedPack(agent);
  const knownTag = asText(cached.etag);
  try {
    const reply = await exchange(`${agent.api}/patient-fields`, {
      headers: { Accept: 'application/json', ...(knownTag && { 'If-None-Match': knownTag }) },
      timeoutMs: cached.body ? TIMEOUT_MS.withCache : TIMEOUT_MS.withoutCache,
    });
    const body = reply.ok ? parseJson(reply.text()) : null;
    if (!isRecord(body)) return cached.body;
    const versionTag = typeof body.version === 'string' && body.version && `"pf-${body.version}"`;
    // A refused body is kept too: a desk form that the service has switched off must not come back without a network.
    await storage
      .set(keyOf(agent), JSON.stringify({ etag: reply.header('etag') || versionTag || knownTag, body }))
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

/** The service's desk form, else the one last received, else the one `atHand`. Never rejects. */
export function loadDeskForm(agent: AgentDef, atHand: DeskForm | null): Promise<DeskForm | null> {
  return new Promise(resolve => {
    if (agent.role) return resolve(null);
    const timer = setTimeout(() => resolve(atHand), PATIENCE_MS);
    void sharedBody(agent).then(body => {
      clearTimeout(timer);
      resolve(asDeskForm(body));
    });
  });
}
