import { expect, test } from 'vitest';
import { scoredAnswers, select, yesAdds } from './fields';
import { pointScore } from './pointScore';

const scoreAskingFor = (missing?: string) =>
  pointScore({
    key: 'x',
    name: '评分',
    short: '评分',
    icon: '🧮',
    category: '急诊',
    desc: '',
    inputs: [
      select('cord', '脊髓', [
        ['2', '神经根'],
        ['2b', '完全性损伤'],
      ]),
      select('sign', '体征', yesAdds(-0.5)),
      select('extra', '附加', yesAdds(1), { optional: true }),
    ],
    missing,
    primary: '总分',
    bands: [
      { from: -Infinity, level: 'ok' },
      { from: 1.5, level: 'warn' },
      { from: 3, level: 'high' },
    ],
    lines: () => [],
    interpret: '',
    note: '',
  });

const score = scoreAskingFor('请选择');

test.each([
  [{ cord: '2b', sign: '-0.5' }, 1.5, 'warn'],
  [{ cord: '2', sign: '0', extra: '1' }, 3, 'high'],
  [{ cord: '2', sign: '-0.5', extra: '999' }, 1.5, 'warn'],
])('a score adds up the points of the answers and shows the right warning level: %j gives %d', (values, value, level) =>
  expect(score.compute(values)).toMatchObject({ primary: { value }, level }),
);

test('a score shows an error until every required question has a valid answer', () => {
  expect(score.compute({ cord: '2' })).toEqual({ error: '请选择' });
  expect(score.compute({ cord: '3', sign: '0' })).toEqual({ error: '请选择' });
});

test('if a medical score allows unanswered questions, each unanswered question counts as 0 points', () => {
  expect(scoreAskingFor().compute({ cord: '2' })).toMatchObject({ primary: { value: 2 } });
});

test("a score doesn't count the points of hidden questions", () => {
  const { compute } = pointScore({
    ...score,
    inputs: [
      select('drugs', '药物', scoredAnswers('无 (0)', '一种（+3）', ['3b', '两种'])),
      select('stopped', '已停药', scoredAnswers('否 (0)', '是 (−1)'), { when: { drugs: ['3'] } }),
    ],
    pointsByCode: { drugs: { '3b': 6 } },
    missing: '请选择',
    primary: '总分',
    value: total => `${total} 分`,
    bands: [{ from: 0, level: 'ok' }],
    lines: () => [],
    interpret: '',
  });
  expect(compute({ drugs: '3b', stopped: '-1' })).toMatchObject({ primary: { value: '6 分' } });
  expect(compute({ drugs: '3', stopped: '-1' })).toMatchObject({ primary: { value: '2 分' } });
  expect(compute({ drugs: '3' })).toEqual({ error: '请选择' });
});
