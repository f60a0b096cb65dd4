/*
 * Holds the vocabulary for reading a patient's values from text: how units are spelled, and for
 * each parameter its names, its plausible range and its units. The two tables are joined by the
 * keys of `UNITS`, which `unit` and `others` refer to. Blanks part the entries, so a blank inside
 * a pattern must be written as `\\s`, and a literal plus needs escaping, as in `ck\\+`. Lookaheads
 * keep a unit from matching the start of a word: `万(?!古)` doesn't match in 万古霉素 (vancomycin).
 */
import type { Bounds } from '#/bedside/numbers/decimal';

/** What doctors write behind a value. In small letters, parted by blanks; each may be a pattern's source. */
export const UNITS = {
  mmol: 'mmol/l mmol mmoi/l meq/l',
  umol: '[uμ]mol/l [uμ]mol [uμ]m',
  mgdl: 'mg/dl',
  gl: 'g/l 克/升',
  gdl: 'g/dl',
  gram: 'g 克',
  kilo: 'kg(?:/[a-z\\d]+)* 公斤 千克 斤',
  cells: '[×x*]\\s?10\\S{0,2}?9\\s?(?:/l)? 10[\\^*]?9/l',
  perUl: '(?:个|cells)?/(?:[uμ]l|mm3)',
  tenThousand: '万(?!古)',
  rate: '次?/(?:分钟?|min) 次每分钟? 次 bpm',
  mmhg: 'mmhg 毫米汞柱',
  kpa: 'kpa',
  cmh2o: 'cmh2o',
  celsius: '°c 度(?!洛) c',
  percent: '% 个点',
  points: '分(?![析泌娩级期次型])',
  litres: 'l/min 升/分钟? l 升(?!不)',
  mlMin: 'ml/min(?:/1\\.73\\s?m2)?',
  ml: 'ml 毫升',
  pgMl: 'pg/ml ng/l',
  ms: 'ms 毫秒',
  cm: 'cm 厘米',
  mm: 'mm 毫米',
  metres: 'm 米(?!力)',
} as const;
/**
 * Ties each row of `PARAM_NAMES` to a spelling list: a `unit` or a key of `others` that `UNITS`
 * lacks doesn't compile, so a new unit is added there first. Units of one quantity at different
 * scales are separate keys, because each needs its own factor: for `hb`, 12 `gdl` times 10 are 120
 * `gl`.
 */
export type Unit = keyof typeof UNITS;

/** What doctors call a value, and in which units they give it. */
export type ParamName = {
  /** In small letters, parted by blanks. */
  names: string;
  /** What the patient can have, in the app's unit. */
  bounds: Bounds;
  /** The app's one. */
  unit?: Unit;
  /** Other units, and what turns them into the app's one. */
  others?: Readonly<Partial<Record<Unit, number>>>;
  /** It is usually given with a decimal. */
  hasDecimals?: true;
};

/**
 * Factors that turn counts per microlitre into the app's 10⁹ per litre, shared by `plt` and `wbc`.
 * One cell per μl is 10⁶ per litre, hence 0.001. 万 is ten thousand per μl, hence 10. Platelets of
 * 150000/μl and of 15万 both become 150. The bounds apply after this step: 150000 itself would be
 * far above the 2000 allowed for `plt`.
 */
const CELL_COUNTS = { perUl: 0.001, tenThousand: 10 };

/** By parameter, everything that the tools take besides who the patient is. */
export const PARAM_NAMES = {
  sbp: {
    names: '血压 bp nibp abp 收缩压 高压 sbp 收缩压/舒张压 高压/低压 sbp/dbp',
    bounds: [30, 300],
    unit: 'mmhg',
    others: { kpa: 7.5 },
  },
  dbp: { names: '舒张压 低压 dbp', bounds: [10, 200], unit: 'mmhg', others: { kpa: 7.5 } },
  map: { names: '平均动脉压 平均压 map', bounds: [20, 250], unit: 'mmhg' },
  hr: { names: '心率 心室率 室率 心律 心跳 脉搏 脉率 hr', bounds: [10, 300], unit: 'rate' },
  rr: { names: '呼吸频率 呼吸 rr', bounds: [2, 100], unit: 'rate' },
  temp: {
    names: '体温 肛温 腋温 耳温 额温 发热 发烧 高热 高烧 低热 低烧 烧 temp t',
    bounds: [25, 45],
    unit: 'celsius',
    hasDecimals: true,
  },
  spo2: {
    names:
      '经皮血氧饱和度 经皮血氧 血氧饱和度 氧饱和度 氧饱和 氧饱 饱和度 指脉氧 脉氧 指氧 指血氧 血氧 氧合 spo2 so2 sao2 spo sat',
    bounds: [30, 100],
    unit: 'percent',
  },
  fio2: { names: '吸入氧浓度 氧浓度 吸氧 给氧 fio2', bounds: [21, 100], unit: 'percent', others: { litres: 0 } },
  gcs: { names: 'gcs 格拉斯哥 昏迷评分', bounds: [3, 15], unit: 'points' },
  nihss: { names: 'nihss', bounds: [0, 42], unit: 'points' },

  ph: { names: 'ph 酸碱度', bounds: [6.5, 8], hasDecimals: true },
  paco2: { names: '二氧化碳分压 paco2 pco2', bounds: [5, 200], unit: 'mmhg', others: { kpa: 7.5 } },
  pao2: { names: '氧分压 血氧分压 pao2 po2', bounds: [10, 700], unit: 'mmhg', others: { kpa: 7.5 } },
  hco3: { names: '碳酸氢根 碳酸氢盐 hco3 chco3', bounds: [1, 60], unit: 'mmol', hasDecimals: true },
  lactate: {
    names: '乳酸 lactate lac clac',
    bounds: [0.1, 40],
    unit: 'mmol',
    others: { mgdl: 0.111 },
    hasDecimals: true,
  },
  na: { names: '血钠 血清钠 钠离子 钠 低钠血症 高钠血症 na cna', bounds: [90, 200], unit: 'mmol' },
  k: {
    names: '血钾 血清钾 血甲 血加 钾离子 钾 低钾血症 高钾血症 k ck\\+',
    bounds: [1.1, 12],
    unit: 'mmol',
    hasDecimals: true,
  },
  cl: { names: '血氯 氯离子 氯 cl ccl', bounds: [50, 160], unit: 'mmol' },

  a1c: { names: '糖化血红蛋白 糖化 hba1c a1c', bounds: [3, 20], unit: 'percent', hasDecimals: true },
  glu: {
    names: '血糖 微量血糖 指血 雪糖 葡萄糖 空腹 餐前 餐后 糖 glu bg cglu',
    bounds: [0.5, 80],
    unit: 'mmol',
    others: { mgdl: 1 / 18 },
    hasDecimals: true,
  },
  ketone: { names: '血酮体 血酮 酮体 β羟丁酸', bounds: [0, 15], unit: 'mmol', hasDecimals: true },
  urea: { names: '尿素氮 尿素 bun urea', bounds: [0.3, 100], unit: 'mmol', others: { mgdl: 0.357 }, hasDecimals: true },
  egfr: { names: 'egfr gfr 肾小球滤过率', bounds: [1, 200], unit: 'mlMin', others: { ml: 1 } },
  crcl: { names: '肌酐清除率 清除率 crcl ccr', bounds: [1, 250], unit: 'mlMin', others: { ml: 1 } },
  cr: { names: '肌酐 血肌酐 肌肝 crea scr cr', bounds: [10, 3000], unit: 'umol', others: { mgdl: 88.4 } },
  bili: { names: '总胆红素 胆红素 tbil tsb', bounds: [1, 1000], unit: 'umol', others: { mgdl: 17.1 } },
  alb: { names: '白蛋白 alb', bounds: [5, 60], unit: 'gl', others: { gdl: 10 } },
  ldl: {
    names: '低密度脂蛋白胆固醇 低密度脂蛋白 低密度 ldl-c ldl',
    bounds: [0.1, 20],
    unit: 'mmol',
    others: { mgdl: 1 / 38.67 },
    hasDecimals: true,
  },
  ntprobnp: {
    names: 'nt-probnp ntprobnp pro-bnp probnp 脑钠肽前体 钠尿肽前体',
    bounds: [1, 100000],
    unit: 'pgMl',
  },

  hb: { names: '血红蛋白 血色素 hgb hb cthb thb', bounds: [10, 250], unit: 'gl', others: { gdl: 10, gram: 10 } },
  hct: { names: '红细胞压积 红细胞比容 红细胞比积 hct', bounds: [5, 80], unit: 'percent' },
  plt: { names: '血小板 plt', bounds: [0, 2000], unit: 'cells', others: CELL_COUNTS },
  wbc: { names: '白细胞 白血球 wbc', bounds: [0.1, 1000], unit: 'cells', others: CELL_COUNTS, hasDecimals: true },
  inr: { names: 'pt-inr inr 国际标准化比值 国际标准化比率', bounds: [0.5, 30], hasDecimals: true },

  lvef: { names: '射血分数 lvef ef', bounds: [5, 90], unit: 'percent' },
  qt: { names: 'qt', bounds: [200, 800], unit: 'ms' },
  qtc: { names: 'qtcf qtcb qtc', bounds: [200, 800], unit: 'ms' },
  fev1: { names: 'fev1', bounds: [10, 150], unit: 'percent' },
  pplat: { names: '平台压 pplat', bounds: [5, 80], unit: 'cmh2o' },
  peep: { names: 'peep', bounds: [0, 40], unit: 'cmh2o' },
  vt: { names: '潮气量 vt', bounds: [50, 1500], unit: 'ml' },
  tbsa: { names: '烧伤面积 烧伤 烫伤 tbsa', bounds: [1, 100], unit: 'percent' },
  crl: { names: '头臀长 crl', bounds: [2, 100], unit: 'mm', others: { cm: 10 } },
  height: { names: '身高 height', bounds: [30, 230], unit: 'cm', others: { metres: 100 } },
} as const satisfies Record<string, ParamName>;
/**
 * Grows with the table, since `satisfies` checks the rows but keeps their exact keys. With a plain
 * `Record<string, ParamName>` annotation this would be just `string`, and a misspelled parameter
 * would compile. `age`, `weight` and `ga` have no row and so are not part of it. The rows keep
 * their exact shapes too: `ph` and `inr` have no `unit`, so code that reads `unit` for any `Param`
 * must first view the row as a `ParamName`.
 */
export type Param = keyof typeof PARAM_NAMES;
