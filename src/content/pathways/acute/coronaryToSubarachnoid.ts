/*
 * Lays out nine decision trees, from coronary risk to subarachnoid bleeding, as static data to be
 * stepped through by node key. Questions hold options, each pointing at a sibling node, and end
 * nodes hold the advice with a red, amber or green level. The svt, aki, apap_tox and sah trees can
 * ask two questions before ending; the other five ask one. In sah the branches join again:
 * confirmed and other are each reached from both the CT and the lumbar puncture question, so an
 * edit to either affects two routes. An end node may also carry a note, as adenosine does for a
 * rhythm unmasked by treatment.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Labels and notes must give the same thresholds. In aki, creatinine going from 80 to 250 µmol/L
 * is 3.1 times baseline, so stage3; urine output can raise the stage because the worse of the two
 * counts. In thyroid_storm a score of 30 already takes the storm branch, as its cut is 25, not 45;
 * iodine waits at least an hour after the antithyroid drug. The apap_tox line halves every 4
 * hours: 150 at 4 h, 75 at 8 h, about 4.7 at 24 h. In hyponatremia symptoms outrank sodium, so a
 * seizure at 128 still leads to hypertonic.
 */
export const coronaryToSubarachnoid: readonly Pathway[] = [
  {
    key: 'nste_acs',
    title: 'NSTE-ACS 危险分层与介入时机',
    specialty: '心血管内科 / 急诊',
    summary: '按危险分层决定 NSTE-ACS 是立即、早期还是选择性介入。',
    updated: '2023 ESC ACS',
    refs: [
      {
        cite: '2023 ESC Guidelines for the management of acute coronary syndromes',
        url: 'https://www.escardio.org/Guidelines/Clinical-Practice-Guidelines',
      },
    ],
    start: 'risk',
    nodes: {
      risk: {
        title: '危险分层',
        q: '工作诊断为 NSTE-ACS：属于哪一层？',
        note: '极高危（任一项）：血流动力学不稳或心源性休克、难治或反复胸痛、致命性心律失常、机械并发症、ACS 所致急性心衰、反复动态 ST-T 改变。高危（任一项）：hs-cTn 升降确诊 NSTEMI、动态 ST-T 改变、GRACE >140。低危：以上均无，且 GRACE ≤140。',
        options: [
          { label: '极高危：血流动力学不稳、难治胸痛、致命性心律失常等', to: 'immediate' },
          { label: '高危：确诊 NSTEMI、动态 ST-T 改变或 GRACE >140', to: 'early' },
          { label: '低危：以上均无，且 GRACE ≤140', to: 'selective' },
        ],
      },
      immediate: {
        title: '立即介入',
        end: true,
        level: 'red',
        rec: '2 小时内冠脉造影 ± PCI。同时抗栓，支持血流动力学，控制心律失常。',
      },
      early: {
        title: '早期介入',
        end: true,
        level: 'red',
        rec: '24 小时内冠脉造影。本院不能做 PCI 者当日转 PCI 中心。心电监护 ≥24 小时。',
      },
      selective: {
        title: '选择性介入',
        end: true,
        level: 'amber',
        rec: '先做无创缺血检查，或选择性造影；中危者 72 小时内造影。启动二级预防。',
      },
    },
  },
  {
    key: 'svt',
    title: '室上性心动过速急诊处理',
    specialty: '心血管 / 急诊',
    summary: '规则窄 QRS 心动过速：不稳定即电复律，稳定者依次用迷走刺激、腺苷和其他药物。',
    updated: '2015 ACC/AHA/HRS · ACLS',
    refs: [
      {
        cite: '2015 ACC/AHA/HRS Guideline for the Management of Adult Patients With Supraventricular Tachycardia',
      },
      { cite: '2020 AHA Guidelines for CPR and ECC. Part 3: Adult Basic and Advanced Life Support' },
    ],
    start: 'stable',
    nodes: {
      stable: {
        title: '血流动力学',
        q: '规则窄 QRS 心动过速：患者稳定吗？',
        note: 'QRS <120 ms，频率通常 150–220 次/分。不稳定（任一项）：低血压、意识改变、缺血性胸痛、急性心衰、休克。',
        options: [
          { label: '不稳定：低血压、意识改变、胸痛、急性心衰或休克', to: 'cardioversion' },
          { label: '稳定', to: 'vagal' },
        ],
      },
      cardioversion: {
        title: '同步电复律',
        end: true,
        level: 'red',
        rec: '立即同步电复律，起始 50–100 J。不耽误电击时可先推 1 次腺苷。',
      },
      vagal: {
        title: '迷走神经刺激',
        q: '刺激迷走神经后转复了吗？',
        note: '首选改良 Valsalva 动作；也可按摩颈动脉窦，有颈动脉杂音或近期卒中者不做。全程记录心电图。',
        options: [
          { label: '已转复', to: 'sinus' },
          { label: '未转复', to: 'adenosine' },
        ],
      },
      sinus: {
        title: '恢复窦性心律',
        end: true,
        level: 'green',
        rec: '继续监护，查找诱因，留存发作和转复后的心电图。评估长期用药或导管消融。',
      },
      adenosine: {
        title: '腺苷及后续用药',
        end: true,
        level: 'red',
        rec: '腺苷 6 mg 快速静推（哮喘禁用），无效再推 12 mg。仍无效：静脉用地尔硫䓬、维拉帕米（射血分数降低者禁用）或 β 受体阻滞剂；药物失败则电复律。预激合并房颤禁用房室结阻滞药。',
        note: '腺苷后若显露出房扑波或房性心动过速，说明不是房室结依赖的心动过速，改按房扑或房速处理。',
      },
    },
  },
  {
    key: 'aki',
    title: '急性肾损伤（AKI）KDIGO 分期与处理',
    specialty: '肾内 / 重症 / 内科',
    summary: '用 KDIGO 标准确认 AKI 并分期，决定查因纠正还是准备肾脏替代治疗。',
    updated: 'KDIGO 2012',
    refs: [{ cite: 'KDIGO Clinical Practice Guideline for Acute Kidney Injury (2012)' }],
    start: 'dx',
    nodes: {
      dx: {
        title: 'AKI 诊断',
        q: '符合 AKI 标准吗？',
        note: '任一项即可：48 小时内肌酐升高 ≥26.5 µmol/L（0.3 mg/dL）；7 天内肌酐升至基线 ≥1.5 倍；尿量 <0.5 mL/kg/h 持续 ≥6 小时。',
        options: [
          { label: '符合：肌酐升高 ≥26.5 µmol/L、≥1.5 倍基线，或少尿 ≥6 小时', to: 'stage' },
          { label: '不符合', to: 'no_aki' },
        ],
      },
      stage: {
        title: 'KDIGO 分期',
        q: '属于哪一期？',
        note: '1 期：肌酐 1.5–1.9 倍或升高 ≥26.5 µmol/L；尿量 <0.5 mL/kg/h 持续 6–12 小时。2 期：2.0–2.9 倍；尿量 <0.5 mL/kg/h 持续 ≥12 小时。3 期：≥3 倍，或肌酐 ≥353.6 µmol/L（4 mg/dL），或已开始透析；尿量 <0.3 mL/kg/h 持续 ≥24 小时，或无尿 ≥12 小时。肌酐与尿量取较重者。',
        options: [
          { label: '1–2 期：肌酐 1.5–2.9 倍或升高 ≥26.5 µmol/L，或仅尿量达 1–2 期', to: 'stage12' },
          { label: '3 期：肌酐 ≥3 倍、≥353.6 µmol/L、已透析，或尿量达 3 期', to: 'stage3' },
        ],
      },
      stage12: {
        title: 'AKI 1–2 期',
        end: true,
        level: 'amber',
        rec: '查清并纠正肾前性、肾性或肾后性病因。停用肾毒性药物和造影剂，按肾功能调整剂量。优化容量，监测肌酐和尿量。',
      },
      stage3: {
        title: 'AKI 3 期',
        end: true,
        level: 'red',
        rec: '严密监护或收入 ICU，处理并发症。按 AEIOU 指征做肾脏替代治疗：酸中毒、电解质紊乱、中毒、容量过负荷、尿毒症。请肾内科或 ICU 会诊。',
      },
      no_aki: {
        title: '暂不符合 AKI',
        end: true,
        level: 'green',
        rec: '继续随访肌酐和尿量，控制危险因素。',
      },
    },
  },
  {
    key: 'hyponatremia',
    title: '低钠血症处理路径',
    specialty: '肾内 / 内分泌 / 急诊',
    summary: '有严重症状立即用高渗盐水；其余按容量状态和病因缓慢纠正。',
    updated: 'ESE 2014',
    refs: [
      { cite: 'Clinical practice guideline on diagnosis and treatment of hyponatraemia (ESICM/ESE/ERA-EDTA 2014)' },
    ],
    start: 'symptoms',
    nodes: {
      symptoms: {
        title: '严重症状',
        q: '有脑水肿的严重症状吗？',
        note: '低钠血症：血钠 <135 mmol/L；轻度 130–134，中度 125–129，重度 <125。严重症状：癫痫发作、昏迷、呼吸窘迫、剧烈呕吐。只看症状，不论血钠高低和急慢性。',
        options: [
          { label: '有：癫痫发作、昏迷、呼吸窘迫或剧烈呕吐', to: 'hypertonic' },
          { label: '无症状，或仅轻中度症状', to: 'by_cause' },
        ],
      },
      hypertonic: {
        title: '立即用高渗盐水',
        end: true,
        level: 'red',
        rec: '3% 氯化钠 150 mL 静滴 20 分钟，或 100 mL 静滴 10 分钟。每 20 分钟复查血钠；可重复 1–2 次，直到症状缓解或血钠升高 4–6 mmol/L。限速：24 小时升高 ≤8–10 mmol/L（高危者 ≤8），48 小时 ≤18 mmol/L。',
      },
      by_cause: {
        title: '按容量和病因处理',
        end: true,
        level: 'amber',
        rec: '低容量：等渗盐水。等容量：限水。高容量：限盐限水 + 利尿剂。慢性者每 24 小时纠正 4–8 mmol/L。升得过快：用 5% 葡萄糖 ± 去氨加压素回降。',
      },
    },
  },
  {
    key: 'thyroid_storm',
    title: '甲状腺危象处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '用 Burch-Wartofsky 评分识别甲状腺危象，按顺序用四类药并收入 ICU。',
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
        rec: '收入 ICU。①β 受体阻滞剂。②抗甲状腺药，首选 PTU。③碘剂：抗甲状腺药后至少 1 小时再给，绝不能先给。④氢化可的松。降温用对乙酰氨基酚，禁用阿司匹林；补液；治疗诱因。',
      },
      thyrotoxicosis: {
        title: '重度甲亢',
        end: true,
        level: 'amber',
        rec: 'β 受体阻滞剂 + 抗甲状腺药，治疗诱因，严密监测。一旦达到危象标准，立即按危象方案处理。',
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
        rec: '氢化可的松 100 mg 静注或肌注，随后 200 mg/24 小时。快速输 0.9% 氯化钠，第 1 小时约 1 L。低血糖补葡萄糖；治疗诱因。此剂量下不加氟氢可的松。请内分泌科会诊，制定应激剂量方案。',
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
    key: 'apap_tox',
    title: '对乙酰氨基酚中毒处理路径',
    specialty: '急诊 / 中毒',
    summary: '按服药时间和 Rumack-Matthew 列线图决定是否用 N-乙酰半胱氨酸（NAC）。',
    updated: 'Rumack-Matthew / NAC',
    refs: [
      { cite: 'Rumack BH, Matthew H. Acetaminophen poisoning and toxicity. Pediatrics 1975' },
      {
        cite: 'Dart RC, et al. Management of Acetaminophen Poisoning in the US and Canada: A Consensus Statement. JAMA Netw Open 2023',
      },
    ],
    start: 'timing',
    nodes: {
      timing: {
        title: '服药时间',
        q: '服药时间明确，能用列线图吗？',
        note: '单次急性服药 ≥150 mg/kg 有中毒风险。活性炭只在早期用。血药浓度须在服药 ≥4 小时后抽血。',
        options: [
          { label: '时间明确，服药 ≥4 小时后已测浓度', to: 'nomogram' },
          { label: '时间不明、分次服药，或大量服药就诊晚', to: 'empiric' },
        ],
      },
      nomogram: {
        title: 'Rumack-Matthew 列线图',
        q: '浓度在治疗线的哪一侧？',
        note: '治疗线：4 小时 150 µg/mL（993 µmol/L），降至 24 小时 4.7 µg/mL。仅用于时间明确的单次急性服药。低于治疗线但有症状或肝损伤：核对服药时间，仍启动 NAC。',
        options: [
          { label: '在治疗线上或以上（4 小时 ≥150 µg/mL）', to: 'nac' },
          { label: '低于治疗线，且无症状', to: 'no_nac' },
        ],
      },
      nac: {
        title: '启动 NAC',
        end: true,
        level: 'red',
        rec: '立即用 NAC：静脉 21 小时方案或口服 72 小时方案，就诊晚也要用。随访肝功能、INR 和肾功能。符合 King’s College 标准者转肝移植中心。',
      },
      no_nac: {
        title: '通常不需 NAC',
        end: true,
        level: 'green',
        rec: '可出院，交代返诊指征。缓释片须先测 4、6、8 小时浓度再定。',
      },
      empiric: {
        title: '经验性 NAC',
        end: true,
        level: 'red',
        rec: '尽早开始 NAC，随访血药浓度和肝功能。出现肝损伤、酸中毒、凝血障碍或脑病，收入 ICU。',
      },
    },
  },
  {
    key: 'tia_abcd2',
    title: 'TIA · ABCD² 危险分层路径',
    specialty: '神经内科 / 急诊',
    summary: '用 ABCD² 评分安排 TIA 的评估时限和抗栓强度。',
    updated: 'ABCD² · CHANCE/POINT',
    refs: [
      {
        cite: 'Johnston SC, et al. Validation and refinement of scores to predict very early stroke risk after transient ischaemic attack. Lancet 2007',
      },
      {
        cite: 'Clopidogrel with aspirin after minor stroke or TIA: CHANCE (N Engl J Med 2013) and POINT (N Engl J Med 2018)',
      },
    ],
    start: 'score',
    nodes: {
      score: {
        title: 'ABCD² 评分',
        q: 'ABCD² 是多少分？',
        note: '满分 7 分。年龄 ≥60 岁 1 分；血压 ≥140/90 mmHg 1 分；单侧无力 2 分，或言语障碍不伴无力 1 分；持续 ≥60 分钟 2 分，10–59 分钟 1 分；糖尿病 1 分。0–3 低危，4–5 中危，6–7 高危。',
        options: [
          { label: '4–7 分：中高危', to: 'urgent' },
          { label: '0–3 分：低危', to: 'prompt' },
        ],
      },
      urgent: {
        title: '紧急专科评估',
        end: true,
        level: 'red',
        rec: '紧急专科评估，做脑和血管影像。双联抗血小板 21 天；控制危险因素；房颤者改用抗凝。症状性颈动脉狭窄 70–99%：2 周内手术或支架。',
      },
      prompt: {
        title: '尽快评估',
        end: true,
        level: 'amber',
        rec: '仍要尽快评估并启动二级预防。不能只凭评分决定是否住院。',
      },
    },
  },
  {
    key: 'sah',
    title: '蛛网膜下腔出血（SAH）诊治路径',
    specialty: '神经 / 急诊 / 神外',
    summary: '雷击样头痛先做平扫 CT，必要时腰穿，确诊后处理动脉瘤，防再出血和血管痉挛。',
    updated: 'AHA/ASA · NICE',
    refs: [
      { cite: '2023 Guideline for the Management of Patients With Aneurysmal Subarachnoid Hemorrhage (AHA/ASA)' },
      { cite: 'NICE NG228. Subarachnoid haemorrhage caused by a ruptured aneurysm: diagnosis and management (2022)' },
    ],
    start: 'ct',
    nodes: {
      ct: {
        title: '头颅平扫 CT',
        q: '雷击样头痛：平扫 CT 结果如何？',
        note: '立即做平扫 CT；发病 6 小时内敏感度 98–100%。',
        options: [
          { label: 'CT 见蛛网膜下腔出血', to: 'confirmed' },
          { label: 'CT 阴性，但高度怀疑', to: 'lp' },
          { label: 'CT 阴性，怀疑程度低', to: 'other' },
        ],
      },
      lp: {
        title: '腰椎穿刺',
        q: '腰穿支持 SAH 吗？',
        note: '发病 ≥6–12 小时后做。阳性：脑脊液黄变，或红细胞逐管不减少。',
        options: [
          { label: '阳性：黄变或红细胞不减少', to: 'confirmed' },
          { label: '阴性', to: 'other' },
        ],
      },
      confirmed: {
        title: '确诊 SAH',
        end: true,
        level: 'red',
        rec: '转高手术量中心，收入 ICU。尼莫地平 60 mg 口服 q4h，共 21 天。做 CTA 或 DSA，尽早弹簧圈栓塞或夹闭。按 Hunt-Hess 或 WFNS 分级。警惕再出血、第 4–14 天血管痉挛、脑积水和低钠血症。',
      },
      other: {
        title: '查找其他头痛原因',
        end: true,
        level: 'green',
        rec: '查找其他头痛病因。交代返诊指征并安排随访；一旦加重，再次影像检查。',
      },
    },
  },
];
