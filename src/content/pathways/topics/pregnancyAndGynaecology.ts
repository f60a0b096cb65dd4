/*
 * Holds obstetric and gynaecological emergency decision trees as plain data, with no logic of its
 * own. Each pathway names its entry node in start. A question node carries q, a note with the
 * criteria for answering it, and options whose to value is the id of a sibling node. The walk
 * stops at a node marked end, which has a level and the rec text instead of options. Most trees
 * settle after one question, but the ectopic one asks about haemodynamics first and about
 * methotrexate criteria only for stable patients. The import is type-only, so it leaves nothing at
 * run time.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Renaming a node means changing its key in nodes plus each to or start string that names it. Ids
 * are local to a pathway: other exists under both pph and afe, so a lookup needs the pathway
 * first. In ectopic, surgery is reached from both questions, so its rec must cover unstable and
 * stable patients: a stable, confirmed case with β-hCG 6000 goes hemo, mtx, surgery and gets
 * planned laparoscopy. Cut-offs are repeated in prose and must change together. In hellp_syndrome,
 * 34 weeks exactly goes to he_deliver, 33 weeks and stable to he_expectant, 33 weeks and
 * deteriorating to he_deliver.
 */
export const PREGNANCY_AND_GYNAECOLOGY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'eclampsia',
    title: '子痫 / 重度子痫前期处理路径',
    specialty: '产科 / 急诊',
    summary: '妊高症：按有无抽搐和严重表现，决定硫酸镁、降压和终止妊娠的时机。',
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
        rec: '保持气道通畅，侧卧。硫酸镁 4–6 g 静脉给药 15–30 分钟，随后 1–2 g/h（肾功能不全者减量并查血镁）；复发再给 2 g。硫酸镁无效或禁忌：用苯二氮䓬或左乙拉西坦。控制重度高血压。母体稳定后终止妊娠。警惕镁中毒，备好葡萄糖酸钙。',
      },
      severe: {
        title: '重度子痫前期',
        end: true,
        level: 'red',
        rec: '硫酸镁预防抽搐，用至产后 24 小时；肾功能不全者减量并查血镁。血压持续 ≥160/110 mmHg：用一线降压药，目标收缩压 140–150、舒张压 90–100 mmHg。计划终止妊娠。',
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
    summary: '产后大出血：边复苏边按 4T 找出血原因，对因止血。',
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
        note: '产后出血：产后 24 小时内 ≥1000 mL，或任何出血量伴低血容量表现，不论分娩方式。4T：Tone 宫缩乏力（约 80%）、Trauma 产道损伤、Tissue 组织残留、Thrombin 凝血障碍。',
        options: [
          { label: 'Tone：宫缩乏力', to: 'tone' },
          { label: 'Trauma / Tissue / Thrombin：损伤、残留或凝血障碍', to: 'other' },
        ],
      },
      tone: {
        title: '宫缩乏力',
        end: true,
        level: 'red',
        rec: '立即呼叫支援，开放两条静脉，备血，按失血量输血；同时双手按摩子宫。宫缩剂依次用：先缩宫素，不可静脉推注；再用麦角新碱（高血压或子痫前期禁用）、卡前列素氨丁三醇（哮喘禁用）或米索前列醇。产后 3 小时内静脉用氨甲环酸 1 g。难治：球囊填塞、子宫动脉栓塞、压迫缝合或切除子宫。',
      },
      other: {
        title: '损伤、残留或凝血障碍',
        end: true,
        level: 'red',
        rec: '立即呼叫支援，开放两条静脉，备血，按失血量输血；同时缝合裂伤，清除残留组织，补充凝血因子。产后 3 小时内静脉用氨甲环酸 1 g。持续复苏；难治时升级至介入或手术止血。',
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
        level: 'amber',
        rec: '不论病因，先呼救并复苏。排查突发衰竭的其他原因：肺栓塞、失血性休克、严重过敏反应、心源性、子痫、麻醉相关；转入相应路径。凝血障碍可晚于心肺衰竭出现，暂无凝血障碍不能排除羊水栓塞，须反复查凝血。',
      },
    },
  },
  {
    key: 'ectopic',
    title: '异位妊娠诊治路径',
    specialty: '妇产科 / 急诊',
    summary: '宫外孕：按血流动力学和甲氨蝶呤条件，决定异位妊娠手术还是药物治疗。',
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
        note: '仅限已确诊异位妊娠；部位未明且稳定者先不用药、不手术，按期复查 β-hCG 和超声。须全部符合：稳定，未破裂，β-hCG 通常 <5000 mIU/mL，无胎心，包块 <3.5–4 cm，能可靠随访，无禁忌。',
        options: [
          { label: '符合', to: 'medical' },
          { label: '不符合，或不能可靠随访', to: 'surgery' },
        ],
      },
      medical: {
        title: '甲氨蝶呤治疗（限已确诊者）',
        end: true,
        level: 'amber',
        rec: '用甲氨蝶呤，限已确诊异位妊娠、已排除宫内妊娠且无禁忌者。第 4、7 天查 β-hCG，两次间应下降 ≥15%；之后每周查至转阴。降幅不够：再给一剂或手术。Rh 阴性者用抗 D 免疫球蛋白。部位未明且稳定者先不用药，每 48 小时复查 β-hCG 并复查超声，直到明确部位。',
      },
      surgery: {
        title: '手术治疗',
        end: true,
        level: 'red',
        rec: '不稳定、已破裂或腹腔积血：边复苏、按需输血，边急诊腹腔镜切除输卵管或切开取胚。稳定、已确诊但不符合药物条件：计划腹腔镜手术。部位未明且稳定、无腹腔积血者先不手术，每 48 小时复查 β-hCG 并复查超声，直到明确部位；不能可靠随访者留院观察。Rh 阴性者用抗 D 免疫球蛋白。',
      },
    },
  },
  {
    key: 'ovarian_torsion',
    title: '卵巢 / 附件扭转处理路径',
    specialty: '妇产 / 急诊',
    summary: '突发单侧盆腔痛伴恶心要想到扭转；多普勒正常不能排除，尽快腹腔镜复位保卵巢。',
    updated: 'ACOG',
    refs: [{ cite: 'ACOG Committee Opinion No. 783: Adnexal Torsion in Adolescents (2019)' }],
    start: 'ot0',
    nodes: {
      ot0: {
        title: '临床是否怀疑扭转',
        q: '突发单侧盆腔痛伴恶心，临床怀疑扭转吗？',
        note: '**多普勒血流正常不能排除扭转**。',
        options: [
          { label: '怀疑扭转', to: 'ot_surgery' },
          { label: '不支持扭转', to: 'ot_other' },
        ],
      },
      ot_surgery: {
        title: '尽快腹腔镜复位',
        end: true,
        level: 'red',
        rec: '外科急症。**尽快腹腔镜复位，保留卵巢**；发黑肿胀也保留，>90% 可恢复功能。只有明确坏死、疑恶性或绝经后才切附件。探查阴性可以接受。',
      },
      ot_other: {
        title: '查其他急性盆腔痛',
        end: true,
        level: 'amber',
        rec: '查其他原因：出血性囊肿破裂、阑尾炎、异位妊娠、肾绞痛、盆腔炎。影像不典型但仍高度怀疑，照样手术探查。',
      },
    },
  },
  {
    key: 'abruption',
    title: '胎盘早剥处理路径',
    specialty: '妇产 / 急诊',
    summary: '20 周后的临床诊断，超声正常不能排除；母胎不稳或足月尽快分娩，稳定未足月住院期待。',
    updated: 'ACOG',
    refs: [
      { cite: 'Oyelese Y, Ananth CV. Placental abruption. Obstet Gynecol. 2006;108(4):1005-1016.' },
      { cite: 'ACOG Practice Bulletin No. 181: Prevention of Rh D Alloimmunization (2017)' },
    ],
    start: 'ab0',
    nodes: {
      ab0: {
        title: '母胎状况与孕周',
        q: '母胎状况如何，足月了吗？',
        note: '胎盘早剥发生在 20 周后，靠临床诊断：阴道出血、腹痛、子宫张力高、胎心异常。**超声正常不能排除**。',
        options: [
          { label: '母体不稳、胎儿窘迫或胎死宫内，或已足月', to: 'ab_deliver' },
          { label: '母胎稳定且未足月', to: 'ab_expect' },
        ],
      },
      ab_deliver: {
        title: '尽快分娩，同时复苏',
        end: true,
        level: 'red',
        rec: '**尽快分娩，同时复苏**：活胎窘迫急诊剖宫产；胎死宫内或产程稳定经阴道分娩。出血和 DIC 输血制品，连续查凝血；Rh 阴性给抗 D 免疫球蛋白。',
      },
      ab_expect: {
        title: '住院期待',
        end: true,
        level: 'amber',
        rec: '住院期待，持续母胎监护；给产前糖皮质激素，Rh 阴性给抗 D 免疫球蛋白，备血。出血增多、胎心异常或凝血恶化，立即分娩。',
      },
    },
  },
  {
    key: 'pid',
    title: '盆腔炎（PID）处理路径',
    specialty: '妇科 / 急诊',
    summary: '最低标准满足任一条即治疗；门诊三联或住院静脉用药，输卵管卵巢脓肿引流。',
    updated: 'CDC 2021',
    refs: [
      {
        cite: 'CDC Sexually Transmitted Infections Treatment Guidelines, 2021: Pelvic Inflammatory Disease (PID)',
        url: 'https://www.cdc.gov/std/treatment-guidelines/pid.htm',
      },
    ],
    start: 'pi0',
    nodes: {
      pi0: {
        title: '是否符合标准/需住院',
        q: '符合 CDC 最低标准吗？需要住院吗？',
        note: '靠临床诊断。性活跃或高危女性有盆腔痛、又无其他病因时，**满足任一条即治疗：宫颈举痛、子宫压痛、附件压痛**。先做妊娠试验排除异位妊娠，并排除阑尾炎。不等化验和培养结果：拖延治疗会增加不孕、异位妊娠和慢性盆腔痛的风险。问清末次月经。',
        options: [
          { label: '重症/妊娠/TOA/不能排外科急症/口服失败', to: 'pi_admit' },
          { label: '轻–中度、可门诊', to: 'pi_outpt' },
          { label: '不符合最低标准', to: 'pi_other' },
        ],
      },
      pi_other: {
        title: '不符合标准',
        end: true,
        level: 'green',
        rec: '查其他盆腔痛原因：异位妊娠、卵巢扭转、阑尾炎、肾绞痛。先做妊娠试验和盆腔超声，再走相应路径；症状持续或加重，复查是否已符合最低标准。',
      },
      pi_outpt: {
        title: '门诊三联',
        end: true,
        level: 'amber',
        rec: '**头孢曲松 500 mg 肌注一次（体重 150 kg 及以上用 1 g），加多西环素 100 mg 和甲硝唑 500 mg（两药均每日两次，共 14 天）**。48–72 小时复诊，无好转收院静脉用药。性伴同治，治疗期间禁性生活。',
      },
      pi_admit: {
        title: '住院静脉 · TOA 引流',
        end: true,
        level: 'red',
        rec: '**头孢曲松 1 g 静脉每日一次，加多西环素 100 mg 和甲硝唑 500 mg（两药均每 12 小时一次）**。替代：克林霉素加庆大霉素，或氨苄西林舒巴坦加多西环素。妊娠不用多西环素，请产科会诊选药。**输卵管卵巢脓肿较大或持续不退：引流**。疑破裂立即手术。',
      },
    },
  },
  {
    key: 'preterm_labor',
    title: '早产临产 / 胎膜早破(PPROM)路径',
    specialty: '产科 / 母胎医学',
    summary: '无禁忌可期待：产前激素，<32 周硫酸镁，短期保胎，防 GBS；感染或胎儿窘迫即分娩。',
    updated: 'ACOG / WHO',
    refs: [
      {
        cite: 'ACOG Practice Bulletin No. 171: Management of Preterm Labor；WHO recommendations on antenatal corticosteroids for improving preterm birth outcomes (2022)；WHO recommendations on interventions to improve preterm birth outcomes (2015)，硫酸镁部分',
      },
    ],
    start: 'pt0',
    nodes: {
      pt0: {
        title: '可期待还是须立即分娩',
        q: '按孕周和胎膜状态，可以期待，还是须立即分娩？',
        note: '指 37 周前临产，或未足月胎膜早破。逐项评估：孕周、胎膜是否破裂、有无感染、胎儿状况、有无保胎禁忌。目标：争取激素起效时间，保护胎儿神经，转到有 NICU 的中心分娩。胎膜早破者避免反复指检。',
        options: [
          { label: '须立即分娩（绒羊膜炎/胎儿窘迫/胎盘早剥等）', to: 'pt_deliver' },
          { label: '可期待处理（无感染/胎儿窘迫/禁忌）', to: 'pt_expectant' },
        ],
      },
      pt_expectant: {
        title: '可期待 · 激素+硫酸镁+保胎',
        end: true,
        level: 'amber',
        rec: '约 24–34 周：**产前糖皮质激素一个疗程**；**<32 周加硫酸镁**保护神经。短期宫缩抑制，只为争取 48 小时激素起效或转运。**预防 B 族链球菌（GBS）感染**。胎膜已破加延长孕周的抗生素。出现感染或胎儿窘迫即分娩。',
      },
      pt_deliver: {
        title: '须立即分娩',
        end: true,
        level: 'red',
        rec: '停止保胎，不再抑制宫缩。有感染立即用抗生素。按产科指征选择分娩方式。时间允许，仍给产前激素和硫酸镁。新生儿团队到场，备好复苏和 NICU 床位；来不及转运就地分娩。',
      },
    },
  },
  {
    key: 'hellp_syndrome',
    title: 'HELLP 综合征处理路径',
    specialty: '产科 / 母胎医学 / 重症',
    summary: '溶血、肝酶高、血小板低；先稳定母体，≥34 周或病情恶化即分娩，分娩才是根治。',
    updated: 'ACOG / Tennessee',
    refs: [
      {
        cite: 'ACOG Practice Bulletin No. 222: Gestational Hypertension and Preeclampsia (2020)；Tennessee 与 Mississippi HELLP 分类标准',
      },
    ],
    start: 'he0',
    nodes: {
      he0: {
        title: '是否须立即分娩',
        q: '按孕周和母胎状况，须立即分娩吗？',
        note: '重度子痫前期的一型，也可产后发病；血压可不高。Tennessee 标准：溶血，AST 或 ALT ≥70 U/L，血小板 <100×10⁹/L。Mississippi 按血小板最低值分级。并发症：肝包膜下血肿、DIC。右上腹或上腹痛要立即查。',
        options: [
          { label: '≥34 周 或 母胎恶化/重度并发症', to: 'he_deliver' },
          { label: '<34 周、母胎稳定', to: 'he_expectant' },
        ],
      },
      he_expectant: {
        title: '<34 周稳定 · 稳母+激素',
        end: true,
        level: 'amber',
        rec: '限 <34 周且母胎稳定：控制血压，给硫酸镁，**倍他米松一个疗程**。密切监护下短期等待 24–48 小时，反复查血小板、肝酶和凝血。母胎任一方恶化，立即分娩。',
      },
      he_deliver: {
        title: '须分娩 → 终止妊娠',
        end: true,
        level: 'red',
        rec: '**≥34 周、母胎恶化或有重度并发症：立即分娩，分娩才是根治**。控制血压，硫酸镁用到产后 24 小时，纠正 DIC，备血。剧烈上腹痛、肩痛或休克，警惕肝破裂，急做超声或 CT。',
      },
    },
  },
];
