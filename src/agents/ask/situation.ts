import { bedsideCard } from '#/agents/profile/bedsideCard';
import { profileStore } from '#/agents/profile/profileStore';
import type { AgentDef } from '#/agents/registry/types';
import { patientDesk } from '#/bedside/desk/patientDesk';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import type { Situation } from './askContext';

/** What the doctor has chosen to go along. */
export type Ticks = Pick<Situation, 'attach' | 'apart'> & { withPatient: boolean };

/** Read at the moment of asking: what a screen has drawn may have expired while the phone slept. */
export const currentSituation = (agent: AgentDef, { attach, withPatient, apart }: Ticks): Situation => ({
  profile: profileStore(agent).profile.get(),
  desk: patientDesk(agent).actions.current(),
  card: bedsideCard(agent.id).get(),
  attach,
  apart,
  wardPatient: withPatient ? activePatient(workbench.document.get()) : null,
});
