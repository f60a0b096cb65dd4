/*
 * Holds decision pathways for acute blood problems as plain data, with no logic of its own. A walk
 * through an entry begins at the node named by `start`; the chosen option's `to` gives the key of
 * the next node, looked up in that same entry's `nodes`. Here each entry asks a single question,
 * and every answer leads straight to a node marked `end`, which carries a colour `level` and the
 * advice in `rec`. Scores such as MASCC or 4T are not computed: the criteria stand in `note`, the
 * reader adds them up and picks the matching label.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Cutoffs are repeated as text in notes, labels and sometimes summaries, so change them together.
 * DIC example: platelets 40 (2), markedly raised D-dimer (3), PT prolonged 4 s (1) and fibrinogen
 * 0.8 g/L (1) total 7, so `di_overt`; 60, moderate, 2 s and 1 g/L give 1+2+0+0 = 3, so
 * `di_repeat`. A MASCC of 23 with 10 days of expected neutropenia still goes to `high`, because
 * `low` needs all its conditions. The three transfusion endings each repeat the adrenaline dose,
 * since an end node has no onward option: a 20 kg child gets 0.2 mg, a 40 kg child the 0.3 mg cap.
 */
export const BLOOD_PATHWAYS: readonly Pathway[] = [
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
        note: '发热：单次口温 ≥38.3 ℃，或 ≥38.0 ℃ 持续至少 1 小时。粒缺：ANC <0.5×10⁹/L（500/µL），或 <1.0×10⁹/L（1000/µL）且预计 48 小时内降至 <0.5×10⁹/L。抽两套血培养，不耽误用药。MASCC ≥21 低危，<21 高危；预计粒缺 >7 天或不能可靠随访者按高危收住院。',
        options: [
          { label: '高危：MASCC <21、不稳定，或预计粒缺 >7 天（如急性白血病诱导、造血干细胞移植）', to: 'high' },
          { label: '低危：MASCC ≥21，稳定，预计粒缺 ≤7 天，能随访', to: 'low' },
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
        rec: '先留培养，再口服环丙沙星 + 阿莫西林-克拉维酸；门诊治疗或短期留观。已用氟喹诺酮预防者和儿童不用此方案，改住院静脉用药。一旦恶化：收住院，改高危方案。',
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
        rec: '静脉水化。高危者用拉布立酶（G6PD 缺乏者禁用）；中危者，或不能用拉布立酶时，用别嘌醇（HLA-B*5801 阳性者禁用）。化疗后每 4–6 小时查电解质、尿酸和肾功能。不常规碱化尿液。',
      },
    },
  },
  {
    key: 'dic',
    title: '弥散性血管内凝血（DIC）路径',
    specialty: '血液 / 重症 / 急诊',
    summary: '用 ISTH 评分判断显性 DIC；先治原发病，按出血和操作给血制品，不追化验数字。',
    updated: 'ISTH',
    refs: [
      {
        cite: 'Taylor FB Jr, et al. Towards definition, clinical and laboratory criteria, and a scoring system for disseminated intravascular coagulation. Thromb Haemost. 2001;86(5):1327-1330.',
      },
      {
        cite: 'Wada H, et al. Guidance for diagnosis and treatment of disseminated intravascular coagulation from harmonization of the recommendations from three guidelines. J Thromb Haemost. 2013;11(4):761-767.',
      },
    ],
    start: 'di0',
    nodes: {
      di0: {
        title: 'ISTH 显性 DIC 评分',
        q: '已有可致 DIC 的基础病：ISTH 评分多少？',
        note: '血小板（×10⁹/L）：≥100 计 0 分，50–99 计 1 分，<50 计 2 分。D-二聚体：不高 0 分，中度升高 2 分，显著升高 3 分。PT 延长：<3 s 计 0 分，3–6 s 计 1 分，>6 s 计 2 分。纤维蛋白原：≥1 g/L 计 0 分，<1 g/L 计 1 分。',
        options: [
          { label: '≥5 分（显性 DIC）', to: 'di_overt' },
          { label: '<5 分（非显性）', to: 'di_repeat' },
        ],
      },
      di_overt: {
        title: '显性 DIC',
        end: true,
        level: 'red',
        rec: '**先治原发病**。血制品按出血或拟行操作给，不单凭数字：出血时血小板维持 >50×10⁹/L，出血风险高者 <20×10⁹/L 也输；PT/APTT 延长给血浆；纤维蛋白原 <1.0–1.5 g/L 给冷沉淀或纤维蛋白原。疑急性早幼粒细胞白血病：立即用全反式维甲酸，不出血也积极输血制品。血栓型用治疗量肝素。除纤溶亢进（如产后 3 小时内大出血）外，不用氨甲环酸。',
      },
      di_repeat: {
        title: '未排除，动态复评',
        end: true,
        level: 'amber',
        rec: 'DIC 未排除。控制病因，每 12–24 小时复查化验并重新评分；不为单纯化验异常输血制品（急性早幼粒细胞白血病除外）。',
      },
    },
  },
  {
    key: 'ttp',
    title: '血栓性血小板减少性紫癜（TTP）路径',
    specialty: '血液 / 急诊 / 重症',
    summary: '破碎红细胞性溶血加血小板减少：PLASMIC 高分或临床高度怀疑，立即血浆置换。',
    updated: 'ISTH',
    refs: [{ cite: 'ISTH guidelines for treatment of thrombotic thrombocytopenic purpura (2020)' }],
    start: 'tt0',
    nodes: {
      tt0: {
        title: 'PLASMIC 评分',
        q: 'PLASMIC 评分高，或临床高度怀疑 TTP 吗？',
        note: '特点：溶血性贫血伴破碎红细胞、血小板减少，PT/APTT 正常（DIC 则延长）。PLASMIC 每项 1 分：血小板 <30×10⁹/L、溶血、无活动性肿瘤、无移植史、MCV <90 fL、INR <1.5、肌酐 <177 µmol/L（2.0 mg/dL）；**6–7 分为高危**；其余看临床判断。',
        options: [
          { label: '高度怀疑（PLASMIC 6–7 分或临床判断）', to: 'tt_pex' },
          { label: '低概率', to: 'tt_workup' },
        ],
      },
      tt_pex: {
        title: '立即血浆置换',
        end: true,
        level: 'red',
        rec: '**采血后立即治疗，不等 ADAMTS13**：每日血浆置换至血小板恢复，大剂量激素，加卡普赛珠单抗（caplacizumab）和利妥昔单抗。**不输血小板**，危及生命的出血或颅内出血除外。ADAMTS13<10% 确诊，≥20% 提示另有诊断。',
      },
      tt_workup: {
        title: '继续查因',
        end: true,
        level: 'amber',
        rec: '查 ADAMTS13，复查血涂片和溶血指标；排查其他血栓性微血管病：DIC、HUS、HELLP、恶性高血压。',
      },
    },
  },
  {
    key: 'hit',
    title: '肝素诱导血小板减少（HIT）路径',
    specialty: '血液 / 重症 / 心血管',
    summary: '肝素诱导的血小板减少症：用肝素后血小板下降先算 4T 评分；≥4 分停所有肝素，改非肝素抗凝药。',
    updated: '4T / ASH',
    refs: [
      {
        cite: 'American Society of Hematology 2018 guidelines for management of venous thromboembolism: heparin-induced thrombocytopenia',
      },
    ],
    start: 'hi0',
    nodes: {
      hi0: {
        title: '4T 评分',
        q: '4T 评分多少？',
        note: '四项各 0–2 分。计 2 分的标准：血小板下降 >50% 且最低值 ≥20×10⁹/L；用药后 5–10 天起病（近期用过肝素者 <1 天）；新发血栓；无其他原因。0–3 分低危，4–5 分中危，6–8 分高危。',
        options: [
          { label: '≥4 分（中–高危）', to: 'hi_stop' },
          { label: '0–3 分（低危）', to: 'hi_unlikely' },
        ],
      },
      hi_stop: {
        title: '停所有肝素，换药抗凝',
        end: true,
        level: 'red',
        rec: '**停所有肝素，包括冲管、LMWH 和肝素涂层导管**。**没有血栓也要换非肝素抗凝药**：阿加曲班、比伐芦定、磺达肝癸钠或 DOAC（妊娠者不用 DOAC；严重肾功能不全或透析者不用磺达肝癸钠和 DOAC）。查抗 PF4/肝素 ELISA，用功能试验确认。除严重出血外不输血小板；血小板 >150×10⁹/L 之前不用华法林。多普勒筛查血栓。',
      },
      hi_unlikely: {
        title: 'HIT 可能性低',
        end: true,
        level: 'green',
        rec: 'HIT 可能性低：不查抗体，继续用肝素（出血者暂停，血小板 <50×10⁹/L 者一般不用治疗量），另找血小板减少的原因。',
      },
    },
  },
  {
    key: 'transfusion_reaction',
    title: '急性输血反应处理路径',
    specialty: '输血医学 / 急诊 / 重症',
    summary: '先停输、再核对；然后按发热伴溶血、呼吸窘迫、仅发热或仅皮疹三类分别处理。',
    updated: 'AABB',
    refs: [
      { cite: 'AABB Technical Manual，输血不良反应的分类与处理' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）输血反应条目' },
    ],
    start: 'tr0',
    nodes: {
      tr0: {
        title: '立即停输+核对；主要表现',
        q: '已停输并核对患者和血袋，主要表现是哪类？',
        note: '**凡疑输血反应，第一步：立即停输，盐水保留通路，核对患者身份和血袋，血袋退血库复检**。再按主要表现分三路：发热伴溶血征、低血压；新发呼吸窘迫；仅发热寒战或仅皮疹。拿不准，按较重的一路处理。',
        options: [
          { label: '发热+溶血征/低血压/血红蛋白尿/DIC', to: 'tr_ahtr' },
          { label: '呼吸窘迫（停输后新发）', to: 'tr_resp' },
          { label: '仅发热寒战 或 仅皮疹', to: 'tr_mild' },
        ],
      },
      tr_mild: {
        title: '仅发热/皮疹 · FNHTR/轻过敏',
        end: true,
        level: 'amber',
        rec: '仅发热：给退热药，排除溶血和脓毒症。仅荨麻疹：给抗组胺药，缓解后可谨慎续输。有脓毒表现：患者和血袋都留培养，立即给抗生素。出现低血压或呼吸困难，改走重症分支；属严重过敏反应者立即肌注肾上腺素 0.01 mg/kg，成人 0.5 mg，儿童最多 0.3 mg。',
      },
      tr_resp: {
        title: '呼吸窘迫 · TRALI vs TACO',
        end: true,
        level: 'red',
        rec: '喉头水肿、支气管痉挛或低血压，疑严重过敏反应：立即肌注肾上腺素 0.01 mg/kg，成人 0.5 mg，儿童最多 0.3 mg。其余分清两种。**TACO（血压升高、颈静脉怒张）：利尿、吸氧、端坐，以后输注减速**。**TRALI（血压不高，可有发热，无容量过多）：通气支持，不用利尿剂**。吸氧，必要时机械通气，收 ICU。',
      },
      tr_ahtr: {
        title: '急性溶血反应(AHTR)',
        end: true,
        level: 'red',
        rec: '多为 ABO 不合。停输，换掉输血管路，盐水冲管保留通路，再次核对，标本送血库。**积极静脉补液，保住尿量和血压**。处理 DIC 和肾衰竭，收 ICU；同时查清同批血是否错发给他人。低血压伴皮疹、喉头水肿或支气管痉挛，疑严重过敏反应：立即肌注肾上腺素 0.01 mg/kg，成人 0.5 mg，儿童最多 0.3 mg。低血压伴高热寒战，疑细菌污染：留培养，立即给抗生素。',
      },
    },
  },
];
