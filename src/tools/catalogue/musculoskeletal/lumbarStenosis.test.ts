/*
 * Checks the Schizas grade, alert level and report sentence for sample answer sets, and the error
 * for each question still open.
 */
import { testing } from '#/tools/kit/testing';
import { LUMBAR_STENOSIS } from './lumbarStenosis';

const { cases } = testing(LUMBAR_STENOSIS);

// Leftover answers such as asub=A2 with csf=n must not change the grade.
cases('schizas_lss', [
  [
    'level=L4/5 csf=n fat=y',
    'Schizas C',
    'high',
    '分级 · 重度狭窄',
    '：L4/5 水平轴位 T2WI：硬膜囊内未见脑脊液信号，呈均匀灰信号，神经根不能分辨，后方硬膜外脂肪存在，按 Schizas 形态分级为 C 级（重度狭窄）。',
  ],
  ['csf=n fill=y asub=A2 fat=n', 'Schizas D', 'high', '（可复制）：轴位 T2WI'],
  ['csf=y fill=y asub=A1 fat=n', 'Schizas B', 'warn'],
  ['csf=y fill=n asub=A4', 'Schizas A4', 'ok', '神经根居中'],
  ['level=L1/2', { error: '①' }],
  ['csf=y asub=A3', { error: '②' }],
  [{ csf: 'y', fill: 'n', asub: 'A5' }, { error: '③' }],
  ['csf=n fill=y asub=A2', { error: '④' }],
]);
