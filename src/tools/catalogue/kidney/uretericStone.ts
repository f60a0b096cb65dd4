import { numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const stone = pointScore({
  key: 'stone',
  name: 'STONE 评分（输尿管结石概率）',
  short: 'STONE',
  icon: '🪨',
  group: '急诊决策规则',
  desc: '按性别、起病时间、人种、恶心呕吐与血尿，估计急性腰痛患者输尿管结石的概率（0–13 分）。',
  inputs: [
    select('sex', '性别', scoredAnswers(['0', '女'], '男(+2)')),
    select('timing', '起病到就诊时间', scoredAnswers(['0', '>24 h'], '6–24 h(+1)', '<6 h(+3)')),
    select('origin', '人种(原始评分项，有争议)', scoredAnswers(['0', '黑人'], '非黑人(+3)')),
    select('nausea', '恶心/呕吐', numberedAnswers(['无', '仅恶心(+1)', '呕吐(+2)'])),
    select('ery', '镜下血尿(尿潜血/红细胞)', scoredAnswers(['0', '无'], '有(+3)')),
  ],
  primary: 'STONE 评分',
  value: String,
  unit: (_, { text, probability }) => `/13 · ${text}（输尿管结石 ${probability}）`,
  bands: [
    { from: 10, level: 'high', text: '高概率', probability: '约 89%' },
    { from: 6, level: 'warn', text: '中概率', probability: '约 51%' },
    { from: 0, level: 'ok', text: '低概率', probability: '约 8–9%' },
  ],
  lines: () => [
    line('构成', '男性 +2；起病 6–24 h +1、<6 h +3；非黑人 +3；仅恶心 +1、呕吐 +2；镜下血尿 +3。'),
    line('分层', '0–5 低概率（约 8–9%）；6–9 中概率（约 51%）；10–13 高概率（约 89%）。'),
    line(
      '处置提示',
      '高分且无危险征象（发热、孤立肾、AKI、脓尿、疼痛不缓解）者结石可能性大、其他严重病因少见，可用低剂量 CT 或超声；低、中分或有危险征象者需更充分的影像检查。',
    ),
    line(
      '人种项说明',
      '最初发表的版本给非黑人 +3，存在争议；修订版 STNE（0–10 分）已去掉该项。中国患者此项几乎均为 +3。',
    ),
    line('依据', 'STONE Score（Moore 2014，BMJ）'),
  ],
  interpret: `STONE 估计急性腰痛患者输尿管结石的概率，辅助决定是否行 CT。人种项有争议，新版已去除；仍须结合危险征象与临床表现。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 STONE（Moore 2014）；人种项有争议（新版 STNE 已去除）；须结合危险征象。',
});

export const URETERIC_STONE: readonly ClinicalTool[] = [stone];
