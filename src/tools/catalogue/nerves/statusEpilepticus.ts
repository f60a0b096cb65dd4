/*
 * Shows the treatment step for the chosen stage of convulsive status epilepticus, together with
 * advice that is the same for every stage. The compute method looks the stage up in STAGES, takes
 * the step as the main value, and picks the drug text by stage and venous access. No score is
 * calculated.
 */
import { GUIDELINE_TOOL, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { lookUp } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The keys must equal the codes of the stage select, since compute looks entries up by them. Only
 * a stage whose drugs change without venous access has the optional text.
 */
const STAGES: Record<string, { step: string; drugs: string; withoutAccess?: string }> = {
  early: {
    step: '一线：苯二氮䓬',
    drugs: '静脉苯二氮䓬：劳拉西泮或地西泮静推；5 分钟未止可重复 1 次',
    withoutAccess: '无静脉通路：肌注咪达唑仑，或经鼻/颊咪达唑仑；建立通路后转静脉给药',
  },
  second: {
    step: '二线：静脉抗癫痫药',
    drugs:
      '静脉抗癫痫药（择一，足量负荷）：丙戊酸钠，或左乙拉西坦，或（磷）苯妥英；研究显示三者疗效相当（ESETT）。肝病、线粒体病或尿素循环障碍者禁用丙戊酸；妊娠或可能妊娠者避免用，首选左乙拉西坦',
  },
  refractory: {
    step: '三线：麻醉药 + ICU',
    drugs:
      '难治性癫痫持续状态：转入 ICU，气管插管与机械通气；持续静脉输注麻醉药（咪达唑仑、丙泊酚、硫喷妥钠或戊巴比妥），持续脑电监测，以发作控制或爆发-抑制为目标；儿童禁用丙泊酚长时间输注；积极查找并治疗病因',
  },
};

const statusEpilepticus: ClinicalTool = {
  key: 'status_epilepticus',
  name: '惊厥性癫痫持续状态分级处理',
  short: '癫痫持续状态',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按时间阶段给出惊厥性癫痫持续状态的一线、二线与难治性处理及全程要点。',
  inputs: [
    select('stage', '当前阶段', [
      ['early', '5–20 min（一线）'],
      ['second', '20–40 min（二线）'],
      ['refractory', '>40 min / 两线无效（难治）'],
    ]),
    select('iv', '静脉通路', PRESENT_ABSENT),
  ],
  compute(v) {
    const stage = lookUp(STAGES, v.stage);
    // Only the stage is required. An unanswered venous access does not stop the result.
    if (!stage) return { error: '请选择当前阶段' };
    // The text for absent access is used only if the answer is "0" and the stage has such a text.
    // Otherwise the expression falls through to the standard drugs, so "second" with "0" still
    // shows the intravenous drugs, and so does "early" with no answer about access. The level is
    // "high" at each stage.
    return {
      primary: { label: '当前处置', value: stage.step, unit: '' },
      level: 'high',
      lines: [
        line('用药', (v.iv === '0' && stage.withoutAccess) || stage.drugs),
        line(
          '全程',
          '全程维持气道、呼吸与循环，心电与血氧监测；测血糖，低血糖者：成人 50% 葡萄糖 + 硫胺素，儿童 10% 葡萄糖 5–10 mL/kg（同儿童急救剂量卡）；查找并处理诱因（停药、感染、电解质紊乱、中毒等）',
        ),
        line('例外', '妊娠 20 周后至产后不能肯定是癫痫者先按子痫处理，首选硫酸镁；新生儿首选苯巴比妥'),
        line(
          '时间轴',
          '惊厥持续 >5 min 即按癫痫持续状态处理；5–20 min 一线，20–40 min 二线，>40 min 或两线无效为难治性；控制越早，预后越好',
        ),
        line('依据', '惊厥性癫痫持续状态治疗专家共识 / ILAE·NCS 指南 / ESETT'),
      ],
      interpret: `惊厥性癫痫持续状态是急症，发作超过 5 min 即开始治疗。一线用足量苯二氮䓬（静脉劳拉西泮或地西泮，或肌注咪达唑仑），可重复 1 次；继以二线静脉抗癫痫药（丙戊酸、左乙拉西坦或磷苯妥英，疗效相当）；>40 min 或两线无效为难治性，需持续输注麻醉药、气管插管、持续脑电监测并入 ICU。全程纠正低血糖并查找诱因。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR} 指南推荐：初始治疗用肌注咪达唑仑、静脉劳拉西泮或静脉地西泮（Level A）；无静脉通路的成人首选肌注咪达唑仑（Level A）；二线药中磷苯妥英优先于苯妥英（Level A）（AES 2016）。`,
    };
  },
  note: `依据《惊厥性癫痫持续状态治疗专家共识》与 ILAE/NCS 指南、ESETT；用于分级处理方向，${FOR_PHYSICIANS}`,
};

export const STATUS_EPILEPTICUS: readonly ClinicalTool[] = [statusEpilepticus];
