/*
 * Grades a coronary CT by its worst stenosis and adds modifiers for high-risk plaque and
 * ischaemia. The chosen entry of `STENOSES` alone sets the category and the level. The modifiers
 * only extend the category's text and, for some stenoses, add a notice to the management. The
 * advice on further tests hangs on the stenosis code, whatever the modifiers are.
 */
import { GUIDELINE_TOOL, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { isYes, lookUp } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The table feeds both the menu and the result. `as const` keeps the codes as literal types, so
 * that the compiler rejects a comparison in `compute` with a code that isn't listed.
 */
const STENOSES = [
  {
    code: 's0',
    label: '0%（无斑块/狭窄）',
    category: 'CAD-RADS 0',
    description: '0%（无斑块/狭窄）',
    management: '无阻塞性 CAD：无需进一步心脏检查；按危险因素一般预防',
    level: 'ok',
  },
  {
    code: 's1',
    label: '1–24% 微小',
    category: 'CAD-RADS 1',
    description: '1–24% 微小非阻塞',
    management: '非阻塞性 CAD：他汀等预防与危险因素管理',
    level: 'info',
  },
  {
    code: 's2',
    label: '25–49% 轻度',
    category: 'CAD-RADS 2',
    description: '25–49% 轻度非阻塞',
    management: '非阻塞性 CAD：预防性治疗与危险因素管理；近段≥40% 伴高危斑块可考虑 CT-FFR',
    level: 'info',
  },
  {
    code: 's3',
    label: '50–69% 中度',
    category: 'CAD-RADS 3',
    description: '50–69% 中度',
    management: '优化药物治疗（GDMT）',
    level: 'warn',
  },
  {
    code: 's4a',
    label: '70–99%（单支或双支）',
    category: 'CAD-RADS 4A',
    description: '70–99%（单支或双支）',
    management: 'GDMT',
    level: 'high',
  },
  {
    code: 's4b',
    label: '左主干>50% 或三支≥70%',
    category: 'CAD-RADS 4B',
    description: '左主干>50% 或三支≥70%',
    management: 'GDMT',
    level: 'high',
  },
  {
    code: 's5',
    label: '100% 完全闭塞',
    category: 'CAD-RADS 5',
    description: '100% 完全闭塞',
    management: NOTICE_THRESHOLDS_HIDDEN,
    level: 'high',
  },
  {
    code: 'sn',
    label: '不可诊断（有 >1.5 mm 的节段无法评估，且可评估节段均无 ≥50% 狭窄）',
    category: 'CAD-RADS N',
    description: '不可诊断（有 >1.5 mm 的节段无法评估，且可评估节段均无 ≥50% 狭窄）',
    management: NOTICE_THRESHOLDS_HIDDEN,
    level: 'info',
  },
] as const;

/**
 * The keys are the values of the ischaemia menu. 'na' (not done) is left out on purpose of the
 * lookup: it adds no modifier, so stenosis s0 with 'na' stays plain 'CAD-RADS 0'.
 */
const ISCHAEMIA_MODIFIERS = { pos: 'I+', neg: 'I-', bord: 'I±' };

/** Advice on further tests for obstructive stenoses, because the management text only names drugs. */
const FURTHER_WORK_UP = {
  s3: '中度狭窄：考虑功能学评估（CT-FFR、CT 灌注或负荷试验）',
  s4a: '重度狭窄不止于药物治疗：考虑有创冠脉造影或功能学评估',
  s4b: '左主干或三支病变不止于药物治疗：推荐有创冠脉造影，评估血运重建',
};

const cadRads: ClinicalTool = {
  key: 'cad_rads',
  name: '冠脉 CTA CAD-RADS 2.0 分级',
  short: 'CAD-RADS',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '按最重管腔狭窄定级（0–5/N）并结合缺血与高危斑块修饰符，给出 CAD-RADS 2.0 处理方向。',
  inputs: [
    select('stenosis', '最重管腔狭窄（全患者）', STENOSES),
    select('ischemia', '缺血修饰符（CT-FFR/CTP）', [
      ['na', '未做'],
      ['pos', 'I+ 阳性'],
      ['neg', 'I- 阴性'],
      ['bord', 'I± 临界/不定'],
    ]),
    select('hrp', '高危斑块（HRP）', PRESENT_ABSENT),
  ],
  // Only the stenosis is required. An ischaemia test or plaque that wasn't filled in adds no
  // modifier and causes no error.
  compute(v) {
    const stenosis = STENOSES.find(({ code }) => code === v.stenosis);
    if (!stenosis) return { error: '请选择最重管腔狭窄' };
    const { code, category, description, management, level } = stenosis;
    // The order of the array is the order in the headline, with plaque before ischaemia: s3 with
    // plaque and a negative test gives 'CAD-RADS 3 / HRP/I-'. The filter drops whatever doesn't
    // apply, so that no empty part is joined.
    const modifiers = [isYes(v.hrp) && 'HRP', lookUp(ISCHAEMIA_MODIFIERS, v.ischemia)].filter(Boolean);
    const isModified = modifiers.length > 0;
    // Concerns only categories 3 and 4A, and only with high-risk plaque or a positive ischaemia
    // test. A negative or borderline test alone doesn't trigger it. Category 4B with plaque keeps
    // its plain management text.
    const isAdviceWithheld = (code === 's3' || code === 's4a') && (isYes(v.hrp) || v.ischemia === 'pos');
    // Only s3, s4a and s4b have an entry, so the caution line appears for these three alone.
    const workUp = lookUp(FURTHER_WORK_UP, code) ?? '';
    return {
      primary: { label: '分级', value: isModified ? `${category} / ${modifiers.join('/')}` : category, unit: '' },
      level,
      lines: [
        line('分级', `${category}：${description}`),
        line('处理', isAdviceWithheld ? management + NOTICE_THRESHOLDS_HIDDEN : management),
        ...lineIf(workUp, '注意', workUp),
        line(
          '修饰符',
          isModified
            ? `${modifiers.join('、')}（已计入）；另有 P1–P4 斑块负荷、S 支架、G 桥血管、E 非动脉粥样硬化等按需标注`
            : '可按需补充 P1–P4 斑块负荷、HRP、I±、S/G/E 等修饰符',
        ),
        line(
          '说明',
          'CAD-RADS 2.0 按患者最重的管腔狭窄定级（>1.5 mm 的节段）；CT-FFR/CT 灌注用于 50–90% 狭窄（CAD-RADS 3、4A）或近段 ≥40% 伴高危斑块者；【待更新】获益限于药物治疗下仍有症状者',
        ),
        line('依据', 'CAD-RADS 2.0（SCCT/ACC/ACR/NASCI 2022）'),
      ],
      interpret: `CAD-RADS 2.0 按最重狭窄定级：0 → 一般预防； 1–2 非阻塞 → 他汀与危险因素管理； 修饰符 P（斑块负荷）、HRP、I（缺血）与 S/G/E 辅助决策； ${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 CAD-RADS 2.0（2022）；以最重狭窄定级并结合修饰符，供执业医师参考。',
};

export const CORONARY_CTA: readonly ClinicalTool[] = [cadRads];
