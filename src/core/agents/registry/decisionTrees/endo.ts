/*
 * Holds the endocrinology agent's decision trees as plain data: one for very high blood sugar, one
 * for choosing drugs in type 2 diabetes. Their `answers` patterns are tuned to each other, so that
 * a question about an acute crisis fits the first tree and is kept out of the second.
 */
import type { SpecialtyPaths } from '#/core/agents/registry/types';

/**
 * The glucose part of the first pattern starts at 14: "血糖 28.6" matches through its first two
 * digits, while "血糖 13.9" and "血糖 9.5" do not. DKA, HHS, 酮症 and 高渗 stand in both patterns, as a
 * match in the first and an exclusion in the second, so change them together. The last step of the
 * first tree sends a worsening patient back to the two before it, so the order of the steps
 * matters.
 */
export const endo: SpecialtyPaths = {
  id: 'endo',
  tabPath: '内分泌路径',
  tabScore: '床旁算分',
  trees: [
    {
      key: 'hyper',
      title: '高血糖：先分成 DKA、HHS 或两者都不是',
      source: '2024 ADA/EASD 高血糖急症共识；中国高血糖危象专家共识',
      answers: /DKA|HHS|酮症|高渗|高血糖|血酮|血糖\s*(?:1[4-9]|[2-9]\d)/,
      imaging: '',
      layers: [
        {
          name: 'DKA',
          rule: '血糖 ≥11.1 mmol/L 或已有糖尿病；血酮 ≥3.0 mmol/L 或尿酮 ≥2+；pH <7.3 和（或）HCO₃⁻ <18 mmol/L',
          advice:
            '等渗晶体液最初 2–4 小时 500–1000 mL/h，心肾功能差的减慢；血钾 <3.5 mmol/L 先补钾，达到后再用胰岛素 0.1 U/kg/h；血糖 <13.9 mmol/L（用 SGLT2 抑制剂者可一开始就是）同时输 5–10% 葡萄糖，胰岛素不停',
        },
        {
          name: 'HHS',
          rule: '血糖 ≥33.3 mmol/L，有效渗透压 >300 mOsm/kg，血酮 <3.0 mmol/L，pH ≥7.3 且 HCO₃⁻ ≥15 mmol/L',
          advice:
            '先补液，渗透压每小时下降控制在 3–8 mOsm/kg；补液后再用胰岛素 0.05 U/kg/h，同样先看血钾；两组标准都符合的是混合型，胰岛素按 DKA 给，渗透压仍要慢降',
        },
        {
          name: '都不是',
          rule: '血糖高，但不符合以上两组标准',
          advice: '找感染、停药、激素等诱因，补水并调整降糖方案；复查血糖和血酮，变差就回到前两层',
        },
      ],
    },
    {
      key: 't2',
      title: '2 型糖尿病用药：先看心肾，再看糖化',
      source: '中国 2 型糖尿病防治指南（2024）；ADA Standards of Care',
      answers:
        /^(?!.*(?:DKA|HHS|酮症|高渗|低血糖|昏迷|1 ?型|妊娠|糖尿病足|围手?术|酸中毒)).*(?:糖尿病.*(?:药|加|选|目标|起始)|糖化|H[Bb]A1c|二甲双胍|降糖药|SGLT|GLP)/,
      imaging: '',
      layers: [
        {
          name: '心衰或 CKD',
          rule: '有心力衰竭，或 eGFR <60 mL/min/1.73 m²、尿白蛋白/肌酐比 ≥30 mg/g',
          advice:
            '不论糖化高低，优先加有获益证据的 SGLT2 抑制剂（eGFR ≥20 可起始）；CKD 也可选有证据的 GLP-1 受体激动剂',
        },
        {
          name: '动脉粥样硬化或肥胖',
          rule: '有动脉粥样硬化性心血管病或其高危因素，或 BMI ≥28 kg/m²',
          advice: '心血管病优先有获益证据的 GLP-1 受体激动剂或 SGLT2 抑制剂；肥胖优先减重作用强的 GLP-1 类药物',
        },
        {
          name: '没有这些情况',
          rule: '没有心衰、CKD、肥胖，也没有动脉粥样硬化性心血管病及其高危因素',
          advice: '生活方式加二甲双胍起步；多数成人糖化目标 <7%，3 个月不达标就联合用药，按低血糖风险、体重和费用选',
        },
      ],
    },
  ],
};
