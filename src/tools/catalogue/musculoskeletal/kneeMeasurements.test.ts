/*
 * Checks the knee tools' headline value, level and text on typed inputs.
 */
import { testing } from '#/tools/kit/testing';
import { KNEE_MEASUREMENTS } from './kneeMeasurements';

const { cases } = testing(KNEE_MEASUREMENTS);

cases('patellofemoral_measures', [
  ['tl=52 pl=42 cda=34 cdb=32 ttg=17', '1.24', 'warn', '1.06 → 0.6–1.2'],
  ['tl=11.99 pl=10', '1.20', 'ok'],
  ['ttg=20', '20', 'high'],
]);

// The negative rows show that JLCA and HKA are graded by size yet printed with their sign.
cases('lower_limb_alignment', [
  ['dir=varus hka=6 mpta=84 jlca=3', '6', 'warn', '力线：内翻 6°', '胫骨近端内翻、关节内（JLCA 增大）'],
  ['dir=neutral hka=2 mldfa=92 mpta=90', '92', 'warn', '3°）\n畸形来源：股骨远端内翻\n'],
  ['jlca=-6', '-6', 'warn', '畸形来源：关节内'],
  ['hka=-12', '-12', 'high'],
  ['dir=varus', { error: '至少填写' }],
]);
