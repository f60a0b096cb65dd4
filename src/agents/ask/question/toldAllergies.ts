import { rulesOf } from '#/bedside/doseCheck/allergyEntry';

/** What stands before 过敏 in its clause. */
const ALLERGY = /([^,。;!?\n]*?)(?:过敏|皮试阳性|皮试\+)(?!原|试验|[吗么?])/g;
const DENIED = /[没无不未非]|否认|是否|预防|怀疑|排除|避免|[父母]亲|爸|妈|哥|弟|姐|妹|爷|奶|儿子|女儿|家族|丈夫|妻子/;
/** How the names of drugs end that belong to no group. */
const DRUG = /[一-龥]{1,6}(?:霉素|[唑胺酮啶平汀坦芬酯嗪醇钠苷利]|单抗|铂|疫苗|乳胶|蛋白|鸡蛋|酒精)(?=类?药?物?$)/;

export function toldAllergies(text: string): string[] {
  if (!text.includes('过敏') && !text.includes('皮试')) return [];
  const entries = [...text.matchAll(ALLERGY)].map(([, before = '']) => before).filter(before => !DENIED.test(before));
  return [
    ...new Set(
      entries.flatMap(entry => {
        const groups = rulesOf(`${entry}过敏`).map(({ allergy }) => allergy);
        return groups.length > 0 ? groups : (DRUG.exec(entry.replace(/^.*(?:对|有|既往)/, ''))?.[0] ?? []);
      }),
    ),
  ];
}
