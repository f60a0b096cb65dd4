import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Sources: the Berlin definition of 2012 for the grades of ARDS (acute lung failure), and this app's acid-base
 * calculators for the compensation, that is, for how far the lungs or kidneys should correct the pH.
 */
const abgInterpret = referenceCard({
  key: 'abg_interpret',
  name: '血气分析解读(六步法)',
  short: '血气解读',
  icon: '🫁',
  group: '检验解读',
  desc: '动脉血气六步法判读:pH→原发紊乱→代偿→阴离子间隙→Δ/Δ→氧合(配套酸碱计算器)。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '解读',
  topics: [
    {
      code: 'steps',
      label: '六步法',
      headline: '六步法：pH → 原发 → 代偿 → AG → Δ/Δ → 氧合',
      rows: [
        [
          '1 看 pH',
          '<7.35 为酸血症，>7.45 为碱血症；pH 正常不排除混合性紊乱。先核对数据是否自洽：[H⁺]（nmol/L）≈ 24 × PaCO₂ ÷ HCO₃⁻',
        ],
        [
          '2 定原发',
          '能解释 pH 方向的改变为原发：HCO₃⁻ 异常（参考 22–26 mmol/L）为代谢性，PaCO₂ 异常（参考 35–45 mmHg）为呼吸性',
        ],
        ['3 看代偿', '实测值偏离预期代偿范围，提示合并另一种紊乱；用「Winter」「代偿预测」计算'],
        ['4 算 AG', 'AG = Na⁺ − Cl⁻ − HCO₃⁻，参考约 8–12 mmol/L；低白蛋白须校正；用「阴离子间隙」计算'],
        ['5 算 Δ/Δ', '仅用于高 AG 代谢性酸中毒，查有无合并的代谢性紊乱；用「Δ/Δ 比」计算'],
        ['6 看氧合', '结合吸入氧浓度判读 PaO₂，分清通气不足与换气障碍；用「P/F」「A-a 梯度」计算'],
      ],
    },
    {
      code: 'primary',
      label: '原发紊乱判读',
      headline: '原发紊乱：代谢性看 HCO₃⁻，呼吸性看 PaCO₂',
      rows: [
        ['代谢性酸中毒', 'pH 低、HCO₃⁻ <22 mmol/L，PaCO₂ 代偿性下降；下一步算 AG 分为高 AG 与正常 AG 两类'],
        [
          '代谢性碱中毒',
          'pH 高、HCO₃⁻ >26 mmol/L，PaCO₂ 代偿性升高；尿氯 <20 mmol/L 多为呕吐、胃液引流或停用利尿剂后（补氯有效），>20 mmol/L 考虑正在用利尿剂或盐皮质激素过多',
        ],
        ['呼吸性酸中毒', 'pH 低、PaCO₂ >45 mmHg；见于慢阻肺、镇静药或阿片过量、神经肌肉病、上气道梗阻'],
        [
          '呼吸性碱中毒',
          'pH 高、PaCO₂ <35 mmHg；见于低氧、疼痛焦虑、脓毒症早期、肺栓塞、肝病、妊娠、水杨酸中毒、机械通气过度',
        ],
      ],
    },
    {
      code: 'comp',
      label: '代偿',
      headline: '预期代偿：偏离即提示混合性紊乱',
      rows: [
        ['代谢性酸中毒', '预期 PaCO₂ = 1.5 × HCO₃⁻ + 8（±2）mmHg；实测更高为合并呼吸性酸中毒，更低为合并呼吸性碱中毒'],
        ['代谢性碱中毒', '预期 PaCO₂ = 0.7 × HCO₃⁻ + 21（±2）mmHg；代偿性升高一般不超过 55 mmHg'],
        [
          '呼吸性紊乱',
          'PaCO₂ 每升高 10 mmHg，HCO₃⁻ 急性升约 1、慢性升约 3.5 mmol/L；每降低 10 mmHg，急性降约 2、慢性降约 4 mmol/L',
        ],
      ],
    },
    {
      code: 'ag',
      label: 'AG 与 Δ/Δ',
      headline: 'AG >12 mmol/L：高 AG 代谢性酸中毒，再看 Δ/Δ',
      rows: [
        ['高 AG', '乳酸酸中毒、酮症酸中毒、尿毒症、毒物（甲醇、乙二醇、水杨酸）；不明原因者加算渗透压间隙'],
        ['正常 AG', '腹泻、肾小管酸中毒、大量输注生理盐水、乙酰唑胺；用「尿阴离子隙」区分肠道与肾脏来源'],
        [
          'Δ/Δ',
          '（AG − 12）÷（24 − HCO₃⁻）：<0.4 单纯正常 AG 酸中毒；0.4–1 高 AG 合并正常 AG 酸中毒；1–2 单纯高 AG 酸中毒；>2 合并代谢性碱中毒或原有 HCO₃⁻ 升高',
        ],
      ],
    },
    {
      code: 'oxy',
      label: '氧合',
      headline: '氧合：PaO₂/FiO₂ ≤300 mmHg 为换气障碍',
      rows: [
        [
          'PaO₂/FiO₂',
          'ARDS 分级（柏林定义 2012，PEEP/CPAP ≥5 cmH₂O）：>200 至 300 轻度，>100 至 200 中度，≤100 mmHg 重度；尚须符合起病时间、双肺浸润与非心源性条件',
        ],
        [
          'A-a 梯度',
          '吸空气时预期约为 年龄 ÷ 4 + 4 mmHg；低氧而梯度正常多为通气不足或吸入氧低，梯度增大为通气血流失调、分流或弥散障碍',
        ],
      ],
    },
  ],
  interpret: `六步法用于有序判读血气，避免漏掉混合性紊乱。各步的计算（代偿、AG、Δ/Δ、A-a 梯度、渗透压）可用「电解质与酸碱」组的工具完成；结论须结合病史、电解质与肾功能。${NOTICE_REFERENCE_ONLY}`,
  note: '动脉血气六步法判读框架,配套酸碱计算器;须结合临床,供执业医师参考。',
});

/** Sources: SSC 2021 for the first and the repeated lactate, Nguyen 2004 for the early clearance. */
const lactateInterpret = referenceCard({
  key: 'lactate_interpret',
  name: '乳酸解读',
  short: '乳酸',
  icon: '🩸',
  group: '检验解读',
  desc: '血乳酸界值、A 型/B 型乳酸酸中毒病因与乳酸清除率(复苏/预后指标)。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '乳酸',
  topics: [
    {
      code: 'levels',
      label: '界值',
      headline: '乳酸 >2 mmol/L 升高，>4 mmol/L 高危',
      rows: [
        ['≤2 mmol/L', '正常范围；临床有低灌注表现时仍须动态复查'],
        ['>2 至 4 mmol/L', '升高：查灌注、氧合与用药；疑似脓毒症者 2–4 h 内复查'],
        ['>4 mmol/L', '重度升高：病死率明显增加，血压正常也可能已有隐匿性低灌注，立即评估并复苏'],
        ['乳酸酸中毒', '通常指乳酸 >5 mmol/L 且 pH <7.35；合并碱中毒时 pH 可不低'],
      ],
    },
    {
      code: 'causes',
      label: '病因(A/B型)',
      headline: '先排除 A 型（低灌注/缺氧），再找 B 型',
      rows: [
        [
          'A 型（组织缺氧）',
          '休克、心力衰竭、心脏骤停、严重低氧血症、重度贫血、一氧化碳中毒、肠系膜或肢体缺血、惊厥与剧烈运动后',
        ],
        [
          'B 型（非缺氧）',
          '肝衰竭、二甲双胍（尤其肾功能下降时）、肾上腺素与 β₂ 激动剂、利奈唑胺、核苷类逆转录酶抑制剂、丙泊酚、维生素 B₁ 缺乏、恶性肿瘤、酒精与氰化物中毒',
        ],
      ],
    },
    {
      code: 'clearance',
      label: '清除/复苏',
      headline: '乳酸清除：6 h 内下降 ≥10% 者预后较好',
      rows: [
        ['计算', '（初始乳酸 − 复查乳酸）÷ 初始乳酸 × 100%；用「乳酸清除」计算'],
        ['复苏目标', '乳酸升高的脓毒症患者以乳酸下降指导复苏（SSC 2021），同时看毛细血管再充盈、尿量与意识'],
        ['不降时', '重查感染灶、出血、心排血量与肠缺血，并排查 B 型病因；乳酸不降不等于容量不足，避免一味补液'],
      ],
    },
  ],
  interpret: `乳酸升高最常见的原因是低灌注（A 型），但灌注改善后仍高者要查 B 型病因。乳酸 >4 mmol/L 为高危标志。静脉血乳酸略高于动脉血，升高时以动脉血复核；标本须立即送检（冰浴或含氟化物管），放置过久会假性升高。${NOTICE_REFERENCE_ONLY}`,
  note: '乳酸界值(>2 升高、>4 重度)、A/B 型病因、清除率作复苏/预后指标;采血及时送检,结合灌注,供执业医师参考。',
});

export const LAB_BLOOD_GASES: readonly ClinicalTool[] = [abgInterpret, lactateInterpret];
