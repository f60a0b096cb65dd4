import { allInAnyOrder } from './allInAnyOrder';

const anyOf = (...signs: readonly (string | RegExp)[]): RegExp =>
  new RegExp(signs.map(sign => (typeof sign === 'string' ? sign : sign.source)).join('|'));

const SWELLING = '[唇嘴脸舌].{0,2}肿|喉[头咙]?[水肿紧]|风团|荨麻疹';
const SWALLOWED = '[吃喝食服打输用][了完过]|[吃喝食服打输用](?=[^，。；]{1,8}后)';
const ALLERGEN = '花生|坚果|[虾蟹鱼蛋奶]|海鲜|芒果|霉素|头孢|西林|沙星|疫苗|麻药|造影剂|抗生素';
/** A possible allergen that was taken: "打了头孢" (got cephalosporin). "用什么抗生素" (which antibiotic?) is excluded. */
const TAKEN = `(?:${SWALLOWED})[^，。；什哪]{0,4}(?:${ALLERGEN})`;

const PREGNANT = '(?:孕|妊娠)';
const MOTHER = '(?:孕|妊娠|产后)';
const ONE_SIDE = '(?:一侧|[左右单]侧?)';
/** Signs of another cause than a thrombosis: heart failure swells both legs, and an infected leg is hot and red. */
const BOTH_LEGS_OR_INFLAMED = '(?:双|两[腿下侧]|热|水泡|红肿)';

/**
 * Signs and test results that point to a pathway if the question doesn't name the disease. If several rows match, the
 * first one ranks highest: a swollen, painful and numb leg finds `compartment_syndrome` before `dvt_dx`. Everyday words
 * are replaced by medical terms before the search, so the patterns need only the medical terms.
 */
export const PATHWAY_SIGNS: Readonly<Record<string, RegExp>> = {
  anaphylaxis: anyOf(
    `(?:过敏|[蜂蜇蛰]|${TAKEN}).*(?:${SWELLING}|喘|血压|呼吸(?!停)|休克|肾上腺素)`,
    `(?:${SWELLING}).*(?:过敏|呼吸困难|血压|${TAKEN})`,
    `(?:头孢|青霉素|造影剂?|增强).*(?:${SWELLING}|皮?疹|休克|血压)`,
    '皮疹.*(?:头孢|青霉素|呼吸困难|血压)',
    '肾上腺素.*过敏',
    '血压.*(?:全身.{0,2}疹|荨麻疹|风团)',
  ),
  afe: allInAnyOrder('破膜|分娩|产程|剖宫产', '突[然发].*(?:呼吸困难|血压|抽搐)'),
  hyperk: /T\s?波[^，。]{0,3}[高尖]|尖[^，。]{0,2}T\s?波/,
  aortic_dissection: anyOf('撕裂样', '两臂血压|左右[手臂上肢]*血压|血压\\s*左右', '突[然发].*胸背.{0,2}痛'),
  hellp_syndrome: allInAnyOrder(MOTHER, '血小板', '转氨酶[升高\\s\\d]|A[LS]T\\s*\\d|溶血|上腹'),
  abruption: allInAnyOrder(PREGNANT, '(?<!小)板|硬', '出血|见红|腹痛|胎心'),
  eclampsia: anyOf(
    `${MOTHER}.*血压(?:高|\\s*(?:1[6-9]|2\\d)\\d)`,
    `${MOTHER}.*抽搐`,
    `${MOTHER}.*头痛.*(?:眼花|模糊)`,
    // Magnesium sulphate (硫酸镁) suggests eclampsia, but not with contractions (宫缩): then it is given for the child.
    `^(?!.*(?:宫缩|早产|保胎)).*${MOTHER}.*硫酸镁`,
  ),
  ectopic: anyOf(
    '停经.*(?:腹痛|出血|孕囊|没囊|晕)',
    '(?:腹痛|出血).*停经',
    `${PREGNANT}\\s*(?:[4-9]|1[0-2])\\s*(?:\\+\\d\\s*)?周.*(?:出血|腹痛)`,
  ),
  pph: allInAnyOrder('产后', '湿透|宫缩乏力|子宫软|血块|出血(?:止不住|不止|多)'),
  preterm_labor: anyOf(
    // "孕 39 周，见红" (39 weeks, bloody discharge) is excluded, because a birth after 37 weeks isn't preterm.
    `^(?!.*${PREGNANT}\\s*(?:3[7-9]|4\\d)).*(?:见红|保胎)`,
    `^(?=.*${PREGNANT}\\s*(?:2\\d|3[0-6])\\D).*(?:宫缩|破膜|宫颈开)`,
  ),
  pid: allInAnyOrder('下腹痛|小腹痛', '白带|分泌物'),
  ovarian_torsion: allInAnyOrder('(?:卵巢|附件)囊肿', '剧痛|腹痛'),
  nec_fasc: anyOf('捻发|血疱', allInAnyOrder('皮肤|[腿手臂脚]', '发黑|水[泡疱]', '剧痛|痛得', '发热')),
  tss: /卫生棉/,
  febrile_sz: allInAnyOrder('抽搐|惊厥', '发热'),
  hsv_encephalitis: allInAnyOrder('发热', '颞叶|胡言乱语|[精行][神为]异常'),
  meningitis: allInAnyOrder('发热', '头痛', '颈(?:项|部)?(?:强|抵抗)|脖子[硬僵]|瘀点'),
  sah: /雷击样|突[然发].{0,4}剧烈头痛|最[痛剧].*头痛|头痛.*最痛|炸裂样|爆炸样/,
  tia_abcd2: /一过性.*(?:无力|失语|麻木|黑矇)/,
  myasthenic_crisis: allInAnyOrder('眼[睑皮]下垂|复视', '吞咽|呼吸困难'),
  gbs: /腱反射(?:消失|没有|引不出)|(?:麻|无力).*从[脚下腿]\S{0,2}[往向]上/,
  wernicke: allInAnyOrder('喝酒|饮酒|酗酒|酒精', '走路不稳|共济失调', '眼'),
  serotonin_syn: allInAnyOrder('SSRI|曲马多|舍曲林|氟西汀|帕罗西汀|利奈唑胺', '抖|震颤|阵挛', '热|汗'),
  nms: allInAnyOrder('帕金森|抗精神病药|氟哌啶醇|奥氮平|利培酮|氯氮平', '热', '僵'),
  last_tox: allInAnyOrder('[利罗布][多哌比]卡因|局麻|麻药', '抽搐|口周麻|金属味|耳鸣'),
  ich: /脑.*血肿/,
  stroke: anyOf(
    '失语|说不出话|(?:说话|言语|口齿|吐字)(?:不清|含糊)|大舌头',
    '(?:口角|嘴角?|脸)歪',
    '偏瘫|半身不遂|(?:半边|一侧|[左右单]侧|左边|右边).{0,4}(?:不能动|没力|无力|动不了)',
    'NIHSS|静脉溶栓',
  ),
  intussusception: /果酱样/,
  kawasaki: allInAnyOrder('发热', '眼红|结膜充血', '唇|草莓舌|脱皮'),
  croup: /[像似]狗叫|狗叫样/,
  neonatal_jaundice: allInAnyOrder('新生儿|生后|出生|日龄|早产|宝宝|婴儿|满月', '黄疸|胆红素'),
  tamponade: allInAnyOrder('颈静脉怒张', '心音(?:遥远|低)|奇脉'),
  pericarditis: allInAnyOrder('胸痛', '前倾|摩擦音'),
  pneumothorax: allInAnyOrder('突[然发]|插管|穿刺', '胸痛|呼吸困难|气道压', '呼吸音(?:消失|低|减弱)'),
  boerhaave: allInAnyOrder('吐', '胸痛', '皮下气肿|纵隔气肿'),
  compartment_syndrome: anyOf(
    '被动牵拉',
    '(?:小腿|前臂).*剧痛.*(?:压|石膏)',
    allInAnyOrder('腿|前臂', '肿', '剧痛', '没知觉|麻'),
  ),
  pe_dx: anyOf('CTPA|D-?二聚体', '长途.*呼吸困难', `^(?=.*(?:呼吸困难|胸痛|胸闷)).*${ONE_SIDE}小?[下腿]肢?.{0,2}肿`),
  dvt_dx: anyOf(
    `^(?!.*${BOTH_LEGS_OR_INFLAMED}).*${ONE_SIDE}小?(?:腿|下肢).{0,2}肿`,
    `^(?!.*${BOTH_LEGS_OR_INFLAMED})(?!.*(?:胸闷|呼吸困难|憋)).*(?:腿|下肢).{0,2}肿`,
  ),
  acute_limb_ischemia: /[腿足脚肢].*(?:冰凉|无脉|没脉|摸不到脉)/,
  ahf: anyOf(
    '端坐|粉红色?泡沫|BNP',
    '憋醒.*(?:坐|湿啰音|肿)',
    // Excludes one swollen leg, as in "左小腿肿" (left calf), because it suggests an embolism and not heart failure.
    `(?:胸闷|呼吸困难)(?!.*${ONE_SIDE}小?腿).*(?:双\\S{0,3}|[腿脚])肿`,
  ),
  ards: /潮气量|平台压|(?:P\/F|氧合指数)\D{0,3}[12]?\d\d(?!\d)/,
  nste_acs: /肌钙蛋白|压榨[样性]?痛|GRACE/,
  cholangitis: allInAnyOrder('右?上腹痛', '黄疸', '寒战|发热'),
  appendicitis: anyOf('转移.{0,3}右下腹|麦氏点', '右下腹.*(?:反跳痛|压痛|发热|白细胞)'),
  acute_panc: /淀粉酶|脂肪酶/,
  bowel_obstruction: /不排[气便]|停止排[气便]/,
  sbp: allInAnyOrder('肝硬化|腹水', '发热|寒战', '腹痛|压痛'),
  hepatic_enceph: /血氨|扑翼|肝硬化.*(?:糊涂|嗜睡|昏睡|答非所问)/,
  c_diff: allInAnyOrder('抗生素|抗菌药', '腹泻|水样'),
  refeeding: allInAnyOrder('饿|禁食|厌食|营养不良', '磷'),
  testicular_torsion: allInAnyOrder('睾丸|蛋蛋|阴囊', '突[然发]|\\d\\s*(?:小时|分钟)', '痛'),
  fournier_gangrene: allInAnyOrder('阴囊|会阴', '发黑|恶臭|坏死'),
  priapism: /勃起.*(?:小时|不退|不软)/,
  renal_colic: allInAnyOrder('腰痛', '血尿|打滚'),
  pyelonephritis: allInAnyOrder('腰痛|肾区叩', '发热|寒战', '尿'),
  septic_arthritis: allInAnyOrder('膝|髋|踝|肘|关节', '红|肿', '发热'),
  cspine: allInAnyOrder('脖子|颈', '[摔撞坠]|车祸|外伤'),
  hypercalcemia: /(?:血钙|(?<![A-Za-z])CA[²⁺+]*)\s*(?:高达|为|到)?\s*[3-6](?!\d)/,
  rhabdomyolysis: /酱油|浓茶样尿|肌酸激酶|CK\s*\d{4}/,
  orbital_cellulitis: allInAnyOrder('眼', '突出|突眼', '发热'),
  peritonsillar_abscess: /扁桃体.*张(?:不开|口受限)/,
  epiglottitis: allInAnyOrder('喉咙?痛|咽痛', '流口水|流涎', '吞咽|前倾'),
  giant_cell_arteritis: allInAnyOrder('太阳穴|颞部', '咀嚼|视力'),
  chemical_eye_burn: allInAnyOrder('石灰|清洁剂|消毒液|[酸碱]', '[进入溅].{0,2}眼|眼[睛里]?[进入溅]'),
  crao: allInAnyOrder('突[然发]', '看不见|失明', '不痛|无痛|[一单]只?眼'),
  aacg: allInAnyOrder('眼', '胀痛|眼压', '虹|恶心|呕吐'),
  benzo_od: anyOf(
    allInAnyOrder('中毒|过量', '唑仑|西泮|唑吡坦|佐匹克隆|思诺思'),
    '苯二氮.*(?:呼吸抑制|血氧|昏睡|拮抗)',
  ),
  malaria: /打摆子|非洲.*发热/,
  opioid_od: anyOf(allInAnyOrder('吸毒|注射毒品', '瞳孔|呼吸'), allInAnyOrder('昏迷', '针尖')),
  organophosphate: allInAnyOrder('农药|瞳孔针尖|针尖样', '流口水|流涎|大汗|中毒'),
  status_epi: anyOf(
    '(?:抽搐|惊厥).*(?:安定|地西泮|咪达唑仑|没停|不停|停不)',
    // A seizure of at least five minutes, such as "惊厥5min". A seizure that has stopped is excluded.
    '(?:抽搐|惊厥).*(?:[5-9]|[1-9]\\d)\\s*(?:分钟|min)(?!.{0,3}(?:缓解|停了|好))',
  ),
  asthma_ex: anyOf('喘憋', allInAnyOrder('喘', '沙丁胺醇|哮鸣|雾化')),
  bronchiolitis: allInAnyOrder('(?<!\\d)(?:\\d|1\\d|2[0-3])\\s*个?月', '喘'),
  ped_dehydration: /水样便|口服补液|腹泻/,
  aki: anyOf('肌酐.*(?:从\\s*\\d+.*到|翻倍|一倍)', allInAnyOrder('少尿|无尿|尿少', '肌酐')),
  vertigo: /天旋地转|眼震/,
  svt: /窄\s?QRS/,
  vt_wct: /宽\s?QRS/,
  ct_head: anyOf('头.{0,3}(?:砸|撞|摔|磕)|(?:砸|撞|摔|磕).{0,3}头', '瞳孔.*外伤|外伤.*瞳孔'),
  tetanus_ppx: /生锈|钉子|铁钉/,
  syncope: /[晕昏]倒|晕过去/,
  dka: /烂苹果/,
  hypoglycemia: /胰岛素.{0,3}打多|中毒.*降糖药/,
  cap_dispo: anyOf('CURB', '肺.*实变', '咳.*发热.*湿啰音', allInAnyOrder('[脓黄]痰|铁锈', '发热')),
  sepsis_h1: allInAnyOrder('感染|发热|寒战', '休克|去甲|意识模糊|乳酸|血压\\s*[5-8]\\d(?!\\d)|血压[低掉]'),
  acute_urinary_retention: allInAnyOrder('前列腺', '无尿|[肚腹]胀|憋尿'),
};

type ValueSign = {
  name: string;
  /** The app suggests the pathway if the value is below `low`, or if it is `high` or above. */
  low?: number;
  high?: number;
  /** The key of the pathway. */
  key: string;
  /** True if the value is a vital sign. Its pathway ranks low, because many diseases change vital signs. */
  isVital?: boolean;
};

/** Values that alone point to a pathway. If several rows match, the first one ranks highest. */
export const PATHWAY_VALUES: readonly ValueSign[] = [
  { name: '血酮', high: 3, key: 'dka' },
  { name: '血糖', low: 3.9, key: 'hypoglycemia' },
  { name: '血糖', high: 33.3, key: 'hhs' },
  { name: '血糖', high: 13.9, key: 'dka' },
  { name: '钾|K', high: 6, key: 'hyperk' },
  { name: '钾|K', low: 3, key: 'hypokalemia' },
  { name: '钠|NA', low: 130, key: 'hyponatremia' },
  { name: '钠|NA', high: 150, key: 'hypernatremia' },
  { name: '血压', high: 180, key: 'htn_emergency', isVital: true },
  { name: '心率|HR', low: 45, key: 'bradycardia', isVital: true },
  { name: '心率|HR', high: 220, key: 'svt', isVital: true },
  { name: '体温', high: 41, key: 'heat_stroke', isVital: true },
];
