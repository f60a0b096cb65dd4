import { GUIDELINE_TOOL, number, onBranch, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, isMissing, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

type FollowUp = { plan: string; level: ResultLevel; advice: string };

const NO_FOLLOW_UP: FollowUp = { plan: '无需随访', level: 'ok', advice: '无需常规随访' };
const BY_MOST_SUSPICIOUS: FollowUp = { plan: '3–6月CT', level: 'warn', advice: '【待更新】CT，后续按最可疑结节处理' };

function solidNodule(mm: number, single: boolean, highRisk: boolean): FollowUp {
  if (mm < 6) {
    if (!highRisk) return { ...NO_FOLLOW_UP, advice: '低危：无需常规随访' };
    return { plan: '12月CT(可选)', level: 'info', advice: single ? '高危：可考虑 CT 随访' : '高危：可考虑 CT' };
  }
  if (mm > 8)
    return {
      plan: '3月CT/PET/活检',
      level: 'high',
      advice: single
        ? '考虑 CT、PET/CT 或活检/取样（依体积、形态等）'
        : '按最可疑结节处理：考虑 CT、PET/CT 或活检/取样；其余结节 CT 随访',
    };
  if (!single) return { plan: '3–6月CT', level: 'warn', advice: '【待更新】CT，再据风险于 【待更新】考虑复查' };
  return {
    plan: '6–12月CT',
    level: 'info',
    advice: highRisk ? '高危：随访 CT 后再复查' : '低危：随访 CT，之后考虑【待更新】复查',
  };
}

function groundGlassNodule(mm: number, single: boolean): FollowUp {
  if (single)
    return mm < 6
      ? NO_FOLLOW_UP
      : { plan: '6–12月CT', level: 'info', advice: '【待更新】CT 确认持续，之后随访【待更新】' };
  return mm < 6
    ? { plan: '3–6月CT', level: 'info', advice: '【待更新】CT；若稳定，考虑 2 年、4 年复查' }
    : BY_MOST_SUSPICIOUS;
}

function partSolidNodule(mm: number, single: boolean): FollowUp {
  if (single)
    return mm < 6
      ? NO_FOLLOW_UP
      : {
          plan: '3–6月CT',
          level: 'warn',
          advice:
            '【待更新】CT 确认持续；持续且实性成分<6mm→年度 CT【待更新】；实性成分>8mm 或形态可疑→PET/CT、活检或切除',
        };
  return mm < 6
    ? { plan: '3–6月CT', level: 'info', advice: '【待更新】CT（注意排除感染）；若稳定考虑 2 年、4 年' }
    : BY_MOST_SUSPICIOUS;
}

function noduleKind(code: string | undefined) {
  if (code === 'solid') return { word: '实性', followUp: solidNodule };
  if (code === 'ggn') return { word: '纯磨玻璃', followUp: groundGlassNodule };
  return { word: '部分实性', followUp: partSolidNodule };
}

const fleischner: ClinicalTool = {
  key: 'fleischner',
  name: '肺结节随访（Fleischner 2017）',
  short: '肺结节随访',
  icon: '🔍',
  ...GUIDELINE_TOOL,
  desc: '按 Fleischner 2017 指南，依结节类型/数目/大小/危险度给出偶发肺结节的 CT 随访建议。',
  inputs: [
    select('ntype', '结节类型', [
      ['solid', '实性'],
      ['ggn', '纯磨玻璃(GGN)'],
      ['partsolid', '部分实性'],
    ]),
    select('count', '数目', [
      ['single', '单发'],
      ['multiple', '多发'],
    ]),
    number('size', '平均径 =（长径 + 短径）/ 2', { unit: 'mm', placeholder: '如 5.5（取整到 mm）' }),
    select(
      'risk',
      '危险度（实性结节用）',
      [
        ['low', '低危'],
        ['high', '高危'],
      ],
      onBranch('ntype', 'solid'),
    ),
  ],
  compute(v) {
    const size = num(v.size);
    if (isMissing(v.ntype, v.count) || !allNumbers(size)) return { error: '请选择类型、数目并填写平均径(mm)' };

    // A mean of two axes may arrive a hair below the half that it stands for.
    const mm = round(size + 1e-9);
    const single = v.count === 'single';
    const { word, followUp } = noduleKind(v.ntype);
    const { plan, level, advice } = followUp(mm, single, v.risk === 'high');

    return {
      primary: { label: '随访建议', value: plan, unit: '' },
      level,
      lines: [
        line('结节', `${word} · ${single ? '单发' : '多发'}`),
        line('平均径', size === mm ? `${mm} mm` : `${size} mm（按 Fleischner 取整为 ${mm} mm）`),
        line('建议', advice),
        line('依据', 'Fleischner 2017 偶发肺结节指南'),
      ],
      interpret: `${advice}。本指南适用于 ≥35 岁人群偶然发现（非筛查）的肺结节，不适用于已知肺癌或其他原发肿瘤、免疫抑制及肺癌筛查（筛查用 Lung-RADS）。结节大小取薄层（≤1.5 mm）图像上长径与短径的平均值；危险因素包括吸烟、高龄、肺气肿或肺纤维化、位于上叶及肺癌家族史。${NOTICE_NOT_JUDGEMENT}`,
    };
  },
  note: `依据 Fleischner 2017 偶发性肺结节处理指南；适用于 ≥35 岁非筛查人群，${FOR_PHYSICIANS}`,
};

export const INCIDENTAL_LUNG_NODULES: readonly ClinicalTool[] = [fleischner];
