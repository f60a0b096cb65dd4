/*
 * Holds decision trees, written as plain data, for nine acute conditions from limb ischaemia to
 * cauda equina syndrome. A path through a tree begins at the node named by `start`, poses its
 * question `q` with the background in `note`, and follows the chosen option's `to` key until it
 * reaches a node with `end: true`, whose `rec` and `level` give the advice and its colour. Nothing
 * is calculated here: the clinical cut-offs live in the Chinese text, so picking an option is the
 * whole decision. Pulmonary embolism asks a second question when the patient is stable; the other
 * trees end after one answer.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node keys are local to their pathway: `treat` means SBP treatment in one tree and TLS treatment
 * in another, so renaming a key means changing `start` and each matching `to` in that pathway
 * alone. Cut-offs recur in notes, labels and advice and must be edited together. Their signs
 * settle the border cases: a PMN count of exactly 250/mm³ (0.25×10⁹/L) goes to `treat`, 249 to
 * `not_sbp`. In `ie_dx` the possible group applies only after definite has failed: 1 major + 2
 * minor gives `possible`, a third minor gives `definite`. The two StatPearls-based poisoning trees
 * alone carry `evidenceClass: 'teaching'`.
 */
export const limbIschemiaToCaudaEquina: readonly Pathway[] = [
  {
    key: 'acute_limb_ischemia',
    title: '急性肢体缺血处理路径',
    specialty: '血管 / 急诊',
    summary: '按 Rutherford 分级决定急性肢体缺血的血运重建时机或截肢。',
    updated: 'Rutherford',
    refs: [
      {
        cite: 'Rutherford RB, et al. Recommended standards for reports dealing with lower extremity ischemia: revised version. J Vasc Surg 1997',
      },
    ],
    start: 'rutherford',
    nodes: {
      rutherford: {
        title: 'Rutherford 分级',
        q: '感觉、运动和多普勒信号属于哪一级？',
        note: '6P：疼痛、苍白、无脉、感觉异常、麻痹、皮温低。肢体尚存活者一律立即静脉用普通肝素，镇痛，做 CTA。',
        options: [
          { label: 'I 级：感觉运动正常，动静脉信号均可闻', to: 'viable' },
          { label: 'IIa 级：无感觉缺失或仅足趾轻微，运动正常，动脉信号常听不到', to: 'marginal' },
          { label: 'IIb 级：感觉缺失超出足趾伴静息痛，轻中度无力，仅静脉信号可闻', to: 'immediate' },
          { label: 'III 级：完全麻痹、肢体僵硬，动静脉信号均无', to: 'irreversible' },
        ],
      },
      viable: {
        title: 'I 级：肢体存活',
        end: true,
        level: 'amber',
        rec: '肝素抗凝，尽快影像检查，计划血运重建。治疗基础病，房颤者抗凝。',
      },
      marginal: {
        title: 'IIa 级：临界威胁',
        end: true,
        level: 'red',
        rec: '肝素抗凝下尽快血运重建：导管溶栓、腔内或开放手术。',
      },
      immediate: {
        title: 'IIb 级：立即威胁',
        end: true,
        level: 'red',
        rec: '急诊手术血运重建，必要时切开筋膜。警惕再灌注损伤：骨筋膜室综合征、高钾血症、横纹肌溶解。',
      },
      irreversible: {
        title: 'III 级：不可逆',
        end: true,
        level: 'red',
        rec: '截肢。不做血运重建：再灌注可致命。',
      },
    },
  },
  {
    key: 'pe_mgmt',
    title: '急性肺栓塞危险分层与治疗路径',
    specialty: '呼吸 / 心血管 / 急诊',
    summary: '按血流动力学、PESI、右心室和标志物给肺栓塞分层，决定溶栓、住院抗凝或门诊治疗。',
    updated: 'ESC 2019',
    refs: [{ cite: '2019 ESC Guidelines for the diagnosis and management of acute pulmonary embolism' }],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '确诊或高度怀疑肺栓塞：血流动力学不稳定吗？',
        note: '高危：收缩压 <90 mmHg，或较基线下降 ≥40 mmHg 持续 ≥15 分钟，或需升压药，或休克。无禁忌者一律尽早抗凝。',
        options: [
          { label: '高危：不稳定（收缩压 <90 mmHg、需升压药或休克）', to: 'high' },
          { label: '稳定', to: 'stratify' },
        ],
      },
      high: {
        title: '高危：立即再灌注',
        end: true,
        level: 'red',
        rec: '首选全身溶栓，同时用普通肝素。溶栓禁忌或失败：导管或外科取栓。支持循环，必要时 ECMO。',
      },
      stratify: {
        title: '危险分层',
        q: '低危还是中危？',
        note: '看三项：PESI 或 sPESI；右心室功能（超声或 CTPA）；肌钙蛋白或 BNP。',
        options: [
          { label: '低危：PESI I–II 级或 sPESI 0 分，无右心室受累', to: 'low' },
          { label: '中危：右心室功能不全和/或标志物升高，或 PESI ≥III 级、sPESI ≥1 分', to: 'intermediate' },
        ],
      },
      low: {
        title: '低危：单纯抗凝',
        end: true,
        level: 'green',
        rec: '只需抗凝，多用 DOAC。早期出院或门诊治疗。',
      },
      intermediate: {
        title: '中危：住院抗凝',
        end: true,
        level: 'amber',
        rec: '住院抗凝。中高危（两项都有）严密监护，不常规全量溶栓；血流动力学恶化时补救性再灌注。',
      },
    },
  },
  {
    key: 'sbp',
    title: '自发性细菌性腹膜炎（SBP）路径',
    specialty: '消化 / 肝病 / 急诊',
    summary: '按腹水中性粒细胞计数诊断 SBP，决定抗菌药和白蛋白。',
    updated: 'AASLD / EASL',
    refs: [
      {
        cite: 'Diagnosis, Evaluation, and Management of Ascites, Spontaneous Bacterial Peritonitis and Hepatorenal Syndrome: 2021 Practice Guidance by the AASLD; EASL Clinical Practice Guidelines for the management of patients with decompensated cirrhosis (2018)',
      },
    ],
    start: 'pmn',
    nodes: {
      pmn: {
        title: '腹水中性粒细胞',
        q: '肝硬化腹水：诊断性穿刺的中性粒细胞（PMN）是多少？',
        note: '凡疑感染都要穿刺。PMN ≥250/mm³（0.25×10⁹/L）即为 SBP；培养阴性者同样治疗。床旁接种血培养瓶。SAAG ≥1.1 g/dL（11 g/L）提示门静脉高压。',
        options: [
          { label: 'PMN ≥250/mm³（SBP）', to: 'treat' },
          { label: 'PMN <250/mm³', to: 'not_sbp' },
        ],
      },
      treat: {
        title: 'SBP：抗菌药 + 白蛋白',
        end: true,
        level: 'red',
        rec: '经验性三代头孢：头孢噻肟 2 g 静脉 q8h，或头孢曲松 2 g q24h，至少 5 天，按培养调整。白蛋白：第 1 天 1.5 g/kg（首剂抗菌药后 6 小时内），第 3 天 1 g/kg。恢复后用氟喹诺酮预防。',
      },
      not_sbp: {
        title: '不是 SBP',
        end: true,
        level: 'green',
        rec: '细菌性腹水有症状才治疗，否则复查穿刺。PMN 极高、多种细菌、蛋白或 LDH 高、葡萄糖低：考虑继发性腹膜炎，查找穿孔。',
      },
    },
  },
  {
    key: 'tls',
    title: '肿瘤溶解综合征（TLS）处理路径',
    specialty: '血液肿瘤 / 急诊 / 肾脏',
    summary: '用 Cairo-Bishop 标准区分已发生的 TLS 与仅高危，决定治疗还是预防。',
    updated: 'Cairo-Bishop',
    refs: [
      {
        cite: 'Cairo MS, Bishop M. Tumour lysis syndrome: new therapeutic strategies and classification. Br J Haematol 2004',
      },
    ],
    start: 'criteria',
    nodes: {
      criteria: {
        title: 'Cairo-Bishop 分类',
        q: '已有实验室或临床 TLS，还是仅为高危？',
        note: '实验室 TLS：化疗前 3 天至后 7 天内符合 ≥2 项——尿酸 ≥476 µmol/L（8 mg/dL）、血钾 ≥6.0 mmol/L、血磷 ≥1.45 mmol/L（成人）、血钙 ≤1.75 mmol/L，或较基线变化 25%。临床 TLS：另有肌酐 ≥1.5 倍正常上限、心律失常或猝死、抽搐之一。',
        options: [
          { label: '实验室 TLS（≥2 项）或临床 TLS', to: 'treat' },
          { label: '仅为高危', to: 'prevent' },
        ],
      },
      treat: {
        title: '治疗 TLS',
        end: true,
        level: 'red',
        rec: '先处理高钾。积极水化。高尿酸：拉布立酶 0.05–0.2 mg/kg 静脉给药，G6PD 缺乏者禁用。用磷结合剂；低钙有症状才补钙。难治性高钾或高磷、少尿、容量过负荷：肾脏替代治疗。',
      },
      prevent: {
        title: '预防 TLS',
        end: true,
        level: 'amber',
        rec: '静脉水化 + 别嘌醇。化疗后每 4–6 小时查电解质、尿酸和肾功能。不常规碱化尿液。',
      },
    },
  },
  {
    key: 'ie_dx',
    title: '感染性心内膜炎诊断路径',
    specialty: '感染 / 心血管',
    summary: '用 2023 Duke-ISCVID 标准把感染性心内膜炎分为确诊、可能和不符合。',
    updated: 'Duke-ISCVID 2023',
    refs: [
      {
        cite: 'Fowler VG Jr, et al. The 2023 Duke-International Society for Cardiovascular Infectious Diseases Criteria for Infective Endocarditis: Updating the Modified Duke Criteria. Clin Infect Dis 2023',
      },
    ],
    start: 'duke',
    nodes: {
      duke: {
        title: 'Duke-ISCVID 分类',
        q: '按 2023 Duke-ISCVID 标准属于哪一类？',
        note: '主要标准：≥2 套血培养见典型病原体、持续菌血症或贝纳柯克斯体；影像证据（超声心动图、心脏 CT 或 PET/CT）；手术直视证据。次要标准：易感因素、发热 ≥38 ℃、血管现象、免疫现象、未达主要标准的微生物学证据。',
        options: [
          { label: '确诊：2 主要，或 1 主要 + 3 次要，或 5 次要', to: 'definite' },
          { label: '可能：未达确诊，但至少 1 主要 + 1 次要，或 3 次要', to: 'possible' },
          { label: '不符合', to: 'rejected' },
        ],
      },
      definite: {
        title: '确诊心内膜炎',
        end: true,
        level: 'red',
        rec: '用药前抽至少 3 套血培养，再足疗程靶向抗菌。做超声心动图，看赘生物和并发症。多学科团队会诊。心衰、感染失控或大赘生物有栓塞风险：手术。',
      },
      possible: {
        title: '可能心内膜炎',
        end: true,
        level: 'amber',
        rec: '用药前抽至少 3 套血培养。先经胸、再经食管超声，必要时 CT 或 PET/CT。多学科团队评估，反复重新分类。',
      },
      rejected: {
        title: '暂不支持',
        end: true,
        level: 'green',
        rec: '查找菌血症或发热的其他原因。仍怀疑时：复查血培养和经食管超声，再评估。',
      },
    },
  },
  {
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
        rec: '碳酸氢钠 1–2 mEq/kg 静注，重复至 QRS 变窄，血 pH 7.50–7.55。抽搐用苯二氮䓬，不用苯妥英；合服苯二氮䓬者不用氟马西尼。低血压：晶体液，再用直接作用的升压药。碳酸氢钠无效的心律失常用利多卡因；不用 Ia、Ic 类、β 受体阻滞剂和胺碘酮。难治：脂肪乳或 ECMO。禁用毒扁豆碱。',
      },
      monitor: {
        title: '心电和神经监测',
        end: true,
        level: 'amber',
        rec: '监测心电和神经状态，反复做心电图，毒性可迟发。就诊早且气道安全：活性炭 1 g/kg。一出现 QRS 增宽、抽搐或低血压，立即升级处理。',
      },
    },
    evidenceClass: 'teaching',
  },
  {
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
    evidenceClass: 'teaching',
  },
  {
    key: 'snakebite',
    title: '毒蛇咬伤处理路径',
    specialty: '急诊 / 中毒',
    summary: '急救后按局部进展和全身中毒表现决定是否用抗蛇毒血清。',
    updated: 'WHO / AFP',
    refs: [{ cite: 'WHO. Guidelines for the management of snakebites, 2nd edition (2016)' }],
    start: 'envenoming',
    nodes: {
      envenoming: {
        title: '是否需要抗蛇毒血清',
        q: '急救后，局部进展或有全身中毒吗？',
        note: '细胞毒和血液毒：局部坏死、消耗性凝血障碍、血小板减少、肾损伤、休克。神经毒：进行性麻痹、呼吸衰竭。急救：患肢制动，与心脏同高，尽快转运；不扎动脉止血带，不切开，不吸吮，不冰敷，不用 NSAID；仅神经毒蛇种用加压制动绷带。',
        options: [
          { label: '有：局部进展或全身中毒', to: 'antivenom' },
          { label: '仅有牙痕，无中毒表现', to: 'observe' },
        ],
      },
      antivenom: {
        title: '尽早抗蛇毒血清',
        end: true,
        level: 'red',
        rec: '尽早用对应的抗蛇毒血清，按反应重复；备好过敏抢救。麻痹者机械通气；支持休克和肾损伤；凝血障碍伴出血，先用血清再输血浆。预防破伤风。用血清后监测 ≥24 小时。',
      },
      observe: {
        title: '可能干咬，留观',
        end: true,
        level: 'amber',
        rec: '观察数小时至 24 小时。反复查凝血、血小板、CK 和肾功能；标出肿胀边缘和时间。预防破伤风；镇痛不用 NSAID。一有进展，立即用抗蛇毒血清。',
      },
    },
  },
  {
    key: 'cauda_equina',
    title: '马尾综合征处理路径',
    specialty: '脊柱外科 / 神经 / 急诊',
    summary: '从腰腿痛中识别马尾综合征，急做 MRI 并尽早减压。',
    updated: 'AANS',
    refs: [
      {
        cite: 'American Association of Neurological Surgeons. Neurosurgical Conditions and Treatments: Cauda Equina Syndrome',
      },
    ],
    start: 'flags',
    nodes: {
      flags: {
        title: '红旗征象',
        q: '有马尾综合征红旗征象吗？',
        note: '红旗：鞍区麻木（S3–S5）；膀胱功能障碍，多为尿潴留；肠道功能障碍；双下肢疼痛、无力或坐骨神经痛；性功能障碍。病因：椎间盘突出最多见，还有椎管狭窄、肿瘤、硬膜外脓肿或血肿、外伤。',
        options: [
          { label: '有：尿潴留、鞍区麻木或双下肢体征', to: 'emergency' },
          { label: '仅腰背痛，无红旗', to: 'back_pain' },
        ],
      },
      emergency: {
        title: '神经外科急症',
        end: true,
        level: 'red',
        rec: '急做腰骶 MRI，有禁忌则做 CT 脊髓造影。查残余尿，做肛门指检。急请脊柱外科，尽早减压，力争症状出现 48 小时内。处理脓肿或肿瘤病因。不可观望。',
      },
      back_pain: {
        title: '按机械性腰痛处理',
        end: true,
        level: 'green',
        rec: '按机械性腰背痛处理。逐条交代红旗征象：一出现立即返院。',
      },
    },
  },
];
