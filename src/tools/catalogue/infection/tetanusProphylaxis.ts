/*
 * Decides from the wound type and the vaccination history whether a patient gets tetanus vaccine,
 * immunoglobulin (TIG), both or neither. compute first refuses incomplete answers and then makes
 * two separate decisions: needsVaccine reads history and wound, while the TIG rule also reads the
 * immune status. Both flags then shape the headline, the level and the advice lines.
 */
import { GUIDELINE_TOOL, NO_YES, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** `history` is the code of an answer, such as "ge3_lt5": at least 3 doses, the last one less than 5 years ago. */
function needsVaccine(history: string | undefined, isDirty: boolean): boolean {
  if (history === 'ge3_lt5') return false;
  // From 5 to 10 years after the last dose, the wound decides. "unknown" and "ge3_gt10" call for
  // vaccine with either wound, and so would undefined, which is why compute rejects a missing
  // history beforehand.
  return history === 'ge3_5to10' ? isDirty : true;
}

const tetanusProphylaxis: ClinicalTool = {
  key: 'tetanus_prophylaxis',
  name: '破伤风预防（伤口处理）',
  short: '破伤风预防',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '按伤口类型与破伤风免疫史，判断是否需要疫苗与破伤风免疫球蛋白（TIG）。',
  inputs: [
    select('wound', '伤口类型', [
      ['clean', '清洁小伤口'],
      ['dirty', '污染或较大伤口（穿刺/土壤粪便污染/失活组织/烧伤/挤压/咬伤）'],
    ]),
    select('history', '破伤风免疫史', [
      ['unknown', '不详或<3 剂'],
      ['ge3_lt5', '≥3 剂且距末次<5 年'],
      ['ge3_5to10', '≥3 剂且距末次 5–10 年'],
      ['ge3_gt10', '≥3 剂且距末次>10 年'],
    ]),
    select('immuno', 'HIV 或严重免疫缺陷', NO_YES),
  ],
  compute(v) {
    if (isAnyMissing(v.wound, v.history)) return { error: '请选择伤口类型与免疫史' };
    const isDirty = v.wound === 'dirty';
    const givesVaccine = needsVaccine(v.history, isDirty);
    // A clean wound rules out TIG even with immune deficiency. A dirty one with "ge3_lt5" and
    // immune deficiency gives TIG without vaccine.
    const givesGlobulin = isDirty && (v.history === 'unknown' || isYes(v.immuno));
    // TIG is tested first for the level, so vaccine plus TIG gives 'warn', not 'info'.
    return {
      primary: {
        label: '处置',
        value: `${givesVaccine ? '接种疫苗' : '无需疫苗'}${givesGlobulin ? ' + TIG' : ''}`,
        unit: '',
      },
      level: givesGlobulin ? 'warn' : givesVaccine ? 'info' : 'ok',
      lines: [
        line(
          '疫苗',
          givesVaccine
            ? '接种含破伤风类毒素疫苗（Td/Tdap；未接种过 Tdap 者优先 Tdap，妊娠用 Tdap；<7 岁用 DTaP）'
            : '无需接种破伤风疫苗',
        ),
        line(
          'TIG',
          givesGlobulin
            ? '注射破伤风免疫球蛋白 TIG（与疫苗用不同注射器、不同部位）'
            : '无需 TIG（清洁小伤口从不需要 TIG）',
        ),
        line(
          '伤口处理',
          '彻底清创与冲洗，清除失活组织与异物；TIG 只能中和游离毒素，对已结合于神经末梢的毒素无效，有指征时应尽早给予',
        ),
        line('备注', '抗生素不能替代免疫预防；未完成基础免疫者此后应补足 3 剂（0、1–2、6–12 个月）'),
        line('依据', 'CDC/ACIP 破伤风伤口处理预防指南'),
      ],
      interpret: `破伤风预防取决于伤口类型与免疫史：清洁小伤口仅在免疫史不详、不全或距末次接种 >10 年时接种疫苗，从不需要 TIG；污染或较大伤口在免疫史不详或不全时给疫苗 + TIG，距末次接种 >5 年时加强一剂；HIV 感染或严重免疫缺陷者的污染伤口，无论免疫史均给 TIG。TIG【待更新】与疫苗分部位。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据 CDC/ACIP 破伤风伤口处理预防指南；用于疫苗与 TIG 决策，${FOR_PHYSICIANS}`,
};

export const TETANUS_PROPHYLAXIS: readonly ClinicalTool[] = [tetanusProphylaxis];
