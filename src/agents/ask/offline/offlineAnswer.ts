import type { ArchiveRecord } from '#/agents/archive/record';
import { normalize, similarRecords } from '#/agents/archive/search';
import { markedAnswer } from '#/agents/ask/copies/unfinished';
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
import { offlineTools, type ToolFinder } from './offlineTools';
import { searchWords } from './searchWords';

export type OfflineAnswerResult = { a: string; tools: ToolRun | null };

const OPENING =
  '**当前连不上Nornwick服务器。以下是本机离线整理，不是智能体回答。**网络恢复后点「重新回答」获取完整回答。';
const ONLY_TOOLS = '下面是本机可以直接打开的计算器和路径，填上数值即可离线计算。';
const NOTHING = '本机没有找到和这个问题直接相关的计算器、路径或历史问答。可以在「临床」里离线使用全部计算器和路径。';
const OTHER_CASE = '**另一位患者的回答：用药和剂量不可照用。**';

const MAX_TREES = 2;
const MAX_PAST = 2;
const MAX_PAST_ANSWER = 600;

/** The tree that was chosen itself. Else only the paediatricians' are for children, and they for nobody else. */
function treesFor(agent: AgentDef, q: string, { text, isAboutChild }: OfflineQuestion): readonly SpecTree[] {
  const trees = pathsOf(agent.id)?.trees ?? [];
  const chosen = trees.filter(({ title }) => treeQuestion(title) === q);
  if (chosen.length > 0 || isAboutChild !== (agent.id === 'peds')) return chosen;
  return trees.filter(({ answers }) => answers.test(text)).slice(0, MAX_TREES);
}

/** A heading with its items; nothing without any. */
const listed = (heading: string, items: readonly string[]) =>
  items.length > 0 ? [[`### ${heading}`, ...items.map(item => `- ${item}`)].join('\n')] : [];

function resultLine({ name, primary: { value, unit }, lines }: ToolCalc): string {
  const first = lines?.[0];
  return `${name}：**${value}${unit ? ` ${unit}` : ''}**${first ? `（${first.k}：${first.v}）` : ''}`;
}

const treeParagraphs = ({ title, layers, source }: SpecTree) => [
  ...listed(
    title,
    layers.map(({ name, rule, advice }) => `**${name}**：${rule} → ${advice}`),
  ),
  `来源：${source}`,
];

/** Right before a number the quote's mark would read as a sign: "> 65岁男性". */
const quoted = (text: string) => (quoteOf(`> ${text}`) === null ? `> “${text}”` : `> ${text}`);

/** Those about the same disease: by their words alone "低钾血症，怎么处理" is like "高钾血症，怎么处理". */
function pastRecords(archive: readonly ArchiveRecord[], question: OfflineQuestion): ArchiveRecord[] {
  const [pathway] = matchingPathways(question);
  // A search word has a blank where a figure stood.
  const words = searchWords(question.typed).join(' ').match(/\S+/g);
  return similarRecords(archive, question.typed)
    .filter(({ q }) =>
      // Read as about the same person: on the ward neither question tells the age or the pregnancy.
      pathway
        ? matchingPathways(offlineQuestion(q, question.person))[0] === pathway
        : words?.every(word => normalize(q).includes(word)),
    )
    .slice(0, MAX_PAST);
}

function pastParagraphs({ at, agentName, q, a, sources, unfinished, unsent, name }: ArchiveRecord): string[] {
  const date = new Date(at);
  // Its citations point to sources that aren't shown here.
  const plain = withoutCitations(withoutName(a, name), sources.length).replace(/\n{2,}/g, '\n');
  return [
    `### 你以前问过（${date.getMonth() + 1}月${date.getDate()}日 · ${agentName}）\n${quoted(withoutName(q, name))}`,
    OTHER_CASE,
    markedAnswer(plain.slice(0, MAX_PAST_ANSWER), { unfinished, unsent }) +
      (a.length > MAX_PAST_ANSWER ? '…（在「问答记录」里看全文）' : ''),
  ];
}

/** What the phone itself holds on a question, for when the service can't be reached. */
export function offlineAnswer(
  agent: AgentDef,
  { q, params = {}, person = {}, alerts = [] }: Pick<AgentTurn, 'q' | 'params' | 'person' | 'alerts'>,
  archive: readonly ArchiveRecord[],
  findTool: ToolFinder,
  diagnosis?: string,
): OfflineAnswerResult {
  const question = offlineQuestion(q, person);
  const tools = offlineTools(question, params, findTool, diagnosis);
  const found = [
    ...listed('本机已算', tools?.results?.map(resultLine) ?? []),
    ...treesFor(agent, q, question).flatMap(treeParagraphs),
    ...pastRecords(archive, question).flatMap(pastParagraphs),
  ];
  const body = found.length > 0 ? found : [tools ? ONLY_TOOLS : NOTHING];
  return { a: [OPENING, ...listed('先处理危急值', alerts.filter(mentionsCriticalValue)), ...body].join('\n\n'), tools };
}
