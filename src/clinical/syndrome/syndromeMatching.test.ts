import { beforeEach, expect, test, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import {
  firstLabels,
  matchOutcome,
  matchSyndromes,
  scoreText,
  searchSyndromeTerms,
  withTerm,
} from './syndromeMatching';

beforeEach(() => network.reset());

test("a search for syndromes sends the patient's symptoms in the order in which the doctor selected them", async () => {
  network.answer = () => ({ body: { results: [] } });
  await matchSyndromes(['HP:2', 'HP:1']);
  expect(network.requests[0]).toMatchObject({ method: 'POST', body: '{"hpo_ids":["HP:2","HP:1"],"lang":"zh"}' });
});

test.each([
  [{ body: { ok: false, message: '词表更新中' } }, '词表更新中'],
  [{ status: 500, body: { error: '内部错误' } }, '内部错误'],
  [{ status: 502, body: '<html>' }, '综合征服务暂时不可用'],
])('if a search in the list of symptoms fails, the app shows the reason: %j', async (answer, message) => {
  network.answer = () => answer;
  await expect(searchSyndromeTerms('癫痫')).rejects.toThrow(message);
});

test('if there is no network, a search in the list of symptoms shows an error message in Chinese', async () => {
  network.answer = () => {
    throw new TypeError('Network request failed');
  };
  await expect(searchSyndromeTerms('癫痫')).rejects.toThrow('网络不可用，请检查连接后重试');
});

test("a search in the list of symptoms stops with an error message if the server doesn't reply within 12 seconds", async () => {
  vi.useFakeTimers();
  network.answer = () => new Promise(() => undefined);
  const failed = expect(searchSyndromeTerms('癫痫')).rejects.toThrow('查询超时，请稍后重试');
  await vi.advanceTimersByTimeAsync(12_000);
  await failed;
  vi.useRealTimers();
});

test("if no syndrome matches the patient's symptoms, the app warns that a syndrome is still possible", () => {
  const selection = withTerm(withTerm([], { id: 'HP:1', label: '癫痫' }), { id: 'HP:1' });
  expect(selection).toHaveLength(1);
  expect(matchOutcome({ results: [] }, selection).warning).toContain('已提交表型：癫痫。此状态不代表可排除');
});

test('the app shows no syndromes if the service replies that its search is not ready', async () => {
  network.answer = () => ({ body: { matcher_ready: false, results: [{}] } });
  expect(matchOutcome(await matchSyndromes(['HP:1']), []).answer).toBeNull();
});

test("the app shows with two decimals how well a syndrome matches the patient's symptoms", () => {
  expect(scoreText(0.5)).toBe('0.50');
  expect(scoreText('0.5')).toBe('—');
  expect(firstLabels(['1', '', '2', '3', '4', '5', '6', '7'], 6)).toBe('1、2、3、4、5、6…');
  expect(firstLabels([], 4)).toBe('');
});
