/*
 * Supplies three cards on raised intracranial pressure. The calculator subtracts ICP from the mean
 * arterial pressure, judges the difference and the ICP separately, and reports the worse level.
 * The herniation guide is plain data: a helper joins the signs of each type to the same emergency
 * steps, and topicCard turns the topics into a tool. The head injury card builds its severity rows
 * during the calculation, because the CT finding changes their level or advice, and then picks one
 * by GCS.
 */
import { meanArterialPressure } from '#/tools/kit/circulation';
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import {
  NOTICE_DOSING_PAIR,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_NO_DISPOSITION,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { allNumbers, leadingInteger, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line, lineIf, lineOrCaution, worstLevel } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * The rows overlap, since 78 meets both `above: 70` and `from: 60`, so they are listed from high
 * to low and the higher one applies. Exactly 80 is ok, 70 is in the target range and 50 is still
 * warn.
 */
const PERFUSION_BANDS: readonly Band[] = [
  { above: 80, level: 'info', text: '偏高（>80，警惕高灌注/容量负荷）' },
  { above: 70, level: 'ok', text: '正常偏高（高于目标；若靠升压药维持，警惕 ARDS）' },
  { from: 60, level: 'ok', text: '目标范围（重型 TBI【待更新】）' },
  { from: 50, level: 'warn', text: '偏低（低于目标，警惕缺血）' },
  { from: -Infinity, level: 'high', text: '过低（<50，脑缺血风险高）' },
];

/**
 * Both upper limits are exclusive: 20 is acceptable and 22 borderline. The texts are appended
 * directly to the ICP figure, hence their brackets.
 */
const PRESSURE_BANDS: readonly Band[] = [
  { above: 22, level: 'high', text: '（升高）' },
  { above: 20, level: 'warn', text: '（临界值【待更新】）' },
  { from: -Infinity, level: 'ok', text: '（≤20 大致可接受）' },
];

const cpp: ClinicalTool = {
  key: 'cpp',
  name: '脑灌注压（CPP）与 ICP 目标',
  short: '脑灌注压 CPP',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: 'CPP = MAP − ICP，评估重型颅脑损伤等神经重症的脑灌注与颅内压目标（BTF）。',
  inputs: [
    number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp', placeholder: '如 130' }),
    number('dbp', '舒张压 DBP', { unit: 'mmHg', param: 'dbp', placeholder: '如 70' }),
    number('icp', '颅内压 ICP', { unit: 'mmHg', placeholder: '如 18', belowZero: true }),
  ],
  compute(v) {
    const systolic = num(v.sbp);
    const diastolic = num(v.dbp);
    const icp = num(v.icp);
    if (!allNumbers(systolic, diastolic, icp)) return { error: '请填写 SBP、DBP、ICP' };
    // Equal pressures pass and give a mean of the same value. The check comes after the one for
    // missing numbers, so an incomplete entry is reported first.
    if (diastolic > systolic) return { error: 'DBP 不应大于 SBP' };

    const map = meanArterialPressure(systolic, diastolic);
    // The bands use this value before it is rounded for display: 90/45 with ICP 10.4 gives 60 −
    // 10.4 = 49.6, which shows as 50 mmHg but is judged as below 50.
    const perfusion = denoise(map - icp);
    const perfusionBand = bandOf(perfusion, PERFUSION_BANDS);
    const pressureBand = bandOf(icp, PRESSURE_BANDS);

    // Neither pressure may hide the other: 140/80 with ICP 25 leaves a CPP of 75, which is ok, yet
    // the card is high because of the ICP.
    return {
      primary: { label: 'CPP', value: `${round(perfusion)} mmHg`, unit: '' },
      level: worstLevel(perfusionBand.level, pressureBand.level),
      lines: [
        line(
          '计算',
          `MAP = ${round(map)} mmHg（DBP+(SBP−DBP)/3）；CPP = MAP − ICP = ${round(map)} − ${round(icp)} = ${round(perfusion)} mmHg`,
        ),
        line('CPP 评价', perfusionBand.text),
        // A high intracranial pressure needs its own caution: the perfusion pressure may still be normal.
        lineOrCaution(pressureBand.level === 'high', 'ICP 评价', `ICP ${round(icp)}${pressureBand.text}`),
        line(
          '处理原则',
          '颅内病变以降低 ICP 为先，同时避免低血压以维持 MAP；勿为维持 CPP 而过度使用升压药（强行抬高 CPP 会增加 ARDS 与容量负荷）；CPP 是需要优化的目标，并非越高越好；以上界值用于成人，儿童按年龄至少 40–50',
        ),
        line('测量', 'ICP 与 MAP 的趋势比单次读数更有意义；自动调节受损时，脑血流随 CPP 被动变化'),
        line('依据', 'Brain Trauma Foundation 重型 TBI 指南（CPP 【待更新】Level IIB；ICP 阈值【待更新】）'),
      ],
      interpret: `CPP = MAP − ICP，MAP = DBP + (SBP − DBP)/3。 CPP 界值【待更新】。 ${NOTICE_REFERENCE_ONLY} ${NOTICE_GUIDELINE_OUTDATED('BTF 4th ed. 2017')} ${NOTICE_NO_DISPOSITION} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 BTF.',
};

/**
 * Only the headline and the signs differ between types, so an edit to the other rows changes all
 * five topics. `as const` keeps 'high' a literal type instead of widening it to string.
 */
function herniationType(headline: string, signs: string) {
  return {
    headline,
    level: 'high',
    rows: [
      ['定位体征', signs],
      ['紧急处理（通用）', '床头抬高 30°，头颈居中以免颈静脉受压；保证气道与氧合，避免低血压；镇痛镇静'],
      ['渗透治疗', '甘露醇【待更新】静推；或高渗盐水（低血压或无尿者用后者），监测血钠/渗透压'],
      ['过渡措施', '短时过度通气仅作抢救桥接，PaCO₂ 勿长时间 <30，以免反跳性缺血'],
      ['病因处理', '急请神经外科会诊：血肿清除、去骨瓣减压、脑室外引流；纠正凝血，控制癫痫与发热'],
      ['依据', '颅高压/脑疝急救原则；BTF 重型 TBI 颅高压分层处理'],
    ],
  } as const;
}

/**
 * Each topic adds its code and label to the helper's result; the code is the answer value, so
 * type=central shows 中心疝.
 */
const herniation = topicCard({
  key: 'herniation',
  name: '脑疝综合征识别与处理',
  short: '脑疝综合征',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '常见脑疝类型的定位体征与紧急降颅压处理。',
  ask: ['type', '疝型'],
  missing: '请选择疝型',
  primary: '脑疝',
  topics: [
    {
      code: 'uncal',
      label: '颞叶钩回疝（小脑幕切迹疝）',
      ...herniationType(
        '颞叶钩回疝',
        '同侧动眼神经（CN III）受压：同侧瞳孔散大固定、上睑下垂；对侧偏瘫（对侧大脑脚受压形成 Kernohan 切迹时为同侧偏瘫，属假性定位体征）；意识下降，可进展为去大脑强直',
      ),
    },
    {
      code: 'central',
      label: '中心疝（中线下行）',
      ...herniationType(
        '中心疝',
        '自上而下恶化（间脑 → 中脑 → 脑桥 → 延髓）：意识进行性下降；双侧瞳孔由缩小变为中等大小并固定；潮式呼吸 → 中枢神经源性过度通气 → 共济失调式呼吸；姿势由去皮层转为去大脑',
      ),
    },
    {
      code: 'subfalcine',
      label: '扣带回疝（大脑镰下疝）',
      ...herniationType(
        '扣带回疝',
        '扣带回经大脑镰下移位，中线偏移；可压迫大脑前动脉（ACA），致对侧以下肢为主的无力；常为其他脑疝的先兆',
      ),
    },
    {
      code: 'tonsillar',
      label: '小脑扁桃体疝（枕骨大孔疝）',
      ...herniationType(
        '小脑扁桃体疝（枕骨大孔疝）',
        '小脑扁桃体经枕骨大孔下疝、压迫延髓：Cushing 三联征（高血压、心动过缓、呼吸不规则）、颈强直，可迅速呼吸心跳骤停；后颅窝或梗阻性颅高压者禁忌腰穿',
      ),
    },
    {
      code: 'upward',
      label: '小脑幕上行疝（后颅窝占位）',
      ...herniationType(
        '小脑幕上行疝',
        '后颅窝占位将小脑蚓部经小脑幕向上推挤：中脑受压、导水管梗阻致脑积水、意识下降；脑室外引流（EVD）过快可诱发或加重上行疝，须控制引流；根本处理是后颅窝减压',
      ),
    },
  ],
  interpret: `脑疝是神经急症。钩回疝典型表现为同侧瞳孔散大固定伴对侧偏瘫，小脑扁桃体疝为 Cushing 三联征与呼吸骤停。通用措施：抬高床头、渗透治疗（甘露醇或高渗盐水）、短时过度通气桥接，急诊神经外科减压并处理病因。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
  note: '脑疝急救：头高30°+渗透治疗(甘露醇或高渗盐)+短时过度通气PaCO2【待更新】桥接+急诊神经外科减压;钩回疝同侧瞳孔散大对侧偏瘫,枕大孔疝Cushing三联征,供执业医师参考。',
});

/**
 * The CT finding decides both the level and the care: GCS 14 is warn with admission when the CT is
 * abnormal, and info with observation when it is normal.
 */
function mildInjury(isCtAbnormal: boolean) {
  return {
    from: 13,
    level: isCtAbnormal ? 'warn' : 'info',
    text: '轻型（GCS 13–15）',
    care: [
      line(
        '处理',
        isCtAbnormal
          ? '住院监护，监测意识与瞳孔，恶化时立即复查 CT；警惕迟发出血及服用抗凝/抗血小板药者'
          : '观察；按加拿大或新奥尔良规则决定是否行 CT，监测意识与瞳孔，多数无需 ICP 监测；警惕迟发出血及服用抗凝/抗血小板药者',
      ),
    ],
  } as const;
}

/**
 * A constant, because the CT finding changes neither its level nor its care. An abnormal CT still
 * adds the neurosurgical lines in compute.
 */
const MODERATE_INJURY = {
  from: 9,
  level: 'warn',
  text: '中型（GCS 9–12）',
  care: [line('处理', '密切监护并复查 CT；意识恶化则按重型处理；评估是否需气道保护与 ICP 监测')],
} as const;

/**
 * `from: 3` is low enough for the last row because compute rejects anything under 3 first. The CT
 * finding changes only the first care line; the level is high either way.
 */
function severeInjury(isCtAbnormal: boolean) {
  return {
    from: 3,
    level: 'high',
    text: '重型（GCS ≤8）',
    care: [
      line(
        'ICP 监测指征',
        isCtAbnormal
          ? 'ICP 监测指征【待更新】'
          : '重型 + CT 正常 → 若≥2 项（年龄>40、单/双侧去脑或去皮层姿势、SBP<90）也建议监测',
      ),
      line('目标', 'ICP【待更新】 mmHg 启动降颅压；CPP 维持 【待更新】mmHg（见 CPP 工具）'),
      line('阶梯处理 Tier 1', '气道、镇痛镇静、床头抬高 30°、正常通气、维持 CPP；处理发热与癫痫；纠正低氧与低血压'),
      line(
        'Tier 2',
        '渗透治疗（甘露醇 0.25–1 g/kg 或高渗盐水，低血压或无尿者用后者）、EVD 引流脑脊液、轻度过度通气（PaCO₂ 32–35）、加深镇静 ± 神经肌肉阻滞',
      ),
      line(
        'Tier 3（难治性）',
        '巴比妥昏迷、去骨瓣减压、低温（可选，有争议）；全程避免低氧与低血压（成人维持 SBP ≥110 mmHg，50–69 岁 ≥100 mmHg）',
      ),
    ],
  } as const;
}

const tbiMgmt: ClinicalTool = {
  key: 'tbi_mgmt',
  name: '颅脑损伤(TBI)分级与分层处理',
  short: 'TBI 分级处理',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按 GCS 判定 TBI 严重度，重型 TBI 的颅内压监测指征与分层处理（BTF）。',
  ages: 'from14',
  inputs: [
    number('gcs', '复苏后 GCS', { placeholder: '3–15' }),
    select('ct', '头颅 CT', [
      ['abn', '异常（血肿/挫伤/水肿/脑池受压等）'],
      ['norm', '正常'],
    ]),
  ],
  compute(v) {
    const gcs = leadingInteger(v.gcs);
    // Like the pupil score, this negated range also turns away NaN, and it guarantees that one of
    // the three rows below will match.
    if (!(gcs >= 3 && gcs <= 15)) return { error: 'GCS 应为 3–15' };
    if (!v.ct) return { error: '请选择 CT' };

    const isCtAbnormal = v.ct === 'abn';
    // The rows carry `care` in addition to the band fields, and the chosen row comes back with it.
    // They must stay in order from mild to severe, since GCS 14 also meets the limits of 9 and 3.
    const { level, text, care } = bandOf(gcs, [mildInjury(isCtAbnormal), MODERATE_INJURY, severeInjury(isCtAbnormal)]);

    // The surgical criteria stand outside `care` because they apply at any GCS once the CT is
    // abnormal. With a normal CT both extra lines vanish and the care follows the severity
    // directly.
    return {
      primary: { label: 'TBI 严重度', value: text, unit: '' },
      level,
      lines: [
        line('严重度', `GCS ${gcs} → ${text}`),
        ...cautionLineIf(isCtAbnormal, '急请神经外科会诊', 'CT 异常'),
        ...lineIf(
          isCtAbnormal,
          '手术指征',
          '硬膜外血肿 >30 mL，或硬膜下血肿厚度 >10 mm 或中线移位 >5 mm 者，不论 GCS 均应手术',
        ),
        ...care,
        line('依据', 'Brain Trauma Foundation 重型 TBI 管理指南（第4版）'),
      ],
      interpret: `${isCtAbnormal ? 'CT 异常，急请神经外科会诊。' : ''}按 GCS 分型：轻型 13–15、中型 9–12、重型 ≤8。ICP 监测指征【待更新】，ICP 目标【待更新】，CPP 目标【待更新】。阶梯处理：镇静、体位、通气 → 渗透治疗、脑脊液引流、轻度过度通气 → 巴比妥、去骨瓣减压；避免低血压与低氧。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 BTF；GCS轻13–15/中9–12/重≤8,ICP监测指征【待更新】,目标ICP【待更新】降颅压·CPP【待更新】,阶梯:镇静体位通气→渗透/CSF引流/轻度过度通气→巴比妥/去骨瓣,避免低血压低氧,供执业医师参考。',
};

export const INTRACRANIAL_PRESSURE: readonly ClinicalTool[] = [cpp, herniation, tbiMgmt];
