/*
 * Checks the agents' answers, article submissions and daily notes by sending requests to a router
 * that has only these two features. `send` builds the request, `read` parses a JSON reply, and
 * `ask` collects a streamed answer. Phrases that start with 演示 in a question make the service fail
 * on purpose, so that errors can be tested. What one test submits stays stored for the tests after
 * it.
 */
import { expect, it, vi } from 'vitest';
import type { ToolRun } from '#/core/agents/client/records';
import { AGENTS } from '#/core/agents/registry/registry';
import { createRouter } from '../router';
import { agentRoutes } from './agents';
import { dailyRoutes } from './daily';

const route = createRouter([agentRoutes, dailyRoutes]);

/**
 * Sends a POST if there is a body and a GET otherwise. The `!` holds for paths under `/api/`,
 * because the router answers an unknown one with a 404 and not with undefined.
 */
const send = async (path: string, body?: unknown, headers?: Record<string, string>) =>
  (await route(
    new Request(`http://127.0.0.1${path}`, {
      headers,
      ...(body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) }),
    }),
  ))!;
const read = async (path: string, body?: unknown) => (await send(path, body)).json();

/**
 * The reply has one JSON event on each line. The `delta` events carry the pieces of the text, and
 * the other types, such as `meta` and `error`, stay available in `events`. If the stream breaks
 * off, `reply.text()` rejects and so does this function.
 */
async function ask(q: string, continueFrom?: string, patient?: object, agent = 'emergency') {
  const reply = await send(`/api/agent/${agent}/ask`, { q, continueFrom, patient });
  const events: { type: string; text: string; tools?: ToolRun | null }[] = (await reply.text())
    .trim()
    .split('\n')
    .map(line => JSON.parse(line));
  const text = events.filter(({ type }) => type === 'delta').map(event => event.text);
  return { events, pieceCount: text.length, text: text.join('') };
}

it('an answer cites its sources and contains the scores that can be calculated from the question', async () => {
  const { events, pieceCount, text } = await ask('感染性休克，HR 120，BP 80/50，RR 28，补液后血压还是低，怎么办？');
  expect(events[0]).toMatchObject({ type: 'meta', sources: [{ title: expect.stringContaining('感染性休克') }] });
  // The text must arrive in many pieces, not as one block at the end.
  expect(pieceCount).toBeGreaterThan(10);
  // The shock index is the heart rate divided by the systolic pressure: 120 / 80 = 1.5.
  expect(text).toContain('休克指数：**1.5**');
});

/**
 * The patient's details that stand before the question. They name a diagnosis, drugs and a
 * creatinine value, and none of these may decide the subject of the answer if the question has its
 * own.
 */
const PNEUMONIA =
  '，诊断/主诉：社区获得性肺炎。【用药安全】肌酐 80 µmol/L（eGFR 92）。涉及用药时请按体重和肝肾功能给出调整后的剂量。以上与提问不同处，以提问为准。';

// Each row has a question, the patient's age and a text that the answer must contain. Questions
// that name no problem, such as 下一步怎么处理, fall back to the pneumonia. Questions about a problem
// without an entry must say so instead of using a similar one: 过敏性鼻炎 must not lead to 过敏性休克. The
// same potassium question finds the adult pathway at 68 and no entry at 4.
it.concurrent.each([
  ['急性脑梗4小时，阿替普酶用多少', 68, '「急性脑梗死静脉溶栓'],
  ['高钾血症先做什么', 68, '「高钾血症：先稳心肌'],
  ['血钾6.5怎么处理', 68, '决策路径「成人高钾血症处理路径」'],
  ['有机磷中毒阿托品怎么给', 68, '决策路径「有机磷农药中毒处理路径」'],
  ['过敏性休克怎么处理', 68, '「严重过敏反应：肾上腺素'],
  ['怀疑肾上腺危象先给什么', 68, '决策路径「肾上腺危象'],
  ['哮喘急性发作，第一个小时怎么用药', 68, '决策路径「急性哮喘发作'],
  ['NSTEMI 多久内造影', 68, '决策路径「NSTE-ACS'],
  ['糖尿病足感染怎么选抗菌药', 68, '没有和这个问题对应的条目'],
  ['甲状腺癌术后 TSH 抑制到多少', 68, '没有和这个问题对应的条目'],
  ['过敏性鼻炎用什么药', 68, '没有和这个问题对应的条目'],
  ['反应性关节炎怎么治', 68, '没有和这个问题对应的条目'],
  ['下一步怎么处理？', 68, '社区获得性肺炎'],
  ['某床能出院吗', 68, '社区获得性肺炎'],
  ['你好', 68, '没有和这个问题对应的条目'],
  ['痔疮怎么办', 68, '没有和这个问题对应的条目'],
  ['孩子发烧39度布洛芬用多少', 4, '「孩子发烧'],
  ['退热药怎么给', 4, '「孩子发烧'],
  ['血钾6.5怎么处理', 4, '没有和这个问题对应的条目'],
  ['儿童脑膜炎用什么药', 68, '没有和这个问题对应的条目'],
])(
  "an answer is about the problem in the question, or about the patient's diagnosis if the question names no problem: %s (age %i)",
  async (question, age, expectedText) => {
    const { text } = await ask(`在管患者：${age}岁${PNEUMONIA}${question}`, undefined, { params: { age }, flags: [] });
    expect(text).toContain(expectedText);
  },
);

it('the server answers every suggested question', async () => {
  // Returns the answers that contain the sentence for "no entry". The test compares the whole list
  // with an empty one, so a failure shows the answers concerned.
  const unansweredSuggestions = async (agent: string) => {
    const { questions } = await read('/api/agent/suggest-chips', { agent });
    const answers = await Promise.all(questions.map((q: string) => ask(q, undefined, undefined, agent)));
    return answers.filter(({ text }) => text.includes('没有和这个问题对应的条目'));
  };
  const unanswered = AGENTS.map(({ id }) => unansweredSuggestions(id));
  expect((await Promise.all(unanswered)).flat()).toEqual([]);
});

it('the server tells the app which values it has found in the question', async () => {
  // The record has its own potassium of 4.1 and a blood pressure of 70/40. The last two checks
  // make sure that neither is reported as a value from the question.
  const record = '在管患者：76岁，女，K⁺ 4.1 mmol/L；[12/27 08:00] 血压 70/40。以上与提问不同处，以提问为准。';
  const values = { params: { age: 76, sex: 'F', k: 4.1 }, flags: [] };
  const read = async (q: string, patient?: object) => (await ask(q, undefined, patient)).events[0]!.tools?.params;
  // Only values that are clearly measurements count. Of two creatinine values the one of today
  // wins, so 60 and then 180 gives 180. The last two rows hold look-alikes that must give nothing:
  // a vitamin, a dose in grams, a vertebra, another blood test, and numbers with other units or
  // only a limit.
  const cases: [question: string, read: object | undefined][] = [
    ['血钾 7.1 怎么处理', { k: 7.1 }],
    ['K7.1，Hb 56，血糖：1.8', { k: 7.1, hb: 56, glu: 1.8 }],
    ['查钾高达7.1，血小板降至 12', { k: 7.1, plt: 12 }],
    ['T39.8 BP 70/40', { temp: 39.8, sbp: 70, dbp: 40 }],
    ['MAP 50，QTc 520，体温 40 以上', { map: 50, qtc: 520, temp: 40 }],
    ['原来肌酐 60，今天 180。血压 85/50，现在 100 ml 盐水', { cr: 180, sbp: 85, dbp: 50 }],
    ['维生素 K1 10mg 和氯化钾1.5g 能一起用吗，T12 骨折，CK 200，糖化血红蛋白 11%', undefined],
    ['餐后血糖 2 小时测，体重 36 斤，白细胞 1.2 万，血小板 12万，Vit K 10 mg，肌酐 110 以下', undefined],
  ];
  // The question is also the message of the check, so a failure shows which row it was.
  for (const [question, expected] of cases) expect(await read(question), question).toEqual(expected);

  expect(await read(`${record}血钾 7.1`, { ...values, params: { age: 76, sex: 'F' } })).toEqual({ k: 7.1 });
  // The question has no value of its own, so nothing is reported, although the app sent the
  // patient's values along.
  expect(await read(`${record}能出院吗`, values)).toBeUndefined();
});

it('an interrupted answer continues where it stopped', async () => {
  const uninterrupted = await ask('高钾血症怎么处理？');
  // 演示报错 makes the answer stop with an error event after part of the text.
  const interrupted = await ask('高钾血症怎么处理？演示报错');
  expect(interrupted.events.at(-1)).toMatchObject({ type: 'error', resumable: true });
  const continuation = await ask('高钾血症怎么处理？演示报错', interrupted.text);
  // The continuation must send just the rest. If it repeated or skipped a single character at the
  // break, the joined text would differ.
  expect(interrupted.text + continuation.text).toBe(uninterrupted.text);
  // Here the connection itself breaks, so there is no error event and reading the reply fails.
  await expect(ask('高钾血症怎么处理？演示断线')).rejects.toThrow();
  expect((await send('/api/agent/emergency/ask', { q: '演示未上线' })).status).toBe(404);
  expect((await send('/api/agent/nephro/ask', { q: '透析' })).status).toBe(404);
});

it('if a doctor submits the same article twice, the server stores the article only once', async () => {
  // Only `Date` is faked, so the test can move the clock while real timers and promises still work
  // for the requests.
  vi.useFakeTimers({ toFake: ['Date'] });
  const link = { url: 'https://example.com/a', note: '升压药滴定' };
  const { jobId } = await read('/api/agent/cardio/submit', link);
  const status = () => read(`/api/agent/cardio/submit?jobId=${jobId}`);
  expect(await status()).toMatchObject({ status: 'running' });
  // The job was still running before this. Ten seconds later it must be done, without any real
  // waiting.
  vi.advanceTimersByTime(10_000);
  const { id } = await status();
  // Asks a second time to show that a finished job keeps its id and doesn't store another article.
  expect(await status()).toMatchObject({ status: 'done', id });
  expect(await read('/api/agent/cardio/submit', link)).toMatchObject({ id, duplicate: true });
  // The search proves that there is one stored article, and that it still waits for review.
  expect(await read('/api/agent/cardio/search?q=滴定')).toMatchObject({ total: 1, items: [{ id, status: 'pending' }] });
  vi.useRealTimers();
});

it('the server does not send an agent’s form for patient values again if the app already has the latest form', async () => {
  const path = '/api/agent/obgyn/patient-fields';
  const etag = (await send(path)).headers.get('etag')!;
  // Sends the tag of the first reply back, as a browser does for a form it has kept. 304 means
  // that the kept form is still valid.
  expect((await send(path, undefined, { 'If-None-Match': etag })).status).toBe(304);
});

it('a doctor’s daily teaching note comes only from the doctor’s own specialty', async () => {
  const note = await read('/api/v1/daily-knowledge?specialty=cardio&agent=cardio&subspecialty=hf');
  expect(note).toMatchObject({ status: 'ready', specialty: '心内科', subspecialty: '心力衰竭与心肌病' });
  // A specialty without a suitable article gets an empty note, not one from another specialty.
  expect(await read('/api/v1/daily-knowledge?specialty=dental&agent=dental')).toEqual({ status: 'empty' });
});

it('an answer that a doctor submitted is not recommended to others before the staff approve it', async () => {
  const question = '口腔颌面外伤怎么处理';
  const { id } = await read('/api/agent/emergency/submit', { question, answer: '先止血，再看气道。' });
  const { items } = await read('/api/agent/kb/hub-items');
  // The hub does list the answer, marked as pending. This shows that it was stored, so its absence
  // from the recommendations below means something.
  expect(items.find((item: { id: number }) => item.id === id)).toMatchObject({ status: 'pending' });

  const todaysItems = await read('/api/agent/kb/today?agent=emergency');
  expect(todaysItems.items.map((item: { title: string }) => item.title)).not.toContain(question);
  // The question is about the mouth and jaw, but it was submitted to the emergency agent and is
  // not approved, so the dental note must stay empty.
  expect(await read('/api/v1/daily-knowledge?specialty=dental&agent=dental')).toEqual({ status: 'empty' });
});
