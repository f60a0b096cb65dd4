/*
 * Judges a newborn's glucose reading against a limit that depends on age in hours. Missing input
 * is refused first, then a very low reading, or a low one with symptoms, leaves early through
 * emergencyResult. Other readings are compared with the limit of the chosen age band, and cautions
 * for symptoms or a high value are laid over that result. Comparisons are made in mmol/L; mg/dL is
 * for display.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { adviceLine, line, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Spread into both bands below 24 hours, so an edit here changes the text of both. It does not
 * touch lowBelow, which decides the result.
 */
const OPERATIONAL_THRESHOLD = {
  target: 'AAP 操作阈值（待更新）（干预阈值）',
  advice: '无症状高危儿：尽早喂养后复测，对照 AAP 操作阈值（数值待更新，暂不显示）；复测仍低则静脉给予葡萄糖',
};

/**
 * Serves as the options of the age field and as the lookup table in compute, matched by code.
 * lowBelow is exclusive: at 24–48 hours 2.79 is low and 2.8 is not.
 */
const AGE_BANDS = [
  { code: 'lt4', label: '<4 小时', lowBelow: 2.5, ...OPERATIONAL_THRESHOLD },
  { code: '4to24', label: '4–24 小时', lowBelow: 2.5, ...OPERATIONAL_THRESHOLD },
  {
    code: '24to48',
    label: '24–48 小时',
    lowBelow: 2.8,
    target: '>2.8（50）（PES 目标 >2.8（50））',
    advice: 'PES 目标：前 48h 维持 >2.8；不能维持者评估持续性低血糖病因',
  },
  {
    code: 'gt48',
    label: '>48 小时',
    lowBelow: 3.3,
    target: '>3.3（60）（PES 目标 >3.3（60））',
    advice:
      'PES 目标：48h 后维持 >3.3；持续不能维持者应怀疑先天性低血糖疾病（高胰岛素血症、代谢病），按 >3.9（70）管理并查因（出院前留取关键血样）',
  },
];

/**
 * Takes no age, since the urgent answer is the same in all bands. The symptom flag changes the
 * wording of the finding, not the action.
 */
function emergencyResult(mmol: number, mgdl: number, hasSymptoms: boolean): CalcSuccess {
  const finding = hasSymptoms ? '症状性低血糖且血糖' : '严重低血糖，血糖';
  return {
    primary: { label: '处理', value: '静脉葡萄糖（急症）', unit: '' },
    level: 'high',
    lines: [
      line('判定', `${finding} ${mmol} mmol/L（${mgdl}mg/dL）→ 急症，立即静脉葡萄糖（目标使血糖正常并消除症状）`),
      line('说明', '出现震颤、激惹、呼吸暂停、惊厥、嗜睡等低血糖神经症状时，应静脉纠正、查找病因并复测确认'),
      line('依据', 'AAP 2011；PES 2015'),
    ],
    interpret: `伴神经症状或血糖 <1.5 mmol/L 的新生儿低血糖是急症，须立即静脉给予葡萄糖并查找病因。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
  };
}

const neonatalHypoglycemia: ClinicalTool = {
  key: 'neonatal_hypoglycemia',
  name: '新生儿低血糖阈值与处理',
  short: '新生儿低血糖',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '按日龄给出新生儿（高危儿）血糖干预阈值与目标（AAP 2011 操作阈值 + PES 目标）。',
  ages: 'newborns',
  inputs: [
    select('age', '生后日龄', AGE_BANDS),
    number('glu', '血糖', { unit: 'mmol/L', param: 'glu', unitCheck: 'newbornGlucose', placeholder: '如 2.0' }),
    select('sx', '低血糖症状（震颤/激惹/呼吸暂停/惊厥/嗜睡/喂养差）', [
      ['no', '无症状'],
      ['yes', '有症状'],
    ]),
  ],
  compute(v) {
    const mmol = num(v.glu);
    if (!allNumbers(mmol)) return { error: '请填写血糖（mmol/L）' };
    const age = AGE_BANDS.find(({ code }) => code === v.age);
    if (!age) return { error: '请选择生后日龄' };

    // 2.49 × 18 = 44.82 and 2.5 × 18 = 45 both round to 45, so this number must not be used for
    // comparisons.
    const mgdl = round(denoise(mmol * 18));
    const hasSymptoms = v.sx === 'yes';
    // Has to run before the age limit is applied. With symptoms, 2.55 at under 4 hours is an
    // emergency although it is not below that band's 2.5. Both limits are exclusive: 1.5 without
    // symptoms goes on and becomes an ordinary low reading.
    if (mmol < (hasSymptoms ? 2.6 : 1.5)) return emergencyResult(mmol, mgdl, hasSymptoms);
    const isLow = mmol < age.lowBelow;
    const isHigh = mmol > 10;
    // The first true part wins. Low and high cannot both hold, because the largest lowBelow is
    // 3.3. With symptoms a normal reading is called "not below the threshold" and not "on target",
    // as the target does not settle the matter then.
    const reading = (isLow && '偏低，需处理') || (isHigh && '偏高') || (hasSymptoms ? '未低于阈值' : '达标');

    const result: CalcSuccess = {
      primary: { label: '血糖', value: `${mmol} mmol/L（${mgdl} mg/dL）`, unit: '' },
      level: isLow ? 'warn' : 'ok',
      lines: [
        line('本时段阈值/目标', `干预/目标：${age.target}；当前 ${mmol} mmol/L → ${reading}`),
        adviceLine('处理方向', age.advice),
        line(
          'PES 目标汇总',
          '无先天性疾病的高危儿：前 48h >2.8（50），48h 后 >3.3（60）；疑先天性低血糖疾病者 >3.9（70）',
        ),
        line(
          '说明',
          '尚无统一的金标准定义，阈值均为操作性；重点是筛查高危儿（早产、SGA、LGA、糖尿病母亲婴儿、围产期窒息等）、喂养优先，不能维持目标或低血糖持续超过 48h 时查找持续性病因',
        ),
        line('依据', 'AAP 2011（过渡期操作阈值）；PES 2015（治疗目标）'),
      ],
      interpret: `阈值按日龄分层：<4h 与 4–24h 用 AAP 操作阈值，喂养后仍低则静脉给予葡萄糖；PES 目标为前 48h >2.8、48h 后 >3.3，疑先天性疾病者 >3.9。症状性低血糖为急症。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
    };
    // The level set above knows only low or ok; these cautions raise ok to warn. For example, 12
    // mmol/L is not low but ends as warn. A caution also displaces the age band's advice line.
    return withCautions(
      result,
      // The thresholds above are only for infants without symptoms.
      {
        when: hasSymptoms,
        text: '患儿有症状，不能仅凭本时段阈值判断：立即复测血浆葡萄糖，偏低者按症状性低血糖处理，并排查感染等其他病因',
      },
      { when: isHigh, text: '血糖 >10 mmol/L：先核对单位（mg/dL ÷ 18）；确为高血糖者查输糖速度与感染' },
    );
  },
  note: '依据 AAP 2011 与 PES 2015；按日龄分层阈值，症状性低血糖为急症、需静脉葡萄糖，供执业医师参考。',
};

export const NEONATAL_HYPOGLYCAEMIA: readonly ClinicalTool[] = [neonatalHypoglycemia];
