/*
 * Derives the website pages of the bone and joint measurement tools from the tools' own data
 * instead of from texts written for each page. mskLandings() walks through the specs, and
 * measurementWebPage() combines a tool's description, method and reference table with sentences
 * shared by its body region or by all tools. A change to a spec therefore changes its page as
 * well. English pages stop at the short form, while other language codes also get the method, an
 * interpretation and caveats.
 */
import { type TextPair, textPicker } from '#/tools/imaging/bilingual';
import { MSK_SPECS as BONE_AND_JOINT_TOOLS } from '#/tools/imaging/measurements/mskToolDefs';
import { MSK_GROUPS, tableRows } from '#/tools/imaging/measurements/topic';
import type { MskGroupKey, MskToolSpec } from '#/tools/imaging/measurements/types';
import type { LandingText } from './types';

/**
 * The Record type demands a text for each group key, so a new body region doesn't compile until it
 * has one. These sentences follow the name of the region and a colon, so they must not repeat it.
 */
const MSK_GROUP_USE: Record<MskGroupKey, TextPair> = {
  spine: [
    '站立位全脊柱片、腰椎屈伸位、CT / MRI 测量，用于侧弯随访、成人脊柱畸形与椎管狭窄报告及手术规划。',
    'Standing full-spine films, lumbar flexion and extension views and CT / MRI, for scoliosis follow-up and for reporting and planning in adult deformity and canal stenosis.',
  ],
  ccj: [
    '颈椎侧位片与 CT 矢状位测量，用于外伤寰枕 / 寰枢损伤、类风湿与先天畸形评估。',
    'Lateral cervical films and sagittal CT, for atlanto-occipital and atlantoaxial injury, rheumatoid arthritis and congenital anomalies.',
  ],
  shoulder: [
    '肩关节真正位、Y 位与三维 CT 测量，用于肩袖疾病与肩关节不稳的报告和术式选择。',
    'True AP and Y views and 3D CT, for reporting cuff disease and instability and choosing the procedure.',
  ],
  hip: [
    '骨盆正位、Dunn 位、CT / MRI 测量，用于髋臼发育不良、FAI 与保髋手术评估。',
    'AP pelvis, Dunn view and CT / MRI, for acetabular dysplasia, FAI and hip-preserving surgery.',
  ],
  peds: [
    '婴儿髋超声与儿童骨盆正位测量，用于 DDH 筛查与脑瘫髋监测。',
    'Infant hip ultrasound and the child’s AP pelvis, for DDH screening and hip surveillance in cerebral palsy.',
  ],
  knee: [
    '膝侧位、轴位 CT / MRI 与站立位下肢全长片测量，用于髌骨不稳与截骨 / 置换规划。',
    'Lateral knee, axial CT / MRI and standing full-length films, for patellar instability and for planning an osteotomy or arthroplasty.',
  ],
  foot: [
    '负重足正侧位与跟骨侧位测量，用于拇外翻、扁平足与跟骨骨折评估。',
    'Weight-bearing foot films and the lateral calcaneus, for hallux valgus, flatfoot and calcaneal fractures.',
  ],
  wrist: [
    '腕关节标准正侧位测量，用于桡骨远端骨折复位评估与腕骨不稳。',
    'Standard PA and lateral wrist films, for the reduction of distal radius fractures and for carpal instability.',
  ],
  bone: [
    'DXA、QCT 与常规腹部 / 胸部 CT 的机会性筛查，用于骨质疏松诊断与转诊。',
    'DXA, QCT and opportunistic screening on routine abdominal or chest CT, for diagnosing and referring osteoporosis.',
  ],
};

/**
 * Three shared points, which follow one point taken from the tool's method. Together they make the
 * four key points that the tests expect, so adding or removing one here changes the number on each
 * page.
 */
const KEYPOINTS: readonly TextPair[] = [
  ['每项数值对应文献参考区间与临床意义。', 'Each value has its published reference range and clinical meaning.'],
  ['随访比较时保持相同体位与测量方法。', 'Keep positioning and technique the same at follow-up.'],
  ['收录于Nornwick「骨肌影像测量专题」。', 'Part of the Nornwick musculoskeletal measurement topic.'],
];

/**
 * Plain strings and not pairs, because English pages don't show these sections. The interpretation
 * refers to the normal values in the formula section "above", so it relies on the page showing the
 * formula first.
 */
const CHINESE_INTERPRETATION_AND_CAVEATS = {
  interpret: '各测量值按文献参考区间分级（见上方「公式」中的正常值与意义）；超出正常的项目在结果中标出并汇总。',
  caveats: [
    '投照体位、负重与否、测量方法不同会改变数值，随访应保持一致。',
    '阈值为文献参考值，存在种族、年龄、性别差异。',
    '测量结果需结合临床症状与查体，不单独决定手术。',
  ],
};

/**
 * Splits after "。" without removing anything, or at a space that follows a period, so the closing
 * mark stays with the sentence. "Stand upright. Use 1.5 m." gives "Stand upright.", and the period
 * in 1.5 doesn't split because no space follows it. A text without a sentence end comes back
 * whole, so there is a first piece in any case.
 */
const firstSentenceOf = (text: string): string => text.split(/(?<=。)|(?<=\.) /)[0]!;

/** Returns the texts of a measurement tool's page on the website. */
function measurementWebPage(tool: MskToolSpec, language: string): LandingText {
  const translate = textPicker(language);
  // The group supplies the name of the body region that opens the `use` text, so a tool's group
  // has to be listed in MSK_GROUPS.
  const bodyRegion = MSK_GROUPS.find(({ key }) => key === tool.group);
  const method = translate(tool.method);
  // Each row of the tool's table becomes one line, such as "item range: meaning" in English.
  // Joined by line breaks, these rows take the place of a formula on the page.
  const referenceRanges = tableRows(tool, translate).map(
    ({ item, range, meaning }) => `${item} ${range}${translate('：', ': ')}${meaning}`,
  );
  // Built for both languages, since the full page only adds to it. The properties stand in the
  // order that the tests require of English pages, and the tool's references are passed on as they
  // are, without the shortening that landingText() applies.
  const shortPage: LandingText = {
    lead:
      translate(tool.desc) + translate('附测量方法与各数值的意义。', ' With the method and the meaning of each value.'),
    use: translate(`${bodyRegion?.zh}影像：`, `${bodyRegion?.en} imaging: `) + translate(MSK_GROUP_USE[tool.group]),
    formula: referenceRanges.join('\n'),
    keypoints: [firstSentenceOf(method), ...KEYPOINTS.map(point => translate(point))],
    refs: tool.refs,
  };
  const hasShortPage = language === 'en';
  // The extra sections are added to a new object. `method` appears here in full, although its
  // first sentence is already a key point.
  return hasShortPage ? shortPage : { ...shortPage, method, ...CHINESE_INTERPRETATION_AND_CAVEATS };
}

/** Returns the web pages of all measurement tools for bones and joints, by tool key. */
export function mskLandings(language = 'zh'): Record<string, LandingText> {
  // The tool key becomes the page's key, so it must be unique among the measurement tools; a later
  // tool would replace an earlier one with the same key.
  return Object.fromEntries(BONE_AND_JOINT_TOOLS.map(tool => [tool.key, measurementWebPage(tool, language)]));
}
