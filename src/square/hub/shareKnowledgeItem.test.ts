/*
 * Runs three shares in a row against a fake share sheet and clipboard, then compares the texts and
 * the reports sent.
 */
import { expect, it, vi } from 'vitest';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { network } from '#/platform/testing/http';
import { shareKnowledgeItem } from './shareKnowledgeItem';

const { text, copyText } = vi.hoisted(() => ({ text: vi.fn(), copyText: vi.fn(async () => true) }));
vi.mock('#/platform/share', () => ({ share: { text } }));
vi.mock('#/core/controls', () => ({ copyText }));

it('the server is told that a knowledge item was shared, but not if the doctor cancelled', async () => {
  // In order: shared, cancelled, and a sheet that fails, which leads to copying.
  text.mockResolvedValueOnce(true).mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('no sheet'));
  // 120 characters fit exactly and 121 are cut. The asterisks must not count, or the first summary
  // would be cut too.
  for (const length of [120, 5, 121])
    await shareKnowledgeItem(IMAGING, { id: 7, title: '题', summary: `**${'字'.repeat(length)}**` });
  const message = (end: string) =>
    `【Nornwick · ${IMAGING.name}智能体】题\n${'字'.repeat(120)}${end}\n/zhinengti/yingxiang/7`;
  expect(text).toHaveBeenNthCalledWith(1, message(''), '题');
  expect(copyText).toHaveBeenCalledExactlyOnceWith(message('…'));
  expect(network.requests.map(({ body }) => body)).toEqual(['{"channel":"sys"}', '{"channel":"cp"}']);
});
