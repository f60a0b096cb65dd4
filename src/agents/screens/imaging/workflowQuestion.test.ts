/*
 * Checks with real workflows how form values become the lines of a question, and when a form may
 * be sent.
 */
import { expect, it } from 'vitest';
import { IMAGING_WORKFLOWS } from './imagingWorkflows';
import { canAsk, workflowQuestion } from './workflowQuestion';

const workflow = (key: string) => IMAGING_WORKFLOWS.find(w => w.key === key)!;

it('an imaging form can be sent as a question only if its first text field is filled in', () => {
  // Outer spaces go, but the line break inside the value stays. The field without a value still
  // gets its line.
  expect(workflowQuestion(workflow('compare'), { prior: ' 6 mm\n实性 ' })).toBe(
    '【工作流·与旧片对比】\n既往检查：6 mm\n实性\n本次检查：未提供',
  );
  const structured = workflow('structured');
  expect(workflowQuestion(structured, { find: '囊肿', type: 'adnexa' })).toContain('报告类型：附件 O-RADS\n');
  // A chosen type doesn't make up for blank findings, while findings suffice without a type.
  expect([canAsk(structured, { type: 'lung', find: ' \n' }), canAsk(structured, { find: '结节' })]).toEqual([
    false,
    true,
  ]);
});
