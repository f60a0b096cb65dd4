/*
 * Computes the stool osmotic gap from sodium and potassium and sorts it into an osmotic or a
 * secretory pattern. A measured osmolality is used when given, otherwise 290, and the result says
 * which one was taken.
 */
import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const stoolOsmGap: ClinicalTool = {
  key: 'stool_osm_gap',
  name: '粪便渗透间隙',
  short: '粪渗间隙',
  icon: '🚽',
  category: '消化',
  desc: '由粪钠、钾（可选实测粪渗透压）计算渗透间隙，区分渗透性与分泌性腹泻。',
  inputs: [
    number('na', '粪钠', { unit: 'mEq/L', placeholder: 'e.g. 30' }),
    number('k', '粪钾', { unit: 'mEq/L', placeholder: 'e.g. 40' }),
    number('osm', '实测粪渗透压（可选）', { unit: 'mOsm/kg', placeholder: 'blank → assume 290' }),
  ],
  compute(v) {
    const sodium = num(v.na);
    const potassium = num(v.k);
    const measured = num(v.osm);
    // Written as a negation so that NaN from a blank field fails along with negative values.
    if (!(sodium >= 0 && potassium >= 0)) return { error: '请输入粪钠与粪钾（mEq/L）。' };

    const [osmolality, origin] = allNumbers(measured) ? [measured, '（实测）'] : [290, '（假定）'];
    // Doubled to account for the anions that accompany sodium and potassium.
    const electrolytes = 2 * (sodium + potassium);
    // With na=30, k=40 and osm=310.5 the gap is 170.5. The band is chosen from this value, and
    // only the display rounds it to 171.
    const gap = denoise(osmolality - electrolytes);
    // The lower band has no floor, because the gap turns negative once the electrolytes exceed the
    // osmolality: na=100 and k=60 give 290 − 320 = −30.
    const { level, text } = bandOf(gap, [
      { from: 50, level: 'warn', text: '>50：提示渗透性腹泻' },
      { from: -Infinity, level: 'info', text: '<50：提示分泌性腹泻' },
    ]);

    return {
      primary: { label: '渗透间隙', value: fixed(gap, 0), unit: 'mOsm/kg' },
      level,
      lines: [
        line('所用渗透压', `${shortestText(osmolality)}${origin}`),
        line('2×(Na+K)', fixed(electrolytes, 0)),
        line('区间', text),
      ],
      interpret:
        '粪便渗透间隙 = 粪渗透压 − 2×(粪钠 + 粪钾)；未实测渗透压时按 290 mOsm/kg 计。<50 提示分泌性腹泻，>50 提示渗透性腹泻（Eherer 与 Fordtran 1992 年的实验性腹泻研究）。',
    };
  },
  note: '粪便渗透间隙 = 290 − 2×(Na+K)；<50 提示分泌性，>50 提示渗透性（Eherer 与 Fordtran，Gastroenterology 1992）。',
};

export const STOOL_OSMOTIC_GAP: readonly ClinicalTool[] = [stoolOsmGap];
