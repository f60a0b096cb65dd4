import { clip, pieces } from '#/qc/rules/wording';
import type { StandardItem } from './marks';

const LESION_WORDS =
  /结节|肿块|占位|团块|肿物|[高低等]密度[^，。；]{0,6}影|稍[高低]密度|异常信号影|[高低]信号影|囊性灶|囊性信号|低回声|病灶/;
const LESION_SKIP = /钙化|条索|网格|术后|斑点状高密度|纳囊|宫颈.*囊/;
const MASS = /结节|肿块|占位|团块|肿物|病灶|低回声|异常信号影|[高低等]密度[^，。；]{0,6}影/;
const SHAPE = /结节|圆形|椭圆|不规则|分叶|条状|片状|团块状|囊状|斑片|梭形|管状|三角/;
const MARGIN = /边界|边缘|境界|毛刺|分叶|光整|清楚|清晰|模糊/;

/** The property of a tissue that each kind of examination shows, and the words that describe it. */
const MODALITIES = {
  CT: { quality: '密度', qualityWords: /密度|HU|实性|磨玻璃/ },
  MR: { quality: '信号', qualityWords: /信号|T1|T2|DWI/ },
  US: { quality: '回声', qualityWords: /回声|血流/ },
};

type Modality = keyof typeof MODALITIES;

function modalityOf(findings: string, exam: string): Modality {
  if (/MR|磁共振/i.test(exam)) return 'MR';
  // 信号 (signal) shows that this is an MR report. Ultrasound reports only have 血流信号 (blood flow signal).
  if (/T1WI|T2WI|(?<!血流)信号/.test(findings)) return 'MR';
  return /超声|彩超|US/i.test(exam) || findings.includes('回声') ? 'US' : 'CT';
}

/** True for a lung nodule below 1 cm, whose enhancement can't be judged and needn't be described. */
function isSmallLungNodule(clause: string): boolean {
  const withoutSmallSizes = clause.replace(/(?<!\d)0\.\d+(?:×0\.\d+)?cm/g, '');
  const hasLargeSize = /[1-9]\d*(?:\.\d+)?\s*cm|\d{2,}\s*mm/.test(withoutSmallSizes);
  return clause.includes('肺') && clause.includes('结节') && !hasLargeSize;
}

/** Returns the part of a sentence that describes a lesion, from the clause that names it to the end. */
function extractLesionDescription(sentence: string): string[] {
  const lesionAt = sentence.search(LESION_WORDS);
  if (lesionAt < 0 || LESION_SKIP.test(sentence)) return [];
  const start = sentence.lastIndexOf('，', lesionAt) + 1;
  // True if the clause denies the lesion: "未见实变及占位" (none seen), but not "未见实变但见结节" (but a nodule).
  const isAbsent = /未见[^见伴但]*$|[未无].{0,5}$/.test(sentence.slice(start, lesionAt));
  return isAbsent ? [] : [sentence.slice(start)];
}

/** Reports what is missing in the descriptions of lesions, such as the size. */
export function lesionChecks(findings: string, exam: string): StandardItem[] {
  const modality = modalityOf(findings, exam);
  const { quality, qualityWords } = MODALITIES[modality];
  const isContrastScan = exam.includes('增强') || /增强|强化/.test(findings);
  const suggestion = `病灶描述按「部位、数目、大小、形态、边界、${quality}${isContrastScan ? '、强化' : ''}」补全`;

  return pieces(findings, /[。；\n]/)
    .flatMap(extractLesionDescription)
    .flatMap(description => {
      const needsEnhancement = isContrastScan && modality !== 'US' && !isSmallLungNodule(description);
      const missing = [
        !/\d\s*[cm]m/i.test(description) && '大小',
        !SHAPE.test(description) && '形态',
        MASS.test(description) && !MARGIN.test(description) && '边界',
        !qualityWords.test(description) && quality,
        needsEnhancement && !description.includes('强化') && '强化方式',
      ].filter(Boolean);
      return missing.length > 0 ? { text: `「${clip(description, 26)}」未写${missing.join('、')}`, suggestion } : [];
    })
    .slice(0, 5);
}
