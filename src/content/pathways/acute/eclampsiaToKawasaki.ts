/*
 * Declares six obstetric and paediatric emergency decision trees as plain data, with no logic of
 * its own. A reader of a tree begins at the node whose key equals `start`, shows its `q`, `note`
 * and `options`, and follows the chosen option's `to` to another key in the same `nodes` object.
 * Here each tree asks one question, so a single answer leads straight to a node with `end: true`,
 * where `level` gives the urgency and `rec` the advice. The links are bare strings, so renaming a
 * node key means changing each `to`, and possibly `start`, that names it.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node keys are scoped to their own pathway, so equal names need not mean equal content: `other`
 * under `pph` is a red treatment endpoint, while under `afe` and `kawasaki` it is a green prompt
 * to look for another cause. Options may fold several grades into one endpoint. In `croup`,
 * moderate and severe cases both go to `moderate`, and only imminent respiratory failure has its
 * own branch. In `kawasaki`, three principal features with a CRP of 4.0 mg/dL count as incomplete
 * disease with laboratory support and reach `treat`, the same endpoint as a complete case with
 * four features.
 */
export const eclampsiaToKawasaki: readonly Pathway[] = [
  {
    key: 'eclampsia',
    title: '子痫 / 重度子痫前期处理路径',
    specialty: '产科 / 急诊',
    summary: '按有无抽搐和严重表现，决定硫酸镁、降压和终止妊娠的时机。',
    updated: 'ACOG / WHO',
    refs: [
      { cite: 'ACOG Practice Bulletin No. 222: Gestational Hypertension and Preeclampsia (2020)' },
      { cite: 'WHO recommendations for prevention and treatment of pre-eclampsia and eclampsia (2011)' },
    ],
    start: 'features',
    nodes: {
      features: {
        title: '抽搐与严重表现',
        q: '妊娠期或产后高血压：有抽搐或严重表现吗？',
        note: '严重表现：血压 ≥160/110 mmHg；或子痫前期伴器官受累——血小板 <100×10⁹/L、肌酐升高、肝酶升高或右上腹痛、肺水肿、脑部或视觉症状。',
        options: [
          { label: '子痫：有抽搐', to: 'seizure' },
          { label: '重度子痫前期，无抽搐（如血压 ≥160/110 mmHg）', to: 'severe' },
          { label: '无严重表现', to: 'mild' },
        ],
      },
      seizure: {
        title: '子痫',
        end: true,
        level: 'red',
        rec: '保持气道通畅，侧卧。硫酸镁 4–6 g 静脉给药 15–30 分钟，随后 1–2 g/h；复发再给 2 g。硫酸镁无效或禁忌：用苯二氮䓬或左乙拉西坦。控制重度高血压。母体稳定后终止妊娠。警惕镁中毒，备好葡萄糖酸钙。',
      },
      severe: {
        title: '重度子痫前期',
        end: true,
        level: 'red',
        rec: '硫酸镁预防抽搐，用至产后 24 小时。血压持续 ≥160/110 mmHg：用一线降压药，目标收缩压 140–150、舒张压 90–100 mmHg。计划终止妊娠。',
      },
      mild: {
        title: '密切监测',
        end: true,
        level: 'amber',
        rec: '密切监测母胎，评估终止妊娠时机。一出现严重表现，立即升级处理。',
      },
    },
  },
  {
    key: 'pph',
    title: '产后出血（PPH）处理路径',
    specialty: '产科 / 急诊',
    summary: '边复苏边按 4T 找出血原因，对因止血。',
    updated: 'ACOG / WHO',
    refs: [
      { cite: 'ACOG Practice Bulletin No. 183: Postpartum Hemorrhage (2017)' },
      { cite: 'WHO recommendations for the prevention and treatment of postpartum haemorrhage (2012)' },
    ],
    start: 'cause',
    nodes: {
      cause: {
        title: '4T 病因',
        q: '产后出血：主要是哪一个 T？',
        note: '产后出血：产后 24 小时内 ≥1000 mL，或任何出血量伴低血容量表现，不论分娩方式。4T：Tone 宫缩乏力（约 80%）、Trauma 产道损伤、Tissue 组织残留、Thrombin 凝血障碍。立即开始复苏。',
        options: [
          { label: 'Tone：宫缩乏力', to: 'tone' },
          { label: 'Trauma / Tissue / Thrombin：损伤、残留或凝血障碍', to: 'other' },
        ],
      },
      tone: {
        title: '宫缩乏力',
        end: true,
        level: 'red',
        rec: '双手按摩子宫。宫缩剂依次用：先缩宫素，不可静脉推注；再用麦角新碱（高血压或子痫前期禁用）、卡前列素氨丁三醇（哮喘禁用）或米索前列醇。产后 3 小时内静脉用氨甲环酸 1 g。难治：球囊填塞、子宫动脉栓塞、压迫缝合或切除子宫。',
      },
      other: {
        title: '损伤、残留或凝血障碍',
        end: true,
        level: 'red',
        rec: '缝合裂伤，清除残留组织，补充凝血因子。产后 3 小时内静脉用氨甲环酸 1 g。持续复苏；难治时升级至介入或手术止血。',
      },
    },
  },
  {
    key: 'afe',
    title: '羊水栓塞（AFE）识别与处理',
    specialty: '产科 / 麻醉 / 重症',
    summary: '产时产后突发心肺衰竭，按临床表现识别羊水栓塞并立即支持复苏。',
    updated: 'SMFM',
    refs: [{ cite: 'SMFM Clinical Guidelines No. 9: Amniotic fluid embolism: diagnosis and management (2016)' }],
    start: 'triad',
    nodes: {
      triad: {
        title: '是否羊水栓塞',
        q: '产时或刚分娩后突发心肺衰竭，符合羊水栓塞吗？',
        note: '三联征：低氧、低血压、凝血障碍。临床排除性诊断，没有确诊化验。',
        options: [
          { label: '符合', to: 'resus' },
          { label: '不符合', to: 'other' },
        ],
      },
      resus: {
        title: '高质量支持复苏',
        end: true,
        level: 'red',
        rec: '心脏骤停：立即心肺复苏，子宫左移；未分娩且复苏无效，4–5 分钟内行围死亡期剖宫产。开放气道，吸 100% 氧，支持右心。尽早查凝血，启动大量输血，用氨甲环酸对抗 DIC。多学科 ICU 治疗，必要时 ECMO。',
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '排查突发衰竭的其他原因：肺栓塞、失血性休克、严重过敏反应、心源性、子痫、麻醉相关；转入相应路径。',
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
        note: '五项主征：结膜充血、唇及口腔改变、皮疹、四肢改变、颈部淋巴结 ≥1.5 cm。完全型：≥4 项；五项俱全时第 4 天即可诊断。不完全型：2–3 项，加实验室支持（CRP ≥3.0 mg/dL、ESR 升高及补充指标）或冠脉超声异常。',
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
];
