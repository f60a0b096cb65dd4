/*
 * Drives a report check from pasted text to the final result, with a simulated network stream in
 * place of the service. Each test starts a run, feeds the stream by hand and reads the state that
 * the check exposes. A single line of rule results already ends the busy state, although the
 * stream stays open for the AI. Many tests therefore assert in the middle of a run and await
 * `ended` only if they need the state after the stream.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { createReportCheck, isOutdated, SAMPLE_REPORT } from './reportCheck';

vi.mock('#/platform/haptics', () => ({ haptics: { success() {} } }));
vi.mock('#/platform/clipboard', () => ({ clipboard: { read: async () => '下一份' } }));

/**
 * One complete line of the answer, with the line break that ends it. The null issue and the object
 * in place of a text are malformed on purpose.
 */
const RESULT_OF_RULES = '{"phase":"rule","aiPending":true,"issues":[null,{"problem":{}}]}\n';

beforeEach(() => network.reset());

/**
 * The run is not awaited here, because it ends only after the test has driven the stream. `run()`
 * must stand before `stream`: properties are evaluated in order, and the last stream is the one
 * that this run has just opened.
 */
function started(text = SAMPLE_REPORT) {
  const check = createReportCheck();
  check.setText(text);
  return { check, ended: check.run(), stream: network.streams.at(-1)! };
}

// `paste()` returns false if it added the text and true if it replaced the report. After the
// replacement, a further line from the old stream must not bring back a result.
it('text that is pasted while a report is being checked is added to this report', async () => {
  const { check, stream, ended } = started();
  expect(await check.paste()).toBe(false);
  expect(check.get().text).toBe(`${SAMPLE_REPORT}\n下一份`);
  stream.arrive(RESULT_OF_RULES);
  expect(await check.paste()).toBe(true);
  stream.arrive(RESULT_OF_RULES);
  await ended;
  expect(check.get()).toMatchObject({
    text: '下一份',
    busy: false,
    phoneResult: null,
    serviceResult: null,
    warning: '',
  });
});

it('text that is pasted after the check replaces the checked report', async () => {
  const { check, stream } = started();
  stream.arrive(RESULT_OF_RULES);
  expect(await check.paste()).toBe(true);
  expect(check.get().text).toBe('下一份');
});

it('pasted text is added to a new report that the doctor has begun to type', async () => {
  const { check, stream, ended } = started();
  stream.arrive(RESULT_OF_RULES);
  stream.complete();
  await ended;
  check.setText('');
  expect(check.get()).toMatchObject({ phoneResult: null, serviceResult: null });
  check.setText('所见：右肾见结石。');
  expect(await check.paste()).toBe(false);
  expect(check.get().text).toBe('所见：右肾见结石。\n下一份');
});

it("a report is sent and shown without the patient's name and phone number", () => {
  const { check, stream } = started(
    `姓名：王芳 电话：13812345678\n临床资料：患者王建国，男，67岁；12床李秀兰，咳嗽\n${SAMPLE_REPORT}`,
  );
  // Joins the request body and the input box, so that one pattern proves the masking in both.
  expect(stream.body + check.get().text).not.toMatch(/王|138|秀兰/);
  expect(check.get()).toMatchObject({ busy: true, maskedCount: 5, phoneResult: { mode: 'rule' } });
});

it.each([
  ['complete', '连接中断'],
  ['fail', '连接中断，回答没有收完'],
] as const)('if the AI does not answer, the doctor still sees what the rules have found: %s', async (end, why) => {
  const { check, stream, ended } = started();
  stream.arrive(RESULT_OF_RULES);
  // The null issue is dropped, the object becomes an empty text, and the missing `calc` becomes an
  // empty list.
  expect(check.get()).toMatchObject({ busy: false, serviceResult: { issues: [{ problem: '' }], calc: [] } });
  stream[end]();
  await ended;
  expect(check.get().serviceResult).toMatchObject({
    aiPending: false,
    notice: `AI 复核没有完成（${why}），以下只有规则检查结果`,
  });
});

it.each([
  ['fail', '网络不可用，请检查连接后重试'],
  ['complete', '质控失败，请稍后再试'],
] as const)(
  'if the service does not answer, the doctor still sees what the phone has found: %s',
  async (end, error) => {
    const { check, stream, ended } = started();
    stream[end]();
    await ended;
    expect(check.get()).toMatchObject({ busy: false, error, text: SAMPLE_REPORT, phoneResult: { mode: 'rule' } });
  },
);

it('the one-click fix corrects the report and checks it again', async () => {
  const { check, stream, ended } = started();
  expect(check.fixAndRerun()).toBe(2);
  // This line arrives on the first run's stream, which the rerun has aborted. It must not show up
  // as the new run's result, so `serviceResult` stays null.
  stream.arrive(RESULT_OF_RULES);
  await ended;
  expect(stream.aborted).toBe(true);
  expect(check.get()).toMatchObject({ busy: true, error: '', serviceResult: null });
  expect(check.get().text).toMatch(/纵隔内未见肿大淋巴结.*检查结论：\n左肺上叶实性/s);
  expect(check.fixAndRerun()).toBe(0);
});

it('the one-click fix corrects the typos of a pasted report and changes nothing else', () => {
  // Builds the text before and after the fix from the same frame. The leading space, blank line
  // and final line break would reveal any change outside the typos.
  const written = (findings: string) =>
    ` 市一院CT报告\n所见：${findings}\n\n结论：\n1.肝占位\n2.PVTT。\n3.COPD\n4.HCC？\nSUVmax 8.2\n建议：请报告医师复核。\n随访\n`;
  const { check } = started(written('纵膈末见淋巴洁，盒腔末见积夜。'));
  const { proof, unmatched } = check.get().phoneResult!;
  expect(proof.typos.map(({ wrong }) => wrong)).toEqual(['纵膈', '末见', '淋巴洁', '盒腔', '末见', '积夜']);
  expect(unmatched).toEqual([]);
  // Counts places, not different words: 末见 occurs twice, which makes 6.
  expect(check.fixAndRerun()).toBe(6);
  expect(check.get().text).toBe(written('纵隔未见淋巴结，盆腔未见积液。'));
  expect(check.get().sentText).toBe(check.get().text.trim());
});

// The pattern `/^$/` demands an empty warning.
it.each([
  ['no warning about a signature and a footer', '报告医师：周明\n本报告仅供临床参考，不作为诊断证明。', /^$/],
  ['no warning about "see the findings"', '余详见所见。', /^$/],
  ['a second report', SAMPLE_REPORT, /不止一份报告/],
  ['a signature and a second report', `报告医师：周明\n${SAMPLE_REPORT}`, /不止一份报告/],
  ['a signature and an addendum', '报告医师：周明\n补充诊断：右侧气胸。', /^「补充诊断：右侧气胸。」.*没有核对/],
])('the doctor is warned if medical text below a report was not checked: %s', (_, rest, warning) => {
  expect(started(`${SAMPLE_REPORT}\n${rest}`).check.get().warning).toMatch(warning);
});

it('the doctor is warned if a finding above the first heading of a report was not checked', () => {
  const warning = (above: string) => started(`${above}\n${SAMPLE_REPORT}`).check.get().warning;
  expect(warning('市肿瘤医院\n病史：肺癌术后。')).toBe('');
  expect(warning('肝内见低密度灶。')).toMatch(/^「肝内见低密度灶。」.*没有核对/);
});

it('after a report was edited, the result of its check counts as outdated', () => {
  // The extra line break at the end must not count as an edit.
  const { check } = started(`${SAMPLE_REPORT}\n`);
  expect(isOutdated(check.get())).toBe(false);
  check.setText(SAMPLE_REPORT.replace('8mm', '18mm'));
  expect(isOutdated(check.get())).toBe(true);
  void check.run();
  expect(isOutdated(check.get())).toBe(false);
});
