import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const fai: ClinicalTool = {
  key: 'fai',
  name: '游离雄激素指数 FAI',
  short: 'FAI',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '由总睾酮与性激素结合球蛋白(SHBG)估算游离雄激素水平，辅助评估高雄激素血症（如 PCOS）。',
  inputs: [
    number('tt', '总睾酮', { unit: 'nmol/L', placeholder: '如 2.0（ng/mL × 3.47）' }),
    number('shbg', 'SHBG', { unit: 'nmol/L', placeholder: '如 40' }),
  ],
  compute(v) {
    const testosterone = num(v.tt);
    const shbg = num(v.shbg);
    if (!(testosterone >= 0 && shbg > 0)) return { error: '请填写总睾酮与 SHBG（>0）' };

    const index = denoise((testosterone * 100) / shbg);

    return {
      primary: { label: 'FAI', value: round(index, 1), unit: '' },
      level: index > 5 ? 'warn' : 'ok',
      lines: [line('公式', '总睾酮×100 / SHBG')],
      interpret:
        '女性 FAI 通常 <5，>5（部分实验室用其他切点）提示高雄激素血症，结合临床（多毛、痤疮、月经紊乱）支持 PCOS 等。男性参考范围明显更高。须按本实验室单位与参考区间判读。',
    };
  },
  note: '供执业医师参考；总睾酮与 SHBG 同为 nmol/L；参考区间随实验室/性别不同。',
};

export const ANDROGEN_EXCESS: readonly ClinicalTool[] = [fai];
