/*
 * Sorts a patient into one of four HELLP results from three yes/no laboratory criteria and the
 * clinical context. `compute` returns at the first case that applies: incomplete form, wrong
 * context, no criterion, one or two, then all three. The later branches rely on the earlier ones
 * having returned, so their order matters.
 */
import { items, NO_YES, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, countYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const hellp: ClinicalTool = {
  key: 'hellp',
  name: 'HELLP 标准（Tennessee）',
  short: 'HELLP',
  icon: '🤰',
  group: '产科与新生儿',
  desc: '妊娠/产后 HELLP 综合征 Tennessee 实验室三要素清单。',
  inputs: [
    ...items(NO_YES, { plt: '血小板 ≤100×10⁹/L', ast: 'AST ≥70 IU/L', ldh: 'LDH ≥600 IU/L（溶血标记）' }),
    select('context', '临床情境', [
      ['preg', '妊娠或产后 ≤7 天，疑子痫前期谱系'],
      ['other', '其他 / 不适用'],
    ]),
  ],
  compute(v) {
    // Covers the context question too, so three laboratory answers alone are refused. Referring to
    // `hellp` inside its own definition works because `compute` runs only after the constant is
    // set.
    if (!allAnswered(hellp.inputs, v)) return { error: '请完成全部 HELLP 清单项。' };
    const verdict = (value: string) => ({ label: 'HELLP', value, unit: '' });
    // Comes before the count, so even three positive results give no HELLP verdict outside
    // pregnancy and the early postpartum period.
    if (v.context === 'other')
      return {
        primary: verdict('Context not met'),
        level: 'info',
        lines: [line('Next', 'Reconsider differential (TTP/HUS/AFLP/sepsis)')],
        interpret:
          'Tennessee HELLP criteria apply in pregnancy/early postpartum preeclampsia-spectrum illness. Outside that context, pursue broader MAHA workup.',
      };
    const pillars = countYes(v.plt, v.ast, v.ldh);
    if (pillars === 0)
      return {
        primary: verdict('Criteria not met'),
        level: 'ok',
        lines: [line('Cue', 'Does not meet Tennessee HELLP labs now')],
        interpret:
          'Tennessee HELLP labs not met. Continue preeclampsia surveillance if clinically indicated; repeat labs if disease evolves.',
      };
    // Zero has been handled above, so this means one or two criteria. Moved before that check, it
    // would also catch zero and turn `ok` into `warn`.
    if (pillars < 3)
      return {
        primary: verdict('Partial / incomplete'),
        level: 'warn',
        lines: [
          line('Positive pillars', `${pillars} / 3`),
          line('Action cue', 'Serial labs + OB review — do not dismiss'),
        ],
        interpret:
          'Partial HELLP (not all three Tennessee criteria) can still progress and cause morbidity. Trend labs, monitor mother/fetus, and involve OB early.',
      };
    return {
      primary: verdict('Complete (Tennessee)'),
      level: 'high',
      lines: [
        line('Criteria met', 'Plt ≤100 + AST ≥70 + LDH ≥600'),
        line('Action cue', 'Maternal-fetal emergency pathway — stabilize, MgSO₄ as indicated, plan delivery per OB'),
      ],
      interpret:
        'All three Tennessee laboratory pillars are present. The Mississippi class uses platelet strata. Partial HELLP (1–2 criteria) still calls for close obstetric critical-care co-management. Exclude mimics (AFLP, TTP, HUS, sepsis).',
    };
  },
  note: `Tennessee HELLP classification. ${ONLY_PHYSICIANS}`,
};

export const HELLP_SYNDROME: readonly ClinicalTool[] = [hellp];
