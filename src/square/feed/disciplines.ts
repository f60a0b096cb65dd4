import type { AgentDef } from '#/core/agents/registry/types';
import { DISCIPLINES, STOP_WORDS } from './disciplineTable';
import type { OrbiscaEntry } from './entry';

type Words = readonly string[];
type Titles = Pick<OrbiscaEntry, 'title' | 'title_zh' | 'title_en'>;

/** Separates the words in the name of a subspecialty. 与 and 和 mean "and". */
const SEPARATOR = /[·/、\s与和]+/;

export function wordsFor(agentId: string, subKey: string, subLabel: string): Words {
  const listedWords = DISCIPLINES[agentId]?.subs[subKey];
  if (listedWords) return listedWords;
  return subLabel.split(SEPARATOR).filter(word => word.length >= 2 && !STOP_WORDS.includes(word));
}

export const disciplineWords = (agentId: string): Words => DISCIPLINES[agentId]?.any ?? [];

export const disciplineGate = (agentId: string): Words | undefined =>
  DISCIPLINES[agentId]?.gate ? disciplineWords(agentId) : undefined;

/** True if a title contains one of the words. A Latin word must stand alone: "ICU" isn't found in "PICU". */
export function orbiscaHits({ title = '', title_zh = '', title_en = '' }: Titles, words: Words): boolean {
  const text = `${title} ${title_zh} ${title_en}`.toLowerCase();
  const latinWords = text.split(/[^a-z0-9]+/);
  return words.some(listedWord => {
    const word = listedWord.toLowerCase();
    const isLatinWord = /^[a-z0-9]+$/.test(word);
    if (isLatinWord) return latinWords.includes(word);
    // 酸中毒 (acidosis) contains 中毒 (poisoning), but is none.
    if (word === '中毒') return text.replaceAll('酸中毒', '').includes('中毒');
    return word !== '' && text.includes(word);
  });
}

export function doctorsSubsFirst({ tax: { subs } }: AgentDef, doctorsSubs: readonly string[]) {
  const isDoctors = ({ key }: { key: string }) => doctorsSubs.includes(key);
  return [...subs.filter(isDoctors), ...subs.filter(sub => !isDoctors(sub))];
}

/** Groups news by the first subspecialty that matches. News about the whole specialty has a group without a title. */
export function specSections<Entry extends Titles>(
  agent: AgentDef,
  entries: readonly Entry[],
  chosenSub: string,
  doctorsSubs: readonly string[],
) {
  const requiredWords = disciplineGate(agent.id);
  const unsorted = new Set(requiredWords ? entries.filter(entry => orbiscaHits(entry, requiredWords)) : entries);

  function moveToSection(key: string, label: string, words: Words) {
    const items = [...unsorted].filter(entry => orbiscaHits(entry, words));
    for (const item of items) unsorted.delete(item);
    return { key, label, items };
  }

  const subsections = doctorsSubsFirst(agent, doctorsSubs)
    .filter(({ key }) => !chosenSub || key === chosenSub)
    .map(({ key, label }) => moveToSection(key, label, wordsFor(agent.id, key, label)));
  const sectionOfOthers = chosenSub ? [] : [moveToSection('all', '', disciplineWords(agent.id))];
  return [...sectionOfOthers, ...subsections].filter(({ items }) => items.length > 0);
}
