/*
 * Defines three scales of independence in daily life and exports them together. Katz and Lawton
 * count independent activities, one point each, and get their selects from the shared `activities`
 * helper; Barthel lists its selects itself because its items have differing options and weights.
 * `pointScore` turns the answers of each into a total, then the matching band gives the level and
 * the cue text. In all three a higher total means more independence, so the lowest band is the one
 * with level high.
 */
import { scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Turns a key-to-name map into one select per activity, in the order the map is written. The map
 * key becomes the input key, so renaming one breaks whatever refers to that answer, such as
 * `bath=0` in the tests. The selects share the same two answers, worth 0 and 1, so a total equals
 * the number of independent activities.
 */
function activities(names: Readonly<Record<string, string>>) {
  return Object.entries(names).map(([key, name]) =>
    select(key, `${name}—独立`, scoredAnswers('依赖（0）', '独立（+1）')),
  );
}

/**
 * Six activities give 0–6. Dependence in bathing alone leaves 5, still ok; adding dressing leaves
 * 4, which is warn, and 2 is high.
 */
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

/**
 * Eight activities give 0–8. One lost leaves 7, still ok; 4 is the lowest warn total and 3 is
 * high. Adding or removing an activity would also mean changing `unit` and the bands, which are
 * written out by hand.
 */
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

/**
 * Each option's label ends with its points, and those points are the answer's value: 5 for every
 * item is 50, and raising mobility to 15 makes 60. That is warn, not info, because `above: 60`
 * needs more than 60.
 */
const barthel = pointScore({
  key: 'barthel',
  name: 'Barthel 日常生活活动指数',
  short: 'Barthel',
  icon: '🧍',
  group: '急诊',
  desc: 'Barthel 十项 ADL 功能独立评分（0–100）。',
  inputs: [
    select('feed', 'Feeding', scoredAnswers('不能自行进食 (0)', '切割、涂抹食物等需帮助 (5)', '独立 (10)')),
    select('bath', 'Bathing', scoredAnswers('依赖他人 (0)', '独立 (5)')),
    select('groom', 'Grooming (face/hair/teeth/shave)', scoredAnswers('需帮助 (0)', '独立 (5)')),
    select(
      'dress',
      'Dressing',
      scoredAnswers('依赖他人 (0)', '需帮助，约一半能自己完成 (5)', '独立，包括系扣、拉链 (10)'),
    ),
    select('bowel', 'Bowels', scoredAnswers('失禁或需灌肠 (0)', '偶有失控 (5)', '能控制 (10)')),
    select('bladder', 'Bladder', scoredAnswers('失禁，或留置导尿且不能自理 (0)', '偶有失控 (5)', '能控制 (10)')),
    select('toilet', 'Toilet use', scoredAnswers('依赖他人 (0)', '需部分帮助 (5)', '独立 (10)')),
    select(
      'transfer',
      'Transfers (bed to chair and back)',
      scoredAnswers('不能完成，无坐位平衡 (0)', '需大量帮助（1–2 人），能坐 (5)', '需少量帮助或监护 (10)', '独立 (15)'),
    ),
    select(
      'mob',
      'Mobility on level surfaces',
      scoredAnswers(
        '不能移动或不足 45 米（50 码） (0)',
        '能独立使用轮椅，包括转弯 (5)',
        '需 1 人帮助行走 (10)',
        '独立，可用助行器具 (15)',
      ),
    ),
    select('stairs', 'Stairs', scoredAnswers('不能 (0)', '需帮助或监护 (5)', '独立 (10)')),
  ],
  missing: '请完成全部 Barthel 指数项目。',
  primary: 'Barthel',
  value: String,
  unit: '/100',
  bands: [
    { above: 90, level: 'ok', text: 'Independent range' },
    { above: 60, level: 'info', text: 'Moderate / slight dependency range' },
    { above: 20, level: 'warn', text: 'Severe dependency range' },
    { from: -Infinity, level: 'high', text: 'Total dependency range' },
  ],
  lines: (_, { text }) => [line('Band cue', text)],
  interpret:
    'Barthel 指数（0–100；Mahoney 与 Barthel，1965）广泛用于卒中、康复与老年医学。分档因人群而异，应着重看随时间的变化与本院的康复目标。评分不能代替完整的作业治疗或物理治疗评估。',
  note: `Md State Med J 1965. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const DAILY_LIVING: readonly ClinicalTool[] = [katzAdl, lawtonIadl, barthel];
