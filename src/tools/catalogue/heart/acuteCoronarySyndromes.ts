/*
 * Seven tools for acute coronary syndromes are defined here and exported as one list. Four add up
 * points, two show fixed text for a chosen answer, and one picks treatment directions from the
 * type of infarction. In the scores, a band turns the total into a level and a text, and some then
 * add cautions for findings that are serious even when the total is low. The treatment tool sends
 * its answers to one of two strategy functions that return the same set of fields, from which it
 * builds a single result.
 */
import { GUIDELINE_TOOL, scoredAnswers, select, visibleIf, yesAdds, yesNo } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  NOTICE_DOSING_PAIR,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { OFFICIAL_CALCULATORS, USE_OFFICIAL_CALCULATOR } from '#/tools/kit/officialCalculators';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, isAnyMissing, isYes, lookUp, pointsOf, sumYesPoints } from '#/tools/kit/read';
import { cautionLineIf, line, withCautions } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { ischaemicEcg, raisedTroponin } from './heartScoreCautions';

/**
 * Five answers worth 0–2 each give a total of 0–10, and the codes are the points. All five are
 * needed, because a missing one would make the total look lower than it is.
 */
const heart = pointScore({
  key: 'heart',
  name: 'HEART 评分（胸痛）',
  short: 'HEART',
  icon: '❤️',
  group: '胸痛与冠脉评估',
  desc: '急诊胸痛患者主要心血管不良事件(MACE)风险分层。',
  inputs: [
    select('h', '病史可疑程度', [
      ['0', '0 轻度可疑'],
      ['1', '1 中度可疑'],
      ['2', '2 高度可疑'],
    ]),
    select('e', '心电图', [
      ['0', '0 正常'],
      ['1', '1 非特异性复极异常'],
      ['2', '2 显著 ST 段偏移（压低或抬高）'],
    ]),
    select('a', '年龄', [
      ['0', '0 <45 岁'],
      ['1', '1 45–64 岁'],
      ['2', '2 ≥65 岁'],
    ]),
    select('rf', '危险因素', [
      ['0', '0 无'],
      ['1', '1 有 1–2 个'],
      ['2', '2 ≥3 个或已知动脉粥样硬化'],
    ]),
    select('t', '肌钙蛋白', [
      ['0', '0 正常'],
      ['1', '1 1–3 倍正常上限'],
      ['2', '2 >3 倍正常上限'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'HEART 评分',
  bands: [
    { from: 7, level: 'high', text: '高危（7–10；研究显示 72.7%）' },
    { from: 4, level: 'warn', text: '中危（4–6；研究显示 20.3%）' },
    { from: -Infinity, level: 'ok', text: '低危（0–3；研究显示 6 周 MACE 2.5%）' },
  ],
  // Troponin and ECG get their own check because either can be clearly abnormal in a low total.
  // With t=2 and the rest 0 the total is 2, in the 'ok' band, yet the tests expect 'warn' and a
  // caution.
  cautions: (score, _, v) => [raisedTroponin(score, v.t), ischaemicEcg(score, v.e)],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret: `研究显示 6 周 MACE：0–3 分 2.5%、4–6 分 20.3%、≥7 分 72.7%（Six 2008，PMID 18665203，120 例）。0–3 分处理建议【待更新】；4–6 分中危需观察/进一步检查；7–10 分高危。应结合系列肌钙蛋白与临床动态评估。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；不替代系列检测与动态评估。',
});

const timi = pointScore({
  key: 'timi',
  name: 'TIMI 评分（UA/NSTEMI）',
  short: 'TIMI',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '不稳定心绞痛/非 ST 抬高心梗的 14 天不良事件风险。',
  inputs: [
    select('age', '年龄 ≥ 65 岁', yesAdds(1)),
    select('rf', '≥3 个冠心病危险因素', yesAdds(1)),
    select('cad', '已知冠脉狭窄 ≥50%', yesAdds(1)),
    select('asa', '近 7 天用过阿司匹林', yesAdds(1)),
    select('angina', '近 24h ≥2 次心绞痛', yesAdds(1)),
    select('st', 'ST 段偏移 ≥0.5mm', yesAdds(1)),
    select('marker', '心肌标志物升高', yesAdds(1)),
  ],
  missing: '请完成全部 7 项',
  primary: 'TIMI 评分',
  bands: [
    { from: 5, level: 'high', text: '高危（5–7）' },
    { from: 3, level: 'warn', text: '中危（3–4）' },
    { from: -Infinity, level: 'ok', text: '低危（0–2）' },
  ],
  // The caution is limited to totals up to 2, since from 3 the band is already 'warn' or 'high'.
  // With st=1 alone the total is 1 and the level rises to 'warn', but the line below still shows
  // the text of the low band. Two points from age and risk factors bring no caution.
  cautions: (score, _, v) => [
    {
      when: score <= 2 && (isYes(v.st) || isYes(v.marker)),
      text: '心肌标志物升高或 ST 段偏移本身即高危特征：即使总分 ≤2 也不按低危处理',
    },
  ],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret: `评分越高，14 天内死亡/心梗/需血运重建的复合风险越高。用于 UA/NSTEMI 危险分层，需结合临床综合判断。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；治疗策略依指南与个体情况。',
});

/**
 * The class is looked up, not scored. The risk words are relative, so no percentage is given, and
 * classes 3 and 4 share the level 'high' but not the wording.
 */
const killip = topicCard({
  key: 'killip',
  name: 'Killip 分级（急性心梗）',
  short: 'Killip',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '急性心肌梗死时心功能分级，与院内死亡风险相关。',
  ask: ['c', '心功能分级'],
  missing: '请选择心功能分级',
  primary: 'Killip 分级',
  topics: [
    {
      code: '1',
      label: 'I 级：无心衰体征',
      headline: 'I 级',
      level: 'ok',
      rows: [['院内死亡风险（相对）', '较低']],
    },
    {
      code: '2',
      label: 'II 级：肺底湿啰音/S₃/颈静脉压升高',
      headline: 'II 级',
      level: 'warn',
      rows: [['院内死亡风险（相对）', '中等']],
    },
    {
      code: '3',
      label: 'III 级：急性肺水肿',
      headline: 'III 级',
      level: 'high',
      rows: [['院内死亡风险（相对）', '高']],
    },
    {
      code: '4',
      label: 'IV 级：心源性休克',
      headline: 'IV 级',
      level: 'high',
      rows: [['院内死亡风险（相对）', '很高']],
    },
  ],
  interpret: `Killip 分级越高、急性心梗院内死亡率越高（III/IV 级显著升高）。用于早期危险分层，需结合再灌注治疗与血流动力学支持综合处理。 ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '供执业医师参考；处理需结合再灌注与支持治疗。',
});

/** The mortality in per cent for each score. The last number is also used for higher scores. */
const STEMI_MORTALITY = [0.8, 1.6, 2.2, 4.4, 7.3, 12.4, 16.1, 23.4, 26.8, 35.9];

/**
 * The codes are the points, which is why they jump from 0 to 2. The list is a constant because
 * compute needs it again to check and score the answer.
 */
const STEMI_AGE = select('age', '年龄', [
  ['0', '<65 岁'],
  ['2', '65–74 岁'],
  ['3', '≥75 岁'],
]);

const timiStemi: ClinicalTool = {
  key: 'timi_stemi',
  name: 'TIMI 风险评分（STEMI）',
  short: 'TIMI-STEMI',
  icon: '💔',
  ...GUIDELINE_TOOL,
  desc: 'ST 段抬高型心梗（STEMI）就诊时床旁估计 30 天死亡风险，8 项变量、0–14 分。',
  inputs: [
    STEMI_AGE,
    yesNo('risk', '糖尿病 / 高血压 / 心绞痛史（任一）'),
    yesNo('sbp', '收缩压 <100 mmHg'),
    yesNo('hr', '心率 >100 bpm'),
    yesNo('killip', 'Killip II–IV 级'),
    yesNo('wt', '体重 <67 kg'),
    yesNo('ant', '前壁 ST 抬高或 LBBB'),
    yesNo('time', '发病到治疗 >4 小时'),
  ],
  // The age is the one required answer. Yes/no items left open add nothing, so age=2 alone gives 2
  // points and 2.2%.
  compute(v) {
    if (!chosen(STEMI_AGE, v)) return { error: '请选择年龄段' };

    // The weights must use the same keys as the inputs above, or an answer would not be counted.
    // They add up to 11, and with 3 for the highest age group the maximum is 14.
    const score =
      pointsOf(STEMI_AGE, v) + sumYesPoints({ risk: 1, sbp: 3, hr: 2, killip: 2, wt: 1, ant: 1, time: 1 }, v);
    // The table ends at index 9, so totals of 9–14 all read the last entry, 35.9. Without the
    // limit a total of 10 would read past the end, and the non-null assertion would hide that from
    // the compiler.
    const mortality = STEMI_MORTALITY[Math.min(score, STEMI_MORTALITY.length - 1)]!;

    const result: CalcSuccess = {
      primary: { label: 'TIMI-STEMI 评分', value: score, unit: '分' },
      level: score >= 5 ? 'high' : score >= 3 ? 'warn' : 'ok',
      lines: [line('30 天死亡(约)', `${fixed(mortality, 1)}%`), line('范围', '0–14')],
      interpret:
        '30 天死亡率随分值上升：0≈0.8%、3≈4.4%、5≈12.4%、8≈26.8%、>8≈35.9%。无论评分高低，STEMI 都应优先再灌注（PCI/溶栓），风险分层用于后续监护与决策。',
    };
    // Killip II–IV alone adds 2 points, which is still 'ok' by the thresholds above. The caution
    // lifts it to 'warn', so heart failure or shock is not shown as low risk.
    return withCautions(result, { when: isYes(v.killip), text: 'Killip II–IV 级：已有心衰或休克，不按低危处理' });
  },
  note: '供执业医师参考；不应据此延误再灌注。',
};

/**
 * The keys match the codes of the risk input. A code added there without an entry here would fall
 * back to the general text about risk groups.
 */
const INVASIVE_TIMING: Record<string, string> = {
  vhigh: '紧急介入',
  high: '早期介入',
  mid: '侵入策略',
  low: '选择性介入或先无创评估',
};

function stemiReperfusion(v: ToolValues): string {
  // This check comes first because timely PCI is preferred whatever the onset. It also means that
  // the onset is not looked at here, so the late-onset remark for PCI patients is added later, in
  // compute.
  if (isYes(v.pci)) return '直接 PCI（首选；尽量缩短 FMC 至导丝通过时间）';
  if (v.onset === 'le12')
    return '不能及时 PCI：静脉溶栓（阿替普酶/替奈普酶等），溶栓后尽早转运行 PCI；有溶栓禁忌者直接转运行 PCI';
  if (v.onset === 'h12_24')
    return '发病 12–24h 仍有缺血、心衰、恶性心律失常或血流动力学不稳：转运行直接 PCI；稳定者也可考虑常规 PCI';
  // This text starts with the patients who need revascularisation however late they come, so that
  // a late onset is not read as a reason to do nothing.
  if (v.onset === 'gt24')
    return '发病>24h 有心源性休克、仍有缺血或恶性心律失常：不论发病多久，优先血运重建；稳定者 48h 内可考虑常规 PCI，更晚不常规做';
  // If the onset is missing, the text must not say that reperfusion is too late.
  return '请选择能否直接 PCI 与发病时间：能及时 PCI 者首选 PCI，否则发病 12h 内无禁忌者静脉溶栓';
}

/**
 * Both strategy functions return the same keys, so compute can unpack either result without
 * knowing which it got. The const assertion keeps the level a literal, which the result type
 * needs, and not a general string.
 */
function stemiStrategy(v: ToolValues) {
  return {
    strategy: 'STEMI：尽早再灌注',
    level: 'high',
    timing: line('再灌注', stemiReperfusion(v)),
    antiplatelet: '阿司匹林负荷 + P2Y12（替格瑞洛【待更新】优先，或氯吡格雷），DAPT【待更新】',
    anticoagulant: '注射抗凝：直接 PCI 用普通肝素或比伐卢定（高出血风险倾向比伐卢定）；溶栓者用依诺肝素/普通肝素',
    summary: 'STEMI 关键在尽早再灌注：能及时行直接 PCI 首选 PCI，否则发病 12h 内静脉溶栓后转运。',
  } as const;
}

/**
 * Only the very high risk group gives 'high'; an unanswered risk gives 'warn'. In that case the
 * lookup finds nothing and the timing line says that the risk group decides, instead of suggesting
 * a time.
 */
function nsteStrategy(v: ToolValues) {
  return {
    strategy: 'NSTE-ACS：危险分层定介入',
    level: v.risk === 'vhigh' ? 'high' : 'warn',
    timing: line('介入时机', `不溶栓；按危险分层：${lookUp(INVASIVE_TIMING, v.risk) ?? '按危险分层决定介入时机'}`),
    antiplatelet: '阿司匹林负荷 + P2Y12（替格瑞洛优先；普拉格雷限于已知冠脉解剖拟 PCI 者），DAPT（疗程按现行指南）',
    anticoagulant: '注射抗凝：保守治疗优选磺达肝癸钠；拟介入用普通肝素或依诺肝素',
    summary:
      'NSTE-ACS 不溶栓，按 GRACE 等危险分层决定介入时机：极高危紧急介入，高危早期介入，中危侵入策略，低危选择性介入或先无创评估。',
  } as const;
}

/**
 * The PCI and onset questions are tied to the type 'stemi' and the risk question to 'nste', so the
 * user sees just the questions that the matching strategy function reads.
 */
const acsAntithrombotic: ClinicalTool = {
  key: 'acs_antithrombotic',
  name: '急性冠脉综合征再灌注与抗栓',
  short: 'ACS 抗栓策略',
  icon: '❤️',
  ...GUIDELINE_TOOL,
  desc: '按 STEMI/NSTE-ACS 与 PCI 条件/危险分层，给出再灌注或介入时机与抗血小板、抗凝方向。',
  inputs: [
    select('type', 'ACS 类型', [
      ['stemi', 'STEMI（ST 段抬高）'],
      ['nste', 'NSTE-ACS（NSTEMI/不稳定心绞痛）'],
    ]),
    select(
      'pci',
      '能否在 120 分钟内行直接 PCI（STEMI 用）',
      [
        ['1', '能'],
        ['0', '不能'],
      ],
      visibleIf('type', 'stemi'),
    ),
    select(
      'onset',
      '发病时间（STEMI 用）',
      [
        ['le12', '≤12h'],
        ['h12_24', '12–24h'],
        ['gt24', '>24h'],
      ],
      visibleIf('type', 'stemi'),
    ),
    select(
      'risk',
      'NSTE-ACS 危险分层',
      [
        ['vhigh', '极高危'],
        ['high', '高危'],
        ['mid', '中危'],
        ['low', '低危'],
      ],
      visibleIf('type', 'nste'),
    ),
  ],
  compute(v) {
    if (isAnyMissing(v.type)) return { error: '请选择 ACS 类型' };
    // The type must be present at this point, because any value other than 'stemi' takes the
    // second path.
    const { strategy, level, timing, antiplatelet, anticoagulant, summary } =
      v.type === 'stemi' ? stemiStrategy(v) : nsteStrategy(v);
    // The timing line comes first and the late-onset caution directly after it, as the tests
    // require. The helper returns a list, which is spread so that nothing is added when the
    // condition is false. The words on thrombolysis in the exception line appear for STEMI alone,
    // since the other path rules it out.
    return {
      primary: { label: '策略', value: strategy, unit: '' },
      level,
      lines: [
        timing,
        ...cautionLineIf(
          v.type === 'stemi' && isYes(v.pci) && v.onset === 'gt24',
          '发病 >24h 而稳定者：48h 内可考虑常规 PCI，更晚不常规做',
        ),
        line('抗血小板', antiplatelet),
        line('抗凝', anticoagulant),
        line(
          '例外',
          `${v.type === 'stemi' ? '溶栓或' : ''}长期口服抗凝者 P2Y12 用氯吡格雷；严重肾功能不全或透析者注射抗凝用普通肝素`,
        ),
        line(
          '辅助',
          '无禁忌者加用 β 受体阻滞剂、他汀与 ACEI/ARB；硝酸酯按缺血症状与血压使用，右室梗死或近期用过西地那非类药者禁用；用 CRUSADE 评分评估出血风险',
        ),
        line('依据', '急性冠脉综合征急诊快速诊治指南2019 / STEMI·NSTE-ACS 指南'),
      ],
      interpret: `${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}${summary}抗栓以双联抗血小板（阿司匹林 + 优选替格瑞洛）加一种注射抗凝药为基础，DAPT 至少【待更新】，并权衡出血风险。本工具给方向，需结合禁忌与导管室条件。`,
    };
  },
  note: `依据《急性冠脉综合征急诊快速诊治指南2019》与 STEMI/NSTE-ACS 指南；用于再灌注与抗栓方向，${FOR_PHYSICIANS}`,
};

/**
 * The number in brackets in a label is the stored answer and so the points: the tests answer heart
 * failure with 5 and heart rate with 3. Changing such a number changes the score. Prior
 * revascularisation is reversed, with the point given for "No". The largest answers add up to 19,
 * as the unit says.
 */
const actionIcu = pointScore({
  key: 'action_icu',
  name: 'ACTION-ICU 评分（NSTEMI 是否需 ICU）',
  short: 'ACTION-ICU',
  icon: '🫀',
  group: '心脏重症(CICU)',
  desc: '已发表的整数评分，估计初始血流动力学稳定的 NSTEMI 发生需 ICU 级救治并发症的风险（0–19）。',
  inputs: [
    select('age', 'Age', scoredAnswers('< 70 y (0)', '≥ 70 y (1)')),
    select('cr', 'Serum creatinine', scoredAnswers('< 1.1 mg/dL (0)', '≥ 1.1 mg/dL (1)')),
    select('hr', 'Heart rate', scoredAnswers('< 85 /min (0)', '85–100 /min (1)', '≥ 100 /min (3)')),
    select('sbp', 'Systolic BP', scoredAnswers('≥ 145 mmHg (0)', '125–145 mmHg (1)', '< 125 mmHg (3)')),
    select('trop', 'Initial troponin × ULN', scoredAnswers('< 12× ULN (0)', '≥ 12× ULN (2)')),
    select('hf', 'Signs/symptoms of heart failure', scoredAnswers('否 (0)', '是 (5)')),
    select('std', 'ST-segment depression', scoredAnswers('否 (0)', '是 (1)')),
    select('revasc', 'Prior revascularization', scoredAnswers('Yes (0)', 'No (1)')),
    select('cld', 'Chronic lung disease', scoredAnswers('否 (0)', '是 (2)')),
  ],
  missing: '请完成全部 ACTION-ICU 项目。',
  primary: 'ACTION-ICU',
  value: String,
  unit: '/19',
  bands: [
    { from: 12, level: 'high', text: 'Very high risk band in derivation' },
    { from: 6, level: 'warn', text: 'Intermediate–high — often favors monitored/ICU pathway' },
    { from: 2, level: 'info', text: 'Lower risk — many systems use ≤5 for non-ICU if no other ICU indication' },
    { from: -Infinity, level: 'ok', text: 'Very low complication band in derivation' },
  ],
  // The second line is the same for all totals. Its threshold of more than 5 agrees with the
  // bands, where 5 is still 'info' and 6 becomes 'warn'.
  lines: (_, { text }) => [
    line('Band', text),
    line('Common threshold', 'Score >5 often favors ICU; set local cutoffs'),
  ],
  interpret:
    'ACTION-ICU（JAHA 2018）总分 0–19，适用于就诊时无休克或心脏骤停、初始稳定的 NSTEMI，预测需 ICU 级救治的并发症。存在持续缺血、低氧、心律失常或符合本院冠心病监护收治标准时，不以本评分为准。',
  note: `ACTION-ICU 推导研究，J Am Heart Assoc 2018。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * This card calculates nothing. Its single topic is opened by a confirmation, then lists the
 * inputs and risk bands and points to the official calculator. It sets no level, and the tests
 * expect 'info'.
 */
const grace = topicCard({
  key: 'grace',
  name: 'ACS GRACE 风险（框架）',
  short: 'GRACE 框架',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'GRACE 用 8 变量非线性回归（逐档查表 nomogram）估计 ACS 院内与 6 个月死亡风险：本工具为输入项框架+风险带+官方计算器链接（不复现查表）。',
  ask: ['ack', '查看所需输入、风险带与官方链接'],
  missing: '请确认后查看',
  primary: 'GRACE',
  topics: [
    {
      code: '1',
      label: '查看',
      headline: USE_OFFICIAL_CALCULATOR,
      rows: [
        [
          '性质',
          'GRACE 评分以逐档查表与非线性回归（nomogram）把 8 个变量换算为死亡概率，切点众多；为避免臆造查表，本工具只列 8 项输入、风险带与官方计算器，不给分值或概率',
        ],
        ['8 项输入', '年龄、心率、收缩压、血肌酐、Killip 分级、入院时心脏骤停、心电图 ST 段偏移、心肌坏死标志物升高'],
        ['院内死亡风险带', '低危 ≤108（<1%）、中危 109–140（1–3%）、高危 【待更新】（>3%）'],
        ['6 个月死亡风险带', '低危 ≤88（<3%）、中危 89–118（3–8%）、高危 >118（>8%）'],
        ['用途', 'NSTE-ACS 危险分层：侵入策略时机【待更新】'],
        ['官方计算器', `在 ${OFFICIAL_CALCULATORS.grace} 中输入同样 8 项，即得精确分值与死亡概率`],
        ['依据', 'GRACE 研究：Arch Intern Med 2003；2006（6 个月模型，非 GRACE 2.0）；2014（更新的 GRACE 2.0）'],
      ],
    },
  ],
  interpret: `GRACE 以 8 个变量经 nomogram 估计院内与 6 个月死亡风险；院内风险带：低危 ≤108、中危 109–140、高危【待更新】。切点众多，精确分值请用官方计算器（${OFFICIAL_CALCULATORS.grace}），本工具列出输入项与风险带。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: `GRACE 为逐档查表的 nomogram【待更新】；精确分值用官方计算器（${OFFICIAL_CALCULATORS.grace}），本工具列 8 项输入+风险带，${FOR_PHYSICIANS}`,
});

export const ACUTE_CORONARY_SYNDROMES: readonly ClinicalTool[] = [
  heart,
  timi,
  killip,
  timiStemi,
  acsAntithrombotic,
  actionIcu,
  grace,
];
