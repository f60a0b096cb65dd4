/*
 * Supplies the neurological decision trees as data for the combined emergency list. Every tree
 * asks one two-way question, and its first option leads to the red conclusion. The other option
 * leads to amber, except in wernicke, where it is green. Options refer to nodes by id, so the
 * sequence of entries inside nodes can differ from the sequence of options without changing the
 * route. An option's to and the matching node id have to be changed together, and the same holds
 * for start and the question node.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Uncertain findings are steered deliberately. An unreliable HINTS exam shares the central option
 * in vertigo, and cvst puts negative and undone imaging together because a normal plain CT
 * excludes nothing. In wernicke two of four criteria are enough: poor diet plus eye signs reaches
 * we_treat. The immunoglobulin doses agree across trees, as 0.4 g/kg/day for 5 days in mc_severe
 * equals the 2 g/kg total in gb_icu. For a 70 kg patient, the 15–20 mL/kg FVC limit means
 * 1050–1400 mL. Only spinal_epidural_abscess sets evidenceClass, matching its teaching-material
 * reference, so keep those fields consistent.
 */
export const neurology: readonly Pathway[] = [
  {
    key: 'gbs',
    title: '吉兰-巴雷综合征（GBS）路径',
    specialty: '神经 / 重症 / 急诊',
    summary: '急性上行性弛缓性瘫痪：盯 FVC 和 NIF，IVIG 或血浆置换，呼吸或球部受累收 ICU。',
    updated: 'Asbury 诊断标准',
    refs: [
      {
        cite: 'Asbury AK, Cornblath DR. Assessment of current diagnostic criteria for Guillain-Barré syndrome. Ann Neurol. 1990;27 Suppl:S21-S24.',
      },
      {
        cite: 'European Academy of Neurology/Peripheral Nerve Society Guideline on diagnosis and treatment of Guillain-Barré syndrome (2023)',
      },
    ],
    start: 'gb0',
    nodes: {
      gb0: {
        title: '呼吸与球部功能',
        q: '急性上行性弛缓性瘫痪：有呼吸或球部受累，或进展迅速吗？',
        note: '床旁查 FVC、NIF、吞咽和咳嗽力。**血气恶化是晚期表现，不要等它**。',
        options: [
          { label: '有：呼吸或球部受累，或进展迅速', to: 'gb_icu' },
          { label: '无：轻症、稳定', to: 'gb_ward' },
        ],
      },
      gb_icu: {
        title: '收 ICU，免疫治疗，备插管',
        end: true,
        level: 'red',
        rec: '收 ICU。**IVIG 总量 2 g/kg，分 5 天给，或血浆置换**：两者等效，绝不联用；激素无效。连续测 FVC 和 NIF；**FVC<15–20 mL/kg、NIF 减弱，或球部无力有误吸风险，即插管**，不等血气恶化。心电监护防自主神经紊乱，预防 VTE。',
      },
      gb_ward: {
        title: '住院监测',
        end: true,
        level: 'amber',
        rec: '收住院，每 6–8 h 测 FVC 和 NIF，心电监护。多数中重度患者同样用 IVIG 或血浆置换；一有进展即升级收 ICU。',
      },
    },
  },
  {
    key: 'vertigo',
    title: '急性眩晕（HINTS）处理路径',
    specialty: '神经 / 急诊 / 耳鼻喉',
    summary: '持续性急性眩晕用 HINTS 分中枢与外周；任一中枢征象按后循环卒中急查。',
    updated: 'HINTS',
    refs: [
      {
        cite: 'Kattah JC, et al. HINTS to diagnose stroke in the acute vestibular syndrome: three-step bedside oculomotor examination more sensitive than early MRI diffusion-weighted imaging. Stroke. 2009;40(11):3504-3510.',
      },
    ],
    start: 've0',
    nodes: {
      ve0: {
        title: 'HINTS 检查',
        q: '持续性急性前庭综合征：HINTS 提示中枢性吗？',
        note: '只用于眩晕持续 >24 h 者，其中约 25% 是后循环卒中；**位置性眩晕不用 HINTS**。中枢征象：甩头试验正常；眼震变向或垂直；眼偏斜；HINTS-Plus 另加新发单侧听力下降。',
        options: [
          { label: '任一中枢征象或新发听力下降（HINTS 做不可靠也选此项）', to: 've_central' },
          { label: '三项均为外周性', to: 've_peripheral' },
        ],
      },
      ve_central: {
        title: '按后循环卒中急查',
        end: true,
        level: 'red',
        rec: '**按后循环卒中急查**：MRI（早期 DWI 可假阴性）加 CTA 或 MRA，进入卒中路径。CT 只能排除出血，**CT 正常不能放行**。',
      },
      ve_peripheral: {
        title: '前庭神经炎',
        end: true,
        level: 'amber',
        rec: '按前庭神经炎处理：短期对症用药，尽早前庭康复，密切观察。体征改变或不典型，立即做影像。',
      },
    },
  },
  {
    key: 'mscc',
    title: '转移性脊髓压迫（MSCC）路径',
    specialty: '肿瘤 / 神经 / 骨科',
    summary: '肿瘤患者背痛伴神经症状：立即地塞米松，24 h 内全脊柱 MRI 和放疗，评估手术。',
    updated: 'NICE NG234',
    refs: [{ cite: 'NICE guideline NG234: Spinal metastases and metastatic spinal cord compression (2023)' }],
    start: 'ms0',
    nodes: {
      ms0: {
        title: '有无神经症状',
        q: '肿瘤患者背痛，伴神经症状、疑转移性脊髓压迫吗？',
        note: '神经症状：肢体无力、步态不稳、感觉平面、大小便障碍。**不要等到瘫痪才处理**。',
        options: [
          { label: '有神经症状', to: 'ms_urgent' },
          { label: '仅背痛', to: 'ms_pain' },
        ],
      },
      ms_urgent: {
        title: '激素、MRI、减压',
        end: true,
        level: 'red',
        rec: '**首次评估即给地塞米松 16 mg/日**（加 PPI；确定性治疗开始后 5–7 天内减停）。**24 h 内全脊柱 MRI**，MRI 禁忌做增强 CT。脊柱制动，镇痛。24 h 内放疗，按需手术减压固定；脊柱不稳、骨性压迫、放疗不敏感肿瘤或需活检者先手术。治疗时能否行走决定预后。',
      },
      ms_pain: {
        title: '同样紧急评估',
        end: true,
        level: 'amber',
        rec: '同样紧急评估：24 h 内全脊柱 MRI，镇痛，尽早转专科。一出现神经症状立即升级处理。',
      },
    },
  },
  {
    key: 'myasthenic_crisis',
    title: '重症肌无力危象处理路径',
    specialty: '神经 / 重症 / 急诊',
    summary: 'FVC 下降或球部无力收 ICU 支持，停溴吡斯的明，用血浆置换或 IVIG。',
    updated: 'MGFA',
    refs: [
      { cite: 'MGFA International Consensus Guidance for Management of Myasthenia Gravis，危象要点' },
      { cite: '背景阅读：Internet Book of Critical Care 重症肌无力危象章节' },
    ],
    start: 'mc0',
    nodes: {
      mc0: {
        title: '有无呼吸/球部受累',
        q: '有呼吸或球部受累吗（单次呼吸数数、FVC）？',
        note: '危险在呼吸衰竭和误吸。诱因：感染、手术、停药，以及氨基糖苷类、氟喹诺酮类、大环内酯类、β 阻滞剂、镁剂五类药。单次呼吸数数 <20 即预警，马上测 FVC 和 NIF。流涎、腹泻、瞳孔缩小、肌束颤动提示胆碱能危象，须鉴别。',
        options: [
          { label: '呼吸/球部受累、FVC 下降', to: 'mc_severe' },
          { label: '稳定、无呼吸受累', to: 'mc_mild' },
        ],
      },
      mc_mild: {
        title: '稳定 · 监测+免疫治疗',
        end: true,
        level: 'amber',
        rec: '收住院，床旁密切监测 FVC、NIF 和单次呼吸数数。处理诱因，停加重病情的药，可开始免疫治疗。FVC 降至 15–20 mL/kg 以下，或数数持续 <20，按危象处理。',
      },
      mc_severe: {
        title: '危象 → ICU+呼吸支持',
        end: true,
        level: 'red',
        rec: '收 ICU，**呼吸支持，按临床表现决定插管**，不等血气恶化。**危象期停用或减量溴吡斯的明**。**血浆置换（首选）或 IVIG 0.4 g/kg/日，共 5 天**，加激素。避开加重病情的药，治疗感染等诱因。',
      },
    },
  },
  {
    key: 'wernicke',
    title: 'Wernicke 脑病处理路径',
    specialty: '神经 / 急诊 / 营养',
    summary: '硫胺素缺乏，三联征齐全仅约 16%；疑诊即静脉硫胺素，先于任何葡萄糖。',
    updated: 'Caine 标准',
    refs: [
      {
        cite: "Caine D, et al. Operational criteria for the classification of chronic alcoholics: identification of Wernicke's encephalopathy (1997)；EFNS guidelines for diagnosis, therapy and prevention of Wernicke encephalopathy (2010)；StatPearls",
      },
    ],
    start: 'we0',
    nodes: {
      we0: {
        title: '是否疑 Wernicke',
        q: '高危患者有神经体征，达到 Caine 疑诊标准吗？',
        note: '病因是硫胺素缺乏。眼征、共济失调、意识障碍三联征齐全者仅约 16%，不要等齐。高危：长期饮酒、营养不良、减重手术后、妊娠剧吐、肿瘤。Caine 四条：膳食缺乏、眼征、小脑征、意识改变或轻度记忆障碍；满足 ≥2 条即疑诊，敏感度 85%。',
        options: [
          { label: '疑 Wernicke（高危/Caine≥2）', to: 'we_treat' },
          { label: '不符合', to: 'we_other' },
        ],
      },
      we_other: {
        title: '不符合',
        end: true,
        level: 'green',
        rec: '按相应路径查其他病因：低血糖、中毒、卒中、感染、肝性脑病。高危患者即使不符合标准，仍先给硫胺素再给葡萄糖；新出现眼征或共济失调，重新评估。',
      },
      we_treat: {
        title: '疑 Wernicke → 静脉硫胺素',
        end: true,
        level: 'red',
        rec: '**立即大剂量静脉硫胺素（如 500 mg 每日三次，用 2–3 天），先于葡萄糖或与其同时给**。同时纠正低镁，缺镁时硫胺素不起效。MRI 不得耽误治疗，影像正常也不停药。',
      },
    },
  },
  {
    key: 'hsv_encephalitis',
    title: '单纯疱疹病毒性脑炎处理路径',
    specialty: '感染 / 神经 / 急诊',
    summary: '发热、意识改变加局灶征；一怀疑就静脉阿昔洛韦，不等 PCR 结果。',
    updated: 'IDSA',
    refs: [
      {
        cite: 'The Management of Encephalitis: Clinical Practice Guidelines by the Infectious Diseases Society of America (2008)；Case Definitions, Diagnostic Algorithms, and Priorities in Encephalitis: Consensus Statement of the International Encephalitis Consortium (2013)',
      },
      { cite: '背景阅读：AMBOSS 单纯疱疹病毒性脑炎条目' },
    ],
    start: 'hs0',
    nodes: {
      hs0: {
        title: '是否疑 HSV 脑炎',
        q: '发热、意识改变，伴局灶征或抽搐，疑 HSV 脑炎吗？',
        note: '最常见的散发性致死性脑炎。发热、意识或行为改变加局灶征、抽搐，这一组合可与细菌性脑膜炎区分。脑脊液淋巴细胞和蛋白升高，可见红细胞。PCR 是诊断标准，但起病 72 h 内可假阴性。MRI 典型为颞叶病变，早期也可以正常。查 EEG 辅助判断。',
        options: [
          { label: '疑 HSV 脑炎', to: 'hs_treat' },
          { label: '不符合', to: 'hs_other' },
        ],
      },
      hs_other: {
        title: '不符合',
        end: true,
        level: 'amber',
        rec: '鉴别细菌性脑膜炎、自身免疫性脑炎、代谢性脑病、卒中和癫痫；做腰穿、影像和 EEG。放低经验性抗病毒加抗菌治疗的门槛：不能排除就先用，查明再停。',
      },
      hs_treat: {
        title: '疑 HSV 脑炎 → 立即阿昔洛韦',
        end: true,
        level: 'red',
        rec: '**立即静脉阿昔洛韦 10 mg/kg，每 8 h 一次**，不等腰穿、影像或 PCR。**首次 PCR 阴性但仍高度怀疑：继续用药，3–7 天后复查 PCR**。疗程 14–21 天，充分水化，监测肾功能。',
      },
    },
  },
  {
    key: 'cvst',
    title: '脑静脉窦血栓（CVST）处理路径',
    specialty: '神经 / 急诊 / 影像',
    summary: '以头痛为主，做 CT 或 MR 静脉造影；确诊即抗凝，出血性梗死也不例外。',
    updated: 'AHA/ESO',
    refs: [
      {
        cite: 'StatPearls；Diagnosis and Management of Cerebral Venous Thrombosis: A Scientific Statement From the American Heart Association (2024)；European Stroke Organization guideline for the diagnosis and treatment of cerebral venous thrombosis (2017)',
      },
    ],
    start: 'cv0',
    nodes: {
      cv0: {
        title: '影像是否证实',
        q: '疑脑静脉窦血栓，影像证实了吗？',
        note: '头痛最先出现、也最常见，可伴抽搐、局灶征、视乳头水肿；易误认作卒中、SAH 或肿瘤。危险因素：口服避孕药、妊娠和产褥期、易栓症、肿瘤、脱水、头面部或耳部感染。平扫 CT 常正常，不能据此排除；头痛新发、持续又找不到原因，要想到它。',
        options: [
          { label: 'CTV 或 MRV 证实 CVST', to: 'cv_dx' },
          { label: '影像阴性/未做', to: 'cv_image' },
        ],
      },
      cv_image: {
        title: '高度怀疑 → 静脉造影',
        end: true,
        level: 'amber',
        rec: '**急做 CTV，或 MRI 加 MRV（妊娠首选）**。平扫 CT 正常什么也排除不了。等待期间盯意识、抽搐和颅内压征象；一经证实，立即抗凝。',
      },
      cv_dx: {
        title: '证实 → 抗凝为基石',
        end: true,
        level: 'red',
        rec: '**抗凝是基石：LMWH 或静脉 UFH，有出血性梗死也要用**。控制颅内压和抽搐，清除感染灶。抗凝下仍恶化，考虑血管内取栓。稳定后改口服抗凝，并查易栓原因。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'spinal_epidural_abscess',
    title: '椎管硬膜外脓肿处理路径',
    specialty: '神经外科 / 感染 / 急诊',
    summary: '背痛、发热、神经缺损，齐全仅约 10–15%；全脊柱增强 MRI，有缺损急诊减压加抗生素。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、StatPearls 椎管硬膜外脓肿条目；学会指南层待补' }],
    start: 'se0',
    nodes: {
      se0: {
        title: '有无神经功能障碍',
        q: '背痛发热，伴神经功能缺损吗？',
        note: '多为金黄色葡萄球菌感染，脓肿压迫脊髓。高危：糖尿病、静脉吸毒。**三联征（背痛、发热、神经缺损）很少齐全**，神经缺损已是晚期。**CRP>10 mg/L 敏感度高**。**金标准是全脊柱增强 MRI**，不要只扫疼痛节段。',
        options: [
          { label: '有神经功能缺损/进展', to: 'se_surg' },
          { label: '神经完整、仅背痛发热', to: 'se_med' },
        ],
      },
      se_med: {
        title: '神经完整 · MRI+抗生素监测',
        end: true,
        level: 'amber',
        rec: '仍是急症：**急做增强 MRI**，留血培养。**神经完整且病原明确，才可单用静脉抗生素，并密切监测**（30–40% 失败）。万古霉素加三代或四代头孢，用 4–8 周；一出现缺损立即减压。',
      },
      se_surg: {
        title: '有神经缺损 → 急诊减压',
        end: true,
        level: 'red',
        rec: '**急诊椎板切除减压加引流**，同时静脉抗生素，覆盖 MRSA 和革兰阴性菌。缺损超过 24–36 h 常为永久性，不要等培养结果。术中留脓液培养，术后按药敏调整。',
      },
    },
  },
];
