/*
 * Checks that an answer with a dose meant for one patient carries a warning wherever others can
 * read it. Each case goes first through the texts for posts and images and then through a
 * submission to the knowledge base, whose requests are caught by the network stub.
 */
import { expect, test } from 'vitest';
import type { AgentTurn } from '#/agents/ask/turns';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { submitAnswer } from './knowledgeSubmissions';
import { textsForPublication } from './textsForPublication';

const OWN_DOSE_WARNING = '剂量是按某一位患者的资料给的，不可照搬。';

// A warning needs both patient values and a dose. Concentrations such as 70 g/L or 30 克/升 are no
// doses, nor is the 克 in 克罗恩病.
test.each<[string, Partial<AgentTurn>, answer: string, hasWarning: boolean]>([
  ['左氧氟沙星怎么用', { prefix: '用药安全：肌酐 210 µmol/L。' }, '左氧氟沙星 0.25 g qd', true],
  ['美林多少', { params: { age: 6 } }, '布洛芬 **150 mg**，按需 q6h', true],
  ['青霉素怎么用', { prefix: '用药安全：肌酐 210 µmol/L。' }, '青霉素 G 200 万 U，q6h', true],
  ['芬太尼怎么用', { params: { weight: 50 } }, '芬太尼 50 ug iv', true],
  ['优甲乐怎么加', { params: { age: 82 } }, '左甲状腺素每日 12.5mcg 起', true],
  ['地高辛怎么用', { params: { age: 82 } }, '地高辛 125 微克 qd', true],
  ['阿奇怎么用', { params: { weight: 50 } }, '阿奇霉素 0.5克 qd', true],
  ['左氧氟沙星怎么用', {}, '左氧氟沙星 0.5 g qd', false],
  ['要输血吗', { prefix: '74岁男，Hb 62。' }, 'Hb 低于 70 g/L 时输红细胞 2 个单位', false],
  ['缺铁吗', { prefix: '74岁男，Hb 62。' }, '1 克罗恩病先查铁蛋白，<100 ug/L 或白蛋白低于 30 克/升时……', false],
])('a published answer warns if its dose was meant for one patient: "%s", %j', async (q, context, a, hasWarning) => {
  const turn = { id: 1, q, a, prefix: '', sources: [], done: true, ...context } as unknown as AgentTurn;
  const text = hasWarning ? `${OWN_DOSE_WARNING}\n\n${a}` : a;
  expect(textsForPublication(turn)).toEqual({ q, a: text });

  network.reset();
  // One reply serves all requests. Its id spares the search, and its item has no answer, so the
  // whole answer is written.
  network.answer = () => ({ body: { id: 7, canEdit: true, item: { id: 7, title: q } } });
  await submitAnswer(getAgent('resp')!, turn, () => {});
  // The requests are the submission, the reading of the article and its completion; the second one
  // isn't needed here.
  const [sent, , item] = network.requests.map(({ body }) => body && JSON.parse(body as string));
  expect(sent.answer).toBe(text);
  expect(item.summary.startsWith(OWN_DOSE_WARNING)).toBe(hasWarning);
  expect(item.content[0].text.startsWith(OWN_DOSE_WARNING)).toBe(hasWarning);
});
