import type { AgentTabKey } from '#/core/agents/registry/types';
import { router } from '#/core/navigation/router';
import { openedForPatient } from './openedForPatient';

/** Opens an agent's screen, on a tab where one is named. */
export function openAgent(id: string, params: { tab?: AgentTabKey } = {}) {
  router.push({ pathname: '/agent/[id]', params: { id, ...params } });
}

/** Opens an agent to ask about the ward's current patient, whoever was asked about there before. */
export function openForPatient(id: string) {
  openedForPatient.set(id, Date.now());
  openAgent(id);
}

/** Asks a question from the archive again, about the ward patient on whose timeline it stands or whoever it fits now. */
export function askAgain(id: string, q: string, pid?: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, pid } });
}

/** Asks about somebody whom the question describes whole: no patient, desk or card goes with it or with what follows. */
export function askAboutNewPerson(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: 'case' } });
}

/** Asks where no line says whose values go along: those of the ward's current patient do if the question calls them. */
export function askForPatientIfNamed(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: 'called' } });
}

/** Asks about an article, a path or a topic, which is about no patient. */
export function askWithoutPatient(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: '1' } });
}
