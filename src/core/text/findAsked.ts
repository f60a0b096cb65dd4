/** "CHA₂DS₂-VASc" as "cha2ds2vasc": plain signs in lower case, without blanks, dashes and brackets; 综合症 as 综合征. */
export function norm(text: string): string {
  return text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[\s·–—−_()/-]/g, '')
    .replaceAll('综合症', '综合征');
}

/** What doctors ask about a disease, a drug or a score; titles seldom have it. */
const ASPECT =
  '治疗|处理|处置|用药|溶栓|剂量|用量|用法|分类|分级|分期|分型|分层|危险|风险|评分|打分|得分|评估|量表|指数|问卷|标准|诊断|指征|适应证|适应症|禁忌|正常值|公式|计算|计算器|换算|表';

const WHAT_ABOUT_IT = new RegExp(
  `(?:${ASPECT})$|^(?:要不要|怎么|如何)(?:${ASPECT}|做|算|用)?|(?:要不要|怎么|如何|多少).*$`,
);

/** What is found for the query, else for what is left of it without a word that only asks, and then without the next. */
export function findAsked<T>(query: string, find: (wanted: string) => readonly T[]): readonly T[] {
  const wanted = norm(query);
  const found = find(wanted);
  const topic = wanted.replace(WHAT_ABOUT_IT, '');
  return found.length > 0 || !topic || topic === wanted ? found : findAsked(topic, find);
}
