/*
 * Checks what the agents' client sends and what the doctor gets back, with `network` in place of a
 * server. A test sets `network.answer`, calls the client and then reads the recorded requests, so
 * the address, the body and the number of requests are all tested. Two agents cover the two paths
 * through the client: `cardio` has a service of its own, `nephro` works as a role. Tests of
 * submitted articles run on a fake clock, because the client polls at intervals.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { agentApi, sendFeedback } from './agentApi';
import { call } from './call';
import { saneDate } from './saneDate';

const cardio = agentApi(getAgent('cardio')!);
const role = agentApi(getAgent('nephro')!);
const roleHost = getAgent('nephro')!.api;

// Clears the recorded requests, so that each test can count its own from zero. After it the
// network is down until a test sets an answer.
beforeEach(() => network.reset());
afterEach(() => void vi.useRealTimers());

const sent = () => network.requests.map(({ method, url, body }) => [method, url, body && JSON.parse(body as string)]);
/**
 * Turns a rejection into a value, and a success into null, so a call that wrongly succeeds fails
 * the comparison. It also handles the rejection at once: with a fake clock the error comes before
 * the test awaits it, and would otherwise count as unhandled.
 */
const failure = (work: Promise<unknown>) =>
  work.then(
    () => null,
    ({ message, status }) => [message, status],
  );

describe("requests to an agent's service", () => {
  // The server's own message wins. An HTML page or an empty `error` counts as no message, and the
  // text then shows the status; a bare 404 gets its own wording.
  it.each([
    [404, '', '这个智能体的服务还没有在网站上线，请稍后再试'],
    [404, '{"error":"没有这一条"}', '没有这一条'],
    [502, '<h1>Bad gateway</h1>', '加载失败（502）'],
    [500, '{"error":""}', '加载失败（500）'],
  ])(
    'if the server refuses a request, the doctor sees a message: status %i, reply "%s"',
    async (status, body, message) => {
      network.answer = () => ({ status, body });
      expect(await failure(call('/api/x'))).toEqual([message, status]);
    },
  );

  it('without a network, a request fails with a message for the doctor', async () => {
    expect(await failure(call('/api/x'))).toEqual(['网络不可用，请检查连接后重试', 0]);
    network.answer = () => ({ body: '' });
    // A successful reply with an empty body gives null and not a parse error.
    expect(await call('/api/x')).toBeNull();
  });
});

it('a knowledge article without a valid publication date gets the date of its creation', () => {
  expect(saneDate('2099-01-01', '2024-05-06T08:00:00Z')).toBe('2024-05-06');
  expect(saneDate('2024-05-06 08:00', '2024-05-07')).toBe('2024-05-06');
  expect(saneDate(undefined, null)).toBe('');
});

it('the knowledge search sends only the filters that the doctor has set', async () => {
  // A valid date stays as it is, time included; only the item without one gets the day from
  // `createdAt`.
  const untouched = { id: 2, title: '', kind: 'paper', publishedAt: '2024-05-06 08:00' };
  network.answer = () => ({
    body: { total: 2, items: [{ id: 1, title: '', kind: 'paper', createdAt: '2024-05-06T08' }, untouched] },
  });
  const page = await cardio.search({ q: '  ' });
  // The reply has no `page` or `pageSize`, so they fall back to the page asked for and 20.
  expect(page).toMatchObject({ total: 2, page: 1, pageSize: 20, items: [{ publishedAt: '2024-05-06' }, untouched] });
  await cardio.search({ q: ' 房颤 a&b ', sub: 'cad', kind: 'drug', sort: 'hot', page: 3 });
  expect(network.requests.map(({ url }) => url)).toEqual([
    '/api/agent/cardio/search?page=1',
    '/api/agent/cardio/search?q=%E6%88%BF%E9%A2%A4+a%26b&sub=cad&kind=drug&sort=hot&page=3',
  ]);
});

it("special characters in an article's id do not change the address of a request", async () => {
  network.answer = () => ({ body: {} });
  await cardio.knowledge('7/../8?x');
  await cardio.shareKnowledge('a b');
  // Unencoded, `7/../8?x` would resolve to article 8 with a query. Both requests go to the imaging
  // path, because it serves the articles of all agents.
  expect(network.requests.map(({ url }) => url)).toEqual([
    '/api/agent/imaging/knowledge/7%2F..%2F8%3Fx',
    '/api/agent/imaging/knowledge/a%20b/share',
  ]);
});

describe('an article submitted by its link', () => {
  const answers = (...bodies: unknown[]) => {
    // Each request takes the next body, so the order of the arguments is the order of the replies.
    network.answer = () => ({ body: bodies.shift() });
  };

  it('while the server processes a submitted article, the doctor sees the progress', async () => {
    vi.useFakeTimers();
    const running = { status: 'running', message: '正在读取' };
    answers({ jobId: '7&8' }, running, running, { status: 'duplicate', id: 12, message: '已有' });
    const progress: string[] = [];
    const work = cardio.submit('https://example.com/a', ' 好文 ', message => progress.push(message));
    // Three polls at 2500 ms each. The async variant is needed because the first wait starts only
    // after the reply to the POST has been handled.
    await vi.advanceTimersByTimeAsync(7500);
    expect(await work).toMatchObject({ id: 12, duplicate: true });
    expect(progress).toEqual(['正在读取', '正在读取', '已有']);
    // The agent's own service gets the note untouched, with its spaces; the next test shows the
    // trimmed and labelled form.
    expect(sent()[0]![2]).toEqual({ url: 'https://example.com/a', note: ' 好文 ' });
    expect(sent()[1]![1]).toBe('/api/agent/cardio/submit?jobId=7%268');
  });

  it("if an agent can't save a submitted article, the app sends the article to another agent", async () => {
    network.answer = ({ url }) => (url.includes('cardio') ? { status: 404 } : { body: { id: 3 } });
    await cardio.submit('https://example.com/a', ' 好文 ');
    expect(sent()[1]).toEqual([
      'POST',
      '/api/agent/imaging/submit',
      { url: 'https://example.com/a', note: '【心内科智能体投稿】好文' },
    ]);
  });

  it('the app submits an article only once, even if the server doesn’t say whether the article was accepted', async () => {
    vi.useFakeTimers();
    network.answer = ({ method }) => (method === 'POST' ? { body: { jobId: 1 } } : { status: 404 });
    const failed = failure(cardio.submit('https://example.com/a', ''));
    await vi.advanceTimersByTimeAsync(2500);
    expect(await failed).toEqual(['这个智能体的服务还没有在网站上线，请稍后再试', 0]);
    // One POST and one poll. The poll's 404 is passed on with status 0, since a 404 would make the
    // client submit the article again to the imaging agent.
    expect(network.requests).toHaveLength(2);
  });

  it('the app waits at most 200 seconds until a submitted article has been processed', async () => {
    vi.useFakeTimers();
    network.answer = ({ method }) => ({ body: method === 'POST' ? { jobId: 1 } : null });
    const failed = failure(cardio.submit('https://example.com/a', ''));
    // 80 polls × 2500 ms = 200,000 ms. The empty replies carry no status, so the client keeps
    // asking until the last poll.
    await vi.advanceTimersByTimeAsync(200_000);
    expect(await failed).toEqual(['后台还在处理，稍后到「知识库」里查看', 0]);
  });
});

describe('the nephrology agent', () => {
  it("the app does not ask the server for the nephrology agent's settings or daily teaching notes, because the server has none", async () => {
    expect(await role.profile()).toEqual({ loggedIn: false, profile: null, doctorName: '' });
    expect(await role.saveProfile(getAgent('nephro')!.defaults)).toEqual({ persisted: false });
    expect(await role.todayPicks()).toEqual({ day: '', items: [] });
    // These calls return empty defaults without touching the network, which would fail here.
    expect(network.requests).toEqual([]);
  });

  it('an answer that is submitted to the knowledge library names its agent, but not the patient', async () => {
    network.answer = () => ({ body: { id: 1 } });
    await role.submitQa('患者：张三，怎么透析？', '患者张三，血钾 6.8，先急诊透析。家属电话：13812345678', [4]);
    // Comparing the whole list also proves that there was no second request to the fallback
    // service. The potassium value stays, since only personal data is replaced.
    expect(sent()).toEqual([
      [
        'POST',
        `${roleHost}/submit`,
        {
          question: '【肾内科】患者：〔已隐去〕，怎么透析？',
          answer: '患者〔已隐去〕，血钾 6.8，先急诊透析。家属电话：〔已隐去〕',
          sources: [4],
          role: { id: 'nephro', name: '肾内科' },
        },
      ],
    ]);
  });
});

it("a pasted patient note and the doctor's feedback are sent without names", async () => {
  network.answer = () => ({ body: {} });
  await cardio.tools({ params: {}, flags: [] }, '患者：张三，血钾 6.8');
  await sendFeedback('患者：张三，想要肾内科', '微信 wx1');
  // Free text is cleaned before sending, while `contact` goes out as typed. `toMatchObject`
  // ignores the other fields of the bodies, such as `patient` and `source`.
  expect(sent().map(([, , body]) => body)).toMatchObject([
    { text: '患者：〔已隐去〕，血钾 6.8' },
    { content: '患者：〔已隐去〕，想要肾内科', contact: '微信 wx1' },
  ]);
});
