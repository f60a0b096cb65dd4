import { beforeEach, expect, it, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { reportCheck, SAMPLE_REPORT } from './reportCheck';

vi.mock('#/platform/haptics', () => ({ haptics: { success() {} } }));
vi.mock('#/platform/clipboard', () => ({ clipboard: {} }));

const RULE_LINE = '{"phase":"rule","aiPending":true,"issues":[null,{"problem":{}}]}\n';

beforeEach(() => network.reset());

function started(text = SAMPLE_REPORT) {
  const check = reportCheck();
  check.setText(text);
  return { check, ended: check.run(), stream: network.streams.at(-1)! };
}

it('sends and shows the text without its patient', () => {
  const { check, stream } = started(`姓名：王芳 电话：13812345678\n${SAMPLE_REPORT}`);
  expect(stream.body + check.get().text).not.toMatch(/王芳|138/);
  expect(check.get()).toMatchObject({ busy: true, masked: 2, verdict: { mode: 'rule' } });
});

it.each([
  ['complete', '连接中断'],
  ['fail', '连接中断，回答没有收完'],
] as const)('keeps the rule line when the stream does %s before the AI has spoken', async (end, why) => {
  const { check, stream, ended } = started();
  stream.arrive(RULE_LINE);
  expect(check.get()).toMatchObject({ busy: false, result: { issues: [{ problem: '' }], calc: [] } });
  stream[end]();
  await ended;
  expect(check.get().result).toMatchObject({
    aiPending: false,
    notice: `AI 复核没有完成（${why}），以下只有规则检查结果`,
  });
});

it.each([
  ['fail', '网络不可用，请检查连接后重试'],
  ['complete', '质控失败，请稍后再试'],
] as const)('keeps its own verdict when the stream does %s without a line', async (end, error) => {
  const { check, stream, ended } = started();
  stream[end]();
  await ended;
  expect(check.get()).toMatchObject({ busy: false, error, text: SAMPLE_REPORT, verdict: { mode: 'rule' } });
});

it('fixes what stands in the box now, and hears no more of the earlier stream', async () => {
  const { check, stream, ended } = started();
  check.setText(SAMPLE_REPORT.replace('左肺上叶实性', '右肺上叶实性'));
  expect(check.fixAndRerun()).toBe(2);
  stream.arrive(RULE_LINE);
  await ended;
  expect(stream.aborted).toBe(true);
  expect(check.get()).toMatchObject({ busy: true, error: '', result: null });
  expect(check.get().text).toMatch(/纵隔内未见肿大淋巴结.*影像诊断：\n右肺上叶实性/s);
  expect(check.fixAndRerun()).toBe(0);
});
