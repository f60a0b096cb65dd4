/*
 * Runs the expert checks on short Chinese reports and compares the problems they raise. The first
 * table expects an objection, the second holds near misses that must raise none, and the third
 * passes the issues on to the reviser and checks the resulting text.
 */
import { expect, it } from 'vitest';
import { expertIssues } from './expertIssues';
import { expertRevise } from './expertRevise';

const problems = (findings: string, impression = '') =>
  expertIssues({ findings, impression }).map(({ problem }) => problem);

it.each([
  ['长径×短径约1.2×1.5cm', '', '长径 12 mm 小于短径 15 mm'],
  ['左肝见囊肿位于S6', '', 'S6 属于肝右叶，与「左肝」不符'],
  ['T13椎体', '', '胸椎只有'],
  ['脂肪密度影，CT值约15HU', '', '不是负值'],
  ['右肺部分实性结节，大小约12mm', '', '未测量实性成分'],
  ['三枚结节，分别约1.2cm、0.8cm', '', '写了 3 枚，分别列出 2 个测量'],
  ['单发结节，另见一小结节', '', '既写「单发」'],
  ['右侧张力性气胸', '肋骨骨折', '结论未提及气胸'],
  ['右肺膨胀不全伴气胸', '肺炎', '结论未提及气胸'],
  ['额叶见大小不等脑出血灶', '脑挫伤', '结论未提及颅内出血'],
  ['无法排除肺栓塞', '肺炎', '结论未提及肺栓塞'],
  ['未见骨折但可见气胸', '肺炎', '结论未提及气胸'],
  ['右肺不张伴气胸', '肺不张。气胸。', '气胸写在结论第 2 条'],
  ['胸腔未见积液，右肺见结节约8mm', '未见异常', '结论只写了阴性结论'],
  ['右肺结节约8mm。肝右叶结节约2cm', '右肺结节\n肝脏未见异常', '结论写「肝脏未见异常」'],
  ['甲状腺结节伴微钙化', 'TI-RADS 2类', '可疑征象「微钙化」'],
  ['肝结节动脉期明显强化，门脉期廓清', 'LI-RADS 2类', '同时有「动脉期明显强化」和「廓清」'],
  ['左肾囊性灶伴壁结节', 'Bosniak Ⅱ级', '所见有「壁结节」'],
])('objects to %s / %s', (findings, impression, problem) => {
  // The array must hold exactly one problem, so a row also fails if a second check objects to the
  // same report.
  expect(problems(findings, impression)).toEqual([expect.stringContaining(problem)]);
});

// Some rows sit on a limit: 10.04 mm against 10 mm is within the 0.05 mm tolerance, and 70HU isn't
// above 70.
it.each([
  ['长径约10mm，短径约10.04mm。胸12椎', ''],
  ['肝右叶S1。肝右叶近第2肝门。右肝管扩张至S3', ''],
  ['脂肪密度影，增强后CT值约15HU。低密度灶，CT值约70HU', ''],
  ['未见积液、气胸。需鉴别肺栓塞。不伴活动性出血。不考虑主动脉夹层', '肺炎'],
  ['甲状腺结节伴微钙化', 'TI-RADS 2类；C-TIRADS 4a类'],
  ['肝结节动脉期强化不明显，门脉期廓清', 'LI-RADS 2类'],
  ['右肺结节约8mm', '肝未见占位，右肺结节'],
])('lets %s / %s pass', (findings, impression) => {
  expect(problems(findings, impression)).toEqual([]);
});

it.each([
  ['右肺结节约8mm', '未见异常', /^〔请核对：所见有「右肺结节约8mm」。原句「未见异常」.*〕$/],
  ['右肺结节约8mm。肝结节约2cm', '右肺结节\n肝脏未见异常', /^右肺结节\n〔请核对.*原句「肝脏未见异常」/],
  ['右侧第5肋骨骨折，骨皮质不连续，右侧气胸', '肋骨多发骨折', /^〔请核对.*置顶危急征象.*〕\n肋骨多发骨折$/],
  ['右肺结节约8mm', '右肺小结节', /^$/],
])('marks up %s / %s and writes no diagnosis', (findings, impression, revised) => {
  const revision = expertRevise(`${findings}\n${impression}`, { impression }, expertIssues({ findings, impression }));
  expect(revision.impression).toMatch(revised);
  // An empty `revision.impression` means that nothing changed, so the text must then keep the
  // original conclusions.
  expect(revision.text).toBe(`${findings}\n${revision.impression || impression}`);
});
