/*
 * Holds eight trees for metabolic, biliary, clotting, poisoning and exposure emergencies, stored
 * as data that a caller walks from `start` through each chosen `to` until it meets `end: true`.
 * Six finish after one question; `cholangitis` settles the diagnosis before grading it, and
 * `dvt_dx` inserts a D-dimer question for low scores only. A question's `note` can carry action as
 * well as criteria, such as giving oxygen or washing wounds before the branch is chosen. Endpoints
 * can also have a `note` beside `rec`, as both `iv` nodes do, so a display that reads notes on
 * questions alone would drop those warnings.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Keep urgent steps in the opening `note` when editing: `rabies_pep` states wound washing there,
 * and its `none` endpoint does not repeat it. In `dvt_dx`, a swollen leg (+1) and a calf over 3 cm
 * larger (+1), with another diagnosis equally likely (−2), total 0 and go to `ddimer`; a positive
 * result then rejoins the high-score route at `ultrasound`. In `cholangitis`, organ dysfunction
 * outranks the grade II count: age 80 with 39.2 ℃ meets two items and gives `grade2`, but an INR
 * of 1.6 as well gives `grade3`. Age 80 alone stays at `grade1`.
 */
export const hypoglycemiaToRabies: readonly Pathway[] = [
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
        rec: '口服速效糖 15 g，15 分钟后复测；仍 <3.9 mmol/L 就重复。恢复后进餐，查找诱因。',
      },
      iv: {
        title: '立即静脉推糖',
        end: true,
        level: 'red',
        rec: '静脉给葡萄糖 25 g：50% 葡萄糖 50 mL，或 10% 葡萄糖 100–250 mL；重复至血糖 >3.9 mmol/L。无静脉通路：胰高血糖素 1 mg 肌注或皮下注射。随后持续输注葡萄糖。',
        note: '磺脲类所致低血糖持续时间长：收住院，必要时用奥曲肽。',
      },
    },
  },
  {
    key: 'hypokalemia',
    title: '低钾血症处理路径',
    specialty: '肾内 / 心血管 / 急诊',
    summary: '按血钾、心电图和神经肌肉症状决定静脉还是口服补钾。',
    updated: 'AAFP 2023',
    refs: [
      {
        cite: 'Kim MJ, Valerio C, Knobloch GK. Potassium Disorders: Hypokalemia and Hyperkalemia. Am Fam Physician 2023',
      },
    ],
    start: 'urgency',
    nodes: {
      urgency: {
        title: '是否紧急',
        q: '属于重度，或有紧急表现吗？',
        note: '低钾血症：血钾 <3.5 mmol/L；轻度 3.0–3.5，中度 2.5–3.0，重度 <2.5。紧急表现：血钾 ≤2.5；心电图改变（U 波、ST 压低、T 波低平或倒置、QT 延长）；神经肌肉症状。',
        options: [
          { label: '有：血钾 ≤2.5 mmol/L、心电图改变或神经肌肉症状', to: 'iv' },
          { label: '轻中度，无紧急表现', to: 'oral' },
        ],
      },
      iv: {
        title: '静脉补钾',
        end: true,
        level: 'red',
        rec: '先查镁、补镁。外周静脉 ≤10–20 mEq/h；中心静脉最快 40 mEq/h，须持续心电监护。频繁复查血钾。严禁静脉推注。',
        note: 'DKA 患者血钾 >3.3 mmol/L 才能开始用胰岛素。',
      },
      oral: {
        title: '口服补钾',
        end: true,
        level: 'amber',
        rec: '口服氯化钾，每次 20–40 mEq，每日约 40–100 mEq。治疗病因，补镁。确认有尿再补。',
      },
    },
  },
  {
    key: 'cholangitis',
    title: '急性胆管炎处理路径',
    specialty: '消化 / 肝胆 / 急诊',
    summary: '用 TG18 标准诊断急性胆管炎并分级，决定抗菌药和胆道引流的时机。',
    updated: 'TG18 东京指南',
    refs: [
      {
        cite: 'Tokyo Guidelines 2018: diagnostic criteria and severity grading of acute cholangitis',
      },
    ],
    start: 'criteria',
    nodes: {
      criteria: {
        title: 'TG18 诊断',
        q: '符合 TG18 急性胆管炎标准吗？',
        note: 'A 全身炎症：发热、寒战或炎症指标升高。B 胆汁淤积：胆红素 ≥2 mg/dL（34 µmol/L）或肝功能异常。C 影像：胆管扩张或见病因。疑似 = A +（B 或 C）；确诊 = A + B + C。',
        options: [
          { label: '疑似 A +（B 或 C），或确诊 A + B + C', to: 'grade' },
          { label: '不符合', to: 'other' },
        ],
      },
      grade: {
        title: 'TG18 分级',
        q: '严重程度是几级？',
        note: 'III 级：≥1 个器官功能障碍——需升压药、意识障碍、P/F <300、肾功能障碍、INR >1.5 或血小板 <100×10⁹/L。II 级（任两项）：白细胞 >12 或 <4×10⁹/L、体温 ≥39 ℃、年龄 ≥75 岁、胆红素 ≥5 mg/dL（85 µmol/L）、低白蛋白。I 级：都不符合。',
        options: [
          { label: 'I 级：不符合 II、III 级', to: 'grade1' },
          { label: 'II 级：五项中 ≥2 项，无器官障碍', to: 'grade2' },
          { label: 'III 级：≥1 个器官功能障碍', to: 'grade3' },
        ],
      },
      grade1: {
        title: 'I 级胆管炎',
        end: true,
        level: 'amber',
        rec: '广谱抗菌药，留取培养。24 小时内无好转，做胆道引流。',
      },
      grade2: {
        title: 'II 级胆管炎',
        end: true,
        level: 'red',
        rec: '抗菌药 + 早期胆道引流，48 小时内完成。',
      },
      grade3: {
        title: 'III 级胆管炎',
        end: true,
        level: 'red',
        rec: '收入 ICU，按脓毒症处理并支持器官功能；稳定后紧急胆道引流。抗菌药：感染性休克 1 小时内，其余 4–6 小时内。',
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '查找右上腹痛或黄疸的其他原因。',
      },
    },
  },
  {
    key: 'dvt_dx',
    title: '下肢深静脉血栓（DVT）诊断路径',
    specialty: '血管 / 急诊 / 内科',
    summary: '用 Wells-DVT 评分和 D-二聚体决定能否排除 DVT，还是做加压超声。',
    updated: 'Wells DVT',
    refs: [
      {
        cite: 'Wells PS, et al. Evaluation of D-dimer in the diagnosis of suspected deep-vein thrombosis. N Engl J Med 2003',
      },
      {
        cite: 'American Society of Hematology 2018 guidelines for management of venous thromboembolism: diagnosis of venous thromboembolism',
      },
    ],
    start: 'wells',
    nodes: {
      wells: {
        title: 'Wells-DVT 评分（两级）',
        q: 'Wells-DVT 评分是多少？',
        note: '各 +1 分：活动性癌症；瘫痪或近期石膏固定；卧床 ≥3 天或 12 周内大手术；深静脉走行压痛；整腿肿胀；小腿比对侧粗 >3 cm；凹陷性水肿；浅静脉侧支；既往 DVT。其他诊断同样可能：−2 分。',
        options: [
          { label: '≥2 分：DVT 可能', to: 'ultrasound' },
          { label: '≤1 分：DVT 不太可能', to: 'ddimer' },
        ],
      },
      ddimer: {
        title: 'D-二聚体',
        q: '高敏 D-二聚体结果如何？',
        note: '可用年龄校正阈值。',
        options: [
          { label: '阴性', to: 'excluded' },
          { label: '阳性', to: 'ultrasound' },
        ],
      },
      excluded: {
        title: '排除 DVT',
        end: true,
        level: 'green',
        rec: '不需影像检查。交代返诊指征。',
      },
      ultrasound: {
        title: '加压超声',
        end: true,
        level: 'red',
        rec: '查近端静脉。阳性：抗凝，用 DOAC，或低分子肝素后转 DOAC。阴性但仍高度怀疑：1 周后复查，或结合 D-二聚体判断。',
      },
    },
  },
  {
    key: 'co_poison',
    title: '一氧化碳中毒处理路径',
    specialty: '急诊 / 中毒 / 高压氧',
    summary: '疑似一氧化碳中毒先吸纯氧，再决定是否做高压氧。',
    updated: 'Weaver NEJM · HBO 适应证',
    refs: [
      { cite: 'Weaver LK. Carbon monoxide poisoning. N Engl J Med 2009' },
      { cite: 'Undersea and Hyperbaric Medical Society. Hyperbaric Oxygen Therapy Indications' },
    ],
    start: 'hbo',
    nodes: {
      hbo: {
        title: '高压氧指征',
        q: '有高压氧指征吗？',
        note: '凡疑似者立即高流量吸常压 100% 氧；昏迷者气管插管。靠碳氧血红蛋白（COHb）诊断，脉氧仪读数不可信。',
        options: [
          { label: '有：昏迷过、神经或心脏受累、重度酸中毒、COHb >25%（孕妇 >20% 或胎儿窘迫）', to: 'hyperbaric' },
          { label: '没有', to: 'normobaric' },
        ],
      },
      hyperbaric: {
        title: '尽早高压氧',
        end: true,
        level: 'red',
        rec: '继续吸 100% 氧，尽早送高压氧。指征（任一项）：意识丧失；神经功能缺损或意识改变；COHb >25%（孕妇 >20% 或胎儿窘迫）；心脏受累；重度代谢性酸中毒。',
      },
      normobaric: {
        title: '常压纯氧',
        end: true,
        level: 'amber',
        rec: '吸常压 100% 氧，直到症状消失且 COHb 正常（约 <3–5%）。持续监测。寻找其他同时暴露者。随访迟发性神经精神后遗症。',
      },
    },
  },
  {
    key: 'opioid_od',
    title: '阿片类过量处理路径',
    specialty: '急诊 / 中毒',
    summary: '先通气给氧，再决定是否用纳洛酮及用量。',
    updated: 'AHA ACLS',
    refs: [
      { cite: '2020 AHA Guidelines for CPR and ECC. Part 3: Adult Basic and Advanced Life Support' },
      { cite: 'Boyer EW. Management of Opioid Analgesic Overdose. N Engl J Med 2012' },
      { cite: 'WHO. Community management of opioid overdose (2014)' },
    ],
    start: 'breathing',
    nodes: {
      breathing: {
        title: '呼吸抑制',
        q: '有呼吸抑制，或疑似阿片类过量吗？',
        note: '先开放气道、通气、给氧。阿片中毒综合征：呼吸抑制（<8–10 次/分或停止）、昏迷或嗜睡、针尖样瞳孔。',
        options: [
          { label: '有：呼吸 <8–10 次/分、呼吸停止或疑似过量', to: 'naloxone' },
          { label: '无呼吸抑制', to: 'observe' },
        ],
      },
      naloxone: {
        title: '纳洛酮',
        end: true,
        level: 'red',
        rec: '滴定到恢复自主呼吸，不求完全清醒。0.4–2 mg 静注，或 2 mg 肌注或鼻内，每 2–3 分钟重复；累计 10 mg 无效，重新考虑诊断。已知依赖者从 0.04–0.1 mg 起。美沙酮或缓释阿片：重复给药，或每小时泵入有效推注量的约 2/3。至少观察数小时。',
      },
      observe: {
        title: '监测观察',
        end: true,
        level: 'green',
        rec: '持续监测，查找其他原因。有暴露史者继续观察，警惕迟发呼吸抑制。',
      },
    },
  },
  {
    key: 'organophosphate',
    title: '有机磷农药中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '识别胆碱能危象，立即洗消、阿托品化并用复能剂。',
    updated: 'WHO / 中毒诊疗',
    refs: [
      { cite: 'WHO. Clinical Management of Acute Pesticide Intoxication: Prevention of Suicidal Behaviours (2008)' },
    ],
    start: 'crisis',
    nodes: {
      crisis: {
        title: '胆碱能危象',
        q: '有胆碱能危象，或明确的中毒暴露吗？',
        note: '毒蕈碱样（DUMBELS）：腹泻、尿失禁、瞳孔缩小、支气管分泌物多和痉挛、呕吐、流泪、流涎；气道分泌物和支气管痉挛是主要死因。烟碱样：肌颤、无力、麻痹。中枢：抽搐、昏迷。',
        options: [
          { label: '有危象，或明确的中毒暴露', to: 'antidote' },
          { label: '仅接触，无症状', to: 'decontaminate' },
        ],
      },
      antidote: {
        title: '阿托品 + 复能剂',
        end: true,
        level: 'red',
        rec: '洗消，医护先做好防护。阿托品 1–3 mg 静注起，每 3–5 分钟加倍，直到分泌物干、肺部清；终点看干燥，不看瞳孔和心率；随后持续泵入。尽早用氯解磷定：约 30 mg/kg 静脉负荷，再持续泵入。抽搐用苯二氮䓬。保护气道，收入 ICU。警惕中间综合征和迟发性神经病。',
      },
      decontaminate: {
        title: '洗消并观察',
        end: true,
        level: 'amber',
        rec: '脱去衣物，肥皂水清洗全身。留观，监测胆碱酯酶。一出现症状，立即按危象处理。',
      },
    },
  },
  {
    key: 'rabies_pep',
    title: '狂犬病暴露后预防（PEP）路径',
    specialty: '急诊 / 感染 / 预防',
    summary: '按 WHO 暴露分级决定伤口处理、疫苗和免疫球蛋白。',
    updated: 'WHO / 中国技术指南',
    refs: [
      { cite: 'Rabies vaccines: WHO position paper – April 2018' },
      { cite: '中国疾病预防控制中心：狂犬病预防控制技术指南（2016 版）' },
    ],
    start: 'category',
    nodes: {
      category: {
        title: 'WHO 暴露分级',
        q: '属于哪一级暴露？',
        note: '所有伤口立即冲洗：肥皂水和流动清水 ≥15 分钟，再用聚维酮碘。多处暴露按最重的一级处理。',
        options: [
          { label: 'I 级：触摸、喂养，或完好皮肤被舔', to: 'none' },
          { label: 'II 级：咬伤未出血，或轻微抓伤', to: 'vaccine' },
          { label: 'III 级：穿透性咬抓伤、破损皮肤被舔、黏膜沾唾液或接触蝙蝠', to: 'vaccine_rig' },
        ],
      },
      none: {
        title: '不属于暴露',
        end: true,
        level: 'green',
        rec: '不需疫苗，不需免疫球蛋白。',
      },
      vaccine: {
        title: '伤口处理 + 疫苗',
        end: true,
        level: 'amber',
        rec: '处理伤口，全程接种细胞培养疫苗：Essen 5 针法或 2-1-1 法。免疫低下者按 III 级处理。条件适用时观察动物 10 天。',
      },
      vaccine_rig: {
        title: '疫苗 + 免疫球蛋白',
        end: true,
        level: 'red',
        rec: '处理伤口，接种疫苗，并用狂犬病免疫球蛋白：人源 20 IU/kg 或马源 40 IU/kg，在伤口周围浸润注射；不与疫苗共用注射器，不打同一部位。既往全程免疫者：只在第 0、3 天各加强 1 针，不用免疫球蛋白。',
      },
    },
  },
];
