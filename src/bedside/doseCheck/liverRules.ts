import { DRUGS, either } from './drugs';

/** The findings by Child-Pugh class: none for A. */
export const LIVER_RULES: readonly (readonly [label: string, mentions: RegExp, classes: string, text: string])[] = [
  ['对乙酰氨基酚', DRUGS.paracetamol, 'BC', '肝功能不全：每日总量一般 ≤2 g'],
  ['他汀', DRUGS.statin, 'B', 'Child-Pugh B：慎用，低剂量并监测'],
  ['他汀', DRUGS.statin, 'C', '失代偿肝病：禁用'],
  ['苯二氮䓬', DRUGS.benzodiazepine, 'BC', '可诱发肝性脑病；必须用时优先劳拉西泮/奥沙西泮并减量'],
  ['阿片类', DRUGS.strongOpioid, 'BC', '肝功能不全：减量、延长间隔，警惕肝性脑病'],
  ['可待因/曲马多', DRUGS.codeineOrTramadol, 'BC', '肝功能不全：避免，必要时改小剂量芬太尼'],
  ['利伐沙班', DRUGS.rivaroxaban, 'BC', 'Child-Pugh B/C：禁用'],
  ['阿哌沙班', DRUGS.apixaban, 'B', 'Child-Pugh B：慎用'],
  ['阿哌沙班', DRUGS.apixaban, 'C', 'Child-Pugh C：不推荐'],
  ['DOAC', DRUGS.dabigatranOrEdoxaban, 'B', 'Child-Pugh B：慎用'],
  ['DOAC', DRUGS.dabigatranOrEdoxaban, 'C', 'Child-Pugh C：不推荐'],
  ['二甲双胍', DRUGS.metformin, 'BC', '肝功能不全：乳酸酸中毒风险，一般避免'],
  ['NSAIDs', DRUGS.nsaid, 'BC', '肝硬化：避免（肾损伤、消化道出血风险）'],
  ['ACEI/ARB', either(DRUGS.aceInhibitor, DRUGS.angiotensinBlocker), 'BC', '有腹水者避免（低血压、肾衰竭）'],
  ['氨基糖苷', DRUGS.aminoglycoside, 'BC', '肝硬化：避免（肾毒性增加）'],
  ['丙戊酸', DRUGS.valproate, 'BC', '明显肝病：禁用'],
  ['肝毒性药物', DRUGS.toxicToLiver, 'BC', '中重度肝病：禁用'],
  ['华法林', DRUGS.warfarin, 'BC', '肝病时 INR 基线可能升高、对华法林敏感，减量并密切监测'],
];
