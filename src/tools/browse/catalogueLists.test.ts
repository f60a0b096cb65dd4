/*
 * Checks which row keys filterSections keeps for a group and a query, with the sections flattened
 * so that only the rows count.
 */
import { expect, it } from 'vitest';
import { filterSections } from './catalogueLists';

const row = (key: string, title: string) => ({ kind: 'tool', key, title, sub: '', icon: '' });
const SECTIONS = [
  { title: '肾脏', data: [row('egfr', 'eGFR 估算肾小球滤过率'), row('fena', '钠排泄分数')] },
  { title: '循环', data: [row('map', '平均动脉压')] },
];

// "FeNa" occurs in no title, so that case proves the key is searched too. "循" shows that a group
// must match in full.
it.each([
  ['', '', ['egfr', 'fena', 'map']],
  ['', '   ', ['egfr', 'fena', 'map']],
  ['', ' EGFR ', ['egfr']],
  ['', 'FeNa', ['fena']],
  ['循环', '', ['map']],
  ['循环', 'egfr', []],
  ['循', '', []],
])('keeps the rows of group "%s" with "%s"', (group, query, keys) => {
  expect(filterSections(SECTIONS, group, query).flatMap(({ data }) => data.map(({ key }) => key))).toEqual(keys);
});
