import { DRUGS, either } from './drugs';

/** The findings by Child-Pugh class: none for A, and that of B also for C unless C has its own. */
export const LIVER_RULES: readonly { label: string; mentions: RegExp; B: string; C?: string }[] = [
  { label: '对乙酰氨基酚', mentions: DRUGS.paracetamol, B: '肝功能不全：每日总量一般 ≤2 g' },
  { label: '他汀', mentions: DRUGS.statin, B: 'Child-Pugh B：慎用，低剂量并监测', C: '失代偿肝病：禁用' },
  {
    label: '苯二氮䓬',
    mentions: DRUGS.benzodiazepine,
    B: '可诱发肝性脑病；必须用时优先劳拉西泮/奥沙西泮并减量',
  },
  { label: '阿片类', mentions: DRUGS.strongOpioid, B: '肝功能不全：减量、延长间隔，警惕肝性脑病' },
  { label: '可待因/曲马多', mentions: DRUGS.codeineOrTramadol, B: '肝功能不全：避免，必要时改小剂量芬太尼' },
  { label: '利伐沙班', mentions: DRUGS.rivaroxaban, B: 'Child-Pugh B/C：禁用' },
  { label: '阿哌沙班', mentions: DRUGS.apixaban, B: 'Child-Pugh B：慎用', C: 'Child-Pugh C：不推荐' },
  { label: 'DOAC', mentions: DRUGS.dabigatranOrEdoxaban, B: 'Child-Pugh B：慎用', C: 'Child-Pugh C：不推荐' },
  { label: '二甲双胍', mentions: DRUGS.metformin, B: '肝功能不全：乳酸酸中毒风险，一般避免' },
  {
    label: 'NSAIDs',
    mentions: DRUGS.nsaid,
    B: '肝硬化：避免（肾损伤、消化道出血风险）',
  },
  {
    label: 'ACEI/ARB',
    mentions: either(DRUGS.aceInhibitor, DRUGS.angiotensinBlocker),
    B: '有腹水者避免（低血压、肾衰竭）',
  },
  { label: '氨基糖苷', mentions: DRUGS.aminoglycoside, B: '肝硬化：避免（肾毒性增加）' },
  { label: '丙戊酸', mentions: DRUGS.valproate, B: '明显肝病：禁用' },
  { label: '肝毒性药物', mentions: DRUGS.toxicToLiver, B: '中重度肝病：禁用' },
  { label: '华法林', mentions: DRUGS.warfarin, B: '肝病时 INR 基线可能升高、对华法林敏感，减量并密切监测' },
];
