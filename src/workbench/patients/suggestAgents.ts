/*
 * Collects agent ids in order of priority, with repeats dropped: emergency if there is a critical
 * alert, then the agent of the specialty form, then paediatrics for a child, then keyword matches
 * in the diagnosis and plan, and last the defaults.
 */
import { CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { ageForLimits } from './age';
import type { WardPatient } from './patient';
import { criticalAlerts } from './patientAlerts';
import { problemText } from './patientTexts';

const DEFAULT_AGENTS: readonly string[] = ['emergency', 'cardio', 'resp', 'endo', 'neuro', 'obgyn', 'peds', 'imaging'];

const AGENT_HINTS: readonly (readonly [agentId: string, words: RegExp])[] = [
  ['cardio', /心|胸痛|冠脉|房颤|ACS|STEMI|NSTEMI|高血压|晕厥|瓣膜/i],
  ['resp', /肺|呼吸|哮喘|慢阻|COPD|咳|咯血|胸腔积液|气胸|低氧/i],
  ['endo', /糖尿病|血糖|DKA|HHS|甲状腺|甲亢|甲减|肾上腺|垂体|低钠|高钙|电解质/i],
  ['obgyn', /妊娠|孕|产|妇科|子痫|胎|宫/i],
  ['neuro', /卒中|脑梗|脑出血|癫痫|头痛|意识|眩晕|肌无力|帕金森|神经/i],
  ['imaging', /CT|MRI|影像|片子|结节|超声/i],
];

/** Returns the ids of the agents for questions about the patient, the most suitable first. */
export function suggestAgents(patient: WardPatient | null | undefined): string[] {
  if (!patient) return [...DEFAULT_AGENTS];
  const pack = patientPack(patient.specId);
  const age = ageForLimits(patient);
  const problems = problemText(patient);
  const suitable = [
    ...(pack.id === 'general' ? [] : [pack.agentId]),
    ...(age !== undefined && age < CHILD_BELOW_YEARS ? ['peds'] : []),
    ...AGENT_HINTS.filter(([, words]) => words.test(problems)).map(([agentId]) => agentId),
  ];
  // Must come after the list is built, because emergency has to stand before the specialty's own
  // agent.
  if (criticalAlerts(patient).length > 0) suitable.unshift('emergency');
  // A Set keeps the first place of a repeated id, so the defaults only fill up the end.
  return [...new Set([...suitable, ...DEFAULT_AGENTS])];
}
