import { WITH_AMBIGUOUS_NAMES } from '#/bedside/doseCheck/mentions';
import { drugsIn } from '#/content/drugs/drugsIn';
import { CLASSES, OTHER_DRUGS } from '#/content/drugs/register';
import { SIGNS } from './people';

/** Words for amounts that are measured, lost or swallowed by mistake, and no dose: "尿量 1 mL/kg/h" (urine). */
const MEASURED = '[尿流压活]量 小便 血容量 [出采]血量 失[血水]量? 残余量 摄入量? 吃下 吃了 吃多';
export const IS_MEASURED = new RegExp(`${MEASURED.replaceAll(' ', '|')}|误服`);
const REGISTERED = new Set(Object.values({ ...CLASSES, ...OTHER_DRUGS }).flatMap(line => line.split(/[ =]/)));
/** Names that are in the drug register only for allergies. "CTPA 后，1 mg/kg" (after a CT) is another drug's dose. */
const ONLY_FOR_ALLERGIES = /^钆$|造影|对比剂|增强|强化|CT|MR|酒精|乙醇|碘[伏酊酒]/;

/** True if a drug name can have a dose. A "?" in the register marks names that can't: they often mean other things. */
function mayHaveDose(name: string): boolean {
  // Leaves out a name that is only the beginning of another name: 两性霉素 of 两性霉素B.
  const isCutShort = REGISTERED.has(`${name}B`);
  return !/[?+]|^维生素/.test(name) && !ONLY_FOR_ALLERGIES.test(name) && !isCutShort;
}

/** Alcohol and iodine for the skin. They count as drugs: "儿童禁用酒精" (no alcohol for children) forbids only alcohol. */
const SKIN_DISINFECTANTS = ['酒精', '乙醇', '碘伏'].flatMap(name => [
  `(?<=${SIGNS}[禁忌不避][^，。；：]{0,3}用)${name}(?=(?:消毒|降温)?。?$)`,
  `${name}(?=[^，。；：]{0,6}擦[浴身]|(?:禁|不宜|不推荐)用于|(?<![一-龥]${name})(?:消毒)?[：（])`,
]);

/** Names that aren't in the app's drug register: fluids, blood products, classes. One pattern matches all vitamins. */
const UNREGISTERED =
  '肾上腺素 维生素(?:\\s?[A-Z]\\d*)? 磷酸[钾钠] 克拉维酸 巴坦 比妥 硫卓 韦 安定 TMP 凝血因子 球蛋白 丙球 血小板 红细胞 冷沉淀 PCC FFP G-CSF VZIG NAC ' +
  '晶体液 胶体液 平衡盐溶?液? 盐水 林格氏?液? 补液 淀粉 GS NS 退热药 (?![用给服投停换选备该本此血])[一-龥]药(?!物|后|量|者) [一-龥䓬]类(?!型|似)';

export const NAMES = [
  // The app's drug register has "…沙坦" for all drugs that end with 沙坦. 两性霉素B may have a blank before the B.
  ...[...REGISTERED].filter(mayHaveDose).map(name => name.replace('…', '').replace(/(?<=[一-龥])(?=[A-Z])/, '\\s?')),
  ...SKIN_DISINFECTANTS,
  MEASURED,
  UNREGISTERED,
].join(' ');

/** Separates drug names if it is unclear which drug a dose belongs to: "氯胺酮、咪达唑仑" (ketamine, midazolam). */
export const DRUG_SEPARATOR = '、';
export const namesSeveralDrugs = (drug: string) => drug.includes(DRUG_SEPARATOR);

/** Returns the drugs of the app's register that a name contains: 布洛芬 (ibuprofen) for "布洛芬混悬液" (its suspension). */
export const registeredDrugsOf = (name: string) => [
  ...new Set(drugsIn(name.replaceAll('/', ''), WITH_AMBIGUOUS_NAMES).flatMap(({ drugs }) => drugs)),
];

/** Parts of the names of drugs with two substances: 克拉维酸 (clavulanic acid) in "阿莫西林/克拉维酸". */
const PART_OF_COMPOUND = /巴坦|克拉维酸|西司他丁|SM[XZ]|磺胺/;
/** Splits "氯胺酮/咪达唑仑" and "氯胺酮与咪达唑仑" into two names. "阿莫西林/克拉维酸" stays whole, because it is one drug. */
export const splitDrugNames = (names: string) =>
  names
    .split(/与|[配复]合(?!物)/)
    .flatMap(name => (PART_OF_COMPOUND.test(name) ? name : name.split('/')))
    .filter(Boolean);

export function isSameDrug(name: string, other: string): boolean {
  if (name === other) return true;
  const drugs = registeredDrugsOf(name).join();
  const [short, long] = name.length < other.length ? [name, other] : [other, name];
  // 哌拉西林 and 哌拉西林他唑巴坦 are one drug in the app's register, but they have different doses.
  const isCompoundOfOther = long.startsWith(short) && /巴坦|脂质体/.test(long.slice(short.length));
  return drugs !== '' && drugs === registeredDrugsOf(other).join() && !isCompoundOfOther;
}

/** True if one name lists several drugs and the other means one of them: "氯胺酮、咪达唑仑", 力月西 (a brand of 咪达唑仑). */
export function isOneOfSeveralDrugs(name: string, other: string): boolean {
  if (!namesSeveralDrugs(name) && !namesSeveralDrugs(other)) return false;
  const drugs = registeredDrugsOf(name);
  return registeredDrugsOf(other).some(drug => drugs.includes(drug));
}

/** True if two names may mean the same drug. An empty name may mean any drug, and "氯胺酮、咪达唑仑" may mean either drug. */
export const mayBeSameDrug = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug) || isSameDrug(drug, other) || isOneOfSeveralDrugs(drug, other);
