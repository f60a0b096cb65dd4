import {
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_DOSES_HIDDEN,
  NOTICE_NO_DISPOSITION,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import type { CalcSuccess } from '#/tools/types';

const WITHHELD = [
  NOTICE_THRESHOLDS_HIDDEN,
  NOTICE_DOSES_HIDDEN,
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_NO_DISPOSITION,
  NOTICE_TREATMENT_NOT_LISTED,
];

const WITHHELD_SHORT = '【待更新】未经核实的界值、剂量与处理已隐藏，请按现行指南与本院规程执行。';

const replaceNotices = (text: string | number, replacement: string) =>
  WITHHELD.reduce((rest, notice) => rest.replaceAll(notice, replacement), String(text));

/** An amount that is given, as "40 mg/d" or "0.5 mL/kg/h", and no concentration. */
const DOSE = /\d ?(?:m?g|[µμ]g|U|IU|mL)(?:\/(?:kg|d|h|min|次))*(?![A-Za-z/])/;

/**
 * The tools word what they withhold in up to four notices and repeat them in their lines. A result says it once, at its
 * end; within a line only a mark shows where something is missing. Doses that are shown keep the notice that they are
 * still to be checked: beside a sentence on what is hidden they would look verified.
 */
export function withOneNotice(result: CalcSuccess): CalcSuccess {
  const { lines, interpret } = result;
  if ([interpret, ...lines.map(({ v }) => v)].every(text => replaceNotices(text, '') === String(text))) return result;
  const telling = lines.filter(({ v }) => replaceNotices(v, '').trim());
  const dosed = [interpret, ...telling.map(({ v }) => String(v))].some(text => DOSE.test(text));
  const explained = replaceNotices(dosed ? interpret : interpret.replace(NOTICE_REGIMENS_UNVERIFIED, ''), '');
  return {
    ...result,
    lines: (telling.length > 0 ? telling : lines).map(line => ({ ...line, v: replaceNotices(line.v, '【待更新】') })),
    interpret: `${explained} ${WITHHELD_SHORT}`.replace(/ {2,}/g, ' ').trimStart(),
  };
}

const ABOUT_THE_PAGE = /^\s*(?:【待更新】(?:本页|未经核实)|(?:本工具.*)?(?:供执业医师参考|不替代)|本工具给方向)/;

/** An explanation without what the app says about its own page, which is nothing for a patient's record. */
export function aboutThePatient(interpret: string): string {
  const sentences = interpret.split(/(?<=。)|(?=【待更新】(?:本页|未经核实))/);
  return sentences
    .filter(sentence => !ABOUT_THE_PAGE.test(sentence))
    .join('')
    .trim();
}
