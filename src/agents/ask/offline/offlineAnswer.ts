import type { ArchiveRecord } from '#/agents/archive/archiveRecord';
import { normalize, similarRecords } from '#/agents/archive/search';
import { answerWithWarnings } from '#/agents/ask/copies/answerWarnings';
import { treeQuestion } from '#/agents/ask/question/treeQuestion';
import type { AgentTurn } from '#/agents/ask/turns';
import { mentionsCriticalValue } from '#/bedside/critical/criticalHits';
import { withoutCitations } from '#/core/agents/client/answerText';
import type { ToolCalc, ToolRun } from '#/core/agents/client/records';
import { pathsOf } from '#/core/agents/registry/specialtyPaths';
import type { AgentDef, SpecTree } from '#/core/agents/registry/types';
import { quoteOf } from '#/core/markdown/lineForms';
import { withoutName } from '#/core/text/knownName';
import { matchingPathways } from './offlinePathways';
import { type OfflineQuestion, offlineQuestion } from './offlineQuestion';
import { offlineTools } from './offlineTools';
import { searchWords } from './searchWords';

export type OfflineAnswerResult = { a: string; tools: ToolRun | null };

const OPENING =
  '**当前连不上Nornwick服务器。以下是本机离线整理，不是智能体回答。**网络恢复后点「重新回答」获取完整回答。';
const TOOLS_ARE_BELOW = '下面是本机可以直接打开的计算器和路径，填上数值即可离线计算。';
const NOTHING_FOUND =
  '本机没有找到和这个问题直接相关的计算器、路径或历史问答。可以在「临床」里离线使用全部计算器和路径。';
const MAY_BE_FOR_OTHER_PATIENT = '**以下回答可能是针对另一位患者的，用药和剂量不可照用。**';

const MAX_TREES = 2;
const MAX_EARLIER_ANSWERS = 2;
const MAX_QUOTE_LENGTH = 600;

/** Returns the agent's decision trees for the question. Only the paediatric agent's trees are for children. */
function treesFor(
  agent: AgentDef,
  typedQuestion: string,
  { text, isAboutChild }: OfflineQuestion,
): readonly SpecTree[] {
  const trees = pathsOf(agent.id)?.trees ?? [];
  // A tap on a decision tree sends a ready-made question. Then only this tree is shown.
  const tappedTree = trees.find(({ title }) => treeQuestion(title) === typedQuestion);
  if (tappedTree) return [tappedTree];
  const areTreesForChildren = agent.id === 'peds';
  if (areTreesForChildren !== isAboutChild) return [];
  return trees.filter(({ answers: questionPattern }) => questionPattern.test(text)).slice(0, MAX_TREES);
}

const listParagraph = (heading: string, items: readonly string[]) =>
  items.length > 0 ? [[`### ${heading}`, ...items.map(item => `- ${item}`)].join('\n')] : [];

function resultLine({ name, primary: { value, unit }, lines }: ToolCalc): string {
  const first = lines?.[0];
  return `${name}：**${value}${unit ? ` ${unit}` : ''}**${first ? `（${first.k}：${first.v}）` : ''}`;
}

const treeParagraphs = ({ title, layers, source }: SpecTree) => [
  ...listParagraph(
    title,
    layers.map(({ name, rule, advice }) => `**${name}**：${rule} → ${advice}`),
  ),
  `来源：${source}`,
];

/** Returns a Markdown quote. "65岁" gets quotation marks, because "> 65岁" would mean "older than 65". */
const quote = (text: string) => (quoteOf(`> ${text}`) === null ? `> “${text}”` : `> ${text}`);

/** Earlier questions about the same disease. Similar words aren't enough: 低钾血症 (low potassium) is not 高钾血症 (high). */
function earlierRecords(archive: readonly ArchiveRecord[], question: OfflineQuestion): ArchiveRecord[] {
  const [pathway] = matchingPathways(question);
  // If a number stands between two words, `searchWords` returns both as one text. Here they are separated again.
  const singleWords = searchWords(question.typed).join(' ').match(/\S+/g);
  function isSameTopic({ q }: ArchiveRecord) {
    if (!pathway) return singleWords?.every(word => normalize(q).includes(word));
    // The earlier question often doesn't mention an age or a pregnancy, so those of the present question are used.
    return matchingPathways(offlineQuestion(q, question.person))[0] === pathway;
  }
  return similarRecords(archive, question.typed).filter(isSameTopic).slice(0, MAX_EARLIER_ANSWERS);
}

function recordParagraphs({ at, agentName, q, a, sources, ...record }: ArchiveRecord): string[] {
  const { name: patientName, unfinished, unsent } = record;
  const date = new Date(at);
  // The sources of the earlier answer are not shown here, so its citations are removed.
  const answer = withoutCitations(withoutName(a, patientName), sources.length).replace(/\n{2,}/g, '\n');
  return [
    `### 你以前问过（${date.getMonth() + 1}月${date.getDate()}日 · ${agentName}）\n${quote(withoutName(q, patientName))}`,
    MAY_BE_FOR_OTHER_PATIENT,
    answerWithWarnings(answer.slice(0, MAX_QUOTE_LENGTH), { unfinished, unsent }) +
      (a.length > MAX_QUOTE_LENGTH ? '…（在「问答记录」里看全文）' : ''),
  ];
}

/** Without the service, the phone makes an answer from its calculators, decision trees and earlier answers. */
export function offlineAnswer(
  agent: AgentDef,
  { q, params = {}, person = {}, alerts = [] }: Pick<AgentTurn, 'q' | 'params' | 'person' | 'alerts'>,
  archive: readonly ArchiveRecord[],
  diagnosis?: string,
): OfflineAnswerResult {
  const searchableQuestion = offlineQuestion(q, person);
  const tools = offlineTools(searchableQuestion, params, diagnosis);
  const paragraphs = [
    ...listParagraph('本机已算', tools?.results?.map(resultLine) ?? []),
    ...treesFor(agent, q, searchableQuestion).flatMap(treeParagraphs),
    ...earlierRecords(archive, searchableQuestion).flatMap(recordParagraphs),
  ];
  const textWithoutParagraphs = tools ? TOOLS_ARE_BELOW : NOTHING_FOUND;
  const body = paragraphs.length > 0 ? paragraphs : [textWithoutParagraphs];
  const criticalValues = listParagraph('先处理危急值', alerts.filter(mentionsCriticalValue));
  return { a: [OPENING, ...criticalValues, ...body].join('\n\n'), tools };
}
