/**
 * Replacements in searches and titles. 中风 and 卒中 both mean a stroke, but 卒中风险 (risk of a stroke) and 中风险 (medium
 * risk) contain 中风 only by accident. A title about pituitary apoplexy loses its last words, because a search for 卒中处理
 * (treatment of a stroke) must not find it. 胰高血糖素 (glucagon) contains 高血糖 (high blood sugar) only by accident. The last
 * one lets the half-typed 严重程 find titles with 严重程度 (severity).
 */
const SPELLINGS: Readonly<Record<string, string>> = {
  综合症: '综合征',
  脓毒血: '脓毒',
  梗塞: '梗死',
  疼: '痛',
  卒中风: '卒中风',
  中风险: '中风险',
  中风: '卒中',
  垂体卒中处理路径: '垂体卒中',
  胰高血: '胰高',
  严重程: '严重',
};
const OTHER_SPELLING = new RegExp(Object.keys(SPELLINGS).join('|'), 'g');

/**
 * Prepares a text for a search: "CHA₂DS₂-VASc" becomes "cha2ds2vasc". Blanks, dashes, brackets, 的, 了 and marks at the end
 * of a sentence are removed.
 */
export function norm(text: string): string {
  return text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[\s·–—−_()/?!。的了-]/g, '')
    .replace(OTHER_SPELLING, word => SPELLINGS[word]!);
}

/** Abbreviations that doctors type, by the word in titles. Those with two usual meanings, such as AS, are left out. */
const ABBREVIATIONS: Readonly<Record<string, string>> = {
  房颤: 'af',
  心衰: 'hf chf adhf',
  心梗: 'mi ami',
  肺栓塞: 'pe',
  室上性心动过速: 'svt psvt avnrt',
  室速: 'vt',
  室颤: 'vf',
  溶栓: 'tpa tnk',
  急性胰腺炎: 'ap',
  尿感: 'uti',
  卒中: 'cva',
  结核: 'tb',
  妊高症: 'pih',
  下消化道出血: 'lgib',
  心脏骤停: 'ohca',
};

/** Replaces abbreviations with the words that titles use: "AF评分" becomes "房颤评分". "DECAF" stays as it is. */
export const withTitleWords = (query: string): string =>
  norm(query).replace(
    /[a-z]+/g,
    letters => Object.keys(ABBREVIATIONS).find(word => ABBREVIATIONS[word]!.split(' ').includes(letters)) ?? letters,
  );

/** Words for a kind of content, such as 指南 (guideline) in "房颤指南". Searches also try the query without them. */
export const CONTENT_WORDS = '路径 指南 流程 场景 共识 抢救 急救 诊治 诊疗 决策 鉴别'.split(' ');

/** Words for what the doctor wants to know about a topic: 治疗 (treatment) in "房颤治疗". Titles rarely contain them. */
const ASKING_WORDS = [
  ...CONTENT_WORDS,
  ...'治疗 处理 处置 用药 溶栓 取栓 剂量 用量 用法 分类 分级 分期 分型 分层 危险 风险 严重度'.split(' '),
  ...'评分 打分 得分 评估 量表 指数 问卷 正常值 公式 计算 计算器 换算 表'.split(' '),
  ...'标准 诊断 指征 适应证 适应症 禁忌 禁忌证 禁忌症'.split(' '),
];

/** At most this many words are removed from a query, because each shorter query costs another search. */
const MAX_ASKING_WORDS = 8;

const QUESTION_WORDS = new RegExp(
  `^(?:要不要|怎么|如何)(?:${ASKING_WORDS.join('|')}|做|算|用)?|(?:要不要|怎么|如何|多少).*$`,
);

/**
 * Removes the last word if it only says what the doctor wants to know: 治疗 (treatment) in "房颤治疗". Returns an empty text
 * if the query has no such word.
 */
function withoutLastAskingWord(query: string): string {
  const withoutQuestion = query.replace(QUESTION_WORDS, '');
  if (withoutQuestion !== query) return withoutQuestion;
  const lastWord = ASKING_WORDS.find(word => query.endsWith(word));
  return lastWord ? query.slice(0, -lastWord.length) : '';
}

/** For "房颤治疗指南" (guideline on treating atrial fibrillation), also returns "房颤治疗" and "房颤", without the last words. */
export function topicsOf(query: string): string[] {
  const topics = [norm(query)];
  let shorter = withoutLastAskingWord(topics[0]!);
  while (shorter && topics.length <= MAX_ASKING_WORDS) {
    topics.push(shorter);
    shorter = withoutLastAskingWord(shorter);
  }
  return topics;
}

const ASKING_WORD_STARTS = [...ASKING_WORDS, '要不要', '怎么', '如何', '多少']
  .filter(word => word.length > 1)
  .flatMap(word => [word.slice(0, -1), word[0]!]);
const UNFINISHED_ASKING_WORD = new RegExp(`(?<=..)(?:${ASKING_WORD_STARTS.join('|')})$`);

/** Removes a half-typed word such as 评分 (score) after a topic: "房颤评" becomes "房颤". */
export const withoutUnfinishedWord = (query: string): string => norm(query).replace(UNFINISHED_ASKING_WORD, '');

/**
 * Searches for the query, for its shorter forms, and then for the words that titles use. Returns the first results that
 * are not empty. The typed text comes first, because a doctor who has typed "AP" may be looking for Apgar.
 */
export function findWithShorterQueries<T>(query: string, find: (topic: string) => readonly T[]): readonly T[] {
  const finishedWords = withoutUnfinishedWord(query);
  for (const topic of new Set([query, finishedWords, withTitleWords(finishedWords)].flatMap(topicsOf))) {
    const results = find(topic);
    if (results.length > 0) return results;
  }
  return [];
}
