/*
 * Predicts nausea and vomiting after surgery from four risk factors worth one point each, in two
 * tools built by `pointScore`. Both map totals of 0–4 to about 10, 20, 40, 60 and 80 percent and
 * need all four answers. Their keys, input names and levels are separate: three points give `warn`
 * in one and `high` in the other.
 */
import { GUIDELINE_TOOL, numberedAnswers, presentAdds, scoredAnswers, select, yesAdds } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DOSES_HIDDEN,
  NOTICE_REFERENCE_ONLY,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Each total needs its own band because the percentage hangs on the band; 3 and 4 share `warn` and
 * differ only in that text.
 */
const apfel = pointScore({
  key: 'apfel',
  name: 'Apfel 评分（术后恶心呕吐）',
  short: 'Apfel PONV',
  icon: '💉',
  group: '麻醉与围术期',
  desc: '预测术后恶心呕吐(PONV)风险（4 项各 1 分）。',
  inputs: [
    select('female', '女性', yesAdds(1)),
    select('nonsmoke', '非吸烟者', yesAdds(1)),
    select('hist', '既往 PONV 或晕动病史', presentAdds(1)),
    select('opioid', '术后使用阿片类', yesAdds(1)),
  ],
  missing: '请完成全部 4 项',
  primary: 'Apfel 评分',
  bands: [
    { from: 4, level: 'warn', text: '约80%' },
    { from: 3, level: 'warn', text: '约60%' },
    { from: 2, level: 'info', text: '约40%' },
    { from: 1, level: 'ok', text: '约20%' },
    { from: -Infinity, level: 'ok', text: '约10%' },
  ],
  lines: (_, { text }) => [line('PONV 预测风险', text)],
  interpret:
    '0–4 分对应 PONV 风险约 10/20/40/60/80%。中高危患者可考虑多模式预防（如联合不同机制止吐药、减少阿片、丙泊酚麻醉等）。',
  note: '供执业医师参考；预防方案依麻醉计划。',
});

/**
 * Indexed by the score. Four answers of 0 or 1, none of them blank, keep the index within 0–4; a
 * fifth factor would need a sixth entry.
 */
const PONV_PERCENT = [10, 20, 40, 60, 80];

/**
 * The top band covers both 3 and 4, so the percentage comes from `PONV_PERCENT` and only the
 * advice from the band.
 */
const apfelPonv = pointScore({
  key: 'apfel_ponv',
  name: '术后恶心呕吐风险（Apfel 简化评分）',
  short: 'Apfel PONV',
  icon: '🤢',
  ...GUIDELINE_TOOL,
  desc: 'Apfel 4 项危险因素预测全麻术后恶心呕吐（PONV）风险，指导预防。',
  inputs: [
    select('female', '女性', scoredAnswers('否（0）', '是（1）')),
    select('nonsmoker', '不吸烟', numberedAnswers(['否（吸烟，0）', '是（不吸烟，1）'])),
    select('history', 'PONV 或晕动病史', scoredAnswers('无（0）', '有（1）')),
    select('opioid', '术后使用阿片类药物', scoredAnswers('否（0）', '是（1）')),
  ],
  missing: '请完成 4 项',
  primary: 'Apfel',
  value: score => `${score} 分`,
  unit: '（0–4）',
  bands: [
    { from: 3, level: 'high', advice: `${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}` },
    { from: 2, level: 'warn', advice: '中危：给 1–2 种止吐药预防，考虑减少阿片与挥发性麻醉' },
    { from: -Infinity, level: 'info', advice: '低危：常规处理，必要时单药预防' },
  ],
  lines: (score, { advice }) => [
    line('PONV 风险', `${score} 项 → ≈${PONV_PERCENT[score]}%（0/1/2/3/4 项 ≈10/20/40/60/80%）`),
    line('预防方向', advice),
    line('说明', '每增加 1 项危险因素，风险约升高 20%；可并用 Koivuranta 评分（另含年龄与手术时长）'),
    line('依据', 'Apfel 简化风险评分（Anesthesiology 1999）'),
  ],
  interpret: `女性、不吸烟、PONV 或晕动病史、术后使用阿片类药物各 1 分；0–4 分的风险≈10/20/40/60/80%。${NOTICE_REFERENCE_ONLY} ${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}`,
  note: `依据 Apfel 评分（1999）；4 项各 1 分，0–4 项风险≈10/20/40/60/80%，${FOR_PHYSICIANS}`,
});

export const POSTOPERATIVE_NAUSEA: readonly ClinicalTool[] = [apfel, apfelPonv];
