/*
 * Encodes nine trauma and environmental emergency pathways, from heat stroke to major burns, as
 * data to be walked from start to an end node. Most start nodes split patients by a danger sign or
 * threshold, and the red end nodes hold the immediate actions. The ct_head tree differs by first
 * asking whether its rule applies at all, so excluded patients go to judgement without being
 * scored. Milder end nodes often name the change that moves a patient to the severe branch, so
 * their wording depends on the sibling node's criteria. Double asterisks inside some strings set
 * off the critical instructions and belong to the stored text.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Parkland for 70 kg and 30% TBSA is 4 × 70 × 30 = 8400 mL, with 4200 mL due within 8 hours of
 * injury; arriving 2 hours late leaves 6 hours, or 700 mL/h. The formula appears in both mb0 and
 * mb_resus. Either compartment threshold suffices: pressure 28 with diastolic 55 leaves 27 mmHg,
 * which meets the 30 limit although 28 does not exceed 30. In ct_head, a 70-year-old who fits the
 * rule goes factors, then scan, on age alone; a 15-year-old goes to judgement. In cspine, one
 * failed NEXUS item is enough for cs_image, while cs_clear needs all of them met.
 */
export const INJURY_AND_ENVIRONMENT_PATHWAYS: readonly Pathway[] = [
  {
    key: 'heat_stroke',
    title: '热射病（重症中暑）处理路径',
    specialty: '急诊 / 重症',
    summary: '识别热射病，先降温后转运；热衰竭及时补液降温。',
    updated: '中国热射病专家共识',
    refs: [{ cite: '中国热射病诊断与治疗专家共识（2019）' }, { cite: '热射病急诊诊断与治疗专家共识（2021 版）' }],
    start: 'cns',
    nodes: {
      cns: {
        title: '是否热射病',
        q: '直肠温度 >40 ℃，且有中枢神经功能障碍吗？',
        note: '中枢表现：谵妄、抽搐、昏迷、共济失调。分经典型和劳力型。测直肠温度；测得晚可能假性偏低，有中枢表现仍按热射病处理。',
        options: [
          { label: '是：热射病（>40 ℃ 且有中枢症状）', to: 'cool' },
          { label: '否：热衰竭或早期中暑', to: 'exhaustion' },
        ],
      },
      cool: {
        title: '先降温，后转运',
        end: true,
        level: 'red',
        rec: '立即冷水浸泡（约 10 ℃），降温可达 0.35 ℃/分钟；力争 30 分钟内直肠温度 <39 ℃，达到即停。不能浸泡：蒸发降温或冰敷。补液，处理横纹肌溶解、AKI、DIC 和抽搐。不用退热药和丹曲林。',
      },
      exhaustion: {
        title: '热衰竭',
        end: true,
        level: 'amber',
        rec: '移到阴凉处休息，补液补电解质，降温。一出现中枢症状，立即按热射病处理。',
      },
    },
  },
  {
    key: 'ct_head',
    title: '头部外伤 CT 决策（加拿大头部 CT 规则）',
    specialty: '急诊 / 神外',
    summary: '颅脑外伤、脑外伤：用加拿大头部 CT 规则决定轻型头部外伤是否需要做 CT。',
    updated: 'Canadian CT Head Rule',
    refs: [{ cite: 'Stiell IG, et al. The Canadian CT Head Rule for patients with minor head injury. Lancet 2001' }],
    start: 'criteria',
    nodes: {
      criteria: {
        title: '规则是否适用',
        q: '这位患者能用本规则吗？',
        note: '适用：伤后 24 小时内 GCS 13–15，并有意识丧失、遗忘或他人目睹的定向障碍。不适用：年龄 <16 岁、抗凝或出血性疾病、伤后抽搐、明显开放或凹陷骨折、局灶体征、生命体征不稳。',
        options: [
          { label: '适用：GCS 13–15，伤后 24 小时内', to: 'factors' },
          { label: '不适用', to: 'judgement' },
        ],
      },
      factors: {
        title: '危险因素',
        q: '有任一危险因素吗？',
        note: '高危：伤后 2 小时 GCS <15；疑开放或凹陷性颅骨骨折；颅底骨折征；呕吐 ≥2 次；年龄 ≥65 岁。中危：逆行性遗忘 >30 分钟；危险机制（行人被撞、被甩出车外、从 >3 英尺（约 0.9 m）或 >5 级台阶跌落）。',
        options: [
          { label: '有任一项', to: 'scan' },
          { label: '都没有', to: 'no_scan' },
        ],
      },
      scan: {
        title: '做头颅 CT',
        end: true,
        level: 'red',
        rec: '立即做头颅 CT。有高危因素者重点排除需神经外科处理的损伤。',
      },
      no_scan: {
        title: '通常不需 CT',
        end: true,
        level: 'green',
        rec: '观察，交代脑震荡注意事项和返诊指征。',
      },
      judgement: {
        title: '不用本规则',
        end: true,
        level: 'amber',
        rec: '先稳定生命体征。GCS <15、伤后抽搐、局灶体征或疑颅骨骨折者，立即做头颅 CT。抗凝或出血性疾病者无以上表现也尽快做，争取在伤后 8 小时内。其余儿童用 PECARN 规则；成人按临床判断决定，多数需做 CT 或留观，请专科会诊。',
      },
    },
  },
  {
    key: 'compartment_syndrome',
    title: '急性骨筋膜室综合征处理路径',
    specialty: '骨科 / 创伤 / 急诊',
    summary: '与伤情不符的剧痛、被动牵拉痛或测压达标，急诊筋膜切开；可疑者反复评估。',
    updated: 'AAOS / BOA 创伤标准',
    refs: [
      {
        cite: 'American Academy of Orthopaedic Surgeons: Management of Acute Compartment Syndrome Clinical Practice Guideline (2018)',
      },
      {
        cite: 'British Orthopaedic Association Standard for Trauma (BOAST): Diagnosis and Management of Compartment Syndrome of the Limbs',
      },
    ],
    start: 'cp0',
    nodes: {
      cp0: {
        title: '体征或测压',
        q: '体征支持骨筋膜室综合征，或测压达到阈值吗？',
        note: '体征：与伤情不符的剧痛、被动牵拉痛、肿胀发硬。**苍白、无脉、瘫痪是晚期表现，绝不等它们**。测压阈值：筋膜室压 >30 mmHg，或舒张压减筋膜室压 ≤30 mmHg。',
        options: [
          { label: '是：体征支持，或测压达标（筋膜室压 >30，或压差 ≤30 mmHg）', to: 'cp_fasciotomy' },
          { label: '可疑，不能确定', to: 'cp_watch' },
        ],
      },
      cp_fasciotomy: {
        title: '急诊筋膜切开',
        end: true,
        level: 'red',
        rec: '**急诊切开所有受累筋膜室**，缺血 4–6 小时后不可逆。术前去除束缚，患肢与心脏同高，镇痛，纠正低血压。术后盯横纹肌溶解、肾损伤和高钾血症。',
      },
      cp_watch: {
        title: '去束缚，反复评估',
        end: true,
        level: 'amber',
        rec: '去除所有束缚，患肢与心脏同高，不抬高也不放低，镇痛，反复评估；高危或昏迷者测压。加重或压差 ≤30 mmHg，立即筋膜切开。',
      },
    },
  },
  {
    key: 'altitude_illness',
    title: '急性高原病处理路径',
    specialty: '急诊 / 环境损伤',
    summary: '高原反应、高原肺水肿、高原脑水肿：分清 HACE、HAPE 和 AMS；前两者立即下撤并吸氧用药，AMS 停止上升。',
    updated: 'WMS / CDC',
    refs: [
      {
        cite: 'Wilderness Medical Society Clinical Practice Guidelines for the Prevention, Diagnosis, and Treatment of Acute Altitude Illness: 2024 Update；CDC Yellow Book: High-Altitude Travel and Altitude Illness',
      },
    ],
    start: 'ai0',
    nodes: {
      ai0: {
        title: '高原病类型',
        q: '快速升到 2500 m 以上后发病，是哪一型？',
        note: '**最要紧的是停止上升并下撤**。',
        options: [
          { label: 'HACE（脑水肿）：共济失调、意识改变', to: 'ai_hace' },
          { label: 'HAPE（肺水肿）：静息气促、低氧', to: 'ai_hape' },
          { label: 'AMS（急性高山病）：头痛、恶心、乏力', to: 'ai_ams' },
        ],
      },
      ai_hace: {
        title: 'HACE：立即下撤加地塞米松',
        end: true,
        level: 'red',
        rec: '**立即下撤**。地塞米松先 8 mg，之后 4 mg 每 6 小时。吸氧，用便携式高压袋。',
      },
      ai_hape: {
        title: 'HAPE：立即下撤加吸氧',
        end: true,
        level: 'red',
        rec: '**立即下撤 ≥1000 m**，减少用力。吸氧至 SpO₂>90%。硝苯地平（速释 10 mg，之后缓释 30 mg 每 12 小时）或 PDE5 抑制剂；不能下撤用高压袋。不用利尿剂或乙酰唑胺。合并 HACE 加地塞米松。',
      },
      ai_ams: {
        title: 'AMS：停止上升',
        end: true,
        level: 'amber',
        rec: '停止上升，休息，补液，非阿片类镇痛。乙酰唑胺 250 mg 每日两次，可加地塞米松。不好转就下撤 500–1000 m 并吸氧。',
      },
    },
  },
  {
    key: 'hypothermia',
    title: '意外低体温处理路径',
    specialty: '急诊 / 环境损伤 / 重症',
    summary: '按核心体温分级复温；全程动作轻柔，防止诱发室颤；复温之前不宣告死亡。',
    updated: 'WMS',
    refs: [
      {
        cite: 'Wilderness Medical Society Clinical Practice Guidelines for the Out-of-Hospital Evaluation and Treatment of Accidental Hypothermia: 2019 Update',
      },
      { cite: '背景阅读：MSD 诊疗手册（专业版）、WikEM 低体温条目' },
    ],
    start: 'hy0',
    nodes: {
      hy0: {
        title: '核心温度分级',
        q: '核心温度分级？',
        note: '核心温度 <35 ℃ 即低体温：轻度 32–35 ℃，中度 28–32 ℃，重度 <28 ℃，极重度 <24 ℃。心电图可见 Osborn 波、心动过缓、间期延长。**动作轻柔，粗暴搬动可诱发室颤**。查诱因：酒精、药物、外伤、脓毒症、低血糖、甲减。',
        options: [
          { label: '重度 <28℃ / 不稳定 / 骤停', to: 'hy_severe' },
          { label: '中度 28–32℃', to: 'hy_mod' },
          { label: '轻度 32–35℃（寒战）', to: 'hy_mild' },
        ],
      },
      hy_mild: {
        title: '轻度 · 被动外部复温',
        end: true,
        level: 'amber',
        rec: '**被动外部复温**：脱掉湿衣，擦干，保温隔热，清醒者给温热饮料。连续测核心体温；体温不升、寒战停止或意识变差，立即升级为主动外部复温。',
      },
      hy_mod: {
        title: '中度 · 主动外部复温',
        end: true,
        level: 'amber',
        rec: '**主动外部复温，先暖躯干**，不先暖四肢。吸入 40–45 ℃ 温湿氧气，输温热液体。平卧，轻搬，持续心电监护；体温继续下降或循环不稳，按重度处理。',
      },
      hy_severe: {
        title: '重度/骤停 → 核心复温/ECMO',
        end: true,
        level: 'red',
        rec: '**体内核心复温**。**不稳定或骤停：ECMO 或体外循环是标准**，尽早送有条件的中心。骤停者 CPR 不中断，**复温到 32 ℃ 前不宣告死亡：「人未暖，不言死」**。',
      },
    },
  },
  {
    key: 'cspine',
    title: '颈椎清除（NEXUS/加拿大）路径',
    specialty: '急诊 / 创伤 / 影像',
    summary: 'NEXUS 五条全部满足，不用影像即可清除颈椎；任一条不满足，做颈椎 CT。',
    updated: 'NEXUS / CCR',
    refs: [
      {
        cite: 'Hoffman JR, et al. Validity of a set of clinical criteria to rule out injury to the cervical spine in patients with blunt trauma. N Engl J Med. 2000;343(2):94-99；Stiell IG, et al. The Canadian C-spine rule for radiography in alert and stable trauma patients. JAMA. 2001;286(15):1841-1848.',
      },
    ],
    start: 'cs0',
    nodes: {
      cs0: {
        title: '能否临床清除颈椎',
        q: '钝性外伤患者，能临床清除颈椎吗？',
        note: '清除前一直制动。**NEXUS 五条须全满足：无中线压痛、无局灶缺损、GCS 15、无酒精或药物影响、无分散注意的外伤**（敏感度约 99%）。**加拿大规则只用于清醒且稳定者**：高危为 ≥65 岁、危险机制或肢体麻木；无高危且有低危因素（如能行走、无中线压痛），再看能否主动向左右各转颈 45°。',
        options: [
          { label: '有任一高危/NEXUS 任一阳性', to: 'cs_image' },
          { label: '满足全部低危标准', to: 'cs_clear' },
        ],
      },
      cs_clear: {
        title: '满足低危 → 临床清除',
        end: true,
        level: 'green',
        rec: '**临床清除，不做影像**，取下颈托。取下后再查一次颈部活动和四肢感觉、肌力。仍有疑虑，或新出现颈痛、麻木、无力，重新制动并评估，必要时做 CT。',
      },
      cs_image: {
        title: '任一阳性 → 颈椎 CT',
        end: true,
        level: 'amber',
        rec: '**继续制动，做颈椎 CT**，不用平片代替。有神经缺损或疑韧带损伤，加做 MRI。CT 异常或有缺损，立即请脊柱外科；结果出来前不取颈托，轴线翻身。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'electrical_injury',
    title: '电击伤处理路径',
    specialty: '急诊 / 烧伤 / 重症',
    summary: '触电。高压、心电图异常或肌红蛋白尿：监护加大量补液；低压无症状且心电图正常可离院。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、StatPearls 电击伤条目；未引用学会指南' }],
    start: 'ei0',
    nodes: {
      ei0: {
        title: '高压 / ECG 异常 / 肌红蛋白尿',
        q: '有高压电击、ECG 异常、心律失常或肌红蛋白尿吗？',
        note: '危险：心律失常、神经损伤、深部组织损伤、骨筋膜室综合征、横纹肌溶解。皮肤伤口小，不代表深部损伤轻。≥1000 V 为高压。人人做心电图，查 CK、肌红蛋白和肾功能；别漏掉坠落造成的外伤。',
        options: [
          { label: '高压 / ECG 异常 / 心律失常 / 肌红蛋白尿 / 明显烧伤', to: 'ei_admit' },
          { label: '低压、无症状、ECG 正常', to: 'ei_dc' },
        ],
      },
      ei_dc: {
        title: '低压无症状 · 可离院',
        end: true,
        level: 'amber',
        rec: '低压电击、无症状，且心电图和查体均正常：**不用长时间监护，可离院**，安排随访。告知返诊指征：心悸、晕厥、胸痛、肢体肿痛或麻木、尿色变深。任一项存疑就留观。',
      },
      ei_admit: {
        title: '高压/异常 → 监护+补液',
        end: true,
        level: 'red',
        rec: '收院。**心电监护至少 24 小时；高压者监护到末次心律失常后 48 小时**。横纹肌溶解大量补液，**尿量目标约 1.5–2 mL/kg/h**。按需筋膜切开或焦痂切开，联系烧伤中心。',
      },
    },
  },
  {
    key: 'drowning',
    title: '溺水处理路径',
    specialty: '急诊 / 重症 / 儿科',
    summary: '缺氧是主要损伤，通气第一，不做海姆立克；有症状吸氧或插管，无症状观察 4–8 小时。',
    updated: 'AHA / ILCOR',
    refs: [
      {
        cite: '2024 American Heart Association and American Academy of Pediatrics Focused Update on Special Circumstances: Resuscitation Following Drowning；ILCOR Consensus on Science With Treatment Recommendations: Drowning',
      },
    ],
    start: 'dr0',
    nodes: {
      dr0: {
        title: '有无症状/缺氧',
        q: '溺水后有症状或缺氧吗？',
        note: '**缺氧是主要损伤**。**先给氧、先通气**：无呼吸者先做人工呼吸，再按压。**不控水，不做腹部冲击**，以免耽误通气、引起呕吐和误吸。有外伤征象才上颈托。查诱因：癫痫、心律失常、酒精、药物、外伤。问清淹没时间和水温。',
        options: [
          { label: '有症状 / 需吸氧 / 意识或呼吸异常', to: 'dr_symp' },
          { label: '完全无症状、查体与血氧正常', to: 'dr_obs' },
        ],
      },
      dr_obs: {
        title: '无症状 · 观察 4–8h',
        end: true,
        level: 'amber',
        rec: '**观察约 4–8 小时**，反复听肺、测呼吸频率和血氧。全程正常可离院，嘱有人陪同。出现咳嗽、气促、啰音等呼吸症状，或血氧下降，收院；告知离院后气促、发热立即返诊。',
      },
      dr_symp: {
        title: '有症状/缺氧 → 吸氧±插管',
        end: true,
        level: 'red',
        rec: '吸氧，维持 SpO₂>94%；不够用 CPAP 或 BiPAP。**气道无保护或持续缺氧：插管，加 PEEP**。脱湿衣，复温，收 ICU。胃管减压，查血气和胸片，处理外伤和诱因。',
      },
    },
  },
  {
    key: 'major_burn',
    title: '大面积烧伤(Parkland)路径',
    specialty: '急诊 / 烧伤 / 重症',
    summary: '气道第一，吸入性损伤早插管；九分法估面积，Parkland 补液按尿量调，转烧伤中心。',
    updated: 'ABA / ABLS',
    refs: [{ cite: 'American Burn Association（ABA）: Advanced Burn Life Support (ABLS) Course Provider Manual' }],
    start: 'mb0',
    nodes: {
      mb0: {
        title: '有无气道/吸入性损伤危险',
        q: '有无气道/吸入性损伤危险？',
        note: '面积（TBSA）用九分法，儿童用 Lund-Browder 图；一度烧伤不计。**Parkland：4 mL × 体重 kg × %TBSA 乳酸林格液，从受伤起算 24 小时，前 8 小时输一半**。尿量目标：成人 0.5 mL/kg/h；<30 kg 儿童 1 mL/kg/h，另加含糖维持液。',
        options: [
          { label: '吸入性损伤征象（面/口烧伤、声嘶喘鸣、碳末痰、密闭空间）', to: 'mb_airway' },
          { label: '无气道危险、按 TBSA 复苏', to: 'mb_resus' },
        ],
      },
      mb_resus: {
        title: '无气道危险 · Parkland 复苏',
        end: true,
        level: 'amber',
        rec: '估算 TBSA，**按 Parkland 补液：4 mL × 体重 kg × %TBSA，前 8 小时输一半**，从受伤起算；<30 kg 儿童另加含糖维持液。置导尿管，按尿量调速。环形焦痂切开减压。充分镇痛，预防破伤风。按 ABA 标准转烧伤中心，途中保温。',
      },
      mb_airway: {
        title: '吸入性损伤 → 早期插管',
        end: true,
        level: 'red',
        rec: '**面或口烧伤、声嘶、喘鸣、碳末痰、密闭空间受伤：早期插管**，水肿加重后会插不进。吸 100% 氧，想到 CO 和氰化物中毒。同时按 Parkland 复苏，转烧伤中心。',
      },
    },
  },
];
