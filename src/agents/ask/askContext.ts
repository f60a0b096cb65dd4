import type { PatientBlock, SafetyContext } from '#/agents/client/records';
import { type BedsideCard, cardToPatient } from '#/agents/profile/bedsideCard';
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/agents/registry/types';
import { criticalHits, criticalSentence } from '#/bedside/critical/criticalHits';
import { deskParams, deskSentence, holdsPatient } from '#/bedside/desk/deskModel';
import { asksOnset, formatOnsetClause } from '#/bedside/desk/onset';
import type { DeskState } from '#/bedside/desk/patientDesk';
import { PLAUSIBLE, within } from '#/bedside/numbers/decimal';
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
import { EMPTY_SAFETY, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { nameInAlias, withoutName } from '#/core/text/knownName';
import { PHI_MASK, scrubPhi } from '#/core/text/scrubber';
import { ageForLimits } from '#/workbench/patients/age';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientSafety } from '#/workbench/patients/patientSafety';
import { patientSentence } from '#/workbench/patients/patientTexts';
import { areTwoPeople } from './samePatient';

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
  /** Marks a question that stands alone, and those that follow it up: no patient, desk or card goes along. */
  apart?: number;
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
  /** The ward patient's name, which must not leave the phone. */
  name?: string;
  apart?: number;
  deskClearedAt?: number;
  /** The desk went along, so the answer's scores are its patient's. */
  withDesk: boolean;
};

/** What does go along. */
type Along = { desk: DeskState | null; atDesk: Params; card: PatientBlock; wardPatient: WardPatient | null };

const MAX_SENT = 1200;
const MIN_QUESTION = 80;
const WORKFLOW_START = '【工作流·';
const NO_BLOCK: PatientBlock = { params: {}, flags: [] };
const NOTHING: Along = { desk: null, atDesk: {}, card: NO_BLOCK, wardPatient: null };

const masksIn = (text: string) => text.split(PHI_MASK).length - 1;

const union = (...lists: (readonly string[] | undefined)[]) => [...new Set(lists.flatMap(list => list ?? []))];

function ticked(agent: AgentDef, { profile, desk, card, attach, wardPatient, apart }: Situation): Along {
  if (apart) return NOTHING;
  // An obstetric desk knows the sex even while it is empty, which says nothing about a ward patient.
  const speaks = desk.ready && (!wardPatient || holdsPatient(desk.pack, desk.values));
  return {
    desk: desk.ready ? desk : null,
    atDesk: speaks ? deskParams(desk.pack, desk.values) : {},
    card: attach && hasTab(agent, 'bedside') ? cardToPatient(card, profile.glucoseUnit) : NO_BLOCK,
    wardPatient,
  };
}

/** Which of desk and card holds someone other than the ward patient; neither goes along then. */
export type Stranger = 'desk' | 'card' | undefined;

function strangerIn({ atDesk, card, wardPatient }: Along): Stranger {
  const patient = patientParams(wardPatient);
  if (areTwoPeople(patient, atDesk)) return 'desk';
  return areTwoPeople(patient, card.params) ? 'card' : undefined;
}

export const strangerAt = (agent: AgentDef, situation: Situation) => strangerIn(ticked(agent, situation));

const deskSafety = (desk: DeskState | null): SafetyRecord =>
  desk ? { ...desk.safety, preg: desk.safety.preg || (desk.values.state === 'preg' ? 'preg' : '') } : EMPTY_SAFETY;

/**
 * The desk's record laid over the ward patient's, entry by entry: a weight typed at the desk must not hide the
 * patient's allergy, nor the patient's older creatinine the one that the desk has.
 */
function joinedSafety(desk: SafetyRecord, ward: SafetyRecord, atDesk: Params): SafetyRecord {
  const measure = (key: 'weight' | 'cr') =>
    String([desk[key], atDesk[key], ward[key]].find(value => within(value, PLAUSIBLE[key])) ?? '');
  return {
    weight: measure('weight'),
    cr: measure('cr'),
    renal: desk.renal || ward.renal,
    liver: desk.liver || ward.liver,
    preg: desk.preg || ward.preg,
    allergies: union(desk.allergies, ward.allergies),
    allergyOther: union([desk.allergyOther, ward.allergyOther]).join('、'),
    contrast: union(desk.contrast, ward.contrast),
  };
}

/** Nothing tells whether the card's creatinine or the patient's is the newer, so doses are held against the worse. */
function wardSafety(patient: WardPatient, card: Params): SafetyRecord {
  const record = patientSafety(patient);
  const level = (cr: unknown) => within(cr, PLAUSIBLE.cr) ?? 0;
  return level(card.cr) > level(record.cr) ? { ...record, cr: String(card.cr) } : record;
}

function safetyOf(agent: AgentDef, { desk, atDesk, card, wardPatient }: Along, params: Params) {
  const own = deskSafety(desk);
  const record = wardPatient ? joinedSafety(own, wardSafety(wardPatient, card.params), atDesk) : own;
  const safety = safetyContext(record, params, safetyModeOf(agent.id));
  return ctxEmpty(safety) ? undefined : safety;
}

function deskTexts(agent: AgentDef, { pack, values, onset, onsetAt }: DeskState): string {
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
  const wanted = ticked(agent, situation);
  const along = strangerIn(wanted) ? { ...NOTHING, wardPatient: wanted.wardPatient } : wanted;
  const { desk, atDesk, card, wardPatient } = along;
  const entered = { ...patientParams(wardPatient), ...card.params, ...atDesk };
  const safety = safetyOf(agent, along, entered);

  const params = { ...entered, ...(safety && safetyParams(safety)) };
  const flags = union(card.flags, safety && safetyFlags(safety));
  const hits = criticalHits({ age: wardPatient && ageForLimits(wardPatient), ...params });
  const told = patientSentence(wardPatient, atDesk) + (desk ? deskTexts(agent, desk) : '');
  const context = told + criticalSentence(hits) + (safety ? safetySentence(safety) : '');
  const name = nameInAlias(wardPatient?.alias ?? '');
  const question = withoutName(q, name);

  return {
    prefix: told + (safety ? `${SAFETY_TITLE[safetyModeOf(agent.id)]}：${safetyLine(safety)}。` : ''),
    ...behindContext(withoutName(context, name), question),
    patient: Object.keys(params).length + flags.length > 0 ? { params, flags } : undefined,
    alerts: hits.length > 0 ? hits.map(hit => hit.text) : undefined,
    safety,
    phi: masksIn(question) - masksIn(q) + scrubPhi(question).count || undefined,
    pid: wardPatient?.id,
    name,
    apart: situation.apart,
    deskClearedAt: situation.desk.clearedAt,
    withDesk: desk !== null,
  };
}
