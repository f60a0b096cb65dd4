/*
 * Holds seven adult emergency trees as static data, several of which chain questions so that each
 * answer narrows the next step. Control moves from `start` through option `to` keys until a node
 * with `end: true` supplies `level` and `rec`; no score is computed here, so whoever answers must
 * total the points listed in `note` and pick the matching band. Branches may rejoin, as when two
 * routes in `pe_dx` reach `ctpa`, which makes these graphs of shared nodes and not strict trees.
 * No route loops back, so each walk ends after at most four questions.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Question order matters: instability in `pe_dx` and `ugib`, and valve disease in `af_anticoag`,
 * are asked first because those answers bypass scoring. For `pe_dx`, a stable patient aged 70 with
 * a heart rate of 110 (1.5) and haemoptysis (1) scores 2.5, so goes to `ddimer`; the cutoff is 70
 * × 10 = 700 µg/L, and 650 leads to `excluded`. Adding previous DVT (1.5) gives exactly 4, still
 * `ddimer`, since `ctpa` needs more than 4. Score bands must stay adjoining without overlap. In
 * `cap_dispo`, `severe` is a second question, not an endpoint: 3–5 points still need the ICU
 * criteria checked.
 */
export const embolismToSepsis: readonly Pathway[] = [
  {
    key: 'pe_dx',
    title: '疑似肺栓塞（PE）诊断路径',
    specialty: '呼吸 / 急诊',
    summary: '先看血流动力学，再用 Wells 评分、D-二聚体和 CTPA 确诊或排除肺栓塞。',
    updated: '2019 ESC',
    refs: [
      {
        cite: '2019 ESC Guidelines for the diagnosis and management of acute pulmonary embolism, developed in collaboration with the ERS',
        url: 'https://doi.org/10.1093/eurheartj/ehz405',
      },
      {
        cite: 'Righini M, et al. Age-adjusted D-dimer cutoff levels to rule out pulmonary embolism: the ADJUST-PE study. JAMA 2014',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '疑似肺栓塞：血流动力学是否稳定？',
        note: '不稳定指休克或持续性低血压：收缩压 <90 mmHg，或收缩压下降 ≥40 mmHg 持续超过 15 分钟，且并非由新发心律失常、低血容量或脓毒症引起。',
        options: [
          { label: '不稳定：休克或持续性低血压（收缩压 <90 mmHg）', to: 'high_risk' },
          { label: '稳定', to: 'wells' },
        ],
      },
      high_risk: {
        title: '高危肺栓塞通道',
        end: true,
        level: 'red',
        rec: '立即复苏，不等检查结果。做床旁超声心动图；条件允许时做急诊 CTPA。再灌注首选全身溶栓，同时抗凝。',
      },
      wells: {
        title: 'Wells 评分（两级）',
        q: 'Wells 评分是多少？',
        note: '有 DVT 症状体征 3 分；PE 比其他诊断更可能 3 分；心率 >100 次/分 1.5 分；近 4 周内手术或制动 ≥3 天 1.5 分；既往 DVT 或 PE 1.5 分；咯血 1 分；活动性恶性肿瘤 1 分。',
        options: [
          { label: '≤4 分（PE 可能性小）', to: 'ddimer' },
          { label: '>4 分（PE 可能性大）', to: 'ctpa' },
        ],
      },
      ddimer: {
        title: 'D-二聚体',
        q: '高敏 D-二聚体是否低于阈值？',
        note: '50 岁以上用年龄校正阈值：年龄 × 10 µg/L（按 FEU 报告）；其余按本院试剂的阈值。',
        options: [
          { label: '低于阈值（>50 岁：<年龄 × 10 µg/L）', to: 'excluded' },
          { label: '达到或高于阈值', to: 'ctpa' },
        ],
      },
      ctpa: {
        title: 'CTPA',
        q: 'CTPA 是否见肺动脉充盈缺损？',
        note: '不能做 CTPA 时改做 V/Q 显像。',
        options: [
          { label: '有充盈缺损', to: 'confirmed' },
          { label: '阴性', to: 'excluded' },
        ],
      },
      confirmed: {
        title: '确诊肺栓塞',
        end: true,
        level: 'red',
        rec: '用 sPESI、右心室影像和肌钙蛋白做危险分层。立即抗凝，按危险程度决定是否再灌注。',
      },
      excluded: {
        title: '排除肺栓塞',
        end: true,
        level: 'green',
        rec: '不按肺栓塞治疗。继续查找其他病因：ACS、肺炎、气胸、主动脉夹层等。',
      },
    },
  },
  {
    key: 'hyperk',
    title: '成人高钾血症处理路径',
    specialty: '肾内 / 急诊 / 内科',
    summary: '按心电图、血钾和症状决定高钾血症是急诊降钾还是非急诊处理。',
    updated: '2023 UKKA / 2018 KDIGO',
    refs: [
      {
        cite: 'UK Kidney Association. Clinical Practice Guidelines: Treatment of Acute Hyperkalaemia in Adults (2023)',
      },
      {
        cite: 'Potassium homeostasis and management of dyskalemia in kidney diseases: conclusions from a KDIGO Controversies Conference (2018)',
      },
    ],
    start: 'urgency',
    nodes: {
      urgency: {
        title: '是否需要急诊降钾',
        q: '有高钾心电图改变、血钾 ≥6.5 mmol/L 或症状吗？',
        note: '先排除假性高钾（溶血、采血不当）。分级：轻度 5.5–5.9、中度 6.0–6.4、重度 ≥6.5 mmol/L。',
        options: [
          { label: '有：心电图改变、血钾 ≥6.5 mmol/L 或有症状', to: 'emergency' },
          { label: '无：血钾 5.5–6.4 mmol/L，心电图正常，无症状', to: 'non_urgent' },
        ],
      },
      emergency: {
        title: '急诊降钾三步',
        end: true,
        level: 'red',
        rec: '①稳定心肌膜：心电图有改变时静注 10% 葡萄糖酸钙 10–30 mL。②促钾入细胞：胰岛素 10 U + 葡萄糖 25 g 静脉给药（CKD 或体重小者胰岛素 5 U），可加沙丁胺醇 10–20 mg 雾化。③排钾：透析、袢利尿剂或口服降钾结合剂。停用一切钾来源，持续监护，监测血糖，30 分钟复查血钾。',
      },
      non_urgent: {
        title: '非急诊处理',
        end: true,
        level: 'amber',
        rec: '停用致高钾药物，治疗病因，低钾饮食，口服降钾结合剂。血钾升至 ≥6.5 mmol/L 或出现心电图改变，立即转急诊降钾。',
      },
    },
  },
  {
    key: 'cap_dispo',
    title: '社区获得性肺炎（CAP）处置路径',
    specialty: '呼吸 / 急诊',
    summary: '用 CURB-65 和重症标准决定社区获得性肺炎在门诊、病房还是 ICU 治疗。',
    updated: 'IDSA/ATS 2019 · CURB-65',
    refs: [
      {
        cite: 'Diagnosis and Treatment of Adults with Community-acquired Pneumonia: an Official Clinical Practice Guideline of the ATS and IDSA (2019)',
        url: 'https://doi.org/10.1164/rccm.201908-1581ST',
      },
      {
        cite: 'Lim WS, et al. Defining community acquired pneumonia severity on presentation to hospital: an international derivation and validation study. Thorax 2003',
      },
      { cite: '中华医学会呼吸病学分会：中国成人社区获得性肺炎诊断和治疗指南（2016 年版）' },
    ],
    start: 'curb',
    nodes: {
      curb: {
        title: 'CURB-65 评分',
        q: 'CURB-65 是多少分？',
        note: '每项 1 分：新发意识障碍；尿素 >7 mmol/L；呼吸 ≥30 次/分；收缩压 <90 或舒张压 ≤60 mmHg；年龄 ≥65 岁。查不到尿素时用 CRB-65（≥1 分即评估住院）。',
        options: [
          { label: '0–1 分', to: 'outpatient' },
          { label: '2 分', to: 'short_stay' },
          { label: '3–5 分', to: 'severe' },
        ],
      },
      outpatient: {
        title: '门诊治疗',
        end: true,
        level: 'green',
        rec: '口服经验性抗菌药，门诊随访。30 天死亡率 <3%。',
      },
      short_stay: {
        title: '考虑短期住院或留观',
        end: true,
        level: 'amber',
        rec: '死亡率约 9%。给予经验性抗菌药，评估氧合，短期住院或留观。',
      },
      severe: {
        title: '是否重症 CAP',
        q: '符合 IDSA/ATS 重症 CAP 标准吗？',
        note: '主要标准（1 条即可）：呼吸衰竭需机械通气；感染性休克需血管活性药。次要标准（至少 3 条）：呼吸急促、低氧、多肺叶浸润、意识障碍、尿素氮升高、白细胞减少、血小板减少、低体温、需积极补液的低血压。',
        options: [
          { label: '符合：主要标准 1 条，或次要标准 ≥3 条', to: 'icu' },
          { label: '不符合', to: 'ward' },
        ],
      },
      icu: {
        title: '重症 CAP，收入 ICU',
        end: true,
        level: 'red',
        rec: '收入 ICU，器官支持。经验性广谱抗菌，覆盖非典型病原体；留取病原学标本；同时执行脓毒症 Bundle。',
      },
      ward: {
        title: '普通病房住院',
        end: true,
        level: 'amber',
        rec: '经验性抗菌药，氧疗，留取病原学标本；48–72 小时评估疗效。',
      },
    },
  },
  {
    key: 'af_anticoag',
    title: '房颤抗凝决策路径',
    specialty: '心血管',
    summary: '先分清瓣膜性房颤，再按 CHA₂DS₂-VASc 对应的年卒中风险决定是否抗凝、用什么药。',
    updated: '2023 ACC/AHA/ACCP/HRS',
    refs: [
      {
        cite: '2023 ACC/AHA/ACCP/HRS Guideline for the Diagnosis and Management of Atrial Fibrillation',
        url: 'https://doi.org/10.1161/CIR.0000000000001193',
      },
    ],
    start: 'valve',
    nodes: {
      valve: {
        title: '瓣膜情况',
        q: '有机械瓣或中重度二尖瓣狭窄吗？',
        note: '有其一即为瓣膜性房颤，不用评分，直接定抗凝方案。',
        options: [
          { label: '有：机械瓣或中重度二尖瓣狭窄', to: 'warfarin' },
          { label: '没有', to: 'score' },
        ],
      },
      warfarin: {
        title: '华法林抗凝',
        end: true,
        level: 'amber',
        rec: '用华法林，INR 目标按瓣膜类型和位置定。禁用 DOAC。',
      },
      score: {
        title: 'CHA₂DS₂-VASc 评分',
        q: 'CHA₂DS₂-VASc 落在哪一档？',
        note: '心力衰竭 1 分；高血压 1 分；年龄 ≥75 岁 2 分；糖尿病 1 分；既往卒中、TIA 或血栓栓塞 2 分；血管病 1 分；年龄 65–74 岁 1 分；女性 1 分。',
        options: [
          { label: '男 ≥2 分 / 女 ≥3 分（年卒中风险 ≥2%）', to: 'recommended' },
          { label: '男 1 分 / 女 2 分（年卒中风险 1% 至 <2%）', to: 'reasonable' },
          { label: '男 0 分 / 女 1 分（年卒中风险 <1%）', to: 'none' },
        ],
      },
      recommended: {
        title: '推荐抗凝（1 类）',
        end: true,
        level: 'red',
        rec: '启动抗凝，DOAC 优于华法林。HAS-BLED 用来找出并纠正出血危险因素，不作为不抗凝的理由。',
      },
      reasonable: {
        title: '抗凝合理（2a 类）',
        end: true,
        level: 'amber',
        rec: '与患者共同决策；决定抗凝时首选 DOAC。',
      },
      none: {
        title: '暂不抗凝',
        end: true,
        level: 'green',
        rec: '目前不需抗凝。危险因素变化时重新评分。',
      },
    },
  },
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
        rec: '①补液：0.9% 氯化钠。②先查血钾再用胰岛素：<3.5 mmol/L 时以 10 mmol/h 补钾，暂停胰岛素直到 >3.5；3.5–5.0 时补钾，维持 4–5；>5.0 时不补。③胰岛素 0.1 U/kg/h；血糖降到约 11–14 mmol/L 时加葡萄糖。④缓解标准：血酮 <0.6 mmol/L，pH ≥7.3 或 HCO₃⁻ ≥18 mmol/L，且血糖 <11 mmol/L。',
      },
      icu: {
        title: '重度 DKA，收入 ICU',
        end: true,
        level: 'red',
        rec: '收入 ICU。补液：0.9% 氯化钠。先查血钾：<3.5 mmol/L 先以 10 mmol/h 补钾、暂停胰岛素，>3.5 再用；3.5–5.0 补钾维持 4–5；>5.0 不补。胰岛素 0.1 U/kg/h，血糖约 11–14 mmol/L 时加葡萄糖；血酮 <0.6 mmol/L，pH ≥7.3 或 HCO₃⁻ ≥18 mmol/L，且血糖 <11 mmol/L 为缓解。严防脑水肿、低钾血症和低血糖。',
      },
    },
  },
  {
    key: 'ugib',
    title: '急性上消化道出血处理路径',
    specialty: '消化 / 急诊',
    summary: '按血流动力学、Glasgow-Blatchford 评分和出血来源决定复苏、内镜时机与去向。',
    updated: 'ACG 2021 · ESGE 2021',
    refs: [
      {
        cite: 'ACG Clinical Guideline: Upper Gastrointestinal and Ulcer Bleeding (2021)',
        url: 'https://doi.org/10.14309/ajg.0000000000001245',
      },
      {
        cite: 'Endoscopic diagnosis and management of nonvariceal upper gastrointestinal hemorrhage (NVUGIH): ESGE Guideline – Update 2021',
        url: 'https://doi.org/10.1055/a-1369-5274',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '血流动力学是否稳定？',
        note: '看血压、心率、末梢灌注和意识；持续呕血或大量便血按活动性大出血处理。',
        options: [
          { label: '不稳定：休克或活动性大出血', to: 'resus' },
          { label: '稳定', to: 'gbs' },
        ],
      },
      resus: {
        title: '复苏 + 急诊内镜',
        end: true,
        level: 'red',
        rec: '晶体液复苏，交叉配血。Hb <70 g/L 输血；有心血管病者 <80 g/L 输血。稳定后做内镜：疑静脉曲张 12 小时内，其余 24 小时内。疑静脉曲张者先给血管活性药和头孢曲松。',
      },
      gbs: {
        title: 'Glasgow-Blatchford 评分',
        q: 'Glasgow-Blatchford 评分是多少？',
        note: '按尿素、血红蛋白、收缩压、心率、黑便、晕厥、肝病和心力衰竭计分。',
        options: [
          { label: '0–1 分', to: 'outpatient' },
          { label: '≥2 分（收住院）', to: 'source' },
        ],
      },
      outpatient: {
        title: '极低危，门诊处理',
        end: true,
        level: 'green',
        rec: '可不住院。安排门诊内镜和随访。',
      },
      source: {
        title: '出血来源',
        q: '收住院。考虑静脉曲张出血吗？',
        options: [
          { label: '疑静脉曲张：肝硬化或门静脉高压', to: 'variceal' },
          { label: '非静脉曲张：多为溃疡', to: 'non_variceal' },
        ],
      },
      variceal: {
        title: '静脉曲张出血',
        end: true,
        level: 'red',
        rec: '立即给血管活性药和头孢曲松。内镜套扎最好在 12 小时内，最迟 24 小时。止不住血时做 TIPS 或球囊压迫。',
      },
      non_variceal: {
        title: '非静脉曲张出血',
        end: true,
        level: 'amber',
        rec: '静脉用 PPI；24 小时内做内镜，有高危征象即镜下止血；查幽门螺杆菌，阳性者根除。',
      },
    },
  },
  {
    key: 'sepsis_h1',
    title: '脓毒症 1 小时 Bundle（SSC）',
    specialty: '急诊 / 重症',
    summary: '识别感染合并器官功能障碍或低灌注，立即启动 1 小时 Bundle。',
    updated: 'SSC 2021 · Hour-1 Bundle',
    refs: [
      {
        cite: 'Surviving Sepsis Campaign: International Guidelines for Management of Sepsis and Septic Shock 2021',
        url: 'https://doi.org/10.1007/s00134-021-06506-y',
      },
      { cite: 'The Surviving Sepsis Campaign Bundle: 2018 update' },
    ],
    start: 'screen',
    nodes: {
      screen: {
        title: '脓毒症筛查',
        q: '疑似感染，并有急性器官功能障碍或低灌注吗？',
        note: '筛查：qSOFA ≥2（意识改变、收缩压 ≤100 mmHg、呼吸 ≥22 次/分），SOFA 上升，或 NEWS2 偏高。感染性休克：充分补液后仍需血管活性药维持 MAP ≥65 mmHg，且乳酸 >2 mmol/L。',
        options: [
          { label: '是', to: 'bundle' },
          { label: '否', to: 'monitor' },
        ],
      },
      bundle: {
        title: '启动 1 小时 Bundle',
        end: true,
        level: 'red',
        rec: '①测乳酸，>2 mmol/L 要复测。②先抽血培养，再用抗菌药。③立即给广谱抗菌药。④低血压或乳酸 ≥4 mmol/L：3 小时内输晶体液 30 mL/kg。⑤去甲肾上腺素维持 MAP ≥65 mmHg。尽快控制感染源，48–72 小时评估降阶梯。',
      },
      monitor: {
        title: '继续监测',
        end: true,
        level: 'green',
        rec: '治疗感染，反复评分。一旦恶化，立即启动 Bundle。',
      },
    },
  },
];
