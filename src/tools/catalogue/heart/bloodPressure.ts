import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const map: ClinicalTool = {
  key: 'map',
  name: '平均动脉压 MAP',
  short: '平均动脉压',
  icon: '🩸',
  group: '循环',
  desc: '由收缩压、舒张压估算平均动脉压（MAP = DBP + (SBP − DBP)/3）。',
  inputs: [number('sbp', '收缩压 SBP', { unit: 'mmHg' }), number('dbp', '舒张压 DBP', { unit: 'mmHg' })],
  compute(v) {
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    if (!(sbp > 0 && dbp > 0)) return { error: '请填写收缩压与舒张压' };
    if (sbp < dbp) return { error: '收缩压应不低于舒张压' };

    const mean = denoise(dbp + (sbp - dbp) / 3);

    return {
      primary: { label: '平均动脉压 MAP', value: round(mean, 1), unit: 'mmHg' },
      level: mean >= 65 ? 'ok' : 'warn',
      lines: [],
      interpret:
        'MAP = DBP + (SBP − DBP)/3，为静息心率下的近似。使用升压药的脓毒性休克成人，初始目标 MAP 65 mmHg（SSC 2021）；其他人群目标依病情与指南。该式在心率很快时偏差较大。',
    };
  },
  note: '供执业医师参考；血流动力学目标依具体病情。',
};

export const BLOOD_PRESSURE: readonly ClinicalTool[] = [map];
