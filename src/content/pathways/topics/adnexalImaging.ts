/*
 * Holds seven imaging decision trees as plain data: O-RADS scoring by ultrasound and by MRI,
 * polycystic ovarian morphology, tubo-ovarian abscess, hydrosalpinx, adnexal torsion and ovarian
 * hyperstimulation. The two O-RADS pathways first sort out what needs no detailed scoring, then
 * ask a second question at ou_morph or om_solid; the others go from one question to an ending.
 * Ultrasound endings that advise MRI hand over in words only, because a to names a node of its own
 * pathway. Several endings repeat a warning from the note, such as normal flow not excluding
 * torsion, so that a copied rec still carries it.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * A smooth single-chamber cyst of 6 cm scores O-RADS 2 by ultrasound, and 10 cm makes it 3. A
 * smooth 8 cm multilocular lesion without solid parts is 3 at flow score 3 but 4 at flow score 4.
 * On MRI, om_3 is reached from om0 and from om_solid, while solid enhancement without DCE can only
 * lead to 4 or 5. The recs of om_2 and om_3 name peritoneal implants as 5 because om0 does not ask
 * about them. In ohss_img an 8 cm ovary counts as moderate, yet haemoconcentration makes it severe
 * at any size.
 */
export const ADNEXAL_IMAGING_PATHWAYS: readonly Pathway[] = [
  {
    key: 'orads_us',
    title: 'O-RADS 超声·附件肿块风险分层',
    specialty: '影像 / 妇科 / 超声',
    summary: 'ACR O-RADS US v2022：按生理性/典型良性与形态评分分 0–5 类，对应恶性风险与处理。',
    updated: 'ACR O-RADS US v2022',
    refs: [
      { cite: 'O-RADS 超声 2022 版风险分层与处理：Strachowski LM, et al. O-RADS US v2022. Radiology 2023' },
      {
        cite: 'O-RADS 超声共识词典：Andreotti RF, et al. Ovarian-Adnexal Reporting Lexicon for Ultrasound. J Am Coll Radiol 2018',
        url: 'https://doi.org/10.1016/j.jacr.2018.07.004',
      },
    ],
    start: 'ou0',
    nodes: {
      ou0: {
        title: '初步判断',
        q: '检查是否充分？所见是生理性的，还是需要形态评分？',
        note: '用于评估卵巢、附件或输卵管病变及卵巢旁囊肿的恶性风险；**不适用于**盆腔炎、异位妊娠、正常卵巢扭转和明确非卵巢来源的肿块（如肌瘤）。血流评分（CS）：1 无血流，2 少量，3 中等，4 丰富。先分出生理性表现和典型良性病变（CBL），其余按形态评分。',
        options: [
          { label: '检查技术上不充分，或卵巢显示不清', to: 'ou_0' },
          { label: '绝经前生理性表现：卵泡 ≤3 cm 或黄体 ≤3 cm', to: 'ou_1' },
          { label: '囊性或实性病变，需形态评分', to: 'ou_morph' },
        ],
      },
      ou_0: {
        title: 'O-RADS 0 评估不完整 · 优化检查',
        end: true,
        level: 'amber',
        rec: '检查不完整或技术上不充分，暂不分类。经阴道联合经腹扫查，调整膀胱充盈，择期复查；必要时做 MRI 或请超声专家复核后再分类。有急性腹痛或妊娠试验阳性者不等复查，先排除扭转和异位妊娠。',
      },
      ou_1: {
        title: 'O-RADS 1 正常生理 · 无需处理',
        end: true,
        level: 'green',
        rec: '绝经前卵泡或黄体 ≤3 cm，属正常生理表现，无需处理，无需随访。绝经后的囊肿不按卵泡或黄体解释。',
      },
      ou_morph: {
        title: '形态评分',
        q: '病变的大小、房数、实性成分、血流评分和典型良性特征属于哪一组？',
        note: '单房：无完整分隔；双房：一条光滑的完整分隔；多房：2 条及以上分隔（2022 版把双房与多房分开）。典型良性病变（CBL）：出血性囊肿、子宫内膜异位囊肿、皮样囊肿（成熟畸胎瘤）。内壁或分隔不规则：局灶增厚 <3 mm，**不算实性成分**。',
        options: [
          { label: '单房或双房、壁光滑且 <10 cm；或 CBL <10 cm', to: 'ou_2' },
          {
            label:
              '单房或双房、光滑且 ≥10 cm；CBL ≥10 cm；单房、内壁不规则；多房、光滑、<10 cm 且 CS 1–3；或光滑实性病变且 CS 1（伴声影者 CS 1–3）',
            to: 'ou_3',
          },
          {
            label:
              '多房 ≥10 cm，或多房且 CS 4；双房或多房、内壁不规则；单房伴实性成分；双房或多房伴实性成分且 CS 1–2；或光滑、无声影的实性病变且 CS 2–3',
            to: 'ou_4',
          },
          {
            label:
              '不规则实性病变；光滑实性病变且 CS 4；单房有 ≥4 个乳头状突起；双房或多房伴实性成分且 CS 3–4；或有腹水、腹膜结节',
            to: 'ou_5',
          },
        ],
      },
      ou_2: {
        title: 'O-RADS 2 几乎肯定良性（<1%）· 保守处理',
        end: true,
        level: 'green',
        rec: '恶性风险 <1%，保守处理。按病变类型、大小和是否绝经安排随访；部分单纯囊肿和小的典型良性病变无需随访。绝经后的出血性囊肿须复查或做 MRI。',
      },
      ou_3: {
        title: 'O-RADS 3 低风险（1%–<10%）· 短期随访或 MRI',
        end: true,
        level: 'amber',
        rec: '恶性风险 1%–<10%。2022 版允许短期（6 个月内）超声随访；**实性的 3 类病变仍做 MRI 定性**。按需请超声专家或妇科复核。',
      },
      ou_4: {
        title: 'O-RADS 4 中风险（10%–<50%）· MRI 或会诊',
        end: true,
        level: 'amber',
        rec: '恶性风险 10%–<50%。做 MRI 定性（O-RADS MRI），或请妇科、妇科肿瘤会诊，结合 CA125 和其他所见判断。单房囊肿有 ≥4 个乳头状突起，或伴腹水、腹膜结节者为 5 类。',
      },
      ou_5: {
        title: 'O-RADS 5 高风险（≥50%）· 妇科肿瘤会诊',
        end: true,
        level: 'red',
        rec: '恶性风险 ≥50%。**请妇科肿瘤会诊** ± 手术；完善分期影像和 CA125。仅因腹水归入本类者，先排除肝硬化、心衰等其他原因。',
      },
    },
  },
  {
    key: 'orads_mri',
    title: 'O-RADS MRI·附件肿块评估',
    specialty: '影像 / 妇科 / MRI',
    summary: '用于超声不确定附件病变；按成分与强化实性 TIC 分 1–5，强化实性=潜在恶性。',
    updated: 'ACR O-RADS MRI',
    refs: [
      {
        cite: 'O-RADS MRI 风险分层：Sadowski EA, et al. O-RADS MRI Risk Stratification System. Radiology 2022',
        url: 'https://doi.org/10.1148/radiol.204371',
      },
      { cite: 'O-RADS MRI 评分的多中心前瞻性验证：Thomassin-Naggara I, et al. JAMA Netw Open 2020' },
    ],
    start: 'om0',
    nodes: {
      om0: {
        title: '病变成分',
        q: '超声不能定性的附件病变，在 MRI 上由什么构成？',
        note: '以 ≥4 分判为恶性，MRI 准确率约 91%。**有强化的实性组织即可能为恶性**，完全无强化则可靠地提示良性。实性组织在 T2 和 DWI 上均为低信号，是纤维性良性病变（如纤维瘤）。有动态增强（DCE）时，按时间-信号强度曲线（TIC）给实性组织分型。',
        options: [
          { label: '卵巢正常，或病变并非附件来源', to: 'om_1' },
          {
            label:
              '单房囊肿（单纯性、内膜异位性，或囊壁无强化）或含脂病变，无强化实性组织；或实性组织 T2 与 DWI 均为低信号',
            to: 'om_2',
          },
          {
            label: '无强化实性组织的多房囊肿（不含脂），或囊壁强化、内容为蛋白性、血性或黏液性的单房囊肿',
            to: 'om_3',
          },
          { label: '有强化的实性组织', to: 'om_solid' },
        ],
      },
      om_1: {
        title: 'O-RADS MRI 1 · 附件正常',
        end: true,
        level: 'green',
        rec: '附件正常。MRI 可把病变重新判定为非附件来源（敏感度约 99%），无需按附件恶性肿瘤检查。非附件来源的病变按其所在器官另行评估，本评分不代表它是良性。',
      },
      om_2: {
        title: 'O-RADS MRI 2 几乎肯定良性（PPV <1%）· 按良性随访',
        end: true,
        level: 'green',
        rec: '无强化实性组织的囊性、内膜异位性或含脂病变，或 T2 与 DWI 均为低信号的纤维性病变：恶性的阳性预测值（PPV）<1%。按良性病变处理和随访。有腹膜或网膜种植者为 5 分。',
      },
      om_solid: {
        title: '实性组织的强化',
        q: '强化实性组织的 TIC 属哪一型？与子宫外肌层相比强化如何？',
        note: '1 型：缓慢上升，无肩部；2 型：中等，强化不超过肌层，随后呈平台；3 型：陡升，高于肌层，随后廓清。无 DCE 时与外肌层比较：不高于肌层为 4 分，高于肌层为 5 分；**无 DCE 不能评 3 分**。有腹膜或网膜种植即为 5 分。',
        options: [
          { label: 'TIC 1 型（缓慢上升）', to: 'om_3' },
          { label: 'TIC 2 型，或无 DCE 时强化不高于外肌层', to: 'om_4' },
          { label: 'TIC 3 型，或强化高于外肌层，或有腹膜、网膜种植', to: 'om_5' },
        ],
      },
      om_3: {
        title: 'O-RADS MRI 3 低风险（PPV 约 5%）· 妇科评估',
        end: true,
        level: 'amber',
        rec: 'PPV 约 5%。请妇科评估，结合临床，多可保守处理、随访或择期手术。有强化实性组织而未做 DCE 者不能评为 3 分；有腹膜或网膜种植者为 5 分。',
      },
      om_4: {
        title: 'O-RADS MRI 4 中风险（PPV 约 50%）· 妇科肿瘤会诊',
        end: true,
        level: 'red',
        rec: '2 型曲线，或强化不高于肌层，PPV 约 50%，是本系统区分力最弱的一档。**请妇科肿瘤会诊**；结合 DWI、形态和 CA125 细化风险，决定手术。',
      },
      om_5: {
        title: 'O-RADS MRI 5 高风险（PPV 约 90%）· 会诊与分期',
        end: true,
        level: 'red',
        rec: '3 型曲线、强化高于肌层或腹膜种植，PPV 约 90%。**请妇科肿瘤会诊或手术**，完成全面分期。',
      },
    },
  },
  {
    key: 'pcom_us',
    title: '多囊卵巢形态 (PCOM) 超声',
    specialty: '影像 / 生殖内分泌 / 超声',
    summary: '高频 TVUS 每卵巢≥20 卵泡或体积≥10mL（2018/2023 指南）；青少年不查；成人可用 AMH。',
    updated: '2023 国际 PCOS 指南',
    refs: [
      {
        cite: '2023 年国际 PCOS 循证指南：Teede HJ, et al. J Clin Endocrinol Metab 2023',
        url: 'https://doi.org/10.1210/clinem/dgad463',
      },
      { cite: '多囊卵巢形态的超声标准：Dewailly D, et al. Hum Reprod Update 2014' },
    ],
    start: 'pc0',
    nodes: {
      pc0: {
        title: '卵泡数、体积与年龄',
        q: '卵泡数、卵巢体积和初潮后年数如何？',
        note: 'PCOM 是鹿特丹标准“三项中符合两项”的一项（高雄激素、排卵障碍、PCOM 或 AMH 升高）。已有高雄激素和月经稀发者，诊断无需超声。**初潮后 8 年以上才用超声**，青少年特异性差。报告写明卵泡数和卵巢体积，测量时排除 ≥10 mm 的优势卵泡、黄体和囊肿。',
        options: [
          { label: '高频（≥8 MHz）经阴道超声（TVUS）单个卵巢 ≥20 个卵泡，或卵巢体积 ≥10 mL', to: 'pc_pcom' },
          { label: '卵泡数未达标准；或经腹超声，只能依据体积 ≥10 mL', to: 'pc_volume' },
          { label: '青少年（初潮后不足 8 年）', to: 'pc_adolescent' },
        ],
      },
      pc_pcom: {
        title: '符合 PCOM · 计为一项标准',
        end: true,
        level: 'amber',
        rec: '按 2018 和 2023 年指南，高频 TVUS 单个卵巢 ≥20 个卵泡或体积 ≥10 mL 即为 PCOM，**只算鹿特丹标准中的一项**。另有高雄激素或排卵障碍，并排除其他病因，才诊断多囊卵巢综合征（PCOS）。2023 年指南允许成人以 AMH 高于参考范围代替超声。初潮后不足 8 年者不用此标准。',
      },
      pc_volume: {
        title: '卵泡数未达标 · 以体积 ≥10 mL 判定',
        end: true,
        level: 'green',
        rec: '经腹扫查或图像差时卵泡数不可靠，以卵巢体积为准：≥10 mL 即符合 PCOM，未达到则不是 PCOM。没有 PCOM，仍可凭高雄激素加排卵障碍，在排除其他病因后诊断 PCOS。',
      },
      pc_adolescent: {
        title: '青少年 · 不用超声诊断',
        end: true,
        level: 'green',
        rec: '初潮后不足 8 年，多卵泡卵巢常见，特异性差，**超声和 AMH 都不用于诊断**。须同时有高雄激素和排卵障碍，并排除其他病因，才诊断 PCOS；否则作为有风险者随访。',
      },
    },
  },
  {
    key: 'toa_img',
    title: '输卵管卵巢脓肿 (TOA) 影像',
    specialty: '影像 / 妇科 / 急诊',
    summary: 'TVUS 首选（复杂多房厚壁包块）；不确定/疑 GI→增强 CT；无发热复杂包块警惕恶性。',
    updated: 'PID / TOA',
    refs: [
      { cite: '盆腔炎性疾病与输卵管卵巢脓肿的影像（在线临床参考章节）' },
      {
        cite: '输卵管卵巢脓肿的诊治（综述）：Munro K, et al. Diagnosis and management of tubo-ovarian abscesses. The Obstetrician & Gynaecologist 2018',
        url: 'https://doi.org/10.1111/tog.12447',
      },
    ],
    start: 'to0',
    nodes: {
      to0: {
        title: '超声所见',
        q: '经阴道超声（TVUS）所见如何，是否需要 CT？',
        note: 'TOA 是盆腔炎性疾病（PID）的严重并发症，由淋球菌、衣原体和厌氧菌上行感染所致。PID 依次可发展为输卵管炎、输卵管积脓（齿轮征伴多普勒充血）、输卵管卵巢复合体和 TOA。临床表现：发热、盆腔痛、附件包块、脓性分泌物。',
        options: [
          { label: 'TVUS 典型：复杂多房囊性包块，壁厚不规则，有碎屑或液-液平，直肠子宫陷凹积液浑浊', to: 'to_toa' },
          { label: '超声不能确定，疑为阑尾或其他肠道病因，或需评估范围', to: 'to_ct' },
          { label: '复杂附件包块，无发热', to: 'to_malignancy' },
        ],
      },
      to_toa: {
        title: '典型 TOA · 抗生素 ± 引流',
        end: true,
        level: 'red',
        rec: '住院，**静脉用广谱抗生素**，覆盖淋球菌、衣原体和厌氧菌；用药前查妊娠试验。脓肿大（>7 cm）或抗生素无效：影像引导下引流。**破裂或脓毒症：急诊手术**。远期可致不孕、异位妊娠和慢性盆腔痛。',
      },
      to_ct: {
        title: '不能确定 · 增强 CT',
        end: true,
        level: 'amber',
        rec: '先查妊娠试验：阳性者排除异位妊娠，改用 MRI。增强 CT 敏感度 78%–100%：多房囊性包块，厚壁均匀强化，内有分隔、液-液平、气体（有鉴别意义），周围脂肪条索影。卵巢静脉进入包块，有助于与阑尾周围脓肿区分。临床疑为盆腔感染者，抗生素不等影像。',
      },
      to_malignancy: {
        title: '无发热的复杂包块 · 警惕恶性',
        end: true,
        level: 'amber',
        rec: '须怀疑卵巢恶性肿瘤，不要默认为 TOA。按 O-RADS 评估 ± CA125 或 MRI，请妇科或妇科肿瘤会诊。无发热也不能排除脓肿（尤其免疫抑制或已用抗生素者）；育龄者查妊娠试验，急性腹痛者排除扭转。',
      },
    },
    evidenceClass: 'teaching',
  },
  {
    key: 'hydrosalpinx_img',
    title: '输卵管积水影像诊断',
    specialty: '影像 / 妇科 / 超声',
    summary: '管状形+腰征/齿轮/串珠+同侧分离正常卵巢可诊断；管壁厚含碎屑疑积脓/TOA。',
    updated: 'AJR / Radiopaedia',
    refs: [
      {
        cite: '输卵管积水的超声征象与鉴别：Patel MD, et al. AJR 2006；Radiopaedia 在线条目',
        url: 'https://pubmed.ncbi.nlm.nih.gov/?term=Likelihood+ratio+of+sonographic+findings+in+discriminating+hydrosalpinx+from+other+adnexal+masses',
      },
    ],
    start: 'hs0',
    nodes: {
      hs0: {
        title: '输卵管还是卵巢来源',
        q: '附件区囊性结构来自输卵管还是卵巢？',
        note: '输卵管积水是远端阻塞后管腔积液（积脓、积血则分别称输卵管积脓、积血），多继发于盆腔炎、绝育术、内异症或术后粘连。超声征象：与卵巢分开的管状、S 形或 C 形囊性结构；齿轮征（横切面见增厚皱襞，亚急性）；串珠征（2–3 mm 壁结节，慢性）；腰征（两侧相对的凹陷，与管状形态并存时特异）；不完全分隔；无血流。',
        options: [
          { label: '管状形态，有腰征、齿轮征或串珠征，同侧另见正常卵巢', to: 'hs_dx' },
          { label: '圆形、有实性成分、与卵巢分不开，或可能是肿瘤', to: 'hs_indet' },
          { label: '壁厚，有碎屑和充血，伴疼痛、发热（疑积脓或输卵管卵巢脓肿）', to: 'hs_pyo' },
        ],
      },
      hs_dx: {
        title: '典型输卵管积水 · 良性',
        end: true,
        level: 'green',
        rec: '关键是**找到与之分开的正常卵巢**，借此与囊腺瘤区分（卵巢外囊性包块很少是恶性）。无症状者保守处理；有症状或不孕者行输卵管切除，可改善体外受精（IVF）结局；术前告知双侧切除后不能自然受孕。伴发热或急性腹痛时，排查积脓和扭转。',
      },
      hs_indet: {
        title: '不典型 · 按 O-RADS 定性',
        end: true,
        level: 'amber',
        rec: '圆形、有实性成分、与卵巢分不开，或因瘢痕呈多房样而酷似多房肿瘤。按 O-RADS 评估，必要时做 MRI，排除卵巢肿瘤。',
      },
      hs_pyo: {
        title: '疑输卵管积脓或脓肿 · 抗感染 ± 引流',
        end: true,
        level: 'red',
        rec: '管壁增厚，有碎屑和充血，伴疼痛或发热：按盆腔炎或输卵管卵巢脓肿处理，用广谱抗生素 ± 引流。与单纯积水不同，**须及时治疗**。警惕扭转，查妊娠试验；破裂或脓毒症时急诊手术。',
      },
    },
  },
  {
    key: 'adnexal_torsion_img',
    title: '附件扭转影像诊断',
    specialty: '影像 / 妇科 / 超声',
    summary: '漩涡征/卵泡环征/间质水肿为特异征；血流正常不能排除扭转，高度怀疑即腹腔镜探查。',
    updated: 'GLOWM',
    refs: [{ cite: 'GLOWM 在线教材：附件扭转的超声诊断及特异征象' }],
    start: 'at0',
    nodes: {
      at0: {
        title: '有无特异征象',
        q: '急性盆腔痛：有扭转的特异征象吗？',
        note: '首选超声。非特异征象：卵巢增大、位置异常、出血性囊肿或其他诱发扭转的病灶、盆腔积液。特异征象按出现先后：(1) 扭转的蒂呈漩涡征或靶征（最特异，各期均可见）；(2) 卵泡环征（卵泡壁增厚 1–2 mm、回声增高，早期）；(3) 间质水肿，卵泡被推向周边；(4) 多普勒血流消失（晚期）。卵巢有双重血供，扭转也可间歇发生，**血流正常不能排除扭转**。',
        options: [
          { label: '有漩涡征、卵泡环征、间质水肿等特异征象（尤其伴血流减少）', to: 'at_torsion' },
          { label: '仅有非特异征象，但临床高度怀疑', to: 'at_suspect' },
          { label: '有明确的其他病因，无扭转征象', to: 'at_other' },
        ],
      },
      at_torsion: {
        title: '有特异征象 · 急诊复位',
        end: true,
        level: 'red',
        rec: '疑似扭转（尤其血流减少或消失）是妇科急症。**首选急诊腹腔镜复位**，尽量保留卵巢，不可仅因外观坏死就切除。诱发扭转的病灶（如皮样囊肿）同次手术处理。绝经后或疑为恶性者另行考虑附件切除。',
      },
      at_suspect: {
        title: '高度怀疑 · 腹腔镜探查',
        end: true,
        level: 'red',
        rec: '仅有非特异征象（卵巢增大、积液、可诱发扭转的病灶），但临床高度怀疑。**血流正常不能排除扭转**，尽早腹腔镜探查，这是诊断金标准。延误可致卵巢坏死，及时复位可保住卵巢。',
      },
      at_other: {
        title: '其他病因 · 对因处理',
        end: true,
        level: 'amber',
        rec: '有明确的其他病因（单纯囊肿、盆腔炎、阑尾炎等）且无扭转征象：对因治疗；育龄者查妊娠试验，排除异位妊娠。临床表现仍不相符时，复查或扩大影像检查。血流正常不能排除扭转，疼痛持续或反复时立即请妇科再评估。',
      },
    },
  },
  {
    key: 'ohss_img',
    title: '卵巢过度刺激综合征 (OHSS) 影像分级',
    specialty: '影像 / 生殖 / 超声',
    summary: '双侧卵巢增大+轮辐状卵泡+腹水；改良 Golan 分级；重度/危重住院、VTE 预防。',
    updated: '改良 Golan',
    refs: [
      {
        cite: '辅助生殖并发症的影像与 OHSS 分级（综述）：Baron KT, et al. RadioGraphics 2013',
        url: 'https://pubmed.ncbi.nlm.nih.gov/?term=Emergent+complications+of+assisted+reproduction%3A+expecting+the+unexpected',
      },
    ],
    start: 'oh0',
    nodes: {
      oh0: {
        title: '严重程度',
        q: '促排卵后：按影像和临床表现，OHSS 属哪一级？',
        note: 'OHSS 是辅助生殖中控制性促排卵和 hCG 扳机数日后出现的医源性全身反应（VEGF 升高、毛细血管渗漏、液体进入第三间隙）。超声见双侧卵巢增大，多个卵泡或囊肿沿周边呈轮辐状排列，伴腹水 ± 胸腔积液。辅助生殖后的**盆腔积液不一定是 OHSS**，囊肿破裂、出血和扭转可有相似表现。',
        options: [
          {
            label: '重度或危重：卵巢常 >12 cm，临床可查出的或张力性腹水 ± 胸腔积液，血液浓缩、血栓、肾衰竭',
            to: 'oh_severe',
          },
          { label: '中度：卵巢 8–12 cm，超声见腹水，症状中等', to: 'oh_moderate' },
          { label: '轻度：卵巢 <8 cm，症状轻，无明显腹水', to: 'oh_mild' },
        ],
      },
      oh_severe: {
        title: '重度或危重（Golan IV–V 级）· 住院',
        end: true,
        level: 'red',
        rec: '临床可查出的或张力性腹水 ± 胸腔积液、血液浓缩、血栓、ARDS 或肾衰竭：**住院**，危重者入 ICU。扩容或输白蛋白，纠正电解质，预防静脉血栓栓塞（VTE），超声引导下引流腹水或胸水，监测器官功能。排除卵巢扭转和囊肿破裂出血。血液浓缩未纠正时不用利尿剂。',
      },
      oh_moderate: {
        title: '中度（Golan III 级）· 密切监测',
        end: true,
        level: 'amber',
        rec: '卵巢 8–12 cm，超声见腹水。监测红细胞压积、电解质和肾功能；补液；注意预防 VTE。如需穿刺放腹水，在超声引导下避开卵巢。避免剧烈活动（有扭转和囊肿破裂风险）。警惕进展：出现血液浓缩、少尿、气促或血栓，不论卵巢大小都按重度住院；突发腹痛须排除扭转、出血和异位妊娠。',
      },
      oh_mild: {
        title: '轻度（改良 Golan I–II 级）· 门诊观察',
        end: true,
        level: 'green',
        rec: '卵巢 <8 cm，轻度腹胀，无明显腹水。休息，口服补液，监测体重、腹围和症状。通常 1–2 周内缓解，妊娠者可加重或迁延。告知：**尿少、气促或剧烈腹痛时立即就诊**。',
      },
    },
  },
];
