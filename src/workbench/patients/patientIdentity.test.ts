import { expect, test } from 'vitest';
import { DAY } from '#/core/time/durations';
import { EMPTY_WB } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from './patient';
import { identityWhenValuesWereTyped, isDifferentPatient, type PatientIdentity } from './patientIdentity';

type Step = Partial<WardPatient> | 'done';

const GIRL: Step = { age: '8', sex: 'F', safety: { ...newPatient('').safety, weight: '28' } };
const WEIGHED: Step = { safety: GIRL.safety };
const aged = (age: string, agem: string, daysAgo = 0) => ({
  age,
  spec: { agem },
  vitalsAt: { agem: Date.now() - daysAgo * DAY },
});
const WEIGHED_BABY: Step = { ...GIRL, ...aged('', '7月') };

test.each<[boolean, ...Step[]]>([
  [true, GIRL, { age: '' }, { age: '2' }, { sex: 'M' }, { dx: '热性惊厥' }, 'done'],
  [true, GIRL, { sex: '' }, { sex: 'M' }],
  [true, GIRL, { age: '6' }],
  [false, GIRL, { age: '9' }, { dx: '热性惊厥' }],
  [true, { ...GIRL, age: '1' }, { age: '2' }],
  [false, { ...GIRL, age: '3' }, { age: '4' }],
  [false, { ...GIRL, age: '0' }, { age: '0.' }],
  // The data of two new patients, typed in any order. Then two records that are typed over for the next patient.
  [false, {}, { age: '8' }, { sex: 'M' }, { age: '82' }, { sex: 'F' }, WEIGHED, 'done'],
  [false, {}, WEIGHED, { age: '8' }, { age: '82' }, { sex: 'M' }, 'done'],
  [true, {}, { age: '8' }, { age: '82' }, WEIGHED, { age: '' }, { age: '2' }],
  [true, {}, WEIGHED, { age: '82' }, 'done', { age: '2' }],
  // A toddler's record that is typed over for a baby, or the other way round.
  [true, { ...GIRL, age: '3' }, { age: '' }, aged('', '7月')],
  [true, { ...GIRL, age: '3' }, { age: '' }, 'done', aged('', '7月')],
  [true, WEIGHED_BABY, { age: '3' }],
  [true, WEIGHED_BABY, aged('', '5天')],
  [true, {}, WEIGHED, aged('', '7月'), 'done', { age: '3' }],
  // The same baby, whose age is written in another way, completed, corrected or higher by now.
  [false, { ...GIRL, age: '0' }, aged('0', '7月')],
  [false, { ...GIRL, age: '1' }, aged('', '22月')],
  [false, { ...GIRL, ...aged('', '11月') }, { age: '1' }],
  [false, WEIGHED_BABY, aged('', '8月')],
  [false, { ...GIRL, ...aged('', '2天') }, aged('', '4天')],
  [false, { ...GIRL, ...aged('', '1月', 90) }, aged('', '4月')],
])(
  "the app notices if the doctor types another patient's data into an old record: %s after %j",
  (expected, ...steps) => {
    let patient = newPatient('p', 0);
    const first = { ...patient, ...(steps[0] as object) };
    let owner: PatientIdentity = { recordWithAge: first, sex: first.sex };
    for (const step of steps) {
      if (step !== 'done') patient = { ...patient, ...step };
      owner = identityWhenValuesWereTyped(owner, patient, EMPTY_WB, step !== 'done');
    }
    expect(isDifferentPatient(owner, patient)).toBe(expected);
  },
);
