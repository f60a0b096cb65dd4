/*
 * Pins down what toldIn gets out of a doctor's free text: `params` holds values told clearly,
 * `unclear` the names of doubtful ones, `alerting` figures for some of those names, `allergies`
 * the told allergies and `crBefore` an earlier creatinine. The big tables split questions by
 * outcome: clear values, doubtful values and no value at all. A change to the word lists or to the
 * rules in readings can move a question from one table to another, so the rows work as a set.
 * Smaller tests cover speed, derived values and allergies, and the last one holds the names known
 * here against those of the tool catalogue.
 */
import { expect, it } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { QUANTITIES } from '#/tools/prefill/quantities';
import { slotsOf } from '#/tools/prefill/slots';
import { PARAM_NAMES } from './paramNames';
import { toldIn } from './toldValues';

// Rows whose values are clear enough to go straight into `params`. Many pin a rule of tellingsIn.
// In "bp 80 50" the 50 becomes the lower pressure because it stands beside the 80 and lies between
// 30 and 64, which is 0.8 × 80. In "透析液钾2.0 K 6.8" the dialysate can hold a potassium of 0 to 4,
// so 2.0 is skipped and 6.8 is the blood's. In "尿常规：酮体3+，葡萄糖 28，pH 7.05" the strip holds no
// glucose, so 28 ends the specimen, and the pH behind it counts as blood although 7.05 lies within
// the strip's 4.5 to 9.
it.each<[question: string, params: Record<string, number>]>([
  ['现在血压 79/41，怎么处理', { sbp: 79, dbp: 41 }],
  ['呼吸 36，血氧 86，吸氧 60%，ROX 指数多少', { rr: 36, spo2: 86, fio2: 60 }],
  ['k6.9 na 112 hb58 ph7.1 spo2 86% fio2 0.6', { k: 6.9, na: 112, hb: 58, ph: 7.1, spo2: 86, fio2: 60 }],
  ['T 38.5 P 110 R 22 BP 90/60', { temp: 38.5, hr: 110, rr: 22, sbp: 90, dbp: 60 }],
  ['血小板 20×10⁹/L，GCS E2V3M4', { plt: 20, gcs: 9 }],
  ['肌酐升到 423，万古霉素怎么给', { cr: 423 }],
  ['肌酐 86→152→240', { cr: 240 }],
  ['肌酐三天从 90 到 260', { cr: 260 }],
  ['肌酐从128慢慢升到196，血钾从4.2突然升到7.1', { cr: 196, k: 7.1 }],
  ['血钾逐渐升到 6.8，血糖 25 激素减到 10', { k: 6.8, glu: 25 }],
  ['肌酐 3 天前 81，今天 423', { cr: 423 }],
  ['肌酐 423（昨天 81）', { cr: 423 }],
  ['血压 70/40，补液后 85/50', { sbp: 85, dbp: 50 }],
  ['血糖 23:50 2.8，T 8:00 39.5，肌酐（2026-12-31）：210', { glu: 2.8, temp: 39.5, cr: 210 }],
  ['INR 3-5 天查一次，现 5.6', { inr: 5.6 }],
  ['血钾 6:30 抽的 6.8，血氧8:00：85%，SpO2 8:00 85%', { k: 6.8, spo2: 85 }],
  ['PCO2：47，PO2：54', { paco2: 47, pao2: 54 }],
  ['入院时血压 170/110，心率 120，现在血压 80/50，心率 130', { sbp: 80, dbp: 50, hr: 130 }],
  ['术前血压 190/110 能手术吗', { sbp: 190, dbp: 110 }],
  ['入院 3 天，少尿 肌酐 310', { cr: 310 }],
  ['脑脊液白细胞 800，葡萄糖 1.2，血糖 8', { glu: 8 }],
  ['妈妈说孩子体温 39.5', { temp: 39.5 }],
  ['WBC 15.6 ALT 40 Cr 156', { wbc: 15.6, cr: 156 }],
  ['外院肌酐 200，我院 300', { cr: 300 }],
  ['应该怎么处理血钾 6.9', { k: 6.9 }],
  ['体温 38 度 5', { temp: 38.5 }],
  ['心率 40，用阿托品 1 mg 后 55', { hr: 55 }],
  ['如果血压低于 90 怎么办，现在 105/60', { sbp: 105, dbp: 60 }],
  ['血压要降到多少 现220/120', { sbp: 220, dbp: 120 }],
  ['血糖控制在多少 现在18', { glu: 18 }],
  ['乳酸4 补了2000ml 现在2.1', { lactate: 2.1 }],
  ['血糖2.1 推了50%葡萄糖40ml 复测6.5', { glu: 6.5 }],
  ['他爸糖尿病 他现在血糖28', { glu: 28 }],
  ['母亲糖尿病 新生儿血糖1.7', { glu: 1.7 }],
  ['血氧88 吸氧后95', { spo2: 95 }],
  ['去甲维持血压90/60', { sbp: 90, dbp: 60 }],
  ['血压又掉了 85/45', { sbp: 85, dbp: 45 }],
  ['k 2.9 mg 0.5', { k: 2.9 }],
  ['心率110 出现 3次早搏', { hr: 110 }],
  ['血加6.8 雪糖2.1 肌肝300', { k: 6.8, glu: 2.1, cr: 300 }],
  ['血钾六点九 心率一百四 发烧三十九度五', { k: 6.9, hr: 140, temp: 39.5 }],
  ['发热39度 3天', { temp: 39 }],
  ['bp 80 50 60kg', { sbp: 80, dbp: 50 }],
  ['血压 120-80 床旁超声', { sbp: 120, dbp: 80 }],
  ['腹水白蛋白10 血白蛋白28', { alb: 28 }],
  ['腹水白细胞 800 血 WBC 15', { wbc: 15 }],
  ['CREA 560↑ 血钾增高 6.8 血压不高 110/70', { cr: 560, k: 6.8, sbp: 110, dbp: 70 }],
  ['一度房室传导阻滞 心率 50', { hr: 50 }],
  ['乳酸清除率 30', {}],
  ['GCS 8/15 22:00 血压 90/60', { gcs: 8, sbp: 90, dbp: 60 }],
  ['血钾高，6.8', { k: 6.8 }],
  ['血钾 2.1 周期性麻痹', { k: 2.1 }],
  ['血钾2.1 u波', { k: 2.1 }],
  ['肌酐升到210两天了', { cr: 210 }],
  ['需吸氧血氧 85 血压 80/50 床旁超声', { spo2: 85, sbp: 80, dbp: 50 }],
  ['肌酐：120 年龄：70', { cr: 120 }],
  ['发热 3 天，现在 39.5', { temp: 39.5 }],
  ['钾(K) 6.5', { k: 6.5 }],
  ['丈夫陪同 血压 80/40', { sbp: 80, dbp: 40 }],
  ['大妈每天喝酒 血压 180/110 多久复查', { sbp: 180, dbp: 110 }],
  ['50%葡萄糖 40 血糖 2.1', { glu: 2.1 }],
  ['脑脊液常规\n白细胞 500\n葡萄糖 1.2\n电解质\nNa 125', { na: 125 }],
  ['4/3 尿常规：\n白细胞 300/ul\npH 6.5\n【血气分析】2026-04-03\npH 7.1', { ph: 7.1 }],
  ['脑脊液\n常规\n白细胞 500\n生化\n葡萄糖 1.2\n急诊生化\n葡萄糖 28', { glu: 28 }],
  ['1、CSF 常规+生化\n葡萄糖 1.2\n2、血常规\nWBC 15', { wbc: 15 }],
  ['腰穿结果：\n白细胞 500\n\nNa 125\n葡萄糖 2.1', { na: 125, glu: 2.1 }],
  ['双侧胸腔积液\nWBC 15', { wbc: 15 }],
  ['1.肝硬化\n2.腹水\nWBC 15', { wbc: 15 }],
  ['尿常规正常，WBC 15', { wbc: 15 }],
  ['完善血常规、尿常规，WBC 15', { wbc: 15 }],
  ['血尿常规：WBC 1.2', { wbc: 1.2 }],
  ['尿常规：酮体3+，葡萄糖 28，pH 7.05', { glu: 28, ph: 7.05 }],
  ['尿常规：酮体3+，血糖 28，pH 7.0', { glu: 28, ph: 7 }],
  ['尿常规：酮体3+，血气：PaCO2 20，pH 7.0', { paco2: 20, ph: 7 }],
  ['脑脊液白细胞 800，葡萄糖 1.2，血常规WBC 15', { wbc: 15 }],
  ['Hb 110，平均血小板体积 9.8，血小板压积 0.2，平均红细胞血红蛋白浓度 240，平均血红蛋白量 29', { hb: 110 }],
  ['血红蛋白 131 130-175\n平均血红蛋白浓度 332 316-354 g/L', { hb: 131 }],
  ['平均心率 45，平均血压 65/40', { hr: 45, sbp: 65, dbp: 40 }],
  ['肌酐(Cr) 838H μmol/L 57-97', { cr: 838 }],
  ['白蛋白 30，白蛋白/球蛋白(A/G) 0.7L', { alb: 30 }],
  ['血小板 250 10*9/L', { plt: 250 }],
  ['|血小板|9|L|125-350|10^9/L|', { plt: 9 }],
  ['国际标准化比值(INR) 6.5，酸碱度(pH) 7.05，二氧化碳分压(PaCO2) 60', { inr: 6.5, ph: 7.05, paco2: 60 }],
  ['血钾 6.47H，餐后 2H，血糖 13', { k: 6.47, glu: 13 }],
  ['乳酸 5H，INR 4 H 0.8-1.2，低血糖 2H，昏迷', { lactate: 5, inr: 4 }],
  ['钾 6.85H 钠 118L，低血糖 1.5h 昏迷', { k: 6.85, na: 118 }],
  ['血红蛋白 90 (130-175)，复查 52', { hb: 52 }],
  ['钾 4.5 3.5-5.3 2 镁 0.8', { k: 4.5 }],
  ['N末端-B型钠尿肽前体 12000', { ntprobnp: 12000 }],
  ['血小板 250 2026-04-03', { plt: 250 }],
  ['T38.5℃P162次/分；R34次/分', { temp: 38.5, hr: 162, rr: 34 }],
  ['K 4.5\nP 1.5，复查 1.3', { k: 4.5 }],
  ['T 38.5\nP 110\nR 22\nBP 90/60', { temp: 38.5, hr: 110, rr: 22, sbp: 90, dbp: 60 }],
  ['P 130次/分，BP 70/40', { hr: 130, sbp: 70, dbp: 40 }],
  ['P110，R22，BP 80/50', { hr: 110, rr: 22, sbp: 80, dbp: 50 }],
  ['诺和灵R 10，BP 150/90', { sbp: 150, dbp: 90 }],
  ['心率 42次/分 P 104ms', { hr: 42 }],
  ['最高血压 180/110.现血压 77/42.WBC 4.3', { sbp: 77, dbp: 42, wbc: 4.3 }],
  ['血钾5.9.复查6.9', { k: 6.9 }],
  ['血钾5.9。复查6.9', { k: 6.9 }],
  ['血钾5.9。复查3次都高，心率150。复查3次都快', { k: 5.9, hr: 150 }],
  ['Hb 90。复查钾 5.2', { hb: 90, k: 5.2 }],
  ['血钾6.85.若血钾 5.5 停用胰岛素吗', { k: 6.85 }],
  ['昨天血钠 120.5.血钾 6.9.今天血钾 4.5', { k: 4.5 }],
  ['血红蛋白 98.5.前白蛋白 18.尿检.白细胞 500', { hb: 98.5 }],
  ['腹水常规:白细胞 1500.葡萄糖 1.1', {}],
  ['帮我看下这个脑脊液常规：\n葡萄糖 0.9\nNa 120', { na: 120 }],
  ['肝硬化，查腹水常规。乳酸 8', { lactate: 8 }],
  ['尿常规\n潜血+\npH 6.5', {}],
  ['老师您好，腹水：\r\n白蛋白 12\r\n再帮我看下这个血常规：\r\nWBC 15', { wbc: 15 }],
  ['发热3天，胸水\nWBC 15', { wbc: 15 }],
  ['发热3天.胸水\nWBC 15', { wbc: 15 }],
  ['1.肝硬化2.腹水\nWBC 15', { wbc: 15 }],
  ['完善血常规、尿常规：\nWBC 15', { wbc: 15 }],
  ['少尿：\nK 6.9', { k: 6.9 }],
  ['心衰，用了速尿：\nK 2.1\nNa 118', { k: 2.1, na: 118 }],
  ['完善血常规,尿常规:\nWBC 0.5', { wbc: 0.5 }],
  ['肝硬化伴腹水：\n葡萄糖 2.1', { glu: 2.1 }],
  [
    'cK⁺ 2.4，cNa + 112，cGlu 2.1，cLac 8，ctHb 50，cHCO₃⁻ 8',
    { k: 2.4, na: 112, glu: 2.1, lactate: 8, hb: 50, hco3: 8 },
  ],
  ['CK 5.2，CKD 3 期，cTnI 5.2，K 4.1', { k: 4.1 }],
  ['FO2Hb 45，pO2(A-a) 25，pO2 60', { pao2: 60 }],
  ['前白蛋白 18，白蛋白 28', { alb: 28 }],
  ['术前白蛋白 18', { alb: 18 }],
  ['EGFR 突变，EGFR 19，肌酐 380', { egfr: 19, cr: 380 }],
  ['BP180/110，K2.0，心电图 U 波，Hb A1c 8.2', { sbp: 180, dbp: 110, k: 2, a1c: 8.2 }],
  ['血糖高 二甲双胍 0.5 bid，现在 28', { glu: 28 }],
  ['高血压 体重 80 现在 220/120', { sbp: 220, dbp: 120 }],
  ['肌红蛋白尿 K 6.8，导尿 Na 112', { k: 6.8, na: 112 }],
  ['透析液钠140钾2.0，K 6.8，血压 210/120', { k: 6.8, sbp: 210, dbp: 120 }],
  ['透析液钾2.0 K 6.8，血性引流液 BP 75/40', { k: 6.8, sbp: 75, dbp: 40 }],
  [
    '更换腹透液 K 2.1，HbA1c 10% 葡萄糖 33.2，eGFR 12 ins 8u，肌酐 410',
    { k: 2.1, a1c: 10, glu: 33.2, egfr: 12, cr: 410 },
  ],
  ['PLT(×10⁹/L) 20，eGFR(mL/min/1.73m²) 25，肌酐 210', { plt: 20, egfr: 25, cr: 210 }],
  ['肛温 39.8，微量血糖 2.1，经皮血氧 82，QTcF 520，QT 400', { temp: 39.8, glu: 2.1, spo2: 82, qtc: 520, qt: 400 }],
  ['收缩压/舒张压 82/40，SpO2 运动中掉到 84%', { sbp: 82, dbp: 40, spo2: 84 }],
  ['血钾\n2.4\nmmol/L\n3.5-5.3\n钠\n118L\n137-147\nmmol/L\nINR\n6.5\n0.8-1.2', { k: 2.4, na: 118, inr: 6.5 }],
  ['乳酸\n钾\n8.2 mmol/L\n4.1 mmol/L', {}],
  ['1\n血红蛋白\n55\n↓\ng/L\n130-175\n2\n葡萄糖 24.5H', { hb: 55, glu: 24.5 }],
])('"%s" tells %j', (question, params) => {
  // Rows such as "肌酐 423（昨天 81）" also tell an earlier creatinine. It is taken out here because the
  // comparison below covers the whole object; the next table checks it.
  const { crBefore: _before, ...told } = toldIn(question);
  // The whole result is compared, so a row also fails if one more value is told than it lists, or
  // if a listed one turns unclear.
  expect(told).toEqual({ params, unclear: [], alerting: {}, allergies: [] });
});

// The earlier creatinine is the starting point of a course: of 98→178→260 it is 98, not the 178
// just before the latest. A relative's 80 must not become the patient's, so that row expects
// undefined.
it.each([
  ['肌酐从 81 升到 423', 81],
  ['cr 98→178→260', 98],
  ['肌酐 423（昨天 81）', 81],
  ['父亲肌酐 80，他 300', undefined],
])('"%s" tells a creatinine of before: %s', (question, before) => {
  expect(toldIn(question).crBefore).toBe(before);
});

// Doubtful values: they stay out of `params`, and where several figures compete, the more alarming
// one alerts, which may be the lower (2.1 of 2.1 and 3.3) or the higher (160 of 140–160). "肌酐
// 81、740" is a list only through its "、", since 740 is far above 1.6 × 81. In "昨天肌酐 81，血钾 6.9" the
// dated creatinine lowers the next clause to RANK.unsure, as the potassium may be of yesterday
// too. "Hb↓20" lies below the 40 in LEAST, so 20 is taken as the change and no figure is left.
it.each<[question: string, alerting: Record<string, number | undefined>]>([
  ['肌酐 81、740', { cr: 740 }],
  ['上午血钾 2.1，下午 3.3', { k: 2.1 }],
  ['昨天肌酐 81，血钾 6.9', { k: 6.9 }],
  ['Hb 5.8 g/dL', { hb: 58 }],
  ['血小板 2 万', { plt: 20 }],
  ['心率 140–160', { hr: 160 }],
  ['吸氧 5 L/min', { fio2: undefined }],
  ['血压低，180/110', { sbp: 180, dbp: 110 }],
  ['血压 200/110.目标 160/100', { sbp: 200, dbp: 110 }],
  ['指尖血糖 2.1.静脉血糖 5.1', { glu: 2.1 }],
  ['肌酐比昨天高了 50', { cr: undefined }],
  ['肌酐：12/1 100，12/3 220', { cr: 220 }],
  ['血氧 80 多', { spo2: 80 }],
  ['心率 160+', { hr: 160 }],
  ['血压高的时候 200/110，低的时候 90/50', { sbp: 200, dbp: 110 }],
  ['血红蛋白下降20g/L', { hb: undefined }],
  ['Hb↓20', { hb: undefined }],
  ['餐后 2h 8-10', { glu: 10 }],
  ['心率 160+，P 120/80', { hr: 160, sbp: 120, dbp: 80 }],
  ['心率增加 20 次', { hr: undefined }],
  ['血氧掉了 82', { spo2: 82 }],
  ['血色素85g', { hb: 85 }],
  ['血压测不出', { sbp: undefined }],
  ['血糖高 没打胰岛素 28', { glu: 28 }],
  ['血糖高 胰岛素 28', { glu: 28 }],
  ['血钾高 螺内酯 7', { k: 7 }],
  ['血氧低 高流量 78', { spo2: 78 }],
  ['高钾低钙 7.1', { k: 7.1 }],
  ['血糖高 二甲双胍 25 mmol/L', { glu: 25 }],
  ['心率快 房颤 150', { hr: 150 }],
  ['血钾高 螺内酯 6.8', { k: 6.8 }],
  ['血压低 上了去甲肾上腺素 80', { sbp: 80, dbp: undefined }],
  ['高血压 吃缬沙坦 150/95', { sbp: 150, dbp: 95 }],
  ['收缩压不到 80 了', { sbp: 80 }],
])('"%s" leaves its value unclear, and alerts by %j', (question, alerting) => {
  const told = toldIn(question);
  // Looks up the alerting figure of each unclear name. toEqual treats a key that holds undefined
  // like a missing one, so undefined in a row says that no figure alerts for that name.
  expect([told.params, Object.fromEntries(told.unclear.map(key => [key, told.alerting[key]]))]).toEqual([{}, alerting]);
});

// Guards against patterns that backtrack over long input: one unbroken run of digits, and 20,000
// short lines that each begin like a date or a unit.
it.each(['1', '\n1/a'])('a long run of "%s" does not hold it up', filler => {
  const start = performance.now();
  // The name in front matters: a line break keeps the subject in tellingsIn, so the filler is
  // still tried as a potassium.
  toldIn(`血钾\n${filler.repeat(20_000)}。`);
  expect(performance.now() - start).toBeLessThan(2000);
});

// An eGFR makes the creatinine unclear, and a QTc the QT, although neither question names them.
it('drops what a told value is computed from', () => {
  // toMatchObject checks just the listed keys, but the `unclear` array has to match in full.
  expect(toldIn('eGFR 25 怎么减量')).toMatchObject({ params: { egfr: 25 }, unclear: ['cr'], alerting: {} });
  expect(toldIn('qtc520 能用阿奇霉素吗')).toMatchObject({ params: { qtc: 520 }, unclear: ['qt'], alerting: {} });
});

// Figures that must not be taken for the patient's present value. The spreads only group the rows:
// limits and aims, doses and intervals, other people and specimens, values of the past, and then
// names that merely look like a known one. Several have a near twin in the tables above, such as
// "昨天血钾 6.9" here and "昨天肌酐 81，血钾 6.9" there, so loosening a rule for one table easily breaks
// another.
it.each([
  ...['血钾低于 3.5 怎么补', '血钾 3.5 以上能停吗', 'K<3.5', '目标血压 130/80', '血压要降到 140/90 吗', '血钾补到 4.5'],
  ...[
    '如果血钾 6.5',
    '补钾 3 g',
    '5%葡萄糖 500 ml',
    '白蛋白 20 g',
    '维生素K1 10 mg',
    '血糖 4 小时测一次',
    '测血糖 1-2 小时一次',
    'T2 高信号',
  ],
  ...['父亲血糖 20', '胎心率 170', '胎儿体重 3.5 kg', '尿白蛋白 30', '腹水白细胞 800', '脐血 pH 7.0', '供体肌酐 200'],
  ...['昨天血钾 6.9', '入院血压 80/50', '起病时血糖 30', '血压最高 220/120', '治疗前血糖 30', '透析前血钾 6.9'],
  ...['理想体重 60 kg', 'HR 0.75 (95%CI 0.6-0.9)', 'PaO2/FiO2 150', '氯吡格雷 300', 'FEV1/FVC 60%'],
  ...['收缩压不到 80 才升压吗', '腰穿压力 300 白细胞 500 糖 1.0', '胸水蛋白 40 ph 7.1', '酮体3+', '老伴血压 190/110'],
  ...['脑脊液：蛋白 2.0，葡萄糖 1.2', '尿电解质：Na 110，K 8', '胸水 LDH 800，pH 7.1'],
  ...['胸水 糖 2.0 pH 7.0', '舒利迭 250/50'],
  ...['尿钠 20 升到 100', '父亲血糖 10，现在 20', '白细胞介素 6 200', '肌酐比值 20', '胸水 pH 7.1', '游离 T4 30'],
  ...['尿常规：蛋白2+，潜血-，pH 6.5，白细胞 365/ul', '脑钠肽 97', '睾酮(T) 30.5', '磷(P) 1.2'],
  ...['小便常规：pH 6.5', '尿：pH 6.5，白细胞 365', '胸水\r\n葡萄糖 1.1', '测血糖\n2\n4-6\n小时一次'],
  ...['昨天 1.血钾 2.1 2.血钠 120', '碳氧血红蛋白 35%'],
  ...['高血压 缬沙坦胶囊 80 控制不好', '血糖高 二甲双胍 0.5', '白细胞高 CRP 186', '高血压 体重 80'],
  ...['EGFR 19 外显子缺失，一线靶向药怎么选', '肌酐高 EGFR 20ins', 'K1 42.5，K2 44.0', 'K 锉进入 8 mm', 'AML CR1'],
  ...['BP180 抗体 120', 'BP180 68，BP230 阴性', 'HR-HPV 16', 'K-ras 12', 'RR 2.5，95%CI 1.2-4.0', 'Hb A2 5.8'],
  ...['质控血糖 2.3', '血糖质控 2.3', '最大心率 180', '腹腔热灌注 43℃', '转铁蛋白饱和度 40%', '肌酐 92±20'],
  ...['腹透液 WBC 860', '引流液 肌酐 860', '肺动脉压 68/32', '50% 葡萄糖 20-40 ml', '胸水 葡萄糖 1.8'],
])('"%s" tells no value', question => {
  // `crBefore` is not taken out here, so "供体肌酐 200" must not tell an earlier creatinine either.
  expect(toldIn(question)).toEqual({ params: {}, unclear: [], alerting: {}, allergies: [] });
});

it('tells an allergy, unless it is denied, asked about or a relative’s', () => {
  // Joins the allergies of each question with commas, so a question that tells none gives an empty
  // string.
  const told = (...questions: string[]) => questions.map(question => toldIn(question).allergies.join());
  // Drugs are told by their group where a rule knows one: 碘 becomes 碘对比剂. "头孢、磺胺" is a single
  // entry, because "、" does not end it, and still gives two groups. In the first question only the
  // words before 过敏 are read, so the 头孢 that is asked about is not told.
  expect(told('青霉素过敏能用头孢吗', '碘过敏，肌酐 310', '万古霉素过敏', '过敏史：头孢、磺胺', '布洛芬过敏')).toEqual([
    ...['青霉素', '碘对比剂', '万古霉素', '头孢菌素,磺胺', '阿司匹林/NSAIDs'],
  ]);
  // Different guards are at work: DENIED finds 不 and 没, isRelatives finds the father, and ALLERGY
  // itself refuses 过敏 before 吗 and matches 皮试 only with a positive result.
  const none = ['对青霉素不过敏', '没有青霉素过敏', '父亲青霉素过敏', '过敏性休克', '青霉素过敏吗', '头孢皮试阴性'];
  expect(told(...none)).toEqual(none.map(() => ''));
  // ALLERGY spells its brackets in half width, so these full-width ones also check that the text
  // is normalized first.
  expect(told('头孢皮试（+）', '头孢过敏（-）')).toEqual(['头孢菌素', '']);
});

// Ties two lists together: a tool that takes a new value fails here until its names can be read
// from a question.
it('knows every value that a tool takes, by its names and in small letters', () => {
  // These describe the person and are not expected among the told values.
  const OF_THE_PERSON = ['age', 'sex', 'weight', 'ga'];
  const taken = new Set([...CLINICAL_TOOLS.values()].flatMap(tool => slotsOf(tool).map(({ param }) => param)));
  // Keeps names with a capital or a Chinese character, and leaves out those with a space before a
  // Latin letter or a stroke.
  const names = [...taken]
    .filter(param => !OF_THE_PERSON.includes(param))
    .flatMap(param => QUANTITIES.get(param)!.names.map(name => [param, name] as const))
    .filter(([, name]) => /[A-Z一-龥]/.test(name) && !/ [A-Za-z/]/.test(name));
  const unread = names.filter(([param, name]) => {
    // The bounds of `ef` stand under `lvef`, while the told value is looked up as `ef` below.
    const [low, high] = PARAM_NAMES[param === 'ef' ? 'lvef' : (param as keyof typeof PARAM_NAMES)].bounds;
    // The middle of the bounds is a plausible value. It is rounded because measured() refuses a
    // fraction for a rate or for points.
    const value = Math.round((low + high) / 2);
    return toldIn(`${name.toLowerCase()} ${value}`).params[param] !== value;
  });
  // Without the count, an empty list of names would pass unnoticed. Comparing `unread` itself
  // makes a failure show which names were not read.
  expect([names.length > 60, unread]).toEqual([true, []]);
});
