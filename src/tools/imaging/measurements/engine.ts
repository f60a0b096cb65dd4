/*
 * Turns the description of a musculoskeletal measurement tool into a working calculator. `mskTool`
 * builds the form in one language, and its `compute` hands the typed values to `runTool`. There
 * each visible measurement is read or calculated, matched to its band of reference values and
 * worded, and the tool's own extra rule may add to the result or replace parts of it. The worst
 * band decides the headline and the level unless that rule says otherwise. No state is kept
 * between calls.
 */
import { catalogueFields, type TextPair, type TextPicker, textPicker } from '#/tools/imaging/bilingual';
import { optionalMeasure } from '#/tools/imaging/form';
import { num } from '#/tools/kit/read';
import { lineOrCaution, worstLevel } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { CalcResult, CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import type { GradeBand, GradedMeasurement, MeasureItem, MskLevel, MskLine, MskToolSpec } from './types';

const NOTE: TextPair = [
  '骨肌影像测量工具，阈值为文献参考值；测量方法与正常值见方法学与「骨肌影像测量专题」。供执业医师参考。',
  'A musculoskeletal imaging measurement tool; its thresholds are reference values from the literature. See the method and the musculoskeletal measurement topic for technique and normal values. For licensed clinicians.',
];

const CLOSING: TextPair = [
  '。阈值为文献参考值，需结合投照体位、年龄、性别与临床表现判读；供执业医师参考。',
  '. Thresholds are reference values from the literature; read them with positioning, age, sex and the clinical picture. For licensed clinicians.',
];

/**
 * Splits the text of a band at its colon: "≥90%：脱位" gives the range "≥90%" and the meaning "脱位".
 * Anything after a second colon would be lost, so band texts must contain exactly one. The results
 * and the reference table both rely on this.
 */
export function readBand(
  [_lower, _upper, zh, en, level, purpose]: GradeBand,
  t: TextPicker,
): { text: string; range: string; meaning: string; level: MskLevel; isTypingHint: boolean } {
  const text = t(zh, en);
  const [range = '', meaning = ''] = text.split(/[：:]/).map(part => part.trim());
  return { text, range, meaning, level, isTypingHint: purpose === 'hint' };
}

function isVisible(when: MeasureItem['when'], values: ToolValues): boolean {
  // All conditions must hold. An unanswered question counts as an empty text, which hides the item
  // unless that is accepted, and an item without conditions is always visible.
  return Object.entries(when ?? {}).every(([key, accepted]) => accepted.includes(values[key] ?? ''));
}

/**
 * The lower limit is included and the upper one isn't, so a value on the border of two bands
 * belongs to the higher band only.
 */
const bandOfValue = ({ bands }: MeasureItem, value: number) =>
  bands.find(([lower, upper]) => value >= (lower ?? -Infinity) && value < (upper ?? Infinity));

const CHECK_UNIT_BAND: GradeBand = [
  null,
  null,
  '先核对单位：若填的是厘米，则不正常',
  'Check the unit: abnormal if these are centimetres',
  'warn',
];

/**
 * True if the doctor probably typed cm in a field for mm, and the value only looks normal because of this mistake. Only
 * values far below the placeholder's example are suspicious. Fields for negative numbers are excluded.
 */
function mayBeInCentimetres(item: MeasureItem, mm: number): boolean {
  if (item.unit !== 'mm' || item.belowZero) return false;
  // Without a number in the placeholder this is NaN, the comparison below is false, and the value
  // is never suspected.
  const example = Number(/[\d.]+/.exec(item.ph?.[0] ?? '')?.[0]);
  const isFarBelowExample = mm > 0 && mm < example / 3;
  const isNormal = (value: number) => bandOfValue(item, value)?.[4] === 'ok';
  // Suppose the example is 12 mm and up to 3 mm is normal. A typed 1.5 is below 4 and looks
  // normal, but as centimetres it would be 15 mm and abnormal, so the doctor is asked to check the
  // unit.
  return isFarBelowExample && isNormal(mm) && !isNormal(10 * mm);
}

/**
 * Returns one match or none, as an array, so that `flatMap` drops measurements that are hidden,
 * have no finite value or fall in no band.
 */
function gradeMeasurement(item: MeasureItem, values: ToolValues): GradedMeasurement[] {
  if (!isVisible(item.when, values)) return [];
  const value = item.calc ? denoise(item.calc(values)) : num(values[item.key]);
  if (!Number.isFinite(value)) return [];
  // Only the lookup ignores the sign. The match keeps the signed value, so the result still shows
  // the direction.
  const gradedValue = item.unsigned ? Math.abs(value) : value;
  const band = mayBeInCentimetres(item, gradedValue) ? CHECK_UNIT_BAND : bandOfValue(item, gradedValue);
  return band ? [{ item, value, band }] : [];
}

function formatNumber({ dp, unit }: MeasureItem, value: number): string {
  const defaultDecimals = unit !== '%' && Math.abs(value) >= 100 ? 0 : 1;
  // Decimals are removed only if all of them are zeros: "12.0" becomes "12", but "1.50" stays.
  return fixed(value, dp ?? defaultDecimals).replace(/\.0+$/, '');
}

type Reading = NonNullable<CalcSuccess['primary']> & ReturnType<typeof readBand>;

/**
 * Tries three texts in turn: the list of abnormal readings, the first red extra line, and the
 * statement that all is normal. An empty list joins to an empty text, which falls through to the
 * next.
 */
function summaryOf(readings: readonly Reading[], extraLines: readonly MskLine[], t: TextPicker): string {
  const abnormal = readings
    .filter(({ level }) => level !== 'ok')
    .map(({ label, value, unit, meaning }) => `${label} ${value}${unit}${t(`（${meaning}）`, ` (${meaning})`)}`);
  // If an extra line is red, the summary must not say that all values are normal.
  const redText = extraLines.find(({ level }) => level === 'high')?.v;
  return (
    abnormal.join(t('；', '; ')) ||
    redText ||
    t('所填测量值均在正常范围', 'All entered measurements are within the normal range')
  );
}

function runTool(spec: MskToolSpec, values: ToolValues, t: TextPicker): CalcResult {
  const matches = spec.items.flatMap(item => gradeMeasurement(item, values));
  // The extra rule receives the matches but runs without them too. Its lines are taken out here
  // because they are appended to the readings, while its other fields override the result.
  const { lines: extraLines = [], ...extra } = spec.extra?.(values, t, matches) ?? {};
  if (extra.error) return { error: extra.error };

  const readings = matches.map(
    ({ item, value, band }): Reading => ({
      label: t(item.label),
      value: formatNumber(item, value),
      unit: item.unit ?? '',
      ...readBand(band, t),
    }),
  );
  const bandLevel = worstLevel('ok', ...readings.map(({ level }) => level));
  // Among equally bad readings the first one wins, so the order of the items in the spec matters.
  // With no reading and no headline from the extra rule, the tool asks for input.
  const headline = extra.primary ?? readings.find(({ level }) => level === bandLevel);
  if (!headline) return { error: t('请至少填写一项测量值', 'Enter at least one measurement') };
  // Only three fields are copied, because a reading also carries the text and level of its band.
  return {
    primary: { label: headline.label, value: headline.value, unit: headline.unit },
    level: extra.level ?? worstLevel(bandLevel, ...extraLines.flatMap(({ level }) => level ?? [])),
    lines: [
      ...readings.map(reading => {
        const { label, value, unit, text, level } = reading;
        // The headline is already shown at the top, so its own line isn't marked as a caution,
        // even if it is red.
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
  // Calculated items get no field, since their values come from other inputs.
  const typedItems = spec.items.filter(item => !item.calc);
  const measurementInputs = typedItems.map(({ key, label, unit, ph: example = ['', ''], when, belowZero }) => {
    const exampleWithCmHint: TextPair = [`${example[0]}（cm × 10）`, `${example[1]} (cm × 10)`];
    const ph = unit === 'mm' ? exampleWithCmHint : example;
    // The optional settings are spread in only if they are set, so the input doesn't receive keys
    // with the value undefined.
    return optionalMeasure(key, label, unit, ph, { ...(when && { when }), ...(belowZero && { belowZero }) })(t);
  });
  const inputsAboveMeasurements = spec.pre?.(t) ?? [];
  return {
    key: spec.key,
    name: t(spec.name),
    short: t(spec.short),
    icon: spec.icon,
    ...catalogueFields(lang),
    desc: t(spec.desc),
    inputs: [...inputsAboveMeasurements, ...measurementInputs],
    // The form may call this without values. An empty object then leads to the tool's own message
    // instead of an exception.
    compute: values => runTool(spec, values ?? {}, t),
    note: t(NOTE),
  };
}
