import { GUIDELINE_TOOL, graded, items } from '#/tools/kit/fields';
import { NOTICE_NO_DISPOSITION, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { allAnswered, countYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

function dukeVerdict(majors: number, minors: number): { level: ResultLevel; verdict: string; advice: string } {
  if (majors >= 2 || (majors >= 1 && minors >= 3) || minors >= 5)
    return { level: 'high', verdict: '确诊 IE（临床标准）', advice: NOTICE_NO_DISPOSITION };
  if ((majors >= 1 && minors >= 1) || minors >= 3)
    return { level: 'warn', verdict: '可能 IE', advice: '结合临床判断：补充经食道超声（TEE）、复查血培养、临床监测' };
  return { level: 'info', verdict: '不符合（需排除/再评估）', advice: '评估其他发热/菌血症病因' };
}

const DUKE_RULE = '确诊＝2 主要 或 1 主要+3 次要 或 5 次要；可能＝1 主要+1 次要 或 3 次要；否则不符合/排除';

const dukeIe: ClinicalTool = {
  key: 'duke_ie',
  name: '感染性心内膜炎诊断（改良 Duke）',
  short: 'Duke 心内膜炎',
  icon: '🦠',
  ...GUIDELINE_TOOL,
  desc: '按主要/次要标准判定感染性心内膜炎为确诊/可能/排除（改良 Duke / 2023 Duke-ISCVID 临床标准）。',
  inputs: [
    ...items(graded(['否', '符合']), {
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

    return {
      primary: { label: 'Duke 判定', value: verdict, unit: '' },
      level,
      lines: [
        line('计数', `主要标准 ${majors} 项、次要标准 ${minors} 项 → ${verdict}`),
        line('判定规则', DUKE_RULE),
        line('处理方向', advice),
        line(
          '说明',
          '此为临床标准；病理标准（赘生物或瓣膜组织中见病原体或活动性心内膜炎）可直接确诊。2023 Duke-ISCVID 将心脏 CT、术中所见与 PET/CT 纳入主要/次要标准，并扩大了易感因素（心脏植入式电子装置、经导管主动脉瓣、既往 IE）。影像首选超声心动图，经胸超声阴性而高度怀疑者行经食道超声',
        ),
        line('依据', '改良 Duke 标准（2000）；2023 Duke-ISCVID 标准（Clin Infect Dis 2023）'),
      ],
      interpret: `改良 Duke / 2023 Duke-ISCVID 临床标准：${DUKE_RULE}。主要标准为微生物学与影像学证据，次要标准包括易感因素、发热、血管现象与免疫现象等。${NOTICE_REFERENCE_ONLY} ${NOTICE_NO_DISPOSITION}`,
    };
  },
  note: '依据 改良 Duke/2023 Duke-ISCVID；主要(微生物/影像)+次要计数判确诊/可能/排除,TTE阴性高度怀疑行TEE,供执业医师参考。',
};

export const INFECTIVE_ENDOCARDITIS: readonly ClinicalTool[] = [dukeIe];
