/*
 * Supplies decision trees for six emergencies, from anaphylaxis to hypertensive crisis, as plain
 * data with no logic of its own. A walk begins at the node named by start, follows the to value of
 * the chosen option, and finishes at a node marked end: true, which gives a rec and a colour level
 * in place of options. Node keys belong to their own pathway, so severity and severe can appear in
 * both the asthma and pancreatitis trees without clashing. The trees share no state, and their
 * links only run forward, so a walk cannot loop.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Renaming a node key means changing start and every to that names it, or the walk loses its
 * target. Two questions can narrow a case: in htn_emergency, 220/130 mmHg with encephalopathy goes
 * organ, special, general, where a 25% cap on the first hour's fall keeps systolic at 165 or
 * above. Without organ damage the same pressure ends at urgency, which rules out rapid IV
 * lowering. Weight-based doses have ceilings: 0.01 mg/kg adrenaline for a 70 kg adult gives 0.7
 * mg, so 0.5 mg applies. Both meningitis endings spell out the regimen, so a dose change belongs
 * in both.
 */
export const anaphylaxisToHypertension: readonly Pathway[] = [
  {
    key: 'anaphylaxis',
    title: '过敏反应（速发型）处理路径',
    specialty: '急诊 / 全科',
    summary: '识别严重过敏反应，立即肌注肾上腺素；轻症对症并观察。',
    updated: 'WAO 2020 / JTFPP',
    refs: [
      {
        cite: 'World Allergy Organization Anaphylaxis Guidance 2020',
        url: 'https://doi.org/10.1016/j.waojou.2020.100472',
      },
      { cite: 'Anaphylaxis—a 2020 practice parameter update, systematic review, and GRADE analysis (JTFPP)' },
    ],
    start: 'criteria',
    nodes: {
      criteria: {
        title: '严重过敏反应标准',
        q: '符合严重过敏反应标准，或高度怀疑吗？',
        note: '符合其一：①皮肤或黏膜表现，加呼吸、循环或严重胃肠道受累；②接触可能的过敏原后急性低血压、支气管痉挛或喉部受累，即使没有皮肤表现。',
        options: [
          { label: '是，或高度怀疑', to: 'adrenaline' },
          { label: '否，或仅轻微局部反应', to: 'observe' },
        ],
      },
      adrenaline: {
        title: '立即肌注肾上腺素',
        end: true,
        level: 'red',
        rec: '肾上腺素 1:1000，0.01 mg/kg，大腿前外侧肌注；成人最多 0.5 mg，儿童最多 0.3 mg；每 5–15 分钟可重复。给氧，快速补液，支气管痉挛吸入 β₂ 激动剂；用 β 受体阻滞剂者加胰高血糖素。抗组胺药和激素只作二线。警惕双相反应。',
      },
      observe: {
        title: '对症并观察',
        end: true,
        level: 'green',
        rec: '对症处理，继续观察。一旦出现呼吸、循环或喉部症状，立即肌注肾上腺素。',
      },
    },
  },
  {
    key: 'asthma_ex',
    title: '急性哮喘发作处理路径',
    specialty: '呼吸 / 急诊',
    summary: '按 GINA 严重程度选择支气管扩张剂、激素、硫酸镁和呼吸支持。',
    updated: 'GINA 2025',
    refs: [{ cite: 'GINA. Global Strategy for Asthma Management and Prevention (2025)' }],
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
        rec: '反复吸入 SABA；给氧维持 SpO₂ 93–95%；口服泼尼松龙 40–50 mg；1 小时后重新评估。',
      },
      severe: {
        title: '重度发作',
        end: true,
        level: 'red',
        rec: '频繁吸入 SABA + 异丙托溴铵，尽早全身用激素，给氧。反应差：硫酸镁 2 g 静滴，20 分钟滴完。',
      },
      life_threat: {
        title: '危及生命',
        end: true,
        level: 'red',
        rec: '立即收入 ICU。持续雾化，静脉用激素，硫酸镁；无创通气，或尽早气管插管。',
      },
    },
  },
  {
    key: 'aecopd',
    title: 'COPD 急性加重（AECOPD）处理路径',
    specialty: '呼吸 / 急诊',
    summary: '决定 COPD 急性加重能否门诊治疗，住院者是否需要无创通气。',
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
        note: '80% 以上可门诊治疗。住院指征：重症表现、急性呼吸衰竭、初始治疗无效、严重合并症或家庭支持不足。',
        options: [
          { label: '能：门诊治疗', to: 'outpatient' },
          { label: '不能：需住院', to: 'niv' },
        ],
      },
      outpatient: {
        title: '门诊治疗',
        end: true,
        level: 'green',
        rec: '加用短效支气管扩张剂；泼尼松 40 mg/日，共 5 天。符合 Anthonisen 标准者用抗菌药 5 天：呼吸困难加重、痰量增多、脓痰三项中有两项且含脓痰，或需要机械通气。',
      },
      niv: {
        title: '无创通气指征',
        q: '有无创通气（NIV）指征吗？',
        note: '有其一即可：呼吸性酸中毒（pH ≤7.35 和/或 PaCO₂ ≥45 mmHg）；严重呼吸困难伴呼吸功增加；吸氧后仍持续低氧。',
        options: [
          { label: '有：pH ≤7.35 和/或 PaCO₂ ≥45 mmHg、严重呼吸困难或持续低氧', to: 'ventilate' },
          { label: '无', to: 'ward' },
        ],
      },
      ventilate: {
        title: '无创通气',
        end: true,
        level: 'red',
        rec: '立即上 NIV。支气管扩张剂 + 激素，按 Anthonisen 标准用抗菌药；给氧维持 SpO₂ 88–92%。NIV 失败即气管插管，转 ICU。',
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
    key: 'acute_panc',
    title: '急性胰腺炎处理路径',
    specialty: '消化 / 急诊',
    summary: '用三选二标准确诊急性胰腺炎，再按修订 Atlanta 分级决定处理强度。',
    updated: '2024 ACG / 修订 Atlanta',
    refs: [
      {
        cite: 'American College of Gastroenterology Guidelines: Management of Acute Pancreatitis (2024)',
        url: 'https://doi.org/10.14309/ajg.0000000000002645',
      },
      {
        cite: 'Classification of acute pancreatitis—2012: revision of the Atlanta classification and definitions by international consensus',
      },
    ],
    start: 'dx',
    nodes: {
      dx: {
        title: '诊断标准',
        q: '三项中符合两项吗？',
        note: '①典型上腹痛；②脂肪酶或淀粉酶 >3 倍正常上限；③典型影像表现。',
        options: [
          { label: '不足两项，或有疑问', to: 'workup' },
          { label: '符合 ≥2 项', to: 'severity' },
        ],
      },
      workup: {
        title: '继续查因',
        end: true,
        level: 'green',
        rec: '尽早做增强 CT，复查胰酶。考虑其他急腹症。',
      },
      severity: {
        title: '修订 Atlanta 分级',
        q: '属于哪一级？',
        note: '轻症：无器官衰竭、无并发症，约占 80%。中度重症：器官衰竭 <48 小时和/或有局部并发症。重症：器官衰竭 >48 小时。',
        options: [
          { label: '轻症：无器官衰竭，无并发症', to: 'mild' },
          { label: '中度重症或重症：有器官衰竭或局部并发症', to: 'severe' },
        ],
      },
      mild: {
        title: '轻症胰腺炎',
        end: true,
        level: 'amber',
        rec: '乳酸林格液适度、目标导向补液；镇痛；尽早经口进食；不预防性用抗菌药。胆源性者本次住院内切除胆囊。',
      },
      severe: {
        title: '中度重症或重症胰腺炎',
        end: true,
        level: 'red',
        rec: '严密监护或收入 ICU。适度补液；尽早经鼻胃管肠内营养；仅在感染性坏死或胆管炎时用抗菌药。坏死的干预推迟到 4 周或以后。',
      },
    },
  },
  {
    key: 'meningitis',
    title: '成人细菌性脑膜炎经验处理路径',
    specialty: '神经 / 感染 / 急诊',
    summary: '决定腰穿前是否先做头颅 CT；无论先后，抗菌药和地塞米松都不等。',
    updated: 'IDSA',
    refs: [
      {
        cite: 'Practice Guidelines for the Management of Bacterial Meningitis (IDSA 2004)',
        url: 'https://doi.org/10.1086/425368',
      },
      { cite: 'ESCMID guideline: diagnosis and treatment of acute bacterial meningitis (2016)' },
    ],
    start: 'ct_first',
    nodes: {
      ct_first: {
        title: '腰穿前是否先做 CT',
        q: '有腰穿前先做头颅 CT 的指征吗？',
        note: '有其一即先做 CT：免疫抑制、1 周内有癫痫发作、局灶体征、意识下降、视乳头水肿、已知中枢神经系统疾病。',
        options: [
          { label: '有', to: 'treat_first' },
          { label: '没有', to: 'lp_first' },
        ],
      },
      treat_first: {
        title: '先治疗，再 CT，后腰穿',
        end: true,
        level: 'red',
        rec: '立即抽血培养，给地塞米松和经验性抗菌药，不等 CT。随后做 CT，确认安全再腰穿。',
        note: '成人方案：头孢曲松 2 g 静脉 q12h + 万古霉素 15–20 mg/kg q8–12h；>50 岁或免疫抑制加氨苄西林；疑 HSV 脑炎加阿昔洛韦。地塞米松 0.15 mg/kg q6h，用 2–4 天，首剂抗菌药前 10–20 分钟或同时给。确诊肺炎球菌者地塞米松用满 4 天，否则停用。',
      },
      lp_first: {
        title: '先腰穿，随即治疗',
        end: true,
        level: 'red',
        rec: '立即抽血培养、腰穿，完成后马上给地塞米松和经验性抗菌药。腰穿若要耽搁，先用药。',
        note: '成人方案：头孢曲松 2 g 静脉 q12h + 万古霉素 15–20 mg/kg q8–12h；>50 岁或免疫抑制加氨苄西林；疑 HSV 脑炎加阿昔洛韦。地塞米松 0.15 mg/kg q6h，用 2–4 天，首剂抗菌药前 10–20 分钟或同时给。',
      },
    },
  },
  {
    key: 'htn_emergency',
    title: '高血压急症处理路径',
    specialty: '心血管 / 急诊',
    summary: '按有无急性靶器官损害和特殊情况，决定降压的速度、目标和药物。',
    updated: '2017 ACC/AHA',
    refs: [
      {
        cite: '2017 ACC/AHA Guideline for the Prevention, Detection, Evaluation, and Management of High Blood Pressure in Adults',
        url: 'https://doi.org/10.1161/HYP.0000000000000065',
      },
    ],
    start: 'organ',
    nodes: {
      organ: {
        title: '急性靶器官损害',
        q: '血压严重升高（通常 >180/120 mmHg），有急性靶器官损害吗？',
        note: '靶器官损害：高血压脑病、卒中、ACS、急性左心衰、主动脉夹层、AKI、子痫前期或子痫、视乳头水肿。',
        options: [
          { label: '没有', to: 'urgency' },
          { label: '有', to: 'special' },
        ],
      },
      urgency: {
        title: '高血压亚急症',
        end: true,
        level: 'green',
        rec: '不要静脉快速降压。调整口服药，门诊复查。',
      },
      special: {
        title: '特殊情况',
        q: '属于需要单独目标的特殊情况吗？',
        note: '特殊情况：主动脉夹层、子痫前期或子痫、嗜铬细胞瘤、卒中。',
        options: [
          { label: '一般情况', to: 'general' },
          { label: '特殊：夹层、子痫前期或子痫、嗜铬细胞瘤、卒中', to: 'specific' },
        ],
      },
      general: {
        title: '高血压急症',
        end: true,
        level: 'red',
        rec: '收入 ICU，用可滴定的静脉降压药。第 1 小时收缩压下降不超过 25%；2–6 小时降至 160/100–110 mmHg；24–48 小时降至正常。',
      },
      specific: {
        title: '特殊情况降压',
        end: true,
        level: 'red',
        rec: '主动脉夹层：20 分钟内收缩压 <120 mmHg、心率 <60 次/分，先用 β 受体阻滞剂。子痫前期或子痫：1 小时内收缩压 <140 mmHg，同时用硫酸镁。嗜铬细胞瘤：先用 α 受体阻滞剂，绝不单用 β 受体阻滞剂。缺血性卒中：按再灌注阈值，溶栓前 <185/110 mmHg。脑出血：转脑出血路径。',
      },
    },
  },
];
