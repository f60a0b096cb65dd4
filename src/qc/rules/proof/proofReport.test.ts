/*
 * Tests the one-click fix and the report check on short Chinese reports. The fix takes one text
 * and returns it corrected, with a count, while the check takes separate fields and returns lists
 * of marks. Many cases compare the exact messages, so a reworded message has to be changed here
 * too. Lists of correct or ambiguous wording stand beside the faulty ones, to keep the rules from
 * false alarms.
 */
import { expect, it } from 'vitest';
import { applyProofFixes } from './applyProofFixes';
import { proofReport } from './proofReport';

/**
 * Months count from zero, so this is 10 June 2025. In the date case below, 2025-6-10 therefore
 * passes and 2025-6-11 is a day too late.
 */
const today = new Date(2025, 5, 10, 8);

// In a text with headings, the typo 纵膈 is corrected under 所见 (findings) but stays under 临床诊断
// (clinical diagnosis) and 签名 (signature). Line breaks inside or after a corrected word must
// survive.
it.each([
  ['横隔下，L5锥体，生理屈度，，未见未见淋巴节', '横膈下，L5椎体，生理曲度，未见淋巴结'],
  ['约3CM，1。5厘米，CT值约35', '约3cm，1。5cm，CT值约35HU'],
  ['大小约1。5cm，CT值约35HV', '大小约1.5cm，CT值约35HU'],
  ['CT值约3，5HU', 'CT值约3.5HU'],
  ['腰椎退形性变伴血管瘤', '腰椎退行性变伴血管瘤'],
  ['硬模囊受压，胸腺线状模糊影', '硬膜囊受压，胸腺线状模糊影'],
  ['盒腔末见积夜，末见淋巴洁，官腔线清', '盆腔未见积液，未见淋巴结，宫腔线清'],
  ['腔系性梗死，纵\n膈居中，ＣＴ值约３５\r\n', '腔隙性梗死，纵\n隔居中，ＣＴ值约３５HU\r\n'],
  ['临床诊断：纵膈肿物\n所见：纵膈肿物\n签名：纵膈', '临床诊断：纵膈肿物\n所见：纵隔肿物\n签名：纵膈'],
  [
    '所见：纵膈居中\n结论：1.纵膈肿物 2.肺门淋巴节肿大 3.脾藏大',
    '所见：纵隔居中\n结论：1.纵隔肿物 2.肺门淋巴结肿大 3.脾脏大',
  ],
])('the one-click fix for reports corrects typos and units: %s', (text, corrected) => {
  expect(applyProofFixes(text).text).toBe(corrected);
});

// Ambiguous text must come back unchanged. "约4、6mm" may mean 4.6 mm or two sizes, 4 and 6 mm, so
// the next test expects a mark for it instead of a correction.
it.each([
  '约4、6mm',
  '约1.5，3cm',
  'BI-RADS 4，15mm×12mm',
  '骨骼内见各种大小的结节结合病史',
  '腰5锥体',
  'CT值约35～40HU',
  'CT值约35±5HU',
  '12，5cm',
  '盆腔系膜',
  'CT值约54、81、88HU',
  'CT值约54，81，88HU',
  'CT值约35ＨＵ',
  '血供丰富颈部未见异常',
  '肿物位于纵\n隔下部',
  '胆囊未见\n未见积液',
  '宫颈锥切术后，阴道内见横隔，退形性少突胶质细胞瘤，抗渗处理',
  '退形性多形性黄色星形细胞瘤',
])('the one-click fix for reports does not change words or numbers that may be correct: %s', text =>
  expect(applyProofFixes(text)).toEqual({ text, count: 0 }),
);

// The second value is the source of a regular expression for all messages, joined by commas. Cases
// with ^ and $ allow no further marks; the others only require that the message occurs.
it.each([
  ['约4、6mm', '小数点写成了标点'],
  ['多发结节，较大约1，2cm', '小数点写成了标点'],
  ['约1..5cm', '小数点有误'],
  ['层厚0.5mm，病灶内见钙化约0.6mm及35cm', '^「0.6mm」数值过小,「35cm」数值过大$'],
  ['1.2cm×8mm', '单位不一致'],
  ['脾厚约12cm，内膜厚约8mm', '^脾脏厚度「12cm」超出常见范围$'],
  ['CT值约-1200HU，狭窄120%', '超出可能范围.*超过 100%'],
  ['三枚结节，分别约1.2cm×1.0cm、0.8cm', '写了 3 枚，却列出 2 个测量值'],
  ['2024年2月30日、2025-6-10、2025-6-11', '^日期「2024年2月30日」不存在,日期「2025-6-11」晚于今天$'],
  ['左肺中叶及右肺上叶背段', '左肺没有中叶.*属于下叶'],
  ['肝右叶S3段。肝左叶S1。肝右叶LI-RADS 3类。肝右叶CEUS 3类', '^「肝右叶S3段」：S3 属于肝左叶$'],
  ['肝右叶S3类圆形低密度影。肝右叶LI-RADS第3类', '^「肝右叶S3」：S3 属于肝左叶$'],
  ['左膝半月板撕裂', '检查部位是右膝，所见却写了「左膝」'],
])('the report check marks wrong numbers, wrong units and a wrong "left" or "right": %s', (findings, problems) => {
  // The last case needs this examination of the right knee, because 左膝 is wrong only against 右膝.
  // Without a fixed `today`, the result of the date case would change with the calendar.
  const { units, sides } = proofReport({ exam: '右膝关节MR', findings }, { today });
  expect([...units, ...sides].map(({ text }) => text).join()).toMatch(new RegExp(problems));
});

it.each([
  '颈总动脉内膜厚约0.8mm',
  '头臀长约58mm，NT约0.9mm',
  '双下肢全长约82cm',
  '双肺多发结节，约4、6mm',
  '右侧见两处骨折，分别位于第5、6肋骨',
])('the report check does not doubt a right measurement or number: %s', findings => {
  expect(proofReport({ findings }).units).toEqual([]);
});

const notFound = (value: string) => `诊断中的「${value}」在所见里找不到`;

// In "4.8×2.7cm" both numbers share the unit, so the findings hold 48mm and 27mm, but not 2.7mm.
// The range 70%-99% is a grade and is skipped, whereas 压缩约30%-40% is measured, so both of its ends
// are looked up. L5S1 joins vertebrae 24 and 25, which is outside the 23 to 24 of L4/5.
it.each([
  ['大小约4.8×2.7cm', '大小约4.8×2.7mm', ['2.7mm'].map(notFound)],
  ['大小约4.8×2.7cm', '大小约48×27mm', []],
  ['大小约4.8×2.7', '大小约4.8cm×2.7cm', []],
  ['管腔狭窄约80%，左肺压缩约20%', '狭窄（70%-99%），左肺压缩约30%-40%', ['30%', '40%'].map(notFound)],
  ['T值约-3.1', '骨质疏松，10年髋部骨折概率约3.9%', []],
  ['L3/4、4/5、5/S1椎间盘突出', 'L4/5、L5/S1椎间盘突出', []],
  ['L4/5、L5S1椎间盘突出', 'L5/S1椎间盘突出', []],
  ['L4/5椎间盘突出', 'L5S1椎间盘突出', ['诊断写「L5S1」，所见没有描述这一节段']],
  ['PSV 86cm/s，体积约45cm³，CT值约54、81、88HU', '', []],
])(
  'the report check marks a measured value in the conclusion section if the findings do not contain this value: %s / %s',
  (findings, impression, problems) => {
    expect(proofReport({ findings, impression }).units.map(({ text }) => text)).toEqual(problems);
  },
);

it('the report check marks the word "left" in the conclusion of a report if the lesion is on the right', () => {
  const impression = '肝囊肿。\n右肺未见异常，左肺上叶结节。';
  const [mark, ...others] = proofReport({ findings: '右肺上叶结节。', impression }).sides;
  expect(mark).toMatchObject({ field: 'impression', start: impression.indexOf('左'), wrong: '左' });
  // One wrong side must give one mark, although `scanSides` looks for wrong sides in several ways:
  // it drops an undescribed side that overlaps a mark in the conclusions.
  expect(others).toEqual([]);
});

it.each([
  '右肺见一实性结节，大小约8mm，边缘光整。',
  '双肺未见明显实变影及占位性病变。',
  '纵隔内未见明显肿大淋巴结及肿块影。',
  '双肺未见结节，肿块。',
  '双肺未见结节，右侧胸腔见少量积液，纵隔未见肿块。',
  '双肺未见结节，原片所见右肺结节已吸收。',
  '肝左叶未见占位，胆囊内见团块状强回声。',
  '双肺未见明确结节，前片见右肺上叶小结节，本次未见显示。',
  '胸椎未见骨质破坏及肿块，T8椎体见许莫氏结节。',
  '未见占位，宫腔内见节育环高密度影。',
  '未见骨折及异常信号影，关节腔内见少量液性高信号影。',
])('the report check does not ask for more details if a lesion is fully described or absent: %s', findings => {
  const { standard } = proofReport({ exam: '肺部CT', findings });
  // Looks only for 未写 (not written), because these short findings do get other items, such as the
  // parts of the chest that they leave out.
  expect(standard.map(({ text }) => text).join()).not.toContain('未写');
});

it('the report check asks for the size of a lesion if the report does not give it', () => {
  // The word 但 (but) ends the reach of 未见 (none seen), so the nodule counts as present.
  const { standard } = proofReport({ exam: '肺部CT', findings: '双肺未见明显实变影但右肺上叶见一结节。' });
  expect(standard.map(({ text }) => text).join()).toContain('未写大小');
});

// 胸椎 (thoracic spine) must not call up the chest checklist, and a plain film of the abdomen calls
// up none. "头颅X线及CT" includes a CT, so the skull checklist applies.
it.each([
  ['腹部立位平片', '双侧膈下未见游离气体，肠管未见扩张。', []],
  ['胸部DR', '胸廓对称，双肺清晰，气管居中，纵隔不宽，心影不大，肋膈角锐利。', []],
  ['胸部DR', '双肺清晰，心影不大，肋膈角锐利。', ['胸部检查未描述：胸廓、气管、支气管、纵隔及淋巴结']],
  ['胸椎DR', '胸椎生理曲度存在，椎间隙未见狭窄。', []],
  ['头颅X线及CT', '脑实质、脑室、脑沟未见异常，中线居中。', ['头颅检查未描述：颅骨']],
])('the report check asks only for organs that the examination can show: %s / %s', (exam, findings, problems) => {
  expect(proofReport({ exam, findings }).standard.map(({ text }) => text)).toEqual(problems);
});

it('the report check lists colloquial words, and organs that the report does not describe', () => {
  const { standard } = proofReport({
    exam: '盆腔增强CT',
    findings: '子宫见肿块阴影，大概3x2cm。膀胱未见异常，盆腔未见积液，骨质完整。',
    impression: '宫颈纳囊。\n子宫占位。',
  });
  // The order is that of the groups in `standardChecks`. The size isn't reported as missing, since
  // "3x2cm" gives one, but 强化方式 (enhancement) is, because the examination is 增强 (with contrast).
  expect(standard.map(({ text }) => text)).toEqual([
    '盆腔检查未描述：附件（卵巢）、盆腔淋巴结',
    '「子宫见肿块阴影，大概3x2cm」未写形态、边界、密度、强化方式',
    '口语化表述：「大概」',
    '测量乘号用了 x 或 *',
    'CT/MR 报告中用了「阴影」',
    '重要诊断「子宫占位。」排在次要诊断之后',
  ]);
});
