import { rulesOf } from '#/bedside/doseCheck/allergyEntry';
import { cut } from './readings';

/** "对青霉素过敏" and "过敏史：青霉素、磺胺", clause by clause. */
const ALLERGY =
  /([^,;。!?\n]{0,40}?)(?:过敏(?!\(-|原|试验|史?(?:阴性|不详|\(-)|[吗么?]|史?:|的?(?:发生|概率|机制))|皮试(?:阳性|\(\+\)))|过敏史?:\s*([^,;。!?\n]+)/g;
const DENIED = /[没无不未非]|否认|是否|预防|怀疑|排除|避免|判断|鉴别|阴性/;
/** How the names of drugs end that belong to no group. */
const DRUG = /[一-龥]{1,6}(?:霉素|[唑胺酮啶平汀坦芬酯嗪醇钠苷利因]|单抗|铂|疫苗|乳胶|酒精)(?=类?药?物?$)/;

const namesIn = (entry: string): readonly string[] => {
  const groups = rulesOf(`${entry}过敏`).map(({ allergy }) => allergy);
  return groups.length > 0 ? groups : (DRUG.exec(entry.replace(/^.*(?:对|有|既往)/, '')) ?? []);
};

const isRelatives = (entry: string) =>
  cut(entry).findLast(({ kind }) => kind === 'relative' || kind === 'patient')?.kind === 'relative';

/** The allergies that a question tells of the person whom it is about. */
export function toldAllergies(text: string): string[] {
  if (!/过敏|皮试/.test(text)) return [];
  const entries = new Set([...text.matchAll(ALLERGY)].map(([, before, behind]) => (behind ?? before ?? '').trim()));
  return [...new Set([...entries].filter(entry => !DENIED.test(entry) && !isRelatives(entry)).flatMap(namesIn))];
}
