/*
 * Locks the assembled emergency list against accidental edits. Each row names a contiguous run of
 * pathways by first and last key, then the totals that run must give, so content changes and list
 * moves both show up as count differences.
 */
import { expect, test } from 'vitest';
import { emergencyPathways } from '#/content/pathways/emergency/emergency';
import { countNodes } from '#/content/pathways/validate';

/**
 * Counts texts holding bold markers, not spans: one text with three spans adds 1, and undefined
 * entries drop out.
 */
const marked = (texts: (string | undefined)[]) => texts.filter(text => text?.includes('**')).length;

// Red, amber and green must add up to conclusions, as in 32 + 25 + 6 = 63. The three runs of 30,
// 20 and 30 trees meet end to end, so a new tree needs its row updated.
test.each([
  // first key, last key, trees, questions, conclusions, red, amber, green, marked notes, marked recommendations, spans
  ['dig_tox', 'pericarditis', 30, 30, 63, 32, 25, 6, 20, 35, 63],
  ['aaa_rupture', 'caustic', 20, 20, 43, 20, 18, 5, 8, 34, 70],
  ['cardiogenic_shock', 'acpo_ogilvie', 30, 30, 61, 31, 30, 0, 16, 50, 104],
] as const)(
  '%s to %s is complete',
  (first, last, trees, questions, conclusions, red, amber, green, notes, recs, spans) => {
    const keys = emergencyPathways.map(({ key }) => key);
    // The + 1 makes the last key inclusive. An unknown last key gives indexOf -1, hence an end of
    // 0 and an empty block that fails the length check.
    const block = emergencyPathways.slice(keys.indexOf(first), keys.indexOf(last) + 1);
    const nodes = block.flatMap(pathway => Object.values(pathway.nodes));
    expect(block).toHaveLength(trees);
    expect(countNodes(block)).toEqual({ questions, conclusions, red, amber, green });
    expect(marked(nodes.map(({ note }) => note))).toBe(notes);
    // Question nodes map to undefined, so only conclusions can count here.
    expect(marked(nodes.map(node => (node.end ? node.rec : undefined)))).toBe(recs);
    // Splitting on the marker gives one piece more than there are markers, and a span uses two: 63
    // spans need 126 markers. An unclosed span changes the total and fails.
    expect(JSON.stringify(nodes).split('**').length - 1).toBe(spans * 2);
  },
);
