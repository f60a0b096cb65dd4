/*
 * These tests run the upper-bleeding tools on fixed answers and check the total, the warning level
 * and fragments of the text shown. The compact rows hold an answer string, the expected value, the
 * level and then text to find, or an error object in place of the last three. The
 * Glasgow-Blatchford and Rockall tables call compute directly on plain objects, which suits checks
 * on both sides of a threshold.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { UPPER_BLEEDING_RISK } from './upperBleedingRisk';

const { cases, tool } = testing(UPPER_BLEEDING_RISK);

// One low-pressure or confusion answer totals 1, as low albumin does, yet it must give 'warn'
// instead of 'ok'. In the fifth row the later answers override the wildcard, leaving 3 points and
// 9%.
cases('aims65', [
  ['alb=1', 1, 'ok', '：约 1%'],
  ['sbp=1', 1, 'warn', '注意：收缩压低', '：约 1%'],
  ['ams=1', 1, 'warn', '注意：新发意识改变'],
  ['alb=1 ams=1', 2, 'warn', '注意：新发意识改变', '：约 3%'],
  ['*=1 alb=0 inr=0', 3, 'high', '：约 9%'],
  ['*=1', 5, 'high', '：约 25%'],
]);

cases('forrest', [
  ['type=iia', 'Ⅱa 裸露血管', 'high', '≈43%', '应行内镜止血'],
  ['type=iib', 'Ⅱb 附着血凝块', 'warn', '冲洗暴露基底'],
  ['type=iic', 'Ⅱc 色素斑', 'info', '无需内镜止血'],
]);

const gbs = tool('gbs');
const rockall = tool('rockall');

/**
 * These values score 0 in total, so a test row needs to name just what it changes, and its total
 * comes from those changes alone.
 */
const NORMAL = { sex: 'M', urea: '5', hb: '140', sbp: '120' };

// The pairs sit on both sides of a cut-off: urea 6.49 scores 0 and 6.5 scores 2. A haemoglobin of
// 125 scores 1 for a man and 0 for a woman.
test.each([
  [{}, 0, 'ok'],
  [{ urea: '6.49' }, 0, 'ok'],
  [{ urea: '6.5' }, 2, 'warn'],
  [{ urea: '8' }, 3, 'warn'],
  [{ urea: '10' }, 4, 'warn'],
  [{ urea: '25' }, 6, 'high'],
  [{ hb: '130' }, 0, 'ok'],
  [{ hb: '125' }, 1, 'ok'],
  [{ hb: '119.9' }, 3, 'warn'],
  [{ hb: '99.9' }, 6, 'high'],
  [{ sex: 'F', hb: '125' }, 0, 'ok'],
  [{ sex: 'F', hb: '100' }, 1, 'ok'],
  [{ sex: 'F', hb: '99.9' }, 6, 'high'],
  [{ sbp: '110' }, 0, 'ok'],
  [{ sbp: '109.9' }, 1, 'ok'],
  [{ sbp: '99' }, 2, 'warn'],
  [{ sbp: '89' }, 3, 'warn'],
  [{ pulse: '1', syncope: '2', liver: '2' }, 5, 'warn'],
  [{ pulse: '1', melena: '1', syncope: '2', liver: '2', cardiac: '2' }, 8, 'high'],
])('the Glasgow-Blatchford score has the right total and warning level: %o, total %d', (values, value, level) => {
  expect(gbs.compute({ ...NORMAL, ...values })).toMatchObject({ primary: { value }, level });
});

test.each([{ sex: '' }, { sex: 'X' }, { urea: '0' }, { hb: '' }, { sbp: '-90' }])(
  'the Glasgow-Blatchford score refuses a missing or impossible value: %o',
  values => {
    expect(gbs.compute({ ...NORMAL, ...values })).toEqual({ error: '请填写性别、尿素、血红蛋白、收缩压' });
  },
);

test.each([
  [{ age: '0', shock: '0', comorbid: '0' }, 0, 'ok', '0 分：低危'],
  [{ age: '0', shock: '2', comorbid: '0' }, 2, 'warn', '≥1 分：非低危，需住院评估与内镜'],
  [{ age: '1', shock: '0', comorbid: '2' }, 3, 'warn', '分越高再出血/死亡风险越高'],
  [{ age: '1', shock: '0', comorbid: '3' }, 4, 'warn', '分越高再出血/死亡风险越高'],
  [{ age: '1', shock: '1', comorbid: '3' }, 5, 'high', '分越高再出血/死亡风险越高'],
])('the Rockall score has the right total and advice: %o, total %d', (answers, value, level, hint) => {
  expect(rockall.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});

// The patterns that expect the advice directly after the total also prove that no caution comes
// between them at a pressure of 91.
cases('gbs', [
  ['sex=M urea=5 hb=140 sbp=75 pulse=1', 4, 'warn', '注意：收缩压低：先按休克评估和复苏'],
  ['sex=M urea=5 hb=140 sbp=91', 2, 'warn', /：2\n提示：/],
  ['sex=M urea=12 hb=75 sbp=75 pulse=1', 14, 'high', /：14\n注意：收缩压低：先按休克评估和复苏.*\n提示：/],
  ['sex=M urea=12 hb=75 sbp=91 pulse=1', 13, 'high', /：13\n提示：/],
]);

// The expected 23 needs melena at 1 and the other three signs at 2, so the second wildcard must
// leave melena alone.
cases('glasgow_blatchford', [
  ['sex=m urea=5 hb=140 sbp=75 hr=130', '4 分', 'warn', /GBS：4 分\n注意：收缩压低：先按休克评估和复苏/],
  ['sex=m urea=5 hb=140 sbp=91 hr=80', '2 分', 'warn', /GBS：2 分\n分级：/],
  ['sex=m urea=6.4 hb=130 sbp=110 hr=99', '0 分', 'info', '极低危'],
  ['sex=f urea=5 hb=100 sbp=120 hr=80', '1 分', 'info', 'BSG 共识'],
  ['sex=f urea=6.5 hb=120 sbp=120 hr=80', '2 分', 'warn'],
  ['sex=m urea=8 hb=120 sbp=100 hr=80', '5 分', 'warn'],
  [
    'sex=m urea=5 hb=119 sbp=90 hr=100',
    '6 分',
    'high',
    /6 分\n注意：收缩压低/,
    '尿素 0 + Hb 3 + SBP 2 + 心率 1 + 黑便 0',
  ],
  ['sex=f urea=10 hb=99 sbp=120 hr=80 syncope=2', '12 分', 'high', '极高危'],
  ['*=1 *=2 sex=m urea=25 hb=60 sbp=89 hr=120', '23 分', 'high'],
  ['urea=5 hb=140 sbp=120 hr=80', { error: '请填写性别' }],
]);
