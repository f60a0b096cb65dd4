import type { RunningStream } from '#/core/agents/client/ndjsonPost';
import { qcStream } from '#/core/agents/client/reportQc';
import { failureText } from '#/core/state/failureText';
import { liveValue } from '#/core/state/liveValue';
import { scrubPhi } from '#/core/text/scrubber';
import { clipboard } from '#/platform/clipboard';
import { haptics } from '#/platform/haptics';
import { otherReportsNotice, splitReport } from '#/qc/rules/cleanup/writtenReport';
import { applyProofFixes } from '#/qc/rules/proof/applyProofFixes';
import { type RuleQcResult, ruleQc } from '#/qc/rules/ruleQc';
import { awaitsAi, type QcResult, readQcResult } from './qcResult';

export const TEXT_LIMIT = 6000;

export const SAMPLE_REPORT = [
  '检查项目：胸部CT平扫',
  '检查所见：',
  '右肺上叶尖段见一实性结节，大小约8mm×6mm，边缘见浅分叶。左肺下叶背段见磨玻璃结节，直径约5mm。纵膈内未见肿大淋巴节。双侧胸腔未见积液。',
  '检查结论：',
  '左肺上叶实性结节，建议随访。',
].join('\n');

export type CheckState = {
  text: string;
  /** The text that the last photograph put into the box. */
  photoText: string;
  /** True while a check waits for the first line of the service's answer. */
  busy: boolean;
  error: string;
  phoneResult: RuleQcResult | null;
  serviceResult: QcResult | null;
  /** Tells the doctor which part of the text the phone hasn't checked. Empty if the phone checked everything. */
  warning: string;
  /** The text that was sent to the service, without names and ids. */
  sentText: string;
  /** How many names and ids were masked in `sentText`. */
  maskedCount: number;
  /** True if the one-click fix has changed this report. */
  fixed: boolean;
};

export type ReportCheck = ReturnType<typeof createReportCheck>;

const EMPTY: CheckState = {
  text: '',
  photoText: '',
  busy: false,
  error: '',
  phoneResult: null,
  serviceResult: null,
  warning: '',
  sentText: '',
  maskedCount: 0,
  fixed: false,
};
const CHECK_FAILED = '质控失败，请稍后再试';

export const isCheckable = (text: string) => text.trim().length >= 20;

const hasResult = ({ phoneResult, serviceResult }: CheckState) => phoneResult !== null || serviceResult !== null;

/** True if the text in the box has changed since the check whose results are shown. */
export const isOutdated = (state: CheckState) => hasResult(state) && state.text.trim() !== state.sentText;

/** True if a check has ended with a result. Text that is pasted or photographed after that begins a new report. */
export const isFinished = (state: CheckState) => !state.busy && hasResult(state);

export const joinTexts = (text: string, addition: string) => (text ? `${text}\n${addition}` : addition);

/** Runs the phone's own check. If this check crashes, the service can still check the report. */
function checkOnPhone(text: string): Partial<CheckState> {
  try {
    return { phoneResult: ruleQc(splitReport(text)), warning: otherReportsNotice(text) };
  } catch {
    return {};
  }
}

/** Returns what the screen shows when the service's answer ends. The answer may be empty, or lack the AI's review. */
function afterStream(lastResult: QcResult | null, failure: string): Partial<CheckState> {
  if (!lastResult) return { error: failure || CHECK_FAILED };
  if (!awaitsAi(lastResult)) return {};
  const notice = `AI 复核没有完成（${failure || '连接中断'}），以下只有规则检查结果`;
  return { serviceResult: { ...lastResult, aiPending: false, notice } };
}

/** Holds the text of one report, and lets the phone and the service check it. */
export function createReportCheck() {
  const { get, set, subscribe } = liveValue(EMPTY);
  const change = (changes: Partial<CheckState>) => set({ ...get(), ...changes });
  let stream: RunningStream | null = null;

  function stop() {
    stream?.abort();
    stream = null;
  }

  /** Puts another text into the input box. Stops the running check and removes all results of the old text. */
  function replaceText(text: string, photoText = '') {
    stop();
    set({ ...EMPTY, text: text.slice(0, TEXT_LIMIT), photoText: photoText.slice(0, TEXT_LIMIT) });
  }

  function setText(text: string) {
    if (text) change({ text: text.slice(0, TEXT_LIMIT) });
    // Removes the results with the text, because text pasted after a result replaces all text, even newly typed text.
    else replaceText('', get().photoText);
  }

  async function run() {
    const writtenText = get().text.trim();
    if (!isCheckable(writtenText)) return change({ error: '请先粘贴完整的报告文字（至少包含所见或结论）' });
    const { text: sentText, count: maskedCount } = scrubPhi(writtenText);
    stop();
    const { photoText, fixed } = get();
    set({
      ...EMPTY,
      photoText,
      fixed,
      text: maskedCount > 0 ? sentText : get().text,
      busy: true,
      ...checkOnPhone(sentText),
      sentText,
      maskedCount,
    });

    let serviceResult: QcResult | null = null;
    const ownStream = qcStream(sentText, line => {
      if (stream !== ownStream) return;
      if (!serviceResult) haptics.success();
      serviceResult = readQcResult(line);
      change({ serviceResult, busy: false });
    });
    stream = ownStream;
    const failure = await ownStream.promise.then(
      () => '',
      thrown => failureText(thrown, ''),
    );
    const isReplaced = stream !== ownStream;
    if (isReplaced) return;
    stream = null;
    change({ busy: false, ...afterStream(serviceResult, failure) });
  }

  return {
    get,
    subscribe,
    setText,
    run,
    stop,
    setError: (error: string) => change({ error }),
    replaceText,

    /** Pastes the clipboard. Returns true if the paste replaced a checked report, and false if it added to the text. */
    async paste(): Promise<boolean> {
      const text = (await clipboard.read()).trim();
      const beginsNewReport = text !== '' && isFinished(get());
      if (beginsNewReport) replaceText(text);
      else if (text) setText(joinTexts(get().text, text));
      return beginsNewReport;
    },

    /** Corrects the typos and units that need no decision, and checks again. Returns the number of corrections. */
    fixAndRerun(): number {
      const { text, count } = applyProofFixes(get().text);
      if (count === 0) return 0;
      change({ text, fixed: true });
      void run();
      return count;
    },

    clear: () => replaceText(''),
  };
}
