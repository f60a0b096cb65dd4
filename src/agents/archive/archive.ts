import { type AgentTurn, loadTurns } from '#/agents/ask/turns';
import { AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { listOf } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { storage } from '#/platform/storage';
import { type ArchiveRecord, belongsInArchive, type RecordExtra, readRecord, toRecord } from './record';

type Records = readonly ArchiveRecord[];

const SEEDED_KEY = 'qv.qa.archive.seeded.v1';
const MAX_RECORDS = 500;

const stored = liveDocument<Records>({
  key: 'qv.qa.archive.v1',
  initial: [],
  read: json => (Array.isArray(json) ? listOf(readRecord)(json) : null),
});

/** The archive, newest first, for screens that follow it; undefined until it has been read. */
export const archive = liveValue<Records | undefined>(undefined);

stored.subscribe(() => {
  if (archive.get()) archive.set(stored.get());
});

/** The records, each id once (the first given wins), newest first. */
function arrange(records: Records): Records {
  const byId = new Map<string, ArchiveRecord>();
  for (const record of records) if (!byId.has(record.id)) byId.set(record.id, record);
  return [...byId.values()].sort((a, b) => b.at - a.at).slice(0, MAX_RECORDS);
}

/** Takes over the conversations that were stored before there was an archive; once in an installation. */
async function seed() {
  const mark = await storage.get(SEEDED_KEY).catch(() => '1');
  if (mark !== null) return;
  const conversations = await Promise.all(AGENTS.map(recordsOf));
  const saved = await stored.change(records => arrange([...records, ...conversations.flat()]));
  if (saved) await storage.set(SEEDED_KEY, '1').catch(() => {});
}

async function recordsOf(agent: AgentDef): Promise<ArchiveRecord[]> {
  return (await loadTurns(agent)).filter(belongsInArchive).map(turn => toRecord(agent, turn));
}

let opening: Promise<void> | null = null;

async function open() {
  const known = await stored.load();
  await seed();
  archive.set(stored.get());
  if (!known) opening = null;
}

export async function loadArchive(): Promise<Records> {
  opening ??= open();
  await opening;
  return stored.get();
}

/** Keeps a finished turn; one that is there already with the same question, patient and answer stays as it is. */
export async function archiveTurn(agent: AgentDef, turn: AgentTurn, extra?: RecordExtra): Promise<void> {
  if (!belongsInArchive(turn)) return;
  const record = toRecord(agent, turn, extra);
  const records = await loadArchive();
  const held = records.find(({ id }) => id === record.id);
  if (held && (['q', 'a', 'prefix', 'unfinished'] as const).every(key => held[key] === record[key])) return;
  await stored.change(before => arrange([record, ...before]));
}

/** Resolves to whether the change was stored, as clearing does. */
export async function removeRecord(id: string): Promise<boolean> {
  await loadArchive();
  return stored.change(records => records.filter(record => record.id !== id));
}

export async function clearArchive(): Promise<boolean> {
  await loadArchive();
  return stored.change(() => []);
}
