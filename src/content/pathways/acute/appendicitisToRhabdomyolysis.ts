/*
 * Encodes eight decision trees for surgical, poisoning, neurological and metabolic emergencies as
 * one constant array. Each tree turns a score, a danger sign or a clinical finding into a choice;
 * the chosen option's to value names the next node in the same tree, until one with end: true
 * supplies the advice and its colour level. Five trees settle after one question, while
 * cholecystitis, ich and hypernatremia can ask a second. An end node has no link onward, so when
 * the volume advice in hypernatremia hands over to the stable branch, that handover lives only in
 * its rec text.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Score bands must cover the range without overlap. The Alvarado items add to 10 and the options
 * split 0–4, 5–6 and 7–10: migrating pain 1, tenderness 2 and raised white cells 2 make 5, which
 * leads to imaging. In hypernatremia, a 70 kg man at 154 mmol/L lacks 0.5×70×(154/140−1)=3.5 L,
 * before ongoing losses; the chronic rate of 0.5 per hour reaches 12 in a day, the top of the
 * daily limit. Unknown onset counts as chronic, the slower choice. The ich pressure question is
 * reached only when no antithrombotic is involved. Only rhabdomyolysis sets evidenceClass here, to
 * teaching.
 */
export const appendicitisToRhabdomyolysis: readonly Pathway[] = [
  {
    key: 'appendicitis',
    title: '急性阑尾炎 Alvarado 评分路径',
    specialty: '外科 / 急诊',
    summary: '用 Alvarado 评分决定疑似阑尾炎是请外科、做影像还是观察。',
    updated: 'Alvarado / WSES 2020',
    refs: [
      { cite: 'Alvarado A. A practical score for the early diagnosis of acute appendicitis. Ann Emerg Med 1986' },
      { cite: 'Diagnosis and treatment of acute appendicitis: 2020 update of the WSES Jerusalem guidelines' },
    ],
    start: 'score',
    nodes: {
      score: {
        title: 'Alvarado 评分',
        q: 'Alvarado（MANTRELS）评分是多少？',
        note: '0–10 分。转移性右下腹痛 1；厌食 1；恶心或呕吐 1；右下腹压痛 2；反跳痛 1；体温 ≥37.3 ℃ 1；白细胞 >10×10⁹/L 2；核左移 1。不能只凭评分决定手术。',
        options: [
          { label: '7–10 分：高', to: 'high' },
          { label: '5–6 分：中', to: 'intermediate' },
          { label: '0–4 分：低', to: 'low' },
        ],
      },
      high: {
        title: '请外科，多直接手术',
        end: true,
        level: 'red',
        rec: '立即请外科会诊，多数直接手术。怀疑有并发症时先做 CT。围手术期用抗菌药。',
      },
      intermediate: {
        title: '影像定去向',
        end: true,
        level: 'amber',
        rec: '做超声或 CT，决定手术还是观察。可用 AIR 或 AAS 评分辅助。',
      },
      low: {
        title: '阑尾炎可能性小',
        end: true,
        level: 'green',
        rec: '留观或门诊随访，查找其他原因。老年人仍要做影像。',
      },
    },
  },
  {
    key: 'bowel_obstruction',
    title: '肠梗阻处理路径',
    specialty: '外科 / 急诊',
    summary: '找绞窄、缺血和腹膜炎征象，决定急诊手术还是保守治疗。',
    updated: 'WSES / Bologna',
    refs: [
      {
        cite: 'Bologna guidelines for diagnosis and management of adhesive small bowel obstruction (ASBO): 2017 update of the evidence-based guidelines from the WSES ASBO working group',
      },
    ],
    start: 'danger',
    nodes: {
      danger: {
        title: '危险征象',
        q: '有绞窄、缺血或腹膜炎征象吗？',
        note: '危险征象：腹膜刺激征、持续剧痛、发热、心动过速、白细胞或乳酸升高；CT 见闭袢、肠壁强化差、肠壁积气或门静脉积气；血流动力学不稳；完全性或闭袢性梗阻；穿孔。',
        options: [
          { label: '有：绞窄、穿孔、腹膜炎或不稳定', to: 'surgery' },
          { label: '没有，可保守治疗', to: 'conservative' },
        ],
      },
      surgery: {
        title: '急诊手术',
        end: true,
        level: 'red',
        rec: '先复苏，用抗菌药，胃肠减压；随即急诊手术，切除坏死肠管。',
      },
      conservative: {
        title: '保守治疗',
        end: true,
        level: 'amber',
        rec: '鼻胃管减压，静脉补液补电解质。口服水溶性造影剂：24 小时内到达结肠，提示可缓解。保守最多 72 小时，不缓解就手术。结肠梗阻、肿瘤、疝或扭转多需手术或针对性处理。',
      },
    },
  },
  {
    key: 'cholecystitis',
    title: '急性胆囊炎处理路径',
    specialty: '外科 / 肝胆 / 急诊',
    summary: '用 TG18 标准诊断急性胆囊炎并分级，决定早期切除还是引流。',
    updated: 'TG18 / WSES',
    refs: [
      { cite: 'Tokyo Guidelines 2018: diagnostic criteria and severity grading of acute cholecystitis' },
      {
        cite: '2020 World Society of Emergency Surgery updated guidelines for the diagnosis and treatment of acute calculus cholecystitis',
      },
    ],
    start: 'dx',
    nodes: {
      dx: {
        title: 'TG18 诊断',
        q: '符合 TG18 急性胆囊炎标准吗？',
        note: 'A 局部炎症：Murphy 征，右上腹痛、压痛或包块。B 全身炎症：发热、CRP 或白细胞升高。C 影像：胆囊壁 ≥4 mm，胆囊长径 ≥8 cm 或短径 ≥4 cm，结石或碎屑，胆囊周围积液。疑似 = A + B；确诊 = A + B + C。',
        options: [
          { label: '疑似（A + B）或确诊（A + B + C）', to: 'grade' },
          { label: '不符合', to: 'other' },
        ],
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '查找右上腹痛的其他原因：胆管炎、胆绞痛、胰腺炎、消化性溃疡、肝脓肿。',
      },
      grade: {
        title: 'TG18 分级',
        q: '严重程度是几级？',
        note: 'III 级：器官功能障碍。II 级（任一项）：白细胞 >18×10⁹/L、可触及压痛包块、病程 >72 小时、明显局部炎症。I 级：都不符合。',
        options: [
          { label: 'I–II 级：无器官功能障碍', to: 'early_surgery' },
          { label: 'III 级：有器官功能障碍', to: 'organ_support' },
        ],
      },
      early_surgery: {
        title: '早期腹腔镜切除',
        end: true,
        level: 'amber',
        rec: '抗菌药，补液。能耐受手术者尽早腹腔镜切除，不论症状已持续多久（入院 7 天内或发病 10 天内）。手术风险高：经皮胆囊造瘘，择期再切除。',
      },
      organ_support: {
        title: 'III 级胆囊炎',
        end: true,
        level: 'red',
        rec: '收入 ICU，支持器官功能，用抗菌药。仅在患者能耐受且有高水平腹腔镜团队时切除胆囊；否则经皮胆囊造瘘，延期手术。',
      },
    },
  },
  {
    key: 'benzo_od',
    title: '苯二氮䓬（镇静催眠药）过量路径',
    specialty: '急诊 / 中毒',
    summary: '区分单纯与混合过量，以支持治疗为主，严格限制氟马西尼。',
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
    key: 'alcohol_tox',
    title: '急性酒精及毒醇中毒路径',
    specialty: '急诊 / 中毒',
    summary: '区分单纯乙醇与甲醇、乙二醇中毒，决定支持治疗还是解毒加透析。',
    updated: 'EXTRIP',
    refs: [
      {
        cite: 'Roberts DM, et al. Recommendations for the role of extracorporeal treatments in the management of acute methanol poisoning: a systematic review and consensus statement. Crit Care Med 2015',
      },
      {
        cite: 'Ghannoum M, et al. Extracorporeal treatment for ethylene glycol poisoning: systematic review and recommendations from the EXTRIP workgroup. Crit Care 2023',
      },
    ],
    start: 'type',
    nodes: {
      type: {
        title: '乙醇还是毒醇',
        q: '只是乙醇，还是疑似毒醇（甲醇或乙二醇）？',
        note: '毒醇线索：代谢性酸中毒伴阴离子间隙升高，渗透压间隙 >10–25；视力障碍（甲醇）；肾损伤或草酸盐结晶（乙二醇）。',
        options: [
          { label: '急性乙醇中毒', to: 'ethanol' },
          { label: '疑似毒醇：高阴离子间隙酸中毒，渗透压间隙 >10–25', to: 'toxic' },
        ],
      },
      ethanol: {
        title: '急性乙醇中毒',
        end: true,
        level: 'amber',
        rec: '保护气道，防误吸，补液。纠正低血糖；长期饮酒者先给硫胺素，再给葡萄糖。观察至清醒，留意外伤和戒断。',
      },
      toxic: {
        title: '毒醇中毒',
        end: true,
        level: 'red',
        rec: '立即用甲吡唑，没有则用乙醇。重度酸中毒用碳酸氢钠。按 EXTRIP 标准血液透析：重度高阴离子间隙酸中毒、视力或肾损害、浓度高、难治性酸中毒。甲醇加叶酸；乙二醇加硫胺素和吡哆醇。联系中毒专家。',
      },
    },
  },
  {
    key: 'ich',
    title: '自发性脑出血处理路径',
    specialty: '神经内科 / 急诊 / 神外',
    summary: '先逆转抗凝，再按收缩压和血肿情况决定降压与手术。',
    updated: '2022 AHA/ASA',
    refs: [
      { cite: '2022 Guideline for the Management of Patients With Spontaneous Intracerebral Hemorrhage (AHA/ASA)' },
    ],
    start: 'anticoag',
    nodes: {
      anticoag: {
        title: '是否抗栓相关',
        q: '平扫 CT 确诊自发性脑出血：与抗凝或抗栓药有关吗？',
        note: '急查血常规、PT/APTT/INR 和血小板。同时控制血压，收入卒中单元或神经 ICU。',
        options: [
          { label: '有关', to: 'reverse' },
          { label: '无关', to: 'sbp' },
        ],
      },
      reverse: {
        title: '立即停药并逆转',
        end: true,
        level: 'red',
        rec: '维生素 K 拮抗剂且 INR ≥2.0：四因子凝血酶原复合物 + 维生素 K。达比加群：依达赛珠单抗。Xa 因子抑制剂：andexanet alfa，没有则用凝血酶原复合物。肝素：鱼精蛋白。同时控制血压，请神经外科。用抗血小板药者不输血小板。',
      },
      sbp: {
        title: '收缩压',
        q: '收缩压多高？需要手术吗？',
        note: '同时看血肿大小和部位，有无脑干受压、脑积水。',
        options: [
          { label: '收缩压 150–220 mmHg 或更低，血肿不大，不需手术', to: 'lower' },
          { label: '收缩压 >220 mmHg，或大血肿、需手术', to: 'intensive' },
        ],
      },
      lower: {
        title: '平稳降压',
        end: true,
        level: 'amber',
        rec: '收缩压 150–220 mmHg：2 小时内开始降压，目标 140（130–150），平稳下降，不低于 130。<150 mmHg：暂不降压，反复测压。监测神经功能，用间歇充气加压预防 VTE。',
      },
      intensive: {
        title: '强化处理 + 神经外科',
        end: true,
        level: 'red',
        rec: '持续静脉降压，谨慎下调。控制颅内压。立即请神经外科：小脑出血伴恶化、脑干受压或脑积水，清除血肿或脑室引流。',
      },
    },
  },
  {
    key: 'hypernatremia',
    title: '高钠血症处理路径',
    specialty: '肾内 / 内分泌 / 急诊',
    summary: '先稳定循环，再按急慢性决定高钠血症的降钠速度。',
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
        rec: '立即输等渗盐水，重度者起始常 1–2 L/h，滴定到尿量 ≥200–300 mL/h。纠正电解质，先处理可致命的高钾；低钙有症状才补。治疗病因，解除压迫；警惕骨筋膜室综合征。难治性肾损伤、高钾、容量过负荷或酸中毒：肾脏替代治疗。不常规碱化尿液。',
      },
      watch: {
        title: '补液并复查',
        end: true,
        level: 'green',
        rec: '补液，去除诱因，复查 CK 和肾功能。CK 上升、出现深色尿或少尿，立即按横纹肌溶解积极补液。',
      },
    },
    evidenceClass: 'teaching',
  },
];
