import { forPhysicians, type TextPair, type TextPicker, type VerdictBand } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, measure, optionalMeasure } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { fixedOrDash, percent, ratio } from '#/tools/imaging/numbers';
import { bodySurfaceArea } from '#/tools/kit/bodySurface';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import { denoise, fixed, round, shortestText, signedText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

type Findings = Pick<CalcSuccess, 'primary' | 'level' | 'lines'>;

const LIVER_ATTENUATION: readonly VerdictBand[] = [
  {
    from: 40,
    level: 'info',
    text: ['肝 ≥40 HU：不支持中重度脂肪变', 'Liver ≥40 HU: does not support moderate to severe steatosis'],
  },
  {
    from: -Infinity,
    level: 'warn',
    text: ['肝 <40 HU：提示中重度脂肪变（≥30%）', 'Liver <40 HU: suggests moderate to severe steatosis (≥30%)'],
  },
];

function steatosis(liver: number, spleen: number, t: TextPicker): Findings | undefined {
  if (!allNumbers(liver)) return undefined;
  const { level, text } = bandOf(liver, LIVER_ATTENUATION);
  const liverLine = line(t('肝实质', 'Liver parenchyma'), `${shortestText(liver)} HU — ${t(text)}`);
  if (!allNumbers(spleen))
    return {
      primary: { label: t('肝实质 CT 值', 'Liver attenuation'), value: shortestText(liver), unit: 'HU' },
      level,
      lines: [liverLine],
    };

  const difference = denoise(liver - spleen);
  const quotient = spleen === 0 ? Number.NaN : denoise(liver / spleen);
  const isMarked = difference < -10;
  return {
    primary: { label: 'L−S', value: signedText(difference, 0), unit: 'HU' },
    level: isMarked ? 'warn' : level,
    lines: [
      liverLine,
      line(
        'L−S',
        `${signedText(difference, 0)} HU${isMarked ? t('（<−10 HU，提示中重度脂肪变）', ' (<−10 HU, suggests moderate to severe steatosis)') : ''}`,
      ),
      line(
        'L/S',
        fixedOrDash(quotient, 2) +
          (round(quotient, 2) < 1 ? t('（<1.0，提示脂肪肝）', ' (<1.0, suggests fatty liver)') : ''),
      ),
    ],
  };
}

function spleenSize(length: number, width: number, thickness: number, t: TextPicker): Findings | undefined {
  if (!(length > 0 && width > 0 && thickness > 0)) return undefined;
  const index = length * width * thickness;
  const volume = fixed(30 + 0.58 * index, 0);
  return {
    primary: { label: t('估算脾体积', 'Estimated spleen volume'), value: volume, unit: 'mL' },
    level: 'info',
    lines: [
      line(t('脾指数 L×W×T', 'Splenic index L×W×T'), `${fixed(index, 0)} cm³`),
      line(t('估算脾体积（Prassopoulos）', 'Estimated spleen volume (Prassopoulos)'), `${volume} mL`),
      ...lineIf(
        length > 13,
        t('脾长径', 'Spleen length'),
        shortestText(length) + t(' cm（>13 cm，提示脾大）', ' cm (>13 cm, suggests splenomegaly)'),
      ),
    ],
  };
}

export const liverSpleenCt: ImagingToolSpec = {
  key: 'liver_spleen_ct',
  icon: '🫀',
  name: [
    '脂肪肝 CT 判读与脾体积（L−S、L/S、Prassopoulos）',
    'CT Hepatic Steatosis & Spleen Volume (L−S, L/S, Prassopoulos)',
  ],
  short: ['脂肪肝与脾体积', 'Steatosis & Spleen'],
  desc: [
    '平扫肝、脾 CT 值 → 肝脾差值与比值、脂肪变程度提示；脾长 / 宽 / 厚 → 脾指数与估算脾体积。',
    'Unenhanced liver and spleen attenuation give their difference and ratio with a steatosis cue; spleen length, width and thickness give the splenic index and an estimated volume.',
  ],
  inputs: form(
    optionalMeasure(
      'liver',
      ['肝实质 CT 值（平扫，多 ROI 平均）', 'Liver attenuation (unenhanced, mean of several ROIs)'],
      'HU',
      examplePlaceholder(38),
    ),
    optionalMeasure('spleen', ['脾 CT 值（平扫）', 'Spleen attenuation (unenhanced)'], 'HU', examplePlaceholder(50)),
    optionalMeasure('sl', ['脾长径（头尾）', 'Spleen length (craniocaudal)'], 'cm', examplePlaceholder(11), {
      unitCheck: 'largeMass',
    }),
    optionalMeasure('sw', ['脾宽径（横断面最大）', 'Spleen width (largest axial)'], 'cm', examplePlaceholder(9), {
      unitCheck: 'largeMass',
    }),
    optionalMeasure('st', ['脾厚径（脾门处）', 'Spleen thickness (at the hilum)'], 'cm', examplePlaceholder(4), {
      unitCheck: 'largeMass',
    }),
  ),
  compute(v, t) {
    const liver = steatosis(num(v.liver), num(v.spleen), t);
    const spleen = spleenSize(num(v.sl), num(v.sw), num(v.st), t);
    const headline = liver ?? spleen;
    if (!headline)
      return {
        error: t(
          '请填写肝 CT 值，或脾的长、宽、厚三径',
          'Enter the liver attenuation, or the length, width and thickness of the spleen',
        ),
      };
    return {
      ...headline,
      lines: [
        ...(liver?.lines ?? []),
        ...(spleen?.lines ?? []),
        line(
          t('注意', 'Caution'),
          t(
            '仅适用于平扫 CT；铁沉积、胺碘酮与糖原贮积可使肝 CT 值升高而掩盖脂肪；CT 对轻度脂肪变不敏感，定量首选 MRI-PDFF。',
            'Unenhanced CT only; iron, amiodarone and glycogen storage raise liver attenuation and can mask fat; CT is insensitive to mild steatosis, and MRI-PDFF is preferred for quantification.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          '平扫肝 <40 HU 或肝脾差值 <−10 HU 提示中重度脂肪变（≥30%）；肝脾比值 <1.0 提示脂肪肝。脾体积（mL）= 30 + 0.58 × 长 × 宽 × 厚（cm）。',
          'An unenhanced liver <40 HU or liver minus spleen <−10 HU suggests moderate to severe steatosis (≥30%); a ratio <1.0 suggests fatty liver. Spleen volume (mL) = 30 + 0.58 × length × width × thickness (cm).',
        ),
      ),
    };
  },
  note: [
    '脂肪变阈值：Radiology 2006；AJR 2007；脾体积：Prassopoulos 公式（Eur Radiol 1997）。',
    'Steatosis thresholds: Radiology 2006; AJR 2007; spleen volume: Prassopoulos formula (Eur Radiol 1997).',
  ],
};

const SAFE_REMNANT = {
  normal: { percentage: 20, name: ['正常肝', 'normal liver'] },
  chemo: { percentage: 30, name: ['化疗后/脂肪肝', 'after chemotherapy / steatosis'] },
  cirrhosis: { percentage: 40, name: ['肝硬化', 'cirrhosis'] },
} satisfies Record<string, { percentage: number; name: TextPair }>;

/**
 * The smallest body surface for which the adult formula for the liver's normal volume is used. For children the formula
 * is wrong: at 0.63 m² it gives 0 mL, so any part that is left after an operation would look large enough.
 */
const ADULT_FROM_M2 = 1.2;

export const flrRatio: ImagingToolSpec = {
  key: 'flr_ratio',
  icon: '🔪',
  name: ['未来残肝比例（FLR / sTLV，Vauthey）', 'Future Liver Remnant Ratio (FLR / sTLV, Vauthey)'],
  short: ['未来残肝 FLR', 'FLR Ratio'],
  desc: [
    'CT 体积测得的未来残肝体积 + 身高体重 → 标准化残肝比例（Vauthey 标准肝体积），按正常肝 / 化疗后 / 肝硬化给出安全阈值。',
    'The future liver remnant from CT volumetry, with height and weight, gives the standardized remnant ratio (Vauthey standard liver volume) against the safety thresholds for a normal, chemotherapy-injured or cirrhotic liver.',
  ],
  inputs: form(
    measure('flr', ['未来残肝体积（CT 体积测量）', 'Future liver remnant (CT volumetry)'], {
      unit: 'mL',
      ph: examplePlaceholder(420),
    }),
    measure('ht', ['身高', 'Height'], { unit: 'cm', ph: examplePlaceholder(170) }),
    measure('wt', ['体重', 'Weight'], { unit: 'kg', param: 'weight', ph: examplePlaceholder(65) }),
    optionalMeasure('tlv', ['全肝体积（可空，用于实测比例）', 'Total liver volume (for the measured ratio)'], 'mL'),
    optionalMeasure('tumor', ['肿瘤体积（可空）', 'Tumor volume'], 'mL'),
    choose(
      'bg',
      ['肝脏背景', 'Liver background'],
      [
        ['normal', '正常肝', 'Normal liver'],
        ['chemo', '广泛化疗后 / 脂肪肝', 'Extensive chemotherapy / steatosis'],
        ['cirrhosis', '肝硬化', 'Cirrhosis'],
      ],
    ),
  ),
  compute(v, t) {
    const remnant = num(v.flr);
    const height = num(v.ht);
    const weight = num(v.wt);
    const bsa = bodySurfaceArea(height, weight);
    const standardVolume = -794.41 + 1267.28 * bsa;
    const measured = ratio(remnant, num(v.tlv) - Math.max(num(v.tumor) || 0, 0));
    const isComplete = remnant > 0 && height > 0 && weight > 0;
    if (isComplete && denoise(bsa) < ADULT_FROM_M2)
      return {
        error: t(
          '体表面积 <1.2 m²：成人标准肝体积公式不适用，请按 CT 实测残肝比例评估',
          'Body surface area <1.2 m²: the adult formula for the standard liver volume does not apply; use the remnant ratio measured on CT',
        ),
      };
    if (!isComplete) return { error: t('请填写残肝体积、身高与体重', 'Enter the remnant volume, height and weight') };
    if (measured > 1)
      return {
        error: t(
          '残肝体积大于全肝体积减去肿瘤体积，请核对所填体积',
          'The remnant is larger than the liver without its tumour; check the volumes',
        ),
      };

    const standardized = remnant / standardVolume;
    const { percentage, name } = lookUp(SAFE_REMNANT, v.bg) ?? SAFE_REMNANT.normal;
    const isSafe = denoise(standardized * 100) >= percentage;
    return {
      primary: { label: 'sFLR', value: percent(standardized), unit: '' },
      level: isSafe ? 'ok' : 'high',
      lines: [
        line('BSA (Mosteller)', `${fixed(bsa, 2)} m²`),
        line(
          t('标准全肝体积 sTLV', 'Standard total liver volume sTLV'),
          `${fixed(standardVolume, 0)} mL = −794.41 + 1267.28 × BSA`,
        ),
        line(t('安全阈值', 'Safety threshold'), `≥${percentage}%（${t(name)}）`),
        ...lineIf(
          allNumbers(measured),
          t('实测残肝比例 FLR/(TLV−肿瘤)', 'Measured ratio FLR/(TLV−tumor)'),
          percent(measured),
        ),
        lineOrCaution(
          !isSafe,
          t('结论', 'Conclusion'),
          isSafe
            ? t('达到该背景肝的常用安全阈值', 'Meets the usual safety threshold for this liver')
            : t(
                '低于阈值：术后肝功能衰竭风险增加，可考虑门静脉栓塞（PVE）或分期手术后复测',
                'Below the threshold: higher risk of postoperative liver failure; consider portal vein embolization (PVE) or staged surgery, then measure again',
              ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'sFLR = FLR / sTLV，sTLV 按 Vauthey 公式由体表面积求得，可避免肿瘤或病肝对全肝体积的干扰。常用阈值：正常肝 20%，广泛化疗后 30%，肝硬化 40%；需结合 ICG 清除率、Child-Pugh 分级与门静脉栓塞后的增生速率。',
          'sFLR = FLR / sTLV, with sTLV from the body surface area by the Vauthey formula, which avoids distortion by tumor or diseased liver. Usual thresholds: normal liver 20%, after extensive chemotherapy 30%, cirrhosis 40%; combine with ICG clearance, Child-Pugh class and the growth rate after portal vein embolization.',
        ),
      ),
    };
  },
  note: [
    '标准肝体积：Vauthey 公式（Liver Transpl 2002）；阈值见 AHPBA 2006 共识。',
    'Standard liver volume: Vauthey formula (Liver Transpl 2002); thresholds per AHPBA 2006 consensus.',
  ],
};

export const LIVER_AND_SPLEEN_CT: readonly ClinicalTool[] = [imagingTool(liverSpleenCt), imagingTool(flrRatio)];
