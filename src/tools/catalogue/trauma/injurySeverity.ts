/*
 * Computes the Injury Severity Score from one grade for each of six body regions: the three
 * highest grades are squared and added, and the sum picks a severity band.
 */
import { items, numberedAnswers } from '#/tools/kit/fields';
import { allAnswered, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ISS_REGIONS = items(
  numberedAnswers(['0 无', '1 轻度', '2 中度', '3 较重', '4 重度', '5 危重', '6 目前无法存活']),
  {
    head: '头颈 AIS',
    face: '面部 AIS',
    chest: '胸部 AIS',
    abd: '腹部/盆腔脏器 AIS',
    ext: '四肢/骨盆 AIS',
    extn: '体表 AIS',
  },
);

const iss: ClinicalTool = {
  key: 'iss',
  name: '损伤严重度评分 ISS',
  short: 'ISS',
  icon: '🚑',
  group: '急重症评分',
  desc: '取六个 AIS 解剖区中最重三区的平方和，衡量多发伤的解剖严重度（最高 75；任一区 AIS 6 即记 75）。',
  inputs: ISS_REGIONS,
  compute(v) {
    // A region without injury needs an explicit 0. Even a grade 6, which would settle the score,
    // is not evaluated while other regions are blank.
    if (!allAnswered(ISS_REGIONS, v)) return { error: '请完成六个解剖区的 AIS 评分' };

    // map creates a new array, so the in-place sort leaves ISS_REGIONS in display order.
    const worstThree = ISS_REGIONS.map(region => pointsOf(region, v))
      .sort((a, b) => b - a)
      .slice(0, 3);
    // No grade is higher than 6, so a 6 cannot be lost in the slice. It sets 75, which is also 5²
    // + 5² + 5², the largest sum without a 6.
    const isUnsurvivable = worstThree.includes(6);
    const score = isUnsurvivable ? 75 : worstThree.reduce((sum, grade) => sum + grade ** 2, 0);
    const squares = worstThree.map(grade => `${grade}²`).join('+');
    // Grades 1, 4 and 3 sort to 4, 3, 1 and give 16 + 9 + 1 = 26, which is high. Two regions at 2
    // give 8, just below the limit for info.
    const { level, text } = bandOf(score, [
      { from: 25, level: 'high', text: '极重度（常作严重创伤阈值 ≥16 或 ≥25）' },
      { from: 16, level: 'warn', text: '重度' },
      { from: 9, level: 'info', text: '中度' },
      { from: -Infinity, level: 'ok', text: '轻度' },
    ]);

    return {
      primary: { label: 'ISS', value: score, unit: '' },
      level,
      lines: [line('计算', isUnsurvivable ? '任一区 AIS=6，ISS 记 75' : `三区平方和 ${squares}`), line('分层', text)],
      interpret:
        'ISS 为最重三个区 AIS 的平方和，范围 0–75。AIS 按头颈、面、胸、腹、四肢、体表分区评定，每区只取最高值；任一 AIS 为 6 直接记 75。ISS 反映解剖损伤负荷，不反映生理状态（RTS、TRISS 另纳入生命体征），其准确性取决于 AIS 编码。',
    };
  },
  note: '供执业医师参考，不替代临床判断；须按 AIS 辞典编码。',
};

export const INJURY_SEVERITY: readonly ClinicalTool[] = [iss];
