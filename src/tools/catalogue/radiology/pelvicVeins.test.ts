import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PELVIC_VEINS } from './pelvicVeins';

const { cases, compute } = testing(PELVIC_VEINS);

cases('szary_pevd', [
  [
    'modality=ctv lov=9 rov=4 reflux_lov=plusplus',
    'III',
    'warn',
    '左卵巢静脉 LOV 9 mm → III；左宫旁静脉：未测；左髂内分支：未测；右卵巢静脉 ROV 4 mm → I/II（直径无法区分 I 与 I/II）',
    'incLOV ++；incROV 未填',
    '完整性：纯 CTV',
    '盆腔CTV：左卵巢静脉 LOV 9 mm、右卵巢静脉 ROV 4 mm，按 Szary 文献分级（直径取最重）为 III 级；反流 LOV/ROV：++ / —。反流未完整评估，分级不完整。供参考，结合临床。',
  ],
  ['modality=us lov=7.2 lpuv=6', '待人工确认', 'warn', '空隙提示：LOV 介于', '完整性：缺反流'],
  ['modality=us lov=7.2 lpuv=6.5', 'II/III', 'info'],
  ['modality=us rii=6.8 lov=9', '待人工确认', 'warn'],
  ['modality=mrv rii=6.8 lov=25 reflux_lov=plusplus', 'IV', 'high', '不一致提示', '测量层面（左卵巢静脉 LOV）'],
  ['lov=9', { error: '检查方式' }],
  ['modality=us', { error: '至少填写' }],
  ['modality=us lov=5-3', { error: '大于 0' }],
  ['modality=us lov=30.5', { error: '0.5–30' }],
]);

test.each([
  ['lov', '5.9 I, 6 I/II, 6.5 I/II, 6.6 II, 7 gap, 7.5 II/III, 8 II/III, 10 III, 10.01 IV'],
  ['lpuv', '4.9 I, 5 I/II, 5.5 II, 6.5 II/III, 7 III, 8 III, 8.01 IV'],
  ['lii', '4.9 I, 5 I/II, 5.5 II, 6 II/III, 7 III, 7.5 gap, 8 gap, 8.01 IV'],
  ['rov', '4.9 I/II, 5 II, 5.5 II/III, 6 III, 7.49 III, 7.5 gap, 8 gap, 8.01 IV'],
  ['rpuv', '4.9 I/II, 5 II, 6.4 II/III, 6.5 III, 7 gap, 7.5 gap, 7.6 IV'],
  ['rii', '4.9 I/II, 5 II, 5.5 II/III, 6 III, 6.5 gap, 7 gap, 7.1 IV'],
])('each pelvic vein gets the Szary grade that fits its diameter: %s', (vein, ends) => {
  for (const [mm, grade] of ends.split(', ').map(end => end.split(' ')))
    expect(compute('szary_pevd', `modality=us ${vein}=${mm}`), mm).toMatchObject(
      grade === 'gap' ? { pending: true } : { grade },
    );
});

test('the grading of pelvic veins warns if the reflux is too small for the grade', () => {
  expect(compute('szary_pevd', 'modality=us lov=9 reflux_lov=plusplus reflux_rov=minus_plus')).toMatchObject({
    yellow: ['rov'],
    incomplete: false,
  });
  expect(compute('szary_pevd', 'modality=us lov=4 *=plusplusplus')).toMatchObject({ yellow: [] });
});
