/*
 * Tests the walk functions on a small pathway with two questions and one conclusion: answering,
 * going back, and the text to copy.
 */
import { expect, it } from 'vitest';
import type { Pathway } from './types';
import { choose, returnTo, startPath, summary } from './walk';

/**
 * Each question has one option because the walk functions do not validate the pathway they are
 * given.
 */
const BLEEDING: Pathway = {
  key: 'bleeding',
  title: '出血处置',
  specialty: '急诊',
  summary: '',
  updated: '本院方案',
  refs: [],
  start: 'shock',
  nodes: {
    shock: { title: '休克', q: '是否休克？', options: [{ label: '否', to: 'source' }] },
    source: { title: '部位', q: '出血部位？', options: [{ label: '上消化道', to: 'scope' }] },
    scope: { title: '内镜', end: true, level: 'amber', rec: '**24 小时内**行内镜检查' },
  },
};
const no = { label: '否', to: 'source' };
const upper = { label: '上消化道', to: 'scope' };

it('the doctor can answer the questions of a decision pathway up to its conclusion, and go back to any of them', () => {
  const end = choose(choose(startPath(BLEEDING), no), upper);
  expect(end).toEqual([{ id: 'shock', choice: '否' }, { id: 'source', choice: '上消化道' }, { id: 'scope' }]);
  // Going back to index 1 keeps the first answer but clears the answer of the step it returns to.
  expect(returnTo(end, 1)).toEqual([{ id: 'shock', choice: '否' }, { id: 'source' }]);
  expect(returnTo(end, 0)).toEqual(startPath(BLEEDING));
});

it("the copied text of a decision pathway contains the doctor's answers and the conclusion", () => {
  const halfway = choose(startPath(BLEEDING), no);
  // The last line, with the basis and address, is cut off here. No conclusion line appears,
  // because the path still ends at a question.
  expect(summary(BLEEDING, halfway).split('\n').slice(0, -1)).toEqual(['【出血处置】', '是否休克？：否']);
  // The three skipped lines are the heading and the two answers.
  const [, , , conclusion, basis] = summary(BLEEDING, choose(halfway, upper)).split('\n');
  // The recommendation is bold in the data, so this also proves that the stars are removed.
  expect(conclusion).toBe('结论：内镜。24 小时内行内镜检查');
  expect(basis).toMatch(/^依据：本院方案；仅供执业医师参考，不替代临床判断。来源：.+\/lujing\/bleeding$/);
});
