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
  /** What a photograph has put there last. */
  photographed: string;
  /** A check is waiting for the service's first line. */
  busy: boolean;
  error: string;
  /** The phone's own verdict, and the service's. */
  verdict: RuleQcResult | null;
  result: QcResult | null;
  /** What the phone's verdict leaves out, in a sentence. */
  caveat: string;
  /** What went to the service, and at how many places it was masked. */
  sent: string;
  masked: number;
  /** The one-click fix has changed this report. */
  fixed: boolean;
};

export type ReportCheck = ReturnType<typeof createReportCheck>;

const EMPTY: CheckState = {
  text: '',
  photographed: '',
  busy: false,
  error: '',
  verdict: null,
  result: null,
  caveat: '',
  sent: '',
  masked: 0,
  fixed: false,
};
const FAILED = '质控失败，请稍后再试';

export const isCheckable = (text: string) => text.trim().length >= 20;

/** The box has changed since the check whose results are shown. */
export const isOutdated = ({ text, sent, verdict, result }: CheckState) =>
  (verdict !== null || result !== null) && text.trim() !== sent;

/** A finished check ends a report: what is pasted or photographed next begins a new one. */
export const isFinished = ({ busy, verdict, result }: CheckState) => !busy && (verdict !== null || result !== null);

export const appended = (text: string, addition: string) => (text ? `${text}\n${addition}` : addition);

/** The service's check goes ahead even if the rules stumble over a text. */
function checkLocally(text: string): Partial<CheckState> {
  try {
    return { verdict: ruleQc(splitReport(text)), caveat: otherReportsNotice(text) };
  } catch {
    return {};
  }
}

/** What the end of the stream changes: it may have come before the first line, or before the AI's. */
function afterStream(result: QcResult | null, failure: string): Partial<CheckState> {
  if (!result) return { error: failure || FAILED };
  if (!awaitsAi(result)) return {};
  const notice = `AI 复核没有完成（${failure || '连接中断'}），以下只有规则检查结果`;
  return { result: { ...result, aiPending: false, notice } };
}

/** The text of one report and its check, by the phone and by the service. */
export function createReportCheck() {
  const { get, set, subscribe } = liveValue(EMPTY);
  const change = (changes: Partial<CheckState>) => set({ ...get(), ...changes });
  let stream: RunningStream | null = null;

  function stop() {
    stream?.abort();
    stream = null;
  }

  /** Another report, or another reading of it: the check, done or under way, doesn't speak of this text. */
  function replaceText(text: string, photographed = '') {
    stop();
    set({ ...EMPTY, text: text.slice(0, TEXT_LIMIT), photographed: photographed.slice(0, TEXT_LIMIT) });
  }

  /** An emptied box takes the next report, which a paste must not sweep away with the checked one. */
  const setText = (text: string) =>
    text ? change({ text: text.slice(0, TEXT_LIMIT) }) : replaceText('', get().photographed);

  async function run() {
    const written = get().text.trim();
    if (!isCheckable(written)) return change({ error: '请先粘贴完整的报告文字（至少包含所见或结论）' });
    const { text: sent, count: masked } = scrubPhi(written);
    stop();
    const { photographed, fixed } = get();
    set({
      ...EMPTY,
      photographed,
      fixed,
      text: masked > 0 ? sent : get().text,
      busy: true,
      ...checkLocally(sent),
      sent,
      masked,
    });

    let result: QcResult | null = null;
    const own = qcStream(sent, line => {
      if (stream !== own) return;
      if (!result) haptics.success();
      result = readQcResult(line);
      change({ result, busy: false });
    });
    stream = own;
    const failure = await own.promise.then(
      () => '',
      thrown => failureText(thrown, ''),
    );
    if (stream !== own) return;
    stream = null;
    change({ busy: false, ...afterStream(result, failure) });
  }

  return {
    get,
    subscribe,
    setText,
    run,
    stop,
    setError: (error: string) => change({ error }),

    replaceText,

    /** Whether what was pasted has begun a new report. */
    async paste(): Promise<boolean> {
      const text = (await clipboard.read()).trim();
      const begins = text !== '' && isFinished(get());
      if (begins) replaceText(text);
      else if (text) setText(appended(get().text, text));
      return begins;
    },

    /** Mends what is certain and checks again; gives the number of places. */
    fixAndRerun(): number {
      const { text, count } = applyProofFixes(get().text);
      if (count === 0) return 0;
      change({ text, fixed: true });
      void run();
      return count;
    },

    clear() {
      stop();
      set(EMPTY);
    },
  };
}
