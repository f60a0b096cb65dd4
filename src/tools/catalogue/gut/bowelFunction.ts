/*
 * Defines a stool form classification and an incontinence score, both as data for pointScore,
 * which yields the finished tools. The value, unit and lines callbacks shape the text, and unit
 * also receives the band that the score fell into. Band lists run from high to low, each entry
 * starting at its own limit.
 */
import { items, numberedAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * A single choice whose code is the type itself. The last argument of numberedAnswers starts the
 * codes at 1; with codes from 0, as in wexner, types and bands would be off by one. Both ends of
 * the scale give warn, and types 3 to 5 give ok.
 */
const bristol = pointScore({
  key: 'bristol',
  name: 'Bristol 大便性状分型',
  short: 'Bristol',
  icon: '💩',
  group: '消化',
  desc: '将粪便性状分为 1–7 型，辅助判断便秘、正常或腹泻及肠道传输情况。',
  inputs: [
    select(
      'type',
      '粪便性状',
      numberedAnswers(
        [
          '1 型：一颗颗硬球(似坚果)',
          '2 型：腊肠状但结块',
          '3 型：腊肠状表面有裂痕',
          '4 型：腊肠/蛇形、光滑柔软',
          '5 型：柔软块状、边缘清晰',
          '6 型：糊状、边缘蓬松',
          '7 型：水样、无固形物',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择粪便性状',
  primary: 'Bristol 分型',
  value: type => `${type} 型`,
  // Appends the band text to the value, so type 2 reads 2 型 · 偏便秘(传输慢).
  unit: (_, { text }) => ` · ${text}`,
  bands: [
    { from: 6, level: 'warn', text: '偏腹泻(传输快)' },
    { from: 5, level: 'ok', text: '偏软/临界' },
    { from: 3, level: 'ok', text: '正常' },
    { from: 1, level: 'warn', text: '偏便秘(传输慢)' },
  ],
  // Fixed reference text that does not depend on the chosen type.
  lines: () => [
    line('分类', '1–2 型便秘、传输慢；3–4 型正常（4 型最理想）；5 型偏软或纤维不足；6–7 型腹泻、传输快。'),
    line(
      '提示',
      '便于记录粪便性状、随访疗效（调整泻药或止泻药）；新出现的持续性改变（尤其伴体重下降、便血、贫血或年龄 ≥45 岁）需进一步检查。',
    ),
    line('依据', 'Bristol Stool Form Scale（Lewis & Heaton 1997）'),
  ],
  interpret: `Bristol 1–7 型反映肠道传输：1–2 型便秘，3–4 型正常，6–7 型腹泻；有报警症状者需进一步检查。${NOTICE_DIRECTION_REFERENCE}`,
  note: `Bristol 大便性状量表（1–7 型），辅助评估肠道传输与随访；有报警症状者须查找病因。${FOR_PHYSICIANS}`,
});

/**
 * Adds five answers coded 0 to 4 by rising frequency. The position of an answer is its score, so
 * moving one changes the points. Only a total of 0 counts as full continence; a single 1 already
 * reaches the middle band.
 */
const wexner = pointScore({
  key: 'wexner',
  name: 'Wexner 大便失禁评分',
  short: 'Wexner',
  icon: '🚽',
  group: '消化',
  desc: '克利夫兰失禁评分：固体、液体、气体失禁，护垫使用与生活方式受限，5 项各 0–4 分（共 0–20 分）。',
  inputs: [
    select(
      'solid',
      '固体大便失禁',
      numberedAnswers(['从不', '偶尔(<1次/月)', '有时(<1次/周)', '经常(<1次/日)', '总是(≥1次/日)']),
    ),
    ...items(numberedAnswers(['从不', '偶尔', '有时', '经常', '总是']), {
      liquid: '液体大便失禁',
      gas: '气体失禁',
      pad: '需要使用护垫',
      lifestyle: '生活方式受影响',
    }),
  ],
  primary: 'Wexner 评分',
  value: String,
  // The maximum is written by hand and must follow the number of items: 5 × 4 = 20.
  unit: (_, { text }) => `/20 · ${text}`,
  bands: [
    { from: 10, level: 'high', text: '重度失禁' },
    { from: 1, level: 'warn', text: '轻–中度失禁' },
    { from: 0, level: 'ok', text: '完全控便' },
  ],
  lines: () => [
    line('构成', '固体、液体、气体失禁，护垫使用与生活方式受限，各按频率计 0（从不）至 4（总是）。'),
    line('解读', '0 为完全控便，20 为完全失禁，越高越重（≥9–10 分常视为有临床意义）；用于基线评估及治疗前后随访。'),
    line('提示', '为严重度量表，不作病因诊断；可行肛门直肠测压、超声或排粪造影明确机制。'),
    line('依据', 'Wexner / Cleveland Clinic Florida 失禁评分（Jorge & Wexner 1993）'),
  ],
  interpret: `Wexner 评分量化大便失禁的严重度（0–20），用于基线评估与疗效随访；为严重度量表，不作病因诊断。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 Wexner / Cleveland Clinic Florida 评分（Jorge & Wexner 1993）；为严重度量表，不作病因诊断。${FOR_PHYSICIANS}`,
});

export const BOWEL_FUNCTION: readonly ClinicalTool[] = [bristol, wexner];
