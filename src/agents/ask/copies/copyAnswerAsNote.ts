import type { ArchiveRecord } from '#/agents/archive/archiveRecord';
import type { DoseNote } from '#/core/agents/client/records';
import { copyText, toast } from '#/core/controls/index';
import { appStore } from '#/core/store/appStore';
import { answerWithWarnings } from './answerWarnings';
import { emrText } from './emrText';

/** Copies an answer as a progress note, and stores the note in the list of calculations. */
export async function copyAnswerAsNote({ agentId, prefix, doseNotes = [], ...answer }: ArchiveRecord): Promise<void> {
  const isWarning = ({ level }: DoseNote) => level === 'danger' || level === 'warn';
  const isFromService = ({ from }: DoseNote) => from === 'site';
  const doses = doseNotes
    .filter(note => isWarning(note) || isFromService(note))
    .map(({ drug, text }) => `${drug} ${text}`);
  const { a, ...possibleGaps } = answer;
  const emr = emrText({ ...answer, a: answerWithWarnings(a, possibleGaps), patientLine: prefix, doses });
  if (!(await copyText(emr))) return;
  const stored = await appStore.operations.addHistory({
    toolKey: `agent:${agentId}`,
    toolName: `${answer.agentName}智能体会诊`,
    summary: answer.q.slice(0, 60),
    level: answer.alerts?.length ? 'high' : undefined,
    emr,
  });
  toast(stored ? '已复制，已存记录' : '已复制，但没存进计算记录，请检查存储空间');
}
