/*
 * Holds six neurosurgical decision trees that match a patient's findings to a treatment choice.
 * Each tree is one step deep: the start node asks a combined question about cause, anatomy, age or
 * symptoms, and every option leads straight to an end node with a level and advice. Since no
 * second question follows, an option label must carry all the conditions that separate it from its
 * siblings, and further exceptions sit in the advice text. The two hydrocephalus trees cover
 * overlapping ground and are marked evidenceClass teaching, in line with their references, which
 * state that no society guideline backs them.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * In surg_hydrocephalus, normal pressure cases reach hc_nph before the tap test, so the test is
 * part of that advice; in surg_hydrocephalus_etv the label already requires a positive test, so
 * he_nph goes directly to shunting. Keep that difference when aligning the two. For Chiari,
 * descent alone does not choose the branch: 8 mm without symptoms or syrinx goes to ch_watch,
 * while 3 mm with a syrinx goes to ch_decompress. An abscess of 1.5 cm with an unknown organism
 * still goes to ab_aspirate, because size is one of several alternatives. The empirical antibiotic
 * regimen is repeated in ab0, ab_aspirate, ab_excise and ab_ventricle, so edit all four together.
 */
export const HYDROCEPHALUS_AND_FUNCTIONAL_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_trigeminal',
    title: '三叉神经痛·药物 vs MVD vs 消融',
    specialty: '外科术式决策 / 神经外科',
    summary:
      '三叉神经痛先用卡马西平或奥卡西平，难治且有血管压迫者行微血管减压，高龄或无压迫者行伽玛刀或经皮毁损，继发性者治疗病因。',
    updated: 'AAN/EFNS',
    refs: [{ cite: 'AAN/EFNS 三叉神经痛指南：微血管减压与毁损性治疗' }],
    start: 'tg0',
    nodes: {
      tg0: {
        title: '药物疗效 + 血管压迫 + 年龄与合并症',
        q: '药物疗效如何？MRI 有无神经血管压迫？年龄和合并症如何？',
        options: [
          { label: '新诊断，或药物尚未充分试用', to: 'tg_drug' },
          { label: '药物难治或不耐受，MRI 见神经血管压迫，能耐受手术', to: 'tg_mvd' },
          { label: '药物难治，且高龄、合并症多、无血管压迫或术后复发', to: 'tg_lesion' },
          { label: '继发性（多发性硬化、肿瘤压迫）', to: 'tg_cause' },
        ],
      },
      tg_drug: {
        title: '药物治疗',
        end: true,
        level: 'green',
        rec: '查 HLA-B*15:02 阴性后用卡马西平或奥卡西平（阳性者两药均应避免），从小剂量起逐渐加量；出现皮疹立即停药。无效或不耐受时评估手术。监测血钠、血常规和肝功能，孕妇及房室传导阻滞者另行选药。行 MRI 排除继发病因。',
      },
      tg_mvd: {
        title: '微血管减压（MVD）',
        end: true,
        level: 'amber',
        rec: '行微血管减压术，长期缓解率最高，且可保留面部感觉。告知听力下降、脑脊液漏等开颅风险。',
      },
      tg_lesion: {
        title: '伽玛刀或经皮毁损',
        end: true,
        level: 'amber',
        rec: '行伽玛刀放射外科，或经皮球囊压迫、甘油注射、射频毁损。告知可能面部麻木、角膜感觉减退和复发；伽玛刀起效较慢。',
      },
      tg_cause: {
        title: '继发性 → 治疗病因',
        end: true,
        level: 'amber',
        rec: '治疗病因：肿瘤压迫者评估切除，多发性硬化者由神经内科治疗；同时对症止痛。',
      },
    },
  },
  {
    key: 'surg_hydrocephalus',
    title: '脑积水·分流 vs ETV',
    specialty: '外科术式决策 / 神经外科',
    summary:
      '脑积水梗阻性者行内镜第三脑室造瘘，交通性者行脑室腹腔分流，正常压力脑积水放液试验阳性者分流，急性者先脑室外引流。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '本路径为教学路径（第三脑室造瘘与分流的选择、放液试验），尚无学会指南作为依据。' }],
    start: 'hc0',
    nodes: {
      hc0: {
        title: '梗阻或交通 + 病因 + 急缓',
        q: '是梗阻性还是交通性？病因是什么？是否为急性？',
        options: [
          { label: '梗阻性（非交通性：导水管狭窄、后颅窝占位等）', to: 'hc_etv' },
          { label: '交通性（蛛网膜下腔出血或感染后、癌性脑膜炎）', to: 'hc_shunt' },
          { label: '正常压力脑积水（步态障碍、认知下降、尿失禁三联征）', to: 'hc_nph' },
          { label: '急性梗阻或意识下降', to: 'hc_emerg' },
        ],
      },
      hc_etv: {
        title: '梗阻性 → 第三脑室造瘘',
        end: true,
        level: 'amber',
        rec: '行内镜第三脑室造瘘（ETV）；后颅窝占位先处理占位。<1 岁婴儿成功率较低，多需分流。禁做腰椎穿刺；意识下降时急诊脑室外引流。',
      },
      hc_shunt: {
        title: '交通性 → 脑室腹腔分流',
        end: true,
        level: 'amber',
        rec: '行脑室腹腔分流，选用可调压阀。颅内或腹腔感染未控制、脑脊液仍为明显血性时不置分流管，需要时先外引流。术后头痛、呕吐、嗜睡或发热，须急诊排查堵管和感染。',
      },
      hc_nph: {
        title: '正常压力脑积水 → 放液试验后分流',
        end: true,
        level: 'amber',
        rec: '影像排除梗阻后行腰穿放液试验（放液 30–50 mL；未停抗凝药者不做），阳性者行分流。阴性不能排除，仍怀疑时可行腰大池持续引流试验。',
      },
      hc_emerg: {
        title: '急性 → 急诊脑室外引流',
        end: true,
        level: 'red',
        rec: '急诊脑室外引流，稳定后再行确定性治疗。禁做腰椎穿刺；后颅窝占位者控制引流速度并尽快减压，已有分流管者立即排查分流故障。',
      },
    },
    evidenceClass: 'teaching',
  },
  {
    key: 'surg_hydrocephalus_etv',
    title: '脑积水·ETV vs 脑室腹腔分流',
    specialty: '外科术式决策 / 神经外科',
    summary:
      '梗阻性脑积水首选内镜第三脑室造瘘并用成功评分估计疗效，交通性、<1 岁、出血或感染后及放液试验阳性的正常压力脑积水行脑室腹腔分流。',
    updated: '教学路径 / ETVSS 算法',
    refs: [
      { cite: 'ETV 成功评分（ETVSS）是出自原始论文的算法，并非学会指南（Kulkarni AV, et al. J Pediatr 2009）。' },
      { cite: '第三脑室造瘘与分流的比较为教学整理，尚无学会指南作为依据。' },
    ],
    start: 'he0',
    nodes: {
      he0: {
        title: '类型 + 年龄 + 病因',
        q: '是梗阻性还是交通性？年龄多大？病因是什么？',
        options: [
          { label: '梗阻性（非交通性：导水管狭窄、顶盖或后颅窝肿瘤、囊肿）', to: 'he_etv' },
          { label: '交通性，或 <1 岁婴儿，或出血、感染后', to: 'he_shunt' },
          { label: '正常压力脑积水，放液试验阳性', to: 'he_nph' },
        ],
      },
      he_etv: {
        title: '梗阻性 → 首选 ETV',
        end: true,
        level: 'amber',
        rec: '首选内镜第三脑室造瘘（ETV），按年龄、病因和既往分流史计算 ETV 成功评分（ETVSS），估计成功率；<1 岁者成功率较低。禁做腰椎穿刺。意识下降或有脑疝征象时先急诊脑室外引流；造瘘口日后也可能闭合，症状再现须急诊。',
      },
      he_shunt: {
        title: '交通性或婴儿 → 脑室腹腔分流',
        end: true,
        level: 'amber',
        rec: '行脑室腹腔分流，选用可调压阀。感染未控制或脑脊液仍为明显血性时不置分流管；急性加重、意识下降时先急诊脑室外引流。术后头痛、呕吐、嗜睡或发热，须急诊排查堵管和感染。',
      },
      he_nph: {
        title: '正常压力脑积水 → 脑室腹腔分流',
        end: true,
        level: 'amber',
        rec: '行脑室腹腔分流，选用可调压阀。随访步态、认知和排尿，警惕过度引流所致的硬膜下积液或血肿。',
      },
    },
    evidenceClass: 'teaching',
  },
  {
    key: 'surg_chiari1',
    title: 'Chiari I 畸形·后颅窝减压指征',
    specialty: '外科术式决策 / 神经外科 / 脊柱',
    summary: '小脑扁桃体下疝畸形有症状或伴脊髓空洞者行后颅窝减压，无症状且无空洞者随访。',
    updated: '神经外科共识',
    refs: [{ cite: '神经外科共识：小脑扁桃体下移 5 mm 是影像学界值，本身不决定是否手术' }],
    start: 'ch0',
    nodes: {
      ch0: {
        title: '症状或空洞 + 下疝程度',
        q: '有无症状或脊髓空洞？小脑扁桃体下移多少？',
        note: '下移 5 mm 是影像学界值，本身不决定是否手术。',
        options: [
          {
            label: '有症状（典型为咳嗽、用力诱发的枕颈痛，或脑干、小脑、脊髓体征），或伴脊髓空洞',
            to: 'ch_decompress',
          },
          { label: '无症状且无空洞（偶然发现）', to: 'ch_watch' },
        ],
      },
      ch_decompress: {
        title: '有症状或空洞 → 后颅窝减压',
        end: true,
        level: 'amber',
        rec: '后颅窝减压：枕下颅骨切除加 C1 椎板（后弓）切除，必要时包括 C2；是否行硬膜成形个体化决定。术前排除脑积水、颅内占位、低颅压所致的继发性下疝，以及颅颈交界不稳。',
      },
      ch_watch: {
        title: '无症状 → 随访',
        end: true,
        level: 'green',
        rec: '观察，MRI 随访；不单凭下移程度手术。出现症状或脊髓空洞时重新评估。',
      },
    },
  },
  {
    key: 'surg_dbs',
    title: '脑深部电刺激（DBS）·适应证与靶点',
    specialty: '外科术式决策 / 神经外科 / 功能',
    summary:
      '脑起搏器按疾病选靶点：帕金森病选丘脑底核或苍白球内侧部，震颤选丘脑腹中间核，肌张力障碍选苍白球内侧部，难治性癫痫选丘脑前核等。',
    updated: '各适应证指南 / SANTE',
    refs: [{ cite: '各适应证的 DBS 靶点选择；SANTE 试验与闭环反应性神经刺激（癫痫）' }],
    start: 'dbs0',
    nodes: {
      dbs0: {
        title: '要治疗的疾病',
        q: '要治疗哪种疾病或主要症状？',
        note: '刺激可调节、可逆；术前须严格筛选患者。',
        options: [
          { label: '帕金森病，左旋多巴有效，有运动波动或异动症，无明显痴呆或活动性精神病', to: 'dbs_parkinson' },
          { label: '特发性震颤，或以震颤为主的帕金森病', to: 'dbs_tremor' },
          { label: '原发性肌张力障碍', to: 'dbs_dystonia' },
          { label: '药物难治性局灶性癫痫，不适合切除', to: 'dbs_epilepsy' },
        ],
      },
      dbs_parkinson: {
        title: '帕金森病 → STN 或 GPi',
        end: true,
        level: 'amber',
        rec: '按症状特点选择丘脑底核（STN，更利于减药）或苍白球内侧部（GPi，更利于控制异动症，对认知和情绪影响较小）。术前行左旋多巴反应试验及认知、精神评估；围术期不可骤停多巴胺能药物。',
      },
      dbs_tremor: {
        title: '震颤 → 丘脑腹中间核',
        end: true,
        level: 'amber',
        rec: '药物难治的致残性震颤，刺激丘脑腹中间核（Vim）；该靶点不改善运动迟缓和强直。聚焦超声丘脑毁损是无需开颅的替代方法，但不可逆。',
      },
      dbs_dystonia: {
        title: '肌张力障碍 → GPi',
        end: true,
        level: 'amber',
        rec: '药物和肉毒毒素疗效不佳者，刺激苍白球内侧部（GPi），疗效常在数周至数月后显现。术前排除多巴反应性肌张力障碍。',
      },
      dbs_epilepsy: {
        title: '难治性癫痫 → 神经刺激',
        end: true,
        level: 'amber',
        rec: '经癫痫中心评估后，选择丘脑前核刺激；有 1–2 个致痫灶者可用反应性神经刺激（RNS）；也可选丘脑中央中核。继续服用抗癫痫发作药物。',
      },
    },
  },
  {
    key: 'surg_brain_abscess',
    title: '脑脓肿·药物 vs 抽吸 vs 切除',
    specialty: '外科术式决策 / 神经外科 / 感染',
    summary:
      '脑脓肿 >2.5 cm、有占位效应或病原不明者穿刺抽吸，多房、有异物或复发者切除，小且病原明确者单用抗生素，破入脑室者行脑室外引流。',
    updated: 'IDSA',
    refs: [{ cite: '脑脓肿的抽吸、切除与抗生素治疗要点：美国感染病学会（IDSA）；其中的引流界值为教学整理' }],
    start: 'ab0',
    nodes: {
      ab0: {
        title: '大小与部位 + 病原 + 包膜与异物',
        q: '脓肿的大小、数目和部位？病原是否明确？包膜是否成熟，是否多房，有无外伤异物？',
        note: '按感染来源经验用药：耳源、鼻源、牙源性用第三代头孢菌素 + 甲硝唑；外伤、术后或血源性加万古霉素（术后须覆盖铜绿假单胞菌）。按脓液培养调整，一般静脉用药 6–8 周。',
        options: [
          { label: '>2.5 cm，或有占位效应，或病原不明需取样', to: 'ab_aspirate' },
          { label: '表浅、非功能区且包膜成熟，或多房，或外伤后有异物，或真菌性，或抽吸后复发', to: 'ab_excise' },
          { label: '<2.5 cm，病原明确，无明显占位效应，神经功能稳定', to: 'ab_drug' },
          { label: '破入脑室（脑室炎）', to: 'ab_ventricle' },
        ],
      },
      ab_aspirate: {
        title: '较大或病原不明 → 立体定向抽吸',
        end: true,
        level: 'red',
        rec: '首选尽快立体定向抽吸，脓液送培养；静脉抗生素至少 6 周，每周复查影像。经验用药为第三代头孢菌素 + 甲硝唑，外伤、术后或血源性者加万古霉素，术后感染还须覆盖铜绿假单胞菌；病情重者不等取样即用药。免疫抑制者还须考虑真菌、诺卡菌和弓形虫。禁做腰椎穿刺。',
      },
      ab_excise: {
        title: '多房、异物或复发 → 开颅切除',
        end: true,
        level: 'amber',
        rec: '开颅切除脓肿并取出异物，标本送培养。病原未明时先用第三代头孢菌素 + 甲硝唑，外伤、术后或血源性者加万古霉素，术后感染还须覆盖铜绿假单胞菌；随后按培养调整，静脉用药一般 6–8 周（真菌性者用抗真菌药，疗程更长），并复查影像。',
      },
      ab_drug: {
        title: '小且病原明确 → 抗生素',
        end: true,
        level: 'amber',
        rec: '针对病原静脉用抗生素，一般 6–8 周，每周复查影像。脓肿增大或病情恶化即抽吸；紧邻脑室者有破入风险，应尽早考虑引流。',
      },
      ab_ventricle: {
        title: '破入脑室 → 脑室外引流',
        end: true,
        level: 'red',
        rec: '病死率高，须急诊脑室外引流，并立即静脉用抗生素（病原未明时用第三代头孢菌素 + 甲硝唑，外伤、术后或血源性者加万古霉素，术后感染还须覆盖铜绿假单胞菌），必要时加脑室内给药；同时处理脓肿本身。',
      },
    },
  },
];
