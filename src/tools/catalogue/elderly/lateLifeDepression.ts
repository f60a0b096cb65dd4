/*
 * Defines a geriatric depression scale as a single typed-in total and exports it in a list.
 * `enteredTotal` checks the number, looks up its band and builds the result, so this code supplies
 * just the limits and wording.
 */
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import type { ClinicalTool } from '#/tools/types';
import { enteredTotal } from './enteredTotal';

/**
 * A total of 4 is ok, 5 is warn and 10 is high; 16 exceeds `highest` and returns the `invalid`
 * text.
 */
const gds15 = enteredTotal({
  key: 'gds15',
  name: '老年抑郁量表-15（GDS-15）',
  short: 'GDS-15',
  icon: '💙',
  group: '老年',
  desc: 'GDS-15（0–15）；≥5 常提示需评估抑郁。',
  field: { label: 'GDS-15 总分（0–15）', placeholder: 'e.g. 4' },
  highest: 15,
  invalid: '请输入 GDS-15 总分（整数 0–15）。',
  primary: 'GDS-15',
  bands: [
    { from: 10, level: 'high', text: '≥10 — moderate–severe depression band; prompt clinical review' },
    { from: 5, level: 'warn', text: '5–9 — suggestive of depression; clinical interview' },
    { from: -Infinity, level: 'ok', text: '0–4 — lower likelihood band on this screen' },
  ],
  interpret:
    'The short Geriatric Depression Scale sums fifteen yes/no mood items, scored in the direction of the published key. Common bands: 0–4 lower likelihood, 5–9 suggestive, ≥10 a higher symptom burden. It is not a DSM diagnosis on its own. Always assess suicide risk and medical contributors.',
  note: `Sheikh JI, Yesavage JA, GDS. ${ONLY_PHYSICIANS}`,
});

export const LATE_LIFE_DEPRESSION: readonly ClinicalTool[] = [gds15];
