import type { PatientBlock, SafetyContext } from '#/agents/client/records';
import { type BedsideCard, cardToPatient } from '#/agents/profile/bedsideCard';
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/agents/registry/types';
import { criticalHits, criticalSentence } from '#/bedside/critical/criticalHits';
import { deskParams, deskSentence } from '#/bedside/desk/deskModel';
import { asksOnset, formatOnsetClause } from '#/bedside/desk/onset';
import type { DeskState } from '#/bedside/desk/patientDesk';
import {
  ctxEmpty,
  SAFETY_TITLE,
  safetyContext,
  safetyFlags,
  safetyLine,
  safetyModeOf,
  safetyParams,
  safetySentence,
} from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { scrubPhi } from '#/core/text/scrubber';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientSentence } from '#/workbench/patients/patientTexts';

type Params = PatientBlock['params'];

/** All that may go along with a question, as it stands at the moment of asking. */
export type Situation = {
  profile: AgentProfile;
  desk: DeskState;
  card: BedsideCard;
  /** The doctor wants the card to go along. */
  attach: boolean;
  /** The workbench's current patient, unless the doctor has unticked them. */
  wardPatient: WardPatient | null;
};

export type AskContext = {
  /** What the doctor is shown of what went along. */
  prefix: string;
  /** The question behind what the service is told. */
  qSend: string;
  /** How many characters of the question's end had no room in it. */
  unsent?: number;
  patient?: PatientBlock;
  alerts?: readonly string[];
  safety?: SafetyContext;
  /** How many pieces of personal data are hidden from the question. */
  phi?: number;
  pid?: string;
};

const MAX_SENT = 1200;
const MIN_QUESTION = 80;
const WORKFLOW_START = '【工作流·';
const NO_BLOCK: PatientBlock = { params: {}, flags: [] };

const union = (...lists: (readonly string[] | undefined)[]) => [...new Set(lists.flatMap(list => list ?? []))];

/**
 * The desk's record laid over the ward patient's, entry by entry: a weight typed at the desk must not hide the
 * patient's allergy, nor the patient's older creatinine the one that the desk has.
 */
function joinedSafety(desk: SafetyRecord, ward: SafetyRecord, atDesk: Params): SafetyRecord {
  return {
    weight: desk.weight || ('weight' in atDesk ? '' : ward.weight),
    cr: desk.cr || ('cr' in atDesk ? '' : ward.cr),
    renal: desk.renal || ward.renal,
    liver: desk.liver || ward.liver,
    preg: desk.preg || ward.preg,
    allergies: union(desk.allergies, ward.allergies),
    allergyOther: union([desk.allergyOther, ward.allergyOther]).join('、'),
    contrast: union(desk.contrast, ward.contrast),
  };
}

function safetyOf(agent: AgentDef, { desk, wardPatient }: Situation, onCard: Params, atDesk: Params) {
  if (!desk.ready && !wardPatient) return undefined;
  const record = wardPatient ? joinedSafety(desk.safety, wardPatient.safety, atDesk) : desk.safety;
  const safety = safetyContext(record, { ...patientParams(wardPatient), ...onCard, ...atDesk }, safetyModeOf(agent.id));
  return ctxEmpty(safety) ? undefined : safety;
}

function deskTexts(agent: AgentDef, { ready, pack, values, onset, onsetAt }: DeskState): string {
  if (!ready) return '';
  const clause = asksOnset(agent.id) ? formatOnsetClause(onset, Date.now(), onsetAt) : null;
  return deskSentence(pack, values) + (clause?.text ?? '');
}

function behindContext(context: string, q: string): Pick<AskContext, 'qSend' | 'unsent'> {
  if (!context) return { qSend: q };
  const sent = q.slice(0, Math.max(MIN_QUESTION, MAX_SENT - context.length));
  return {
    qSend: context + (q.startsWith(WORKFLOW_START) ? '\n' : '') + sent,
    unsent: q.length - sent.length || undefined,
  };
}

export function askContext(agent: AgentDef, q: string, situation: Situation): AskContext {
  const { profile, desk, card, attach, wardPatient } = situation;
  const atDesk = desk.ready ? deskParams(desk.pack, desk.values) : {};
  const onCard = cardToPatient(card, profile.glucoseUnit);
  const attached = attach && hasTab(agent, 'bedside') ? onCard : NO_BLOCK;
  const safety = safetyOf(agent, situation, onCard.params, atDesk);

  const params = { ...patientParams(wardPatient), ...attached.params, ...atDesk, ...(safety && safetyParams(safety)) };
  const flags = union(attached.flags, safety && safetyFlags(safety));
  const hits = criticalHits(params);
  const told = patientSentence(wardPatient, atDesk) + deskTexts(agent, desk);

  return {
    prefix: told + (safety ? `${SAFETY_TITLE[safetyModeOf(agent.id)]}：${safetyLine(safety)}。` : ''),
    ...behindContext(told + criticalSentence(hits) + (safety ? safetySentence(safety) : ''), q),
    patient: Object.keys(params).length + flags.length > 0 ? { params, flags } : undefined,
    alerts: hits.length > 0 ? hits.map(hit => hit.text) : undefined,
    safety,
    phi: scrubPhi(q).count || undefined,
    pid: wardPatient?.id,
  };
}
