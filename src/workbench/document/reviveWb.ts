import { readSafety } from '#/bedside/safety/safetyRecord';
import { isOldFieldKey, migrateFieldKey } from '#/core/specialtyPacks/renamedFields';
import { getPack, PACKS, patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { migrateSub } from '#/core/specialtyPacks/subspecialtyRenames';
import {
  asFlag,
  asNumber,
  asRecord,
  asText,
  isRecord,
  listOf,
  maybeNumber,
  maybeText,
  oneOf,
  parseJson,
  recordOf,
  tableOf,
} from '#/core/state/json';
import { clamp } from '#/core/values/numbers';
import { readTimes } from '#/core/values/times';
import type { FollowupCase } from '#/workbench/cases/followupCase';
import { EVENT_KINDS, type TimelineEvent, type WardPatient, type WardTask } from '#/workbench/patients/patient';
import { specSaved, VITALS_SAVED } from '#/workbench/patients/vitals';
import { LAST_STAGE, type ResearchProject } from '#/workbench/projects/project';
import { dropOldestEvents, EMPTY_WB, type WorkbenchDoc } from './workbenchDoc';

const sex = oneOf(['M', 'F', ''], '');
const reminder = { due: maybeNumber, notif: maybeText };

/** A record with an id of its own and both its times. Fields unknown here stay: a later version may have written them. */
function kept<T extends { createdAt: number; updatedAt: number }>(read: (json: unknown) => T | undefined) {
  return listOf(json => {
    const record = isRecord(json) && typeof json.id === 'string' ? read(json) : undefined;
    const createdAt = record?.createdAt || Date.now();
    return record && { ...asRecord(json), ...record, createdAt, updatedAt: record.updatedAt || createdAt };
  });
}

const identity = { id: asText, createdAt: asNumber, updatedAt: asNumber };

const readPatients = kept<WardPatient>(
  recordOf({
    ...identity,
    alias: asText,
    age: asText,
    sex,
    dx: asText,
    dxType: asText,
    specId: json => patientPack(asText(json)).id,
    spec: tableOf(maybeText),
    plan: asText,
    unsent: tableOf(maybeText),
    safety: readSafety,
    vitals: tableOf(maybeText),
    vitalsAt: tableOf(maybeNumber),
    keptAt: readTimes,
    o2: oneOf(['air', 'o2', ''], ''),
    status: oneOf(['active', 'out'], 'active'),
  }),
);

const readEvents = listOf<TimelineEvent | undefined>(
  recordOf({
    id: asText,
    pid: asText,
    kind: oneOf(EVENT_KINDS, 'note'),
    title: asText,
    text: asText,
    level: maybeText,
    ref: maybeText,
    at: asNumber,
  }),
);

const readTasks = listOf<WardTask | undefined>(
  recordOf({ id: asText, pid: asText, text: asText, done: asFlag, doneAt: maybeNumber, at: asNumber, ...reminder }),
);

const readCases = kept<FollowupCase>(
  recordOf({
    ...identity,
    ...reminder,
    specId: json => asText(json) || 'imaging',
    code: asText,
    sub: asText,
    modality: asText,
    part: asText,
    age: asText,
    sex,
    findings: asText,
    impression: asText,
    verify: asText,
    question: asText,
    status: oneOf(['open', 'closed'], 'open'),
    result: asText,
    outcome: asText,
    lesson: asText,
    closedAt: maybeNumber,
  }),
);

const readProjects = kept<ResearchProject>(
  recordOf({
    ...identity,
    ...reminder,
    specId: json => asText(json) || 'research',
    title: asText,
    sub: asText,
    design: asText,
    stage: json => clamp(Math.trunc(asNumber(json)), 0, LAST_STAGE),
    target: asText,
    enrolled: asText,
    next: asText,
    note: asText,
    status: oneOf(['active', 'done'], 'active'),
    doneAt: maybeNumber,
  }),
);

const withCurrentSub = <T extends { specId: string; sub: string }>(record: T): T => ({
  ...record,
  sub: migrateSub(getPack(record.specId).agentId, record.sub),
});

/**
 * Several forms once shared keys for different things. Such a value is of the form that saved it first, which the
 * timeline tells; without an entry it is taken for the present form's.
 */
function withOwnKeys(patient: WardPatient, events: readonly TimelineEvent[]): WardPatient {
  const { id, specId } = patient;
  const [spec, vitalsAt] = [{ ...patient.spec }, { ...patient.vitalsAt }];
  for (const key of Object.keys(spec).filter(isOldFieldKey)) {
    const value = spec[key] ?? '';
    const savings = events.filter(({ pid, text }) => pid === id && value.length > 1 && text.includes(value));
    const packs = savings.flatMap(
      ({ title }) => Object.values(PACKS).find(({ name }) => specSaved(name) === title) ?? [],
    );
    const own = migrateFieldKey(packs.at(-1)?.id ?? specId, key);
    if (own === key) continue;
    if ((vitalsAt[own] ?? 0) <= (vitalsAt[key] ?? 0)) [spec[own], vitalsAt[own]] = [value, vitalsAt[key]];
    delete spec[key];
  }
  return { ...patient, spec, vitalsAt };
}

/** A value that is stored without its time is no newer than the last saving of its form. */
function withTimes(patient: WardPatient, events: readonly TimelineEvent[]): WardPatient {
  const undated = (values: WardPatient['vitals'], isSaving: (title: string) => boolean) => {
    const keys = Object.keys(values).filter(key => values[key] && !patient.vitalsAt[key]);
    if (keys.length === 0) return {};
    const saving = events.find(({ pid, kind, title }) => pid === patient.id && kind === 'vitals' && isSaving(title));
    return Object.fromEntries(keys.map(key => [key, saving?.at ?? patient.updatedAt]));
  };
  const { dx, plan, safety } = patient;
  const times = {
    ...undated({ dx, plan, weight: safety.weight, cr: safety.cr }, () => false),
    ...undated(patient.vitals, title => title === VITALS_SAVED),
    ...undated(patient.spec, title => title !== VITALS_SAVED),
  };
  return { ...patient, vitalsAt: { ...patient.vitalsAt, ...times } };
}

/** Record by record and field by field, so that a bad one costs nothing else; null for what is no document at all. */
export function readWb(json: unknown): WorkbenchDoc | null {
  if (!isRecord(json)) return null;
  const patients = readPatients(json.patients);
  const ids = new Set(patients.map(patient => patient.id));
  const ofKnownPatient = ({ pid }: { pid: string }) => ids.has(pid);
  const activeId = asText(json.activeId);
  const events = dropOldestEvents(patients, readEvents(json.events).filter(ofKnownPatient));
  return {
    patients: patients.map(patient => withTimes(withOwnKeys(patient, events), events)),
    events,
    tasks: readTasks(json.tasks).filter(ofKnownPatient),
    cases: readCases(json.cases).map(withCurrentSub),
    projects: readProjects(json.projects).map(withCurrentSub),
    activeId: ids.has(activeId) ? activeId : '',
  };
}

export const reviveWb = (text: string | null | undefined): WorkbenchDoc => readWb(parseJson(text ?? '')) ?? EMPTY_WB;
