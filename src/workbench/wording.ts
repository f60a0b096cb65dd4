import type { AgentDef } from '#/core/agents/registry/types';
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { joinNonEmpty } from '#/core/text/joinTexts';

export type Sex = 'M' | 'F' | '';

export const SEX_WORDS: Readonly<Record<Sex, string>> = { M: '男', F: '女', '': '' };

export const wrapIfNotEmpty = (before: string, text: string, after = ''): string => (text ? before + text + after : '');

/** Returns age and sex, such as "64岁男". If the age is missing or 0, `babyAge` replaces it: "3周女". */
export const ageAndSex = ({ age, sex }: { age: string; sex: Sex }, separator = '', babyAge = ''): string =>
  joinNonEmpty(separator, [(Number(age) === 0 && babyAge) || wrapIfNotEmpty('', age.trim(), '岁'), SEX_WORDS[sex]]);

export const subName = (agent: AgentDef | undefined, key: string): string | undefined =>
  agent?.tax.subs.find(sub => sub.key === key)?.label;

/** Returns the specialty's name for a heading. Empty for the general pack, whose name is "其他" (other). */
export const packHeading = (pack: SpecialtyPack): string => (pack.id === 'general' ? '' : pack.name);
