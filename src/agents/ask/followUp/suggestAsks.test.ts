/*
 * Checks how follow-up questions are chosen and worded. A title is first reduced to its subject,
 * then the templates get points for article kind, habits, seniority and the day. The day's share
 * stays below 1.2 points, so the cases compare scores that lie further apart than that, or sort
 * the keys.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { daySeed, suggestAsks } from './suggestAsks';
import { coreTopic } from './topic';

const [imaging, cardio] = [getAgent('imaging')!, getAgent('cardio')!];
const TEACHING = { title: 'attending', answerStyle: 'teaching' };
const itemTopic = (title: string, kind?: string) => ({ title, kind, subs: [] });
const keys = (...args: Parameters<typeof suggestAsks>) => suggestAsks(...args).map(({ key }) => key);

afterEach(() => vi.useRealTimers());

it.each([
  ['《肺结节的研究进展》', '肺结节'],
  ['脓毒症指南解读', '脓毒症指南'],
  ['脓毒症指南（2024）', '脓毒症'],
  ['房颤抗凝：几分开始', '房颤抗凝'],
  ['：房颤', '：房颤'],
  ['最新进展', '最新进展'],
  ['关于「高钾血症的处理」，请讲讲', '高钾血症'],
])('finds the topic in the title of a knowledge item: "%s" is about %s', (title, core) => {
  expect(coreTopic(title)).toBe(core);
});

it('the suggested questions about a guideline differ from those about a study', () => {
  expect(keys(imaging, itemTopic('肺结节', 'guideline'), TEACHING, [], 4).sort()).toEqual([
    'followup',
    'grade',
    'report',
    'update',
  ]);
  expect(keys(cardio, itemTopic('某随机试验'), { ...TEACHING, title: 'senior' }, [], 2)).toEqual(['evidence', 'paper']);
  // The quoted subject 心衰 stands for another text, so the given kind "paper" is ignored. These
  // three questions then get -9 points and come last.
  expect(keys(cardio, itemTopic('关于「心衰」', 'paper'), TEACHING, [], 99).slice(-3).sort()).toEqual([
    'evidence',
    'paper',
    'update',
  ]);
});

it('the first suggested question is of the kind that the doctor asks most, for example about doses', () => {
  const turns = ['剂量多少', '5 µg 够吗', '怎么给'].map(q => ({ q }));
  // The dose question gets 3 + 2.5 = 5.5 points, the one about monitoring at most 4.2. `$&` must
  // survive as plain text.
  expect(suggestAsks(cardio, itemTopic('心衰$&', 'drug'), TEACHING, turns)[0]).toEqual({
    key: 'dose',
    text: '心衰$&药怎么用？',
    habit: true,
  });
  expect(suggestAsks(cardio, itemTopic('题'.repeat(29), 'article'), TEACHING, [])[0]?.text).toContain(
    `《${'题'.repeat(26)}…》的结论`,
  );
});

it('the suggested questions stay in the same order for a whole day', () => {
  const valueAt = (time: string) => {
    vi.setSystemTime(time);
    return daySeed('心衰')('dose');
  };
  // The day is the UTC date.
  expect(valueAt('2026-03-05T00:00Z')).toBe(valueAt('2026-03-05T23:59Z'));
  expect(valueAt('2026-03-06T00:00Z')).not.toBe(valueAt('2026-03-05T23:59Z'));
});
