/*
 * Runs `affirms` on short report phrases, first where a finding stays present despite a denial
 * word, then where it is denied.
 */
import { expect, it } from 'vitest';
import { affirms } from './denial';

const affirmsWord = (text: string, word: string) => affirms(text, new RegExp(word, 'g'));

// 但 or a comma ends the denial in the first two; the others contain exempt wordings such as 未分化.
it.each([
  ['未见骨折但可见气胸', '气胸'],
  ['骨皮质未见中断，右侧气胸', '气胸'],
  ['内部无血流的囊肿', '囊肿'],
  ['不能除外骨折', '骨折'],
  ['甲状腺未分化癌', '癌'],
  ['左侧大脑中动脉未破裂动脉瘤', '动脉瘤'],
])('the report check recognises that a report describes a finding as present: %s (%s)', (text, word) =>
  expect(affirmsWord(text, word)).toBe(true),
);

// 无血流 is exempt, but not before 信号及, so in the third text 无 still denies 钙化.
it.each([
  ['不考虑主动脉夹层', '夹层'],
  ['肝内外胆管不扩张', '扩张'],
  ['内无血流信号及钙化', '钙化'],
  ['未见明显骨折', '骨折'],
])('the report check recognises that a report describes a finding as absent: %s (%s)', (text, word) =>
  expect(affirmsWord(text, word)).toBe(false),
);
