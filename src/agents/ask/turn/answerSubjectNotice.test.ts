/*
 * Checks when an answer gets a line that names the patient whose values were used, and how that
 * line is worded. Each row combines the values of a turn with the id of the current patient, on a
 * ward of three patients that the rows share.
 */
import { expect, test } from 'vitest';
import type { TurnValues } from '#/agents/ask/turns';
import { EMPTY_WB } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { answerSubjectNotice } from './answerSubjectNotice';

const patient = (id: string, part: Partial<WardPatient>): WardPatient => ({ ...newPatient(id), ...part });
/**
 * `left` has the same alias as patient 2 but is out. The alias alone would not tell them apart, so
 * the expected label adds age and sex: "2床 · 81岁女".
 */
const PATIENTS = [
  patient('14', { alias: '14床钱国强', age: '74', sex: 'M' }),
  patient('2', { alias: '2床' }),
  patient('left', { alias: '2床', age: '81', sex: 'F', status: 'out' }),
];
const ABOUT_BED_14: TurnValues = { pid: '14', prefix: '74岁男，K⁺ 6.8。' };
const ABOUT_OFF_WARD: TurnValues = { prefix: '', params: { age: 30, sex: 'F' } };

// An empty `activeId` means that no patient is current. A row without a `line` expects no notice
// at all, which `notice?.line` turns into undefined.
test.each<[string, TurnValues, activeId: string, line?: string]>([
  ['another patient is current', ABOUT_BED_14, '2', '这条回答是按 14床钱国强 的资料得出的，不是当前患者的'],
  ['the same patient is current', ABOUT_BED_14, '14'],
  ['no patient is current', ABOUT_BED_14, '', '这条回答是按 14床钱国强 的资料得出的'],
  [
    'the next patient in the same bed is current',
    { ...ABOUT_BED_14, pid: 'left' },
    '2',
    '这条回答是按 2床 · 81岁女 的资料得出的，不是当前患者的',
  ],
  [
    'the patient was deleted, and another one is current',
    { ...ABOUT_BED_14, pid: '?' },
    '2',
    '这条回答是按提问时那位患者的资料得出的，不是当前患者的',
  ],
  ['the patient is not in the ward’s list, and none is current', { ...ABOUT_BED_14, pid: '?' }, ''],
  [
    'the values are of somebody who is not on the ward, and a patient is current',
    ABOUT_OFF_WARD,
    '2',
    '这条回答是按提问时那位患者的资料得出的，不是当前患者的',
  ],
  ['the values are of somebody who is not on the ward, and no patient is current', ABOUT_OFF_WARD, ''],
  ['no values were sent', { prefix: '' }, '2'],
  ['only the sex was sent, by the obstetrics agent', { prefix: '', params: { sex: 'F' } }, '2'],
])(
  'a line above an answer says whose values were used, unless they are the current patient’s: %s',
  (_, turn, activeId, line) => {
    const notice = answerSubjectNotice(turn, { ...EMPTY_WB, patients: PATIENTS, activeId });
    expect(notice?.line).toBe(line);
    if (notice) expect(line).toContain(notice.by);
  },
);
