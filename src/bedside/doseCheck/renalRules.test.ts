import { expect, it } from 'vitest';
import { doseCheck } from './doseCheck';

/** The warning's first words: `below` the limit, and `at` the limit. Without `at`, there is no warning at the limit. */
it.each<[drug: string, measure: 'egfr' | 'crcl', limit: number, below: string, at?: string]>([
  ['二甲双胍', 'egfr', 30, 'eGFR <30', 'eGFR 30–45'],
  ['二甲双胍', 'egfr', 45, 'eGFR 30–45'],
  ['达比加群', 'crcl', 30, 'CrCl <30', 'CrCl 30–50'],
  ['达比加群', 'crcl', 50, 'CrCl 30–50'],
  ['利伐沙班', 'crcl', 15, 'CrCl <15', 'CrCl 15–49'],
  ['利伐沙班', 'crcl', 50, 'CrCl 15–49'],
  ['阿哌沙班', 'crcl', 15, 'CrCl <15', 'CrCl 15–29'],
  ['阿哌沙班', 'crcl', 30, 'CrCl 15–29'],
  ['艾多沙班', 'crcl', 15, 'CrCl <15', 'CrCl 15–50'],
  ['艾多沙班', 'crcl', 50, 'CrCl 15–50'],
  ['依诺肝素', 'crcl', 30, 'CrCl <30'],
  ['磺达肝癸钠', 'crcl', 30, 'CrCl <30'],
  ['万古霉素', 'crcl', 60, '肾功能下降'],
  ['左氧氟沙星', 'crcl', 50, 'CrCl <50'],
  ['可乐必妥', 'crcl', 50, 'CrCl <50'],
  ['阿昔洛韦', 'crcl', 50, '肾功能下降'],
  ['曲马多', 'crcl', 30, 'CrCl <30'],
  ['羟考酮', 'crcl', 30, 'CrCl <30'],
  ['巴氯芬', 'egfr', 30, 'eGFR <30'],
  ['碳酸锂', 'egfr', 30, 'eGFR <30'],
  ['唑来膦酸', 'crcl', 35, 'CrCl <35'],
  ['加巴喷丁', 'crcl', 60, 'CrCl <60'],
  ['地高辛', 'egfr', 60, '肾功能下降'],
  ['螺内酯', 'egfr', 30, 'eGFR <30'],
  ['布洛芬', 'egfr', 30, 'eGFR <30', 'eGFR <60'],
  ['布洛芬', 'egfr', 60, 'eGFR <60'],
  ['达格列净', 'egfr', 20, 'eGFR <20', 'eGFR 20–25'],
  ['达格列净', 'egfr', 25, 'eGFR 20–25'],
  ['碘对比剂', 'egfr', 30, 'eGFR <30'],
  ['钆对比剂', 'egfr', 30, 'eGFR <30'],
  ['别嘌醇', 'egfr', 60, '肾功能下降'],
  ['甲氨蝶呤', 'egfr', 30, 'eGFR <30'],
  ['秋水仙碱', 'crcl', 30, 'CrCl <30', '肾功能下降'],
  ['秋水仙碱', 'crcl', 60, '肾功能下降'],
  ['硫酸镁', 'egfr', 60, '肾功能下降'],
])(
  'the warning about weak kidneys changes exactly at the limit for the drug: %s with an %s of %d',
  (drug, measure, limit, below, at = undefined) => {
    const firstWords = (value: number) =>
      doseCheck(drug, { cr: 100, egfr: 90, crcl: 90, allergies: [], [measure]: value }).map(
        note => note.text.split(/ 或|：/)[0],
      );
    expect(firstWords(limit - 0.1)).toEqual([below]);
    expect(firstWords(limit)).toEqual(at ? [at] : []);
  },
);
