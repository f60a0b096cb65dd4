import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { SORE_THROAT } from './soreThroat';

const { cases, tool } = testing(SORE_THROAT);
const centor = tool('centor');

test.each([
  [{ exu: '0', cough: '0', age: '-1' }, '-1', 'ok'],
  [{ exu: '0', cough: '1', age: '0' }, '1', 'ok'],
  [{ exu: '1', cough: '1', age: '0' }, '2', 'info'],
  [{ exu: '1', cough: '1', age: '1' }, '3', 'info'],
  [{ exu: '1', cough: '1', age: '1', fever: '1' }, '4', 'warn'],
])('the McIsaac score has the right total and warning level: %o, total %s', (values, value, level) => {
  expect(centor.compute({ node: '0', fever: '0', ...values })).toMatchObject({ primary: { value }, level });
});

cases('mcisaac', [
  ['*=0 age=-1', -1, 'ok', '1–2.5%'],
  ['*=0 age=1 fever=1', 2, 'info', '咽拭子'],
  ['*=1 age=-1', 3, 'warn'],
  ['*=1', 5, 'high'],
  ['*=1 age=', { error: '请完成各项' }],
]);

cases('feverpain', [
  ['fever=1', 1, 'ok', '不建议抗生素'],
  ['*=1 fever=0 attend=0', 3, 'ok', '3–5 天不缓解或加重时再用。'],
  ['*=1 fever=0', 4, 'warn'],
]);

cases('paradise', [
  ['*=1', 'Met', 'warn', '4/4'],
  ['*=1 docs=0', 'Not met', 'ok', '3/4'],
]);
