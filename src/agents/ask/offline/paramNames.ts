const PRESSURE = '血压|收缩压|S?BP';

/** What a question calls the values out of which most is computed; a renal function stands for its creatinine. */
export const PARAM_NAMES = {
  cr: '肌酐|Cr|eGFR|CrCl|GFR|清除率',
  k: '钾|K[⁺+]?',
  na: '钠|Na[⁺+]?',
  glu: '血糖|葡萄糖',
  hb: 'Hb|血红蛋白',
  plt: '血小板|PLT',
  inr: 'INR',
  lactate: '乳酸',
  sbp: PRESSURE,
  dbp: PRESSURE,
  map: PRESSURE,
  hr: '心率|脉搏|HR',
};
