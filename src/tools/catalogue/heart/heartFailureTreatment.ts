import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineOrCaution } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

const EJECTION_CLASSES = [
  {
    above: 49,
    name: 'HFpEF（LVEF≥50%）',
    direction: 'SGLT2i + 利尿 + 治疗合并症',
    level: 'info',
    regimen: 'SGLT2i 可减少心衰住院；利尿剂缓解淤血；管理高血压、房颤、肥胖、糖尿病等合并症',
  },
  {
    above: 40,
    name: 'HFmrEF（LVEF 41–49%）',
    direction: '首选 SGLT2i；余四联可考虑',
    level: 'info',
    regimen:
      'SGLT2i（减少心衰住院与心血管死亡）；ARNI/ACEI/ARB、β 受体阻滞剂与 MRA 可考虑（IIb）；有淤血者用利尿剂；治疗病因与合并症',
  },
  {
    from: -Infinity,
    name: 'HFrEF（LVEF≤40%）',
    direction: '新四联：ARNI + β阻滞剂 + MRA + SGLT2i',
    level: 'warn',
    regimen:
      '尽早联合启动四类药物，并滴定至目标剂量或最大耐受剂量：① ARNI（沙库巴曲缬沙坦，优先于 ACEI/ARB；不能用 ARNI 时选 ACEI，不耐受 ACEI 时选 ARB）；② 有循证依据的 β 受体阻滞剂（比索洛尔、卡维地洛或琥珀酸美托洛尔）；③ MRA（螺内酯或依普利酮）；④ SGLT2i（达格列净或恩格列净，无论有无糖尿病）。有淤血者加袢利尿剂',
  },
] as const;

const hfGdmt: ClinicalTool = {
  key: 'hf_gdmt',
  name: '心衰指南导向药物治疗（HFrEF 新四联）',
  short: '心衰新四联',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '按 LVEF 分型心衰，对 HFrEF 给出“新四联”起始方向，并按血压/肾功能/血钾提示用药注意。',
  inputs: [
    number('lvef', '左室射血分数 LVEF', { unit: '%', param: 'lvef', placeholder: '如 32' }),
    number('sbp', '收缩压（可选）', { unit: 'mmHg', param: 'sbp', placeholder: '如 110' }),
    number('egfr', 'eGFR（可选）', { unit: 'mL/min/1.73m²', param: 'egfr', placeholder: '如 60' }),
    number('k', '血钾（可选）', { unit: 'mmol/L', param: 'k', placeholder: '如 4.2' }),
  ],
  compute(v) {
    const lvef = num(v.lvef);
    if (!allNumbers(lvef)) return { error: '请填写 LVEF(%)' };

    const { name, direction, level, regimen } = bandOf(lvef, EJECTION_CLASSES);
    const sbp = num(v.sbp);
    const potassium = num(v.k);
    const cautions = [
      sbp < 90 && 'SBP<90：暂不启动 ARNI/ACEI/ARB，β 受体阻滞剂慎用；先评估灌注与容量',
      sbp >= 90 && sbp < 100 && 'SBP<100：ARNI/RASi 小剂量起始、密切监测低血压',
      potassium >= 5 && '血钾升高：MRA/RASi 暂缓或慎用，纠正后再启并复查',
      potassium < 3.5 && '血钾偏低：先补钾并查血镁，纠正前慎用利尿剂',
      num(v.egfr) < 30 && 'eGFR 明显降低：MRA 一般不用；SGLT2i/RASi 按说明书谨慎并监测',
    ].filter(Boolean);
    const notes = cautions.join('；') || '换用 ARNI 前须停用 ACEI 至少 36 小时；起始与滴定期监测血压、血钾、肾功能';
    return {
      primary: { label: '治疗方向', value: direction, unit: cautions.length > 0 ? '（先看用药注意）' : '' },
      level: sbp < 90 ? 'warn' : level,
      lines: [
        line('心衰分类', name),
        line('核心方案', regimen),
        lineOrCaution(cautions.length > 0, '用药注意', notes),
        line('妊娠', '不用 ARNI/ACEI/ARB、MRA 与 SGLT2i，可用 β 受体阻滞剂'),
        line('依据', '中国心力衰竭诊断和治疗指南2024'),
      ],
      interpret: `按 LVEF 分型决定方案：HFrEF（≤40%）以四类药物为基石，尽早联合启动，每 2–4 周评估并倍增剂量至目标或最大耐受量，可降低全因死亡；HFmrEF（41–49%）首选 SGLT2i，其余可考虑；HFpEF（≥50%）以 SGLT2i、利尿与合并症管理为主。换用 ARNI 前须停用 ACEI 至少 36 小时，以免血管性水肿；使用 MRA 与 RASi 期间监测血钾与肾功能；优化治疗后 LVEF 仍 ≤35% 且有症状者评估 ICD/CRT。本工具给方向，滴定须个体化。 ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《中国心力衰竭诊断和治疗指南2024》；用于 HFrEF 新四联起始方向，${FOR_PHYSICIANS}`,
};

function haemodynamicProfile(v: ToolValues): { name: string; level: ResultLevel; care: string } {
  const isCongested = v.congestion === 'wet';
  const isPoorlyPerfused = v.perfusion === 'cold';
  const isHypotensive = num(v.sbp) < 90;
  if (!isPoorlyPerfused && isCongested)
    return {
      name: '暖湿型（灌注好 + 淤血，最常见）',
      level: 'warn',
      care: isHypotensive
        ? '收缩压 <90 mmHg：不用血管扩张剂；谨慎利尿，反复评估灌注，出现低灌注即按心源性休克处理'
        : '静脉袢利尿剂（呋塞米）减容；高血压性肺水肿以积极扩血管降压为主',
    };
  if (!isPoorlyPerfused)
    return {
      name: '暖干型（基本代偿）',
      level: isHypotensive ? 'warn' : 'info',
      care: isHypotensive
        ? '收缩压 <90 mmHg：不用血管扩张剂；反复评估灌注与容量，出现低灌注即按休克处理；纠正诱因'
        : '无明显淤血与低灌注：优化口服心衰药物，核实是否为急性失代偿，纠正诱因',
    };
  if (!isCongested)
    return {
      name: '冷干型（低灌注、无淤血）',
      level: isHypotensive ? 'high' : 'warn',
      care: `${isHypotensive ? '低灌注伴低血压，按休克处理：' : ''}谨慎评估容量，必要时小心补液试验；持续低灌注用正性肌力药；避免过度利尿`,
    };
  return {
    name: '冷湿型（低灌注 + 淤血）',
    level: 'high',
    care: isHypotensive
      ? '正性肌力药，必要时加去甲肾上腺素；不用血管扩张剂；达到足够灌注后再利尿；无效者评估机械循环支持'
      : '收缩压 ≥90 mmHg 者：血管扩张剂谨慎使用 + 袢利尿剂；低灌注明显时加正性肌力药',
  };
}

const acuteHf: ClinicalTool = {
  key: 'acute_hf',
  name: '急性心力衰竭分型与处理',
  short: '急性心衰处理',
  icon: '💔',
  ...GUIDELINE_TOOL,
  desc: '按灌注（暖/冷）与淤血（湿/干）分型，给出利尿、血管扩张、正性肌力等处理方向。',
  inputs: [
    select('perfusion', '外周灌注', [
      ['warm', '灌注良好（暖）'],
      ['cold', '低灌注（冷：四肢冷、少尿、意识模糊、脉压小）'],
    ]),
    select('congestion', '淤血', [
      ['wet', '有淤血（湿：肺啰音、水肿、颈静脉怒张）'],
      ['dry', '无淤血（干）'],
    ]),
    number('sbp', '收缩压（可选）', { unit: 'mmHg', param: 'sbp', placeholder: '如 100' }),
  ],
  compute(v) {
    if (isAnyMissing(v.perfusion, v.congestion)) return { error: '请选择灌注与淤血状态' };
    const { name, level, care } = haemodynamicProfile(v);
    return {
      primary: { label: '临床分型', value: name, unit: '' },
      level,
      lines: [
        ...cautionLineIf(
          v.perfusion === 'cold' && v.congestion === 'wet',
          '右心室梗死者不用血管扩张剂和利尿剂，先维持前负荷',
        ),
        line('针对性处理', care),
        line('通用', '半卧位；持续监测血压心电；不常规用吗啡'),
        line(
          '病因/诱因',
          '尽快识别并处理诱因：急性冠脉综合征、快速或缓慢性心律失常、感染、血压急剧升高、依从性差或停药、肾功能恶化',
        ),
        line('依据', '中国心力衰竭诊断和治疗指南2024 / 急性心衰急诊管理指南'),
      ],
      interpret: `按灌注（暖/冷）与淤血（湿/干）分四型指导治疗：暖湿型用袢利尿剂 + 血管扩张剂，收缩压 <90 mmHg 不扩血管；冷湿型伴低血压者先用正性肌力药（± 升压药），再利尿；暖干型优化口服药物；冷干型谨慎管理容量。低灌注伴低血压者灌注恢复前不利尿；全程予氧疗或无创通气、监测并纠正诱因。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据《中国心力衰竭诊断和治疗指南2024》与急性心衰急诊管理指南；用于分型与处理方向，${FOR_PHYSICIANS}`,
};

export const HEART_FAILURE_TREATMENT: readonly ClinicalTool[] = [hfGdmt, acuteHf];
