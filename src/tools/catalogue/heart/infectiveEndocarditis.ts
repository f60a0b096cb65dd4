import { GUIDELINE_TOOL, items, numberedAnswers, scoredAnswers } from '#/tools/kit/fields';
import { NOTICE_NO_DISPOSITION, NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, countYes, isYes } from '#/tools/kit/read';
import { type Caution, line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

function dukeVerdict(majors: number, minors: number): { level: ResultLevel; verdict: string; advice: string } {
  if (majors >= 2 || (majors >= 1 && minors >= 3) || minors >= 5)
    return { level: 'high', verdict: '确诊 IE（临床标准）', advice: NOTICE_NO_DISPOSITION };
  if ((majors >= 1 && minors >= 1) || minors >= 3)
    return { level: 'warn', verdict: '可能 IE', advice: '结合临床判断：补充经食管超声（TEE）、复查血培养、临床监测' };
  return { level: 'info', verdict: '不符合（需排除/再评估）', advice: '评估其他发热/菌血症病因' };
}

/** A single major criterion doesn't prove an endocarditis, but this criterion must not be ignored. */
const singleMajorCaution = (level: ResultLevel, majors: number): Caution => ({
  when: level === 'info' && majors > 0,
  text: '已有 1 项主要标准：不能就此排除，行经食管超声并复查血培养',
});

const DUKE_RULE = '确诊＝2 主要 或 1 主要+3 次要 或 5 次要；可能＝1 主要+1 次要 或 3 次要；否则不符合/排除';

const dukeIe: ClinicalTool = {
  key: 'duke_ie',
  name: '感染性心内膜炎诊断（改良 Duke）',
  short: 'Duke 心内膜炎',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: '按主要/次要标准判定感染性心内膜炎为确诊/可能/排除（改良 Duke / 2023 Duke-ISCVID 临床标准）。',
  inputs: [
    ...items(numberedAnswers(['否', '符合']), {
      maj_micro: '主要·微生物学（2 套血培养典型 IE 菌 / 持续阳性 / 单次 C.burnetii 或抗体 IgG>1:800）',
      maj_img: '主要·影像学（超声/心脏 CT 见赘生物/脓肿/瓣周/人工瓣开裂/新瓣膜反流；或手术/PET 证据）',
      min_pre: '次要·易感（基础心脏病/人工瓣/CIED/静脉吸毒/既往 IE）',
      min_fever: '次要·发热 ≥38℃',
      min_vasc: '次要·血管现象（动脉栓塞/感染性肺梗死/真菌性动脉瘤/颅内出血/Janeway 损害）',
      min_imm: '次要·免疫现象（肾小球肾炎/Osler 结节/Roth 斑/类风湿因子）',
      min_micro: '次要·微生物学证据（不达主要标准）',
    }),
  ],
  compute(v) {
    if (!allAnswered(dukeIe.inputs, v)) return { error: '请完成各项' };

    const majors = countYes(v.maj_micro, v.maj_img);
    const minors = countYes(v.min_pre, v.min_fever, v.min_vasc, v.min_imm, v.min_micro);
    const { level, verdict, advice } = dukeVerdict(majors, minors);

    const result: CalcSuccess = {
      primary: { label: 'Duke 判定', value: verdict, unit: '' },
      level,
      lines: [
        line('计数', `主要标准 ${majors} 项、次要标准 ${minors} 项 → ${verdict}`),
        line('判定规则', DUKE_RULE),
        line('处理方向', advice),
        line(
          '说明',
          '此为临床标准；病理标准（赘生物或瓣膜组织中见病原体或活动性心内膜炎）可直接确诊。2023 Duke-ISCVID 将心脏 CT、术中所见与 PET/CT 纳入主要/次要标准，并扩大了易感因素（心脏植入式电子装置、经导管主动脉瓣、既往 IE）。影像首选超声心动图，经胸超声阴性而高度怀疑者行经食管超声',
        ),
        line('依据', '改良 Duke 标准（2000）；2023 Duke-ISCVID 标准（Clin Infect Dis 2023）'),
      ],
      interpret: `改良 Duke / 2023 Duke-ISCVID 临床标准：${DUKE_RULE}。主要标准为微生物学与影像学证据，次要标准包括易感因素、发热、血管现象与免疫现象等。${NOTICE_REFERENCE_ONLY} ${NOTICE_NO_DISPOSITION}`,
    };
    return withCautions(result, singleMajorCaution(level, majors));
  },
  note: '依据 改良 Duke/2023 Duke-ISCVID；主要(微生物/影像)+次要计数判确诊/可能/排除,TTE阴性高度怀疑行TEE,供执业医师参考。',
};

function iscvidClinicalClass(major: number, minor: number) {
  if (major >= 2 || (major === 1 && minor >= 3) || minor >= 5) return { value: 'Definite', level: 'high' } as const;
  if ((major === 1 && minor >= 1) || minor >= 3) return { value: 'Possible', level: 'warn' } as const;
  return { value: 'Rejected', level: 'info' } as const;
}

const ISCVID_CRITERIA = items(scoredAnswers('否（0）', '是（+1）'), {
  path: '病理证据（赘生物/脓肿检出微生物或病理病损）',
  maj_bc: '主要：典型 IE 血培养 / 分子标准阳性',
  maj_img: '主要：影像（超声/CT/PET）或手术主要标准阳性',
  min_pred: '次要：易感因素（既往 IE、人工瓣、先心、静脉药瘾等）',
  min_fever: '次要：发热 ≥38.0 °C',
  min_vasc: '次要：血管现象',
  min_imm: '次要：免疫现象',
  min_micro: '次要：未达主要标准的微生物学证据',
  reject: '已有确切的其他诊断；或抗生素总疗程 <4 天、停药后未复发；或抗生素 <4 天时手术/尸检未见 IE',
});

const ISCVID_REJECTION =
  'The case is rejected when a firm alternative diagnosis, no recurrence after under 4 days of antibiotics or the pathological absence of IE is documented, unless there is pathologic proof of IE.';

const dukeIscvid: ClinicalTool = {
  key: 'duke_iscvid',
  name: 'Duke-ISCVID 2023 感染性心内膜炎标准',
  short: 'Duke-ISCVID',
  icon: '🦠',
  category: '感染',
  desc: '2023 Duke-ISCVID 感染性心内膜炎分类（病理优先，其后主/次要临床标准）。',
  inputs: ISCVID_CRITERIA,
  compute(v) {
    if (!allAnswered(ISCVID_CRITERIA, v)) return { error: 'Answer all Duke-ISCVID items.' };

    const headline = (value: string) => ({ label: 'Duke-ISCVID', value, unit: '' });
    if (isYes(v.path))
      return {
        primary: headline('Definite'),
        level: 'high',
        lines: [line('Cue', 'Pathologic criteria fulfilled')],
        interpret:
          'Pathologic proof establishes definite IE whatever the clinical count. Treat and stage according to the guidelines.',
      };
    const major = countYes(v.maj_bc, v.maj_img);
    const minor = countYes(v.min_pred, v.min_fever, v.min_vasc, v.min_imm, v.min_micro);
    const { value, level } = iscvidClinicalClass(major, minor);
    const counts = line('Major / minor', `${major} / ${minor}`);
    if (isYes(v.reject) && value === 'Definite')
      return {
        primary: headline('临床标准已达确诊，与排除条件矛盾：请复核，勿据此停药'),
        level: 'warn',
        lines: [counts],
        interpret: `The clinical criteria for definite IE are met, and so is a rejection criterion: check both. ${ISCVID_REJECTION}`,
      };
    if (isYes(v.reject))
      return {
        primary: headline('Rejected'),
        level: 'info',
        lines: [line('Cue', 'Rejection criteria met without pathologic proof of IE')],
        interpret: ISCVID_REJECTION,
      };

    const unexplainedMajor = singleMajorCaution(level, major);
    const result: CalcSuccess = {
      primary: { ...headline(value), unit: unexplainedMajor.when ? '· 需再评估' : '' },
      level,
      lines: [counts],
      interpret:
        'Definite: 2 major, or 1 major and 3 minor, or 5 minor criteria. Possible: 1 major and 1 minor, or 3 minor. Otherwise the case is rejected, even with no rejection flag set. The imaging and surgical major criteria are wider than in the older Duke criteria. The result is not a sole order on the duration of antibiotics.',
    };
    return withCautions(result, unexplainedMajor);
  },
  note: `2023 Duke-ISCVID infective endocarditis criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const INFECTIVE_ENDOCARDITIS: readonly ClinicalTool[] = [dukeIe, dukeIscvid];
