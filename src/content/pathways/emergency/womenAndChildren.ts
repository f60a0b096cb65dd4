/*
 * Provides the obstetric, gynaecological and paediatric decision trees that the combined emergency
 * list looks up by key. A single question sends the reader to a conclusion, and every tree has
 * exactly one red and one amber outcome. neonatal_jaundice and pid add a third, green option for
 * patients below the treatment threshold or outside the minimum criteria. Recolouring, adding or
 * removing a conclusion shifts the totals checked by the test, as does adding or dropping a bold
 * span in any text. Bold markers have to stay in pairs for those totals to hold.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Several options join conditions with "or", so one is enough: a stable mother at term still
 * reaches ab_deliver, and 34 weeks alone reaches he_deliver, while a stable 33 weeks goes to
 * he_expectant. In pk_standard insulin waits for both an hour of fluids and potassium above 3.0,
 * so exactly 3.0 means potassium first; at 20 kg, 0.05–0.1 U/kg/h is 1–2 U/h. In pt_expectant, 30
 * weeks gets steroids and magnesium, 33 weeks steroids only. The honey or sucralfate in bb_eso
 * totals 30 mL over three doses and must not delay removal. Keep such limits identical in summary,
 * label and recommendation.
 */
export const womenAndChildren: readonly Pathway[] = [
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
    key: 'ped_dka',
    title: '儿童糖尿病酮症酸中毒（DKA）路径',
    specialty: '儿科 / 内分泌 / 急诊',
    summary: '先查脑水肿征象，有就立即治疗不等影像；没有则先补液，再小剂量胰岛素。',
    updated: 'ISPAD / CPS',
    refs: [
      {
        cite: 'ISPAD Clinical Practice Consensus Guidelines 2022: Diabetic ketoacidosis and hyperglycemic hyperosmolar state；Canadian Paediatric Society: Current recommendations for management of paediatric diabetic ketoacidosis',
      },
    ],
    start: 'pk0',
    nodes: {
      pk0: {
        title: '有无脑水肿征象',
        q: '有脑水肿征象吗？',
        note: '征象：头痛、意识下降、心动过缓伴高血压、呼吸异常。**脑水肿死亡率约 25%，一有征象立即治疗**。',
        options: [
          { label: '有脑水肿征象', to: 'pk_edema' },
          { label: '无脑水肿征象', to: 'pk_standard' },
        ],
      },
      pk_edema: {
        title: '立即降颅压，不等影像',
        end: true,
        level: 'red',
        rec: '**立即治疗，不等影像：3% 盐水或甘露醇**。抬高头部，减慢补液，保护气道。稳定后做头颅 CT，收儿科 ICU。',
      },
      pk_standard: {
        title: '先补液，后胰岛素',
        end: true,
        level: 'amber',
        rec: '休克给等渗盐水 10–20 mL/kg，30 分钟输入；余下缺失量约 24–48 h 补完。**补液满 1 小时后才用胰岛素，0.05–0.1 U/kg/h，绝不推注**；K>3.0 mmol/L 才能用，≤3.0 先补钾。血糖降到 14–17 mmol/L 加葡萄糖，胰岛素用到酮体清除。尽早补钾，不用碳酸氢钠，持续监护。',
      },
    },
  },
  {
    key: 'neonatal_jaundice',
    title: '新生儿黄疸处理路径',
    specialty: '新生儿 / 儿科',
    summary: '按孕周、时龄和神经毒性危险因素查 AAP 2022 曲线，决定换血、光疗或随访。',
    updated: 'AAP 2022',
    refs: [
      {
        cite: 'Clinical Practice Guideline Revision: Management of Hyperbilirubinemia in the Newborn Infant 35 or More Weeks of Gestation (AAP, 2022)',
      },
    ],
    start: 'nj0',
    nodes: {
      nj0: {
        title: '对照治疗阈值',
        q: '经皮或血清胆红素对照 AAP 2022 时龄曲线，到了哪条阈值？',
        note: '按孕周选曲线（≥35 周适用）。神经毒性危险因素：孕周 <38 周、白蛋白 <3.0 g/dL、同族免疫性溶血、G6PD 缺乏等；**除孕周外有任一条，改用更低的曲线**。',
        options: [
          { label: '达换血阈值，或有急性胆红素脑病征象', to: 'nj_exchange' },
          { label: '达光疗阈值', to: 'nj_photo' },
          { label: '低于光疗阈值', to: 'nj_follow' },
        ],
      },
      nj_exchange: {
        title: '换血',
        end: true,
        level: 'red',
        rec: '**换血**；同族免疫性溶血给 IVIG。强光疗不中断，收 NICU。',
      },
      nj_photo: {
        title: '强光疗',
        end: true,
        level: 'amber',
        rec: '强光疗，保证喂养和液体。**距换血阈值 2 mg/dL 以内即升级**：静脉补液，急查胆红素、血常规、白蛋白并交叉配血，每 2 h 查一次血清胆红素。停光疗后防反跳。',
      },
      nj_follow: {
        title: '随访复测',
        end: true,
        level: 'green',
        rec: '按孕周、危险因素和上升趋势安排复测。保证喂养，查溶血和 G6PD，教会家长识别黄疸加重。',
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
        rec: '**头孢曲松 500 mg 肌注一次（体重 150 kg 及以上用 1 g），加多西环素 100 mg 和甲硝唑 500 mg（两药均每日两次，共 14 天）**。48–72 h 复诊，无好转收院静脉用药。性伴同治，治疗期间禁性生活。',
      },
      pi_admit: {
        title: '住院静脉 · TOA 引流',
        end: true,
        level: 'red',
        rec: '**头孢曲松 1 g 静脉每日一次，加多西环素 100 mg 和甲硝唑 500 mg（两药均每 12 h 一次）**。替代：克林霉素加庆大霉素，或氨苄西林舒巴坦加多西环素。妊娠不用多西环素，请产科会诊选药。**输卵管卵巢脓肿较大或持续不退：引流**。疑破裂立即手术。',
      },
    },
  },
  {
    key: 'intussusception',
    title: '肠套叠（小儿）处理路径',
    specialty: '儿科 / 小儿外科 / 急诊',
    summary: '首选超声找靶环征；稳定空气灌肠复位，穿孔、腹膜炎或复位失败手术。',
    updated: 'ACEP',
    refs: [
      { cite: 'American College of Emergency Physicians（ACEP）小儿肠套叠急诊要点' },
      { cite: '背景阅读：StatPearls、MSD 诊疗手册（专业版）肠套叠条目' },
    ],
    start: 'in0',
    nodes: {
      in0: {
        title: '有无腹膜炎/穿孔/休克',
        q: '有无腹膜炎/穿孔/休克？',
        note: '多为回结肠型，见于 6 个月至 3 岁。阵发性腹痛、呕吐、果酱样便三联征仅约 15–25% 齐全。**嗜睡可能是唯一表现**，不明原因精神萎靡的婴幼儿要想到。**首选超声**，见靶环征即可诊断。',
        options: [
          { label: '腹膜炎/穿孔/休克', to: 'in_surg' },
          { label: '稳定、无穿孔征', to: 'in_enema' },
        ],
      },
      in_enema: {
        title: '稳定 · 空气灌肠复位',
        end: true,
        level: 'amber',
        rec: '先补液，通知小儿外科待命。**首选影像引导下空气灌肠复位**。复位失败、复发（约 10%）或有病理性诱发点，手术。复位后留院观察，再出现腹痛、呕吐立即复查超声。',
      },
      in_surg: {
        title: '腹膜炎/穿孔 → 手术',
        end: true,
        level: 'red',
        rec: '先补液复苏，胃管减压，给抗生素。**急诊手术：腹腔镜或开腹复位**，切除坏死肠段。有腹膜炎、穿孔或休克，绝不做灌肠复位；立即请小儿外科和麻醉到场，备血。',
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
        rec: '约 24–34 周：**产前糖皮质激素一个疗程**；**<32 周加硫酸镁**保护神经。短期宫缩抑制，只为争取 48 h 激素起效或转运。**预防 B 族链球菌（GBS）感染**。胎膜已破加延长孕周的抗生素。出现感染或胎儿窘迫即分娩。',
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
        note: '重度子痫前期的一型，也可产后发病；血压可不高。Tennessee 标准：溶血，AST 或 ALT≥70 U/L，血小板 <100×10⁹/L。Mississippi 按血小板最低值分级。并发症：肝包膜下血肿、DIC。右上腹或上腹痛要立即查。',
        options: [
          { label: '≥34 周 或 母胎恶化/重度并发症', to: 'he_deliver' },
          { label: '<34 周、母胎稳定', to: 'he_expectant' },
        ],
      },
      he_expectant: {
        title: '<34 周稳定 · 稳母+激素',
        end: true,
        level: 'amber',
        rec: '限 <34 周且母胎稳定：控制血压，给硫酸镁，**倍他米松一个疗程**。密切监护下短期等待 24–48 h，反复查血小板、肝酶和凝血。母胎任一方恶化，立即分娩。',
      },
      he_deliver: {
        title: '须分娩 → 终止妊娠',
        end: true,
        level: 'red',
        rec: '**≥34 周、母胎恶化或有重度并发症：立即分娩，分娩才是根治**。控制血压，硫酸镁用到产后 24 h，纠正 DIC，备血。剧烈上腹痛、肩痛或休克，警惕肝破裂，急做超声或 CT。',
      },
    },
  },
  {
    key: 'button_battery',
    title: '纽扣电池摄入（小儿）路径',
    specialty: '儿科 / 耳鼻喉 / 急诊',
    summary: '食管内电池是绝对急症，立即内镜取出，取出前给蜂蜜或硫糖铝；过食管且无症状可观察。',
    updated: 'ESPGHAN / NCPC',
    refs: [
      {
        cite: 'Diagnosis, Management, and Prevention of Button Battery Ingestion in Childhood: A European Society for Paediatric Gastroenterology Hepatology and Nutrition Position Paper (2021)；National Capital Poison Center: Button Battery Ingestion Triage and Treatment Guideline',
      },
    ],
    start: 'bb0',
    nodes: {
      bb0: {
        title: '电池位置',
        q: '电池在食管内，还是已过食管？（立即拍正侧位片）',
        note: '多见于 <3 岁。2 h 内即可造成碱性灼伤，取出后损伤仍会继续；可致瘘和狭窄。X 线正位见双环征，侧位见台阶征，据此与硬币区分。没人看见吞入也要想到：突然流涎、拒食、呛咳、喘鸣。',
        options: [
          { label: '食管内（嵌顿）', to: 'bb_eso' },
          { label: '已过食管入胃、无症状', to: 'bb_stomach' },
        ],
      },
      bb_stomach: {
        title: '已过食管 · 观察',
        end: true,
        level: 'amber',
        rec: '无症状可观察，连续拍片看是否下行。电池不下行、出现症状、同时吞入磁铁，或电池较大：内镜取出。告知家长，出现腹痛、呕吐、发热、呕血或黑便，立即返诊。',
      },
      bb_eso: {
        title: '食管内 → 立即内镜取出',
        end: true,
        level: 'red',
        rec: '**绝对急症，立即内镜取出，最好在 2 h 内**。**等待时给蜂蜜或硫糖铝 10 mL，每 10 分钟一次，共 3 次**；限 >12 月龄、吞入 12 h 内、能吞咽者，不得因此推迟取出。**超过 12 h 先做 CT，查血管损伤**。',
      },
    },
  },
];
