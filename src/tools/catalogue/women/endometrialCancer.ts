/*
 * Provides two cards for endometrial cancer: the FIGO 2023 stage with molecular class, and the
 * Mayo criteria for leaving out lymph node dissection. Staging first finds the anatomical stage
 * from extent and histology, then lets the molecular class replace it or add a suffix. The Mayo
 * card requires all its answers and then lets a chain of checks give both verdict and reason. Both
 * are pure functions of the form's values.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY, NOTICE_TREATMENT_NOT_LISTED } from '#/tools/kit/notices';
import { isAnyMissing, lookUp } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/** Stages of cancers within the uterus, by extent and histology. If one has spread, the form asks for its stage. */
const EARLY_STAGES = {
  endo: { nonAggressive: 'IA', aggressive: 'IC' },
  mi_lt: { nonAggressive: 'IA', aggressive: 'IIC' },
  mi_ge: { nonAggressive: 'IB', aggressive: 'IIC' },
  cervix: { nonAggressive: 'IIA', aggressive: 'IIC' },
  lvsi: { nonAggressive: 'IIB', aggressive: 'IIC' },
};

/**
 * Leaves out 'unknown', so that answer and a blank one add no suffix to the stage.
 */
const MOLECULAR_CLASSES = ['POLEmut', 'MMRd', 'p53abn', 'NSMP'];

const STAGE_ONLY = '治疗方案按现行指南与多学科讨论决定；本页仅提供分期与分子分型。';
const TREATMENT_WITHHELD = `${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}`;

/**
 * The remark explains what the molecular class did to the stage; it is absent if no class is
 * known.
 */
type Staging = { stage: string; remark?: string };

/**
 * Applies the molecular class to the anatomical stage. The two early rules come first because they
 * replace the stage altogether; whatever they don't catch keeps its anatomical stage. Aggressive
 * cancer with cervical invasion would be IIC, but POLEmut turns it into IAmPOLEmut, whereas IIIA
 * with POLEmut is not early and becomes IIIAmPOLEmut.
 */
function withMolecularClass(anatomical: string, isEarly: boolean, { extent, molecular = '' }: ToolValues): Staging {
  if (isEarly && molecular === 'POLEmut')
    return { stage: 'IAmPOLEmut', remark: 'POLEmut 局限宫体±宫颈，无论 LVSI/组织学一律降为 IAmPOLEmut（预后好）' };
  // The upgrade needs invasion, so a cancer limited to the endometrium is excluded and only gets
  // the suffix: aggressive histology there gives ICmp53abn, not IICmp53abn.
  if (isEarly && molecular === 'p53abn' && extent !== 'endo')
    return {
      stage: 'IICmp53abn',
      remark: 'p53abn 局限宫体伴任意肌层浸润（±宫颈）一律升为 IICmp53abn（预后差）',
    };
  if (!MOLECULAR_CLASSES.includes(molecular)) return { stage: anatomical };
  // Joins stage and class with an m: IB with MMRd gives IBmMMRd.
  return { stage: `${anatomical}m${molecular}`, remark: 'MMRd/NSMP 不改变分期、仅记录下标；III/IV 期分子分型仅记录' };
}

const endometrialFigo: ClinicalTool = {
  key: 'endometrial_figo',
  name: '子宫内膜癌 FIGO 2023 分期（含分子分型）',
  short: '子宫内膜癌 FIGO 分期',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按组织学侵袭性、解剖范围与分子分型（POLEmut/MMRd/p53abn/NSMP）计算 FIGO 2023 分期。',
  inputs: [
    select('histology', '组织学类型', [
      ['non', '非侵袭性（G1–2 子宫内膜样）'],
      ['agg', '侵袭性（G3、浆液性、透明细胞、癌肉瘤、未分化等）'],
    ]),
    select('extent', '解剖范围', [
      ['endo', '限于内膜/息肉、无肌层浸润'],
      ['mi_lt', '肌层浸润 <1/2'],
      ['mi_ge', '肌层浸润 ≥1/2'],
      ['cervix', '宫颈间质浸润'],
      ['lvsi', '广泛/实质性 LVSI（≥5 个脉管受累）'],
      ['IIIA', '附件/子宫浆膜（IIIA）'],
      ['IIIB', '阴道/宫旁或盆腔腹膜（IIIB）'],
      ['IIIC1', '盆腔淋巴结（IIIC1）'],
      ['IIIC2', '腹主动脉旁淋巴结（IIIC2）'],
      ['IVA', '膀胱/直肠黏膜（IVA）'],
      ['IVB', '盆腔外腹膜转移（IVB）'],
      ['IVC', '远处转移（IVC）'],
    ]),
    select('molecular', '分子分型', [
      ['unknown', '未知/未做'],
      ['POLEmut', 'POLEmut'],
      ['MMRd', 'MMRd'],
      ['p53abn', 'p53abn'],
      ['NSMP', 'NSMP'],
    ]),
  ],
  compute(v) {
    if (!v.histology || !v.extent) return { error: '请选择组织学与解剖范围' };
    // Extents beyond the uterus are missing from the table, so this is undefined for them. That
    // marks the cancer as advanced, and the extent's own value, such as IIIC1, then serves as the
    // stage.
    const earlyStage = lookUp(EARLY_STAGES, v.extent)?.[v.histology === 'agg' ? 'aggressive' : 'nonAggressive'];
    const isEarly = earlyStage !== undefined;
    const { stage, remark } = withMolecularClass(earlyStage ?? v.extent, isEarly, v);
    const result: CalcSuccess = {
      primary: { label: 'FIGO 分期', value: `${stage} 期`, unit: '' },
      level: isEarly ? 'warn' : 'high',
      lines: [
        line('FIGO 2023 分期', `${stage} 期${remark ? `（${remark}）` : ''}`),
        line('处理方向', isEarly ? TREATMENT_WITHHELD : STAGE_ONLY),
        line(
          '说明',
          '2023 分期区分非侵袭性（G1–2 子宫内膜样）与侵袭性组织学；鼓励完成分子分型（POLE 测序、错配修复免疫组化如 MSH6/PMS2、p53）。POLEmut 降期、p53abn 升期（仅早期局限者改变分期），MMRd/NSMP 仅记为下标；III/IV 期不因分子分型而改变',
        ),
        line('依据', 'FIGO 2023 子宫内膜癌分期'),
      ],
      interpret: `FIGO 2023 将 I/II 期按组织学分开：非侵袭性者 IA 无肌层浸润或浸润 <1/2，IB 浸润 ≥1/2，IIA 宫颈间质浸润，IIB 广泛 LVSI；侵袭性者 IC 限于内膜，IIC 有任何肌层浸润。III/IV 期仍按解剖扩散范围划分；MMRd/NSMP 仅作记录。${NOTICE_REFERENCE_ONLY}${STAGE_ONLY} ${TREATMENT_WITHHELD}`,
    };
    // The choice IIIA doesn't tell whether the narrower conditions for IA3 hold, so the stage
    // stays IIIA and the caution lists them for the user to check.
    return withCautions(result, {
      when: v.histology === 'non' && v.extent === 'IIIA',
      text: '低级别子宫内膜样癌仅累及子宫与单侧卵巢，且肌层浸润 <1/2、无广泛 LVSI、卵巢包膜完整、无其他转移者为 IA3 期，而非 IIIA',
    });
  },
  note: '依据 FIGO 2023 子宫内膜癌分期（含分子分型）；POLEmut 降阶/p53abn 升阶仅限早期局限者，供执业医师参考。',
};

/**
 * The order decides: histology other than endometrioid is never low risk, even without invasion,
 * and an endometrioid cancer without invasion is low risk whatever its grade and size. Only after
 * that do grade, depth and size count together.
 */
function mayoFinding(v: ToolValues): { lowRisk: boolean; finding: string } {
  if (v.histology !== 'endo')
    return { lowRisk: false, finding: '非子宫内膜样（浆液性/透明细胞/癌肉瘤等）属高危组织学，需系统分期/淋巴结评估' };
  if (v.mi === 'none') return { lowRisk: true, finding: '子宫内膜样、无肌层浸润（0%）——任意大小/分级均为低危' };
  if (v.grade === 'g12' && v.mi === 'lt' && v.size === 'le2')
    return { lowRisk: true, finding: '子宫内膜样、G1–2、肌层浸润≤50%、瘤径≤2cm——全部满足' };
  // Failed criteria become text and met ones false, which the filter removes. Since all answers
  // are present and the low-risk combination has been handled, at least one reason remains: G3
  // with the other two met lists just G3.
  const unmet = [v.grade === 'g3' && 'G3', v.mi === 'ge' && '肌层浸润>50%', v.size === 'gt2' && '瘤径>2cm'];
  return { lowRisk: false, finding: `未满足低危（${unmet.filter(Boolean).join('、')}）` };
}

const mayoCriteria: ClinicalTool = {
  key: 'mayo_endometrial',
  name: '子宫内膜癌 Mayo 淋巴结清扫指征',
  short: 'Mayo 淋巴结指征',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按 Mayo 标准（组织学、分级、肌层浸润、瘤径）判断子宫内膜样腺癌能否豁免淋巴结清扫。',
  inputs: [
    select('histology', '组织学', [
      ['endo', '子宫内膜样腺癌'],
      ['non', '非子宫内膜样（浆液性/透明细胞/癌肉瘤等）'],
    ]),
    select('grade', '分级', [
      ['g12', 'G1–2'],
      ['g3', 'G3'],
    ]),
    select('mi', '肌层浸润深度', [
      ['none', '无肌层浸润（0%）'],
      ['lt', '≤50%（内半）'],
      ['ge', '>50%（外半）'],
    ]),
    select('size', '原发肿瘤最大径', [
      ['le2', '≤2cm'],
      ['gt2', '>2cm'],
    ]),
  ],
  compute(v) {
    // Asks for all four answers even where histology alone would settle the verdict; mayoFinding
    // relies on this, as a blank would count as unmet but leave no reason to list.
    if (isAnyMissing(v.histology, v.grade, v.mi, v.size)) return { error: '请完成全部 4 项' };
    const { lowRisk, finding } = mayoFinding(v);
    return {
      primary: { label: '淋巴结清扫', value: lowRisk ? '可豁免' : '建议清扫/评估', unit: '' },
      level: lowRisk ? 'ok' : 'warn',
      lines: [
        line(
          '判定',
          lowRisk
            ? `低危：${finding}（淋巴结转移约 1–5%，5 年生存约 99%）`
            : `高危（at-risk）：${finding}（淋巴结转移约 6.4%）`,
        ),
        line(
          '处理方向',
          lowRisk
            ? '可安全豁免系统性盆腔/腹主动脉旁淋巴结清扫（不影响生存）；现多以前哨淋巴结显影替代'
            : '建议系统性盆腔±腹主动脉旁淋巴结清扫，或前哨淋巴结活检以完成分期',
        ),
        line(
          '说明',
          'Mayo 标准（2000、2008）的低危定义：子宫内膜样、G1–2、肌层浸润≤50% 且瘤径≤2cm（或无肌层浸润，不论大小与分级）；高危者（浸润>50%、G3、>2cm 或非子宫内膜样）需淋巴结评估；现多以前哨淋巴结活检替代系统清扫',
        ),
        line('依据', 'Mayo Clinic 淋巴结清扫标准（Mariani 等）'),
      ],
      interpret: `Mayo 标准用于判断子宫内膜样腺癌能否豁免淋巴结清扫：低危（G1–2、肌层浸润≤50%、瘤径≤2cm，或无肌层浸润）淋巴结转移约 1–5%，可免系统清扫；高危（浸润>50%、G3、瘤径>2cm 或非子宫内膜样）约 6.4%，应行清扫或前哨淋巴结活检。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 Mayo Clinic（Mariani 等）淋巴结清扫标准；低危可豁免清扫，供执业医师参考。',
};

export const ENDOMETRIAL_CANCER: readonly ClinicalTool[] = [endometrialFigo, mayoCriteria];
