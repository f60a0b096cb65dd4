/*
 * Defines two separate lupus tools: a classification that counts criteria in two groups, and an
 * activity index that adds weighted findings. The classification computes its own result, while
 * the index leaves the sum and the band choice to `pointScore`. Keys such as `alopecia` and
 * `dsdna` occur in both, but a positive answer is 1 in the first tool and the weight of the
 * finding in the second.
 */
import { ABSENT_PRESENT, items, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, inputsAnsweredYes, isYes } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolInput } from '#/tools/types';

/**
 * Clinical and immunological criteria stay in separate lists because the rule needs at least one
 * of each. The list that holds an item decides which count it raises.
 */
const SLICC_CLINICAL = items(ABSENT_PRESENT, {
  acute_cut: '急性皮肤狼疮',
  chronic_cut: '慢性皮肤狼疮',
  oral: '口腔或鼻溃疡',
  alopecia: '非瘢痕性脱发',
  synovitis: '滑膜炎（≥2 关节）或压痛+晨僵',
  serositis: '浆膜炎',
  renal: '肾脏（尿蛋白 ≥0.5 g/24 h 或红细胞管型）',
  neuro: '神经（癫痫、精神症状、单神经炎等）',
  hemolytic: '溶血性贫血',
  leukopenia: '白细胞 <4×10⁹/L 或淋巴细胞 <1×10⁹/L',
  thrombocytopenia: '血小板减少（<100×10⁹/L）',
});
const SLICC_IMMUNOLOGICAL = items(ABSENT_PRESENT, {
  ana: 'ANA 高于实验室参考',
  dsdna: '抗 dsDNA 高于参考',
  sm: '抗 Sm',
  apl: '抗磷脂抗体（任一）',
  complement: '低补体（C3、C4 或 CH50）',
  coombs: '直接 Coombs 阳性（无溶贫时）',
});
/**
 * The biopsy must be answered like the rest, but it is in neither group and so adds to neither
 * count.
 */
const SLICC_INPUTS = [
  ...SLICC_CLINICAL,
  ...SLICC_IMMUNOLOGICAL,
  select('biopsy_ln', '活检证实狼疮肾炎', ABSENT_PRESENT),
];

const sliccSle: ClinicalTool = {
  key: 'slicc_sle',
  name: 'SLICC 2012 SLE 分类标准',
  short: 'SLICC SLE',
  icon: '🦋',
  group: '风湿免疫',
  desc: 'SLICC 2012 分类标准清单：满足者分类为 SLE，分类本身不等于床旁诊断。',
  inputs: SLICC_INPUTS,
  compute(v) {
    // A blank item would not be counted as a yes, so without this check a half-filled form could
    // be reported as not classified.
    if (!allAnswered(SLICC_INPUTS, v)) return { error: '请完成全部 SLICC 项目。' };

    const clinical = inputsAnsweredYes(SLICC_CLINICAL, v).length;
    const immunological = inputsAnsweredYes(SLICC_IMMUNOLOGICAL, v).length;
    // A positive biopsy needs ANA or anti-dsDNA beside it. With anti-Sm alone this route stays
    // closed and only the counts decide.
    const byBiopsy = isYes(v.biopsy_ln) && countYes(v.ana, v.dsdna) > 0;
    // A total of four is not enough by itself: four clinical criteria with no immunological one
    // fail, while one clinical and three immunological criteria pass. The biopsy route skips the
    // counts, so it can classify with no clinical criterion.
    const classified = byBiopsy || (clinical >= 1 && immunological >= 1 && clinical + immunological >= 4);

    return {
      primary: { label: 'SLICC 2012', value: classified ? '符合 SLE 分类' : '未达分类', unit: '' },
      level: classified ? 'warn' : 'ok',
      lines: [
        line('临床标准', String(clinical)),
        line('免疫标准', String(immunological)),
        line('活检路径', byBiopsy ? '满足（LN + ANA/抗dsDNA）' : '未满足'),
      ],
      interpret:
        '分类标准用于研究与流行病学：须满足 ≥4 条且临床、免疫标准各至少 1 条，或活检证实狼疮肾炎并有 ANA 或抗 dsDNA 阳性。分类不等于临床诊断，须结合病史、鉴别诊断与脏器评估。',
    };
  },
  note: 'SLICC 分类标准（Arthritis Rheum 2012）。分类标准非诊断。供执业医师参考。',
};

/**
 * Builds yes/no inputs that share one weight. The value of a yes is the weight itself as text, so
 * 8 points give the answers '0' and '8', and the cautions of the index can compare answers with
 * these strings.
 */
function yesNoItems(points: number, labels: Readonly<Record<string, string>>): ToolInput[] {
  return items(
    [
      ['0', '否'],
      [String(points), '是'],
    ],
    labels,
  );
}

/**
 * The findings are grouped by weight, and the number in each label repeats the weight given to
 * `yesNoItems`, so both must change together. The bands run from high to low and end at -Infinity,
 * which takes a total of 0. Totals from 6 to 19 share the level `warn`, and only the band text
 * separates moderate from high.
 */
const sledai2k = pointScore({
  key: 'sledai_2k',
  name: 'SLEDAI-2K（SLE 疾病活动）',
  short: 'SLEDAI-2K',
  icon: '🦋',
  group: '风湿免疫',
  desc: 'SLEDAI-2K 疾病活动度清单，采用文献发表的权重，评定最近 10 天内的表现。',
  inputs: [
    ...yesNoItems(8, {
      seizure: 'Seizure (8)',
      psychosis: 'Psychosis (8)',
      obs: 'Organic brain syndrome (8)',
      visual: 'Visual disturbance (8)',
      cn: 'Cranial nerve disorder (8)',
      lupus_ha: 'Lupus headache (8)',
      cva: 'CVA (8)',
      vasculitis: 'Vasculitis (8)',
    }),
    ...yesNoItems(4, {
      arthritis: 'Arthritis (4)',
      myositis: 'Myositis (4)',
      casts: 'Urinary casts (4)',
      hematuria: '血尿（红细胞 >5 个/HP，除外结石、感染等）（4）',
      proteinuria: '蛋白尿（>0.5 g/24 h）（4）',
      pyuria: '脓尿（白细胞 >5 个/HP，除外感染）（4）',
    }),
    ...yesNoItems(2, {
      rash: 'Rash (2)',
      alopecia: 'Alopecia (2)',
      ulcers: 'Mucosal ulcers (2)',
      pleurisy: 'Pleurisy (2)',
      pericarditis: 'Pericarditis (2)',
      low_c: 'Low complement (2)',
      dsdna: 'Increased DNA binding (2)',
    }),
    ...yesNoItems(1, {
      fever: '发热（>38℃，除外感染）（1）',
      tcp: '血小板减少（<100×10⁹/L，除外药物）（1）',
      leukopenia: '白细胞减少（<3×10⁹/L，除外药物）（1）',
    }),
  ],
  missing: '请完成全部 SLEDAI-2K 项目。',
  primary: 'SLEDAI-2K',
  value: String,
  bands: [
    { from: 20, level: 'high', text: 'Very high (≥20)' },
    { from: 11, level: 'warn', text: 'High (11–19)' },
    { from: 6, level: 'warn', text: 'Moderate (6–10)' },
    { from: 1, level: 'info', text: 'Mild (1–5)' },
    { from: -Infinity, level: 'ok', text: 'No activity (0)' },
  ],
  // The caution depends on which findings are present, not on the total. Urinary casts alone give
  // 4 points and the mild band, yet the caution still appears.
  lines: (_, { text }, v) => {
    // Only findings in the nervous system and the blood vessels have 8 points.
    const affectsNervesOrVessels = Object.values(v).includes('8');
    // These findings are named one by one because arthritis, myositis and pyuria also weigh 4. A
    // search for any '4' would show the organ caution for arthritis alone.
    const affectsKidneys = [v.casts, v.hematuria, v.proteinuria].includes('4');
    return [
      ...cautionLineIf(affectsNervesOrVessels || affectsKidneys, '神经系统、血管或肾脏受累可危及脏器：不按总分判轻重'),
      line('Activity band (commonly used)', text),
      line('Window', 'Descriptors present within the past 10 days (SLEDAI-2K rules)'),
    ];
  },
  interpret:
    '本指数为已发表的各加权条目之和。按 2K 规则，持续存在的皮疹、脱发、溃疡与蛋白尿仍可计分。分档便于沟通，但各研究切点不一，须结合脏器受威胁程度、血清学变化趋势与医师整体评估。它不是分类工具（分类见 SLICC 或 ACR/EULAR 标准）。',
  note: `SLEDAI-2K，J Rheumatol 2002。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const LUPUS: readonly ClinicalTool[] = [sliccSle, sledai2k];
