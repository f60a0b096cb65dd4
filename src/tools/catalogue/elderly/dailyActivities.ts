/*
 * Defines the Barthel index and exports it as a one-item list. Ten selects each contribute a
 * multiple of 5, `pointScore` adds them up, and the sum picks the dependency band whose text
 * becomes the cue line.
 */
import { scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Bands use `above`, which excludes its own number: 90 is info and, since totals move in steps of
 * 5, 95 is the lowest ok total. With `from` instead, 90, 60 and 20 would each move up a band. The
 * item maxima differ (5 for bathing and grooming, 15 for transfers and mobility, 10 for the other
 * six) and add up to 100, the figure fixed in `unit`.
 */
const barthel = pointScore({
  key: 'barthel',
  name: 'Barthel 日常生活活动指数',
  short: 'Barthel',
  icon: '🧍',
  group: '急诊',
  desc: 'Barthel 十项 ADL 功能独立评分（0–100）。',
  inputs: [
    select('feed', 'Feeding', scored('不能自行进食 (0)', '切割、涂抹食物等需帮助 (5)', '独立 (10)')),
    select('bath', 'Bathing', scored('依赖他人 (0)', '独立 (5)')),
    select('groom', 'Grooming (face/hair/teeth/shave)', scored('需帮助 (0)', '独立 (5)')),
    select('dress', 'Dressing', scored('依赖他人 (0)', '需帮助，约一半能自己完成 (5)', '独立，包括系扣、拉链 (10)')),
    select('bowel', 'Bowels', scored('失禁或需灌肠 (0)', '偶有失控 (5)', '能控制 (10)')),
    select('bladder', 'Bladder', scored('失禁，或留置导尿且不能自理 (0)', '偶有失控 (5)', '能控制 (10)')),
    select('toilet', 'Toilet use', scored('依赖他人 (0)', '需部分帮助 (5)', '独立 (10)')),
    select(
      'transfer',
      'Transfers (bed to chair and back)',
      scored('不能完成，无坐位平衡 (0)', '需大量帮助（1–2 人），能坐 (5)', '需少量帮助或监护 (10)', '独立 (15)'),
    ),
    select(
      'mob',
      'Mobility on level surfaces',
      scored(
        '不能移动或不足 45 米（50 码） (0)',
        '能独立使用轮椅，包括转弯 (5)',
        '需 1 人帮助行走 (10)',
        '独立，可用助行器具 (15)',
      ),
    ),
    select('stairs', 'Stairs', scored('不能 (0)', '需帮助或监护 (5)', '独立 (10)')),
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

export const DAILY_ACTIVITIES: readonly ClinicalTool[] = [barthel];
