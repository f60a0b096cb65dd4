import { reportApi } from '#/core/agents/client/reportQc';
import { confirm } from '#/core/controls/confirm';
import { failureText } from '#/core/state/failureText';
import { liveValue } from '#/core/state/liveValue';
import { scrubPhi } from '#/core/text/scrubber';
import { dialog } from '#/platform/dialog';
import { haptics } from '#/platform/haptics';
import type { MediaSource } from '#/platform/mediaPicker.types';
import { applyOcrFixes, compareOcr } from '#/qc/ocr/compare/compareOcr';
import type { NormRect } from '#/qc/ocr/protocol';
import type { OcrResult, Recognizer } from '#/qc/ocr/recognizer';
import { isFinished, joinTexts, type ReportCheck } from '#/qc/reportCheck';
import { applyProofFixes } from '#/qc/rules/proof/applyProofFixes';
import { formatReport } from '#/qc/rules/report';
import { type Comparison, compareReadings, comparisonFailure, fixNote } from './comparison';
import { regionToRead } from './crop';
import { replacePhotoText } from './replacePhotoText';
import { deletePhoto, type Photo, takePhoto, UNREADABLE_PHOTO } from './takePhoto';

type PhotoState = {
  /** True if the service can read photographs. */
  vision: boolean;
  /** True from the first photograph on: the hidden page that reads photographs is needed then. */
  engineWanted: boolean;
  /** The progress while the phone or the service reads the photograph. Null at all other times. */
  progress: { stage: string; pct: number } | null;
  photo: Photo | null;
  cropping: boolean;
  /** The text that the phone last recognised in the photograph. */
  reading: OcrResult | null;
  comparison: Comparison | null;
  /** Tells the doctor who read the photograph, the phone or the service, and what to check in the text. */
  note: string;
};

export type PhotoReading = ReturnType<typeof createPhotoReading>;

const NO_PHOTO = { progress: null, photo: null, cropping: false };
const NO_READING = { reading: null, comparison: null, note: '' };
const INITIAL_STATE: PhotoState = { vision: false, engineWanted: false, ...NO_PHOTO, ...NO_READING };

const FRAMING_HINT = '可以点「识别不准，再框一下」框住正文再试，或把报告文字粘贴进来。';
const READ_BY_SECOND_ENGINE = '本机不支持新识别引擎，已用备用引擎，准确度略低。请对照原图核对。';
const READ_BY_SERVICE = '本机没有认出字，已改用读图。输入框已标明未经本机核对，请对照原图。';
const NOTHING_READ = [
  '本机没有认出字',
  '照片可能倒了或太糊，可以取消后重拍。也可以把照片发到服务器读图，但照片上的姓名、检查号等不会隐去。',
] as const;
const MAY_SHOW_PATIENT = [
  '照片上可能有患者信息',
  '对照时要把照片发到服务器，照片上的姓名、检查号等不会隐去。',
] as const;

const confirmSending = ([title, message]: readonly [string, string]) => confirm(title, message, '发送照片');

/** The doctor's choice if the input box has text: add the new photograph's text, replace the old text, or cancel. */
type PhotoUse = 'append' | 'replace' | 'cancel';

const askForPhotoUse = () =>
  new Promise<PhotoUse>(answer =>
    dialog.alert('输入框里已有报告文字', '选「换掉」会清除输入框里现有的文字。', [
      { text: '取消', style: 'cancel', onPress: () => answer('cancel') },
      { text: '换掉', style: 'destructive', onPress: () => answer('replace') },
      { text: '接在后面（同一份报告）', onPress: () => answer('append') },
    ]),
  );

type Task = {
  engine: Recognizer;
  /** Waits for the promise. Ends the task without a message if the task was cancelled or replaced in the meantime. */
  step: <T>(promise: Promise<T>) => Promise<T>;
  showProgress: (stage: string, pct?: number) => void;
};

async function askService({ engine, step }: Task, photo: Photo, region: NormRect | null, listTypos: boolean) {
  const jpeg = await step(engine.visionJpeg(photo.src, region, !region));
  return step(reportApi.visionOcr(jpeg, listTypos));
}

/**
 * Reads photographs of a report into the input box. A photograph is sent to the service only if the phone can't read
 * it, or if the doctor wants to compare. If the photograph may show who the patient is, the doctor must agree first.
 */
export function createPhotoReading(check: ReportCheck) {
  const { get, set, subscribe } = liveValue(INITIAL_STATE);
  const change = (changes: Partial<PhotoState>) => set({ ...get(), ...changes });
  const isIdle = () => !get().progress && !check.get().busy;

  let attachEngine!: (engine: Recognizer) => void;
  const engine = new Promise<Recognizer>(resolve => {
    attachEngine = resolve;
  });
  /** The text in the input box that will be replaced as soon as the photograph is read, or read again. */
  let textToReplace = '';
  /** The other text in the input box, which stands above the photograph's text. */
  let textAbove = '';
  let latestTaskId = 0;

  /** Runs a task and ends the earlier one. `explain` turns a technical error message into one for the doctor. */
  async function runTask(stage: string, work: (task: Task) => Promise<void>, explain: (message: string) => string) {
    const taskId = ++latestTaskId;
    const isLatest = () => taskId === latestTaskId;
    const step = async <T>(promise: Promise<T>) => {
      const value = await promise;
      if (!isLatest()) throw new Error('superseded');
      return value;
    };
    const showProgress = (stage: string, pct = 0) => isLatest() && change({ progress: { stage, pct } });
    check.setError('');
    change({ engineWanted: true, progress: { stage, pct: 0 } });
    try {
      await work({ engine: await step(engine), step, showProgress });
    } catch (failure) {
      if (isLatest()) check.setError(explain(failureText(failure, '')));
    }
    if (isLatest()) change({ progress: null });
  }

  function replaceBox(newBox: string, photoText: string) {
    check.replaceText(newBox, photoText);
    textToReplace = check.get().photoText;
    haptics.success();
  }

  /** Puts a photograph's text into the box: in place of the same photograph's earlier text, or below all other text. */
  function putOcr(text: string) {
    const box = check.get().text;
    // Looks for the text that this photograph gave before. A check may have masked names and corrected typos in it.
    const possibleForms = [textToReplace, applyProofFixes(scrubPhi(textToReplace).text).text];
    const earlierReading = possibleForms.find(form => form && box.includes(form));
    if (earlierReading) {
      textAbove = box
        .replace(earlierReading, () => '')
        .replace(/\n{3,}/g, '\n\n')
        .trim();
    } else if (!textToReplace || !isFinished(check.get())) textAbove = box;
    replaceBox(joinTexts(textAbove, text), text);
  }

  /** Decides whether the next photograph is another page or another report. If that isn't clear, asks the doctor. */
  async function choosePhotoUse(): Promise<PhotoUse> {
    const { text, photoText, busy, sentText } = check.get();
    const isChecked = isFinished(check.get());
    // The next photograph replaces the checked report, even if slightly edited, but not another report pasted since.
    if (isChecked && !compareOcr(sentText, text).whole) return 'replace';
    return text && (photoText || busy || isChecked) ? askForPhotoUse() : 'append';
  }

  async function readByService(task: Task, photo: Photo, region: NormRect | null) {
    task.showProgress('本机没有认出字，改用读图，请对照原图');
    const text = formatReport(await askService(task, photo, region, false)).trim();
    if (!text) throw new Error('没有认出报告正文');
    putOcr(`未经本机核对，请对照原图\n${text}`);
    change({ reading: null, note: READ_BY_SERVICE });
  }

  function runPage(crop: NormRect | null) {
    const { photo } = get();
    if (!photo) return;
    const region = regionToRead(crop);
    let foundNothing = false;
    change({ comparison: null });
    return runTask(
      region ? '按框选再识别' : '正在识别整页',
      async task => {
        const reading = await task.step(task.engine.recognize(photo.src, task.showProgress, region));
        if (reading.text.trim()) {
          putOcr(reading.text);
          return change({ reading, note: reading.engine === 'tesseract' ? READ_BY_SECOND_ENGINE : '' });
        }
        foundNothing = true;
        if (get().vision && (await task.step(confirmSending(NOTHING_READ)))) return readByService(task, photo, region);
        change({ reading: null });
        throw new Error('没有认出报告正文。照片可能太糊，或画面里没有文字');
      },
      message => {
        if (!foundNothing) return message || '识别失败';
        change({ cropping: true });
        return `${message.includes('超时') ? '读图超时' : message || '读图没有完成'}。${FRAMING_HINT}`;
      },
    );
  }

  /** Removes the photograph and ends the task that is reading it. */
  function cancel() {
    latestTaskId++;
    deletePhoto(get().photo);
    change(NO_PHOTO);
  }

  return {
    get,
    subscribe,
    runPage,
    cancel,
    attachEngine: (handle: Recognizer | null) => void (handle && attachEngine(handle)),
    setCropping: (cropping: boolean) => change({ cropping }),
    askCapabilities: async () => change(await reportApi.caps()),

    async pick(source: MediaSource) {
      check.setError('');
      try {
        const photo = await takePhoto(source);
        if (!photo) return;
        const use = await choosePhotoUse();
        deletePhoto(use === 'cancel' ? photo : get().photo);
        if (use === 'cancel') return;
        textToReplace = use === 'replace' ? check.get().text : '';
        textAbove = '';
        // Forgets the text that the phone recognised last, because it comes from another photograph.
        change({ photo, cropping: false, reading: null });
        await runPage(null);
      } catch (failure) {
        check.setError(failureText(failure, UNREADABLE_PHOTO));
      }
    },

    /** Lets the service read the same part of the photograph, and lists the differences. Leaves the text as it is. */
    async compareShot(listTypos: boolean) {
      const { photo, reading } = get();
      if (!photo || !reading || !isIdle()) return;
      const compare = async (task: Task) => {
        const maySend = reading.anonymous || (await task.step(confirmSending(MAY_SHOW_PATIENT)));
        if (!maySend) return;
        const vision = await askService(task, photo, reading.rel, listTypos);
        change({ comparison: compareReadings(reading, vision) });
      };
      await runTask('对照原图核对（不改已填好的文字）', compare, comparisonFailure);
    },

    /** Corrects the photograph's text in the input box: takes the service's words if the phone has read other words. */
    applyFix() {
      const { comparison, reading } = get();
      if (!comparison || !reading || !isIdle()) return;
      const { text, count } = applyOcrFixes(reading.text, comparison.ai);
      if (count === 0) return;
      const box = check.get();
      replaceBox(replacePhotoText(box.text, textAbove, box.photoText || reading.text, text), text);
      change({ reading: { ...reading, text }, comparison: null, note: fixNote(comparison.cmp) });
    },

    clear() {
      cancel();
      textToReplace = textAbove = '';
      change(NO_READING);
    },
  };
}
