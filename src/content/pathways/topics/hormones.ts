/*
 * Supplies eight endocrine emergency decision trees as plain data, with no functions or mutable
 * state. Control in a tree begins at the node named by start, moves through the to value of a
 * chosen option, and stops at a node marked end, which carries a colour level and the advice text.
 * Node ids are looked up inside the same pathway's nodes object, so a rename has to reach start
 * and every to that names the node. Seven trees settle after one question; the dka tree asks for
 * the diagnosis first and the severity second. The Pathway import is type-only and leaves nothing
 * at run time.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Potassium gates insulin: at 3.2 mmol/L it is withheld and potassium runs at 10 mmol/h until the
 * level passes 3.5. That 3.5 threshold is written separately in standard, icu, slow and mixed, so
 * change them together. Any single severe marker outranks pH: pH 7.1 with bicarbonate 9 goes
 * triad, severity, icu. For hhs, sodium 150 and glucose 40 give 2 × 150 + 40 = 340, above the 300
 * limit. The mixed node refers to the DKA pathway in words, because a to value stays within its
 * own tree. Drug order matters too: antithyroid drug before iodine, hydrocortisone before
 * levothyroxine, alpha blockade before beta.
 */
export const HORMONES_PATHWAYS: readonly Pathway[] = [
  {
    key: 'dka',
    title: '糖尿病酮症酸中毒（DKA）处理路径',
    specialty: '内分泌 / 急诊',
    summary: '用三联标准确认 DKA，再按严重程度安排补液、补钾、胰岛素和 ICU。',
    updated: '2024 ADA/EASD 共识',
    refs: [
      {
        cite: 'Hyperglycemic Crises in Adults With Diabetes: A Consensus Report (ADA/EASD, 2024)',
        url: 'https://doi.org/10.2337/dci24-0032',
      },
    ],
    start: 'triad',
    nodes: {
      triad: {
        title: 'DKA 三联标准',
        q: '糖、酮、酸三项都符合吗？',
        note: '①血糖 >11.1 mmol/L（用 SGLT2 抑制剂或妊娠时血糖可正常）；②β-羟丁酸 ≥3.0 mmol/L 或尿酮明显阳性；③pH <7.3 和/或 HCO₃⁻ <18 mmol/L。',
        options: [
          { label: '不符合', to: 'not_dka' },
          { label: '三项均符合', to: 'severity' },
        ],
      },
      not_dka: {
        title: '不是 DKA',
        end: true,
        level: 'green',
        rec: '考虑 HHS 和其他原因的酸中毒，按相应路径处理。',
      },
      severity: {
        title: '严重程度',
        q: 'DKA 有多重？',
        note: '轻度：pH >7.25，HCO₃⁻ ≥15 mmol/L。中度：pH 7.0–7.25，HCO₃⁻ 10 至 <15 mmol/L。重度（任一项）：pH <7.0、HCO₃⁻ <10 mmol/L、β-羟丁酸 >6 mmol/L、木僵或昏迷。',
        options: [
          { label: '轻中度：pH ≥7.0，清醒或嗜睡', to: 'standard' },
          { label: '重度：pH <7.0、昏迷、病情危重，或有其他重度指标', to: 'icu' },
        ],
      },
      standard: {
        title: '标准治疗',
        end: true,
        level: 'red',
        rec: '儿童按儿童 DKA 路径。①补液：0.9% 氯化钠。②先查血钾再用胰岛素：<3.5 mmol/L 时以 10 mmol/h 补钾，暂停胰岛素直到 >3.5；3.5–5.0 且有尿时补钾，维持 4–5；>5.0 时不补。③胰岛素 0.1 U/kg/h；血糖 <13.9 mmol/L（用 SGLT2 抑制剂者可一开始就是）同时输 5–10% 葡萄糖，胰岛素不停。④缓解标准：血酮 <0.6 mmol/L，pH ≥7.3 或 HCO₃⁻ ≥18 mmol/L，且血糖 <11 mmol/L。',
      },
      icu: {
        title: '重度 DKA，收入 ICU',
        end: true,
        level: 'red',
        rec: '收入 ICU；儿童按儿童 DKA 路径。补液：0.9% 氯化钠。先查血钾：<3.5 mmol/L 先以 10 mmol/h 补钾、暂停胰岛素，>3.5 再用；3.5–5.0 且有尿时补钾，维持 4–5；>5.0 不补。胰岛素 0.1 U/kg/h；血糖 <13.9 mmol/L（用 SGLT2 抑制剂者可一开始就是）同时输 5–10% 葡萄糖，胰岛素不停。血酮 <0.6 mmol/L，pH ≥7.3 或 HCO₃⁻ ≥18 mmol/L，且血糖 <11 mmol/L 为缓解。严防脑水肿、低钾血症和低血糖。',
      },
    },
  },
  {
    key: 'thyroid_storm',
    title: '甲状腺危象处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '甲亢危象：用 Burch-Wartofsky 评分识别甲状腺危象，按顺序用四类药并收入 ICU。',
    updated: 'Burch-Wartofsky',
    refs: [
      {
        cite: 'Burch HB, Wartofsky L. Life-threatening thyrotoxicosis. Thyroid storm. Endocrinol Metab Clin North Am 1993',
      },
      {
        cite: '2016 American Thyroid Association Guidelines for Diagnosis and Management of Hyperthyroidism and Other Causes of Thyrotoxicosis',
      },
    ],
    start: 'score',
    nodes: {
      score: {
        title: 'Burch-Wartofsky 评分',
        q: 'Burch-Wartofsky 评分是多少？',
        note: '≥45 分提示危象；25–44 分为危象前期；<25 分可能性小。按体温、中枢神经、胃肠肝脏、心率、心衰、房颤和诱因计分。',
        options: [
          { label: '≥25 分：危象或危象前期', to: 'storm' },
          { label: '<25 分：仅重度甲亢', to: 'thyrotoxicosis' },
        ],
      },
      storm: {
        title: '四类药 + 支持治疗',
        end: true,
        level: 'red',
        rec: '收入 ICU。①β 受体阻滞剂；休克、低血压或失代偿心衰者暂不用，先评估心功能，确需控制心率时在监护下小剂量滴定艾司洛尔；哮喘者不用普萘洛尔。②抗甲状腺药，首选 PTU。③碘剂：抗甲状腺药后至少 1 小时再给，绝不能先给。④氢化可的松。降温用对乙酰氨基酚，禁用阿司匹林；补液；治疗诱因。',
      },
      thyrotoxicosis: {
        title: '重度甲亢',
        end: true,
        level: 'amber',
        rec: '抗甲状腺药 + β 受体阻滞剂（休克、低血压或失代偿心衰者暂不用，哮喘者不用普萘洛尔），治疗诱因，严密监测。一旦达到危象标准，立即按危象方案处理。',
      },
    },
  },
  {
    key: 'adrenal_crisis',
    title: '肾上腺危象处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '疑似肾上腺危象立即用氢化可的松和盐水，不等化验确诊。',
    updated: '内分泌学会',
    refs: [
      {
        cite: 'Diagnosis and Treatment of Primary Adrenal Insufficiency: An Endocrine Society Clinical Practice Guideline (2016)',
      },
      {
        cite: 'ESE and Endocrine Society Joint Clinical Guideline: Diagnosis and Therapy of Glucocorticoid-induced Adrenal Insufficiency (2024)',
      },
    ],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否肾上腺危象',
        q: '疑似或确诊肾上腺危象吗？',
        note: '表现：难治性低血压或休克、乏力、呕吐、低血糖、低钠伴高钾、腹痛。多发生在感染、应激、手术或漏服激素之后。',
        options: [
          { label: '疑似或确诊', to: 'treat' },
          { label: '不符合', to: 'other' },
        ],
      },
      treat: {
        title: '立即治疗，不等确诊',
        end: true,
        level: 'red',
        rec: '成人氢化可的松 100 mg 静注或肌注，随后 200 mg/24 小时；快速输 0.9% 氯化钠，第 1 小时约 1 L。儿童氢化可的松首剂 50 mg/m²，盐水按儿童急救剂量卡。低血糖补葡萄糖；治疗诱因。此剂量下不加氟氢可的松。请内分泌科会诊，制定应激剂量方案。',
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '查找休克的其他原因。已知肾上腺功能不全者，制定应激剂量方案。',
      },
    },
  },
  {
    key: 'hypoglycemia',
    title: '低血糖症处理路径',
    specialty: '内分泌 / 急诊 / 全科',
    summary: '按能否进食决定低血糖是口服糖还是静脉推糖。',
    updated: 'ADA',
    refs: [{ cite: 'ADA. Standards of Care in Diabetes: Glycemic Goals and Hypoglycemia' }],
    start: 'oral',
    nodes: {
      oral: {
        title: '能否进食',
        q: '患者能安全进食吗？',
        note: '血糖 <3.9 mmol/L（70 mg/dL）即处理；<3.0 mmol/L（54 mg/dL）为严重低血糖。',
        options: [
          { label: '清醒，能吞咽', to: 'rule15' },
          { label: '不能经口进食、昏迷或抽搐', to: 'iv' },
        ],
      },
      rule15: {
        title: '15 法则',
        end: true,
        level: 'amber',
        rec: '成人口服速效糖 15 g，儿童 0.3 g/kg；服阿卡波糖者只能用葡萄糖。15 分钟后复测；仍 <3.9 mmol/L 就重复。恢复后进餐，查找诱因。磺脲类所致者会反复，留观 ≥24 小时。',
      },
      iv: {
        title: '立即静脉推糖',
        end: true,
        level: 'red',
        rec: '成人静脉给葡萄糖 25 g：50% 葡萄糖 50 mL，或 10% 葡萄糖 100–250 mL；儿童按儿童急救剂量卡。重复至血糖 >3.9 mmol/L。无静脉通路：胰高血糖素 1 mg（体重 <25 kg 者 0.5 mg）肌注或皮下注射。随后持续输注葡萄糖；磺脲类所致者会反复，收住院。',
        note: '磺脲类所致低血糖持续时间长，必要时用奥曲肽。',
      },
    },
  },
  {
    key: 'hhs',
    title: '高渗高血糖状态（HHS）处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '高渗性昏迷：用四项标准确认 HHS，缓慢纠正高渗；以 DKA 为主者转 DKA 路径。',
    updated: '2024 ADA/EASD',
    refs: [{ cite: 'Hyperglycemic Crises in Adults With Diabetes: A Consensus Report (ADA/EASD, 2024)' }],
    start: 'criteria',
    nodes: {
      criteria: {
        title: 'HHS 四项标准',
        q: '四项标准都符合吗？',
        note: '①血糖 ≥33.3 mmol/L（600 mg/dL）。②有效渗透压 >300 mOsm/kg（2 × Na + 血糖），或总渗透压 >320 mOsm/kg（再加尿素）；各项单位均为 mmol/L。③无明显酮症：β-羟丁酸 <3.0 mmol/L 或尿酮 ≤2+。④无酸中毒：pH ≥7.3，HCO₃⁻ ≥15 mmol/L。',
        options: [
          { label: '符合 HHS', to: 'slow' },
          { label: '以 DKA 为主，或混合型', to: 'mixed' },
        ],
      },
      slow: {
        title: '缓慢纠正',
        end: true,
        level: 'red',
        rec: '①先输 0.9% 氯化钠；容量恢复后按校正钠改 0.45%；血糖降至约 13.9 mmol/L 加葡萄糖。②有尿且血钾 ≤5.0 mmol/L 即补钾；血钾 <3.5 mmol/L 先补钾，>3.5 再用胰岛素。③补液补钾后胰岛素 0.05 U/kg/h。④渗透压每小时下降 3–8 mOsm/kg。治疗诱因，警惕血栓。',
      },
      mixed: {
        title: '转 DKA 路径',
        end: true,
        level: 'amber',
        rec: '按 DKA 路径处理。高渗明显者：充分补液后再用胰岛素，渗透压每小时下降 3–8 mOsm/kg。血钾 <3.5 mmol/L 先补钾，>3.5 再用胰岛素。',
      },
    },
  },
  {
    key: 'myxedema',
    title: '黏液性水肿昏迷处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '甲减危象。意识改变、低体温加诱因：收 ICU 经验性治疗，先氢化可的松，后左甲状腺素。',
    updated: 'ATA / Endotext',
    refs: [
      {
        cite: 'Guidelines for the Treatment of Hypothyroidism: Prepared by the American Thyroid Association Task Force on Thyroid Hormone Replacement (2014)；Endotext: Myxedema and Coma (Severe Hypothyroidism)',
      },
    ],
    start: 'my0',
    nodes: {
      my0: {
        title: '是否失代偿性重度甲减',
        q: '是失代偿性重度甲减吗（意识改变、低体温，有诱因）？',
        note: '诱因：感染、受寒、镇静药、停用甲状腺素。抽血查 TSH、FT4 和皮质醇后即开始治疗，不等结果。',
        options: [
          { label: '是', to: 'my_treat' },
          { label: '否', to: 'my_other' },
        ],
      },
      my_treat: {
        title: '收 ICU，激素替代',
        end: true,
        level: 'red',
        rec: '收 ICU，立即经验性治疗。**先氢化可的松 100 mg IV 每 8 小时，再给甲状腺激素**：左甲状腺素 IV 负荷 200–400 µg，之后每日 50–100 µg，高龄或冠心病取低限；危重或 24 小时无反应加 T3。被动复温，谨慎补液，纠正低钠和低血糖，处理诱因。',
      },
      my_other: {
        title: '查其他病因',
        end: true,
        level: 'green',
        rec: '查意识改变或低体温的其他原因：脓毒症、中毒、低血糖、卒中、肾上腺危象。',
      },
    },
  },
  {
    key: 'pheo_crisis',
    title: '嗜铬细胞瘤危象处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '先用酚妥拉明做 α 阻滞并扩容；α 阻滞充分之前，绝不用 β 阻滞剂。',
    updated: 'Endocrine Society',
    refs: [
      {
        cite: 'Pheochromocytoma and Paraganglioma: An Endocrine Society Clinical Practice Guideline (2014)，危象要点',
      },
      { cite: '背景阅读：AMBOSS、MSD 诊疗手册（专业版）嗜铬细胞瘤条目' },
    ],
    start: 'ph0',
    nodes: {
      ph0: {
        title: '急性危象还是择期',
        q: '是儿茶酚胺急性危象，还是择期术前准备？',
        note: '阵发性头痛、心悸、大汗伴高血压。诱因：手术、麻醉、触压肿瘤、激素、甲氧氯普胺，以及未先做 α 阻滞就单用 β 阻滞剂。后果：高血压危象、心肌病、肺水肿、卒中、多器官衰竭。患者血容量收缩。先查血或尿甲氧基肾上腺素类，再做影像。',
        options: [
          { label: '急性危象（需控压）', to: 'ph_crisis' },
          { label: '稳定/择期术前准备', to: 'ph_elective' },
        ],
      },
      ph_elective: {
        title: '术前准备',
        end: true,
        level: 'amber',
        rec: '**先 α 阻滞 10–14 天**，同时高盐饮食、扩容。**α 阻滞充分后才加 β 阻滞剂**控制心率。血压、心率和容量达标后择期切除；术前避开各种诱因。',
      },
      ph_crisis: {
        title: '急性危象 → 先 α 阻滞',
        end: true,
        level: 'red',
        rec: '**先 α 阻滞：静脉酚妥拉明**（或硝普钠、尼卡地平），同时扩容（肺水肿或心衰者不扩容）。**α 阻滞充分前绝不用 β 阻滞剂**，否则血压骤升。收 ICU，稳定后再择期切除。口诀：先 α，后 β。',
      },
    },
  },
  {
    key: 'pituitary_apoplexy',
    title: '垂体卒中处理路径',
    specialty: '内分泌 / 神经外科 / 眼科',
    summary: '突发剧烈头痛伴视力或眼动障碍；立即经验性氢化可的松，急查 MRI，视力恶化经蝶减压。',
    updated: 'UK 共识 / Endotext',
    refs: [
      {
        cite: 'UK guidelines for the management of pituitary apoplexy (2011)；Endotext: Pituitary Apoplexy；背景阅读：StatPearls',
      },
    ],
    start: 'pa0',
    nodes: {
      pa0: {
        title: '是否疑垂体卒中',
        q: '突发剧烈头痛伴视力或眼动障碍，疑垂体卒中吗？',
        note: '垂体腺瘤出血或梗死。突发头痛、呕吐、视野缺损、眼肌麻痹，酷似 SAH；部分患者事先不知有腺瘤。**最紧急的危险是急性肾上腺皮质功能不全**，表现为低血压、低钠、低血糖。抽血查皮质醇后即可用药。',
        options: [
          { label: '疑垂体卒中', to: 'pa_treat' },
          { label: '不符合', to: 'pa_other' },
        ],
      },
      pa_other: {
        title: '不符合 · 鉴别突发头痛',
        end: true,
        level: 'amber',
        rec: '按突发头痛查因：SAH、脑膜炎、卒中、急性青光眼。已知垂体腺瘤或有视野缺损，复查 MRI 和垂体激素。出现低血压、视力下降或眼肌麻痹，按垂体卒中处理。',
      },
      pa_treat: {
        title: '疑垂体卒中 → 氢化可的松+MRI',
        end: true,
        level: 'red',
        rec: '**立即静脉氢化可的松 100–200 mg，之后 50–100 mg 每 6–8 小时**。急查 MRI 和垂体激素，请神经外科、眼科会诊。**视力严重或进行性下降，或意识下降：经蝶减压**。之后评估长期激素替代。',
      },
    },
  },
];
