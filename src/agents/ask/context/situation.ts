import { type BedsideCard, bedsideCard, unexpired } from '#/agents/profile/bedsideCard';
import { profileStore } from '#/agents/profile/profileStore';
import { subjectId } from '#/agents/profile/subject';
import type { AgentDef, AgentProfile } from '#/agents/registry/types';
import { type DeskState, patientDesk } from '#/bedside/desk/patientDesk';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from '#/workbench/patients/patient';

/** All that may go along with a question, as it stands at the moment of asking. Desk and card are the patient's own. */
export type Situation = {
  profile: AgentProfile;
  desk: DeskState;
  card: BedsideCard;
  /** The doctor wants the card to go along. */
  attach: boolean;
  /** The workbench's current patient, unless the doctor has unticked them. */
  wardPatient: WardPatient | null;
  /** Marks a question that stands alone, and those that follow it up: no patient, desk or card goes along. */
  apart?: number;
};

/** What the doctor has chosen to go along. */
export type Ticks = Pick<Situation, 'attach' | 'apart'> & { withPatient: boolean };

/** Read at the moment of asking: what a screen has drawn may have expired while the phone slept. */
export function currentSituation(agent: AgentDef, { attach, withPatient, apart }: Ticks): Situation {
  const wardPatient = withPatient ? activePatient(workbench.document.get()) : null;
  const subject = { agent, pid: wardPatient?.id };
  return {
    profile: profileStore(agent).profile.get(),
    desk: patientDesk(subject).actions.current(),
    card: unexpired(bedsideCard(subjectId(subject)).get()),
    attach,
    apart,
    wardPatient,
  };
}
