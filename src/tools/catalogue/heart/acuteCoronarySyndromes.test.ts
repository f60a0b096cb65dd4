import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACUTE_CORONARY_SYNDROMES } from './acuteCoronarySyndromes';

const { cases, tool } = testing(ACUTE_CORONARY_SYNDROMES);

const heart = tool('heart');
const timi = tool('timi');
const killip = tool('killip');

test.each([
  ['21000', 3, 'ok', /^低危/],
  ['22000', 4, 'warn', /^中危/],
  ['22200', 6, 'warn', /^中危/],
  ['22210', 7, 'high', /^高危/],
])('HEART of %s is %d', (points, value, level, risk) => {
  const [h, e, a, rf, t] = points;
  expect(heart.compute({ h, e, a, rf, t })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: expect.stringMatching(risk) }],
  });
});

test.each([
  ['1100000', 2, 'ok', '低危（0–2）'],
  ['1110000', 3, 'warn', '中危（3–4）'],
  ['1111000', 4, 'warn', '中危（3–4）'],
  ['1111100', 5, 'high', '高危（5–7）'],
])('TIMI of %s is %d', (points, value, level, risk) => {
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
])('Killip class %s', (c, value, level, risk) => {
  expect(killip.compute({ c })).toMatchObject({ primary: { value, unit: '' }, level, lines: [{ v: risk }] });
});

cases('timi_stemi', [
  ['age=2', 2, 'ok', '：2.2%'],
  ['age=0 sbp=1', 3, 'warn'],
  ['age=3 hr=1', 5, 'high'],
  ['*=1 age=0 killip=0', 9, 'high', '：36.0%'],
  ['*=1 age=3', 14, 'high', '：52.4%'],
  ['*=1', { error: '请选择年龄段' }],
]);

cases('acs_antithrombotic', [
  ['type=stemi pci=1 onset=gt24', 'STEMI：尽早再灌注', 'high', '再灌注：直接 PCI'],
  ['type=stemi pci=0 onset=le12', 'STEMI：尽早再灌注', 'high', '再灌注：不能及时 PCI：静脉溶栓'],
  ['type=stemi pci=0 onset=h12_24', 'STEMI：尽早再灌注', 'high', '再灌注：发病 12–24h'],
  ['type=stemi pci=0 onset=gt24', 'STEMI：尽早再灌注', 'high', '不常规急诊再灌注'],
  ['type=stemi pci=0', 'STEMI：尽早再灌注', 'high', '再灌注：请选择'],
  ['type=nste risk=vhigh pci=1', 'NSTE-ACS：危险分层定介入', 'warn', '介入时机：不溶栓；按危险分层：紧急介入'],
  ['type=nste', 'NSTE-ACS：危险分层定介入', 'warn', '按危险分层：按危险分层决定介入时机'],
  ['pci=1', { error: '请选择 ACS 类型' }],
]);

cases('action_icu', [
  ['*=0 revasc=1', '1', 'ok'],
  ['*=0 hf=5', '5', 'info'],
  ['*=0 hf=5 std=1', '6', 'warn'],
  ['*=0 hf=5 hr=3 sbp=3 age=1', '12', 'high'],
]);

test('a low HEART with a raised troponin is not green', () => {
  expect(heart.compute({ h: '0', e: '0', a: '0', rf: '0', t: '2' })).toMatchObject({
    level: 'warn',
    lines: [{}, { k: '注意' }],
  });
});

cases('grace', [['ack=1', '参考框架（用官方计算器）', 'info', '中危 109–140']]);
