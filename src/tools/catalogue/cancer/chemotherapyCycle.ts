import { number, select, YES_NO } from '#/tools/kit/fields';
import { isYes, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round, shortestText } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcResult, CalcSuccess, ClinicalTool, ResultLine, ToolValues } from '#/tools/types';
import { CHEMO_NO_ADVICE } from './chemotherapyNotes';

/** Returns the neutrophils in ×10⁹/L. An entry above 50 can only be the number per µL. */
const toBillionsPerLitre = (entered: number) => (entered > 50 ? entered / 1000 : entered);

/** Asks the doctor to check the unit of a count from 10 to 50: 30 ×10⁹/L is too high, but 30/µL is far too low. */
function neutrophilUnitCaution(entered: number): ResultLine[] {
  return cautionLineIf(
    entered >= 10 && entered <= 50,
    `ANC 已按 ${entered} ×10⁹/L 判读；若实为 ${entered}/µL，请改填 ${shortestText(entered / 1000)}。`,
  );
}

const gateVerdict = (reached: boolean) => (reached ? '达到所选门槛' : '低于所选门槛');

function computeChemoAncPlatelets(v: ToolValues): CalcResult {
  const enteredAnc = num(v.anc);
  const enteredPlatelets = num(v.platelets);
  if (!(enteredAnc >= 0)) return { error: '请填写 ANC' };
  if (!(enteredPlatelets >= 0)) return { error: '请填写血小板' };

  const anc = toBillionsPerLitre(enteredAnc);
  // Platelets may well exceed 1000 ×10⁹/L, so only an entry from 3000 on counts as the number per µL.
  const arePlateletsPerMicrolitre = enteredPlatelets >= 3000;
  const platelets = arePlateletsPerMicrolitre ? enteredPlatelets / 1000 : enteredPlatelets;
  const ancGate = v.ancGate === '1000' ? 1 : 1.5;
  const plateletGate = v.pltGate === '75' ? 75 : 100;
  const reachesBothGates = anc >= ancGate && platelets >= plateletGate;
  const haemoglobin = num(v.hb);

  return {
    primary: {
      label: '与所选门槛对照',
      value: reachesBothGates ? '两项均达到所选门槛' : '至少一项低于所选门槛',
      unit: '',
    },
    level: reachesBothGates ? 'ok' : 'warn',
    lines: [
      line('ANC', `${round(anc, 2)} ×10⁹/L → ${gateVerdict(anc >= ancGate)}`),
      line('血小板', `${round(platelets)} ×10⁹/L → ${gateVerdict(platelets >= plateletGate)}`),
      line('所用门槛', `ANC≥${ancGate} / Plt≥${plateletGate}`),
      ...lineIf(haemoglobin > 0, 'Hb', `${haemoglobin} g/L`),
      ...neutrophilUnitCaution(enteredAnc),
    ],
    interpret: '仅将数值与您选择的门槛对照。是否按期给药由方案与主诊医师决定；本工具不给出给药结论。',
  };
}

const chemoAncPlatelets: ClinicalTool = {
  key: 'chemo_anc_platelets',
  name: '化疗周期血象门槛',
  short: '周期血象',
  icon: '🧫',
  group: '化疗与肿瘤给药',
  desc: '将 ANC 与血小板同所选门槛对照（达到或低于）；不对本周期是否给药下结论。',
  inputs: [
    number('anc', 'ANC（×10⁹/L）', { placeholder: '1.5' }),
    number('platelets', '血小板', { unit: '×10⁹/L', placeholder: '100' }),
    number('hb', '血红蛋白（可选）', { unit: 'g/L', param: 'hb', optional: true }),
    select('ancGate', 'ANC 门槛', [
      ['1500', 'ANC ≥ 1.5×10⁹/L'],
      ['1000', 'ANC ≥ 1.0×10⁹/L'],
    ]),
    select('pltGate', '血小板门槛', [
      ['100', 'Plt ≥ 100×10⁹/L'],
      ['75', 'Plt ≥ 75×10⁹/L'],
    ]),
  ],
  compute: computeChemoAncPlatelets,
  note: CHEMO_NO_ADVICE,
};

function computeChemoFnPathway(v: ToolValues): CalcResult {
  const hasFever = isYes(v.fever);
  const enteredAnc = num(v.anc);
  const hasCount = enteredAnc >= 0;
  if (!hasFever && !hasCount) return { error: '请填写发热和/或 ANC' };

  const anc = toBillionsPerLitre(enteredAnc);
  // Without a neutrophil count, a fever after chemotherapy counts as neutropenic.
  const isNeutropenicFever = hasFever && (!hasCount || anc < 1);

  return {
    primary: {
      label: '录入情况',
      value: isNeutropenicFever ? '发热 + 中性粒细胞减少（按录入）' : '未同时录入发热与中性粒细胞减少',
      unit: '',
    },
    level: isNeutropenicFever ? 'warn' : 'info',
    lines: [
      ...lineIf(v.fever, '发热', hasFever ? '是' : '否'),
      ...lineIf(hasCount, 'ANC', `${round(anc, 2)} ×10⁹/L`),
      ...cautionLineIf(!hasCount, '未录入 ANC：暂按中性粒细胞减少对待，尚待血常规证实。'),
      ...neutrophilUnitCaution(enteredAnc),
    ],
    interpret:
      '发热性中性粒细胞减少按本院路径与现行指南处理。本站风险分层工具：MASCC、CISNE。本工具不给出处置或用药指令。',
  };
}

const chemoFnPathway: ClinicalTool = {
  key: 'chemo_fn_pathway',
  name: '发热性中性粒减少记录',
  short: 'FN记录',
  icon: '🚨',
  group: '化疗与肿瘤给药',
  desc: '记录发热与 ANC，并指向本站的 MASCC、CISNE 风险工具；不给出处置指令。',
  inputs: [
    select('fever', '发热（≥38.3 或持续≥38.0）', YES_NO),
    number('anc', 'ANC（×10⁹/L）', { placeholder: '0.4', optional: true }),
  ],
  compute: computeChemoFnPathway,
  note: CHEMO_NO_ADVICE,
};

const chemoAntiemeticRisk = topicCard({
  key: 'chemo_antiemetic_risk',
  name: '化疗致吐风险分级记录',
  short: '止吐风险',
  icon: '🤢',
  group: '化疗与肿瘤给药',
  desc: '记录方案的致吐风险等级（高、中、低、最小）；不列出止吐方案。',
  ask: ['risk', '致吐风险'],
  missing: '请选择致吐风险',
  primary: '致吐风险（录入）',
  topics: [
    { code: 'hec', label: 'HEC 高致吐', headline: 'HEC', rows: [] },
    { code: 'mec', label: 'MEC 中致吐', headline: 'MEC', rows: [] },
    { code: 'lec', label: 'LEC 低致吐', headline: 'LEC', rows: [] },
    { code: 'minimal', label: '最小', headline: '最小', rows: [] },
  ],
  interpret: '止吐预防以现行指南（如 ASCO、MASCC/ESMO）与方案为准；本工具不列出用药组合。',
  note: CHEMO_NO_ADVICE,
});

const chemoExtravasation = topicCard({
  key: 'chemo_extravasation',
  name: '化疗外渗药物类别记录',
  short: '外渗记录',
  icon: '🩹',
  group: '化疗与肿瘤给药',
  desc: '记录外渗药物的类别（发疱剂、刺激剂、非发疱剂）；不给出处置步骤。',
  ask: ['agentClass', '药物类别'],
  missing: '请选择类别',
  primary: '药物类别（录入）',
  topics: [
    { code: 'vesicant_dna', label: '发疱剂·DNA结合（蒽环等）', headline: '发疱剂·DNA 结合', rows: [] },
    { code: 'vesicant_non_dna', label: '发疱剂·非DNA（长春碱类等）', headline: '发疱剂·非 DNA 结合', rows: [] },
    { code: 'irritant', label: '刺激剂', headline: '刺激剂', rows: [] },
    { code: 'non_vesicant', label: '非发疱剂', headline: '非发疱剂', rows: [] },
  ],
  interpret: '外渗处理因药物而异，按本院外渗处理流程与药品说明书执行；本工具不给出处置步骤或解毒剂建议。',
  note: CHEMO_NO_ADVICE,
});

/** True if the methotrexate level, in µmol/L, is too high for the hours since the dose. */
function isExcretionDelayed(hours: number, level: number): boolean {
  if (hours >= 96) return level > 0.05;
  if (hours >= 72) return level > 0.2;
  if (hours >= 48) return level >= 5;
  if (hours >= 42) return level > 10;
  return hours >= 36 && level > 30;
}

function computeChemoMtxRescue(v: ToolValues): CalcResult {
  const hours = num(v.hoursSinceMtx);
  if (!(hours >= 0 && hours <= 168)) return { error: '请填写距 MTX 的小时数' };
  const micromolar = num(v.levelUmol) / (v.levelUnit === 'nmol' ? 1000 : 1);

  const result: CalcSuccess = {
    primary: { label: '距 MTX', value: round(hours, 1), unit: 'h' },
    level: 'info',
    lines: [line('浓度', micromolar >= 0 ? `${round(micromolar, 3)} µmol/L` : '—')],
    interpret:
      '记录甲氨蝶呤给药后的时间与实测浓度（已换算为 µmol/L）。浓度判读与亚叶酸钙解救按本院 HD-MTX 列线图与规程执行；本工具不给出解救建议。',
  };
  return withCautions(result, {
    when: isExcretionDelayed(hours, denoise(micromolar)),
    level: 'high',
    text: '排泄延迟：核对单位，立即查肌酐，联系主诊与药师',
  });
}

const chemoMtxRescue: ClinicalTool = {
  key: 'chemo_mtx_rescue',
  name: '大剂量 MTX 浓度记录',
  short: 'MTX浓度',
  icon: '🧪',
  group: '化疗与肿瘤给药',
  desc: '记录距甲氨蝶呤给药的小时数与血药浓度（含单位换算），供与本院列线图及方案对照。',
  inputs: [
    number('hoursSinceMtx', '距 MTX 开始/结束时间', { unit: 'h', placeholder: '48' }),
    number('levelUmol', 'MTX 血药浓度（可选）', { placeholder: '0.5', optional: true }),
    select(
      'levelUnit',
      '浓度单位',
      [
        ['umol', 'µmol/L'],
        ['nmol', 'nmol/L'],
      ],
      { optional: true },
    ),
  ],
  compute: computeChemoMtxRescue,
  note: CHEMO_NO_ADVICE,
};

const FN_RISK_TIERS = [
  { code: 'high20', label: '高危 ≥20%', from: 20 },
  { code: 'int10_20', label: '中危 10–20%', from: 10 },
  { code: 'low10', label: '低危 <10%', from: 0 },
];

function computeChemoGcsfTiming(v: ToolValues): CalcResult {
  const percent = num(v.fnRiskPct);
  const byPercent = percent >= 0 && percent <= 100 ? bandOf(percent, FN_RISK_TIERS) : undefined;
  const tier = FN_RISK_TIERS.find(({ code }) => code === v.fnRisk) ?? byPercent;
  if (!tier) return { error: '请选择或填写 FN 风险' };

  return {
    primary: { label: 'FN 风险分层（录入）', value: tier.label, unit: '' },
    level: 'info',
    lines: [],
    interpret: '是否使用 G-CSF 及其时机以方案、说明书与现行指南（如 ASCO、NCCN）为准；本工具不给出建议。',
  };
}

const chemoGcsfTiming: ClinicalTool = {
  key: 'chemo_gcsf_timing',
  name: 'FN 风险分层记录',
  short: 'G-CSF时机',
  icon: '🛡️',
  group: '化疗与肿瘤给药',
  desc: '记录方案的 FN 风险分层（≥20%、10–20%、<10%）；不对 G-CSF 的使用与时机给出建议。',
  inputs: [
    select('fnRisk', 'FN 风险分层', [...FN_RISK_TIERS, ['custom', '自定义 %']]),
    number('fnRiskPct', 'FN 风险 %（自定义）', { unit: '%', optional: true }),
  ],
  compute: computeChemoGcsfTiming,
  note: CHEMO_NO_ADVICE,
};

export const CHEMOTHERAPY_CYCLE: readonly ClinicalTool[] = [
  chemoAncPlatelets,
  chemoFnPathway,
  chemoAntiemeticRisk,
  chemoExtravasation,
  chemoMtxRescue,
  chemoGcsfTiming,
];
