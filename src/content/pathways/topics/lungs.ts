/*
 * Guides the choice of care setting, breathing support or drainage for acute lung and pleural
 * disease, one tree per condition. Pneumonia, COPD and pneumothorax use a second question to split
 * the patients whom the first answer did not settle; the remaining trees go straight from one
 * question to advice. Tension pneumothorax is asked about first because its exit calls for
 * decompression without waiting for imaging, ahead of any sorting by type. The trees are
 * independent, and nothing here computes a score: the reader works it out from note and picks the
 * matching label.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * An id does not show a node's kind: severe asks a question in cap_dispo but ends asthma_ex, so
 * check end before expecting options or rec. Danger signs override the CURB-65 score: age 70 with
 * urea 8 scores 2 and leads to short_stay, but SpO₂ 88% sends the same patient to severe. Fluid
 * protein 30 against serum 50 gives 0.6, above 0.5, hence pl_exudate; the albumin gap that can
 * reverse this, such as 35 − 20 = 15 g/L, is explained under pl_transudate. The readonly array
 * type blocks push and reassignment at compile time but does not freeze the objects.
 */
export const LUNGS_PATHWAYS: readonly Pathway[] = [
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
        note: '每项 1 分：新发意识障碍；尿素 >7 mmol/L；呼吸 ≥30 次/分；收缩压 <90 或舒张压 ≤60 mmHg；年龄 ≥65 岁。查不到尿素时用 CRB-65，有得分即评估住院。',
        options: [
          { label: '0–1 分，无低氧、休克或新发意识障碍', to: 'outpatient' },
          { label: '2 分，无低氧、休克或新发意识障碍', to: 'short_stay' },
          { label: '3–5 分，或不论评分有低氧（SpO₂ <90%）、呼吸衰竭、休克或新发意识障碍', to: 'severe' },
        ],
      },
      outpatient: {
        title: '门诊治疗',
        end: true,
        level: 'green',
        rec: '口服经验性抗菌药，门诊随访（免疫抑制者除外：多需住院）。30 天死亡率 <3%。',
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
    key: 'asthma_ex',
    title: '急性哮喘发作处理路径',
    specialty: '呼吸 / 急诊',
    summary: '按 GINA 严重程度选择支气管扩张剂、激素、硫酸镁和呼吸支持。',
    updated: 'GINA 2025',
    refs: [{ cite: 'GINA. Global Strategy for Asthma Management and Prevention (2025)', url: 'https://ginasthma.org' }],
    start: 'severity',
    nodes: {
      severity: {
        title: 'GINA 严重程度',
        q: '发作有多重？',
        note: '轻中度：能说整句，SpO₂ 90–95%，PEF >50%。重度：只能说单词，呼吸 >30 次/分，心率 >120 次/分，SpO₂ <90%，PEF ≤50%。危及生命：嗜睡、意识模糊或沉默肺。',
        options: [
          { label: '轻中度：能说整句，PEF >50%', to: 'moderate' },
          { label: '重度：只能说单词，SpO₂ <90%，PEF ≤50%', to: 'severe' },
          { label: '危及生命：嗜睡、意识模糊或沉默肺', to: 'life_threat' },
        ],
      },
      moderate: {
        title: '轻中度发作',
        end: true,
        level: 'amber',
        rec: '反复吸入 SABA；给氧维持 SpO₂ 93–95%；口服泼尼松龙，成人 40–50 mg，儿童 1–2 mg/kg（最多 40 mg）；1 小时后重新评估。',
      },
      severe: {
        title: '重度发作',
        end: true,
        level: 'red',
        rec: '频繁吸入 SABA + 异丙托溴铵，尽早全身用激素，给氧。反应差：成人硫酸镁 2 g 静滴，20 分钟滴完；儿童按儿童急救剂量卡。',
      },
      life_threat: {
        title: '危及生命',
        end: true,
        level: 'red',
        rec: '立即收入 ICU。给氧，持续雾化，静脉用激素，硫酸镁；做好插管准备，意识障碍或呼吸衰竭加重即气管插管。无创通气只在清醒、能配合且随时能插管时试用。',
      },
    },
  },
  {
    key: 'aecopd',
    title: 'COPD 急性加重（AECOPD）处理路径',
    specialty: '呼吸 / 急诊',
    summary: '慢阻肺（老慢支）：决定 COPD 急性加重能否门诊治疗，住院者是否需要无创通气。',
    updated: 'GOLD 2024/2025',
    refs: [
      { cite: 'GOLD. Global Strategy for Prevention, Diagnosis and Management of COPD: 2025 Report' },
      {
        cite: 'Anthonisen NR, et al. Antibiotic therapy in exacerbations of chronic obstructive pulmonary disease. Ann Intern Med 1987',
      },
    ],
    start: 'site',
    nodes: {
      site: {
        title: '门诊还是住院',
        q: '能在门诊治疗吗？',
        note: '80% 以上可门诊治疗。先鉴别肺炎、心衰、肺栓塞和气胸。住院指征：重症表现、急性呼吸衰竭、初始治疗无效、严重合并症或家庭支持不足。',
        options: [
          { label: '能：门诊治疗', to: 'outpatient' },
          { label: '不能：需住院', to: 'niv' },
        ],
      },
      outpatient: {
        title: '门诊治疗',
        end: true,
        level: 'green',
        rec: '加用短效支气管扩张剂；泼尼松 40 mg/日，共 5 天。符合 Anthonisen 标准者用抗菌药 5 天：呼吸困难加重、痰量增多、脓痰三项中有两项且含脓痰。',
      },
      niv: {
        title: '无创通气指征',
        q: '有无创通气（NIV）指征吗？',
        note: '有其一即可：呼吸性酸中毒（pH ≤7.35 且 PaCO₂ ≥45 mmHg）；严重呼吸困难伴呼吸功增加；吸氧后仍持续低氧。',
        options: [
          { label: '有：pH ≤7.35 且 PaCO₂ ≥45 mmHg、严重呼吸困难或持续低氧', to: 'ventilate' },
          { label: '无', to: 'ward' },
        ],
      },
      ventilate: {
        title: '无创通气',
        end: true,
        level: 'red',
        rec: '立即上 NIV。呼吸或心跳骤停、不能保护气道、持续呕吐或严重血流动力学不稳者除外：直接插管。气胸先引流再用。支气管扩张剂 + 激素 + 抗菌药；给氧维持 SpO₂ 88–92%。NIV 失败即气管插管，转 ICU。',
      },
      ward: {
        title: '普通病房住院',
        end: true,
        level: 'amber',
        rec: '支气管扩张剂 + 激素，按 Anthonisen 标准用抗菌药；维持 SpO₂ 88–92%；预防 DVT。加重时升级治疗。',
      },
    },
  },
  {
    key: 'pneumothorax',
    title: '气胸处理路径',
    specialty: '呼吸 / 急诊 / 胸外',
    summary: '张力性气胸立即减压；自发性气胸按类型、症状和高危特征选择保守、抽气或引流。',
    updated: 'BTS 2023 / ERS 2024',
    refs: [
      { cite: 'British Thoracic Society Guideline for pleural disease (2023)' },
      { cite: 'Joint ERS/EACTS/ESTS clinical practice guidelines on adults with spontaneous pneumothorax (2024)' },
    ],
    start: 'tension',
    nodes: {
      tension: {
        title: '是否张力性',
        q: '是张力性气胸吗？',
        note: '呼吸窘迫伴低血压、气管移位、颈静脉怒张、患侧呼吸音消失。靠临床诊断。',
        options: [
          { label: '是张力性', to: 'decompress' },
          { label: '不是（自发性气胸）', to: 'type' },
        ],
      },
      decompress: {
        title: '立即减压',
        end: true,
        level: 'red',
        rec: '立即穿刺减压，不等影像。随后置胸腔引流管。',
      },
      type: {
        title: '类型与高危特征',
        q: '原发还是继发？有高危特征吗？',
        note: '高危特征：血流动力学不稳、明显低氧、双侧、有基础肺病、血气胸、年龄 ≥50 岁且大量吸烟。原发性者看症状，不看气胸大小。',
        options: [
          { label: '原发性，无高危特征（多为轻症）', to: 'conservative' },
          { label: '继发性，或有高危特征', to: 'drain' },
        ],
      },
      conservative: {
        title: '保守或门诊处理',
        end: true,
        level: 'amber',
        rec: '不论大小，先保守观察；有条件者门诊管理。症状明显时抽气、用便携式引流装置或置管。戒烟。',
      },
      drain: {
        title: '住院引流',
        end: true,
        level: 'red',
        rec: '收住院，给氧。通常置胸腔引流管，也可选择抽气；继发性而量少、无气促者可先观察。持续漏气或复发：请胸外科。',
      },
    },
  },
  {
    key: 'hemoptysis',
    title: '大咯血处理路径',
    specialty: '呼吸 / 急诊 / 介入',
    summary: '大咯血多死于窒息：先保气道、患侧朝下，稳定后 CTA 定位，支气管动脉栓塞止血。',
    updated: '气道+BAE',
    refs: [{ cite: 'Davidson K, Shojaee S. Managing Massive Hemoptysis. Chest. 2020;157(1):77-88.' }],
    start: 'hm0',
    nodes: {
      hm0: {
        title: '气道与循环',
        q: '气道受威胁，或循环不稳定吗？',
        note: '大咯血多指 24 小时内 >100–600 mL，或任何威胁气道的出血。**致死主因是窒息，不是失血**。',
        options: [
          { label: '是：气道受威胁或循环不稳', to: 'hm_airway' },
          { label: '否：小–中量，稳定', to: 'hm_stable' },
        ],
      },
      hm_airway: {
        title: '先保气道，再栓塞止血',
        end: true,
        level: 'red',
        rec: '**先保气道：插 ≥8 mm 气管导管，吸引；出血侧肺朝下**，必要时健侧选择性插管或放支气管封堵器。复苏，纠正凝血，给氨甲环酸。稳定后 CTA 和支气管镜。**支气管动脉栓塞是确定性止血**，备选支气管镜止血或手术。',
      },
      hm_stable: {
        title: '定位查因',
        end: true,
        level: 'amber',
        rec: '吸氧，剧咳者镇咳（不用吗啡），出血侧朝下，纠正凝血，按需给氨甲环酸。CTA 和支气管镜定位，治疗病因。出血增多立即升级处理。',
      },
    },
  },
  {
    key: 'pleural_effusion',
    title: '胸腔积液（Light 标准）路径',
    specialty: '呼吸 / 急诊',
    summary: '比蛋白和 LDH，用 Light 标准分渗出液与漏出液；血胸、脓胸先紧急引流。',
    updated: 'Light 1972',
    refs: [
      {
        cite: 'Light RW, et al. Pleural effusions: the diagnostic separation of transudates and exudates. Ann Intern Med. 1972;77(4):507-513；Saguil A, et al. Diagnostic Approach to Pleural Effusion. Am Fam Physician. 2014;90(2):99-104.',
      },
    ],
    start: 'pl0',
    nodes: {
      pl0: {
        title: 'Light 标准分类',
        q: '已穿刺送检：按 Light 标准是渗出液还是漏出液？',
        note: '胸水送蛋白、LDH、葡萄糖、pH、细胞计数、培养和细胞学，同时抽血查蛋白和 LDH。**满足任一条即渗出液：胸水/血清蛋白比 >0.5；LDH 比 >0.6；胸水 LDH 超过血清上限的 2/3**。**疑血胸或脓胸先紧急引流，再分类**。',
        options: [
          { label: '满足任一（渗出液）', to: 'pl_exudate' },
          { label: '皆不满足（漏出液）', to: 'pl_transudate' },
        ],
      },
      pl_transudate: {
        title: '漏出液',
        end: true,
        level: 'green',
        rec: '治疗心衰、肝硬化或肾病综合征。反过来要防误判：约 15–25% 的漏出液（尤其心衰用利尿剂者）会假性达到渗出液标准；血清与胸水白蛋白差 >12 g/L（1.2 g/dL），改判漏出液。',
      },
      pl_exudate: {
        title: '渗出液 · 查因',
        end: true,
        level: 'amber',
        rec: '查因：肺炎、结核、肿瘤、肺栓塞、结缔组织病。复杂性积液或脓胸须引流：pH <7.2、低糖、脓性、培养阳性或有分隔。积液量大者治疗性穿刺缓解症状。',
      },
    },
  },
  {
    key: 'ards',
    title: '急性呼吸窘迫综合征（ARDS）路径',
    specialty: '重症 / 呼吸 / 急诊',
    summary: 'Berlin 分级；潮气量 6 mL/kg、平台压 <30，中重度俯卧位，难治上 ECMO。',
    updated: 'Berlin 2012',
    refs: [
      {
        cite: 'ARDS Definition Task Force. Acute respiratory distress syndrome: the Berlin Definition. JAMA. 2012；ARDS Network. N Engl J Med. 2000；PROSEVA Study Group. Prone positioning in severe acute respiratory distress syndrome. N Engl J Med. 2013',
      },
    ],
    start: 'ar0',
    nodes: {
      ar0: {
        title: '氧合分级',
        q: '符合 Berlin 定义吗？PEEP ≥5 时氧合属哪一级？',
        note: 'Berlin 四条：1 周内急性起病；双肺浸润影；不能单用心衰或液体过多解释；PEEP ≥5 cmH₂O 时氧合受损。P/F 分级：轻度 >200–300，中度 >100–200，重度 ≤100。病因：肺炎、误吸、脓毒症、胰腺炎、创伤、大量输血。',
        options: [
          { label: '中–重度（P/F≤200，尤<150）', to: 'ar_severe' },
          { label: '轻度（P/F 200–300）', to: 'ar_mild' },
        ],
      },
      ar_mild: {
        title: '轻度 · 肺保护通气',
        end: true,
        level: 'amber',
        rec: '**肺保护通气：潮气量 6 mL/kg（预测体重），平台压 <30 cmH₂O**，滴定 PEEP，允许高碳酸血症（pH >7.15 即可；颅内压增高者除外）。限制性补液，治疗病因。P/F 下降，按中重度升级。',
      },
      ar_severe: {
        title: '中–重度 → 俯卧位/ECMO',
        end: true,
        level: 'red',
        rec: '继续肺保护通气。**俯卧位，每天至少 16 小时**；重度早期用神经肌肉阻滞剂。**难治性低氧上 VV-ECMO**，尽早联系 ECMO 中心，不要等到多器官衰竭。',
      },
    },
  },
];
