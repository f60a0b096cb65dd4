import { matchingPathways } from '#/agents/ask/offline/offlinePathways';
import { offlineQuestion } from '#/agents/ask/offline/offlineQuestion';
import type { Person } from '#/bedside/critical/person';
import type { PatientValues, ToolRun } from '#/core/agents/client/records';
import { assumedChildAge } from '#/workbench/patients/age';
import { wait } from '../replies';
import { questionIn, runTools } from './bedsideTools';
import { allItems, type Item, namesNothing, relevant } from './knowledgeBase';

type Ask = {
  q?: string;
  profile?: { answerStyle?: string };
  patient?: Partial<PatientValues>;
  continueFrom?: string;
  role?: { name?: string };
};

/** Words in a question that make its answer go wrong, for trying out what the app does then. */
export const TRICKS = {
  slow: '演示慢速',
  cut: '演示断线',
  error: '演示报错',
  truncated: '演示截断',
  notOnline: '演示未上线',
  silent: '演示无响应',
} as const;

const PIECE = 12;
const PACE = 25;
const SLOW_PACE = 400;
/** Longer than any phone waits. */
const SILENCE = 120_000;

/** Whom a pathway has to suit. */
function personIn(text: string, agent: string, patient: Ask['patient']): Person {
  const isOfChildren = /儿童|小儿/.test(text);
  const { age = assumedChildAge(isOfChildren || agent === 'peds') } = isOfChildren ? {} : (patient?.params ?? {});
  return {
    age: age === undefined ? undefined : Number(age),
    maternity: patient?.flags?.includes('pregnant') ? 'preg' : undefined,
  };
}

/** What the library has on a text, else the pathway that the phone would find for it. */
export function itemsOn(text: string, agent: string, patient?: Ask['patient']): Item[] {
  const question = offlineQuestion(text, personIn(text, agent, patient));
  const found = relevant(question, 3);
  if (found.length > 0) return found;
  const [pathway] = matchingPathways(question);
  return allItems().filter(({ archived, title }) => archived && title === pathway?.title);
}

/** The events of an answer, written as the doctor watches. */
export async function* answerEvents(agent: string, ask: Ask): AsyncGenerator<Record<string, unknown>> {
  const asked = ask.q ?? '';
  const has = (trick: keyof typeof TRICKS) => asked.includes(TRICKS[trick]);
  if (has('silent')) await wait(SILENCE);

  // A role agent's question comes behind the words that tell whose voice to take.
  const told = asked.replace(/^【[^】]*智能体】.*?问题：/, '');
  const question = questionIn(told);
  // The record begins with what the patient has, and ends with what to heed in any answer.
  const about = namesNothing(question) ? told.split(/【(?:用药|对比剂)安全】/)[0]! : question;
  const found = itemsOn(about, agent, ask.patient);
  const tools = runTools(ask.patient, told);
  yield {
    type: 'meta',
    sources: found.map(({ id, title, kind, sourceName, status }) => ({ id, title, kind, sourceName, status })),
    mode: 'offline',
    tools: tools.results?.length ? tools : readIn(tools, ask.patient),
    subs: found[0]?.agent === agent ? found[0].subs : [],
  };

  const whole = compose(found, tools, ask);
  const text = whole.slice(ask.continueFrom?.length ?? 0);
  // A continued answer comes through whole, so that trying it out has an end.
  const stopAt = ask.continueFrom ? Number.POSITIVE_INFINITY : text.length / 2;
  for (let at = 0; at < text.length; at += PIECE) {
    if (at >= stopAt) {
      if (has('cut')) throw new Error('cut off');
      if (has('error')) {
        yield { type: 'error', error: '回答生成中断，请继续回答', resumable: true };
        return;
      }
      if (has('truncated')) {
        yield { type: 'notice', text: '回答较长，先到这里。', truncated: true };
        return;
      }
    }
    yield { type: 'delta', text: text.slice(at, at + PIECE) };
    await wait(has('slow') ? SLOW_PACE : PACE);
  }
}

/** Where nothing could be computed, the values that the text alone has told: the phone looks for critical ones. */
function readIn({ params = {} }: ToolRun, patient: Ask['patient']): ToolRun | null {
  const read = Object.entries(params).filter(([key]) => patient?.params?.[key] === undefined);
  return read.length > 0 ? { params: Object.fromEntries(read) } : null;
}

function compose(found: readonly Item[], tools: ToolRun, { profile, role }: Ask): string {
  const [best, ...others] = found;
  const scores = (tools.results ?? []).map(
    ({ name, primary: { value, unit } }) => `- ${name}：**${value}${unit ? ` ${unit}` : ''}**`,
  );
  const parts = [
    best && (best.archived ? ofPathway(best) : `知识库里最接近的是「${best.title}」[1]：\n\n**${best.summary}**`),
    scores.length > 0 && `### 按你给的数值\n${scores.join('\n')}`,
    best && !best.archived && `### 要点\n${best.keyPoints.map(point => `- ${point}[1]`).join('\n')}`,
    others.length > 0 && `### 相关\n${others.map((item, n) => `- ${related(item, profile)}[${n + 2}]`).join('\n')}`,
    !best && '演示知识库里没有和这个问题对应的条目。可以换个说法，或到「知识库」里看看有哪些内容。',
    role?.name && `> 按${role.name}口径整理；超出本专业的部分请会诊。`,
  ];
  return parts.filter(Boolean).join('\n\n');
}

const MAX_ENDS = 4;

function ofPathway({ title, content }: Item): string {
  const ends = content.flatMap(block => ('text' in block ? `- ${block.text}[1]` : [])).slice(0, MAX_ENDS);
  return `演示知识库里没有找到对应的条目。下面是决策路径「${title}」[1]的结论，适用哪一条，请按路径判断：\n\n${ends.join('\n')}`;
}

const related = ({ title, summary }: Item, profile: Ask['profile']) =>
  profile?.answerStyle === 'teaching' ? `**${title}**：${summary}` : title;
