/*
 * Guards the hand-written list of statistics tools and the lookup by key.
 */
import { expect, test } from 'vitest';
import { getLabsTool, LABS_TOOLS, listLabsTools } from './registry';

test('every statistics tool has its own page, place in the list and complete texts', () => {
  // Sorted first, because the array itself is not in numeric order. A new tool raises both counts
  // of 56.
  expect(LABS_TOOLS.map(tool => tool.order).sort((a, b) => a - b)).toEqual(Array.from({ length: 56 }, (_, i) => i + 1));
  expect(new Set(LABS_TOOLS.map(tool => tool.href)).size).toBe(56);
  for (const { href, desc, keywords } of LABS_TOOLS) {
    expect(desc.length, href).toBeGreaterThanOrEqual(45);
    expect(desc.length, href).toBeLessThanOrEqual(144);
    expect(keywords, href).toMatch(/^\S+( \S+)+$/);
  }
});

test('the app finds a statistics tool by its short name, such as "roc"', () => {
  expect(getLabsTool(' roc ')?.href).toBe('/labs/roc');
  expect(getLabsTool('')).toBeNull();
  // "labs" begins each address, but a key is the last segment.
  expect(getLabsTool('labs')).toBeNull();
  expect(listLabsTools()[0]?.key).toBe('autostat');
});
