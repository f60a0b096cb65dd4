import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { GUIDELINE_TOOL, items, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const STANDARD_CARE = '标准抗感染+源头控制，监测病情演变与评分变化';
const SEVERE_CARE =
  '按重症感染/脓毒症处理：及时给予恰当的抗菌药物（据本地流行病学与药敏覆盖 CRE、MRSA 等耐药菌）、源头控制、器官支持，必要时转 ICU';

const pittBacteremia = pointScore({
  key: 'pitt_bacteremia',
  name: 'Pitt 菌血症评分',
  short: 'Pitt 菌血症',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: 'Pitt 菌血症评分（0–14）评估菌血症/重症感染急性病情严重度与短期死亡风险。',
  inputs: [
    select('temp', '体温', scoredAnswers('36.1–38.9℃（0）', '35.1–36.0 或 39.0–39.9℃（1）', '≤35.0 或 ≥40.0℃（2）')),
    ...items(scoredAnswers(['0', '否'], '是（2）'), {
      hypo: '低血压（急性 SBP↓>30/DBP↓>20、或需升压药、或 SBP<90）',
      vent: '机械通气',
    }),
    select('arrest', '心脏骤停', scoredAnswers(['0', '否'], '是（4）')),
    select('mental', '神志', scoredAnswers('清醒（0）', '谵妄/定向障碍（1）', '木僵（2）', '昏迷（4）')),
  ],
  missing: '请完成 5 项',
  primary: 'Pitt 菌血症',
  value: score => `${score} 分`,
  bands: [
    {
      from: 4,
      level: 'high',
      text: '≥4：重症，短期（14 天）死亡风险显著升高',
      advice: SEVERE_CARE,
    },
    { from: 2, level: 'warn', text: '中等，密切监测', advice: STANDARD_CARE },
    { from: -Infinity, level: 'info', text: '较低，结合临床', advice: STANDARD_CARE },
  ],
  cautions: (_, { level }, v) => emergencyCautions(level, { lowPressure: v.hypo, confusion: v.mental }),
  lines: (score, { text, advice }, v) => [
    adviceLine('分级', `${score} 分（0–14）→ ${text}`),
    line('分项', `体温 ${v.temp} + 低血压 ${v.hypo} + 机械通气 ${v.vent} + 心脏骤停 ${v.arrest} + 神志 ${v.mental}`),
    line('处理方向', v.hypo === '0' && v.mental === '0' ? advice : SEVERE_CARE),
    line(
      '说明',
      '综合体温、血压、通气、骤停与神志，不针对特定病原，广泛用于革兰阴性与阳性菌血症及无菌血症的重症感染的预后评估；简化的 qPitt（每项 1 分，含呼吸频率 >25）≥2 与完整评分 ≥4 相当',
    ),
    line('依据', 'Pitt 菌血症评分 1998 年版（0–14 分）'),
  ],
  interpret: `体温、低血压、机械通气、心脏骤停、神志 5 项，0–14 分，衡量菌血症或重症感染的严重度；≥4 提示病情危重、短期死亡率升高。用于指导抗感染与器官支持的强度。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Pitt(1998);体温/低血压/通气/骤停/神志0–14,≥4重症高死亡,指导抗感染与器官支持,非病原特异,供执业医师参考。',
});

export const BACTERAEMIA: readonly ClinicalTool[] = [pittBacteremia];
