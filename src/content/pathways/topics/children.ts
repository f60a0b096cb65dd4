/*
 * Holds paediatric emergency decision trees as plain data, with no logic of its own. Each tree is
 * entered at the node named by start; a question node offers options whose to value names the next
 * node, and a node with end true closes the path with a level and the advice in rec. Most trees
 * settle after one question, while the febrile seizure tree first asks whether the seizure is
 * still going and only then asks its type. Node keys are local to their tree, so severity can
 * appear in both bronchiolitis and croup without clashing.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Renaming a node means changing its key, start and each matching to together, since the
 * annotation does not link them. Cut-offs recur in note, label and rec, so edit them as a set.
 * Dehydration bands depend on age: 8% loss sends an infant to oral (≤10%) but an older child to iv
 * (≥7%). For a 10 kg infant in iv, 20 mL/kg is 200 mL per bolus, repeatable to 600 mL. A febrile
 * seizure under 6 months takes the complex option even when brief and generalised, because that
 * label also covers age and suspected meningitis.
 */
export const CHILDREN_PATHWAYS: readonly Pathway[] = [
  {
    key: 'febrile_sz',
    title: '小儿热性惊厥处理路径',
    specialty: '儿科 / 急诊',
    summary: '高热惊厥：先止惊，再分单纯型与复杂型，决定是否需要腰穿、影像和脑电图。',
    updated: 'AAP（Pediatrics）',
    refs: [
      {
        cite: 'AAP Clinical Practice Guideline. Febrile Seizures: Guideline for the Neurodiagnostic Evaluation of the Child With a Simple Febrile Seizure. Pediatrics 2011',
        url: 'https://doi.org/10.1542/peds.2010-3318',
      },
    ],
    start: 'ongoing',
    nodes: {
      ongoing: {
        title: '是否仍在抽搐',
        q: '患儿还在抽吗？',
        note: '热性惊厥：6–60 月龄，体温 ≥38 ℃，无中枢神经系统感染，无代谢原因。',
        options: [
          { label: '仍在抽搐', to: 'stop' },
          { label: '已停止', to: 'type' },
        ],
      },
      stop: {
        title: '立即止惊',
        end: true,
        level: 'red',
        rec: '侧卧，保持气道通畅，给氧。超过 5 分钟按癫痫持续状态处理：静脉用苯二氮䓬；无静脉通路时肌注、鼻内或直肠给药。测血糖，治疗发热病因。',
      },
      type: {
        title: '单纯型还是复杂型',
        q: '是单纯型还是复杂型？',
        note: '单纯型须全部符合：全面性发作，<15 分钟，24 小时内仅 1 次，发育正常。复杂型有任一项：局灶性发作，≥15 分钟，或 24 小时内复发。年龄不在 6–60 月龄或疑脑膜炎者也选复杂型。',
        options: [
          { label: '单纯型：6–60 月龄，全面性、<15 分钟、24 小时内 1 次', to: 'simple' },
          { label: '复杂型：局灶性、≥15 分钟或 24 小时内复发；或 <6 月龄、疑脑膜炎', to: 'complex' },
        ],
      },
      simple: {
        title: '单纯型，良性',
        end: true,
        level: 'green',
        rec: '不常规做腰穿、脑电图、影像和血液检查。6–12 月龄且 Hib、肺炎球菌疫苗未种全或接种史不清时考虑腰穿。教会家长发作时的处理。疑脑膜炎者立即用抗菌药，无禁忌者必须腰穿。',
      },
      complex: {
        title: '复杂型，个体化检查',
        end: true,
        level: 'amber',
        rec: '疑脑膜炎者立即用抗菌药，无禁忌者必须腰穿。<6 月龄按中枢感染检查，含腰穿。其他按怀疑方向选做腰穿、影像或脑电图。',
      },
    },
  },
  {
    key: 'ped_dehydration',
    title: '小儿脱水分级补液路径',
    specialty: '儿科 / 急诊',
    summary: '小儿腹泻、呕吐：按脱水程度和有无休克，决定口服补液还是静脉复苏。',
    updated: 'WHO / AAP',
    refs: [
      { cite: 'WHO. The Treatment of Diarrhoea: A Manual for Physicians and Other Senior Health Workers (2005)' },
      {
        cite: 'Managing Acute Gastroenteritis Among Children: Oral Rehydration, Maintenance, and Nutritional Therapy (CDC 2003, endorsed by the AAP)',
      },
    ],
    start: 'degree',
    nodes: {
      degree: {
        title: '脱水程度',
        q: '脱水有多重？有休克吗？',
        note: '按体重丢失分级。轻度：婴儿 <5%，儿童 <3%。中度：婴儿 6–10%，儿童 4–6%。重度：婴儿 >10%，儿童 ≥7%，并有循环体征，如毛细血管再充盈 >3 秒。',
        options: [
          { label: '轻中度（婴儿 ≤10%，儿童 ≤6%），无休克', to: 'oral' },
          { label: '重度（婴儿 >10%，儿童 ≥7%）或休克', to: 'iv' },
        ],
      },
      oral: {
        title: '口服补液',
        end: true,
        level: 'green',
        rec: 'ORS 约 50–100 mL/kg，2–4 小时内少量多次喂完。呕吐者用昂丹司琼。口服失败改静脉补液。',
      },
      iv: {
        title: '静脉复苏',
        end: true,
        level: 'red',
        rec: '①立即建静脉或骨髓腔通路：等渗液 20 mL/kg，15–20 分钟输完，可重复至 60 mL/kg（有心脏病者每次只给 1/4–1/2，每次重新评估，不用方案 C）；或按 WHO 方案 C：共 100 mL/kg，≥1 岁 3 小时、<1 岁 6 小时输完。②随后补剩余的累积损失，加维持量（Holliday-Segar 按体重分段每日 100/50/20 mL/kg）；有尿后加钾 20 mmol/L。',
      },
    },
  },
  {
    key: 'bronchiolitis',
    title: '毛细支气管炎处理路径',
    specialty: '儿科 / 急诊',
    summary: '按严重程度和高危因素决定毛细支气管炎居家护理还是住院。',
    updated: 'AAP 2014',
    refs: [
      {
        cite: 'AAP Clinical Practice Guideline: The Diagnosis, Management, and Prevention of Bronchiolitis (2014)',
      },
    ],
    start: 'severity',
    nodes: {
      severity: {
        title: '严重程度与住院指征',
        q: '有多重？需要住院吗？',
        note: '1–23 月龄，临床诊断；不常规拍胸片或查 RSV。重症高危因素：<12 周龄、早产、心肺疾病、免疫缺陷。住院指征：呼吸窘迫、SpO₂ <90%、呼吸暂停、喂养差或脱水。',
        options: [
          { label: '轻症，无高危因素', to: 'home' },
          { label: '呼吸窘迫、SpO₂ <90%、脱水或高危', to: 'admit' },
        ],
      },
      home: {
        title: '居家支持',
        end: true,
        level: 'green',
        rec: '吸净鼻腔，保证喂养；SpO₂ <90% 才给氧。不常规用支气管扩张剂、肾上腺素、激素、抗菌药和胸部物理治疗。交代返诊指征。',
      },
      admit: {
        title: '住院支持',
        end: true,
        level: 'amber',
        rec: '收住院，同样以支持为主：吸净鼻腔，保证喂养，补液；SpO₂ <90% 给氧，必要时经鼻高流量氧疗；监测呼吸暂停。',
      },
    },
  },
  {
    key: 'croup',
    title: '急性喉炎（格鲁布）处理路径',
    specialty: '儿科 / 急诊',
    summary: '按静息喉鸣和三凹征分度，决定地塞米松、雾化肾上腺素和气道准备。',
    updated: 'AAFP / Westley',
    refs: [{ cite: 'Smith DK, McDermott AJ, Sullivan JF. Croup: Diagnosis and Management. Am Fam Physician 2018' }],
    start: 'severity',
    nodes: {
      severity: {
        title: '严重程度',
        q: '静息时有喉鸣和三凹征吗？',
        note: '轻度：静息无喉鸣。中度：静息喉鸣，轻度三凹征。重度：静息喉鸣，明显三凹征或窘迫。即将呼吸衰竭：意识改变、发绀、疲惫。',
        options: [
          { label: '轻度：静息无喉鸣', to: 'mild' },
          { label: '中重度：静息有喉鸣，多伴三凹征', to: 'moderate' },
          { label: '即将呼吸衰竭：意识改变、发绀或疲惫', to: 'failure' },
        ],
      },
      mild: {
        title: '轻度喉炎',
        end: true,
        level: 'amber',
        rec: '口服地塞米松 0.6 mg/kg（或 0.15 mg/kg）1 次。让患儿保持安静。门诊处理，交代返诊指征。',
      },
      moderate: {
        title: '中重度喉炎',
        end: true,
        level: 'red',
        rec: '地塞米松 0.6 mg/kg + 雾化肾上腺素；低氧者给氧。至少观察 2–3 小时，防反跳。反应差或需重复雾化：收住院。',
      },
      failure: {
        title: '即将呼吸衰竭',
        end: true,
        level: 'red',
        rec: '立即给氧，雾化肾上腺素，地塞米松 0.6 mg/kg。准备气管插管，收入 ICU。',
      },
    },
  },
  {
    key: 'kawasaki',
    title: '川崎病诊断与治疗路径',
    specialty: '儿科 / 心血管',
    summary: '识别完全型和不完全型川崎病，及时用 IVIG 和阿司匹林保护冠状动脉。',
    updated: 'AHA',
    refs: [
      {
        cite: 'Diagnosis, Treatment, and Long-Term Management of Kawasaki Disease: A Scientific Statement for Health Professionals From the American Heart Association (2017)',
      },
    ],
    start: 'criteria',
    nodes: {
      criteria: {
        title: '川崎病标准',
        q: '发热 ≥5 天：符合川崎病标准吗？',
        note: '五项主征：结膜充血、唇及口腔改变、皮疹、四肢改变、颈部淋巴结 ≥1.5 cm。完全型：≥4 项；五项俱全时第 4 天即可诊断。不完全型：2–3 项，加实验室支持（CRP ≥30 mg/L 即 3.0 mg/dL、ESR 升高及补充指标）或冠脉超声异常。',
        options: [
          { label: '符合：完全型（≥4 项）或不完全型（2–3 项加佐证）', to: 'treat' },
          { label: '不符合', to: 'other' },
        ],
      },
      treat: {
        title: 'IVIG + 阿司匹林',
        end: true,
        level: 'red',
        rec: '尽量在发病 10 天内：IVIG 2 g/kg 单次输注 + 大剂量阿司匹林；之后改小剂量 3–5 mg/kg/日，用到随访超声正常。做冠脉超声，按 z 值分级，但不耽误治疗。输注后约 36 小时仍发热或再发热：第二剂 IVIG ± 激素或英夫利昔单抗。超过 10 天仍有炎症或冠脉改变，也要治疗。',
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '查找发热伴皮疹的其他原因。婴儿不明原因长期发热：做化验，反复评估，必要时做超声心动图。',
      },
    },
  },
  {
    key: 'ped_dka',
    title: '儿童糖尿病酮症酸中毒（DKA）路径',
    specialty: '儿科 / 内分泌 / 急诊',
    summary: '先查脑水肿征象，有就立即治疗不等影像；没有则先补液，再小剂量胰岛素。',
    updated: 'ISPAD / CPS',
    refs: [
      {
        cite: 'ISPAD Clinical Practice Consensus Guidelines 2022: Diabetic ketoacidosis and hyperglycemic hyperosmolar state；Canadian Paediatric Society: Current recommendations for management of paediatric diabetic ketoacidosis',
      },
    ],
    start: 'pk0',
    nodes: {
      pk0: {
        title: '有无脑水肿征象',
        q: '有脑水肿征象吗？',
        note: '征象：头痛、意识下降、心动过缓伴高血压、呼吸异常。**脑水肿死亡率约 25%，一有征象立即治疗**。',
        options: [
          { label: '有脑水肿征象', to: 'pk_edema' },
          { label: '无脑水肿征象', to: 'pk_standard' },
        ],
      },
      pk_edema: {
        title: '立即降颅压，不等影像',
        end: true,
        level: 'red',
        rec: '**立即治疗，不等影像：3% 盐水或甘露醇**。抬高头部，减慢补液，保护气道。稳定后做头颅 CT，收儿科 ICU。',
      },
      pk_standard: {
        title: '先补液，后胰岛素',
        end: true,
        level: 'amber',
        rec: '无休克者先给等渗盐水 10–20 mL/kg，20–30 分钟输入；休克者 20 mL/kg 尽快输入，每次输完重新评估，按需重复；余下缺失量约 24–48 小时补完。**补液满 1 小时后才用胰岛素，0.05–0.1 U/kg/h，绝不推注**；K >3.0 mmol/L 才能用，≤3.0 先补钾。血糖降到 14–17 mmol/L 加葡萄糖，胰岛素用到酮体清除。尽早补钾（无尿或血钾 >5.5 mmol/L 者暂缓），不用碳酸氢钠，持续监护。',
      },
    },
  },
  {
    key: 'neonatal_jaundice',
    title: '新生儿黄疸处理路径',
    specialty: '新生儿 / 儿科',
    summary: '按孕周、时龄和神经毒性危险因素查 AAP 2022 曲线，决定换血、光疗或随访。',
    updated: 'AAP 2022',
    refs: [
      {
        cite: 'Clinical Practice Guideline Revision: Management of Hyperbilirubinemia in the Newborn Infant 35 or More Weeks of Gestation (AAP, 2022)',
      },
    ],
    start: 'nj0',
    nodes: {
      nj0: {
        title: '对照治疗阈值',
        q: '经皮或血清胆红素对照 AAP 2022 时龄曲线，到了哪条阈值？',
        note: '按孕周选曲线（≥35 周适用）。神经毒性危险因素：孕周 <38 周、白蛋白 <30 g/L（3.0 g/dL）、同族免疫性溶血、G6PD 缺乏等；**除孕周外有任一条，改用更低的曲线**。',
        options: [
          { label: '达换血阈值，或有急性胆红素脑病征象', to: 'nj_exchange' },
          { label: '达光疗阈值', to: 'nj_photo' },
          { label: '低于光疗阈值', to: 'nj_follow' },
        ],
      },
      nj_exchange: {
        title: '换血',
        end: true,
        level: 'red',
        rec: '**换血**；同族免疫性溶血给 IVIG。强光疗不中断，收 NICU。',
      },
      nj_photo: {
        title: '强光疗',
        end: true,
        level: 'amber',
        rec: '强光疗，保证喂养和液体。**距换血阈值 34 µmol/L（2 mg/dL）以内即升级**：静脉补液，急查胆红素、血常规、白蛋白并交叉配血，每 2 小时查一次血清胆红素。停光疗后防反跳。',
      },
      nj_follow: {
        title: '随访复测',
        end: true,
        level: 'green',
        rec: '按孕周、危险因素和上升趋势安排复测。保证喂养，查溶血和 G6PD，教会家长识别黄疸加重。满 2 周仍黄疸、大便发白或尿色深者查直接胆红素，排除胆道闭锁。',
      },
    },
  },
  {
    key: 'intussusception',
    title: '肠套叠（小儿）处理路径',
    specialty: '儿科 / 小儿外科 / 急诊',
    summary: '首选超声找靶环征；稳定空气灌肠复位，穿孔、腹膜炎或复位失败手术。',
    updated: 'ACEP',
    refs: [
      { cite: 'American College of Emergency Physicians（ACEP）' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）肠套叠条目' },
    ],
    start: 'in0',
    nodes: {
      in0: {
        title: '有无腹膜炎/穿孔/休克',
        q: '有无腹膜炎/穿孔/休克？',
        note: '多为回结肠型，见于 6 个月至 3 岁。阵发性腹痛、呕吐、果酱样便三联征仅约 15–25% 齐全。**嗜睡可能是唯一表现**，不明原因精神萎靡的婴幼儿要想到。**首选超声**，见靶环征即可诊断。',
        options: [
          { label: '腹膜炎/穿孔/休克', to: 'in_surg' },
          { label: '稳定、无穿孔征', to: 'in_enema' },
        ],
      },
      in_enema: {
        title: '稳定 · 空气灌肠复位',
        end: true,
        level: 'amber',
        rec: '先补液，通知小儿外科待命。**首选影像引导下空气灌肠复位**。复位失败或有病理性诱发点，手术。复发（约 10%）而无腹膜炎者可再次灌肠复位；多次复发须查找病理性诱发点。复位后留院观察，再出现腹痛、呕吐立即复查超声。',
      },
      in_surg: {
        title: '腹膜炎/穿孔 → 手术',
        end: true,
        level: 'red',
        rec: '先补液复苏，胃管减压，给抗生素。**急诊手术：腹腔镜或开腹复位**，切除坏死肠段。有腹膜炎、穿孔或休克，绝不做灌肠复位；立即请小儿外科和麻醉到场，备血。',
      },
    },
  },
  {
    key: 'button_battery',
    title: '纽扣电池摄入（小儿）路径',
    specialty: '儿科 / 耳鼻喉 / 急诊',
    summary: '食管内电池是绝对急症，立即内镜取出，取出前给蜂蜜或硫糖铝；过食管且无症状可观察。',
    updated: 'ESPGHAN / NCPC',
    refs: [
      {
        cite: 'Diagnosis, Management, and Prevention of Button Battery Ingestion in Childhood: A European Society for Paediatric Gastroenterology Hepatology and Nutrition Position Paper (2021)；National Capital Poison Center: Button Battery Ingestion Triage and Treatment Guideline',
      },
    ],
    start: 'bb0',
    nodes: {
      bb0: {
        title: '电池位置',
        q: '电池在食管内，还是已过食管？（立即拍正侧位片）',
        note: '多见于 <3 岁。2 小时内即可造成碱性灼伤，取出后损伤仍会继续；可致瘘和狭窄。X 线正位见双环征，侧位见台阶征，据此与硬币区分。没人看见吞入也要想到：突然流涎、拒食、呛咳、喘鸣。',
        options: [
          { label: '食管内（嵌顿）', to: 'bb_eso' },
          { label: '已过食管入胃、无症状', to: 'bb_stomach' },
        ],
      },
      bb_stomach: {
        title: '已过食管 · 观察',
        end: true,
        level: 'amber',
        rec: '无症状可观察，连续拍片看是否下行。电池不下行、出现症状、同时吞入磁铁，或电池较大：内镜取出。告知家长，出现腹痛、呕吐、发热、呕血或黑便，立即返诊。',
      },
      bb_eso: {
        title: '食管内 → 立即内镜取出',
        end: true,
        level: 'red',
        rec: '**绝对急症，立即内镜取出，最好在 2 小时内**。**等待时给蜂蜜或硫糖铝 10 mL，每 10 分钟一次，共 3 次**；限 >12 月龄、吞入 12 小时内、能吞咽者，不得因此推迟取出。**超过 12 小时先做 CT，查血管损伤**。',
      },
    },
  },
];
