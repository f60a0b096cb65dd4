/*
 * Holds decision trees, as plain data, for staging gynaecologic cancers and trophoblastic disease
 * by imaging and for choosing the treatment that follows. A reader enters an entry at the node
 * named by start, answers its q, and follows the chosen option's to into the same entry's nodes
 * map. In these trees the start node is the sole question: its options lead straight to nodes
 * marked end, whose rec gives the advice and whose level grades it by colour. No logic runs here,
 * so the result rests on matching ids and on cut-offs that agree between summary, note, labels and
 * rec.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Node ids are unique only within an entry: gt0 starts both gtd_molar and gtn_staging, so a flat
 * index would need the pathway key too. Options can overlap. A GTN score of 14 fits both ≥7 and
 * ≥13, and gt_high repeats the low-dose induction warning, so either route gives it. A score of 5
 * in stage IV goes to gt_high, since gt_low also needs stage I–III. Myometrial invasion of 30%
 * reads as IA, but with aggressive histology it is IIC and belongs to ec_deep. A confined cervical
 * tumour of exactly 4 cm stays in cc_early.
 */
export const GYNAECOLOGIC_CANCER_IMAGING_PATHWAYS: readonly Pathway[] = [
  {
    key: 'cervical_ca_mri',
    title: '宫颈癌 MRI 分期 (FIGO 2018)',
    specialty: '影像 / 妇瘤 / MRI',
    summary: 'MRI 为局部分期首选；间质环完整=无宫旁浸润；宫旁/盆壁/淋巴结决定手术 vs 放化疗。',
    updated: 'FIGO 2018',
    refs: [
      { cite: 'FIGO 2018 宫颈癌分期与断层影像（综述）：Lee SI, Atri M. Radiology 2019' },
      {
        cite: 'FIGO 2018 宫颈癌分期中影像的价值（综述）：Salib MY, et al. RadioGraphics 2020',
        url: 'https://doi.org/10.1148/rg.2020200013',
      },
    ],
    start: 'cc0',
    nodes: {
      cc0: {
        title: 'MRI 局部分期',
        q: 'MRI 上宫旁浸润、肿瘤大小、侵犯范围和淋巴结如何？',
        note: 'FIGO 2018 允许用影像和病理分期。局部分期首选 MRI：看肿瘤大小、间质浸润深度、宫旁、阴道、盆壁、肾积水、膀胱和直肠。关键是 **T2 低信号的宫颈间质环**，斜轴位显示最好：完整即无宫旁浸润，中断或伴条索影即宫旁浸润（IIB）。淋巴结用 MRI 或 PET-CT 评估，阳性即 IIIC。活检后水肿和大肿瘤易致分期过高。',
        options: [
          { label: '≤4 cm，局限于宫颈或阴道上 2/3，间质环完整，无宫旁浸润', to: 'cc_early' },
          { label: '>4 cm，或宫旁浸润（间质环中断）、阴道下 1/3 或盆壁受累，或肾积水', to: 'cc_locallyadv' },
          { label: '盆腔或腹主动脉旁淋巴结阳性', to: 'cc_node' },
          { label: '膀胱或直肠黏膜受累，或超出真骨盆、远处转移', to: 'cc_advanced' },
        ],
      },
      cc_early: {
        title: '早期（IA–IB2、IIA1）· 首选手术',
        end: true,
        level: 'amber',
        rec: '以根治性子宫切除加盆腔淋巴结清扫为主；IA1 期且无脉管浸润者，锥切（切缘阴性）或单纯子宫切除即可。按大小：IB1 ≤2 cm，IB2 >2 至 4 cm。经选择的早期小肿瘤（距宫颈内口足够远、希望保留生育）可行根治性宫颈切除术；依 MRI 所测大小和间质浸润深度选择。**淋巴结阳性者首选同步放化疗**。',
      },
      cc_locallyadv: {
        title: '局部晚期（IB3、IIA2、IIB–IIIB）· 同步放化疗',
        end: true,
        level: 'red',
        rec: '**不手术，行同步放化疗**，避免手术再加辅助放疗的双重并发症。用 MRI 评估盆壁和输尿管梗阻，勾画靶区。IB3、IIA2：>4 cm；IIB：宫旁浸润；IIIA：阴道下 1/3 受累；IIIB：达盆壁、肾积水或肾无功能。',
      },
      cc_node: {
        title: '淋巴结阳性（IIIC）· 同步放化疗',
        end: true,
        level: 'red',
        rec: 'IIIC1：盆腔淋巴结；IIIC2：腹主动脉旁淋巴结。为 2018 版新增，预后差。用 MRI 或 PET-CT 评估淋巴结以外的范围；同步放化疗 ± 延伸野照射，靶区按受累部位确定。有远处转移者属 IVB，以全身治疗为主。',
      },
      cc_advanced: {
        title: '晚期（IVA / IVB）· 多学科决策',
        end: true,
        level: 'red',
        rec: 'IVA（膀胱或直肠黏膜受累）：同步放化疗，或经选择行盆腔廓清术。IVB（超出真骨盆、远处转移）：全身治疗（化疗 ± 靶向或免疫治疗）± 姑息放疗。由多学科讨论决定。',
      },
    },
  },
  {
    key: 'endometrial_ca_mri',
    title: '子宫内膜癌 MRI 分期 (FIGO 2023)',
    specialty: '影像 / 妇瘤 / MRI',
    summary: 'MRI 测肌层浸润深度+宫颈间质；JZ/内膜下强化带完整=无浸润，<50%=IA、≥50%=IB。',
    updated: 'FIGO 2023',
    refs: [
      { cite: 'FIGO：子宫内膜癌 2023 年分期及其影像评估' },
      {
        cite: '子宫内膜癌 MRI 评估进展（综述）：Maheshwari E, et al. Update on MRI in Evaluation and Treatment of Endometrial Cancer. RadioGraphics 2022',
        url: 'https://doi.org/10.1148/rg.220070',
      },
    ],
    start: 'ec0',
    nodes: {
      ec0: {
        title: '肌层浸润与范围',
        q: 'MRI 上肌层浸润深度、宫颈间质如何？组织学类型是什么？',
        note: '联合 T2WI、DWI 和动态增强（DCE）评估肌层浸润深度、宫颈间质浸润和淋巴结。关键征象：**T2WI 低信号结合带（JZ）完整，DCE 早期内膜下强化带光滑连续**，可排除肌层浸润；中断即有浸润。肿瘤常与肌层等信号，DWI 有助勾画。易误判处：肌瘤或腺肌症使界面模糊，绝经后 JZ 萎缩，年轻女性宫颈信号随周期变化。',
        options: [
          { label: '无肌层浸润（JZ 和内膜下强化带完整）', to: 'ec_noinv' },
          { label: '肌层浸润 <50%（IA）', to: 'ec_ia' },
          { label: '浸润 ≥50%（IB）、宫颈间质浸润（IIA），或侵袭性组织学类型伴任何肌层浸润（IIC）', to: 'ec_deep' },
          { label: '超出宫体：阴道、宫旁、淋巴结、膀胱或直肠、远处', to: 'ec_adv' },
        ],
      },
      ec_noinv: {
        title: '无肌层浸润 · 可评估保留生育',
        end: true,
        level: 'green',
        rec: 'FIGO 2023 要求报告写明有无肌层浸润。无浸润者，**组织学类型和分级均属低危且能规范随访**，才是保留生育治疗的候选；请妇科肿瘤评估。侵袭性类型（高级别内膜样癌、浆液性癌、透明细胞癌、癌肉瘤等）即使无浸润也不适合保留生育。不保留生育者仍须治疗，通常行全子宫加双侧附件切除。',
      },
      ec_ia: {
        title: 'IA 期（浸润 <50%）· 及早手术',
        end: true,
        level: 'amber',
        rec: '通常行全子宫加双侧附件切除 ± 手术分期。依 MRI 所示浸润深度决定手术范围和是否评估淋巴结。侵袭性组织学类型只要有肌层浸润即为 IIC，不按 IA 处理。',
      },
      ec_deep: {
        title: 'IB / IIA / IIC 期 · 妇科肿瘤会诊',
        end: true,
        level: 'red',
        rec: '侵袭性组织学类型伴任何肌层浸润即升为 IIC。深肌层浸润与淋巴脉管间隙浸润（LVSI）、高级别和淋巴结转移相关。**请妇科肿瘤会诊**，用影像或手术全面评估淋巴结；按风险分组给予辅助放疗或化疗。',
      },
      ec_adv: {
        title: '晚期，超出宫体 · 多学科综合治疗',
        end: true,
        level: 'red',
        rec: '累及阴道或宫旁、盆腔或腹主动脉旁淋巴结、膀胱或直肠，或远处转移。多学科讨论；做 PET-CT 并评估淋巴结；综合应用手术 ± 放疗或化疗 ± 激素或靶向治疗。',
      },
    },
  },
  {
    key: 'gtd_molar',
    title: '葡萄胎 / 妊娠滋养细胞疾病影像',
    specialty: '影像 / 妇瘤 / 产科',
    summary: '完全性「暴风雪」+hCG 极高+黄素化囊肿；清宫+系列 β-hCG；hCG 平台/上升→GTN 化疗。',
    updated: 'FIGO / WHO GTN',
    refs: [
      { cite: '完全性葡萄胎的影像与病理（在线放射学、病理学参考条目）' },
      { cite: 'FIGO / WHO：妊娠滋养细胞肿瘤的评分与处理' },
    ],
    start: 'gt0',
    nodes: {
      gt0: {
        title: '超声形态与 β-hCG',
        q: '超声形态和 β-hCG 如何？',
        note: '妊娠滋养细胞疾病（GTD）是滋养细胞异常增生。完全性葡萄胎：“暴风雪”或葡萄串样（宫腔内高回声组织中有许多小囊，无胎儿），子宫大于孕周，β-hCG 显著升高（常 >100000 IU/L），双侧黄素化囊肿。部分性葡萄胎为三倍体，可见胎儿或羊水，易误作稽留流产。',
        options: [
          { label: '典型完全性葡萄胎：“暴风雪”征、hCG 极高、黄素化囊肿', to: 'gt_complete' },
          { label: '部分性或不典型葡萄胎：可见胎儿或羊水，hCG 中度升高', to: 'gt_partial' },
          { label: '肌层浸润、血流丰富，或清宫后 hCG 呈平台或上升（侵袭性 GTN）', to: 'gt_invasive' },
        ],
      },
      gt_complete: {
        title: '完全性葡萄胎 · 清宫并随访',
        end: true,
        level: 'amber',
        rec: '查甲状腺功能（hCG 极高可致甲亢）并备血后吸宫，送病理；**动态监测 β-hCG 直至转阴**，这是关键，转阴后继续随访，其间可靠避孕。本身为良性，但约 15%–20% 进展为持续性或侵袭性妊娠滋养细胞肿瘤（GTN），2%–3% 为绒癌。MRI 见子宫分层结构破坏、多发囊腔、血供丰富。Rh 阴性者给抗 D 免疫球蛋白。',
      },
      gt_partial: {
        title: '部分性葡萄胎 · 病理确诊',
        end: true,
        level: 'amber',
        rec: '三倍体，可见胎儿或羊水，hCG 较低，易误作稽留流产或不全流产。清宫，送病理并做 p57 染色，动态监测 β-hCG；约 0.5%–5% 进展为 GTN。见到存活且结构正常的胎儿时，清宫前先排除葡萄胎与正常胎儿并存的双胎和胎盘间叶发育不良。Rh 阴性者给抗 D 免疫球蛋白。',
      },
      gt_invasive: {
        title: '侵袭性 GTN · 化疗',
        end: true,
        level: 'red',
        rec: '清宫后 hCG 呈平台或上升、肌层浸润伴丰富血流，或有转移。排除再次妊娠和妊娠物残留后，**按 FIGO/WHO 评分选单药或联合化疗**；单凭血流丰富不能诊断。影像评估肌层浸润和转移（肺、盆腔）。绒癌血供丰富，容易出血，避免对转移灶活检。',
      },
    },
  },
  {
    key: 'ovarian_ca_staging',
    title: '卵巢癌影像分期与可切除性',
    specialty: '影像 / 妇瘤 / CT',
    summary: 'CT 腹盆为分期首选；评估腹膜种植/不可切除部位决定直接减瘤 vs 新辅助化疗。',
    updated: 'FIGO / ESUR',
    refs: [
      {
        cite: '卵巢癌 FIGO 分期与影像（综述）：Javadi S, et al. Ovarian Cancer, the Revised FIGO Staging System, and the Role of Imaging. AJR 2016',
        url: 'https://doi.org/10.2214/AJR.15.15199',
      },
      { cite: 'ESUR：卵巢癌的 CT 分期与可切除性报告' },
    ],
    start: 'ov0',
    nodes: {
      ov0: {
        title: '分期与可切除性',
        q: '已知或疑似卵巢癌：影像分期如何，能否切除？',
        note: '适用于上皮性卵巢癌、输卵管癌和腹膜癌。**分期首选腹盆部 CT**，看病灶分布、负荷和可切除性。超声用于诊断和定性，不用于分期：多普勒超声对腹膜转移的敏感度仅 69%，CT 为 92%，MRI 为 95%。MRI 加 DWI（含全身扫描）评估腹膜病变和腹膜癌指数（PCI）；PET-CT 评估淋巴结和远处转移。征象：网膜饼、腹膜结节或种植、腹水；因腹腔液流向，右膈下是好发部位。',
        options: [
          { label: '局限于盆腔：卵巢或输卵管 ± 盆腔器官（I–II 期）', to: 'ov_early' },
          { label: '盆腔外腹膜种植或腹膜后淋巴结转移，影像判断可满意减瘤（III 期）', to: 'ov_resectable' },
          { label: '累及不可切除部位，或远处转移（IV 期）', to: 'ov_unresectable' },
        ],
      },
      ov_early: {
        title: 'I–II 期，局限于盆腔 · 直接手术',
        end: true,
        level: 'amber',
        rec: 'I 期限于卵巢或输卵管，II 期有盆腔内扩散。行初次肿瘤细胞减灭术和全面手术分期：网膜切除、腹膜多点活检、淋巴结评估、腹腔冲洗液检查。影像上细查对侧附件和腹膜，以免漏掉隐匿种植。有生育要求者术前请妇科肿瘤评估。',
      },
      ov_resectable: {
        title: 'III 期，可满意减瘤 · 直接手术',
        end: true,
        level: 'red',
        rec: '盆腔外腹膜种植（IIIB ≤2 cm，IIIC >2 cm）或腹膜后淋巴结转移。能耐受手术者**首选初次减瘤术，力争无残留（R0）**，术后辅助化疗。术前用 CT 或 MRI 标出病灶负荷，规划切除范围。',
      },
      ov_unresectable: {
        title: '不可切除或 IV 期 · 新辅助化疗',
        end: true,
        level: 'red',
        rec: '不可切除部位：肠系膜根部、弥漫性小肠浆膜病变、肝门或肝十二指肠韧带、大块膈肌病变、多发肝实质病灶。IV 期：IVA 恶性胸腔积液，IVB 实质脏器转移。初次手术达不到满意减瘤时，**先新辅助化疗，再行中间减瘤术**。化疗前经活检、腹水或胸水取得组织学或细胞学证据；由多学科决定。',
      },
    },
  },
  {
    key: 'vulvar_vaginal_mri',
    title: '外阴/阴道癌 MRI 分期',
    specialty: '影像 / 妇瘤 / MRI',
    summary: 'ESUR：浸润>1mm 或>4cm 或疑邻近器官受累→盆腔 MRI 含腹股沟区；淋巴结为最重要预后因素。',
    updated: 'ESUR / FIGO 2021',
    refs: [
      {
        cite: 'ESUR 外阴癌影像分期指南：Nikolić O, et al. Insights Imaging 2021',
        url: 'https://doi.org/10.1186/s13244-021-01075-6',
      },
      { cite: 'FIGO：外阴癌 2021 年分期及其影像评估' },
    ],
    start: 'vv0',
    nodes: {
      vv0: {
        title: '是否需要影像分期',
        q: '外阴癌：是否需要影像分期，病变范围多大？',
        note: '按 ESUR：原发灶 ≤2 cm、局限于外阴或会阴且浸润 ≤1 mm，无需影像；浸润 >1 mm、肿瘤 >4 cm，或疑累及尿道、阴道、肛门，做包括腹股沟区的盆腔 MRI。肿瘤 >2 至 4 cm，可选查体加腹股沟超声（可疑淋巴结穿刺），也可选 MRI。**淋巴结是最重要的预后因素**。阴道癌的 FIGO 分期和影像原则相近：上 1/3 引流至盆腔淋巴结，下 1/3 至腹股沟。',
        options: [
          { label: '区域或局部晚期（III–IVA），或疑远处转移（IVB）', to: 'vv_advanced' },
          { label: '需 MRI 局部分期：浸润 >1 mm、肿瘤 >4 cm，或疑邻近器官受累（I–II）', to: 'vv_local' },
          { label: '微小肿瘤：≤2 cm、局限、浸润 ≤1 mm', to: 'vv_small' },
        ],
      },
      vv_advanced: {
        title: '区域或晚期 · CT 或 PET-CT',
        end: true,
        level: 'red',
        rec: 'III–IVA（尿道或阴道上 2/3、膀胱或直肠黏膜受累，固定于骨盆，腹股沟股淋巴结转移）或疑 IVB：**做胸腹盆 CT 或 PET-CT**，包括腹股沟区。淋巴结状态决定预后，也决定选手术还是放化疗。由多学科决定，IVA 常用同步放化疗。',
      },
      vv_local: {
        title: 'MRI 局部分期（I–II 期）',
        end: true,
        level: 'amber',
        rec: '浸润 >1 mm、肿瘤 >4 cm，或疑累及尿道、阴道、肛门：做**包括腹股沟区的盆腔 MRI**。多平面 T2（矢状位看上下范围，轴位和冠状位看侧方范围）评估大小、深度和邻近器官（尿道、阴道、肛门、膀胱或直肠黏膜）。淋巴结用腹股沟超声 ± 穿刺活检评估。',
      },
      vv_small: {
        title: '微小肿瘤 · 无需影像',
        end: true,
        level: 'green',
        rec: '微浸润外阴癌（≤2 cm，局限于外阴或会阴，浸润 ≤1 mm）无需影像分期。按临床和病理处理：局部广泛切除 ± 前哨淋巴结活检；临床可疑时才做影像。本结论不适用于阴道癌。',
      },
    },
  },
  {
    key: 'gtn_staging',
    title: '妊娠滋养细胞肿瘤 (GTN) 分期与风险',
    specialty: '影像 / 妇瘤',
    summary: 'FIGO 解剖分期 I–IV + WHO 风险评分：≤6 低危单药化疗，≥7 高危联合化疗，≥13 超高危。',
    updated: 'FIGO 2000 / WHO',
    refs: [{ cite: 'FIGO 2000 解剖分期与 WHO 预后评分：单药与联合化疗的选择' }],
    start: 'gt0',
    nodes: {
      gt0: {
        title: '分期与评分',
        q: '已确诊的 GTN：FIGO 分期和 WHO 风险评分是多少？',
        note: '诊断依据：葡萄胎后 hCG 呈平台、上升或持续不转阴，或组织学为绒癌。GTN 包括侵蚀性葡萄胎、绒癌、胎盘部位和上皮样滋养细胞肿瘤。按 FIGO，肺转移灶以胸片计数；盆腔超声加多普勒看肌层浸润和血供；高危者加做胸腹盆 CT 和脑 MRI。转移部位：肺 80%，阴道 30%，肝、脑各 10%。FIGO 分期：I 限于子宫，II 限于生殖道，III 肺转移，IV 其他远处转移。',
        options: [
          { label: 'FIGO I–III 期且 WHO 评分 ≤6（低危）', to: 'gt_low' },
          { label: 'WHO 评分 ≥7，或 IV 期不论评分（高危）', to: 'gt_high' },
          { label: 'WHO 评分 ≥13（超高危），或广泛脑、肝转移', to: 'gt_ultra' },
        ],
      },
      gt_low: {
        title: '低危 · 单药化疗',
        end: true,
        level: 'amber',
        rec: 'FIGO I–III 期且评分 ≤6：**单药化疗**（甲氨蝶呤或放线菌素 D）。监测 hCG 至正常，再巩固治疗；治愈率接近 100%。耐药时换药或改联合化疗。胎盘部位和上皮样滋养细胞肿瘤不用此评分，以手术为主。',
      },
      gt_high: {
        title: '高危 · 联合化疗',
        end: true,
        level: 'red',
        rec: '**EMA-CO 联合化疗**；评分 ≥13 或有广泛脑、肝转移者属超高危，须先低剂量诱导，直接足量化疗可致大出血。必要时加手术或放疗（如脑转移）。用胸腹盆 CT 和脑 MRI 完成分期。监测 hCG 至正常，再巩固治疗。胎盘部位和上皮样滋养细胞肿瘤不用此评分。',
      },
      gt_ultra: {
        title: '超高危 · 先诱导，再联合化疗',
        end: true,
        level: 'red',
        rec: '评分 ≥13，或广泛脑、肝转移（IV 期）：**先低剂量诱导化疗**，再用 EMA-CO 或 EP-EMA。多学科协作，防范大出血，处理脑转移。死亡率较高，应在专科中心治疗。',
      },
    },
  },
];
