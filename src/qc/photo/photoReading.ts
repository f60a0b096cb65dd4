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
import { appended, isFinished, type ReportCheck } from '#/qc/reportCheck';
import { applyProofFixes } from '#/qc/rules/proof/applyProofFixes';
import { formatReport } from '#/qc/rules/report';
import { type Comparison, compareReadings, comparisonFailure, fixNote } from './comparison';
import { regionToRead } from './crop';
import { replaceReading } from './mendedIn';
import { type Photo, takePhoto, UNREADABLE_PHOTO } from './takePhoto';

export type PhotoState = {
  /** The service reads pictures. */
  vision: boolean;
  /** The recogniser's page is mounted from its first use on. */
  engineWanted: boolean;
  /** A reading or a comparison is running. */
  progress: { stage: string; pct: number } | null;
  photo: Photo | null;
  cropping: boolean;
  /** The phone's last reading of the photograph. */
  reading: OcrResult | null;
  comparison: Comparison | null;
  /** About the last text that was put into the box. */
  note: string;
};

export type PhotoReading = ReturnType<typeof createPhotoReading>;

const NO_PHOTO = { progress: null, photo: null, cropping: false };
const NO_READING = { reading: null, comparison: null, note: '' };

const HINT = '可以点「识别不准，再框一下」框住正文再试，或把报告文字粘贴进来。';
const BY_FALLBACK = '本机不支持新识别引擎，已用备用引擎，准确度略低。请对照原图核对。';
const BY_SERVICE = '本机没有认出字，已改用读图。输入框已标明未经本机核对，请对照原图。';
const NOTHING_READ = [
  '本机没有认出字',
  '照片可能倒了或太糊，可以取消后重拍。也可以把照片发出去读图，但照片上的姓名、检查号等不会隐去。',
] as const;
const MAY_SHOW_PATIENT = ['照片上可能有患者信息', '对照时要把照片发出去，照片上的姓名、检查号等不会隐去。'] as const;

const maySend = ([title, message]: readonly [string, string]) => confirm(title, message, '发送照片');

/** Its text goes behind the box's or begins anew; 'none' when the doctor thinks better of it. */
type PhotoUse = 'behind' | 'anew' | 'none';

const askForUse = () =>
  new Promise<PhotoUse>(answer =>
    dialog.alert('输入框里已有报告文字', '换掉会清除输入框里现有的文字。', [
      { text: '取消', style: 'cancel', onPress: () => answer('none') },
      { text: '换掉', style: 'destructive', onPress: () => answer('anew') },
      { text: '接在后面（同一份报告）', onPress: () => answer('behind') },
    ]),
  );

type Run = {
  engine: Recognizer;
  step: <T>(promise: Promise<T>) => Promise<T>;
  report: (stage: string, pct?: number) => void;
};

async function askService({ engine, step }: Run, photo: Photo, region: NormRect | null, listTypos: boolean) {
  const jpeg = await step(engine.visionJpeg(photo.src, region, !region));
  return step(reportApi.visionOcr(jpeg, listTypos));
}

/**
 * Reads a photograph into the box of a check. The photograph leaves the phone only when the phone reads nothing,
 * or for a comparison; where it may show who the patient is, the doctor is asked first.
 */
export function createPhotoReading(check: ReportCheck) {
  const { get, set, subscribe } = liveValue<PhotoState>({
    vision: false,
    engineWanted: false,
    ...NO_PHOTO,
    ...NO_READING,
  });
  const change = (changes: Partial<PhotoState>) => set({ ...get(), ...changes });
  const isFree = () => !get().progress && !check.get().busy;

  let attachEngine!: (engine: Recognizer) => void;
  const engine = new Promise<Recognizer>(resolve => {
    attachEngine = resolve;
  });
  /** What the next reading of this photograph takes the place of. */
  let outgoing = '';
  /** What stood in the box beside the last reading. */
  let beside = '';
  let lastRun = 0;

  /** What a run waits for through `step` comes back only while it is the latest; else the run ends there, unheard. */
  async function begin(stage: string, work: (run: Run) => Promise<void>, explain: (message: string) => string) {
    const own = ++lastRun;
    const step = async <T>(promise: Promise<T>) => {
      const value = await promise;
      if (own !== lastRun) throw new Error('superseded');
      return value;
    };
    const report = (stage: string, pct = 0) => own === lastRun && change({ progress: { stage, pct } });
    check.setError('');
    change({ engineWanted: true, progress: { stage, pct: 0 } });
    try {
      await work({ engine: await step(engine), step, report });
    } catch (failure) {
      if (own === lastRun) check.setError(explain(failureText(failure, '')));
    }
    if (own === lastRun) change({ progress: null });
  }

  function insert(text: string, place: (box: string) => string) {
    check.replaceText(place(check.get().text), text);
    outgoing = check.get().photographed;
    haptics.success();
  }

  /** A reading takes the place of the one before it, also as a check has mended it, and leaves what stands beside it. */
  function putOcr(text: string) {
    const box = check.get().text;
    const forms = [outgoing, applyProofFixes(scrubPhi(outgoing).text).text];
    const replaced = forms.find(form => form && box.includes(form));
    if (replaced) {
      beside = box
        .replace(replaced, () => '')
        .replace(/\n{3,}/g, '\n\n')
        .trim();
    } else if (!outgoing || !isFinished(check.get())) beside = box;
    insert(text, () => appended(beside, text));
  }

  /** Another photograph is the next page or another report, and only the doctor knows which. */
  async function wishForPhoto(): Promise<PhotoUse> {
    const { text, photographed, busy, sent } = check.get();
    const isChecked = isFinished(check.get());
    // With a few words corrected since, it is still the report that was checked, and no other one pasted over it.
    if (isChecked && !compareOcr(sent, text).whole) return 'anew';
    return text && (photographed || busy || isChecked) ? askForUse() : 'behind';
  }

  async function readByService(run: Run, photo: Photo, region: NormRect | null) {
    run.report('本机没有认出字，改用读图，请对照原图');
    const text = formatReport(await askService(run, photo, region, false)).trim();
    if (!text) throw new Error('没有认出报告正文');
    putOcr(`未经本机核对，请对照原图\n${text}`);
    change({ reading: null, note: BY_SERVICE });
  }

  function runPage(crop: NormRect | null) {
    const { photo } = get();
    if (!photo) return;
    const region = regionToRead(crop);
    let foundNothing = false;
    change({ comparison: null });
    return begin(
      region ? '按框选再识别' : '正在识别整页',
      async run => {
        const reading = await run.step(run.engine.recognize(photo.src, run.report, region));
        if (reading.text.trim()) {
          putOcr(reading.text);
          return change({ reading, note: reading.engine === 'tesseract' ? BY_FALLBACK : '' });
        }
        foundNothing = true;
        if (get().vision && (await run.step(maySend(NOTHING_READ)))) return readByService(run, photo, region);
        change({ reading: null });
        throw new Error('没有认出报告正文。照片可能太糊，或画面里没有文字');
      },
      message => {
        if (!foundNothing) return message || '识别失败';
        change({ cropping: true });
        return `${message.includes('超时') ? '读图超时' : message || '读图没有完成'}。${HINT}`;
      },
    );
  }

  /** Drops the photograph and whatever is being done with it. */
  function cancel() {
    lastRun++;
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
        const use = await wishForPhoto();
        if (use === 'none') return;
        outgoing = use === 'anew' ? check.get().text : '';
        beside = '';
        // An earlier reading is of another photograph, and must not be compared with this one.
        change({ photo, cropping: false, reading: null });
        await runPage(null);
      } catch (failure) {
        check.setError(failureText(failure, UNREADABLE_PHOTO));
      }
    },

    /** Lets the service read the region that the phone has read. The box stays as it is. */
    async compareShot(listTypos: boolean) {
      const { photo, reading } = get();
      if (!photo || !reading || !isFree()) return;
      const compare = async (run: Run) => {
        if (!reading.anonymous && !(await run.step(maySend(MAY_SHOW_PATIENT)))) return;
        const vision = await askService(run, photo, reading.rel, listTypos);
        change({ comparison: compareReadings(reading, vision) });
      };
      await begin('对照原图核对（不改已填好的文字）', compare, comparisonFailure);
    },

    applyFix() {
      const { comparison, reading } = get();
      if (!comparison || !reading || !isFree()) return;
      const { text, count } = applyOcrFixes(reading.text, comparison.ai);
      if (count === 0) return;
      const inserted = check.get().photographed || reading.text;
      insert(text, box => replaceReading(box, beside, inserted, text));
      change({ reading: { ...reading, text }, comparison: null, note: fixNote(comparison.cmp) });
    },

    clear() {
      cancel();
      outgoing = beside = '';
      change(NO_READING);
    },
  };
}
