/*
 * Grades acute cholangitis and acute cholecystitis by TG18 and turns the grade into a treatment
 * direction, with two independent tools for each disease. In each tool, compute first checks the
 * answers it requires, then picks a grade with organ dysfunction ranked above the moderate
 * criteria, and finally builds the result from the text tied to that grade. The checks must come
 * first, because the grading code treats a blank as a criterion that is not met. The first pair of
 * tools shares grade labels and closing notices, while the second pair keeps its own tables with
 * other labels.
 */
import { GUIDELINE_TOOL, items, NO_YES, number, numberedAnswers, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DOSING_PAIR,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
  ONLY_PHYSICIANS,
} from '#/tools/kit/notices';
import { allAnswered, countYes, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * Label and level are kept together so that the two tools spreading these constants cannot show
 * one grade with the level of another. The const assertion keeps each level a literal type, where
 * a plain object would widen it to string.
 */
const MILD = { grade: 'Grade I（轻度）', level: 'info' } as const;
const MODERATE = { grade: 'Grade II（中度）', level: 'warn' } as const;
const SEVERE = { grade: 'Grade III（重度）', level: 'high' } as const;

const ORGAN_MISSING = '请选择是否有器官功能障碍';
/**
 * Ends the interpretation of acuteCholangitis and acuteCholecystitis. The tg18Cholecystitis tool
 * uses the first of these notices alone.
 */
const CLOSING = `${NOTICE_REFERENCE_ONLY} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`;

/**
 * Picks the grade together with the drainage timing that belongs to it. The order matters: organ
 * dysfunction wins whatever the count, so organ=1 with grade2=0 is still grade III. The caller
 * must have checked the count, because a blank one is not at least 2 and would fall through to
 * grade I.
 */
function cholangitisGrade(v: ToolValues) {
  if (isYes(v.organ))
    return { ...SEVERE, drainage: '血流动力学稳定后紧急胆道引流（ERCP 首选，不可行→PTBD）+ 器官支持' };
  // A count of 1 gives grade I, and 2 to 5 give grade II.
  if (num(v.grade2) >= 2) return { ...MODERATE, drainage: '尽早胆道引流（ERCP）+ 抗生素与支持治疗' };
  return { ...MILD, drainage: '抗生素 + 支持；若 24 h 内对初始治疗无反应，立即胆道引流' };
}

const acuteCholangitis: ClinicalTool = {
  key: 'acute_cholangitis',
  name: '急性胆管炎严重度与处理（TG18）',
  short: '急性胆管炎 TG18',
  icon: '🟡',
  ...GUIDELINE_TOOL,
  desc: '按东京指南 TG18 分级（器官功能障碍与中度标准）给出胆道引流时机与抗生素方向。',
  inputs: [
    select('organ', '任一新发器官功能障碍（循环/神经/呼吸/肾/肝/血液）', PRESENT_ABSENT),
    number(
      'grade2',
      '中度标准符合项数（WBC >12 或 <4×10⁹/L、体温 ≥39℃、年龄 ≥75 岁、总胆红素 ≥5 mg/dL、白蛋白 <0.7×正常下限）',
      { placeholder: '如 1' },
    ),
  ],
  compute(v) {
    // Organ dysfunction is asked for first, because the next check needs it to decide whether the
    // count matters.
    if (isAnyMissing(v.organ)) return { error: ORGAN_MISSING };
    const criteria = num(v.grade2);
    // The count is needed only without organ dysfunction. The range test is a negation so that a
    // blank field, read as NaN, fails it too: organ=0 with 6 or with nothing gives the error,
    // while organ=1 with nothing goes on to grade III.
    if (!isYes(v.organ) && !(criteria >= 0 && criteria <= 5)) return { error: '请填写中度标准符合项数（0–5）' };
    const { grade, level, drainage } = cholangitisGrade(v);
    return {
      primary: { label: '严重度', value: grade, unit: '' },
      level,
      lines: [
        line('胆道引流', drainage),
        line(
          '抗生素',
          '立即经验性使用覆盖革兰阴性肠道菌的广谱抗生素（给药时限待更新）；引流成功后可缩短疗程，或在感染源控制后再用数日',
        ),
        line('培养/病因', '留取血与胆汁培养；最常见病因为胆总管结石，其次为良性或恶性狭窄；引流同时或之后处理病因'),
        line('依据', '东京指南 TG18 急性胆管炎诊治'),
      ],
      interpret: `TG18 分级：出现任一新发器官功能障碍为 Grade III；符合以下至少 2 项为 Grade II：WBC >12 或 <4×10⁹/L、发热 ≥39℃、年龄 ≥75 岁、总胆红素 ≥5 mg/dL、白蛋白 <0.7×正常下限；其余为 Grade I。治疗为抗生素 + 胆道引流：Grade II、III 尽早或紧急引流，Grade I 仅在抗生素无效时引流。诊断按 TG18（全身炎症、胆汁淤积、影像学）。${CLOSING}`,
    };
  },
  note: `依据《东京指南 TG18》急性胆管炎诊治；用于严重度分级与处理方向，${FOR_PHYSICIANS}`,
};

function cholecystitisGrade(v: ToolValues) {
  // Compares with high alone, so a blank risk gets the same text as low. The tool does not insist
  // on this answer.
  const isHighSurgicalRisk = v.surgical_risk === 'high';
  if (isYes(v.organ))
    return {
      ...SEVERE,
      care: '器官支持 + 抗生素；尽早或紧急经皮胆囊造瘘（PTGBD）引流；仅在严格条件下（器官衰竭易于逆转、无不良预测因素、CCI≤3、ASA-PS≤2、高水平中心）行早期腹腔镜胆囊切除；病情稳定后择期手术',
    };
  if (isYes(v.grade2))
    return {
      ...MODERATE,
      care: isHighSurgicalRisk
        ? '抗生素 + 支持；手术风险高/局部炎症重者先经皮胆囊造瘘（PTGBD）引流，待好转后择期胆囊切除'
        : '符合 CCI≤5、ASA-PS≤2 者由有经验外科行早期腹腔镜胆囊切除（LC）+ 抗生素',
    };
  return {
    ...MILD,
    care: isHighSurgicalRisk
      ? '抗生素 + 支持；手术风险高者保守/经皮造瘘后择期手术'
      : '早期腹腔镜胆囊切除（LC，发病 72h–1 周内）+ 抗生素，优于延迟手术',
  };
}

const acuteCholecystitis: ClinicalTool = {
  key: 'acute_cholecystitis',
  name: '急性胆囊炎严重度与处理（TG18）',
  short: '急性胆囊炎 TG18',
  icon: '🟠',
  ...GUIDELINE_TOOL,
  desc: '按东京指南 TG18 分级与手术风险，给出腹腔镜胆囊切除/经皮胆囊造瘘与抗生素方向。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      organ: '任一器官功能障碍（循环/神经/呼吸/肾/肝/血液）',
      grade2: '中度标准任一（WBC>18000/右上腹压痛包块/症状>72h/明显局部炎症）',
    }),
    select('surgical_risk', '手术/麻醉风险（CCI、ASA-PS）', [
      ['low', '低（CCI≤5、ASA-PS≤2）'],
      ['high', '高'],
    ]),
  ],
  compute(v) {
    // This is the one answer the tool insists on, since grade III cannot be told from the others
    // without it.
    if (isAnyMissing(v.organ)) return { error: ORGAN_MISSING };
    const { grade, level, care } = cholecystitisGrade(v);
    return {
      primary: { label: '严重度', value: grade, unit: '' },
      level,
      lines: [
        line('处理', care),
        line(
          '抗生素',
          '经验性使用覆盖革兰阴性肠道菌与厌氧菌的广谱抗生素；留取胆汁与血培养；切除或引流控制感染源后通常可缩短疗程',
        ),
        line(
          '不能耐受手术',
          '手术风险高、休克或拒绝手术者，以 PTGBD 控制感染，作为手术前的过渡；属保守措施而非根治，复发常见',
        ),
        line('依据', '东京指南 TG18 急性胆囊炎诊治'),
      ],
      interpret: `TG18 分级：有任一器官功能障碍为 Grade III；符合以下任一项为 Grade II：WBC>18000、右上腹可触及压痛性包块、症状 >72 h、明显局部炎症（坏疽性或气肿性胆囊炎、胆囊周围或肝脓肿、胆汁性腹膜炎）；其余为 Grade I。治疗为抗生素 + 胆囊切除：低风险者（CCI≤5、ASA-PS≤2）早期行 LC，高风险或重症者先引流、再择期手术。${CLOSING}`,
    };
  },
  note: `依据《东京指南 TG18》急性胆囊炎诊治；用于严重度分级与处理方向，${FOR_PHYSICIANS}`,
};

const CHOLANGITIS_GRADES = {
  III: {
    unit: 'severe',
    level: 'high',
    cue: 'Grade III — organ dysfunction; urgent biliary drainage + abx',
    interpret:
      'Organ dysfunction in at least one system, per the Tokyo definitions, makes grade III. Airway and hemodynamics, broad antibiotics and urgent biliary decompression (ERCP or PTBD) come first.',
  },
  II: {
    unit: 'moderate',
    level: 'warn',
    cue: 'Grade II — early biliary drainage after resuscitation/abx',
    interpret:
      'Grade II means no organ dysfunction but at least two of: abnormal WBC, fever ≥39°C, age ≥75, total bilirubin ≥5 mg/dL and hypoalbuminemia (in TG18, below 0.7 × the lower limit of normal). Early drainage typically follows antibiotics and resuscitation.',
  },
  I: {
    unit: 'mild',
    level: 'ok',
    cue: 'Grade I — antibiotics; drain if no response within 24 h',
    interpret:
      'Grade I meets the criteria of neither grade II nor grade III. Give antibiotics and supportive care, and drain if the response is poor or an obstruction persists. The diagnosis rests on the Charcot and Reynolds features with laboratory and imaging findings per TG18.',
  },
} as const;

const tokyoCholangitis: ClinicalTool = {
  key: 'tokyo_cholangitis',
  name: 'TG18 急性胆管炎严重度',
  short: 'TG18 胆管炎',
  icon: '🟡',
  group: '消化',
  desc: '东京指南 2018 急性胆管炎严重度分级（I / II / III）。',
  inputs: [
    select('diag', '疑诊/确诊急性胆管炎（符合 TG18 诊断标准）', numberedAnswers(['否 — 停止', '是 — 进行分级'])),
    select('od', '任一器官功能障碍（心/神/呼/肾/肝/血 — TG18 III 级定义）', numberedAnswers(['否', '是 → III 级'])),
    ...items(NO_YES, {
      wbc: 'WBC >12 或 <4 ×10⁹/L',
      fever: '发热 ≥39°C',
      age75: '年龄 ≥75 y',
      bili: '总胆红素 ≥5 mg/dL',
      alb: '白蛋白 <0.7×正常下限（下限 40 g/L 时为 <28 g/L）',
    }),
  ],
  compute(v) {
    // Demands all seven answers, the diagnosis included, before acting on one of them. So diag=0
    // with the rest blank gives this error and not the next one.
    if (!allAnswered(tokyoCholangitis.inputs, v)) return { error: '请完成诊断确认与严重度项目。' };
    // The grade applies only to patients who meet the diagnostic criteria, so a no here ends the
    // calculation.
    if (!isYes(v.diag)) return { error: '分级前请先符合 TG18 诊断标准。' };
    const moderateFactors = countYes(v.wbc, v.fever, v.age75, v.bili, v.alb);
    // Organ dysfunction outranks the factors. With od=0, wbc and alb make 2 and so grade II, and
    // wbc alone makes 1 and so grade I; od=1 gives grade III even with no factor.
    const grade = isYes(v.od) ? 'III' : moderateFactors >= 2 ? 'II' : 'I';
    const { unit, level, cue, interpret } = CHOLANGITIS_GRADES[grade];
    // The factor count is left out for grade III, where it played no part in the result.
    return {
      primary: { label: 'TG18 grade', value: grade, unit },
      level,
      lines: [...lineIf(grade !== 'III', 'Moderate factors', `${moderateFactors}/5`), line('Cue', cue)],
      interpret,
    };
  },
  note: `Tokyo Guidelines 2018 (TG18) cholangitis. ${ONLY_PHYSICIANS}`,
};

/**
 * Level, label and advice for one grade of tg18Cholecystitis, as in the two constants below. This
 * tool does not ask for surgical risk, so the grade II advice names both surgery and drainage.
 */
const SEVERE_CHOLECYSTITIS = {
  level: 'high',
  text: 'III 级（重度）',
  advice: '器官支持 + 紧急胆道引流/胆囊造瘘，待稳定后处理；ICU 管理',
} as const;
const MODERATE_CHOLECYSTITIS = {
  level: 'warn',
  text: 'II 级（中度）',
  advice: '尽早胆囊切除（具备条件由有经验团队）或先经皮胆囊造瘘引流，抗感染',
} as const;
const MILD_CHOLECYSTITIS = {
  level: 'info',
  text: 'I 级（轻度）',
  advice: '抗感染 + 尽早（早期）腹腔镜胆囊切除',
} as const;

const tg18Cholecystitis: ClinicalTool = {
  key: 'tg18_cholecystitis',
  name: '急性胆囊炎严重度分级（Tokyo TG18）',
  short: 'TG18 胆囊炎',
  icon: '🟢',
  ...GUIDELINE_TOOL,
  desc: '依 Tokyo Guidelines 2018 判定急性胆囊炎严重度分级（I/II/III）。',
  inputs: [
    ...items(numberedAnswers(['无', '有≥1 项']), {
      g3: 'III 级（重）：任一器官功能障碍——循环（需多巴胺≥5 或任何去甲肾上腺素）、神经（意识障碍）、呼吸（PaO₂/FiO₂<300）、肾（少尿或 Cr>2.0mg/dL）、肝（PT-INR>1.5）、血液（血小板<10万）',
      g2: 'II 级（中）：任一——WBC>18000/µL、右上腹可触及压痛包块、病程>72h、显著局部炎症（坏疽性/气肿性胆囊炎、胆囊周围脓肿、肝脓肿、胆汁性腹膜炎）',
    }),
  ],
  compute(v) {
    // Both answers are required, even though g3=1 alone would settle the grade.
    if (isAnyMissing(v.g3, v.g2)) return { error: '请完成两项评估' };

    // The g2 answer is settled first but counts only if g3 is no: g3=1 with g2=1 gives grade III.
    const withoutOrganFailure = isYes(v.g2) ? MODERATE_CHOLECYSTITIS : MILD_CHOLECYSTITIS;
    const { level, text, advice } = isYes(v.g3) ? SEVERE_CHOLECYSTITIS : withoutOrganFailure;

    return {
      primary: { label: 'TG18 分级', value: text, unit: '' },
      level,
      lines: [
        line('分级', `${text}（先判 III，再判 II，否则 I）`),
        line('处理方向', advice),
        line(
          '说明',
          '本工具只作严重度分级；诊断依 TG18 诊断标准（局部炎症、全身炎症与影像）。手术时机与方式取决于患者状态、麻醉风险（如 ASA、CCI）及术者的条件',
        ),
        line('依据', 'Tokyo Guidelines 2018 急性胆囊炎诊断标准与严重度分级（J Hepatobiliary Pancreat Sci 2018）'),
      ],
      interpret: `III 级：任一器官功能障碍（循环、神经、呼吸、肾、肝、血液）；II 级：WBC>18000、右上腹可触及压痛包块、病程>72h 或显著局部炎症中任一项；其余为 I 级。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据 TG18（2018）；III 级为器官功能障碍，II 级为显著局部炎症或 WBC>18000 等，其余为 I 级，${FOR_PHYSICIANS}`,
};

/**
 * The tool constants are not exported, so other modules reach a tool only through this list.
 */
export const BILIARY_INFECTION: readonly ClinicalTool[] = [
  acuteCholangitis,
  acuteCholecystitis,
  tokyoCholangitis,
  tg18Cholecystitis,
];
