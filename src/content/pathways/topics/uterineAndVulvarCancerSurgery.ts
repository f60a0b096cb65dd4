/*
 * Treatment choices for gynaecological tumours and their precursors, expressed as data that a
 * reader walks from question to recommendation. Every pathway here is one question deep: the
 * `start` node combines stage, tumour features and often fertility wishes, and each option ends at
 * a node carrying `level` and `rec`. Because several factors are folded into one question, the
 * option labels do the sorting and some deliberately narrow a neighbouring choice. The `rec` text
 * then holds exceptions that can redirect a patient after the branch is chosen, so a label and its
 * target's text have to be edited together.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Cut-offs are split so that a boundary value has one home: a vulvar lesion exactly 2 cm from the
 * midline, or exactly 4 cm wide, belongs to `vc_midline`, not `vc_lateral`. In `gtn0`, stage III
 * with 6 points is `gtn_low` and 7 points is `gtn_high`, but stage IV with 3 points is still
 * `gtn_high` because stage overrides score. Fertility options overlap on purpose with stage
 * options: a 1.5 cm IB1 tumour fits both `cc_radical` and `cc_spare`, and the patient's wish
 * decides. `updated` holds guideline names, some with a year, so it cannot be parsed or sorted as
 * a date.
 */
export const UTERINE_AND_VULVAR_CANCER_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_endometrial_cancer',
    title: '子宫内膜癌·手术分期 + 保育',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '子宫内膜癌病变局限者行微创分期手术，无肌层浸润的 G1 年轻患者可用孕激素保留生育功能，高危或晚期者手术加辅助化疗 ± 放疗。',
    updated: 'ESGO-ESTRO-ESP / NCCN',
    refs: [{ cite: '子宫内膜癌：ESGO-ESTRO-ESP、NCCN 指南（POLE、MMR、p53 分子分型）' }],
    start: 'en0',
    nodes: {
      en0: {
        title: '分级 + 肌层浸润与播散 + 生育要求',
        q: '组织学分级？肌层浸润和播散范围如何？是否要保留生育功能？',
        options: [
          { label: '病变局限，拟手术（任何分级）', to: 'en_stage' },
          { label: 'G1 子宫内膜样癌，IA 期且无肌层浸润，年轻且强烈要求生育', to: 'en_spare' },
          { label: '高危或晚期（深肌层浸润、高级别、浆液性或透明细胞癌、累及宫颈或子宫外播散）', to: 'en_advanced' },
        ],
      },
      en_stage: {
        title: '病变局限 → 手术分期',
        end: true,
        level: 'amber',
        rec: '全子宫及双侧附件切除 + 腹腔细胞学检查 ± 淋巴结评估（前哨淋巴结显影优于系统清扫）。早期首选微创（腹腔镜或机器人），子宫完整取出；浆液性癌等高危类型加大网膜切除或活检。按分子分型（POLE 突变、MMR 缺陷、p53 异常、无特异分子谱 NSMP）和病理决定辅助治疗。',
      },
      en_spare: {
        title: '符合条件 → 孕激素保育',
        end: true,
        level: 'amber',
        rec: 'MRI 确认无肌层浸润和子宫外病变后，在严密监测下用孕激素（左炔诺孕酮宫内缓释系统，或大剂量口服孕激素），每 3–6 个月刮宫评估。完成生育后切除子宫；6–12 个月无反应，或出现进展，即手术。有乳腺癌、血栓栓塞或卒中史、严重肝病者，避免大剂量口服孕激素。',
      },
      en_advanced: {
        title: '高危或晚期 → 手术 + 辅助治疗',
        end: true,
        level: 'red',
        rec: '手术分期，包括大网膜切除或减瘤，术后辅助化疗 ± 放疗。由多学科讨论制订方案。',
      },
    },
  },
  {
    key: 'surg_cervical_cancer',
    title: '宫颈癌·按 FIGO 分期 + 术式',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '宫颈癌 IA1 期锥切或单纯子宫切除，早期行改良根治或开腹根治性子宫切除，小肿瘤可保留生育功能，局部晚期行同步放化疗。',
    updated: 'NCCN/ESGO / LACC',
    refs: [{ cite: '宫颈癌：NCCN、ESGO 指南；LACC 试验（开腹根治术优于微创）' }],
    start: 'cc0',
    nodes: {
      cc0: {
        title: 'FIGO 分期 + 脉管浸润 + 生育要求',
        q: 'FIGO 分期？有无淋巴脉管间隙浸润（LVSI）？是否要保留生育功能？',
        options: [
          { label: 'IA1 期，无 LVSI', to: 'cc_cone' },
          { label: 'IA1 期伴 LVSI，或 IA2 期', to: 'cc_modified' },
          { label: 'IB1–IB2 或 IIA1 期（早期，可手术）', to: 'cc_radical' },
          { label: '早期，肿瘤小（一般 ≤2 cm），年轻且要求保留生育功能', to: 'cc_spare' },
          { label: '局部晚期：IB3、IIA2 或 IIB–IVA 期', to: 'cc_crt' },
        ],
      },
      cc_cone: {
        title: 'IA1 无 LVSI → 锥切或单纯子宫切除',
        end: true,
        level: 'green',
        rec: '有生育要求者锥切，切缘须阴性；已完成生育者行筋膜外子宫切除。锥切切缘阳性时先再次锥切，明确浸润深度。术后随访。',
      },
      cc_modified: {
        title: 'IA1 伴 LVSI 或 IA2 → 改良根治术',
        end: true,
        level: 'amber',
        rec: '改良根治性子宫切除 + 盆腔淋巴结切除或前哨淋巴结活检。有生育要求者行根治性宫颈切除并评估淋巴结。',
      },
      cc_radical: {
        title: '早期 → 开腹根治性子宫切除',
        end: true,
        level: 'amber',
        rec: '根治性子宫切除 + 盆腔淋巴结清扫（可选前哨淋巴结活检）。首选开腹：微创手术的无病生存和总生存较差。术后有高危因素（切缘阳性、宫旁受侵、淋巴结阳性）者行同步放化疗。合并妊娠者先由多学科按孕周和本人意愿决定治疗时机。',
      },
      cc_spare: {
        title: '小肿瘤且要求生育 → 根治性宫颈切除',
        end: true,
        level: 'amber',
        rec: '根治性宫颈切除 + 盆腔淋巴结评估。淋巴结阳性，或为小细胞神经内分泌癌、胃型腺癌时不宜保留生育功能；IA1 期无 LVSI 者锥切即可。告知日后流产、早产的风险。',
      },
      cc_crt: {
        title: '局部晚期 → 同步放化疗',
        end: true,
        level: 'red',
        rec: '行根治性含铂同步放化疗 + 近距离放疗，手术不作首选。用顺铂前评估肾功能，解除输尿管梗阻。合并妊娠者先由多学科按孕周和本人意愿决定治疗时机。',
      },
    },
  },
  {
    key: 'surg_vulvar_cancer',
    title: '外阴癌·局切/外阴切除 + 腹股沟淋巴',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '外阴癌早期侧位病灶行局部广泛切除加同侧前哨淋巴结活检，中线、较大或多灶者处理双侧腹股沟，局部晚期行根治性切除 ± 放化疗。',
    updated: 'NCCN/ESGO',
    refs: [{ cite: '外阴癌：NCCN、ESGO 指南（切缘、腹股沟前哨淋巴结活检与清扫）' }],
    start: 'vc0',
    nodes: {
      vc0: {
        title: '大小 + 位置 + 局部侵犯 + 淋巴结',
        q: '肿瘤多大？是否位于中线？有无局部侵犯？腹股沟淋巴结如何？',
        options: [
          { label: '早期 T1（单灶，<4 cm），侧位（距中线 >2 cm），cN0', to: 'vc_lateral' },
          { label: '中线或距中线 ≤2 cm 的病灶，或 ≥4 cm，或多灶，cN0', to: 'vc_midline' },
          { label: '局部晚期（累及下段尿道、阴道或肛门），或腹股沟淋巴结阳性', to: 'vc_advanced' },
        ],
      },
      vc_lateral: {
        title: '早期侧位 → 局部广切 + 同侧前哨',
        end: true,
        level: 'amber',
        rec: '局部广泛切除，切缘 ≥1 cm，加同侧腹股沟前哨淋巴结活检：阴性不清扫，阳性行腹股沟-股淋巴结清扫。IA 期（≤2 cm 且浸润 ≤1 mm）可不处理淋巴结。',
      },
      vc_midline: {
        title: '中线、较大或多灶 → 处理双侧腹股沟',
        end: true,
        level: 'amber',
        rec: '局部广泛切除或部分外阴切除，加双侧腹股沟-股淋巴结清扫。双侧前哨淋巴结活检可替代清扫，但限于单灶且 <4 cm 的中线病灶。',
      },
      vc_advanced: {
        title: '局部晚期或淋巴结阳性 → 综合治疗',
        end: true,
        level: 'red',
        rec: '根治性外阴切除 ± 放化疗（用以保留器官、争取切除机会），必要时对经选择者行盆腔廓清术。阳性的腹股沟淋巴结行清扫和（或）放化疗。由多学科讨论决定。',
      },
    },
  },
  {
    key: 'surg_gtn',
    title: '妊娠滋养细胞疾病·清宫 vs 化疗 vs 子宫切除',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '葡萄胎清宫后随访 hCG，滋养细胞肿瘤（侵蚀性葡萄胎、绒癌）低危用单药化疗、高危用 EMA-CO，耐药、出血或胎盘部位滋养细胞肿瘤可切除子宫。',
    updated: 'FIGO / NCCN',
    refs: [{ cite: '妊娠滋养细胞疾病：FIGO 分期与 WHO 预后评分；NCCN 指南' }],
    start: 'gtn0',
    nodes: {
      gtn0: {
        title: '葡萄胎或 GTN + 评分 + 生育要求',
        q: '是葡萄胎还是妊娠滋养细胞肿瘤（GTN）？FIGO/WHO 评分多少？是否已完成生育？',
        options: [
          { label: '葡萄胎（完全性或部分性）', to: 'gtn_mole' },
          { label: 'GTN，FIGO I–III 期且评分 ≤6 分（低危）', to: 'gtn_low' },
          { label: 'GTN，评分 ≥7 分，或 IV 期（肺以外的远处转移）不论评分（高危）', to: 'gtn_high' },
          { label: '已完成生育、需控制出血、局限于子宫的耐药病灶，或胎盘部位滋养细胞肿瘤（PSTT）', to: 'gtn_hyst' },
        ],
      },
      gtn_mole: {
        title: '葡萄胎 → 清宫 + hCG 随访',
        end: true,
        level: 'amber',
        rec: '备血后在超声引导下吸宫，标本送病理；Rh 阴性者给予抗 D 免疫球蛋白。连续监测 hCG 至正常，之后继续按期复查，随访期间可靠避孕。hCG 上升、呈平台或出现转移时按妊娠滋养细胞肿瘤（GTN）治疗。',
      },
      gtn_low: {
        title: '低危 GTN → 单药化疗',
        end: true,
        level: 'amber',
        rec: '单药化疗：甲氨蝶呤或放线菌素 D。耐药时换另一种单药或改联合化疗。hCG 正常后巩固 2–3 个疗程。胎盘部位和上皮样滋养细胞肿瘤不适用此评分，以手术为主。',
      },
      gtn_high: {
        title: '高危 GTN → EMA-CO',
        end: true,
        level: 'red',
        rec: '在专科中心行 EMA-CO 联合化疗（依托泊苷、甲氨蝶呤、放线菌素 D，与环磷酰胺、长春新碱交替）；极高危（≥13 分）或肿瘤负荷很大者先用低剂量依托泊苷 + 顺铂诱导，以防早期致命性出血。必要时加局部治疗（脑、肝转移的放疗或手术）。',
      },
      gtn_hyst: {
        title: '有手术指征 → 子宫切除',
        end: true,
        level: 'amber',
        rec: '行子宫切除；大出血时紧急处理，要求生育者可先试栓塞。PSTT 对化疗不敏感，以手术为主。切除子宫不能代替 hCG 随访，有转移或属高危者仍须化疗。',
      },
    },
  },
  {
    key: 'surg_cin',
    title: '宫颈上皮内瘤变 CIN·随访 vs 切除',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary:
      '宫颈癌前病变中，CIN1 随访，要求生育的年轻 CIN2 患者可观察，CIN2–3（HSIL）行 LEEP 或冷刀锥切，原位腺癌行冷刀锥切。',
    updated: 'ASCCP 2019',
    refs: [{ cite: '宫颈癌前病变：ASCCP 2019 基于风险的管理共识' }],
    start: 'cin0',
    nodes: {
      cin0: {
        title: '级别 + 年龄与生育 + 阴道镜 + 腺性病变',
        q: 'CIN 几级？年龄和生育要求？阴道镜是否满意？有无腺性病变？',
        options: [
          { label: 'CIN1', to: 'cin_watch' },
          { label: 'CIN2，年轻，要求保留生育功能，阴道镜满意', to: 'cin_observe' },
          { label: 'CIN2–3 或 HSIL（已确诊）', to: 'cin_excise' },
          { label: '原位腺癌（AIS）', to: 'cin_ais' },
        ],
      },
      cin_watch: {
        title: 'CIN1 → 随访',
        end: true,
        level: 'green',
        rec: '多数可自行消退，12 个月时复查细胞学和 HPV。持续 ≥2 年或进展时治疗。此前细胞学为 HSIL 或 ASC-H 者须复核病理并更严密随访，HSIL 者也可诊断性切除。',
      },
      cin_observe: {
        title: '年轻 CIN2 → 可观察',
        end: true,
        level: 'amber',
        rec: '可选择观察，6 个月时复查（阴道镜加细胞学或 HPV），此后每 6 个月一次。2 年仍不消退或进展时行切除。CIN3、颈管取样为 CIN2 及以上或不能按时随访者不宜观察。',
      },
      cin_excise: {
        title: 'CIN2–3 → 切除性治疗',
        end: true,
        level: 'amber',
        rec: '行 LEEP 或冷刀锥切，并评估切缘。消融仅用于阴道镜满意、已排除浸润癌和腺性病变者。孕妇在排除浸润癌后随访，推迟到产后治疗。治疗后 6 个月复查 HPV。',
      },
      cin_ais: {
        title: 'AIS → 冷刀锥切',
        end: true,
        level: 'amber',
        rec: '冷刀锥切，排除浸润癌，切缘须阴性；腺性病变可呈跳跃性，须仔细评估。切缘阳性者再次切除。完成生育后可行（并首选）子宫切除；保留子宫者严密随访。孕妇转妇科肿瘤专科个体化处理。',
      },
    },
  },
  {
    key: 'surg_uterine_sarcoma',
    title: '子宫肉瘤·手术（区别于肌瘤）',
    specialty: '外科术式决策 / 妇科 / 妇科肿瘤',
    summary: '术前怀疑子宫肉瘤者完整切除子宫、不做粉碎，肌瘤术后意外发现者分期后补充治疗，晚期行减瘤加系统治疗。',
    updated: 'NCCN/ESGO',
    refs: [{ cite: '子宫肉瘤：NCCN、ESGO 指南（禁止粉碎；按亚型辅助治疗）' }],
    start: 'us0',
    nodes: {
      us0: {
        title: '发现时机 + 分期',
        q: '是术前怀疑肉瘤、肌瘤术后意外发现，还是已属晚期？',
        options: [
          { label: '术前怀疑肉瘤（生长迅速、绝经后增大、影像可疑、LDH 升高）', to: 'us_suspect' },
          { label: '意外发现（肌瘤术后病理）', to: 'us_found' },
          { label: '晚期或转移', to: 'us_advanced' },
        ],
      },
      us_suspect: {
        title: '术前怀疑 → 完整切除子宫',
        end: true,
        level: 'red',
        rec: '全子宫切除（按类型和绝经状态 ± 双侧附件切除），**整块取出，禁止无保护的粉碎**，以防腹膜播散。平滑肌肉瘤或未分化肉瘤的辅助治疗个体化。尚未确诊而有生育要求者，先由妇科肿瘤专科评估。',
      },
      us_found: {
        title: '意外发现 → 分期 + 补充治疗',
        end: true,
        level: 'amber',
        rec: '多学科会诊，影像分期查找转移。按类型补充手术（附件；仅做过肌瘤剔除或次全切除者切除残留子宫、宫颈）和辅助治疗。此前做过粉碎者复发风险更高。',
      },
      us_advanced: {
        title: '晚期 → 减瘤 + 系统治疗',
        end: true,
        level: 'amber',
        rec: '可行时减瘤，加系统治疗：按亚型选择化疗或内分泌治疗，低级别子宫内膜间质肉瘤对激素治疗敏感（不用他莫昔芬和雌激素）。同时给予姑息治疗。',
      },
    },
  },
];
