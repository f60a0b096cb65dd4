import { select } from '#/tools/kit/fields';
import { chosen, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const RASS_STATE = select('level', '患者状态', [
  ['4', '+4 有攻击性、对人员有危险'],
  ['3', '+3 非常躁动、拔管拔线'],
  ['2', '+2 躁动、频繁无目的动作/人机对抗'],
  ['1', '+1 不安/焦虑但动作不剧烈'],
  ['0', '0 清醒平静'],
  ['-1', '−1 嗜睡，呼唤睁眼/对视 >10 秒'],
  ['-2', '−2 轻度镇静，呼唤睁眼 <10 秒'],
  ['-3', '−3 中度镇静，呼唤有动作但无对视'],
  ['-4', '−4 深度镇静，呼唤无反应、压眶有动作'],
  ['-5', '−5 不可唤醒，对呼唤与压眶均无反应'],
]);

const rass: ClinicalTool = {
  key: 'rass',
  name: 'RASS 镇静-躁动评分',
  short: 'RASS',
  icon: '😴',
  group: '急重症评分',
  desc: 'Richmond 躁动-镇静量表，评估 ICU 患者镇静深度与躁动程度。',
  inputs: [RASS_STATE],
  compute(v) {
    if (!chosen(RASS_STATE, v)) return { error: '请选择患者状态' };

    const score = pointsOf(RASS_STATE, v);
    const { text } = bandOf(score, [
      { from: 1, text: '躁动' },
      { from: 0, text: '清醒平静' },
      { from: -3, text: '轻-中度镇静' },
      { from: -Infinity, text: '深度镇静/不可唤醒' },
    ]);

    return {
      primary: { label: 'RASS', value: score > 0 ? `+${score}` : String(score), unit: '' },
      level: score >= 2 || score <= -4 ? 'warn' : 'ok',
      lines: [line('状态', text)],
      interpret:
        '多数 ICU 患者目标为 0 至 −2（清醒平静至轻度镇静），需镇静者常设定目标 RASS 并定时评估、滴定。−4/−5 为深镇静，注意过度镇静风险；正分提示躁动，需查找并处理诱因（疼痛、谵妄、缺氧等）。',
    };
  },
  note: '供执业医师参考；建议设定目标 RASS 并定时评估。',
};

export const SEDATION_DEPTH: readonly ClinicalTool[] = [rass];
