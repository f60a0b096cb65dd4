/*
 * Turns ultrasound and MRI findings in pregnancy into a graded next step. Each tree here is one
 * level deep: a single question node whose three or four options lead straight to end nodes, so
 * the option labels carry the whole classification. The note supplies measuring technique and
 * definitions before the choice, and the chosen node's rec gives the management and its
 * exceptions. Because no second question can correct a wrong turn, several recs restate the
 * criteria that led there and say when to repeat imaging or treat at once. Uncertain findings get
 * their own outcome rather than being folded into the reassuring one.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Labels within a pathway have to meet without a gap, so move a cut-off on both sides at once. In
 * early_pregnancy_viability, CRL 7 mm without heartbeat goes to ev_failed but 6 mm to ev_followup;
 * MSD 25 mm without embryo is failed, 24 mm is followed up. The waiting times join the same way:
 * 7–13 days against 14, and 7–10 against 11. In placenta_accreta, a high-risk patient with two
 * signs and no MRI lands in pa_review, not pa_low. In cervical_length, exactly 25 mm counts as
 * short. The rp_emv rec points to another pathway by title in prose, so no to value follows a
 * rename.
 */
export const PREGNANCY_IMAGING_PATHWAYS: readonly Pathway[] = [
  {
    key: 'placenta_accreta',
    title: '胎盘植入谱 (PAS) 影像',
    specialty: '影像 / 产科 / 母胎医学',
    summary: '前置+剖宫产史为高危；超声≥3 征或 MRI 阳性→PAS 中心 MDT、计划剖宫产子宫切除。',
    updated: 'SMFM / SAR-ESUR',
    refs: [
      { cite: 'SMFM 胎盘植入谱超声标志工作组报告：Shainker SA, et al. Am J Obstet Gynecol 2021' },
      {
        cite: 'SAR-ESUR 胎盘植入谱 MRI 联合共识：Jha P, et al. Eur Radiol 2020',
        url: 'https://doi.org/10.1007/s00330-019-06617-7',
      },
    ],
    start: 'pa0',
    nodes: {
      pa0: {
        title: '高危背景与征象',
        q: '有无高危背景？超声（± MRI）有无 PAS 征象？',
        note: 'PAS 是胎盘异常侵入：粘连型达肌层，植入型侵入肌层，穿透型穿过浆膜 ± 侵及膀胱。主要危险是**前置胎盘合并剖宫产史**，随次数陡增：前置胎盘者第 1 至 5 次剖宫产时依次约 3%、11%、40%、61%、67%。首选经阴道或经腹超声，在高危者中敏感度 81%–91%，特异度 97%。',
        options: [
          { label: '无高危背景（前置胎盘合并剖宫产史等），且超声无 PAS 征象', to: 'pa_low' },
          { label: '高危，且超声有 PAS 征象（≥3 项）或 MRI 阳性', to: 'pa_high' },
          {
            label: '有高危背景但征象不足 3 项（含超声阴性）且 MRI 未做或阴性，或无高危背景但有任何征象',
            to: 'pa_review',
          },
        ],
      },
      pa_low: {
        title: '低风险 · 常规随访',
        end: true,
        level: 'green',
        rec: '既无高危背景又无 PAS 征象（胎盘后间隙完整、肌层正常、无胎盘陷窝、无桥血管）时，PAS 可能性小。前置胎盘仍按前置胎盘随访，警惕产前出血。',
      },
      pa_high: {
        title: '疑似 PAS · 转 PAS 中心多学科团队',
        end: true,
        level: 'red',
        rec: '高危（前置胎盘合并剖宫产史）且有 PAS 征象：胎盘后间隙消失、肌层 <1 mm、胎盘陷窝、膀胱壁中断、桥血管、胎盘膨出；≥3 项时更准确。MRI 补充深度和范围，有助于评估后壁胎盘，最敏感的征象是胎盘内 T2 低信号带。能安全转运者**转 PAS 中心**，多学科计划剖宫产加子宫切除，备血，计划分娩；大出血或已来不及安全转运者：就地复苏、急诊手术，呼叫支援。均不强行剥离胎盘。',
      },
      pa_review: {
        title: '不能排除 PAS · 转有经验的中心复查',
        end: true,
        level: 'amber',
        rec: '超声阴性或征象不足不能排除 PAS。请有经验的中心复查超声 ± MRI；前置胎盘合并剖宫产史者在能处理大出血和子宫切除的医院计划分娩并备血，胎盘不能自行剥离时不强行剥离。复查支持 PAS 者按疑似 PAS 处理。',
      },
    },
  },
  {
    key: 'csp_img',
    title: '剖宫产瘢痕妊娠 (CSP) 超声诊断',
    specialty: '影像 / 产科 / 超声',
    summary: 'TVUS 五项标准诊断；2型外生型早期破裂大出血高危；绝对禁忌盲目刮宫。',
    updated: 'SMFM #63 / Vial',
    refs: [
      { cite: 'SMFM 咨询系列第 63 号：剖宫产瘢痕异位妊娠（2022）', url: 'https://doi.org/10.1016/j.ajog.2022.06.024' },
      { cite: 'ISUOG 教学百科：剖宫产瘢痕妊娠及其超声标准' },
    ],
    start: 'cs0',
    nodes: {
      cs0: {
        title: '孕囊位置与残余肌层',
        q: '孕囊位置和残余肌层如何？是不是瘢痕妊娠，属哪一型？',
        note: 'CSP 是孕囊着床于既往剖宫产瘢痕或憩室，可致大出血、子宫破裂和胎盘植入（PAS）。首选经阴道超声（TVUS），膀胱半充盈。五项标准：(1) 宫腔和宫颈管空虚；(2) 孕囊或胎盘嵌入瘢痕，位于前壁下段峡部、宫颈内口水平；(3) 孕囊充填瘢痕憩室；(4) 孕囊与膀胱间肌层菲薄（1–3 mm）或缺如；(5) 多普勒见丰富的高速低阻滋养层血流。',
        options: [
          { label: '2 型（外生型）：深嵌瘢痕，向膀胱和浆膜生长，肌层缺如', to: 'csp_type2' },
          { label: '1 型（内生型）：向宫腔和峡部生长，残余肌层尚存', to: 'csp_type1' },
          { label: '不是瘢痕妊娠：正常或低位宫内妊娠、宫颈妊娠等', to: 'csp_other' },
        ],
      },
      csp_type2: {
        title: '2 型外生型 · 紧急处理，禁止刮宫',
        end: true,
        level: 'red',
        rec: '早期子宫破裂和大出血风险高。紧急多学科处理：子宫动脉栓塞（UAE）± 病灶切除或局部治疗。**绝对禁止盲目刮宫**。病情稳定时用 MRI 评估侵入深度及与膀胱后壁的关系；已大出血或疑破裂者立即复苏、手术。',
      },
      csp_type1: {
        title: '1 型内生型 · 尽早专科处理',
        end: true,
        level: 'red',
        rec: '仍是危险妊娠，有出血和胎盘植入（PAS）风险。尽早终止妊娠或由专科处理：甲氨蝶呤（不宜单用全身给药）、超声引导下操作，辅以子宫动脉栓塞（UAE）。**不可盲目刮宫**。密切随访肌层厚度和血流。',
      },
      csp_other: {
        title: '非 CSP · 按各自类型处理',
        end: true,
        level: 'amber',
        rec: '不符合 CSP 标准（正常或低位宫内妊娠、宫颈妊娠等），按各自类型处理。鉴别要点是孕囊与瘢痕、膀胱的关系和残余肌层厚度；不确定时做 MRI。宫颈妊娠同样可致大出血，不可盲目刮宫，须尽快由专科处理。',
      },
    },
  },
  {
    key: 'retained_poc',
    title: '妊娠物残留 (RPOC) 影像',
    specialty: '影像 / 产科 / 超声',
    summary: '宫腔内强回声团块=最敏感特异征；鉴别 EMV/AVM（肌层高速血流，禁刮宫）与血块。',
    updated: 'UOG / 多模态',
    refs: [
      {
        cite: '妊娠物残留的超声及其与肌层血管增多的鉴别：Sellmyer MA, et al. RadioGraphics 2013；Kamaya A, et al. J Ultrasound Med 2009',
      },
    ],
    start: 'rp0',
    nodes: {
      rp0: {
        title: '宫腔所见',
        q: '流产后或产后出血：宫腔内见到什么？',
        note: 'RPOC 是流产、分娩或终止妊娠后残留在宫腔的胎儿或胎盘组织，是晚期产后出血和流产后出血的主要原因。经阴道超声（TVUS）加多普勒：**宫腔内高回声团块是最敏感、最特异的征象**；内膜厚度 ≥15 mm 可提示（各家界值不一）；RPOC 可有少量血流。鉴别：血块（无血流）、肌层血管增多（EMV）或动静脉畸形（AVM）（血流在肌层）、胎盘息肉、妊娠滋养细胞疾病（GTD）。',
        options: [
          { label: '宫腔内高回声团块 ± 少量血流（疑 RPOC）', to: 'rp_rpoc' },
          { label: '以肌层内蜂窝状高速血流为主（疑 EMV 或 AVM）', to: 'rp_emv' },
          { label: '仅有积血或血块，无团块，无血流', to: 'rp_clot' },
        ],
      },
      rp_rpoc: {
        title: '疑似 RPOC · 权衡清宫风险',
        end: true,
        level: 'amber',
        rec: '结合 β-hCG、出血量和多普勒判断（Gutenberg 评分给出血风险分级）。可期待、药物治疗或清宫；血流丰富者警惕术中出血，必要时先做子宫动脉栓塞（UAE）。须与 EMV、AVM 和 GTD 鉴别。大出血或合并感染者不宜期待，立即复苏、抗感染并处理残留。',
      },
      rp_emv: {
        title: '疑似 EMV 或 AVM · 禁止刮宫',
        end: true,
        level: 'red',
        rec: '以肌层内蜂窝状高速湍流为主：**禁止盲目刮宫**，可致大出血。转“子宫动静脉畸形 / 增强肌层血管 (EMV)”路径，按收缩期峰值流速（PSV）分层：PSV 低者期待；PSV 高或有活动性出血者行子宫动脉栓塞。',
      },
      rp_clot: {
        title: '仅为血块 · 期待随访',
        end: true,
        level: 'green',
        rec: '宫腔内仅有积血或血块，无高回声团块，无血流：结合 β-hCG 和出血量，多可期待随访；异常持续则复查超声。无血流不能完全排除残留；出血多、生命体征不稳或发热者立即处理，不可期待。',
      },
    },
  },
  {
    key: 'early_pregnancy_viability',
    title: '早孕活性判定 (SRU 2013)',
    specialty: '影像 / 妇产 / 超声',
    summary: '经阴超声：CRL≥7mm 无心搏 / MSD≥25mm 无胚芽 = 确诊早孕丢失；可疑者勿干预、随访。',
    updated: 'SRU 2013 / NEJM',
    refs: [
      { cite: 'SRU 早期妊娠丢失诊断标准共识：Doubilet PM, et al. N Engl J Med 2013' },
      { cite: 'SRU 早孕期超声术语：Rodgers SK, et al. A Lexicon for First-Trimester US. Radiology 2024' },
    ],
    start: 'ev0',
    nodes: {
      ev0: {
        title: '经阴道超声所见',
        q: '按 SRU 标准，经阴道超声见到什么？',
        note: '须经阴道测量。βhCG 达到阈值区（约 1500–2000 IU/L，更谨慎者取 3500 IU/L）时，正常宫内妊娠应见孕囊。单次 βhCG 不能区分宫内活胎、妊娠失败和异位妊娠。妊娠试验阳性时，宫内圆形或卵圆形液性区通常是真孕囊，不要当作假孕囊。',
        options: [
          { label: '见胚胎及心管搏动（存活）', to: 'ev_viable' },
          {
            label:
              '头臀长（CRL）≥7 mm 无心搏；平均孕囊径（MSD）≥25 mm 无胚胎；见无卵黄囊的孕囊后 ≥14 天，或见有卵黄囊的孕囊后 ≥11 天，仍无有心搏的胚胎',
            to: 'ev_failed',
          },
          {
            label: '未达上述标准：如孕囊尚小、CRL <7 mm 无心搏、MSD 16–24 mm 无胚胎、空羊膜囊、卵黄囊 >7 mm',
            to: 'ev_followup',
          },
          { label: '宫腔空虚，βhCG 阳性（未知部位妊娠，PUL）', to: 'ev_pul' },
        ],
      },
      ev_viable: {
        title: '宫内活胎 · 按孕周随访',
        end: true,
        level: 'green',
        rec: '确认孕囊位于宫腔内（不在剖宫产瘢痕、宫颈或输卵管间质部）后，按孕周随访。有出血或腹痛时，查有无先兆流产或绒毛膜下血肿；辅助生殖受孕者同时查附件。',
      },
      ev_failed: {
        title: '确诊早期妊娠丢失 · 选择处理方式',
        end: true,
        level: 'amber',
        rec: '经阴道超声符合任一项即可确诊（特异度 100%）：CRL ≥7 mm 无心搏；MSD ≥25 mm 无胚胎；见无卵黄囊的孕囊后 ≥14 天，或见有卵黄囊的孕囊后 ≥11 天，仍无有心搏的胚胎。与临床相符后，可选期待、药物（米索前列醇）或清宫；大出血、不稳定或感染者尽快清宫。**Rh 阴性者给抗 D 免疫球蛋白**。',
      },
      ev_followup: {
        title: '可疑，未达诊断标准 · 不干预，复查',
        end: true,
        level: 'amber',
        rec: '**不要干预**。按 SRU 间隔复查：见无卵黄囊的孕囊后 7–13 天，见有卵黄囊的孕囊后 7–10 天；CRL <7 mm 无心搏者也须复查。在此间隔内仍未见有心搏的胚胎只算可疑，分别满 14 天、11 天才能据此确诊。结合 βhCG 的变化判断；大出血或剧烈腹痛时立即就诊。',
      },
      ev_pul: {
        title: '未知部位妊娠 · 须排除异位妊娠',
        end: true,
        level: 'red',
        rec: '宫腔空虚，βhCG 阳性，未见明确的宫内或宫外妊娠：**必须排除异位妊娠**。每 48 小时复查 βhCG，并经阴道超声随访，直到明确部位。βhCG 上升异常或呈平台，或附件区出现新征象，按疑似异位妊娠处理。血流动力学不稳定：立即急救。不可凭单次 βhCG 用甲氨蝶呤或清宫。',
      },
    },
  },
  {
    key: 'ectopic_us',
    title: '异位妊娠超声诊断',
    specialty: '影像 / 妇产 / 超声',
    summary: 'TVUS 金标准：与卵巢分离包块 blob/输卵管环征 = 异位；陷凹积血 = 破裂；PUL 须排异位。',
    updated: 'ISUOG / RadioGraphics',
    refs: [
      {
        cite: '异位妊娠的超声征象：Lin EP, et al. RadioGraphics 2008；ISUOG 教学资料；blob 征与 bagel 征：Nadim B, et al. Ultrasound Obstet Gynecol 2018',
      },
    ],
    start: 'eu0',
    nodes: {
      eu0: {
        title: '超声与 βhCG',
        q: '经阴道超声所见和 βhCG 如何？',
        note: '经阴道超声是诊断的金标准。约 95% 的异位妊娠在输卵管，以壶腹部最多。疑似异位妊娠而血流动力学不稳定者，立即复苏并手术，不等影像。',
        options: [
          { label: '宫内孕囊，内有卵黄囊或胚胎', to: 'eu_iup' },
          {
            label: '与卵巢分开的附件包块：blob 征、bagel（输卵管环）征，或宫外孕囊（有或无带心搏的胚胎）',
            to: 'eu_adnexal',
          },
          { label: '腹腔积血（直肠子宫陷凹内有回声的磨玻璃样液体或血块）伴附件征象', to: 'eu_rupture' },
          { label: '宫腔空虚，无附件包块（PUL），不论 βhCG 高低', to: 'eu_pul' },
        ],
      },
      eu_iup: {
        title: '宫内妊娠 · 基本排除异位妊娠',
        end: true,
        level: 'green',
        rec: '按宫内妊娠随访。宫内宫外同时妊娠罕见，但**辅助生殖后仍有可能**；有腹痛、附件包块或盆腔积血时须继续排查。确认孕囊不在剖宫产瘢痕、宫颈或输卵管间质部。',
      },
      eu_adnexal: {
        title: '异位妊娠 · 甲氨蝶呤或腹腔镜',
        end: true,
        level: 'red',
        rec: '稳定、未破裂、已排除宫内妊娠、无用药禁忌且能随访者，按包块大小、βhCG 和症状选甲氨蝶呤或腹腔镜（输卵管切除或开窗），有胎心者宜手术；**不稳定者立即手术**。依据：blob 征（不均质包块，特异度约 99%）、bagel 或输卵管环征（高回声环包绕空囊），或宫外孕囊（有或无胎心）。注意与黄体的“火环征”区分，黄体位于同侧卵巢内。评估直肠子宫陷凹游离液。',
      },
      eu_rupture: {
        title: '异位妊娠破裂 · 复苏并急诊手术',
        end: true,
        level: 'red',
        rec: '直肠子宫陷凹或肝肾隐窝积血，伴附件征象。立即请妇科，建立静脉通路，备血。不稳定者**立即复苏，急诊腹腔镜或开腹**，不为影像检查推迟手术。暂时稳定者也须尽快手术评估，不用甲氨蝶呤。',
      },
      eu_pul: {
        title: '未知部位妊娠 · 须排除异位妊娠',
        end: true,
        level: 'red',
        rec: '宫腔空虚，无附件包块：**必须排除异位妊娠**。首次超声会漏诊 5%–20%，须动态监测 βhCG（间隔 48 小时）并复查经阴道超声；βhCG 低于阈值区也不能排除。βhCG 呈平台或上升不足，或出现新的附件征象，即疑为异位妊娠。勿把假孕囊（居中、无双蜕膜征）当作宫内妊娠，也不可凭单次 βhCG 用甲氨蝶呤。不稳定者立即复苏并手术。',
      },
    },
  },
  {
    key: 'cervical_length',
    title: '宫颈长度·宫颈机能不全 经阴超声',
    specialty: '影像 / 产科 / 超声',
    summary: 'TVU 宫颈长度≤25mm（<24周）=短宫颈；无早产史→阴道孕酮，有早产史→环扎+孕酮。',
    updated: 'ACOG / NICE',
    refs: [{ cite: 'ACOG 与 NICE 关于宫颈长度筛查和短宫颈处理的指导意见' }],
    start: 'cl0',
    nodes: {
      cl0: {
        title: '宫颈长度与早产史',
        q: '单胎妊娠中孕期：经阴道测得的宫颈长度（CL）是多少？',
        note: '经阴道超声是金标准：排空膀胱，取矢状面，从内口量到外口，探头不过度加压，宫颈约占图像一半。漏斗形成（内口张开并向下进展）和羊水淤泥征提示风险增高，只记录有无，不必测量漏斗。**短宫颈：24 周前 CL ≤25 mm**。',
        options: [
          { label: 'CL >25 mm', to: 'cl_normal' },
          { label: 'CL ≤25 mm，无 34 周前的自发性早产史（偶然发现）', to: 'cl_short_noprior' },
          { label: 'CL ≤25 mm 且有 34 周前的自发性早产史，或宫口已开', to: 'cl_short_prior' },
        ],
      },
      cl_normal: {
        title: 'CL >25 mm · 宫颈不短',
        end: true,
        level: 'green',
        rec: '单胎、CL >25 mm：早产风险低，无症状、无早产史者无需干预。有早产史者在 16–24 周定期测量，并用孕酮。有宫缩、出血或阴道流液者另行评估。',
      },
      cl_short_noprior: {
        title: '短宫颈，无 34 周前早产史 · 阴道用孕酮',
        end: true,
        level: 'amber',
        rec: '单胎、24 周前发现短宫颈、无 34 周前的自发性早产史：**阴道用孕酮每日 200 mg**，用至约 34–36 周。单纯短宫颈做环扎无明确获益；子宫托无效。记录有无漏斗和淤泥征。宫颈极短（≤10 mm）或继续缩短者查宫口，请专科评估是否环扎。',
      },
      cl_short_prior: {
        title: '短宫颈伴早产史，或宫口已开 · 评估环扎',
        end: true,
        level: 'red',
        rec: '单胎、24 周前 CL ≤25 mm 且有自发性早产史：**超声指征的宫颈环扎加阴道用孕酮**。宫口已开或羊膜囊膨出：考虑紧急（救援性）环扎。既往有无痛性中孕期流产者为宫颈机能不全，行病史指征的环扎。有宫内感染、规律宫缩、活动性出血或胎膜已破时不做环扎。',
      },
    },
  },
];
