import { expect, it } from 'vitest';
import { scoresFromTools } from '#/agents/desk/scoresFromTools';
import { scoreSentence } from '#/agents/deskForm/templates';
import type { ToolRun } from '#/core/agents/client/records';
import { handoffText } from './handoffText';

const ADVICE = '嘱'.repeat(100);
const tools: ToolRun = {
  reported: { name: '', value: 0 },
  results: ['', 1, 2, 3, 4, 5, 6, 7, 8].map(value => ({
    key: '',
    name: 'S',
    href: '',
    level: 'ok',
    primary: { label: '', value },
  })),
  trees: [
    {
      source: '指南',
      picked: ['甲', '乙', '丙'].map(name => ({ name, result: '高危', advice: name === '乙' ? '' : ADVICE })),
    },
  ],
};
const sources = ['一', '二'].map((title, id) => ({ id, title, kind: '' }));

it('the note for the next shift sums up an AI agent’s answer in four short lines', () => {
  expect(handoffText({ tools, sources }, false).split('\n')).toEqual([
    '分层：甲：高危；乙：高危',
    '分数：医生提供的 NIHSS 0 分；S 1；S 2',
    `下一步：${ADVICE.slice(0, 80)}…`,
    '依据：指南；一',
  ]);
  expect(handoffText({ tools, sources }, true)).toContain(`S 8\n下一步：${ADVICE} ${ADVICE}\n依据：指南；一；二`);
});

it('the note for the next shift has no empty line, even if the AI agent’s answer names no sources', () => {
  expect(handoffText({ tools: { ...tools, trees: [] }, sources: [] }, false)).toBe(
    '分层：未分层\n分数：医生提供的 NIHSS 0 分；S 1；S 2\n下一步：见本次回答\n依据：见本次回答',
  );
  expect(handoffText({ tools: null, sources }, false)).toBe('');
});

it('the app stores at most eight medical scores from an AI agent’s answer', () => {
  expect(scoresFromTools(tools).map(({ value }) => value)).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
});

it('the note for the next shift shows which patient values were assumed for a medical score', () => {
  const primary = { label: '', value: 0, unit: '分' };
  const run: ToolRun = {
    results: [{ key: 'qsofa', name: 'qSOFA', href: '', level: 'ok', primary, assumed: ['GCS 15'] }],
  };
  expect(handoffText({ tools: run, sources: [] }, false)).toContain('分数：qSOFA 0 分（假设：GCS 15）\n');
  expect(scoreSentence(scoresFromTools(run))).toBe('已算：qSOFA 0 分。');
});
