import { isDenied } from './denial';
import type { Level, Report, RuleIssue } from './report';
import { clip, pieces, withoutWhitespace } from './wording';

const ABNORMAL_WORDS =
  /结节|肿块|占位|钙化|增粗|增厚|增大|肿大|扩张|狭窄|积液|实变|渗出|结石|骨折|囊性|囊肿|高密度|低密度|异常信号|强化灶/;
const ID_OR_PHONE = /[A-Za-z]\d{6}|(?<!\d)1[3-9]\d{9}(?!\d)/;

const issueIf = (isFaulty: boolean, level: Level, category: string, text: string, suggestion: string): RuleIssue[] =>
  isFaulty ? [{ level, category, text, suggestion }] : [];

export function missingParts({ findings, impression }: Report): RuleIssue[] {
  return [
    ...issueIf(withoutWhitespace(findings).length < 15, 'high', '完整性', '影像所见过短或缺失', '补全检查所见描述'),
    ...issueIf(withoutWhitespace(impression).length < 2, 'high', '完整性', '影像诊断缺失', '补写诊断或印象'),
  ];
}

function hasMixedEndMarks(impression: string): boolean {
  const lines = pieces(impression, /\n/);
  return lines.some(line => !/[。；？?]$/.test(line)) && lines.some(line => /[。；]$/.test(line));
}

/** True if a sentence says "未见异常" (nothing abnormal) and also describes something abnormal. */
function contradictsItself(sentence: string): boolean {
  // "余未见异常" (the rest is normal), or one side is normal and the other isn't: "左肺见结节，右肺未见异常".
  const isNormalElsewhere = /(?:[，,]其?余|左.*[，,]右|右.*[，,]左)[^，,]*未见(?:明显)?异常/.test(sentence);
  if (isNormalElsewhere) return false;
  const abnormalAt = sentence.search(ABNORMAL_WORDS);
  return abnormalAt >= 0 && /未见(?:明显)?异常/.test(sentence) && !isDenied(sentence, abnormalAt);
}

/** Checks a report for faults that need no medical knowledge, such as unreadable characters or a phone number. */
export function formalIssues({ exam, findings, impression }: Report): RuleIssue[] {
  const body = findings + impression;
  const contradictions = pieces(findings, /[。；\n]/).flatMap(sentence => {
    const text = `「${clip(sentence, 30)}」同一句既写未见异常又描述了阳性发现`;
    return issueIf(contradictsItself(sentence), 'mid', '一致性', text, '拆分描述或核对');
  });
  return [
    ...issueIf(body.includes('□'), 'mid', '文字', '有无法识别的字（□）', '对照原图补全'),
    ...issueIf(ID_OR_PHONE.test(body), 'mid', '隐私', '文本中可能仍有编号或电话', '发送前删除'),
    ...issueIf(hasMixedEndMarks(impression), 'low', '规范性', '诊断各条结尾标点不统一', '统一以句号结尾'),
    ...contradictions,
    ...issueIf(!exam, 'low', '完整性', '未识别到检查项目', '可补填检查项目，质控会更准确'),
  ];
}
