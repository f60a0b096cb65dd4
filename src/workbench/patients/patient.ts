import { emptySafety, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecValues } from '#/core/specialtyPacks/types';
import type { Times } from '#/core/values/times';
import type { Sex } from '#/workbench/wording';
import type { VitalValues } from './vitals';

/** A note and a to-do that are typed but not added yet, and the reminder chosen for the to-do. */
export type DraftedEntries = Readonly<Partial<Record<'note' | 'task' | 'reminder', string>>>;

/** A ward patient. Every value is stored as the doctor typed it. */
export type WardPatient = {
  id: string;
  /** The bed, or another short name that the doctor uses for the patient. */
  alias: string;
  age: string;
  sex: Sex;
  dx: string;
  /** The diagnosis chosen from the list of the patient's specialty. `dx` is the typed one. */
  dxType: string;
  specId: string;
  spec: SpecValues;
  plan: string;
  unsent: DraftedEntries;
  safety: SafetyRecord;
  vitals: VitalValues;
  /** The time at which each value was typed, by its key. Also has the times of a note or to-do that isn't added yet. */
  vitalsAt: Times;
  /** When copied values were typed into an agent's form, so that a deleted value isn't copied from there again. */
  keptAt?: Times;
  o2: 'air' | 'o2' | '';
  /** "out" after the patient has left the ward. The record stays, and the patient can be taken back. */
  status: 'active' | 'out';
  createdAt: number;
  updatedAt: number;
};

export const EVENT_KINDS = ['calc', 'ask', 'note', 'vitals', 'task'] as const;

export type TimelineEvent = {
  id: string;
  pid: string;
  kind: (typeof EVENT_KINDS)[number];
  title: string;
  text: string;
  level?: string;
  /** The key of the calculator or the id of the saved answer that opens when the doctor taps the event. */
  ref?: string;
  at: number;
};

export type WardTask = {
  id: string;
  pid: string;
  text: string;
  due?: number;
  done: boolean;
  doneAt?: number;
  at: number;
  /** The id of the reminder's notification. */
  notif?: string;
};

export const newPatient = (id: string, createdAt = Date.now(), packId = 'general'): WardPatient => ({
  id,
  alias: '',
  age: '',
  sex: '',
  dx: '',
  dxType: '',
  specId: patientPack(packId).id,
  spec: {},
  plan: '',
  unsent: {},
  safety: emptySafety(),
  vitals: {},
  vitalsAt: {},
  o2: '',
  status: 'active',
  createdAt,
  updatedAt: createdAt,
});

export const isInCare = (patient: WardPatient): boolean => patient.status === 'active';
