/*
 * Checks how a knowledge article is loaded into the edit form, scrubbed and saved, against a fake
 * network. The tests share one `network` object that answers the service's requests and the
 * administrators' requests separately. Most tests load a form with the default answers, call
 * `serve` again, and then save, so the loading and the saving can meet different answers.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { type Answer, network } from '#/platform/testing/http';
import { offlineStore } from '#/square/offline/offlineStore';
import { type EditForm, keyed, loadEditForm } from './editForm';
import { saveEdit } from './saveEdit';
import { scrubEdits } from './scrubEdits';

/**
 * The form does not show `ocr` or the video, yet the save test expects this same list back.
 */
const CONTENT = [
  { t: 'p', text: '正文' },
  { t: 'img', src: '/a.png', ocr: '字' },
  { t: 'video', src: '/v.mp4' },
];
const ITEM = {
  id: 7,
  title: '题',
  keyPoints: [' 甲 ', ''],
  content: CONTENT,
  answer: 'A\r\n## B\n\nC\n#### c\n\n###　D\nE',
};
/**
 * `kind` and `subs` must survive a save through `staff`. `saveStaffFields` spreads `staff` after
 * the form's texts, so key points left in it would overwrite the edited ones.
 */
const RECORD = { title: '题', keywords: ['肺', 'CT'], keyPoints: '甲\n乙', kind: 'paper', subs: ['chest'] };
const PORTAL = { body: '<!doctype html><p>请先登录院内网络' };

/**
 * The reset also empties the list of requests, so `sent` returns only what was sent after the
 * latest `serve`.
 */
function serve(own: Answer, staff: Answer) {
  network.reset();
  network.answer = ({ url }) => (url.includes('/admin/') ? staff : own);
}
const sent = () => network.requests.map(({ body }) => JSON.parse(String(body)));
const load = async (admin: boolean) => (await loadEditForm(7, admin)) as EditForm;

beforeEach(() => serve({ body: { item: ITEM, canEdit: true } }, { body: { item: RECORD } }));

it('only the submitter and administrators can edit a knowledge article', async () => {
  await expect(loadEditForm(Number('abc'), false)).rejects.toThrow('条目编号不对');
  expect(await load(false)).toMatchObject({ staff: undefined, hasBody: true });
  for (const own of [{ body: { item: ITEM } }, { status: 403 }]) {
    serve(own, {});
    expect(await load(false)).toBe('denied');
  }
  // A failure of the service is no refusal. An administrator still gets a form from the staff
  // record, but with `hasBody` false, so that a save leaves the body alone.
  serve({ status: 500 }, { body: { item: RECORD } });
  await expect(load(false)).rejects.toThrow('500');
  expect(await load(true)).toMatchObject({ keywords: '肺，CT', keyPoints: { length: 2 }, hasBody: false });
});

it('saving an edited knowledge article keeps the parts that the form does not show', async () => {
  const form = await load(true);
  serve({}, {});
  // A blank title is rejected before anything is sent, which is why exactly two requests are
  // expected below.
  await expect(saveEdit(7, { ...form, title: ' ' })).rejects.toThrow('标题不能为空');
  const summary = '咨询电话：010-12345678';
  await saveEdit(7, { ...form, summary, blocks: [...form.blocks, keyed({ t: 'p', text: ' ' })] });
  expect(sent()).toEqual([
    { title: '题', summary, keyPoints: ['甲'], content: CONTENT, answer: 'A\n\n## B\nC\n#### c\n\n## D\nE' },
    expect.objectContaining({ action: 'edit', id: 7, summary, keyPoints: '甲', kind: 'paper', subs: ['chest'] }),
  ]);
});

it('saving an edited knowledge article also updates its offline copy on the phone', async () => {
  const form = await load(false);
  vi.spyOn(offlineStore, 'cachedKbItem').mockResolvedValueOnce({ item: ITEM, stale: false });
  // `saveEdit` does not wait for this update and ignores its failure. The save therefore succeeds
  // although the update rejects, and the test has to poll for the call.
  const renewed = vi.spyOn(offlineStore, 'casSync').mockRejectedValueOnce(new Error('no network'));
  await saveEdit(7, form);
  await vi.waitFor(() => expect(renewed).toHaveBeenCalledWith(true));
});

it('the app hides personal data in the parts of an article that the doctor has just changed', async () => {
  // Puts one text into eight places: title, summary, key point, paragraph, picture description,
  // section heading, section body and `sectionsText`. The notice below counts these eight.
  const typed = (text: string) => ({
    title: text,
    summary: text,
    keyPoints: [{ key: 1, value: text }],
    blocks: [
      { key: 2, value: { t: 'p', text } },
      { key: 3, value: { t: 'img', src: 'a', desc: text } },
    ],
    sections: [{ key: 4, value: { h: text, body: text } }],
    sectionsText: text,
  });
  const loaded = { ...(await load(true)), ...typed('中毒咨询电话：010-12345678') };
  // The telephone number stays because the loaded form already had it. The new summary holds
  // nothing to mask, so there is nothing to confirm.
  expect(scrubEdits({ ...loaded, summary: 'eGFR<30 的患者：禁用二甲双胍' }, loaded)).toBeNull();
  expect(scrubEdits({ ...loaded, ...typed('住院号 20260451') }, loaded)).toEqual({
    masked: { ...loaded, ...typed('住院号 〔已隐去〕') },
    notice: expect.stringContaining('8 处'),
  });
});

// 'failed' stands for a rejected save, and `false` for a save that only partly succeeded. An
// administrator's save rejects only if both requests fail, and then with the failure of the staff
// request.
it.each<[boolean, Answer, Answer, boolean | 'failed', string]>([
  [false, {}, {}, true, '已保存'],
  [false, PORTAL, {}, 'failed', '网络不可用'],
  [true, PORTAL, PORTAL, 'failed', '网络不可用'],
  [false, { status: 401 }, {}, 'failed', '登录已过期'],
  [false, { status: 403 }, {}, 'failed', '只有提交者本人可以改'],
  [true, { status: 403 }, {}, false, '标题、摘要、要点已保存；网站暂未允许'],
  [true, {}, { body: { ok: false } }, false, '管理字段这次没有保存'],
  [true, { status: 500 }, { body: { ok: false } }, 'failed', '保存失败'],
])(
  'the app tells the editor whether a knowledge article was saved: administrator %s, answers of the server %j and %j',
  async (admin, own, staff, ok, text) => {
    const form = await load(admin);
    serve(own, staff);
    const result = await saveEdit(7, form).catch(({ message }) => ({ ok: 'failed', text: message }));
    expect(result).toEqual({ ok, text: expect.stringContaining(text) });
  },
);
