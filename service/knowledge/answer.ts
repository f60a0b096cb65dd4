import { matchingPathways } from '#/agents/ask/offline/offlinePathways';
import { offlineQuestion } from '#/agents/ask/offline/offlineQuestion';
import type { Person } from '#/bedside/critical/person';
import type { PatientValues, ToolRun } from '#/core/agents/client/records';
import { sleep } from '#/core/time/sleep';
import { assumedChildAge } from '#/workbench/patients/age';
import { runTools, withoutRecord } from './bedsideTools';
import { allItems, type Item, namesNoSubject, relevantItems } from './knowledgeBase';

type Ask = {
  q?: string;
  profile?: { answerStyle?: string };
  patient?: Partial<PatientValues>;
  continueFrom?: string;
  role?: { name?: string };
};

/** Words in a question that make its answer fail, so that developers can see what the app does then. */
export const FAILURE_WORDS = {
  slow: '演示慢速',
  cut: '演示断线',
  error: '演示报错',
  truncated: '演示截断',
  notOnline: '演示未上线',
  silent: '演示无响应',
} as const;

const PIECE_LENGTH = 12;
const PIECE_DELAY_MS = 25;
const SLOW_PIECE_DELAY_MS = 400;
/** For developers: a question with 演示无响应 (no response) waits so long for its answer that the app gives up. */
const SILENCE_MS = 120_000;

/** Returns the person's age and pregnancy. Only pathways that suit both may answer the question. */
function personIn(text: string, agent: string, patient: Ask['patient']): Person {
  const asksAboutChildren = /儿童|小儿/.test(text);
  const patientAge = asksAboutChildren ? undefined : patient?.params?.age;
  const ageIfUnknown = assumedChildAge(asksAboutChildren || agent === 'peds');
  const age = patientAge === undefined ? ageIfUnknown : patientAge;
  return {
    age: age === undefined ? undefined : Number(age),
    maternity: patient?.flags?.includes('pregnant') ? 'preg' : undefined,
  };
}

/** Returns the knowledge articles about a text, or else the decision pathway that the app would find offline. */
export function itemsAbout(text: string, agent: string, patient?: Ask['patient']): Item[] {
  const question = offlineQuestion(text, personIn(text, agent, patient));
  const items = relevantItems(question, 3);
  if (items.length > 0) return items;
  const [pathway] = matchingPathways(question);
  return allItems().filter(({ archived, title }) => archived && title === pathway?.title);
}

/** Answers a question in many small pieces, as a model does. */
export async function* answerEvents(agent: string, ask: Ask): AsyncGenerator<Record<string, unknown>> {
  const sentText = ask.q ?? '';
  const asksFor = (failure: keyof typeof FAILURE_WORDS) => sentText.includes(FAILURE_WORDS[failure]);
  if (asksFor('silent')) await sleep(SILENCE_MS);

  // Removes the words that the app writes before a question to say which specialist should answer. They begin with
  // "【…智能体】" (agent) and end with "问题：" (question).
  const textWithRecord = sentText.replace(/^【[^】]*智能体】.*?问题：/, '');
  const question = withoutRecord(textWithRecord);
  // If the question names no subject, it is about the patient's diagnosis. The app sends the diagnosis before the
  // heading 【用药安全】 (drug safety) or 【对比剂安全】 (contrast agent safety).
  const subjectText = namesNoSubject(question) ? textWithRecord.split(/【(?:用药|对比剂)安全】/)[0]! : question;
  const sources = itemsAbout(subjectText, agent, ask.patient);
  const tools = runTools(ask.patient, textWithRecord);
  yield {
    type: 'meta',
    sources: sources.map(({ id, title, kind, sourceName, status }) => ({ id, title, kind, sourceName, status })),
    mode: 'offline',
    tools: tools.results?.length ? tools : valuesFromQuestion(tools, ask.patient),
    subs: sources[0]?.agent === agent ? sources[0].subs : [],
  };

  const fullAnswer = writeAnswer(sources, tools, ask);
  const remainingText = fullAnswer.slice(ask.continueFrom?.length ?? 0);
  // An answer that is continued after a failure doesn't fail again.
  const failAt = ask.continueFrom ? Number.POSITIVE_INFINITY : remainingText.length / 2;
  for (let at = 0; at < remainingText.length; at += PIECE_LENGTH) {
    if (at >= failAt) {
      if (asksFor('cut')) throw new Error('cut off');
      if (asksFor('error')) {
        yield { type: 'error', error: '回答生成中断，请继续回答', resumable: true };
        return;
      }
      if (asksFor('truncated')) {
        yield { type: 'notice', text: '回答较长，先到这里。', truncated: true };
        return;
      }
    }
    yield { type: 'delta', text: remainingText.slice(at, at + PIECE_LENGTH) };
    await sleep(asksFor('slow') ? SLOW_PIECE_DELAY_MS : PIECE_DELAY_MS);
  }
}

/** Returns only the values that the question adds to the patient's record. The app warns if they are critical. */
function valuesFromQuestion({ params = {} }: ToolRun, patient: Ask['patient']): ToolRun | null {
  const newValues = Object.entries(params).filter(([key]) => patient?.params?.[key] === undefined);
  return newValues.length > 0 ? { params: Object.fromEntries(newValues) } : null;
}

function writeAnswer(sources: readonly Item[], tools: ToolRun, { profile, role }: Ask): string {
  const [bestSource, ...otherSources] = sources;
  const isPathway = bestSource?.archived;
  const results = (tools.results ?? []).map(
    ({ name, primary: { value, unit } }) => `- ${name}：**${value}${unit ? ` ${unit}` : ''}**`,
  );
  const parts = [
    bestSource &&
      (isPathway
        ? pathwayAnswer(bestSource)
        : `知识库里最接近的是「${bestSource.title}」[1]：\n\n**${bestSource.summary}**`),
    results.length > 0 && `### 按你给的数值\n${results.join('\n')}`,
    bestSource && !isPathway && `### 要点\n${bestSource.keyPoints.map(point => `- ${point}[1]`).join('\n')}`,
    otherSources.length > 0 &&
      `### 相关\n${otherSources.map((item, index) => `- ${relatedItemText(item, profile)}[${index + 2}]`).join('\n')}`,
    !bestSource && '演示知识库里没有和这个问题对应的条目。可以换个说法，或到「知识库」里看看有哪些内容。',
    role?.name && `> 按${role.name}口径整理；超出本专业的部分请会诊。`,
  ];
  return parts.filter(Boolean).join('\n\n');
}

const MAX_CONCLUSIONS = 4;

function pathwayAnswer({ title, content }: Item): string {
  const conclusions = content.flatMap(block => ('text' in block ? `- ${block.text}[1]` : [])).slice(0, MAX_CONCLUSIONS);
  return `演示知识库里没有找到对应的条目。下面是决策路径「${title}」[1]的结论，适用哪一条，请按路径判断：\n\n${conclusions.join('\n')}`;
}

const relatedItemText = ({ title, summary }: Item, profile: Ask['profile']) =>
  profile?.answerStyle === 'teaching' ? `**${title}**：${summary}` : title;
