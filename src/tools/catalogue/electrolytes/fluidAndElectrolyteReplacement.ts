import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const electrolyteReplace = referenceCard({
  key: 'electrolyte_replace',
  name: '电解质补充剂量参考',
  short: '电解质补充',
  icon: '🧂',
  group: '用药安全',
  desc: '低钾/低镁/低钙/低磷的补充剂量、途径与速率限制要点(钠/自由水缺失见电解质与酸碱组)。',
  ask: ['ion', '电解质'],
  missing: '请选择电解质',
  primary: '补充要点',
  topics: [
    {
      code: 'k',
      label: '低钾',
      headline: '低钾：重度或有症状者静脉（外周 ≤10 mmol/h），其余口服',
      rows: [
        ['口服', '无症状且能进食者 40–100 mmol/日，分次服（氯化钾 1 g ≈13.4 mmol）'],
        [
          '静脉',
          '<2.5 mmol/L、有症状或心电图改变、不能口服时：外周浓度 ≤40 mmol/L、速率 ≤10 mmol/h；中心静脉 ≤20 mmol/h，危及生命时最快 40 mmol/h，持续心电监护；严禁静脉推注',
        ],
        ['监测', '肾功能不全或少尿者减量；静脉补钾每 2–4 h 复查；同时查并补镁', 'ban'],
      ],
      source: '成人 ICU 电解质紊乱治疗综述（Am J Health Syst Pharm 2005）；补钾指南（Arch Intern Med 2000）',
    },
    {
      code: 'mg',
      label: '低镁',
      headline: '低镁：硫酸镁静脉，非紧急 ≤1 g/h',
      rows: [
        ['紧急', '尖端扭转、惊厥：硫酸镁 1–2 g 稀释后 5–15 min 静脉给药（无脉者稀释后推注）；子痫另按产科方案'],
        ['非紧急', '血镁 0.4–0.6 mmol/L 给 1–4 g，<0.4 mmol/L 给 4–8 g，速率 ≤1 g/h；分数日补足（硫酸镁 1 g ≈4 mmol）'],
        ['监测', '肾功能不全者减半；查膝反射、呼吸与血压，过量用钙剂拮抗', 'ban'],
      ],
      source: '成人 ICU 电解质紊乱治疗综述（Am J Health Syst Pharm 2005）；AHA 高级心脏生命支持指南 2020',
    },
    {
      code: 'ca',
      label: '低钙',
      headline: '低钙：有症状者葡萄糖酸钙 1–2 g 缓慢静脉给药',
      rows: [
        [
          '紧急',
          '手足搐搦、惊厥、QT 延长，或校正钙 <1.9 mmol/L：10% 葡萄糖酸钙 10–20 mL 加 5% 葡萄糖 50–100 mL，10 min 输入，心电监护',
        ],
        [
          '维持',
          '10% 葡萄糖酸钙 100 mL 加入生理盐水或 5% 葡萄糖 1 L，50–100 mL/h，按血钙调整；同时开始口服钙与维生素 D',
        ],
        ['注意', '先补镁；不与碳酸氢盐、磷酸盐同管；用洋地黄者更慢；外渗可致组织坏死'],
      ],
      source: '英国内分泌学会急性低钙血症急诊指导 2016',
    },
    {
      code: 'phos',
      label: '低磷',
      headline: '低磷：重度或有症状者静脉补磷，≤7.5 mmol/h',
      rows: [
        ['口服', '轻中度且能进食者首选，磷酸盐分次口服；腹泻为常见不良反应'],
        [
          '静脉',
          '按血磷给磷：0.74–0.87 mmol/L 给 0.08–0.16 mmol/kg，0.48–0.73 给 0.16–0.32 mmol/kg，<0.48 给 0.32–0.64 mmol/kg；输注 4–6 h 或更久',
        ],
        ['监测', '速率 ≤7.5 mmol/h；肾功能不全减半；输后 2–4 h 复查磷、钙、钾，警惕低钙；不与钙剂同管'],
      ],
      source: '成人 ICU 电解质紊乱治疗综述（Am J Health Syst Pharm 2005）',
    },
  ],
  interpret: topic =>
    `依据：${topic.source}。速率与浓度为安全上限，须按本院方案并在监测下使用：静脉补钾过快或过浓可致心律失常，葡萄糖酸钙与磷酸盐须缓慢输注并监测。低镁常与低钾、低钙并存，应先行纠正。钠与自由水缺失请用「电解质与酸碱」组计算（钠缺失、自由水缺失、Adrogué–Madias）。${NOTICE_REFERENCE_ONLY}`,
  note: '低钾/镁/钙/磷补充剂量、途径与速率上限要点；钠/自由水见电解质与酸碱组，速率以本院方案为准，供执业医师参考。',
});

const fluidRate = referenceCard({
  key: 'fluid_rate',
  name: '补液：复苏与速率参考',
  short: '补液速率',
  icon: '💧',
  group: '用药安全',
  desc: '复苏补液量、维持液(指向计算器)、液体选择与速率安全要点(维持量 4-2-1 见专用工具)。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'resus',
      label: '复苏补液',
      headline: '小量快推、反复评估；脓毒症 3 h 内 30 mL/kg',
      rows: [
        ['成人推注', '晶体液 500 mL，<15 min 输入；心衰、肾衰者用 250 mL；每次推注后重新评估'],
        ['脓毒症', '低灌注或休克者前 3 h 至少 30 mL/kg 晶体液，其后按动态指标决定'],
        ['儿童脓毒症', '每次 10–20 mL/kg，有重症监护条件者首小时可至 40–60 mL/kg；出现肝大、啰音即停'],
        ['失血性休克', '限制晶体液，尽早输血与止血；无颅脑损伤者止血前收缩压维持 80–90 mmHg'],
      ],
      source: 'NICE 成人静脉补液指南 2013；SSC 成人指南 2021、儿童指南 2020；欧洲创伤大出血指南 2023',
    },
    {
      code: 'maint',
      label: '维持液',
      headline: '维持量用「维持补液量（Holliday-Segar）」计算',
      rows: [
        ['成人', '水 25–30 mL/kg/日，钠、钾、氯各约 1 mmol/kg/日，葡萄糖 50–100 g/日'],
        ['儿童', '量按 4-2-1 法；28 日龄至 18 岁用等张含糖液，按需加钾，防医源性低钠'],
        ['扣减', '计入口服、药物溶媒与营养液；心衰、肾衰、抗利尿激素升高者减量'],
      ],
      source: 'NICE 成人静脉补液指南 2013；AAP 儿童维持液指南 2018',
    },
    {
      code: 'choice',
      label: '液体选择',
      headline: '首选平衡晶体液，避免羟乙基淀粉',
      rows: [
        ['平衡晶体液', '多数复苏首选；大量生理盐水可致高氯性酸中毒'],
        ['生理盐水', '适用于颅脑损伤、低氯性碱中毒；低渗液与葡萄糖液不用于复苏'],
        ['胶体', '脓毒症已用大量晶体液者可加白蛋白；不用羟乙基淀粉，不建议用明胶'],
      ],
      source: 'SSC 成人脓毒症指南 2021',
    },
    {
      code: 'safety',
      label: '速率与监测',
      headline: '有容量反应性才继续补，防过负荷',
      rows: [
        ['容量反应性', '被动抬腿或小量推注后心排量增加 ≥10% 为有反应；无反应者停止推注，考虑升压药'],
        ['过负荷', '呼吸急促、氧合下降、啰音、颈静脉怒张：停止补液并重新评估；每日核对出入量与体重'],
        ['血钠变化', '慢性低钠血症首个 24 h 上升 ≤10 mmol/L，其后每 24 h ≤8 mmol/L；渗透性脱髓鞘高危者更慢'],
      ],
      source: '被动抬腿试验荟萃分析（Intensive Care Med 2016）；欧洲低钠血症诊疗指南 2014',
    },
  ],
  interpret: topic =>
    `依据：${topic.source}。补液须按血流动力学与容量反应性个体化，避免过负荷；维持量请用 4-2-1 维持补液工具计算，并以本院方案为准。${NOTICE_REFERENCE_ONLY}`,
  note: '复苏补液/液体选择/速率安全要点；维持量 4-2-1 见专用计算器，按容量反应性个体化，供执业医师参考。',
});

export const FLUID_AND_ELECTROLYTE_REPLACEMENT: readonly ClinicalTool[] = [electrolyteReplace, fluidRate];
