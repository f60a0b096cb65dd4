import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { askStream } from './askStream';
import type { AskRequest } from './records';
import { qcStream, reportApi } from './reportQc';

const emergency = getAgent('emergency')!;
const request: AskRequest = { q: '怎么办？', profile: emergency.defaults, history: [] };

beforeEach(() => network.reset());
afterEach(() => void vi.useRealTimers());

function ask(agent = emergency, asked = request) {
  const events: unknown[] = [];
  const { promise, abort } = askStream(agent, asked, event => events.push(event));
  const end = promise.then(
    () => 'complete',
    ({ kind, message, resumable }) => [kind, message, resumable],
  );
  return { events, end, abort, reply: network.streams.at(-1)! };
}

const delta = (text: string) => ({ type: 'delta', text });
const line = (value: unknown) => `${JSON.stringify(value)}\n`;

describe('an answer that arrives as a stream', () => {
  it('each line of an answer is shown once, as soon as it has arrived completely', async () => {
    const { events, end, reply } = ask();
    reply.arrive('{"type":"delta",');
    expect(events).toEqual([]);
    reply.arrive('"text":"甲"}\r\n\n不是 JSON\nnull\n{"type":"new"}\n{"type":"del');
    expect(events).toEqual([delta('甲')]);
    reply.arrive('ta","text":"乙"}');
    expect(events).toHaveLength(1);
    reply.complete();
    expect(await end).toBe('complete');
    expect(events.at(-1)).toEqual(delta('乙'));
  });

  it('after an error in the middle of an answer, the rest of the answer is still shown', async () => {
    const { events, end, reply } = ask();
    reply.arrive(line({ type: 'error', error: '甲' }) + line({ type: 'error', resumable: true }) + line(delta('乙')));
    reply.complete();
    expect(await end).toEqual(['server', '回答失败', true]);
    expect(events).toEqual([delta('乙')]);
  });

  it.each([
    [404, 'server', '', '这个智能体的服务还没有在网站上线，请稍后再试'],
    [500, 'server', '{"error":"繁忙"}', '繁忙'],
    [200, 'network', '\n<html>请先登录院内网络</html>', '网络不可用，请检查连接后重试'],
    [502, 'network', '<html>\n{"type":"delta"}\n', '请求失败（502）'],
  ])('if a question fails, the doctor sees the reason: status %i', async (status, kind, body, message) => {
    const { events, end, reply } = ask();
    reply.arrive(body, status);
    reply.complete(status);
    expect(await end).toEqual([kind, message, false]);
    expect(events).toEqual([]);
  });

  it('if the connection breaks during an answer, a message says that the answer is incomplete', async () => {
    const missing = ask();
    missing.reply.fail();
    expect(await missing.end).toEqual(['network', '网络不可用，请检查连接后重试', false]);
    const cut = ask();
    cut.reply.arrive(line({ type: 'error', error: '甲' }) + JSON.stringify(delta('乙')));
    cut.reply.fail();
    expect(await cut.end).toEqual(['network', '连接中断，回答没有收完', false]);
    expect(cut.events).toEqual([delta('乙')]);
  });

  it('an answer ends if the doctor stops it or if nothing arrives for 60 seconds', async () => {
    vi.useFakeTimers();
    const stopped = ask();
    stopped.abort();
    expect(await stopped.end).toEqual(['stopped', '回答已停止', true]);
    const idle = ask();
    await vi.advanceTimersByTimeAsync(59_000);
    idle.reply.arrive(' ');
    await vi.advanceTimersByTimeAsync(59_000);
    expect(idle.reply.aborted).toBe(false);
    await vi.advanceTimersByTimeAsync(1000);
    expect(await idle.end).toEqual(['idle', '回答超时，请重试', true]);
  });
});

describe('a question to an agent', () => {
  const body = () => JSON.parse(network.streams.at(-1)!.body!);

  it('personal data such as phone numbers are removed before a question is sent to an agent', () => {
    const secret = '电话：13800000001';
    const hidden = '电话：〔已隐去〕';
    ask(emergency, {
      ...request,
      q: secret,
      history: [{ q: secret, a: secret }],
      continueFrom: secret,
      safety: { weight: 60, allergies: [secret] },
    });
    expect(body()).toEqual({
      q: hidden,
      profile: emergency.defaults,
      history: [{ q: hidden, a: hidden }],
      continueFrom: hidden,
      safety: { weight: 60, allergies: [hidden] },
    });
  });

  it('the app tells the server that a question is for the gastroenterology agent', () => {
    const gi = getAgent('gi')!;
    const host = getAgent(gi.role!.host)!;
    const profile = { ...gi.defaults, dept: 'endoscopy', subs: ['ibd'], title: 'senior', equipment: '急诊内镜' };
    const { reply } = ask(gi, { ...request, profile });
    expect(reply.url).toBe(`${host.api}/ask`);
    expect(body()).toMatchObject({
      q: expect.stringMatching(/^【消化内科智能体】.*问题：怎么办？$/),
      profile: { ...host.defaults, title: 'senior', equipment: '急诊内镜' },
      role: { id: 'gi', name: gi.name, dept: 'endoscopy', subs: ['ibd'] },
    });
  });
});

describe('report quality control', () => {
  it('if the report check ends with an error, the doctor still sees the results that came before', async () => {
    const results: unknown[] = [];
    const { promise } = qcStream('报告', result => results.push(result));
    const reply = network.streams[0]!;
    reply.arrive(line({ issues: [1], error: '部分' }) + line({ note: 1 }) + line({ error: '超出长度' }));
    reply.complete();
    await expect(promise).rejects.toThrow('超出长度');
    expect(results).toEqual([{ issues: [1], error: '部分' }]);
  });

  it('if a report cannot be read from a picture, the doctor sees a message', async () => {
    vi.useFakeTimers();
    expect(await reportApi.caps()).toEqual({ vision: false });
    network.answer = () => ({ status: 503, body: 'x' });
    await expect(reportApi.visionOcr('data:', true)).rejects.toThrow('读图没有完成（503）');
    network.answer = () => new Promise(() => {});
    const late = expect(reportApi.visionOcr('data:', true)).rejects.toThrow('读图超时');
    await vi.advanceTimersByTimeAsync(65_000);
    await late;
  });
});
