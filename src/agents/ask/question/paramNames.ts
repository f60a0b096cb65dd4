import type { Bounds } from '#/bedside/numbers/decimal';

/** What doctors call a value, and in which units they give it. All in small letters, with plain digits. */
export type ParamName = {
  /** Source of a pattern; each name begins with a character of its own. */
  names: string;
  /** What the patient can have, in the app's unit. */
  bounds: Bounds;
  /** Spellings of the app's unit. */
  units?: string;
  /** Other units, and what turns them into the app's one. */
  others?: Readonly<Record<string, number>>;
  /** It is usually given with a decimal. */
  hasDecimals?: true;
};

const MMOL = 'mmol/?l|meq/?l|mm';
const UMOL = '[uμ]mol/?l|[uμ]m';
const RATE = '次?/(?:分钟?|min)|次(?:每分钟?)?|bpm';
const MMHG = 'mmhg|毫米汞柱';
const G_L = 'g/l|克/升';
const CELLS = '[×x*]?\\s*10[\\^*]?9(?:/?l)?';
export const PERCENT = '%|个点';
const POINTS = '分';
const MG_DL = (factor: number) => ({ 'mg/dl': factor });
const KPA = { kpa: 7.5 };
const CELL_COUNTS = { '/[uμ]l|个/[uμ]l|/mm3': 0.001, 万: 10 };

/** The end of what is given as a salt: 氯化钾, 青霉素钠, 硝普钠. */
const IN_SALTS = '化酸素坦普氢辛林啶星松补排保缺含限降';

/** By parameter, everything that the tools take besides who the patient is. */
export const PARAM_NAMES = {
  sbp: {
    names: '收缩压/舒张压|高压/低压|sbp/dbp|收缩压|高压|sbp|血压|bp',
    bounds: [30, 300],
    units: MMHG,
    others: KPA,
  },
  dbp: { names: '舒张压|低压|dbp', bounds: [10, 200], units: MMHG, others: KPA },
  map: { names: '平均动脉压|平均压|map', bounds: [20, 250], units: MMHG },
  hr: { names: '室率|心率|心律(?![失不])|心跳|脉搏|脉率|hr', bounds: [10, 300], units: RATE },
  rr: { names: '呼吸频率|呼吸|rr', bounds: [2, 100], units: RATE },
  temp: {
    names: '体温|temp|肛温|腋温|耳温|额温|发热|高热|烧到|烧|(?<!白\\s?)t(?=[\\s:=]*$)',
    bounds: [25, 45],
    hasDecimals: true,
    units: '°c|度|c',
  },
  spo2: {
    names:
      '经皮血氧饱和度|经皮血氧|血氧饱和度|氧饱和度|氧饱和?|脉氧|指氧|(?<![白铁])饱和度|血氧(?!分压)|氧合(?!指数)|sp?o2|sao2|sat',
    bounds: [30, 100],
    units: PERCENT,
  },
  fio2: {
    names: '氧浓度|吸氧(?!后)|fio2',
    bounds: [21, 100],
    units: PERCENT,
    others: { 'l/min|l|升': 0 },
  },
  gcs: { names: 'gcs|格拉斯哥|昏迷评分', bounds: [3, 15], units: `/15|${POINTS}` },
  nihss: { names: 'nihss', bounds: [0, 42], units: POINTS },

  ph: { names: 'ph|酸碱度', bounds: [6.5, 8], hasDecimals: true },
  paco2: { names: '二氧化碳分压|pa?co2', bounds: [5, 200], units: MMHG, others: KPA },
  pao2: { names: '氧分压|pa?o2', bounds: [10, 700], units: MMHG, others: KPA },
  hco3: { names: '碳酸氢根|碳酸氢盐|hco3', bounds: [1, 60], hasDecimals: true, units: MMOL },
  lactate: { names: '乳酸|lactate|lac', bounds: [0.1, 40], hasDecimals: true, units: MMOL, others: MG_DL(0.111) },
  na: {
    names: `血钠|低钠(?:血症)?|高钠(?:血症)?|(?<![${IN_SALTS}])钠(?:离子)?(?!尿?肽)|na`,
    bounds: [90, 200],
    units: MMOL,
  },
  k: {
    names: `血钾|血[甲加](?![状功压])|低钾(?:血症)?|高钾(?:血症)?|(?<![${IN_SALTS}])钾(?:离子)?|k`,
    bounds: [1.1, 12],
    hasDecimals: true,
    units: MMOL,
  },
  cl: { names: '血氯|氯(?:离子)?(?=[\\s:=]*$)|cl', bounds: [50, 160], units: MMOL },

  a1c: { names: '糖化血红蛋白|糖化|hba1c|a1c', bounds: [3, 20], hasDecimals: true, units: PERCENT },
  glu: {
    names:
      '血糖|微量血糖|雪糖|(?<!%)葡萄糖(?!酸)|空腹(?=[\\s:=]*$)|餐[前后](?=[\\s:=]*$)|(?<![一-龥%]\\s?)糖(?=[\\s:=]*$)|glu|bg',
    bounds: [0.5, 80],
    hasDecimals: true,
    units: MMOL,
    others: MG_DL(1 / 18),
  },
  ketone: { names: '血酮体?|酮体|β羟丁酸', bounds: [0, 15], hasDecimals: true, units: MMOL },
  urea: { names: '尿素氮|尿素|bun|urea', bounds: [0.3, 100], hasDecimals: true, units: MMOL, others: MG_DL(0.357) },
  egfr: { names: 'egfr|gfr|肾小球滤过率', bounds: [1, 200], units: 'ml(?:/min)?(?:/1\\.73\\s*m2)?' },
  crcl: { names: '(?<!乳酸)清除率|crcl|ccr', bounds: [1, 250], units: 'ml(?:/min)?' },
  cr: { names: '肌酐|肌肝|crea|scr|cr', bounds: [10, 3000], units: UMOL, others: MG_DL(88.4) },
  bili: { names: '胆红素|tbil|tsb', bounds: [1, 1000], units: UMOL, others: MG_DL(17.1) },
  alb: { names: '白蛋白|alb', bounds: [5, 60], units: G_L, others: { 'g/dl': 10 } },
  ldl: {
    names: '低密度(?:脂蛋白(?:胆固醇)?)?|ldl(?:-c)?',
    bounds: [0.1, 20],
    hasDecimals: true,
    units: MMOL,
    others: MG_DL(1 / 38.67),
  },
  ntprobnp: { names: '(?:nt-?)?probnp|脑钠肽前体|钠尿肽前体', bounds: [1, 100000], units: 'pg/ml|ng/l' },

  hb: { names: '血红蛋白|血色素|hgb|(?<!o2)hb', bounds: [10, 250], units: G_L, others: { 'g/dl|克|g': 10 } },
  hct: { names: '红细胞压积|红细胞比[容积]|hct', bounds: [5, 80], units: PERCENT },
  plt: { names: '血小板|plt', bounds: [0, 2000], units: CELLS, others: CELL_COUNTS },
  wbc: { names: '白细胞|白血球|wbc', bounds: [0.1, 1000], hasDecimals: true, units: CELLS, others: CELL_COUNTS },
  inr: { names: 'inr|国际标准化比[值率]', bounds: [0.5, 30], hasDecimals: true },

  lvef: { names: '射血分数|lvef|ef', bounds: [5, 90], units: PERCENT },
  qt: { names: 'qt\\s?间期|qt', bounds: [200, 800], units: 'ms|毫秒' },
  qtc: { names: 'qtc[fb]?', bounds: [200, 800], units: 'ms|毫秒' },
  fev1: { names: 'fev1\\s?占预计值%?|fev1%?(?!/)', bounds: [10, 150], units: '%' },
  pplat: { names: '平台压|pplat', bounds: [5, 80], units: 'cmh2o' },
  peep: { names: 'peep', bounds: [0, 40], units: 'cmh2o' },
  vt: { names: '潮气量|vt', bounds: [50, 1500], units: 'ml(?!/)' },
  tbsa: { names: '烧伤面积|烧伤|烫伤|tbsa', bounds: [1, 100], units: PERCENT },
  crl: { names: '头臀长|crl', bounds: [2, 100], units: 'mm', others: { cm: 10 } },
  height: { names: '身高|height', bounds: [30, 230], units: 'cm|厘米', others: { 'm|米': 100 } },
} as const satisfies Record<string, ParamName>;
