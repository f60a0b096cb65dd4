/*
 * Provides nine acute decision trees as constant data, running from pneumothorax to the CT
 * decision after head injury. Four of them chain two questions, with the first one sorting out
 * patients who need another route: tension pneumothorax goes straight to decompression, and a head
 * injury outside the rule's scope goes to clinical judgement without its risk factors being asked.
 * The remaining five give advice after one answer. Branches may meet again at a shared closing
 * node, and `level` grades the advice rather than identifying the branch, so two different
 * outcomes of one tree can both be red.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * The same history can end differently by wound in `tetanus_ppx`: three doses with the last 7
 * years ago gives `none` through the 10-year limit for clean wounds, but `vaccine` through the
 * 5-year limit for tetanus-prone ones. Fewer than three doses adds TIG only on the second route.
 * Both `paraquat` endings spell out the same poison-removal steps because a path reaches just one
 * of them, so edit them as a pair; SpO₂ 85% takes `no_oxygen`, 84% takes `min_oxygen`. For `hhs`,
 * Na 145 and glucose 40 mmol/L give 2 × 145 + 40 = 330, above the 320 limit, yet all four criteria
 * must hold.
 */
export const pneumothoraxToHeadInjury: readonly Pathway[] = [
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
        note: '高危特征：血流动力学不稳、明显低氧、双侧、有基础肺病、血气胸、年龄 ≥50 岁且大量吸烟。处理看症状，不看气胸大小。',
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
        rec: '收住院，给氧。通常置胸腔引流管，也可选择抽气。持续漏气或复发：请胸外科。',
      },
    },
  },
  {
    key: 'hhs',
    title: '高渗高血糖状态（HHS）处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '用四项标准确认 HHS，缓慢纠正高渗；以 DKA 为主者转 DKA 路径。',
    updated: '2024 ADA/EASD',
    refs: [{ cite: 'Hyperglycemic Crises in Adults With Diabetes: A Consensus Report (ADA/EASD, 2024)' }],
    start: 'criteria',
    nodes: {
      criteria: {
        title: 'HHS 四项标准',
        q: '四项标准都符合吗？',
        note: '①血糖 ≥33.3 mmol/L（600 mg/dL）。②有效渗透压 >320 mOsm/kg（2 × Na + 血糖，单位 mmol/L）。③无明显酮症：β-羟丁酸 <3.0 mmol/L 或尿酮 ≤2+。④无酸中毒：pH ≥7.3，HCO₃⁻ ≥15 mmol/L。',
        options: [
          { label: '符合 HHS', to: 'slow' },
          { label: '以 DKA 为主，或混合型', to: 'mixed' },
        ],
      },
      slow: {
        title: '缓慢纠正',
        end: true,
        level: 'red',
        rec: '①先输 0.9% 氯化钠；容量恢复后按校正钠改 0.45%；血糖降至约 13.9 mmol/L 加葡萄糖。②有尿且血钾 <5.2 mmol/L 即补钾；血钾 <3.3 mmol/L 暂不用胰岛素。③补液补钾后胰岛素 0.05 U/kg/h。④渗透压每小时下降 ≤3 mOsm/kg。治疗诱因，警惕血栓。',
      },
      mixed: {
        title: '转 DKA 路径',
        end: true,
        level: 'amber',
        rec: '按 DKA 路径处理。高渗明显者：充分补液后再用胰岛素，缓慢降低渗透压。',
      },
    },
  },
  {
    key: 'aortic_dissection',
    title: '急性主动脉夹层处理路径',
    specialty: '心血管 / 急诊 / 胸外',
    summary: '先控制心率和血压，再按 Stanford 分型决定急诊手术还是药物治疗。',
    updated: '2022 ACC/AHA',
    refs: [{ cite: '2022 ACC/AHA Guideline for the Diagnosis and Management of Aortic Disease' }],
    start: 'stanford',
    nodes: {
      stanford: {
        title: 'Stanford 分型',
        q: '升主动脉受累吗？',
        note: 'CTA 确诊，病情稳定者首选。未治疗者死亡率每小时增加 1–2%。不论分型，先降心率、降血压。',
        options: [
          { label: 'A 型：累及升主动脉', to: 'type_a' },
          { label: 'B 型：仅累及降主动脉', to: 'type_b' },
        ],
      },
      type_a: {
        title: 'A 型：急诊手术',
        end: true,
        level: 'red',
        rec: '立即请心外科，急诊手术。静脉用 β 受体阻滞剂：心率 60–80 次/分，收缩压 <120 mmHg；血压仍高加血管扩张剂。镇痛。',
      },
      type_b: {
        title: 'B 型：药物治疗',
        end: true,
        level: 'red',
        rec: '镇痛。静脉用 β 受体阻滞剂：心率 60–80 次/分，收缩压 <120 mmHg；有禁忌者用非二氢吡啶类钙通道阻滞剂。出现灌注不良、破裂、难治性疼痛或高血压、快速扩大：腔内修复或手术。',
      },
    },
  },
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
    key: 'mesenteric_ischemia',
    title: '急性肠系膜缺血处理路径',
    specialty: '消化 / 血管 / 外科',
    summary: '腹痛与体征不符立即做 CTA，按有无腹膜炎决定剖腹还是血运重建。',
    updated: 'WSES 2022',
    refs: [{ cite: 'Acute mesenteric ischemia: updated guidelines of the World Society of Emergency Surgery (2022)' }],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否怀疑肠缺血',
        q: '腹痛程度与体征不符，怀疑急性肠系膜缺血吗？',
        note: '腹痛重而体征轻，未排除前一律按急性肠系膜缺血处理。病因：动脉栓塞约 50%，动脉血栓 15–25%，静脉血栓 5–15%，其余为非闭塞性缺血。',
        options: [
          { label: '怀疑：立即做 CTA', to: 'peritonitis' },
          { label: '不怀疑', to: 'other' },
        ],
      },
      peritonitis: {
        title: '腹膜炎或肠坏死',
        q: '有腹膜炎或肠坏死征象吗？',
        note: '立即做 CTA，同时复苏、胃肠减压、用抗菌药和肝素。',
        options: [
          { label: '有', to: 'laparotomy' },
          { label: '没有', to: 'revascularize' },
        ],
      },
      laparotomy: {
        title: '急诊剖腹',
        end: true,
        level: 'red',
        rec: '立即剖腹：取栓或血运重建，切除坏死肠管。按损伤控制原则处理，计划二次探查。',
      },
      revascularize: {
        title: '尽早血运重建',
        end: true,
        level: 'red',
        rec: '尽早手术或腔内血运重建。非闭塞性缺血：经导管灌注罂粟碱。一出现腹膜炎，立即剖腹。',
      },
      other: {
        title: '查找其他急腹症',
        end: true,
        level: 'green',
        rec: '查找急腹症的其他原因。高危患者反复评估。',
      },
    },
  },
  {
    key: 'paraquat',
    title: '百草枯中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '百草枯中毒先控制给氧，再尽早清除毒物。',
    updated: '中毒综述 / 血液净化共识',
    refs: [
      { cite: 'Gawarammana IB, Buckley NA. Medical management of paraquat ingestion. Br J Clin Pharmacol 2011' },
      { cite: '血液净化急诊临床应用专家共识（2017）' },
    ],
    start: 'oxygen',
    nodes: {
      oxygen: {
        title: '氧合',
        q: 'SpO₂ 是多少？',
        note: '百草枯无解毒剂；高浓度给氧会加重毒性。先看氧合，再定是否给氧。',
        options: [
          { label: 'SpO₂ ≥85%（目标 85–88%）', to: 'no_oxygen' },
          { label: 'SpO₂ <85%（重度低氧）', to: 'min_oxygen' },
        ],
      },
      no_oxygen: {
        title: '不给氧，清除毒物',
        end: true,
        level: 'red',
        rec: 'SpO₂ <85% 才给氧，目标 85–88%，>88% 即减量停氧。尽早口服活性炭或漂白土，不洗胃。尽早活性炭血液灌流；中重度者每日数小时，持续 2–3 周。免疫抑制治疗证据弱，仅作备选。按服毒量和血、尿浓度判断预后。联系中毒中心。',
      },
      min_oxygen: {
        title: '最低限度给氧，清除毒物',
        end: true,
        level: 'red',
        rec: '用最低浓度的氧维持 SpO₂ 约 85–88%，>88% 即减量停氧。其余同样处理：尽早口服活性炭或漂白土，不洗胃；尽早活性炭血液灌流，中重度者每日数小时，持续 2–3 周；免疫抑制仅作备选；按服毒量和血、尿浓度判断预后；联系中毒中心。',
      },
    },
  },
  {
    key: 'hypercalcemia',
    title: '高钙血症（高钙危象）处理路径',
    specialty: '内分泌 / 急诊 / 肿瘤',
    summary: '按校正血钙和症状决定是否急诊降钙：先补容量，后用双膦酸盐。',
    updated: '内分泌学会 2023',
    refs: [
      {
        cite: 'Treatment of Hypercalcemia of Malignancy in Adults: An Endocrine Society Clinical Practice Guideline (2023)',
      },
    ],
    start: 'severity',
    nodes: {
      severity: {
        title: '血钙与症状',
        q: '校正血钙属于重度，或有症状吗？',
        note: '校正血钙：轻度 <3.0 mmol/L（12 mg/dL），中度 3.0–3.5，重度 >3.5 mmol/L（14 mg/dL）。先补容量，后用双膦酸盐。',
        options: [
          { label: '重度（>3.5 mmol/L）或有症状', to: 'urgent' },
          { label: '轻中度，无症状', to: 'watch' },
        ],
      },
      urgent: {
        title: '急诊降钙',
        end: true,
        level: 'red',
        rec: '①0.9% 氯化钠，尿量 ≥100 mL/h。②降钙素过渡，48–72 小时后失效。③唑来膦酸 4 mg 静滴 ≥15 分钟；肾功能不全慎用，CrCl <30 mL/min 相对禁忌。特殊情况用地舒单抗、糖皮质激素或透析。袢利尿剂只在补足容量后用于容量过负荷。治疗病因。',
      },
      watch: {
        title: '治疗病因，随访',
        end: true,
        level: 'green',
        rec: '治疗病因；避免噻嗪类和长期卧床；多饮水；随访血钙。通常不需急诊降钙。',
      },
    },
  },
  {
    key: 'tetanus_ppx',
    title: '破伤风暴露后预防路径',
    specialty: '急诊 / 预防 / 全科',
    summary: '按伤口类型和免疫史决定是否接种疫苗、是否加破伤风免疫球蛋白（TIG）。',
    updated: 'CDC/ACIP',
    refs: [
      {
        cite: 'Prevention of Pertussis, Tetanus, and Diphtheria with Vaccines in the United States: Recommendations of the ACIP (2018)',
      },
    ],
    start: 'wound',
    nodes: {
      wound: {
        title: '伤口类型',
        q: '伤口清洁，还是易感染破伤风？',
        note: '所有伤口先清创。易感染伤口：沾泥土、粪便或唾液，刺伤、挤压伤、火器伤、烧伤或冻伤，有坏死组织，开放性骨折。',
        options: [
          { label: '清洁小伤口', to: 'history_clean' },
          { label: '易感染破伤风的伤口', to: 'history_dirty' },
        ],
      },
      history_clean: {
        title: '免疫史（10 年界限）',
        q: '清洁小伤口：打过几针？末次多久前？',
        note: '只计含破伤风类毒素的疫苗；记不清按未接种处理。',
        options: [
          { label: '≥3 针，末次 <10 年', to: 'none' },
          { label: '≥3 针，末次 ≥10 年', to: 'vaccine' },
          { label: '<3 针或不清楚', to: 'vaccine' },
        ],
      },
      history_dirty: {
        title: '免疫史（5 年界限）',
        q: '易感染伤口：打过几针？末次多久前？',
        note: '只计含破伤风类毒素的疫苗；记不清按未接种处理。HIV 感染或严重免疫缺陷者，不论免疫史都用 TIG。',
        options: [
          { label: '≥3 针，末次 <5 年', to: 'none' },
          { label: '≥3 针，末次 ≥5 年', to: 'vaccine' },
          { label: '<3 针或不清楚', to: 'vaccine_tig' },
        ],
      },
      none: {
        title: '不需疫苗和 TIG',
        end: true,
        level: 'green',
        rec: '清创，交代伤口护理和返诊指征。',
      },
      vaccine: {
        title: '只打疫苗',
        end: true,
        level: 'amber',
        rec: '接种含破伤风类毒素疫苗，首选 Tdap，否则 Td。不用 TIG。基础免疫未完成者补全。',
      },
      vaccine_tig: {
        title: '疫苗 + TIG',
        end: true,
        level: 'red',
        rec: '接种疫苗，并肌注 TIG 250 U，换部位、换注射器。补全基础免疫。HIV 感染或严重免疫缺陷者伤口污染时，不论免疫史都用 TIG。',
      },
    },
  },
  {
    key: 'ct_head',
    title: '头部外伤 CT 决策（加拿大头部 CT 规则）',
    specialty: '急诊 / 神外',
    summary: '用加拿大头部 CT 规则决定轻型头部外伤是否需要做 CT。',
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
        rec: '按临床判断决定。多数需做 CT 或留观，请专科会诊。',
      },
    },
  },
];
