import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACUTE_PANCREATITIS } from './acutePancreatitis';

const { cases, tool } = testing(ACUTE_PANCREATITIS);

const bisap = tool('bisap');
const imrie = tool('imrie');

test.each([
  ['10000', 1, 'ok', '0–2 分：风险相对较低'],
  ['10100', 2, 'warn', '0–2 分：风险相对较低'],
  ['11100', 3, 'high', '≥3 分：重症与死亡风险明显升高'],
])('the BISAP score has the right total and advice: answers %s, total %d', (points, value, level, hint) => {
  const [bun, ms, sirs, age, pe] = points;
  expect(bisap.compute({ bun, ms, sirs, age, pe })).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});

test.each([
  [2, 'ok', '0–2：相对较轻'],
  [3, 'high', '≥3：重症急性胰腺炎，加强监护'],
])(
  'the Glasgow-Imrie score shows a severe pancreatitis from 3 points on: %d points, warning level %s',
  (value, level, hint) => {
    const keys = ['age', 'wbc', 'ca', 'urea', 'ldh', 'alb', 'glu', 'po2'];
    const answers = Object.fromEntries(keys.map((key, index) => [key, index < value ? '1' : '0']));
    expect(imrie.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
  },
);

cases('bisap', [
  ['*=0 ms=1', 1, 'warn', /注意：新发意识改变.*\n评分/],
  ['*=0 ms=1 bun=1', 2, 'warn', /注意：新发意识改变.*\n评分/],
]);
cases('imrie', [['*=0 po2=1', 1, 'warn', /注意：低氧.*\nPANCREAS/]]);

cases('ranson', [
  ['*=0 pao2=1', 1, 'warn', '注意：低氧'],
  ['age=1 wbc=1', 2, 'ok'],
  ['age=1 wbc=1 ca=1', 3, 'warn', '：10–20%'],
  ['*=1 age=0 wbc=0 glu=0 ast=0 ldh=0', 6, 'high', '：≈40%'],
  ['*=1 age=0 wbc=0 glu=0 ast=0', 7, 'high', '：≈100%'],
]);

cases('acute_pancreatitis', [
  ['severity=mild biliary=1', '轻症（MAP）', 'info', '早期经口进食', '不推荐急诊 ERCP'],
  ['severity=msap cholangitis=1', '中重症（MSAP）', 'warn', /组织水肿\n营养：中重症/, '均需评估急诊 ERCP'],
  ['severity=mild *=0', '轻症（MAP）', 'info', '无 ERCP 指征'],
  ['severity=mild biliary=1 cholangitis=1', '轻症（MAP）', 'warn', '注意：合并胆管炎', '立即用覆盖肠道菌'],
  ['severity=mild infected=1', '轻症（MAP）', 'warn', '注意：感染性胰腺坏死'],
  ['severity=sap *=1', '重症（SAP）', 'high', 'SAP 宜 ICU', '胆管炎入院 24h 内', '碳青霉烯'],
  ['biliary=1', { error: '请选择严重度分级' }],
]);

cases('marshall', [
  ['*=1 persist=na', 'No OF', 'warn', '注意：收缩压低', '1 / 1 / 1', '(0–12)：3'],
  ['*=1 cv=0 persist=na', 'No OF', 'ok'],
  ['*=0 renal=2', 'Organ failure', 'warn', 'Transient'],
  ['*=0 cv=4 persist=1', 'Organ failure', 'high', 'Persistent'],
  ['*=0', { error: '无器官衰竭' }],
  ['*=0 renal=2 persist=na', { error: '已有器官衰竭' }],
]);
