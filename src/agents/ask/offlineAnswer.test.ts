/*
 * Checks which calculators an offline answer computes, which it leaves pending and what text it
 * quotes. Tests go through a helper that passes the cardiology agent and the real tool registry,
 * while those that need another person, a failing tool or hand-made inputs step around it. They
 * look at the markdown in `a` or the structured run in `tools`.
 */
import { expect, it } from 'vitest';
import type { ArchiveRecord } from '#/agents/archive/record';
import { getAgent } from '#/agents/registry/registry';
import { getClinicalTool } from '#/tools/catalogue/registry';
import type { ClinicalTool } from '#/tools/types';
import { offlineAnswer } from './offlineAnswer';
import { inputsFor } from './offlineTools';

/**
 * The age goes in twice: `params` fills a tool's fields, and the person decides whether the tool
 * suits the patient.
 */
const answer = (
  q: string,
  params: Record<string, number | string> = {},
  archive: ArchiveRecord[] = [],
  findTool = getClinicalTool,
) =>
  offlineAnswer(getAgent('cardio')!, q, params, archive, findTool, {
    age: params.age as number | undefined,
  });

it('says that it has nothing, after the critical values', () => {
  // The question has no topic, so the parameters alone decide what is offered. Potassium by itself
  // brings up no calculator, hence null.
  const { a, tools } = answer('嘿嘿', { k: 6.8 });
  expect(a).toMatch(/^\*\*当前连不上.*\n\n### 先处理危急值\n- .*6\.8.*\n\n本机没有找到.*$/);
  expect(tools).toBeNull();
});

it('computes the kidney’s function when it can, and else names what is missing', () => {
  const pending = answer('嘿嘿', { cr: 90, age: 70 });
  expect(pending.tools).toMatchObject({ results: [], pending: [{ key: 'egfr', missing: ['性别'] }] });
  expect(pending.a).toContain('填上数值即可离线计算');

  // The weight adds `crcl` to the candidates, and the sex completes both tools.
  const { a, tools } = answer('eGFR 多少', { cr: 90, age: 70, sex: 'M', weight: 60 });
  expect(tools?.results?.map(({ key }) => key)).toEqual(['egfr', 'crcl']);
  expect(a).toMatch(/### 本机已算\n- eGFR：\*\*79/);
  expect(decodeURIComponent(tools!.results![0]!.href)).toContain('"scrUnit":"umol"');
});

it('offers an adult no tool for children', () => {
  // Age 6 proves that the search finds a children's tool, so its absence at 76 comes from the age
  // filter.
  const offered = (age: number) => JSON.stringify(answer('感染性休克怎么处理', { age }).tools?.pending);
  expect(offered(6)).toContain('儿科');
  expect(offered(76)).not.toContain('儿科');
});

it('computes no adult’s score for a child', () => {
  // No input is missing here, so only the patient's age can stop the calculation.
  const { tools } = answer('eGFR 多少', { cr: 90, age: 2, sex: 'M', weight: 12 });
  expect(tools?.results).toEqual([]);
});

it('computes no eGFR on dialysis', () => {
  const params = { cr: 70, age: 60, sex: 'M', weight: 60 };
  // Dialysis is known from the person and not from `params`, so the helper, which passes only an
  // age, can't be used.
  const dialysed = { age: 60, renal: 'dialysis' as const };
  expect(offlineAnswer(getAgent('cardio')!, '嘿嘿', params, [], getClinicalTool, dialysed).tools?.results).toEqual([]);
});

it('leaves a tool pending whose compute fails', () => {
  // Every input is filled, so the failing compute is the only reason to stay pending, and
  // `missing` is empty.
  const failing = () => ({ ...getClinicalTool('egfr')!, compute: () => JSON.parse('') });
  const { tools } = answer('嘿嘿', { cr: 90, age: 70, sex: 'M' }, [], failing);
  expect(tools).toMatchObject({ results: [], pending: [{ key: 'egfr', missing: [] }] });
});

it('fills no field of another unit, and no select by a number', () => {
  // The age 2 equals the option value '2', which means 75 or older. Matching them would tick that
  // box for a small child.
  const inputs: ClinicalTool['inputs'] = [
    { key: 'glucose', label: '血糖', type: 'number', unit: 'mg/dL' },
    { key: 'age', label: '年龄', type: 'select', options: [{ v: '2', l: '≥75 岁' }] },
    { key: 'wt', label: '体重', type: 'number', unit: 'kg' },
  ];
  expect(inputsFor({ ...getClinicalTool('egfr')!, inputs }, { glu: 8, age: 2, weight: 12 })).toEqual({
    v: { wt: '12' },
    missing: ['血糖', '年龄'],
  });
});

it('quotes the specialty’s tree and an earlier answer', () => {
  const q = '房颤抗凝怎么选择';
  // Months count from 0, so 2 is March, as in the expected 3月5日.
  const at = new Date(2026, 2, 5).getTime();
  const sources = [
    { id: 1, title: '指南' },
    { id: 2, title: '共识' },
  ];
  const past = { id: 'cardio:1', agentId: 'cardio', agentName: '心内', turnId: 1, at, q, sources };
  const { a } = answer(q, {}, [{ ...past, a: `甲 [1,2]\n\n${'乙'.repeat(700)}` }]);
  expect(a).toMatch(/### .*房颤.*\n- \*\*.+\*\*：.+ → .+\n[\s\S]*\n\n来源：/);
  expect(a).toContain(`### 你以前问过（3月5日 · 心内）\n> ${q}\n\n**这是另一个病例的回答**`);
  // The citation is gone and the blank line has become one line break. The quote is cut at 600
  // characters: 甲, the break and 598 more.
  expect(a).toContain(`\n\n甲\n${'乙'.repeat(598)}…（在`);
  expect(answer(q, {}, [{ ...past, a: '甲', unfinished: true }]).a).toMatch(/\n回答未完.*\n\n甲$/);
  // An earlier question that differs from the present one is shown in quotation marks.
  expect(answer(q, {}, [{ ...past, q: `65岁${q}`, a: '甲' }]).a).toContain(`\n> “65岁${q}”\n`);
  expect(answer(q, {}, [{ ...past, q: `王建国${q}`, a: '王建国可用', name: '王建国' }]).a).not.toContain('王建国');
});
