/*
 * Encodes seven fetal-medicine pathways covering hydrops, growth restriction, anaemia, skeletal
 * dysplasia and the complications of twins sharing a placenta. Ultrasound and Doppler measurements
 * in the option labels pick the branch, and the chosen `to` leads straight to an end node with
 * management text. Nothing here computes a threshold: the cut-offs are words in strings, repeated
 * across `summary`, `note`, `label` and `rec`, so changing one means searching the whole record.
 * The records stay independent, although hydrops, anaemia and twin anaemia-polycythaemia all rely
 * on the middle cerebral artery peak velocity (MCA-PSV) in multiples of the median (MoM).
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Options may share a target: stages II and III–IV both go to `tt_s23`, and TAPS stages 1 and 2 to
 * `tp_early`, so renaming such a node means updating two `to` values. Worked case: donor 1.8 and
 * recipient 0.9 MoM is stage 1, since stage 2 also needs a recipient below 0.8. In `fa0` exactly
 * 1.5 MoM goes to `fa_iut`. A femur of 30 mm over an abdomen of 200 mm gives 0.15, below 0.16,
 * hence `sd_lethal`, whose text still forbids judging by one index. Critical Doppler findings
 * override the 32-week split, so `fg_early` and `fg_late` both repeat the admission rule.
 */
export const FETAL_GROWTH_AND_CIRCULATION_PATHWAYS: readonly Pathway[] = [
  {
    key: 'fetal_hydrops',
    title: '胎儿水肿 (免疫/非免疫) 诊断流程',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: '≥2 处积液；先分免疫 vs NIHF；MCA-PSV 查贫血、心超、感染、染色体微阵列；按病因处理。',
    updated: 'SMFM',
    refs: [
      { cite: 'SMFM 咨询系列第 75 号：非免疫性胎儿水肿' },
      { cite: '外显子组测序用于非免疫性胎儿水肿（背景文献）：Sparks TN, et al. N Engl J Med 2020' },
    ],
    start: 'hy0',
    nodes: {
      hy0: {
        title: '免疫性与否及病因',
        q: '是免疫性还是非免疫性水肿？线索指向哪类病因？',
        note: '胎儿水肿指至少 2 处异常积液：腹水、胸腔积液、心包积液（>2–3 mm）、皮肤水肿（>5 mm）。胎盘增厚（中孕期 ≥4 cm，晚孕期 ≥6 cm）、羊水过多和肝脾大常伴随出现，但不作诊断依据。先做母体抗体筛查，区分免疫性水肿（同种免疫，现已少见）和非免疫性水肿（NIHF，占 85%–95%）。',
        options: [
          { label: '母体抗体阳性（Rh 或其他血型同种免疫）', to: 'hy_immune' },
          { label: '非免疫性，大脑中动脉峰值流速（MCA-PSV）提示贫血（>1.5 MoM）', to: 'hy_anemia' },
          { label: '非免疫性，心血管病因或心律失常、单绒毛膜双胎并发症，或胸部肿块', to: 'hy_cardiac' },
          { label: '非免疫性，初步检查阴性，病因不明', to: 'hy_workup' },
        ],
      },
      hy_immune: {
        title: '免疫性水肿 · 宫内输血',
        end: true,
        level: 'red',
        rec: '红细胞同种免疫所致。用 MCA-PSV 监测贫血，**尽快转胎儿治疗中心行宫内输血（IUT）**；及时纠正贫血可逆转水肿。查母体抗体效价和父亲的抗原状态。以后妊娠做好 Rh 预防：抗 D 免疫球蛋白用于尚未产生抗 D 的 Rh 阴性者，对已致敏者无效，已致敏者再孕须及早监测。监测母体有无镜像综合征，一旦出现，按重度子痫前期处理；病因不能迅速纠正者尽快终止妊娠。',
      },
      hy_anemia: {
        title: 'NIHF 伴贫血 · 脐血确诊并宫内输血',
        end: true,
        level: 'red',
        rec: 'MCA-PSV >1.5 MoM。病因：细小病毒 B19、α-地中海贫血（东亚、东南亚及我国南方多见）、胎母输血（Kleihauer-Betke 试验）、同种免疫。**尽快取脐血确诊，随即宫内输血（IUT）**；重型 α-地中海贫血先做遗传咨询。细小病毒感染多可自限，输血支持可逆转水肿。监测母体有无镜像综合征，一旦出现，按重度子痫前期处理；病因不能迅速纠正者尽快终止妊娠。',
      },
      hy_cardiac: {
        title: '心源性、双胎或胸部病因 · 对因治疗',
        end: true,
        level: 'red',
        rec: '做胎儿心脏超声看结构和节律，对因治疗。快速性心律失常：经胎盘给抗心律失常药。双胎输血综合征（TTTS）或贫血-红细胞增多序列（TAPS）：激光。胸部大的占位（CPAM、隔离肺、胸腔积液）：分流、激光或糖皮质激素。尽快转胎儿治疗中心。监测母体有无镜像综合征，一旦出现，按重度子痫前期处理；病因不能迅速纠正者尽快终止妊娠。',
      },
      hy_workup: {
        title: '病因不明的 NIHF · 系统检查',
        end: true,
        level: 'amber',
        rec: '系统检查：详细结构筛查、胎儿心脏超声、MCA-PSV、感染筛查（细小病毒、CMV、弓形虫、梅毒）、Kleihauer-Betke 试验、染色体微阵列 ± 核型；仍不明者做外显子组测序。可治的病因及时治疗；结局因病因而差异很大。**监测母体有无镜像综合征**（表现类似子痫前期），一旦出现，按重度子痫前期处理；病因不能迅速纠正者尽快终止妊娠。',
      },
    },
  },
  {
    key: 'ttts',
    title: '双胎输血综合征 (TTTS·Quintero)',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: 'MCDA+TOPS（供血<2cm/受血>8cm）；Quintero I–V；II–IV 期<26 周胎儿镜激光为首选。',
    updated: 'Quintero / SMFM #72',
    refs: [{ cite: 'SMFM 咨询系列第 72 号：双胎输血综合征的 Quintero 分期与处理，含 Solomon 法胎儿镜激光（2024）' }],
    start: 'tt0',
    nodes: {
      tt0: {
        title: 'Quintero 分期',
        q: '单绒毛膜双羊膜囊（MCDA）双胎有羊水过少-过多序列（TOPS）：属 Quintero 哪一期？',
        note: '约 10%–15% 的 MCDA 妊娠因胎盘血管吻合的血流不平衡而发生 TTTS。诊断须同时具备 MCDA 和 TOPS：供血儿羊水过少（最大垂直深度 MVP <2 cm），受血儿羊水过多（MVP >8 cm）。MCDA 妊娠自 16 周起每 2 周做一次超声，并做胎儿心脏超声筛查先天性心脏病。先排除胎膜破裂等其他原因的羊水过少。',
        options: [
          { label: 'I 期：羊水过少-过多序列，供血儿膀胱可见，多普勒正常', to: 'tt_s1' },
          { label: 'II 期：供血儿膀胱不显示（观察 60 分钟以上）', to: 'tt_s23' },
          { label: 'III–IV 期：危急多普勒（脐动脉舒张末期血流消失或反向、静脉导管 a 波反向）或水肿', to: 'tt_s23' },
          { label: 'V 期：一胎或双胎死亡', to: 'tt_s5' },
        ],
      },
      tt_s1: {
        title: 'Quintero I 期 · 期待并密切监测',
        end: true,
        level: 'amber',
        rec: '无症状者期待处理，**至少每周监测一次**；约 75% 保持稳定或好转。孕妇有羊水过多的症状（气促、宫缩）或分期进展时，考虑胎儿镜激光。避免过度治疗。',
      },
      tt_s23: {
        title: 'Quintero II–IV 期 · 胎儿镜激光',
        end: true,
        level: 'red',
        rec: '立即联系胎儿治疗中心。26 周前**首选胎儿镜激光凝固吻合血管**（Solomon 法），优于羊水减量。III 期的危急多普勒和 IV 期的水肿提示病情重。激光术后围产儿死亡率仍有 30%–50%，神经损伤 5%–20%。24–34 周给糖皮质激素促胎肺成熟。26 周及以后，由中心按孕周和病情选激光、羊水减量或分娩。',
      },
      tt_s5: {
        title: 'Quintero V 期 · 评估存活儿',
        end: true,
        level: 'red',
        rec: '一胎死亡时，血液急性转移至死胎，存活儿死亡风险约 10%，神经损伤风险 10%–30%。尽快评估存活儿（胎心监护，用 MCA-PSV 查贫血），**4–6 周后做脑 MRI**。按孕周和存活儿状况选期待或分娩，立即早产不能避免已发生的损伤。多学科咨询。双胎均死亡者按死胎处理。',
      },
    },
  },
  {
    key: 'fetal_skeletal_dysplasia',
    title: '胎儿骨骼发育不良 (致死性预测)',
    specialty: '影像 / 胎儿医学 / 临床遗传',
    summary: 'FL/AC<0.16 或胸围/AC<0.6 提示致死（小胸→肺发育不良）；骨骼全套+CT+基因定型。',
    updated: '致死性预测',
    refs: [
      {
        cite: 'ACMG 胎儿骨骼发育不良产前诊断指南（致死性预测：FL/AC <0.16，胸围/AC <0.6）：Krakow D, et al. Genet Med 2009',
      },
    ],
    start: 'sd0',
    nodes: {
      sd0: {
        title: '致死性预测',
        q: '股骨长/腹围（FL/AC）和胸围是否提示致死？有哪些可供分型的特征？',
        note: '骨骼发育不良有 450 多种，致死的是少数，多因胸廓小而致肺发育不良。先判断是否致死，再按特征分型。须测股骨的真实长度，弯曲的股骨不能只量两端的直线距离。',
        options: [
          {
            label:
              '有致死征象：FL/AC <0.16，或胸围/AC <0.6，或长骨低于第 1 百分位、胸廓狭窄、多发骨折、三叶草形头颅、水肿',
            to: 'sd_lethal',
          },
          { label: '长骨短，但 FL/AC ≥0.16 且胸围正常（可能非致死）', to: 'sd_nonlethal' },
        ],
      },
      sd_lethal: {
        title: '有致死征象 · 分型并充分告知',
        end: true,
        level: 'red',
        rec: 'FL/AC <0.16、胸围/AC <0.6、长骨低于第 1 百分位、胸廓狭窄、多发骨折、三叶草形头颅或水肿：小胸廓可致致死性肺发育不良。**不凭单项指标断定致死**：股骨弯曲须测真实长度，非致死性成骨不全（OI）的 FL/AC 也可 <0.16，单有长骨短也见于非致死类型和生长受限。做全套骨骼检查，加三维超声或低剂量胎儿 CT 分型（致死性骨发育不良、软骨成长不全、OI II 型）；查基因（FGFR3、COL1A1、COL1A2）。遗传咨询，充分告知。',
      },
      sd_nonlethal: {
        title: '可能非致死 · 动态监测与遗传学检查',
        end: true,
        level: 'amber',
        rec: '长骨短，FL/AC ≥0.16，胸围正常：疑为非致死类型，如软骨发育不全（FGFR3，晚孕期显现）或非致死性成骨不全（OI）。动态观察长骨、胸围和骨折，做全套骨骼检查和遗传学检查。股骨弯曲而 FL/AC <0.16 者仍可能是非致死性 OI，须测股骨真实长度。计划分娩；出生后由小儿骨科和遗传科随访。',
      },
    },
  },
  {
    key: 'fetal_fgr',
    title: '胎儿生长受限 (FGR·多普勒)',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: 'Delphi 早发(<32 周)vs 晚发(≥32 周)；UA/MCA/CPR/DV 多普勒分级；危急多普勒→密监+激素。',
    updated: 'Delphi / SMFM #52 / ISUOG',
    refs: [
      {
        cite: '胎儿生长受限的定义与处理：Delphi 共识（Gordijn SJ, et al. Ultrasound Obstet Gynecol 2016）；SMFM 咨询系列第 52 号（2020）；FIGO 指导意见（2021）',
      },
    ],
    start: 'fg0',
    nodes: {
      fg0: {
        title: '发病孕周与多普勒',
        q: '按 Delphi 共识，属早发型还是晚发型？多普勒如何？',
        note: 'FGR 不同于体质性的小于胎龄儿（SGA），它反映胎盘功能不全，发生率 5%–10%。Delphi 共识分早发型（32 周前）和晚发型（32 周起）。检查结构、感染和染色体（尤其早发型），排除胎盘以外的病因。AC 腹围，EFW 估测体重，UA 脐动脉，UtA 子宫动脉，PI 搏动指数，CPR 脑胎盘比，DV 静脉导管。',
        options: [
          {
            label:
              '早发型（<32 周）：AC 或 EFW <第 3 百分位；或 AC 或 EFW <第 10 百分位，同时 UA-PI 或 UtA-PI >第 95 百分位',
            to: 'fg_early',
          },
          {
            label:
              '晚发型（≥32 周）：AC 或 EFW <第 3 百分位；或以下至少 2 项：①AC 或 EFW <第 10 百分位，②下降跨越 2 个四分位，③CPR <第 5 百分位或 UA-PI >第 95 百分位',
            to: 'fg_late',
          },
          { label: 'UA 舒张末期血流消失或反向（AEDV、REDV），或 DV a 波反向，或胎心监护（CTG）异常', to: 'fg_severe' },
        ],
      },
      fg_early: {
        title: '早发型 FGR · 按多普勒分级监测',
        end: true,
        level: 'amber',
        rec: '32 周前发病，多为胎盘性，与子痫前期密切相关。每 2–3 周测一次生长；查多普勒（脐动脉 UA、大脑中动脉 MCA、脑胎盘比 CPR、静脉导管 DV）和子宫动脉（UtA），按多普勒分级决定监测频率，不能等到下次测生长。评估母体有无子痫前期（血压、PlGF）；排除感染和染色体病因。分娩时机参照 TRUFFLE 研究，依 DV 和胎心监护（CTG）短变异决定。UA 舒张末期血流消失或反向、DV a 波反向或 CTG 异常：立即住院。',
      },
      fg_late: {
        title: '晚发型 FGR · 密切监测，适时分娩',
        end: true,
        level: 'amber',
        rec: '32 周起发病，表现为脑血流再分布（MCA-PI 下降，CPR 随之下降），UA 和 DV 多正常，**可突然失代偿**。本型识别比处理更难。密切监测 CPR、UA、生长和胎心监护（CTG）。CPR 或 UA 异常，或估测体重 <第 3 百分位：约 37 周分娩；单纯 SGA：38–39 周分娩。UA 舒张末期血流消失或反向、CTG 异常者不等到 37 周，立即住院；胎动减少须立即就诊。',
      },
      fg_severe: {
        title: '危急多普勒或 CTG 异常 · 立即住院',
        end: true,
        level: 'red',
        rec: 'UA 舒张末期血流消失（AEDV）或反向（REDV）、DV a 波反向或 CTG 异常：胎儿失代偿，死胎风险高（DV a 波反向者约 46%）。**住院密切监测**；34 周前给糖皮质激素，32 周前给硫酸镁保护神经。多学科按孕周和多普勒、CTG 个体化决定分娩时机：AEDV 一般不晚于 33–34 周，REDV 不晚于 30–32 周。已达可存活孕周而 DV a 波反向者尽快评估分娩；CTG 反复减速者紧急分娩，不为完成激素疗程而等待。',
      },
    },
  },
  {
    key: 'fetal_anemia',
    title: '胎儿贫血 (MCA-PSV)',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: 'MCA-PSV≥1.5 MoM（Mari）预测中重度贫血；查同种免疫/细小病毒 B19/地贫；≥1.5 或水肿→宫内输血。',
    updated: 'Mari 2000 / NEJM',
    refs: [{ cite: '用 MCA-PSV 预测胎儿贫血（界值 1.5 MoM）：Mari G, et al. N Engl J Med 2000' }],
    start: 'fa0',
    nodes: {
      fa0: {
        title: 'MCA-PSV 与水肿',
        q: '大脑中动脉峰值流速（MCA-PSV）是多少 MoM？病因是什么，有无水肿？',
        note: '贫血使血液黏度降低、心输出量增加，MCA-PSV 随之升高。按 Mari 的研究，**MCA-PSV ≥1.5 MoM 预测中重度贫血**，敏感度 100%，特异度 88%。在 MCA 近起始处测量，声束夹角为 0°，避开胎动。须查的病因：红细胞同种免疫（母体抗体）、细小病毒、胎母输血、α-地中海贫血、双胎贫血-红细胞增多序列（TAPS）。',
        options: [
          { label: 'MCA-PSV <1.5 MoM，无水肿（有风险或监测中）', to: 'fa_monitor' },
          { label: 'MCA-PSV ≥1.5 MoM，或已有水肿', to: 'fa_iut' },
        ],
      },
      fa_monitor: {
        title: 'MCA-PSV <1.5 MoM，无水肿 · 继续监测',
        end: true,
        level: 'amber',
        rec: '定期测 MCA-PSV；同种免疫者约从 16–18 周起每 1–2 周一次。查母体抗体效价和父亲抗原的合子型、细小病毒血清学或 PCR、Kleihauer-Betke 试验。按病因和变化趋势处理。胎动减少或胎心监护呈正弦波时立即评估，不因测值未达界值而等待。',
      },
      fa_iut: {
        title: '可能为中重度贫血 · 脐血穿刺与宫内输血',
        end: true,
        level: 'red',
        rec: 'MCA-PSV ≥1.5 MoM 或胎儿水肿：尽快转胎儿治疗中心，**脐血穿刺确认血红蛋白（Hb），贫血者随即宫内输血（IUT）**。Kell 同种免疫抑制红细胞生成而溶血轻，仍用 MCA-PSV 监测。细小病毒感染多可自限，但重者仍需 IUT。近足月者分娩。多学科处理。',
      },
    },
  },
  {
    key: 'taps',
    title: '双胎贫血-红细胞增多序列 (TAPS)',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: 'MCDA 经微小 AV 吻合；供血儿>1.5/受血儿<1.0 MoM(或差值>0.5)、无羊水差异；分期处理。',
    updated: 'TAPS Delphi 共识',
    refs: [{ cite: 'TAPS 诊断与分期的 Delphi 共识，含 MCA-PSV 差值：Khalil A, et al. Ultrasound Obstet Gynecol 2020' }],
    start: 'tp0',
    nodes: {
      tp0: {
        title: 'MCA-PSV 差异与分期',
        q: '单绒毛膜双羊膜囊（MCDA）双胎：两胎大脑中动脉峰值流速（MCA-PSV）相差多少，属哪一期？',
        note: 'TAPS 是单绒毛膜双胎经微小（<1 mm）动静脉（AV）吻合的慢性单向输血，供血儿贫血，受血儿红细胞增多，但**没有羊水量差异**，这点与双胎输血综合征（TTTS）不同。自发者约 3%–5%，激光术后约 2%–13%。诊断：供血儿 MCA-PSV >1.5 MoM 且受血儿 <1.0 MoM；较新且更敏感的标准是两者差值 >0.5 MoM。MCDA 双胎约从 20 周起用 MCA-PSV 筛查，TTTS 激光术后尤其需要。',
        options: [
          { label: '1 期：供血儿 >1.5 且受血儿 <1.0 MoM（或差值 >0.5），无胎儿受损', to: 'tp_early' },
          { label: '2 期：供血儿 >1.7 且受血儿 <0.8 MoM，无胎儿受损', to: 'tp_early' },
          { label: '3 期供血儿心功能受损（危急多普勒），4 期供血儿水肿，或 5 期胎儿死亡', to: 'tp_severe' },
        ],
      },
      tp_early: {
        title: 'TAPS 1–2 期 · 期待并密切监测',
        end: true,
        level: 'amber',
        rec: '无胎儿受损：期待，密切监测 MCA-PSV 和其他多普勒，病情可稳定也可进展。按孕周和进展决定：稳定者随访至合适孕周分娩；远离足月且在进展者，考虑胎儿镜激光或宫内输血。2 期者及早请胎儿治疗中心评估。',
      },
      tp_severe: {
        title: 'TAPS 3–5 期 · 胎儿治疗或分娩',
        end: true,
        level: 'red',
        rec: '供血儿心功能受损、水肿，或已有胎儿死亡。两胎均存活者，**胎儿镜激光凝固吻合血管是根治方法**；给供血儿宫内输血 ± 给受血儿部分换血，可作过渡。近足月者分娩。一胎死亡后评估存活儿有无贫血和脑损伤。多学科处理。',
      },
    },
  },
  {
    key: 'trap',
    title: '双胎反向动脉灌注 (TRAP·无心畸胎)',
    specialty: '影像 / 胎儿医学 / 母胎医学',
    summary: '单绒；无心胎被泵血儿逆向灌注；重量比>70% 或泵血儿心衰→射频消融/脐带凝固。',
    updated: '胎儿治疗',
    refs: [{ cite: 'TRAP 序列与无心畸胎的诊断和治疗：70% 重量比、射频消融或脐带凝固' }],
    start: 'tr0',
    nodes: {
      tr0: {
        title: '重量比与泵血儿心功能',
        q: '无心胎与泵血儿的重量比是多少？泵血儿心功能如何？',
        note: 'TRAP 只见于单绒毛膜双胎，约占其 1%。一胎无心（心脏缺如或仅有残迹，上半身和头部缺失），由泵血儿经动脉-动脉吻合逆向灌注，多普勒见无心胎血流反向。泵血儿有高输出量心衰、羊水过多、早产、水肿和生长受限的风险。先排除泵血儿的染色体异常。',
        options: [
          { label: '无心胎/泵血儿重量比 <70%，泵血儿无心衰', to: 'tr_expectant' },
          { label: '重量比 >70%，或泵血儿有心衰、水肿或羊水过多', to: 'tr_ablation' },
        ],
      },
      tr_expectant: {
        title: '重量比 <70%，无心衰 · 每周超声',
        end: true,
        level: 'amber',
        rec: '期待处理，每周超声：看无心胎的生长，以及泵血儿的心功能、羊水和多普勒。出现进展（生长快、重量比达到 70%、心衰征象）即评估干预。泵血儿也可无先兆死亡，应及早到胎儿医学中心多学科随访。',
      },
      tr_ablation: {
        title: '泵血儿高危 · 阻断无心胎血供',
        end: true,
        level: 'red',
        rec: '重量比 >70%，或泵血儿有心衰、水肿或羊水过多：高输出量心衰风险高，不治疗死亡率 50%–75%。**转胎儿治疗中心**，用射频消融（RFA，创伤最小）或脐带凝固阻断无心胎血供，以挽救泵血儿。时机在早孕期末或中孕期初；发现较晚者由中心按孕周选择干预或分娩。术后动态监测。',
      },
    },
  },
];
