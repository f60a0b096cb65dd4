import { STATIN } from './drugWord';

/** The findings by Child-Pugh class: none for A, and that of B also for C unless C has its own. */
export const LIVER_RULES: readonly { label: string; mentions: RegExp; B: string; C?: string }[] = [
  { label: '对乙酰氨基酚', mentions: /对乙酰氨基酚|扑热息痛/, B: '肝功能不全：每日总量一般 ≤2 g' },
  { label: '他汀', mentions: STATIN, B: 'Child-Pugh B：慎用，低剂量并监测', C: '失代偿肝病：禁用' },
  {
    label: '苯二氮䓬',
    mentions: /地西泮|咪达唑仑|阿普唑仑|艾司唑仑|氯硝西泮/,
    B: '可诱发肝性脑病；必须用时优先劳拉西泮/奥沙西泮并减量',
  },
  { label: '阿片类', mentions: /吗啡|羟考酮|芬太尼|曲马多|哌替啶/, B: '肝功能不全：减量、延长间隔，警惕肝性脑病' },
  { label: '利伐沙班', mentions: /利伐沙班/, B: 'Child-Pugh B/C：禁用' },
  { label: '阿哌沙班', mentions: /阿哌沙班/, B: 'Child-Pugh B：慎用', C: 'Child-Pugh C：不推荐' },
  { label: 'DOAC', mentions: /艾多沙班|达比加群/, B: 'Child-Pugh B：慎用', C: 'Child-Pugh C：不推荐' },
  { label: '二甲双胍', mentions: /二甲双胍/, B: '肝功能不全：乳酸酸中毒风险，一般避免' },
  {
    label: 'NSAIDs',
    mentions: /布洛芬|双氯芬酸|吲哚美辛|萘普生|洛索洛芬|酮咯酸|NSAIDs?/,
    B: '肝硬化：避免（肾损伤、消化道出血风险）',
  },
  { label: '华法林', mentions: /华法林/, B: '肝病时 INR 基线可能升高、对华法林敏感，减量并密切监测' },
];
