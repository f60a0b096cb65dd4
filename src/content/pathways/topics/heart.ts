/*
 * Supplies decision trees for acute and common heart problems, from anticoagulation and
 * reperfusion to arrhythmias, tamponade and syncope. Unlike a flat table, some entries ask a
 * second question before advising: atrial fibrillation goes from valve to score, STEMI from onset
 * to pci_time, hypertension from organ to special, and SVT from stable to vagal. Order matters
 * there, because the first answer decides whether the second question applies at all. Links stay
 * inside one entry; a handover to another pathway, such as stroke, exists only as words in rec.
 * Exclusions are repeated in final nodes so that they still show after the question has gone.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * The id stable is a question in svt and vt_wct but a final node in bradycardia, so look ids up
 * within their entry. Age scores once in CHA₂DS₂-VASc: a woman of 70 with hypertension gets
 * 1+1+1=3 and reaches recommended, while hypertrophic cardiomyopathy goes there at any score.
 * Symptoms of exactly 12 hours lead to late, and PCI at exactly 120 minutes still leads to ppci. A
 * postpartum pressure of 165/100 lasting 15 minutes goes to pregnancy even without organ damage;
 * special links there too. CSRS bands meet without gaps for whole scores: 0 is low, 1–3 medium, 4
 * high, and a serious cause overrides the score.
 */
export const HEART_PATHWAYS: readonly Pathway[] = [
  {
    key: 'af_anticoag',
    title: '房颤抗凝决策路径',
    specialty: '心血管',
    summary: '房颤、房扑：先分清瓣膜性房颤，再按 CHA₂DS₂-VASc 对应的年卒中风险决定是否抗凝、用什么药。',
    updated: '2023 ACC/AHA/ACCP/HRS',
    refs: [
      {
        cite: '2023 ACC/AHA/ACCP/HRS Guideline for the Diagnosis and Management of Atrial Fibrillation',
        url: 'https://doi.org/10.1161/CIR.0000000000001193',
      },
    ],
    start: 'valve',
    nodes: {
      valve: {
        title: '瓣膜情况',
        q: '有机械瓣或中重度二尖瓣狭窄吗？',
        note: '有其一即为瓣膜性房颤，不用评分，直接定抗凝方案。',
        options: [
          { label: '有：机械瓣或中重度二尖瓣狭窄', to: 'warfarin' },
          { label: '没有', to: 'score' },
        ],
      },
      warfarin: {
        title: '华法林抗凝',
        end: true,
        level: 'amber',
        rec: '用华法林，INR 目标按瓣膜类型和位置定。禁用 DOAC。妊娠者请心内科和产科共同定方案。',
      },
      score: {
        title: 'CHA₂DS₂-VASc 评分',
        q: 'CHA₂DS₂-VASc 落在哪一档？',
        note: '心力衰竭 1 分；高血压 1 分；年龄 ≥75 岁 2 分；糖尿病 1 分；既往卒中、TIA 或血栓栓塞 2 分；血管病 1 分；年龄 65–74 岁 1 分；女性 1 分。肥厚型心肌病合并房颤者不论评分均推荐抗凝。',
        options: [
          { label: '男 ≥2 分 / 女 ≥3 分（年卒中风险 ≥2%），或肥厚型心肌病', to: 'recommended' },
          { label: '男 1 分 / 女 2 分（年卒中风险 1% 至 <2%）', to: 'reasonable' },
          { label: '男 0 分 / 女 1 分（年卒中风险 <1%）', to: 'none' },
        ],
      },
      recommended: {
        title: '推荐抗凝（1 类）',
        end: true,
        level: 'red',
        rec: '启动抗凝，DOAC 优于华法林，按 CrCl 核对药物和剂量。HAS-BLED 用来找出并纠正出血危险因素，不作为不抗凝的理由。妊娠者用低分子肝素，不用口服抗凝药。活动性出血或颅内出血急性期暂缓；急性脑梗死者先排除出血转化，按梗死大小定开始时间。',
      },
      reasonable: {
        title: '抗凝合理（2a 类）',
        end: true,
        level: 'amber',
        rec: '与患者共同决策；决定抗凝时首选 DOAC。妊娠者用低分子肝素，不用口服抗凝药。肥厚型心肌病者除外：不论评分均推荐抗凝。拟复律者也须抗凝，复律后至少 4 周。',
      },
      none: {
        title: '暂不抗凝',
        end: true,
        level: 'green',
        rec: '目前不需抗凝。危险因素变化时重新评分。肥厚型心肌病者除外：不论评分均推荐抗凝。拟复律者也须抗凝，复律后至少 4 周。',
      },
    },
  },
  {
    key: 'stemi',
    title: 'STEMI 再灌注策略路径',
    specialty: '心血管内科 / 急诊',
    summary: 'ST 段抬高型心肌梗死（急性心梗）：按症状时间和能否及时行直接 PCI，在直接 PCI、溶栓和晚到处理之间选择。',
    updated: '2023 ESC ACS',
    refs: [
      {
        cite: '2023 ESC Guidelines for the management of acute coronary syndromes',
        url: 'https://doi.org/10.1093/eurheartj/ehad191',
      },
    ],
    start: 'onset',
    nodes: {
      onset: {
        title: '确诊与症状时间',
        q: '确诊 STEMI，且症状 <12 小时吗？',
        note: '结合症状和心电图 ST 段抬高确诊，不等肌钙蛋白结果；从症状开始算时间。',
        options: [
          { label: '是：症状 <12 小时', to: 'pci_time' },
          { label: '否：症状 ≥12 小时', to: 'late' },
        ],
      },
      pci_time: {
        title: '能否及时 PCI',
        q: '确诊后 120 分钟内能做直接 PCI 吗？',
        note: '从心电图确诊算到导丝通过；需转院的把转运时间算进去。',
        options: [
          { label: '能：≤120 分钟', to: 'ppci' },
          { label: '不能：>120 分钟', to: 'lysis' },
        ],
      },
      ppci: {
        title: '直接 PCI',
        end: true,
        level: 'red',
        rec: '立即启动导管室，首选桡动脉入路。入门到球囊 ≤60 分钟，转院患者 ≤90 分钟。双联抗血小板，高强度他汀。',
      },
      lysis: {
        title: '溶栓 + 药物介入策略',
        end: true,
        level: 'amber',
        rec: '排除禁忌后立即溶栓，入门到给药 ≤10 分钟，同时给阿司匹林、氯吡格雷和抗凝（依诺肝素或普通肝素）。替奈普酶单次静推，≥75 岁用半量。随即转 PCI 中心，溶栓后 2–24 小时造影；溶栓失败立即补救 PCI。有溶栓禁忌者即使超过 120 分钟也转运行直接 PCI。',
      },
      late: {
        title: '晚到 STEMI',
        end: true,
        level: 'amber',
        rec: '仍有缺血、心衰、血流动力学不稳或致命性心律失常：直接 PCI。12–48 小时的稳定患者可考虑常规 PCI，更晚不常规做。',
      },
    },
  },
  {
    key: 'ahf',
    title: '急性心力衰竭处理路径',
    specialty: '心血管内科 / 急诊',
    summary:
      '急性心衰（含急性左心衰、急性肺水肿）：按灌注（暖/冷）和淤血（湿/干）分型，决定利尿、扩血管、强心或循环支持。',
    updated: '2021 ESC HF / 2023 更新',
    refs: [
      {
        cite: '2021 ESC Guidelines for the diagnosis and treatment of acute and chronic heart failure',
        url: 'https://doi.org/10.1093/eurheartj/ehab368',
      },
    ],
    start: 'profile',
    nodes: {
      profile: {
        title: '灌注与淤血分型',
        q: '灌注是暖还是冷？淤血是湿还是干？',
        note: 'SpO₂ <90% 或呼吸窘迫时给氧，持续监护。按 CHAMPIT 找诱因：急性冠脉综合征、高血压急症、心律失常、机械性原因、肺栓塞、感染、心脏压塞。',
        options: [
          { label: '暖湿：灌注好，有淤血', to: 'warm_wet' },
          { label: '冷湿：灌注差，有淤血', to: 'cold_wet' },
          { label: '暖干，或冷干而收缩压 ≥90 mmHg：无淤血', to: 'dry' },
          { label: '冷干且收缩压 <90 mmHg', to: 'dry_shock' },
        ],
      },
      warm_wet: {
        title: '暖湿型',
        end: true,
        level: 'red',
        rec: '最常见，占 80% 以上。静脉袢利尿剂，剂量不低于平时口服量的等效剂量；收缩压允许时加血管扩张剂。无尿的透析患者利尿无效，急诊透析超滤。',
      },
      cold_wet: {
        title: '冷湿型',
        end: true,
        level: 'red',
        rec: '预后最差。先恢复灌注：多巴酚丁胺或左西孟旦，必要时加去甲肾上腺素；灌注恢复后再利尿。心梗所致者急诊 PCI。难治者用机械循环支持。',
      },
      dry: {
        title: '暖干或冷干型',
        end: true,
        level: 'amber',
        rec: '冷干型：谨慎试验性补液。暖干型：优化口服治疗。',
      },
      dry_shock: {
        title: '冷干型伴低血压：按休克处理',
        end: true,
        level: 'red',
        rec: '收入 ICU，谨慎试验性补液；仍低灌注用正性肌力药，必要时加去甲肾上腺素。不利尿，不用血管扩张剂。急做超声，排查出血、心脏压塞、右心室心梗和肺栓塞。',
      },
    },
  },
  {
    key: 'htn_emergency',
    title: '高血压急症处理路径',
    specialty: '心血管 / 急诊',
    summary: '高血压危象、高血压脑病：按有无急性靶器官损害和特殊情况，决定降压的速度、目标和药物。',
    updated: '2017 ACC/AHA',
    refs: [
      {
        cite: '2017 ACC/AHA Guideline for the Prevention, Detection, Evaluation, and Management of High Blood Pressure in Adults',
        url: 'https://doi.org/10.1161/HYP.0000000000000065',
      },
    ],
    start: 'organ',
    nodes: {
      organ: {
        title: '急性靶器官损害',
        q: '血压严重升高（通常 >180/120 mmHg），有急性靶器官损害吗？',
        note: '靶器官损害：高血压脑病、卒中、ACS、急性左心衰、主动脉夹层、AKI、子痫前期或子痫、视乳头水肿。',
        options: [
          { label: '没有，也不是妊娠期或产后重度高血压', to: 'urgency' },
          { label: '有', to: 'special' },
          { label: '妊娠期或产后，血压 ≥160/110 mmHg（任一项）持续 15 分钟，不论有无靶器官损害', to: 'pregnancy' },
        ],
      },
      urgency: {
        title: '高血压亚急症',
        end: true,
        level: 'green',
        rec: '不要静脉快速降压。调整口服药，门诊复查。',
      },
      special: {
        title: '特殊情况',
        q: '属于需要单独目标的特殊情况吗？',
        note: '特殊情况：主动脉夹层、子痫前期或子痫、嗜铬细胞瘤、卒中。',
        options: [
          { label: '一般情况', to: 'general' },
          { label: '特殊：夹层、嗜铬细胞瘤、卒中', to: 'specific' },
          { label: '子痫前期或子痫', to: 'pregnancy' },
        ],
      },
      general: {
        title: '高血压急症',
        end: true,
        level: 'red',
        rec: '收入 ICU，用可滴定的静脉降压药。第 1 小时收缩压下降不超过 25%；2–6 小时降至 160/100–110 mmHg；24–48 小时降至正常。',
      },
      specific: {
        title: '特殊情况降压',
        end: true,
        level: 'red',
        rec: '①主动脉夹层：先用 β 受体阻滞剂，20 分钟内心率 60–80 次/分、收缩压 <120 mmHg。②嗜铬细胞瘤：先用 α 受体阻滞剂，绝不单用 β 受体阻滞剂。③缺血性卒中：按再灌注阈值，溶栓前 <185/110 mmHg；不溶栓也不取栓者一般不急降，转卒中路径。④脑出血：转脑出血路径。',
      },
      pregnancy: {
        title: '妊娠期或产后重度高血压',
        end: true,
        level: 'red',
        rec: '30–60 分钟内静脉用拉贝洛尔（哮喘或心衰者不用）或肼屈嗪，或口服速释硝苯地平，目标收缩压 140–150、舒张压 90–100 mmHg。同时用硫酸镁防抽搐（已抽搐者先用），急请产科，转子痫 / 重度子痫前期路径。妊娠期禁用硝普钠。',
      },
    },
  },
  {
    key: 'nste_acs',
    title: 'NSTE-ACS 危险分层与介入时机',
    specialty: '心血管内科 / 急诊',
    summary:
      '非 ST 段抬高的急性冠脉综合征（心梗、不稳定型心绞痛）：按危险分层决定 NSTE-ACS 是立即、早期还是选择性介入。',
    updated: '2023 ESC ACS',
    refs: [
      {
        cite: '2023 ESC Guidelines for the management of acute coronary syndromes',
        url: 'https://www.escardio.org/Guidelines/Clinical-Practice-Guidelines',
      },
    ],
    start: 'risk',
    nodes: {
      risk: {
        title: '危险分层',
        q: '工作诊断为 NSTE-ACS：属于哪一层？',
        note: '极高危（任一项）：血流动力学不稳或心源性休克、难治或反复胸痛、致命性心律失常、机械并发症、ACS 所致急性心衰、反复动态 ST-T 改变。高危（任一项）：hs-cTn 升降确诊 NSTEMI、动态 ST-T 改变、GRACE >140。低危：以上均无，且 GRACE ≤140。',
        options: [
          { label: '极高危：血流动力学不稳、难治胸痛、致命性心律失常等', to: 'immediate' },
          { label: '高危：确诊 NSTEMI、动态 ST-T 改变或 GRACE >140', to: 'early' },
          { label: '低危：以上均无，且 GRACE ≤140', to: 'selective' },
        ],
      },
      immediate: {
        title: '立即介入',
        end: true,
        level: 'red',
        rec: '2 小时内冠脉造影 ± PCI。同时抗栓，支持血流动力学，控制心律失常。',
      },
      early: {
        title: '早期介入',
        end: true,
        level: 'red',
        rec: '24 小时内冠脉造影。本院不能做 PCI 者当日转 PCI 中心。心电监护 ≥24 小时。',
      },
      selective: {
        title: '选择性介入',
        end: true,
        level: 'amber',
        rec: '先做无创缺血检查，或选择性造影；中危者 72 小时内造影。启动二级预防。',
      },
    },
  },
  {
    key: 'svt',
    title: '室上性心动过速急诊处理',
    specialty: '心血管 / 急诊',
    summary: '规则窄 QRS 心动过速（室上速）：不稳定即电复律，稳定者依次用迷走刺激、腺苷和其他药物。',
    updated: '2015 ACC/AHA/HRS · ACLS',
    refs: [
      {
        cite: '2015 ACC/AHA/HRS Guideline for the Management of Adult Patients With Supraventricular Tachycardia',
      },
      { cite: '2020 AHA Guidelines for CPR and ECC. Part 3: Adult Basic and Advanced Life Support' },
    ],
    start: 'stable',
    nodes: {
      stable: {
        title: '血流动力学',
        q: '规则窄 QRS 心动过速：患者稳定吗？',
        note: 'QRS <120 ms，频率通常 150–220 次/分。先排除窦性心动过速（有失血、脓毒症等诱因，心率逐渐变化）：只治病因。不稳定（任一项）：低血压、意识改变、缺血性胸痛、急性心衰、休克。',
        options: [
          { label: '不稳定：低血压、意识改变、胸痛、急性心衰或休克', to: 'cardioversion' },
          { label: '稳定', to: 'vagal' },
        ],
      },
      cardioversion: {
        title: '同步电复律',
        end: true,
        level: 'red',
        rec: '立即同步电复律，成人起始 50–100 J，儿童按儿童急救剂量卡。不耽误电击时可先推 1 次腺苷。窦性心动过速（如失血、脓毒症）不电击，治病因。',
      },
      vagal: {
        title: '迷走神经刺激',
        q: '刺激迷走神经后转复了吗？',
        note: '首选改良 Valsalva 动作；也可按摩颈动脉窦，有颈动脉杂音或近期卒中者不做。全程记录心电图。',
        options: [
          { label: '已转复', to: 'sinus' },
          { label: '未转复', to: 'adenosine' },
        ],
      },
      sinus: {
        title: '恢复窦性心律',
        end: true,
        level: 'green',
        rec: '继续监护，查找诱因，留存发作和转复后的心电图。评估长期用药或导管消融。',
      },
      adenosine: {
        title: '腺苷及后续用药',
        end: true,
        level: 'red',
        rec: '成人腺苷 6 mg 快速静推（哮喘禁用），无效再推 12 mg；儿童按儿童急救剂量卡。仍无效：成人静脉用地尔硫䓬或维拉帕米（射血分数降低者两药均禁用），或用 β 受体阻滞剂（哮喘者不用）；药物失败则电复律。预激合并房颤禁用房室结阻滞药。窦性心动过速只治病因。',
        note: '腺苷后若显露出房扑波或房性心动过速，说明不是房室结依赖的心动过速，改按房扑或房速处理。',
      },
    },
  },
  {
    key: 'bradycardia',
    title: '症状性心动过缓处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '窦性心动过缓、房室传导阻滞：按有无心肺功能受损决定阿托品、起搏、升压药还是监测。',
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
          { label: '没有（稳定），也无莫氏 II 型、高度或三度房室阻滞', to: 'stable' },
          { label: '稳定，但有莫氏 II 型、高度或三度房室阻滞', to: 'av_block' },
        ],
      },
      unstable: {
        title: '阿托品，随时起搏',
        end: true,
        level: 'red',
        rec: '成人阿托品 1 mg 静注，每 3–5 分钟重复，总量 3 mg；儿童按儿童急救剂量卡。无效：经皮起搏，和/或多巴胺 5–20 µg/kg/min 或肾上腺素 2–10 µg/min。莫氏 II 型、三度阻滞或新发宽 QRS：立即起搏或输注 β 受体激动剂；疑高钾（如肾衰、透析）先给钙剂，地高辛中毒改用抗体片段。请专家，准备经静脉起搏，治疗可逆病因。',
      },
      stable: {
        title: '监测并治疗病因',
        end: true,
        level: 'green',
        rec: '持续监护，查找并治疗病因。',
      },
      av_block: {
        title: '高度房室阻滞：住院，备起搏',
        end: true,
        level: 'amber',
        rec: '收住院，持续心电监护，备好经皮起搏，立即请心内科：有心脏停搏风险。停用减慢传导的药物，查高钾和心肌缺血；无可逆病因者不论有无症状都有永久起搏指征。一旦不稳定，立即起搏。',
      },
    },
  },
  {
    key: 'vt_wct',
    title: '宽QRS心动过速（室速）处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '室性心动过速等宽 QRS 心动过速默认按室速处理：不稳定即电复律，稳定者用一种抗心律失常药。',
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
        rec: '镇静后立即同步电复律：节律规则，成人首次约 100 J，儿童按儿童急救剂量卡。节律不规则（多形性）：非同步除颤，成人 200 J。疑高钾（如肾衰）同时给钙剂，疑三环类中毒给碳酸氢钠。无脉搏：心肺复苏 + 除颤。',
      },
      drug: {
        title: '抗心律失常药',
        end: true,
        level: 'amber',
        rec: '做 12 导联心电图，急查血钾，请专家。①规则单形性：成人胺碘酮 150 mg 静脉 10 分钟给完，可重复；也可先试腺苷 6 mg。无效：尽快镇静后同步电复律。不用 β 受体阻滞剂、钙通道阻滞剂和地高辛。②QT 延长伴尖端扭转：硫酸镁 1–2 g 静注，补钾，停用延长 QT 的药；不用胺碘酮。③多形性室速持续发作，不论 QT 长短：立即非同步除颤。④节律不规则、疑预激合并房颤：同步电复律或用普鲁卡因胺；不用胺碘酮和腺苷等房室结阻滞药。⑤普鲁卡因胺（不与胺碘酮合用，心衰或 QT 延长者不用）：20–50 mg/min，直到转复、低血压、QRS 增宽 >50% 或总量 17 mg/kg。⑥疑高钾（如肾衰、透析）先给钙剂，疑三环类中毒先给碳酸氢钠，都不用以上抗心律失常药。',
      },
    },
  },
  {
    key: 'tamponade',
    title: '心包填塞处理路径',
    specialty: '心血管 / 急诊 / 重症',
    summary: '心脏压塞。心包积液先看血流动力学：不稳定立即穿刺或手术引流，稳定查因并随访超声。',
    updated: 'ESC 2015 心包疾病',
    refs: [
      { cite: '2015 ESC Guidelines for the diagnosis and management of pericardial diseases' },
      {
        cite: 'Ristić AD, et al. Triage strategy for urgent management of cardiac tamponade: a position statement of the European Society of Cardiology Working Group on Myocardial and Pericardial Diseases. Eur Heart J. 2014;35(34):2279-2284.',
      },
    ],
    start: 'tp0',
    nodes: {
      tp0: {
        title: '血流动力学',
        q: '血流动力学稳定吗？',
        note: '超声：心包积液伴右室舒张期塌陷。Beck 三联征（低血压、颈静脉怒张、心音低钝）仅 10–40% 齐全。奇脉：吸气时收缩压下降 >10 mmHg。',
        options: [
          { label: '不稳定（休克、填塞征象）', to: 'tp_drain' },
          { label: '稳定，有积液无填塞', to: 'tp_watch' },
        ],
      },
      tp_drain: {
        title: '急诊心包引流',
        end: true,
        level: 'red',
        rec: '立即超声或透视引导下心包穿刺；主动脉夹层或心脏破裂除外：立即心脏外科手术，仅在撑不到手术时少量引流。外伤性、血性、化脓性或复发性积液行心包开窗或开胸。等待期间谨慎补液，尽量避免正压通气和血管扩张药，按需用正性肌力药，逆转抗凝。',
      },
      tp_watch: {
        title: '查因，备引流',
        end: true,
        level: 'amber',
        rec: '治疗病因，连续复查超声，备好引流方案；避免低血容量和血管扩张药。一恶化立即引流。',
      },
    },
  },
  {
    key: 'syncope',
    title: '晕厥危险分层处理路径',
    specialty: '急诊 / 心血管 / 神经',
    summary: '用加拿大晕厥风险评分（CSRS）预测 30 天严重不良事件，决定收院、观察或离院。',
    updated: 'CSRS',
    refs: [
      {
        cite: 'Thiruganasambandamoorthy V, et al. Development of the Canadian Syncope Risk Score to predict serious adverse events after emergency department assessment of syncope. CMAJ. 2016;188(12):E289-E298.',
      },
    ],
    start: 'sc0',
    nodes: {
      sc0: {
        title: 'CSRS 分层',
        q: 'CSRS 评分在哪一档？',
        note: '先做完评估再评分：人人做心电图，测卧立位生命体征。CSRS 范围 −3 至 +11 分，预测 30 天内严重不良事件。CSRS 只用于评估后未发现严重病因（如出血、异位妊娠、肺栓塞、主动脉夹层、心梗、严重心律失常）者。',
        options: [
          { label: '高危或极高危（≥4 分），或不论评分已发现严重病因', to: 'sc_high' },
          { label: '中危（1–3 分）', to: 'sc_medium' },
          { label: '低危或极低危（<1 分）', to: 'sc_low' },
        ],
      },
      sc_high: {
        title: '收院监护，系统查因',
        end: true,
        level: 'red',
        rec: '**收院持续监护**，逐项查出血、PE、心梗和致命性心律失常：心电遥测、超声心动图、肌钙蛋白。已发现严重病因者不论评分，立即针对病因处理。',
      },
      sc_medium: {
        title: '共同决策，留观',
        end: true,
        level: 'amber',
        rec: '与患者共同决策，留观一段时间；离院后做门诊心电监测。CSRS 只用于评估后未发现严重病因（如出血、异位妊娠、肺栓塞、主动脉夹层、心梗、严重心律失常）者。',
      },
      sc_low: {
        title: '可离院',
        end: true,
        level: 'green',
        rec: '可离院，讲清哪些情况要立即返诊。30 天风险约 0.4–1.2%，多数无需住院。CSRS 只用于评估后未发现严重病因（如出血、异位妊娠、肺栓塞、主动脉夹层、心梗、严重心律失常）者。',
      },
    },
  },
  {
    key: 'pericarditis',
    title: '急性心包炎处理路径',
    specialty: '心血管 / 急诊',
    summary: '四条诊断标准满足两条即确诊；有高危特征收院查因，低危门诊 NSAID 加秋水仙碱。',
    updated: 'ESC / AAFP',
    refs: [
      {
        cite: '2015 ESC Guidelines for the diagnosis and management of pericardial diseases；Snyder MJ, et al. Acute pericarditis: diagnosis and management. Am Fam Physician. 2014;89(7):553-560.',
      },
    ],
    start: 'pc0',
    nodes: {
      pc0: {
        title: '确诊并分危险度',
        q: '满足 ≥2 条诊断标准，且有高危特征吗？',
        note: '四条标准：胸膜性胸痛；心包摩擦音；广泛 ST 抬高伴 PR 压低；新发或加重的心包积液。先排除 ACS、主动脉夹层和 PE；不足 2 条，另查胸痛原因。高危特征：发热 >38 ℃、亚急性起病、积液 >20 mm 或填塞、免疫抑制、抗凝、外伤、肌钙蛋白升高、NSAID 用 1 周无效。',
        options: [
          { label: '确诊，有任一高危特征', to: 'pc_admit' },
          { label: '确诊，典型且无高危特征', to: 'pc_home' },
        ],
      },
      pc_admit: {
        title: '收院查因，查填塞',
        end: true,
        level: 'red',
        rec: '有任一条即收院：发热 >38 ℃、亚急性起病、积液 >20 mm 或填塞、免疫抑制、抗凝、外伤、肌钙蛋白升高、NSAID 用 1 周无效。**超声查填塞，有填塞立即心包穿刺**。NSAID 加秋水仙碱（抗凝者避免 NSAID），治疗病因；肌钙蛋白升高者限制活动。严重肾功能不全或透析者禁用秋水仙碱，也先不用 NSAID：请肾内科开始或加强透析。',
      },
      pc_home: {
        title: '门诊治疗',
        end: true,
        level: 'amber',
        rec: '门诊用 NSAID（心梗后用阿司匹林），加秋水仙碱约 3 个月，配 PPI；痊愈前限制运动。激素不作一线。严重肾功能不全或透析者禁用秋水仙碱，也先不用 NSAID：收院，请肾内科开始或加强透析。',
      },
    },
  },
];
