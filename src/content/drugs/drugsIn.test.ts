/*
 * Checks drugsIn on texts that mix drug names with look-alike words, and checks the register it
 * reads. namesIn runs drugsIn and turns each result into one short string, so that a table row can
 * compare word, drugs and order at once. An empty list means that the text names no drug.
 */
import { expect, test } from 'vitest';
import { drugsIn } from './drugsIn';
import { CLASSES, OTHER_DRUGS } from './register';

/** Writes each drug as "word = first name in the register". */
const namesIn = (text: string, acceptsUnclearNames = false) =>
  drugsIn(text, acceptsUnclearNames).map(({ word, start, end, drugs }) => {
    // The positions must point into the original text, not into the normalized copy that drugsIn
    // searches.
    expect(text.slice(start, end)).toBe(word);
    return drugs.includes(word) ? word : `${word} = ${drugs.join(' + ')}`;
  });

test.each([
  ['注射用盐酸利多卡因 100 mg，得理多片', ['利多卡因', '得理多 = 卡马西平']],
  [
    '异维 A 酸、复方磺胺甲恶唑、地尔硫卓',
    ['异维 A 酸 = 异维A酸', '复方磺胺甲恶唑 = 复方磺胺甲噁唑', '地尔硫卓 = 地尔硫䓬'],
  ],
  ['smz，ＡＴＰ；ATPase、STAT3 和 PCNL', ['smz = 复方磺胺甲噁唑', 'ＡＴＰ = 三磷酸腺苷']],
  ['维生素B12、维生素 B1', ['维生素B12', '维生素 B1 = 维生素B1']],
  ['洛芬待因', ['洛芬待因 = 布洛芬 + 可待因']],
  ['沙星类、患者服用德拉沙星，建议德拉沙星；地平过敏', ['沙星 = 喹诺酮', '德拉沙星', '德拉沙星', '地平']],
  ['乌司他丁、西司他汀和匹伐他汀', ['乌司他丁', '西司他汀 = 西司他丁', '匹伐他汀']],
  ['留取西林瓶，产β-内酰胺酶，甲氧西林敏感，缓慢心律失常', []],
  ['李瑞芬产 CTX-M 型 ESBL，出现不良反应停药', []],
  [
    '菲普利、曲普利啶、阿奇沙坦、金达克宁、达菲林、TMPSMX、多粘菌素 B',
    [
      '菲普利 = 蛋白琥珀酸铁',
      '曲普利啶',
      '阿奇沙坦 = 阿齐沙坦',
      '金达克宁 = 酮康唑',
      '达菲林 = 曲普瑞林',
      'TMPSMX = 复方磺胺甲噁唑',
      '多粘菌素 B = 多黏菌素B',
    ],
  ],
  ['水杨酸类，5-氨基水杨酸类', ['水杨酸类 = 阿司匹林', '氨基水杨酸 = 美沙拉秦']],
  ['异福酰胺、酚氨咖敏', ['异福酰胺 = 异烟肼 + 利福平 + 吡嗪酰胺', '酚氨咖敏 = 氨基比林 + 对乙酰氨基酚']],
  ['布地奈德 1 mg INH，茶多酚咖啡因，当地米粉', ['布地奈德', '咖啡因']],
  ['酒精性肝炎，酒精戒断，单环β-内酰胺类，非β-内酰胺，腺苷脱氨酶，同型半胱氨酸，外地米粉', []],
])('the app finds the drugs that a text names: "%s" names %j', (text, drugs) => {
  expect(namesIn(text)).toEqual(drugs);
});

test('a word that can also mean something else counts as a drug only if it has a dose or the patient is allergic to it', () => {
  // "150 mmHg" is no dose, because a g must follow the number with at most one m between. "15
  // mg/kg" fits.
  expect(namesIn('病情安定，滤器 TMP 150 mmHg，TMP 15 mg/kg')).toEqual(['TMP = 复方磺胺甲噁唑']);
  expect(namesIn('乐松片 60 mg，安定缓释胶囊5mg')).toEqual(['乐松 = 洛索洛芬', '安定 = 地西泮']);
  expect(namesIn('| 乐松 | 60 mg |\n药物：泰素 | 剂量：175 mg')).toEqual(['乐松 = 洛索洛芬', '泰素 = 紫杉醇']);
  // The 10 mg belongs to 吗啡: between a cell border and the number, a dose pattern accepts only a
  // column name with a colon.
  expect(namesIn('| 安定 | 吗啡 10 mg |\n安定片区，TMP | 压力：150 mmHg')).toEqual(['吗啡']);
  expect(namesIn('安定过敏', true)).toEqual(['安定 = 地西泮']);
});

test('a combination drug belongs to the classes of all its ingredients', () => {
  expect(drugsIn('氨酚羟考酮、洛芬待因').map(({ classes }) => classes)).toEqual([
    ['阿片', '强阿片'],
    ['NSAIDs', '非选择性NSAIDs', '阿片', '弱阿片'],
  ]);
});

test('no drug appears twice in the list of drug names', () => {
  // Takes just the first name of each entry, as several drugs may share a later one, such as 洛芬待因.
  const drugs = Object.values({ ...CLASSES, ...OTHER_DRUGS }).flatMap(line =>
    line.split(' ').map(names => names.split('=')[0]),
  );
  expect(drugs.filter((drug, at) => drugs.indexOf(drug) !== at)).toEqual([]);
});
