import { clamp } from '#/core/values/numbers';
import { NO_YES, number, select, sexField, visibleIf, yesNo } from '#/tools/kit/fields';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, countYes, isAnyMissing, isYes, leadingInteger, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLine, ToolValues } from '#/tools/types';
import { BILIRUBIN_UMOL_PER_MGDL } from './bilirubin';

const meld3: ClinicalTool = {
  key: 'meld3',
  name: 'MELD 3.0 评分',
  short: 'MELD 3.0',
  icon: '📊',
  group: '肝病评估',
  desc: '终末期肝病的最新版评分，加入性别、白蛋白与交互项。',
  inputs: [
    sexField('性别', [
      ['F', '女'],
      ['M', '男'],
    ]),
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili', placeholder: '如 51' }),
    number('inr', 'INR', { param: 'inr', placeholder: '如 1.8' }),
    number('cr', '血肌酐', { unit: 'μmol/L', param: 'cr', placeholder: '如 133' }),
    number('na', '血钠', { unit: 'mmol/L', param: 'na', placeholder: '如 130' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 30' }),
    select('hd', '近一周透析≥2次/CVVHD', NO_YES, { optional: true }),
  ],
  compute(v) {
    const bilirubin = Math.max(num(v.bili) / BILIRUBIN_UMOL_PER_MGDL, 1);
    const inr = Math.max(num(v.inr), 1);
    const creatinine = clamp(num(v.cr) / UMOL_PER_MGDL, 1, 3);
    const sodiumGap = 137 - clamp(num(v.na), 125, 137);
    const albuminGap = 3.5 - clamp(num(v.alb) / 10, 1.5, 3.5);
    if (!allNumbers(bilirubin, inr, creatinine, sodiumGap, albuminGap) || !v.sex) return { error: '请完整填写各项' };

    const lnBilirubin = Math.log(bilirubin);
    const lnCreatinine = Math.log(isYes(v.hd) ? 3 : creatinine);
    const uncapped = round(
      (v.sex === 'F' ? 1.33 : 0) +
        4.56 * lnBilirubin +
        0.82 * sodiumGap -
        0.24 * sodiumGap * lnBilirubin +
        9.09 * Math.log(inr) +
        11.14 * lnCreatinine +
        1.85 * albuminGap -
        1.83 * albuminGap * lnCreatinine +
        6,
    );
    const score = Math.min(uncapped, 40);
    const survival = 100 * 0.946 ** Math.exp(0.17698 * score - 3.56);

    return {
      primary: { label: 'MELD 3.0', value: score, unit: '分' },
      level: score >= 25 ? 'high' : score >= 15 ? 'warn' : 'info',
      lines: [line('估计 90 天生存', `${uncapped > score ? '≤' : ''}${round(survival)}%`)],
      interpret:
        'MELD 3.0 在 MELD-Na 基础上加入女性（+1.33）、白蛋白与交互项，并将肌酐上限降至 3.0 mg/dL。输入值已自动限界（胆红素、INR、肌酐 <1 按 1 计，血钠 125–137，白蛋白 1.5–3.5）。用于肝移植分配与短期死亡风险评估。出处：Kim 2021（Gastroenterology；公式见正文，90 天生存见补充表 3b，PMID 34481845）；总分按分配规则以 40 分封顶。',
    };
  },
  note: '供执业医师参考；用于成人(≥12岁)，需结合临床与移植评估。',
};

const meldXi: ClinicalTool = {
  key: 'meld_xi',
  name: 'MELD-XI（不含 INR）',
  short: 'MELD-XI',
  icon: '🫀',
  group: '肝病评估',
  desc: '排除 INR 的 MELD，适用于口服抗凝（INR 失真）患者的肝/心衰预后评估。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L', param: 'bili', placeholder: '如 34' }),
    number('scr', '血肌酐', { unit: 'μmol/L', param: 'cr', placeholder: '如 90' }),
  ],
  compute(v) {
    if (!(num(v.bili) > 0 && num(v.scr) > 0)) return { error: '请填写胆红素与肌酐（μmol/L）' };

    const bilirubin = Math.max(num(v.bili) / BILIRUBIN_UMOL_PER_MGDL, 1);
    const creatinine = clamp(num(v.scr) / UMOL_PER_MGDL, 1, 4);
    const score = 5.11 * Math.log(bilirubin) + 11.76 * Math.log(creatinine) + 9.44;
    const { level } = bandOf(score, [
      { from: 17, level: 'high' },
      { from: 12, level: 'warn' },
      { from: -Infinity, level: 'ok' },
    ]);

    return {
      primary: { label: 'MELD-XI', value: round(score, 1), unit: '' },
      level,
      lines: [line('胆红素', `${round(bilirubin, 1)} mg/dL`), line('肌酐', `${round(creatinine, 1)} mg/dL（封顶4）`)],
      interpret:
        'MELD-XI = 5.11×ln(胆红素 mg/dL) + 11.76×ln(肌酐 mg/dL) + 9.44；胆红素、肌酐<1 按 1 计、肌酐>4 按 4 计。适用于使用华法林等致 INR 失真者（如机械瓣、心衰/右心评估），分值越高预后越差。',
    };
  },
  note: '供执业医师参考；仅在 INR 不可靠时替代标准 MELD。',
};

const tickOrDash = (met: boolean) => (met ? '✓' : '—');

/** `complete` is false if a missing value could still meet the criteria. */
type KingsFindings = { met: boolean; complete: boolean; lines: ResultLine[]; ifUnmet: string };

function kingsAfterParacetamol(v: ToolValues): KingsFindings {
  const ph = num(v.ph);
  const inr = num(v.inr);
  const creatinine = num(v.scr);
  const acidotic = ph < 7.3;
  const triad = inr > 6.5 && creatinine > 300 && isYes(v.enceph);
  return {
    met: acidotic || triad,
    complete: allNumbers(ph, inr, creatinine),
    lines: [line('pH<7.30(复苏后)', tickOrDash(acidotic)), line('INR>6.5 且 Scr>300 且 III/IV脑病', tickOrDash(triad))],
    ifUnmet: '暂不符合；病情可演变，需动态复评 pH、INR、肌酐、乳酸与脑病分级。',
  };
}

function kingsForOtherCauses(v: ToolValues): KingsFindings {
  const inr = num(v.inr);
  const bilirubin = num(v.bili);
  const criteriaMet = countYes(v.agecrit, v.etiology, v.jaundice) + (inr > 3.5 ? 1 : 0) + (bilirubin > 300 ? 1 : 0);
  return {
    met: inr > 6.5 || criteriaMet >= 3,
    complete: allNumbers(inr, bilirubin),
    lines: [line('INR>6.5(单条即可)', tickOrDash(inr > 6.5)), line('5 项中满足', `${criteriaMet} 项（≥3 阳性）`)],
    ifUnmet: '暂不符合；5 项为：年龄<11或>40、不良病因、脑病前黄疸>7天、INR>3.5、胆红素>300μmol/L。需动态复评。',
  };
}

const kings: ClinicalTool = {
  key: 'kings',
  name: "King's College 标准（急性肝衰竭移植指征）",
  short: "King's College",
  icon: '🫀',
  group: '肝病评估',
  desc: '急性肝衰竭（暴发性肝衰）肝移植指征判断，分对乙酰氨基酚与非对乙酰氨基酚两套标准。',
  inputs: [
    select('type', '病因', [
      ['apap', '对乙酰氨基酚（扑热息痛）'],
      ['non', '非对乙酰氨基酚'],
    ]),
    number('ph', '[APAP] 复苏后动脉 pH', { placeholder: '如 7.30', ...visibleIf('type', 'apap') }),
    number('inr', 'INR', { param: 'inr', placeholder: '如 6.5' }),
    number('scr', '[APAP] 血肌酐 Scr', { unit: 'μmol/L', placeholder: '如 300', ...visibleIf('type', 'apap') }),
    yesNo('enceph', '[APAP] III/IV 级肝性脑病', visibleIf('type', 'apap')),
    number('bili', '[非APAP] 胆红素', { unit: 'μmol/L', placeholder: '如 300', ...visibleIf('type', 'non') }),
    yesNo('agecrit', '[非APAP] 年龄 <11 或 >40 岁', visibleIf('type', 'non')),
    yesNo('etiology', '[非APAP] 不良病因(非甲非乙肝/氟烷/特异质药物)', visibleIf('type', 'non')),
    yesNo('jaundice', '[非APAP] 脑病前黄疸 >7 天', visibleIf('type', 'non')),
  ],
  compute(v) {
    if (!v.type) return { error: '请选择病因' };

    const isParacetamol = v.type === 'apap';
    const hasTriadValues = allNumbers(num(v.inr), num(v.scr)) && v.enceph !== undefined;
    if (isParacetamol && Number.isNaN(num(v.ph)) && !hasTriadValues)
      return { error: '请填写 pH，或 INR/肌酐/脑病三项' };

    const { met, complete, lines, ifUnmet } = isParacetamol ? kingsAfterParacetamol(v) : kingsForOtherCauses(v);

    return {
      primary: { label: '移植指征', value: met ? '符合' : '不符合', unit: '' },
      level: met ? 'high' : 'info',
      lines: [
        ...lines,
        ...cautionLineIf(!met, '不符合不等于低危：本标准敏感度有限，急性肝衰竭应尽早联系移植中心', '提示'),
        ...cautionLineIf(!met && !complete, '有化验值未填，已按未达标计；补全后结论可能改变'),
      ],
      interpret: met ? '满足标准提示预后差（原研究）。' : ifUnmet,
    };
  },
  note: '供执业医师参考；移植决策须由移植团队综合评估。',
};

const milan: ClinicalTool = {
  key: 'milan',
  name: '米兰标准（肝癌移植）',
  short: 'Milan',
  icon: '🫀',
  group: '肝病评估',
  desc: '判断肝细胞癌是否符合米兰标准（肝移植受者选择的经典形态学标准）。',
  inputs: [
    number('n', '肿瘤数目', { unit: '个', placeholder: '如 1' }),
    number('size', '最大肿瘤直径', { unit: 'cm', unitCheck: 'largeMass', placeholder: '如 4（mm ÷ 10）' }),
    yesNo('vascular', '大血管侵犯'),
    yesNo('extra', '肝外转移'),
  ],
  compute(v) {
    const tumours = leadingInteger(v.n);
    const largestCm = num(v.size);
    if (!(tumours >= 1 && largestCm > 0)) return { error: '请填写肿瘤数目（≥1）与最大直径' };
    if (isAnyMissing(v.vascular, v.extra)) return { error: '请选择血管侵犯与肝外转移' };

    const hasSpread = isYes(v.vascular) || isYes(v.extra);
    const isWithinCriteria = !hasSpread && (tumours === 1 ? largestCm <= 5 : tumours <= 3 && largestCm <= 3);

    return {
      primary: { label: '米兰标准', value: isWithinCriteria ? '符合' : '超出', unit: '' },
      level: isWithinCriteria ? 'ok' : 'high',
      lines: [
        line('肿瘤', `${tumours} 个 / 最大 ${round(largestCm, 1)} cm`),
        line('血管侵犯/肝外转移', hasSpread ? '有' : '无'),
      ],
      interpret: isWithinCriteria ? '原研究 4 年总生存 75%。' : '超出米兰标准。',
    };
  },
  note: '供执业医师参考。',
};

const peld: ClinicalTool = {
  key: 'peld',
  name: 'PELD 儿童终末期肝病评分',
  short: 'PELD',
  icon: '🧒',
  group: '肝病评估',
  desc: '12 岁以下儿童终末期肝病严重度评分（OPTN/McDiarmid 标准公式），用于分层及肝移植排序参考。',
  ages: 'children',
  inputs: [
    number('age', '年龄', { placeholder: '如 0.5 或 8' }),
    select('ageUnit', '年龄单位', [
      ['y', '岁'],
      ['m', '月'],
    ]),
    number('inr', 'INR', { param: 'inr', placeholder: '如 1.8' }),
    number('bili', '总胆红素', { placeholder: '如 80 或 4.7' }),
    select('biliUnit', '胆红素单位', [
      ['umol', 'µmol/L'],
      ['mgdl', 'mg/dL'],
    ]),
    number('alb', '白蛋白', { placeholder: '如 28 或 2.8' }),
    select('albUnit', '白蛋白单位', [
      ['gl', 'g/L'],
      ['gdl', 'g/dL'],
    ]),
    yesNo('gf', '生长停滞（身高或体重 < −2 SD）'),
  ],
  compute(v) {
    const years = num(v.age) / (v.ageUnit === 'm' ? 12 : 1);
    const inr = num(v.inr);
    const bilirubinMgdl = num(v.bili) / (v.biliUnit === 'mgdl' ? 1 : BILIRUBIN_UMOL_PER_MGDL);
    const albuminGdl = num(v.alb) / (v.albUnit === 'gdl' ? 1 : 10);
    if (
      !(years >= 0 && inr > 0 && bilirubinMgdl > 0 && albuminGdl > 0) ||
      isAnyMissing(v.ageUnit, v.biliUnit, v.albUnit, v.gf)
    )
      return { error: '请填写年龄、INR、胆红素、白蛋白、生长停滞并选择单位' };
    if (years >= 12) return { error: 'PELD 适用于 <12 岁；≥12 岁请用 MELD/MELD-Na' };
    if (albuminGdl > 10) return { error: '请确认白蛋白单位：所填数值像是其他单位的数值（g/dL = g/L ÷ 10）。' };

    const bilirubin = Math.max(bilirubinMgdl, 1);
    const albumin = Math.max(albuminGdl, 1);
    const infant = years < 1 ? 1 : 0;
    const growthFailure = isYes(v.gf) ? 1 : 0;
    const score = round(
      10 *
        (0.436 * infant +
          1.857 * Math.log(Math.max(inr, 1)) +
          0.48 * Math.log(bilirubin) -
          0.687 * Math.log(albumin) +
          0.667 * growthFailure),
    );
    const { level } = bandOf(score, [
      { from: 25, level: 'high' },
      { from: 10, level: 'warn' },
      { from: -Infinity, level: 'ok' },
    ]);

    return {
      primary: { label: 'PELD', value: score, unit: '' },
      level,
      lines: [
        line('年龄因子（<1 岁）', String(infant)),
        line('生长停滞', growthFailure ? '是' : '否'),
        line('所用胆红素', `${round(bilirubin, 2)} mg/dL`),
        line('所用白蛋白', `${round(albumin, 2)} g/dL`),
      ],
      interpret:
        'OPTN/McDiarmid 标准公式：PELD = 10 ×（0.436×年龄 <1 岁 + 1.857×ln INR + 0.480×ln 胆红素 − 0.687×ln 白蛋白 + 0.667×生长停滞），四舍五入取整。胆红素、INR 与白蛋白下限取 1.0。分值越高，短期死亡风险越高。现行移植排序可能采用 PELD-Cr 等改良版本，以所在体系为准。',
    };
  },
  note: '供执业医师参考，不替代临床判断；肝移植排序以所在体系为准。',
};

const UKELD_BANDS: readonly Band[] = [
  { from: 60, level: 'high', text: '≥60：分值高' },
  { from: 49, level: 'warn', text: '≥49：英国通路中曾作为 1 年死亡率 ≥9% 的列入参考值' },
  { from: -Infinity, level: 'ok', text: '<49' },
];

const ukeld: ClinicalTool = {
  key: 'ukeld',
  name: 'UKELD（英国终末期肝病）',
  short: 'UKELD',
  icon: '🧫',
  group: '肝病评估',
  desc: 'UKELD：用 INR、肌酐、胆红素、钠评估肝硬化候肝风险。',
  inputs: [
    number('inr', 'INR', { param: 'inr', placeholder: 'e.g. 1.2' }),
    number('cr', '肌酐', { unit: 'µmol/L', param: 'cr', placeholder: 'e.g. 90' }),
    number('bili', '胆红素', { unit: 'µmol/L', param: 'bili', placeholder: 'e.g. 40' }),
    number('na', '钠', { unit: 'mmol/L', param: 'na', placeholder: 'e.g. 135' }),
  ],
  compute(v) {
    const inr = num(v.inr);
    const creatinine = num(v.cr);
    const bilirubin = num(v.bili);
    const sodium = num(v.na);
    if (!(inr > 0 && creatinine > 0 && bilirubin > 0 && sodium > 0))
      return { error: '请输入 INR、肌酐（µmol/L）、胆红素（µmol/L）与钠。' };
    const score =
      5.395 * Math.log(inr) +
      1.485 * Math.log(creatinine) +
      3.13 * Math.log(bilirubin) -
      81.565 * Math.log(sodium) +
      435;
    const { level, text } = bandOf(score, UKELD_BANDS);
    return {
      primary: { label: 'UKELD', value: fixed(score, 1), unit: '' },
      level,
      lines: [line('提示', text), line('单位', '肌酐与胆红素单位 µmol/L')],
      interpret:
        'UKELD = 5.395×ln(INR) + 1.485×ln(creatinine) + 3.13×ln(bilirubin) − 81.565×ln(Na) + 435. A score ≥49 has served in UK pathways as the listing cue for a one-year mortality of at least 9%. Confirm local transplant criteria. UKELD is not the same as MELD or MELD-Na.',
    };
  },
  note: `Transplantation 2011. ${ONLY_PHYSICIANS}`,
};

export const TRANSPLANT_ASSESSMENT: readonly ClinicalTool[] = [meld3, meldXi, kings, milan, peld, ukeld];
