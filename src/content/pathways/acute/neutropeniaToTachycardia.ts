/*
 * Supplies eight more acute decision trees as constant data, from fever with neutropenia to
 * wide-QRS tachycardia. Each splits patients by a risk score, red-flag signs or circulatory
 * stability, and the answer's `to` key leads to a closing node that states the treatment. Scores
 * such as MASCC and TWIST are explained in `note` but added up by the person answering, since the
 * data holds only the resulting bands as option labels. Ectopic pregnancy is the one tree here
 * with a second question, asked only of stable patients; the others reach their advice after a
 * single answer.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Option bands must cover the whole score without gap or overlap. TWIST adds up to 7 (2+2+1+1+1)
 * and is split 0–2, 3–4 and ≥5: swelling, absent reflex and vomiting give 2+1+1 = 4 and lead to
 * `doppler_urgent`, while a hard testis adds 2, making 6 and `explore`. A MASCC of 21 reaches
 * `low` only if the patient is also stable and can be followed up. In `ectopic`, `surgery` is
 * reached from both questions, so its advice has to serve unstable patients and stable ones unfit
 * for methotrexate. The key `stable` is a closing node in `bradycardia` but the opening question
 * in `vt_wct`.
 */
export const neutropeniaToTachycardia: readonly Pathway[] = [
  {
    key: 'febrile_neutropenia',
    title: '中性粒细胞减少性发热处理路径',
    specialty: '血液肿瘤 / 感染 / 急诊',
    summary: '用 MASCC 评分给粒缺发热分层，决定住院静脉用药还是门诊口服。',
    updated: 'IDSA / MASCC',
    refs: [
      {
        cite: 'Clinical Practice Guideline for the Use of Antimicrobial Agents in Neutropenic Patients with Cancer: 2010 Update by the IDSA',
      },
      {
        cite: 'Klastersky J, et al. The Multinational Association for Supportive Care in Cancer risk index. J Clin Oncol 2000',
      },
    ],
    start: 'mascc',
    nodes: {
      mascc: {
        title: 'MASCC 分层',
        q: '已确认粒缺发热：高危还是低危？',
        note: '发热：单次口温 ≥38.3 ℃，或 ≥38.0 ℃ 持续至少 1 小时。粒缺：ANC <500/µL，或 <1000/µL 且预计 48 小时内降至 <500。抽两套血培养，不耽误用药。MASCC ≥21 低危，<21 高危；不能可靠随访者按高危收住院。',
        options: [
          { label: '高危：MASCC <21，或不稳定', to: 'high' },
          { label: '低危：MASCC ≥21，稳定，能随访', to: 'low' },
        ],
      },
      high: {
        title: '住院静脉抗菌',
        end: true,
        level: 'red',
        rec: '1 小时内静脉单用抗假单胞菌 β-内酰胺：头孢吡肟、哌拉西林-他唑巴坦或碳青霉烯。仅在导管、皮肤或软组织感染、肺炎、不稳定、已知 MRSA 或重度黏膜炎时加万古霉素。收住院。发热持续 3–5 天：查真菌感染。',
      },
      low: {
        title: '口服抗菌',
        end: true,
        level: 'amber',
        rec: '先留培养，再口服环丙沙星 + 阿莫西林-克拉维酸；门诊治疗或短期留观。一旦恶化：收住院，改高危方案。',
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
    key: 'ectopic',
    title: '异位妊娠诊治路径',
    specialty: '妇产科 / 急诊',
    summary: '按血流动力学和甲氨蝶呤条件，决定异位妊娠手术还是药物治疗。',
    updated: 'ACOG / RCOG',
    refs: [
      {
        cite: 'ACOG Practice Bulletin No. 193: Tubal Ectopic Pregnancy (2018); RCOG Green-top Guideline No. 21: Diagnosis and Management of Ectopic Pregnancy (2016)',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: 'hCG 阳性伴腹痛或阴道出血：血流动力学如何？',
        note: '做经阴道超声，查血 β-hCG。超过阈值区（约 1500–2000，最高 3500 mIU/mL）应见宫内孕囊；不见孕囊又有附件包块，提示异位妊娠。β-hCG 低也可破裂。',
        options: [
          { label: '不稳定、已破裂或腹腔积血', to: 'surgery' },
          { label: '稳定', to: 'mtx' },
        ],
      },
      mtx: {
        title: '甲氨蝶呤条件',
        q: '符合甲氨蝶呤治疗条件吗？',
        note: '仅限已确诊异位妊娠；部位未明且稳定者先不用药、不手术，48 小时后复查 β-hCG 和超声。须全部符合：稳定，未破裂，β-hCG 通常 <5000 mIU/mL，无胎心，包块 <3.5–4 cm，能可靠随访，无禁忌。',
        options: [
          { label: '符合', to: 'medical' },
          { label: '不符合，或不能可靠随访', to: 'surgery' },
        ],
      },
      medical: {
        title: '甲氨蝶呤治疗',
        end: true,
        level: 'amber',
        rec: '用甲氨蝶呤。第 4、7 天查 β-hCG，两次间应下降 ≥15%；之后每周查至转阴。降幅不够：再给一剂或手术。Rh 阴性者用抗 D 免疫球蛋白。',
      },
      surgery: {
        title: '手术治疗',
        end: true,
        level: 'red',
        rec: '不稳定：边复苏输血，边急诊腹腔镜切除输卵管或切开取胚。稳定但不符合药物条件：计划腹腔镜手术。Rh 阴性者用抗 D 免疫球蛋白。',
      },
    },
  },
  {
    key: 'testicular_torsion',
    title: '睾丸扭转处理路径',
    specialty: '泌尿外科 / 急诊',
    summary: '按 TWIST 评分和临床怀疑程度决定立即探查还是先做超声。',
    updated: 'AUA/EAU / TWIST',
    refs: [
      { cite: 'EAU Guidelines on Paediatric Urology' },
      {
        cite: 'Barbosa JA, et al. Development and initial validation of a scoring system to diagnose testicular torsion in children. J Urol 2013',
      },
    ],
    start: 'twist',
    nodes: {
      twist: {
        title: 'TWIST 评分',
        q: '急性阴囊痛：TWIST 评分或临床怀疑程度如何？',
        note: '疼痛开始 6 小时内挽救率最高（时间窗 4–8 小时）。TWIST：睾丸肿胀 2 分；睾丸变硬 2 分；提睾反射消失 1 分；恶心或呕吐 1 分；睾丸位置高 1 分。',
        options: [
          { label: '高度怀疑，或 ≥5 分', to: 'explore' },
          { label: '中度怀疑：3–4 分', to: 'doppler_urgent' },
          { label: '低度怀疑：0–2 分', to: 'doppler' },
        ],
      },
      explore: {
        title: '立即探查',
        end: true,
        level: 'red',
        rec: '立即请泌尿外科手术探查：复位，双侧睾丸固定；坏死则切除。不等超声。离手术尚远时可先手法复位过渡。',
      },
      doppler_urgent: {
        title: '紧急超声',
        end: true,
        level: 'red',
        rec: '立即做彩色多普勒超声，不得耽误手术。阳性或仍怀疑：急诊探查。',
      },
      doppler: {
        title: '超声鉴别',
        end: true,
        level: 'amber',
        rec: '做彩色多普勒超声，看血流，找附睾睾丸炎或附件扭转。仍有疑问，请泌尿外科。',
      },
    },
  },
  {
    key: 'aacg',
    title: '急性闭角型青光眼处理路径',
    specialty: '眼科 / 急诊',
    summary: '识别急性闭角型青光眼，立即联合降眼压并急请眼科。',
    updated: 'AAO / 急诊',
    refs: [{ cite: 'AAO Preferred Practice Pattern: Primary Angle-Closure Disease (2020)' }],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否急性闭角',
        q: '急性眼痛、眼红、视物模糊或虹视，且眼压明显升高吗？',
        note: '眼压常达 50–80 mmHg。可伴头痛、恶心、呕吐，瞳孔中度散大、角膜水肿。',
        options: [
          { label: '符合', to: 'lower' },
          { label: '不符合', to: 'other' },
        ],
      },
      lower: {
        title: '立即降眼压',
        end: true,
        level: 'red',
        rec: '同时用：β 受体阻滞剂（哮喘、房室阻滞禁用）+ α₂ 激动剂滴眼，± 碳酸酐酶抑制剂滴眼；乙酰唑胺 500 mg 静注，随后 250 mg q6h。眼压 <40–50 mmHg 后才用毛果芸香碱。难治：甘露醇 1–2 g/kg 静滴。每 30–60 分钟测眼压。急请眼科做激光周边虹膜切开，对侧眼预防性处理。',
      },
      other: {
        title: '查找其他眼病',
        end: true,
        level: 'green',
        rec: '查找红眼或急性视力下降的其他原因：虹膜睫状体炎、角膜炎、视网膜动脉阻塞、巩膜炎。请眼科会诊。',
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
        rec: '补液；纠正低钾，否则尿液碱化不了；意识改变者血糖正常也给葡萄糖；尽早用活性炭。碳酸氢钠 1–2 mEq/kg 后持续输注：尿 pH 7.5–8.0，血 pH ≤7.55；禁用乙酰唑胺。尽量不插管。血液透析（EXTRIP）：浓度 >100 mg/dL（急性）或 >60 mg/dL（慢性）、意识改变、抽搐或脑水肿、肺水肿需给氧、肾衰竭、难治性酸中毒或病情恶化。',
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
    key: 'bradycardia',
    title: '症状性心动过缓处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '按有无心肺功能受损决定阿托品、起搏、升压药还是监测。',
    updated: '2020/2025 AHA ACLS',
    refs: [{ cite: 'AHA Guidelines for CPR and ECC: Adult Advanced Life Support (2020, 2025)' }],
    start: 'compromise',
    nodes: {
      compromise: {
        title: '心肺功能受损',
        q: '心率 <50 次/分：有心肺功能受损吗？',
        note: '受损（任一项）：低血压、急性意识改变、休克表现、缺血性胸痛、急性心衰。找原因：低氧、β 受体阻滞剂、钙通道阻滞剂、地高辛、高钾、心肌缺血、迷走神经张力高。',
        options: [
          { label: '有（不稳定）', to: 'unstable' },
          { label: '没有（稳定）', to: 'stable' },
        ],
      },
      unstable: {
        title: '阿托品，随时起搏',
        end: true,
        level: 'red',
        rec: '阿托品 1 mg 静注，每 3–5 分钟重复，总量 3 mg。无效：经皮起搏，和/或多巴胺 5–20 µg/kg/min 或肾上腺素 2–10 µg/min。莫氏 II 型、三度阻滞或新发宽 QRS：立即起搏或输注 β 受体激动剂。请专家，准备经静脉起搏，治疗可逆病因。',
      },
      stable: {
        title: '监测并治疗病因',
        end: true,
        level: 'green',
        rec: '持续监护，查找并治疗病因。',
      },
    },
  },
  {
    key: 'vt_wct',
    title: '宽QRS心动过速（室速）处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '宽 QRS 心动过速默认按室速处理：不稳定即电复律，稳定者用一种抗心律失常药。',
    updated: 'AHA ACLS',
    refs: [{ cite: '2020 AHA Guidelines for CPR and ECC. Part 3: Adult Basic and Advanced Life Support' }],
    start: 'stable',
    nodes: {
      stable: {
        title: '血流动力学',
        q: '宽 QRS 心动过速：稳定还是不稳定？',
        note: 'QRS ≥0.12 秒默认按室速处理，拿不准也按室速。不稳定：低血压或休克、意识改变、缺血性胸痛、急性心衰。无脉搏：按心脏骤停处理。',
        options: [
          { label: '不稳定（有脉搏）', to: 'shock' },
          { label: '稳定', to: 'drug' },
        ],
      },
      shock: {
        title: '立即电复律',
        end: true,
        level: 'red',
        rec: '镇静后立即同步电复律：节律规则，首次约 100 J。节律不规则（多形性）：非同步除颤 200 J。无脉搏：心肺复苏 + 除颤。',
      },
      drug: {
        title: '抗心律失常药',
        end: true,
        level: 'amber',
        rec: '做 12 导联心电图，请专家。只选一种：胺碘酮 150 mg 静脉 10 分钟给完，可重复；或普鲁卡因胺 20–50 mg/min，直到转复、低血压、QRS 增宽 >50% 或总量 17 mg/kg。QT 延长者不用普鲁卡因胺和索他洛尔。腺苷 6 mg 只用于规则单形性节律。不用 β 受体阻滞剂、钙通道阻滞剂和地高辛。药物无效：择期同步电复律。',
      },
    },
  },
];
