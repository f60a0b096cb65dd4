import type { AgentDef } from '#/core/agents/registry/types';
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { joinNonEmpty } from '#/core/text/joinTexts';

export type Sex = 'M' | 'F' | '';

export const SEX_WORDS: Readonly<Record<Sex, string>> = { M: '男', F: '女', '': '' };

/** A text between its lead and its end; nothing without the text. */
export const wrapIfNotEmpty = (lead: string, text: string, end = ''): string => (text ? lead + text + end : '');

/** "64岁男", for a baby "3周女", or as much of it as is known. */
export const ageAndSex = ({ age, sex }: { age: string; sex: Sex }, separator = '', babyAge = ''): string =>
  joinNonEmpty(separator, [(Number(age) === 0 && babyAge) || wrapIfNotEmpty('', age.trim(), '岁'), SEX_WORDS[sex]]);

/** A sub-specialty's label among an agent's; none for a key that it doesn't have. */
export const subName = (agent: AgentDef | undefined, key: string): string | undefined =>
  agent?.tax.subs.find(sub => sub.key === key)?.label;

/** What a heading calls a specialty. The general pack's name is an answer in a list, and heads nothing. */
export const packHeading = (pack: SpecialtyPack): string => (pack.id === 'general' ? '' : pack.name);
