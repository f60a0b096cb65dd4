import type { DoseNote, SafetyContext } from '#/core/agents/client/records';
import { allergyRulesFor } from './allergyEntry';
import { localNote } from './doseNotes';

export const IODINE = '碘对比剂';
export const GADOLINIUM = '钆对比剂';
export const METFORMIN = '二甲双胍';

export const IODINE_ON_DIALYSIS = '透析患者：用后无需为对比剂额外加做透析，注意容量负荷';

const NOTES_ON_PAST_REACTIONS = [
  localNote(
    'danger',
    IODINE,
    '既往碘对比剂反应：问清反应类型和严重程度；考虑换用其他碘剂、非增强或其他检查，预防用药按本院流程，备抢救',
  ),
  localNote(
    'danger',
    GADOLINIUM,
    '既往钆对比剂反应：问清严重程度；考虑换用其他钆剂或其他检查，预防用药按本院流程，备抢救',
  ),
];

const FLAG_NOTES = {
  asthma: localNote('warn', '对比剂反应', '哮喘/多种过敏：对比剂过敏样反应风险略升高，不常规预防用药，备好抢救'),
  thyroid: localNote(
    'warn',
    IODINE,
    '甲亢或拟行碘-131：碘负荷可加重甲亢，并干扰碘-131 治疗/显像（通常需间隔数周），先与临床确认',
  ),
  hf: localNote('warn', '水化', '心衰/需限液：水化量和速度个体化'),
  implant: localNote('warn', 'MRI 安全', '起搏器/金属植入物：确认型号与 MR 条件（MR Safe/Conditional）后再排 MRI'),
};

const PREGNANCY_NOTES = {
  preg: localNote('warn', '妊娠', '碘对比剂必要时可用（产后查新生儿甲状腺功能）；钆对比剂仅在明显获益时使用'),
  lact: localNote('info', '哺乳', '碘、钆对比剂进入乳汁极少，一般无需中断哺乳'),
};

const hasAcuteKidneyInjury = ({ renal, rising }: SafetyContext) => renal === 'aki' || (!renal && rising);

function kidneyNotes(ctx: SafetyContext): DoseNote[] {
  const { egfr, renal } = ctx;
  if (renal === 'dialysis') {
    return [
      localNote('warn', IODINE, IODINE_ON_DIALYSIS),
      localNote(
        'danger',
        GADOLINIUM,
        '透析患者：仅在必需时用 II 类（大环类）最低诊断剂量，避免 I 类线性钆剂，用后尽快安排透析',
      ),
    ];
  }
  if (hasAcuteKidneyInjury(ctx) || (egfr !== undefined && egfr < 30)) {
    const cause = hasAcuteKidneyInjury(ctx) ? '急性肾损伤' : `eGFR ${egfr}`;
    return [
      localNote('danger', IODINE, `${cause}：对比剂相关急性肾损伤风险升高，确认增强必要性，无禁忌时静脉水化`),
      localNote('danger', GADOLINIUM, 'eGFR <30 或 AKI：用 II 类（大环类）最低诊断剂量，避免 I 类线性钆剂（NSF 风险）'),
    ];
  }
  if (egfr === undefined) return [];
  return egfr < 45
    ? [
        localNote(
          'warn',
          IODINE,
          `eGFR ${egfr}：静脉给药一般可用；经动脉首过给药（如冠脉/肾动脉造影）风险升高，考虑水化`,
        ),
      ]
    : [localNote('info', '肾功能', `eGFR ${egfr}：静脉碘/钆对比剂无需因肾功能特殊处理`)];
}

function metforminNote(ctx: SafetyContext): DoseNote {
  const { egfr, renal } = ctx;
  if (hasAcuteKidneyInjury(ctx))
    return localNote('danger', METFORMIN, 'AKI：停用，注射碘对比剂 48 小时后复查，肾功能稳定且 eGFR ≥30 再恢复');
  if (renal === 'dialysis' || (egfr !== undefined && egfr < 30))
    return localNote('danger', METFORMIN, 'eGFR <30 或透析：禁用，检查后 eGFR 仍 <30 或仍透析者不恢复');
  return egfr === undefined
    ? localNote('warn', METFORMIN, '需先知道 eGFR 或是否 AKI，才能判断是否暂停')
    : localNote('info', METFORMIN, 'eGFR ≥30 且无 AKI：一般无需停用');
}

/** Returns what the doctor must consider before this patient gets a contrast agent. */
export function contrastNotes(ctx: SafetyContext): DoseNote[] {
  const flags = ctx.contrast ?? [];
  const allergies = ctx.allergies.flatMap(allergyRulesFor).map(({ allergy }) => allergy);
  return [
    ...kidneyNotes(ctx),
    ...(flags.includes('metformin') ? [metforminNote(ctx)] : []),
    ...NOTES_ON_PAST_REACTIONS.filter(({ drug: contrastAgent }) => allergies.includes(contrastAgent)),
    ...Object.entries(FLAG_NOTES).flatMap(([flag, note]) => (flags.includes(flag) ? [note] : [])),
    ...(ctx.preg ? [PREGNANCY_NOTES[ctx.preg]] : []),
  ];
}
