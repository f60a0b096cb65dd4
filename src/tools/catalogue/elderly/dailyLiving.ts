import { scored, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** One select for each key and activity. */
function activities(names: Readonly<Record<string, string>>) {
  return Object.entries(names).map(([key, name]) => select(key, `${name}—独立`, scored('依赖（0）', '独立（+1）')));
}

const katzAdl = pointScore({
  key: 'katz_adl',
  name: 'Katz ADL 独立性指数',
  short: 'Katz ADL',
  icon: '🧓',
  group: '老年',
  desc: '六项基本日常生活活动独立性计数（0–6）。',
  inputs: activities({
    bath: '洗澡',
    dress: '穿衣',
    toilet: '如厕',
    transfer: '床椅转移',
    continent: '控制大小便',
    feed: '进食',
  }),
  missing: '请完成全部 Katz ADL 项目。',
  primary: 'Katz ADL',
  value: String,
  unit: '/6',
  bands: [
    { from: 5, level: 'ok', text: '5–6 high independence' },
    { from: 3, level: 'warn', text: '3–4 moderate impairment — support / rehab plan' },
    { from: -Infinity, level: 'high', text: '0–2 severe impairment — high care needs' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The Katz index counts independence in bathing, dressing, toileting, transferring, continence and feeding. Pair it with the Lawton IADL for community function, and with fall and pressure-injury screens for care planning.',
  note: `Katz S et al., Index of ADL. ${ONLY_PHYSICIANS}`,
});

const lawtonIadl = pointScore({
  key: 'lawton_iadl',
  name: 'Lawton 工具性日常生活活动（IADL）',
  short: 'Lawton IADL',
  icon: '🧓',
  group: '老年',
  desc: 'Lawton–Brody IADL 独立计数（0–8），评估社区功能。',
  inputs: activities({
    phone: '使用电话',
    shop: '购物',
    food: '备餐',
    house: '做家务',
    laundry: '洗衣',
    transport: '乘车出行',
    meds: '自行管理用药',
    money: '管理钱财',
  }),
  missing: '请完成全部 Lawton IADL 项目。',
  primary: 'Lawton IADL',
  value: String,
  unit: '/8',
  bands: [
    { from: 7, level: 'ok', text: 'Higher independence — usually community-capable for IADLs' },
    { from: 4, level: 'warn', text: 'Partial dependence — support / OT review often needed' },
    { from: -Infinity, level: 'high', text: 'Low IADL independence — substantial care planning' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Each independent domain scores one point: telephone, shopping, food preparation, housekeeping, laundry, transport, medication and finances. The scale complements the Katz basic ADLs. Older gender-role versions sometimes leave out food preparation and housekeeping for men; use all eight when clinically appropriate, and document the version used.',
  note: `Lawton MP, Brody EM, IADL scale. ${ONLY_PHYSICIANS}`,
});

export const DAILY_LIVING: readonly ClinicalTool[] = [katzAdl, lawtonIadl];
