import { items, NO_YES, numberedAnswers, select } from '#/tools/kit/fields';
import { allAnswered, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const DEFINITION = [
  ...items(NO_YES, {
    age_ok: '婴儿 <1 岁',
    brief: '事件短暂（<1 分钟，通常 <20–30 秒）',
    resolved: '已缓解，回到基线状态',
    feat: '≥1 项表现：发绀或苍白；呼吸消失/减弱/不规则；肌张力明显改变；反应性改变',
  }),
  select('unexplained', '充分病史与查体后仍无法解释', numberedAnswers(['可解释 / 有其他诊断', '无法解释'])),
];
const LOW_RISK = items(NO_YES, {
  lr_age: '低危：日龄 >60 天',
  lr_ga: '低危：胎龄 ≥32 周且矫正胎龄 ≥45 周',
  lr_first: '低危：首次发作（无既往、无成簇）',
  lr_cpr: '低危：未经专业医护人员心肺复苏',
  lr_hx: '低危：无可疑病史（如同胞不明原因死亡、可疑虐待、心律失常家族史）',
  lr_exam: '低危：查体无可疑发现',
});
const BRUE_INPUTS = [...DEFINITION, ...LOW_RISK];

const brue: ClinicalTool = {
  key: 'brue',
  name: 'BRUE 短暂已缓解未解释事件',
  short: 'BRUE',
  icon: '👶',
  group: '急诊',
  desc: 'AAP 2016 BRUE 定义清单 + 低危标准（<1 岁婴儿）。',
  inputs: BRUE_INPUTS,
  compute(v) {
    if (!allAnswered(BRUE_INPUTS, v)) return { error: '请完成全部 BRUE 项目。' };
    if (!DEFINITION.every(({ key }) => isYes(v[key])))
      return {
        primary: { label: 'BRUE', value: '不符合 BRUE 定义', unit: '' },
        level: 'info',
        lines: [],
        interpret:
          '持续 ≥1 分钟或未恢复基线者不是低危：立即监护并查因。AAP 2016：BRUE 需 <1 岁、短暂且已缓解、具规定表现、病史查体后无法解释；不满足时不标记为 BRUE。',
      };

    const isLowRisk = LOW_RISK.every(({ key }) => isYes(v[key]));
    const verdict = isLowRisk ? '低危 BRUE' : '非低危 BRUE';

    return {
      primary: { label: 'BRUE', value: verdict, unit: '' },
      level: isLowRisk ? 'ok' : 'high',
      lines: [line('定义', '满足'), line('风险层', verdict)],
      interpret: isLowRisk
        ? '满足 AAP 2016 低危标准；与照护者共同决策并安排随访。'
        : '满足 BRUE 定义但至少 1 项低危标准不满足；需考虑虐待、心律失常、感染等。',
    };
  },
  note: '2016（AAP BRUE 临床实践指南）。',
};

export const UNEXPLAINED_INFANT_EVENTS: readonly ClinicalTool[] = [brue];
