/*
 * Adds up ultrasound points for a thyroid nodule, turns the total into a category from TR1 to TR5,
 * and combines that with the largest diameter to advise aspiration, follow-up or neither. The
 * category depends on the points alone; noduleAdvice then brings in the size. Cautions come last,
 * since some of them depend on the finished level.
 */
import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num, sumPoints, sumYesPoints } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * An answer's value is its points: compute compares margin with '3' and composition with '0', so
 * new points here mean new values there.
 */
const FEATURES = [
  select('composition', '成分', scoredAnswers('囊性/海绵状(0)', '囊实混合(1)', '实性/几乎全实性(2)')),
  select('echo', '回声', scoredAnswers('无回声(0)', '高/等回声(1)', '低回声(2)', '极低回声(3)')),
  select('shape', '形态（纵横比）', scoredAnswers('宽>高 纵横比<1(0)', '高>宽 纵横比≥1(3)')),
  select('margin', '边缘', scoredAnswers('光滑/边界不清(0)', '分叶状/不规则(2)', '向甲状腺外延伸(3)')),
];

/**
 * The foci are separate yes/no items and add up: all three give 6 points, which is TR4.
 */
const FOCI_POINTS = { foci_macro: 1, foci_rim: 2, foci_punctate: 3 };

/** The diameters in cm from which a nodule needs an aspiration or a follow-up. */
type Limits = { aspirate: number; follow: number };

type Category = { from: number; name: string; text: string; limits?: Limits };

/**
 * Ordered from the highest category down. TR1 and TR2 have no limits, which means no aspiration at
 * any size.
 */
const CATEGORIES: readonly Category[] = [
  { from: 7, name: 'TR5', text: '高度可疑（≥20%）', limits: { aspirate: 1, follow: 0.5 } },
  { from: 4, name: 'TR4', text: '中度可疑（5–20%）', limits: { aspirate: 1.5, follow: 1 } },
  { from: 3, name: 'TR3', text: '轻度可疑（<5%）', limits: { aspirate: 2.5, follow: 1.5 } },
  { from: 1, name: 'TR2', text: '不可疑（良性）' },
  { from: 0, name: 'TR1', text: '良性' },
];

/**
 * A limit includes its own value: a TR3 nodule is aspirated at 2.5 cm, followed at 2.4 and neither
 * at 1.4, where the level is still info.
 */
function noduleAdvice({ name, limits }: Category, size: number): { advice: string; level: ResultLevel } {
  if (!limits) return { advice: '无需 FNA', level: 'ok' };
  if (size >= limits.aspirate) return { advice: '建议 FNA', level: name === 'TR5' ? 'high' : 'warn' };
  return { advice: size >= limits.follow ? '建议超声随访' : '无需 FNA（低于尺寸阈值，随访观察）', level: 'info' };
}

const tirads: ClinicalTool = {
  key: 'tirads',
  name: '甲状腺结节 TI-RADS 与 FNA 决策（ACR）',
  short: '甲状腺 TI-RADS',
  icon: '🦋',
  ...GUIDELINE_TOOL,
  desc: '按 ACR TI-RADS 五项超声特征评分定级（TR1–5），结合结节最大径给出 FNA 或随访建议。',
  ages: 'from14',
  inputs: [
    ...FEATURES,
    ...items(PRESENT_ABSENT, {
      foci_macro: '强回声灶：粗钙化（+1）',
      foci_rim: '强回声灶：周边/边缘钙化（+2）',
      foci_punctate: '强回声灶：点状强回声/微钙化（+3）',
    }),
    number('size', '结节最大径', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 1.2（mm ÷ 10）' }),
  ],
  compute(v) {
    const size = num(v.size);
    if (!allNumbers(size)) return { error: '请填写结节最大径(cm)' };

    const total = sumPoints(FEATURES, v) + sumYesPoints(FOCI_POINTS, v);
    const category = bandOf(total, CATEGORIES);
    const { name, text, limits } = category;
    const { advice, level } = noduleAdvice(category, size);
    const rule = limits
      ? 'TR3 ≥2.5cm FNA / ≥1.5cm 随访；TR4 ≥1.5cm FNA / ≥1.0cm 随访；TR5 ≥1.0cm FNA / ≥0.5cm 随访。'
      : 'TR1–2 无需 FNA。';

    // The lymph node caution leaves out margin 3, because that answer gets its own caution from
    // withCautions below.
    const result: CalcSuccess = {
      primary: { label: '处置', value: advice, unit: '' },
      level,
      lines: [
        line('TI-RADS 总分', `${total} 分`),
        line('分级', `${name}（${text}）`),
        line('结节最大径', `${size} cm`),
        line('FNA/随访阈值', limits ? `FNA ≥${limits.aspirate}cm / 随访 ≥${limits.follow}cm` : '无需 FNA'),
        ...cautionLineIf(
          name === 'TR5' && level === 'info' && v.margin !== '3',
          '颈部有可疑淋巴结者须穿刺，不受结节大小限制',
        ),
        ...cautionLineIf(
          v.composition === '0' && total > 0,
          '按 ACR，囊性或海绵状结节不再累加其他特征的分值（即 TR1，无需 FNA）；以上为各项直接相加的结果，请核对成分',
        ),
        line('依据', 'ACR TI-RADS 白皮书(2017)'),
      ],
      interpret: `ACR TI-RADS 五项特征求和 = ${total} 分 → ${name}。${rule} ACR 一般不推荐对 <1 cm 的结节行 FNA（即使是 5–9 mm 的 TR5 结节，也可在积极监测与穿刺之间选择）；多发结节时评估 TR 级别最高的 1–2 个。${NOTICE_NOT_JUDGEMENT}`,
    };
    // A size of 5 or more may be millimetres entered as centimetres, which matters only where
    // limits apply. The two cautions cannot meet: from 5 cm on, such a nodule is past every
    // aspiration limit, so its level is no longer info.
    return withCautions(
      result,
      { when: limits !== undefined && size >= 5, text: `按 ${size} cm 计算；报告为 mm 者先 ÷ 10` },
      {
        when: v.margin === '3' && level === 'info',
        text: '疑向甲状腺外延伸：不因结节小而免于穿刺，评估颈部淋巴结并由专科决定',
      },
    );
  },
  note: `依据 ACR TI-RADS 白皮书(2017)；评分与尺寸阈值用于 FNA/随访决策，${FOR_PHYSICIANS}`,
};

export const THYROID_NODULES: readonly ClinicalTool[] = [tirads];
