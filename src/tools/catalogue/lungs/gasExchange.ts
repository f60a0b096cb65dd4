/*
 * Calculates six measures of how well the lungs exchange oxygen and carbon dioxide, and exports
 * them as one list. Each `compute` reads its inputs as numbers, returns an error if they can't
 * give a meaningful result, and otherwise returns a value with a level and explaining lines. Three
 * of the tools derive the alveolar oxygen pressure with the shared `alveolarOxygen`; the others
 * need only the entered values or the age. The tools keep no state, so the only order that matters
 * is within a `compute`: the checks come before the formula they protect.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import {
  alveolarOxygen,
  FIO2_PERCENT_ERROR,
  fio2Fraction,
  isBelowRoomAir,
  isBreathable,
  oxygenContent,
} from '#/tools/kit/oxygen';
import { num, positiveNumber } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, cautionLineIf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round, signedText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/**
 * This tool takes FiO₂ in per cent only, while the a/A ratio and the shunt fraction accept a
 * fraction as well. It also has no inputs for air pressure or RQ, so its result holds for sea
 * level and an RQ of 0.8.
 */
const aaGradient: ClinicalTool = {
  key: 'aa_gradient',
  name: '肺泡-动脉氧分压差（A-a）',
  short: 'A-a 梯度',
  icon: '🌫️',
  group: '电解质与酸碱',
  desc: '由血气与吸氧浓度计算 A-a 氧分压差，辅助判断低氧血症机制。',
  ages: 'all',
  inputs: [
    number('pao2', '动脉氧分压 PaO₂', { unit: 'mmHg', param: 'pao2' }),
    number('paco2', '动脉二氧化碳分压 PaCO₂', { unit: 'mmHg', param: 'paco2' }),
    number('fio2', '吸入氧浓度 FiO₂', { unit: '%', param: 'fio2', placeholder: '空气=21' }),
    number('age', '年龄（算预期值，选填）', { unit: '岁', param: 'age', optional: true }),
  ],
  compute(v) {
    const pao2 = num(v.pao2);
    const paco2 = num(v.paco2);
    const fio2 = num(v.fio2);
    const age = num(v.age);
    // The comparisons are negated as a group, not written as `<= 0`, so that NaN is refused too:
    // any comparison with NaN is false.
    if (!(pao2 > 0 && paco2 > 0 && fio2 > 0)) return { error: '请填写 PaO₂、PaCO₂、FiO₂' };
    if (isBelowRoomAir(fio2)) return { error: FIO2_PERCENT_ERROR };

    // `alveolarOxygen` wants a fraction, hence the division. With 21% and a PaCO₂ of 40 it gives
    // 0.21 × 713 − 40 / 0.8 = 99.73 mmHg.
    const alveolar = alveolarOxygen(fio2 / 100, paco2);
    // A high PaCO₂ with a low FiO₂ can push the formula below 0: 21% and 130 mmHg give 149.73 −
    // 162.5 = −12.77. A gradient from that would mean nothing.
    if (!(alveolar > 0)) return { error: '请填写 PaO₂、PaCO₂、FiO₂：按所填数值肺泡氧分压不为正，请核对' };

    const gradient = denoise(alveolar - pao2);
    // Age 60 gives 60 / 4 + 4 = 19. The age is optional, so this value and the verdict may be
    // meaningless; each line that uses them must first test `age > 0`.
    const expected = denoise(age / 4 + 4);
    const verdict = gradient > expected ? '实测偏高' : '在预期内';

    // The level stays `info` even for a raised gradient; the verdict appears only in the lines. A
    // negative gradient hides the expected value and shows a caution instead, since comparing it
    // with the normal value would wrongly read as within the expected range.
    return {
      primary: { label: 'A-a 氧分压差', value: round(gradient, 1), unit: 'mmHg' },
      level: 'info',
      lines: [
        line('肺泡氧分压 PAO₂', `${round(alveolar, 1)} mmHg`),
        ...lineIf(age > 0 && gradient >= 0, '预期 A-a（约）', `${round(expected, 1)} mmHg（${verdict}）`),
        ...cautionLineIf(age > 0 && fio2 > 21 && gradient > expected, '预期值只适用于吸空气；吸氧时正常值更高'),
        // A gradient below 0 gets a caution and no error, because slightly negative values are measuring errors.
        ...cautionLineIf(gradient < 0, 'A-a 为负值：PaO₂ 不会高于肺泡氧分压，请核对 FiO₂ 与血气'),
      ],
      interpret:
        'PAO₂ = FiO₂×(760−47) − PaCO₂/0.8（海平面，呼吸商0.8）。A-a 增大见于 V/Q 失调、分流、弥散障碍（如肺炎、PE、ARDS）；A-a 正常的低氧多为低通气或低吸入氧。预期 A-a 约 年龄/4 + 4（吸空气）。',
    };
  },
  note: '供执业医师参考；按海平面、呼吸商 0.8 估算。',
};

/**
 * Each bound belongs to the higher band: 1.5 is already `warn` and 2 is already `high`.
 */
const VENTILATORY_RATIO_BANDS: readonly Band[] = [
  { from: 2, level: 'high', text: 'VR ≥2 — markedly elevated; high dead-space / V/Q mismatch cue' },
  { from: 1.5, level: 'warn', text: 'VR 1.5–2 — impaired CO₂ clearance / dead-space cue' },
  { from: -Infinity, level: 'ok', text: 'VR <1.5 — nearer predicted ventilatory efficiency' },
];

const ventRatio: ClinicalTool = {
  key: 'vent_ratio',
  name: '通气比（Ventilatory Ratio）',
  short: 'VR',
  icon: '🫁',
  group: '重症',
  desc: '通气比：相对预测分钟通气量的 CO₂ 清除效率。',
  inputs: [
    number('ve', '分钟通气量（V̇E）', { unit: 'L/min', placeholder: 'e.g. 8.5' }),
    number('paco2', 'PaCO₂', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 45' }),
    number('pbw', '预测体重', { unit: 'kg', placeholder: 'e.g. 70' }),
  ],
  // A ratio of 1 means that ventilation and PaCO₂ together are as predicted. For example, 8.5
  // L/min at 45 mmHg and 70 kg gives 382.5 / 262.5 = 1.46. All three inputs must be above 0, which
  // also keeps the divisor from being 0.
  compute(v) {
    const ventilation = num(v.ve);
    const paco2 = num(v.paco2);
    const weight = num(v.pbw);
    if (!(ventilation > 0 && paco2 > 0 && weight > 0))
      return { error: '请输入 V̇E（L/min）、PaCO₂（mmHg）与 PBW（kg）。' };
    // Divides by the expected values: a ventilation of 0.1 L/min for each kg, and a PaCO₂ of 37.5 mmHg.
    const ratio = (ventilation * paco2) / (weight * 0.1 * 37.5);
    // The band comes from the unrounded ratio, so 1.496 prints as 1.50 but is still `ok`.
    const { level, text } = bandOf(ratio, VENTILATORY_RATIO_BANDS);
    return {
      primary: { label: 'Ventilatory ratio', value: fixed(ratio, 2), unit: '' },
      level,
      lines: [line('Cue', text), line('Ideal PaCO₂', '37.5 mmHg in denominator')],
      interpret:
        'VR = (V̇E × PaCO₂) / (predicted V̇E × 37.5), with a predicted ventilation of 100 mL/kg/min × PBW. A higher ratio reflects inefficient CO₂ clearance (dead space). It is a prognostic adjunct in ARDS, not a weaning protocol by itself.',
    };
  },
  note: `Sinha P et al., ventilatory ratio. ${ONLY_PHYSICIANS}`,
};

const deadSpace: ClinicalTool = {
  key: 'vd_vt',
  name: '无效腔分数（Bohr/Enghoff Vd/Vt）',
  short: 'Vd/Vt',
  icon: '🫧',
  category: '重症',
  desc: '生理无效腔分数 Vd/Vt = (PaCO₂ − PECO₂)/PaCO₂（床旁常用 PETCO₂ 代替）。',
  inputs: [
    number('paco2', 'PaCO₂', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 45' }),
    number('peco2', 'PECO₂ 或 PETCO₂', { unit: 'mmHg', placeholder: 'e.g. 30' }),
  ],
  // The result is the share of arterial CO₂ that is missing from the expired gas: 50 and 30 mmHg
  // give 20 / 50 = 0.40.
  compute(v) {
    const arterial = num(v.paco2);
    const expired = num(v.peco2);
    // An expired value of 0 is accepted and gives a fraction of 1. The arterial value can't be 0,
    // because it is the divisor.
    if (!(arterial > 0 && expired >= 0)) return { error: '请输入 PaCO₂ 与 PECO₂/PETCO₂（mmHg）。' };
    // Without this check the fraction would be negative and fall into the `ok` band. Equal values
    // pass and give 0.
    if (expired > arterial) return { error: 'PECO₂/PETCO₂ 不应高于 PaCO₂。' };

    const fraction = (arterial - expired) / arterial;
    // These bounds use `above`, so 0.4 is still `ok` and 0.6 is still `warn`, unlike the `from`
    // bounds of the other tools, which include the bound.
    const { level, text } = bandOf(fraction, [
      {
        above: 0.6,
        level: 'high',
        text: '>0.60 — high dead-space fraction band (PE, low cardiac output, overdistension cues)',
      },
      { above: 0.4, level: 'warn', text: '0.40–0.60 — elevated dead space' },
      { from: -Infinity, level: 'ok', text: '≤0.40 — nearer normal physiologic band (context-dependent)' },
    ]);

    return {
      primary: { label: 'Vd/Vt', value: fixed(fraction, 2), unit: 'fraction' },
      level,
      lines: [line('Percent', `${fixed(fraction * 100, 0)}%`), line('Cue', text)],
      interpret:
        'Bohr form: Vd/Vt = (PaCO₂ − PECO₂) / PaCO₂. The Enghoff-style substitution of end-tidal for mixed expired CO₂ is common at the bedside but not identical. A rising Vd/Vt matters for prognosis in ARDS and pulmonary embolism; read it with hemodynamics and CT.',
    };
  },
  note: `Bohr / Enghoff dead-space equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Shared by the a/A ratio and the shunt fraction, the two tools that accept FiO₂ in either form.
 */
const FIO2_OUT_OF_RANGE = 'FiO₂ should be 0.21–1.0 (or 21–100%).';

const aaRatio: ClinicalTool = {
  key: 'aa_ratio',
  name: 'a/A 氧分压比值',
  short: 'a/A 比',
  icon: '🫁',
  category: '重症',
  desc: 'a/A = PaO₂ / PAO₂，PAO₂ = FiO₂×(PB−47) − PaCO₂/R — 动脉/肺泡氧分压比。',
  inputs: [
    number('pao2', 'PaO₂', { unit: 'mmHg', param: 'pao2', placeholder: 'e.g. 80' }),
    number('paco2', 'PaCO₂', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 40' }),
    number('fio2', 'FiO₂', { unit: 'fraction (0–1) or %', param: 'fio2', placeholder: 'e.g. 0.21 or 21' }),
    number('pb', 'Barometric pressure', { unit: 'mmHg', placeholder: '760' }),
    number('rq', 'R (RQ)', { placeholder: '0.8' }),
  ],
  compute(v) {
    const pao2 = num(v.pao2);
    const paco2 = num(v.paco2);
    // Brings both ways of writing FiO₂ to a fraction, so 21 and 0.21 give the same result.
    const fio2 = fio2Fraction(num(v.fio2));
    if (!(pao2 > 0 && paco2 > 0 && fio2 > 0)) return { error: 'Enter PaO₂, PaCO₂, and FiO₂.' };

    // Air pressure and RQ may be left empty. An entry that isn't positive counts as empty as well,
    // so a pressure of 0 or an RQ of −1 uses 760 or 0.8. With 50%, 647 mmHg and an RQ of 1, PAO₂
    // is 0.5 × 600 − 40 = 260.
    const alveolar = alveolarOxygen(fio2, paco2, positiveNumber(v.pb), positiveNumber(v.rq));
    // Must come before the ratio, which divides by this pressure. At 21% a PaCO₂ of 120 is just
    // enough to fail: 149.73 − 150 = −0.27.
    if (!(alveolar > 0)) return { error: 'Calculated PAO₂ ≤ 0 — check FiO₂/PaCO₂/PB.' };
    // An artery can't have more oxygen than the alveolus. So the FiO₂ is wrong: probably a flow, such as 10 L/min.
    if (!isBreathable(fio2) && pao2 > alveolar) return { error: FIO2_OUT_OF_RANGE };

    const ratio = pao2 / alveolar;
    // The first band catches a ratio above 1, which would otherwise count as `ok` under the 0.75
    // bound. A PaO₂ of 150 on room air gives 150 / 99.73 = 1.50 and a warning to check the inputs;
    // exactly 1 is `ok`.
    const { level, text } = bandOf(ratio, [
      { above: 1, level: 'warn', text: '>1 — PaO₂ cannot exceed PAO₂: check FiO₂, PB and the blood gas' },
      { from: 0.75, level: 'ok', text: '>=0.75 — nearer normal a/A teaching band (FiO₂-dependent)' },
      { from: 0.5, level: 'warn', text: '0.50–0.74 — reduced a/A band' },
      { from: -Infinity, level: 'high', text: '<0.50 — severely reduced a/A band' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'a/A ratio', value: fixed(ratio, 2), unit: '' },
      level,
      lines: [
        line('PAO₂', `${fixed(alveolar, 1)} mmHg`),
        line('A–a gradient', `${fixed(denoise(alveolar - pao2), 1)} mmHg`),
        adviceLine('Cue', text),
      ],
      interpret:
        'a/A = PaO₂ / PAO₂, where PAO₂ = FiO₂ × (PB − 47) − PaCO₂/R (defaults R = 0.8, PB = 760 mmHg). For following gas exchange the ratio is less sensitive to FiO₂ than the raw A–a gradient. By itself it diagnoses neither ARDS nor pulmonary embolism; pair it with P/F, imaging and the clinical context.',
    };
    // The ratio corrects for CO₂, so it can look normal while the patient underventilates. A PaO₂
    // of 70 with a PaCO₂ of 51 gives 0.81, in the `ok` band, and this caution raises the level to
    // `warn`. Exactly 50 doesn't trigger it.
    return withCautions(result, { when: paco2 > 50, text: 'PaCO₂ >50 mmHg：通气不足，立即查 pH 并评估通气支持' });
  },
  note: `Standard a/A ratio from alveolar gas equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The bounds apply to measured minus expected PaO₂ in mmHg, so lower is worse. A shortfall of
 * exactly 8 is still `ok`, and one of exactly 15 is still `warn`.
 */
const MEASURED_AGAINST_EXPECTED: readonly Band[] = [
  { from: -8, level: 'ok', text: 'Measured PaO₂ near or above age-expected teaching band.' },
  { from: -15, level: 'warn', text: 'Measured PaO₂ modestly below age-expected — clinical correlation.' },
  {
    from: -Infinity,
    level: 'high',
    text: 'Measured PaO₂ substantially below age-expected — evaluate hypoxemia causes (A–a gradient, V/Q, shunt).',
  },
];

/**
 * Stands in for a band when there is no measured value to compare, so that the result still has a
 * level and a cue.
 */
const NOT_MEASURED = { level: 'info', text: 'Compare measured PaO₂ to age-expected when on room air.' } as const;

const expectedPao2: ClinicalTool = {
  key: 'expected_pao2',
  name: '预期 PaO₂（年龄，吸空气）',
  short: '预期PaO₂',
  icon: '🫁',
  category: '重症',
  desc: '直立吸空气预期 PaO₂ ≈ 104.2−0.27×年龄 — 低氧筛查辅助。',
  inputs: [
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 65' }),
    number('pao2', 'Measured PaO₂ (optional)', { unit: 'mmHg', placeholder: 'e.g. 72' }),
    select('alt', 'Altitude note', [
      ['sea', 'Sea-level / near sea-level'],
      ['high', 'High altitude (expect lower)'],
    ]),
  ],
  compute(v) {
    const age = num(v.age);
    const measured = num(v.pao2);
    // Age 0 is valid and gives 104.2. The upper limit keeps the straight-line formula from running
    // on to ages where it has no meaning.
    if (!(age >= 0 && age <= 120)) return { error: 'Enter age in years (0–120).' };

    const expected = 104.2 - 0.27 * age;
    const difference = measured - expected;
    // A measured value of 0 counts as not entered. The unrounded difference picks the band: at age
    // 40 the expected value is 93.4, so 78 is 15.4 too low and `high`, although the line prints
    // −15.
    const { level, text } = measured > 0 ? bandOf(difference, MEASURED_AGAINST_EXPECTED) : NOT_MEASURED;

    // The altitude choice changes only the "Setting" text. The expected value and the level stay
    // those for sea level.
    return {
      primary: { label: 'Expected PaO₂', value: fixed(expected, 0), unit: 'mmHg' },
      level,
      lines: [
        line('Formula', '104.2 − 0.27×age'),
        line(
          'Setting',
          v.alt === 'high'
            ? 'High altitude — measured PaO₂ may be lower than sea-level expectation'
            : 'Sea-level room-air upright teaching estimate',
        ),
        ...lineIf(measured > 0, 'Measured − expected', `${signedText(difference, 0)} mmHg`),
        line('Cue', text),
      ],
      interpret:
        'PaO₂ ≈ 104.2 − 0.27 × age is a classic upright room-air teaching estimate of the decline with age. It assumes FiO₂ 0.21 near sea level; position, altitude and lung disease shift the value. Prefer the A–a gradient with a measured PaCO₂. It does not diagnose hypoxemia by itself.',
    };
  },
  note: `Age-expected room-air PaO₂ teaching estimate. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Either an error or all three oxygen contents in mL/dL. The optional `error?: undefined` in the
 * second form lets TypeScript tell the two apart by a test of `contents.error`.
 */
type ShuntContents = { error: string } | { error?: undefined; capillary: number; arterial: number; venous: number };

/**
 * A venous content of 0 is allowed, but the other two must be positive. The order between the
 * three is checked later in `compute`, for both input modes.
 */
function enteredContents(v: ToolValues): ShuntContents {
  const capillary = num(v.cco2);
  const arterial = num(v.cao2);
  const venous = num(v.cvo2);
  if (!(capillary > 0 && arterial > 0 && venous >= 0)) return { error: 'Enter CcO₂, CaO₂, and CvO₂ (mL/dL).' };
  return { capillary, arterial, venous };
}

/**
 * Builds the three contents from haemoglobin, saturations and gas pressures, so that `compute` can
 * treat both modes alike.
 */
function contentsFromGases(v: ToolValues): ShuntContents {
  const fio2 = fio2Fraction(num(v.fio2));
  const hb = num(v.hb);
  const paco2 = num(v.paco2);
  const pao2 = num(v.pao2);
  const sao2 = num(v.sao2);
  const svo2 = num(v.svo2);
  // PvO₂ is missing from this list because it is optional.
  if (![hb, fio2, paco2, pao2, sao2, svo2].every(value => value > 0))
    return { error: 'Enter Hb, FiO₂, PaCO₂, PaO₂, SaO₂, and SvO₂.' };
  // Stricter than the a/A ratio, which refuses such an FiO₂ only if PaO₂ is above the alveolar
  // pressure. Here an FiO₂ of 0.2 is refused at once.
  if (!isBreathable(fio2)) return { error: FIO2_OUT_OF_RANGE };
  // Saturations are entered in per cent and divided by 100 below.
  if (sao2 > 100 || svo2 > 100) return { error: 'Saturations should be ≤100%.' };

  const alveolar = alveolarOxygen(fio2, paco2, v.pb ? num(v.pb) : undefined, v.rq ? num(v.rq) : undefined);
  // The capillary blood is taken as fully saturated at the alveolar pressure; a pressure below 0
  // counts as 0, so it can't reduce the content. With Hb 12 and a pressure of 306.5, that is 16.08
  // + 0.95 = 17.03. Without a PvO₂ the venous content simply lacks its dissolved part, which at 40
  // mmHg is only 0.12.
  return {
    capillary: oxygenContent(hb, 1, Math.max(alveolar, 0)),
    arterial: oxygenContent(hb, sao2 / 100, pao2),
    venous: oxygenContent(hb, svo2 / 100, num(v.pvo2) || 0),
  };
}

const shuntFraction: ClinicalTool = {
  key: 'qs_qt',
  name: '生理分流分数（Qs/Qt）',
  short: 'Qs/Qt',
  icon: '🫁',
  category: '重症',
  desc: 'Qs/Qt = (CcO₂ − CaO₂)/(CcO₂ − CvO₂)，由氧含量估算肺内分流。',
  inputs: [
    select('mode', 'Input mode', [
      ['content', 'Direct O₂ contents (mL/dL)'],
      ['gas', 'Hb + sats/gases (compute contents)'],
    ]),
    number('cco2', 'CcO₂ (end-pulmonary ideal)', { unit: 'mL/dL', placeholder: 'e.g. 20.5' }),
    number('cao2', 'CaO₂ (arterial)', { unit: 'mL/dL', placeholder: 'e.g. 18.5' }),
    number('cvo2', 'CvO₂ (mixed venous)', { unit: 'mL/dL', placeholder: 'e.g. 14.0' }),
    number('hb', 'Haemoglobin (gas mode)', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    number('fio2', 'FiO₂ (gas mode)', { unit: 'fraction or %', param: 'fio2', placeholder: 'e.g. 0.50 or 50' }),
    number('paco2', 'PaCO₂ (gas mode)', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 40' }),
    number('pao2', 'PaO₂ (gas mode)', { unit: 'mmHg', param: 'pao2', placeholder: 'e.g. 80' }),
    number('sao2', 'SaO₂ (gas mode)', { unit: '%', param: 'spo2', placeholder: 'e.g. 92' }),
    number('pvo2', 'PvO₂ (gas mode, optional)', { unit: 'mmHg', placeholder: 'e.g. 40' }),
    number('svo2', 'SvO₂ (gas mode)', { unit: '%', placeholder: 'e.g. 70' }),
    number('pb', 'Barometric pressure', { unit: 'mmHg', placeholder: '760' }),
    number('rq', 'RQ', { placeholder: '0.8' }),
  ],
  // The mode decides which fields are read; entries for the other mode are ignored. For example,
  // contents of 20.5, 18.5 and 14 give 2 / 6.5 = 30.8%.
  compute(v) {
    const contents = v.mode === 'gas' ? contentsFromGases(v) : enteredContents(v);
    if (contents.error !== undefined) return contents;
    const { capillary, arterial, venous } = contents;
    // Keeps the divisor above 0. Equal contents would divide by 0, and a higher venous content
    // would turn the sign round.
    if (capillary <= venous) return { error: 'CcO₂ must be greater than CvO₂.' };

    const percent = denoise(((capillary - arterial) / (capillary - venous)) * 100);
    // The result leaves 0–100% if the arterial content isn't between the other two. An arterial
    // content of 21 against 20 and 10 gives −10%, and 12 against 20 and 14 gives 133%.
    if (!(percent >= 0 && percent <= 100)) return { error: 'Shunt fraction not computable with these inputs.' };
    const { level, text } = bandOf(percent, [
      { from: 30, level: 'high', text: '>=30% — large shunt band' },
      { from: 20, level: 'warn', text: '20–29% — elevated shunt band' },
      { from: 10, level: 'info', text: '10–19% — mild elevation band' },
      { from: -Infinity, level: 'ok', text: '<10% — nearer physiologic shunt band' },
    ]);

    return {
      primary: { label: 'Qs/Qt', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [
        line('CcO₂', `${fixed(capillary, 2)} mL/dL`),
        line('CaO₂', `${fixed(arterial, 2)} mL/dL`),
        line('CvO₂', `${fixed(venous, 2)} mL/dL`),
        line('Cue', text),
      ],
      interpret:
        'Qs/Qt = (CcO₂ − CaO₂) / (CcO₂ − CvO₂). Gas mode builds each content as 1.34 × Hb × sat + 0.0031 × PO₂, and the ideal CcO₂ from PAO₂ = FiO₂ (Pb − 47) − PaCO₂/RQ (defaults RQ 0.8, Pb 760). The classic shunt needs a true mixed-venous sample; ScvO₂ only approximates it. A high FiO₂ can enlarge the apparent shunt through absorption atelectasis.',
    };
  },
  note: `Classic Berggren shunt equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The tests find a tool in this list by its `key`, so a renamed key must change there too.
 */
export const GAS_EXCHANGE: readonly ClinicalTool[] = [
  aaGradient,
  ventRatio,
  deadSpace,
  aaRatio,
  expectedPao2,
  shuntFraction,
];
