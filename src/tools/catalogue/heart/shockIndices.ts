import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const shockIndex: ClinicalTool = {
  key: 'shock_index',
  name: '休克指数 (SI)',
  short: '休克指数',
  icon: '📉',
  group: '循环',
  desc: '心率/收缩压，快速提示血流动力学不稳定（如失血、脓毒症）。',
  inputs: [
    number('hr', '心率', { unit: '次/分', placeholder: '如 110' }),
    number('sbp', '收缩压', { unit: 'mmHg', placeholder: '如 90' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    if (!(hr >= 0 && sbp > 0)) return { error: '请填写心率与收缩压' };

    const index = hr / sbp;
    const { level, text } = bandOf(index, [
      { from: 1, level: 'high', text: '≥1.0，高于常用参考范围' },
      { from: 0.9, level: 'warn', text: '0.9–1.0，高于常用参考范围' },
      { from: 0.5, level: 'ok', text: '0.5–0.9' },
      { from: -Infinity, level: 'info', text: '<0.5' },
    ]);

    return {
      primary: { label: '休克指数', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        '休克指数 = 心率 / 收缩压（Allgöwer 1967，PMID 5299769）。常用参考：约 0.5–0.7，>0.9、>1.0 常作警示界值；各研究所用界值不一。受疼痛、发热、药物和心律影响，看趋势比看单次值更有意义。',
    };
  },
  note: '供执业医师参考；为快速提示指标，需结合临床综合判断。',
};

const modShockIndex: ClinicalTool = {
  key: 'mod_shock_index',
  name: '改良休克指数 (MSI)',
  short: '改良休克指数',
  icon: '🫀',
  group: '循环',
  desc: '心率与平均动脉压之比，较传统休克指数更敏感反映血流动力学不稳定。',
  inputs: [
    number('hr', '心率', { unit: 'bpm', placeholder: '如 100' }),
    number('sbp', '收缩压', { unit: 'mmHg', placeholder: '如 110' }),
    number('dbp', '舒张压', { unit: 'mmHg', placeholder: '如 70' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    const meanPressure = denoise((sbp + 2 * dbp) / 3);
    if (!(hr >= 0 && sbp > 0 && meanPressure > 0)) return { error: '请填写心率、收缩压、舒张压' };

    const index = hr / meanPressure;
    const { level, text } = bandOf(index, [
      { above: 1.3, level: 'high', text: 'MSI>1.3 提示低灌注/血流动力学不稳定，与病死率升高相关。' },
      { from: 0.7, level: 'ok', text: 'MSI 在正常范围(约 0.7–1.3)。' },
      { from: -Infinity, level: 'warn', text: 'MSI<0.7 提示高外周阻力/低心输出状态，需结合临床。' },
    ]);

    return {
      primary: { label: '改良休克指数', value: round(index, 2), unit: '' },
      level,
      lines: [line('MAP', `${round(meanPressure)} mmHg`), line('正常范围', '≈0.7–1.3')],
      interpret: `${text} MSI = 心率 / 平均动脉压（MAP=(SBP+2×DBP)/3）。较休克指数(HR/SBP)更能体现外周阻力与每搏量变化。`,
    };
  },
  note: '供执业医师参考；单次值意义有限，关注动态趋势。',
};

export const SHOCK_INDICES: readonly ClinicalTool[] = [shockIndex, modShockIndex];
