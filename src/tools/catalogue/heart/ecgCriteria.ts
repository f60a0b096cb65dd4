/*
 * Judges ECG measurements and yes/no findings against criteria for hypertrophy, infarction, the
 * Wellens pattern and ventricular tachycardia. Four tools have their own compute: it parses the
 * form values, returns an error object when it cannot use them, and otherwise builds the headline,
 * level and lines. The two plain checklists hand their questions and bands to pointScore instead,
 * where one positive answer is enough for the upper band. The tools share no state, and other
 * modules reach them through the array at the end.
 */
import {
  ENGLISH_NO_YES,
  GUIDELINE_TOOL,
  items,
  NO_YES,
  number,
  numberedAnswers,
  SEX,
  select,
  visibleIf,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_THRESHOLDS_HIDDEN, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isYes, lookUp, namesWithAnswer, num } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionLineIf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Either criterion alone is enough for a positive result. For a man with SV1 10, RV5 20, RV6 25,
 * RaVL 8 and SV3 20, Sokolow-Lyon is 10 + 25 = 35 and meets its limit, while Cornell is 8 + 20 =
 * 28 and does not exceed 28.
 */
const sokolowCornell: ClinicalTool = {
  key: 'sokolow_cornell',
  name: '左室肥厚 ECG 电压标准',
  short: 'LVH电压',
  icon: '🫀',
  group: '循环',
  desc: '用 Sokolow-Lyon 与 Cornell 电压标准初步判断心电图左室肥厚。',
  ages: 'from14',
  inputs: [
    SEX,
    number('sv1', 'S 波振幅 V1', { unit: 'mm', placeholder: '如 12（mV × 10）', belowZero: true }),
    number('rv5', 'R 波振幅 V5', { unit: 'mm', placeholder: '如 25（mV × 10）' }),
    number('rv6', 'R 波振幅 V6', { unit: 'mm', placeholder: '如 22（mV × 10）' }),
    number('ravl', 'R 波振幅 aVL', { unit: 'mm', placeholder: '如 8（mV × 10）' }),
    number('sv3', 'S 波振幅 V3', { unit: 'mm', placeholder: '如 15（mV × 10）', belowZero: true }),
  ],
  compute(v) {
    // An S wave may be copied from the printout with a minus sign, but its depth counts.
    const sv1 = Math.abs(num(v.sv1));
    const rv5 = num(v.rv5);
    const rv6 = num(v.rv6);
    const ravl = num(v.ravl);
    const sv3 = Math.abs(num(v.sv3));
    // Sex is required although only Cornell uses it: without this check, a blank sex would
    // silently get the limit for women.
    if (!allNumbers(sv1, rv5, rv6, ravl, sv3) || !v.sex) return { error: '请填写性别与各导联振幅(mm)' };

    // Only the taller of the two lateral R waves counts, not their sum.
    const sokolow = denoise(sv1 + Math.max(rv5, rv6));
    const cornell = denoise(ravl + sv3);
    // A Cornell sum of 28 is therefore positive for a woman and negative for a man.
    const cornellLimit = v.sex === 'M' ? 28 : 20;
    // The limits are tested before round prepares the sums for display. SV1 10 with RV5 24.6 gives
    // 34.6, which reads as 35 mm but gets no tick. This limit is inclusive, the one for Cornell is
    // not.
    const bySokolow = sokolow >= 35;
    const byCornell = cornell > cornellLimit;
    const isMet = bySokolow || byCornell;

    // The level is not final yet: the low-voltage caution below turns 'ok' into 'warn' and leaves
    // the headline unchanged.
    const result: CalcSuccess = {
      primary: { label: 'ECG LVH', value: isMet ? '符合电压标准' : '未达电压标准', unit: '' },
      level: isMet ? 'warn' : 'ok',
      lines: [
        line('Sokolow-Lyon', `${round(sokolow)} mm（≥35${bySokolow ? ' ✓' : ''}）`),
        line('Cornell', `${round(cornell)} mm（>${cornellLimit}${byCornell ? ' ✓' : ''}）`),
      ],
      interpret:
        'Sokolow-Lyon = SV1 + max(RV5,RV6) ≥35 mm；Cornell = RaVL + SV3，男>28、女>20 mm。心电电压标准特异度较高但敏感度低（未达标不能排除 LVH），确诊与定量需超声心动图。',
    };
    // Very low voltages may be real, so they cause only a caution and no error.
    return withCautions(result, {
      when: Math.max(sv1, rv5, rv6, ravl, sv3) < 5,
      text: '各振幅均 <5 mm：请核对单位（mV × 10）；确为低电压者，勿据此排除左室肥厚',
    });
  },
  note: '供执业医师参考；电压标准敏感度有限，确诊需超声心动图。',
};

/**
 * These keys must match the input keys of the tool below, because its lines use them to read the
 * answers from v.
 */
const SGARBOSSA_CRITERIA = { conc_ste: '同向ST抬高', conc_std: 'V1–3同向ST压低', disc: '不一致ST/S≤−0.25' };

/**
 * Unanswered questions do not block the result: disc=1 alone is already positive.
 */
const sgarbossa = pointScore({
  key: 'sgarbossa',
  name: '改良 Sgarbossa 标准（LBBB 中诊断 AMI）',
  short: '改良Sgarbossa',
  icon: '📈',
  ...GUIDELINE_TOOL,
  desc: '在左束支传导阻滞（或心室起搏）背景下识别急性心肌梗死。任一条阳性即为阳性（Smith 改良：以 ST/S 比值取代原 5 mm 标准）。',
  inputs: [
    yesNo('conc_ste', '≥1 个导联：与 QRS 同向的 ST 抬高 ≥1mm'),
    yesNo('conc_std', 'V1–V3 ≥1 个导联：同向 ST 压低 ≥1mm'),
    yesNo('disc', '≥1 个导联：不一致 ST 抬高 ≥1mm，且 ST/S 比值 ≤ −0.25'),
  ],
  primary: '改良 Sgarbossa',
  // The headline is the wording of the band, not the number of positive answers.
  value: (_, { text }) => text,
  bands: [
    {
      from: 1,
      level: 'high',
      text: '阳性',
      advice:
        '阳性：在 LBBB/起搏背景下高度提示急性心肌梗死，结合临床与连续心电图、肌钙蛋白尽快评估再灌注。改良标准较原版敏感度更高。',
    },
    {
      from: -Infinity,
      level: 'info',
      text: '阴性',
      advice: '阴性：不满足任一条，但不能排除 AMI；症状持续或演变时需复查心电图与肌钙蛋白。',
    },
  ],
  // With no positive answer, the warning comes before the list of criteria, so that a negative
  // result is not read as ruling out infarction.
  lines: (count, _band, v) => [
    ...cautionLineIf(count === 0, '不能排除急性心梗'),
    ...Object.entries(SGARBOSSA_CRITERIA).map(([key, name]) => line(name, isYes(v[key]) ? '✓' : '—')),
  ],
  // The explanation comes from the band that the count selected, so advice and headline cannot
  // disagree.
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；阴性不能排除心梗，需动态评估。',
});

/**
 * Pattern '0' has no entry, so looking it up yields no type and compute reports that the pattern
 * does not match.
 */
const WELLENS_TYPES = { a: 'Type A', b: 'Type B' };
/**
 * Unmet criteria are listed under these names and in this order. The T-wave shape is absent
 * because WELLENS_TYPES handles it separately.
 */
const WELLENS_CRITERIA = { st: 'ST 标准', rwave: 'R 波/Q 波标准', angina: '近期缓解的心绞痛', enzymes: '酶学标准' };

/**
 * The T-wave shape decides first, then the four supporting criteria. Type B with all four gives
 * the full pattern and 'high'. Type A with none of them gives 'warn' and lists all four. Without a
 * type the result stays 'info', even if all four are met.
 */
const wellens: ClinicalTool = {
  key: 'wellens',
  name: 'Wellens 综合征心电图模式',
  short: 'Wellens',
  icon: '📈',
  group: '循环',
  desc: '双相或深倒置胸前导联 T 波清单，提示近端 LAD 严重狭窄可能。',
  inputs: [
    select('pattern', '胸前导联 T 波形态（V2–V3 ± V1–V6）', [
      ['0', '不符合两型'],
      ['a', 'A 型 — 双相 T 波（正负）'],
      ['b', 'B 型 — 深对称倒置 T 波'],
    ]),
    ...items(NO_YES, {
      st: '等电位或轻微抬高 ST（<1 mm）— 无进行中 STEMI 抬高',
      rwave: 'R 波递增保留 / 无陈旧透壁 Q 波',
      angina: 'Recent anginal chest pain that has largely resolved at time of 心电图',
    }),
    select('enzymes', '心肌酶正常或仅轻度升高', numberedAnswers(['否 — 明确酶学升高/演变中心梗', '是 — 正常/轻微'])),
  ],
  compute(v) {
    const type = lookUp(WELLENS_TYPES, v.pattern);
    // flatMap filters and renames in one pass: a met criterion returns an empty array and
    // vanishes, an unmet one returns its name. An unanswered question counts as unmet.
    const unmet = Object.entries(WELLENS_CRITERIA).flatMap(([key, name]) => (isYes(v[key]) ? [] : [name]));
    const isComplete = unmet.length === 0;
    // Both choices below must test the type before isComplete, because isComplete says nothing
    // about the T waves.
    return {
      primary: {
        label: 'Wellens',
        value: !type ? '不符合模式' : isComplete ? '符合 Wellens 模式' : '模式不完整',
        unit: '',
      },
      level: !type ? 'info' : isComplete ? 'high' : 'warn',
      lines: [
        ...cautionLineIf(type, '疑似者不做运动负荷试验：可诱发大面积前壁心梗'),
        line('T 波类型', type ?? '—'),
        ...lineIf(type && !isComplete, '未满足', unmet.join(', ')),
      ],
      interpret:
        'Wellens 模式与 LAD 近端严重狭窄相关：胸前导联 T 波双相（A 型）或深倒置（B 型），ST 段改变轻微，R 波保留，近期心绞痛已缓解，心肌酶正常或接近正常。不符合该模式不能排除 ACS；进一步检查与处置按现行 ACS 指南与本院路径执行。',
    };
  },
  note: 'Am Heart J 1982。',
};

/**
 * Each name carries its step number, so a result such as "1 无RS；3 房室分离" still shows which steps
 * were positive.
 */
const BRUGADA_STEPS = { rs_absent: '1 无RS', rs_long: '2 RS>100ms', av_dissoc: '3 房室分离', morph_vt: '4 形态' };

/**
 * The steps are scored together and do not stop at the first positive one. All four therefore need
 * an answer, even when step 1 is already positive.
 */
const brugadaVt = pointScore({
  key: 'brugada_vt',
  name: 'Brugada 标准（室速 vs 室内差异传导的室上速）',
  short: 'Brugada 室速',
  icon: '❤️',
  group: '心血管',
  desc: '宽 QRS 心动过速的 Brugada 分步算法清单，判断倾向室速还是室上速伴差异传导。',
  inputs: [
    select('rs_absent', '步骤1 — 全部胸导联均无 RS 波', numberedAnswers(['否（≥1 个胸导有 RS）', '是 — 倾向室速'])),
    select('rs_long', '步骤2 — 任一胸导联 R 到 S 间期 >100 ms', numberedAnswers(['否', '是 — 倾向室速'])),
    select('av_dissoc', '步骤3 — 房室分离', numberedAnswers(['否/未见', '是 — 倾向室速'])),
    select(
      'morph_vt',
      '步骤4 — V1–V2 与 V6 符合室速形态标准',
      numberedAnswers(['否（偏室上速形态）', '是 — 符合室速形态']),
    ),
  ],
  missing: '请完成 Brugada 四步。',
  primary: 'Brugada 算法',
  value: (_, { text }) => text,
  bands: [
    { from: 1, level: 'high', text: '倾向室速' },
    { from: -Infinity, level: 'info', text: '倾向室上速伴差异传导' },
  ],
  // When no step is positive, join returns an empty string, and || replaces it with the "无" text.
  // The operator ?? would keep the empty string and leave the line blank.
  lines: (count, _band, v) => [
    ...cautionLineIf(count === 0, '仍可能是室速：不用维拉帕米或地尔硫卓，存疑者按室速处理'),
    line('阳性步骤', namesWithAnswer('1', BRUGADA_STEPS, v).join('；') || '无 — 仅在无不稳定特征时考虑室上速+差异'),
    line('不稳定宽 QRS', '若不稳定，无论算法如何均按室速处理。'),
  ],
  interpret:
    '经典分步算法：任一步阳性即倾向室速。形态标准需仔细分析 QRS。血流动力学不稳定的宽 QRS 心动过速按室速处理。本工具不能代替电生理专科判断。',
  note: `Brugada 标准（Circulation 1991）。不稳定的宽 QRS 心动过速按室速处理。${FOR_PHYSICIANS}`,
});

/**
 * One of three criteria is enough. The discordant one comes either from the typed ratio or from a
 * direct answer, and the direct answer wins: a ratio of −0.5 with disc_pos=0 is negative.
 */
const modifiedSgarbossa: ClinicalTool = {
  key: 'modified_sgarbossa',
  name: '改良 Sgarbossa（Smith）标准',
  short: '改良Sgarbossa',
  icon: '📈',
  category: '心血管',
  desc: 'LBBB/起搏心律下心肌梗死的 Smith 改良 Sgarbossa：一致性 STE≥1 mm、V1–V3 一致性 STD≥1 mm，或矛盾 STE/S≤−0.25。',
  inputs: [
    select('conc_ste', 'Concordant STE ≥1 mm (any lead with positive QRS)', ENGLISH_NO_YES),
    select('conc_std', 'Concordant STD ≥1 mm in V1–V3', ENGLISH_NO_YES),
    number('ratio', 'Most discordant STE/S ratio (negative; STE ≥1 mm)', {
      placeholder: 'e.g. -0.30',
      belowZero: true,
      needed: true,
      ...visibleIf('disc_pos', 'auto'),
    }),
    select(
      'disc_pos',
      'Or mark discordant STE ≥1 mm with ratio ≤ −0.25',
      [
        ['auto', 'Use ratio number'],
        ['1', 'Yes (≤ −0.25)'],
        ['0', 'No'],
      ],
      { optional: true },
    ),
  ],
  compute(v) {
    const ratio = num(v.ratio);
    // The select is optional, so a blank answer counts like 'auto'. Only an explicit '1' or '0'
    // sets the ratio aside.
    const isJudgedByRatio = v.disc_pos !== '1' && v.disc_pos !== '0';
    const hasConcordantElevation = isYes(v.conc_ste);
    const hasConcordantDepression = isYes(v.conc_std);
    // The limit is inclusive: −0.25 is positive and −0.24 is not.
    const hasDiscordance = isJudgedByRatio ? ratio <= -0.25 : isYes(v.disc_pos);
    // This must be known before the sign check below, which applies only while nothing is
    // positive. A ratio of 0.3 alone is an error, but together with conc_std=1 the result is
    // positive whatever the sign, so it is returned.
    const isPositive = hasConcordantElevation || hasConcordantDepression || hasDiscordance;
    // The error asks for the minus sign: without this sign, an occlusion would get the result "Negative".
    if (!isPositive && isJudgedByRatio && ratio >= 0.25)
      return { error: '不一致 STE/S 比值应填负值（如 -0.30），请核对符号，或在下一项直接勾选。' };

    const answer = (met: boolean) => (met ? 'Yes' : 'No');

    return {
      primary: { label: 'Modified Sgarbossa', value: isPositive ? 'Positive' : 'Negative', unit: '' },
      level: isPositive ? 'high' : 'info',
      lines: [
        line('Concordant STE ≥1', answer(hasConcordantElevation)),
        line('Concordant STD V1–V3', answer(hasConcordantDepression)),
        line('Discordant STE/S ≤ −0.25', answer(hasDiscordance)),
        line(
          'Cue',
          isPositive
            ? 'Meets ≥1 Smith-modified criterion — occlusion-MI concern in LBBB/paced context'
            : 'No modified criterion met — does not exclude MI',
        ),
      ],
      interpret:
        'Three criteria: concordant ST elevation ≥1 mm in any lead; concordant ST depression ≥1 mm in V1–V3; excessively discordant ST elevation (≥1 mm) with STE/S ≤ −0.25. Any one raises concern for an occlusion infarction under left bundle branch block or ventricular pacing. The rule is more sensitive than the earlier weighted Sgarbossa criteria. Correlate with the clinical picture, troponin and serial ECGs; the rule alone does not activate the catheter laboratory.',
    };
  },
  note: `Smith-modified Sgarbossa published ECG criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * In this linear score, more ST elevation and a longer QTc point towards occlusion, and a taller R
 * wave points away from it. For 2 mm, 400 ms and 5 mm it is 2.392 + 23.6 − 1.63 = 24.362, shown as
 * 24.4 and above the cut-point of 23.4.
 */
const subtleStemi: ClinicalTool = {
  key: 'subtle_stemi',
  name: '三变量隐匿前壁 STEMI（Smith）',
  short: '隐匿 STEMI',
  icon: '❤️',
  category: '心血管',
  desc: '鉴别隐匿前降支闭塞与早期复极：1.196·STE60_V3+0.059·QTc−0.326·R_V4；≥23.4 倾向闭塞。',
  inputs: [
    number('ste60', 'V3 导联 J 点后 60 ms ST 抬高', { unit: 'mm', placeholder: '如 2.0' }),
    number('qtc', 'QTc（Bazett）', { unit: 'ms', placeholder: '如 420' }),
    number('rv4', 'V4 导联 R 波振幅', { unit: 'mm', placeholder: '如 15（mV × 10）' }),
  ],
  compute(v) {
    const qtc = num(v.qtc);
    const rWave = num(v.rv4);
    const elevation = num(v.ste60);
    // NaN in one reading makes the whole score NaN. That is how the check below also covers the ST
    // elevation, which it does not test by itself.
    const score = 1.196 * elevation + 0.059 * qtc - 0.326 * rWave;
    // The condition is negated so that NaN fails too: NaN > 0 is false, while a test such as qtc
    // <= 0 would let NaN pass. An R wave of 0 is accepted, a QTc of 0 is not.
    if (!(qtc > 0 && rWave >= 0 && allNumbers(score)))
      return { error: 'Enter STE60_V3 (mm), QTc ms >0, and R amplitude V4 mm ≥0.' };

    // The second band starts at -Infinity, so low and even negative scores still find a band.
    const { level, text } = bandOf(score, [
      { from: 23.4, level: 'high', text: '≥23.4 — favors subtle LAD occlusion MI' },
      {
        from: -Infinity,
        level: 'ok',
        text: '<23.4 — favors early repolarization, does not exclude MI (teaching cut-point)',
      },
    ]);
    const result: CalcSuccess = {
      primary: { label: '三变量评分', value: fixed(score, 1), unit: '' },
      level,
      lines: [line('Cut-point', '23.4'), adviceLine('Cue', text)],
      interpret: `Score = (1.196 × ST elevation 60 ms after the J point in V3) + (0.059 × Bazett QTc) − (0.326 × R amplitude in V4). A score ≥23.4 favoured subtle anterior LAD occlusion over benign early repolarisation in the derivation and validation cohorts. It needs an exact millimetre calibration and excludes obvious STEMI, LBBB and paced rhythms. Not on its own an activation of the catheter laboratory: weigh symptoms, serial ECGs and troponin. ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    // Above 5 mm the formula no longer decides the level. With 6 mm, 400 ms and 25 mm the score is
    // 22.6, below the cut-point, yet the level becomes 'high'. Exactly 5 mm keeps the level of its
    // band.
    return withCautions(result, {
      when: elevation > 5,
      level: 'high',
      text: 'ST 段抬高 >5 mm：本式不适用，立即按 STEMI 评估',
    });
  },
  note: `Smith 3-variable subtle anterior STEMI vs early-repolarization formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ECG_CRITERIA: readonly ClinicalTool[] = [
  sokolowCornell,
  sgarbossa,
  wellens,
  brugadaVt,
  modifiedSgarbossa,
  subtleStemi,
];
