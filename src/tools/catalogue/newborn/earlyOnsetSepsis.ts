import { weeksText } from '#/core/values/gestation';
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { OFFICIAL_CALCULATORS } from '#/tools/kit/officialCalculators';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const TREAT_BY_RISK = '查体后风险 ≥3/1000 者血培养 + 经验性抗生素';

const APPEARANCES = [
  {
    code: 'well',
    label: '良好（well-appearing）',
    level: 'info',
    headline: '据风险值分层',
    advice: `良好表现→ 据风险值：【待更新】 常规护理；1–3 加强观察 ± 血培养；${TREAT_BY_RISK}`,
  },
  {
    code: 'equivocal',
    label: '可疑（equivocal）',
    level: 'warn',
    headline: '血培养+加强观察',
    advice: `可疑表现→ 血培养 + 加强观察（q4h 生命体征×24h）；${TREAT_BY_RISK}`,
  },
  {
    code: 'ill',
    label: '患病（clinical illness）',
    level: 'high',
    headline: '血培养+经验性抗生素',
    advice: '患病表现→ 血培养 + 经验性抗生素，NICU 监护，同时查找病因并支持治疗',
  },
] as const;

const GBS_STATUS = { neg: '阴性', pos: '阳性', unknown: '未知' };
const ANTIBIOTICS_IN_LABOUR = { none: '无/不充分', gbs_specific: 'GBS 特异≥2h', broad: '广谱≥2h' };

const eosKaiser: ClinicalTool = {
  key: 'eos_kaiser',
  name: '新生儿早发败血症风险（Kaiser EOS 框架）',
  short: 'EOS 风险(Kaiser)',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: 'Kaiser EOS 计算器框架：汇总围产危险因素 + 临床分级 → 处理分层（精确风险值用官方计算器）。',
  inputs: [
    number('ga', '出生胎龄（≥34–35 周适用）', { unit: '周', placeholder: '如 38' }),
    number('temp', '母产时最高体温', { unit: '℃', placeholder: '如 38.0' }),
    number('rom', '胎膜早破时长', { unit: 'h', placeholder: '如 12' }),
    select('gbs', '母 GBS 状态', [
      ['neg', '阴性'],
      ['pos', '阳性'],
      ['unknown', '未知'],
    ]),
    select('iap', '产时抗生素', [
      ['none', '无/产前≤2h'],
      ['gbs_specific', 'GBS 特异(青霉素/氨苄)≥2h'],
      ['broad', '广谱≥2h'],
    ]),
    select('exam', '新生儿临床分级', APPEARANCES),
  ],
  compute(v) {
    const weeks = num(v.ga);
    const temperature = num(v.temp);
    const ruptureHours = num(v.rom);
    if (!allNumbers(weeks, temperature, ruptureHours)) return { error: '请填写胎龄、母最高体温、破膜时长' };
    const appearance = APPEARANCES.find(({ code }) => code === v.exam);
    if (!appearance) return { error: '请选择新生儿临床分级' };

    const fever = temperature >= 38 ? '（母发热≥38℃，EOS 危险升高）' : '';
    const gbs = lookUp(GBS_STATUS, v.gbs) ?? '—';
    const antibiotics = lookUp(ANTIBIOTICS_IN_LABOUR, v.iap) ?? '—';

    const result: CalcSuccess = {
      primary: { label: '处理分层', value: appearance.headline, unit: '' },
      level: appearance.level,
      lines: [
        line(
          '围产因素',
          `胎龄 ${weeksText(weeks)} 周、母最高体温 ${temperature}℃${fever}、破膜 ${ruptureHours}h、GBS ${gbs}、产时抗生素 ${antibiotics}`,
        ),
        line('处理建议', appearance.advice),
        line(
          '处理分级阈值',
          `按风险分层给予常规护理，或加强观察（每 4h 测生命体征，共 24h）± 血培养；${TREAT_BY_RISK}；24h 内临床状态改变须重新评估并重算`,
        ),
        line(
          '精确风险值',
          `每 1000 活产的 EOS 定量风险出自专有多变量回归（2024 版临床似然比：患病 14.5、可疑 3.65、良好 0.36），须用官方在线计算器（${OFFICIAL_CALCULATORS.earlyOnsetSepsis}）。本工具不臆造风险值`,
        ),
        line(
          '说明',
          '适用于胎龄 ≥34–35 周；以客观因素（母最高体温、破膜时长）取代主观的绒毛膜羊膜炎诊断；须设定基线 EOS 发病率（默认 CDC 0.5/1000）',
        ),
        line('依据', 'Kaiser Permanente 新生儿 EOS 计算器（模型文献 2011、2014/2016；2024 年模型更新）'),
      ],
      interpret: `精确风险须用官方计算器。本工具为框架，供执业医师参考。 ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    return withCautions(
      result,
      {
        when: weeks < 34 && v.exam !== 'ill',
        text: '胎龄 <34 周不适用本分层：感染风险更高，按早产儿规程决定血培养与抗生素',
      },
      {
        when: weeks >= 34 && temperature >= 38 && v.exam === 'well',
        text: '母发热 ≥38℃：先用官方计算器算出风险值，再决定是否常规护理',
      },
    );
  },
  note: 'Kaiser EOS 框架工具：围产因素+临床分级→处理分层；精确风险值用官方计算器，不臆造数值，供执业医师参考。',
};

export const EARLY_ONSET_SEPSIS: readonly ClinicalTool[] = [eosKaiser];
