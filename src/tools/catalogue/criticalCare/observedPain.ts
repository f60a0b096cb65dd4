/*
 * Scores pain in ICU patients who cannot report it, from four observed items of 0 to 2 points. The
 * tool is handed to pointScore as a description, which supplies the total and its band to the
 * functions that word the result.
 */
import { GUIDELINE_TOOL, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_NO_DISPOSITION, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * A blank item is an error rather than 0 points, which would understate the pain. One item at 2
 * with the rest at 0 stays in the lower band, whereas three items at 1 reach 3 and warn.
 */
const cpot = pointScore({
  key: 'cpot',
  name: '重症疼痛观察工具（CPOT）',
  short: 'CPOT 疼痛',
  icon: '🩹',
  ...GUIDELINE_TOOL,
  desc: '无法自述的 ICU 患者疼痛评估：4 项各 0–2，总分 0–8，>2 提示明显疼痛需镇痛。',
  inputs: [
    select(
      'face',
      '面部表情',
      scored('放松、平静（0）', '紧张（皱眉/眼轮匝肌收紧）（1）', '痛苦表情（闭眼/呲牙）（2）'),
    ),
    select(
      'body',
      '身体活动',
      scored('无活动/正常（0）', '防卫（缓慢谨慎触摸痛处）（1）', '烦躁不安（拔管/试图坐起/捶打）（2）'),
    ),
    select('muscle', '肌张力（被动屈伸上肢）', scored('放松（0）', '紧张、僵硬（1）', '极度僵硬、抵抗（2）')),
    select(
      'vent',
      '通气依从（插管）/ 发声（拔管）',
      scored('耐受机械通气/正常发声（0）', '咳嗽但耐受/叹息呻吟（1）', '人机对抗/哭喊（2）'),
    ),
  ],
  missing: '请完成 4 项评估',
  primary: 'CPOT',
  value: score => `${score} 分`,
  bands: [
    { above: 2, level: 'warn', text: '>2：存在明显疼痛', advice: '处理操作相关疼痛（翻身/吸痰/置管前预镇痛）；再评估' },
    {
      from: -Infinity,
      level: 'ok',
      text: '≤2：无明显疼痛',
      advice: '维持现有镇痛；操作前后规律复评（翻身、吸痰等可诱发）',
    },
  ],
  // Status and advice come from the same band, so they cannot disagree. The maximum of 8 is fixed
  // text and has to follow a change to the items.
  lines: (score, { text, advice }) => [
    line('总分', `${score} 分（满分 8）→ ${text}`),
    line('处理方向', advice),
    line(
      '说明',
      '面部表情、身体活动、肌张力、通气依从或发声 4 项各 0–2，总分 0–8，>2 提示明显疼痛。先静息观察 1 分钟作为基线，再于伤害性操作时复评；用于无法自述疼痛者（插管、镇静、意识改变）',
    ),
    line('依据', 'Gélinas 等，Am J Crit Care 2006、2009；SCCM PADIS 指南'),
  ],
  interpret: `CPOT 用于无法自述疼痛的 ICU 患者：面部表情、身体活动、肌张力、通气依从（插管）或发声（拔管）各 0–2，总分 0–8；静息时评基线，操作时复评。 ${NOTICE_REFERENCE_ONLY} ${NOTICE_NO_DISPOSITION}`,
  note: `依据 Gélinas CPOT；4 项各 0–2、总分 0–8，>2 为明显疼痛，${FOR_PHYSICIANS}`,
});

export const OBSERVED_PAIN: readonly ClinicalTool[] = [cpot];
