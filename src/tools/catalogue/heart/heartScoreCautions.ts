import { num } from '#/tools/kit/read';
import type { Caution } from '#/tools/kit/result';

// Cautions for a low HEART score. Such a score alone doesn't exclude an infarction: the troponin must be normal, and
// the ECG must show no ischaemia.

export function raisedTroponin(score: number, troponin: string | undefined): Caution {
  return {
    when: score <= 3 && num(troponin) > 0,
    text: '肌钙蛋白已升高：即使总分 ≤3 也不按低危处理，应复测肌钙蛋白与心电图，排查心肌梗死及其他心肌损伤',
  };
}

export function ischaemicEcg(score: number, ecg: string | undefined): Caution {
  return {
    when: score <= 3 && ecg === '2',
    text: '心电图有显著 ST 段偏移：即使总分 ≤3 也不按低危处理，应按急性冠脉综合征评估',
  };
}
