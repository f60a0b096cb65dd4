/*
 * Checks how filterSections combines the group with the search text, first on a small fixture and
 * then on the real catalogue lists. The fixture fixes the exact rules, while the real lists show
 * that short names, abbreviations and typical queries reach the right content.
 */
import { expect, it } from 'vitest';
import { CATALOGUE_LISTS, filterSections, type ListRow } from './catalogueLists';

const row = (key: string, title: string) => ({ kind: 'tool', key, title, sub: '', icon: '' });
const SECTIONS = [
  { title: '肾脏', data: [row('egfr', 'eGFR 估算肾小球滤过率'), row('fena', '钠排泄分数')] },
  { title: '循环', data: [row('map', '平均动脉压'), row('af', 'CHA₂DS₂-VASc 卒中风险')] },
];

// 循 finds nothing because a group must match the whole title. 肌酐高 isn't in the fixture rows: the
// match comes from the everyday names, which are looked up by key. eGFR评估 in 循环 shows that a
// shortened query still stays within the chosen group.
it.each([
  ['', '', ['egfr', 'fena', 'map', 'af']],
  ['', '   ', ['egfr', 'fena', 'map', 'af']],
  ['', ' EGFR ', ['egfr']],
  ['', 'FeNa', ['fena']],
  ['', 'cha2ds2-vasc', ['af']],
  ['', 'eGFR 计算公式', ['egfr']],
  ['', '肌酐高', ['egfr']],
  ['循环', '', ['map', 'af']],
  ['循环', 'egfr', []],
  ['循环', 'eGFR评估', []],
  ['循', '', []],
])(
  'the list of calculators shows only those that match the chosen group and the search: group "%s", search "%s"',
  (group, query, keys) => {
    expect(filterSections(SECTIONS, group, query).flatMap(({ data }) => data.map(({ key }) => key))).toEqual(keys);
  },
);

it.each(['tools', 'guidelines'])('the search finds each calculator by its short name: %s', list => {
  const sections = CATALOGUE_LISTS.get(list)!.read();
  // `includes` compares objects by identity. This works because filterSections passes on the same
  // row objects and the sections are read just once.
  const isFound = (calculator: ListRow) =>
    filterSections(sections, '', calculator.short!).some(({ data }) => data.includes(calculator));
  const notFound = sections.flatMap(({ data }) => data).filter(calculator => !isFound(calculator));
  expect(notFound).toEqual([]);
});

it('a search for 高血糖 (high blood sugar) does not find 胰高血糖素 (glucagon), which treats low blood sugar', () => {
  const found = filterSections(CATALOGUE_LISTS.get('pathways')!.read(), '', '高血糖').flatMap(({ data }) => data);
  const titles = found.map(({ title }) => title);
  // This title must be found, so an empty result can't pass the test. The unwanted one is a real
  // risk because 胰高血糖素 contains the characters 高血糖.
  expect(titles).toContain('高渗高血糖状态（HHS）处理路径');
  expect(titles).not.toContain('低血糖症处理路径');
});

it.each([
  ['tools', 'AP', 'apgar'],
  ['pathways', 'UTI', 'pyelonephritis'],
  ['pathways', 'AF抗凝', 'af_anticoag'],
])('the search in a list finds the typed letters, or else what an abbreviation means: %s, "%s"', (list, query, key) => {
  const found = filterSections(CATALOGUE_LISTS.get(list)!.read(), '', query).flatMap(({ data }) => data);
  expect(found.map(row => row.key)).toContain(key);
});
