import type { PatientBlock, ToolCalc, ToolRun } from '#/agents/client/records';
import { emergencySigns } from '#/tools/kit/emergencySigns';
import { ckdEpi2021, UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { suits } from '#/workbench/scores/suitability';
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

const NUMBER = '\\s*[:：]?\\s*(\\d+(?:\\.\\d+)?)';
const reader = (words: string) => new RegExp(`(?:${words})${NUMBER}`, 'i');

/** How a value stands in a note: its usual names, then the number. */
const READERS: readonly (readonly [key: string, pattern: RegExp])[] = [
  ['age', /(\d{1,3})\s*岁/],
  ['weight', reader('体重')],
  ['hr', reader('\\bHR|心率|脉搏')],
  ['sbp', /(?:\bBP|血压)\s*[:：]?\s*(\d{2,3})\s*\/\s*\d{2,3}/i],
  ['dbp', /(?:\bBP|血压)\s*[:：]?\s*\d{2,3}\s*\/\s*(\d{2,3})/i],
  ['rr', reader('\\bRR|呼吸(?:频率)?')],
  ['temp', reader('\\bT|体温')],
  ['spo2', reader('SpO[2₂]')],
  ['fio2', reader('FiO[2₂]')],
  ['gcs', reader('GCS')],
  ['lactate', reader('乳酸')],
  ['ph', reader('\\bpH')],
  ['pao2', reader('PaO[2₂]')],
  ['paco2', reader('PaCO[2₂]')],
  ['hco3', reader('HCO[3₃][-⁻]?')],
  ['na', reader('\\bNa⁺?|血钠')],
  ['k', reader('\\bK⁺?|血钾')],
  ['cl', reader('\\bCl⁻?|血氯')],
  ['glu', reader('血糖')],
  ['urea', reader('尿素')],
  ['cr', reader('肌酐')],
  ['hb', reader('\\bHb|血红蛋白')],
  ['plt', reader('\\bPLT|血小板')],
  ['inr', reader('INR')],
];

const FLAG_WORDS: readonly (readonly [flag: string, pattern: RegExp])[] = [
  ['altered', /意识(?:模糊|改变|障碍)|嗜睡|昏迷/],
  ['infection', /感染|脓毒|肺炎/],
  ['vaso', /去甲肾上腺素.{0,6}(?:泵入|维持)|使用升压药/],
  ['trauma', /坠落|车祸|骨折|外伤/],
  ['giBleed', /呕血|消化道出血/],
];

function readNote(text: string): PatientBlock {
  const params: Record<string, number | string> = {};
  for (const [key, pattern] of READERS) {
    const value = pattern.exec(text)?.[1];
    if (value) params[key] = Number(value);
  }
  const sex = /(?:^|[，。；、\s])(男|女)(?=$|[，。；、\s\d])/.exec(text)?.[1];
  if (sex) params.sex = sex === '男' ? 'M' : 'F';
  return { params, flags: FLAG_WORDS.filter(([, words]) => words.test(text)).map(([flag]) => flag) };
}

/** The tools that the patient's values allow; what the text says counts where the card says nothing. */
export function runTools(patient: Partial<PatientBlock> | undefined, text = ''): ToolRun {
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
  const tools = TOOLS.filter(({ key }) => suits(key, { age: values.age, renal }));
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
