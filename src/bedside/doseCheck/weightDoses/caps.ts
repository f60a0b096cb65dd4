import { AMOUNT, kindOf, sizeOf } from './amounts';
import { type Dose, nameBefore } from './doses';
import type { Cap, Limit } from './limits';
import { isTime, ONCE, withoutPeriods } from './periods';
import { clauseBefore, LIST_MARK, type Sentence } from './sentences';

/** A sentence with the doses and limits that stand in it. */
export type Statement = Sentence & { doses: Dose[]; limits: Limit[] };

/** Words before an amount that still speak of the same drug, as in "0.9 mg/kg（本例约 63 mg，最大 90 mg）". */
const SAME_DRUG = /(?:^|约|即|共|计|量|次|本例|相当于|溶于|加入|最[小少低])$/;
/** All that may stand before a limit which is to be about the drug named earlier. */
const NO_SUBJECT =
  /但是?|且|其|注意|一般|通常|建议|推荐|成人|儿童|小儿|累[计积]|总|单剂|[剂用]?量|给药|24 ?(?:小时|h)内?|日|以|的|[ ，,、：:（()）]/g;
/** What a limit can be about besides the dose: a fluid that is measured, or a drug known by the stem of its name. */
const SUBJECT =
  /尿量|[出失]血量|引流量|头孢|西林|霉素|沙星|培南|硝唑|康唑|洛韦|[米尼的]松|卡因|西泮|唑仑|巴比妥|吗啡|芬太尼|洛芬|氨基酚|司琼|塞米|肝素|胰岛素|腺素|托品|茶碱/;
/** A limit of a step, of one injection site or for one age isn't that of every patient's whole dose. */
const CONDITION = /[加减增]量|增加|减少|递[增减]|幅度|部位|岁|月龄/;
const GROUP_AMOUNT = new RegExp(`(?:成人|儿童|小儿|婴儿|青少年)(?:单次|每次|剂量|[为 ：:])*${AMOUNT}(?! ?/ ?kg)`);
const CUMULATIVE = /总|累[计积]|小时内/;

/** A strength ("1 mg/mL") and the dose as a volume of solution ("0.1 mL/kg") are no amounts of another drug. */
const AMOUNTS = new RegExp(`${AMOUNT}(?! ?/ ?m[lL]|(?<=m[lL]) ?/ ?kg)`, 'g');

/** The text between two places of a statement, without the limits in it. */
function between({ text, limits }: Statement, from: number, to: number): string {
  const inside = limits.filter(({ start, end }) => start >= from && end <= to);
  const starts = [from, ...inside.map(limit => limit.end)];
  return starts.map((start, index) => text.slice(start, inside[index]?.start ?? to)).join('，');
}

const namesOtherAmount = (text: string) =>
  [...text.matchAll(AMOUNTS)].some(({ index }) => !SAME_DRUG.test(nameBefore(text, index)));

const hasNoSubject = (text: string) => !withoutPeriods(text.replace(LIST_MARK, '')).replace(NO_SUBJECT, '');

function namesOtherSubject(text: string, { drug }: Dose): boolean {
  const clause = clauseBefore(text, text.length);
  return CONDITION.test(clause) || SUBJECT.test(drug ? clause.replaceAll(drug, '') : clause);
}

const isInBracket = (text: string) => /[（(][^）)]*$/.test(text);

/** The next dose that ends the search for a cap: not one in a bracket, nor the same drug's "最大 80 mg/kg". */
function nextDose(own: Statement, dose: Dose): Dose | undefined {
  const isOwnLimit = ({ start }: Dose) =>
    own.limits.some(
      limit => limit.start < start && start < limit.end && hasNoSubject(clauseBefore(own.text, limit.start)),
    );
  return own.doses.find(
    other => other.start > dose.start && !isInBracket(own.text.slice(dose.end, other.start)) && !isOwnLimit(other),
  );
}

/** "不超过 50 mg/min" limits the speed of a single dose, not its size. */
const isSpeed = ({ period }: Cap, dose: Dose) => (period === '分钟' || period === '小时') && period !== dose.period;

/** A cap that was found, or a limit that may be the dose's and can't be used. */
type Finding = { cap: Cap; cumulative: boolean } | 'unclear';

const found = (cap: Cap, { text }: Statement, { end }: Limit): Finding => ({
  cap,
  cumulative: CUMULATIVE.test(clauseBefore(text, end)),
});

function inOwnSentence(dose: Dose, own: Statement, until: number): Finding[] {
  // What stands before a later dose is about an earlier one.
  const from = dose === own.doses[0] ? 0 : dose.start;
  return own.limits
    .filter(({ start, end }) => end > from && start < until)
    .flatMap((limit): Finding | [] => {
      if (limit.says === 'unreadable') return 'unclear';
      if (limit.says === 'other' || isSpeed(limit.cap, dose)) return [];
      if (limit.start < dose.start) {
        const isElsewhere = kindOf(limit.cap) !== kindOf(dose) || namesOtherAmount(between(own, 0, limit.start));
        return isElsewhere ? [] : 'unclear';
      }
      const lead = between(own, dose.end, limit.start);
      return namesOtherAmount(lead) || namesOtherSubject(lead, dose) ? 'unclear' : found(limit.cap, own, limit);
    });
}

function inNextSentence(dose: Dose, own: Statement, next: Statement): Finding[] {
  const rest = between(own, dose.end, own.text.length);
  const until = next.doses[0]?.start ?? Infinity;
  return next.limits.flatMap((limit): Finding | [] => {
    if (limit.start > until || limit.says !== 'cap' || isSpeed(limit.cap, dose)) return [];
    const lead = between(next, 0, limit.start);
    if (namesOtherAmount(`${rest}，${lead}`)) return [];
    return hasNoSubject(lead) ? found(limit.cap, next, limit) : 'unclear';
  });
}

/** A list may go on to "- 上限：90 mg": too far away to be ordered, too likely the dose's to be passed over. */
function inFollowing(dose: Dose, own: Statement, [next, ...later]: Statement[]): Finding[] {
  if (!next) return [];
  const findings = inNextSentence(dose, own, next);
  if (findings.length > 0 || own.limits.length > 0) return findings;
  let previous = next;
  for (const item of later) {
    if (previous.doses.length > 0 || !LIST_MARK.test(item.text)) break;
    if (inNextSentence(dose, own, item).some(finding => finding !== 'unclear')) return ['unclear'];
    previous = item;
  }
  return [];
}

/** "成人最大 0.5 mg、儿童最大 0.3 mg": which of them is this patient's isn't known. */
function disagree(findings: Exclude<Finding, 'unclear'>[]): boolean {
  const sizes = new Map<string, number>();
  return findings.some(({ cap, cumulative }) => {
    const key = `${kindOf(cap)} ${cap.period ?? (cumulative ? 'in all' : ONCE)}`;
    if (!sizes.has(key)) sizes.set(key, sizeOf(cap));
    return sizes.get(key) !== sizeOf(cap);
  });
}

/** "儿童最大 0.3 mg，成人 0.5 mg": the other group's amount may be a cap too, without its word. */
function hasOtherGroup(dose: Dose, own: Statement, next: Statement | undefined): boolean {
  const rest = between(own, dose.end, own.text.length);
  return GROUP_AMOUNT.test(`${rest}，${next ? between(next, 0, next.text.length) : ''}`);
}

/** The caps that follow a dose in its sentence and the next; undefined where it may have one that can't be told. */
export function capsOf(dose: Dose, own: Statement, following: Statement[]): Cap[] | undefined {
  const until = nextDose(own, dose)?.start;
  const findings = [
    ...inOwnSentence(dose, own, until ?? Infinity),
    ...(until === undefined ? inFollowing(dose, own, following) : []),
  ];
  const clear = findings.filter(finding => finding !== 'unclear');
  if (clear.length < findings.length || disagree(clear)) return undefined;
  return clear.length > 0 && hasOtherGroup(dose, own, following[0]) ? undefined : clear.map(({ cap }) => cap);
}

/** Whether a dose's total can be held against a cap. A bare cap behind a divided day's dose may be meant for either. */
export function isComparable(cap: Cap, dose: Dose, divided: boolean): boolean {
  if (kindOf(cap) !== kindOf(dose)) return false;
  return !isTime(dose.period) || cap.period === dose.period || (dose.period === '日' && !cap.period && !divided);
}
