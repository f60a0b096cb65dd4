import type { AgentTabKey } from '#/core/agents/registry/types';
import { router } from '#/core/navigation/router';
import { openedForPatient } from './openedForPatient';

export function openAgent(id: string, params: { tab?: AgentTabKey } = {}) {
  router.push({ pathname: '/agent/[id]', params: { id, ...params } });
}

/** Opens an agent for questions about the current patient, even if its last questions were about somebody else. */
export function openForPatient(id: string) {
  openedForPatient.set(id, Date.now());
  openAgent(id);
}

/** Asks an archived question again. Without a ward patient's id (`pid`), the question itself describes the person. */
export function askAgain(id: string, q: string, pid?: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, pid } });
}

/** Asks about a new person whom the question describes completely. No values of other people are sent with it. */
export function askAboutNewPerson(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: 'case' } });
}

/** Asks a question about any person. The current patient's values are sent only if the question names that patient. */
export function askForPatientIfNamed(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: 'called' } });
}

/** Asks about an article, a pathway or a topic. No patient's values are sent. */
export function askWithoutPatient(id: string, q: string) {
  router.push({ pathname: '/agent/[id]', params: { id, q, alone: '1' } });
}
