import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const sofa = pointScore({
  key: 'sofa',
  name: 'SOFA 序贯器官衰竭评分',
  short: 'SOFA',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '六系统器官功能障碍评分（0–24），用于重症与脓毒症评估。',
  inputs: [
    select('resp', '呼吸 PaO₂/FiO₂', [
      ['0', '≥400 (0)'],
      ['1', '<400 (1)'],
      ['2', '<300 (2)'],
      ['3', '<200+呼吸支持 (3)'],
      ['4', '<100+呼吸支持 (4)'],
    ]),
    select('coag', '凝血 血小板(×10⁹/L)', [
      ['0', '≥150 (0)'],
      ['1', '<150 (1)'],
      ['2', '<100 (2)'],
      ['3', '<50 (3)'],
      ['4', '<20 (4)'],
    ]),
    select('liver', '肝 胆红素(μmol/L)', [
      ['0', '<20 (0)'],
      ['1', '20–32 (1)'],
      ['2', '33–101 (2)'],
      ['3', '102–204 (3)'],
      ['4', '>204 (4)'],
    ]),
    select('cardio', '循环（MAP/血管活性药）', [
      ['0', 'MAP≥70 (0)'],
      ['1', 'MAP<70 (1)'],
      ['2', '多巴胺≤5/多巴酚丁胺 (2)'],
      ['3', '多巴胺>5或去甲≤0.1 (3)'],
      ['4', '多巴胺>15或去甲>0.1 (4)'],
    ]),
    select('cns', '中枢 GCS', [
      ['0', '15 (0)'],
      ['1', '13–14 (1)'],
      ['2', '10–12 (2)'],
      ['3', '6–9 (3)'],
      ['4', '<6 (4)'],
    ]),
    select('renal', '肾 肌酐(μmol/L)/尿量', [
      ['0', '<110 (0)'],
      ['1', '110–170 (1)'],
      ['2', '171–299 (2)'],
      ['3', '300–440或尿<500ml/d (3)'],
      ['4', '>440或尿<200ml/d (4)'],
    ]),
  ],
  missing: '请完成全部 6 个系统',
  primary: 'SOFA 总分',
  bands: [
    { from: 12, level: 'high', hint: '高分，病死率显著升高' },
    { from: 7, level: 'warn', hint: '中等' },
    { from: -Infinity, level: 'ok', hint: '较低' },
  ],
  lines: (_, { hint }) => [line('提示', hint)],
  interpret:
    '总分 0–24，分越高器官功能障碍越重、病死率越高。在感染基础上 SOFA 较基线升高≥2 分支持脓毒症（Sepsis-3）。基线（无脏器障碍）通常按 0 计。需动态评估。',
  note: '供执业医师参考；脓毒症诊断需结合 Sepsis-3 标准。SOFA-2（JAMA 2025）已发表，阈值与器官支持变量有修订；本页为 Sepsis-3 定义所用的原版 SOFA。',
});

export const ORGAN_FAILURE: readonly ClinicalTool[] = [sofa];
