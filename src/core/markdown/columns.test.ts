/*
 * Checks the two functions with which `Table` chooses and builds its layout: the width that the
 * longest number needs, and the labelled cells that replace columns on a narrow screen.
 */
import { expect, test } from 'vitest';
import { rowsAsLabelledCells, widthOfLongestNumber } from './columns';

test.each([
  ['5000 U，极量 **25000 U**', '25000 U'],
  ['0.1–0.25 µg/kg/min', '0.25 µg/kg/min'],
  ['静脉注射，每 15 分钟', '15 分'],
  ['监测 Nadroparin', ''],
])('a table column is wide enough for the longest number with its unit: in "%s" this is "%s"', (cell, longest) => {
  // Comparing two measured widths keeps the test independent of the width of single characters.
  // "肝素" has no digit and adds nothing.
  expect(widthOfLongestNumber([['肝素', cell], []])).toBe(widthOfLongestNumber([[longest]]));
});

test('on a narrow screen, each cell of a table begins with the heading of its column', () => {
  // The empty cell of "华法林" is dropped but still counts as a column, so "10 mg" gets the label
  // "极量".
  const rows = [['药物', '首剂', '极量', ''], [], ['肝素', '5000 U', '25000 U', '监测 APTT'], ['华法林', '', '10 mg']];
  expect(rowsAsLabelledCells(rows)).toEqual([
    ['肝素', '首剂：5000 U', '极量：25000 U', '监测 APTT'],
    ['华法林', '极量：10 mg'],
  ]);
  // Without a line of dashes, the first row is content and no cell gets a label.
  expect(rowsAsLabelledCells([['肝素', '25000 U']])).toEqual([['肝素', '25000 U']]);
});

test.each([
  ['月龄', '3–12', '月龄：3–12'],
  ['肾功能', '重度', '肾功能：重度'],
  ['药物类别', '抗凝', '药物类别：抗凝'],
  ['**药名**', '肝素', '肝素'],
  ['', '肝素', '肝素'],
])(
  'on a narrow screen, a table shows the column heading before each value, but not before a drug name: heading "%s", cell "%s"',
  (heading, cell, cellText) => {
    expect(rowsAsLabelledCells([[heading, '极量'], [], [cell, '4 g']])).toEqual([[cellText, '极量：4 g']]);
  },
);
