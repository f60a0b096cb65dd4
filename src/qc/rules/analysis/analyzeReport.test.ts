/*
 * Runs `analyzeReport` on short Chinese reports and compares its results with the expected ones.
 * Two tables cover the support for single conclusions and the lies of fetuses. The separate tests
 * check named sides, the suggested wording and the praise. Only the combined result is tested, so
 * a change in parsing, evidence or remarks can break a case here.
 */
import { expect, it } from 'vitest';
import { analyzeReport } from './analyzeReport';

// The third and fourth columns are regular expressions for the reason and for the joined texts of
// all checks. '^$' demands that there is no check at all, while the other patterns need to match
// only a part.
it.each([
  ['右肺上叶见一结节，大小约0.4cm，边界清', '右肺上叶小结节', '结节；最大约 4mm', '属微小结节'],
  ['右肺见多发结节，较大约3.5cm(Im 45，层厚50mm)', '右肺结节', '最大约 3.5cm，多发', '最大病灶约 3.5cm，≥3cm 宜称肿块'],
  ['右肺见结节', '右肺磨玻璃结节', '结节', '所见未给出结节大小.*诊断写「磨玻璃」结节'],
  ['L5椎体向前移位约1/4', 'L5椎体Ⅱ度滑脱', '所见有相应描述', '分度应为 Ⅰ°'],
  ['L5椎体向前移位约30%', 'L5椎体II度滑脱', '按 Meyerding 分度为 Ⅱ°', '^$'],
  ['左肾低密度灶，CT值约35HU', '左肾囊肿', '低密度', '高于单纯囊肿'],
  ['左肾低密度灶，CT值约8HU', '左肾囊肿', 'CT值约8HU，为水样密度', '^$'],
  ['右肺见结节约6mm', '双肺多发结节', '结节', '所见只描述了右侧'],
  ['右肺见结节约6mm。左肺见结节约7mm', '双肺结节', '最大约 7mm', '^$'],
  ['右肺上叶实性结节约8mm。左肺下叶结节约5mm', '左肺上叶实性结节', '左右与所见不符', '对应的描述在右侧'],
  ['左肾见低密度灶。右肾见结石', '右肾囊肿', '左右与所见不符', '对应的描述在左侧'],
  ['肝内见钙化灶', '肝囊肿', '缺少支持该诊断的低密度 / 水样密度、无强化', '^$'],
  ['胆囊未见结石', '胆囊结石', '所见中找不到对应描述', '^$'],
  ['胆囊壁光滑，腔内未见结石', '胆囊结石', '而且写着「腔内未见结石」', '^$'],
  ['双侧胸腔未见积液', '右侧少量胸腔积液', '而且写着「双侧胸腔未见积液」', '^$'],
  ['左肾未见结石', '右肾结石', '所见中找不到对应描述$', '^$'],
  ['左乳肿块，曲线呈流出型', '左乳肿块，BI-RADS 5类', '所见有相应描述', '^$'],
  ['左乳肿块，曲线呈流出型', '左乳肿块，较前相仿\n考虑纤维腺瘤', '所见有相应描述', '前后对比（较前相仿）.*流出型'],
])(
  'the report check explains whether the findings in a report support the conclusion: findings %s, conclusion %s',
  (findings, impression, reason, checks) => {
    const analysis = analyzeReport({ findings, impression });
    // An array in `toMatchObject` must also have the same length, so each report has to give
    // exactly one pair, even the one with a line break in its conclusion.
    expect(analysis.pairs).toMatchObject([{ reason: expect.stringMatching(reason) }]);
    expect(analysis.checks.map(({ text }) => text).join()).toMatch(new RegExp(checks));
  },
);

it('the report check objects to a conclusion that names the wrong side', () => {
  const findings = '右肺上叶见一实性结节，约8mm。';
  expect(analyzeReport({ findings, impression: '左肺上叶实性结节' })).toMatchObject({
    pairs: [{ wrongSide: true }],
    highlights: [],
  });
  expect(analyzeReport({ findings, impression: '右肺上叶实性结节' }).pairs).toMatchObject([{ wrongSide: false }]);
});

it('if the conclusion section of a report omits an earlier operation, the app suggests adding the operation', () => {
  const analysis = analyzeReport({
    findings: '胃术后改变。甲状腺见小结节。右肺见结节约3mm。盆腔少量积液。脾脏增大。',
    impression: '甲状腺小结节。\n右肺小结节。',
  });
  // The lung nodule of 3 mm becomes 微小结节, but the thyroid line before it must keep 小结节.
  expect(analysis.impressionSuggest).toBe('胃术后改变。\n甲状腺小结节。\n右肺微小结节。');
  // The levels follow the order of the findings: stomach operation, pelvic fluid, enlarged spleen.
  expect(analysis.unmatched.map(({ level }) => level)).toEqual(['low', 'low', 'mid']);
});

it('if the conclusion section of a report overlooks a mass, the report check lists nothing as "done well"', () => {
  // A conclusion that only denies has the status "support", so it is the overlooked mass that must
  // prevent the praise.
  expect(analyzeReport({ findings: '右肺见肿块。', impression: '未见明显异常。' }).highlights).toEqual([]);
});

it.each([
  ['宫内单胎，胎头位于宫底部，臀位。', '单活胎，臀位', ''],
  ['宫内单胎，胎头位于宫底部，臀位。', '单活胎，头位', '诊断写「头位」，所见写「臀位」'],
  ['宫内双胎，胎儿A头位，胎儿B臀位。', '胎儿A：头位\n胎儿B：臀位', ''],
  ['宫内双胎，胎儿A头位，胎儿B臀位。', '双活胎，胎儿A臀位，胎儿B头位', '诊断写「臀位」，所见写「头位」'],
  ['宫内双胎，胎儿A头位，胎儿B头位。', '双活胎，胎儿A头位，胎儿B臀位', '诊断写「臀位」，所见写「头位」'],
  ['宫内双胎，胎儿A头位，胎儿B臀位。', '双活胎，胎儿A头位，胎儿B头位', '诊断写「头位」，所见写「臀位」'],
  ['宫内单胎，左枕横位。', '单活胎，头位', ''],
])('the report check compares how each fetus lies: findings %s, conclusion %s', (findings, impression, problem) => {
  // `toBe` compares the whole text, so an empty string means no checks, and a wrong lie must be
  // reported exactly once.
  expect(
    analyzeReport({ findings, impression })
      .checks.map(({ text }) => text)
      .join(),
  ).toBe(problem);
});
