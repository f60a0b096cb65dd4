/** Two spellings of one thing; without an end that both share, so that 严重程, still being typed, finds what 严重程度 does. */
const SPELLINGS: Readonly<Record<string, string>> = {
  综合症: '综合征',
  脓毒血: '脓毒',
  梗塞: '梗死',
  严重程: '严重',
};
const OTHER_SPELLING = new RegExp(Object.keys(SPELLINGS).join('|'), 'g');

/** "CHA₂DS₂-VASc" as "cha2ds2vasc": plain signs in lower case, without blanks, dashes, brackets and 的, in one spelling. */
export function norm(text: string): string {
  return text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[\s·–—−_()/的-]/g, '')
    .replace(OTHER_SPELLING, word => SPELLINGS[word]!);
}

/** What stands behind a disease where somebody looks for the app's contents on it; questions are searched without it, too. */
export const CONTENT_WORDS = '路径 指南 流程 场景 共识 抢救 急救 诊治 诊疗 决策 鉴别'.split(' ');

/** Words that only ask, behind a disease, a drug or a score; titles seldom have them. */
const ASKING_WORDS = [
  ...CONTENT_WORDS,
  ...'治疗 处理 处置 用药 溶栓 取栓 剂量 用量 用法 分类 分级 分期 分型 分层 危险 风险 严重度'.split(' '),
  ...'评分 打分 得分 评估 量表 指数 问卷 正常值 公式 计算 计算器 换算 表'.split(' '),
  ...'标准 诊断 指征 适应证 适应症 禁忌 禁忌证 禁忌症'.split(' '),
];

/** Each costs a search: nobody asks with more. */
const MOST_WORDS = 8;

const QUESTION = new RegExp(
  `^(?:要不要|怎么|如何)(?:${ASKING_WORDS.join('|')}|做|算|用)?|(?:要不要|怎么|如何|多少).*$`,
);

function withoutOneWord(query: string): string {
  const asked = query.replace(QUESTION, '');
  if (asked !== query) return asked;
  const last = ASKING_WORDS.find(word => query.endsWith(word));
  return last ? query.slice(0, -last.length) : '';
}

/** The query, then what is left of it without a word that only asks, and then without the next. */
export function topicsOf(query: string): string[] {
  const topics = [norm(query)];
  for (let topic = withoutOneWord(topics[0]!); topic && topics.length <= MOST_WORDS; topic = withoutOneWord(topic))
    topics.push(topic);
  return topics;
}

const BEGINNINGS = [...ASKING_WORDS, '要不要', '怎么', '如何', '多少']
  .filter(word => word.length > 1)
  .flatMap(word => [word.slice(0, -1), word[0]!]);
const BEGUN = new RegExp(`(?<=..)(?:${BEGINNINGS.join('|')})$`);

/** 房颤评 as 房颤: a word that only asks is still being typed. */
export const withoutBegunWord = (query: string): string => norm(query).replace(BEGUN, '');

/** What the first of the query's topics finds that finds anything. */
export function findByFirstTopic<T>(query: string, find: (wanted: string) => readonly T[]): readonly T[] {
  for (const topic of [...topicsOf(query), ...topicsOf(withoutBegunWord(query))]) {
    const found = find(topic);
    if (found.length > 0) return found;
  }
  return [];
}
