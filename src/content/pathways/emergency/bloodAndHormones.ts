/*
 * Holds eight decision trees for endocrine, blood, transfusion and refeeding emergencies as static
 * data. Each tree is one question deep: the `start` node puts its criteria or score in `note`, and
 * the option picked there leads straight to an ending with a graded recommendation. The reader
 * does the scoring, since nothing here computes a total; the option labels only carry the
 * cut-offs. Endings have no options, so advice to reassess or to change branch, such as treating a
 * falling phosphate as established refeeding syndrome, is written in `rec` and not linked.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Scores in `note` must agree with the cut-offs in the labels. For DIC, platelets of 40 give 2, a
 * marked D-dimer rise 3, and a normal PT and fibrinogen 0: the total of 5 reaches `di_overt`,
 * while a moderate rise gives 4 and `di_repeat`. HIT also splits at a boundary, with 4 stopping
 * heparin and 3 continuing it. A PLASMIC score of 5 is left to clinical judgement, which the first
 * TTP label admits. The order of words in `rec` is part of the treatment: hydrocortisone before
 * thyroid hormone, alpha before beta blockade, thiamine before feeding or glucose.
 */
export const bloodAndHormones: readonly Pathway[] = [
  {
    key: 'myxedema',
    title: '黏液性水肿昏迷处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '意识改变、低体温加诱因：收 ICU 经验性治疗，先氢化可的松，后左甲状腺素。',
    updated: 'ATA / Endotext',
    refs: [
      {
        cite: 'Guidelines for the Treatment of Hypothyroidism: Prepared by the American Thyroid Association Task Force on Thyroid Hormone Replacement (2014)；Endotext: Myxedema and Coma (Severe Hypothyroidism)',
      },
    ],
    start: 'my0',
    nodes: {
      my0: {
        title: '是否失代偿性重度甲减',
        q: '是失代偿性重度甲减吗（意识改变、低体温，有诱因）？',
        note: '诱因：感染、受寒、镇静药、停用甲状腺素。抽血查 TSH、FT4 和皮质醇后即开始治疗，不等结果。',
        options: [
          { label: '是', to: 'my_treat' },
          { label: '否', to: 'my_other' },
        ],
      },
      my_treat: {
        title: '收 ICU，激素替代',
        end: true,
        level: 'red',
        rec: '收 ICU，立即经验性治疗。**先氢化可的松 100 mg IV 每 8 h，再给甲状腺激素**：左甲状腺素 IV 负荷 200–400 µg，之后每日 50–100 µg，高龄或冠心病取低限；危重或 24 h 无反应加 T3。被动复温，谨慎补液，纠正低钠和低血糖，处理诱因。',
      },
      my_other: {
        title: '查其他病因',
        end: true,
        level: 'green',
        rec: '查意识改变或低体温的其他原因：脓毒症、中毒、低血糖、卒中、肾上腺危象。',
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
        rec: '**先治原发病**。血制品按出血或拟行操作给，不单凭数字：出血时血小板维持 >50×10⁹/L；PT/APTT 延长给血浆；纤维蛋白原 <1.0–1.5 g/L 给冷沉淀或纤维蛋白原。血栓型用治疗量肝素。除纤溶亢进外，不用氨甲环酸。',
      },
      di_repeat: {
        title: '未排除，动态复评',
        end: true,
        level: 'amber',
        rec: 'DIC 未排除。控制病因，每 12–24 h 复查化验并重新评分；不为单纯化验异常输血制品。',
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
        note: '特点：溶血性贫血伴破碎红细胞、血小板减少，PT/APTT 正常（DIC 则延长）。PLASMIC 每项 1 分：血小板 <30×10⁹/L、溶血、无活动性肿瘤、无移植史、MCV<90 fL、INR<1.5、肌酐 <2.0 mg/dL；**6–7 分为高危**；5 分为中危，看临床判断。',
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
    summary: '用肝素后血小板下降先算 4T 评分；≥4 分停所有肝素，改非肝素抗凝药。',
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
        rec: '**停所有肝素，包括冲管、LMWH 和肝素涂层导管**。**没有血栓也要换非肝素抗凝药**：阿加曲班、比伐芦定、磺达肝癸钠或 DOAC。查抗 PF4/肝素 ELISA，用功能试验确认。除严重出血外不输血小板；血小板 >150×10⁹/L 之前不用华法林。多普勒筛查血栓。',
      },
      hi_unlikely: {
        title: 'HIT 可能性低',
        end: true,
        level: 'green',
        rec: 'HIT 可能性低：不查抗体，继续用肝素，另找血小板减少的原因。',
      },
    },
  },
  {
    key: 'pheo_crisis',
    title: '嗜铬细胞瘤危象处理路径',
    specialty: '内分泌 / 急诊 / 重症',
    summary: '先用酚妥拉明做 α 阻滞并扩容；α 阻滞充分之前，绝不用 β 阻滞剂。',
    updated: 'Endocrine Society',
    refs: [
      {
        cite: 'Pheochromocytoma and Paraganglioma: An Endocrine Society Clinical Practice Guideline (2014)，危象要点',
      },
      { cite: '背景阅读：AMBOSS、MSD 诊疗手册（专业版）嗜铬细胞瘤条目' },
    ],
    start: 'ph0',
    nodes: {
      ph0: {
        title: '急性危象还是择期',
        q: '是儿茶酚胺急性危象，还是择期术前准备？',
        note: '阵发性头痛、心悸、大汗伴高血压。诱因：手术、麻醉、触压肿瘤、激素、甲氧氯普胺，以及未先做 α 阻滞就单用 β 阻滞剂。后果：高血压危象、心肌病、肺水肿、卒中、多器官衰竭。患者血容量收缩。先查血或尿甲氧基肾上腺素类，再做影像。',
        options: [
          { label: '急性危象（需控压）', to: 'ph_crisis' },
          { label: '稳定/择期术前准备', to: 'ph_elective' },
        ],
      },
      ph_elective: {
        title: '术前准备',
        end: true,
        level: 'amber',
        rec: '**先 α 阻滞 10–14 天**，同时高盐饮食、扩容。**α 阻滞充分后才加 β 阻滞剂**控制心率。血压、心率和容量达标后择期切除；术前避开各种诱因。',
      },
      ph_crisis: {
        title: '急性危象 → 先 α 阻滞',
        end: true,
        level: 'red',
        rec: '**先 α 阻滞：静脉酚妥拉明**（或硝普钠、尼卡地平），同时扩容。**α 阻滞充分前绝不用 β 阻滞剂**，否则血压骤升。收 ICU，稳定后再择期切除。口诀：先 α，后 β。',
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
        note: '进食后胰岛素驱使磷、钾、镁进入细胞，低磷是标志；硫胺素耗竭，2–5 天内水钠潴留。NICE 高危：BMI<16，或几乎不进食 >5–10 天，或喂养前已低磷、低钾、低镁。并发症：心律失常、心衰、呼吸衰竭、抽搐、Wernicke 脑病。',
        options: [
          { label: '已出现低磷/低钾/低镁或器官障碍', to: 'rf_active' },
          { label: '高危、尚未喂养', to: 'rf_prevent' },
        ],
      },
      rf_prevent: {
        title: '高危 · 预防',
        end: true,
        level: 'amber',
        rec: '先纠正电解质。**喂养和葡萄糖之前先给硫胺素，每日至少 100–300 mg**。**低起点、慢加量：约 10 kcal/kg/日起步**，缓慢递增。每日查磷、钾、镁；一旦下降，按已发生处理。',
      },
      rf_active: {
        title: '已发生 → 补电解质+减喂养',
        end: true,
        level: 'red',
        rec: '**积极静脉补磷、钾、镁**，血磷 <0.5 mmol/L 最紧急。**减慢或暂停喂养，纠正后再恢复**。继续硫胺素，持续心电监护，控制液体量，防心衰和呼吸衰竭。',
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
        rec: '仅发热：给退热药，排除溶血和脓毒症。仅荨麻疹：给抗组胺药，缓解后可谨慎续输。有脓毒表现：患者和血袋都留培养，立即给抗生素。出现低血压或呼吸困难，改走重症分支。',
      },
      tr_resp: {
        title: '呼吸窘迫 · TRALI vs TACO',
        end: true,
        level: 'red',
        rec: '先分清两者。**TRALI：通气支持，不用利尿剂**。**TACO：利尿、吸氧、端坐，以后输注减速**。过敏性休克给肾上腺素。吸氧，必要时机械通气，收 ICU。',
      },
      tr_ahtr: {
        title: '急性溶血反应(AHTR)',
        end: true,
        level: 'red',
        rec: '多为 ABO 不合。停输，换掉输血管路，盐水冲管保留通路，再次核对，标本送血库。**积极静脉补液，保住尿量和血压**。处理 DIC 和肾衰竭，收 ICU；同时查清同批血是否错发给他人。',
      },
    },
  },
  {
    key: 'pituitary_apoplexy',
    title: '垂体卒中处理路径',
    specialty: '内分泌 / 神经外科 / 眼科',
    summary: '突发剧烈头痛伴视力或眼动障碍；立即经验性氢化可的松，急查 MRI，视力恶化经蝶减压。',
    updated: 'UK 共识 / Endotext',
    refs: [
      {
        cite: 'UK guidelines for the management of pituitary apoplexy (2011)；Endotext: Pituitary Apoplexy；背景阅读：StatPearls',
      },
    ],
    start: 'pa0',
    nodes: {
      pa0: {
        title: '是否疑垂体卒中',
        q: '突发剧烈头痛伴视力或眼动障碍，疑垂体卒中吗？',
        note: '垂体腺瘤出血或梗死。突发头痛、呕吐、视野缺损、眼肌麻痹，酷似 SAH；部分患者事先不知有腺瘤。**最紧急的危险是急性肾上腺皮质功能不全**，表现为低血压、低钠、低血糖。抽血查皮质醇后即可用药。',
        options: [
          { label: '疑垂体卒中', to: 'pa_treat' },
          { label: '不符合', to: 'pa_other' },
        ],
      },
      pa_other: {
        title: '不符合 · 鉴别突发头痛',
        end: true,
        level: 'amber',
        rec: '按突发头痛查因：SAH、脑膜炎、卒中、急性青光眼。已知垂体腺瘤或有视野缺损，复查 MRI 和垂体激素。出现低血压、视力下降或眼肌麻痹，按垂体卒中处理。',
      },
      pa_treat: {
        title: '疑垂体卒中 → 氢化可的松+MRI',
        end: true,
        level: 'red',
        rec: '**立即静脉氢化可的松 100–200 mg，之后 50–100 mg 每 6–8 h**。急查 MRI 和垂体激素，请神经外科、眼科会诊。**视力严重或进行性下降，或意识下降：经蝶减压**。之后评估长期激素替代。',
      },
    },
  },
];
