/*
 * Holds nine decision trees for liver, oesophageal and bowel emergencies as static data. Each asks
 * a single question at its `start` node, which sorts the patient by grade, stability,
 * complications or response to first treatment, and then ends in a recommendation. Diverticulitis
 * has three endings and the others have two, usually setting surgery or intensive care against
 * medical treatment. Because the first step is also the last question, `note` has to carry the
 * definitions and the work-up needed before choosing. Later deterioration is handled in the
 * wording of the milder endings, several of which say when to move on to surgery or transfer.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Labels alone do not settle each case, so read them with `note`. Stable Hinchey Ia without an
 * abscess is handled as grade 0 and takes `dv_uncomp`, though that label names only 0. In C.
 * difficile, a white count of 16 with creatinine 1.0 is severe yet still goes to `cd_standard`;
 * shock, ileus or megacolon is what selects `cd_fulminant`. Liver failure criteria depend on
 * cause: INR 4, age 45 and bilirubin 320 meet three of the five non-paracetamol items and lead to
 * `al_transplant`, but that INR falls short of the 6.5 required in the paracetamol triad. Strings
 * containing King's or O'Grady use double quotes because of the apostrophe.
 */
export const digestive: readonly Pathway[] = [
  {
    key: 'hepatic_enceph',
    title: '肝性脑病处理路径',
    specialty: '消化 / 肝病 / 急诊',
    summary: '按 West Haven 分级；先找诱因，乳果糖加利福昔明，3–4 级先保气道。',
    updated: 'ACG 2026 / West Haven',
    refs: [{ cite: 'American College of Gastroenterology（ACG）肝性脑病临床指南（2026）；West Haven 分级标准' }],
    start: 'he0',
    nodes: {
      he0: {
        title: 'West Haven 分级',
        q: 'West Haven 几级？',
        note: '1 级注意力差、睡眠颠倒。2–4 级为显性肝性脑病：2 级嗜睡、定向差、扑翼样震颤；3 级昏睡、可唤醒；4 级昏迷。**血氨不指导治疗；血氨正常要另找诊断**。',
        options: [
          { label: '3–4 级', to: 'he_severe' },
          { label: '1–2 级', to: 'he_mild' },
        ],
      },
      he_severe: {
        title: '收院或 ICU，保护气道',
        end: true,
        level: 'red',
        rec: '收院或收 ICU，**保护气道，防误吸**，处理诱因。乳果糖口服或保留灌肠（300 mL 加水 700 mL，每 4–6 h），加利福昔明；不用镇静药。48–72 h 无好转，重新评估诊断。',
      },
      he_mild: {
        title: '找诱因，乳果糖',
        end: true,
        level: 'amber',
        rec: '**先找并处理诱因**：感染、出血、便秘、脱水、低钾或低钠、镇静药、肾功能下降。乳果糖滴定到每日 2–3 次软便，复发加利福昔明。不限蛋白，每日 1.2–1.5 g/kg。',
      },
    },
  },
  {
    key: 'alf',
    title: '急性肝衰竭处理路径',
    specialty: '消化 / 肝病 / 重症',
    summary: "脑病加 INR≥1.5 即急性肝衰竭；按病因套 King's College 标准，达标尽早转移植中心。",
    updated: "King's College",
    refs: [
      {
        cite: "O'Grady JG, et al. Early indicators of prognosis in fulminant hepatic failure. Gastroenterology. 1989;97(2):439-445.",
      },
    ],
    start: 'al0',
    nodes: {
      al0: {
        title: "King's College 标准",
        q: "是什么病因，达到 King's College 标准了吗？",
        note: '急性肝衰竭：既往无肝病，26 周内出现脑病且 INR≥1.5。对乙酰氨基酚：复苏后 pH<7.30；或 INR>6.5、肌酐 >300 µmol/L、III–IV 级脑病三项同时具备。其他病因：单项 INR>6.5；或以下五项占三项：①年龄 <10 或 >40 岁；②病因为非甲非乙型肝炎、药物或 Wilson 病；③黄疸 >7 天后才出现脑病；④INR>3.5；⑤胆红素 >300 µmol/L。',
        options: [
          { label: '达到标准，或病情重', to: 'al_transplant' },
          { label: '未达标准，或早期', to: 'al_support' },
        ],
      },
      al_transplant: {
        title: '尽早转移植中心',
        end: true,
        level: 'red',
        rec: '**尽早转肝移植中心**。继续 N-乙酰半胱氨酸，ICU 全面支持：脑水肿、血糖、肾功能、感染。血浆只用于出血或有创操作。',
      },
      al_support: {
        title: 'ICU 支持，动态评估',
        end: true,
        level: 'amber',
        rec: 'ICU 支持。不能排除对乙酰氨基酚就用 N-乙酰半胱氨酸。不预防性输血浆。一达到标准立即转移植中心。',
      },
    },
  },
  {
    key: 'variceal_bleed',
    title: '食管静脉曲张出血处理路径',
    specialty: '消化 / 肝病 / 急诊',
    summary: '限制性输血、血管活性药、抗生素、12 h 内内镜；止不住用球囊桥接，尽快 TIPS。',
    updated: 'ESGE / APASL',
    refs: [
      {
        cite: 'Endoscopic diagnosis and management of esophagogastric variceal hemorrhage: European Society of Gastrointestinal Endoscopy (ESGE) Guideline (2022)；Diagnosis and management of acute variceal bleeding: Asian Pacific Association for Study of the Liver recommendations (2011)',
      },
    ],
    start: 'vb0',
    nodes: {
      vb0: {
        title: '内镜止血结果',
        q: '完成初始处理后，内镜下止住血了吗？',
        note: '初始处理：Hb<7 g/dL 才输血，目标 7–8；**到院即用血管活性药，先于内镜**；预防性抗生素，最多 7 天；12 h 内做内镜。',
        options: [
          { label: '已止血', to: 'vb_controlled' },
          { label: '难治性出血，或大出血无法控制', to: 'vb_refractory' },
        ],
      },
      vb_controlled: {
        title: '巩固止血，预防再出血',
        end: true,
        level: 'amber',
        rec: '血管活性药用 3–5 天，抗生素用至 7 天，乳果糖或利福昔明防肝性脑病。之后非选择性 β 阻滞剂加反复套扎，直至曲张静脉根除。',
      },
      vb_refractory: {
        title: '球囊桥接，尽快 TIPS',
        end: true,
        level: 'red',
        rec: '先保护气道，球囊压迫只作桥接，≤24 h。**尽快 TIPS**；高危者（Child-Pugh B 级伴活动性出血，或 C 级）72 h 内早期 TIPS。胃静脉曲张用 BRTO。继续血管活性药和抗生素。',
      },
    },
  },
  {
    key: 'diverticulitis',
    title: '急性憩室炎处理路径',
    specialty: '普外 / 消化 / 急诊',
    summary: '增强 CT 加改良 Hinchey 分级：非复杂门诊处理，脓肿引流，弥漫腹膜炎急诊手术。',
    updated: 'WSES 2020',
    refs: [
      {
        cite: '2020 update of the WSES guidelines for the management of acute colonic diverticulitis in the emergency setting；European Society of Coloproctology: guidelines for the management of diverticular disease of the colon (2020)；改良 Hinchey 分级',
      },
    ],
    start: 'dv0',
    nodes: {
      dv0: {
        title: 'CT 分级',
        q: 'CT 示复杂还是非复杂？改良 Hinchey 几级？',
        note: '约 75% 为非复杂性。首选增强 CT。改良 Hinchey：0 级仅肠壁炎症；Ia 结肠旁炎症或蜂窝织炎，无脓肿且稳定者同 0 级处理；Ib 结肠旁脓肿；II 盆腔或远处脓肿；III 化脓性腹膜炎；IV 粪性腹膜炎。免疫抑制者体征轻，更要靠 CT 判断。',
        options: [
          { label: '弥漫腹膜炎（III/IV）/药物失败', to: 'dv_surg' },
          { label: '脓肿（Ib/II）', to: 'dv_abscess' },
          { label: '非复杂（Hinchey 0）稳定', to: 'dv_uncomp' },
        ],
      },
      dv_uncomp: {
        title: '非复杂 · 门诊',
        end: true,
        level: 'green',
        rec: '门诊处理，流质饮食，口服镇痛。**免疫正常的轻症可选择性不用抗生素**。2–3 天不好转复查 CT；发热、腹痛加重或不能进食，立即返诊。',
      },
      dv_abscess: {
        title: '脓肿 · 抗生素±引流',
        end: true,
        level: 'amber',
        rec: '收院，静脉抗生素。**脓肿 >3–4 cm 且可及：经皮引流**。引流不畅、脓毒症加重或出现腹膜炎，改急诊手术。好转后再评估是否择期切除。',
      },
      dv_surg: {
        title: '弥漫腹膜炎 → 急诊手术',
        end: true,
        level: 'red',
        rec: '**急诊手术**：Hartmann 术或一期吻合；经选择的病例可腹腔灌洗。同时液体复苏，立即静脉广谱抗生素，按脓毒症处理。术前不为补做检查拖延。',
      },
    },
  },
  {
    key: 'boerhaave',
    title: '食管自发破裂(Boerhaave)路径',
    specialty: '消化外科 / 急诊 / 重症',
    summary: '剧烈呕吐后胸痛、皮下气肿先做 CT；不稳定或大漏急诊手术，稳定局限漏保守加引流。',
    updated: 'WSES 食管急症',
    refs: [
      { cite: 'Esophageal emergencies: WSES guidelines (2019)，食管穿孔部分' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）食管破裂条目' },
    ],
    start: 'bo0',
    nodes: {
      bo0: {
        title: '是否血流动力学稳定',
        q: '剧烈呕吐后胸痛，血流动力学稳定吗？',
        note: '剧烈呕吐致食管全层破裂，24–48 h 内发展为纵隔炎。**Mackler 三联征（呕吐、胸痛、皮下气肿）很少齐全**，常误认作心梗、PE 或主动脉夹层。**首选 CT**，看纵隔积气、胸腔积液和造影剂外漏。',
        options: [
          { label: '不稳定/大漏/脓毒', to: 'bo_surg' },
          { label: '稳定/包裹性局限漏', to: 'bo_consv' },
        ],
      },
      bo_consv: {
        title: '稳定/包裹漏 · 保守+引流',
        end: true,
        level: 'amber',
        rec: '禁食，**广谱抗生素加 PPI**，胸腔引流，肠外营养支持。可选内镜支架或夹闭。外科全程共管，连续复查；出现脓毒症、漏口扩大或循环不稳定，立即急诊手术。',
      },
      bo_surg: {
        title: '不稳定/大漏 → 急诊手术',
        end: true,
        level: 'red',
        rec: '**急诊手术修补加引流**，指征：循环不稳、大漏、24 h 内就诊或脓毒症。同时液体复苏，广谱抗生素，禁食，收 ICU。立即请胸外科或消化外科，不因反复检查拖延。',
      },
    },
  },
  {
    key: 'toxic_megacolon',
    title: '中毒性巨结肠处理路径',
    specialty: '消化 / 胃肠外科 / 重症',
    summary: '结肠 >6 cm 加全身中毒（Jalan 标准）；内外科共管，穿孔、进行性扩张或无改善急诊切除。',
    updated: 'Jalan / ACG',
    refs: [
      {
        cite: 'Jalan KN, et al. An experience of ulcerative colitis. I. Toxic dilation in 55 cases. Gastroenterology. 1969;57(1):68-82；ACG Clinical Guideline: Ulcerative Colitis in Adults；ACG Clinical Guidelines: Prevention, Diagnosis, and Treatment of Clostridioides difficile Infections (2021)',
      },
    ],
    start: 'tm0',
    nodes: {
      tm0: {
        title: '是否需手术',
        q: '有穿孔、进行性扩张，或内科治疗无效吗？',
        note: '病因：IBD、感染性结肠炎、缺血。Jalan 标准：结肠 >6 cm；加以下任三项：体温 >38.6℃、脉搏 >120 次/分、白细胞 >10.5×10⁹/L、贫血；再加以下任一项：脱水、意识混乱、电解质紊乱、低血压。不做结肠镜，以防穿孔。',
        options: [
          { label: '穿孔/进行性扩张/24–72h 无改善/恶化', to: 'tm_surg' },
          { label: '初始、对治疗有反应', to: 'tm_med' },
        ],
      },
      tm_med: {
        title: '初始 · 内科+共管',
        end: true,
        level: 'amber',
        rec: '肠道休息，胃管减压，补液补钾，**停用抑制肠动力药**，给抗生素。IBD 加激素；艰难梭菌加万古霉素口服或灌肠，静脉给无效。每日腹部平片，外科随时待命；扩张加重或中毒加深即手术。',
      },
      tm_surg: {
        title: '需手术 → 结肠切除',
        end: true,
        level: 'red',
        rec: '**手术指征：穿孔、进行性扩张、24–72 h 无改善、中毒加重或大出血**。**急诊次全结肠切除加末端回肠造口**。术前液体复苏，广谱抗生素，纠正电解质和凝血，收 ICU。',
      },
    },
  },
  {
    key: 'c_diff',
    title: '艰难梭菌结肠炎(CDI)路径',
    specialty: '感染 / 消化 / 重症',
    summary: '分非重症、重症和暴发；停诱发抗生素，口服非达霉素或万古霉素，暴发型外科共管。',
    updated: 'ACG 2021 / IDSA',
    refs: [
      {
        cite: 'ACG Clinical Guidelines: Prevention, Diagnosis, and Treatment of Clostridioides difficile Infections (2021)；IDSA/SHEA 2021 Focused Update Guidelines on Management of Clostridioides difficile Infection in Adults',
      },
    ],
    start: 'cd0',
    nodes: {
      cd0: {
        title: '严重度分级',
        q: '严重度如何，有无暴发征象？（看白细胞和肌酐）',
        note: '高危：近期抗生素、高龄、住院、抑酸药、免疫抑制。只在明显腹泻时送检。分级：非重症，白细胞 <15×10⁹/L 且肌酐 <1.5 mg/dL；重症，任一项达到或超过上述值；暴发，有休克、肠梗阻或巨结肠。',
        options: [
          { label: '暴发（休克/肠梗阻/巨结肠）', to: 'cd_fulminant' },
          { label: '非重症–重症', to: 'cd_standard' },
        ],
      },
      cd_standard: {
        title: '非重症–重症 · 口服抗菌',
        end: true,
        level: 'amber',
        rec: '**停用诱发的抗生素**，不用止泻药。**口服非达霉素（首选）或万古霉素，共 10 天**。复发：万古霉素递减、贝洛托舒单抗、粪菌移植。接触隔离，用肥皂和流水洗手。',
      },
      cd_fulminant: {
        title: '暴发型 → 强化+外科',
        end: true,
        level: 'red',
        rec: '**万古霉素 500 mg 每 6 h，口服或管饲，加静脉甲硝唑**。液体复苏，急做 CT，立即请外科。**穿孔、巨结肠、器官衰竭或无改善：次全结肠切除加末端回肠造口**。收 ICU。',
      },
    },
  },
  {
    key: 'sigmoid_volvulus',
    title: '乙状结肠扭转处理路径',
    specialty: '胃肠外科 / 急诊',
    summary: '咖啡豆征；无并发症内镜复位减压，再择期切除；缺血或穿孔急诊手术。',
    updated: 'ASCRS',
    refs: [
      {
        cite: 'WSES consensus guidelines on sigmoid volvulus management (2023)；The American Society of Colon and Rectal Surgeons Clinical Practice Guidelines for the Management of Colon Volvulus and Acute Colonic Pseudo-Obstruction (2021)',
      },
    ],
    start: 'sv0',
    nodes: {
      sv0: {
        title: '有无缺血/穿孔/腹膜炎',
        q: '有无缺血/穿孔/腹膜炎？',
        note: '闭袢性大肠梗阻，多见于高龄、长期便秘或卧床者。表现为腹胀、腹痛、停止排气排便。剧痛或腹膜刺激征提示缺血。平片见咖啡豆征；CT 见漩涡征、鸟嘴征，并可判断肠壁血供、有无穿孔和扭转部位。',
        options: [
          { label: '缺血/穿孔/腹膜炎/内镜复位失败', to: 'sv_surg' },
          { label: '无并发症（稳定）', to: 'sv_endo' },
        ],
      },
      sv_endo: {
        title: '无并发症 · 内镜复位+择期切除',
        end: true,
        level: 'amber',
        rec: '**首选内镜复位**，留置肛管减压；镜下见黏膜缺血即停止，改手术。复发率 40–70%，**同次住院择期切除乙状结肠，防复发**。复位后继续查腹部体征，加重立即手术。',
      },
      sv_surg: {
        title: '缺血/穿孔 → 急诊手术',
        end: true,
        level: 'red',
        rec: '**急诊手术：Hartmann 术或乙状结肠切除**。先液体复苏，胃管减压，静脉广谱抗生素，纠正电解质；复苏与术前准备同步进行，不拖延进手术室。不再反复尝试内镜复位。',
      },
    },
  },
  {
    key: 'acpo_ogilvie',
    title: '急性结肠假性梗阻(Ogilvie)路径',
    specialty: '消化 / 胃肠外科 / 重症',
    summary: '无机械梗阻的结肠扩张；先保守再新斯的明，盲肠 >12 cm 高危，缺血穿孔或失败手术。',
    updated: 'ASGE / NEJM',
    refs: [
      {
        cite: 'American Society for Gastrointestinal Endoscopy guideline on the role of endoscopy in the management of acute colonic pseudo-obstruction and colonic volvulus (2020)；Ponec RJ, et al. Neostigmine for the treatment of acute colonic pseudo-obstruction. N Engl J Med. 1999;341(3):137-141；ASCRS Clinical Practice Guidelines for Colon Volvulus and Acute Colonic Pseudo-Obstruction (2021)',
      },
    ],
    start: 'ao0',
    nodes: {
      ao0: {
        title: '有无缺血/穿孔',
        q: '有缺血、穿孔或腹膜炎吗？保守 24–48 h 有效吗？',
        note: '结肠急性扩张而无机械梗阻，多见于术后、创伤、重症感染、电解质紊乱、用阿片类或抗胆碱药者。穿孔风险看盲肠直径：<12 cm 约 0%，12–14 cm 约 7%，>14 cm 约 23%。**先做增强 CT 排除机械性梗阻**。',
        options: [
          { label: '缺血/穿孔/腹膜炎 或 各法失败', to: 'ao_surg' },
          { label: '无缺血穿孔（先保守/新斯的明）', to: 'ao_med' },
        ],
      },
      ao_med: {
        title: '无缺血穿孔 · 保守+新斯的明',
        end: true,
        level: 'amber',
        rec: '**先保守 24–48 h**：胃管、肛管减压，纠正电解质，**停阿片类和抗胆碱药**。无效或盲肠达 10–12 cm：**新斯的明 2–2.5 mg 缓慢静推，全程心电监护，备阿托品；心动过缓或支气管痉挛者不用**。仍无效行结肠镜减压。',
      },
      ao_surg: {
        title: '缺血/穿孔/失败 → 手术',
        end: true,
        level: 'red',
        rec: '**急诊手术：盲肠造口或次全结肠切除**，指征为缺血、穿孔、腹膜炎，或保守、新斯的明和结肠镜减压都失败。术前液体复苏，静脉广谱抗生素，纠正电解质，收 ICU。',
      },
    },
  },
];
