/*
 * Gives four decision trees for thyroid, breast, parathyroid and adrenal disease, each ending in
 * advice on watching, drugs or an operation. Selecting an answer moves to the node its `to` names,
 * beginning at `start` and finishing where `end` is true. Only the thyroid tree asks a second
 * question, on how much of the gland to remove once cytology points to cancer. The tests or
 * criteria needed to answer are kept in the `note` of the first question where one is present, and
 * safety conditions are restated in the leaves that depend on them.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Options are not unique by `to`: in `hp0` both the symptomatic answer and the one meeting a
 * surgical criterion lead to `hp_operate`. Code that uses `to` as an identifier for sibling
 * options would confuse these two, and a node may have more than one way in. The adrenal tree
 * starts at `ad0`, a key the adenomyosis imaging tree uses as well, so a node can be identified
 * across lists only together with its pathway key.
 */
export const ENDOCRINE_AND_BREAST_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_thyroid_nodule',
    title: '甲状腺结节·随访 vs 手术 + 术式',
    specialty: '外科术式决策 / 甲状腺外科 / 内分泌',
    summary: '甲状腺结节按超声风险和穿刺细胞学决定随访、复穿或手术，甲状腺癌按大小和高危特征选择腺叶切除或全切。',
    updated: 'ATA 2015 / Bethesda',
    refs: [{ cite: 'ATA 2015 成人甲状腺结节与分化型甲状腺癌指南；ACR TI-RADS；Bethesda 甲状腺细胞病理报告系统' }],
    start: 'tn0',
    nodes: {
      tn0: {
        title: '超声风险 + 细胞学 + 压迫或功能',
        q: '超声风险和大小是否达到穿刺标准？Bethesda 几类？有无压迫或功能亢进？',
        note: '细针穿刺的大小标准（按超声模式）：高度可疑 ≥1 cm；中度可疑 ≥1–1.5 cm；低度可疑 ≥1.5 cm；极低度可疑 ≥2 cm 或观察；良性不穿刺。',
        options: [
          { label: '超声良性或低风险，未达穿刺标准', to: 'tn_watch' },
          { label: '已穿刺，Bethesda II 类（良性）', to: 'tn_benign' },
          { label: 'Bethesda III/IV 类（性质不确定）', to: 'tn_unclear' },
          { label: 'Bethesda V/VI 类（可疑恶性或恶性）', to: 'tn_extent' },
          { label: '良性但体积大、有压迫、位于胸骨后或影响外观，或自主高功能结节', to: 'tn_goitre' },
        ],
      },
      tn_watch: {
        title: '未达穿刺标准 → 超声随访',
        end: true,
        level: 'green',
        rec: '超声随访，达到穿刺标准或出现可疑淋巴结时穿刺。TSH 降低者先行核素显像，排除高功能结节。低危微小乳头状癌（<1 cm，且无腺外侵犯、转移、紧邻气管或喉返神经等高危特征）可主动监测。',
      },
      tn_benign: {
        title: 'Bethesda II → 随访',
        end: true,
        level: 'green',
        rec: '按超声风险确定随访间隔；超声高度可疑者 12 个月内复查并重复穿刺。有症状的良性实性结节可行射频消融或腺叶切除。',
      },
      tn_unclear: {
        title: 'Bethesda III/IV → 进一步明确',
        end: true,
        level: 'amber',
        rec: 'III 类：重复穿刺或分子检测。IV 类：诊断性腺叶切除，或先用分子检测分流。',
      },
      tn_goitre: {
        title: '压迫或高功能 → 手术',
        end: true,
        level: 'amber',
        rec: '按病变范围行腺叶切除或甲状腺全切；较小的有症状良性结节也可消融。甲亢者术前先控制甲状腺功能；有喘鸣、呼吸困难时紧急评估气道。',
      },
      tn_extent: {
        title: '恶性 · 切除范围',
        q: '肿瘤多大？有无高危特征？',
        options: [
          { label: '低危分化型癌 1–4 cm，单侧，无腺外侵犯及淋巴结转移', to: 'tn_lobe' },
          { label: '>4 cm、腺外侵犯、淋巴结或远处转移、双侧病变、颈部放疗史或拟行放射性碘治疗', to: 'tn_total' },
        ],
      },
      tn_lobe: {
        title: '低危分化型癌 → 腺叶切除',
        end: true,
        level: 'amber',
        rec: '行腺叶切除，保留对侧腺叶，常可免于终身激素替代；按最终病理决定是否补充全切。<1 cm 的低危乳头状癌可腺叶切除或主动监测。髓样癌、未分化癌不适用本方案，须另行评估。',
      },
      tn_total: {
        title: '高危 → 甲状腺全切',
        end: true,
        level: 'red',
        rec: '甲状腺全切 ± 中央区淋巴结清扫，证实侧颈转移者加侧颈清扫。术后甲状腺激素替代，随访甲状腺球蛋白，注意低钙血症、声音嘶哑和颈部血肿。髓样癌术前须排除嗜铬细胞瘤。',
      },
    },
  },
  {
    key: 'surg_breast_cancer',
    title: '早期乳腺癌·保乳 vs 全切 + 腋窝',
    specialty: '外科术式决策 / 乳腺外科',
    summary:
      '早期乳腺癌能保乳者保乳加放疗，有禁忌者全切 ± 重建，肿瘤大、三阴性或 HER2 阳性者先新辅助治疗，腋窝阴性行前哨淋巴结活检。',
    updated: 'NCCN / SSO',
    refs: [{ cite: 'NCCN 乳腺癌指南；SSO-ASTRO 保乳切缘共识；ACOSOG Z0011 试验' }],
    start: 'bc0',
    nodes: {
      bc0: {
        title: '保乳条件 + 腋窝 + 分子分型',
        q: '能否保乳？腋窝状态如何？分子分型是什么？',
        options: [
          { label: '可保乳（单中心、切缘可达阴性、能接受放疗）', to: 'bc_conserve' },
          {
            label: '有保乳禁忌（多中心、弥漫恶性钙化、切缘无法阴性、妊娠早中期或胸壁放疗史、炎性乳腺癌）',
            to: 'bc_mastectomy',
          },
          { label: '肿瘤大或局部晚期、三阴性或 HER2 阳性', to: 'bc_neo' },
        ],
      },
      bc_conserve: {
        title: '可保乳 → 保乳手术 + 放疗',
        end: true,
        level: 'green',
        rec: '保乳手术（切缘阴性）加全乳放疗，生存与全切相当。腋窝临床阴性者行前哨淋巴结活检；符合 Z0011 标准（cT1–2、保乳并接受全乳放疗、前哨淋巴结 1–2 枚阳性，且未行新辅助治疗）者不必清扫腋窝。腋窝临床阳性者穿刺证实后行清扫或先新辅助治疗。术后按分型行全身治疗。孕期不放疗，前哨活检不用蓝染料。',
      },
      bc_mastectomy: {
        title: '保乳禁忌 → 全乳切除',
        end: true,
        level: 'amber',
        rec: '全乳切除 ± 即刻或延期重建，经选择者可保留皮肤或乳头。腋窝临床阴性者行前哨淋巴结活检，有指征时辅助放疗。炎性乳腺癌须先新辅助治疗，再行改良根治术（含腋窝清扫）和放疗，不保留皮肤，不即刻重建。孕期不放疗，前哨活检不用蓝染料。',
      },
      bc_neo: {
        title: '肿瘤大或高危分型 → 新辅助治疗',
        end: true,
        level: 'amber',
        rec: '新辅助化疗（± 抗 HER2 治疗），降期以争取保乳，并评估是否达到病理完全缓解；再按疗效行保乳或全切及腋窝手术。三阴性或 HER2 阳性的小肿瘤（cT1N0）也可先手术。妊娠早期不化疗，整个孕期不用抗 HER2 药物。',
      },
    },
  },
  {
    key: 'surg_hyperparathyroid',
    title: '原发性甲旁亢·观察 vs 甲状旁腺切除',
    specialty: '外科术式决策 / 内分泌外科',
    summary:
      '原发性甲状旁腺功能亢进有症状或符合任一手术标准者行甲状旁腺切除，其余监测血钙、肾功能和骨密度 ± 药物治疗。',
    updated: '2022 国际指南 / AAES',
    refs: [{ cite: '第五届国际研讨会原发性甲状旁腺功能亢进症指南（2022）；美国内分泌外科医师协会（AAES）指南' }],
    start: 'hp0',
    nodes: {
      hp0: {
        title: '症状 + 手术标准',
        q: '有无症状？是否符合手术标准？',
        note: '符合任一项即可：血钙高于正常上限 1.0 mg/dL（0.25 mmol/L）以上；年龄 <50 岁；eGFR <60 mL/min/1.73 m²；24 小时尿钙 >400 mg（10 mmol）且结石风险增高（2022 版放宽为女性 >250 mg、男性 >300 mg）；影像见肾结石或肾钙质沉着；T 值 ≤−2.5 或椎体骨折。',
        options: [
          { label: '有症状（肾结石、脆性骨折、明显高钙症状）', to: 'hp_operate' },
          { label: '无症状，但符合任一手术标准', to: 'hp_operate' },
          { label: '无症状且不符合任何标准，或不能、不愿手术', to: 'hp_monitor' },
        ],
      },
      hp_operate: {
        title: '有手术指征 → 甲状旁腺切除',
        end: true,
        level: 'amber',
        rec: '甲状旁腺切除，治愈率约 95%；术前排除家族性低尿钙性高钙血症。颈部超声与 MIBI（甲氧基异丁基异腈）显像定位一致的单发腺瘤：微创定向切除，术中监测 PTH。定位不一致、多腺体病变、家族性或多发性内分泌腺瘤病（MEN）：双侧颈部探查。术后监测血钙和维生素 D。血钙 ≥3.5 mmol/L 或有意识改变时，先按高钙危象紧急补液、降钙。',
      },
      hp_monitor: {
        title: '不手术 → 监测 ± 药物',
        end: true,
        level: 'green',
        rec: '定期监测：每年查血钙和肾功能，每 1–2 年查骨密度。可用西那卡塞降血钙，双膦酸盐或地舒单抗保护骨骼（eGFR <35 避免双膦酸盐；孕妇另行专科评估）。充分饮水，避免脱水，不用噻嗪类利尿剂。新出现手术指征时重新评估；血钙 ≥3.5 mmol/L 或有意识改变须急诊。',
      },
    },
  },
  {
    key: 'surg_adrenal_mass',
    title: '肾上腺肿瘤/嗜铬细胞瘤·观察 vs 切除',
    specialty: '外科术式决策 / 内分泌外科',
    summary:
      '肾上腺肿瘤（意外瘤）中，嗜铬细胞瘤经 α 受体阻滞后切除，其他功能性腺瘤及 ≥4 cm 或影像可疑者切除，无功能的良性小瘤随访。',
    updated: 'AACE/ESE',
    refs: [
      {
        cite: '欧洲内分泌学会（ESE）与欧洲肾上腺肿瘤研究网络（ENSAT）肾上腺意外瘤指南；美国内分泌学会嗜铬细胞瘤与副神经节瘤指南',
      },
    ],
    start: 'ad0',
    nodes: {
      ad0: {
        title: '功能 + 大小与影像',
        q: '有无内分泌功能？大小或影像是否可疑？',
        note: '功能筛查：血或尿甲氧基肾上腺素类物质（嗜铬细胞瘤）；醛固酮/肾素比值（醛固酮瘤）；1 mg 地塞米松抑制试验（皮质醇）。影像可疑：≥4 cm、平扫 >10 HU、形态不规则或持续增大。',
        options: [
          { label: '有功能：嗜铬细胞瘤（儿茶酚胺升高）', to: 'ad_pheo' },
          { label: '有功能：醛固酮瘤或皮质醇腺瘤（库欣综合征）', to: 'ad_adenoma' },
          { label: '无功能，≥4 cm 或影像可疑', to: 'ad_suspect' },
          { label: '无功能，<4 cm，影像呈良性', to: 'ad_watch' },
        ],
      },
      ad_pheo: {
        title: '嗜铬细胞瘤 → α 阻滞后切除',
        end: true,
        level: 'red',
        rec: '先用 α 受体阻滞剂 7–14 天（± 扩容），防止术中高血压危象，再行肾上腺切除。β 受体阻滞剂须在 α 阻滞充分后才加用，不可先用或单用。首选腹腔镜，肿瘤大或疑恶性时开放手术。不做穿刺活检。',
      },
      ad_adenoma: {
        title: '功能性腺瘤 → 腹腔镜切除',
        end: true,
        level: 'amber',
        rec: '腹腔镜单侧肾上腺切除，术前排除嗜铬细胞瘤。原发性醛固酮增多症先经肾上腺静脉采血定侧，并纠正低钾和高血压；皮质醇增多者围术期及术后须补充糖皮质激素，防止肾上腺危象。',
      },
      ad_suspect: {
        title: '较大或可疑 → 切除',
        end: true,
        level: 'amber',
        rec: '生化检查排除嗜铬细胞瘤后行肾上腺切除。疑肾上腺皮质癌时开放手术，避免肿瘤破裂。影像明确为良性者（如髓脂瘤）可经多学科讨论后观察。',
      },
      ad_watch: {
        title: '无功能良性小瘤 → 随访',
        end: true,
        level: 'green',
        rec: '随访影像和内分泌功能，完成既定随访且保持稳定者可结束随访。肿瘤增大或出现激素过多表现时重新评估手术。',
      },
    },
  },
];
