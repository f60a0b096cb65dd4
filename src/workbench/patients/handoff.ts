import { uncheckedNote } from '#/bedside/critical/criticalHits';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { flagsLine } from '#/core/specialtyPacks/specialtyValues';
import { joined } from '#/core/text/joined';
import { DAY } from '#/core/time/durations';
import { dayOf, hourAndMinute } from '#/core/time/time';
import type { WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { byDue, dueText, sameDay } from '#/workbench/reminders/due';
import { scoreLine } from '#/workbench/scores/autoScores';
import { ageAndSex, framed } from '#/workbench/wording';
import { babyAgeText } from './age';
import { inCare, patientLabel, type TimelineEvent, type WardPatient, type WardTask } from './patient';
import { alertParams, criticalAlerts, patientAlerts, patientSafetyLine } from './patientParams';
import { calendarDay, diagnosisText, type Period, specialtyLine, timeMark, vitalsLine } from './patientTexts';
import { doneOn, openTasksOf } from './ward';

const withoutStop = (text: string) => text.replace(/。$/, '');
const list = (items: readonly string[]) => joined('；', items.map(withoutStop));
const textOf = ({ text }: { text: string }) => text;

const alertTexts = (patient: WardPatient, period: Period) =>
  patientAlerts(patient).map(({ key, text }) => timeMark(patient, key, period) + text);

/** One patient's handoff, with what happened in the last 24 hours. */
export function sbarText(
  patient: WardPatient,
  events: readonly TimelineEvent[],
  tasks: readonly WardTask[],
  now = Date.now(),
): string {
  const { id, specId, spec } = patient;
  const period = { since: now - DAY, now };
  const recent = events.filter(event => event.pid === id && event.at >= period.since);
  const latest = (kind: TimelineEvent['kind'], count: number) =>
    recent.filter(event => event.kind === kind).slice(0, count);

  const alerts = framed('；⚠ ', list(alertTexts(patient, period)));
  const background = list([
    framed('既往：', flagsLine(specId, spec)),
    patient.plan.trim(),
    framed('用药安全：', patientSafetyLine(patient)),
  ]);
  const assessment = list([
    framed('专科：', specialtyLine(patient)),
    framed('体征/检验：', vitalsLine(patient, period)),
    uncheckedNote(alertParams(patient)),
    scoreLine(patient),
    ...latest('calc', 5).map(({ title, text }) => `${title} ${text}`),
    ...latest('note', 3).map(({ at, text }) => `${hourAndMinute(new Date(at))} ${text}`),
  ]);
  const recommendation = list([
    ...openTasksOf(tasks, id)
      .sort(byDue)
      .map(({ due, text }) => (due === undefined ? text : `[${dueText(due, now)}] ${text}`)),
    ...latest('ask', 3).map(({ title }) => `参考智能体意见：${title}`),
  ]);
  return joined('\n', [
    `【交班 SBAR】${patientLabel(patient)}  ${dueText(now, now)}`,
    `S 现状：${diagnosisText(patient) || '（未填诊断）'}${alerts}`,
    `B 背景：${background || '（未填）'}`,
    `A 评估：${assessment || '（今日无新增评估）'}`,
    `R 建议/待办：${recommendation || '无未完成待办'}`,
    framed('关注：', list(patientPack(specId).focus)),
  ]);
}

/** The handoff of everyone under care, the sickest and busiest first. */
export function wardHandoff({ patients, events, tasks }: WorkbenchDoc, now = Date.now()): string {
  return patients
    .filter(inCare)
    .map(patient => ({ patient, weight: 10 * criticalAlerts(patient).length + openTasksOf(tasks, patient.id).length }))
    .sort((a, b) => b.weight - a.weight)
    .map(({ patient }) => sbarText(patient, events, tasks, now))
    .join('\n\n');
}

/** A draft of the progress note for the calendar day. */
export function progressNote(
  patient: WardPatient,
  events: readonly TimelineEvent[],
  tasks: readonly WardTask[],
  now = Date.now(),
): string {
  const { id, specId, spec } = patient;
  const today = (kind: TimelineEvent['kind']) =>
    events.filter(event => event.pid === id && event.kind === kind && sameDay(event.at, now));
  const sentence = (lead: string, ...items: string[]) => framed(lead, list(items), '。');
  const period = calendarDay(now);
  const date = new Date(now);
  const person = framed('', ageAndSex(patient, '，', babyAgeText(patient, now)), '，');

  return joined('\n', [
    `${dayOf(date)} ${hourAndMinute(date)} 日常病程记录`,
    `患者${person}${sentence('诊断：', diagnosisText(patient))}${sentence('既往：', flagsLine(specId, spec))}`,
    sentence('病情变化：', ...today('note').map(textOf)),
    sentence('查体/检验：', vitalsLine(patient, period)),
    sentence('专科情况：', specialtyLine(patient)),
    sentence('异常提示：', ...alertTexts(patient, period)),
    sentence('评估：', scoreLine(patient), ...today('calc').map(({ title, text }) => `${title}：${text}`)),
    sentence('用药安全：', patientSafetyLine(patient)),
    sentence('已完成：', ...tasks.filter(task => task.pid === id && doneOn(task, now)).map(textOf)),
    sentence('诊疗计划：', patient.plan.trim(), ...openTasksOf(tasks, id).map(textOf)),
    framed('（参考Nornwick智能体：', list(today('ask').map(event => event.title)), '，已结合临床判断。）'),
  ]);
}
