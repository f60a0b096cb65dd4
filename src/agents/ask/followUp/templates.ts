/** A follow-up question in a short and a long wording. The knowledge article's title replaces <topic> or <title>. */
export type AskTemplate = {
  /**
   * Links the template to the rest of the scoring: `habitOf` counts questions under the same key,
   * `daySeed` hashes it, and `kindScore` treats "paper", "evidence" and "update" specially. A key
   * without a habit class, such as "teach", never gets habit points.
   */
  key: string;
  /** The kinds of knowledge article that this question suits best. Without `kinds`, it suits all articles equally. */
  kinds?: readonly string[];
  /** Points that the question gets for a senior doctor or a trainee. The best questions are offered. */
  senior?: number;
  /**
   * Added only if the title in the profile is "trainee". With 1.5 points, a general question
   * reaches 2.5 to 3.7 and so can pass one made for the article's kind, which has 3 to 4.2.
   */
  trainee?: number;
  /**
   * Only the first placeholder is filled in, so a wording can hold just one.
   */
  short: string;
  /**
   * The third suggestion uses this wording if the others are short.
   */
  long: string;
};

/**
 * Offered by the agent "imaging". For a "grading" article without habits or seniority, ddx, grade,
 * report and followup get at least 3 points and general questions less than 2.2, so those four
 * come first in an order that changes daily.
 */
export const IMAGING_ASKS: readonly AskTemplate[] = [
  {
    key: 'signs',
    trainee: 1,
    short: '<topic>影像上怎么认？',
    long: '<topic>的典型影像表现有哪些？CT、MR、超声各看什么？',
  },
  {
    key: 'ddx',
    kinds: ['ddx', 'grading'],
    short: '<topic>和什么鉴别？',
    long: '<topic>主要和哪些病鉴别？影像上最关键的区分点是什么？',
  },
  {
    key: 'grade',
    kinds: ['grading', 'guideline'],
    short: '<topic>怎么分级？',
    long: '<topic>怎么分级分型？各级的处理和随访建议？',
  },
  {
    key: 'report',
    kinds: ['template', 'grading', 'guideline'],
    short: '<topic>报告怎么写？',
    long: '遇到<topic>，报告的所见和诊断怎么写？给我一段结构化写法',
  },
  { key: 'pitfall', short: '<topic>容易漏在哪？', long: '<topic>阅片时最容易漏诊、误诊的地方在哪？' },
  {
    key: 'measure',
    kinds: ['normal', 'anatomy', 'technique'],
    short: '<topic>测哪些值？',
    long: '<topic>要测哪些数值？正常值和测量方法是什么？',
  },
  {
    key: 'technique',
    kinds: ['technique', 'safety'],
    short: '<topic>扫描方案？',
    long: '<topic>的检查方案和参数怎么设置？有哪些注意事项？',
  },
  {
    key: 'followup',
    kinds: ['grading', 'guideline', 'paper'],
    short: '<topic>怎么建议随访？',
    long: '发现<topic>后，报告里怎么建议临床随访或进一步检查？',
  },
  {
    key: 'paper',
    kinds: ['paper', 'article'],
    short: '《<title>》讲了什么？',
    long: '《<title>》的主要结论是什么？对日常诊断有什么影响？',
  },
  {
    key: 'evidence',
    kinds: ['paper'],
    senior: 2,
    short: '《<title>》靠谱吗？',
    long: '《<title>》的样本量、方法和证据等级怎么样？结论能用到临床吗？',
  },
  {
    key: 'update',
    kinds: ['guideline'],
    senior: 1,
    short: '<topic>新版改了什么？',
    long: '<topic>相比旧版改了哪些？报告里要怎么体现？',
  },
  {
    key: 'teach',
    senior: 1.5,
    short: '<topic>带教怎么讲？',
    long: '给规培医生带教<topic>，要讲清哪几个要点和典型病例？',
  },
];

/**
 * Offered by the other agents. Keys shared with the imaging list, such as "ddx", count the same
 * habits but have their own wording.
 */
export const CLINICAL_ASKS: readonly AskTemplate[] = [
  {
    key: 'steps',
    kinds: ['protocol', 'procedure', 'guideline'],
    short: '<topic>先做什么？',
    long: '<topic>床旁先做什么、后做什么？给我一个处置顺序',
  },
  {
    key: 'dose',
    kinds: ['drug', 'protocol'],
    short: '<topic>药怎么用？',
    long: '<topic>用药怎么选？剂量、配法和调整怎么定？',
  },
  {
    key: 'score',
    kinds: ['score', 'ddx'],
    short: '<topic>用什么评分？',
    long: '<topic>用哪个评分分层？阈值多少，怎么指导处置？',
  },
  { key: 'pitfall', short: '<topic>有哪些坑？', long: '<topic>最常见的坑和漏诊有哪些？' },
  { key: 'ddx', kinds: ['ddx'], short: '<topic>要排除什么？', long: '<topic>要先排除哪些致命情况？怎么快速鉴别？' },
  {
    key: 'timing',
    kinds: ['protocol', 'procedure', 'guideline'],
    short: '<topic>什么时候升级？',
    long: '<topic>什么时候需要会诊、转运或上 ICU？指征和时机是什么？',
  },
  {
    key: 'monitor',
    kinds: ['procedure', 'drug'],
    short: '<topic>监测什么？',
    long: '<topic>处置后要监测哪些指标？目标值多少？',
  },
  {
    key: 'paper',
    kinds: ['paper', 'article'],
    short: '《<title>》结论是啥？',
    long: '《<title>》的结论是什么？会改变我们急诊的做法吗？',
  },
  {
    key: 'evidence',
    kinds: ['paper'],
    senior: 2,
    short: '《<title>》靠谱吗？',
    long: '《<title>》的研究设计和证据等级怎么样？能直接用到床旁吗？',
  },
  {
    key: 'update',
    kinds: ['guideline'],
    senior: 1,
    short: '<topic>新推荐有哪些？',
    long: '<topic>指南的关键推荐和这次的变化是什么？',
  },
  { key: 'case', trainee: 1.5, short: '来个<topic>的病例', long: '来一个<topic>的典型病例，按处置顺序带我过一遍' },
];
