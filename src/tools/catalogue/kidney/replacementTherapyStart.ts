/*
 * Turns five findings and one question about circulation into advice on starting kidney
 * replacement therapy. One positive finding is enough for the urgent headline and the level
 * 'high'. Instability has no influence on urgency: it only switches the line about the mode of
 * treatment. There is no error path, so with nothing answered 'yes' the tool reports that no
 * urgent indication exists.
 */
import { GUIDELINE_TOOL, items, select, WORDED_ABSENT_PRESENT, WORDED_NO_YES } from '#/tools/kit/fields';
import { NOTICE_GUIDELINE_OUTDATED, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { namesWithAnswer } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The keys must match those of the input items, because the answers are looked up by them. The
 * short names are what the verdict line joins together. They appear in the order of this table:
 * answering yes to tox and k lists k first.
 */
const URGENT_INDICATIONS = {
  k: '难治性高钾',
  acid: '危及生命的酸碱失衡',
  overload: '容量超负荷/肺水肿',
  uremia: '尿毒症/严重氮质血症',
  tox: '可透析中毒',
};

const crrtIndication: ClinicalTool = {
  key: 'crrt_indication',
  name: '肾脏替代治疗启动指征（CRRT/RRT）',
  short: 'CRRT 启动指征',
  icon: '🩺',
  ...GUIDELINE_TOOL,
  desc: '按紧急指征（高钾/酸中毒/容量超负荷/尿毒症/中毒）判断 AKI 患者是否需启动肾脏替代治疗。',
  inputs: [
    ...items(WORDED_ABSENT_PRESENT, {
      k: '难治性高钾（危及生命或快速升高，药物难控）或其他危及生命的电解质失衡',
      acid: '难治性严重代谢性酸中毒，或其他危及生命的酸碱失衡',
      overload: '难治性容量超负荷/肺水肿（利尿剂抵抗）',
      uremia: '尿毒症症状（脑病/心包炎/出血）或严重氮质血症',
      tox: '可透析的毒物/药物中毒（如锂、甲醇、乙二醇、水杨酸）',
    }),
    select('unstable', '血流动力学不稳定（需血管活性药/脑损伤/颅高压）', WORDED_NO_YES),
  ],
  compute(v) {
    const indications = namesWithAnswer('yes', URGENT_INDICATIONS, v);
    // This flag alone drives the headline, the level, the verdict and the next steps, so these
    // four cannot contradict each other.
    const isUrgent = indications.length > 0;

    return {
      primary: { label: 'RRT 启动', value: isUrgent ? '有紧急指征' : '暂无紧急指征', unit: '' },
      level: isUrgent ? 'high' : 'ok',
      lines: [
        line(
          '判定',
          isUrgent
            ? `存在紧急指征：${indications.join('、')} → 启动肾脏替代治疗`
            : '无紧急指征；重症患者不必等到经典的 CKD 阈值，应据容量与代谢趋势及整体病情动态决定早或晚启动（早启动获益的证据不一致）',
        ),
        line(
          '模式选择',
          v.unstable === 'yes'
            ? 'CRRT（连续性，血流动力学不稳/脑损伤/颅高压时优于间歇性血透 IHD，减少血压与颅压波动）'
            : '可选 IHD 或 CRRT（血流动力学稳定者 IHD 亦可；快速纠正高钾时 IHD 更快）',
        ),
        line(
          '处理方向',
          isUrgent
            ? '尽快启动 RRT，同时纠正病因；血流动力学不稳者首选 CRRT，剂量 20–25 mL/kg/h；无禁忌时首选局部枸橼酸抗凝'
            : '继续药物处理（高钾、酸中毒、容量），监测尿量/电解质/酸碱与氮质血症趋势',
        ),
        line(
          '说明',
          '紧急指征（任一即启动）：难治性高钾、严重代谢性酸中毒伴危及生命的酸碱失衡、难治性容量超负荷/肺水肿、尿毒症症状（脑病/心包炎/出血）或严重氮质血症、可透析的中毒。血流动力学不稳、脑损伤或颅高压时 CRRT 优于 IHD；慢性 CKD 的 BUN/肌酐阈值不适用于重症患者',
        ),
        line('依据', 'KDIGO AKI 指南；AKIKI/IDEAL-ICU/STARRT-AKI 等 RRT 时机研究'),
      ],
      interpret: `具备任一紧急指征即启动 RRT：难治性危及生命的电解质失衡、严重代谢性酸中毒伴危及生命的酸碱失衡、难治性容量超负荷/肺水肿、尿毒症症状或严重氮质血症、可透析的中毒。血流动力学不稳或脑损伤者 CRRT 优先于 IHD；无紧急指征时按趋势与整体病情决定时机（早/晚启动的证据不一）。${NOTICE_REFERENCE_ONLY} ${NOTICE_GUIDELINE_OUTDATED('KDIGO AKI 2012')}`,
    };
  },
  note: '依据 KDIGO 与 RRT 时机研究；紧急指征任一即启动，不稳者 CRRT 优先，供执业医师参考。',
};

export const REPLACEMENT_THERAPY_START: readonly ClinicalTool[] = [crrtIndication];
