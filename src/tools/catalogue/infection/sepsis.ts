import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { GUIDELINE_TOOL, NO_YES, number, PRESENT_ABSENT, select, yesAdds } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isAnyMissing, isYes, lookUp, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const qsofa = pointScore({
  key: 'qsofa',
  name: 'qSOFA 脓毒症快速筛查',
  short: 'qSOFA',
  icon: '⚠️',
  group: '指南决策',
  guideline: true,
  desc: '床旁快速筛查脓毒症不良预后风险（呼吸、血压、意识三项）。',
  ages: 'from14',
  inputs: [
    select('rr', '呼吸 ≥ 22 次/分', NO_YES),
    select('sbp', '收缩压 ≤ 100 mmHg', NO_YES),
    select('ms', '意识改变（GCS<15）', NO_YES),
  ],
  missing: '请完成全部 3 项',
  primary: 'qSOFA 评分',
  bands: [
    { from: 2, level: 'high', text: '≥2 分：不良预后风险升高，需进一步评估' },
    { from: -Infinity, level: 'ok', text: '<2 分：风险较低，但不能排除' },
  ],
  cautions: (_, { level }, { ms }) => emergencyCautions(level, { confusion: ms }),
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '评分 0–3，每项 1 分。≥2 分提示感染患者院内死亡或长期 ICU 风险升高，应进一步评估器官功能（如完整 SOFA）。qSOFA 敏感性有限，阴性不能排除脓毒症。',
  note: '供执业医师参考；脓毒症诊断需综合评估。',
});

const sofa = pointScore({
  key: 'sofa',
  name: 'SOFA 序贯器官衰竭评分',
  short: 'SOFA',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '六系统器官功能障碍评分（0–24），用于重症与脓毒症评估。',
  ages: 'from14',
  inputs: [
    select('resp', '呼吸 PaO₂/FiO₂', [
      ['0', '≥400 (0)'],
      ['1', '<400 (1)'],
      ['2', '<300 (2)'],
      ['3', '<200+呼吸支持 (3)'],
      ['4', '<100+呼吸支持 (4)'],
    ]),
    select('coag', '凝血 血小板(×10⁹/L)', [
      ['0', '≥150 (0)'],
      ['1', '<150 (1)'],
      ['2', '<100 (2)'],
      ['3', '<50 (3)'],
      ['4', '<20 (4)'],
    ]),
    select('liver', '肝 胆红素(μmol/L)', [
      ['0', '<20 (0)'],
      ['1', '20–32 (1)'],
      ['2', '33–101 (2)'],
      ['3', '102–204 (3)'],
      ['4', '>204 (4)'],
    ]),
    select('cardio', '循环（MAP/血管活性药，µg/kg/min）', [
      ['0', 'MAP≥70 (0)'],
      ['1', 'MAP<70 (1)'],
      ['2', '多巴胺≤5/多巴酚丁胺 (2)'],
      ['3', '多巴胺>5，或肾上腺素/去甲肾上腺素≤0.1 (3)'],
      ['4', '多巴胺>15，或肾上腺素/去甲肾上腺素>0.1 (4)'],
    ]),
    select('cns', '中枢 GCS', [
      ['0', '15 (0)'],
      ['1', '13–14 (1)'],
      ['2', '10–12 (2)'],
      ['3', '6–9 (3)'],
      ['4', '<6 (4)'],
    ]),
    select('renal', '肾 肌酐(μmol/L)/尿量', [
      ['0', '<110 (0)'],
      ['1', '110–170 (1)'],
      ['2', '171–299 (2)'],
      ['3', '300–440或尿<500ml/d (3)'],
      ['4', '>440或尿<200ml/d (4)'],
    ]),
  ],
  missing: '请完成全部 6 个系统',
  primary: 'SOFA 总分',
  bands: [
    { from: 12, level: 'high', text: '高分，病死率显著升高' },
    { from: 7, level: 'warn', text: '中等' },
    { from: 2, level: 'warn', text: '有器官功能障碍；伴感染且较基线升高 ≥2 分即为脓毒症' },
    { from: -Infinity, level: 'ok', text: '较低' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '总分 0–24，分越高器官功能障碍越重、病死率越高。在感染基础上 SOFA 较基线升高≥2 分支持脓毒症（Sepsis-3）。基线（无脏器障碍）通常按 0 计。需动态评估。',
  note: '供执业医师参考；脓毒症诊断需结合 Sepsis-3 标准。SOFA-2（JAMA 2025）已发表，阈值与器官支持变量有修订；本页为 Sepsis-3 定义所用的原版 SOFA。',
});

const sirs = pointScore({
  key: 'sirs',
  name: 'SIRS 全身炎症反应综合征',
  short: 'SIRS',
  icon: '🌡️',
  group: '指南决策',
  guideline: true,
  desc: 'SIRS 四项标准，≥2 项符合即满足 SIRS。',
  ages: 'from14',
  inputs: [
    select('temp', '体温 >38℃ 或 <36℃', yesAdds(1)),
    select('hr', '心率 >90 次/分', yesAdds(1)),
    select('rr', '呼吸 >20 次/分 或 PaCO₂<32mmHg', yesAdds(1)),
    select('wbc', 'WBC >12 或 <4×10⁹/L 或 杆状核>10%', yesAdds(1)),
  ],
  missing: '请完成全部 4 项',
  primary: 'SIRS 符合项数',
  bands: [
    { from: 2, level: 'warn', text: '≥2 项：符合 SIRS' },
    { from: -Infinity, level: 'ok', text: '<2 项：不符合 SIRS' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '符合≥2 项即为 SIRS。SIRS 合并感染为旧版脓毒症定义；Sepsis-3 已改用 SOFA/qSOFA，但 SIRS 仍用于炎症反应的快速识别。需结合病因综合判断。',
  note: '供执业医师参考；脓毒症诊断参见 Sepsis-3。',
});

const sepsisBundle: ClinicalTool = {
  key: 'sepsis_bundle',
  name: '脓毒症集束化处理（Hour-1）',
  short: '脓毒症集束化',
  icon: '🚨',
  ...GUIDELINE_TOOL,
  desc: '给出 SSC 2026 初始复苏的固定项、液体复苏与升压目标。',
  ages: 'from14',
  inputs: [
    number('lactate', '血乳酸', { unit: 'mmol/L', param: 'lactate', placeholder: '如 3.2' }),
    select('hypo', '低血压/休克（MAP<65 或需升压）', PRESENT_ABSENT),
  ],
  compute(v) {
    const lactate = num(v.lactate);
    if (!allNumbers(lactate) && isAnyMissing(v.hypo)) return { error: '请填写乳酸值并选择是否低血压/休克' };
    const isInShock = isYes(v.hypo) || lactate >= 4;
    return {
      primary: {
        label: '处置',
        value: isInShock ? '脓毒性休克/低灌注：启动 Hour-1 集束化' : '脓毒症：启动 Hour-1 集束化',
        unit: '',
      },
      level: isInShock ? 'high' : 'warn',
      lines: [
        line(
          '固定三项',
          '①立即测乳酸；②留取血培养（时机【待更新】）；③尽早经验性广谱抗生素（脓毒性休克/高度怀疑者 1 小时内；无休克的可能脓毒症力争 3 小时内）',
        ),
        line(
          '液体复苏',
          '补液：低灌注或休克者前 3 小时内至少 30 mL/kg 晶体液，心衰、肾衰者每次 250 mL（液体种类与体重计算【待更新】）',
        ),
        line(
          '升压目标',
          lookUp(
            {
              1: '液体复苏中/后仍低血压：去甲肾上腺素首选，维持 MAP≥65 mmHg',
              0: '暂不需升压药（出现低血压再启动）',
            },
            v.hypo,
          ) ?? '低血压者用去甲肾上腺素，维持 MAP≥65 mmHg',
        ),
        line('乳酸复测', '乳酸复测【待更新】；结合灌注（皮肤、尿量、毛细血管再充盈）动态评估'),
        line('依据', 'SSC 2026（推荐 10、13、16–18、53）'),
      ],
      interpret:
        '脓毒症与脓毒性休克是急症：一经识别即测乳酸、留取血培养并尽早给予广谱抗生素；低灌注或休克者前 3 小时内至少输注 30 mL/kg 晶体液（心衰、肾衰者每次 250 mL）；持续低血压者用去甲肾上腺素维持 MAP≥65 mmHg。随后按病原学与药敏降阶梯、控制感染源并反复评估容量反应性。本工具给出集束化提示，不替代床旁判断。',
    };
  },
  note: `依据 SSC 2026（推荐 10、13、16–18、53）；用于初始复苏提示，${FOR_PHYSICIANS}`,
};

export const SEPSIS: readonly ClinicalTool[] = [qsofa, sofa, sirs, sepsisBundle];
