import { drugsIn } from '#/content/drugs/drugsIn';
import { CLASSES, OTHER_DRUGS } from '#/content/drugs/register';
import { SIGNS } from './people';

/** What is measured or was swallowed stands before its figures as a drug does before its doses. */
const MEASURED = '[尿流压活]量 小便 血容量 [出采]血量 失[血水]量? 残余量 摄入量? 吃下 吃了 吃多';
export const IS_MEASURED = new RegExp(`${MEASURED.replaceAll(' ', '|')}|误服`);

const REGISTERED = new Set(Object.values({ ...CLASSES, ...OTHER_DRUGS }).flatMap(line => line.split(/[ =]/)));

/** What the register has for allergies alone stands between a drug and its dose: "依诺肝素：CTPA 确诊后，1 mg/kg". */
const NOT_DOSED = /^钆$|造影|对比剂|增强|强化|CT|MR|酒精|乙醇|碘[伏酊酒]/;

/**
 * "酒精擦浴：儿童禁用" and "新生儿禁用碘伏" forbid no other drug, but "泼尼松龙：酒精性肝炎 1 mg/kg" and "甲硝唑：忌酒精，7.5 mg/kg"
 * have the dose of another.
 */
const APPLIED = ['酒精', '乙醇', '碘伏'].flatMap(name => [
  `(?<=${SIGNS}[禁忌不避][^，。；：]{0,3}用)${name}(?=(?:消毒|降温)?。?$)`,
  `${name}(?=[^，。；：]{0,6}擦[浴身]|(?:禁|不宜|不推荐)用于|(?<![一-龥]${name})(?:消毒)?[：（])`,
]);

/** What the register leaves out, and what else is given by weight. */
const OTHERS =
  '肾上腺素 维生素(?:\\s?[A-Z]\\d*)? 磷酸[钾钠] 克拉维酸 巴坦 比妥 硫卓 韦 安定 TMP 凝血因子 球蛋白 丙球 血小板 红细胞 冷沉淀 PCC FFP G-CSF VZIG NAC ' +
  '晶体液 胶体液 平衡盐溶?液? 盐水 林格氏?液? 补液 淀粉 GS NS 退热药 (?![用给服投停换选备该本此血])[一-龥]药(?!物|后|量|者) [一-龥䓬]类(?!型|似)';

/** A row of words that finds names in a text. */
export const NAMES = [
  // Where "两性霉素 B" is known, no name ends before the letter.
  ...[...REGISTERED]
    .filter(name => !/[?+]|^维生素/.test(name) && !NOT_DOSED.test(name) && !REGISTERED.has(`${name}B`))
    .map(name => name.replace('…', '').replace(/(?<=[一-龥])(?=[A-Z])/, '\\s?')),
  ...APPLIED,
  MEASURED,
  OTHERS,
].join(' ');

/** Where a dose may be any one's of several drugs, it has all their names: "氯胺酮、咪达唑仑". */
export const BETWEEN_DRUGS = '、';
export const namesSeveralDrugs = (drug: string) => drug.includes(BETWEEN_DRUGS);

/** The drugs that a name means, as the register calls them: "布洛芬混悬液", "阿莫西林/克拉维酸". */
export const drugsOf = (name: string) => [
  ...new Set(drugsIn(name.replaceAll('/', ''), true).flatMap(({ drugs }) => drugs)),
];

const COMPOUND = /巴坦|克拉维酸|西司他丁|SM[XZ]|磺胺/;

/** "氯胺酮/咪达唑仑" and "氯胺酮与咪达唑仑" are two, "阿莫西林/克拉维酸" is one. */
export const singleNames = (name: string) =>
  name
    .split(/与|[配复]合(?!物)/)
    .flatMap(one => (COMPOUND.test(one) ? one : one.split('/')))
    .filter(Boolean);

/** "布洛芬（美林）" and "美林", but not "哌拉西林" and "哌拉西林他唑巴坦", whose doses and limits differ. */
export function isSameDrug(name: string, other: string): boolean {
  const drugs = drugsOf(name).join();
  const [short, long] = name.length < other.length ? [name, other] : [other, name];
  const isCompound = long.startsWith(short) && /巴坦|脂质体/.test(long.slice(short.length));
  return name === other || (drugs !== '' && drugs === drugsOf(other).join() && !isCompound);
}

/** "力月西" and "氯胺酮、咪达唑仑" */
export function isAmongSeveral(name: string, other: string): boolean {
  if (!namesSeveralDrugs(name) && !namesSeveralDrugs(other)) return false;
  const drugs = drugsOf(name);
  return drugsOf(other).some(drug => drugs.includes(drug));
}
