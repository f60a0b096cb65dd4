import type { PatientValues, ToolCalc, ToolRun } from '#/core/agents/client/records';
import { emergencySigns } from '#/tools/kit/emergencySigns';
import { ckdEpi2021, UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { isSuitableFor } from '#/workbench/scores/suitability';
import { allItems } from './knowledgeBase';

type Values = Record<string, number>;
type Level = ToolCalc['level'];
type Outcome = { label: string; value: number; unit?: string; level: Level; lines?: [string, string][] };

type Tool = { key: string; name: string; needs: readonly string[]; compute: (values: Values) => Outcome };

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

const round = (value: number, digits: number) => Number(value.toFixed(digits));
const points = (...met: boolean[]) => met.filter(Boolean).length;

const TOOLS: readonly Tool[] = [
  {
    key: 'shock_index',
    name: '休克指数',
    needs: ['hr', 'sbp'],
    compute({ hr = 0, sbp = 1 }) {
      const value = round(hr / sbp, 2);
      return { label: '休克指数', value, level: value >= 1 ? 'high' : value >= 0.7 ? 'warn' : 'ok' };
    },
  },
  {
    key: 'qsofa',
    name: 'qSOFA',
    needs: ['rr', 'sbp', 'gcs'],
    compute({ rr = 0, sbp = 0, gcs = 15 }) {
      const value = points(rr >= 22, sbp <= 100, gcs < 15);
      return { label: 'qSOFA', value, unit: '分', level: value >= 2 ? 'high' : value === 1 ? 'info' : 'ok' };
    },
  },
  {
    key: 'curb65',
    name: 'CURB-65',
    needs: ['age', 'urea', 'rr', 'sbp', 'dbp', 'gcs'],
    compute({ age = 0, urea = 0, rr = 0, sbp = 0, dbp = 0, gcs = 15 }) {
      const value = points(gcs < 15, urea > 7, rr >= 30, sbp < 90 || dbp <= 60, age >= 65);
      const level = value >= 3 ? 'high' : value === 2 ? 'warn' : 'ok';
      const signs = { lowPressure: sbp < 90, confusion: gcs < 15, fastBreathing: rr >= 30 };
      const cautions = emergencySigns(value <= 2 ? 'ok' : level, signs).filter(({ when }) => when);
      const lines = cautions.map(({ text }): [string, string] => ['注意', text]);
      return { label: 'CURB-65', value, unit: '分', level: lines.length > 0 ? 'warn' : level, lines };
    },
  },
  {
    key: 'pf_ratio',
    name: '氧合指数',
    needs: ['pao2', 'fio2'],
    compute({ pao2 = 0, fio2 = 21 }) {
      const value = Math.round((pao2 / fio2) * 100);
      const level = value <= 100 ? 'high' : value <= 300 ? 'warn' : 'ok';
      return { label: 'PaO₂/FiO₂', value, unit: 'mmHg', level };
    },
  },
  {
    key: 'rox',
    name: 'ROX 指数',
    needs: ['spo2', 'fio2', 'rr'],
    compute({ spo2 = 0, fio2 = 21, rr = 1 }) {
      const value = round((spo2 / fio2) * (100 / rr), 2);
      const level = value < 3.85 ? 'high' : value < 4.88 || spo2 < 90 ? 'warn' : 'ok';
      return { label: 'ROX', value, level, lines: spo2 < 90 ? [['注意', 'SpO₂ <90%：本比值此时不可靠']] : [] };
    },
  },
  {
    key: 'anion_gap',
    name: '阴离子间隙',
    needs: ['na', 'cl', 'hco3'],
    compute({ na = 0, cl = 0, hco3 = 0 }) {
      const value = round(na - cl - hco3, 1);
      return { label: '阴离子间隙', value, unit: 'mmol/L', level: value > 16 ? 'high' : value > 12 ? 'warn' : 'ok' };
    },
  },
  {
    key: 'egfr',
    name: 'eGFR',
    needs: ['age', 'female', 'cr'],
    compute({ age = 0, female, cr = 1 }) {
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
    needs: ['na', 'glu', 'urea'],
    compute({ na = 0, glu = 0, urea = 0 }) {
      const value = round(2 * na + glu + urea, 1);
      const level = value >= 320 ? 'high' : value > 300 ? 'warn' : 'ok';
      return { label: '计算渗透压', value, unit: 'mOsm/kg', level, lines: [['算式', '2 × Na⁺ + 血糖 + 尿素']] };
    },
  },
];

const href = (key: string) => `/linchuang/${key}`;

/** The knowledge items that the drug cards rest on, by the beginning of their titles. */
const SEED_TITLES = {
  'endo-t2dm-drugs': '二甲双胍与 eGFR',
  'cardio-hfref': '射血分数降低的心衰',
  'cardio-af-oac': '房颤抗凝',
};

export const toolSeeds = () =>
  Object.entries(SEED_TITLES).flatMap(([slug, start]) => {
    const item = allItems().find(({ title }) => title.startsWith(start));
    return item ? { id: item.id, slug, title: item.title } : [];
  });

const BETWEEN = '(?:[\\s:：(（是为约↑↓]|[高低升降掉]?[达到至])*';

/** In "肌酐 60，今天 180" today's value counts. "血糖 2.1，现在 50% 葡萄糖" tells none: behind it the sentence ends. */
const OLDER = '(?:[\\d.]+[，,\\s]+(?:今天|现在)\\s*(?=[\\d.]+(?:[，。；？,?]|$)))?';

/** "餐后血糖 2 小时", "体重 36 斤", "白细胞 1.2 万", "Vit K 10 mg" and "肌酐 110 以下" tell no value in its usual unit. */
const OTHER_UNIT = '(?!\\.?\\d|\\s*(?:小时|h\\b|天|斤|万|mg|以下))';

/** A name with its number. "维生素 K1" and "氯化钾" are drugs, "CK" and "糖化血红蛋白" other tests. */
const named = (letters: string, words: string, number = '(\\d+(?:\\.\\d+)?)') =>
  new RegExp(
    `(?:(?<![a-z]|[素维]\\s*)(?:${letters})|(?<![化酸素氢补])(?:${words}))${BETWEEN}${OLDER}${number}${OTHER_UNIT}`,
    'gi',
  );

/** What doctors call a value, and the lowest and the highest that it can be. */
const READERS: readonly (readonly [key: string, low: number, high: number, pattern: RegExp])[] = [
  ['age', 0, 120, /(\d{1,3})\s*岁/g],
  ['weight', 0.3, 350, named('weight', '体重')],
  ['hr', 20, 300, named('HR|P', '心率|脉搏')],
  ['sbp', 30, 300, named('S?BP', '血压|收缩压')],
  ['dbp', 10, 200, named('BP', '血压', '\\d{2,3}\\s*/\\s*(\\d{2,3})')],
  ['dbp', 10, 200, named('DBP', '舒张压')],
  ['map', 20, 250, named('MAP', '平均动脉压')],
  ['rr', 3, 80, named('RR?', '呼吸(?:频率)?')],
  ['temp', 25, 45, named('T', '体温')],
  ['spo2', 30, 100, named('SpO[2₂]', '血氧(?:饱和度)?|氧饱和度|[脉指]氧')],
  ['fio2', 21, 100, named('FiO[2₂]', '吸入?氧浓度')],
  ['gcs', 3, 15, named('GCS', '昏迷评分')],
  ['lactate', 0.1, 40, named('Lac', '乳酸')],
  ['ph', 6.5, 8, named('pH', '酸碱度')],
  ['pao2', 10, 700, named('Pa?O[2₂]', '氧分压')],
  ['paco2', 5, 200, named('Pa?CO[2₂]', '二氧化碳分压')],
  ['hco3', 1, 60, named('HCO[3₃][-⁻]?', '碳酸氢根')],
  ['na', 90, 200, named('Na[+⁺]?', '血?钠')],
  ['k', 1, 12, named('K[+⁺]?', '血?钾')],
  ['cl', 50, 160, named('Cl[-⁻]?', '血?氯')],
  ['glu', 0.5, 80, named('GLU|BG', '血糖')],
  ['urea', 0.3, 100, named('BUN|urea', '尿素氮?')],
  ['cr', 10, 3000, named('S?Cr', '肌酐')],
  ['wbc', 0.1, 1000, named('WBC', '白细胞')],
  ['hb', 10, 250, named('Hb|HGB', '血红蛋白|血色素')],
  ['plt', 0, 2000, named('PLT', '血小板')],
  ['inr', 0.5, 30, named('INR', '国际标准化比值')],
  ['qtc', 200, 800, named('QTc', 'QTc间期')],
];

/** Ends the record that the phone sets before a question: its card tells the values that still hold. */
const RECORD_END = '以提问为准。';
export const questionIn = (text: string): string => text.split(RECORD_END).at(-1)!;

const FLAG_WORDS: readonly (readonly [flag: string, pattern: RegExp])[] = [
  ['altered', /意识(?:模糊|改变|障碍)|嗜睡|昏迷/],
  ['infection', /感染|脓毒|肺炎/],
  ['vaso', /去甲肾上腺素.{0,6}(?:泵入|维持)|使用升压药/],
  ['trauma', /坠落|车祸|骨折|外伤/],
  ['giBleed', /呕血|消化道出血/],
];

function readNote(text: string): PatientValues {
  const params: Record<string, number | string> = {};
  const question = questionIn(text);
  for (const [key, low, high, pattern] of READERS) {
    const values = [...question.matchAll(pattern)].map(match => Number(match[1]));
    // The last one is the newest: "昨天 5.1，今天血钾 7.1".
    const value = values.findLast(number => number >= low && number <= high);
    if (value !== undefined) params[key] = value;
  }
  const sex = /(?:^|[，。；、\s])(男|女)(?=$|[，。；、\s\d])/.exec(text)?.[1];
  if (sex) params.sex = sex === '男' ? 'M' : 'F';
  return { params, flags: FLAG_WORDS.filter(([, words]) => words.test(text)).map(([flag]) => flag) };
}

/** The tools that the patient's values allow; what the text says counts where the card says nothing. */
export function runTools(patient: Partial<PatientValues> | undefined, text = ''): ToolRun {
  const read = readNote(text);
  const params = { ...read.params, ...patient?.params };
  const flags = [...new Set([...(patient?.flags ?? []), ...read.flags])];
  const values = Object.fromEntries(
    Object.entries(params).filter((entry): entry is [string, number] => typeof entry[1] === 'number'),
  );
  if (params.sex) values.female = Number(params.sex === 'F');
  // A clear mind is not written down; a clouded one without a score counts as one point off.
  const assumesMind = values.gcs === undefined && values.hr !== undefined;
  if (assumesMind) values.gcs = flags.includes('altered') ? 14 : 15;

  const renal = flags.includes('dialysis') ? 'dialysis' : '';
  const tools = TOOLS.filter(({ key }) => isSuitableFor(key, { age: values.age, renal }));
  const missing = ({ needs }: Tool) => needs.filter(key => values[key] === undefined);
  const results = tools
    .filter(tool => missing(tool).length === 0)
    .map(({ key, name, needs, compute }): ToolCalc => {
      const { label, value, unit, level, lines = [] } = compute(values);
      return {
        key,
        name,
        href: href(key),
        level,
        primary: { label, value, unit },
        lines: lines.map(([k, v]) => ({ k, v })),
        assumed: assumesMind && needs.includes('gcs') ? [`GCS ${values.gcs}`] : [],
      };
    });
  const pending = tools
    .filter(tool => missing(tool).length > 0 && missing(tool).length < tool.needs.length)
    .map(tool => ({
      key: tool.key,
      name: tool.name,
      missing: missing(tool).map(key => LABELS[key] ?? key),
      href: href(tool.key),
    }));
  const septic = flags.includes('infection');
  return {
    params,
    flags,
    notes: [],
    llmAdded: [],
    results,
    pending,
    pathways: septic ? [{ key: 'sepsis_h1', title: '脓毒症 1 小时 Bundle（SSC）', href: '/lujing/sepsis_h1' }] : [],
    scenes: [],
    trees: [],
  };
}
