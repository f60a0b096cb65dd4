import {
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_DOSES_HIDDEN,
  NOTICE_NO_DISPOSITION,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import type { CalcSuccess } from '#/tools/types';

const NOTICES_OF_HIDDEN_TEXT = [
  NOTICE_THRESHOLDS_HIDDEN,
  NOTICE_DOSES_HIDDEN,
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_NO_DISPOSITION,
  NOTICE_TREATMENT_NOT_LISTED,
];

const SHORT_NOTICE = '【待更新】未经核实的界值、剂量与处理已隐藏，请按现行指南与本院规程执行。';

const MARK_IN_PLACE_OF_HIDDEN_TEXT = '【待更新】';

const replaceNotices = (text: string | number, replacement: string) =>
  NOTICES_OF_HIDDEN_TEXT.reduce((rest, notice) => rest.replaceAll(notice, replacement), String(text));
const withoutNotices = (text: string | number) => replaceNotices(text, '');
const hasNotice = (text: string | number) => withoutNotices(text) !== String(text);

/** A dose, such as "40 mg/d" or "0.5 mL/kg/h". Concentrations are excluded. */
const DOSE = /\d ?(?:m?g|[µμ]g|U|IU|mL)(?:\/(?:kg|d|h|min|次))*(?![A-Za-z/])/;

/**
 * The app hides numbers and advice that nobody has compared with the current guideline. This function replaces all
 * notices about them by one notice at the end of the result. Within a line, a mark shows where something is missing.
 */
export function withOneNotice(result: CalcSuccess): CalcSuccess {
  const { lines, interpret } = result;
  if (![interpret, ...lines.map(({ v }) => v)].some(hasNotice)) return result;
  const linesWithContent = lines.filter(({ v }) => withoutNotices(v).trim());
  const shownLines = linesWithContent.length > 0 ? linesWithContent : lines;
  const showsDose = [interpret, ...linesWithContent.map(({ v }) => String(v))].some(text => DOSE.test(text));
  const interpretation = withoutNotices(interpret);
  const withDoseNoticeIfNeeded = showsDose ? interpretation : interpretation.replace(NOTICE_REGIMENS_UNVERIFIED, '');
  return {
    ...result,
    lines: shownLines.map(line => ({ ...line, v: replaceNotices(line.v, MARK_IN_PLACE_OF_HIDDEN_TEXT) })),
    interpret: `${withDoseNoticeIfNeeded} ${SHORT_NOTICE}`.replace(/ {2,}/g, ' ').trimStart(),
  };
}

const ABOUT_THE_PAGE = /^\s*(?:【待更新】(?:本页|未经核实)|(?:本工具.*)?(?:供执业医师参考|不替代)|本工具给方向)/;

/** Removes the sentences that the app says about itself, because they don't belong in a patient's record. */
export function withoutPageNotices(interpret: string): string {
  const sentences = interpret.split(/(?<=。)|(?=【待更新】(?:本页|未经核实))/);
  return sentences
    .filter(sentence => !ABOUT_THE_PAGE.test(sentence))
    .join('')
    .trim();
}
