/*
 * Encodes triage for ten acute digestive conditions, from upper gastrointestinal bleeding to
 * colonic pseudo-obstruction, as question nodes linked by key to end nodes with graded advice.
 * Most trees ask a single question; the bleeding tree can ask three in sequence and the mesenteric
 * ischemia tree two. That sequence matters: an unstable bleeding patient leaves at the first
 * question for resus, so the score and the source are asked only for stable ones. Keys such as
 * surgery, high or score are plain words that work because links are resolved inside one pathway's
 * own nodes map. Notes hold the criteria needed to answer a question, while rec holds the
 * resulting action.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Alvarado weights in the note add up to 10, and the bands 0–4, 5–6 and 7–10 leave no gap: right
 * lower quadrant tenderness 2, raised white cells 2 and migrating pain 1 give 5, so intermediate;
 * rebound and fever make 7, so high. Notes also settle cases the labels omit, such as stable
 * Hinchey Ia, handled like grade 0. In c_diff, a white count of 16 means severe but still leads to
 * cd_standard, as only fulminant signs branch away. From the diverticulitis entry onward, texts
 * contain paired double asterisks for emphasis, which a plain-text display would show literally.
 */
export const STOMACH_AND_BOWEL_PATHWAYS: readonly Pathway[] = [
  {
    key: 'ugib',
    title: '急性上消化道出血处理路径',
    specialty: '消化 / 急诊',
    summary: '上消出血（呕血、黑便）：按血流动力学、Glasgow-Blatchford 评分和出血来源决定复苏、内镜时机与去向。',
    updated: 'ACG 2021 · ESGE 2021',
    refs: [
      {
        cite: 'ACG Clinical Guideline: Upper Gastrointestinal and Ulcer Bleeding (2021)',
        url: 'https://doi.org/10.14309/ajg.0000000000001245',
      },
      {
        cite: 'Endoscopic diagnosis and management of nonvariceal upper gastrointestinal hemorrhage (NVUGIH): ESGE Guideline – Update 2021',
      },
    ],
    start: 'hemo',
    nodes: {
      hemo: {
        title: '血流动力学',
        q: '血流动力学是否稳定？',
        note: '看血压、心率、末梢灌注和意识；持续呕血或大量便血按活动性大出血处理。',
        options: [
          { label: '不稳定：休克或活动性大出血', to: 'resus' },
          { label: '稳定', to: 'gbs' },
        ],
      },
      resus: {
        title: '复苏 + 急诊内镜',
        end: true,
        level: 'red',
        rec: '晶体液复苏，交叉配血；休克或活动性大出血者立即输血，不等 Hb 下降。循环稳定后 Hb <70 g/L（心血管病 <80 g/L）才输血。稳定后做内镜：疑静脉曲张 12 小时内，其余 24 小时内。疑静脉曲张者先给血管活性药和头孢曲松。',
      },
      gbs: {
        title: 'Glasgow-Blatchford 评分',
        q: 'Glasgow-Blatchford 评分是多少？',
        note: '按尿素、血红蛋白、收缩压、心率、黑便、晕厥、肝病和心力衰竭计分。',
        options: [
          { label: '0–1 分', to: 'outpatient' },
          { label: '≥2 分（收住院）', to: 'source' },
        ],
      },
      outpatient: {
        title: '极低危，门诊处理',
        end: true,
        level: 'green',
        rec: '可不住院。安排门诊内镜和随访。',
      },
      source: {
        title: '出血来源',
        q: '收住院。考虑静脉曲张出血吗？',
        options: [
          { label: '疑静脉曲张：肝硬化或门静脉高压', to: 'variceal' },
          { label: '非静脉曲张：多为溃疡', to: 'non_variceal' },
        ],
      },
      variceal: {
        title: '静脉曲张出血',
        end: true,
        level: 'red',
        rec: '立即给血管活性药和头孢曲松。内镜套扎最好在 12 小时内，最迟 24 小时。止不住血时做 TIPS 或球囊压迫。',
      },
      non_variceal: {
        title: '非静脉曲张出血',
        end: true,
        level: 'amber',
        rec: '静脉用 PPI；24 小时内做内镜，有高危征象即镜下止血；查幽门螺杆菌，阳性者根除。',
      },
    },
  },
  {
    key: 'mesenteric_ischemia',
    title: '急性肠系膜缺血处理路径',
    specialty: '消化 / 血管 / 外科',
    summary: '腹痛与体征不符立即做 CTA，按有无腹膜炎决定剖腹还是血运重建。',
    updated: 'WSES 2022',
    refs: [{ cite: 'Acute mesenteric ischemia: updated guidelines of the World Society of Emergency Surgery (2022)' }],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否怀疑肠缺血',
        q: '腹痛程度与体征不符，怀疑急性肠系膜缺血吗？',
        note: '腹痛重而体征轻，未排除前一律按急性肠系膜缺血处理。病因：动脉栓塞约 50%，动脉血栓 15–25%，静脉血栓 5–15%，其余为非闭塞性缺血。',
        options: [
          { label: '怀疑：立即做 CTA', to: 'peritonitis' },
          { label: '不怀疑', to: 'other' },
        ],
      },
      peritonitis: {
        title: '腹膜炎或肠坏死',
        q: '有腹膜炎或肠坏死征象吗？',
        note: '立即做 CTA，同时复苏、胃肠减压、用抗菌药和肝素。',
        options: [
          { label: '有', to: 'laparotomy' },
          { label: '没有', to: 'revascularize' },
        ],
      },
      laparotomy: {
        title: '急诊剖腹',
        end: true,
        level: 'red',
        rec: '立即剖腹：取栓或血运重建，切除坏死肠管。按损伤控制原则处理，计划二次探查。',
      },
      revascularize: {
        title: '尽早血运重建；静脉血栓先抗凝',
        end: true,
        level: 'red',
        rec: '动脉闭塞：尽早手术或腔内血运重建。非闭塞性缺血：经导管灌注罂粟碱。肠系膜静脉血栓：首选持续普通肝素抗凝，多不需手术。一出现腹膜炎，立即剖腹。',
      },
      other: {
        title: '查找其他急腹症',
        end: true,
        level: 'green',
        rec: '查找急腹症的其他原因。高危患者反复评估。',
      },
    },
  },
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
        rec: '留观或门诊随访，查找其他原因。育龄女性先排除异位妊娠。老年人仍要做影像。',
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
        rec: '门诊处理，流质饮食，口服镇痛。**免疫正常的轻症可选择性不用抗生素**；免疫抑制者收住院用抗生素。2–3 天不好转复查 CT；发热、腹痛加重或不能进食，立即返诊。',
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
        note: '剧烈呕吐致食管全层破裂，24–48 小时内发展为纵隔炎。**Mackler 三联征（呕吐、胸痛、皮下气肿）很少齐全**，常误认作心梗、PE 或主动脉夹层。**首选 CT**，看纵隔积气、胸腔积液和造影剂外漏。',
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
        rec: '**急诊手术修补加引流**，指征：循环不稳、大漏、24 小时内就诊或脓毒症。同时液体复苏，广谱抗生素，禁食，收 ICU。立即请胸外科或消化外科，不因反复检查拖延。',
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
        note: '病因：IBD、感染性结肠炎、缺血。Jalan 标准：结肠 >6 cm；加以下任三项：体温 >38.6 ℃、脉搏 >120 次/分、白细胞 >10.5×10⁹/L、贫血；再加以下任一项：脱水、意识混乱、电解质紊乱、低血压。不做结肠镜，以防穿孔。',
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
        rec: '**手术指征：穿孔、进行性扩张、24–72 小时无改善、中毒加重或大出血**。**急诊次全结肠切除加末端回肠造口**。术前液体复苏，广谱抗生素，纠正电解质和凝血，收 ICU。',
      },
    },
  },
  {
    key: 'c_diff',
    title: '艰难梭菌结肠炎(CDI)路径',
    specialty: '感染 / 消化 / 重症',
    summary: '伪膜性肠炎：分非重症、重症和暴发；停诱发抗生素，口服非达霉素或万古霉素，暴发型外科共管。',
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
        note: '高危：近期抗生素、高龄、住院、抑酸药、免疫抑制。只在明显腹泻时送检。分级：非重症，白细胞 <15×10⁹/L 且肌酐 <133 µmol/L（1.5 mg/dL）；重症，任一项达到或超过上述值；暴发，有休克、肠梗阻或巨结肠。',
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
        rec: '**万古霉素 500 mg 每 6 小时，口服或管饲，加静脉甲硝唑**；合并肠梗阻时加万古霉素保留灌肠。液体复苏，急做 CT，立即请外科。**穿孔、巨结肠、器官衰竭或无改善：次全结肠切除加末端回肠造口**。收 ICU。',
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
        q: '有缺血、穿孔或腹膜炎吗？保守 24–48 小时有效吗？',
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
        rec: '**先保守 24–48 小时**：胃管、肛管减压，纠正电解质，**停阿片类和抗胆碱药**。无效或盲肠达 10–12 cm：**新斯的明 2–2.5 mg 缓慢静推，全程心电监护，备阿托品；机械性梗阻、心动过缓或支气管痉挛者不用**。仍无效行结肠镜减压。',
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
