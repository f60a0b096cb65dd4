import type { Drugs } from './mentions';

/** `classes` are the Child-Pugh classes for which a rule holds. No rule holds for class A. */
const LIVER_RULE_ROWS: readonly (readonly [label: string, drugs: Drugs, classes: string, advice: string])[] = [
  ['对乙酰氨基酚', ['对乙酰氨基酚'], 'BC', '肝功能不全：每日总量一般 ≤2 g'],
  ['他汀', ['他汀'], 'B', 'Child-Pugh B：慎用，低剂量并监测'],
  ['他汀', ['他汀'], 'C', '失代偿肝病：禁用'],
  ['苯二氮䓬', ['苯二氮䓬'], 'BC', '可诱发肝性脑病；必须用时优先劳拉西泮/奥沙西泮并减量'],
  ['阿片类', ['强阿片'], 'BC', '肝功能不全：减量、延长间隔，警惕肝性脑病'],
  ['可待因/曲马多', ['弱阿片'], 'BC', '肝功能不全：避免，必要时改小剂量芬太尼'],
  ['利伐沙班', ['利伐沙班'], 'BC', 'Child-Pugh B/C：禁用'],
  ['阿哌沙班', ['阿哌沙班'], 'B', 'Child-Pugh B：慎用'],
  ['阿哌沙班', ['阿哌沙班'], 'C', 'Child-Pugh C：不推荐'],
  ['DOAC', ['达比加群', '艾多沙班'], 'B', 'Child-Pugh B：慎用'],
  ['DOAC', ['达比加群', '艾多沙班'], 'C', 'Child-Pugh C：不推荐'],
  ['二甲双胍', ['二甲双胍'], 'BC', '肝功能不全：乳酸酸中毒风险，一般避免'],
  ['NSAIDs', ['NSAIDs'], 'BC', '肝硬化：避免（肾损伤、消化道出血风险）'],
  ['ACEI/ARB', ['ACEI', 'ARB'], 'BC', '有腹水者避免（低血压、肾衰竭）'],
  ['氨基糖苷', ['氨基糖苷'], 'BC', '肝硬化：避免（肾毒性增加）'],
  ['丙戊酸', ['丙戊酸'], 'BC', '明显肝病：禁用'],
  ['肝毒性药物', ['甲氨蝶呤', '来氟米特', '特立氟胺', '内皮素受体拮抗剂'], 'BC', '中重度肝病：禁用'],
  ['华法林', ['华法林'], 'BC', '肝病时 INR 基线可能升高、对华法林敏感，减量并密切监测'],
];

export const LIVER_RULES = LIVER_RULE_ROWS.map(([label, drugs, classes, advice]) => ({
  label,
  drugs,
  classes,
  advice,
}));
