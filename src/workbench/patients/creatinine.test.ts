import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { DAY, HOUR, MINUTE } from '#/core/time/durations';
import { reviveWb } from '#/workbench/document/reviveWb';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { isSuitableForPatient } from '#/workbench/scores/suitability';
import { comparisonCreatinine, trendFigures } from './creatinine';
import { patientPerson } from './patientSafety';
import { patientSafetyLine } from './patientTexts';

const TYPED_AT = new Date(2026, 11, 27, 1, 50).getTime();

beforeEach(() => void vi.useFakeTimers({ now: TYPED_AT, toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

test.each([
  ['86→152→240 μmol/L', [86, 152, 240]],
  ['12/25 81，12/26 210，12/27 423', [81, 210, 423]],
  ['2025.12.25 81→2025.12.27 423 ↑', [81, 423]],
  ['现 423，入院时 210', [210, 423]],
  ['423（昨 380，正常 44–133），WBC 12', [380, 423]],
  ['423，较前 210 升高', [210, 423]],
  ['D1 81，D3 423，尿素 28.6，24h尿量 400 mL', [81, 423]],
  ['Scr 86→240 μmol/L（44-133），BUN 12→28，Na 135', [86, 240]],
  ['入院80→ICU 420→288，BP 90/60', [80, 420, 288]],
  ['81→210→423（31号）', [81, 210, 423]],
  ['81→210→423 12/31 06:00', [81, 210, 423]],
  ['210→423（27/1/1）', [210, 423]],
  ['186（2024/6）→240（2025/3）', [186, 240]],
  ['186（24.6）→240（25.3），目前 305', [186, 240, 305]],
  ['2025 186，26/11 240→305 2026-12-31', [186, 240, 305]],
  ['38.5→31.2→24.6', [38.5, 31.2, 24.6]],
  ['28-12/27，24-12/28', [28, 24]],
  ['2010→1890→2030（12/27）', [2010, 1890, 2030]],
  ['186 2024→240（2025），2026 305', [186, 240, 305]],
  ['周一 186 周三 240', [186, 240]],
  ['12/20-12/25 186→240', [186, 240]],
  ['（86-152-240），6h 300', [86, 152, 240, 300]],
  ['now 260，baseline 80，血压 90/60，入量 1200', [80, 260]],
  ['1.2→4.8 mg/dL', [106.1, 424.3]],
  ['186 → 305 ↑ 57-111 μmol/L', [186, 305]],
  ['1.8 mg/dL H 0.6-1.2', [159.1]],
  ['305 H 57-111', [305]],
  ['3.45 H 0.6-1.2 mg/dL', [305]],
  ['289→176（甲强龙500mg）', [289, 176]],
  ['持续上升，较昨日升 30', []],
])('the app finds the creatinine values in a typed text and puts the present value last: %s', (typed, creatinines) => {
  expect(trendFigures(typed)).toEqual(creatinines);
});

test('the app warns if a creatinine rises over days, but not if a typing error is corrected at once', () => {
  const id = operations.addPatient({ age: '60', sex: 'M' });
  const patient = () => storedPatient(id)!;
  const type = (cr: string) => void operations.setSafety(id, { ...patient().safety, weight: '70', cr });
  for (const cr of ['8', '80', '88']) type(cr);
  expect(patientSafetyLine(patient())).toContain('肌酐 88 µmol/L（eGFR');
  vi.setSystemTime(TYPED_AT + DAY);
  for (const cr of ['', '4', '42', '420']) type(cr);
  expect(patientSafetyLine(patient())).toBe('体重 70 kg；肌酐 420 µmol/L（较前明显升高）');
  expect(isSuitableForPatient('crcl', patient())).toBe(false);
  vi.setSystemTime(TYPED_AT + 2 * DAY);
  type('430');
  expect(patientSafetyLine(patient())).toContain('（eGFR');
  for (const [days, cr] of [
    [3, '80'],
    [4, '110'],
    [5, '150'],
  ] as const) {
    vi.setSystemTime(TYPED_AT + days * DAY);
    type(cr);
  }
  expect(patientSafetyLine(patient())).toContain('肌酐 150 µmol/L（较前明显升高）');
});

const HIGH = 'rising';

/** Each creatinine is typed on a new day. The card saves the empty field first, and then every keystroke. */
test.each([
  [
    ['80', '150', '220', '300'],
    ['', HIGH, HIGH, HIGH],
  ],
  [
    ['80', '150', '160', '185'],
    ['', HIGH, '', HIGH],
  ],
  [
    ['78', '108', '131', '150', '160'],
    ['', HIGH, HIGH, HIGH, ''],
  ],
  [
    ['80', '150', '220', '230', '90', '140'],
    ['', HIGH, HIGH, '', '', HIGH],
  ],
  [
    ['90', '180', '180', '180', '290'],
    ['', HIGH, '', '', HIGH],
  ],
  [
    ['106', '1.3', '180', '250'],
    ['', '', HIGH, HIGH],
  ],
])('the app recognises on which days the creatinine is rising: daily values %j give %j', (values, states) => {
  const id = operations.addPatient({ age: '60', sex: 'M' });
  const patient = () => storedPatient(id)!;
  const seen = values.map((value, day) => {
    vi.setSystemTime(TYPED_AT + day * DAY);
    for (let keys = 0; keys <= value.length; keys++)
      void operations.setSafety(id, { ...patient().safety, cr: value.slice(0, keys) });
    return patientPerson(patient()).rising ? HIGH : '';
  });
  expect(seen).toEqual(states);
});

/** The text of the field after each edit of one afternoon. A number is a pause in minutes. */
test.each<[string, string, (string | number)[]]>([
  [HIGH, '90→180', ['18', '180']],
  [HIGH, '90→180', ['18', 20, '180']],
  [HIGH, '90→180', ['18', 20, '1', '', '1', '18', '180']],
  [HIGH, '90→180', ['', '1', '18', '180', 20, '18', '180']],
  [HIGH, '90→180', ['18', '180', 20, '18', '1', '', '2', '21', '210']],
  ['', '90→180', ['18', '180', 20, '18', '1', '', '1', '19', '190']],
  ['', '90→180', ['', '1', '19', '190']],
  // The same number typed again, in the evening and on the next day.
  [HIGH, '90→180', ['', '180', 10 * 60, '', '180']],
  ['', '90→180', ['', '180', 17 * 60, '', '180']],
  ['', '110', ['11', 20, '110']],
  ['', '110', ['11', 20, '1', '', '1', '12', '120']],
  [HIGH, '110', ['11', '1', '', '1', '18', '180']],
  // Two complete numbers of different days that begin with the same digits: 15 and 150.
  [HIGH, '850→85', ['15', '150']],
  [HIGH, '80', ['800']],
])(
  'a creatinine that is half typed or typed twice neither hides a real rise nor looks like a rise: "%s" after %s and %j',
  (expected, days, edits) => {
    const id = operations.addPatient({ age: '60', sex: 'M' });
    const patient = () => storedPatient(id)!;
    const type = (cr: string) => void operations.setSafety(id, { ...patient().safety, cr });
    for (const cr of days.split('→')) {
      vi.setSystemTime(Date.now() + DAY);
      type('');
      type(cr);
    }
    vi.setSystemTime(Date.now() + 8 * HOUR);
    for (const edit of edits) {
      if (typeof edit === 'number') vi.setSystemTime(Date.now() + edit * MINUTE);
      else type(edit);
    }
    expect(patientPerson(patient()).rising ? HIGH : '').toBe(expected);
  },
);

test.each([
  [7, true],
  [8, false],
])(
  'a creatinine of 118 after one of 88 counts as rising within 7 days, but not later: after %i days',
  (days, rising) => {
    const id = operations.addPatient({ safety: { ...EMPTY_SAFETY, cr: '88' }, vitalsAt: { cr: TYPED_AT } });
    const before = storedPatient(id)!;
    const now = TYPED_AT + days * DAY;
    vi.setSystemTime(now);
    void operations.setSafety(id, { ...before.safety, cr: '118' });
    const afterRestart = reviveWb(JSON.stringify({ patients: [storedPatient(id)] })).patients[0]!;
    const onNephrologyForm = { ...before, spec: { scr: '118' }, vitalsAt: { ...before.vitalsAt, scr: now } };
    const emptied = { ...before.safety, cr: '', crBefore: '88', crBeforeAt: TYPED_AT };
    const afterEmptyingCard = { ...onNephrologyForm, safety: emptied, vitalsAt: { scr: now } };
    const seen = [afterRestart, onNephrologyForm, afterEmptyingCard].map(
      patient => patientPerson(patient).rising ?? false,
    );
    expect([...seen, comparisonCreatinine('118', now, before) === '88']).toEqual([rising, rising, rising, rising]);
  },
);
