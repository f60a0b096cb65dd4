import { KNOWN_DRUG, OTHER_DRUG } from './barred';
import { DRUGS } from './drugs';
import { mentionsIn } from './mentions';
import { PER_KG } from './weightDoses/amounts';
import { groupsIn, isSurelyOutside, type Patient } from './weightDoses/groups';
import { BARS, type Sentence } from './weightDoses/sentences';

/**
 * A clause that may forbid the patient a drug, the drugs that it names and what its section says before it. A total invites
 * to give its drug, so that a doubt is enough to withhold it; a red note is withheld only where `isBarred` is sure.
 */
type Ban = { said: string; names: string[]; before: string | undefined };

/** With its brackets, but for those that forbid: "妊娠（尤其早期）禁用", "左氧氟沙星 0.5 g（", "妊娠禁用". */
const CLAUSE = new RegExp(`(?:[^，,（()）|]|,(?=\\d)|[（(](?![^（()）]*${BARS.source})[^（()）]*[）)])+`, 'g');
/** "禁忌：过敏；妊娠" */
const LABEL = /禁[忌用][^，：]{0,4}：/;
/** "孕妇：致畸风险，禁用" and "孕妇 | 建议：禁用": whom the ban is for stands before it. */
const BARE = new RegExp(`^[^一-龥]*[应须需]?(?:${BARS.source})[使应]?用?[^一-龥]*$`);
/** "妊娠不是禁忌" */
const NO_BAN = /(?:不是.{0,8}|[无非](?:绝对|特殊)?)禁忌/;
/** "避免肾损伤", "孕妇避免平卧" and "不可逆肾损伤" speak of no drug. */
const NO_DRUG =
  /^[^禁忌慎勿停]*(?:避免|禁止|不(?:[应能可得要宜]|推荐|建议))(?=[一-龥])(?!.*(?:[用药治类给服选吃]|(?<!灌)注|补[钾钙镁]|本品|方案|接触|暴露|溶栓|抗凝))/;
/** So much before a clause is searched for its drug. */
const MAX_BEFORE = 500;
const DOSE = new RegExp(PER_KG);

const KNOWN = new RegExp(`(?:${KNOWN_DRUG})类?`);
/** "增强华法林作用。" only mentions a drug, but "再加伯氨喹（孕妇禁用）" is its own ban. */
const SUBJECT = new RegExp(`(?<![一-龥A-Za-z、：] ?)${KNOWN.source}|${KNOWN.source}$`);
/** Another name counts where nothing else can stand: "酸中毒、孕妇禁用" and "孕妇慎用本药" have none. */
const NAMED = new RegExp(
  `${KNOWN.source}|(?<=[用免] ?)(?![本该此以])${OTHER_DRUG}|^${OTHER_DRUG}(?=[：（妊孕哺肾肝透])`,
);
/** "合用 5-羟色胺能药、妊娠者慎用" and "与头孢曲松合用" speak of what is taken along. */
const TAKEN_ALONG = /[与和同][^，、]{0,20}合用|合用[^，、]+/g;
const namesIn = (text: string, drug: RegExp) => mentionsIn(text.replace(TAKEN_ALONG, ''), drug).map(({ word }) => word);

/** The clauses that may forbid the patient a drug, and the sentences without them. */
export function readBans(sentences: Sentence[], isTheirs: (text: string) => boolean, patient: Patient) {
  const mayBeTheirAge = (text: string) => {
    const groups = groupsIn(text);
    return groups.length > 0 && !isSurelyOutside(groups, patient);
  };
  /** An answer that was caught in a loop says the same a thousand times. */
  const bans = new Map<string, Ban>();
  let section = '';
  let before = '';
  /** What forbids each item below it. */
  let heading = '';
  const allowed = sentences.map((sentence, index) => {
    const { text, titles, opensLine, subject, hasDrugColumn } = sentence;
    const above = titles.join('，');
    if (above !== section) before = above;
    section = above;
    const title = titles.at(-1) ?? '';
    before += '；';
    if (opensLine) heading = BARS.test(title) ? title : '';
    let lead = subject === undefined ? title : hasDrugColumn ? '' : subject;
    const next = sentences[index + 1];
    // "**妊娠禁用**" over plain text speaks of the dose above it.
    const isHeading = next?.titles.at(-1) === text && (/^#|[：:]$/.test(text) || /^[-+•*\d]/.test(next.text));
    const read = (clause: string) => {
      const earlier = before.slice(-MAX_BEFORE);
      const said = BARE.test(subject === undefined ? clause : clause.replace(/^[^：]*：/, '')) ? lead + clause : clause;
      if (subject === undefined) lead = clause;
      // "肝素抗凝中" below "禁忌证" isn't what is forbidden.
      if (!heading) before += `，${clause}`;
      if (isHeading || !(heading || BARS.test(clause))) return clause;
      if (LABEL.test(said)) heading = '禁忌';
      const isOfAge = mayBeTheirAge(said);
      if (!isOfAge && !isTheirs(heading + said)) return clause;
      const names = namesIn(said, NAMED);
      const isNamed = names.length > 0;
      const isOfState = isTheirs(said) || (isTheirs(heading) && (isNamed || !DOSE.test(text)));
      // Ages are read with the doses of their section, but "喹诺酮：儿童禁用" speaks of another drug.
      const isNew = isNamed || heading || !DOSE.test(earlier + text);
      if (!isOfState && !(isOfAge && isNew)) return clause;
      bans.set(earlier + said, { said, names, before: isOfAge || isTheirs(said) ? earlier : undefined });
      return isOfState || isNamed ? '' : clause;
    };
    return { ...sentence, text: heading || BARS.test(text) ? text.replace(CLAUSE, read) : read(text) };
  });
  return { allowed, bans: [...bans.values()] };
}

const CLASS =
  /类$|^[A-Z]{3,}s?$|^(?:氟?喹诺酮|氨基糖苷|大环内酯|碳青霉烯|苯二氮[䓬卓]|非甾体.*|磺胺|阿片|他汀|四环素)$/;

/** Whether a name is that of a drug, or of a class that it is of; "其他 50 mg/kg" may be of any. */
const isOf = (name: string, drug: string) =>
  drug === '其他' ||
  drug.includes(name) ||
  name.includes(drug) ||
  (CLASS.test(name) && Object.values(DRUGS).some(names => names.test(name) && names.test(drug)));

/**
 * Whether one of the drugs that an answer has `dosed` may be forbidden: a ban takes what it names, else the last drug that
 * its section names before it, and all where there is none.
 */
export function drugsBanned(bans: Ban[], dosed: string[]): (drug: string) => boolean {
  const taken = bans.flatMap(({ said, names, before }) => {
    if (NO_BAN.test(said)) return [];
    const own = [...names, ...dosed.filter(name => name && said.includes(name))];
    if (own.length > 0) return [own];
    // Below "妊娠禁用" an item forbids what it names.
    if (before === undefined || NO_DRUG.test(said)) return [];
    const earlier = [...new Set([...namesIn(before, SUBJECT), ...dosed])].filter(name => name && before.includes(name));
    return [earlier.sort((a, b) => before.lastIndexOf(a) - before.lastIndexOf(b)).slice(-1)];
  });
  return drug => taken.some(names => names.length === 0 || names.some(name => isOf(name, drug)));
}
