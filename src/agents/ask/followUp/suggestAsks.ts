import { mixSeed } from '#/agents/ask/mixSeed';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { firstChars } from '#/core/text/firstChars';
import { habitOf } from './habits';
import { type AskTemplate, CLINICAL_ASKS, IMAGING_ASKS } from './templates';
import { type AskTopic, coreTopic, guessKind, quotedSubject } from './topic';

/** `habit` is true if the doctor often asks for the same thing. */
export type FollowUpAsk = { key: string; text: string; habit: boolean };

const FNV_OFFSET = 2166136261;
/** How well a question suits a kind of knowledge article. */
const FIT = { madeForKind: 3, forAllKinds: 1, forOtherKinds: 0, wrong: -9 };
/** Points that general questions lose if the article is a research paper. So the questions for papers come first. */
const LEAD_OF_PAPER_QUESTIONS = 0.8;
const MAX_TITLE_LENGTH = 28;
/** If the doctor's questions have fewer characters than this on average, short questions are offered. */
const BRIEF_LENGTH = 16;

/** Returns a function that gives each suggested question random points from 0 to 1, which change only once a day. */
export function daySeed(subject: string): (key: string) => number {
  const day = new Date().toISOString().slice(0, 10);
  const firstUnits = Array.from(subject, character => character[0]).join('');
  return key => (mixSeed(FNV_OFFSET, `${day}|${firstUnits}${key}`) % 1000) / 1000;
}

/** Scores how well a template suits a kind of knowledge article. */
function kindScore({ key, kinds }: AskTemplate, kind: string): number {
  const isPaper = kind === 'paper' || kind === 'article';
  const isForPapers = key === 'paper' || key === 'evidence';
  if (isForPapers && !isPaper) return FIT.wrong;
  if (key === 'update' && kind !== 'guideline') return FIT.wrong;
  let score = FIT.forAllKinds;
  if (kinds) score = kinds.includes(kind) ? FIT.madeForKind : FIT.forOtherKinds;
  return isPaper && !isForPapers ? score - LEAD_OF_PAPER_QUESTIONS : score;
}

/** Returns questions about a topic. Those that suit the topic and the doctor's habits and seniority come first. */
export function suggestAsks(
  agent: AgentDef,
  topic: AskTopic,
  profile: Pick<AgentProfile, 'title' | 'answerStyle'> | undefined,
  turns: readonly { q: string }[],
  count = 5,
): FollowUpAsk[] {
  const quoted = quotedSubject(topic.title);
  const subject = quoted ?? topic.title;
  const kind = guessKind(subject, quoted ? '' : topic.kind);
  const habits = habitOf(turns);
  const highestCount = Math.max(1, ...Object.values(habits.counts));
  const dayValue = daySeed(subject);
  const seniority = profile?.title;
  const scoreOf = (template: AskTemplate) =>
    kindScore(template, kind) +
    (2.5 * (habits.counts[template.key] ?? 0)) / highestCount +
    (seniority === 'senior' || seniority === 'trainee' ? (template[seniority] ?? 0) : 0) +
    1.2 * dayValue(template.key);

  const prefersShort = habits.n >= 3 ? habits.avgLen < BRIEF_LENGTH : profile?.answerStyle === 'brief';
  const title = subject.length <= MAX_TITLE_LENGTH ? subject : `${firstChars(subject, MAX_TITLE_LENGTH - 2)}…`;
  const fillIn = (wording: string) =>
    wording.replace(/<topic>|<title>/, placeholder => (placeholder === '<title>' ? title : coreTopic(topic.title)));

  return [...(agent.id === 'imaging' ? IMAGING_ASKS : CLINICAL_ASKS)]
    .sort((a, b) => scoreOf(b) - scoreOf(a))
    .slice(0, count)
    .map(({ key, short, long }, index) => {
      // For variety, every third question is long if the others are short, or short if they are long.
      const isThird = index % 3 === 2;
      const isShort = isThird ? !prefersShort : prefersShort;
      return { key, text: fillIn(isShort ? short : long), habit: key in habits.counts };
    });
}
