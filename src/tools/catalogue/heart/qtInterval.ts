import { number, SEX } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const qtc: ClinicalTool = {
  key: 'qtc',
  name: 'QTc 校正 QT 间期',
  short: 'QTc',
  icon: '💓',
  group: '循环',
  desc: '按心率校正 QT 间期，给出 Bazett 与 Fridericia 两种 QTc。',
  inputs: [
    number('qt', 'QT 间期', { unit: 'ms', placeholder: '如 400' }),
    number('hr', '心率', { unit: '次/分', placeholder: '如 75' }),
    SEX,
  ],
  compute(v) {
    const qt = num(v.qt);
    const rate = num(v.hr);
    if (!(qt > 0 && rate > 0 && v.sex)) return { error: '请填写 QT、心率并选择性别' };

    const rr = 60 / rate;
    const bazett = denoise(qt / Math.sqrt(rr));
    const fridericia = qt / Math.cbrt(rr);
    const limit = v.sex === 'F' ? 470 : 450;

    return {
      primary: { label: 'QTc（Bazett）', value: round(bazett), unit: 'ms' },
      level: bazett > 500 ? 'high' : bazett > limit ? 'warn' : 'ok',
      lines: [line('QTc（Fridericia）', `${round(fridericia)} ms`), line('RR 间期', `${round(rr, 2)} s`)],
      interpret:
        '延长界值参考：男 >450ms、女 >470ms 为延长，>500ms 尖端扭转风险明显增加。Bazett 法在心率过快/过慢时偏差较大，心率异常时建议参考 Fridericia。',
    };
  },
  note: '供执业医师参考；QT 测量与解读需结合完整心电图。',
};

export const QT_INTERVAL: readonly ClinicalTool[] = [qtc];
