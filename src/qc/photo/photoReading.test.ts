/*
 * Plays whole sessions of photograph reading against the real createReportCheck and
 * createPhotoReading, with the recogniser, the picker, the dialogs and the network replaced. Each
 * test prepares the texts that the phone will read, picks photographs, and then looks at the input
 * box, the reader's state or the requests sent. Two concerns recur: a new reading must leave other
 * text in place, and no photograph may be sent against the doctor's will.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { confirm } from '#/core/controls/confirm';
import type { Dialog, DialogButton } from '#/platform/dialog.types';
import { disk, files } from '#/platform/testing/files';
import { network } from '#/platform/testing/http';
import type { OcrResult, Recognizer } from '#/qc/ocr/recognizer';
import { createReportCheck, type ReportCheck } from '#/qc/reportCheck';
import { isFrame, rectBetween } from './crop';
import { createPhotoReading } from './photoReading';

vi.mock('#/core/controls/confirm', () => ({ confirm: vi.fn() }));
vi.mock('#/platform/haptics', () => ({ haptics: { success() {} } }));
vi.mock('#/platform/clipboard', () => ({ clipboard: {} }));
vi.mock('#/platform/mediaPicker', () => {
  let count = 0;
  return {
    mediaPicker: {
      // Only the library is allowed, so picking from the camera leads to the message about the
      // missing permission.
      requestPermission: async (source: string) => source === 'library',
      async pick() {
        // Each pick gets its own URI and its own test file, so that a test can see which
        // photographs are still stored.
        const uri = `photo ${++count}`;
        await files.write(uri, { text: '' });
        return [{ uri, base64: 'AAAA' }];
      },
    },
  };
});

/**
 * Calls of vi.mock are moved above the imports, so a variable that a factory uses has to be
 * created by vi.hoisted.
 */
const answer = vi.hoisted(() => ({ button: '' }));
vi.mock('#/platform/dialog', () => ({
  dialog: {
    // Presses the button at once, so no test has to answer the dialog later. A label that matches
    // no button makes the test fail.
    alert: (_title: string, _message: string, buttons: readonly DialogButton[]) =>
      buttons.find(({ text }) => text.startsWith(answer.button))!.onPress!(),
  } satisfies Partial<Dialog>,
}));

const LEFT = '影像所见：\n左肾见结石。';
const RIGHT = '影像所见：\n右肾见结石。';
const REPORT_REGION = { x: 0.1, y: 0.1, w: 0.5, h: 0.5 };
const uploads = () => network.requests.filter(({ method }) => method === 'POST');

beforeEach(() => {
  network.reset();
  vi.mocked(confirm).mockReset().mockResolvedValue(true);
});

/**
 * `texts` is a queue: each reading takes the next entry, so a test lists them in the order of its
 * readings. One network answer serves both the question about capabilities and the recognition by
 * the service, which therefore reads RIGHT unless a test changes the answer.
 */
async function reading(texts: string[], vision = true, anonymous = true) {
  network.answer = () => ({ body: { vision, ok: true, findings: '右肾见结石。' } });
  const check = createReportCheck();
  const recognize = vi.fn<Recognizer['recognize']>(
    async () => ({ text: texts.shift(), rel: REPORT_REGION, anonymous }) as OcrResult,
  );
  const visionJpeg = vi.fn(async () => 'jpeg');
  /** Opens the tab of the report check. The doctor may do so several times with the same report. */
  async function open() {
    const reader = createPhotoReading(check);
    reader.attachEngine({ recognize, visionJpeg } as unknown as Recognizer);
    await reader.askCapabilities();
    return reader;
  }
  return { check, reader: await open(), open, recognize, visionJpeg };
}

it('if a photograph is read again, the new text replaces the old one, but not what the doctor has typed', async () => {
  const { check, reader, recognize } = await reading([LEFT, RIGHT]);
  check.setText('手写的一行');
  await reader.pick('library');
  // The corner (-1, -1) is cut to (0, 0), which gives a frame of exactly 0.05 by 0.03. isFrame
  // accepts this size, but regionToRead wants more, so the whole page is read.
  const least = rectBetween({ x: 0.05, y: 0.03 }, { x: -1, y: -1 });
  expect(isFrame(least)).toBe(true);
  await reader.runPage(least);
  expect(recognize.mock.lastCall![2]).toBeNull();
  expect(check.get().text).toBe(`手写的一行\n${RIGHT}`);
  expect(uploads()).toEqual([]);
});

it.each([
  ['接在后面', `手写的一行\n${LEFT}\n${RIGHT}`],
  ['换掉', RIGHT],
  ['取消', `手写的一行\n${LEFT}`],
])('the app asks whether a second photograph belongs to the same report: %s', async (button, text) => {
  const { check, reader, open } = await reading([LEFT, RIGHT]);
  check.setText('手写的一行');
  await reader.pick('library');
  // Dropping the photograph, setting the text anew and opening another reader must not make the
  // app forget that the box already holds a report.
  reader.cancel();
  const before = check.get().text;
  check.setText('');
  check.setText(before);
  answer.button = button;
  await (await open()).pick('library');
  expect(check.get().text).toBe(text);
});

async function finished(check: ReportCheck) {
  // The stream has to be completed before `ended` is awaited, because the check waits for the
  // stream.
  const ended = check.run();
  network.streams.at(-1)!.complete();
  await ended;
}

it('after the check of a report, the next photograph starts a new report', async () => {
  const { check, reader } = await reading([LEFT, RIGHT, LEFT]);
  await reader.pick('library');
  check.setText(`${check.get().text}\n影像诊断：\n左肾结石。`);
  await finished(check);
  check.setText(check.get().text.replace('见结石', '见小结石'));
  await reader.pick('library');
  expect(check.get()).toMatchObject({ text: RIGHT, phoneResult: null });

  check.setText('影像所见：\n医生改过的右肾结石一行，长度足够质控。');
  await finished(check);
  await reader.runPage(null);
  expect(check.get().text).toBe(LEFT);
});

it('the app asks the doctor before the text of a photograph replaces an unchecked report', async () => {
  const { check, reader } = await reading([RIGHT]);
  check.setText('影像所见：\n左肺见结节，边缘光整，直径约5mm。');
  await finished(check);
  // The checked text is gone and LEFT hasn't been checked, so the app has to ask here.
  check.setText(LEFT);
  answer.button = '接在后面';
  await reader.pick('library');
  expect(check.get().text).toBe(`${LEFT}\n${RIGHT}`);
});

it("reading the second page of a report again doesn't change the text of the first page", async () => {
  const second = '影像诊断：\n左肾结石，纵膈末见异常。';
  const { check, reader } = await reading([LEFT, second, '影像诊断：\n左肾结石。']);
  await reader.pick('library');
  answer.button = '接在后面';
  await reader.pick('library');
  await finished(check);
  // This may change the second page in the box, so the next reading can't count on finding its old
  // text word for word.
  check.fixAndRerun();
  network.streams.at(-1)!.complete();
  await vi.waitFor(() => expect(check.get().busy).toBe(false));
  await reader.runPage(null);
  expect(check.get().text).toBe(`${LEFT}\n影像诊断：\n左肾结石。`);
});

it('the app suggests corrections to the text of a photographed report, but changes nothing until the doctor agrees', async () => {
  const { check, reader, visionJpeg } = await reading([LEFT]);
  await reader.pick('library');
  check.setText(`${LEFT}\n手写的一行`);
  await reader.compareShot(true);
  expect(visionJpeg).toHaveBeenCalledWith('data:image/jpeg;base64,AAAA', REPORT_REGION, false);
  expect(check.get().text).toContain(LEFT);
  expect(confirm).not.toHaveBeenCalled();
  reader.applyFix();
  expect(check.get().text).toBe(`${RIGHT}\n手写的一行`);
  // 左 became 右: one difference, and one of side, hence the warning.
  expect(reader.get().note).toContain('已按原图改好 1 处，其中有数字、左右或否定词');

  network.answer = () => ({ status: 503 });
  await reader.compareShot(true);
  expect(check.get().error).toBe('读图没有完成（503），输入框里的文字保持原样');
});

const SECOND = '影像所见：\n右肾见结右。';
const DIAGNOSIS = '\n影像诊断：\n右肾结石。';

it.each([
  [SECOND, '影像所见：\n有结右。', ''],
  [SECOND, '影像所见：\n有结右。', DIAGNOSIS],
  ['影像所贝：\n右肾见结右。', '影像所有：\n右肾见结右。', DIAGNOSIS],
  // The first page has the same heading.
  [SECOND, '检查描述：\n右肾见结右。', DIAGNOSIS],
  [SECOND, '右肾见结右。', ''],
  [SECOND, '右肾有结右。', DIAGNOSIS],
  // The first page has these words, too.
  ['肾见结石。', '肾见结石。', DIAGNOSIS],
])(
  "correcting the text of a second photograph doesn't change the text of the first one: %j / %j",
  async (page, corrected, textBelow) => {
    const { check, reader } = await reading([LEFT, page]);
    await reader.pick('library');
    answer.button = '接在后面';
    await reader.pick('library');
    expect(check.get().text).toBe(`${LEFT}\n${page}`);
    check.setText(`${LEFT}\n${corrected}${textBelow}`);
    await reader.compareShot(true);
    reader.applyFix();
    expect(check.get().text).toBe(`${LEFT}\n${RIGHT}${textBelow}`);
  },
);

it('if the phone recognises no text in a photograph, the server recognises the text instead', async () => {
  const { check, reader } = await reading(['']);
  await reader.pick('library');
  expect(check.get().text).toBe(`未经本机核对，请对照原图\n${RIGHT}`);
  expect(reader.get()).toMatchObject({ reading: null, progress: null });
});

it.each([
  ['the phone could not read it', ''],
  ['it may show the name of the patient', LEFT],
])('a photograph is not sent if the doctor refuses: %s', async (_, text) => {
  vi.mocked(confirm).mockResolvedValue(false);
  const { reader } = await reading([text], true, false);
  await reader.pick('library');
  await reader.compareShot(true);
  // Both pick and compareShot run, yet the doctor is asked only once, and a refusal also ends the
  // progress display.
  expect(confirm).toHaveBeenCalledOnce();
  expect(uploads()).toEqual([]);
  expect(reader.get().progress).toBeNull();
});

it('tells the doctor what to do if a photograph contains no text or the camera is not allowed', async () => {
  const { check, reader } = await reading([''], false);
  await reader.pick('library');
  expect(check.get().error).toMatch(/^没有认出报告正文。照片可能太糊，或画面里没有文字。可以点/);
  expect(reader.get().cropping).toBe(true);
  await reader.pick('camera');
  expect(check.get().error).toMatch(/^没有相机权限/);
});

it("the phone keeps only the photograph on the screen, because reports contain patients' names", async () => {
  // beforeEach doesn't clear the files, and earlier tests may have left photographs there.
  disk.clear();
  const { reader } = await reading([LEFT, RIGHT]);
  const shown = () => [reader.get().photo?.uri];
  await reader.pick('library');
  expect([...disk.keys()]).toEqual(shown());
  answer.button = '取消';
  await reader.pick('library');
  expect([...disk.keys()]).toEqual(shown());
  answer.button = '接在后面';
  await reader.pick('library');
  expect([...disk.keys()]).toEqual(shown());
  reader.cancel();
  expect([...disk.keys()]).toEqual([]);
});

it("a second photograph that the phone can't read is not sent without the doctor's consent", async () => {
  const { reader, recognize } = await reading([LEFT]);
  await reader.pick('library');
  recognize.mockRejectedValue(new Error('识别超时'));
  answer.button = '接在后面';
  await reader.pick('library');
  // The mocked confirm would agree, so the missing upload shows that the first page's anonymous
  // reading doesn't count for the second photograph.
  await reader.compareShot(true);
  expect(uploads()).toEqual([]);
});

it('a photograph is not sent after the doctor has cancelled', async () => {
  const { check, reader, visionJpeg } = await reading(['']);
  // Cancels while the JPEG is being made, which is after the decision to send it but before the
  // upload.
  visionJpeg.mockImplementation(async () => {
    reader.cancel();
    return 'jpeg';
  });
  await reader.pick('library');
  expect(uploads()).toEqual([]);
  expect(check.get()).toMatchObject({ text: '', error: '' });
  expect(reader.get()).toMatchObject({ photo: null, progress: null });
});
