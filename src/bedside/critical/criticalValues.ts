import { CRITICAL_POTASSIUM } from '#/tools/kit/potassium';

export type CriticalValue = {
  key: string;
  label: string;
  unit?: string;
  /** A value below this one is critical. */
  low?: number;
  /** This value and all higher ones need attention. */
  warnHigh?: number;
  /** This value and all higher ones are critical. */
  high?: number;
  lowNote?: string;
  highNote?: string;
  /** The limits that don't hold for children: all of them, or only the upper ones. */
  adultOnly?: 'all' | 'upper';
};

/** An alert about a value. `key` says which: "k" (potassium), "bp" (a mother's blood pressure), "infantFever". */
export type CriticalHit = {
  key: string;
  level: 'critical' | 'warn';
  text: string;
  /** True if the alert uses a limit that holds only for babies, unborn children or mothers. */
  isForMotherOrBaby?: true;
};

const GLUCOSES = [
  ['glu', '血糖'],
  ['fbg', '空腹血糖'],
  ['ppg', '餐后 2h 血糖'],
] as const;

export const CRITICAL_VALUES: readonly CriticalValue[] = [
  { key: 'k', label: 'K⁺', unit: 'mmol/L', ...CRITICAL_POTASSIUM, lowNote: '严重低钾', highNote: '严重高钾，查心电图' },
  { key: 'na', label: 'Na⁺', unit: 'mmol/L', low: 120, high: 160, lowNote: '严重低钠', highNote: '严重高钠' },
  ...GLUCOSES.map(([key, label]) => ({
    key,
    label,
    unit: 'mmol/L',
    low: 2.8,
    high: 22.2,
    lowNote: '低血糖',
    highNote: '极高血糖，排查 DKA/HHS',
  })),
  { key: 'ph', label: 'pH', low: 7.2, high: 7.6, lowNote: '严重酸中毒', highNote: '严重碱中毒' },
  { key: 'lactate', label: '乳酸', unit: 'mmol/L', warnHigh: 2, high: 4, highNote: '组织低灌注' },
  { key: 'pao2', label: 'PaO₂', unit: 'mmHg', low: 60, lowNote: '低氧血症' },
  { key: 'paco2', label: 'PaCO₂', unit: 'mmHg', low: 20, high: 70, lowNote: '严重低碳酸', highNote: 'CO₂ 潴留' },
  { key: 'spo2', label: 'SpO₂', unit: '%', low: 90, lowNote: '低氧' },
  {
    key: 'sbp',
    label: '收缩压',
    unit: 'mmHg',
    low: 90,
    warnHigh: 180,
    high: 220,
    lowNote: '低血压/休克可能',
    highNote: '血压极高',
    adultOnly: 'all',
  },
  { key: 'map', label: 'MAP', unit: 'mmHg', low: 65, lowNote: '灌注压不足', adultOnly: 'all' },
  {
    key: 'hr',
    label: '心率',
    unit: '次/分',
    low: 40,
    high: 150,
    lowNote: '严重心动过缓',
    highNote: '严重心动过速',
    adultOnly: 'upper',
  },
  {
    key: 'rr',
    label: '呼吸',
    unit: '次/分',
    low: 8,
    high: 30,
    lowNote: '呼吸过慢',
    highNote: '呼吸窘迫',
    adultOnly: 'upper',
  },
  { key: 'temp', label: '体温', unit: '℃', low: 35, warnHigh: 39.5, high: 41, lowNote: '低体温', highNote: '超高热' },
  { key: 'gcs', label: 'GCS', unit: '分', low: 9, lowNote: 'GCS ≤8，评估气道保护' },
  { key: 'hb', label: 'Hb', unit: 'g/L', low: 60, lowNote: '重度贫血' },
  { key: 'plt', label: 'PLT', unit: '×10⁹/L', low: 30, high: 1000, lowNote: '出血风险高', highNote: '血小板极高' },
  { key: 'wbc', label: 'WBC', unit: '×10⁹/L', low: 2, high: 30, lowNote: '白细胞极低', highNote: '白细胞极高' },
  { key: 'inr', label: 'INR', high: 4, highNote: '出血风险高' },
  { key: 'cr', label: '肌酐', unit: 'µmol/L', warnHigh: 442, high: 707, highNote: '肾功能严重受损' },
  // A typed QT is corrected for the heart rate before it is compared. A `qtc` is already corrected.
  { key: 'qt', label: 'QTc', unit: 'ms', warnHigh: 470, high: 500, highNote: '尖端扭转风险' },
  { key: 'qtc', label: 'QTc', unit: 'ms', warnHigh: 470, high: 500, highNote: '尖端扭转风险' },
];
