/*
 * Describes adult-centred care for potassium, sodium and calcium disorders, acute kidney injury,
 * muscle breakdown and refeeding as decision trees made of plain data. A walk begins at the node
 * named by start, shows its q and note, and moves on through the to of the chosen option until it
 * reaches a node with end: true, which holds the advice in rec and a colour in level. Most trees
 * ask one question; aki and hypernatremia can ask a second. Trees share no state and never link to
 * each other, so each can be edited alone.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node ids are local to their tree: urgency and watch each occur in two. Renaming a node means
 * changing start and every to that names it. Cut-offs are repeated in note, label and rec, so
 * change them together: potassium 6.2 with a normal ECG and no symptoms leads to non_urgent, whose
 * rec then asks for a same-day recheck from 6.0, while 6.5 leads to emergency. In hypernatremia,
 * volume ends the walk, yet its rec sends the reader to the 稳定 branch by label. The water deficit
 * for a 70 kg man at sodium 154 is 0.5 × 70 × 0.1 = 3.5 L.
 */
export const KIDNEYS_AND_ELECTROLYTES_PATHWAYS: readonly Pathway[] = [
  {
    key: 'hyperk',
    title: '成人高钾血症处理路径',
    specialty: '肾内 / 急诊 / 内科',
    summary: '按心电图、血钾和症状决定高钾血症（高血钾）是急诊降钾还是非急诊处理。',
    updated: '2023 UKKA / 2018 KDIGO',
    refs: [
      {
        cite: 'UK Kidney Association. Clinical Practice Guidelines: Treatment of Acute Hyperkalaemia in Adults (2023)',
      },
      {
        cite: 'Potassium homeostasis and management of dyskalemia in kidney diseases: conclusions from a KDIGO Controversies Conference (2018)',
      },
    ],
    start: 'urgency',
    nodes: {
      urgency: {
        title: '是否需要急诊降钾',
        q: '有高钾心电图改变、血钾 ≥6.5 mmol/L 或症状吗？',
        note: '先排除假性高钾（溶血、采血不当）。分级：轻度 5.5–5.9、中度 6.0–6.4、重度 ≥6.5 mmol/L。',
        options: [
          { label: '有：心电图改变、血钾 ≥6.5 mmol/L 或有症状', to: 'emergency' },
          { label: '无：血钾 5.5–6.4 mmol/L，心电图正常，无症状', to: 'non_urgent' },
        ],
      },
      emergency: {
        title: '急诊降钾三步',
        end: true,
        level: 'red',
        rec: '①稳定心肌膜：心电图有改变时静注 10% 葡萄糖酸钙 10–30 mL。②促钾入细胞：胰岛素 10 U + 葡萄糖 25 g 静脉给药（CKD 或体重小者胰岛素 5 U），可加沙丁胺醇 10–20 mg 雾化。③排钾：透析、袢利尿剂或口服降钾结合剂。停用一切钾来源，持续监护，监测血糖，30 分钟复查血钾。',
      },
      non_urgent: {
        title: '非急诊处理',
        end: true,
        level: 'amber',
        rec: '停用致高钾药物，治疗病因，低钾饮食，口服降钾结合剂；≥6.0 mmol/L 者当日复查，必要时加胰岛素 + 葡萄糖并监测血糖。血钾升至 ≥6.5 mmol/L 或出现心电图改变，立即转急诊降钾。',
      },
    },
  },
  {
    key: 'aki',
    title: '急性肾损伤（AKI）KDIGO 分期与处理',
    specialty: '肾内 / 重症 / 内科',
    summary: '急性肾衰：用 KDIGO 标准确认 AKI 并分期，决定查因纠正还是准备肾脏替代治疗。',
    updated: 'KDIGO 2012',
    refs: [{ cite: 'KDIGO Clinical Practice Guideline for Acute Kidney Injury (2012)' }],
    start: 'dx',
    nodes: {
      dx: {
        title: 'AKI 诊断',
        q: '符合 AKI 标准吗？',
        note: '任一项即可：48 小时内肌酐升高 ≥26.5 µmol/L（0.3 mg/dL）；7 天内肌酐升至基线 ≥1.5 倍；尿量 <0.5 mL/kg/h 持续 ≥6 小时。',
        options: [
          { label: '符合：肌酐升高 ≥26.5 µmol/L、≥1.5 倍基线，或少尿 ≥6 小时', to: 'stage' },
          { label: '不符合', to: 'no_aki' },
        ],
      },
      stage: {
        title: 'KDIGO 分期',
        q: '属于哪一期？',
        note: '1 期：肌酐 1.5–1.9 倍或升高 ≥26.5 µmol/L；尿量 <0.5 mL/kg/h 持续 6–12 小时。2 期：2.0–2.9 倍；尿量 <0.5 mL/kg/h 持续 ≥12 小时。3 期：≥3 倍，或肌酐 ≥353.6 µmol/L（4 mg/dL），或已开始透析；尿量 <0.3 mL/kg/h 持续 ≥24 小时，或无尿 ≥12 小时。肌酐与尿量取较重者。',
        options: [
          { label: '1–2 期：肌酐 1.5–2.9 倍或升高 ≥26.5 µmol/L，或仅尿量达 1–2 期', to: 'stage12' },
          { label: '3 期：肌酐 ≥3 倍、≥353.6 µmol/L、已透析，或尿量达 3 期', to: 'stage3' },
        ],
      },
      stage12: {
        title: 'AKI 1–2 期',
        end: true,
        level: 'amber',
        rec: '查清并纠正肾前性、肾性或肾后性病因。停用肾毒性药物和造影剂，按肾功能调整剂量。优化容量，监测肌酐和尿量。出现危及生命的容量超负荷、高钾血症、酸中毒或尿毒症时启动 RRT。',
      },
      stage3: {
        title: 'AKI 3 期',
        end: true,
        level: 'red',
        rec: '严密监护或收入 ICU，处理并发症。立即查有无尿路梗阻，停用肾毒性药物。按 AEIOU 指征做肾脏替代治疗：酸中毒、电解质紊乱、中毒、容量过负荷、尿毒症。请肾内科或 ICU 会诊。',
      },
      no_aki: {
        title: '暂不符合 AKI',
        end: true,
        level: 'green',
        rec: '继续随访肌酐和尿量，控制危险因素。',
      },
    },
  },
  {
    key: 'hyponatremia',
    title: '低钠血症处理路径',
    specialty: '肾内 / 内分泌 / 急诊',
    summary: '低血钠：有严重症状立即用高渗盐水，中度症状给 1 次；其余按容量状态和病因缓慢纠正。',
    updated: 'ESE 2014',
    refs: [
      { cite: 'Clinical practice guideline on diagnosis and treatment of hyponatraemia (ESICM/ESE/ERA-EDTA 2014)' },
    ],
    start: 'symptoms',
    nodes: {
      symptoms: {
        title: '严重症状',
        q: '有脑水肿的严重症状吗？',
        note: '低钠血症：血钠 <135 mmol/L；轻度 130–134，中度 125–129，重度 <125。严重症状：癫痫发作、昏迷、呼吸窘迫、剧烈呕吐。只算低钠引起的症状，不论急慢性：血钠 ≥130 者先查其他病因，低钠之前已有的呕吐（如妊娠剧吐）不算。',
        options: [
          { label: '有：癫痫发作、昏迷、呼吸窘迫或剧烈呕吐', to: 'hypertonic' },
          { label: '中度症状（意识模糊、头痛、恶心）', to: 'moderate' },
          { label: '无症状，或仅轻度症状', to: 'by_cause' },
        ],
      },
      hypertonic: {
        title: '立即用高渗盐水',
        end: true,
        level: 'red',
        rec: '成人 3% 氯化钠 150 mL 静滴 20 分钟，或 100 mL 静滴 10 分钟；儿童 3% 氯化钠 2–3 mL/kg。每 20 分钟复查血钠；可重复 1–2 次，直到症状缓解或血钠升高 4–6 mmol/L。限速：24 小时升高 ≤8–10 mmol/L（高危者 ≤8），48 小时 ≤18 mmol/L。',
      },
      moderate: {
        title: '中度症状：1 小时内用高渗盐水',
        end: true,
        level: 'red',
        rec: '成人 3% 氯化钠 150 mL 静滴 20 分钟，只给 1 次；儿童 3% 氯化钠 2–3 mL/kg。1、6、12 小时复查血钠，首个 24 小时升高不超过 10 mmol/L（高危者 8 mmol/L）。随后低容量用等渗盐水，等容量者先查皮质醇，再限水（蛛网膜下腔出血者不限水，用高渗盐水），高容量限盐限水 + 利尿剂。症状加重即按严重症状处理；升得过快用 5% 葡萄糖 ± 去氨加压素回降。',
      },
      by_cause: {
        title: '按容量和病因处理',
        end: true,
        level: 'amber',
        rec: '低容量：等渗盐水。等容量：先查皮质醇，再限水（蛛网膜下腔出血者不限水，用高渗盐水）。高容量：限盐限水 + 利尿剂。慢性者每 24 小时纠正 4–8 mmol/L。升得过快：用 5% 葡萄糖 ± 去氨加压素回降。',
      },
    },
  },
  {
    key: 'hypokalemia',
    title: '低钾血症处理路径',
    specialty: '肾内 / 心血管 / 急诊',
    summary: '低血钾：按血钾、心电图和神经肌肉症状决定静脉还是口服补钾。',
    updated: 'AAFP 2023',
    refs: [
      {
        cite: 'Kim MJ, Valerio C, Knobloch GK. Potassium Disorders: Hypokalemia and Hyperkalemia. Am Fam Physician 2023',
      },
    ],
    start: 'urgency',
    nodes: {
      urgency: {
        title: '是否紧急',
        q: '属于重度，或有紧急表现吗？',
        note: '低钾血症：血钾 <3.5 mmol/L；轻度 3.0–3.5，中度 2.5–3.0，重度 <2.5。紧急表现：血钾 ≤2.5；心电图改变（U 波、ST 压低、T 波低平或倒置、QT 延长）；神经肌肉症状。DKA 患者血钾 >3.5 mmol/L 才能开始用胰岛素，先静脉补钾。',
        options: [
          { label: '有：血钾 ≤2.5 mmol/L、心电图改变或神经肌肉症状', to: 'iv' },
          { label: '轻中度，无紧急表现', to: 'oral' },
        ],
      },
      iv: {
        title: '静脉补钾',
        end: true,
        level: 'red',
        rec: '成人外周静脉 ≤10 mmol/h；中心静脉 ≤20 mmol/h，危及生命时最快 40 mmol/h，持续心电监护。严禁静脉推注。同时查镁、补镁。频繁复查血钾。少尿或肾功能不全者减量；儿童按体重计算。DKA 患者暂停胰岛素，血钾 >3.5 mmol/L 再用。',
        note: '胰岛素会使血钾进一步下降。',
      },
      oral: {
        title: '口服补钾',
        end: true,
        level: 'amber',
        rec: '成人口服氯化钾，每次 20–40 mmol，每日约 40–100 mmol；儿童按体重计算。DKA 患者除外：静脉补钾，血钾 >3.5 mmol/L 再用胰岛素。治疗病因，补镁。确认有尿再补；肾功能不全或用保钾利尿剂者减量。复查血钾。',
      },
    },
  },
  {
    key: 'hypercalcemia',
    title: '高钙血症（高钙危象）处理路径',
    specialty: '内分泌 / 急诊 / 肿瘤',
    summary: '高血钙。按校正血钙和症状决定是否急诊降钙：先补容量，后用双膦酸盐。',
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
        rec: '治疗病因；避免噻嗪类和长期卧床；多饮水；随访血钙。通常不需急诊降钙；≥3.0 mmol/L 而升高快或由肿瘤所致者尽早降钙。',
      },
    },
  },
  {
    key: 'hypernatremia',
    title: '高钠血症处理路径',
    specialty: '肾内 / 内分泌 / 急诊',
    summary: '高血钠：先稳定循环，再按急慢性决定高钠血症的降钠速度。',
    updated: '电解质指南',
    refs: [
      {
        cite: 'Braun MM, Barstow CH, Pyzocha NJ. Diagnosis and management of sodium disorders: hyponatremia and hypernatremia. Am Fam Physician 2015',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '血钠 >145 mmol/L：血流动力学稳定吗？',
        note: '看血压、心率、末梢灌注和尿量。先恢复容量，再补自由水。',
        options: [
          { label: '低血容量或不稳定', to: 'volume' },
          { label: '稳定', to: 'timing' },
        ],
      },
      volume: {
        title: '先恢复容量',
        end: true,
        level: 'amber',
        rec: '输等渗晶体液，直到生命体征稳定。随后按“稳定”一支补自由水；慢性或起病不明者每日降钠 ≤10–12 mmol/L。治疗病因。',
      },
      timing: {
        title: '急性还是慢性',
        q: '高钠多久了？',
        note: '缺水量（L）= 0.5（男）或 0.45（女）× 体重（kg）×（血钠 / 140 − 1）。连同持续丢失（每日约 500–1000 mL）一起补：口服，或用 5% 葡萄糖、0.45% 氯化钠。',
        options: [
          { label: '慢性（≥48 小时）或起病时间不明', to: 'chronic' },
          { label: '急性（<48 小时）', to: 'acute' },
        ],
      },
      chronic: {
        title: '慢性：缓慢降钠',
        end: true,
        level: 'red',
        rec: '每日降钠 ≤10–12 mmol/L（约每小时 0.5 mmol/L），防脑水肿。每 2–4 小时复查，之后每 4–6 小时。中枢性尿崩症用去氨加压素。难治者透析。',
      },
      acute: {
        title: '急性：较快降钠',
        end: true,
        level: 'red',
        rec: '前 6–8 小时每小时降约 1 mmol/L。每 2–4 小时复查，防纠正过度。',
      },
    },
  },
  {
    evidenceClass: 'teaching',
    key: 'rhabdomyolysis',
    title: '横纹肌溶解处理路径',
    specialty: '肾内 / 急诊 / 重症',
    summary: '按 CK 水平识别横纹肌溶解，尽早补液，防高钾和肾损伤。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: 'StatPearls. Rhabdomyolysis' }],
    start: 'ck',
    nodes: {
      ck: {
        title: 'CK 水平',
        q: 'CK 超过 5 倍正常上限（>1000 U/L）吗？',
        note: '≥5000 U/L 为重度，肾损伤风险大增。典型三联征（肌痛、无力、深色尿）不到 10%。',
        options: [
          { label: '确诊（CK >1000 U/L）或高度怀疑', to: 'fluids' },
          { label: 'CK 轻度升高，怀疑程度低', to: 'watch' },
        ],
      },
      fluids: {
        title: '尽早积极补液',
        end: true,
        level: 'red',
        rec: '立即输等渗盐水，成人重度者起始常 1–2 L/h，滴定到尿量 ≥200–300 mL/h；出现容量超负荷或持续无尿即停止大量补液。纠正电解质，先处理可致命的高钾；低钙有症状才补。治疗病因，解除压迫；警惕骨筋膜室综合征。难治性肾损伤、高钾、容量过负荷或酸中毒：肾脏替代治疗。不常规碱化尿液。',
      },
      watch: {
        title: '补液并复查',
        end: true,
        level: 'green',
        rec: '补液，去除诱因，复查 CK 和肾功能。CK 上升、出现深色尿或少尿，立即按横纹肌溶解积极补液。',
      },
    },
  },
  {
    key: 'refeeding',
    title: '再喂养综合征处理路径',
    specialty: '营养 / 重症 / 内科',
    summary: '低磷是标志；先给硫胺素，喂养低起点、慢加量，每日复查并补足磷、钾、镁。',
    updated: 'NICE / ASPEN',
    refs: [
      {
        cite: 'NICE CG32: Nutrition support for adults: oral nutrition support, enteral tube feeding and parenteral nutrition；ASPEN Consensus Recommendations for Refeeding Syndrome (2020)；Internet Book of Critical Care',
      },
    ],
    start: 'rf0',
    nodes: {
      rf0: {
        title: '高危预防还是已发生',
        q: '是高危待预防，还是已经发生？',
        note: '进食后胰岛素驱使磷、钾、镁进入细胞，低磷是标志；硫胺素耗竭，2–5 天内水钠潴留。NICE 高危：BMI <16，或几乎不进食 >5–10 天，或喂养前已低磷、低钾、低镁。并发症：心律失常、心衰、呼吸衰竭、抽搐、Wernicke 脑病。',
        options: [
          { label: '已出现低磷/低钾/低镁或器官障碍', to: 'rf_active' },
          { label: '高危、尚未喂养', to: 'rf_prevent' },
        ],
      },
      rf_prevent: {
        title: '高危 · 预防',
        end: true,
        level: 'amber',
        rec: '边补磷、钾、镁边喂养；严重降低者先纠正再喂。**喂养和葡萄糖之前先给硫胺素，每日至少 100–300 mg**。**低起点、慢加量：约 10 kcal/kg/日起步**，缓慢递增。每日查磷、钾、镁；一旦下降，按已发生处理。',
      },
      rf_active: {
        title: '已发生 → 补电解质+减喂养',
        end: true,
        level: 'red',
        rec: '**积极静脉补磷、钾、镁**，血磷 <0.5 mmol/L 最紧急。**减慢或暂停喂养，纠正后再恢复**。继续硫胺素，持续心电监护，控制液体量，防心衰和呼吸衰竭。',
      },
    },
  },
];
