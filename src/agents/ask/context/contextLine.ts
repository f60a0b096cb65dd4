import { type AgentTurn, subjectKeyOf } from '#/agents/ask/turns';
import type { ContextChoice } from '#/agents/ask/useQuestionDraft';
import { deskStore } from '#/agents/desk/deskStore';
import { cardStore } from '#/core/agents/profile/bedsideCard';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinNonEmpty, joinWithDots } from '#/core/text/joinTexts';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import { patientLabel, shortLabel } from '#/workbench/patients/patientLabel';
import { lastOffWardEntryAt } from './contextInputs';
import { type AskedQuestion, offWardSummarySince } from './questionContext';
import { subjectOfQuestion } from './subjectOfQuestion';

/** What a tap on one of the line's last words changes. */
export const CONTEXT_LINE_LINKS = {
  take: { label: '带上', choice: { subject: 'currentPatient' } },
  leave: { label: '去掉', choice: { subject: 'newPerson' } },
  /** He stands at the desk still. */
  keep: { label: '取回', choice: { subject: 'atDesk' } },
  /** The desk is the next one's already. */
  bringBack: { label: '取回', choice: { subject: 'atDesk' } },
} as const satisfies Readonly<Record<string, { label: string; choice: ContextChoice }>>;

type LineTap = keyof typeof CONTEXT_LINE_LINKS;

/** How the line looks: a tick that can be taken away, a warning, or a remark. */
type LineKind = 'ticked' | 'behind' | 'along' | 'last';

const lineOf = (kind: LineKind, text: string, ...taps: (LineTap | '')[]) =>
  `${kind}|${joinNonEmpty(' ', taps)}|${text}`;

export function parseContextLine(line: string) {
  const [kind, taps = '', ...text] = line.split('|');
  return { kind: kind as LineKind | '', taps: taps.split(' ').filter(Boolean) as LineTap[], text: text.join('|') };
}

type Followed = { subscribe: (listener: () => void) => () => void };

/** Tells of every change on which the line rests. */
export function contextSubscriber(
  agent: AgentDef,
  pid: string | undefined,
  draft: Followed,
  conversation: Followed,
): Followed['subscribe'] {
  const subjects = [{ agent }, ...(pid ? [{ agent, pid }] : [])];
  const sources = [
    draft,
    conversation,
    workbench.document,
    ...subjects.flatMap(subject => [deskStore(subject), cardStore(subjectId(subject))]),
  ];
  return listener => {
    const stops = sources.map(({ subscribe }) => subscribe(listener));
    return () => {
      for (const stop of stops) stop();
    };
  };
}

/** "肌酐 90 µmol/L（eGFR 85，CrCl 70 mL/min）" is one. */
const factsIn = (text: string) => text.split(/，(?![^（]*）)/).filter(Boolean);

/** What a text tells beyond another, where an estimate may have stayed out. */
const beyond = (text: string, other: string) =>
  factsIn(text)
    .filter(fact => !factsIn(other).some(told => fact.startsWith(told)))
    .join('，');

const asAllergy = (text: string) => text.replace(/过敏：([^，]+)/, '$1过敏');

/**
 * Whose values go along with a question, for the line above its box: a text, so that what follows the draft is drawn
 * only when it says something else.
 */
export function encodedContextLine(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion & ContextChoice,
): string {
  const { question, attach, subject, begunAt } = asked;
  const doc = workbench.document.get();
  const current = currentPatient(doc);
  const whose = subjectOfQuestion(agent, question, turns, subject, begunAt);

  if (whose.patient) {
    const { patient } = whose;
    return lineOf('ticked', `带上在管患者 ${joinWithDots(patientLabel(patient), patient.dx.trim())}`);
  }

  const typed = asAllergy(offWardSummarySince(agent, attach, whose.episodeStart));
  const along = typed && `已带：${typed}`;
  if (current) {
    const behind = `未带 ${shortLabel(current, doc.patients, '在管患者')}`;
    const why = !subject && subjectOfQuestion(agent, '', turns).patient ? '（像在问别人）' : '';
    return lineOf('behind', joinNonEmpty('，', [behind + why, along]), 'take');
  }

  const { episodeStart, previousEpisodeStart } = deskStore({ agent }).get();
  const isBegun = whose.episodeStart === episodeStart;
  const since = isBegun ? previousEpisodeStart : (episodeStart ?? 0);
  const isAsked = (begun?: number) => turns.some(turn => !turn.topic && subjectKeyOf(turn) === begun);
  // What is typed for the next one takes the place of his. Until a question has gone with it, it may be his own, corrected.
  const isWhole = lastOffWardEntryAt(agent) < (whose.episodeStart ?? 0);
  const isKept = since !== undefined && (isWhole || (isAsked(since || undefined) && !isAsked(whose.episodeStart)));
  const older = isKept ? beyond(asAllergy(offWardSummarySince(agent, attach, since || undefined)), typed) : '';
  const text = joinNonEmpty('；', [along, older && `上一位的未带：${older}`]);
  const back = older && (isBegun ? 'bringBack' : 'keep');
  if (older && (isWhole || !along)) return lineOf('last', text, back);
  return text && lineOf('along', text, 'leave', back);
}
