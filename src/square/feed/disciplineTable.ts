/**
 * Holds the keywords that sort news titles into disciplines and subspecialties, by agent id and
 * then by subspecialty key. In specSections, a discipline with `gate` first drops the titles
 * without a word of `any`. The rest go to the subspecialties in turn, and `any` then collects what
 * is left for the general section. For imaging, "肺癌新药" is dropped although 肺癌 is a word of
 * `chest`, while "肺癌消融的影像评估" contains 影像 and stays. STOP_WORDS matter only for a subspecialty
 * without a list here, whose words are taken from its name.
 */
type Discipline = {
  /** If true, a title must also contain a word of `any`: news about a lung is not always news about imaging. */
  gate?: boolean;
  /** Words in a news title that show the discipline, but no subspecialty. */
  any: readonly string[];
  /**
   * The keys must equal those of the agent's own subspecialties, in the same order, and a test
   * compares them. A word may stand in several lists, as 脓毒性休克 does under `resus_shock` and `icu`:
   * the subspecialty that is searched first gets the title. An empty list would find nothing,
   * because wordsFor falls back to the name only if the key is absent.
   */
  subs: Readonly<Record<string, readonly string[]>>;
};

/**
 * Splits at 、 only and trims nothing, so a space is part of a word. That is why 2型糖尿病 and 2 型糖尿病
 * are both listed: a title must contain the exact characters. Upper and lower case make no
 * difference, because orbiscaHits lowers both sides.
 */
const words = (list: string) => list.split('、');

/** The words that assign a news title to a discipline and its subspecialties, by agent id. */
export const DISCIPLINES: Readonly<Record<string, Discipline>> = {
  imaging: {
    gate: true,
    any: words('影像、放射、超声、磁共振、核磁、造影、适性标准、钼靶'),
    subs: {
      neuro: words('颅内、卒中、脑膜瘤、脑血管、颅脑'),
      headneck: words('头颈、鼻咽、喉癌、口腔'),
      chest: words('肺部、肺癌、肺结节、胸部、胸片、肺纤维、膈肌'),
      cardio: words('冠状动脉、冠脉、心肌、心脏超声、心血管影像'),
      abdomen: words('肝脏、肝癌、胰腺、胆管、腹部'),
      gu: words('肾脏、前列腺、膀胱、泌尿'),
      obgyn: words('胎儿、子宫、卵巢、产科超声'),
      breast: words('乳腺、乳腺癌'),
      thyroid: words('甲状腺'),
      msk: words('骨折、关节、肌骨、脊柱、骨肿瘤'),
      vascular: words('主动脉、外周血管、深静脉、动脉瘤'),
      pediatric: words('儿童影像、儿科放射、新生儿颅脑'),
      interventional: words('介入、栓塞、消融'),
      general: words('对比剂、辐射、放射防护'),
    },
  },
  emergency: {
    any: words('急诊、重症、ICU、脓毒、休克、骤停'),
    subs: {
      resus_shock: words(
        '骤停、复苏、除颤、心肺复苏、脓毒、感染性休克、心脏骤停、CPR、ROSC、脓毒症、脓毒性休克、qSOFA、SOFA',
      ),
      cardioneuro: words('胸痛、心梗、主动脉夹层、急性心衰、卒中、脑出血、癫痫持续、ACS、溶栓、取栓、夹层、NIHSS'),
      resp: words('呼吸衰竭、气管插管、机械通气、ARDS、无创、HFNC、肺栓塞、插管'),
      trauma: words('创伤、多发伤、烧伤、破伤风、失血性休克、大量输血、TBI'),
      tox: words('中毒、解毒、过量、一氧化碳、中暑、纳洛酮'),
      medical: words(
        '消化道出血、溃疡性结肠炎、炎症性肠病、胰腺炎、酮症、高渗、低血糖、糖尿病急症、急性肾、电解质、高钾、酸碱、DKA、AKI',
      ),
      special: words('产后出血、子痫、异位妊娠、儿童急诊、发热婴儿、新生儿复苏、儿科急症'),
      icu: words('镇静、谵妄、镇痛、重症、脓毒性休克、血管加压、ECMO'),
    },
  },
  cardio: {
    any: words('心脏、心血管、冠脉、心肌'),
    subs: {
      cad: words('胸痛、冠脉、冠状动脉、心梗、抗血小板、支架、冠心病、ACS、STEMI、NSTEMI'),
      hf: words('心衰、心力衰竭、三尖瓣、射血分数、心肌病、LVEF、利钠肽、NYHA'),
      arrhythmia: words('房颤、心房颤动、抗凝、心律失常、室速、消融、电生理'),
      htn: words('高血压、血压、高血压急症'),
      structural: words('瓣膜、主动脉瓣狭窄、TAVR、结构性心脏病'),
      prev: words('血脂、他汀、心血管预防、LDL、PCSK9'),
      pvd: words('肺动脉高压、心肌炎、心包炎、填塞'),
    },
  },
  resp: {
    any: words('呼吸、肺部、肺病'),
    subs: {
      copd: words('慢阻肺、COPD、AECOPD、GOLD'),
      asthma: words('哮喘、喘息、ICS'),
      infection: words('肺炎、社区获得性、呼吸道感染、CAP、流感'),
      pvd: words('肺栓塞、血栓、肺血管、CTEPH'),
      ild: words('间质性肺疾病、肺纤维、IPF、ILD'),
      tumor: words('肺结节、肺癌、NSCLC'),
      sleep: words('睡眠呼吸、OSA、CPAP'),
      rcc: words('呼吸危重症、机械通气、呼吸衰竭'),
    },
  },
  endo: {
    any: words('内分泌、糖尿病、甲状腺、肥胖'),
    subs: {
      diabetes: words('酮症、高血糖、高渗、低血糖、2型糖尿病、2 型糖尿病、糖尿病、胰岛素、司美、替尔泊肽、DKA、SGLT2'),
      thyroid: words('甲状腺、甲亢、甲减、甲状腺结节'),
      pit_adrenal: words('垂体、肾上腺、库欣、醛固酮、嗜铬细胞瘤'),
      bone: words('骨质疏松、甲状旁腺、高钙、维生素D'),
      obesity: words('肥胖、代谢综合征、高尿酸、脂肪肝'),
      gonad: words('性腺、多囊卵巢、绝经、卵巢早衰'),
    },
  },
  obgyn: {
    any: words('妇产、产科、妇科、孕产、妊娠、胎儿'),
    subs: {
      gyn: words('异位妊娠、宫外孕、附件、卵巢囊肿、子宫肌瘤、子宫腺肌、子宫内膜异位、异常子宫出血'),
      obs: words('妊娠期高血压、子痫、先兆子痫、产后出血、妊娠高血压、硫酸镁、宫缩乏力、缩宫素、早产'),
      repro: words('生殖医学、不孕、不育、试管婴儿、体外受精、辅助生殖、胚胎移植、促排卵'),
      mfm: words('产检、胎儿、唐筛、新生儿、母胎医学、高危妊娠、胎儿生长受限、双胎、产前诊断、FGR、胎儿医学、胎儿超声'),
    },
  },
  peds: {
    any: words('儿科、儿童、新生儿、婴儿'),
    subs: {
      neonate: words('新生儿、早产儿、新生儿黄疸、新生儿败血症'),
      resp: words('喘息、儿童哮喘、毛细支气管炎、儿童肺炎'),
      infect: words('发热婴儿、新生儿发热、儿童感染、川崎'),
      gi_nutr: words('脱水、补液、腹泻、儿童腹泻、营养不良'),
      cardio_renal: words('先心病、儿童肾病、肾病综合征'),
      neuro_dev: words('儿童癫痫、自闭症、多动症、发育迟缓'),
      endo_gen: words('儿童糖尿病、矮小、遗传代谢'),
      heme_onc: words('儿童白血病、儿童淋巴瘤、ITP'),
    },
  },
  neuro: {
    any: words('神经、卒中、癫痫、脑卒中、脑出血、脑梗、脑膜'),
    subs: {
      cvd: words('缺血性卒中、溶栓、取栓、脑梗死、TIA、短暂性脑缺血、脑出血、颅内出血、卒中、脑梗'),
      epilepsy: words('癫痫、发作、癫痫持续状态'),
      movement: words('帕金森、运动障碍、肌张力障碍、DBS'),
      cognition: words('痴呆、阿尔茨海默、认知障碍、MCI'),
      neuroimmune: words('多发性硬化、NMOSD、自身免疫性脑炎、重症肌无力'),
      nmd: words('ALS、肌营养不良、周围神经病、吉兰巴雷'),
      headache: words('头痛、偏头痛、脑膜瘤、眩晕'),
      neurocrit: words('神经重症、颅内压、脑膜炎、脑炎'),
    },
  },
};

/** Words in the names of subspecialties that are too general for finding news. */
export const STOP_WORDS: readonly string[] = words('技术、安全、综合、管理、急症、内容、动态、长期、疾病、治疗');
