import { scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const aldrete = pointScore({
  key: 'aldrete',
  name: 'Aldrete 麻醉复苏评分',
  short: 'Aldrete',
  icon: '🛌',
  group: '麻醉与围术期',
  desc: '麻醉后恢复室（PACU）出室评估：活动、呼吸、循环、意识与血氧饱和度（每项 0–2 分，共 0–10 分）。',
  inputs: [
    select('activity', '活动(可自主/按指令活动)', scored('四肢(2)', '两肢(1)', '不能动(0)')),
    select('resp', '呼吸', scored('可深呼吸与咳嗽(2)', '呼吸困难/受限(1)', '呼吸暂停(0)')),
    select('circ', '循环(血压较术前)', scored('±20 mmHg 内(2)', '±20–50 mmHg(1)', '±>50 mmHg(0)')),
    select('conscious', '意识', scored('完全清醒(2)', '呼唤可醒(1)', '无反应(0)')),
    select('spo2', '血氧饱和度', scored('吸空气 SpO₂>92%(2)', '需吸氧维持>90%(1)', '吸氧仍<90%(0)')),
  ],
  primary: 'Aldrete 评分',
  value: String,
  unit: (_, { verdict }) => `/10 · ${verdict}`,
  bands: [
    {
      from: 9,
      level: 'ok',
      verdict: '可考虑离开 PACU',
      text: '≥9 分：达到常用的 PACU 出室标准（前提是无活动性出血、疼痛与恶心已控制、引流稳定）。',
    },
    { from: 0, level: 'warn', verdict: '需继续观察', text: '<9 分：尚未达到出室标准，继续监护并处理未达标的项目。' },
  ],
  lines: (_, { text }) => [
    line('构成', '活动、呼吸、循环、意识、血氧 各 0–2。'),
    line('判读', text),
    line('提示', '为出室筛查，不是唯一标准；日间手术常用改良 Aldrete 评分（活动、循环、恶心呕吐、疼痛、手术出血等）。'),
    line('依据', 'Aldrete Score（Aldrete 1970；改良 1995）'),
  ],
  interpret: `Aldrete 评分评估麻醉后恢复是否达到 PACU 出室标准（≥9 分），须与出血、疼痛及恶心呕吐的控制情况一并判断。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 Aldrete 评分（1970/1995）；≥9 分为常用的 PACU 出室标准，须结合其他标准。${FOR_PHYSICIANS}`,
});

export const RECOVERY_SCORES: readonly ClinicalTool[] = [aldrete];
