import { forPhysicians, REPORT_SENTENCE } from '#/tools/imaging/bilingual';
import { type Choice, choose, form, NO_OR_YES } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { pointsOf } from '#/tools/kit/read';
import { cautionLineIf, line, lineOrCaution, reportLine } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NONE: Choice = ['0', '无', 'None'];

/** Questions about a kidney injury. The code of each answer begins with the grade of the injury: "2" means grade 2. */
const FINDINGS = [
  choose(
    'hem',
    ['血肿 / 挫伤', 'Hematoma / contusion'],
    [
      NONE,
      ['1', '包膜下血肿和/或实质挫伤，无裂伤', 'Subcapsular hematoma and/or contusion without laceration'],
      ['2', '肾周血肿局限于 Gerota 筋膜内', 'Perirenal hematoma confined to Gerota fascia'],
    ],
  ),
  choose(
    'lac',
    ['实质裂伤', 'Parenchymal laceration'],
    [
      NONE,
      ['2', '深度 ≤1 cm，无尿外渗', '≤1 cm depth, no urinary extravasation'],
      ['3', '深度 >1 cm，未累及集合系统、无尿外渗', '>1 cm, no collecting system rupture or extravasation'],
      ['4', '延伸至集合系统并有尿外渗', 'Into collecting system with urinary extravasation'],
      ['5', '肾碎裂，正常肾解剖无法辨认', 'Shattered kidney, loss of identifiable anatomy'],
    ],
  ),
  choose(
    'pel',
    ['肾盂 / 输尿管', 'Renal pelvis / ureter'],
    [NONE, ['4', '肾盂撕裂和/或肾盂输尿管连接部完全断裂', 'Renal pelvis laceration and/or complete UPJ disruption']],
  ),
  choose(
    'vas',
    ['血管损伤 / 活动性出血', 'Vascular injury / active bleeding'],
    [
      NONE,
      [
        '3',
        '血管损伤（假性动脉瘤 / 动静脉瘘）或局限于 Gerota 筋膜内的活动性出血',
        'Vascular injury (pseudoaneurysm/AVF) or active bleeding contained within Gerota fascia',
      ],
      [
        '4a',
        '活动性出血超出 Gerota 筋膜进入腹膜后或腹腔',
        'Active bleeding beyond Gerota fascia into retroperitoneum or peritoneum',
      ],
      ['4b', '肾段动脉或静脉损伤', 'Segmental renal artery or vein injury'],
      [
        '4c',
        '血栓致肾段或全肾梗死，无活动性出血',
        'Segmental or complete infarction from thrombosis, no active bleeding',
      ],
      ['5a', '肾主动脉 / 主静脉撕裂或肾门撕脱', 'Main renal artery or vein laceration, or hilar avulsion'],
      ['5b', '肾失血供并伴活动性出血', 'Devascularized kidney with active bleeding'],
    ],
  ),
];

const ROMAN = ['', 'I', 'II', 'III', 'IV', 'V'];

export const aastKidney: ImagingToolSpec = {
  key: 'aast_kidney',
  icon: '🫘',
  name: ['肾损伤分级（AAST 2018）', 'Kidney Injury Scale (AAST 2018)'],
  short: ['AAST 肾损伤', 'AAST Kidney'],
  desc: [
    '按 CT 所见（血肿、裂伤深度、集合系统、血管损伤 / 活动性出血、梗死）逐项点选，自动取最高级并按双侧损伤升级，输出 AAST 2018 肾损伤 I–V 级与报告句。',
    'Pick the CT findings (hematoma, laceration depth, collecting system, vascular injury / active bleeding, infarction); the highest grade is taken and raised for bilateral injury, giving the AAST 2018 kidney grade I–V and a report sentence.',
  ],
  inputs: form(...FINDINGS, choose('bil', ['双侧损伤', 'Bilateral injury'], NO_OR_YES)),
  compute(v, t) {
    const worstGrade = Math.max(...FINDINGS.map(finding => pointsOf(finding(t), v)));
    if (worstGrade === 0) return { error: t('请至少选择一项损伤所见', 'Select at least one injury finding') };

    const isRaised = v.bil === 'yes' && worstGrade < 3;
    const grade = isRaised ? worstGrade + 1 : worstGrade;
    const numeral = ROMAN[grade];
    const upgrade = isRaised
      ? t('，双侧损伤升一级（至多 III 级）', ', raised by one for bilateral injury (up to grade III)')
      : '';
    const cue =
      grade >= 4
        ? t(
            '血流动力学不稳定或活动性出血者需栓塞或手术；有尿外渗者复查排泄期 CT，必要时置输尿管支架。',
            'High-grade injury with hemodynamic instability or active bleeding calls for angioembolization or surgery; urinary extravasation needs delayed excretory-phase CT follow-up, and stenting if needed.',
          )
        : t(
            '低、中级别损伤且血流动力学稳定者，多数可非手术治疗。',
            'Most hemodynamically stable patients with a low or intermediate grade can be treated without surgery.',
          );
    return {
      primary: {
        label: t('AAST 肾损伤分级', 'AAST kidney injury grade'),
        value: t(`${numeral} 级`, `Grade ${numeral}`),
        unit: '',
      },
      level: grade >= 4 ? 'high' : grade === 3 ? 'warn' : 'info',
      lines: [
        line(
          t('取级', 'Grading'),
          t(`最高单项为 ${ROMAN[worstGrade]} 级`, `The highest single finding is grade ${ROMAN[worstGrade]}`) + upgrade,
        ),
        ...cautionLineIf(
          grade === 3 && v.vas === '3',
          t(
            '活动性出血或血管损伤：稳定者考虑选择性栓塞，不稳定者紧急止血',
            'Active bleeding or vascular injury: consider selective embolization if stable; urgent hemostasis if unstable',
          ),
          t('注意', 'Caution'),
        ),
        lineOrCaution(grade >= 4, t('处理提示', 'Management cue'), cue),
        reportLine(
          t(REPORT_SENTENCE),
          t(
            `肾脏损伤，按 AAST 2018 器官损伤分级为 ${numeral} 级。`,
            `Kidney injury, grade ${numeral} on the AAST 2018 organ injury scale.`,
          ),
        ),
        line(
          t('定义', 'Definitions'),
          t(
            '血管损伤指局灶性血管性对比剂聚集、延迟期密度减低（假性动脉瘤、动静脉瘘）；活动性出血指对比剂外溢、延迟期范围增大或密度增高。',
            'Vascular injury is a focal collection of vascular contrast that fades on delayed images (pseudoaneurysm, arteriovenous fistula); active bleeding is contrast extravasation that grows or becomes denser on delayed images.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'AAST 2018 将血管损伤与活动性出血纳入 CT 分级：局限于 Gerota 筋膜内为 III 级，超出筋膜为 IV 级，肾失血供伴活动性出血为 V 级。多处损伤取最高级；双侧损伤升一级，至多 III 级。',
          'AAST 2018 brings vascular injury and active bleeding into the CT grade: III when contained within Gerota fascia, IV beyond it, V for a devascularized kidney with bleeding. Several injuries take the highest grade; bilateral injury advances one grade, up to III.',
        ),
      ),
    };
  },
  note: [
    'AAST 器官损伤分级 2018 更新：脾、肝、肾（J Trauma Acute Care Surg 2018）。',
    'AAST organ injury scaling, 2018 update: spleen, liver and kidney (J Trauma Acute Care Surg 2018).',
  ],
};

export const KIDNEY_TRAUMA: readonly ClinicalTool[] = [imagingTool(aastKidney)];
