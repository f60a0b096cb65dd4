import { GUIDELINE_TOOL, number, PRESENT_ABSENT, select, YES_NO } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { countYes, isYes, num } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const CATEGORIES = {
  'LR-3': {
    gloss: '中度可能',
    level: 'warn',
    management: '中度恶性可能：多学科讨论；通常 3–6 个月短期复查（CT/MRI 或对比增强超声），结合辅助征象与随访变化',
  },
  'LR-4': {
    gloss: '很可能 HCC',
    level: 'high',
    management: '很可能 HCC：多学科讨论；常进一步检查（替代显像/对比增强超声）或活检，部分中心按 HCC 处理',
  },
  'LR-5': {
    gloss: '明确 HCC',
    level: 'high',
    management: '明确 HCC：可经影像无创诊断、无需活检；多学科讨论按 HCC 分期与治疗（切除/消融/移植/经动脉/系统治疗）',
  },
} as const;

const MAJOR_FEATURES = { washout: '非周边廓清', capsule: '增强包膜', threshold: '阈值生长' };

const BASIS = line('依据', 'ACR LI-RADS v2018 CT/MRI 诊断');

const NOT_APPLICABLE: CalcSuccess = {
  primary: { label: '适用性', value: 'LI-RADS 不适用', unit: '' },
  level: 'info',
  lines: [
    line(
      '适用人群',
      'CT/MRI 诊断 LI-RADS 仅用于 HCC 高危人群：肝硬化、慢性 HBV 感染、现患或既往 HCC；不适用于 <18 岁、无危险因素，或肝硬化由先天性肝纤维化、血管性病因所致者',
    ),
    line('建议', '非高危人群的肝脏病灶按一般肝脏病变诊断思路评估'),
    BASIS,
  ],
  interpret: `LI-RADS 仅适用于 HCC 高危人群；非高危者不应套用此分级。${NOTICE_REFERENCE_ONLY}`,
};

function diagnosticCategory(
  hasAphe: boolean,
  mm: number,
  otherFeatures: number,
  hasCapsule: boolean,
): keyof typeof CATEGORIES {
  const neededForLr4 = mm < 20 ? 2 : 1;
  if (!hasAphe) return otherFeatures >= neededForLr4 ? 'LR-4' : 'LR-3';
  if (mm >= 20) return otherFeatures > 0 ? 'LR-5' : 'LR-4';
  if (otherFeatures === 0) return 'LR-3';
  return mm < 10 || (otherFeatures === 1 && hasCapsule) ? 'LR-4' : 'LR-5';
}

const liRads: ClinicalTool = {
  key: 'li_rads',
  name: '肝脏 LI-RADS（CT/MRI HCC）分级',
  short: 'LI-RADS',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '按高危人群、大小与主要征象（APHE/廓清/包膜/阈值生长）计算 LR-3/4/5 并给出处理。',
  inputs: [
    select('at_risk', 'HCC 高危人群（肝硬化/慢性 HBV/HCC 史）', YES_NO),
    number('size', '病灶大小', { unit: 'mm', unitCheck: 'untreatedLesion', placeholder: '如 15（cm × 10）' }),
    select('aphe', '非环形动脉期高强化（APHE）', PRESENT_ABSENT),
    select('washout', '非周边廓清（washout）', PRESENT_ABSENT),
    select('capsule', '增强包膜', PRESENT_ABSENT),
    select('threshold', '阈值生长（≥50% / ≤6 月）', PRESENT_ABSENT),
  ],
  compute(v) {
    if (v.at_risk === '0') return NOT_APPLICABLE;
    const mm = num(v.size);
    if (!(mm >= 0)) return { error: '请填写病灶大小（mm）' };

    const hasAphe = isYes(v.aphe);
    const features = countYes(v.washout, v.capsule, v.threshold);
    const category = diagnosticCategory(hasAphe, mm, features, isYes(v.capsule));
    const { gloss, level, management } = CATEGORIES[category];
    const marks = Object.entries(MAJOR_FEATURES).map(([key, name]) => `${name}${isYes(v[key]) ? '✓' : '✗'}`);
    const hint =
      hasAphe && mm >= 10 && mm < 20 && features === 1 ? '；10–19 mm+APHE+单项：廓清/阈值生长→LR-5、仅包膜→LR-4' : '';
    return {
      primary: { label: '分级', value: category, unit: '' },
      level,
      lines: [
        ...cautionLineIf(!isYes(v.at_risk), '仅适用于 HCC 高危人群；非高危者不能凭影像诊断 HCC'),
        line('分级', `${category}（${gloss}）`),
        line(
          '判读',
          `非环形 APHE ${hasAphe ? '有' : '无'}，大小 ${mm} mm，附加主要征象 ${features} 项（${marks.join('、')}）${hint}`,
        ),
        line('处理', management),
        line(
          '其他类别',
          'LR-1/LR-2 为肯定/可能良性；LR-M 为可能或肯定恶性但非 HCC 特异（靶样或胆管癌征象，考虑活检）；LR-TIV 为静脉内肿瘤。本工具覆盖 LR-3/4/5 主路径，上述类别按各自征象另行判定',
        ),
        BASIS,
      ],
      interpret: `LI-RADS v2018 CT/MRI 用于 HCC 高危人群，按非环形 APHE、大小、非周边廓清、增强包膜与阈值生长（≤6 个月增大 ≥50%）的组合分级：LR-3 中度可能，LR-4 很可能 HCC，LR-5 明确 HCC（无需活检即可诊断）；10–19 mm 伴 APHE 及廓清或阈值生长即为 LR-5。LR-M、LR-TIV 与 LR-1/2 按各自征象另行判定。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 ACR LI-RADS v2018 CT/MRI 诊断；覆盖 LR-3/4/5 主路径，供执业医师参考。',
};

export const LIVER_LIRADS: readonly ClinicalTool[] = [liRads];
