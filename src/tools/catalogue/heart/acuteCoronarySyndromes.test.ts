/*
 * These tests check the chest-pain and coronary tools by total, warning level and displayed text.
 * Digit strings stand for a full set of answers in input order, and the compact rows cover
 * cautions, missing answers and the choice of treatment text. Several rows pair a low total with a
 * dangerous finding, to prove that the level still rises.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACUTE_CORONARY_SYNDROMES } from './acuteCoronarySyndromes';

const { cases, tool } = testing(ACUTE_CORONARY_SYNDROMES);

const heart = tool('heart');
const timi = tool('timi');
const killip = tool('killip');

// The string is destructured one character per answer, in the order h, e, a, rf, t. The totals 3,
// 4, 6 and 7 lie on the edges of the bands.
test.each([
  ['21000', 3, 'ok', /^低危/],
  ['22000', 4, 'warn', /^中危/],
  ['22200', 6, 'warn', /^中危/],
  ['22210', 7, 'high', /^高危/],
])('the HEART score has the right total and risk: answers %s, total %d', (points, value, level, risk) => {
  const [h, e, a, rf, t] = points;
  expect(heart.compute({ h, e, a, rf, t })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: expect.stringMatching(risk) }],
  });
});

// The first and last rows both total 3. The ST shift raises one to 'warn', while the other, with a
// weaker ECG finding, stays 'ok'.
cases('heart', [
  ['*=0 h=1 e=2', 3, 'warn', '注意：心电图有显著 ST 段偏移'],
  ['*=0 t=2', 2, 'warn', '注意：肌钙蛋白已升高'],
  ['*=0 h=2 e=1', 3, 'ok'],
]);

cases('timi', [
  ['*=0 st=1 marker=1', 2, 'warn', '注意：心肌标志物升高或 ST 段偏移'],
  ['*=0 st=1', 1, 'warn'],
  ['*=0 marker=1', 1, 'warn'],
]);

// These rows leave st and marker at 0, so no caution can change the level that the band gives.
test.each([
  ['1100000', 2, 'ok', '低危（0–2）'],
  ['1110000', 3, 'warn', '中危（3–4）'],
  ['1111000', 4, 'warn', '中危（3–4）'],
  ['1111100', 5, 'high', '高危（5–7）'],
])('the TIMI score has the right total and risk: answers %s, total %d', (points, value, level, risk) => {
  const [age, rf, cad, asa, angina, st, marker] = points;
  expect(timi.compute({ age, rf, cad, asa, angina, st, marker })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: risk }],
  });
});

test.each([
  ['1', 'I 级', 'ok', '较低'],
  ['2', 'II 级', 'warn', '中等'],
  ['3', 'III 级', 'high', '高'],
  ['4', 'IV 级', 'high', '很高'],
])('each Killip class shows the right risk: class %s', (c, value, level, risk) => {
  expect(killip.compute({ c })).toMatchObject({ primary: { value, unit: '' }, level, lines: [{ v: risk }] });
});

// With the wildcard at 1 the age stays unanswered, because 1 is not one of its codes, and the tool
// must refuse. The totals 9 and 14 must show the same mortality.
cases('timi_stemi', [
  ['age=2', 2, 'ok', '：2.2%'],
  ['age=0 killip=1', 2, 'warn', '注意：Killip II–IV'],
  ['age=0 sbp=1', 3, 'warn'],
  ['age=3 hr=1', 5, 'high'],
  ['*=1 age=0 killip=0', 9, 'high', '：35.9%'],
  ['*=1 age=3', 14, 'high', '：35.9%'],
  ['*=1', { error: '请选择年龄段' }],
]);

// The patterns that span a line break also check the order of the lines, such as the late-onset
// caution directly after the reperfusion line.
cases('acs_antithrombotic', [
  ['type=stemi pci=1 onset=gt24', 'STEMI：尽早再灌注', 'high', /再灌注：直接 PCI（首选；.*\n注意：发病 >24h 而稳定/],
  ['type=stemi pci=0 onset=le12', 'STEMI：尽早再灌注', 'high', '再灌注：不能及时 PCI：静脉溶栓', '例外：溶栓或长期'],
  ['type=stemi pci=0 onset=h12_24', 'STEMI：尽早再灌注', 'high', '再灌注：发病 12–24h'],
  [
    'type=stemi pci=0 onset=gt24',
    'STEMI：尽早再灌注',
    'high',
    '心源性休克、仍有缺血或恶性心律失常：不论发病多久，优先血运重建',
  ],
  ['type=stemi pci=0', 'STEMI：尽早再灌注', 'high', '再灌注：请选择'],
  [
    'type=nste risk=vhigh pci=1',
    'NSTE-ACS：危险分层定介入',
    'high',
    '介入时机：不溶栓；按危险分层：紧急介入',
    '例外：长期口服抗凝者',
    '极高危紧急介入，高危早期介入',
  ],
  [
    'type=nste',
    'NSTE-ACS：危险分层定介入',
    'warn',
    '按危险分层：按危险分层决定介入时机',
    /抗凝：.*\n例外：长期口服抗凝者/,
  ],
  ['pci=1', { error: '请选择 ACS 类型' }],
]);

cases('action_icu', [
  ['*=0 revasc=1', '1', 'ok'],
  ['*=0 hf=5', '5', 'info'],
  ['*=0 hf=5 std=1', '6', 'warn'],
  ['*=0 hf=5 hr=3 sbp=3 age=1', '12', 'high'],
]);

cases('grace', [['ack=1', '参考框架（用官方计算器）', 'info', '中危 109–140']]);
