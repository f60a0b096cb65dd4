/*
 * Finds vital signs, lab values, sex and clinical flags in Chinese free text and feeds them to
 * bedside calculators. runTools joins what the text gives with the patient's card, adds sex and an
 * assumed GCS as numbers, and sorts the suitable calculators into results, where all needed values
 * are known, and pending ones, where only some are. Numbers are read only from the text after the
 * patient's record, but sex and flags from the whole text. Apart from this, drugCardSeeds looks up
 * the articles for links in drug texts.
 */
import type { PatientValues, ToolCalc, ToolRun } from '#/core/agents/client/records';
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { ckdEpi2021, UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { isSuitableFor } from '#/workbench/scores/suitability';
import { allItems } from './knowledgeBase';

type Values = Record<string, number>;
/**
 * Says how serious a result is, not how large the number is: an eGFR of 20 has the level high.
 */
type Level = ToolCalc['level'];
type Outcome = { label: string; value: number; unit?: string; level: Level; lines?: [string, string][] };

/**
 * The needed values are keys of Values. runTools calls compute only when all of them are known, so
 * the defaults in the parameters below don't come into play there.
 */
type Tool = { key: string; name: string; neededValues: readonly string[]; compute: (values: Values) => Outcome };

/**
 * Names for the values that a pending calculator still lacks. A key without a label is shown as it
 * is.
 */
const LABELS: Readonly<Record<string, string>> = {
  age: '年龄',
  hr: '心率',
  sbp: '收缩压',
  dbp: '舒张压',
  rr: '呼吸',
  gcs: 'GCS',
  spo2: 'SpO₂',
  fio2: 'FiO₂',
  pao2: 'PaO₂',
  na: 'Na⁺',
  cl: 'Cl⁻',
  hco3: 'HCO₃⁻',
  glu: '血糖',
  urea: '尿素',
  cr: '肌酐',
  female: '性别',
};

/**
 * Levels are judged by the rounded value: heart rate 87 and pressure 125 give 0.696, which becomes
 * 0.7 and so warn.
 */
const round = (value: number, digits: number) => Number(value.toFixed(digits));
const countTrue = (...met: boolean[]) => met.filter(Boolean).length;

/**
 * Results and pending calculators keep the order of this list.
 */
const TOOLS: readonly Tool[] = [
  {
    key: 'shock_index',
    name: '休克指数',
    neededValues: ['hr', 'sbp'],
    compute({ hr = 0, sbp = 1 }) {
      const value = round(hr / sbp, 2);
      return { label: '休克指数', value, level: value >= 1 ? 'high' : value >= 0.7 ? 'warn' : 'ok' };
    },
  },
  {
    key: 'qsofa',
    name: 'qSOFA',
    neededValues: ['rr', 'sbp', 'gcs'],
    compute({ rr = 0, sbp = 0, gcs = 15 }) {
      // One point for each sign: rate 24, pressure 95 and GCS 15 give 2, which is high.
      const value = countTrue(rr >= 22, sbp <= 100, gcs < 15);
      return { label: 'qSOFA', value, unit: '分', level: value >= 2 ? 'high' : value === 1 ? 'info' : 'ok' };
    },
  },
  {
    key: 'curb65',
    name: 'CURB-65',
    neededValues: ['age', 'urea', 'rr', 'sbp', 'dbp', 'gcs'],
    compute({ age = 0, urea = 0, rr = 0, sbp = 0, dbp = 0, gcs = 15 }) {
      // Low systolic and low diastolic pressure share one point. Age 70, urea 8 and 85/55 with
      // normal breathing and GCS give 3, not 4.
      const value = countTrue(gcs < 15, urea > 7, rr >= 30, sbp < 90 || dbp <= 60, age >= 65);
      const level = value >= 3 ? 'high' : value === 2 ? 'warn' : 'ok';
      const signs = { lowPressure: sbp < 90, confusion: gcs < 15, fastBreathing: rr >= 30 };
      // A score up to 2 is passed on as ok, even though 2 itself has the level warn. A caution
      // that applies then turns ok into warn, so that a low score doesn't look harmless beside it.
      const cautions = emergencyCautions(value <= 2 ? 'ok' : level, signs).filter(({ when }) => when);
      const lines = cautions.map(({ text }): [string, string] => ['注意', text]);
      return { label: 'CURB-65', value, unit: '分', level: lines.length > 0 ? 'warn' : level, lines };
    },
  },
  {
    key: 'pf_ratio',
    name: '氧合指数',
    neededValues: ['pao2', 'fio2'],
    compute({ pao2 = 0, fio2 = 21 }) {
      // FiO₂ is a percentage from 21 to 100, not a fraction, hence the factor 100: 80 at 40 %
      // gives 200, which is warn.
      const value = Math.round((pao2 / fio2) * 100);
      const level = value <= 100 ? 'high' : value <= 300 ? 'warn' : 'ok';
      return { label: 'PaO₂/FiO₂', value, unit: 'mmHg', level };
    },
  },
  {
    key: 'rox',
    name: 'ROX 指数',
    neededValues: ['spo2', 'fio2', 'rr'],
    compute({ spo2 = 0, fio2 = 21, rr = 1 }) {
      const value = round((spo2 / fio2) * (100 / rr), 2);
      // Low saturation prevents ok even if the index is good enough: 88 % at FiO₂ 60 and rate 30
      // gives 4.89, but still warn.
      const level = value < 3.85 ? 'high' : value < 4.88 || spo2 < 90 ? 'warn' : 'ok';
      return { label: 'ROX', value, level, lines: spo2 < 90 ? [['注意', 'SpO₂ <90%：本比值此时不可靠']] : [] };
    },
  },
  {
    key: 'anion_gap',
    name: '阴离子间隙',
    neededValues: ['na', 'cl', 'hco3'],
    compute({ na = 0, cl = 0, hco3 = 0 }) {
      // Potassium is left out, which fits the limits 12 and 16. 140 − 100 − 24 gives 16, still
      // warn, because only values above 16 are high.
      const value = round(na - cl - hco3, 1);
      return { label: '阴离子间隙', value, unit: 'mmol/L', level: value > 16 ? 'high' : value > 12 ? 'warn' : 'ok' };
    },
  },
  {
    key: 'egfr',
    name: 'eGFR',
    neededValues: ['age', 'female', 'cr'],
    compute({ age = 0, female, cr = 1 }) {
      // Creatinine arrives in µmol/L, but the formula takes mg/dL.
      const value = round(ckdEpi2021({ mgdl: cr / UMOL_PER_MGDL, age, female: female === 1 }), 1);
      return {
        label: 'CKD-EPI 2021',
        value,
        unit: 'mL/min/1.73m²',
        level: value >= 60 ? 'ok' : value >= 30 ? 'warn' : 'high',
      };
    },
  },
  {
    key: 'osm',
    name: '血浆渗透压',
    neededValues: ['na', 'glu', 'urea'],
    compute({ na = 0, glu = 0, urea = 0 }) {
      // Glucose and urea must be in mmol/L, as there are no divisors for mg/dL. 2 × 150 + 15 + 10
      // gives 325, which is high.
      const value = round(2 * na + glu + urea, 1);
      const level = value >= 320 ? 'high' : value > 300 ? 'warn' : 'ok';
      return { label: '计算渗透压', value, unit: 'mOsm/kg', level, lines: [['算式', '2 × Na⁺ + 血糖 + 尿素']] };
    },
  },
];

const toolPath = (key: string) => `/linchuang/${key}`;

/** Knowledge articles to which the app's texts about drugs link. Each text is the beginning of a title. */
const DRUG_CARD_SEEDS = {
  'endo-t2dm-drugs': '二甲双胍与 eGFR',
  'cardio-hfref': '射血分数降低的心衰',
  'cardio-af-oac': '房颤抗凝',
};

export const drugCardSeeds = () =>
  Object.entries(DRUG_CARD_SEEDS).flatMap(([slug, titleStart]) => {
    // Searches at each call, because articles can be added or removed. A card without a listed
    // article is left out.
    const item = allItems().find(({ title }) => title.startsWith(titleStart));
    return item ? { id: item.id, slug, title: item.title } : [];
  });

/**
 * What may stand between a name and its number, such as "：约" or "降至": "血钾降至 2.9" gives 2.9. Any
 * other word there prevents a match.
 */
const FILLER = '(?:[\\s:：(（是为约↑↓]|[高低升降掉]?[达到至])*';

/** Skips an older value: 60 in "肌酐 60，今天 180" (today 180). But "血糖 2.1，现在 50% 葡萄糖" (now 50 % glucose) gives 2.1. */
const OLDER_VALUE = '(?:[\\d.]+[，,\\s]+(?:今天|现在)\\s*(?=[\\d.]+(?:[，。；？,?]|$)))?';

/** Excludes numbers that aren't the value: "血糖 2 小时" (2 hours), "体重 36 斤" (half kilograms), "肌酐 110 以下" (below 110). */
const NO_OTHER_UNIT = '(?!\\.?\\d|\\s*(?:小时|h\\b|天|斤|万|mg|以下))';

/** Matches a vital sign or lab value, but no drug: "维生素 K1" (vitamin K1), "氯化钾" (potassium chloride). */
const valuePattern = (letters: string, words: string, number = '(\\d+(?:\\.\\d+)?)') =>
  new RegExp(
    `(?:(?<![a-z]|[素维]\\s*)(?:${letters})|(?<![化酸素氢补])(?:${words}))${FILLER}${OLDER_VALUE}${number}${NO_OTHER_UNIT}`,
    'gi',
  );

/** For each value: the lowest and the highest possible number, and the words with which doctors write it. */
const VALUE_PATTERNS: readonly (readonly [key: string, low: number, high: number, pattern: RegExp])[] = [
  ['age', 0, 120, /(\d{1,3})\s*岁/g],
  ['weight', 0.3, 350, valuePattern('weight', '体重')],
  ['hr', 20, 300, valuePattern('HR|P', '心率|脉搏')],
  ['sbp', 30, 300, valuePattern('S?BP', '血压|收缩压')],
  ['dbp', 10, 200, valuePattern('BP', '血压', '\\d{2,3}\\s*/\\s*(\\d{2,3})')],
  ['dbp', 10, 200, valuePattern('DBP', '舒张压')],
  ['map', 20, 250, valuePattern('MAP', '平均动脉压')],
  ['rr', 3, 80, valuePattern('RR?', '呼吸(?:频率)?')],
  ['temp', 25, 45, valuePattern('T', '体温')],
  ['spo2', 30, 100, valuePattern('SpO[2₂]', '血氧(?:饱和度)?|氧饱和度|[脉指]氧')],
  ['fio2', 21, 100, valuePattern('FiO[2₂]', '吸入?氧浓度')],
  ['gcs', 3, 15, valuePattern('GCS', '昏迷评分')],
  ['lactate', 0.1, 40, valuePattern('Lac', '乳酸')],
  ['ph', 6.5, 8, valuePattern('pH', '酸碱度')],
  ['pao2', 10, 700, valuePattern('Pa?O[2₂]', '氧分压')],
  ['paco2', 5, 200, valuePattern('Pa?CO[2₂]', '二氧化碳分压')],
  ['hco3', 1, 60, valuePattern('HCO[3₃][-⁻]?', '碳酸氢根')],
  ['na', 90, 200, valuePattern('Na[+⁺]?', '血?钠')],
  ['k', 1, 12, valuePattern('K[+⁺]?', '血?钾')],
  ['cl', 50, 160, valuePattern('Cl[-⁻]?', '血?氯')],
  ['glu', 0.5, 80, valuePattern('GLU|BG', '血糖')],
  ['urea', 0.3, 100, valuePattern('BUN|urea', '尿素氮?')],
  ['cr', 10, 3000, valuePattern('S?Cr', '肌酐')],
  ['wbc', 0.1, 1000, valuePattern('WBC', '白细胞')],
  ['hb', 10, 250, valuePattern('Hb|HGB', '血红蛋白|血色素')],
  ['plt', 0, 2000, valuePattern('PLT', '血小板')],
  ['inr', 0.5, 30, valuePattern('INR', '国际标准化比值')],
  ['qtc', 200, 800, valuePattern('QTc', 'QTc间期')],
];

/** The last words of the patient's record, which the app writes before a question. */
const RECORD_END = '以提问为准。';
/**
 * Without the marker, split returns one piece, so the whole text is kept.
 */
export const withoutRecord = (text: string): string => text.split(RECORD_END).at(-1)!;

/**
 * These patterns have no g flag, because test() would then remember its position and could miss a
 * match in the next text.
 */
const FLAG_WORDS: readonly (readonly [flag: string, pattern: RegExp])[] = [
  ['altered', /意识(?:模糊|改变|障碍)|嗜睡|昏迷/],
  ['infection', /感染|脓毒|肺炎/],
  ['vaso', /去甲肾上腺素.{0,6}(?:泵入|维持)|使用升压药/],
  ['trauma', /坠落|车祸|骨折|外伤/],
  ['giBleed', /呕血|消化道出血/],
];

function newestNumbers(text: string): Record<string, number> {
  const numbers: Record<string, number> = {};
  // matchAll works on a copy of the pattern, so the shared patterns carry no position over to the
  // next call. The separate row for 舒张压 comes after the one for 血压 and replaces its dbp.
  for (const [key, lowest, highest, pattern] of VALUE_PATTERNS) {
    const values = [...text.matchAll(pattern)].map(match => Number(match[1]));
    // The last value is the newest: "昨天 5.1，今天血钾 7.1" (yesterday 5.1, today 7.1).
    const newest = values.findLast(value => value >= lowest && value <= highest);
    // A number outside the range is ignored: "血糖 200" leaves glu unset, so calculators treat it as
    // missing.
    if (newest !== undefined) numbers[key] = newest;
  }
  return numbers;
}

function readValues(recordAndQuestion: string): PatientValues {
  // Numbers in the record may be outdated, so only those in the question count.
  const textWithoutOldNumbers = withoutRecord(recordAndQuestion);
  const params: Record<string, number | string> = newestNumbers(textWithoutOldNumbers);
  // The character must stand alone, though a digit may follow: "男68岁" matches, but "女儿" (daughter)
  // doesn't.
  const sex = /(?:^|[，。；、\s])(男|女)(?=$|[，。；、\s\d])/.exec(recordAndQuestion)?.[1];
  if (sex) params.sex = sex === '男' ? 'M' : 'F';
  const flags = FLAG_WORDS.filter(([, words]) => words.test(recordAndQuestion)).map(([flag]) => flag);
  return { params, flags };
}

/** Runs all calculators whose values are known. Values on the patient's card count more than those in the text. */
export function runTools(patient: Partial<PatientValues> | undefined, text = ''): ToolRun {
  const fromText = readValues(text);
  const params = { ...fromText.params, ...patient?.params };
  const flags = [...new Set([...(patient?.flags ?? []), ...fromText.flags])];
  // Drops text values such as sex, because the calculators work only with numbers.
  const values = Object.fromEntries(
    Object.entries(params).filter((entry): entry is [string, number] => typeof entry[1] === 'number'),
  );
  // If the sex is unknown, female isn't set here, so that eGFR waits for it instead of assuming a
  // man.
  if (params.sex) values.female = Number(params.sex === 'F');
  // If the heart rate is known but not the GCS, the GCS counts as 15 (awake), or as 14 if the text mentions confusion.
  const isGcsAssumed = values.gcs === undefined && values.hr !== undefined;
  // "心率 110" alone sets the GCS to 15, so qSOFA becomes pending and lacks only 呼吸 and 收缩压.
  if (isGcsAssumed) values.gcs = flags.includes('altered') ? 14 : 15;

  // No words in the text set this flag; it can come only from the patient's card.
  const renal = flags.includes('dialysis') ? 'dialysis' : '';
  // An unsuitable calculator must go before the split below, or it would still appear as pending.
  const tools = TOOLS.filter(({ key }) => isSuitableFor(key, { age: values.age, renal }));
  const missingValues = ({ neededValues }: Tool) => neededValues.filter(key => values[key] === undefined);
  const results = tools
    .filter(tool => missingValues(tool).length === 0)
    .map(({ key, name, neededValues, compute }): ToolCalc => {
      // The assumed GCS is reported only with calculators that use it, so that the reader can
      // correct it.
      const { label, value, unit, level, lines = [] } = compute(values);
      return {
        key,
        name,
        href: toolPath(key),
        level,
        primary: { label, value, unit },
        lines: lines.map(([k, v]) => ({ k, v })),
        assumed: isGcsAssumed && neededValues.includes('gcs') ? [`GCS ${values.gcs}`] : [],
      };
    });
  // A calculator for which nothing is known is left out, so that the app asks only for values that
  // complete something already begun.
  const pending = tools
    .filter(tool => missingValues(tool).length > 0 && missingValues(tool).length < tool.neededValues.length)
    .map(tool => ({
      key: tool.key,
      name: tool.name,
      missing: missingValues(tool).map(key => LABELS[key] ?? key),
      href: toolPath(tool.key),
    }));
  const hasInfection = flags.includes('infection');
  return {
    params,
    flags,
    notes: [],
    llmAdded: [],
    results,
    pending,
    pathways: hasInfection
      ? [{ key: 'sepsis_h1', title: '脓毒症 1 小时 Bundle（SSC）', href: '/lujing/sepsis_h1' }]
      : [],
    scenes: [],
    trees: [],
  };
}
