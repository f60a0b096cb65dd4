/*
 * Lays out three chest surgery decisions as linked nodes: how to manage a lung nodule, when a
 * spontaneous pneumothorax needs drainage or surgery, and which treatment fits an esophageal
 * cancer. The nodule tree has two stages, because only suspicious nodules go on to pn_extent,
 * where size, position and lung reserve separate sublobar resection from lobectomy. The other two
 * trees resolve in one question whose options combine several findings, such as stability, size
 * and recurrence, or depth, nodes and operability. As the end nodes link nowhere, their rec texts
 * carry the follow-up conditions, for example when a watched nodule should be escalated.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * A solid 8 mm nodule still goes to pn_follow, with CT at 6–12 and 18–24 months, while 9 mm goes
 * to pn_extent. A persistent part-solid nodule also fits the subsolid follow-up label by total
 * size, so its solid component decides: 6 mm or more moves it to pn_extent. For pneumothorax, a
 * first, stable 1.5 cm lateral rim with mild symptoms reaches px_watch only if primary; with COPD
 * the same rim goes to px_drain, whose rec still allows initial observation when small and without
 * breathlessness. For operable esophageal cancer, T1b goes to es_resect, but positive nodes move
 * it to es_neo.
 */
export const THORACIC_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_pulmonary_nodule',
    title: '肺结节·随访 vs 楔切/肺叶 + 术式',
    specialty: '外科术式决策 / 胸外科 / 影像',
    summary:
      '肺结节（磨玻璃结节）按 Fleischner 和 Lung-RADS 分层：<6 mm 者不常规随访，中危者复查 CT，可疑者经评估后行亚肺叶或肺叶切除。',
    updated: 'Fleischner 2017 / Lung-RADS',
    refs: [{ cite: 'Fleischner 学会 2017 偶发肺结节处理建议；ACR Lung-RADS；NCCN 指南；JCOG0802 试验' }],
    start: 'pn0',
    nodes: {
      pn0: {
        title: '成分 + 大小 + 风险',
        q: '是实性还是亚实性？结节多大？风险如何？',
        note: 'Fleischner 2017 仅适用于 ≥35 岁、无已知恶性肿瘤者偶然发现的结节。',
        options: [
          { label: '<6 mm（实性或亚实性）', to: 'pn_none' },
          { label: '实性 6–8 mm，或亚实性 ≥6 mm（中危）', to: 'pn_follow' },
          { label: '实性 >8 mm，或持续存在的部分实性结节且实性成分 ≥6 mm，或增大', to: 'pn_extent' },
        ],
      },
      pn_none: {
        title: '<6 mm → 不常规随访',
        end: true,
        level: 'green',
        rec: '一般不需常规随访。实性结节的高危者可在 12 个月时复查一次 CT；多发的亚实性结节在 3–6 个月复查。此建议用于 ≥35 岁者的偶发结节；有恶性肿瘤史或免疫抑制者须个体化复查，筛查发现的结节按筛查方案随访。',
      },
      pn_follow: {
        title: '中危 → CT 随访',
        end: true,
        level: 'amber',
        rec: '实性结节在 6–12 个月和 18–24 个月复查 CT。亚实性结节中，纯磨玻璃结节在 6–12 个月复查，此后定期（每 2 年）复查至 5 年；部分实性或多发结节首次复查提前到 3–6 个月，持续存在的部分实性结节每年复查。实性成分增大或达 6 mm 时升级处理。有恶性肿瘤史、免疫抑制或 <35 岁者须个体化。',
      },
      pn_extent: {
        title: '可疑结节 · 切除范围',
        q: '行亚肺叶切除还是肺叶切除？',
        note: '此类结节在治疗前先经 PET/CT 和活检评估。',
        options: [
          { label: '外周小结节 ≤2 cm（尤其纯磨玻璃或部分磨玻璃），或肺功能储备有限', to: 'pn_sublobar' },
          { label: '已证实或高度怀疑非小细胞肺癌（NSCLC），较大、实性或中央型，肺功能足够', to: 'pn_lobe' },
        ],
      },
      pn_sublobar: {
        title: '外周小结节 → 楔形或肺段切除',
        end: true,
        level: 'amber',
        rec: '经 PET/CT、活检或 3 个月 CT 复查，证实或高度怀疑恶性者行楔形或肺段切除，兼顾诊断与治疗，首选胸腔镜（VATS），保证切缘并评估淋巴结。JCOG0802 和 CALGB140503 试验支持对 ≤2 cm 的外周结节行肺段切除。',
      },
      pn_lobe: {
        title: '较大或中央型 → 肺叶切除',
        end: true,
        level: 'amber',
        rec: '经 PET/CT、活检完成诊断和分期，确认可切除后，行肺叶切除 + 纵隔淋巴结清扫，这是标准术式，经胸腔镜（VATS）或机器人完成。术前无病理者，先经术中冰冻证实。',
      },
    },
  },
  {
    key: 'surg_pneumothorax',
    title: '自发性气胸·观察/引流 vs 手术',
    specialty: '外科术式决策 / 胸外科 / 急诊',
    summary:
      '自发性气胸张力性或不稳定者立即减压引流，原发性、少量且症状轻者观察，大量、有症状或有基础肺病者抽气或置管，复发或持续漏气者行胸腔镜肺大疱切除加胸膜固定。',
    updated: 'BTS / ACCP',
    refs: [{ cite: 'BTS 2023 胸膜疾病指南；ACCP 自发性气胸处理共识' }],
    start: 'px0',
    nodes: {
      px0: {
        title: '稳定性 + 大小与症状 + 复发或高危',
        q: '是否稳定？气胸量和症状如何？是否复发或有高危特征？',
        options: [
          { label: '张力性气胸、血气胸、双侧气胸，或血流动力学不稳定', to: 'px_emerg' },
          { label: '原发性，稳定，少量（侧缘 <2 cm 或肺尖 <3 cm），症状轻', to: 'px_watch' },
          { label: '稳定，大量或症状明显（首次发作），或有慢阻肺等基础肺病', to: 'px_drain' },
          {
            label: '复发（同侧第二次或对侧首次）、持续漏气 >3–5 天、高危职业（飞行员、潜水员）或 CT 见肺大疱',
            to: 'px_vats',
          },
        ],
      },
      px_emerg: {
        title: '张力性、不稳定或血气胸 → 立即减压、引流',
        end: true,
        level: 'red',
        rec: '张力性气胸不等影像，立即针刺减压（腋中线前方第 4–5 肋间，或锁骨中线第 2 肋间），随后置胸腔闭式引流。血气胸：立即置管、备血，活动性出血或不稳定时急诊手术。其他不稳定或双侧气胸：胸腔闭式引流，收住院，吸氧并复苏。',
      },
      px_watch: {
        title: '少量且稳定 → 观察',
        end: true,
        level: 'green',
        rec: '观察，± 高流量吸氧促进吸收，门诊复查胸片；气促加重立即急诊。完全吸收 7 天后才可乘飞机；未经确定性手术者今后不再潜水。须正压通气者先置管。',
      },
      px_drain: {
        title: '大量、有症状或有基础肺病 → 抽气或置管',
        end: true,
        level: 'amber',
        rec: '穿刺抽气或置细管胸腔引流；失败则行闭式引流或评估手术。原发性、量大而症状轻者也可先保守观察。有基础肺病者一律住院，首选置管，量少且无气促时可先观察；与巨大肺大疱难以区分时先做 CT，以免误穿。',
      },
      px_vats: {
        title: '复发或持续漏气 → 胸腔镜手术',
        end: true,
        level: 'amber',
        rec: '胸腔镜（VATS）肺大疱切除加胸膜固定（机械摩擦或化学固定），可将复发率降至约 1–2%。本次气胸量大或有症状者先引流。不能耐受手术者，经引流管行化学性胸膜固定。',
      },
    },
  },
  {
    key: 'surg_esophageal_cancer',
    title: '食管癌·内镜 vs 食管切除',
    specialty: '外科术式决策 / 胸外科 / 肿瘤',
    summary:
      '食管癌（食道癌）黏膜内癌行内镜切除，T1b 行食管切除，局部进展期新辅助治疗后手术，颈段或不能手术者根治性放化疗，转移者系统治疗。',
    updated: 'NCCN / CROSS',
    refs: [{ cite: 'NCCN 食管癌指南；CROSS 试验（新辅助放化疗）' }],
    start: 'es0',
    nodes: {
      es0: {
        title: '浸润深度 + 淋巴结与转移 + 部位',
        q: '浸润多深？有无淋巴结或远处转移？位于何处，能否手术？',
        options: [
          { label: 'Tis 或 T1a（黏膜内）', to: 'es_endo' },
          { label: 'T1b，病变局限，可手术', to: 'es_resect' },
          { label: '局部进展期 T2–4a 或 N+，可手术', to: 'es_neo' },
          { label: '颈段鳞癌，或不能手术', to: 'es_crt' },
          { label: '远处转移', to: 'es_meta' },
        ],
      },
      es_endo: {
        title: '黏膜内癌 → 内镜切除',
        end: true,
        level: 'green',
        rec: '无淋巴结转移征象者行内镜整块切除（EMR 或 ESD），由病理判断是否治愈性切除。非治愈性切除（浸润深、脉管侵犯）追加食管切除；治愈者定期内镜随访。',
      },
      es_resect: {
        title: 'T1b → 食管切除',
        end: true,
        level: 'amber',
        rec: '食管切除（经胸 Ivor Lewis 或 McKeown 术式，或经食管裂孔；首选微创）加淋巴结清扫。高龄或合并症多者个体化调整。',
      },
      es_neo: {
        title: '局部进展期 → 新辅助治疗 + 手术',
        end: true,
        level: 'red',
        rec: '新辅助放化疗（CROSS 方案：卡铂 + 紫杉醇同步放疗）后行食管切除；鳞癌可选新辅助化疗或放化疗，腺癌也可选围术期化疗。术前重新分期，并给予营养支持。',
      },
      es_crt: {
        title: '颈段或不能手术 → 根治性放化疗',
        end: true,
        level: 'amber',
        rec: '无远处转移者行根治性放化疗。吞咽困难者置支架或给予营养支持；拟放疗或病变位于颈段时优先管饲，慎用支架。',
      },
      es_meta: {
        title: '转移 → 系统治疗 + 姑息',
        end: true,
        level: 'red',
        rec: '系统治疗（化疗 ± 免疫治疗或靶向治疗），并行姑息治疗：支架解除梗阻、营养支持、镇痛。',
      },
    },
  },
];
