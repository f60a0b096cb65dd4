import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

const totals = (answer: string, weight = 16, age = 4) =>
  weightDoses(answer, weight, age).map(({ drug, text }) => `${drug} ${text}`);

const table = (head: string, ...rows: string[]) => [head, '---|---', ...rows].map(row => `| ${row} |`).join('\n');

it.each<[answer: string, totals: string[]]>([
  [table('药物 | 剂量（mg/kg）', '布洛芬 | 5–10'), ['布洛芬 5–10 mg/kg × 16 kg = 80–160 mg']],
  [table('药物 | mg/kg/次 | 疗程', '布洛芬 | 10 | 3'), ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  [table('药物 | 每公斤剂量', '布洛芬 | 10 mg，最大 400 mg'), ['布洛芬 10 mg/kg × 16 kg = 160 mg（上限 400 mg）']],
  [table('项目 | 布洛芬', '剂量（mg/kg） | 10', '间隔 | q8h'), ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  [table('项目 | 布洛芬', '剂量（mg/kg） | 10', '备注 | 餐后'), ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  [table('药物 | 成人（mg） | 儿童（mg/kg）', '茶碱 | 200 | 5，新生儿 2'), ['茶碱 5 mg/kg × 16 kg = 80 mg']],
  [
    table('药物 | 剂量 | 单次最大（mg）', '布洛芬 | 10 mg/kg | 100'),
    ['布洛芬 10 mg/kg × 16 kg = 160 mg，超过上限，按上限 100 mg'],
  ],
  // The unit may also stand in the title of a table or a list.
  [`剂量单位：mg/kg\n\n${table('药物 | 儿童 | 疗程', '布洛芬 | 10 | 3')}`, ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  ['以下剂量单位均为 mg/kg：\n- 布洛芬 10，每日 3 次', ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  ['按每公斤体重剂量计算，本例用药：\n- 布洛芬 160 mg', []],
  ['布洛芬每公斤体重每次 10 mg', ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  ['布洛芬每公斤体重 10 mg', ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  ['布洛芬 10 mg 每公斤体重，q8h', ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  // The unit of the head 体重 (weight) belongs to the patients' weights, and not to the doses.
  [table('体重(kg) | 剂量', '5–10 | 布洛芬 3 mg/kg', '10–20 | 布洛芬 5 mg/kg'), ['布洛芬 5 mg/kg × 16 kg = 80 mg']],
  [table('出生体重（g） | 剂量', '<2000 | 头孢噻肟 50 mg/kg'), []],
  // 万 U/kg (ten thousand units) isn't understood, and "最大 400" (at most) may be in mg or in mg/kg.
  [table('药物 | 剂量（万 U/kg）', '青霉素 | 5'), []],
  [table('药物 | 剂量（mg/kg）', '布洛芬 | 10，最大 400'), []],
  // Lost fluid (体液丢失) and the strength of a tablet (规格) are no doses, and neither is fluid for each part of the weight.
  [table('脱水 | 体液丢失（mL/kg）', '轻度 | 50'), []],
  [table('药物 | 规格（mg/片） | 剂量（mg/kg）', '布洛芬 | 200 | 10'), ['布洛芬 10 mg/kg × 16 kg = 160 mg']],
  ['补液：第一个 10 kg 每公斤 100 mL，以后每公斤 50 mL', []],
])('the dose check finds the unit of a dose in the head of its column or in a title: %j', (answer, expected) => {
  expect(totals(answer)).toEqual(expected);
});
