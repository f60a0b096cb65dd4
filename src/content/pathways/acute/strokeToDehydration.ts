/*
 * Holds six bedside decision trees for emergencies, from stroke to childhood dehydration, as plain
 * data with no logic of its own. A walk begins at the node named by `start`, follows the `to` of
 * the chosen option from question to question, and finishes at a node with `end: true`, whose
 * `rec` gives the treatment and whose `level` grades it red, amber or green. The trees differ in
 * depth: stroke and status epilepticus can ask three questions before an answer, while heart
 * failure and dehydration ask one. Links only run forward, so a walk cannot loop, and two branches
 * may share one ending, as both drug steps for seizures do with `maintenance`.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node keys are local to their entry: `lysis` exists in both stroke and STEMI with different
 * advice, so a renamed node needs its own tree's `start` and `to` values changed with it. Some
 * cut-offs live in `note` and steer the choice. A stroke at 5 hours goes from `time` to
 * `mismatch`, where the note waives the mismatch test up to 6 hours, so a proven large-vessel
 * occlusion leads to `thrombectomy`. Dehydration limits depend on age: without shock, 8% loss
 * sends an infant to `oral` but a child to `iv`. Shock leads to `iv` at any percentage. Change the
 * notes and labels together.
 */
export const strokeToDehydration: readonly Pathway[] = [
  {
    key: 'stroke',
    title: '急性缺血性卒中再灌注路径',
    specialty: '神经内科 / 急诊',
    summary: '按平扫 CT、最后正常时间和影像错配决定静脉溶栓、机械取栓或内科治疗。',
    updated: '2026 AHA/ASA',
    refs: [
      {
        cite: '2026 Guideline for the Early Management of Patients With Acute Ischemic Stroke: A Guideline From the AHA/ASA',
      },
      {
        cite: 'Nogueira RG, et al. Thrombectomy 6 to 24 Hours after Stroke with a Mismatch between Deficit and Infarct (DAWN). N Engl J Med 2018',
      },
    ],
    start: 'ct',
    nodes: {
      ct: {
        title: '头颅平扫 CT',
        q: '平扫 CT 有出血吗？',
        note: '启动卒中绿色通道：查血糖、评 NIHSS，必要时加做 CTA 查大血管闭塞；问清最后正常时间。',
        options: [
          { label: '有出血', to: 'hemorrhage' },
          { label: '无出血', to: 'time' },
        ],
      },
      hemorrhage: {
        title: '颅内出血',
        end: true,
        level: 'amber',
        rec: '不溶栓，不取栓。转脑出血或蛛网膜下腔出血路径。',
      },
      time: {
        title: '时间窗',
        q: '距最后正常时间多久？',
        note: '从最后确认正常的时刻算起，不从发现时算起。明确超过 24 小时：按内科治疗，请卒中团队会诊。',
        options: [
          { label: '≤4.5 小时', to: 'lysis' },
          { label: '>4.5 至 24 小时，或醒后卒中、发病时间不明', to: 'mismatch' },
        ],
      },
      lysis: {
        title: '静脉溶栓 + 取栓评估',
        end: true,
        level: 'red',
        rec: '排除溶栓禁忌，先把血压降到 <185/110 mmHg。阿替普酶 0.9 mg/kg（最大 90 mg）或替奈普酶 0.25 mg/kg（最大 25 mg）；入院到给药 ≤60 分钟。前循环大血管闭塞者桥接取栓，不等溶栓效果。',
      },
      mismatch: {
        title: '大血管闭塞与影像错配',
        q: '前循环大血管闭塞，且影像错配符合 DAWN 或 DEFUSE-3 标准吗？',
        note: '立即做 CTA 加 CT 灌注或 MRI，比较梗死核心与临床缺损或低灌注区。距最后正常 ≤6 小时者不需错配，证实大血管闭塞即选“符合”。醒后卒中不能取栓时，DWI 阳性而 FLAIR 阴性者评估静脉溶栓。',
        options: [
          { label: '符合', to: 'thrombectomy' },
          { label: '不符合', to: 'medical' },
        ],
      },
      thrombectomy: {
        title: '机械取栓',
        end: true,
        level: 'red',
        rec: '立即联系取栓团队。6–16 小时：I 类推荐；16–24 小时：按 DAWN 标准，IIa 类推荐。',
      },
      medical: {
        title: '强化内科治疗',
        end: true,
        level: 'amber',
        rec: '抗血小板；允许性高血压；进食前做吞咽筛查；查明病因，启动二级预防。',
      },
    },
  },
  {
    key: 'status_epi',
    title: '癫痫持续状态处理路径',
    specialty: '神经内科 / 急诊',
    summary: '按时间阶梯终止发作：稳定、苯二氮䓬、二线抗发作药，仍不止则按难治性处理。',
    updated: 'NCS/AES · ESETT',
    refs: [
      {
        cite: 'Guidelines for the Evaluation and Management of Status Epilepticus (NCS 2012); Treatment of Convulsive Status Epilepticus in Children and Adults (AES 2016)',
      },
      {
        cite: 'Kapur J, et al. Randomized Trial of Three Anticonvulsant Medications for Status Epilepticus (ESETT). N Engl J Med 2019',
      },
    ],
    start: 'recognize',
    nodes: {
      recognize: {
        title: '识别与稳定（0–5 分钟）',
        q: '达到惊厥性癫痫持续状态了吗？',
        note: '发作 ≥5 分钟，或两次发作之间意识未恢复。前 5 分钟：开放气道、给氧、监护、建静脉通路、测血糖。',
        options: [
          { label: '未达到：<5 分钟或已自行停止', to: 'observe' },
          { label: '已达到（≥5 分钟或发作间不清醒），并已稳定', to: 'first_line' },
        ],
      },
      observe: {
        title: '不是持续状态，观察',
        end: true,
        level: 'green',
        rec: '暂不按持续状态用药。继续观察，查找诱因；再次发作时重新评估。',
      },
      first_line: {
        title: '一线：苯二氮䓬（5–20 分钟）',
        q: '足量苯二氮䓬后，发作停止了吗？',
        note: '任选其一，一次给足：劳拉西泮 0.1 mg/kg 静注，每次最多 4 mg，可重复 1 次；咪达唑仑肌注，>40 kg 10 mg，13–40 kg 5 mg；或地西泮 0.15–0.2 mg/kg 静注，最多 10 mg。',
        options: [
          { label: '已停止', to: 'maintenance' },
          { label: '未停止', to: 'second_line' },
        ],
      },
      second_line: {
        title: '二线药物（20–40 分钟）',
        q: '二线药物后，发作停止了吗？',
        note: '任选其一静脉给药：左乙拉西坦 60 mg/kg（最多 4500 mg）；丙戊酸 40 mg/kg（最多 3000 mg）；磷苯妥英 20 mg PE/kg（最多 1500 mg）。',
        options: [
          { label: '已停止', to: 'maintenance' },
          { label: '未停止', to: 'refractory' },
        ],
      },
      maintenance: {
        title: '发作终止，维持治疗',
        end: true,
        level: 'green',
        rec: '给维持抗发作药。意识迟迟不恢复时警惕非惊厥性持续状态。治疗病因。',
      },
      refractory: {
        title: '难治性持续状态（40–60 分钟）',
        end: true,
        level: 'red',
        rec: '气管插管，收入 ICU。持续脑电监测下静脉泵入麻醉药，直到发作控制或出现爆发抑制。',
      },
    },
  },
  {
    key: 'stemi',
    title: 'STEMI 再灌注策略路径',
    specialty: '心血管内科 / 急诊',
    summary: '按症状时间和能否及时行直接 PCI，在直接 PCI、溶栓和晚到处理之间选择。',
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
        rec: '排除禁忌后立即溶栓，入门到给药 ≤10 分钟。替奈普酶单次静推，≥75 岁用半量。溶栓后 2–24 小时造影；溶栓失败立即补救 PCI。',
      },
      late: {
        title: '晚到 STEMI',
        end: true,
        level: 'amber',
        rec: '仍有缺血、血流动力学不稳或致命性心律失常：直接 PCI。12–48 小时的稳定患者可考虑常规 PCI。',
      },
    },
  },
  {
    key: 'ahf',
    title: '急性心力衰竭处理路径',
    specialty: '心血管内科 / 急诊',
    summary: '按灌注（暖/冷）和淤血（湿/干）分型，决定利尿、扩血管、强心或循环支持。',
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
          { label: '暖干或冷干：无淤血', to: 'dry' },
        ],
      },
      warm_wet: {
        title: '暖湿型',
        end: true,
        level: 'red',
        rec: '最常见，占 80% 以上。静脉袢利尿剂，剂量不低于平时口服量的等效剂量；收缩压允许时加血管扩张剂。',
      },
      cold_wet: {
        title: '冷湿型',
        end: true,
        level: 'red',
        rec: '预后最差。先恢复灌注：多巴酚丁胺或左西孟旦，必要时加去甲肾上腺素；灌注恢复后再利尿。难治者用机械循环支持。',
      },
      dry: {
        title: '暖干或冷干型',
        end: true,
        level: 'amber',
        rec: '优化口服治疗。冷干型谨慎试验性补液，必要时加正性肌力药。',
      },
    },
  },
  {
    key: 'febrile_sz',
    title: '小儿热性惊厥处理路径',
    specialty: '儿科 / 急诊',
    summary: '先止惊，再分单纯型与复杂型，决定是否需要腰穿、影像和脑电图。',
    updated: 'AAP（Pediatrics）',
    refs: [
      {
        cite: 'AAP Clinical Practice Guideline. Febrile Seizures: Guideline for the Neurodiagnostic Evaluation of the Child With a Simple Febrile Seizure. Pediatrics 2011',
        url: 'https://doi.org/10.1542/peds.2010-3318',
      },
    ],
    start: 'ongoing',
    nodes: {
      ongoing: {
        title: '是否仍在抽搐',
        q: '患儿还在抽吗？',
        note: '热性惊厥：6–60 月龄，体温 ≥38 ℃，无中枢神经系统感染，无代谢原因。',
        options: [
          { label: '仍在抽搐', to: 'stop' },
          { label: '已停止', to: 'type' },
        ],
      },
      stop: {
        title: '立即止惊',
        end: true,
        level: 'red',
        rec: '侧卧，保持气道通畅，给氧。超过 5 分钟按癫痫持续状态处理：静脉用苯二氮䓬；无静脉通路时肌注、鼻内或直肠给药。测血糖，治疗发热病因。',
      },
      type: {
        title: '单纯型还是复杂型',
        q: '是单纯型还是复杂型？',
        note: '单纯型须全部符合：全面性发作，<15 分钟，24 小时内仅 1 次，发育正常。复杂型有任一项：局灶性发作，≥15 分钟，或 24 小时内复发。',
        options: [
          { label: '单纯型：全面性、<15 分钟、24 小时内 1 次', to: 'simple' },
          { label: '复杂型：局灶性、≥15 分钟或 24 小时内复发', to: 'complex' },
        ],
      },
      simple: {
        title: '单纯型，良性',
        end: true,
        level: 'green',
        rec: '不常规做腰穿、脑电图、影像和血液检查。仅在疑脑膜炎，或 6–12 月龄且 Hib、肺炎球菌疫苗未种全或接种史不清时考虑腰穿。教会家长发作时的处理。',
      },
      complex: {
        title: '复杂型，个体化检查',
        end: true,
        level: 'amber',
        rec: '按怀疑方向选做腰穿、影像或脑电图。',
      },
    },
  },
  {
    key: 'ped_dehydration',
    title: '小儿脱水分级补液路径',
    specialty: '儿科 / 急诊',
    summary: '按脱水程度和有无休克，决定口服补液还是静脉复苏。',
    updated: 'WHO / AAP',
    refs: [
      { cite: 'WHO. The Treatment of Diarrhoea: A Manual for Physicians and Other Senior Health Workers (2005)' },
      {
        cite: 'Managing Acute Gastroenteritis Among Children: Oral Rehydration, Maintenance, and Nutritional Therapy (CDC 2003, endorsed by the AAP)',
      },
    ],
    start: 'degree',
    nodes: {
      degree: {
        title: '脱水程度',
        q: '脱水有多重？有休克吗？',
        note: '按体重丢失分级。轻度：婴儿 <5%，儿童 <3%。中度：婴儿 6–10%，儿童 4–6%。重度：婴儿 >10%，儿童 ≥7%，并有循环体征，如毛细血管再充盈 >3 秒。',
        options: [
          { label: '轻中度（婴儿 ≤10%，儿童 ≤6%），无休克', to: 'oral' },
          { label: '重度（婴儿 >10%，儿童 ≥7%）或休克', to: 'iv' },
        ],
      },
      oral: {
        title: '口服补液',
        end: true,
        level: 'green',
        rec: 'ORS 约 50–100 mL/kg，2–4 小时内少量多次喂完。呕吐者用昂丹司琼。口服失败改静脉补液。',
      },
      iv: {
        title: '静脉复苏',
        end: true,
        level: 'red',
        rec: '①立即建静脉或骨髓腔通路：等渗液 20 mL/kg，15–20 分钟输完，可重复至 60 mL/kg；或按 WHO 方案 C：共 100 mL/kg，≥1 岁 3 小时、<1 岁 6 小时输完。②随后补剩余的累积损失，加维持量（Holliday-Segar 按体重分段每日 100/50/20 mL/kg）；有尿后加钾 20 mmol/L。',
      },
    },
  },
];
