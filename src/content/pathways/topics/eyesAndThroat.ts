/*
 * Supplies two-way triage for eight eye, nose, throat and airway emergencies, as plain data. Each
 * record opens on a single question node whose `note` carries the signs and first-aid steps needed
 * before choosing, then splits into two end nodes. The first option in every record leads to a
 * `red` node; the second leads to a milder grade, except in `crao`, where both branches are `red`
 * because both kinds of occlusion need immediate treatment. Paired `**` marks inside `note` and
 * `rec` set off the critical sentences, so an edit must keep both halves of a pair.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * End nodes have no `options`, so a patient who worsens after the choice is covered by prose
 * alone: `eg_stable`, `oc_preseptal`, `gc_other`, `pq_drain` and `ce_mild` each say when to
 * escalate, and trimming that text removes the only way back to the urgent branch. The `gc0`
 * labels join their criteria with "or": a 60-year-old with jaw claudication and a normal ESR still
 * goes to `gc_treat`, matching the note that a normal ESR does not exclude the disease. Node ids
 * are local to a record; `gc0` also exists in eyeSurgery.ts, so look one up only within its own
 * `nodes`.
 */
export const EYES_AND_THROAT_PATHWAYS: readonly Pathway[] = [
  {
    key: 'aacg',
    title: '急性闭角型青光眼处理路径',
    specialty: '眼科 / 急诊',
    summary: '识别急性闭角型青光眼，立即联合降眼压并急请眼科。',
    updated: 'AAO / 急诊',
    refs: [{ cite: 'AAO Preferred Practice Pattern: Primary Angle-Closure Disease (2020)' }],
    start: 'suspect',
    nodes: {
      suspect: {
        title: '是否急性闭角',
        q: '急性眼痛、眼红、视物模糊或虹视，且眼压明显升高吗？',
        note: '眼压常达 50–80 mmHg。可伴头痛、恶心、呕吐，瞳孔中度散大、角膜水肿。',
        options: [
          { label: '符合', to: 'lower' },
          { label: '不符合', to: 'other' },
        ],
      },
      lower: {
        title: '立即降眼压',
        end: true,
        level: 'red',
        rec: '同时用：β 受体阻滞剂（哮喘、重度慢阻肺、房室阻滞禁用）+ α₂ 激动剂滴眼，± 碳酸酐酶抑制剂滴眼；乙酰唑胺 500 mg 静注，随后 250 mg q6h（严重肾功能不全或磺胺过敏者避免）。眼压降至 <40 mmHg 后才用毛果芸香碱。难治：甘露醇 1–2 g/kg 静滴（心、肾衰竭者慎用）。每 30–60 分钟测眼压。急请眼科做激光周边虹膜切开，对侧眼预防性处理。',
      },
      other: {
        title: '查找其他眼病',
        end: true,
        level: 'green',
        rec: '查找红眼或急性视力下降的其他原因：虹膜睫状体炎、角膜炎、视网膜动脉阻塞、巩膜炎。请眼科会诊。',
      },
    },
  },
  {
    key: 'crao',
    title: '视网膜中央动脉阻塞（CRAO）路径',
    specialty: '眼科 / 神经 / 急诊',
    summary: '突发单眼无痛失明按眼卒中急救；疑巨细胞动脉炎立即激素，否则按急性卒中处理。',
    updated: 'AHA / AAO',
    refs: [
      {
        cite: 'Management of Central Retinal Artery Occlusion: A Scientific Statement From the American Heart Association (2021)；AAO Preferred Practice Pattern: Retinal and Ophthalmic Artery Occlusions',
      },
    ],
    start: 'cr0',
    nodes: {
      cr0: {
        title: '是否动脉炎性',
        q: '突发单眼无痛性视力丧失：主要像动脉炎性吗？',
        note: '**这就是眼卒中，两种类型都要立即处理**。',
        options: [
          { label: '疑巨细胞动脉炎（>50 岁，伴头痛、颌跛行、颞部压痛、风湿性多肌痛或炎症指标高）', to: 'cr_arteritic' },
          { label: '非动脉炎性或栓塞性', to: 'cr_stroke' },
        ],
      },
      cr_arteritic: {
        title: '立即大剂量激素',
        end: true,
        level: 'red',
        rec: '**立即大剂量激素，保住另一只眼**：甲泼尼龙 1 g/日 IV，用 1–3 天，随后改口服泼尼松，缓慢减量。查 ESR 和 CRP，做颞动脉活检，同时完成动脉阻塞的病因检查。',
      },
      cr_stroke: {
        title: '按急性卒中处理',
        end: true,
        level: 'red',
        rec: '**按急性卒中处理，立即送卒中中心**；起病 4.5 小时内按卒中禁忌证评估静脉阿替普酶。眼球按摩、前房穿刺和降眼压证据很少，绝不为此耽误卒中检查。>50 岁筛查巨细胞动脉炎，查颈动脉和心脏，做头颅 MRI，启动二级预防。绝不留到门诊随访。',
      },
    },
  },
  {
    key: 'epistaxis',
    title: '鼻出血处理路径',
    specialty: '耳鼻喉 / 急诊',
    summary: '鼻衄、流鼻血：先压迫 10–15 分钟；前部烧灼或填塞，后部球囊填塞、收院并请耳鼻喉。',
    updated: 'AAFP / MSD',
    refs: [
      {
        cite: 'Epistaxis: Outpatient Management. Am Fam Physician. 2018;98(4):240-245；MSD 诊疗手册（专业版）；StatPearls',
      },
    ],
    start: 'ep0',
    nodes: {
      ep0: {
        title: '前部还是后部',
        q: '压迫后是前部还是后部出血？气道如何？',
        note: '90% 以上为前部出血，多能自止；后部出血量大，可危及气道。气道永远第一。**急救压迫：身体前倾，捏紧鼻翼软部 10–15 分钟，中途不松手**。血往咽部流、双侧出血或压不住，提示后部出血。问清有无用抗凝药和出血病史，测血压，查血红蛋白。',
        options: [
          { label: '后部/前填塞仍出血/气道受累', to: 'ep_post' },
          { label: '前部、可定位/自限', to: 'ep_ant' },
        ],
      },
      ep_ant: {
        title: '前部 · 烧灼/填塞',
        end: true,
        level: 'amber',
        rec: '看得见出血点：**硝酸银烧灼，只烧鼻中隔一侧**，以防穿孔。烧灼无效：**前鼻填塞（Merocel 或 Rapid Rhino）**，3–4 天取出，期间抗生素覆盖。可局部用氨甲环酸。',
      },
      ep_post: {
        title: '后部 → 球囊填塞+住院',
        end: true,
        level: 'red',
        rec: '先保气道。**后鼻球囊或后鼻填塞**：导尿管球囊注水 5–7 mL，最多 15 mL。镇痛，持续监护。**收院并请耳鼻喉**。仍止不住，动脉结扎或栓塞。查血常规和凝血，备血。',
      },
    },
  },
  {
    key: 'epiglottitis',
    title: '急性会厌炎（气道）处理路径',
    specialty: '耳鼻喉 / 急诊 / 气道',
    summary: '气道急症：不查咽喉，不激惹；有梗阻征先保气道，再静脉三代头孢。',
    updated: 'MSF',
    refs: [
      { cite: 'MSF Clinical Guidelines: Diagnosis and Treatment Manual，会厌炎章节' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）会厌炎条目' },
    ],
    start: 'eg0',
    nodes: {
      eg0: {
        title: '是否有气道阻塞征',
        q: '是否有气道阻塞征？',
        note: '声门上急性炎症，儿童和成人都可发病。**这是气道急症**。典型表现：流涎、喘鸣、三脚架坐姿，咽痛很重而咽部所见很轻，声音含混；病情可在短时间内恶化。**切记：不查咽喉，不用压舌板，不激惹，不平卧，不为影像耽误**。',
        options: [
          { label: '流涎/喘鸣/呼吸窘迫/迅速进展', to: 'eg_airway' },
          { label: '稳定、无梗阻征', to: 'eg_stable' },
        ],
      },
      eg_stable: {
        title: '稳定 · 监护+抗生素',
        end: true,
        level: 'amber',
        rec: '保持坐位和安静，收 ICU 严密看护气道；耳鼻喉和麻醉随时待命。静脉三代头孢。一出现流涎、喘鸣或呼吸费力，立即按气道梗阻处理，不要等到血氧下降。',
      },
      eg_airway: {
        title: '气道梗阻 → 先保气道',
        end: true,
        level: 'red',
        rec: '**先保气道**：在手术室由最有经验者插管（成人可清醒纤支镜插管；儿童吸入诱导，保留自主呼吸），外科气道器械打开备用。气道稳妥后再静脉抗生素、激素，收 ICU。转运途中保持坐位，由能建立气道的医生全程陪同。',
      },
    },
  },
  {
    key: 'giant_cell_arteritis',
    title: '巨细胞动脉炎（颞动脉炎）路径',
    specialty: '风湿 / 眼科 / 神经',
    summary: '50 岁以上新发头痛、颌跛行，有无视力症状都算；一怀疑就大剂量激素，不等活检。',
    updated: 'EULAR / ACR',
    refs: [
      {
        cite: '2018 Update of the EULAR recommendations for the management of large vessel vasculitis；2021 American College of Rheumatology/Vasculitis Foundation Guideline for the Management of Giant Cell Arteritis and Takayasu Arteritis；MSD 诊疗手册（专业版）',
      },
    ],
    start: 'gc0',
    nodes: {
      gc0: {
        title: '是否疑 GCA',
        q: '50 岁后颞部头痛或颌跛行（±视力症状），疑 GCA？',
        note: '50 岁以后发病的血管炎。颅部表现：新发头痛、头皮触痛、颌跛行；眼部表现：一过性黑矇、复视、视力下降，可致永久失明。ESR 和 CRP 升高。颞动脉活检，或超声见晕征，支持诊断；ESR 正常也不能完全排除。',
        options: [
          { label: '疑 GCA（ESR/CRP↑ 或典型症状）', to: 'gc_treat' },
          { label: '不符合', to: 'gc_other' },
        ],
      },
      gc_other: {
        title: '不符合 · 鉴别+随访',
        end: true,
        level: 'amber',
        rec: '查头痛和视力症状的其他原因，走相应路径。50 岁以上且 ESR 或 CRP 升高者保持警惕，安排复查；新出现颌跛行、头皮触痛或视力改变，立即按疑似 GCA 用激素。',
      },
      gc_treat: {
        title: '疑 GCA → 立即大剂量激素',
        end: true,
        level: 'red',
        rec: '**一怀疑就用激素，不等活检**。有视力症状：甲泼尼龙 500–1000 mg/日 IV，共 3 天；没有：口服泼尼松 40–60 mg/日。可加托珠单抗，按需用阿司匹林。1–2 周内做超声或活检，之后缓慢减量。',
      },
    },
  },
  {
    key: 'peritonsillar_abscess',
    title: '扁桃体周脓肿(Quinsy)路径',
    specialty: '耳鼻喉 / 急诊',
    summary: '单侧剧烈咽痛、牙关紧闭、悬雍垂偏移；引流加抗生素和激素，气道或深颈受累收院。',
    updated: 'AAFP',
    refs: [{ cite: 'Galioto NJ. Peritonsillar Abscess. Am Fam Physician. 2017;95(8):501-506.' }],
    start: 'pq0',
    nodes: {
      pq0: {
        title: '有无气道受累/深颈扩展',
        q: '气道受累了吗，脓肿形成了吗？',
        note: '年轻人最常见的深颈部感染，多继发于扁桃体炎。**牙关紧闭是标志性体征**（约 2/3 有）。单侧剧烈咽痛、含物样语音、流涎，悬雍垂被推向对侧。颈部肿胀、颈强直或呼吸费力，提示向深颈扩展。',
        options: [
          { label: '气道受累/脓毒/深颈扩展', to: 'pq_admit' },
          { label: '稳定、局限脓肿', to: 'pq_drain' },
        ],
      },
      pq_drain: {
        title: '稳定 · 引流+抗生素',
        end: true,
        level: 'amber',
        rec: '**穿刺抽脓或切开引流，加覆盖链球菌和厌氧菌的抗生素，加单剂激素**。补液，镇痛。多数可门诊处理，24–36 小时耳鼻喉复诊；不能进水、气促或颈部肿胀，立即返诊。',
      },
      pq_admit: {
        title: '气道/深颈 → 住院',
        end: true,
        level: 'red',
        rec: '**立即收院**，先保气道，请耳鼻喉和麻醉到场。静脉抗生素加激素，液体复苏。气道稳妥后做深颈部增强影像，手术引流。警惕纵隔炎和颈静脉血栓，收 ICU 监护。',
      },
    },
  },
  {
    key: 'orbital_cellulitis',
    title: '眶蜂窝织炎（眶隔后）路径',
    specialty: '眼科 / 耳鼻喉 / 儿科',
    summary: '眼动痛、突眼、眼肌麻痹提示眶隔后；收院增强 CT 加静脉抗生素，脓肿或视力恶化手术。',
    updated: 'AAO',
    refs: [
      { cite: 'American Academy of Ophthalmology（AAO）' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）眶蜂窝织炎条目' },
    ],
    start: 'oc0',
    nodes: {
      oc0: {
        title: '眶隔前 vs 眶隔后',
        q: '感染在眶隔前还是眶隔后？（眼动痛、突眼、眼肌麻痹）',
        note: '多见于儿童，多由筛窦炎蔓延。**眼球运动痛、突眼、眼肌麻痹或视力下降，任一条即眶隔后**；只有眼睑红肿是眶隔前。双眼受累要警惕海绵窦血栓。约 11% 视力丧失，入院即查并记录视力和瞳孔。',
        options: [
          { label: '眶隔后（运动痛/突眼/眼肌麻痹/视力下降）', to: 'oc_orbital' },
          { label: '眶隔前（仅眼睑红肿、无上述）', to: 'oc_preseptal' },
        ],
      },
      oc_preseptal: {
        title: '眶隔前 · 口服抗生素+随访',
        end: true,
        level: 'amber',
        rec: '口服抗生素，密切随访，每次都查眼球运动和视力。**出现眼球运动痛、突眼、眼肌麻痹或视力下降：立即做 CT，按眶隔后处理**。检查不配合的幼儿或口服无效者，收院观察。',
      },
      oc_orbital: {
        title: '眶隔后 → 收住+静脉抗生素',
        end: true,
        level: 'red',
        rec: '**收院，眼眶和鼻窦增强 CT，静脉抗生素覆盖 MRSA 和厌氧菌，请眼科和耳鼻喉会诊**。**脓肿或视力恶化：手术引流**。眼眶间隔室综合征（眶压骤升）立即外眦切开，不等影像。反复查视力和瞳孔。',
      },
    },
  },
  {
    key: 'chemical_eye_burn',
    title: '化学性眼烧伤处理路径',
    specialty: '眼科 / 急诊',
    summary: '急救就是立即大量冲洗至中性 pH；再看角膜混浊和角膜缘缺血分级，碱伤更重。',
    updated: 'AAO / Roper-Hall',
    refs: [
      {
        cite: 'American Academy of Ophthalmology（AAO）EyeWiki: Chemical (Alkali and Acid) Injury of the Conjunctiva and Cornea；Roper-Hall MJ. Thermal and chemical burns. Trans Ophthalmol Soc U K. 1965;85:631-653；背景阅读：StatPearls',
      },
    ],
    start: 'ce0',
    nodes: {
      ce0: {
        title: '立即冲洗；按损伤分级',
        q: '先冲洗到 pH 中性；之后仍有角膜混浊或角膜缘缺血吗？',
        note: '碱伤比酸伤更重，穿透更深。**无痛的白眼是角膜缘缺血征象，不是好转**。**立即用清水或生理盐水冲洗，直到结膜囊 pH 7.0–7.4，先于一切检查和问诊**。不用酸碱中和。翻开上下眼睑，冲净穹窿。',
        options: [
          { label: '重度（角膜混浊/缘缺血/无痛白眼，Roper-Hall III–IV）', to: 'ce_severe' },
          { label: '轻度（角膜清、缘缺血<1/3，Roper-Hall I–II）', to: 'ce_mild' },
        ],
      },
      ce_mild: {
        title: '轻度 · 冲洗后局部治疗',
        end: true,
        level: 'amber',
        rec: '停冲后复测，确认 pH 保持中性。清除残留颗粒。局部用抗生素、人工泪液和睫状肌麻痹剂，镇痛。尽早眼科随访；视力下降、疼痛加重或角膜变混，立即复诊。',
      },
      ce_severe: {
        title: '重度 → 持续冲洗+眼科急会诊',
        end: true,
        level: 'red',
        rec: '**持续冲洗至 pH 中性**，清净穹窿内颗粒，停冲后复测。**眼科急会诊**，不等分级完成。强化局部治疗：抗生素、激素、睫状肌麻痹剂、降眼压药。极重者羊膜移植或角膜缘干细胞移植。',
      },
    },
  },
];
