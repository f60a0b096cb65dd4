/*
 * Turns diagnostic criteria and severity grades for pancreatic, biliary and liver emergencies into
 * trees that end in a treatment plan. The pancreatitis, cholangitis and cholecystitis trees first
 * ask whether the diagnosis holds, with a separate exit when it does not, and only then ask for a
 * grade. The other trees settle everything in one question, so their note must carry all the
 * criteria needed to choose. Control moves only through the to ids of the options, and the rec of
 * the end node reached is the result. The type import is erased on compilation, which leaves
 * nothing but data at run time.
 */
import type { Pathway } from '#/content/pathways/types';

export const LIVER_AND_PANCREAS_PATHWAYS: readonly Pathway[] = [
  {
    key: 'acute_panc',
    title: '急性胰腺炎处理路径',
    specialty: '消化 / 急诊',
    summary: '用三选二标准确诊急性胰腺炎，再按修订 Atlanta 分级决定处理强度。',
    updated: '2024 ACG / 修订 Atlanta',
    refs: [
      {
        cite: 'American College of Gastroenterology Guidelines: Management of Acute Pancreatitis (2024)',
        url: 'https://doi.org/10.14309/ajg.0000000000002645',
      },
      {
        cite: 'Classification of acute pancreatitis—2012: revision of the Atlanta classification and definitions by international consensus',
      },
    ],
    start: 'dx',
    nodes: {
      dx: {
        title: '诊断标准',
        q: '三项中符合两项吗？',
        note: '①典型上腹痛；②脂肪酶或淀粉酶 >3 倍正常上限；③典型影像表现。',
        options: [
          { label: '不足两项，或有疑问', to: 'workup' },
          { label: '符合 ≥2 项', to: 'severity' },
        ],
      },
      workup: {
        title: '继续查因',
        end: true,
        level: 'green',
        rec: '查心电图和肌钙蛋白，排除心肌梗死。尽早做增强 CT，复查胰酶。考虑其他急腹症。',
      },
      severity: {
        title: '修订 Atlanta 分级',
        q: '属于哪一级？',
        note: '轻症：无器官衰竭、无并发症，约占 80%。中度重症：器官衰竭 <48 小时和/或有局部并发症。重症：器官衰竭 >48 小时。',
        options: [
          { label: '轻症：无器官衰竭，无并发症', to: 'mild' },
          { label: '中度重症或重症：有器官衰竭或局部并发症', to: 'severe' },
        ],
      },
      mild: {
        title: '轻症胰腺炎',
        end: true,
        level: 'amber',
        rec: '乳酸林格液适度、目标导向补液；镇痛；尽早经口进食；不预防性用抗菌药。合并胆管炎者用抗菌药，24 小时内 ERCP 引流。胆源性者本次住院内切除胆囊。',
      },
      severe: {
        title: '中度重症或重症胰腺炎',
        end: true,
        level: 'red',
        rec: '严密监护或收入 ICU。适度补液；尽早经鼻胃管肠内营养；仅在感染性坏死或胆管炎时用抗菌药；胆管炎者 24 小时内 ERCP 引流。坏死的干预推迟到 4 周或以后。',
      },
    },
  },
  {
    key: 'cholangitis',
    title: '急性胆管炎处理路径',
    specialty: '消化 / 肝胆 / 急诊',
    summary: '用 TG18 标准诊断急性胆管炎并分级，决定抗菌药和胆道引流的时机。',
    updated: 'TG18 东京指南',
    refs: [
      {
        cite: 'Tokyo Guidelines 2018: diagnostic criteria and severity grading of acute cholangitis',
      },
    ],
    start: 'criteria',
    nodes: {
      criteria: {
        title: 'TG18 诊断',
        q: '符合 TG18 急性胆管炎标准吗？',
        note: 'A 全身炎症：发热、寒战或炎症指标升高。B 胆汁淤积：胆红素 ≥2 mg/dL（34 µmol/L）或肝功能异常。C 影像：胆管扩张或见病因。疑似 = A +（B 或 C）；确诊 = A + B + C。',
        options: [
          { label: '疑似 A +（B 或 C），或确诊 A + B + C', to: 'grade' },
          { label: '不符合', to: 'other' },
        ],
      },
      grade: {
        title: 'TG18 分级',
        q: '严重程度是几级？',
        note: 'III 级：≥1 个器官功能障碍——需升压药、意识障碍、P/F <300、肾功能障碍、INR >1.5 或血小板 <100×10⁹/L。II 级（任两项）：白细胞 >12 或 <4×10⁹/L、体温 ≥39 ℃、年龄 ≥75 岁、胆红素 ≥5 mg/dL（85 µmol/L）、低白蛋白。I 级：都不符合。',
        options: [
          { label: 'I 级：不符合 II、III 级', to: 'grade1' },
          { label: 'II 级：五项中 ≥2 项，无器官障碍', to: 'grade2' },
          { label: 'III 级：≥1 个器官功能障碍', to: 'grade3' },
        ],
      },
      grade1: {
        title: 'I 级胆管炎',
        end: true,
        level: 'amber',
        rec: '广谱抗菌药，留取培养。24 小时内无好转，做胆道引流。',
      },
      grade2: {
        title: 'II 级胆管炎',
        end: true,
        level: 'red',
        rec: '抗菌药 + 早期胆道引流，48 小时内完成。',
      },
      grade3: {
        title: 'III 级胆管炎',
        end: true,
        level: 'red',
        rec: '收入 ICU，按脓毒症处理并支持器官功能；初步稳定即紧急胆道引流，休克不缓解也不再等。抗菌药：感染性休克 1 小时内，其余 4–6 小时内。',
      },
      other: {
        title: '查找其他原因',
        end: true,
        level: 'green',
        rec: '查找右上腹痛或黄疸的其他原因。',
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
    key: 'sbp',
    title: '自发性细菌性腹膜炎（SBP）路径',
    specialty: '消化 / 肝病 / 急诊',
    summary: '按腹水中性粒细胞计数诊断 SBP，决定抗菌药和白蛋白。',
    updated: 'AASLD / EASL',
    refs: [
      {
        cite: 'Diagnosis, Evaluation, and Management of Ascites, Spontaneous Bacterial Peritonitis and Hepatorenal Syndrome: 2021 Practice Guidance by the AASLD; EASL Clinical Practice Guidelines for the management of patients with decompensated cirrhosis (2018)',
      },
    ],
    start: 'pmn',
    nodes: {
      pmn: {
        title: '腹水中性粒细胞',
        q: '肝硬化腹水：诊断性穿刺的中性粒细胞（PMN）是多少？',
        note: '凡疑感染都要穿刺。PMN ≥250/mm³（0.25×10⁹/L）即为 SBP；培养阴性者同样治疗。床旁接种血培养瓶。SAAG ≥1.1 g/dL（11 g/L）提示门静脉高压。',
        options: [
          { label: 'PMN ≥250/mm³，即 ≥0.25×10⁹/L（SBP）', to: 'treat' },
          { label: 'PMN <250/mm³，即 <0.25×10⁹/L', to: 'not_sbp' },
        ],
      },
      treat: {
        title: 'SBP：抗菌药 + 白蛋白',
        end: true,
        level: 'red',
        rec: '经验性三代头孢：头孢噻肟 2 g 静脉 q8h，或头孢曲松 2 g q24h，至少 5 天，按培养调整；院内感染或近期用过抗菌药者改用哌拉西林-他唑巴坦或碳青霉烯类。白蛋白：第 1 天 1.5 g/kg（首剂抗菌药后 6 小时内），第 3 天 1 g/kg。恢复后用氟喹诺酮预防。PMN 极高、多种细菌、腹水蛋白或 LDH 高、葡萄糖低：考虑继发性腹膜炎，急做 CT 查找穿孔，加抗厌氧菌药，请外科。',
      },
      not_sbp: {
        title: '不是 SBP',
        end: true,
        level: 'green',
        rec: '细菌性腹水有症状才治疗，否则复查穿刺。有发热、腹痛等感染表现者，等培养期间先经验性用抗菌药。',
      },
    },
  },
  {
    key: 'hepatic_enceph',
    title: '肝性脑病处理路径',
    specialty: '消化 / 肝病 / 急诊',
    summary: '肝昏迷：按 West Haven 分级；先找诱因，乳果糖加利福昔明，3–4 级先保气道。',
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
        rec: '收院或收 ICU，**保护气道，防误吸**，处理诱因。乳果糖口服或保留灌肠（300 mL 加水 700 mL，每 4–6 小时），加利福昔明；不用镇静药。48–72 小时无好转，重新评估诊断。',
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
        note: '急性肝衰竭：既往无肝病，26 周内出现脑病且 INR ≥1.5。对乙酰氨基酚：复苏后 pH <7.30；或 INR >6.5、肌酐 >300 µmol/L、III–IV 级脑病三项同时具备。其他病因：单项 INR >6.5；或以下五项占三项：①年龄 <10 或 >40 岁；②病因为非甲非乙型肝炎、药物或 Wilson 病；③黄疸 >7 天后才出现脑病；④INR >3.5；⑤胆红素 >300 µmol/L。',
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
    summary: '血管活性药、抗生素、12 小时内内镜，循环稳定后限制性输血；止不住用球囊桥接，尽快 TIPS。',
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
        note: '初始处理：休克或活动性大出血者立即输血，不等 Hb 下降；循环稳定后 Hb <70 g/L 才输血，目标 70–80 g/L；**到院即用血管活性药，先于内镜**；预防性抗生素，最多 7 天；12 小时内做内镜。',
        options: [
          { label: '已止血', to: 'vb_controlled' },
          { label: '难治性出血，或大出血无法控制', to: 'vb_refractory' },
        ],
      },
      vb_controlled: {
        title: '巩固止血，预防再出血',
        end: true,
        level: 'amber',
        rec: '血管活性药用 3–5 天，抗生素用至 7 天，乳果糖或利福昔明防肝性脑病。之后非选择性 β 阻滞剂加反复套扎，直至曲张静脉根除。高危者（Child-Pugh C 级 10–13 分，或 B 级 8–9 分且内镜下有活动性出血）即使已止血，也应在 72 小时内（最好 24 小时内）评估早期 TIPS。',
      },
      vb_refractory: {
        title: '球囊桥接，尽快 TIPS',
        end: true,
        level: 'red',
        rec: '先保护气道，立即输血，不等 Hb 下降；球囊压迫只作桥接，≤24 小时。**尽快 TIPS**；高危者（Child-Pugh B 级伴活动性出血，或 C 级）72 小时内早期 TIPS。胃静脉曲张用 BRTO。继续血管活性药和抗生素。',
      },
    },
  },
];
