/*
 * Supplies the first decision in shock, anaphylaxis and cardiac arrest as static trees. Each
 * pathway asks one two-way question and both answers end the walk, which puts the treatment one
 * choice away. One answer leads to a red node with immediate treatment; the other leads to
 * observation or a search for the cause, except in cardiac arrest, where both rhythms are red. End
 * nodes have no options, so a patient who changes state is redirected by the rec wording alone: a
 * rhythm that becomes shockable, for instance, is told to switch to the defibrillation branch.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Order inside a rec string is part of the instruction: the sepsis bundle takes blood cultures
 * before antimicrobials, and the arrest text ties adrenaline to the second shock and amiodarone to
 * the third, as its summary also does. Doses are prose that the reader works out, so caps and
 * units must stay beside the rate. Adrenaline at 0.01 mg/kg gives a 20 kg child 0.2 mg; a 40 kg
 * child works out at 0.4 mg but is capped at 0.3 mg, and a 70 kg adult at 0.5 mg. Sepsis fluid at
 * 30 mL/kg is 1800 mL for a 60 kg adult. Node id cs0 also occurs in csp_img, so ids are not
 * global.
 */
export const SHOCK_AND_ARREST_PATHWAYS: readonly Pathway[] = [
  {
    key: 'sepsis_h1',
    title: '脓毒症 1 小时 Bundle（SSC）',
    specialty: '急诊 / 重症',
    summary: '脓毒症（败血症）与感染性休克：识别感染合并器官功能障碍或低灌注，立即启动 1 小时 Bundle。',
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
        rec: '①测乳酸，>2 mmol/L 要复测。②先抽血培养，再用抗菌药。③立即给广谱抗菌药。④低血压或乳酸 ≥4 mmol/L：3 小时内输晶体液 30 mL/kg，边输边评估，出现肺水肿即停；心衰、肾衰者每次 250 mL。⑤去甲肾上腺素维持 MAP ≥65 mmHg。尽快控制感染源，48–72 小时评估降阶梯。补液量和血压目标用于成人。',
      },
      monitor: {
        title: '继续监测',
        end: true,
        level: 'green',
        rec: '治疗感染，反复评分。一旦恶化，立即启动 Bundle。',
      },
    },
  },
  {
    key: 'anaphylaxis',
    title: '过敏反应（速发型）处理路径',
    specialty: '急诊 / 全科',
    summary: '识别严重过敏反应（含过敏性休克），立即肌注肾上腺素；轻症对症并观察。',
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
        rec: '肾上腺素 1:1000，0.01 mg/kg，大腿前外侧肌注；成人最多 0.5 mg，儿童最多 0.3 mg；每 5–15 分钟可重复；两剂后仍持续，监护下静脉输注肾上腺素。给氧，快速补液，支气管痉挛吸入 β₂ 激动剂；用 β 受体阻滞剂者加胰高血糖素。抗组胺药和激素只作二线。警惕双相反应。',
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
    key: 'cardiac_arrest',
    title: '心脏骤停（ACLS）处理路径',
    specialty: '急诊 / 重症 / 心血管',
    summary:
      '心跳骤停的心肺复苏（CPR）：可电击立即除颤，第 2 次电击后肾上腺素，第 3 次后胺碘酮；不可电击尽早肾上腺素。',
    updated: '2025 AHA ACLS',
    refs: [
      {
        cite: 'Part 9: Adult Advanced Life Support: 2025 American Heart Association Guidelines for Cardiopulmonary Resuscitation and Emergency Cardiovascular Care',
        url: 'https://www.ahajournals.org/doi/10.1161/CIR.0000000000001376',
      },
    ],
    start: 'ca0',
    nodes: {
      ca0: {
        title: '心律是否可电击',
        q: '心律可电击吗（VF/无脉 VT，还是心搏停止/PEA）？',
        note: '高质量 CPR：按压深度至少 5 cm，每分钟 100–120 次，30:2；每 2 分钟查一次心律，停顿最多 10 秒。可逆病因 H：低血容量、低氧、酸中毒、低钾或高钾、低体温。T：张力性气胸、心包填塞、毒物、肺栓塞、冠脉血栓。妊娠 ≥20 周：子宫左移；复苏无效，4–5 分钟内就地剖宫产。',
        options: [
          { label: '可电击（VF/无脉 VT）', to: 'ca_shock' },
          { label: '不可电击（心搏停止/PEA）', to: 'ca_nonshock' },
        ],
      },
      ca_shock: {
        title: '可电击 → 立即除颤',
        end: true,
        level: 'red',
        rec: '**立即除颤（成人双相 200 J）**，随即 CPR 2 分钟，再查心律。**第 2 次电击后：成人肾上腺素 1 mg，每 3–5 分钟一次**。**第 3 次电击后：成人胺碘酮 300 mg，再给 150 mg（或利多卡因）**。儿童按儿童急救剂量卡。恢复循环后转复苏后治疗。',
      },
      ca_nonshock: {
        title: '不可电击 → CPR+肾上腺素',
        end: true,
        level: 'red',
        rec: '**不除颤**。持续 CPR，尽早给肾上腺素，成人 1 mg，每 3–5 分钟一次；儿童按儿童急救剂量卡。建立气道，监测呼气末 CO₂。**查并纠正可逆病因（H 与 T）**，PEA 尤其要查。转为可电击心律，立即改走除颤分支。',
      },
    },
  },
  {
    key: 'cardiogenic_shock',
    title: '心源性休克处理路径',
    specialty: '心血管 / 重症 / 急诊',
    summary: 'SCAI 分 A–E 期；心梗休克急诊血运重建，去甲肾上腺素加强心药，难治用机械支持。',
    updated: 'SCAI / 2025 ACC',
    refs: [
      {
        cite: 'SCAI SHOCK Stage Classification Expert Consensus Update (2022)；2025 Concise Clinical Guidance: An ACC Expert Consensus Statement on the Evaluation and Management of Cardiogenic Shock',
      },
    ],
    start: 'cs0',
    nodes: {
      cs0: {
        title: 'SCAI 分级 / 是否已有低灌注',
        q: 'SCAI 分级 / 是否已有低灌注？',
        note: '泵衰竭致器官低灌注，约 80% 由心梗引起。标准：收缩压 ≤90 mmHg 持续 ≥30 分钟，或靠升压药维持；加低灌注（肢冷、神志改变、少尿或乳酸 ≥2 mmol/L）。血压正常也可休克。SCAI：A 有风险，B 前休克，C 休克，D 恶化，E 濒危。',
        options: [
          { label: 'C–E：已有低灌注/休克', to: 'cs_shock' },
          { label: 'A–B：风险/前休克', to: 'cs_pre' },
        ],
      },
      cs_pre: {
        title: 'SCAI A–B · 监护查因',
        end: true,
        level: 'amber',
        rec: '持续监护，查因：心电图、肌钙蛋白、超声心动图。调整容量和后负荷，治疗原发病。连续查乳酸，盯尿量、神志和肢端温度；一出现低灌注即为 C 期，立即升级处理。',
      },
      cs_shock: {
        title: 'SCAI C–E → 血运重建+支持',
        end: true,
        level: 'red',
        rec: '**心梗所致的休克，血运重建是基石：急诊 PCI 开通罪犯血管**；其他病因（心肌炎、瓣膜病、心律失常、心衰失代偿等）对因治疗。超声查机械并发症。**升压首选去甲肾上腺素**，加多巴酚丁胺或米力农；有淤血用利尿剂。难治用机械循环支持，收心脏 ICU。',
      },
    },
  },
  {
    key: 'tss',
    title: '中毒性休克综合征处理路径',
    specialty: '感染 / 重症 / 急诊',
    summary: '超抗原致病：清源、补液，抗 MRSA 药加克林霉素抑毒，重症或链球菌性加 IVIG。',
    updated: 'CDC / IDSA',
    refs: [
      {
        cite: 'CDC 中毒性休克综合征临床病例定义；Practice Guidelines for the Diagnosis and Management of Skin and Soft Tissue Infections: 2014 Update by the Infectious Diseases Society of America；MSD 诊疗手册（专业版）',
      },
    ],
    start: 'ts0',
    nodes: {
      ts0: {
        title: '是否疑 TSS',
        q: '发热、皮疹、低血压加多器官衰竭，疑 TSS 吗？',
        note: '金黄色葡萄球菌或 A 族链球菌的超抗原致病。表现：高热、低血压、晒伤样皮疹、多器官功能障碍，后期脱屑。来源分月经相关（卫生棉条）和非月经相关（伤口、鼻腔填塞、产后、软组织感染）。早期可没有皮疹，别因此排除。',
        options: [
          { label: '疑 TSS（发热+低血压+多器官±皮疹）', to: 'ts_treat' },
          { label: '不符合', to: 'ts_other' },
        ],
      },
      ts_other: {
        title: '不符合 · 按脓毒症查因',
        end: true,
        level: 'amber',
        rec: '按脓毒症路径查其他感染源：留培养，做影像，经验性抗生素，补液。仍要警惕 TSS：新出现皮疹、脱屑或多器官受累，重查棉条、填塞物和伤口，按疑似 TSS 处理。',
      },
      ts_treat: {
        title: '疑 TSS → 清源+抗生素+IVIG',
        end: true,
        level: 'red',
        rec: '**立即清源：取出棉条、填塞物或异物，病灶引流或清创**。补液，用升压药，收 ICU。**万古霉素或利奈唑胺，加克林霉素**抑制毒素；病原未明时留血培养，同时加哌拉西林-他唑巴坦或碳青霉烯，覆盖革兰阴性菌。**IVIG 中和超抗原**，重症或链球菌性尤其要用。证实为 A 族链球菌后改青霉素加克林霉素。',
      },
    },
  },
];
