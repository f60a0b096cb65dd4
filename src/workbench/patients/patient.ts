import { emptySafety, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecValues } from '#/core/specialtyPacks/types';
import type { Times } from '#/core/values/times';
import type { Sex } from '#/workbench/wording';
import type { VitalValues } from './vitals';

/** What stands in the boxes for a note and for a to-do, with the reminder chosen for it, and was not sent yet. */
export type DraftedEntries = Readonly<Partial<Record<'note' | 'task' | 'reminder', string>>>;

/** A patient under care. Every value is kept as it was typed. */
export type WardPatient = {
  id: string;
  /** The bed, or whatever the doctor calls the patient by. */
  alias: string;
  age: string;
  sex: Sex;
  dx: string;
  /** One of the specialty pack's `dxOptions`. */
  dxType: string;
  specId: string;
  spec: SpecValues;
  plan: string;
  unsent: DraftedEntries;
  safety: SafetyRecord;
  vitals: VitalValues;
  /**
   * When each of the vitals, of the specialty's fields, the weight and the creatinine was saved, and what is unsent was
   * typed: today's potassium makes last week's pressure no newer.
   */
  vitalsAt: Times;
  /** When the values that came from an agent's desk or card were typed there: they count here alone since. */
  keptAt?: Times;
  o2: 'air' | 'o2' | '';
  /** A patient who has been moved out keeps the timeline and can be taken back. */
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
  /** What a tap opens: a tool's key, or an archived answer's id. */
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
  /** The reminder's notification. */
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
