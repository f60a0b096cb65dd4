/*
 * Describes diagnosis and treatment pathways for clots, dissection, limb ischaemia and aneurysm
 * rupture as linked question and end nodes. Some entries settle after one question, while others
 * chain several: the longest route, in `pe_dx`, runs `hemo`, `wells`, `ddimer`, `ctpa` and then a
 * verdict. Routes may also merge, so a node can be reached from more than one question and its
 * text must make sense from each of them. Links stay inside their own entry, so confirming an
 * embolism in `pe_dx` ends there, and `pe_mgmt` starts again from its own haemodynamic question.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node keys need to be unique only within one entry: `hemo`, `wells`, `ddimer` and `excluded` each
 * occur in two, with different text. In `pe_dx`, heart rate 110 (1.5), recent surgery (1.5) and
 * haemoptysis (1) total 4, so `ddimer`; active cancer makes it 5 and goes directly to `ctpa`,
 * skipping the D-dimer. At age 70 the cutoff is 70 × 10 = 700 µg/L: 650 leads to `excluded`,
 * exactly 700 to `ctpa`. In `dvt_dx`, three positive items with a likely alternative diagnosis
 * give 3 − 2 = 1, hence `ddimer`. Its `ultrasound` node is an ending, so `rec` has to cover both
 * positive and negative scans.
 */
export const BLOOD_VESSELS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'pe_dx',
    title: '疑似肺栓塞（PE）诊断路径',
    specialty: '呼吸 / 急诊',
    summary: '先看血流动力学，再用 Wells 评分、D-二聚体和 CTPA 确诊或排除肺栓塞（肺动脉栓塞）。',
    updated: '2019 ESC',
    refs: [
      {
        cite: '2019 ESC Guidelines for the diagnosis and management of acute pulmonary embolism, developed in collaboration with the ERS',
        url: 'https://doi.org/10.1093/eurheartj/ehz405',
      },
      {
        cite: 'Righini M, et al. Age-adjusted D-dimer cutoff levels to rule out pulmonary embolism: the ADJUST-PE study. JAMA 2014',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '疑似肺栓塞：血流动力学是否稳定？',
        note: '不稳定指休克或持续性低血压：收缩压 <90 mmHg，或收缩压下降 ≥40 mmHg 持续超过 15 分钟，且并非由新发心律失常、低血容量或脓毒症引起。',
        options: [
          { label: '不稳定：休克或持续性低血压（收缩压 <90 mmHg）', to: 'high_risk' },
          { label: '稳定', to: 'wells' },
        ],
      },
      high_risk: {
        title: '高危肺栓塞通道',
        end: true,
        level: 'red',
        rec: '立即复苏，不等检查结果。做床旁超声心动图；条件允许时做急诊 CTPA。CTPA 证实，或不能做 CTPA 而超声见右心室负荷过重：排除禁忌后首选全身溶栓，同时用普通肝素；溶栓禁忌（如活动性出血、颅内出血史、颅内肿瘤、近期卒中或大手术）或失败者导管或外科取栓。超声无右心室负荷过重或 CTPA 阴性：不溶栓，另查休克原因（心脏压塞、主动脉夹层、心梗等）。',
      },
      wells: {
        title: 'Wells 评分（两级）',
        q: 'Wells 评分是多少？',
        note: '有 DVT 症状体征 3 分；PE 比其他诊断更可能 3 分；心率 >100 次/分 1.5 分；近 4 周内手术或制动 ≥3 天 1.5 分；既往 DVT 或 PE 1.5 分；咯血 1 分；活动性恶性肿瘤 1 分。',
        options: [
          { label: '≤4 分（PE 可能性小）', to: 'ddimer' },
          { label: '>4 分（PE 可能性大）', to: 'ctpa' },
        ],
      },
      ddimer: {
        title: 'D-二聚体',
        q: '高敏 D-二聚体是否低于阈值？',
        note: '50 岁以上用年龄校正阈值：年龄 × 10 µg/L（按 FEU 报告）；其余按本院试剂的阈值。',
        options: [
          { label: '低于阈值（>50 岁：<年龄 × 10 µg/L）', to: 'excluded' },
          { label: '达到或高于阈值', to: 'ctpa' },
        ],
      },
      ctpa: {
        title: 'CTPA',
        q: 'CTPA 是否见肺动脉充盈缺损？',
        note: '不能做 CTPA 时改做 V/Q 显像。',
        options: [
          { label: '有充盈缺损', to: 'confirmed' },
          { label: '阴性', to: 'excluded' },
        ],
      },
      confirmed: {
        title: '确诊肺栓塞',
        end: true,
        level: 'red',
        rec: '用 sPESI、右心室影像和肌钙蛋白做危险分层。立即抗凝（活动性出血等不能抗凝者放下腔静脉滤器），按危险程度决定是否再灌注。',
      },
      excluded: {
        title: '排除肺栓塞',
        end: true,
        level: 'green',
        rec: '不按肺栓塞治疗。继续查找其他病因：ACS、肺炎、气胸、主动脉夹层等。',
      },
    },
  },
  {
    key: 'dvt_dx',
    title: '下肢深静脉血栓（DVT）诊断路径',
    specialty: '血管 / 急诊 / 内科',
    summary: '用 Wells-DVT 评分和 D-二聚体决定能否排除 DVT，还是做加压超声。',
    updated: 'Wells DVT',
    refs: [
      {
        cite: 'Wells PS, et al. Evaluation of D-dimer in the diagnosis of suspected deep-vein thrombosis. N Engl J Med 2003',
      },
      {
        cite: 'American Society of Hematology 2018 guidelines for management of venous thromboembolism: diagnosis of venous thromboembolism',
      },
    ],
    start: 'wells',
    nodes: {
      wells: {
        title: 'Wells-DVT 评分（两级）',
        q: 'Wells-DVT 评分是多少？',
        note: '各 +1 分：活动性癌症；瘫痪或近期石膏固定；卧床 ≥3 天或 12 周内大手术；深静脉走行压痛；整腿肿胀；小腿比对侧粗 >3 cm；凹陷性水肿；浅静脉侧支；既往 DVT。其他诊断同样可能：−2 分。',
        options: [
          { label: '≥2 分：DVT 可能', to: 'ultrasound' },
          { label: '≤1 分：DVT 不太可能', to: 'ddimer' },
        ],
      },
      ddimer: {
        title: 'D-二聚体',
        q: '高敏 D-二聚体结果如何？',
        note: '可用年龄校正阈值。',
        options: [
          { label: '阴性', to: 'excluded' },
          { label: '阳性', to: 'ultrasound' },
        ],
      },
      excluded: {
        title: '排除 DVT',
        end: true,
        level: 'green',
        rec: '不需影像检查。交代返诊指征。',
      },
      ultrasound: {
        title: '加压超声',
        end: true,
        level: 'red',
        rec: '查近端静脉。阳性：抗凝，用 DOAC，或低分子肝素后转 DOAC；活动性出血等不能抗凝者放下腔静脉滤器。妊娠者用低分子肝素，不用口服抗凝药。严重肾功能不全、透析或抗磷脂综合征者不用 DOAC：用肝素（肾衰用普通肝素）重叠华法林（妊娠者不用华法林）。阴性但仍高度怀疑：1 周后复查，或结合 D-二聚体判断。',
      },
    },
  },
  {
    key: 'aortic_dissection',
    title: '急性主动脉夹层处理路径',
    specialty: '心血管 / 急诊 / 胸外',
    summary: '无低血压或休克者先控制心率和血压，再按 Stanford 分型决定急诊手术还是药物治疗。',
    updated: '2022 ACC/AHA',
    refs: [{ cite: '2022 ACC/AHA Guideline for the Diagnosis and Management of Aortic Disease' }],
    start: 'stanford',
    nodes: {
      stanford: {
        title: 'Stanford 分型',
        q: '升主动脉受累吗？',
        note: 'CTA 确诊，病情稳定者首选。未治疗者死亡率每小时增加 1–2%。无低血压或休克者，不论分型，先降心率、降血压。',
        options: [
          { label: 'A 型：累及升主动脉', to: 'type_a' },
          { label: 'B 型：仅累及降主动脉', to: 'type_b' },
        ],
      },
      type_a: {
        title: 'A 型：急诊手术',
        end: true,
        level: 'red',
        rec: '立即请心外科，急诊手术。无低血压、休克或压塞者静脉用 β 受体阻滞剂：心率 60–80 次/分，收缩压 <120 mmHg，仍高加血管扩张剂；有者两类药都不用，补液后直接手术。镇痛。急性重度主动脉瓣反流、心动过缓或传导阻滞者慎用 β 受体阻滞剂；哮喘而无上述情况者，改用非二氢吡啶类钙通道阻滞剂。',
      },
      type_b: {
        title: 'B 型：药物治疗',
        end: true,
        level: 'red',
        rec: '无低血压或休克者静脉用 β 受体阻滞剂：心率 60–80 次/分，收缩压 <120 mmHg，仍高加血管扩张剂；有者两类药都不用，补液维持灌注，立即排查破裂。镇痛。出现灌注不良、破裂、难治性疼痛或高血压、快速扩大：腔内修复或手术。哮喘等不能用 β 受体阻滞剂者改用非二氢吡啶类钙通道阻滞剂。',
      },
    },
  },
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
    summary: '肺动脉栓塞：按血流动力学、PESI、右心室和标志物给肺栓塞分层，决定溶栓、住院抗凝或门诊治疗。',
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
        rec: 'CTPA 证实（不能做者超声见右心室负荷过重）且无溶栓禁忌：立即全身溶栓，同时用普通肝素。溶栓禁忌（如活动性出血、颅内出血史、颅内肿瘤、近期卒中或大手术）或失败：导管或外科取栓。支持循环，必要时 ECMO。超声无右心室负荷过重或 CTPA 阴性：不溶栓，另查休克原因（心脏压塞、主动脉夹层、心梗等）。',
      },
      stratify: {
        title: '危险分层',
        q: '低危还是中危？',
        note: '看四项：PESI 或 sPESI；血氧和收缩压；右心室功能（超声或 CTPA）；肌钙蛋白或 BNP。',
        options: [
          { label: '低危：sPESI 0 分或 PESI I–II 级，且 SpO₂ ≥90%、收缩压 ≥100 mmHg、无右心室受累', to: 'low' },
          {
            label: '中危：右心室功能不全和/或标志物升高，或评分不属低危，或有低氧、收缩压 <100 mmHg',
            to: 'intermediate',
          },
        ],
      },
      low: {
        title: '低危：单纯抗凝',
        end: true,
        level: 'green',
        rec: '无抗凝禁忌者只需抗凝，多用 DOAC。妊娠者用低分子肝素，不用口服抗凝药。严重肾功能不全、透析或抗磷脂综合征者不用 DOAC：用肝素（肾衰用普通肝素）重叠华法林（妊娠者不用华法林）。Hestia 各项均为否者可早期出院或门诊治疗。',
      },
      intermediate: {
        title: '中危：住院抗凝',
        end: true,
        level: 'amber',
        rec: '住院抗凝（活动性出血等不能抗凝者放下腔静脉滤器），低氧者给氧。中高危（右心室功能不全且标志物升高）或收缩压 <100 mmHg 者严密监护，不常规全量溶栓；血流动力学恶化时补救性再灌注。',
      },
    },
  },
  {
    key: 'aaa_rupture',
    title: '腹主动脉瘤破裂处理路径',
    specialty: '血管外科 / 急诊 / 重症',
    summary: '低血压、背痛、搏动性包块；允许性低血压，不稳定直接进手术室，稳定做 CTA。',
    updated: 'IMPROVE 试验',
    refs: [
      {
        cite: 'IMPROVE Trial Investigators. Endovascular or open repair strategy for ruptured abdominal aortic aneurysm: 30 day outcomes from IMPROVE randomised trial. BMJ. 2014;348:f7661.',
      },
      { cite: '背景阅读：MSD 诊疗手册（专业版）、StatPearls 腹主动脉瘤破裂条目' },
    ],
    start: 'aa0',
    nodes: {
      aa0: {
        title: '血流动力学是否稳定',
        q: '血流动力学是否稳定？',
        note: '腹主动脉瘤多在肾动脉以下，直径 ≥3 cm。破裂三联征：低血压、背痛、搏动性包块，仅 25–50% 齐全；常误诊为肾绞痛、憩室炎或腰痛。不治疗死亡率 >80%。老年吸烟男性或已知有瘤者，突发腹痛、背痛或晕厥，一律先按破裂处理。',
        options: [
          { label: '不稳定（休克）', to: 'aa_unstable' },
          { label: '相对稳定', to: 'aa_stable' },
        ],
      },
      aa_stable: {
        title: '相对稳定 → CTA+血管外科',
        end: true,
        level: 'red',
        rec: '建大口径静脉通路，交叉配血至少 6 单位。**允许性低血压：收缩压约 70–90 mmHg**。急做 CTA 评估腔内修复，立即请血管外科；证实破裂即逆转抗凝。一旦恶化，按不稳定处理，直接进手术室。',
      },
      aa_unstable: {
        title: '不稳定 → 直接进手术室',
        end: true,
        level: 'red',
        rec: '**直接进手术室开放修复，不等影像**。启动大量输血。**允许性低血压**，别猛灌晶体液。逆转抗凝。同时呼叫血管外科、麻醉和血库，转运途中不停复苏。',
      },
    },
  },
];
