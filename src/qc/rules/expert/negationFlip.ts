import { stated, statesSomething } from '#/qc/rules/analysis/items';
import { statesTumour } from '#/qc/rules/analysis/masses';
import { pieces } from '#/qc/rules/wording';
import { criticalHits } from './critical';
import { type ExpertIssue, issue } from './issue';
import { affirmed, LENGTH, sentences } from './reading';

const POSITIVE_WORDS = /结节|肿块|占位|团块|囊肿|结石|骨折|出血|气胸|血栓|栓塞|积液|实变|肿大|夹层|游离气体|穿孔/g;
const EXPERT_ORGANS = [/肺/, /肝(?!管)/, /肾上腺/, /肾(?!上腺)/, /甲状腺/, /乳(?![突头])/, /脑|颅/, /脾/, /胰/];
const BLANKET_NEGATIVE = /未见(?:明显|明确)?(?:异常|病变)|无(?:明显)?异常/;
const FIX = '核对所见与结论。修改稿只标〔请核对〕，不代写诊断、分类和随访间隔';

/** Any positive word counts, since a denial ends with its clause: "未见积液，右肺见结节". */
const namesLesion = (sentence: string) => affirmed(sentence, POSITIVE_WORDS).length > 0;
const isCritical = (sentence: string) => criticalHits(sentence).length > 0;
const diagnoses = (sentence: string) => statesTumour(sentence) || statesSomething(stated(sentence));

export function impressionAllNegative(impression: string): boolean {
  const all = sentences(impression);
  return (
    all.length > 0 &&
    all.every(sentence => {
      const rest = sentence.replace(/(?:未见|无)[^，,。；]*/g, '');
      return rest !== sentence && !namesLesion(rest) && !isCritical(rest) && !diagnoses(sentence);
    })
  );
}

/** The impression calls normal what the findings describe as a lesion. */
export function falseNegativeIssues(findings: string, impression: string): ExpertIssue[] {
  const lesions = sentences(findings).filter(
    sentence => namesLesion(sentence) && (LENGTH.test(sentence) || isCritical(sentence)),
  );
  if (!lesions[0]) return [];
  const conclusions = sentences(impression);

  if (impressionAllNegative(impression)) {
    const quote = conclusions.join('；').slice(0, 40);
    return [
      issue(
        'mismatch',
        'high',
        quote,
        `否定反转：所见写「${lesions[0].slice(0, 36)}」，结论只写了阴性结论「${quote.slice(0, 24)}」`,
        FIX,
      ),
    ];
  }

  const positive = conclusions.filter(sentence => namesLesion(sentence) || isCritical(sentence) || diagnoses(sentence));
  return conclusions
    .flatMap(sentence => pieces(sentence, /[，,]/))
    .flatMap(clause => {
      const subject = clause.slice(0, Math.max(0, clause.search(BLANKET_NEGATIVE)));
      const organ = EXPERT_ORGANS.find(words => words.test(subject));
      if (!organ || positive.some(sentence => organ.test(sentence))) return [];
      const lesion = lesions.find(sentence => organ.test(sentence));
      if (!lesion) return [];
      return issue(
        'mismatch',
        'high',
        clause.slice(0, 40),
        `否定反转：所见写「${lesion.slice(0, 36)}」，结论写「${clause.slice(0, 24)}」`,
        FIX,
      );
    })
    .slice(0, 3);
}
