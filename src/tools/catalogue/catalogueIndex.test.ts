/*
 * Checks the grouped lists, counts and titles of the catalogue against the real content, so adding
 * content can require new numbers here.
 */
import { expect, test } from 'vitest';
import { listWorkflows } from '#/content/workflows/allWorkflows';
import {
  catalogCounts,
  clinicalGroups,
  GUIDELINE_CATS,
  guidelineGroups,
  labsList,
  pathwayGroups,
  refTitle,
  sceneList,
} from './catalogueIndex';
import { GUIDELINE_DEPT_ORDER } from './guidelineDepartments';
import { allTools, toolMeta } from './toolMeta';

test('every calculator, guideline and decision pathway is in exactly one group, and the largest groups come first', () => {
  const sizes = clinicalGroups().map(({ items }) => items.length);
  // Only the sizes are compared, so groups of equal size may stand in either order.
  expect(sizes).toEqual([...sizes].sort((a, b) => b - a));
  const counts = catalogCounts();
  const total = (groups: { items: unknown[] }[]) => groups.reduce((sum, { items }) => sum + items.length, 0);
  expect(total(clinicalGroups())).toBe(counts.tools);
  expect(total(guidelineGroups())).toBe(counts.guidelines);
  expect(total(pathwayGroups())).toBe(counts.pathways);
  expect(counts.tools + counts.guidelines).toBe(allTools().length);
  expect(counts).toMatchObject({ labs: 56, packs: 4, scenes: listWorkflows().length });
});

test('the app lists the guidelines by hospital department, always in the same order', () => {
  const departments = guidelineGroups().map(({ group }) => group);
  expect(departments).toEqual(GUIDELINE_DEPT_ORDER.filter(department => departments.includes(department)));
  // Sorting both sides ignores order but still exposes a department that is missing from the
  // categories or listed twice.
  expect(GUIDELINE_CATS.flatMap(({ depts }) => depts).sort()).toEqual([...GUIDELINE_DEPT_ORDER].sort());
});

test("a link to a calculator shows the calculator's name, not its internal code", () => {
  expect(refTitle('tool', 'egfr')).toBe('eGFR 估算肾小球滤过率');
  // Plain objects inherit a property named `constructor`, so a careless lookup would find
  // something. An unknown key must come back unchanged.
  expect(refTitle('tool', 'constructor')).toBe('constructor');
  expect(refTitle('pack', 'yeban')).toBe('yeban');
  expect(toolMeta('')).toBeNull();
  const scene = sceneList()[0];
  // `sceneList` strips this suffix from the title, while `refTitle` keeps it.
  if (scene) expect(refTitle('scene', scene.key)).toBe(`${scene.title} · 床旁工作流`);
});

// The orders must run from 56 down to 1 without gaps or duplicates.
test('research tools are listed newest first', () =>
  expect(labsList().map(({ order }) => order)).toEqual(Array.from({ length: 56 }, (_, index) => 56 - index)));
