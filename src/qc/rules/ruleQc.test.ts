/*
 * Tests `ruleQc` through its public result, mostly with tables of short findings and impressions.
 * The first tests fix the score and the wording of the summary. The later ones pair findings with
 * conclusions and check which findings count as omitted, how well a conclusion is supported, and
 * where left and right are swapped. Many cases differ in a single word or number, so that a rule
 * that is loosened for one case fails in its neighbour.
 */
import { expect, it } from 'vitest';
import { ruleQc } from './ruleQc';

/**
 * Costs no points by itself, as the case "nothing" proves with its score of 100. Whatever another
 * case loses is therefore due to its addition.
 */
const NORMAL = '诸骨形态如常，关节间隙如常，软组织未见异常。';
const verdictOn = (addition: string) =>
  ruleQc({ exam: '膝关节DR', findings: NORMAL + addition, impression: '未见明显异常。' });

// The scores follow from `PENALTY_POINTS`. Seven typos at 4 points would cost 28, but stop at 24,
// which leaves 76. One point of style costs 1.5, and 98.5 is rounded to 99. C8 loses 12 for the
// fault and 16 more because it is severe, which leaves 72. Losses of 60 or more end at the lowest
// score, 40.
it.each([
  ['nothing', '', 100, '优'],
  ['a point of style, rounded up', '好像如此。', 99, '优'],
  ['typos, 24 at most', '蜜度、'.repeat(7), 76, '良'],
  ['a term', '粘膜如常。', 99, '优'],
  ['a missing unit', '间隙宽5。', 95, '优'],
  ['half a unit', '间隙宽5m，', 95, '优'],
  ['no unit where none belongs', '间隙宽5mm，流速25cm/s，阻力指数：左约0.82，右约0.7，E/A约0.8，约9点钟。', 100, '优'],
  ['an impossible vertebra, twice over', 'C8椎如常。', 72, '中'],
  ['a sentence at odds with itself, and its finding', '肝脏未见异常，胆囊结石。', 88, '良'],
  ['more than there is to lose', 'C8椎、T13椎、S7椎。', 40, '差'],
])('charges for %s', (_, addition, score, grade) => {
  expect(verdictOn(addition)).toMatchObject({ score, grade });
});

it('says what an empty report lacks', () => {
  // Missing parts default to empty text. With no conclusions to count, `summarize` stops after the
  // sentence on typos, units and sides.
  const { issues, summary } = ruleQc({});
  expect(issues.map(({ text }) => text)).toEqual(['影像所见过短或缺失', '影像诊断缺失', '未识别到检查项目']);
  expect(summary).toBe('精准核查未发现错别字、数据单位和左右侧错误；诊断为空，无法核对所见与诊断的对应关系。');
});

it('leads its summary with a critical omission and holds the impression back', () => {
  const verdict = ruleQc({ exam: 'DR', findings: '右侧气胸。纵膈居中，心影大小形态如常。', impression: '肺炎。' });
  // Fixes the order of the whole summary: the severe expert problem, the note on the revised
  // impression, then the counts. "纵膈" is the one typo, and the last count covers issues of level
  // high.
  expect(verdict.summary).toBe(
    '专家复核：危急征象未写入结论：所见写「右侧气胸」，结论未提及气胸。结论未写上所见中的阳性或危急征象，修改稿已在结论前插入〔请核对〕。精准核查发现错别字 1 处，请先逐一改正；诊断的 1 项结论中 0 项有明确依据，1 项在所见中找不到描述；所见中「右侧气胸」未进入诊断；另有 1 处需要优先核对。',
  );
  expect(verdict.impressionSuggest).toMatch(/^〔请核对/);
});

/**
 * A finding that must not get lost. The cases below set it against conclusions that are near to it
 * but don't name it.
 */
const MASS = '右肺上叶见肿块，大小约42mm×35mm，边缘模糊。';
const ALL_CLEAR = '所见中的异常都已在诊断中体现';

// The columns are the findings, the impression, a word from the omitted finding, and its level if
// that isn't high. Conclusions that merely resemble the finding must not cover it: a nodule
// doesn't stand for a mass, and the letters "CA" in "RCA" and "CA125" don't stand for a cancer.
it.each([
  [`${MASS}右肺下叶见斑片影。`, '右肺炎症', '肿块'],
  [MASS, '肺气肿', '肿块'],
  ['右肺上叶见肿块，内见点状钙化。', '右肺钙化灶', '肿块'],
  [MASS, '右肺结节', '肿块'],
  [MASS, '右肺癌术后改变，未见复发', '肿块'],
  [MASS, '右肺癌化疗后，未见复发', '肿块'],
  [MASS, '右肺门淋巴结转移', '肿块'],
  [MASS, '多发转移瘤', '肿块'],
  [MASS, 'RCA钙化，CA125升高', '肿块'],
  [`${MASS}左肺下叶见肿块。`, '右肺癌', '左肺下叶'],
  ['右肺见结节伴钙化。', '右肺炎症', '结节'],
  ['T12椎体楔形变。L4/5椎间盘突出。', 'L4/5椎间盘突出', '楔形变', 'mid'],
  ['脾破裂。左肾挫伤。', '左肾挫伤', '脾破裂', 'mid'],
  ['左侧颞极蛛网膜囊肿，约22mm。松果体区见囊性信号影。', '松果体囊肿', '颞极', 'mid'],
  ['肝内见低密度灶，约12mm。', '肝硬化', '低密度灶', 'mid'],
  ['肺动脉主干内见充盈缺损。', '肺动脉CTA未见明显异常', '充盈缺损'],
  ['主动脉内见内膜片。左侧胸腔积液。', '左侧胸腔积液', '内膜片'],
  ['左侧颅骨内板下见新月形高密度影。左颞部头皮软组织肿胀。', '左颞部头皮血肿', '新月形', 'mid'],
  ['左侧颈内动脉见钙化斑块，管腔狭窄约80%。右肾见囊肿。', '右肾囊肿', '狭窄', 'mid'],
  ['腹主动脉迂曲，瘤样扩张，宽约48mm，管壁见钙化。右肾见囊肿。', '右肾囊肿', '瘤样扩张', 'mid'],
  ['左乳见簇状钙化。右乳见囊肿。', '右乳囊肿', '簇状', 'mid'],
  ['L4/5椎间盘突出伴钙化。右肾见囊肿。', '右肾囊肿', '突出', 'mid'],
])('lists what %s holds and %s omits', (findings, impression, omitted, level = 'high') => {
  const { unmatched, summary, highlights } = ruleQc({ findings, impression });
  // `toEqual` on the whole list also proves that no second finding is reported, such as the disc
  // in the case of T12 and L4/5, which the impression does name.
  expect(unmatched).toEqual([
    { finding: expect.stringContaining(omitted), level, advice: expect.stringMatching(/^建议写入诊断/) },
  ]);
  // Neither the summary nor the highlights may praise the agreement of a report that leaves
  // something out.
  expect(summary + highlights.join()).not.toMatch(new RegExp(`${ALL_CLEAR}|前后呼应`));
});

it.each([
  ['颈部淋巴结未见肿大。肝内见钙化灶。', '颈部淋巴结肿大', 'none'],
  ['肝脏密度均匀增强扫描未见异常强化。', '脂肪肝', 'none'],
  ['右侧颈部IV区见淋巴结，大小约12mm×8mm。', '右侧颈部淋巴结，性质待定', 'support'],
])('weighs %s against %s: %s', (findings, impression, status) => {
  // `toMatchObject` compares the length of arrays, so each impression must give exactly one pair.
  // The other fields of the pair are ignored.
  expect(ruleQc({ findings, impression }).pairs).toMatchObject([{ status }]);
});

// Neighbouring cases enclose a limit from both sides: a left atrium of 42mm supports its
// enlargement and 32mm doesn't, a T value of -2.8 supports osteoporosis and -1.8 doesn't.
// "unknown" marks what the rules leave to the doctor. It costs nothing, whereas "none" costs 12
// points, so the two must not be mixed up.
it.each([
  ['宫内单胎，胎位：头位。胎心率142次/分。', '宫内单活胎，头位', 'support'],
  ['左房前后径42mm。', '左房增大', 'support'],
  ['左房前后径32mm。', '左房增大', 'none'],
  ['肝周少量腹水。脾大，厚约52mm。', '脾大', 'support'],
  ['左肺下叶见条索影。', '左肺下叶结节', 'partial'],
  ['室间隔膜周部回声中断约2.6mm。', '室间隔缺损（膜周部）', 'unknown'],
  ['脑室系统扩大。', '脑积水', 'support'],
  ['双侧肺门见蝶翼状渗出影。', '急性肺水肿', 'support'],
  ['右侧颅板下见新月形等密度影。', '硬膜下血肿', 'support'],
  ['双肺纹理增多。主动脉壁钙化。', '慢性支气管炎', 'support'],
  ['盆腔见无回声区，深约20mm。', '盆腔积液', 'support'],
  ['右肺中叶见条索影。腹腔未见积液。', '腹水', 'none'],
  ['左锁骨中段骨折。双侧胸腔未见积气。', '左侧气胸', 'none'],
  ['右额叶见斑片状高密度影。颅骨未见骨折。', '额骨骨折', 'none'],
  ['降结肠见囊袋状突起。', '降结肠憩室', 'unknown'],
  ['左侧α角约62°。', '左髋Graf Ⅰ型', 'unknown'],
  ['胆总管内径约8mm。', '胆总管轻度扩张', 'unknown'],
  ['膀胱颈位于耻骨联合下缘下方约0.6cm。', '膀胱膨出Ⅱ型', 'support'],
  ['胆囊未显示。', '胆囊切除术后', 'support'],
  ['幽门肌层厚约5.2mm。', '肥厚性幽门狭窄', 'support'],
  ['食管胃底未见静脉曲张。', '食管胃底静脉曲张', 'none'],
  ['T8椎体见放射性浓聚灶。', 'T8椎体转移', 'support'],
  ['骨骼未见异常放射性浓聚。', '多发骨转移', 'none'],
  ['腰椎T值约-2.8。', '骨质疏松', 'support'],
  ['腰椎T值约-1.8。', '骨质疏松', 'none'],
  ['羊水指数约6.5cm。', '羊水偏少', 'support'],
  ['羊水指数约11.5cm。', '羊水偏少', 'none'],
  ['左侧阴囊内未见睾丸回声。', '左侧睾丸未降', 'unknown'],
  ['双侧股骨头居中。', '双侧髋关节发育正常（Graf Ⅰ型）', 'support'],
  ['室间隔厚约22mm，左室流出道压差约60mmHg。', '肥厚型梗阻性心肌病', 'unknown'],
  ['室间隔厚约22mm，左室流出道压差约60mmHg。', '梗阻性肥厚型心肌病', 'unknown'],
  ['小肠未见扩张。', '小肠梗阻', 'none'],
  ['肝脏表面呈锯齿状。', '肝硬化', 'support'],
  ['肝脏表面呈锯齿状，实质回声增粗。', '肝硬化', 'support'],
])('finds what %s says plainly for %s: %s', (findings, impression, status) => {
  expect(ruleQc({ findings, impression }).pairs).toMatchObject([{ status }]);
});

it('praises no denial of what the findings hold', () => {
  const { summary, highlights } = ruleQc({ findings: '左肺下叶见索条影。', impression: '胸部CT未见异常' });
  // The sentence on the conclusions is dropped when the impression denies the findings, so the
  // omitted finding must follow directly after the sentence on typos, units and sides.
  expect(summary).toMatch(/左右侧错误；所见中「左肺下叶见索条影」未进入诊断/);
  expect(highlights).toEqual([]);
});

it('gives no all-clear while a conclusion lacks support', () => {
  const { unmatched, summary } = ruleQc({ findings: '肝内见钙化灶。', impression: '肝囊肿' });
  // Makes sure that nothing is unmatched. Otherwise the all-clear would be absent for that reason,
  // and the next line would prove nothing.
  expect(unmatched).toEqual([]);
  expect(summary).not.toContain(ALL_CLEAR);
});

it('leaves to the doctor what no rule can judge, at no cost', () => {
  // The exam is filled in because a missing one is an issue, and an issue of any level costs
  // points.
  const { score, summary } = ruleQc({
    exam: 'MR',
    findings: '左侧坐骨直肠窝见脓腔，约19mm。',
    impression: '左侧坐骨直肠窝脓肿',
  });
  expect(score).toBe(100);
  // The `$` also shows that no sentence on the findings follows: it stays silent while a
  // conclusion is unknown.
  expect(summary).toMatch(/0 项有明确依据，1 项请自行核对。$/);
});

// Pairs in which every conclusion is supported and every abnormal finding is covered. They include
// abbreviations, lead-ins such as "结合临床", and sides given without their organ: "右叶" belongs to the
// thyroid named in the sentence before.
it.each([
  [MASS, '考虑右肺癌'],
  [MASS, '右肺癌化疗后，较前无明显变化'],
  ['门静脉右支见充盈缺损。', '门静脉右支癌栓'],
  ['膈下见游离气体。', '腹腔游离气体'],
  ['右乳见肿块。', '1.结合临床，考虑右乳癌。'],
  ['右乳见肿块。', '结合病史考虑右乳癌。'],
  ['右乳见肿块。肝内见低密度灶。', '1.肝囊肿。\n2.结合病史，考虑右乳癌。'],
  ['右肺见结节，较前增大，约9mm。', '对比前片右肺结节增大'],
  [`${MASS}右侧肺门见肿块。`, '右肺癌'],
  ['肝内见多发肿块。', '肝多发转移'],
  ['甲状腺右叶见低回声团块及结节。', '甲状腺右叶结节'],
  ['胆囊内见强回声团块。', '胆囊结石'],
  ['肝右叶见高回声结节，约12mm。', '肝血管瘤'],
  ['肝右叶见高回声结节，约12mm。', '肝右叶结节，血管瘤可能'],
  [`${MASS}纵隔淋巴结肿大，融合成团块，约25mm。`, '右肺癌，伴纵隔淋巴结转移'],
  ['肝右叶见肿块。门静脉内见充盈缺损。两肺透亮度增高。', 'HCC？\nPVTT。\nCOPD\nSUVmax 8.2'],
  ['右肺动脉内见充盈缺损。', '右肺动脉栓塞。已电话通知临床。'],
  ['右侧胸腔见无肺纹理区。右肺组织压缩约40%。', '右侧气胸'],
  ['左侧颅骨内板下见新月形高密度影，中线向右移位。', '左侧硬膜下血肿'],
  ['左肺上叶见肿块。右肺见粟粒影。', '左肺癌。右肺粟粒灶。'],
  ['主动脉内见内膜片及真假两腔。', '主动脉夹层'],
  ['膈下见游离气体。', '气腹，考虑消化道穿孔'],
  ['右侧桡骨见透亮线。', '右侧桡骨骨折'],
  ['两肺见索条影。', '两肺纤维灶'],
  ['心脏增大，冠脉见钙化。', '心影增大。冠状动脉钙化。'],
  ['肝实质密度弥漫性减低。', '脂肪肝'],
  ['肝脏实质回声细密增强。', '脂肪肝'],
  ['甲状腺大小正常。右叶中部见一低回声结节。峡部见一无回声结节。', '甲状腺右叶结节\n甲状腺峡部囊肿'],
  ['右侧锁骨上窝见肿大淋巴结。', '右侧锁骨上淋巴结肿大'],
  ['左肺下叶受压不张。右肺上叶见钙化灶。', '左肺下叶膨胀不全\n右肺上叶钙化灶'],
  ['右肾集合系统分离约1.8cm。左肾见无回声区。', '右肾积水\n左肾囊肿'],
  ['肝左叶见长T1长T2信号影。', '肝左叶囊肿'],
  ['直肠子宫陷凹见液性暗区。', '盆腔少量积液'],
  ['甲状腺右叶切除术后。左叶见结节。', '甲状腺右叶术后\n甲状腺左叶结节'],
  ['双侧胸腔未见积液。右肺见索条影。', '右肺纤维灶\n双侧胸腔无积液'],
  ['右肺上叶见结节，约6mm。', '右肺上叶结节\n左肾未见异常'],
  ['其上方输尿管及左肾盂肾盏扩张积水。', '左肾及输尿管积水'],
  ['右侧输尿管上段见强回声。右肾盂分离约18mm。', '右侧输尿管上段结石并右肾积水'],
  ['甲状腺左叶见结节。CDFI：结节内见点状血流信号。', '甲状腺左叶结节'],
  ['肝内见数个无强化囊状低密度影。', '肝多发囊肿'],
  ['左侧颈内动脉狭窄约60%。', '左侧颈内动脉狭窄（50-69%）'],
  ['左肾长径约11.2cm，代偿性增大。右肾体积较对侧小，皮质变薄。', '右肾萎缩，左肾代偿性增大'],
  ['双膝关节间隙变窄，右膝见骨赘。', '双膝骨性关节炎'],
  ['右乳见肿块。双侧腋窝见低回声结节。皮髓质分界清，淋巴门可见。', '右乳肿块\n双侧腋窝淋巴结未见异常'],
  ['双侧颈部见低回声结节，左侧约19mm，右侧约18mm。', '双侧颈部淋巴结肿大'],
  ['左侧颅骨内板下见新月形高密度影。中线结构向右侧移位约7mm。', '左侧硬膜下血肿，中线右移'],
  ['双侧乳腺增生，左侧见低回声结节。', '双侧乳腺增生，左乳结节'],
  ['双肾大小正常，左侧见无回声区，右侧肾盂分离。', '左肾囊肿\n右肾积水'],
  ['甲状腺左叶大小约45mm×15mm，右叶大小约46mm×16mm，右叶见低回声结节。', '甲状腺右叶结节'],
  ['甲状腺左叶形态正常，右叶见低回声肿块。', '甲状腺右叶占位'],
  ['甲状腺大小正常，右叶见等回声团，左叶见低回声结节。', '甲状腺右叶结节\n甲状腺左叶结节'],
  [
    '甲状腺左叶大小约45mm×15mm，右叶大小约46mm×16mm，左叶见低回声结节；右叶见低回声结节伴点状强回声。',
    '甲状腺左叶结节\n甲状腺右叶结节，TI-RADS 4类',
  ],
])('finds %s wholly in %s', (findings, impression) => {
  const { summary, proof, impressionSuggest } = ruleQc({ findings, impression });
  // The two sentences must stand next to each other, which happens only if all conclusions are
  // supported, none is on the wrong side and no finding is left over.
  expect(summary).toContain(`在所见中都能找到依据；${ALL_CLEAR}`);
  expect([proof.sides, impressionSuggest]).toEqual([[], '']);
});

// The last column is the number of swapped sides, 1 if it is left out.
it.each([
  ['左侧气胸。', '右侧气胸'],
  ['左乳见结节，约5mm左右。', '右乳结节'],
  ['左侧第5肋骨骨折。', '右侧第5肋骨骨折'],
  ['左侧桡骨远端骨折。', '右侧桡骨远端骨折'],
  ['左侧附件区见囊性灶。', '右附件囊肿'],
  ['左侧股静脉内见低回声。', '右下肢静脉血栓'],
  [`${MASS}左肺下叶见小结节。`, '左肺癌'],
  ['左侧颅板下见高密度影，中线向右移位。', '右侧硬膜下血肿'],
  ['左侧气胸。左肾见结石。', '右肾结石。右侧气胸。', 2],
  ['甲状腺大小正常。右叶中部见一低回声结节。', '甲状腺左叶结节'],
  ['右侧颈部见淋巴结，大小约12mm×8mm。左侧颈部淋巴结未见肿大。', '左侧颈部淋巴结，性质待定'],
  ['中线结构向右侧移位约7mm。', '中线左移'],
  ['鼻中隔偏向左侧。中线居中。', '鼻中隔右偏'],
  ['L5/S1椎间盘突出，左侧S1神经根受压。', 'L5/S1右侧神经根受压'],
  ['右侧冈上肌腱连续性中断。肱骨大结节见小囊状影。', '左侧肱骨大结节囊变'],
  ['甲状腺双侧叶大小正常，右叶见低回声结节', '甲状腺左叶结节'],
  ['甲状腺左叶大小约45mm×15mm，右叶大小约46mm×16mm，右叶见低回声结节。', '甲状腺左叶结节'],
  ['双肾大小正常，左侧见无回声区，右侧见强回声。', '右肾囊肿\n左肾结石', 2],
  ['双侧乳腺未见明显肿块，左侧见肿块。', '右乳肿块'],
  ['甲状腺双侧叶大小正常，左叶见低回声肿块；右叶见低回声结节。', '甲状腺右叶占位'],
  ['双侧腮腺对称，左侧未见结石，右侧导管扩张，内见强回声。', '左侧腮腺结石'],
])('marks each swapped side of %s against %s once', (findings, impression, count = 1) => {
  const { proof, summary } = ruleQc({ findings, impression });
  // The same swap can be found by the proof and by the analysis. A length of exactly `count` shows
  // that it isn't listed twice.
  expect(proof.sides).toHaveLength(count);
  expect(summary).toContain(`左右侧 ${count} 处`);
});

it('takes 双肺 for right when the other lung is described in other words', () => {
  // The left lung has no nodule, but its "斑片影" answers to "炎症". Both lungs are thus accounted for,
  // and "双肺" is no wrong side.
  const findings = '右肺上叶见磨玻璃结节约6mm。左肺见斑片影。';
  expect(ruleQc({ findings, impression: '双肺磨玻璃结节及炎症' }).proof.sides).toEqual([]);
});
