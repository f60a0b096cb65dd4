/*
 * Supplies decision trees for poisonings, overdoses and drug reactions as static data that a
 * reader of the array walks from start through options to an end node. The usual shape is one
 * severity or recognition question that separates urgent treatment from observation or another
 * diagnosis; paracetamol adds a second step, because the nomogram applies only once the ingestion
 * time is known. End nodes have no outgoing options, so when a watched patient worsens, the move
 * to stronger treatment is written in the rec text rather than linked. The type import is erased
 * at compile time.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Entries with evidenceClass 'teaching' also carry the matching teaching wording in updated, so
 * change both together. Read note along with the labels: lithium above 5.0 mmol/L counts as severe
 * through the note, though the label does not list it. Paired units must move together, as with
 * iron at 500 µg/dL and 90 µmol/L. Dose caps override the per-weight or per-gram sum: 3 g of
 * isoniazid calls for 3 g of pyridoxine, but 8 g stops at 5 g for the first dose. At 60 kg, lipid
 * emulsion is a 90 mL bolus, then 15 mL/min, within about 720 mL total.
 */
export const DRUG_TOXICITY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'apap_tox',
    title: '对乙酰氨基酚中毒处理路径',
    specialty: '急诊 / 中毒',
    summary: '扑热息痛过量：按服药时间和 Rumack-Matthew 列线图决定是否用 N-乙酰半胱氨酸（NAC）。',
    updated: 'Rumack-Matthew / NAC',
    refs: [
      { cite: 'Rumack BH, Matthew H. Acetaminophen poisoning and toxicity. Pediatrics 1975' },
      {
        cite: 'Dart RC, et al. Management of Acetaminophen Poisoning in the US and Canada: A Consensus Statement. JAMA Netw Open 2023',
      },
    ],
    start: 'timing',
    nodes: {
      timing: {
        title: '服药时间',
        q: '服药时间明确，能用列线图吗？',
        note: '单次急性服药 ≥150 mg/kg 有中毒风险。活性炭只在早期用。血药浓度须在服药 ≥4 小时后抽血。',
        options: [
          { label: '时间明确，服药 ≥4 小时后已测浓度', to: 'nomogram' },
          { label: '时间不明、分次服药、服药已超过 24 小时，或达中毒剂量而服药后 8 小时内拿不到浓度', to: 'empiric' },
        ],
      },
      nomogram: {
        title: 'Rumack-Matthew 列线图',
        q: '浓度在治疗线的哪一侧？',
        note: '治疗线：4 小时 150 µg/mL（993 µmol/L），降至 24 小时 4.7 µg/mL。仅用于时间明确的单次急性服药。低于治疗线但有症状或肝损伤：核对服药时间，仍启动 NAC。',
        options: [
          { label: '在治疗线上或以上（4 小时 ≥150 µg/mL）', to: 'nac' },
          { label: '低于治疗线，且无症状', to: 'no_nac' },
        ],
      },
      nac: {
        title: '启动 NAC',
        end: true,
        level: 'red',
        rec: '立即用 NAC：静脉 21 小时方案或口服 72 小时方案，就诊晚也要用；疗程结束时肝损伤未好转或仍测得出药物者继续用。随访肝功能、INR 和肾功能。符合 King’s College 标准者转肝移植中心。',
      },
      no_nac: {
        title: '通常不需 NAC',
        end: true,
        level: 'green',
        rec: '可出院，交代返诊指征；故意过量者先做精神科评估。缓释片须先测 4、6、8 小时浓度再定。',
      },
      empiric: {
        title: '经验性 NAC',
        end: true,
        level: 'red',
        rec: '尽早开始 NAC，随访血药浓度和肝功能。出现肝损伤、酸中毒、凝血障碍或脑病，收入 ICU。',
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
        rec: '先通气给氧。成人 0.4–2 mg 静注；无静脉通路时鼻喷 4 mg 或 0.4 mg 肌注，每 2–3 分钟可重复；儿童按儿童急救剂量卡。滴定到恢复自主呼吸，不求完全清醒；累计 10 mg 无效，重新考虑诊断。已知依赖者从 0.04–0.1 mg 起。美沙酮或缓释阿片：重复给药，或每小时泵入有效推注量的约 2/3。至少观察数小时。',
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
    key: 'benzo_od',
    title: '苯二氮䓬（镇静催眠药）过量路径',
    specialty: '急诊 / 中毒',
    summary: '安眠药中毒、安定中毒：区分单纯与混合过量，以支持治疗为主，严格限制氟马西尼。',
    updated: '氟马西尼说明书 / Medscape',
    refs: [{ cite: '氟马西尼注射液说明书；Medscape: Benzodiazepine Toxicity' }],
    start: 'type',
    nodes: {
      type: {
        title: '单纯还是混合过量',
        q: '中枢抑制：是单纯苯二氮䓬过量，还是混合过量或有呼吸抑制？',
        note: '单纯过量通常保留呼吸驱动，很少致死。呼吸抑制明显，提示合并服用其他药物。',
        options: [
          { label: '有呼吸抑制，或混合、不明过量', to: 'support' },
          { label: '单纯过量或医源性，无呼吸抑制（无依赖才考虑氟马西尼）', to: 'flumazenil' },
        ],
      },
      support: {
        title: '支持治疗',
        end: true,
        level: 'red',
        rec: '保护气道，给氧，必要时机械通气，监护至清醒。处理合并药物：阿片类用纳洛酮。一般不用氟马西尼，以免诱发抽搐或心律失常。',
      },
      flumazenil: {
        title: '谨慎用氟马西尼',
        end: true,
        level: 'amber',
        rec: '多数只需观察：≥6 小时无症状可出院；自服中毒者做精神科评估。需要时小剂量滴定氟马西尼，警惕再次镇静。一旦抽搐：停用氟马西尼，静脉用苯二氮䓬。有依赖、癫痫或合服三环类者禁用。',
      },
    },
  },
  {
    key: 'salicylate_tox',
    title: '水杨酸（阿司匹林）中毒处理路径',
    specialty: '急诊 / 中毒',
    summary: '识别水杨酸中毒，碱化尿液，按 EXTRIP 标准决定透析。',
    updated: 'ACMT / EXTRIP',
    refs: [
      { cite: 'ACMT Guidance Document: Management Priorities in Salicylate Toxicity' },
      {
        cite: 'Juurlink DN, et al. Extracorporeal Treatment for Salicylate Poisoning: Systematic Review and Recommendations From the EXTRIP Workgroup. Ann Emerg Med 2015',
      },
    ],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否水杨酸中毒',
        q: '疑似水杨酸（阿司匹林）中毒，且有混合性酸碱失衡吗？',
        note: '中毒剂量 ≥150 mg/kg。典型：呼吸性碱中毒合并高阴离子间隙代谢性酸中毒。无特效解毒剂；连续测水杨酸浓度和血气。',
        options: [
          { label: '确诊或高度怀疑', to: 'treat' },
          { label: '怀疑程度低', to: 'monitor' },
        ],
      },
      treat: {
        title: '碱化 + 评估透析',
        end: true,
        level: 'red',
        rec: '补液；纠正低钾，否则尿液碱化不了；意识改变者血糖正常也给葡萄糖；尽早用活性炭。碳酸氢钠 1–2 mmol/kg 后持续输注：尿 pH 7.5–8.0，血 pH ≤7.55；禁用乙酰唑胺。尽量不插管；必须插管者保持过度通气。血液透析（EXTRIP）：浓度 >100 mg/dL（1000 mg/L，急性）或 >60 mg/dL（600 mg/L，慢性）、意识改变、抽搐或脑水肿、肺水肿需给氧、肾衰竭、难治性酸中毒或病情恶化。',
      },
      monitor: {
        title: '连续监测',
        end: true,
        level: 'amber',
        rec: '监护，连续测水杨酸浓度和血气。出现症状或浓度上升，按中毒处理。就诊早者给单剂活性炭。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'tca_tox',
    title: '三环类抗抑郁药中毒处理路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '用心电图判断三环类心脏毒性，决定碳酸氢钠还是监测。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: 'StatPearls. Tricyclic Antidepressant Toxicity' }],
    start: 'qrs',
    nodes: {
      qrs: {
        title: '心脏毒性',
        q: '有心脏毒性或 QRS 增宽吗？',
        note: '钠通道阻滞使 QRS 增宽：>100 ms 预示抽搐，>160 ms 预示室性心律失常；aVR 见 R′ 波。可有抗胆碱表现、低血压、抽搐、昏迷。看心电图，血药浓度意义小。',
        options: [
          { label: '有：QRS >100 ms、室性心律失常、低血压，或抽搐、昏迷', to: 'bicarb' },
          { label: '无心脏毒性，清醒', to: 'monitor' },
        ],
      },
      bicarb: {
        title: '碳酸氢钠',
        end: true,
        level: 'red',
        rec: '碳酸氢钠 1–2 mmol/kg 静注，重复至 QRS 变窄，血 pH 7.50–7.55。抽搐用苯二氮䓬，不用苯妥英；合服苯二氮䓬者不用氟马西尼。低血压：晶体液，再用直接作用的升压药。碳酸氢钠无效的心律失常用利多卡因；不用 Ia、Ic 类、β 受体阻滞剂和胺碘酮。难治：脂肪乳或 ECMO。禁用毒扁豆碱。',
      },
      monitor: {
        title: '心电和神经监测',
        end: true,
        level: 'amber',
        rec: '监测心电和神经状态，反复做心电图，毒性可迟发。就诊早且气道安全：活性炭 1 g/kg。一出现 QRS 增宽、抽搐或低血压，立即升级处理。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'ccb_bb_tox',
    title: '钙通道 / β受体阻滞剂中毒路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '按心动过缓和低血压的轻重，决定高剂量胰岛素等强化治疗还是监测。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: 'StatPearls. Calcium Channel Blocker Toxicity; Beta-Blocker Toxicity' }],
    start: 'severity',
    nodes: {
      severity: {
        title: '严重程度',
        q: '心动过缓伴低血压：严重或难治吗？',
        note: '钙通道阻滞剂（维拉帕米、地尔硫䓬）和 β 受体阻滞剂都可致心动过缓、低血压和房室阻滞。钙通道阻滞剂常使血糖升高，β 受体阻滞剂可使血糖降低；普萘洛尔可使 QRS 增宽。',
        options: [
          { label: '严重：休克、严重心动过缓或传导阻滞', to: 'severe' },
          { label: '轻度，血流动力学稳定', to: 'mild' },
        ],
      },
      severe: {
        title: '强化治疗',
        end: true,
        level: 'red',
        rec: '静脉补钙，用阿托品。强心主力是高剂量胰岛素：1 U/kg 推注，再 1 U/kg/h，最高 10 U/kg/h；同时给葡萄糖，盯紧血糖和血钾。加升压药；胰高血糖素尤其用于 β 受体阻滞剂中毒。宽 QRS 用碳酸氢钠。难治：脂肪乳、起搏或 VA-ECMO；血管麻痹用亚甲蓝。',
      },
      mild: {
        title: '监测并清除毒物',
        end: true,
        level: 'amber',
        rec: '心电监护，补液，尽早用活性炭；缓释剂型全肠灌洗。心动过缓试用阿托品。一旦恶化，按严重中毒处理。',
      },
    },
  },
  {
    key: 'dig_tox',
    title: '地高辛中毒处理路径',
    specialty: '心血管 / 急诊 / 中毒',
    summary: '洋地黄中毒：看致命性心律失常、血钾和血流动力学，决定是否立即用地高辛特异性抗体片段。',
    updated: 'DigiFab 说明书',
    refs: [
      { cite: 'DigiFab [Digoxin Immune Fab (Ovine)] Prescribing Information' },
      {
        cite: '2023 American Heart Association Focused Update on the Management of Patients With Cardiac Arrest or Life-Threatening Toxicity Due to Poisoning',
      },
    ],
    start: 'dt0',
    nodes: {
      dt0: {
        title: '有无危及生命的表现',
        q: '有危及生命的表现或急性高钾血症吗？',
        note: '**血钾是严重度指标：K >5.0 mmol/L 死亡率升高**。立即做心电图，查血钾、血镁、肾功能和地高辛浓度。',
        options: [
          { label: '危及生命（致命性心律失常、急性 K>5、不稳定或大量摄入）', to: 'dt_fab' },
          { label: '无危及生命的表现', to: 'dt_watch' },
        ],
      },
      dt_fab: {
        title: '立即给抗体片段',
        end: true,
        level: 'red',
        rec: '**立即静脉给地高辛特异性抗体片段，这是确定性解毒剂**：每瓶约结合 0.5 mg 地高辛；急性重度中毒或骤停经验性给 10–20 瓶，慢性中毒用量较少。高钾血症不用钙剂；心动过缓给阿托品 0.5 mg。起搏可诱发室性心律失常，仅在没有抗体片段或其无效、阿托品也无效时临时起搏。',
      },
      dt_watch: {
        title: '停药监护，纠正电解质',
        end: true,
        level: 'amber',
        rec: '停地高辛，持续心电监护，纠正低钾和低镁；早期就诊给活性炭。一旦出现致命性心律失常、高钾血症或不稳定，立即给抗体片段。',
      },
    },
  },
  {
    key: 'serotonin_syn',
    title: '5-羟色胺综合征处理路径',
    specialty: '急诊 / 中毒 / 精神',
    summary: '用 Hunter 标准确认 5-羟色胺综合征；停药、降温、苯二氮䓬类，中重度加赛庚啶。',
    updated: 'Hunter 标准',
    refs: [
      {
        cite: 'Dunkley EJC, et al. The Hunter Serotonin Toxicity Criteria: simple and accurate diagnostic decision rules for serotonin toxicity. QJM. 2003;96(9):635-642.',
      },
    ],
    start: 'ss0',
    nodes: {
      ss0: {
        title: 'Hunter 标准',
        q: '符合 Hunter 标准吗？',
        note: '**用过 5-羟色胺能药物，加以下任一项即符合**：①自发性阵挛；②诱发性阵挛或眼阵挛，伴激越或出汗；③震颤伴反射亢进；④肌张力增高且体温 >38 ℃，伴眼阵挛或诱发性阵挛。',
        options: [
          { label: '符合 Hunter 标准', to: 'ss_treat' },
          { label: '不符合，或疑 NMS', to: 'ss_other' },
        ],
      },
      ss_treat: {
        title: '停药、降温、镇静',
        end: true,
        level: 'red',
        rec: '**停用所有 5-羟色胺能药物**，支持治疗并降温，给苯二氮䓬类；中重度加赛庚啶。重症（体温 >41.1 ℃、肌强直、呼吸衰竭）插管，用非去极化肌松药，绝不用琥珀胆碱，主动物理降温；退热药无效。',
      },
      ss_other: {
        title: '鉴别其他病因',
        end: true,
        level: 'green',
        rec: '鉴别 NMS、抗胆碱能中毒、恶性高热、甲状腺危象和脑膜脑炎，转相应路径处理。',
      },
    },
  },
  {
    key: 'nms',
    title: '抗精神病药恶性综合征（NMS）路径',
    specialty: '急诊 / 精神 / 重症',
    summary: '多巴胺拮抗剂后出现发热、铅管样强直、意识改变和自主神经不稳：停药、降温、补液、收 ICU。',
    updated: '共识标准',
    refs: [
      {
        cite: 'Gurrera RJ, et al. An international consensus study of neuroleptic malignant syndrome diagnostic criteria using the Delphi method. J Clin Psychiatry. 2011;72(9):1222-1228.',
      },
    ],
    start: 'nm0',
    nodes: {
      nm0: {
        title: '诱因加四联征',
        q: '用过多巴胺拮抗剂（或骤停多巴胺能药），并出现四联征吗？',
        note: '四联征：发热、铅管样肌强直伴反射减弱、意识改变、自主神经不稳。反射亢进和阵挛更像 5-羟色胺综合征。',
        options: [
          { label: '符合：有诱因，有四联征', to: 'nm_treat' },
          { label: '不符合，或疑 5-羟色胺综合征', to: 'nm_other' },
        ],
      },
      nm_treat: {
        title: '停药、降温、收 ICU',
        end: true,
        level: 'red',
        rec: '**停用致病药；因撤药诱发则恢复原多巴胺能药**。积极降温、补液，防横纹肌溶解和肾损伤；收 ICU，给苯二氮䓬类。重症用丹曲林、溴隐亭或金刚烷胺，难治行电休克治疗。连续复查 CK 和肾功能。',
      },
      nm_other: {
        title: '鉴别其他病因',
        end: true,
        level: 'green',
        rec: '鉴别 5-羟色胺综合征、恶性高热、甲状腺危象、脑炎和热射病，转相应路径处理。',
      },
    },
  },
  {
    key: 'lithium_tox',
    title: '锂中毒处理路径',
    specialty: '急诊 / 中毒 / 精神',
    summary: '按神经毒性、血锂浓度和急慢性类型分轻重；重度血液透析，轻中度停锂补等渗盐水。',
    updated: 'EXTRIP',
    refs: [
      {
        cite: 'Extracorporeal Treatment for Lithium Poisoning: Systematic Review and Recommendations from the EXTRIP Workgroup (2015)',
      },
    ],
    start: 'li0',
    nodes: {
      li0: {
        title: '严重度',
        q: '按神经毒性、血锂浓度和中毒类型，属哪一级？',
        note: '治疗浓度 0.6–1.2 mmol/L；>5.0 mmol/L 或有心律失常，直接归重度。**慢性中毒更危险**；急性中毒可能 24 小时后才影响到脑，早期清醒不等于安全。',
        options: [
          { label: '重度（严重神经毒性、抽搐、Li>4 伴肾功能不全，或不耐受补液）', to: 'li_dialysis' },
          { label: '轻–中度', to: 'li_fluids' },
        ],
      },
      li_dialysis: {
        title: '血液透析',
        end: true,
        level: 'red',
        rec: '**血液透析**；Li >5.0 mmol/L、心律失常，或预计 >36 小时才能降到 1.0 以下，也要透析。透析至临床好转或 Li <1.0 mmol/L，6 小时后复查有无反跳；连续血液滤过可减少反跳。停锂，输等渗盐水，收 ICU。',
      },
      li_fluids: {
        title: '停锂补液，连续测浓度',
        end: true,
        level: 'amber',
        rec: '停锂和相互作用药（NSAID、噻嗪类、ACEI），输等渗盐水；缓释剂型做全肠灌洗。不用活性炭，不用利尿剂。连续测血锂和血钠（输盐水可致高钠），6 小时复查；加重即透析。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'iron_tox',
    title: '铁中毒处理路径',
    specialty: '急诊 / 中毒 / 儿科',
    summary: '中毒分五期；活性炭无效，用全肠灌洗；血清铁 >500 µg/dL 或休克、酸中毒用去铁胺。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、MSD 诊疗手册（专业版）、StatPearls 铁中毒条目；未引用学会指南' }],
    start: 'ir0',
    nodes: {
      ir0: {
        title: '严重度',
        q: '按血清铁、症状和摄入量，中毒有多重？',
        note: '儿童多见。五期：胃肠期 0.5–6 小时，潜伏期 6–24 小时，休克与酸中毒期 6–72 小时，肝毒性期 12–96 小时，肠梗阻期 2–8 周。潜伏期好转不等于安全。服后 4–6 小时查血清铁（以 µg/dL 计，500 约合 90 µmol/L），拍腹部平片找药片，算阴离子间隙，肝功能连查 5 天。',
        options: [
          { label: '重度（血清铁>500/休克/酸中毒/明显症状）', to: 'ir_chelate' },
          { label: '轻–中度（无系统毒性）', to: 'ir_supp' },
        ],
      },
      ir_supp: {
        title: '轻–中度 · 支持+全肠灌洗',
        end: true,
        level: 'amber',
        rec: '补液支持。服片剂（>60 mg/kg 或平片可见药片）做**全肠灌洗**；**活性炭无效，不用**。连续复查血清铁、血气和肝功能。观察 6–12 小时无症状，且服后 4–6 小时的血清铁 <350 µg/dL（63 µmol/L）可离院（更晚测会偏低，不作数）；出现系统毒性按重度处理。',
      },
      ir_chelate: {
        title: '重度 → 去铁胺',
        end: true,
        level: 'red',
        rec: '**静脉去铁胺**，有一条即用：血清铁 >500 µg/dL（90 µmol/L）；>350 µg/dL（63 µmol/L）且有症状；休克、酸中毒或器官衰竭。剂量 15 mg/kg/h，最高 35 mg/kg/h，每日最多 6 g。同时补液复苏，收 ICU，请中毒专科会诊。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'sympathomimetic',
    title: '拟交感中毒（可卡因/苯丙胺）路径',
    specialty: '急诊 / 中毒 / 重症',
    summary: '躁动、高热、高血压、心动过速；苯二氮䓬类镇静，物理降温，不用 β 阻滞剂。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：Internet Book of Critical Care、StatPearls 拟交感中毒条目；未引用学会指南' }],
    start: 'sy0',
    nodes: {
      sy0: {
        title: '严重度',
        q: '拟交感毒征有多重？',
        note: '表现：躁动、高热、高血压、心动过速、瞳孔散大、多汗。常见药物：可卡因、苯丙胺、MDMA、卡西酮类。危险：高热、抽搐、心肌缺血、心律失常、横纹肌溶解、颅内出血。须鉴别抗胆碱能中毒（皮肤干）、5-羟色胺综合征、甲状腺危象、脓毒症和酒精戒断。',
        options: [
          { label: '重度（高热/抽搐/胸痛/横纹肌溶解/不稳定）', to: 'sy_severe' },
          { label: '轻–中度（躁动/高血压/心动过速）', to: 'sy_mild' },
        ],
      },
      sy_mild: {
        title: '轻–中度 · 苯二氮䓬',
        end: true,
        level: 'amber',
        rec: '**苯二氮䓬类一线**，按反应追加；不够再加抗精神病药。补液，持续监护心率、血压和体温。抽搐或意识改变做头颅 CT。出现高热、胸痛或不稳定，按重度处理。',
      },
      sy_severe: {
        title: '重度 → 镇静+降温，避 β 阻滞',
        end: true,
        level: 'red',
        rec: '**大剂量苯二氮䓬类**。**积极物理降温**，退热药无效；极重者肌松、插管。**不用 β 阻滞剂**；难治性高血压用 α 阻滞剂或血管扩张药。可卡因致宽 QRS 给碳酸氢钠。查 CK、肾功能、心电图和肌钙蛋白。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'anticholinergic_tox',
    title: '抗胆碱能（抗毒蕈碱）中毒路径',
    specialty: '急诊 / 中毒',
    summary: '高热、皮肤干红、瞳孔散大、谵妄、尿潴留；支持加苯二氮䓬类，宽 QRS 用碳酸氢钠，毒扁豆碱只用于单纯谵妄。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '教学资料：WikEM、StatPearls 抗胆碱能中毒条目；未引用学会指南' }],
    start: 'ac0',
    nodes: {
      ac0: {
        title: '毒征严重度 / 宽 QRS',
        q: '毒征严重吗：有严重谵妄或宽 QRS？',
        note: '毒蕈碱受体被阻断：抗组胺药、三环类、抗精神病药、阿托品、曼陀罗。表现：高热，无汗口干，皮肤潮红，瞳孔散大、视物模糊，谵妄，尿潴留，心动过速。**皮肤干、肠鸣音弱，据此与拟交感中毒区分**。钠通道受阻可使 QRS 增宽，尽早做心电图。',
        options: [
          { label: '严重躁动谵妄/高热/宽 QRS', to: 'ac_severe' },
          { label: '轻–中度', to: 'ac_supp' },
        ],
      },
      ac_supp: {
        title: '轻–中度 · 支持',
        end: true,
        level: 'amber',
        rec: '支持治疗，做心电图并复查；早期就诊给活性炭。躁动给苯二氮䓬类，尿潴留导尿。中枢症状可能比其他表现持续更久，别过早放行；出现高热、谵妄加重或宽 QRS，按重症处理。',
      },
      ac_severe: {
        title: '重症 → 苯二氮䓬/碳酸氢钠',
        end: true,
        level: 'red',
        rec: '**首选苯二氮䓬类**，同时降温；宽 QRS 给碳酸氢钠。**毒扁豆碱只用于单纯抗胆碱能谵妄**；**宽 QRS、传导阻滞、哮喘、胃肠或尿路梗阻绝不用**。收 ICU，持续心电监护。',
      },
    },
  },
  {
    key: 'last_tox',
    title: '局麻药全身毒性(LAST)路径',
    specialty: '麻醉 / 急诊 / 重症',
    summary: '局麻药中毒：局麻后先中枢、后心血管毒性；一有征象即取 20% 脂肪乳，骤停走改良 ACLS、减肾上腺素。',
    updated: 'ASRA 2020',
    refs: [
      {
        cite: 'American Society of Regional Anesthesia and Pain Medicine Local Anesthetic Systemic Toxicity checklist: 2020 version',
      },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）局麻药毒性条目' },
    ],
    start: 'la0',
    nodes: {
      la0: {
        title: '毒征严重度',
        q: '用局麻药后出现中枢或心血管毒征吗？',
        note: '血药浓度过高所致，多因误注入血管。先中枢兴奋（口周麻木、耳鸣、头晕、躁动、抽搐），后中枢抑制（嗜睡、昏迷、呼吸停止）。心血管崩溃（低血压、心律失常、骤停）可迟发，也可没有先兆；症状缓解后仍要继续监护。',
        options: [
          { label: '重度：抽搐/心律失常/低血压/骤停', to: 'la_severe' },
          { label: '早期轻征（口周麻木/耳鸣/头晕）', to: 'la_early' },
        ],
      },
      la_early: {
        title: '早期轻征 · 停药监护',
        end: true,
        level: 'amber',
        rec: '**立即停止注射局麻药**，呼救。吸氧，持续监护心电、血压和血氧；20% 脂肪乳备到床旁。心血管毒性可迟发，不要提前撤监护。一旦抽搐或循环不稳，按重度处理。',
      },
      la_severe: {
        title: '重度 → 脂肪乳救援',
        end: true,
        level: 'red',
        rec: '**停注射，给氧，保气道**；抽搐给苯二氮䓬类。**20% 脂肪乳 1.5 mL/kg 静推，随后 0.25 mL/kg/min 泵入；>70 kg 者改为 100 mL 静推，再 15–20 分钟内 200–250 mL；仍不稳定则重复推注或泵速加倍**，总量最多约 12 mL/kg。**骤停走改良 ACLS，减少肾上腺素用量（每次 ≤1 µg/kg）**；不用利多卡因、β 受体阻滞剂、钙通道阻滞剂和血管加压素。难治上 ECMO。',
      },
    },
  },
  {
    key: 'isoniazid_tox',
    title: '异烟肼(INH)中毒处理路径',
    specialty: '急诊 / 中毒 / 感染',
    summary: '难治性抽搐、高阴离子间隙酸中毒、昏迷；立即静脉吡哆醇，按摄入克数等量解毒。',
    updated: 'AAFP',
    refs: [
      {
        cite: 'Romero JA, Kuczler FJ Jr. Isoniazid overdose: recognition and management. Am Fam Physician. 1998;57(4):749-752.',
      },
      { cite: '背景阅读：StatPearls、WikEM 异烟肼中毒条目' },
    ],
    start: 'ih0',
    nodes: {
      ih0: {
        title: '是否疑 INH 中毒',
        q: '难治性抽搐伴代谢性酸中毒，疑 INH 中毒吗？',
        note: '异烟肼耗竭吡哆醇，GABA 随之下降。摄入 1.5 g 起即可中毒，>30 mg/kg 可抽搐，30 分钟至 2 小时内起病。**典型三联征：难治性抽搐、高阴离子间隙酸中毒、昏迷**。抽搐用常规药止不住，要追问抗结核药。',
        options: [
          { label: '抽搐/昏迷（急性神经毒）', to: 'ih_pyridox' },
          { label: '有摄入史、暂无抽搐', to: 'ih_obs' },
        ],
      },
      ih_obs: {
        title: '有摄入史 · 备吡哆醇观察',
        end: true,
        level: 'amber',
        rec: '保护气道，持续监护；早期就诊给活性炭。**床旁备足吡哆醇（库存约 8 g）**，首次抽搐立即静脉给药。查血气、乳酸和肝肾功能；出现意识下降，按急性神经毒处理。',
      },
      ih_pyridox: {
        title: '抽搐/昏迷 → 吡哆醇解毒',
        end: true,
        level: 'red',
        rec: '先给苯二氮䓬类。**静脉吡哆醇按摄入克数等量给（首剂最多 5 g）；摄入量不明给 70 mg/kg（最多 5 g）；可重复**。苯妥英无效，不用。保护气道，纠正酸中毒；大量摄入考虑透析。',
      },
    },
  },
];
