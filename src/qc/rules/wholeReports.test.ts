/*
 * Runs whole reports through the chain from pasted text to verdict: names are scrubbed, the report
 * is split into its parts, and `ruleQc` judges them. Each correct report must split without loss
 * and raise no severe fault. Then single mistakes are put into the same reports, and each must be
 * found. The reports vary in headings, numbering and broken lines, so a change to the splitting or
 * to a rule is tested against all these layouts.
 */
import { describe, expect, it } from 'vitest';
import { scrubPhi } from '#/core/text/scrubber';
import { cleanReportText } from '#/qc/rules/cleanup/cleanReportText';
import { splitReport } from '#/qc/rules/cleanup/writtenReport';
import { applyProofFixes } from '#/qc/rules/proof/applyProofFixes';
import { formatReport } from './report';
import { type RuleQcResult, ruleQc } from './ruleQc';

/** Correct reports as doctors paste them. The brackets ⟦ ⟧ mark the findings and each conclusion. Tests remove them. */
const REPORTS = {
  chest: `姓名：张建国 性别：男 年龄：58岁 住院号：20481536
临床诊断：肺炎
检查项目：胸部CT平扫
检查所见：⟦胸廓对称，气管居中。右肺上叶尖段见一实性结节，大小约8mm×6mm，边界清楚。左肺未见异常。纵隔内未见肿大淋巴结，心影不大。双侧胸腔未见积液，肋骨未见骨折。⟧
诊断结论：⟦右肺上叶实性结节，建议随访。⟧
报告医师：周明 审核医师：林岚`,
  pneumothorax: `报告日期：2024-03-18
检查项目：胸部DR正位
X线表现：
⟦右侧第5肋骨骨折，骨皮质不连续，右侧气胸，肺组织压缩约
30%。左肺纹理清晰，纵隔居中，心影不大。⟧
诊断提示：
1.⟦右侧气胸⟧
2.⟦右侧第5肋骨骨折⟧
报告医师 周明`,
  abdomen: `【检查项目】上腹部CT平扫
【检查所见】⟦肝实质密度减低，低于脾脏。胆囊内见类圆形高密度影，直径约
1.2cm，边界清楚，胆管未见扩张。胰腺、脾脏及双肾未见异常，腹腔未见积液。⟧
【诊断意见】
1. ⟦脂肪肝⟧
2. ⟦胆囊结石⟧`,
  kidneys: `检查部位：泌尿系彩超
超声所见：
⟦左肾下极见一无回声区，大小约 2.1 cm × 1.8 cm，边界清楚。右肾形态正常。双侧输尿管未见扩张。膀胱充盈良好。未见
结石。⟧
超声提示：
⟦左肾囊肿⟧`,
  thyroid: `检查项目：甲状腺彩超
超声所见：⟦甲状腺右叶见一低回声结节，大小约6mm×4mm，边界清楚，纵横比<1，未见微钙化。甲状腺左叶回声均匀。⟧超声提示：⟦甲状腺右叶结节，
TI-RADS 3⟧`,
  breast: `检查项目：乳腺彩超
检查所见：
⟦左乳外上象限见两枚低回声结节，分别约4、6mm，边界清楚，未见血流信号。右乳未见异常。⟧
检查结论：
⟦左乳结节，BI-RADS
4a类。⟧`,
  lumbar: `检查项目：腰椎MR平扫
MR所见：
⟦腰椎生理曲度存在。L4椎体向前移位约1/4。L4/5椎间盘向后突出约4mm，
T2WI信号减低。
椎管未见狭窄，小关节及椎旁软组织未见异常。⟧
印象：
1、⟦L4椎体滑脱 I°⟧
2、⟦L4/5椎间盘突出⟧`,
  head: `检查方法：头颅CT平扫
影像表现：⟦脑实质内未见异常密度影，脑室系统未见扩张，脑沟、脑池未见增宽，中线结构居中。鼻中隔下部居中，颅骨未见骨折。⟧
影像诊断：⟦头颅CT平扫未见明显异常。⟧`,
  carotid: `检查项目：颈动脉彩超
超声描述：
⟦左侧颈动脉内中膜厚约0.8mm，右侧约0.7mm。右侧颈动脉分叉处见强回声斑块，大小约8.2mm×2.1mm，管腔未见狭窄。⟧
超声意见：
⟦右侧颈动脉斑块形成。⟧`,
  fetus: `检查项目：产科超声
图像描述：
⟦胎儿头位，双顶径约9.2cm，头围约33.1cm，腹围约34.0cm，股骨长约7.1cm。胎盘位于前壁，成熟度 Ⅱ
级。⟧
检查意见：
⟦宫内单活胎，头位。⟧`,
  liver: `检查项目：肝脏增强CT
CT所见：
⟦肝左叶S3及右叶S6各见一类圆形低密度灶，较大者约15mm，边界清楚，CT值约
-5HU，增强扫描无强化。脾
脏不大。⟧
诊断：
⟦肝囊肿，较大者约1.5cm。⟧`,
  nodules: `检查项目：胸部CT平扫
CT表现：
⟦左肺上叶见部分实性结节，大小约12mm，实性成分约4mm，边界清楚。右肺下叶见实性结节，直径约3～5mm，边缘光整。胸腔未见积
液。心影不大。⟧
影像学意见：
⟦双肺结节，左肺上叶者为部分实性结节。⟧
签名：周明`,
  endoscopy: `检查项目：EUS
内镜所见：
⟦胃底见一低回声结节，大小约12mm×9mm，边界清楚，起源于固有肌层。⟧
内镜诊断：
⟦胃底黏膜下结节。⟧`,
};

const withoutNames = (report: string) => scrubPhi(report.replace(/[⟦⟧]/g, '')).text;
const partsOf = (report: string) => splitReport(withoutNames(report));
/**
 * Ignores white space, because splitting may join lines that were broken in mid-sentence, such as
 * "压缩约" and "30%".
 */
const comparable = (text: string) => text.replace(/\s/g, '').replace('～', '~');

/**
 * Leaves out typos, points of style and unmatched findings, so an empty result says nothing about
 * those.
 */
function severeFaults({ issues, proof }: RuleQcResult): string[] {
  return [...issues, ...proof.units, ...proof.sides].filter(({ level }) => level === 'high').map(({ text }) => text);
}

describe.each(Object.entries(REPORTS))('a correct report: %s', (_, report) => {
  const parts = partsOf(report);

  it.each([
    ['pasted text', parts],
    ['text from a photograph', cleanReportText(withoutNames(report))],
  ])('splits a report into its parts without losing a word: %s', (_, parts) => {
    // The first pair of brackets holds the findings, each further pair one conclusion. The `s`
    // flag lets a pair span several lines, as in "BI-RADS" and "4a类".
    const [findings, ...conclusions] = [...report.matchAll(/⟦(.*?)⟧/gs)].map(([, text]) => comparable(text!));
    expect(comparable(parts.findings)).toBe(findings);
    // Every conclusion must end up on one line of its own, without its number, which stands
    // outside the brackets.
    expect(parts.impression.split('\n').map(comparable)).toEqual(conclusions);
    expect(parts.exam).not.toBe('');
    // Formatted text must survive being split and formatted again, since the input box shows it
    // and it is read back from there.
    expect(formatReport(splitReport(formatReport(parts)))).toBe(formatReport(parts));
  });

  it('the report check finds no severe mistake in a correct report, and the one-click fix changes nothing', () => {
    const result = ruleQc(parts);
    expect(severeFaults(result)).toEqual([]);
    // Stricter than the line above: here even units and sides of a lower level count.
    expect([...result.proof.units, ...result.proof.sides]).toEqual([]);
    expect(applyProofFixes(withoutNames(report)).count).toBe(0);
  });
});

// The columns are the name, a correct report, the text to replace, the mistake, and part of the
// expected message. Some texts begin with "⟦" so that they hit the conclusion and not the same
// words in the findings. "约5mm" checks that a value isn't found inside the "15mm" of the findings.
it.each([
  ['a wrong side', REPORTS.chest, '⟦右肺上叶实性', '左肺上叶实性', '诊断写「左肺」，所见只描述了右肺'],
  ['a wrong side in an ultrasound report', REPORTS.kidneys, '左肾囊肿', '右肾囊肿', '诊断写「右肾」，所见只描述了左肾'],
  ['another disc', REPORTS.lumbar, '⟦L4/5椎间盘突出⟧', 'L5/S1椎间盘突出', '诊断写「L5/S1」，所见没有描述这一节段'],
  ['a misspelt unit', REPORTS.chest, '6mm', '6mn', '单位「mn」写错'],
  ['a wrong unit', REPORTS.liver, '约1.5cm', '约1.5mm', '诊断中的「1.5mm」在所见里找不到'],
  ['a value that is only part of another', REPORTS.liver, '约1.5cm', '约5mm', '诊断中的「5mm」在所见里找不到'],
  ['a critical finding that is left out', REPORTS.pneumothorax, '1.⟦右侧气胸⟧', '', '结论未提及气胸'],
  ['a critical finding that is denied', REPORTS.pneumothorax, '1.⟦右侧气胸⟧', '1.未见气胸', '结论未提及气胸'],
  [
    'a critical finding on the line below a denial',
    REPORTS.chest,
    '左肺未见异常。',
    '左肺未见异常\n右侧气胸\n',
    '结论未提及气胸',
  ],
  ['a lesion that is called normal', REPORTS.chest, '右肺上叶实性结节，建议随访', '胸部CT平扫未见明显异常', '否定反转'],
])('the report check finds the only mistake in a report: %s', (_, report, right, wrong, problem) => {
  // `replace` changes the first occurrence only. If the text to replace weren't there, the report
  // would stay correct and the test would fail, so a stale case can't pass unnoticed.
  expect(severeFaults(ruleQc(partsOf(report.replace(right, wrong)))).join()).toContain(problem);
});
