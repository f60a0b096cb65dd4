/*
 * Holds the heart, vessel and lung decision trees as plain data. A tree begins at the node named
 * by start, whose question offers options, and the chosen option's to gives the id of the next
 * node in the same tree. Here every tree is one question deep, so any answer lands directly on a
 * conclusion with a colour level and a recommendation. Conclusions have no outgoing links: advice
 * such as moving to the other branch when a patient worsens lives only in the text. The assembled
 * emergency list picks these trees up by key, so their sequence here does not affect display.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Boundary values matter when editing labels. A syncope score of 0 is low, 3 medium and 4 high,
 * leaving no gap between bands. In ards a P/F of exactly 200 belongs to ar_severe, since the note
 * starts mild above 200. For pleural_effusion one criterion suffices: fluid protein 36 over serum
 * 60 is 0.6, above 0.5, so it is an exudate whatever the LDH. Both answers in aaa_rupture and
 * cardiac_arrest are red, so there the branch picks the action, not the urgency. The keys
 * pericarditis, aaa_rupture and cardiogenic_shock also delimit test runs, so renaming them touches
 * the order list and the test.
 */
export const heartAndLungs: readonly Pathway[] = [
  {
    key: 'tamponade',
    title: '心包填塞处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '心包积液先看血流动力学：不稳定立即穿刺或手术引流，稳定查因并随访超声。',
    updated: 'ESC 2015 心包疾病',
    refs: [
      { cite: '2015 ESC Guidelines for the diagnosis and management of pericardial diseases' },
      {
        cite: 'Ristić AD, et al. Triage strategy for urgent management of cardiac tamponade: a position statement of the European Society of Cardiology Working Group on Myocardial and Pericardial Diseases. Eur Heart J. 2014;35(34):2279-2284.',
      },
    ],
    start: 'tp0',
    nodes: {
      tp0: {
        title: '血流动力学',
        q: '血流动力学稳定吗？',
        note: '超声：心包积液伴右室舒张期塌陷。Beck 三联征（低血压、颈静脉怒张、心音低钝）仅 10–40% 齐全。奇脉：吸气时收缩压下降 >10 mmHg。',
        options: [
          { label: '不稳定（休克、填塞征象）', to: 'tp_drain' },
          { label: '稳定，有积液无填塞', to: 'tp_watch' },
        ],
      },
      tp_drain: {
        title: '急诊心包引流',
        end: true,
        level: 'red',
        rec: '超声或透视引导下急诊心包穿刺；外伤性、血性、化脓性或复发性积液行心包开窗或开胸。等待期间谨慎补液，尽量避免正压通气和血管扩张药，按需用正性肌力药，逆转抗凝。',
      },
      tp_watch: {
        title: '查因，备引流',
        end: true,
        level: 'amber',
        rec: '治疗病因，连续复查超声，备好引流方案；避免低血容量和血管扩张药。一恶化立即引流。',
      },
    },
  },
  {
    key: 'syncope',
    title: '晕厥危险分层处理路径',
    specialty: '急诊 / 心血管 / 神经',
    summary: '用加拿大晕厥风险评分（CSRS）预测 30 天严重不良事件，决定收院、观察或离院。',
    updated: 'CSRS',
    refs: [
      {
        cite: 'Thiruganasambandamoorthy V, et al. Development of the Canadian Syncope Risk Score to predict serious adverse events after emergency department assessment of syncope. CMAJ. 2016;188(12):E289-E298.',
      },
    ],
    start: 'sc0',
    nodes: {
      sc0: {
        title: 'CSRS 分层',
        q: 'CSRS 评分在哪一档？',
        note: '先做完评估再评分：人人做心电图，测卧立位生命体征。CSRS 范围 −3 至 +11 分，预测 30 天内严重不良事件。',
        options: [
          { label: '高危或极高危（≥4 分）', to: 'sc_high' },
          { label: '中危（1–3 分）', to: 'sc_medium' },
          { label: '低危或极低危（<1 分）', to: 'sc_low' },
        ],
      },
      sc_high: {
        title: '收院监护，系统查因',
        end: true,
        level: 'red',
        rec: '**收院持续监护**，逐项查出血、PE、心梗和致命性心律失常：心电遥测、超声心动图、肌钙蛋白。',
      },
      sc_medium: {
        title: '共同决策，留观',
        end: true,
        level: 'amber',
        rec: '与患者共同决策，留观一段时间；离院后做门诊心电监测。',
      },
      sc_low: {
        title: '可离院',
        end: true,
        level: 'green',
        rec: '30 天风险约 0.4–1.2%，多数无需住院。可离院，讲清哪些情况要立即返诊。',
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
        note: '大咯血多指 24 h 内 >100–600 mL，或任何威胁气道的出血。**致死主因是窒息，不是失血**。',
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
        rec: '吸氧，镇咳，出血侧朝下，纠正凝血，按需给氨甲环酸。CTA 和支气管镜定位，治疗病因。出血增多立即升级处理。',
      },
    },
  },
  {
    key: 'pericarditis',
    title: '急性心包炎处理路径',
    specialty: '心血管 / 急诊',
    summary: '四条诊断标准满足两条即确诊；有高危特征收院查因，低危门诊 NSAID 加秋水仙碱。',
    updated: 'ESC / AAFP',
    refs: [
      {
        cite: '2015 ESC Guidelines for the diagnosis and management of pericardial diseases；Snyder MJ, et al. Acute pericarditis: diagnosis and management. Am Fam Physician. 2014;89(7):553-560.',
      },
    ],
    start: 'pc0',
    nodes: {
      pc0: {
        title: '确诊并分危险度',
        q: '满足 ≥2 条诊断标准，且有高危特征吗？',
        note: '四条标准：胸膜性胸痛；心包摩擦音；广泛 ST 抬高伴 PR 压低；新发或加重的心包积液。先排除 ACS、主动脉夹层和 PE；不足 2 条，另查胸痛原因。高危特征：发热 >38℃、亚急性起病、积液 >20 mm 或填塞、免疫抑制、抗凝、外伤、肌钙蛋白升高、NSAID 用 1 周无效。',
        options: [
          { label: '确诊，有任一高危特征', to: 'pc_admit' },
          { label: '确诊，典型且无高危特征', to: 'pc_home' },
        ],
      },
      pc_admit: {
        title: '收院查因，查填塞',
        end: true,
        level: 'red',
        rec: '有任一条即收院：发热 >38℃、亚急性起病、积液 >20 mm 或填塞、免疫抑制、抗凝、外伤、肌钙蛋白升高、NSAID 用 1 周无效。**超声查填塞，有填塞立即心包穿刺**。NSAID 加秋水仙碱，治疗病因；肌钙蛋白升高者限制活动。',
      },
      pc_home: {
        title: '门诊治疗',
        end: true,
        level: 'amber',
        rec: '门诊用 NSAID（心梗后用阿司匹林），加秋水仙碱约 3 个月，配 PPI；痊愈前限制运动。激素不作一线。',
      },
    },
  },
  {
    key: 'aaa_rupture',
    title: '腹主动脉瘤破裂处理路径',
    specialty: '血管外科 / 急诊 / 重症',
    summary: '低血压、背痛、搏动性包块；允许性低血压，不稳定直接进手术室，稳定做 CTA。',
    updated: 'IMPROVE 试验',
    refs: [
      {
        cite: 'IMPROVE Trial Investigators. Endovascular or open repair strategy for ruptured abdominal aortic aneurysm: 30 day outcomes from IMPROVE randomised trial. BMJ. 2014;348:f7661.',
      },
      { cite: '背景阅读：MSD 诊疗手册（专业版）、StatPearls 腹主动脉瘤破裂条目' },
    ],
    start: 'aa0',
    nodes: {
      aa0: {
        title: '血流动力学是否稳定',
        q: '血流动力学是否稳定？',
        note: '腹主动脉瘤多在肾动脉以下，直径 ≥3 cm。破裂三联征：低血压、背痛、搏动性包块，仅 25–50% 齐全；常误诊为肾绞痛、憩室炎或腰痛。不治疗死亡率 >80%。老年吸烟男性或已知有瘤者，突发腹痛、背痛或晕厥，一律先按破裂处理。',
        options: [
          { label: '不稳定（休克）', to: 'aa_unstable' },
          { label: '相对稳定', to: 'aa_stable' },
        ],
      },
      aa_stable: {
        title: '相对稳定 → CTA+血管外科',
        end: true,
        level: 'red',
        rec: '建大口径静脉通路，交叉配血至少 6 单位。**允许性低血压：收缩压约 70–90 mmHg**。急做 CTA 评估腔内修复，立即请血管外科。一旦恶化，按不稳定处理，直接进手术室。',
      },
      aa_unstable: {
        title: '不稳定 → 直接进手术室',
        end: true,
        level: 'red',
        rec: '**直接进手术室开放修复，不等影像**。启动大量输血。**允许性低血压**，别猛灌晶体液。逆转抗凝。同时呼叫血管外科、麻醉和血库，转运途中不停复苏。',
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
        rec: '治疗心衰、肝硬化或肾病综合征。反过来要防误判：约 15–25% 的漏出液（尤其心衰用利尿剂者）会假性达到渗出液标准；血清与胸水白蛋白差 >1.2 g/dL，改判漏出液。',
      },
      pl_exudate: {
        title: '渗出液 · 查因',
        end: true,
        level: 'amber',
        rec: '查因：肺炎、结核、肿瘤、肺栓塞、结缔组织病。复杂性积液或脓胸须引流：pH<7.2、低糖、脓性、培养阳性或有分隔。积液量大者治疗性穿刺缓解症状。',
      },
    },
  },
  {
    key: 'cardiac_arrest',
    title: '心脏骤停（ACLS）处理路径',
    specialty: '急诊 / 重症 / 心血管',
    summary: '可电击立即除颤，第 2 次电击后肾上腺素，第 3 次后胺碘酮；不可电击尽早肾上腺素。',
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
        note: '高质量 CPR：按压深度至少 5 cm，每分钟 100–120 次，30:2；每 2 分钟查一次心律，停顿最多 10 秒。可逆病因 H：低血容量、低氧、酸中毒、低钾或高钾、低体温。T：张力性气胸、心包填塞、毒物、肺栓塞、冠脉血栓。',
        options: [
          { label: '可电击（VF/无脉 VT）', to: 'ca_shock' },
          { label: '不可电击（心搏停止/PEA）', to: 'ca_nonshock' },
        ],
      },
      ca_shock: {
        title: '可电击 → 立即除颤',
        end: true,
        level: 'red',
        rec: '**立即除颤（双相 200 J）**，随即 CPR 2 分钟，再查心律。**第 2 次电击后：肾上腺素 1 mg，每 3–5 分钟一次**。**第 3 次电击后：胺碘酮 300 mg，再给 150 mg（或利多卡因）**。恢复循环后转复苏后治疗。',
      },
      ca_nonshock: {
        title: '不可电击 → CPR+肾上腺素',
        end: true,
        level: 'red',
        rec: '**不除颤**。持续 CPR，尽早给肾上腺素 1 mg，每 3–5 分钟一次。建立气道，监测呼气末 CO₂。**查并纠正可逆病因（H 与 T）**，PEA 尤其要查。转为可电击心律，立即改走除颤分支。',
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
        q: '符合 Berlin 定义吗？PEEP≥5 时氧合属哪一级？',
        note: 'Berlin 四条：1 周内急性起病；双肺浸润影；不能单用心衰或液体过多解释；PEEP≥5 cmH₂O 时氧合受损。P/F 分级：轻度 >200–300，中度 >100–200，重度 ≤100。病因：肺炎、误吸、脓毒症、胰腺炎、创伤、大量输血。',
        options: [
          { label: '中–重度（P/F≤200，尤<150）', to: 'ar_severe' },
          { label: '轻度（P/F 200–300）', to: 'ar_mild' },
        ],
      },
      ar_mild: {
        title: '轻度 · 肺保护通气',
        end: true,
        level: 'amber',
        rec: '**肺保护通气：潮气量 6 mL/kg（预测体重），平台压 <30 cmH₂O**，滴定 PEEP，允许高碳酸血症（pH>7.15 即可）。限制性补液，治疗病因。P/F 下降，按中重度升级。',
      },
      ar_severe: {
        title: '中–重度 → 俯卧位/ECMO',
        end: true,
        level: 'red',
        rec: '继续肺保护通气。**俯卧位，每天至少 16 h**；重度早期用神经肌肉阻滞剂。**难治性低氧上 VV-ECMO**，尽早联系 ECMO 中心，不要等到多器官衰竭。',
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
        rec: '**血运重建是基石：急诊 PCI 开通罪犯血管**。超声查机械并发症。**升压首选去甲肾上腺素**，加多巴酚丁胺或米力农；有淤血用利尿剂。难治用机械循环支持，收心脏 ICU。',
      },
    },
  },
];
