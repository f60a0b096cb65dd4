import { isDenied } from './denial';
import type { Level, Report, RuleIssue } from './report';
import { clip, pieces, withoutWhitespace } from './wording';

const POSITIVE =
  /结节|肿块|占位|钙化|增粗|增厚|增大|肿大|扩张|狭窄|积液|实变|渗出|结石|骨折|囊性|囊肿|高密度|低密度|异常信号|强化灶/;
const IDENTIFIER = /[A-Za-z]\d{6}|(?<!\d)1[3-9]\d{9}(?!\d)/;

const when = (holds: boolean, level: Level, category: string, text: string, suggestion: string): RuleIssue[] =>
  holds ? [{ level, category, text, suggestion }] : [];

export function missingParts({ findings, impression }: Report): RuleIssue[] {
  return [
    ...when(withoutWhitespace(findings).length < 15, 'high', '完整性', '影像所见过短或缺失', '补全检查所见描述'),
    ...when(withoutWhitespace(impression).length < 2, 'high', '完整性', '影像诊断缺失', '补写诊断或印象'),
  ];
}

function endsUnevenly(impression: string): boolean {
  const lines = pieces(impression, /\n/);
  return lines.some(line => !/[。；？?]$/.test(line)) && lines.some(line => /[。；]$/.test(line));
}

function contradictsItself(sentence: string): boolean {
  const at = sentence.search(POSITIVE);
  return at >= 0 && /未见(?:明显)?异常/.test(sentence) && !isDenied(sentence, at);
}

/** Faults of form: unread characters, identifiers left over, uneven punctuation, a sentence at odds with itself. */
export function formalIssues({ exam, findings, impression }: Report): RuleIssue[] {
  const body = findings + impression;
  return [
    ...when(body.includes('□'), 'mid', '文字', '有无法识别的字（□）', '对照原图补全'),
    ...when(IDENTIFIER.test(body), 'mid', '隐私', '文本中可能仍有编号或电话', '发送前删除'),
    ...when(endsUnevenly(impression), 'low', '规范性', '诊断各条结尾标点不统一', '统一以句号结尾'),
    ...pieces(findings, /[。；\n]/).flatMap(sentence =>
      when(
        contradictsItself(sentence),
        'mid',
        '一致性',
        `「${clip(sentence, 30)}」同一句既写未见异常又描述了阳性发现`,
        '拆分描述或核对',
      ),
    ),
    ...when(!exam, 'low', '完整性', '未识别到检查项目', '可补填检查项目，质控会更准确'),
  ];
}
