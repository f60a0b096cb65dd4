/*
 * Supplies five female pelvic imaging trees that turn scan findings into the next step. The start
 * node's `note` gives the technique, normal values and diagnostic criteria needed to answer its
 * question, and the chosen option leads to a final node with a colour and management text.
 * Measurements are prose inside strings, so no code checks that a limit in a note agrees with the
 * same limit in a label, summary or recommendation. Some strings contain double-asterisk pairs for
 * emphasis; these are ordinary characters in the data and need to stay balanced.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * `pelvic_congestion` holds two sets of vein limits that must not be merged. The ultrasound
 * criteria in `pc0` and `pc_pos` use an ovarian vein above 6 mm, while the Coakley criteria in
 * `pc_indet`, used for MRI or CT, require above 8 mm, or at least four tortuous parauterine veins
 * on one side with one above 4 mm. A 7 mm ovarian vein therefore meets the first limit but not the
 * second. Obstruction has its own branch because treating the varices while a compressed vein
 * stays blocked raises venous pressure; `pc_pos` repeats that exclusion before embolisation.
 */
export const PELVIC_IMAGING_PATHWAYS: readonly Pathway[] = [
  {
    key: 'die_endometriosis',
    title: '深部子宫内膜异位症影像 (#Enzian)',
    specialty: '影像 / 妇科 / MRI',
    summary: 'DIE 浸润>5mm；MRI/TVUS 定位，按 #Enzian 分区描述以指导多学科手术。',
    updated: '#Enzian 2021 / IDEA',
    refs: [
      { cite: '子宫内膜异位症的 #Enzian 分类（2021）及其在 MRI 中的应用' },
      { cite: 'IDEA 超声共识：Guerriero S, et al. Ultrasound Obstet Gynecol 2016' },
    ],
    start: 'de0',
    nodes: {
      de0: {
        title: '病灶定位',
        q: '经阴道超声（TVUS）或 MRI 上，病灶位于 #Enzian 的哪些分区？',
        note: '深部浸润型内异症（DIE）浸润深度 >5 mm。**定位和术前分期以 MRI 最佳**：T2 低信号、边缘呈星芒状的纤维结节或斑块，内有 T1 或 T2 高信号的异位腺体小灶；脂肪抑制 T1 显示内膜异位囊肿（T1 高信号，T2 阴影征）。按 IDEA 共识做的 TVUS，对直肠乙状结肠、宫骶韧带和直肠阴道隔病灶的诊断接近 MRI。',
        options: [
          { label: '局限病变：卵巢内膜异位囊肿、浅表病灶', to: 'de_limited' },
          { label: '深部多分区病变：宫骶韧带、直肠阴道隔、肠道、膀胱、输尿管', to: 'de_deep' },
        ],
      },
      de_limited: {
        title: '局限病变或卵巢内膜异位囊肿 · 按症状治疗',
        end: true,
        level: 'amber',
        rec: '典型表现为 T1 高信号伴 T2 阴影征。常合并 DIE，须检查对侧卵巢和各深部分区。按症状和生育要求选药物或手术。囊内出现强化的实性结节时排查恶变。',
      },
      de_deep: {
        title: '深部多分区病变 · #Enzian 分区与多学科手术',
        end: true,
        level: 'red',
        rec: '**按分区报告**：A 阴道和直肠阴道隔；B 宫骶韧带、主韧带和盆壁；C 直肠；另记 FA 腺肌症、FB 膀胱、FU 输尿管、FI 肠道。完整的术前分布图指导多学科手术；肠道或输尿管受累时请相应外科参加，以求切除完全、避免并发症。输尿管受累者查有无肾积水。',
      },
    },
  },
  {
    key: 'pelvic_congestion',
    title: '盆腔淤血综合征 (PCS) 影像',
    specialty: '影像 / 妇科 / 介入',
    summary: '卵巢/盆腔静脉反流致曲张；TVUS 首选，符合标准+症状→盆腔静脉栓塞，先除外继发梗阻。',
    updated: 'AJR / Coakley',
    refs: [
      {
        cite: '盆腔静脉功能不全的影像诊断与治疗（综述）：Knuttinen MG, et al. AJR 2015；Coakley FV, et al. J Comput Assist Tomogr 1999',
        url: 'https://pubmed.ncbi.nlm.nih.gov/?term=Pelvic+venous+insufficiency%3A+imaging+diagnosis%2C+treatment+approaches%2C+and+therapeutic+issues',
      },
    ],
    start: 'pc0',
    nodes: {
      pc0: {
        title: '静脉功能不全的征象',
        q: '慢性盆腔痛：有盆腔静脉功能不全的征象吗？',
        note: 'PCS 是卵巢或盆腔静脉反流所致的盆腔静脉曲张：慢性盆腔痛，站立和性交后加重，可有痛经、排尿疼痛、性交痛，以及外阴或下肢静脉曲张。首选动态经阴道超声（TVUS）加多普勒：卵巢静脉 >6 mm，宫旁或卵巢旁静脉 >4 mm，反流或流速慢（≤3 cm/s），肌层内交通的弓状静脉扩张，Valsalva 动作时均加重。仰卧位曲张可不显示而漏诊，**影像正常不能排除本病**；许多有曲张的人并无症状。',
        options: [
          { label: '符合标准且有症状（拟干预）', to: 'pc_pos' },
          { label: '疑有继发性梗阻：胡桃夹综合征、May-Thurner 综合征、肿块', to: 'pc_secondary' },
          { label: '影像可疑但不确定，或症状不符', to: 'pc_indet' },
        ],
      },
      pc_pos: {
        title: '符合标准且有症状 · 静脉栓塞',
        end: true,
        level: 'red',
        rec: '符合超声标准：卵巢静脉 >6 mm，宫旁或卵巢旁静脉 >4 mm，反流或流速 ≤3 cm/s，交通的弓状静脉扩张，Valsalva 动作时加重。**先排除继发性梗阻**（左肾静脉或髂静脉受压、肿块）和妊娠，再行盆腔或卵巢静脉栓塞；这是一线的确定性治疗，优于药物或手术。',
      },
      pc_secondary: {
        title: '疑继发性梗阻 · 先处理病因',
        end: true,
        level: 'amber',
        rec: '左肾静脉受压（胡桃夹综合征）、髂静脉受压（May-Thurner 综合征）或肿块压迫：**先评估和解除梗阻**。不解除梗阻而只处理曲张或反流，会加重静脉高压。用 CT、MR 静脉成像或静脉造影评估。',
      },
      pc_indet: {
        title: '不确定 · MR 静脉成像或 CT',
        end: true,
        level: 'amber',
        rec: '影像可疑但不能确定（或仰卧位未显示曲张、症状不符）：做 MRI（含时间分辨 MR 静脉成像）或 CT。Coakley 标准：同侧 ≥4 条迂曲的宫旁静脉，其中至少 1 条 >4 mm；或卵巢静脉 >8 mm。静脉造影是金标准，无创检查仍不确定时用来确诊。排除盆腔痛的其他原因。',
      },
    },
  },
  {
    key: 'hsg_tubal',
    title: '子宫输卵管造影 (HSG) 通畅性评估',
    specialty: '影像 / 妇科 / 生殖',
    summary: '卵泡期 HSG：伞端造影剂自由溢出=通畅；近端不显影需排痉挛；远端不溢+扩张=积水。',
    updated: '不孕症影像',
    refs: [{ cite: '不孕症中用子宫输卵管造影评估输卵管通畅性' }],
    start: 'ht0',
    nodes: {
      ht0: {
        title: '显影与溢出',
        q: '输卵管显影如何，造影剂是否溢出？',
        note: '透视下经宫颈注入造影剂，显示输卵管是否通畅和宫腔形态，用于不孕检查。在卵泡期（月经干净后、排卵前）进行。禁忌：活动性盆腔炎、妊娠、活动性出血、造影剂过敏。有输卵管积水或盆腔感染风险者预防用抗生素。',
        options: [
          { label: '双侧输卵管显影，造影剂自伞端自由溢出', to: 'ht_patent' },
          { label: '输卵管近端或宫角部不显影（可能是痉挛）', to: 'ht_proximal' },
          { label: '输卵管显影至远端，无溢出，扩张积液', to: 'ht_distal' },
        ],
      },
      ht_patent: {
        title: '双侧输卵管通畅 · 继续不孕检查',
        end: true,
        level: 'green',
        rec: '双侧输卵管通畅。宫腔也正常者，继续其余不孕检查：排卵、精液、卵巢储备。宫腔有充盈缺损或形态异常者另行评估。',
      },
      ht_proximal: {
        title: '近端（宫角）阻塞 · 先排除痉挛',
        end: true,
        level: 'amber',
        rec: '**先排除输卵管痉挛造成的假阳性**：用解痉药或日后复查，或经宫腔镜输卵管插管、腹腔镜亚甲蓝通液确认。确为近端阻塞者，行介入再通或体外受精（IVF）。',
      },
      ht_distal: {
        title: '远端阻塞伴积水 · IVF 前先处理',
        end: true,
        level: 'amber',
        rec: '输卵管积水降低体外受精（IVF）成功率，增加异位妊娠风险。**IVF 前通常先处理积水**：近端结扎或输卵管切除。评估盆腔粘连和内异症。造影见积水者给抗生素预防盆腔感染。',
      },
    },
  },
  {
    key: 'ovarian_vein_thrombosis',
    title: '卵巢静脉血栓 (产后) 影像',
    specialty: '影像 / 产科 / 血管',
    summary: '产后发热+右下腹痛；增强 CT 见卵巢静脉增粗+腔内血栓+周边强化；抗凝+抗生素。',
    updated: 'POVT 影像',
    refs: [{ cite: '产后卵巢静脉血栓的影像与处理：首选增强 CT' }],
    start: 'ov0',
    nodes: {
      ov0: {
        title: '影像所见',
        q: '产后发热伴下腹或腰部疼痛：是卵巢静脉血栓吗？',
        note: '少见但严重，源于 Virchow 三要素（血流淤滞、内皮损伤、高凝）。**80%–90% 在右侧**：增大右旋的子宫压迫右卵巢静脉，而左侧血流为逆向。多在产后 10 天内（2–15 天）起病：疼痛、发热、白细胞升高，有时可触及条索状包块。常误诊为阑尾炎、肾盂肾炎、附件扭转、输卵管卵巢脓肿、子宫内膜炎或感染性盆腔血栓性静脉炎。',
        options: [
          {
            label: '增强 CT 见卵巢静脉增粗、腔内充盈缺损、管壁环形强化，可延及下腔静脉（IVC）或肾静脉',
            to: 'ov_confirm',
          },
          { label: '超声受肠气干扰，不能确定', to: 'ov_ct' },
        ],
      },
      ov_ct: {
        title: '超声不能确定 · 增强 CT 或 MRI',
        end: true,
        level: 'amber',
        rec: '彩色多普勒超声受肠气限制，且依赖操作者。无血流的管状无回声或低回声结构可提示本病，但**确诊首选增强 CT**（或 MRI），应尽快完成。冠状位和矢状位显示血栓范围及是否延及下腔静脉（IVC）或肾静脉。有气促、胸痛时同时排查肺栓塞。',
      },
      ov_confirm: {
        title: '确诊卵巢静脉血栓 · 抗凝加抗生素',
        end: true,
        level: 'red',
        rec: '增强 CT：静脉增粗，中央低密度血栓伴周边环形强化，自附件向上延至肾静脉或下腔静脉（IVC），周围有炎性条索影。评估出血风险后**抗凝**（低分子肝素或普通肝素，再改口服药；哺乳者口服药选华法林）；常合并感染性血栓性静脉炎，**同时静脉用广谱抗生素**。血栓延入 IVC 或呈漂浮状、发生肺栓塞或抗凝禁忌时，评估放置 IVC 滤器。排查肺栓塞（约 13%）。',
      },
    },
  },
  {
    key: 'pelvic_floor_mri',
    title: '盆底动态 MRI · 盆腔器官脱垂 (HMO)',
    specialty: '影像 / 妇科 / 盆底',
    summary: '动态 MR 排粪造影三腔室评估；PCL/H 线/M 线，器官降至 PCL 以下=脱垂，按 HMO 分级。',
    updated: 'HMO 系统',
    refs: [{ cite: '盆底动态 MRI 与 HMO 分级：H 线、M 线和器官脱垂' }],
    start: 'pf0',
    nodes: {
      pf0: {
        title: 'HMO 测量',
        q: '最大用力或排便时，按 HMO 系统，盆底动态 MRI 所见如何？',
        note: '盆底动态 MRI（MR 排粪造影）同时评估三个腔室：前（膀胱、尿道）、中（子宫、阴道）、后（直肠、肛管）。直肠内注入凝胶，阴道可选；在静息、缩肛、用力和排便时采集矢状位 SSFP 图像，排便相比单做 Valsalva 动作更能显示脱垂。耻尾线（PCL）：耻骨联合下缘至末节尾骨；H 线：耻骨联合下缘至肛直肠交界，正常约 5 cm；M 线：从 PCL 到 H 线后端的垂线，正常约 2 cm。用力时器官降至 PCL 以下即为脱垂。',
        options: [
          { label: '无器官低于 PCL，H 线和 M 线正常', to: 'pf_normal' },
          { label: '轻中度脱垂或盆底松弛：H 线 6–10 cm，M 线 2–6 cm，器官低于 PCL 1–6 cm', to: 'pf_mild' },
          { label: '重度脱垂：H 线 >10 cm，M 线 >6 cm，器官低于 PCL >6 cm', to: 'pf_severe' },
        ],
      },
      pf_normal: {
        title: '盆底支持正常 · 查找其他原因',
        end: true,
        level: 'green',
        rec: '无脱垂，H 线 <6 cm，M 线 <2 cm，肛提肌板与 PCL 平行（夹角 <10°）。结合临床查找症状的其他原因。用力不足或未完成排便相会低估脱垂。',
      },
      pf_mild: {
        title: '轻中度松弛或脱垂 · 按症状处理',
        end: true,
        level: 'amber',
        rec: 'H 线 6–10 cm，M 线 2–6 cm；膀胱、子宫或直肠低于 PCL 1–6 cm。按 HMO 逐个腔室分级：前为膀胱膨出，中为子宫或阴道穹隆脱垂，后为直肠膨出或肠疝。按症状选保守治疗（盆底肌训练、子宫托）或计划手术。',
      },
      pf_severe: {
        title: '重度脱垂 · 手术规划',
        end: true,
        level: 'red',
        rec: 'H 线 >10 cm、M 线 >6 cm、器官低于 PCL >6 cm，或三个腔室联合脱垂，或有大的肠疝。规划手术时分清膀胱膨出、肠疝和直肠膨出：肠疝或穹隆脱垂会改变术式，切除过子宫者易发生穹隆脱垂。MRI 检出肠疝优于查体。',
      },
    },
  },
];
