import { listing, type TextPair, type TextPicker, textPicker } from '#/tools/imaging/bilingual';
import { measure } from '#/tools/imaging/form';
import { num } from '#/tools/kit/read';
import { lineOrCaution, worstLevel } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { CalcResult, CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import type { GradeBand, MeasureItem, MskLevel, MskLine, MskMatch, MskToolSpec } from './types';

const NOTE: TextPair = [
  '骨肌影像测量工具，阈值为文献参考值；测量方法与正常值见方法学与「骨肌影像测量专题」。供执业医师参考。',
  'A musculoskeletal imaging measurement tool; its thresholds are reference values from the literature. See the method and the musculoskeletal measurement topic for technique and normal values. For licensed clinicians.',
];

const CLOSING: TextPair = [
  '。阈值为文献参考值，需结合投照体位、年龄、性别与临床表现判读；供执业医师参考。',
  '. Thresholds are reference values from the literature; read them with positioning, age, sex and the clinical picture. For licensed clinicians.',
];

export function readBand(
  [, , zh, en, level]: GradeBand,
  t: TextPicker,
): { text: string; range: string; meaning: string; level: MskLevel } {
  const text = t(zh, en);
  const [range = '', meaning = ''] = text.split(/[：:]/).map(part => part.trim());
  return { text, range, meaning, level };
}

function whenOk(when: MeasureItem['when'], values: ToolValues): boolean {
  return Object.entries(when ?? {}).every(([key, accepted]) => accepted.includes(values[key] ?? ''));
}

const bandAt = ({ bands }: MeasureItem, x: number) =>
  bands.find(([lower, upper]) => x >= (lower ?? -Infinity) && x < (upper ?? Infinity));

const MAYBE_CM: GradeBand = [
  null,
  null,
  '先核对单位：若填的是厘米，则不正常',
  'Check the unit: abnormal if these are centimetres',
  'warn',
];

/**
 * A gap of 0.59 cm would pass for a healthy one of 0.59 mm: far below the example, the unit is in doubt. What may lie
 * below 0 may lie near it too.
 */
function maybeInCentimetres(it: MeasureItem, mm: number): boolean {
  const example = Number(/[\d.]+/.exec(it.ph?.[0] ?? '')?.[0]);
  if (it.unit !== 'mm' || it.belowZero || !(mm > 0 && mm < example / 3)) return false;
  return bandAt(it, mm)?.[4] === 'ok' && bandAt(it, 10 * mm)?.[4] !== 'ok';
}

function matchOf(it: MeasureItem, values: ToolValues): MskMatch[] {
  if (!whenOk(it.when, values)) return [];
  const x = it.calc ? denoise(it.calc(values)) : num(values[it.key]);
  if (!Number.isFinite(x)) return [];
  const graded = it.unsigned ? Math.abs(x) : x;
  const b = maybeInCentimetres(it, graded) ? MAYBE_CM : bandAt(it, graded);
  return b ? [{ it, x, b }] : [];
}

function fmtNum({ dp, unit }: MeasureItem, x: number): string {
  const decimals = dp ?? (unit !== '%' && Math.abs(x) >= 100 ? 0 : 1);
  return fixed(x, decimals).replace(/\.0+$/, '');
}

type Reading = NonNullable<CalcSuccess['primary']> & ReturnType<typeof readBand>;

function summaryOf(readings: readonly Reading[], extraLines: readonly MskLine[], t: TextPicker): string {
  const abnormal = readings
    .filter(({ level }) => level !== 'ok')
    .map(({ label, value, unit, meaning }) => `${label} ${value}${unit}${t(`（${meaning}）`, ` (${meaning})`)}`);
  // Of a red result it never says "all normal".
  const alarm = extraLines.find(({ level }) => level === 'high')?.v;
  return (
    abnormal.join(t('；', '; ')) ||
    alarm ||
    t('所填测量值均在正常范围', 'All entered measurements are within the normal range')
  );
}

function runTool(spec: MskToolSpec, values: ToolValues, t: TextPicker): CalcResult {
  const matches = spec.items.flatMap(item => matchOf(item, values));
  const { lines: extraLines = [], ...extra } = spec.extra?.(values, t, matches) ?? {};
  if (extra.error) return { error: extra.error };

  const readings = matches.map(
    ({ it, x, b }): Reading => ({ label: t(it.label), value: fmtNum(it, x), unit: it.unit ?? '', ...readBand(b, t) }),
  );
  const bandLevel = worstLevel('ok', ...readings.map(({ level }) => level));
  const headline = extra.primary ?? readings.find(({ level }) => level === bandLevel);
  if (!headline) return { error: t('请至少填写一项测量值', 'Enter at least one measurement') };
  return {
    primary: { label: headline.label, value: headline.value, unit: headline.unit },
    level: extra.level ?? worstLevel(bandLevel, ...extraLines.flatMap(({ level }) => level ?? [])),
    lines: [
      ...readings.map(reading => {
        const { label, value, unit, text, level } = reading;
        return lineOrCaution(
          level === 'high' && reading !== headline,
          label,
          `${value}${unit && ` ${unit}`} → ${text}`,
        );
      }),
      ...extraLines.map(({ k, v, level }) => lineOrCaution(level === 'high', k, v)),
    ],
    interpret: (extra.summary ?? summaryOf(readings, extraLines, t)) + t(CLOSING),
  };
}

export function mskTool(spec: MskToolSpec, lang = 'zh'): ClinicalTool {
  const t = textPicker(lang);
  const measured = spec.items
    .filter(item => !item.calc)
    .map(({ key, label, unit, ph = ['', ''], when, belowZero }) =>
      measure(key, label, {
        unit,
        ph: unit === 'mm' ? [`${ph[0]}（cm × 10）`, `${ph[1]} (cm × 10)`] : ph,
        optional: true,
        ...(when && { when }),
        ...(belowZero && { belowZero }),
      })(t),
    );
  return {
    key: spec.key,
    name: t(spec.name),
    short: t(spec.short),
    icon: spec.icon,
    ...listing(lang),
    desc: t(spec.desc),
    inputs: [...(spec.pre?.(t) ?? []), ...measured],
    compute: values => runTool(spec, values ?? {}, t),
    note: t(NOTE),
  };
}
