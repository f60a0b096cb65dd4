/*
 * Checks the data of the measurement tools rather than the code: that the bands of each item join
 * up, that the topic page shows every tool and links to existing ones, and that the reference
 * tables read correctly.
 */
import { expect, test } from 'vitest';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { MSK_SPECS, MSK_TOOL_KEYS } from './mskToolDefs';
import { mskTopic } from './topic';

test("the ranges of a measurement have no gaps and don't overlap", () => {
  for (const { key, bands } of MSK_SPECS.flatMap(spec => spec.items)) {
    // Each upper limit must equal the next lower one, with open ends. Bands null–3.01 and
    // 3.01–null give [null, 3.01, null] on both sides.
    expect([...bands.map(([lower]) => lower), null], key).toEqual([null, ...bands.map(([, upper]) => upper)]);
    for (const [, , zh, en] of bands) for (const text of [zh, en]) expect(text).toMatch(/^[^：:]+[：:][^：:]+$/);
  }
});

test('the page of bone and joint measurements lists all of them, and its links lead to existing calculators', () => {
  const topic = mskTopic();
  expect(topic.flatMap(group => group.tools.map(tool => tool.key))).toEqual(MSK_TOOL_KEYS);
  expect(CATALOGUE_ORDER).toEqual(expect.arrayContaining(topic.flatMap(group => [...group.related])));
});

test('the reference table of a measurement shows what each range means', () => {
  const [graf, migration] = mskTopic().find(group => group.key === 'peds')?.tools ?? [];
  // This row comes from the tool's own table and so has no level, while the next one is made from
  // a band.
  expect(graf?.rows[2]).toEqual({ item: 'IIb', range: 'α 50–59°，≥12 周', meaning: '骨化延迟，外展治疗' });
  expect(migration?.rows[3]).toEqual({ item: 'Reimers 移位指数', range: '≥90%', meaning: '脱位', level: 'high' });
  const boneDensity = mskTopic().flatMap(group => group.tools.flatMap(tool => tool.rows.map(row => row.meaning)));
  // Bands that only hint at a forgotten minus sign must not appear as reference ranges.
  expect(boneDensity.filter(meaning => meaning.includes('负号'))).toEqual([]);
});
