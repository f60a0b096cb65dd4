/*
 * Tests the staff console's loaders and actions without drawing a screen. A test sets the reply of
 * the fake network, loads rows through the real loader, and then checks the labels of the actions
 * or the body that an action sends. The network object is shared by all tests and records each
 * request, so it is reset before every test, and a reply stays in force until the next one
 * replaces it.
 */
import { beforeEach, expect, test } from 'vitest';
import { loadSpecialty, itemActions as queueActions } from '#/console/agents/specialty';
import { loadFeedback } from '#/console/community/feedback';
import { loadModeration } from '#/console/community/moderation';
import { entryActions, entryTexts, loadPanel } from '#/console/feed/feedPanel';
import type { ConsoleAction } from '#/console/kit/action';
import { loadDraft, saveAction } from '#/console/knowledge/editDraft';
import { itemActions, loadKnowledge, postKnowledge } from '#/console/knowledge/knowledgeItems';
import { pushAction, toggleChannel } from '#/console/knowledge/pushes';
import { approveAction, changePasswordAction, loadDoctors, rejectAction } from '#/console/people/doctors';
import { loadUsers, sanctionAction } from '#/console/people/users';
import { loadDay, visitReport } from '#/console/statistics/visitReport';
import { network } from '#/platform/testing/http';

beforeEach(() => network.reset());

/**
 * The same body answers every request, whatever its address or method.
 */
const replyWith = (body: unknown) => {
  network.answer = () => ({ body });
};
const labelsOf = (actions: ConsoleAction[]) => actions.map(({ label }) => label).join(' ');

/**
 * Replaces the current reply, so rows have to be loaded before this call. It parses the body of
 * the last recorded request; with an undefined action nothing is sent, and the last request is
 * still the earlier one.
 */
async function sentBy(action: ConsoleAction | undefined, text = '') {
  replyWith({ ok: true });
  await action?.send(text);
  return JSON.parse(String(network.requests.at(-1)?.body));
}

const ALL = { agent: '', status: '', page: 2 };

test("the staff console shows only those buttons for a knowledge article that fit the article's status", async () => {
  replyWith({
    total: 41,
    items: [
      { id: 1, sourceType: 'seed', daily: ['2026-01-01'] },
      { id: 2, status: 'pending' },
    ],
  });
  const { items, pages } = await loadKnowledge(ALL, '  ');
  // 41 articles at 20 to a page make 3 pages. The search text of two spaces adds no parameter to
  // the address.
  expect([network.requests[0]?.url, pages]).toEqual(['/api/admin/agent-kb?op=list&page=2&size=20&sort=new', 3]);
  // The first article is built in (seed), so it gets no approve, reject or delete button. It has a
  // daily date, which brings the button that cancels one.
  expect(items.map(item => labelsOf(itemActions(item, '')))).toEqual([
    '推荐 每日展示 取消某日展示',
    '通过 拒绝 删除 推荐 每日展示',
  ]);
  // In the trash view the second action deletes for good, and its body must carry the confirmation
  // word.
  expect(await sentBy(itemActions(items[1]!, 'trash')[1])).toEqual({ action: 'purge', ids: [2], confirm: 'PURGE' });
});

test('saving a knowledge article in the staff console keeps the values that the form does not show', async () => {
  replyWith({
    item: { title: ' 题 ', kind: 'paper', subs: ['chest'], keywords: ['甲', '乙'], keyPoints: '一\n二', agent: 'x' },
  });
  const draft = await loadDraft(7);
  const sent = await sentBy(saveAction(draft));
  // The form's texts differ from the stored shape: the keyword list becomes one text joined with
  // "，". The title keeps its outer spaces, while kind and subs pass through unchanged.
  expect(sent).toMatchObject({
    id: 7,
    title: ' 题 ',
    kind: 'paper',
    subs: ['chest'],
    keywords: '甲，乙',
    keyPoints: '一\n二',
  });
  expect(sent).not.toHaveProperty('agent');
  // A title made only of spaces counts as empty.
  await expect(saveAction({ ...draft, title: ' ' }).send('')).rejects.toThrow('标题不能为空');
});

test.each([
  ['', 3],
  ['0', 3],
  ['x', 3],
  ['7', 7],
])(
  'a knowledge article is promoted on the website for as many days as the staff type, or for 3 days if the number is missing or invalid: %j',
  async (days, siteDays) => {
    const draft = { id: 1, channels: toggleChannel(['baidu'], 'site'), title: '', body: '', days };
    // "site" comes first although it was switched on after "baidu", so the sent order doesn't
    // depend on the order of the clicks.
    expect(await sentBy(pushAction(draft))).toMatchObject({ channels: ['site', 'baidu'], siteDays });
  },
);

test('the staff console notices a failed request even if the server gives no reason', async () => {
  replyWith({ error: '忙', items: [{ id: 1, kind: 'doctor' }] });
  await expect(loadUsers({ kind: 'all', page: 1 }, '')).rejects.toThrow('忙');
  await expect(loadModeration({ tab: 'topics', status: 'all', page: 1 }, '')).rejects.toThrow('忙');
  // Must succeed although the reply has an error text: for this call only ok: false or an empty
  // reply counts as a failure, as the loop below shows.
  await postKnowledge('baiduFlush');
  // The empty pattern checks that the failure has no message of its own when the server gave none.
  for (const reply of [{ ok: false }, null]) {
    replyWith(reply);
    await expect(postKnowledge('baiduFlush')).rejects.toThrow(/^$/);
  }
  // The reply is still the null from the loop's last round.
  await expect(loadSpecialty('imaging')).rejects.toThrow(/^$/);
});

test("the staff can't reject or delete a built-in knowledge article, but can have the article's images analysed again", async () => {
  // Both images of the article are already analysed (2 of 2), so the action has to send force:
  // true.
  replyWith({ pubmedEnabled: true, queue: [{ id: 'a', sourceType: 'seed', imageCount: 2, imagesLearned: 2 }] });
  const { items, crawling } = await loadSpecialty('imaging');
  const actions = queueActions('imaging', items[0]!);
  expect([crawling, labelsOf(actions)]).toEqual([true, '重新识别图片']);
  expect(await sentBy(actions[0])).toEqual({ action: 'learnImages', id: 'a', force: true, agent: 'imaging' });
});

test("the staff console shows only those buttons for a news item that fit the item's status", async () => {
  replyWith({ items: [{ id: 1, title_en: 'News', spec_tags: [{ spec: '_none' }] }] });
  const entry = (await loadPanel({ status: 'pending', page: 1 })).items[0]!;
  // With only an English title, that title is the main one and the line for the original stays
  // empty. The tag "_none" reads as untagged.
  expect(entryTexts(entry)).toMatchObject({ title: 'News', original: '', tags: '学科 未打标' });
  expect(['published', 'pending', 'rejected'].map(view => labelsOf(entryActions(entry, view)))).toEqual([
    '下架 退回待审 改学科 自动重打',
    '通过 拒绝 改学科 自动重打',
    '通过 退回待审 改学科 自动重打',
  ]);
  // The typed tags are split at both kinds of comma and at spaces. Empty pieces disappear, but the
  // repeated "a" stays.
  expect((await sentBy(entryActions(entry, 'pending')[2], ' a,，b  a')).tags).toEqual(['a', 'b', 'a']);
});

test('a new password for a doctor needs 6 characters and is sent exactly as typed', async () => {
  // Answers the requests for pending and for approved doctors alike, so the same doctor is in both
  // lists.
  replyWith({ items: [{ id: 3 }] });
  const doctor = (await loadDoctors()).pending[0]!;
  await expect(approveAction(doctor).send('12345')).rejects.toThrow(/^初始密码至少 6 位/);
  await expect(changePasswordAction(doctor).send('12345')).rejects.toThrow(/^密码至少 6 位/);
  // Six spaces pass the length check and arrive untrimmed.
  expect(await sentBy(approveAction(doctor), '      ')).toEqual({ id: 3, action: 'approve', password: '      ' });
  expect(await sentBy(rejectAction(doctor))).toEqual({ id: 3, action: 'reject' });
});

test('in the staff console, an action on a doctor never affects a patient who has the same id', async () => {
  // Both rows have id 1. The second has no kind and is therefore treated as a patient.
  replyWith({ items: [{ id: 1, kind: 'doctor', muted: 1 }, { id: 1 }] });
  const [doctor, patient] = (await loadUsers({ kind: 'all', page: 1 }, '')).items.map(sanctionAction);
  expect(await sentBy(doctor)).toEqual({ kind: 'doctor', id: 1, muted: 0 });
  expect(await sentBy(patient)).toEqual({ kind: 'patient', id: 1 });
  // The method differs too: muting is a PATCH, deletion a DELETE. The GET is the load before them.
  expect(network.requests.map(({ method }) => method)).toEqual(['GET', 'PATCH', 'DELETE']);
});

test('the staff console shows reports of wrong content separately from other feedback', async () => {
  // "tool:" marks a correction only at the start of the source, while "|cat:" and " reason:" also
  // count after other text.
  replyWith({ items: ['tool:egfr', 'a|cat:b', 'a reason:b', 'a tool:b', ''].map(source => ({ source })) });
  expect((await loadFeedback()).map(({ group }) => group === 'corrections')).toEqual([true, true, true, false, false]);
});

test('the visit statistics show 0 as a number, and a dash for a missing number', async () => {
  const report = visitReport({
    totals: { pvToday: 0 },
    retention: { total: 0 },
    daily: Array.from({ length: 30 }, (_, pv) => ({ date: 'd', pv })),
    topReferers: [{ referer: 'r', total: 4 }, {}],
    hourly: [{ hour: 0, h: 9, pv: 0 }],
  });
  // No total means no retention block. The empty referrer row still gives a line, with a dash for
  // its name. Hour 0 must win over h: 9, which a test for truthiness would get wrong.
  expect(report).toMatchObject({ retention: undefined, sources: ['r · 4', '— · 0'], hours: ['0 时 · 0 PV'] });
  expect(report.totals[0]).toEqual({ label: '今日', pv: '0', ip: '—' });
  // The days have 0 to 29 views. Only the last 14 are kept, newest first, so the list starts with
  // 29.
  expect([report.daily.length, report.daily[0]]).toEqual([14, 'd · 29 PV · — IP']);
  // The month and the day need two digits each.
  await expect(loadDay('2026-1-6')).rejects.toThrow('日期写成');
});
