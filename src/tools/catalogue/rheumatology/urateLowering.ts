/*
 * Decides from serum urate and accompanying conditions whether urate-lowering treatment should
 * start, and which target applies. `urateDecision` compares the value with the thresholds;
 * `compute` prepares its arguments, chooses the target and adds the cautions last, because they
 * depend on the decision.
 */
import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, isYes, num } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * A qualifying condition lowers the start threshold from 480 to 420. At 450 the answer is to start
 * with such a condition and to monitor without one; below 420 the condition makes no difference.
 */
function urateDecision(urate: number, isQualifying: boolean): { decision: string; level: ResultLevel } {
  if (urate >= (isQualifying ? 420 : 480)) return { decision: '建议起始 ULT', level: 'warn' };
  return urate >= 420
    ? { decision: '暂不强制 ULT（生活方式+监测）', level: 'info' }
    : { decision: '未达药物起始阈值', level: 'ok' };
}

const goutUlt: ClinicalTool = {
  key: 'gout_ult',
  name: '痛风降尿酸治疗指征与目标',
  short: '痛风降尿酸',
  icon: '🦶',
  ...GUIDELINE_TOOL,
  desc: '按血尿酸水平与合并情况，判断是否起始降尿酸治疗(ULT)并给出目标尿酸值。',
  inputs: [
    number('sua', '血尿酸', { unit: 'µmol/L', placeholder: '如 500' }),
    yesNo('freq2', '痛风发作 ≥2 次/年'),
    ...items(PRESENT_ABSENT, {
      tophi: '痛风石 / 慢性痛风性关节炎 / 影像学关节损害',
      comorb: '肾结石/CKD/高血压/糖尿病/血脂异常/心脑血管病/发病<40岁 任一',
    }),
  ],
  compute(v) {
    const urate = num(v.sua);
    // Only the urate value is required. A question left blank counts as no, so 420 alone leads to
    // monitoring.
    if (!allNumbers(urate)) return { error: '请填写血尿酸(µmol/L)' };
    // Tophi or frequent attacks both qualify for the lower threshold and tighten the target to
    // below 300. Other conditions affect only the threshold: 420 with `comorb` starts treatment
    // with a target below 360.
    const isSevere = isYes(v.tophi) || isYes(v.freq2);
    const { decision, level } = urateDecision(urate, isSevere || isYes(v.comorb));
    const result: CalcSuccess = {
      primary: { label: '降尿酸治疗', value: decision, unit: '' },
      level,
      lines: [
        line('血尿酸', `${urate} µmol/L`),
        line('目标尿酸', `${isSevere ? '<300 µmol/L' : '<360 µmol/L'}（不长期<180）`),
        line('起始阈值', '≥480 即起始；≥420 合并痛风频发/痛风石/肾结石/CKD/代谢心脑血管病/<40岁起始'),
        line('依据', '中国高尿酸血症与痛风诊疗指南2019'),
      ],
      interpret:
        '血尿酸 ≥480 µmol/L，或 ≥420 µmol/L 且合并任一情况（发作 ≥2 次/年、痛风石、肾结石、CKD、高血压、糖尿病、血脂异常、心脑血管病、发病年龄 <40 岁）时起始降尿酸治疗。目标 <360 µmol/L；有痛风石、慢性关节炎或频繁发作者 <300 µmol/L；不宜长期 <180 µmol/L。宜在急性发作完全缓解 2–4 周后起始（已在用药者发作期不停药），起始阶段用小剂量秋水仙碱（按 eGFR 减量，<30 或透析者避免）等预防发作。常用药物为别嘌醇（汉族患者用前检测 HLA-B*5801）、非布司他（心脑血管病者慎用）与苯溴马隆（肾结石或严重肾功能不全者不用）。',
    };
    // The two cautions cannot appear together, since the decision has the level `warn` only from
    // 420 upwards and the second caution stops below 420. A caution also raises the level of the
    // result: 419 with tophi changes from `ok` to `warn`.
    return withCautions(
      result,
      {
        when: level === 'warn',
        text: '急性发作缓解 2–4 周后再起始（已在用者不停）；别嘌醇用前查 HLA-B*5801，阳性者禁用',
      },
      // Below 300 µmol/L the target is reached, so the patient is already being treated and needs no caution.
      {
        when: isSevere && urate >= 300 && urate < 420,
        text: '有痛风石或频繁发作：发作期血尿酸可偏低，缓解 2 周后复查，由专科决定是否用药',
      },
    );
  },
  note: `依据《中国高尿酸血症与痛风诊疗指南(2019)》；用于 ULT 起始与目标判断，${FOR_PHYSICIANS}`,
};

export const URATE_LOWERING: readonly ClinicalTool[] = [goutUlt];
