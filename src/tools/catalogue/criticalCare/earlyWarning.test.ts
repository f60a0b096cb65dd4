/*
 * Checks the four early warning scores at their band limits, and checks that one alarming vital
 * sign raises the level of a low total.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { EARLY_WARNING } from './earlyWarning';

const { cases, tool } = testing(EARLY_WARNING);
const news2 = tool('news2');

/**
 * A complete set of zero-point answers, so each row below names only the signs that differ.
 */
const NORMAL = { rr: '0', spo2: '0', o2: '0', sbp: '0', hr: '0', con: '0', temp: '0' };

// The pair of totals of 4 shows the special rule: 2 + 1 + 1 stays `ok`, while 3 + 1 becomes
// `warn`.
test.each([
  [{}, 0, 'ok', '极低危（0）：常规监测'],
  [{ o2: '2', hr: '1b', temp: '1c' }, 4, 'ok', '低危（1–4）：加强监测'],
  [{ rr: '3b' }, 3, 'warn', '中危（5–6 或任一单项=3）：紧急医师评估'],
  [{ con: '3', hr: '1' }, 4, 'warn', '中危（5–6 或任一单项=3）：紧急医师评估'],
  [{ o2: '2', hr: '2', temp: '1' }, 5, 'warn', '中危（5–6 或任一单项=3）：紧急医师评估'],
  [{ sbp: '3c', hr: '3d', temp: '1c' }, 7, 'high', '高危（≥7）：紧急评估，考虑重症监护'],
])(
  'the NEWS2 score has the right total and advice, also if a single vital sign gives 3 points: %o, total %d',
  (values, value, level, tier) => {
    expect(news2.compute({ ...NORMAL, ...values })).toMatchObject({ primary: { value }, level, lines: [{ v: tier }] });
  },
);

test('the NEWS2 calculator shows an error until the doctor chooses a valid breathing rate', () => {
  // `3c` is an answer for blood pressure but not for breathing, so it must be refused like a
  // blank.
  for (const rr of ['', '3c']) expect(news2.compute({ ...NORMAL, rr })).toEqual({ error: '请完成全部 7 项' });
});

cases('mews', [
  ['sbp=101 hr=51 rr=9 temp=38.5 avpu=0', 2, 'ok'],
  ['sbp=100 hr=101 rr=15 temp=35 avpu=0', 3, 'warn'],
  ['sbp=200 hr=41 rr=21 temp=37 avpu=0', 5, 'high'],
  ['sbp=70 hr=130 rr=30 temp=34.9 avpu=3', 14, 'high'],
  ['sbp=120 hr=80 rr=14 temp=37 avpu=1', 1, 'warn', '注意：新发意识改变'],
  ['sbp=78 hr=105 rr=14 temp=37 avpu=0', 3, 'warn', '注意：收缩压低'],
  ['sbp=85 hr=80 rr=14 temp=37 avpu=1', 2, 'warn', '注意：收缩压低', '注意：新发意识改变'],
  ['sbp=120 hr=80 rr=18 temp=37', { error: '请完整填写' }],
]);

// `*` sets each question that has the given answer, and later entries win. `*=4a` reaches MAP,
// heart rate and breathing, hence 12.
cases('rems', [
  ['*=0 age=5', '5', 'ok'],
  ['*=0 spo2=4', '4', 'warn', '注意：低氧'],
  ['*=0 rr=4', '4', 'warn', '注意：呼吸 ≤5'],
  ['*=0 gcs=4', '4', 'warn', '注意：新发意识改变'],
  ['*=0 map=2a hr=4a', '6', 'warn', '注意：呼吸 ≤5'],
  ['*=0 *=4a', '12', 'warn'],
  ['*=0 *=4a gcs=1', '13', 'high'],
  ['*=4 age=6', '26', 'high'],
]);

cases('cart', [
  ['*=0 rr=8 age=4', '12', 'ok'],
  ['*=0 hr=13', '13', 'info'],
  ['*=0 rr=8 hr=4 age=9', '21', 'warn'],
]);
