/*
 * Scores the risk of venous thrombosis in medical inpatients from eleven answers, and exports the
 * card as a list of one. The answer codes carry the points, pointScore adds them, and a total of 4
 * or more counts as high risk. The highest total is 4 × 3 + 2 + 6 × 1 = 20.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const padua = pointScore({
  key: 'padua',
  name: 'Padua VTE 风险评分',
  short: 'Padua',
  icon: '🦵',
  group: '血栓与凝血',
  desc: '内科住院患者 VTE 风险分层（Barbar 2010）。',
  inputs: [
    select('ca', '活动性肿瘤', [
      ['0', '无'],
      ['3', '有 +3'],
    ]),
    select('vte', '既往 VTE', [
      ['0', '无'],
      ['3', '有 +3'],
    ]),
    select('immob', '卧床制动 ≥3 天', [
      ['0', '否'],
      ['3', '是 +3'],
    ]),
    select('thromb', '已知血栓形成倾向', [
      ['0', '无'],
      ['3', '有 +3'],
    ]),
    select('trauma', '近 1 月创伤/手术', [
      ['0', '无'],
      ['2', '有 +2'],
    ]),
    select('age', '年龄 ≥70 岁', [
      ['0', '否'],
      ['1', '是 +1'],
    ]),
    select('hf', '心力衰竭和/或呼吸衰竭', [
      ['0', '无'],
      ['1', '有 +1'],
    ]),
    select('mi', '急性心梗或缺血性卒中', [
      ['0', '无'],
      ['1', '有 +1'],
    ]),
    select('inf', '急性感染和/或风湿性疾病', [
      ['0', '无'],
      ['1', '有 +1'],
    ]),
    select('obe', '肥胖（BMI≥30）', [
      ['0', '否'],
      ['1', '是 +1'],
    ]),
    select('horm', '正在激素治疗', [
      ['0', '否'],
      ['1', '是 +1'],
    ]),
  ],
  missing: '请完成全部 11 项',
  primary: 'Padua',
  textValue: true,
  bands: [
    { from: 4, level: 'warn', risk: '≥4：高危' },
    { from: -Infinity, level: 'ok', risk: '<4：低危' },
  ],
  // The first row follows the band, while the second quotes study figures that are the same for
  // any score. Active cancer and age make 3 + 1 = 4, which just reaches the high-risk band.
  lines: (_, { risk }) => [
    line('风险分层', risk),
    line('原始研究数据', 'Barbar 2010：高危未预防者 VTE 11.0%、预防者 2.2%；低危 0.3%。'),
  ],
  interpret: '适用于内科住院患者。是否预防及方式按 ASH 2018 等现行指南，并同时评估出血风险。',
  note: 'Padua 评分（Barbar 2010）；需同时评估出血风险。',
});

export const THROMBOPROPHYLAXIS: readonly ClinicalTool[] = [padua];
