/*
 * Runs Chinese radiology reports, photographed or pasted, through cleanReportText and compares the
 * exam, findings, impression, corrections and masks that it returns. The text is split into lines,
 * which are stripped, kept or dropped, and then joined where a line break fell within a sentence.
 * The joined text is corrected first and masked afterwards. Several tests give the same text to
 * splitReport as well and expect the same findings or conclusions, so a change to one function
 * must keep the two in agreement.
 */
import { expect, it } from 'vitest';
import { cleanReportText } from './cleanReportText';
import { splitReport } from './writtenReport';

it('the app removes button labels and names from the text of a photographed report, and corrects misread words', () => {
  // The lines are joined with \r\n, but cleanReportText splits at \n only, so each line except the
  // last still ends in \r when the cleanup starts.
  const parts = cleanReportText(
    [
      '查看模式 电子病历 12/1036',
      '检查项目：盆腔 ＭＲ 平扫',
      '影像所见：',
      '| 子宫 前顷位，官腔 末见 异常，大小约 5 CM。 ~ ^',
      'WEQ 口 三',
      '输尿官内末见结石，对比片 CT20240318。打印预览',
      '影像诊断：',
      '盆腔末见异常，患者：王芳',
      '审核医师：林岚',
    ].join('\r\n'),
  );
  // `fixes` follows the order of the CONFUSIONS table, not of the text: 官 comes first, although
  // 前顷位 stands before it in the report. 末见 occurs three times but is listed once, because equal
  // corrections share a Map key. `masked` is 2, for CT20240318 and the patient's name. The
  // signature line adds nothing to it, because only the joined findings and impression reach
  // deidentify.
  expect(parts).toEqual({
    exam: '盆腔MR平扫',
    findings: '子宫前倾位，宫腔未见异常，大小约5cm。输尿官内未见结石，对比片***。',
    impression: '盆腔未见异常，患者：***',
    removedLines: [
      '查看模式电子病历12/1036',
      '检查项目：盆腔MR平扫',
      '影像所见：',
      'WEQ口三',
      '影像诊断：',
      '审核医师：林岚',
    ],
    fixes: [
      { from: '官', to: '宫' },
      { from: '前顷位', to: '前倾位' },
      { from: '末见', to: '未见' },
      { from: '5 CM', to: '5cm' },
    ],
    masked: 2,
    hasHeadings: true,
  });
});

it('a removed space in the text of a photographed report is not listed as a corrected error: "2 mm"', () => {
  const { findings, fixes } = cleanReportText('所见：右肺结节约2 mm×1.5 cm，左肺末见异常。');
  expect(findings).toBe('右肺结节约2mm×1.5cm，左肺未见异常。');
  // In the first test "5 CM" is listed because its letters change to "cm". Here both sizes lose
  // nothing but a space, so 末见 is the sole entry.
  expect(fixes).toEqual([{ from: '末见', to: '未见' }]);
});

it('a page number or a clock time in a photographed report is not added to the sentence above it', () => {
  // A dropped line must not break the sentence around it: 心 and 影不大 still meet, although 10:32
  // stood between them. The last line, 查, is a single character, which completesSentence accepts
  // only if the line above may be wrapped.
  const { findings, impression } = cleanReportText(
    '所见：双肺纹理清晰。口\n纵隔居中，心\n10:32\n影不大，两\n3/12页\n膈光整，胸腔\n12\n未见积液。丨\n结论：脂肪肝\n2胆囊结石\n查',
  );
  expect(findings).toBe('双肺纹理清晰。纵隔居中，心影不大，两膈光整，胸腔未见积液。');
  expect(impression).toBe('脂肪肝\n胆囊结石');
});

it.each([
  'L4/5椎间盘突出\n2L5/S1椎间盘膨出',
  '肾结石，约5mm\n2前列腺增生',
  '脑出血，约13ml\n2脑积水',
  '胆囊息肉（多发）\n2，脂肪肝',
  '右侧气胸\n2、椎体压缩性骨折',
  '右肺结节\n.主动脉硬化',
])(
  'the app removes the list numbers from the text of a photographed report, even if a digit or a dot is missing: %j',
  list => {
    const { impression } = cleanReportText(`所见：双肺纹理清晰。\n结论：${list}`);
    // The expected text is derived from the input. Only the mark after the line break goes, so
    // "2L5/S1" becomes "L5/S1", while the line break itself and the digits of the first item, such
    // as 5mm, stay.
    expect(impression).toBe(list.replace(/\n(?:2[、，]?|\.)/, '\n'));
  },
);

// The first line of the findings is the longest, and shows at which width the lines were wrapped.
it.each([
  ['1.左肺上叶结节 2.右肺下叶炎症', '左肺上叶结节', '右肺下叶炎症'],
  ['（1）肝占位，考虑HCC （2）PVTT（3）腹水', '肝占位，考虑HCC', 'PVTT', '腹水'],
  ['1、L1/2、L2/3椎间盘膨出2、右侧第1、2、3肋骨折', 'L1/2、L2/3椎间盘膨出', '右侧第1、2、3肋骨折'],
  ['1、胸2、腰1椎体骨折2、T3、T4血管瘤3、气胸4、胸腔积液', '胸2、腰1椎体骨折', 'T3、T4血管瘤', '气胸', '胸腔积液'],
  [
    '1.右叶结节，TI-RADS 2.建议随访 2.左叶囊肿3.5cm 3.峡部结节',
    '右叶结节，TI-RADS 2.建议随访',
    '左叶囊肿3.5cm',
    '峡部结节',
  ],
  ['①右叶结节，左叶囊肿（①②TI-RADS 2类）②腮腺结石', '右叶结节，左叶囊肿（①②TI-RADS 2类）', '腮腺结石'],
  ['一、左房增大，二、三尖瓣反流 二、心包积液', '左房增大，二、三尖瓣反流', '心包积液'],
  ['一、二、三尖瓣反流 二、心包积液', '二、三尖瓣反流', '心包积液'],
  ['一、左房增大 二、二尖瓣狭窄 三、三尖瓣反流', '左房增大', '二尖瓣狭窄', '三尖瓣反流'],
  ['一、左房增大\n二、三尖瓣反流\n三、心包积液', '左房增大', '三尖瓣反流', '心包积液'],
  ['①脂肪肝 ②胆囊结石 ③\n脾大 ④腹水', '脂肪肝', '胆囊结石', '脾大', '腹水'],
  ['1.脂肪肝 2.\n胆囊结石 3.脾大\n4.腹水 5.右肾囊肿', '脂肪肝', '胆囊结石', '脾大', '腹水', '右肾囊肿'],
  ['1.腰椎退行性变 2.L4/5椎间盘突出 3.L5/S\n1椎间盘膨出', '腰椎退行性变', 'L4/5椎间盘突出', 'L5/S1椎间盘膨出'],
  [
    '1.脂肪肝 2.L\n1椎体血管瘤 3.脾大 4.L3/4、L4/\n5、L5/S1椎间盘突出',
    '脂肪肝',
    'L1椎体血管瘤',
    '脾大',
    'L3/4、L4/5、L5/S1椎间盘突出',
  ],
  [
    '1.左侧胸腔少量积液 2.心影增大，请结合临床 3.右侧\n胸膜增厚',
    '左侧胸腔少量积液',
    '心影增大，请结合临床',
    '右侧胸膜增厚',
  ],
  ['1.右叶结节\nTI-RADS 3类\n2.左叶囊肿', '右叶结节TI-RADS 3类', '左叶囊肿'],
  ['腰椎间盘突出 L4/5、L5/S1', '腰椎间盘突出L4/5、L5/S1'],
  ['L4/5椎间盘突出 L5/S1椎间盘膨出', 'L4/5椎间盘突出', 'L5/S1椎间盘膨出'],
  ['右肺磨玻璃结节，建议三个月后复查\n冠脉钙化\n肝囊肿', '右肺磨玻璃结节，建议三个月后复查', '冠脉钙化', '肝囊肿'],
  ['右肺上叶磨玻璃结节，建议三个月后复查胸部薄层平\n扫', '右肺上叶磨玻璃结节，建议三个月后复查胸部薄层平扫'],
  [
    '右肾上极见囊肿，最大截面\n12.5×10.1×9.8cm\n右肺磨玻璃结节，建议三个月后复查胸部薄层平扫',
    '右肾上极见囊肿，最大截面12.5×10.1×9.8cm',
    '右肺磨玻璃结节，建议三个月后复查胸部薄层平扫',
  ],
  ['1.右肺结节.2.左肺炎症. 3.未见肿块.实变.', '右肺结节。', '左肺炎症。', '未见肿块.实变。'],
])('splits the conclusion section of a report into its separate conclusions: %j', (list, ...conclusions) => {
  // The wrapped findings line has 26 characters. In the lists, a conclusion of 23 characters that
  // ends in 平 goes on with 扫 below, whereas one of 16 characters stays apart from 冠脉钙化.
  const text = `所见：\n双肺纹理清晰，纵隔居中，心影不大，两膈光整，胸腔未见\n积液。\n结论：\n${list}`;
  // A number starts a conclusion only where it is a list mark. In "TI-RADS 2.建议随访 2.左叶囊肿3.5cm
  // 3.峡部结节" the first "2." belongs to the TI-RADS category and "3.5" is a size, so the list gives
  // three conclusions, not five.
  expect(splitReport(text).impression.split('\n')).toEqual(conclusions);
  // In cleanReportText each line passes readRecognisedLine, which returns an empty text for
  // anything it doesn't take for report text. Short remainders of wrapped items, such as 扫, must
  // survive that check.
  expect(cleanReportText(text).impression.split('\n')).toEqual(conclusions);
});

it('in the conclusion section of a pasted report, each line stays a separate conclusion', () => {
  const list = '诊断意见：\n左肺下叶炎症，请在抗感染治疗后复查\n右肺上叶磨玻璃结节，建议三个月后复查薄层扫描\n脂肪肝';
  // One line of 66 characters shows that this text wasn't wrapped at the 22 characters of the
  // second conclusion, so that conclusion is complete.
  const paragraph = '双肺纹理清晰，纵隔居中，心影不大，两膈光整。'.repeat(3);
  expect(splitReport(`检查所见：\n${paragraph}\n${list}`).impression).toMatch(/复查\n.+扫描\n脂肪肝$/);
  // Without the findings, the conclusion of 22 characters is itself the longest line. It may
  // therefore be wrapped, and 并结合临床 is joined to it.
  expect(cleanReportText(list.replace('脂肪肝', '并结合临床')).impression).toMatch(/扫描并结合临床$/);
});

it('the first line of a report counts as the name of the examination, unless it is a finding', () => {
  const examIn = (first: string) => splitReport(`姓名：王芳\n${first}\n所见：双肺清晰。`).exam;
  // EXAM_TITLE allows a bracket after the kind of examination, as in 超声（经阴道）, but not other words:
  // 高信号 after MR makes the third line a finding.
  expect(['胸部CT平扫', '妇科超声（经阴道）', '右侧基底节MR高信号'].map(examIn)).toEqual([
    '胸部CT平扫',
    '妇科超声（经阴道）',
    '',
  ]);
});

it.each([
  ['放射学表现：', '放射学诊断：'],
  ['放射所见：', '放射诊断：'],
  ['超声所见：', '超声印象：'],
  ['检查所见\n', '检查提示\n'],
  ['检查所见：', '诊断结果：'],
  ['检查所见\n', '诊断印象\n'],
  ['检查所见\n', '影像诊断意见：'],
])(
  'recognises the headings of the findings section and of the conclusion section in a report: %j and %j',
  (above, below) => {
    // A heading that ends in \n has no colon and must fill its line to count. Both texts must come
    // back exactly, with no remainder of a heading in front.
    const body = { findings: '右肺上叶见结节，边界清楚。', impression: '右肺上叶结节，建议复查。' };
    expect(splitReport(`${above}${body.findings}\n${below}${body.impression}`)).toMatchObject(body);
  },
);

// Each row holds a name for the test title, the text, the findings and the conclusions. Many rows
// come in opposing pairs: a break within "14⏎3次/分" disappears, but one between two statements
// without full stops stays. Likewise 诊断 or 提示 above the findings is no conclusion heading, while
// 结论 with a colon is. PVTT has no Chinese characters and is kept because it has a list number.
it.each([
  ['no text', undefined, '', ''],
  ['a wrapped last word', '所见：纵隔左移，右侧可见\n气胸', '纵隔左移，右侧可见气胸', ''],
  ['a list without numbers and full stops', '结论：\n肝未见异常\n右侧气胸', '', '肝未见异常\n右侧气胸'],
  [
    'statements without full stops',
    '所见：\n肝脏大小正常\n胆囊未见异常\n脾不大\n膈下见游离气体\n结论：\n肝未见异常\n消化道穿孔，请结合临床。',
    '肝脏大小正常\n胆囊未见异常\n脾不大\n膈下见游离气体',
    '肝未见异常\n消化道穿孔，请结合临床。',
  ],
  [
    'descriptions of lesions without full stops',
    '所见：\n右肺见斑片影，边缘模糊\n左肺见肿块，边缘见毛刺\n左肾见无回声区，后方回声增强\n双侧输尿管未见扩张',
    '右肺见斑片影，边缘模糊\n左肺见肿块，边缘见毛刺\n左肾见无回声区，后方回声增强\n双侧输尿管未见扩张',
    '',
  ],
  [
    'statements without full stops, one of which goes on below',
    '所见：\n右肺上叶见空洞\n左肺下叶见实变\n双侧上颌窦及\n左侧筛窦见积液',
    '右肺上叶见空洞\n左肺下叶见实变\n双侧上颌窦及左侧筛窦见积液',
    '',
  ],
  [
    'a title above each side',
    '所见：\n右肺：\n上叶见结节。\n左肺\n未见异常。\n纵隔：\n未见肿大淋巴结。',
    '右肺：上叶见结节。\n左肺\n未见异常。纵隔：未见肿大淋巴结。',
    '',
  ],
  ['a space in place of a full stop', '所见：颅骨未见骨折 左侧硬膜下血肿', '颅骨未见骨折\n左侧硬膜下血肿', ''],
  [
    'denials that go on below',
    '所见：纵隔未见肿大\n淋巴结，肺内未见异常\n密度影，胸腔未见积液\n、气胸，未见明显\n肺栓塞。',
    '纵隔未见肿大淋巴结，肺内未见异常密度影，胸腔未见积液、气胸，未见明显肺栓塞。',
    '',
  ],
  [
    'a comma and a number that begin a line',
    '所见：胸腔未见积液\n，右侧第\n3、4肋骨骨折。',
    '胸腔未见积液，右侧第3、4肋骨骨折。',
    '',
  ],
  [
    'numbers and words that a line break splits',
    '所见：单胎头位，胎心率14\n3次/分，羊水指数约4\n.6cm，宫内孕\n34周，胎儿双顶径BPD\n94mm，脐动脉S/D\n2.4，胎盘成熟度\nⅡ级，胎盘后方液性暗区深约30mm。前\n壁见低回声，大小约12 ×\n8mm，纵横比\n>1，右侧第3、\n4、5肋骨骨折，断端移位约3m\nm。',
    '单胎头位，胎心率143次/分，羊水指数约4.6cm，宫内孕34周，胎儿双顶径BPD94mm，脐动脉S/D2.4，胎盘成熟度Ⅱ级，胎盘后方液性暗区深约30mm。前壁见低回声，大小约12 ×8mm，纵横比>1，右侧第3、4、5肋骨骨折，断端移位约3mm。',
    '',
  ],
  [
    'a short line that ends with the name of a fetal measurement',
    '所见：单胎，头位，胎心率143次/分。BPD\n94mm，胎盘位于后壁。',
    '单胎，头位，胎心率143次/分。BPD94mm，胎盘位于后壁。',
    '',
  ],
  [
    'levels of the spine, speeds and weights that a line break splits',
    '所见：结节见于图像（Im14\n5），椎间盘L4/\n5、L5/S1突出，胸\n11、12椎体变扁，腰\n1椎体未见异常，反流速度\n2.9m/s，胎儿体重约3050\n±445g，颈干角约110\n°，左卵巢\n2.8厘米，建议\n3月后复查。',
    '结节见于图像（Im145），椎间盘L4/5、L5/S1突出，胸11、12椎体变扁，腰1椎体未见异常，反流速度2.9m/s，胎儿体重约3050±445g，颈干角约110°，左卵巢2.8厘米，建议3月后复查。',
    '',
  ],
  [
    'words that look like misreadings or buttons',
    '所见：距肛缘5厘米见肿块，呼气末见空气潴留，见迂曲长T1信号，椎间隙保存，未见狭窄。',
    '距肛缘5厘米见肿块，呼气末见空气潴留，见迂曲长T1信号，椎间隙保存，未见狭窄。',
    '',
  ],
  [
    'a signature beside the last conclusion',
    '结论：\n1.肋骨骨折。\n2.右侧气胸，已电话报告医生。 报告医师：周明',
    '',
    '肋骨骨折。\n右侧气胸，已电话报告医生。',
  ],
  ['a signature after a space', '结论：\n1.肋骨骨折\n2.右侧气胸 报告医师：周明', '', '肋骨骨折\n右侧气胸'],
  [
    'conclusions that are only abbreviations',
    '结论：\n1.肝占位。\n2.PVTT。\n3.COPD\n4. HCC？\nSUVmax 8.2\n建议增强',
    '',
    '肝占位。\nPVTT。\nCOPD\nHCC？\nSUVmax 8.2\n建议增强',
  ],
  [
    'advice that names a doctor',
    '结论：\n1.肝占位。\n建议：请报告医师复核后发出。\n2.腹水。\n报告医师 周明',
    '',
    '肝占位。\n建议：请报告医师复核后发出。\n腹水。',
  ],
  [
    'the conclusion section above the findings',
    '影像诊断报告单\n诊断意见：\n1.右肺结节。\n报告医师：周明\n检查所见：\n右肺见结节。\n审核医师：林岚',
    '右肺见结节。',
    '右肺结节。',
  ],
  ['both parts on one line', '检查结论：右肺结节。检查所见：右肺见结节。', '右肺见结节。', '右肺结节。'],
  [
    'the conclusion section above the findings, with the short heading 结论',
    '结论：\n右肺结节。\n所见：\n右肺见结节。',
    '右肺见结节。',
    '右肺结节。',
  ],
  ['a notice above the findings', '提示：请携带旧片复查\n检查所见：右肺见结节。', '右肺见结节。', ''],
  ['no headings', '姓名：王芳 女\n双肺纹理清晰。\n诊断医师：周明', '双肺纹理清晰。', ''],
  ['no headings, but the examination in the first line', '头颅CT平扫\n左侧额叶见血肿。', '左侧额叶见血肿。', ''],
  [
    'a heading only for the conclusion section',
    '床号：12\n双肺纹理清晰。\n印象：\n心肺未见\n异常。',
    '双肺纹理清晰。',
    '心肺未见异常。',
  ],
  [
    'a diagnosis in the header',
    '诊断：肺炎\n一、检查所见：双肺纹理增多、增粗。\n二、结论：支气管炎。',
    '双肺纹理增多、增粗。',
    '支气管炎。',
  ],
])(
  'the app recognises which part of a pasted report is the findings section and which is the conclusion section: %s',
  (_, text, findings, impression) => {
    // toMatchObject compares only these two parts, so `exam`, `removedLines` and `fixes` may
    // differ freely here. cleanReportText accepts undefined itself, whereas splitReport is given
    // an empty text instead.
    expect(cleanReportText(text)).toMatchObject({ findings, impression });
    expect(splitReport(text ?? '')).toMatchObject({ findings, impression });
  },
);
