import { afterEach, expect, test, vi } from 'vitest';
import { acuteInjuryIn, childPughIn, dialysisIn, pregnancyIn } from './diagnosisStates';

const diagnosesIn = (text: string) => text.split(/\s*(?:\n| \/ )\s*/).filter(Boolean);

const pregnancy = (diagnosis: string, writtenAt?: number) => {
  const found = pregnancyIn(diagnosis, writtenAt);
  return typeof found === 'object' ? `${found.ended} ${found.days}` : (found ?? '');
};

test.each<[string, string]>([
  [
    'goesOn',
    `
    孕28周 / 早孕 / 停经 56 天 / 妊娠合并急性阑尾炎 / 妊娠合并甲亢，孕 20 周 / 孕12周，先兆流产 / 先兆流产
    剖宫产术后再次妊娠 / 孕39周，瘢痕子宫 / 孕18周，阑尾炎术后第1天 / 孕20周，宫颈环扎术后 / 前次剖宫产，孕 38 周
    前次剖宫产孕38周 / 孕41周，拟引产 / 孕39+2周，择期剖宫产 / G2P1，孕39+2周，LOA，待产 / 孕39周引产中
    剖宫产术后2年，孕36周 / 孕36周，剖宫产术后2年 / 孕36周剖宫产术后2年 / 孕2产1 39+2周，胎膜早破
    流产 2 次，孕 8 周 / 孕 32 周，流产史 / 孕12周，剖宫产术后 / 重度子痫前期 / 宫内孕32周，急性胰腺炎
    停经两月余，腹痛 / 妊娠8个月，肺炎 / 怀孕5个月，尿路感染 / 双胎妊娠 孕30+周 / 孕三十二周，肺炎
    急性阑尾炎（孕 24 周） / 分娩镇痛，孕39周 / 妊娠剧吐 / ICP，孕34+5周 / 系统性红斑狼疮，妊娠状态
    宫内早孕，要求人流 / 卵巢囊肿蒂扭转 孕16+3周 / IVF-ET术后双胎 妊娠 12周 / 产科麻醉，孕38周，拟行剖宫产
    早产，发热 / 妊娠期高血压/子痫前期，头痛 / 停经40天，人流术后2月 / 前置胎盘，剖宫产术后 3 年 / HELLP 综合征
    肺结核，孕 5 月余 / 孕28+3周，肺炎 / 孕28周+3天 / 孕 32+3 / 孕32W，糖尿病 / 孕 20 周，胆囊切除术后第2天
    1 型糖尿病，妊娠 18 周 / 停经56天，下腹痛 / 妊娠合并心脏病 / 剖宫产术后，孕 8 周 / 剖宫产后 1 年再次怀孕
    孕37周，临产，拟剖宫产 / 妊高症 / 孕 38 周，剖宫产×1 / 怀二胎 5 个月 / 孕周 28+
    孕期癫痫发作 / 羊水过少 / 胎盘植入，拟行剖宫产 / 早孕试纸阳性，感冒 / 规律宫缩 2 小时 / 产检 28 周，OGTT 异常
    G3P2 39+2周 LOA / 孕39周，剖宫产麻醉 / 孕40周，待分娩
    宫内孕，腹痛 / 停经：56天，腹痛 / 母亲代诉 孕28周 / 孕足月，明日剖宫产 / PPROM 30+4 / HCG 阳性，腹痛
    前次妊娠子痫 此次妊娠 高血压 / 重度子痫前期 青霉素过敏史 / 前置胎盘、剖宫产史
    重度子痫前期/青霉素过敏史 / 重度子痫前期/乙肝病史
    孕39周，高危妊娠：否 / 孕39周高危妊娠：否 / 孕39周GBS（-） / 孕（28周），肺炎 / 停经（56天），腹痛 / 28周孕，肺炎
    既往高血压 妊娠28周 / 既往高血压 停经56天，腹痛 / 既往高血压 早孕 / 孕28周，剖宫产 7年前 / 孕32周，顺产 6年前
    孕28周，瘢痕子宫（2019年3月剖宫产） / 孕28周，瘢痕子宫（剖宫产 2019年3月5日） / 孕28周，剖宫产 2019年 / 孕28周，剖宫产 2019-3-5
    2025年3月甲状腺术后 妊娠剧吐 / 2024-3-5诊断甲亢 重度子痫前期 / 2年前甲亢 先兆流产 / 孕28周孕妇 / 28周孕妇，肺炎
    孕39周，未分娩 / 孕22周 否认流产 阴道流血 / 孕期：28周；流产：否
    孕28周前来就诊 / 停经50天前来就诊 / 28周孕 肺炎 / 既往高血压 孕妇 / 预产期 3月1日`,
  ],
  [
    '',
    `
    既往剖宫产 / 既往妊娠期糖尿病 / 前次妊娠子痫前期 / 前次产后出血 / 产后 3 月，抑郁 / 非哺乳期乳腺炎
    G3P2，子宫肌瘤 / 孕2产1，宫颈息肉 / 不孕症 / 多囊卵巢综合征，备孕 / 停经 2 年，潮热 / 绝经后出血 / 孕酮低
    异位妊娠 / 输卵管妊娠术后 / 剖宫产瘢痕妊娠 / 排除妊娠 / 尿妊娠试验阴性，腹痛 / 尿妊娠试验(-)，腹痛
    2型糖尿病，母亲妊娠期糖尿病 / 焦虑，妻子怀孕 30 周 / 2年前剖宫产，阑尾炎 / 剖宫产切口憩室 / 上次孕 28 周早产
    宫外孕破裂 / 癫痫，计划妊娠 / 慢性肾炎，有生育要求 / 胃癌术后，孕产史 G2P2 / 早产史，高血压
    妊娠期糖尿病（已分娩 2 年） / 妊娠期高血压，产后 2 年 / 孕39周剖宫产术后3月 / 产后出血史，高血压
    腹壁子宫内膜异位症，剖宫产术后 5 年 / 停经 18 月 / 畸胎瘤 / 宫颈癌，剖宫产术后 6 年
    甲亢，产后 7 周 / 既往流产 2 次，高血压 / 头晕，月经不调 / 流感 / 孕激素治疗中 / 避孕药过敏
    2019年剖宫产，胆囊炎 / 癫痫，备孕中 / 避孕中，下肢静脉血栓 / GDM 史，高血压
    子痫前期史，高血压 / 胎盘早剥史，贫血 / 月经推迟，早孕试纸阴性 / 宫颈锥切术后，拟妊娠
    围绝经期综合征，停经 6 月 / 产后半年，脱发 / 剖宫产术后子宫瘢痕妊娠 / 停经45天，HCG阴性 / 婚后2年未孕
    妊娠滋养细胞肿瘤，化疗 / 癫痫，有怀孕打算 / 剖宫产瘢痕子宫，肌瘤 / 剖宫产手术后 6 年，肠粘连
    5年前妊娠期糖尿病，现2型糖尿病 / 剖宫产 3 次，肠梗阻 / 否认怀孕，腹痛 / 剖宫产、人流史，阑尾炎 / 子痫前期 病史
    妊高症/子痫前期史，高血压 / 剖宫产/人流史，阑尾炎 / 子痫前期/早产史，高血压 / 妊娠高血压/胎盘早剥史，高血压
    妊娠：否，高血压 / 妊娠（否认），腹痛 / 妊娠/哺乳：否，肺炎 / 妊娠期糖尿病：无 / 妊娠试验：阴性，腹痛 / 妊娠：不详，腹痛 / 既往 孕期高血压，肺炎 / 既往高血压 妊娠期糖尿病
    既往 妊娠 28 周引产 / 既往高血压 剖宫产 / 既往高血压 剖宫产术后5年 / 高血压，顺产 6年前
    去年剖宫产，胆囊炎 / 2019年3月剖宫产，胆囊炎 / 2019年3月妊娠期糖尿病，现2型糖尿病 / 24年12月25日剖宫产，肠梗阻
    妊娠（-），腹痛 / 既往高血压 妊娠2次 / 停药3月孕酮低 / 服避孕药3个月孕检正常 / 目前无妊娠，系统性红斑狼疮 / 剖宫产：无，肺炎 / 孕妇：否 / 妊娠 否，肺炎`,
  ],
  [
    'birth 2',
    `
    孕39周，剖宫产术后第2天 / 剖宫产术后第2天，妊娠期糖尿病 / 剖宫产术后第 2 天切口感染
    会阴侧切术后（分娩后第 2 天） / 终止妊娠后第 2 天 / G2P2，剖宫产术后第2天 / G2P2 剖宫产术后第2天
    孕39周 择期剖宫产术后第2天 / 既往高血压 剖宫产术后第2天 / G2P1 2天前剖宫产`,
  ],
  [
    'birth 0',
    `
    剖宫产术后，失血性休克 / 产后出血 / 孕39+2周，剖宫产术后，妊娠期高血压 / 哺乳期乳腺炎 / 今晨剖宫产，肺栓塞？ / 既往体健 今晨剖宫产
    1.孕39+2周G2P1LOA剖宫产分娩 2.妊娠期糖尿病 3.瘢痕子宫 / 顺产后 1 小时，出血 800 mL / 产褥感染 / 剖宫产术后
    宫内孕 20 周，死胎，引产术后 / C/S术后，贫血 / 宫内孕 20 周，死胎，已引产 / 剖宫产（39周），发热 / 死胎引产术后（28周）
    剖宫产术后 5年前阑尾炎 / 产后出血（5年前阑尾炎） / 2025年3月甲状腺术后 产后出血 / 既往甲减 哺乳期`,
  ],
  ['birth 3', '足月顺产后3天，发热 / 3天前在当地医院顺产 / 2天前发热 顺产后3天 / 3天前顺产，高热 / 发热待查 产后第3天'],
  ['loss 0', '孕10周，清宫术后 / 不全流产 / 稽留流产 / 流产后感染 / 不全流产，孕 9 周'],
  ['birth 1', '孕24周，胎儿畸形，引产术后第1天 / 二次剖宫产术后第1天，贫血'],
  ['loss 3', '人工流产术后 3 天，盆腔炎'],
  ['birth 14', '产后 2 周，乳腺炎'],
  ['birth 5', '中孕引产后 5 天'],
  ['loss 10', '药流后 10 天阴道流血'],
  ['birth 42', '产后42天复查'],
  ['birth 35', '甲亢，产后 5 周'],
  ['loss 1', '孕 9 周，胚胎停育，清宫术后第 1 天'],
])('of a pregnancy, %j is told by %s', (state, diagnoses) => {
  expect(diagnosesIn(diagnoses).filter(diagnosis => pregnancy(diagnosis) !== state)).toEqual([]);
});

afterEach(() => {
  vi.useRealTimers();
});

const NEW_YEAR = new Date(2027, 0, 1, 9).getTime();

test.each<[string, string]>([
  [
    'birth 1',
    `
    顺产 12月31日，头痛 / 12月31日剖宫产 / 剖宫产（12月31日） / 孕39周剖宫产 2026年12月31日 / G2P1 12月31日剖宫产 / 剖宫产 2026-12-31
    高血压10年 12月31日剖宫产 / 2025年3月甲状腺术后 12月31日剖宫产 / 12月31日 8:30 顺产，头痛 / 去年12月31日剖宫产 / 分娩日期：2026-12-31 / 既往高血压 顺产 12月31日`,
  ],
  ['birth 2', '10月1日起头痛 剖宫产术后第2天'],
  ['birth 0', '10月1日入院 剖宫产术后'],
  ['', '10月23日剖宫产，头痛 / 顺产 2026年10月23日 / 2026年剖宫产，胆囊炎 / 分娩日期：2025-6-1'],
  [
    'goesOn',
    '孕38周，拟1月5日剖宫产 / 孕39周，2027年1月3日剖宫产 / 重度子痫前期，拟于1月5日行引产 / 末次月经5月1日，孕34周 / 5月1日顺产，孕8周',
  ],
])('on New Year’s Day a pregnancy is %j by %s', (state, diagnoses) => {
  vi.useFakeTimers({ now: NEW_YEAR });
  expect(diagnosesIn(diagnoses).filter(diagnosis => pregnancy(diagnosis) !== state)).toEqual([]);
});

test('the days since a birth are counted from when its diagnosis was written, of which a word may be added later', () => {
  vi.useFakeTimers({ now: NEW_YEAR });
  const written = (day: number) => pregnancy('孕39周，12月25日顺产', new Date(2026, 11, day, 20).getTime());
  expect([30, 25, 23].map(written)).toEqual(['birth 5', 'birth 0', 'birth 0']);
});

test.each<[boolean, string]>([
  [
    true,
    `
    CKD5期，维持性血液透析 / 尿毒症，规律血透 3 年 / 腹透相关性腹膜炎 / CAPD 2 年，发热 / MHD，肺部感染 / 透析并发症
    透析通路并发症 / 移植肾失功，规律血透 / 等待肾移植，规律血透 / AKI，CRRT 中 / 尿毒症，每周三次血透
    维持透析患者，消化道出血 / 透析低血压 / 尿毒症血液透析状态 / 慢性肾功能不全血透 / 发热待查 血透患者
    CKD5D，每周血液透析 3 次 / 腹膜透析置管术后 / 无尿，规律血透 / 不稳定型心绞痛 规律血透 / 未规律血透
    CKD5D 期，贫血 / 肾移植术后 DGF，血透过渡中 / 肾移植术后，现规律血透 / 腹透管拔除后，改血透
    移植肾功能不全，血透 / 肾移植术后，再次血透 / 透析中呼吸心跳骤停 / CKD G5D，甲旁亢
    规律血透，肾移植术后失功 / 血透 拟停阿司匹林 / 既往2型糖尿病 规律血透 / 既往冠心病 血透3年 / 规律血透 母亲高血压
    透析：每周3次 / 透析（无尿） / 透析并发症：无 / 是否透析：是 / 过敏史：无 透析：是 / 既往规律血透3年 / 血透3年 脑梗死恢复期
    规律血透 贫血恢复期 / 血透 停用二甲双胍 / 既往CKD5期血液透析 / 既往高血压、腹膜透析 / 血透、骨折术后恢复中`,
  ],
  [
    false,
    `
    既往血透 1 月，肾功能已恢复 / 拟行血液透析 / CKD5期，拟行腹透 / 母亲规律血透 / 肾移植术后，曾血透 5 年
    肾移植术后 / 维持性血透 3 年，肾移植术后 2 年 / CKD5期（未透析） / 慢性肾衰竭，非透析 / 拒绝透析
    糖尿病肾病，透析前准备 / 脓毒症，无透析指征 / 父亲尿毒症透析，体检 / 透析 2 周后已停 / 建议透析，家属拒绝
    慢性肾功能不全，未透析 / 暂不透析 / 肾病综合征，不需血液透析 / 曾短期血透，现肌酐 200 / 肾移植术后 2 年
    急性肾衰竭，已脱离透析 / 一过性血透 2 次后肾功能恢复 / CRRT 停机后
    AKI，CRRT 撤机后 / 腹膜透析管拔除后 / AKI，家属拒绝 CRRT / 血透 3 年后行肾移植术 / 肝肾综合征，是否透析待定
    CKD5期，尚未进入透析 / 高钾血症，待血透 / 透析：否，高血压 / 透析史：无，CKD4期 / 透析（否） / 透析：未行
    母亲尿毒症 规律血透 / 既往 血透 1 月，肾功能恢复 / 建议尽快 血透
    透析（-），CKD4期 / 曾行 CRRT / 既往AKI CRRT治疗 / 考虑行 血液透析 / CKD5期 没有透析 / 拒绝行血液透析 / 血透3次后恢复 / CRRT 5天后恢复 / 肾功能：未透析`,
  ],
])('dialysis is %s in %s', (state, diagnoses) => {
  expect(diagnosesIn(diagnoses).filter(diagnosis => dialysisIn(diagnosis) !== state)).toEqual([]);
});

test.each<[boolean, string]>([
  [
    true,
    `
    急性肾损伤 / 脓毒症，AKI 2 期 / 造影后 AKI / 心脏术后急性肾损伤 / AKI 高血压病史 10 年 / 急性肾损伤（KDIGO 3 期）
    既往高血压，急性肾损伤 / 急性肾衰竭，少尿 / AKI，排除梗阻 / 急性肾损伤恢复期，再发 AKI / AKI 排除梗阻 / AKI 后壁心梗
    肺栓塞待排 AKI 2 期 / 胸痛，主动脉夹层已排除 AKI / 急性肾功能不全
    AKI，CPR 后 / AKI，脑梗死恢复期 / 急性肾损伤除外梗阻 / 急性肾损伤：无尿 / AKI，并发症：无
    AKI（未行CRRT） / AKI（未行 CRRT） / 过敏史：无 急性肾损伤`,
  ],
  [
    false,
    `
    急性肾损伤恢复期 / 急性肾损伤，恢复期 / AKI（恢复期） / AKI 3 期恢复期 / AKI 史 / 急性肾损伤病史 / 急性肾损伤后 3 月 / AKI后，CKD 3 期
    AKI 高危 / 高危AKI / AKI高危患者 / AKI 待排 / 急性肾损伤（待排） / AKI 已排除 / 排除 AKI / 既往急性肾损伤 / 脓毒症，无 AKI
    急性肾衰竭恢复期 / 慢性肾衰竭 / TAKING 试验 / 急性肾损伤（AKI）恢复期 / 急性肾损伤（KDIGO 3 期）恢复期 / 曾患急性肾损伤
    AKI：无，高血压 / 急性肾损伤（否） / AKI（-） / 未见急性肾损伤 / 否认急性肾损伤 / 警惕急性肾损伤 / 肾功能：无AKI`,
  ],
])('an acute injury of the kidneys is %s in %s', (state, diagnoses) => {
  expect(diagnosesIn(diagnoses).filter(diagnosis => acuteInjuryIn(diagnosis) !== state)).toEqual([]);
});

test.each<[string, string]>([
  ['A', '肝硬化代偿期，Child-Pugh A 级 / 肝癌，Child-Pugh A5'],
  [
    'B',
    `
    肝硬化 Child-Pugh B / 肝癌（Child B 级） / 肝硬化，肝功能 B 级 / 肝硬化 Child-Pugh 8分 / 肝硬化，Child-Pugh（B级）
    肝硬化 Child-Pugh C 级，现 B 级 / 目前 Child-Pugh B级，既往 Child-Pugh C级 / 治疗前 Child-Pugh C级，治疗后 Child-Pugh B级
    既往肝硬化 Child-Pugh B 级 / Child-Pugh 由 C 级降至 B 级 / Child-Pugh B 级，NYHA 现 C 级 / 肝功能Child-Pugh分级为B级 / Child-Pugh评分为8分`,
  ],
  [
    'C',
    `
    肝硬化失代偿（Child-Pugh C 级） / 肝硬化失代偿期 child-pugh c级 / 肝硬化，Child-Pugh分级：C级 / 肝硬化 CTP C
    肝硬化，肝功能分级：C级 / 肝硬化，Child-Pugh 肝功能分级 C 级 / 肝硬化，Child-Pugh B-C级 / 肝硬化 Child-Pugh 评分 11 分
    肝硬化 Child-Pugh B→C / 肝硬化 Child-Pugh A级→C级 / Child-Pugh B级（8分）→Child-Pugh C级（11分） / 肝硬化 Child-Pugh 入院时 A 级，现 C 级
    入院时 Child-Pugh A 级，现 Child-Pugh C 级 / 现 Child-Pugh C 级，入院时 Child-Pugh A 级 / Child-Pugh C级，说明书只写了Child-Pugh A级减量
    既往Child-Pugh A级，入院时Child-Pugh C级 / 入院Child-Pugh A级，治疗后C级 / Child-Pugh由A级进展为C级`,
  ],
  [
    '',
    `
    肝硬化失代偿 / 肝功能异常 / 肝功能 B超待查 / 肝硬化，Child-Pugh 待评 / Childhood asthma / 丙肝 C 型
    反流性食管炎，现 B 级 / 肺栓塞，CTPA 示双肺 / 肝硬化（Child-Pugh C级），肝移植术后`,
  ],
])('a liver of Child-Pugh "%s" is read from %j', (liver, diagnoses) => {
  expect(diagnosesIn(diagnoses).filter(diagnosis => childPughIn(diagnosis) !== liver)).toEqual([]);
});

test.each(['a', '0', ' ', '透析', 'AKI ', '5年前 '])('a long run of %j is soon read', piece => {
  const run = piece.repeat(20_000 / piece.length);
  const start = performance.now();
  for (const name of ['剖宫产', '既往', '透析', 'AKI', 'Child-Pugh']) {
    for (const read of [pregnancyIn, dialysisIn, acuteInjuryIn, childPughIn]) read(`${name}${run}孕`);
  }
  expect(performance.now() - start).toBeLessThan(1000);
});
