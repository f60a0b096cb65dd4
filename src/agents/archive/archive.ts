import { type AgentTurn, loadTurns } from '#/agents/ask/turns';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { listOf } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { storage } from '#/platform/storage';
import { type ArchiveRecord, belongsInArchive, type RecordExtra, readRecord, toRecord } from './archiveRecord';

type Records = readonly ArchiveRecord[];

const SEEDED_KEY = 'qv.qa.archive.seeded.v1';
const MAX_RECORDS = 500;

const stored = liveDocument<Records>({
  key: 'qv.qa.archive.v1',
  initial: [],
  read: json => (Array.isArray(json) ? listOf(readRecord)(json) : null),
});

/** The archived answers for the screens, newest first. Undefined until they have been read from storage. */
export const archive = liveValue<Records | undefined>(undefined);

stored.subscribe(() => {
  if (archive.get()) archive.set(stored.get());
});

function newestRecords(records: Records): Records {
  const byId = new Map<string, ArchiveRecord>();
  for (const record of records) if (!byId.has(record.id)) byId.set(record.id, record);
  return [...byId.values()].sort((a, b) => b.at - a.at).slice(0, MAX_RECORDS);
}

/** Fills a new archive with the conversations that are already on the phone. This happens only once on each phone. */
async function copyOldConversations() {
  // If the storage can't be read, nothing is copied until the next start of the app.
  const alreadyCopied = await storage.get(SEEDED_KEY).catch(() => '1');
  if (alreadyCopied !== null) return;
  const conversations = await Promise.all(AGENTS.map(recordsFromConversation));
  const saved = await stored.change(records => newestRecords([...records, ...conversations.flat()]));
  if (saved) await storage.set(SEEDED_KEY, '1').catch(() => {});
}

async function recordsFromConversation(agent: AgentDef): Promise<ArchiveRecord[]> {
  return (await loadTurns(agent)).filter(belongsInArchive).map(turn => toRecord(agent, turn));
}

let firstLoad: Promise<void> | null = null;

async function loadFirstTime() {
  const wasRead = await stored.load();
  await copyOldConversations();
  archive.set(stored.get());
  // If the storage couldn't be read, the next call of `loadArchive` tries again.
  if (!wasRead) firstLoad = null;
}

export async function loadArchive(): Promise<Records> {
  firstLoad ??= loadFirstTime();
  await firstLoad;
  return stored.get();
}

/** Stores a question with its answer. Does nothing if the archive already has the same texts. */
export async function archiveTurn(agent: AgentDef, turn: AgentTurn, extra?: RecordExtra): Promise<void> {
  if (!belongsInArchive(turn)) return;
  const record = toRecord(agent, turn, extra);
  const records = await loadArchive();
  const archived = records.find(({ id }) => id === record.id);
  const isArchived =
    archived && (['q', 'a', 'prefix', 'unfinished'] as const).every(key => archived[key] === record[key]);
  if (isArchived) return;
  await stored.change(before => newestRecords([record, ...before.filter(({ id }) => id !== record.id)]));
}

/** Deletes a record. Resolves to true if the change was stored. */
export async function removeRecord(id: string): Promise<boolean> {
  await loadArchive();
  return stored.change(records => records.filter(record => record.id !== id));
}

export async function clearArchive(): Promise<boolean> {
  await loadArchive();
  return stored.change(() => []);
}
