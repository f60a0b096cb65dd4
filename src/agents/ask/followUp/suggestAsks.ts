import { mixSeed } from '#/agents/ask/mixSeed';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { firstChars } from '#/core/text/firstChars';
import { habitOf } from './habits';
import { type AskTemplate, CLINICAL_ASKS, IMAGING_ASKS } from './templates';
import { type AskTopic, coreTopic, guessKind, quotedSubject } from './topic';

/** `habit`: the doctor has lately asked the like. */
export type FollowUpAsk = { key: string; text: string; habit: boolean };

const FNV_OFFSET = 2166136261;
const EXCLUDED = -9;
const MAX_TITLE = 28;
/** Doctors whose questions are shorter than this on average get the short wordings. */
const BRIEF_LENGTH = 16;

/** Gives each template a value below 1 that holds for a subject through one UTC day. */
export function daySeed(subject: string): (key: string) => number {
  const day = new Date().toISOString().slice(0, 10);
  const firstUnits = Array.from(subject, character => character[0]).join('');
  return key => (mixSeed(FNV_OFFSET, `${day}|${firstUnits}${key}`) % 1000) / 1000;
}

function fitOf({ key, kinds }: AskTemplate, kind: string): number {
  const paperLike = kind === 'paper' || kind === 'article';
  const asksOfPaper = key === 'paper' || key === 'evidence';
  if ((asksOfPaper && !paperLike) || (key === 'update' && kind !== 'guideline')) return EXCLUDED;
  const fit = !kinds ? 1 : kinds.includes(kind) ? 3 : 0;
  return paperLike && !asksOfPaper ? fit - 0.8 : fit;
}

/** Questions about a topic, the most fitting first: by its kind, the doctor's habits and seniority, and the day. */
export function suggestAsks(
  agent: AgentDef,
  topic: AskTopic,
  profile: Pick<AgentProfile, 'title' | 'answerStyle'> | undefined,
  turns: readonly { q: string }[],
  n = 5,
): FollowUpAsk[] {
  const quoted = quotedSubject(topic.title);
  const subject = quoted ?? topic.title;
  const kind = guessKind(subject, quoted ? '' : topic.kind);
  const habits = habitOf(turns);
  const top = Math.max(1, ...Object.values(habits.counts));
  const dayValue = daySeed(subject);
  const rank = profile?.title;
  const scoreOf = (template: AskTemplate) =>
    fitOf(template, kind) +
    (2.5 * (habits.counts[template.key] ?? 0)) / top +
    (rank === 'senior' || rank === 'trainee' ? (template[rank] ?? 0) : 0) +
    1.2 * dayValue(template.key);

  const brief = habits.n >= 3 ? habits.avgLen < BRIEF_LENGTH : profile?.answerStyle === 'brief';
  const title = subject.length <= MAX_TITLE ? subject : `${firstChars(subject, MAX_TITLE - 2)}…`;
  const phrase = (form: string) =>
    form.replace(/<topic>|<title>/, gap => (gap === '<title>' ? title : coreTopic(topic.title)));

  return [...(agent.id === 'imaging' ? IMAGING_ASKS : CLINICAL_ASKS)]
    .sort((a, b) => scoreOf(b) - scoreOf(a))
    .slice(0, n)
    .map(({ key, short, long }, place) => {
      // Every third is worded the other way, for variety.
      const isShort = place % 3 === 2 ? !brief : brief;
      return { key, text: phrase(isShort ? short : long), habit: key in habits.counts };
    });
}
