import { DRUGS } from './drugs';

type PregnancyRule = { label: string; level: 'danger' | 'warn'; mentions: RegExp; text: string };

export const PREG_RULES: readonly PregnancyRule[] = [
  {
    label: '华法林',
    level: 'danger',
    mentions: DRUGS.warfarin,
    text: '妊娠：致畸（尤其 6–12 周），一般换肝素/低分子肝素',
  },
  { label: 'ACEI', level: 'danger', mentions: DRUGS.aceInhibitor, text: '妊娠：禁用（胎儿肾毒性）' },
  { label: 'ARB/ARNI', level: 'danger', mentions: DRUGS.angiotensinBlocker, text: '妊娠：禁用（胎儿肾毒性）' },
  { label: '他汀', level: 'danger', mentions: DRUGS.statin, text: '妊娠：禁用' },
  { label: '致畸药', level: 'danger', mentions: DRUGS.teratogen, text: '妊娠：禁用' },
  { label: '甲氨蝶呤/米索前列醇', level: 'warn', mentions: DRUGS.endsPregnancy, text: '继续妊娠者禁用' },
  { label: '丙戊酸', level: 'danger', mentions: DRUGS.valproate, text: '妊娠：致畸风险高，尽量避免' },
  {
    label: '抗癫痫药',
    level: 'warn',
    mentions: DRUGS.olderAntiepileptic,
    text: '妊娠：有致畸风险，已在用的不突然停药',
  },
  {
    label: 'NSAIDs',
    level: 'danger',
    mentions: DRUGS.nsaid,
    text: '妊娠：20 周起避免（羊水过少），30 周起不用（动脉导管早闭）；镇痛退热改用对乙酰氨基酚',
  },
  { label: '氨基糖苷', level: 'warn', mentions: DRUGS.aminoglycoside, text: '妊娠：胎儿耳毒性，仅必要时短程用' },
  { label: '四环素类', level: 'warn', mentions: DRUGS.tetracycline, text: '妊娠：避免（牙齿和骨骼）' },
  { label: '喹诺酮', level: 'warn', mentions: DRUGS.quinolone, text: '妊娠：一般避免' },
  { label: 'DOAC', level: 'warn', mentions: DRUGS.doac, text: '妊娠/哺乳：不推荐' },
  { label: '放射性碘', level: 'danger', mentions: DRUGS.radioiodine, text: '妊娠/哺乳：禁用' },
];

const BOTH = '妊娠/哺乳';

export const LACTATION_RULES: readonly PregnancyRule[] = [
  ...PREG_RULES.filter(({ text }) => text.startsWith(BOTH)).map(rule => ({
    ...rule,
    text: rule.text.replace(BOTH, '哺乳'),
  })),
  { label: '细胞毒/免疫抑制药', level: 'danger', mentions: DRUGS.cytotoxic, text: '哺乳：禁用' },
  {
    label: '可待因/曲马多',
    level: 'danger',
    mentions: DRUGS.codeineOrTramadol,
    text: '哺乳：禁用（乳儿呼吸抑制）',
  },
];
