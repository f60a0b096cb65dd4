import { joinNonEmpty } from '#/core/text/joinTexts';
import { hourAndMinute, localDate } from '#/core/time/time';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { answerPlain, citedSources, type Source } from './plainAnswer';

export type EmrInput = {
  agentName: string;
  /** The time of the question. */
  at: number;
  q: string;
  a: string;
  patientLine?: string;
  alerts?: readonly string[];
  scores?: readonly string[];
  /** The dose check's notes on the answer. */
  doses?: readonly string[];
  sources?: readonly Source[];
};

/** Writes an answer as a text for the patient's progress note. */
export function emrText({
  agentName,
  at: askedAt,
  q,
  a,
  patientLine = '',
  alerts,
  scores,
  doses,
  sources = [],
}: EmrInput): string {
  const listLine = (lead: string, items: readonly string[] = []) => wrapIfNotEmpty(lead, items.join('；'));
  const date = new Date(askedAt);
  return joinNonEmpty('\n', [
    `【${agentName}智能体会诊参考】${localDate(date)} ${hourAndMinute(date)}`,
    wrapIfNotEmpty('患者情况：', patientLine),
    listLine('危急值：', alerts),
    listLine('评分：', scores),
    `问题：${q}`,
    '意见：',
    answerPlain(a, sources),
    listLine('用药核对：', doses),
    listLine(
      '依据：',
      citedSources(a, sources).map(source => source.name),
    ),
  ]);
}
