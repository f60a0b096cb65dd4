/*
 * Describes six infection pathways, covering prevention after exposure, diagnostic classification
 * and urgent treatment, as linked question and end nodes. Five trees reach their advice after one
 * answer. The tetanus tree asks about the wound first, then about vaccine history with a cut-off
 * that depends on the wound, and its two history nodes share some end nodes. Ids such as none and
 * vaccine occur in both the rabies and tetanus trees without clashing, because a to value refers
 * to the nodes of its own pathway. Several end nodes also say in their text when to escalate to a
 * more urgent branch, a move that no option encodes.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * With three tetanus doses and the last 7 years ago, a clean wound gives none (under 10 years) but
 * a dirty wound gives vaccine (5 years or more). Exactly 5 or 10 years falls on the booster side.
 * Because none and vaccine serve both wound types, they repeat the TIG exception for HIV or severe
 * immunodeficiency. Under Duke, four minor criteria are possible and five are definite. Rabies
 * immunoglobulin for 60 kg is 1200 IU human or 2400 IU equine. Artesunate switches at 20 kg: 19 kg
 * takes 3.0 mg/kg, or 57 mg, while 20 kg takes 2.4 mg/kg, or 48 mg.
 */
export const INFECTIONS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'rabies_pep',
    title: '狂犬病暴露后预防（PEP）路径',
    specialty: '急诊 / 感染 / 预防',
    summary: '狗咬伤、猫抓伤：按 WHO 暴露分级决定伤口处理、狂犬疫苗和免疫球蛋白。',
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
        rec: '处理伤口，全程接种细胞培养疫苗：Essen 5 针法或 2-1-1 法。免疫低下者，或伤在头面部而动物不能确定健康者，按 III 级处理。条件适用时观察动物 10 天。',
      },
      vaccine_rig: {
        title: '疫苗 + 免疫球蛋白',
        end: true,
        level: 'red',
        rec: '处理伤口，接种疫苗，并用狂犬病免疫球蛋白：人源 20 IU/kg 或马源 40 IU/kg，在伤口周围浸润注射；不与疫苗共用注射器，不打同一部位。既往全程免疫者：只在第 0、3 天各加强 1 针，不用免疫球蛋白。',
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
        title: '不需疫苗，一般不需 TIG',
        end: true,
        level: 'green',
        rec: '清创，交代伤口护理和返诊指征。例外：HIV 感染或严重免疫缺陷者伤口污染时，不论免疫史都肌注 TIG 250 U。',
      },
      vaccine: {
        title: '打疫苗，一般不需 TIG',
        end: true,
        level: 'amber',
        rec: '接种含破伤风类毒素疫苗，首选 Tdap，否则 Td（<7 岁用 DTaP）。基础免疫未完成者补全。一般不用 TIG。例外：HIV 感染或严重免疫缺陷者伤口污染时，不论免疫史都肌注 TIG 250 U，与疫苗分部位注射。',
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
    key: 'nec_fasc',
    title: '坏死性筋膜炎处理路径',
    specialty: '外科 / 感染 / 重症',
    summary: '凭临床红旗识别坏死性筋膜炎，立即清创，不等检查。',
    updated: 'WSES / IDSA / LRINEC',
    refs: [
      {
        cite: 'Practice Guidelines for the Diagnosis and Management of Skin and Soft Tissue Infections (IDSA 2014); WSES/SIS-E consensus conference: recommendations for the management of skin and soft-tissue infections (2018)',
      },
      {
        cite: 'Wong CH, et al. The LRINEC (Laboratory Risk Indicator for Necrotizing Fasciitis) score. Crit Care Med 2004',
      },
    ],
    start: 'flags',
    nodes: {
      flags: {
        title: '红旗征象',
        q: '临床高度怀疑，或有红旗征象吗？',
        note: '红旗：疼痛与体征不符、红斑迅速扩散、木样硬结超出可见边界、全身中毒症状、皮肤坏死、水疱或捻发音、抗菌药 24–48 小时无效。LRINEC ≤5 低、6–7 中、≥8 高；只作参考，不能排除。',
        options: [
          { label: '高度怀疑或有红旗', to: 'debride' },
          { label: '不确定', to: 'workup' },
        ],
      },
      debride: {
        title: '立即清创',
        end: true,
        level: 'red',
        rec: '立即彻底清创，不等影像和化验；每 24–36 小时再探查，直到无坏死组织。广谱抗菌药，覆盖 MRSA，加克林霉素。复苏，收入 ICU。链球菌中毒性休克可考虑 IVIG。',
      },
      workup: {
        title: '边查边治',
        end: true,
        level: 'amber',
        rec: '查 LRINEC；超声或 CT 只在不耽误手术时做。仍高度怀疑就手术探查。经验性抗菌药，反复评估；一旦恶化立即手术。',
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
        rec: '用药前抽至少 3 套血培养，抽完即开始抗菌，再按结果足疗程靶向治疗。做超声心动图，看赘生物和并发症。多学科团队会诊。心衰、感染失控或大赘生物有栓塞风险：手术。',
      },
      possible: {
        title: '可能心内膜炎',
        end: true,
        level: 'amber',
        rec: '用药前抽至少 3 套血培养；脓毒症或病情不稳者抽完立即经验性抗菌。先经胸、再经食管超声，必要时 CT 或 PET/CT。多学科团队评估，反复重新分类。',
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
    key: 'malaria',
    title: '疟疾处理路径',
    specialty: '感染 / 急诊',
    summary: '确诊疟疾先用 WHO 标准查重症；重症首选注射青蒿琥酯，非重症口服 ACT。',
    updated: 'WHO',
    refs: [{ cite: 'WHO guidelines for malaria' }],
    start: 'ma0',
    nodes: {
      ma0: {
        title: '是否重症疟疾',
        q: '疟疾已确诊：符合 WHO 重症标准吗？',
        note: '恶性疟原虫血症加任一条即重症：意识障碍（GCS <11）、极度虚弱、反复抽搐、酸中毒、血糖 <2.2 mmol/L、Hb <70 g/L（7 g/dL）、肌酐 >265 µmol/L、黄疸、肺水肿、出血、休克、原虫血症 >10%。',
        options: [
          { label: '重症', to: 'ma_severe' },
          { label: '非重症', to: 'ma_oral' },
        ],
      },
      ma_severe: {
        title: '立即注射青蒿琥酯',
        end: true,
        level: 'red',
        rec: '**首选青蒿琥酯静脉或肌注，妊娠也用**：体重 ≥20 kg 每次 2.4 mg/kg，<20 kg 每次 3.0 mg/kg；0、12、24 小时各一次，之后每日一次。至少 24 小时后能口服，改服全程 ACT。收 ICU。次选蒿甲醚，两者都没有才用奎宁。警惕迟发性溶血。',
      },
      ma_oral: {
        title: '口服 ACT',
        end: true,
        level: 'amber',
        rec: '口服全程 ACT。间日疟或卵形疟先查 G6PD，再加伯氨喹（孕妇禁用，G6PD 缺乏者不用常规方案）。盯重症征象，一出现立即按重症处理。',
      },
    },
  },
  {
    key: 'septic_arthritis',
    title: '化脓性关节炎处理路径',
    specialty: '感染 / 骨科 / 急诊',
    summary: '急性红肿热痛的关节先穿刺；支持感染或高度怀疑，立即静脉抗生素加关节引流。',
    updated: 'AAFP',
    refs: [{ cite: 'Horowitz DL, et al. Approach to septic arthritis. Am Fam Physician. 2011;84(6):653-660.' }],
    start: 'sa0',
    nodes: {
      sa0: {
        title: '关节穿刺结果',
        q: '急性热肿关节：关节液支持感染吗？',
        note: '**必须穿刺：血化验和影像都不能排除感染**。',
        options: [
          { label: '关节液支持，或临床高度怀疑', to: 'sa_treat' },
          { label: '低概率，或其他关节炎', to: 'sa_workup' },
        ],
      },
      sa_treat: {
        title: '抗生素加关节引流',
        end: true,
        level: 'red',
        rec: '**穿刺后立即静脉抗生素**，覆盖革兰阳性菌含 MRSA；高危、老年或免疫抑制者加革兰阴性菌，静脉吸毒者加抗假单胞菌药。**关节引流**；髋关节、人工关节或病情不稳须手术。疗程约 4 周，人工关节更长。关节液白细胞常 >50×10⁹/L（50,000/mm³）、以中性粒细胞为主，但没有绝对界值；见到晶体也不能排除感染。',
      },
      sa_workup: {
        title: '送检，不能排除先用药',
        end: true,
        level: 'amber',
        rec: '关节液送细胞计数、革兰染色、培养和晶体。只要不能排除感染，就按化脓性关节炎经验用抗生素，直到培养回报。',
      },
    },
  },
];
