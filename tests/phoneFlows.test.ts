/*
 * Plays whole visits on the simulated phone as lists of steps, and then checks what `runOnPhone`
 * hands back: errors, copied text, reminders, spoken text and stored documents. Where a visit
 * needs an answer from the service, the test fetches it first and passes it in by path. To reopen
 * the app, a test passes the `stored` documents of one run to the next. The tests run concurrently
 * and share just the service, so each one brings its own documents.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startService } from './app';
import { runOnPhone } from './phone';

let service: Awaited<ReturnType<typeof startService>>;
beforeAll(async () => {
  service = await startService('dist/web');
});
afterAll(() => service.stop());

/**
 * Each document is stored as a JSON string under its key, so a test can add further keys beside
 * this one.
 */
const documentsFor = (specialty: string) => ({
  'qv.app.state.v1': JSON.stringify({ prefs: { acceptedDisclaimer: true, specialty } }),
});

/** Asks the service and returns its reply by path, for a phone that can't reach the service. */
async function fetchReply(path: string, body: object) {
  const reply = await fetch(service.address + path, { method: 'POST', body: JSON.stringify(body) });
  return { [path]: await reply.text() };
}

test.concurrent('a doctor can enter a patient, set a reminder and copy the handoff text on the phone', async () => {
  // The temperature has a Chinese full stop in place of the decimal point. The score expected
  // below only comes out if the app reads it as 39.2.
  const vitals = { 收缩压: '95', 心率: '115', '呼吸 次/分': '26', SpO: '96', 体温: '39。2', GCS: '15', 'K⁺': '6.5' };
  const { errors, copied, reminders, spoken } = await runOnPhone(
    '/',
    [
      { press: '新建第一位患者' },
      { type: '12床', into: '床号 / 代号' },
      { type: '64', into: '年龄' },
      { press: '男' },
      ...Object.entries(vitals).map(([into, type]) => ({ type, into })),
      { press: '保存体征' },
      { see: 'K⁺ 6.5 mmol/L（≥6.2，严重高钾，查心电图）' },
      { press: 'NEWS2 未注明吸氧' },
      { see: '已按 12床 · 64岁男 带入 7 项' },
      { press: '存记录' },
      { see: '已记入工作台 · 12床' },
      { back: true },
      { type: '复查血钾', into: '如：复查血气' },
      { press: '1 小时' },
      { press: '添加待办' },
      { press: '复制 SBAR 交班' },
      { see: 'SBAR 交班已复制' },
      { back: true },
      { see: '待办 1' },
      { press: '全病区 SBAR 交班' },
      { see: '交班已复制' },
    ],
    { stored: documentsFor('') },
  );
  expect(errors).toEqual([]);
  // The score is 2 for the pressure of 95, 2 for the pulse of 115, 3 for the breathing rate of 26
  // and 2 for 39.2 °C, while SpO and GCS add 0, which makes 9. The `s` flag lets `.*` run across
  // lines, so the pattern also fixes the order of the parts.
  expect(copied).toMatch(/12床 · 64岁男.*严重高钾.*自动评分 NEWS2 9（假设）.*\] 复查血钾/s);
  // The exact match also shows that the reminder names the patient, but not the to-do itself.
  expect(reminders).toEqual(['待办 · 12床 · 64岁男']);
  expect(spoken).toEqual(['K⁺ 6.5 mmol/L（≥6.2，严重高钾，查心电图）']);
});

test.concurrent('after the doctor has cleared the chat with an agent, the answers are still in the list of old questions', async () => {
  const q = '房颤怎么抗凝';
  const { errors, copied, stored } = await runOnPhone(
    '/agent/cardio',
    [
      { type: q, into: '问题' },
      { press: '发送' },
      { see: '引用来源' },
      { press: '复制入病程' },
      { see: '已复制，已存记录' },
      { press: '清空对话' },
      { press: '清空' },
    ],
    { stored: documentsFor('cardio'), replies: await fetchReply('/api/agent/cardio/ask', { q }) },
  );
  expect(errors).toEqual([]);
  expect(copied).toMatch(/^【心内科智能体会诊参考】.*\n依据：/s);
  // This run starts from the documents left after clearing and gets no replies, so the answer can
  // only come from storage.
  const later = await runOnPhone('/asks', [{ press: q }, { see: '非瓣膜性房颤男性 ≥2 分' }], { stored });
  expect(later.errors).toEqual([]);
});

test.concurrent('the screen reader reads a critical value aloud once, and does not repeat it when the doctor reopens the page', async () => {
  const q = '血钾 6.8 怎么处理';
  const asked = await runOnPhone(
    '/agent/cardio',
    [{ type: q, into: '问题' }, { press: '发送' }, { see: '危急值 / 需关注' }],
    { stored: documentsFor('cardio'), replies: await fetchReply('/api/agent/cardio/ask', { q }) },
  );
  expect(asked).toMatchObject({ errors: [], spoken: [expect.stringMatching(/^危急值.*6\.8/)] });
  // Only the stored documents connect this run with the first, so the fact that the value was
  // already read aloud must be found there.
  const again = await runOnPhone('/agent/cardio', [{ see: '危急值 / 需关注' }], { stored: asked.stored });
  expect(again).toMatchObject({ errors: [], spoken: [] });
});

test.concurrent("a double tap on a to-do doesn't tick the next one", async () => {
  // The id equals the text, so that the result below is readable. No task has `done` at first.
  const tasks = ['复查血钾', '追痰培养', '换药'].map(text => ({ id: text, pid: 'a', text }));
  const { errors, stored } = await runOnPhone(
    '/',
    [{ press: '复查血钾' }, { press: '追痰培养', atOnce: true }, { press: '换药' }],
    {
      stored: {
        ...documentsFor(''),
        'qv.workbench.v1': JSON.stringify({ patients: [{ id: 'a', alias: '1床' }], tasks }),
      },
    },
  );
  expect(errors).toEqual([]);
  const kept: { id: string; done: boolean }[] = JSON.parse(stored['qv.workbench.v1']!).tasks;
  // The second press came at once and must not count. The third must count again, which shows that
  // the app doesn't stay blocked after a double tap.
  expect(kept.filter(({ done }) => done).map(({ id }) => id)).toEqual(['复查血钾', '换药']);
});

test.concurrent("a result is saved on the patient's timeline, unless the age or sex in the form differs from the patient's", async () => {
  // The form must take age, sex and creatinine from this patient, because the first step already
  // copies a result and nothing has been typed.
  const patient = { id: 'a', alias: '12床李小梅', age: '64', sex: 'F', safety: { cr: '80' } };
  const { errors, stored } = await runOnPhone(
    '/tool/egfr',
    [
      { press: '复制入病历' },
      { see: '已复制，并记入 12床李小梅' },
      { type: '46', into: '年龄' },
      { press: '复制入病历' },
      { see: '已复制，未记入患者时间线' },
      { press: '存记录' },
      { see: '已存到「工作台 · 计算记录」，未记入 12床李小梅：年龄或性别不符' },
      { press: '清空' },
      { type: '300', into: '血肌酐 Scr' },
      { type: '64', into: '年龄' },
      { press: '女' },
      { press: '复制入病历' },
      { press: '存记录' },
      { see: '已记入工作台 · 12床李小梅' },
    ],
    { stored: { ...documentsFor(''), 'qv.workbench.v1': JSON.stringify({ patients: [patient], activeId: 'a' }) } },
  );
  expect(errors).toEqual([]);
  // The newest event comes first: the result for creatinine 300 starts with 1, the earlier one for
  // 80 with 7. `others` must be empty, so the result for age 46 left no event, and copying and
  // then saving the last result made one event, not two.
  const [kept, copied, ...others]: { text: string }[] = JSON.parse(stored['qv.workbench.v1']!).events;
  expect([kept!.text, copied!.text, others]).toEqual([
    expect.stringMatching(/^1\d/),
    expect.stringMatching(/^7\d/),
    [],
  ]);
  // The history also keeps the result for age 46, which gives three entries for three results.
  expect(JSON.parse(stored['qv.app.state.v1']!).history).toHaveLength(3);
});

test.concurrent('the phone finds errors in a report, corrects them and checks the report again', async () => {
  // No replies are passed, so the phone has to do both checks by itself.
  const { errors } = await runOnPhone(
    '/agent/imaging?tab=qc',
    [
      { press: '填入示例' },
      { press: '开始质控' },
      { see: '诊断写「左肺上叶实性结节，建议随访」，所见中对应的描述在右侧' },
      { press: '一键改正 2 处并重新质控' },
      { see: '✓ 未发现错别字' },
      { see: '纵隔内未见肿大淋巴结' },
      { press: '复制修改后报告' },
      { see: '已复制，仍有 2 处待核对' },
    ],
    { stored: documentsFor('imaging') },
  );
  expect(errors).toEqual([]);
});
