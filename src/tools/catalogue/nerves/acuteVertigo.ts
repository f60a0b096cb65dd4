/*
 * Sorts a bedside examination of acute vertigo into a peripheral or a central pattern. Three
 * answers come in, the central ones are collected by name, and a single one is enough to raise the
 * alert; the names then appear in the result.
 */
import { select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, namesWithAnswer } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const HINTS_INPUTS = [
  select('impulse', '头脉冲试验 (HIT)', [
    ['periph', '异常（出现纠正性扫视）— 外周模式'],
    ['central', '正常（无纠正性扫视）— 警惕中枢'],
  ]),
  select('nystag', '眼震', [
    ['periph', '单向水平 — 外周模式'],
    ['central', '方向变换/垂直/扭转 — 中枢模式'],
  ]),
  select('skew', '歪斜试验（遮盖-去遮盖）', [
    ['periph', '无垂直歪斜 — 外周模式'],
    ['central', '垂直歪斜/再固视 — 中枢模式'],
  ]),
];

/**
 * Keys must match the input ids. A normal head impulse is listed because it is the central finding
 * here; the corrective saccade is the peripheral one.
 */
const CENTRAL_SIGNS = { impulse: '头脉冲正常', nystag: '中枢性眼震', skew: '歪斜' };

const hints: ClinicalTool = {
  key: 'hints',
  name: 'HINTS 检查（急性前庭综合征）',
  short: 'HINTS',
  icon: '🌀',
  group: '神经',
  desc: '头脉冲、眼震与歪斜试验三项清单，辅助区分中枢性与外周性急性前庭综合征。',
  inputs: HINTS_INPUTS,
  compute(v) {
    // Has to come first: an unanswered item adds no sign and would otherwise pass as peripheral
    // with level `ok`.
    if (!allAnswered(HINTS_INPUTS, v)) return { error: '请完成 HINTS 三项。' };

    const signs = namesWithAnswer('central', CENTRAL_SIGNS, v);
    const isCentral = signs.length > 0;

    return {
      primary: { label: 'HINTS 模式', value: isCentral ? '警惕中枢性' : '符合外周性', unit: '' },
      level: isCentral ? 'high' : 'ok',
      lines: [
        ...cautionLineIf(!isCentral, '新发听力下降、头痛或颈痛、局灶体征或不能独立行走者：仍按卒中评估'),
        line('中枢特征', isCentral ? signs.join('；') : '三项均无'),
        line('INFARCT', 'Impulse Normal / Fast-phase Alternating / Refixation on Cover → 中枢'),
      ],
      interpret:
        '仅适用于症状持续的急性前庭综合征，且须由受过训练者检查。有任一中枢特征即应启动卒中评估。三项均为外周模式支持前庭神经炎，但不能推翻局灶神经体征、头痛或颈痛、不能行走等警示表现。',
    };
  },
  note: `Kattah 等，2009。需熟练 HIT。${FOR_PHYSICIANS}`,
};

export const ACUTE_VERTIGO: readonly ClinicalTool[] = [hints];
