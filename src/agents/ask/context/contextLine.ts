import { type AgentTurn, subjectOf } from '#/agents/ask/turns';
import type { Choice } from '#/agents/ask/useAsking';
import { patientDesk } from '#/agents/desk/patientDesk';
import { bedsideCard } from '#/core/agents/profile/bedsideCard';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef } from '#/core/agents/registry/types';
import { dotted, joined } from '#/core/text/joined';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import { patientLabel, shortLabel } from '#/workbench/patients/patientLabel';
import { lastTyped } from './situation';
import { type Asked, typedSinceText } from './situationFor';
import { whoseValues } from './whoseValues';

/** What a tap on one of the line's last words changes. */
export const LINE_TAPS = {
  take: { label: '带上', choice: { take: 'patient' } },
  leave: { label: '去掉', choice: { take: 'new' } },
  /** He stands at the desk still. */
  keep: { label: '取回', choice: { take: 'last' } },
  /** The desk is the next one's already. */
  bringBack: { label: '取回', choice: { take: 'last' } },
} as const satisfies Readonly<Record<string, { label: string; choice: Choice }>>;

type LineTap = keyof typeof LINE_TAPS;

/** How the line looks: a tick that can be taken away, a warning, or a remark. */
type LineKind = 'ticked' | 'behind' | 'along' | 'last';

const lineOf = (kind: LineKind, text: string, ...taps: (LineTap | '')[]) => `${kind}|${joined(' ', taps)}|${text}`;

export function readLine(line: string) {
  const [kind, taps = '', ...text] = line.split('|');
  return { kind: kind as LineKind | '', taps: taps.split(' ').filter(Boolean) as LineTap[], text: text.join('|') };
}

type Followed = { subscribe: (listener: () => void) => () => void };

/** Tells of every change on which the line rests. */
export function followContext(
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
    ...subjects.flatMap(subject => [patientDesk(subject), bedsideCard(subjectId(subject))]),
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
export function contextLine(agent: AgentDef, turns: readonly AgentTurn[], asked: Asked & Choice): string {
  const { question, attach, take, begunAt } = asked;
  const doc = workbench.document.get();
  const active = activePatient(doc);
  const whose = whoseValues(agent, question, turns, take, begunAt);

  if (whose.patient) {
    const { patient } = whose;
    return lineOf('ticked', `带上在管患者 ${dotted(patientLabel(patient), patient.dx.trim())}`);
  }

  const typed = asAllergy(typedSinceText(agent, attach, whose.since));
  const along = typed && `已带：${typed}`;
  if (active) {
    const behind = `未带 ${shortLabel(active, doc.patients, '在管患者')}`;
    const why = !take && whoseValues(agent, '', turns).patient ? '（像在问别人）' : '';
    return lineOf('behind', joined('，', [behind + why, along]), 'take');
  }

  const { clearedAt, lastSince } = patientDesk({ agent }).get();
  const isBegun = whose.since === clearedAt;
  const since = isBegun ? lastSince : (clearedAt ?? 0);
  const isAsked = (begun?: number) => turns.some(turn => !turn.topic && subjectOf(turn) === begun);
  // What is typed for the next one takes the place of his. Until a question has gone with it, it may be his own, corrected.
  const isWhole = lastTyped(agent) < (whose.since ?? 0);
  const isKept = since !== undefined && (isWhole || (isAsked(since || undefined) && !isAsked(whose.since)));
  const older = isKept ? beyond(asAllergy(typedSinceText(agent, attach, since || undefined)), typed) : '';
  const text = joined('；', [along, older && `上一位的未带：${older}`]);
  const back = older && (isBegun ? 'bringBack' : 'keep');
  if (older && (isWhole || !along)) return lineOf('last', text, back);
  return text && lineOf('along', text, 'leave', back);
}
