/** A patient parameter as the app keeps it, and the ways in which a form may ask for just that. */
export type Quantity = {
  /** What a label may call it. Case, blanks and small digits don't count. */
  names: readonly string[];
  /** Spellings of its one unit; "" where it is so seldom given in another that a field need not say it. */
  units: readonly string[];
};

const quantity = (names: string, ...units: string[]): Quantity => ({ names: names.split('|'), units });

const PER_MINUTE = ['次/分', '次/min', '/min', 'bpm', ''];
/** For ions of one charge the two are the same number. */
const ION = ['mmol/L', 'mEq/L', ''];
const CELLS = ['×10⁹/L', '10⁹/L', '×10³/µL'];
const POINTS = ['分', ''];

/** By parameter key. A parameter that is not here fills nothing: nobody knows its unit. */
export const QUANTITIES: ReadonlyMap<string, Quantity> = new Map(
  Object.entries({
    age: quantity('年龄|age', '岁', 'y', 'years', ''),
    weight: quantity('体重|weight', 'kg'),
    height: quantity('身高|height', 'cm'),

    hr: quantity('心率|脉搏|heart rate|pulse|HR', ...PER_MINUTE),
    rr: quantity('呼吸频率|呼吸频率 f|呼吸|respiratory rate|RR', ...PER_MINUTE),
    sbp: quantity('收缩压|systolic BP|SBP', 'mmHg', ''),
    dbp: quantity('舒张压|diastolic BP|DBP', 'mmHg', ''),
    map: quantity('平均动脉压|mean arterial pressure|MAP', 'mmHg'),
    temp: quantity('体温|temperature', '℃'),
    spo2: quantity('血氧饱和度|SpO₂|SaO₂', '%', ''),
    fio2: quantity('吸入氧浓度|FiO₂', '%', 'fraction (0–1) or %', 'fraction or %'),
    gcs: quantity('GCS|Glasgow Coma Scale', ...POINTS),
    nihss: quantity('NIHSS', ...POINTS),
    uop: quantity('尿量', 'mL/h'),

    ph: quantity('pH', ''),
    pao2: quantity('氧分压|PaO₂', 'mmHg'),
    paco2: quantity('二氧化碳分压|PaCO₂', 'mmHg'),
    hco3: quantity('碳酸氢根|碳酸氢盐|bicarbonate|HCO₃⁻', ...ION),
    lactate: quantity('乳酸|lactate', 'mmol/L'),
    na: quantity('钠|sodium|Na⁺', ...ION),
    k: quantity('钾|potassium|K⁺', ...ION),
    cl: quantity('氯|chloride|Cl⁻', ...ION),

    glu: quantity('血糖|葡萄糖|glucose', 'mmol/L'),
    a1c: quantity('糖化血红蛋白|HbA1c', '%'),
    ketone: quantity('血酮', 'mmol/L'),
    urea: quantity('尿素|urea', 'mmol/L'),
    cr: quantity('肌酐|creatinine|Scr', 'µmol/L'),
    egfr: quantity('eGFR', 'mL/min/1.73m²'),
    crcl: quantity('肌酐清除率|CrCl|CrCl / eGFR', 'mL/min'),
    bili: quantity('总胆红素|胆红素|bilirubin', 'µmol/L'),
    alb: quantity('白蛋白|albumin', 'g/L'),
    ldl: quantity('LDL-C', 'mmol/L'),
    ntprobnp: quantity('NT-proBNP', 'pg/mL', 'ng/L', 'ng/L (pg/mL)'),

    hb: quantity('血红蛋白|haemoglobin|hemoglobin|Hb', 'g/L'),
    hct: quantity('红细胞压积|Hct', '%'),
    plt: quantity('血小板|血小板计数|platelets|platelet count|PLT', ...CELLS),
    wbc: quantity('白细胞|白细胞计数|WBC', ...CELLS),
    inr: quantity('INR|PT-INR|INR(或 PT 比值)', ''),

    lvef: quantity('左室射血分数|LVEF', '%'),
    ef: quantity('左室射血分数|LVEF', '%'),
    qt: quantity('QT 间期|QT', 'ms'),
    fev1: quantity('FEV1 占预计值%', '%'),
    pplat: quantity('平台压|Pplat', 'cmH₂O'),
    peep: quantity('PEEP', 'cmH₂O'),
    vt: quantity('潮气量|tidal volume|Vt', 'mL'),
    tbsa: quantity('烧伤面积|%TBSA', '%'),
    ga: quantity('孕周|临床孕周', '周'),
    crl: quantity('头臀长|CRL', 'mm'),
  }),
);

/** Words around a name that leave it the patient's present value. "尿", "空腹", "基线" or "目标" don't. */
export const NEUTRAL_WORDS: readonly string[] =
  '当前 实测 实际 核心 动脉 血清 血浆 血 评分 总分 serum plasma blood measured optional'.split(' ');

/**
 * Fields that bear a parameter's key and mean something else, by tool. Their labels keep most of them out as well;
 * they stand here so that no rewording lets them in.
 */
export const OTHER_MEANINGS: ReadonlyMap<string, readonly string[]> = new Map(
  Object.entries({
    urine_anion_gap: ['na', 'k', 'cl'],
    stool_osm_gap: ['na', 'k'],
    urine_osm_gap: ['urea'],
    upcr: ['cr'],
    osi: ['map'],
    oxygenation_index: ['map'],
    eos_kaiser: ['temp'],
    rectal_mri_report: ['height'],
    distal_radius_wrist: ['vt'],
    // A select decides the unit of these.
    icu_glucose: ['glu', 'glucose'],
    remnant_chol: ['ldl'],
    peds_weight: ['age'],
    peld: ['age'],
  }),
);
