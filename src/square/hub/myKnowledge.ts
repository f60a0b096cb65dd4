import { asNumber, asText, listOf, oneOf, recordOf } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';

/** A knowledge article that the doctor has contributed: an agent's answer, or an article on the web by its link. */
export type MineEntry = { id: number; title: string; agent: string; kind: 'qa' | 'link'; at: number };

const MAX_ENTRIES = 100;

const readEntry = recordOf(
  {
    id: value => (typeof value === 'number' ? value : undefined),
    title: asText,
    agent: asText,
    kind: oneOf(['qa', 'link'], 'link'),
    at: asNumber,
  },
  ['id'],
);

/** The doctor's contributions, newest first. A change resolves to false if it couldn't be stored. */
export const myKnowledge = liveDocument<readonly MineEntry[]>({
  key: 'qv.kb.mine.v1',
  initial: [],
  read: listOf(readEntry),
});

export function rememberMine(entry: Omit<MineEntry, 'at'>): Promise<boolean> {
  const added = { ...entry, at: Date.now() };
  return myKnowledge.change(list => [added, ...list.filter(({ id }) => id !== entry.id)].slice(0, MAX_ENTRIES));
}

export async function renameMine(id: number, title: string): Promise<boolean> {
  await myKnowledge.load();
  return myKnowledge.change(list =>
    list.some(entry => entry.id === id) ? list.map(entry => (entry.id === id ? { ...entry, title } : entry)) : list,
  );
}

export const forgetMine = (id: number) => myKnowledge.change(list => list.filter(entry => entry.id !== id));
