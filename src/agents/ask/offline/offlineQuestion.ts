import { isAboutChild } from '#/agents/ask/context/namedPatient';
import { NEWBORN_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { inTerms } from './layWords';
import { PARAM_NAMES } from './paramNames';

/** A question as the phone reads it. */
export type OfflineQuestion = {
  typed: string;
  /** In a textbook's terms, without what the patient doesn't have, or had once, and with what is known of the patient. */
  text: string;
  person: Person;
  isAboutChild: boolean;
};

const ABSENT =
  /(?:未见|未发现|否认|(?<=^|[，。；、\s])无(?!创|症状|痛|尿|脉))[^，。；、？]{1,8}|[^，。；、？\s]{1,6}史(?=[，。；])/g;

export function readQuestion(typed: string, person: Person): OfflineQuestion {
  const { maternity, age = Infinity } = person;
  const known =
    (maternity === 'preg' && '孕，') || (maternity === 'post' && '产后，') || (age < NEWBORN_BELOW_YEARS && '新生儿，');
  const text = (known || '') + inTerms(typed.replace(ABSENT, ''));
  return { typed, text, person, isAboutChild: isAboutChild(text, person) };
}

const BEHIND_NAME = Object.entries(PARAM_NAMES).map(
  ([param, names]) => [param, new RegExp(`(?<![A-Za-z])(?:${names})\\s*([^\\d，。；]{0,5}\\d+(?:\\.\\d+)?)`)] as const,
);

/** The parameters without those of which the question tells another value: that one is newer. */
export function notOutdated<Value>(params: Readonly<Record<string, Value>>, question: string) {
  const outdated = BEHIND_NAME.filter(([param, pattern]) => {
    const told = pattern.exec(question)?.[1];
    return told !== undefined && Number(told) !== Number(params[param]);
  }).map(([param]) => param);
  return Object.fromEntries(Object.entries(params).filter(([param]) => !outdated.includes(param)));
}
