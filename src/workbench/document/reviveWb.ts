/*
 * Turns the stored JSON text into a workbench document and repairs old or damaged parts on the
 * way. Patients are read first, because events and tasks are kept only if their patient is known.
 * Events come next, because both repairs of a patient search them. Old answer keys must be renamed
 * before missing times are filled in, so that the times go to the new keys.
 */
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
import { specialtyFormSavedTitle, VITALS_SAVED } from '#/workbench/patients/vitals';
import { LAST_STAGE, type ResearchProject } from '#/workbench/projects/project';
import { dropOldestEvents, EMPTY_WB, type WorkbenchDoc } from './workbenchDoc';

const readSex = oneOf(['M', 'F', ''], '');
const dueFields = { due: maybeNumber, notif: maybeText };

/** Reads a list of records that have an id. Unknown fields stay: a later version of the app may have written them. */
function readRecords<T extends { createdAt: number; updatedAt: number }>(read: (json: unknown) => T | undefined) {
  return listOf(json => {
    // Without a text `id`, a record is dropped, since nothing could look it up.
    const record = isRecord(json) && typeof json.id === 'string' ? read(json) : undefined;
    // `||` also replaces a 0. A record with `createdAt` 0 and `updatedAt` 500 gets the current
    // time as its creation time and keeps 500.
    const createdAt = record?.createdAt || Date.now();
    // The order of the spreads matters: checked fields must overwrite the raw ones, and only
    // fields that `read` doesn't return keep their raw value.
    return record && { ...asRecord(json), ...record, createdAt, updatedAt: record.updatedAt || createdAt };
  });
}

/** Reads each of these fields as a text. A missing one becomes empty. */
const textFields = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, asText])) as Record<Name, typeof asText>;

const identityFields = { id: asText, createdAt: asNumber, updatedAt: asNumber };

const readPatients = readRecords<WardPatient>(
  recordOf({
    ...identityFields,
    ...textFields('alias', 'age', 'dx', 'dxType', 'plan'),
    sex: readSex,
    specId: json => patientPack(asText(json)).id,
    spec: tableOf(maybeText),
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
  recordOf({ id: asText, pid: asText, text: asText, done: asFlag, doneAt: maybeNumber, at: asNumber, ...dueFields }),
);

const readCases = readRecords<FollowupCase>(
  recordOf({
    ...identityFields,
    ...dueFields,
    specId: json => asText(json) || 'imaging',
    ...textFields('code', 'sub', 'modality', 'part', 'age', 'findings', 'impression', 'verify', 'question'),
    ...textFields('result', 'outcome', 'lesson'),
    sex: readSex,
    status: oneOf(['open', 'closed'], 'open'),
    closedAt: maybeNumber,
  }),
);

const readProjects = readRecords<ResearchProject>(
  recordOf({
    ...identityFields,
    ...dueFields,
    specId: json => asText(json) || 'research',
    ...textFields('title', 'sub', 'design', 'target', 'enrolled', 'next', 'note'),
    // Cuts off decimals before limiting the range, so -3 becomes 0, and 2.7 becomes 2 unless the
    // last stage is lower.
    stage: json => clamp(Math.trunc(asNumber(json)), 0, LAST_STAGE),
    status: oneOf(['active', 'done'], 'active'),
    doneAt: maybeNumber,
  }),
);

/**
 * Renames depend on the specialty, so `specId` must already have its default when this runs.
 */
const withCurrentSubspecialty = <T extends { specId: string; sub: string }>(record: T): T => ({
  ...record,
  sub: migrateSub(getPack(record.specId).agentId, record.sub),
});

/** Returns the specialty whose form first saved a value. Undefined if the patient's timeline doesn't show it. */
function findSavedFormWithAnswer(value: string, patientId: string, newestEventsFirst: readonly TimelineEvent[]) {
  // A single character such as "2" would turn up by chance in many event texts. Such a value isn't
  // searched for, and the caller falls back to the patient's own specialty.
  const isLongEnoughToFind = value.length > 1;
  const eventsWithValue = isLongEnoughToFind
    ? newestEventsFirst.filter(({ pid, text }) => pid === patientId && text.includes(value))
    : [];
  // An event doesn't name its specialty, so the title is compared with the one each pack's form
  // would produce. Events with other titles drop out.
  const packWithFormTitle = (title: string) =>
    Object.values(PACKS).find(({ name }) => title === specialtyFormSavedTitle(name));
  const packsNewestFirst = eventsWithValue.flatMap(({ title }) => packWithFormTitle(title) ?? []);
  // The last entry is the earliest save. If form B saved the value at 30 and form A at 10, the
  // list is B, A and the result is A.
  return packsNewestFirst.at(-1);
}

/** Renames old keys of answers. A key had different meanings on different forms, so the new key depends on the form. */
function withRenamedAnswerKeys(patient: WardPatient, newestEventsFirst: readonly TimelineEvent[]): WardPatient {
  const answers = { ...patient.spec };
  const answerTimes = { ...patient.vitalsAt };
  // The keys are listed before the loop starts, so a new key added inside it isn't visited.
  for (const oldKey of Object.keys(answers).filter(isOldFieldKey)) {
    const answer = answers[oldKey] ?? '';
    const formWithAnswer = findSavedFormWithAnswer(answer, patient.id, newestEventsFirst);
    const newKey = migrateFieldKey(formWithAnswer?.id ?? patient.specId, oldKey);
    const isKeyUnchangedInForm = newKey === oldKey;
    // Without this, the `delete` below would remove the answer that should stay.
    if (isKeyUnchangedInForm) continue;

    // A missing time counts as 0, and on a tie the answer under the old key wins. With 500 for the
    // new key and 300 for the old one, the new key keeps its answer. If the new key has no time,
    // the old answer replaces it.
    const hasNewerAnswer = (answerTimes[newKey] ?? 0) > (answerTimes[oldKey] ?? 0);
    if (!hasNewerAnswer) {
      answers[newKey] = answer;
      // The time moves with its answer. If there is none, `withMissingTimes` fills it in later.
      answerTimes[newKey] = answerTimes[oldKey];
    }
    delete answers[oldKey];
  }
  return { ...patient, spec: answers, vitalsAt: answerTimes };
}

/** If a value has no time, it gets the time at which its form was last saved, because the value can't be newer. */
function withMissingTimes(patient: WardPatient, newestEventsFirst: readonly TimelineEvent[]): WardPatient {
  const { dx, plan, safety, vitals, spec, vitalsAt, updatedAt } = patient;
  // The events are newest first, so each `find` below gives the latest save. Among these events, a
  // title other than `VITALS_SAVED` counts as a specialty form.
  const formSaves = newestEventsFirst.filter(({ pid, kind }) => pid === patient.id && kind === 'vitals');
  const lastVitalsSave = formSaves.find(({ title }) => title === VITALS_SAVED);
  const lastSpecialtyFormSave = formSaves.find(({ title }) => title !== VITALS_SAVED);
  // If the timeline holds no matching save, `time` is undefined and the default `updatedAt`
  // applies.
  const timesIfMissing = (values: WardPatient['vitals'], time = updatedAt) => {
    // An empty value gets no time, and a stored time of 0 counts as missing.
    const keysWithoutTime = Object.keys(values).filter(key => values[key] && !vitalsAt[key]);
    return Object.fromEntries(keysWithoutTime.map(key => [key, time]));
  };
  const addedTimes = {
    // The timeline doesn't show when these values were saved, so they get the time of the patient's last change.
    ...timesIfMissing({ dx, plan, weight: safety.weight, cr: safety.cr }),
    ...timesIfMissing(vitals, lastVitalsSave?.at),
    ...timesIfMissing(spec, lastSpecialtyFormSave?.at),
  };
  // `addedTimes` holds only keys without a usable time, so it can't overwrite a real one.
  return { ...patient, vitalsAt: { ...vitalsAt, ...addedTimes } };
}

/** Reads the stored patients, cases and projects without damaged records and fields. Null if the JSON is no record. */
export function readWb(json: unknown): WorkbenchDoc | null {
  if (!isRecord(json)) return null;
  const patients = readPatients(json.patients);
  const ids = new Set(patients.map(patient => patient.id));
  const hasKnownPatient = ({ pid }: { pid: string }) => ids.has(pid);
  const activeId = asText(json.activeId);
  const events = dropOldestEvents(patients, readEvents(json.events).filter(hasKnownPatient));
  return {
    patients: patients.map(patient => withMissingTimes(withRenamedAnswerKeys(patient, events), events)),
    events,
    tasks: readTasks(json.tasks).filter(hasKnownPatient),
    cases: readCases(json.cases).map(withCurrentSubspecialty),
    projects: readProjects(json.projects).map(withCurrentSubspecialty),
    activeId: ids.has(activeId) ? activeId : '',
  };
}

/**
 * The fallback is the shared `EMPTY_WB` object and not a copy, so callers mustn't change it in
 * place.
 */
export const reviveWb = (text: string | null | undefined): WorkbenchDoc => readWb(parseJson(text ?? '')) ?? EMPTY_WB;
