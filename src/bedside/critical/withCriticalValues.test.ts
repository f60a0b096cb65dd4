/*
 * Runs calculators from the registry and checks when a critical typed value turns their green
 * result into a warning. The typed text goes through `liveResult`, and the same text then goes
 * with that result into `withCriticalValues`. The two tables hold values that must warn and values
 * that must leave the result untouched; the last test varies the patient instead.
 */
import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { liveResult } from '#/tools/form/calculation';
import type { CalcSuccess, ToolValues } from '#/tools/types';
import { withCriticalValues } from './withCriticalValues';

function shown(key: string, values: ToolValues): CalcSuccess {
  const tool = getClinicalTool(key)!;
  return withCriticalValues(tool, values, liveResult(tool, values) as CalcSuccess);
}

test.each<[string, ToolValues, string]>([
  ['shock_index', { hr: '70', sbp: '80' }, '收缩压 80 mmHg（<90，低血压/休克可能）：先核实并处理'],
  ['map', { sbp: '230', dbp: '130' }, '收缩压 230 mmHg（≥220，血压极高）：先核实并处理'],
  ['base_excess', { ph: '7,12', hco3: '29' }, 'pH 7.12（<7.2，严重酸中毒）：先核实并处理'],
  ['hyperkalemia', { k: '2.0', ecg: '0', renal: 'ok' }, 'K⁺ 2 mmol/L（<2.8，严重低钾）：先核实并处理'],
  ['chemo_anc_platelets', { anc: '2', platelets: '150', hb: '45' }, 'Hb 45 g/L（<60，重度贫血）：先核实并处理'],
])("a calculator's green result gets a warning if a typed value is critical: %s with %j", (key, values, text) => {
  const { level, lines } = shown(key, values);
  expect([level, lines[0]?.v]).toEqual(['warn', text]);
});

// A systolic 185 reaches only the warning level (≥180, below 220), and at age 6 the limits for
// systolic pressure are dropped, so neither adds a caution.
test.each<[string, ToolValues]>([
  ['sipa', { age: '6', hr: '90', sbp: '85' }],
  ['rate_pressure', { hr: '60', sbp: '222' }],
  ['shock_index', { hr: '35', sbp: '80' }],
  ['shock_index', { hr: '90', sbp: '185' }],
  ['hope', { age: '25', sex: '0', asphyxia: '0', k: '7', cpr: '20', temp: '26' }],
])("a calculator's result gets no needless warning about critical values: %s with %j", (key, values) => {
  expect(shown(key, values)).toEqual(liveResult(getClinicalTool(key)!, values));
});

test("a calculator's warning about a critical blood pressure depends on the patient's age", () => {
  const tool = getClinicalTool('pulse_pressure')!;
  const values = { sbp: '82', dbp: '50' };
  const result = liveResult(tool, values) as CalcSuccess;
  expect(withCriticalValues(tool, values, result, { age: 2 })).toEqual(result);
  expect(withCriticalValues(tool, values, result, { age: 40 }).level).toBe('warn');
  // The green result of 82/50 is reused, so only the typed values matter here: 162 reaches the
  // mothers' limit of 160, but not the general 180.
  const pregnant = withCriticalValues(tool, { sbp: '162', dbp: '105' }, result, { maternity: 'preg' });
  expect(pregnant.lines[0]?.v).toContain('血压 162/105 mmHg（妊娠期或产后');
});
