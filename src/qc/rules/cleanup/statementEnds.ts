import { ORGANS } from '#/qc/rules/analysis/vocabulary';
import { criticalHits } from '#/qc/rules/expert/critical';

// Two statements that only a line break separates must not be joined, or a denial in the first would also cover the
// second: "左肺未见异常⏎右侧气胸". Two lines of one statement must be joined: "未见⏎气胸" (no pneumothorax).

const WORD_THAT_MAY_END_STATEMENT =
  /(?:[异正如]常|病变|清[晰楚]|[欠不]清|[边境]界清|居中|对称|均匀|光[滑整]|规则|自然|连续|完整|通畅|良好|存在|锐利|[不增肿较扩]大|不宽|信号|回声|反流|缺损|骨赘|水肿带|为[著甚重主]|扩张|狭窄|增[宽厚粗多高]|减低|移位|骨折|中断|破坏|积[液气水]|结[节石]|淋巴结|肿块|占位|钙化|实变|渗出|出血|气胸|征象|改变|模糊|毛[刺糙]|分叶|错位|回声增强|变[钝窄薄]|受压|突出|膨出|增生|(?<!心)影|灶|\d[a-cA-C]?类|\d\s*(?:[cm]m|HU|%))$/;
const DENIAL_WITH_FINDING = /(?:未见|未探及|无)(?:明显|明确)?[^，。；]+[^，。；、及和与或伴于在的显确侧]$/;
/** A clause with its own side and finding: "左肺下叶见斑片影". */
const SIDE_AND_FINDING = /^[左右双两余][^见]{2,}见./;
/** An end after which the statement must go on: "右肺上叶及" (the upper lobe of the right lung and). */
const UNFINISHED_END = /[^\u4e00-\u9fa5\w）%]$|[及和与或伴于在并的示见侧叶段区]$/;
/** The beginning of a line that continues the last word or list of the line above: "、胆囊", "状影". */
const CONTINUED_BEGINNING = /^(?:[、及或和与伴并的样状性影灶区处内旁]|[左右][右旁方]|淋巴结|血管影)/;

const saysWhereOrWhatIsSeen = (clause: string) => /^[左右双两余另]|见|显示|探及/.test(clause);
const introducesOrganOrIllness = (clause: string) =>
  /^(?:气管|支气管|胸廓|中线)/.test(clause) ||
  ORGANS.some(([, words]) => clause.search(words) === 0) ||
  criticalHits(clause).length > 0;

/** Levels of the spine alone, which only give the place of the finding before them: "腰椎间盘突出 L4/5、L5/S1". */
const ONLY_SPINE_LEVELS = /^[CTLS]\d[CTLS\d\s/、~～-]*(?:$|[，,。；（(①-⑳]|(?<=\s)\d{1,2}[.、)）])/;

const CHARACTERS_TO_COMPARE = 40;

/** True if the first text ends a statement and the second begins a new one, although no punctuation separates them. */
export function areSeparateStatements(earlier: string, later: string): boolean {
  const end = earlier.slice(-CHARACTERS_TO_COMPARE);
  const nextClause = later.slice(0, CHARACTERS_TO_COMPARE).split(/[，,。；\s]/)[0]!;
  if (CONTINUED_BEGINNING.test(nextClause) || ONLY_SPINE_LEVELS.test(later)) return false;
  // Keeps "胆囊未见⏎未见积液" (no gall bladder; no fluid) apart. Joined, one 未见 (not seen) would be deleted as a typo.
  const wouldRepeatDenial = end.endsWith('未见') && nextClause.startsWith('未见');
  if (wouldRepeatDenial) return true;
  if (SIDE_AND_FINDING.test(nextClause) && !UNFINISHED_END.test(end)) return true;
  if (WORD_THAT_MAY_END_STATEMENT.test(end))
    return saysWhereOrWhatIsSeen(nextClause) || introducesOrganOrIllness(nextClause);
  return DENIAL_WITH_FINDING.test(end) && saysWhereOrWhatIsSeen(nextClause);
}

/** Puts a line break between statements that only spaces separate. `normalizeOcr` would remove these spaces. */
export function breakAtBlanks(line: string): string {
  return line.replace(/\s+/g, (blanks, position: number) =>
    areSeparateStatements(line.slice(0, position), line.slice(position + blanks.length)) ? '\n' : blanks,
  );
}
