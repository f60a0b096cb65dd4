import type { DoseNote } from '#/core/agents/client/records';
import { asText } from '#/core/state/json';

const MAX_SITE_NOTES = 12;
const MAX_DRUG_LENGTH = 30;
const MAX_TEXT_LENGTH = 200;
const RANK = { danger: 0, warn: 1, info: 2, avoided: 3 };

export const localNote = (level: DoseNote['level'], drug: string, text: string): DoseNote => ({
  level,
  drug,
  text,
  from: 'local',
});

export const isSameNote = (note: DoseNote, { drug, text }: DoseNote) => note.drug === drug && note.text === text;

export const gravestFirst = (notes: readonly DoseNote[]) => [...notes].sort((a, b) => RANK[a.level] - RANK[b.level]);

export function siteDoseNotes(raw: unknown): DoseNote[] {
  if (!Array.isArray(raw)) return [];
  return raw
    .filter(entry => typeof entry?.text === 'string' && entry.text.trim())
    .slice(0, MAX_SITE_NOTES)
    .map(({ level, drug, text }) => ({
      level: level === 'danger' || level === 'warn' ? level : 'info',
      drug: asText(drug).slice(0, MAX_DRUG_LENGTH),
      text: text.slice(0, MAX_TEXT_LENGTH),
      from: 'site',
    }));
}

/** Joins the dose warnings of server and phone. If both warn of a drug at the same level, only the server's stays. */
export function mergeDoseNotes(site: readonly DoseNote[] | null | undefined, local: readonly DoseNote[]): DoseNote[] {
  const isNew = ({ drug, level }: DoseNote) => !site?.some(note => drug && note.drug === drug && note.level === level);
  return gravestFirst([...(site ?? []), ...local.filter(isNew)]);
}
