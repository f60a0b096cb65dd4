/*
 * Writes the texts that describe a case elsewhere: its summary, the question to an agent and the
 * reminder. Fields left empty drop out together with their labels, so a half-filled case still
 * reads well.
 */
import { getAgent } from '#/core/agents/registry/registry';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { joinNonEmpty } from '#/core/text/joinTexts';
import type { ReminderRequest } from '#/workbench/reminders/reminders';
import { ageAndSex, subName, wrapIfNotEmpty } from '#/workbench/wording';
import { type CaseLabels, caseTitle, type FollowupCase, IMAGING_CASE_LABELS, OUTCOMES } from './followupCase';

export const caseSubName = (specId: string, sub: string): string =>
  subName(getAgent(getPack(specId).agentId), sub) ?? '未分类';

const examination = (record: FollowupCase) => joinNonEmpty('，', [ageAndSex(record), record.modality, record.part]);

/**
 * A leading 我的 is cut from the diagnosis label, so 我的影像诊断 becomes 影像诊断. What the doctor wants to
 * verify stands in brackets after the means of proof, and is left out if no means is chosen.
 */
export function caseSummary(record: FollowupCase, sub = '', labels: CaseLabels = IMAGING_CASE_LABELS): string {
  return joinNonEmpty('\n', [
    `【${labels.noun}病例${wrapIfNotEmpty(' · ', sub)}】${examination(record)}`,
    wrapIfNotEmpty(`${labels.findLabel}：`, record.findings.trim()),
    wrapIfNotEmpty(`${labels.dxLabel.replace(/^我的/, '')}：`, record.impression.trim()),
    wrapIfNotEmpty('随访方式：', record.verify, wrapIfNotEmpty('（', record.question.trim(), '）')),
    wrapIfNotEmpty('最终结果：', record.result.trim()),
    wrapIfNotEmpty(`${labels.noun}-结果对照：`, OUTCOMES.find(({ key }) => key === record.outcome)?.label ?? ''),
    wrapIfNotEmpty('教学要点：', record.lesson.trim()),
  ]);
}

/**
 * Adds a full stop unless the text already ends a sentence: 腺癌 becomes 腺癌。 but 胰腺癌？ stays. The
 * lookbehind needs a character before the end, so an empty text stays empty.
 */
const asSentence = (label: string, text: string) =>
  wrapIfNotEmpty(`${label}：`, text.trim()).replace(/(?<=[^。？！?!])$/, '。');

/** Returns the question about a case for the specialty's agent. */
export function caseAsk(record: FollowupCase, labels: CaseLabels = IMAGING_CASE_LABELS): string {
  return [
    wrapIfNotEmpty('', examination(record), '。'),
    asSentence(labels.findLabel, record.findings),
    asSentence('我的诊断', record.impression),
    '请给出主要鉴别诊断、支持与不支持点，以及建议的随访方式和时间。',
  ].join('');
}

/**
 * Cuts the diagnosis to 60 characters to keep the notification short. The path leads back to this
 * case's screen.
 */
export function caseReminder(record: FollowupCase): ReminderRequest {
  const request = record.verify ? `该查${record.verify}结果了。` : '该回访结果了。';
  return {
    title: `病例随访 · ${caseTitle(record)}`,
    body: request + wrapIfNotEmpty('当时诊断：', record.impression.slice(0, 60)),
    path: `/case/${record.id}`,
  };
}
