/*
 * Grades lumbar spinal stenosis from step-by-step answers about an axial T2WI image and writes a
 * sentence for the report. compute passes the answers to classifySchizas, which returns either a
 * grade code or an error naming the question to answer next. The code is then the key into
 * SCHIZAS_GRADES, whose entry supplies the definition, the finding and a shared Severity. Grades
 * with the same Severity differ only in definition and finding.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { chosen } from '#/tools/kit/read';
import { line, reportLine } from '#/tools/kit/result';
import type { CalcError, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * Holds the wording that depends on severity alone. The name appears in the heading, in a result
 * line and in the report sentence, so a change shows in all three.
 */
type Severity = { level: ResultLevel; name: string; path: string; interpret: string };

const MILD: Severity = {
  level: 'ok',
  name: '无或轻度狭窄',
  path: '可见脑脊液 → 神经根未占满 → 看神经根位置',
  interpret: '硬膜囊内脑脊液仍清楚可见，中央椎管无狭窄或仅轻度狭窄。原始分级研究中，A、B 级患者需要手术的可能性较低。',
};

const MODERATE: Severity = {
  level: 'warn',
  name: '中度狭窄',
  path: '可见脑脊液 → 神经根占满但可分辨',
  interpret: '神经根挤满硬膜囊但仍可逐根分辨，属中度狭窄。处理取决于症状及对保守治疗的反应。',
};

const SEVERE: Severity = {
  level: 'high',
  name: '重度狭窄',
  path: '无脑脊液 → 后方脂肪仍在',
  interpret:
    '脑脊液信号消失，属重度狭窄。原始分级研究中，C、D 级患者保守治疗更常失败，但是否手术仍由症状与功能状况决定。',
};

/**
 * Has the same 'high' level as SEVERE; the name, path and interpretation set grade D apart from C.
 */
const EXTREME: Severity = {
  level: 'high',
  name: '极重度狭窄',
  path: '无脑脊液 → 后方脂肪消失',
  interpret:
    '后方硬膜外脂肪也已消失，属极重度狭窄。部分研究显示术前狭窄越重，术后患者自评改善越大；也有研究（Weber 等，2016）未发现影像严重程度与疗效相关。不能仅凭影像确定手术指征。',
};

/** Each `finding` describes its grade in the sentence that the doctor copies into the report. */
const SCHIZAS_GRADES = {
  A1: {
    severity: MILD,
    definition: '神经根位于背侧，占硬膜囊面积不到一半；脑脊液清楚可见、分布不均匀。',
    finding: '硬膜囊内脑脊液信号清楚，马尾神经根位于背侧、占硬膜囊不到一半，',
  },
  A2: {
    severity: MILD,
    definition: '神经根位于背侧，贴着硬膜呈马蹄形排列；脑脊液清楚可见、分布不均匀。',
    finding: '硬膜囊内脑脊液信号清楚，马尾神经根位于背侧、贴硬膜呈马蹄形排列，',
  },
  A3: {
    severity: MILD,
    definition: '神经根位于背侧，占硬膜囊面积超过一半；脑脊液清楚可见、分布不均匀。',
    finding: '硬膜囊内脑脊液信号清楚，马尾神经根位于背侧、占硬膜囊一半以上，',
  },
  A4: {
    severity: MILD,
    definition: '神经根居中，占硬膜囊大部分面积；脑脊液仍可见、分布不均匀。',
    finding: '硬膜囊内可见脑脊液信号，马尾神经根居中、占硬膜囊大部分，',
  },
  B: {
    severity: MODERATE,
    definition: '神经根占满整个硬膜囊，但仍能逐根分辨；仍残留少量脑脊液，使硬膜囊呈颗粒状外观。',
    finding: '马尾神经根占满硬膜囊、仍可逐根分辨，残留少量脑脊液信号，',
  },
  C: {
    severity: SEVERE,
    definition: '神经根无法分辨，硬膜囊呈均匀灰信号、无脑脊液信号，后方硬膜外脂肪仍在。',
    finding: '硬膜囊内未见脑脊液信号，呈均匀灰信号，神经根不能分辨，后方硬膜外脂肪存在，',
  },
  D: {
    severity: EXTREME,
    definition: '神经根无法分辨、无脑脊液信号，后方硬膜外脂肪也消失。',
    finding: '硬膜囊内未见脑脊液信号，神经根不能分辨，后方硬膜外脂肪消失，',
  },
};

/**
 * The const assertion keeps the codes as literals. Without it they widen to string, and
 * classifySchizas could no longer return a found code as a key of SCHIZAS_GRADES.
 */
const A_SUBTYPES = [
  ['A1', 'A1 — 神经根位于背侧，占硬膜囊面积不到一半'],
  ['A2', 'A2 — 神经根位于背侧，贴硬膜呈马蹄形排列'],
  ['A3', 'A3 — 神经根位于背侧，占硬膜囊面积超过一半'],
  ['A4', 'A4 — 神经根居中，占硬膜囊大部分面积'],
] as const;

const SCHIZAS_LEVELS_SPINE = ['L1/2', 'L2/3', 'L3/4', 'L4/5', 'L5/S1'];

/**
 * Value and label are the same text, so the chosen label can go into the report sentence as it
 * stands.
 */
const SPINAL_LEVEL = select(
  'level',
  '节段（选填，用于报告句）',
  SCHIZAS_LEVELS_SPINE.map(level => [level, level]),
  { optional: true },
);

const SOURCE = 'Schizas C, Theumann N, Burn A, et al. Spine. 2010;35(21):1919–1924.';

/** Ignores answers that no longer matter: when the answer to question ① changes, the answer to ④ stays in the form. */
function classifySchizas({ csf, fill, asub, fat }: ToolValues): keyof typeof SCHIZAS_GRADES | CalcError {
  // Without CSF signal only the fat answer counts: y gives C, n gives D, and a blank asks for ④.
  // Leftover fill and asub answers are not read.
  if (csf === 'n') return fat === 'y' ? 'C' : fat === 'n' ? 'D' : { error: '请回答④：后方硬膜外脂肪是否还在' };
  if (csf !== 'y') return { error: '请先回答①：硬膜囊内能否看到脑脊液' };
  if (fill === 'y') return 'B';
  // This check comes before the subtype, so csf=y with asub=A3 but no fill asks for ② instead of
  // giving A3.
  if (fill !== 'n') return { error: '请回答②：神经根是否占满硬膜囊' };
  // An unknown code such as A5 matches no pair and ends in the error for ③, just like a blank.
  return A_SUBTYPES.find(([code]) => code === asub)?.[0] ?? { error: '请选择③：A 级亚型' };
}

const schizas: ClinicalTool = {
  key: 'schizas_lss',
  name: 'Schizas 腰椎椎管狭窄 MRI 形态分级（A1–A4 / B / C / D）',
  short: 'Schizas 椎管狭窄分级',
  icon: '🦴',
  ...GUIDELINE_TOOL,
  desc: '在轴位 T2WI 上看硬膜囊内是否还有脑脊液、神经根能否分辨、后方硬膜外脂肪是否还在，逐步作答得出 Schizas 分级（A1–A4、B、C、D），并生成可粘贴进报告的描述句。',
  inputs: [
    SPINAL_LEVEL,
    select('csf', '① 硬膜囊内能看到脑脊液高信号吗？', [
      ['y', '能看到——脑脊液仍有，可见高信号'],
      ['n', '看不到——硬膜囊呈均匀灰信号，神经根无法分辨'],
    ]),
    select(
      'fill',
      '② 神经根是否已占满整个硬膜囊？（①选“能看到”时回答）',
      [
        ['n', '未占满——脑脊液明显，分布不均'],
        ['y', '已占满整个硬膜囊，但神经根仍可逐根分辨'],
      ],
      { optional: true },
    ),
    select('asub', '③ A 级亚型：神经根的位置与分布（②选“未占满”时回答）', A_SUBTYPES, { optional: true }),
    select(
      'fat',
      '④ 硬膜囊后方的硬膜外脂肪还在吗？（①选“看不到”时回答）',
      [
        ['y', '还在——后方硬膜外脂肪可见'],
        ['n', '消失——后方硬膜外脂肪也看不到'],
      ],
      { optional: true },
    ),
  ],
  compute(v) {
    const grade = classifySchizas(v);
    if (typeof grade !== 'string') return grade;
    const { severity, definition, finding } = SCHIZAS_GRADES[grade];
    const level = chosen(SPINAL_LEVEL, v)?.l;
    // Each finding ends with a comma, so the clause with the grade can follow directly. An unset
    // level drops the whole “水平” prefix, and the sentence then starts at 轴位 T2WI.
    return {
      primary: { label: `分级 · ${severity.name}`, value: `Schizas ${grade}`, unit: '' },
      level: severity.level,
      lines: [
        line('狭窄程度', severity.name),
        line('本级定义', definition),
        line('判级路径', severity.path),
        reportLine(
          '报告句（可复制）',
          `${level ? `${level} 水平` : ''}轴位 T2WI：${finding}按 Schizas 形态分级为 ${grade} 级（${severity.name}）。`,
        ),
        line(
          '局限',
          '①本分级只看马尾受压的形态，与症状和功能评分的相关性不稳定，需结合临床表现、硬膜囊横截面积及侧隐窝、椎间孔情况判读；②依据单层轴位 T2WI，应选最狭窄的层面，并同时阅读矢状位；③原始研究中观察者间一致性仅为中等（平均 κ 0.44，观察者内 0.65），临界病例可写作“介于 A4 与 B 之间”。',
        ),
        line('出处', SOURCE),
      ],
      interpret: severity.interpret,
      grade,
    };
  },
  note: `依据 Schizas 等的腰椎管狭窄形态分级（Spine 2010;35:1919–1924，PMID 20671589）。形态分级描述的是马尾受压的影像形态，不等同于症状轻重，不能单独决定是否手术。${FOR_PHYSICIANS}`,
};

export const LUMBAR_STENOSIS: readonly ClinicalTool[] = [schizas];
