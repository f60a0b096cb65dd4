/*
 * Holds decision trees, as plain data, for gallbladder, bile duct, liver and pancreatic
 * conditions, leading to observation, drainage, resection, other treatment or supportive care.
 * Each walk begins at `start`, follows the `to` of the chosen option through the same pathway's
 * `nodes`, and stops at a node marked `end: true` that carries the advice. Most trees end after
 * one answer, while the gallstone and liver cancer trees send some patients to a second question.
 * A `note` on a question node supplies the grading or timing needed to pick an option. The import
 * is type-only, so it leaves no runtime dependency.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Bands meet without overlap in `gp0`: an 8 mm polyp without risk factors goes to `gp_follow`, the
 * same polyp with one goes to `gp_remove`, exactly 15 mm still goes to `gp_remove`, and 16 mm goes
 * to `gp_cancer`. Its risk factors are repeated in the `gp_follow` and `gp_sparse` advice, as is
 * the 72-hour surgery window in `gs_route` and `gs_lap`, so edit the copies together. Bilirubin is
 * given in two units: 4 mg/dL × 17.1 ≈ 68 µmol/L. `level` is set by hand and does not mean "no
 * surgery": `hcc_resect` is green. Only the hemangioma entry sets `evidenceClass`, matching its
 * citation, which says no society guideline supports it.
 */
export const HEPATOBILIARY_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_gallstone',
    title: '胆石症/胆囊炎·观察 vs 手术 + 术式',
    specialty: '外科术式决策 / 普外科 / 肝胆',
    summary:
      '无症状胆囊结石（胆结石）观察，胆绞痛和 I/II 级急性胆囊炎行腹腔镜胆囊切除，III 级或不能耐受手术者先胆囊引流。',
    updated: 'TG18 / SAGES',
    refs: [{ cite: '东京指南 2018（TG18）；SAGES 腹腔镜胆道手术指南' }],
    start: 'gs0',
    nodes: {
      gs0: {
        title: '症状 + 炎症分级 + 手术耐受',
        q: '有无症状？急性炎症几级？能否耐受手术？',
        note: 'TG18 急性胆囊炎分级：I 级轻度；II 级中度，局部炎症明显；III 级重度，伴器官功能障碍。',
        options: [
          { label: '无症状胆囊结石', to: 'gs_watch' },
          { label: '胆绞痛，或 I/II 级急性胆囊炎且能耐受手术', to: 'gs_route' },
          { label: 'III 级、高危或不能耐受手术', to: 'gs_drain' },
        ],
      },
      gs_watch: {
        title: '无症状 → 观察',
        end: true,
        level: 'green',
        rec: '观察，不手术。下列情况例外，可行胆囊切除：瓷化胆囊、结石 >3 cm、合并本身需切除的息肉、溶血性贫血、拟行器官移植或减重手术。出现胆绞痛、发热或黄疸时及时就诊。',
      },
      gs_drain: {
        title: '重症或高危 → 胆囊引流',
        end: true,
        level: 'red',
        rec: '急性胆囊炎行经皮经肝胆囊穿刺引流（PTGBD），同时给予抗生素和器官支持；凝血障碍或正在抗凝者先纠正，或改经内镜引流；稳定后延期腹腔镜胆囊切除，或继续保守治疗。胆囊穿孔伴弥漫性腹膜炎须紧急外科处理；没有急性炎症的高危患者保守治疗即可，无需引流。',
      },
      gs_route: {
        title: '胆囊切除 · 入路',
        q: '腹腔镜还是开腹？',
        note: '时机：有症状的结石择期行腹腔镜胆囊切除；I/II 级急性胆囊炎早期手术，最好在起病 72 小时内，至迟 7–10 天；坏疽、穿孔或胆汁性腹膜炎立即手术。',
        options: [
          { label: '腹腔镜胆囊切除（首选）', to: 'gs_lap' },
          { label: '开腹或中转：解剖不清、有胆管损伤风险或致密粘连', to: 'gs_open' },
        ],
      },
      gs_lap: {
        title: '腹腔镜胆囊切除',
        end: true,
        level: 'green',
        rec: '腹腔镜胆囊切除是标准术式。胆绞痛择期手术；急性胆囊炎给予抗生素并早期手术，最好在起病 72 小时内，至迟 7–10 天；坏疽、穿孔或胆汁性腹膜炎立即手术。显露关键安全视野（CVS）以防胆管损伤，困难胆囊改行胆囊次全切除。有黄疸或胆管扩张者先排查胆总管结石。',
      },
      gs_open: {
        title: '开腹或中转开腹',
        end: true,
        level: 'amber',
        rec: '安全第一，开腹或及时中转开腹。必要时术中胆道造影，或请上级医师协助。急性胆囊炎同时给予抗生素。',
      },
    },
  },
  {
    key: 'surg_cbd_stone',
    title: '胆总管结石·ERCP vs 腹腔镜胆道探查',
    specialty: '外科术式决策 / 肝胆外科 / 消化内镜',
    summary: '胆总管结石合并胆管炎急诊 ERCP 引流，高风险直接取石，中风险先行 EUS 或 MRCP 确认，低风险只做胆囊切除。',
    updated: 'ASGE 2019 / SAGES',
    refs: [
      {
        cite: 'ASGE guideline on the role of endoscopy in the evaluation and management of choledocholithiasis（2019）；SAGES 腹腔镜胆道手术指南',
      },
    ],
    start: 'cbd0',
    nodes: {
      cbd0: {
        title: '胆管炎 + ASGE 风险分层',
        q: '有无急性胆管炎？ASGE 风险分层如何？',
        note: '高风险指标：超声或 CT 见胆总管结石；临床诊断胆管炎；总胆红素 >4 mg/dL（68 µmol/L）且胆总管 >6 mm。',
        options: [
          { label: '急性胆管炎，或梗阻性黄疸伴脓毒症', to: 'cbd_emerg' },
          {
            label: '高风险而无胆管炎：超声或 CT 见结石，或总胆红素 >4 mg/dL（68 µmol/L）且胆总管 >6 mm',
            to: 'cbd_clear',
          },
          { label: '中风险：肝功能异常、年龄 >55 岁或胆管扩张', to: 'cbd_confirm' },
          { label: '低风险：无上述指标', to: 'cbd_low' },
        ],
      },
      cbd_emerg: {
        title: '胆管炎 → 急诊 ERCP 引流',
        end: true,
        level: 'red',
        rec: '急诊 ERCP 胆道引流（取石或置入支架），同时给予抗生素和复苏；重症以解除梗阻为先，凝血障碍或正在抗凝者只引流、不切开乳头；ERCP 不可行时经皮经肝或手术引流。病情稳定后切除胆囊。',
      },
      cbd_clear: {
        title: '高风险 → 直接取石',
        end: true,
        level: 'amber',
        rec: '直接清除胆管结石：两步法（术前或术中 ERCP，加胆囊切除），或一步法（腹腔镜胆总管探查加胆囊切除，经胆囊管或切开胆总管）。两者疗效相当，一步法住院时间较短，按当地条件和经验选择。',
      },
      cbd_confirm: {
        title: '中风险 → 先确认结石',
        end: true,
        level: 'amber',
        rec: '先行超声内镜（EUS）、MRCP 或术中胆道造影。有结石：按高风险取石（ERCP 或腹腔镜胆总管探查）并切除胆囊；无结石：行胆囊切除。',
      },
      cbd_low: {
        title: '低风险 → 胆囊切除',
        end: true,
        level: 'green',
        rec: '有症状的胆囊结石行腹腔镜胆囊切除 ± 术中胆道造影，不常规探查胆总管。',
      },
    },
  },
  {
    key: 'surg_hcc',
    title: '肝细胞癌·切除/消融/移植 (BCLC)',
    specialty: '外科术式决策 / 肝胆外科 / 肿瘤',
    summary: '肝癌按 BCLC 分期：极早期和早期行切除、消融或肝移植，中期 TACE，晚期系统治疗，终末期支持治疗。',
    updated: 'BCLC 2022',
    refs: [{ cite: 'BCLC 分期与治疗策略（2022 更新）；米兰标准；AASLD、EASL 肝细胞癌指南' }],
    start: 'hcc0',
    nodes: {
      hcc0: {
        title: 'BCLC 分期：肿瘤负荷 + 肝功能 + 体能',
        q: '肿瘤负荷如何？Child 分级？体能状态（PS）几分？',
        options: [
          { label: 'BCLC 0/A：单发，或 ≤3 个且每个 ≤3 cm；Child A–B；PS 0', to: 'hcc_early' },
          { label: 'BCLC B：多结节，肝功能保留，PS 0', to: 'hcc_tace' },
          { label: 'BCLC C：门静脉侵犯或肝外转移，PS 1–2', to: 'hcc_systemic' },
          { label: 'BCLC D：Child C 或 PS 3–4', to: 'hcc_support' },
        ],
      },
      hcc_tace: {
        title: 'BCLC B → TACE',
        end: true,
        level: 'amber',
        rec: '经动脉化疗栓塞（TACE）± 消融；部分患者降期后可切除或肝移植。钇-90 放射栓塞也是一种选择。肝功能失代偿或门静脉主干闭塞者不宜 TACE；弥漫浸润型宜系统治疗。合并乙型肝炎者同时抗病毒治疗。',
      },
      hcc_systemic: {
        title: 'BCLC C → 系统治疗',
        end: true,
        level: 'red',
        rec: '适用于肝功能代偿者（Child A；Child B 须个体化）。一线首选阿替利珠单抗 + 贝伐珠单抗，或度伐利尤单抗 + 替西木单抗（tremelimumab）；备选仑伐替尼或索拉非尼。二线用瑞戈非尼、卡博替尼或雷莫西尤单抗等。用贝伐珠单抗前先行胃镜评估并处理静脉曲张；肝移植术后或有活动性自身免疫病者避免免疫治疗。合并乙型肝炎者同时抗病毒治疗。',
      },
      hcc_support: {
        title: 'BCLC D → 最佳支持治疗',
        end: true,
        level: 'red',
        rec: '最佳支持治疗，控制症状。少数符合条件者（如 Child C 但肿瘤在米兰标准内）应评估肝移植。',
      },
      hcc_early: {
        title: '早期 · 切除、消融或移植',
        q: '选择切除、消融还是肝移植？',
        note: '按肝功能、门静脉高压、剩余肝体积和是否符合移植条件选择。',
        options: [
          { label: '单发，Child A，无临床显著门静脉高压，剩余肝体积足够', to: 'hcc_resect' },
          { label: '≤3 cm（尤其 ≤2 cm），或不能耐受手术', to: 'hcc_ablate' },
          {
            label: '符合米兰标准（单发 ≤5 cm，或 ≤3 个且每个 ≤3 cm），尤其肝功能差或有门静脉高压',
            to: 'hcc_transplant',
          },
        ],
      },
      hcc_resect: {
        title: '可切除 → 肝切除',
        end: true,
        level: 'green',
        rec: '行根治性肝切除，术后定期监测复发。合并乙型肝炎者同时抗病毒治疗。',
      },
      hcc_ablate: {
        title: '小肝癌或不宜手术 → 消融',
        end: true,
        level: 'green',
        rec: '经皮或腹腔镜下射频、微波消融，也可作为移植前的桥接治疗。≤2 cm 时疗效与切除相近；>3 cm 单纯消融不易彻底，可联合 TACE。',
      },
      hcc_transplant: {
        title: '符合米兰标准 → 肝移植',
        end: true,
        level: 'amber',
        rec: '无大血管侵犯和肝外转移者行肝移植，同时治疗肿瘤与肝硬化，无病生存最佳。供肝短缺，等待期间行降期或桥接治疗（TACE、消融）。',
      },
    },
  },
  {
    key: 'surg_pancreatic_cancer',
    title: '胰腺癌·可切除性 + 术式',
    specialty: '外科术式决策 / 肝胆胰外科 / 肿瘤',
    summary: '胰腺癌可切除者手术加辅助化疗，交界可切除者先新辅助治疗，局部进展或转移者行系统治疗与姑息治疗。',
    updated: 'NCCN',
    refs: [{ cite: 'NCCN 胰腺癌指南：可切除、交界可切除与局部进展期的定义' }],
    start: 'pc0',
    nodes: {
      pc0: {
        title: '血管受累 + 转移',
        q: '血管受累到什么程度？有无远处转移？',
        options: [
          { label: '可切除（未累及主要血管）', to: 'pc_resect' },
          { label: '交界可切除（肠系膜上静脉或门静脉局限受累，或肿瘤贴邻动脉）', to: 'pc_neo' },
          { label: '局部进展，不可切除（动脉被包绕）', to: 'pc_local' },
          { label: '远处转移', to: 'pc_meta' },
        ],
      },
      pc_resect: {
        title: '可切除 → 根治切除 + 辅助化疗',
        end: true,
        level: 'amber',
        rec: '无远处转移者，胰头癌行胰十二指肠切除，胰体尾癌行远端胰腺联合脾切除，术后辅助化疗；部分中心先行新辅助治疗。术前不常规胆道引流；合并胆管炎、重度黄疸（总胆红素 ≥250 µmol/L）、拟行新辅助治疗或手术需推迟时，先置支架或引流。',
      },
      pc_neo: {
        title: '交界可切除 → 新辅助治疗',
        end: true,
        level: 'amber',
        rec: '取得病理、解除胆道梗阻后行新辅助化疗（FOLFIRINOX，或吉西他滨 + 白蛋白紫杉醇）± 放疗。随后重新分期，降期或无进展者手术。由多学科讨论决定。',
      },
      pc_local: {
        title: '局部进展 → 系统治疗 ± 放疗',
        end: true,
        level: 'red',
        rec: '取得病理后行系统治疗 ± 放疗。胆道或十二指肠梗阻置支架缓解，同时镇痛和营养支持。',
      },
      pc_meta: {
        title: '转移 → 姑息化疗',
        end: true,
        level: 'red',
        rec: '体能允许者行姑息化疗，并对症处理：支架解除梗阻，三阶梯镇痛或腹腔神经丛阻滞，营养支持。',
      },
    },
  },
  {
    key: 'surg_gallbladder_polyp',
    title: '胆囊息肉·随访 vs 切除',
    specialty: '外科术式决策 / 肝胆外科',
    summary: '胆囊息肉 ≥10 mm、6–9 mm 伴危险因素或有症状者切除胆囊，较小且无危险因素者超声随访，疑恶变者按胆囊癌处理。',
    updated: '欧洲多学会 2022',
    refs: [{ cite: 'ESGAR、EAES、EFISDS、ESGE 胆囊息肉处理与随访联合指南（2022 更新）' }],
    start: 'gp0',
    nodes: {
      gp0: {
        title: '大小 + 危险因素 + 症状',
        q: '息肉多大？有无危险因素？有无症状或可疑恶变？',
        note: '危险因素：年龄 >50 岁（2022 版指南改为 >60 岁）、无蒂（广基）息肉、原发性硬化性胆管炎、合并胆囊结石、随访中每年增大 ≥2 mm。',
        options: [
          { label: '10–15 mm，或 6–9 mm 伴危险因素，或有症状（合并结石）', to: 'gp_remove' },
          { label: '6–9 mm，无危险因素', to: 'gp_follow' },
          { label: '<6 mm', to: 'gp_sparse' },
          { label: '>15 mm，或疑恶变（局灶性胆囊壁增厚、血流丰富）', to: 'gp_cancer' },
        ],
      },
      gp_remove: {
        title: '有手术指征 → 腹腔镜胆囊切除',
        end: true,
        level: 'amber',
        rec: '腹腔镜胆囊切除，标本送病理。6–9 mm 且仅有年龄一项危险因素者，2022 版指南以 >60 岁为界，未到此年龄也可随访。',
      },
      gp_follow: {
        title: '6–9 mm → 超声随访',
        end: true,
        level: 'green',
        rec: '6 个月和 1 年时复查超声，此后每年一次至 5 年（按 2022 版指南，2 年无增大即可停止）。增大 ≥2 mm、达到 10 mm 或出现危险因素（>50 岁、广基、原发性硬化性胆管炎、合并结石）时切除胆囊。欧洲指南还把亚洲人种列为危险因素，我国患者应按期复查，并可讨论手术。',
      },
      gp_sparse: {
        title: '<6 mm → 低频随访或观察',
        end: true,
        level: 'green',
        rec: '在第 1、3、5 年复查超声，或仅观察。出现危险因素（>50 岁、广基、原发性硬化性胆管炎、合并结石、增大 ≥2 mm）时重新评估；已有危险因素者在 6 个月、1 年和 2 年时复查。',
      },
      gp_cancer: {
        title: '疑恶变 → 按胆囊癌处理',
        end: true,
        level: 'red',
        rec: '充分分期后按胆囊癌处理：扩大胆囊切除，包括胆囊床肝组织楔形切除和区域淋巴结清扫，切除范围结合术中冰冻病理确定。避免胆囊破裂、胆汁外溢。',
      },
    },
  },
  {
    key: 'surg_hepatic_hydatid',
    title: '肝囊型包虫·观察 vs PAIR vs 手术',
    specialty: '外科术式决策 / 肝胆外科',
    summary:
      '肝包虫病（囊型棘球蚴病）活动性单纯囊肿行 PAIR 穿刺，多子囊或有并发症者手术，无活性者观察，破裂或过敏性休克急诊处理。',
    updated: 'WHO-IWGE',
    refs: [{ cite: 'WHO 包虫病非正式工作组（WHO-IWGE）囊型包虫病分型与处理专家共识' }],
    start: 'hy0',
    nodes: {
      hy0: {
        title: 'WHO 分型 + 大小 + 并发症',
        q: 'WHO 分型（CE1–5）及活性如何？囊肿多大，有无子囊？有无并发症？',
        options: [
          { label: '活动性 CE1/CE3a，单纯囊肿，可穿刺', to: 'hy_pair' },
          { label: 'CE2/CE3b（多子囊）、囊肿大、有并发症（胆瘘、感染）或位置表浅', to: 'hy_operate' },
          { label: '无活性 CE4/CE5，无症状', to: 'hy_watch' },
          { label: '破裂、过敏性休克或胆道梗阻', to: 'hy_emerg' },
        ],
      },
      hy_pair: {
        title: 'CE1/CE3a → PAIR + 阿苯达唑',
        end: true,
        level: 'amber',
        rec: '先排除囊肿与胆道相通（相通者禁止注药，以免引起硬化性胆管炎），再行 PAIR：穿刺、抽吸、注入杀原头节药物、再抽吸，并备好过敏性休克的抢救。围术期口服阿苯达唑（每日 10–15 mg/kg，分两次），监测肝功能和血常规；孕妇不用阿苯达唑，穿刺也尽量推迟到产后。',
      },
      hy_operate: {
        title: '多子囊或复杂 → 手术 + 阿苯达唑',
        end: true,
        level: 'amber',
        rec: '行内囊摘除，或外囊部分、完整切除，严防囊液外溢和过敏反应。围术期口服阿苯达唑（每日 10–15 mg/kg，分两次），监测肝功能和血常规；孕妇不用阿苯达唑。合并感染者同时抗感染、引流。',
      },
      hy_watch: {
        title: 'CE4/CE5 → 观察等待',
        end: true,
        level: 'green',
        rec: '不手术，定期超声随访。囊肿重现活性或出现症状时重新评估。',
      },
      hy_emerg: {
        title: '破裂或梗阻 → 急诊处理',
        end: true,
        level: 'red',
        rec: '过敏性休克立即在大腿外侧肌注肾上腺素（成人 0.5 mg；儿童 0.01 mg/kg，最多 0.3 mg），并补液复苏。胆道梗阻急诊 ERCP 或手术，破入腹腔者急诊手术。',
      },
    },
  },
  {
    key: 'surg_hepatic_hemangioma',
    title: '肝血管瘤·观察 vs 切除',
    specialty: '外科术式决策 / 肝胆外科',
    summary:
      '肝血管瘤无症状且诊断明确者观察，有症状、巨大且增大或诊断不明者切除或剥除，消耗性凝血病或破裂出血急诊处理。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '本路径为教学路径（多数观察；手术指征与剥除术），尚无学会指南作为依据。' }],
    start: 'hh0',
    nodes: {
      hh0: {
        title: '症状 + 大小与增长 + 诊断 + 并发症',
        q: '有无症状？多大，是否在增大？诊断是否明确？有无并发症？',
        options: [
          { label: '无症状，影像典型、诊断明确', to: 'hh_watch' },
          { label: '有症状（压迫、疼痛）、巨大且持续增大，或诊断不明（不能排除恶性）', to: 'hh_resect' },
          { label: 'Kasabach-Merritt 现象（消耗性凝血病）或破裂出血', to: 'hh_emerg' },
        ],
      },
      hh_watch: {
        title: '无症状 → 观察随访',
        end: true,
        level: 'green',
        rec: '观察随访。肝血管瘤不会恶变，破裂罕见，多数无需治疗。有肝硬化或恶性肿瘤史者，须经增强影像确认诊断。',
      },
      hh_resect: {
        title: '有症状或诊断不明 → 切除或剥除',
        end: true,
        level: 'amber',
        rec: '行肝切除，或沿假包膜剥除以保留肝实质。栓塞可作为替代（术前缩小瘤体，或用于不能耐受手术者）。不能排除恶性时先完善增强影像，手术按肿瘤原则切除，不做剥除。',
      },
      hh_emerg: {
        title: '凝血病或破裂 → 急诊栓塞或手术',
        end: true,
        level: 'red',
        rec: '急诊栓塞或手术，同时纠正凝血功能；破裂出血者立即复苏、输血。',
      },
    },
    evidenceClass: 'teaching',
  },
];
