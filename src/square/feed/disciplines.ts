import type { AgentDef } from '#/core/agents/registry/types';
import { DISCIPLINES, STOP_WORDS } from './disciplineTable';
import type { OrbiscaEntry } from './entry';

type Words = readonly string[];
type Titles = Pick<OrbiscaEntry, 'title' | 'title_zh' | 'title_en'>;

export function wordsFor(agentId: string, subKey: string, subLabel: string): Words {
  return (
    DISCIPLINES[agentId]?.subs[subKey] ??
    subLabel.split(/[·/、\s与和]+/).filter(word => word.length >= 2 && !STOP_WORDS.includes(word))
  );
}

export const disciplineWords = (agentId: string): Words => DISCIPLINES[agentId]?.any ?? [];

export const disciplineGate = (agentId: string): Words | undefined =>
  DISCIPLINES[agentId]?.gate ? disciplineWords(agentId) : undefined;

/** Whether one of the words stands in the entry's titles. Latin ones count only whole: "ICU" is not in "PICU". */
export function orbiscaHits({ title = '', title_zh = '', title_en = '' }: Titles, words: Words): boolean {
  const text = `${title} ${title_zh} ${title_en}`.toLowerCase();
  const latinWords = text.split(/[^a-z0-9]+/);
  return words.some(written => {
    const word = written.toLowerCase();
    if (/^[a-z0-9]+$/.test(word)) return latinWords.includes(word);
    // An acidosis is no poisoning.
    if (word === '中毒') return text.replaceAll('酸中毒', '').includes(word);
    return word !== '' && text.includes(word);
  });
}

/** The agent's sub-directions, the doctor's own first. */
export function ownFirst({ tax: { subs } }: AgentDef, own: readonly string[]) {
  return [...subs.filter(({ key }) => own.includes(key)), ...subs.filter(({ key }) => !own.includes(key))];
}

/** Each entry once: under the first sub-direction that it hits, else in an untitled section of the whole discipline. */
export function specSections<Entry extends Titles>(
  agent: AgentDef,
  entries: readonly Entry[],
  chosenSub: string,
  own: readonly string[],
) {
  const gate = disciplineGate(agent.id);
  const unplaced = new Set(gate ? entries.filter(entry => orbiscaHits(entry, gate)) : entries);

  function section(key: string, label: string, words: Words) {
    const items = [...unplaced].filter(entry => orbiscaHits(entry, words));
    for (const item of items) unplaced.delete(item);
    return { key, label, items };
  }

  const sections = ownFirst(agent, own)
    .filter(({ key }) => !chosenSub || key === chosenSub)
    .map(({ key, label }) => section(key, label, wordsFor(agent.id, key, label)));
  if (!chosenSub) sections.unshift(section('all', '', disciplineWords(agent.id)));
  return sections.filter(({ items }) => items.length > 0);
}
