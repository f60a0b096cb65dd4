/**
 * Holds the signs and the syndromes behind the syndrome search. The routes in `tools.ts` search
 * the terms by text, then compare the chosen ids with the frequent signs of each syndrome. The ids
 * link the two lists, so an id must be changed in both at once. Synonyms form one text with blanks
 * between them, and are searched together with the id and the names.
 */
export type Term = { id: string; zh: string; en: string; synonyms?: string };

/** A few signs of the Human Phenotype Ontology (HPO), enough to try the search for syndromes. */
export const TERMS: readonly Term[] = [
  { id: 'HP:0001250', zh: '癫痫发作', en: 'Seizure', synonyms: '癫痫 抽搐' },
  { id: 'HP:0001263', zh: '全面性发育迟缓', en: 'Global developmental delay', synonyms: '发育落后' },
  { id: 'HP:0001249', zh: '智力障碍', en: 'Intellectual disability', synonyms: '智力低下' },
  { id: 'HP:0001252', zh: '肌张力减低', en: 'Hypotonia', synonyms: '肌张力低下' },
  { id: 'HP:0004322', zh: '身材矮小', en: 'Short stature', synonyms: '矮小症' },
  { id: 'HP:0000582', zh: '睑裂上斜', en: 'Upslanted palpebral fissure' },
  { id: 'HP:0000286', zh: '内眦赘皮', en: 'Epicanthus' },
  { id: 'HP:0000954', zh: '单一掌横纹', en: 'Single transverse palmar crease', synonyms: '通贯掌' },
  { id: 'HP:0001519', zh: '不成比例的高身材', en: 'Disproportionate tall stature', synonyms: '瘦高' },
  { id: 'HP:0001166', zh: '蜘蛛样指', en: 'Arachnodactyly', synonyms: '蜘蛛指' },
  { id: 'HP:0001083', zh: '晶状体异位', en: 'Ectopia lentis', synonyms: '晶状体脱位' },
  { id: 'HP:0002616', zh: '主动脉根部瘤', en: 'Aortic root aneurysm', synonyms: '主动脉根部扩张' },
  { id: 'HP:0001634', zh: '二尖瓣脱垂', en: 'Mitral valve prolapse' },
  { id: 'HP:0002650', zh: '脊柱侧弯', en: 'Scoliosis', synonyms: '脊柱侧凸' },
  { id: 'HP:0000465', zh: '蹼颈', en: 'Webbed neck', synonyms: '颈蹼' },
  { id: 'HP:0001004', zh: '淋巴水肿', en: 'Lymphedema' },
  { id: 'HP:0001680', zh: '主动脉缩窄', en: 'Coarctation of aorta' },
  { id: 'HP:0000786', zh: '原发性闭经', en: 'Primary amenorrhea' },
  { id: 'HP:0000957', zh: '牛奶咖啡斑', en: 'Cafe-au-lait spot', synonyms: '咖啡牛奶斑' },
  { id: 'HP:0000997', zh: '腋窝雀斑', en: 'Axillary freckling' },
  { id: 'HP:0009737', zh: 'Lisch 结节', en: 'Lisch nodules', synonyms: '虹膜错构瘤' },
  { id: 'HP:0009729', zh: '心脏横纹肌瘤', en: 'Cardiac rhabdomyoma' },
];

type Syndrome = {
  /**
   * A short name of its own, not an HPO id. The reply to a match passes it on.
   */
  id: string;
  zh: string;
  en: string;
  overview: string;
  /** Ids of the signs that many patients with this syndrome have. */
  frequent: readonly string[];
  /**
   * The reply shows these under one category for examinations and history, so an entry such as
   * "家族史" may stand beside a test.
   */
  workup: readonly string[];
  /**
   * Ends the address of the syndrome's page at Orphanet. It is required, because each match has
   * that link.
   */
  orpha: number;
  /**
   * Without this number, as for Turner syndrome, a match has no link to OMIM.
   */
  omim?: number;
};

/**
 * Syndromes may share signs: HP:0002650 is frequent in both Marfan syndrome and neurofibromatosis.
 * The length of `frequent` affects the score: for that sign alone, the first gets 1 / 6 and the
 * second 1 / 4. List a sign only once per syndrome, since a duplicate would be counted twice.
 * Every term above is frequent in at least one syndrome, so any of them finds a match.
 */
export const SYNDROMES: readonly Syndrome[] = [
  {
    id: 'down',
    zh: '唐氏综合征',
    en: 'Down syndrome',
    overview: '21 号染色体三体所致，智力障碍、特殊面容与先天性心脏病常见。',
    frequent: ['HP:0001249', 'HP:0001252', 'HP:0000582', 'HP:0000286', 'HP:0000954', 'HP:0004322'],
    workup: ['染色体核型', '心脏超声', '甲状腺功能'],
    orpha: 870,
    omim: 190685,
  },
  {
    id: 'marfan',
    zh: '马方综合征',
    en: 'Marfan syndrome',
    overview: 'FBN1 相关结缔组织病，累及骨骼、眼与主动脉。',
    frequent: ['HP:0001519', 'HP:0001166', 'HP:0001083', 'HP:0002616', 'HP:0001634', 'HP:0002650'],
    workup: ['心脏超声（主动脉根部）', '裂隙灯检查', '家族史'],
    orpha: 558,
    omim: 154700,
  },
  {
    id: 'turner',
    zh: '特纳综合征',
    en: 'Turner syndrome',
    overview: '女性 X 染色体全部或部分缺失，身材矮小与卵巢功能不全常见。',
    frequent: ['HP:0004322', 'HP:0000465', 'HP:0001004', 'HP:0001680', 'HP:0000786'],
    workup: ['染色体核型', '心脏超声与主动脉影像', '性激素'],
    orpha: 881,
  },
  {
    id: 'nf1',
    zh: '神经纤维瘤病 1 型',
    en: 'Neurofibromatosis type 1',
    overview: 'NF1 相关，皮肤、眼与神经系统多系统受累。',
    frequent: ['HP:0000957', 'HP:0000997', 'HP:0009737', 'HP:0002650'],
    workup: ['全身皮肤检查', '眼科检查', '家族史'],
    orpha: 636,
    omim: 162200,
  },
  {
    id: 'tsc',
    zh: '结节性硬化症',
    en: 'Tuberous sclerosis complex',
    overview: 'TSC1 或 TSC2 相关，脑、皮肤、心、肾多发错构瘤。',
    frequent: ['HP:0001250', 'HP:0001249', 'HP:0009729', 'HP:0001263'],
    workup: ['头颅 MRI', '皮肤 Wood 灯检查', '肾脏影像'],
    orpha: 805,
    omim: 191100,
  },
];
