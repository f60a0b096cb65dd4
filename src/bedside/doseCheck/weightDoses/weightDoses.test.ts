/*
 * Passes written answers, mostly in Chinese, to weightDoses together with a weight and often an
 * age, and checks the notes that come back. Most cases go through totals, which keeps only what a
 * note says after " = ", so they pin the calculated amount and the limit but not the drug. Cases
 * without an age use testTotals, whereas testPatients runs one answer for several sample patients.
 * Expected lists are compared in order, and an empty list means that nothing may be calculated.
 * Many neighbouring cases differ by one word or one punctuation mark, because that difference
 * decides who gets a dose.
 */
import { describe, expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

/**
 * Joins the drug and the calculation of each note, so a case can check the whole line at once. If
 * the drug is unclear, the label 按体重给药 (given by weight) stands in its place. Without an age,
 * weightDoses gets undefined and has only the weight to go by.
 */
const texts = (answer: string, weight: number, age?: number) =>
  weightDoses(answer, weight, age).map(note => `${note.drug} ${note.text}`);

/** Returns the total of each note: the text after "=". */
const totals = (answer: string, weight: number, age?: number) =>
  weightDoses(answer, weight, age).map(note => note.text.split(' = ')[1]);

/**
 * Builds a Markdown table with one row and adds the outer pipes itself. For more rows, a case
 * writes " |\n| " inside the row text, which closes one row and opens the next. The separator line
 * has three cells however wide the head is, so the cases with two, four or five columns also need
 * the check to accept a separator of another width.
 */
const table = (head: string, row: string) => `| ${head} |\n|---|---|\n| ${row} |`;

/**
 * Cases that are built with map need this type as their return type. Otherwise TypeScript infers
 * an array of mixed values instead of a tuple, and the spread into the list of cases doesn't
 * compile.
 */
type Case = [answer: string, weight: number, totals: string[]];

/**
 * Gives no age, so words such as 儿童 (children) or 成人 (adults) in these answers can only be judged
 * by the weight. The title prints the answer with %j, which keeps line breaks visible as \n; this
 * matters because many cases differ only in their line structure.
 */
const testTotals = (rule: string, cases: Case[]) =>
  it.each(cases)(`${rule}: %j for %d kg`, (answer, weight, expected) => {
    // The order of the totals counts, and so does their number: a dose that should have been
    // dropped fails the case just as a wrong amount does.
    expect(totals(answer, weight)).toEqual(expected);
  });

type Patient = 'newborn' | 'infant' | 'child' | 'teen' | 'adult' | 'elder';
/**
 * Weights are in kilograms and ages in years, so 0.03 is about 11 days and 0.667 is 8 months.
 * Changing a value here changes the expected totals in many suites, for example 5 mg/kg giving 80
 * mg for the child and 300 mg for the adult. Some values also lie exactly on a limit in the cases:
 * the child on 16 kg and 4 years, the teen on 45 kg and 14 years, the adult on 60 kg.
 */
const PATIENTS: Record<Patient, [weight: number, age: number]> = {
  newborn: [4, 0.03],
  infant: [8, 0.667],
  child: [16, 4],
  teen: [45, 14],
  adult: [60, 40],
  elder: [80, 70],
};

/**
 * A patient who is left out isn't checked at all, while a patient with an empty list must get no
 * dose. Leave a patient out only where the result doesn't matter for the rule, since a missing
 * entry hides a change in behaviour.
 */
type PatientsCase = [answer: string, totals: Partial<Record<Patient, string[]>>];

const testPatients = (rule: string, cases: PatientsCase[]) =>
  it.each(cases)(`${rule}: %j`, (answer, expected) => {
    // Runs only the patients that the case names. The cast is needed because Object.keys returns
    // plain strings, which can't index PATIENTS.
    const patients = Object.keys(expected) as Patient[];
    // The spread passes weight and age in the order in which totals takes them, so the tuples in
    // PATIENTS must keep that order.
    const found = patients.map(patient => [patient, totals(answer, ...PATIENTS[patient])]);
    // Compares all patients of a case in one object, so that a failure shows at once who got a
    // wrong dose, and not just the first one.
    expect(Object.fromEntries(found)).toEqual(expected);
  });

// The full text of a note: the dose in one notation, the weight, the total and the limit. 万古霉素
// gives 15 × 70 = 1050 to 20 × 70 = 1400 mg, below 2 g, so the limit is only mentioned; 阿莫西林 gives
// 50 × 30 = 1500 mg, above 1 g, so the limit replaces it. For 多巴胺, 350 μg/min isn't compared with
// 20 μg, because one is a rate and the other an amount. In floating point 0.07 × 100 is slightly
// more than 7, yet it must not count as above 7 mg.
it.each([
  ['万古霉素 15–20 mg/kg，单次最大 2 g', 70, '万古霉素 15–20 mg/kg × 70 kg = 1050–1400 mg（上限 2 g）'],
  ['多巴胺 5 μg/kg/min，最大 20 μg', 70, '多巴胺 5 μg/kg/min × 70 kg = 350 μg/min（上限 20 μg）'],
  ['予阿莫西林 50 mg/kg，最大 1 g', 30, '阿莫西林 50 mg/kg × 30 kg = 1500 mg，超过上限，按上限 1 g'],
  ['肾上腺素 0.01 mg/kg', 2.5, '肾上腺素 0.01 mg/kg × 2.5 kg = 0.025 mg'],
  ['阿莫西林 50 mg/kg·d', 10, '阿莫西林 50 mg/kg/d × 10 kg = 500 mg/d'],
  ['磷酸可待因 0.5 mg/kg', 60, '磷酸可待因 0.5 mg/kg × 60 kg = 30 mg'],
  ['0.5-1 mg/kg', 8, '按体重给药 0.5–1 mg/kg × 8 kg = 4–8 mg'],
  ['0.07 mg/kg，最大 7 mg', 100, '按体重给药 0.07 mg/kg × 100 kg = 7 mg（上限 7 mg）'],
  ['青霉素 50,000 U/kg/dose', 10, '青霉素 50,000 U/kg × 10 kg = 500000 U'],
  ['多巴酚丁胺每分钟 5 μg/kg', 70, '多巴酚丁胺 5 μg/kg/分钟 × 70 kg = 350 μg/分钟'],
  ['3 小时内**晶体液** 30 mL/kg', 70, '晶体液 30 mL/kg × 70 kg = 2100 mL'],
  ['阿莫西林 50 mg/公斤', 10, '阿莫西林 50 mg/kg × 10 kg = 500 mg'],
  ['低血压时给晶体液至少 30 mL/kg', 70, '晶体液 30 mL/kg × 70 kg = 2100 mL'],
  ['胰岛素 1 U，随后 0.1 U/kg/h', 70, '胰岛素 0.1 U/kg/h × 70 kg = 7 U/h'],
  [table('药物 | 维持量', '胺碘酮 | 5 mg/kg'), 70, '胺碘酮 5 mg/kg × 70 kg = 350 mg'],
  ['米力农 0.5 μg/（kg·min）', 70, '米力农 0.5 μg/kg/min × 70 kg = 35 μg/min'],
  ['阿莫西林 50 mg·kg⁻¹·d⁻¹', 10, '阿莫西林 50 mg/kg/d × 10 kg = 500 mg/d'],
  ['头孢他啶 30 mg•kg-1•次-1', 10, '头孢他啶 30 mg/kg × 10 kg = 300 mg'],
])(
  'the dose check multiplies a dose per kilogram by the weight, and shows the drug and the limit: "%s" for %d kg',
  (answer, weight, text) => {
    // The list of one text also fails if the answer yields a second note. So "胰岛素 1 U，随后 0.1
    // U/kg/h" must give only the dose per kilogram, and not a note for the fixed 1 U.
    expect(texts(answer, weight)).toEqual([text]);
  },
);

it.each([
  ['万古霉素负荷量 25 mg/kg（最大 3 g），随后 15 mg/kg q12h', ['万古霉素', '万古霉素']],
  ['红霉素 按体重一日 30 mg/kg', ['红霉素']],
  ['两性霉素 B 从 0.1 mg/kg/d 开始，直至 0.5 mg/kg/d', ['两性霉素 B', '两性霉素 B']],
  ['胰岛素 0.1 U/kg/h，血糖降至 13.9 mmol/L 后减至 0.05 U/kg/h', ['胰岛素', '按体重给药']],
  ['阿司匹林 30 mg/kg/d，热退后 3 mg/kg/d；同时呋塞米 1 mg/kg', ['阿司匹林', '阿司匹林', '呋塞米']],
  ['口服补液盐：轻度脱水 50 mL/kg', ['补液盐']],
  ['10% 葡萄糖 2 mL/kg', ['葡萄糖']],
  ['1. **肾上腺素**\n   - 成人：首剂 0.01 mg/kg', ['肾上腺素']],
  ['### 万古霉素给药与监测\n- 负荷量：25 mg/kg', ['万古霉素']],
  ['重度脱水：林格液 100 mL/kg：\n- 首剂 30 mL/kg', ['林格液', '林格液']],
  ['### 给药方案\n- 负荷量：25 mg/kg', ['按体重给药']],
  ['### 阿司匹林\n- 风湿热：25 mg/kg\n- 布洛芬退热 5 mg/kg', ['阿司匹林', '布洛芬']],
  ['## 阿昔洛韦\n**带状疱疹**\n- 每次 10 mg/kg', ['阿昔洛韦']],
  ['**布洛芬混悬液（2 g/100 mL）**\n- 每次 10 mg/kg', ['布洛芬混悬液']],
  [table('药物 | 布洛芬 | 萘普生', '剂量 | 10 mg/kg | 5 mg/kg'), ['布洛芬', '萘普生']],
  [table('体重 | 合用丙戊酸 | 单用', '<100 kg | 1 mg/kg | 2 mg/kg'), ['按体重给药', '按体重给药']],
  ['### 依诺肝素\n- 深静脉血栓：1 mg/kg\n- 感冒 2 mg/kg', ['按体重给药', '依诺肝素']],
  [`### 头孢曲松\n${table('剂量 | 频次', '50 mg/kg/次 | q12h')}`, ['头孢曲松']],
  ['氨苄西林：伤寒 50 mg/kg；头孢曲松 水痘 30 mg/kg', ['氨苄西林', '头孢曲松']],
  ['头孢吡肟：\n- 中性粒细胞减少伴发热：50 mg/kg\n- 囊性纤维化：60 mg/kg', ['按体重给药']],
  ['阿托品 0.02 mg/kg，纳洛酮逆转阿片类中毒 0.1 mg/kg', ['阿托品', '按体重给药']],
  ['腺苷 0.1 mg/kg；胺碘酮治疗心动过速 5 mg/kg', ['腺苷', '胺碘酮']],
  ['肾上腺素 0.01 mg/kg；胺碘酮室颤时 5 mg/kg；盐酸利多卡因室速时 1 mg/kg', ['肾上腺素', '按体重给药', '盐酸利多卡因']],
  [
    '肝素 80 U/kg；氢化可的松琥珀酸钠休克时 5 mg/kg；硫酸镁惊厥时 25 mg/kg；地塞米松预防 1 mg/kg',
    ['肝素', '按体重给药', '硫酸镁', '地塞米松'],
  ],
  ['胰岛素 0.1 U/kg/h；酮症酸中毒纠正后 0.05 U/kg/h；病情稳定后 0.02 U/kg/h', ['胰岛素', '胰岛素', '胰岛素']],
  ['半胱氨酸 150 mg/kg；对乙酰氨基酚中毒 50 mg/kg；青霉素过敏者 40 mg/kg', ['半胱氨酸', '按体重给药', '按体重给药']],
  ['甘露醇 1 g/kg；停用胰岛素后 0.5 g/kg；对乙酰氨基酚无效时布洛芬 10 mg/kg', ['甘露醇', '布洛芬']],
  [
    '头孢唑林 50 mg/kg；甲氧西林敏感葡萄球菌 90 mg/kg；耐万古霉素肠球菌感染 80 mg/kg',
    ['头孢唑林', '按体重给药', '按体重给药'],
  ],
  ['纳洛酮：吗啡呼吸抑制时 0.01 mg/kg；拉莫三嗪：合用丙戊酸者 0.15 mg/kg', ['纳洛酮', '按体重给药']],
  ['左乙拉西坦：地西泮无效时 40 mg/kg\n### 甲泼尼龙\n- IVIG 无反应者：10 mg/kg', ['左乙拉西坦', '甲泼尼龙']],
  [`布洛芬退热，按年龄：\n${table('年龄 | 剂量', '成人 | 10 mg/kg')}`, ['布洛芬']],
  [table('药物 | 剂量', '利福平 | LD 5 mg/kg；MD 4 mg/kg'), ['按体重给药', '按体重给药']],
  ['米力农 1 mg 稀释至 50 mL，以 5 mL/h 泵入（相当于 0.5 μg/kg/min）。配制：3 mg/kg', []],
  ['利福平：eGFR 90 mL/min，10 mg/kg', ['按体重给药']],
  ['对乙酰氨基酚（每 4 小时一次）10 mg/kg', ['对乙酰氨基酚']],
  [table('步骤 | 用药', '第 1 步 | 地西泮 0.3 mg/kg'), ['地西泮']],
  [table('人群 | 剂量', '成人 | 1 mg/kg'), ['按体重给药']],
  [table('药品 | 对象 | 剂量', '氯胺酮 | 全部 | 1 mg/kg |\n| | 所有 | 镇静 4 mg/kg'), ['氯胺酮', '氯胺酮']],
  [table('药物 | 剂量 | 备注', '罗库溴铵 | 1 mg/kg | 可用舒更葡糖 16 mg/kg 拮抗'), ['罗库溴铵', '舒更葡糖']],
  [table('分期 | 药物 | 剂量', '急性 | 抗病毒药 | 更昔洛韦 5 mg/kg'), ['更昔洛韦']],
  [
    table('毒物 | 解毒药 | 用法', '对乙酰氨基酚 | 半胱氨酸 | 首剂 2 mg/kg 加入 5% 葡萄糖 200 mL；继以 1 mg/kg'),
    ['按体重给药', '按体重给药'],
  ],
  [
    '左乙拉西坦首剂 40 mg/kg，地西泮无效时 60 mg/kg；咪达唑仑两次给药后 20 mg/kg',
    ['左乙拉西坦', '按体重给药', '按体重给药'],
  ],
  [
    '### 咪达唑仑\n肾上腺素 0.01 mg/kg；胺碘酮除颤无效时 5 mg/kg；地西泮给药 0.1 mg/kg',
    ['肾上腺素', '按体重给药', '地西泮'],
  ],
  ['肾上腺素 0.01 mg/kg；苯海拉明过敏时 1 mg/kg；亚甲蓝中毒时 2 mg/kg', ['肾上腺素', '按体重给药', '按体重给药']],
  [
    '### 舒更葡糖\n- 罗库溴铵深度阻滞时：4 mg/kg\n### 拉莫三嗪\n- 丙戊酸合用者：0.15 mg/kg',
    ['按体重给药', '按体重给药'],
  ],
  [
    `### 纳洛酮\n- 芬太尼术后呼吸抑制时：0.01 mg/kg\n### 阿托品\n${table('情况 | 剂量', '琥珀胆碱心动过缓时 | 0.02 mg/kg')}`,
    ['按体重给药', '按体重给药'],
  ],
  ['### 地西泮\n- 肾上腺素 0.01 mg/kg\n- 胺碘酮室颤时 5 mg/kg', ['肾上腺素', '按体重给药']],
  ['**肾上腺素**\n- 0.01 mg/kg\n\n胺碘酮室颤时 5 mg/kg', ['肾上腺素', '按体重给药']],
  ['退热药（布洛芬）10 mg/kg', ['退热药（布洛芬）']],
  ['地西泮 0.1 mg/kg；丙戊酸钠负荷后 1 mg/kg/h；昂丹司琼化疗后 0.15 mg/kg', ['地西泮', '按体重给药', '昂丹司琼']],
  ['新鲜冰冻血浆：华法林出血时 15 mL/kg\n活性炭：卡马西平误服时 1 g/kg', ['按体重给药', '按体重给药']],
  ['阿替普酶 100 mg；心脏骤停 0.6 mg/kg', ['阿替普酶']],
  ['西地兰 0.4 mg；饱和量：0.02 mg/kg', []],
  ['**脑膜炎**\n二、地塞米松\n首剂 0.15 mg/kg', ['地塞米松']],
  ['艾司洛尔 1 mg/kg；拉贝洛尔 1 mg/kg（最大 80 mg）', ['艾司洛尔', '拉贝洛尔']],
  ['利多卡因 4.5 mg/kg（加肾上腺素 7 mg/kg）', ['利多卡因', '利多卡因']],
  ['氯胺酮 0.5 mg/kg；鼻喷 1 mg/kg', ['氯胺酮', '氯胺酮 鼻内']],
  ['- 肾上腺素静脉 0.01 mg/kg\n- 气管内 0.1 mg/kg', ['肾上腺素 iv', '按体重给药 气管内']],
  ['半胱氨酸（静脉）：\n1. 第一袋：150 mg/kg', ['半胱氨酸']],
  [`**肾上腺素**\n${table('人群 | 剂量', '按体重 | 0.01 mg/kg')}`, ['肾上腺素']],
  ['纳洛酮不常规使用，如需 0.1 mg/kg', ['纳洛酮']],
  ['血培养、抗生素、30 mL/kg 晶体液', ['晶体液']],
  ['熊去氧胆酸 15 mg/kg/d，分 2 次，联合泼尼松龙', ['熊去氧胆酸']],
  ['退热：15 mg/kg（对乙酰氨基酚）', ['对乙酰氨基酚']],
  ['15 mg/kg 对乙酰氨基酚，10 mg/kg 布洛芬', ['对乙酰氨基酚', '布洛芬']],
  ['对乙酰氨基酚 15 mg/kg，10 mg/kg 布洛芬', ['对乙酰氨基酚', '布洛芬']],
  ['15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素', ['对乙酰氨基酚', '按体重给药']],
  ['泼尼松龙 2 mg/kg；IVIG 2 g/kg；胰高血糖素 30 μg/kg', ['泼尼松龙', 'IVIG', '胰高血糖素']],
  ['0.2 mg/kg 咪达唑仑，无效 0.1 mg/kg', ['咪达唑仑', '咪达唑仑']],
  ['铁剂 3 mg/kg（同服维生素 C）', ['按体重给药']],
  ['利多卡因 1 mg/kg，加肾上腺素 0.01 mg/kg', ['利多卡因', '肾上腺素']],
  ['咪达唑仑 0.1 mg/kg；地西泮静脉给 0.1 mg/kg；琥珀胆碱按总体重 1 mg/kg', ['咪达唑仑', '地西泮', '琥珀胆碱']],
  ['半胱氨酸 150 mg/kg 溶于 5% GS 200 mL，继以 50 mg/kg', ['半胱氨酸']],
  ['半胱氨酸 150 mg/kg + 5% GS 200 mL → 50 mg/kg + 10% GS 2 mL/kg', ['半胱氨酸', '按体重给药', 'GS']],
  ['地塞米松 40 mg；抗 D 50 μg/kg；维生素 B6 70 mg/kg', ['按体重给药', '维生素 B6']],
  ['腺苷 0.1 mg/kg 快推（上限 12 mg），无效 0.2 mg/kg', ['腺苷 iv', '腺苷']],
  ['左乙拉西坦：对血压影响小于苯巴比妥，40 mg/kg', ['左乙拉西坦']],
  ['布洛芬优于对乙酰氨基酚，10 mg/kg；咪达唑仑比静推地西泮快，0.2 mg/kg', ['布洛芬', '咪达唑仑']],
  ['从咪达唑仑 0.1 mg/kg 换到丙泊酚 1 mg/kg', ['咪达唑仑', '丙泊酚']],
  ['氯胺酮 + 咪达唑仑：1 mg/kg + 0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮 + 咪达唑仑：1 mg/kg（本例 60 mg）+ 0.05 mg/kg（3 mg）', ['按体重给药', '按体重给药']],
  ['布洛芬或对乙酰氨基酚：15 mg/kg（900 mg），1 g 封顶', ['对乙酰氨基酚']],
  ['新斯的明、阿托品：静推 0.04 mg/kg，每日 1 次；0.02 mg/kg', ['按体重给药', '按体重给药']],
  [
    '布洛芬（美林）或对乙酰氨基酚（泰诺林）：5 mg/kg（最大 0.4 g）或 15 mg/kg（最大 1 g）',
    ['按体重给药', '按体重给药'],
  ],
  ['不用苯妥英，左乙拉西坦：负荷 40 mg/kg，维持 20 mg/kg', ['左乙拉西坦', '左乙拉西坦']],
  ['避免苯妥英、丙戊酸，左乙拉西坦：40 mg/kg，20 mg/kg', ['左乙拉西坦', '左乙拉西坦']],
  ['地西泮或咪达唑仑无效：苯巴比妥 20 mg/kg，10 mg/kg', ['苯巴比妥', '苯巴比妥']],
  ['尿量减少，呋塞米：1 mg/kg，2 mg/kg', ['呋塞米', '呋塞米']],
  ['布洛芬或对乙酰氨基酚：每次 15 mg/kg，最大 3 g/日、1 g/次', ['对乙酰氨基酚']],
  ['头孢曲松 + 甲硝唑：每日 50 mg/kg + 每次 7.5 mg/kg', ['按体重给药', '按体重给药']],
  ['丙泊酚、芬太尼：2 mg/kg，随后 2 μg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮与咪达唑仑：1 mg/kg 与 0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['哌拉西林/他唑巴坦与万古霉素：100 mg/kg、15 mg/kg', ['按体重给药', '按体重给药']],
  ['阿托品/肾上腺素：0.02 mg/kg、0.01 mg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮 & 咪达唑仑：1 mg/kg 加 0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮或者咪达唑仑：1 mg/kg 或者 0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['丙泊酚复合芬太尼：2 mg/kg，2 μg/kg', ['按体重给药', '按体重给药']],
  ['IVIG 与甲泼尼龙：2 g/kg、2 mg/kg', ['按体重给药', '按体重给药']],
  ['拮抗肌松：新斯的明与阿托品，0.04 mg/kg，0.02 mg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮、咪达唑仑：1 mg/kg；监测呼吸；0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['氯胺酮、咪达唑仑：1 mg/kg（氯胺酮），0.05 mg/kg（咪达唑仑）', ['氯胺酮', '咪达唑仑']],
  ['氯胺酮、咪达唑仑：1 mg/kg 氯胺酮 + 0.05 mg/kg 咪达唑仑', ['氯胺酮', '咪达唑仑']],
  ['20 mg/kg 苯巴比妥，左乙拉西坦 40 mg/kg，60 mg/kg', ['苯巴比妥', '左乙拉西坦', '左乙拉西坦']],
  ['大环内酯类（阿奇霉素）：10 mg/kg，5 mg/kg', ['大环内酯类（阿奇霉素）', '大环内酯类（阿奇霉素）']],
  ['沙丁胺醇吸入后，甲泼尼龙 2 mg/kg，1 mg/kg', ['甲泼尼龙', '甲泼尼龙']],
  ['孕妇禁用布洛芬 → 对乙酰氨基酚 15 mg/kg', ['对乙酰氨基酚']],
  ['咪达唑仑和氯胺酮联用时，前者 0.05 mg/kg，后者 1 mg/kg', ['按体重给药', '按体重给药']],
  ['地西泮用于惊厥或躁动，前者 0.3 mg/kg，后者 0.1 mg/kg', ['地西泮', '地西泮']],
  ['左乙拉西坦 10 mg/kg → 每周加 10 mg/kg', ['左乙拉西坦', '左乙拉西坦']],
  ['布洛芬、阿司匹林禁用，苯巴比妥 20 mg/kg，10 mg/kg', ['苯巴比妥', '苯巴比妥']],
  ['一线：地西泮、咪达唑仑；二线：左乙拉西坦 40 mg/kg，20 mg/kg', ['左乙拉西坦', '左乙拉西坦']],
  ['先静推氯胺酮，再咪达唑仑：1 mg/kg，0.05 mg/kg', ['按体重给药', '按体重给药']],
  ['在布洛芬基础上，苯巴比妥：20 mg/kg，10 mg/kg', ['苯巴比妥', '苯巴比妥']],
  ['阿司匹林慎用，布洛芬：5 mg/kg，10 mg/kg', ['布洛芬', '布洛芬']],
  ['呋塞米/速尿：1 mg/kg，2 mg/kg', ['呋塞米/速尿', '呋塞米/速尿']],
  ['阿莫西林/克拉维酸：45 mg/kg/d，90 mg/kg/d', ['阿莫西林/克拉维酸', '阿莫西林/克拉维酸']],
  ['凝血酶原复合物：25 U/kg，50 U/kg', ['凝血酶原复合物', '凝血酶原复合物']],
  ['布洛芬（10 mg/kg）退热优于对乙酰氨基酚（15 mg/kg）', ['布洛芬', '对乙酰氨基酚']],
  ['依诺肝素：CTPA 确诊后，1 mg/kg；舒更葡糖钠：逆转罗库溴铵，2 mg/kg', ['依诺肝素', '舒更葡糖钠']],
  ['甲硝唑 15 mg/kg，忌酒精；维持 7.5 mg/kg；泼尼松龙：酒精性肝炎 1 mg/kg', ['甲硝唑', '甲硝唑', '泼尼松龙']],
  ['利多卡因：碘伏消毒后，4 mg/kg', ['利多卡因']],
  ['甲氨蝶呤解救：亚叶酸钙 1 mg/kg；维生素B12 10 μg/kg', ['亚叶酸钙', '维生素B12']],
  ['布洛芬（美林）10 mg/kg；速尿 1 mg/kg；两性霉素 B 1 mg/kg', ['布洛芬（美林）', '速尿', '两性霉素 B']],
  [table('通用名 | 商品名 | 剂量', '布洛芬 | 美林 | 10 mg/kg'), ['布洛芬']],
  ['对乙酰氨基酚 15 mg/kg 或布洛芬（6 个月以上）10 mg/kg，可达龙 5 mg/kg', ['对乙酰氨基酚', '布洛芬', '可达龙']],
  [
    '咪达唑仑 0.3 mg/kg 肌注 或 地西泮 0.3 mg/kg 静推；咪达唑仑静推 0.15 mg/kg',
    ['咪达唑仑 肌注', '地西泮', '咪达唑仑 iv'],
  ],
  ['咪达唑仑 0.2 mg/kg 肌注或地西泮 0.3 mg/kg；地西泮灌肠 0.5 mg/kg', ['咪达唑仑', '地西泮', '地西泮 直肠']],
])('a calculated dose shows the name of its drug, or no name if the drug is unclear: %j', (answer, drugs) => {
  // Every answer is read for an adult of 60 kg and 40 years. The length of the list therefore also
  // checks how many doses remain for such a patient, as with "西地兰 0.4 mg；饱和量：0.02 mg/kg", which
  // must give none.
  expect(weightDoses(answer, 60, 40).map(note => note.drug)).toEqual(drugs);
});

// An empty string means that the name stands alone. A route is shown only if the answer gives the
// drug by more than one: 静注, 骨髓腔 and 静滴 in one answer count as the same route, so none of those
// three doses shows it. Equal doses by two routes become one note, "肌注、鼻内". Routes that are
// forbidden, or mentioned in a remark about speed or breathing, must not replace the route of the
// dose. The words 气管导管内, ETT and ET are all shown as 气管内.
it.each([
  ['新生儿：肾上腺素静注 0.01–0.03 mg/kg，气管内 0.05–0.1 mg/kg', ['iv', '气管内']],
  ['### 肾上腺素\n- 静脉/骨髓腔：0.01 mg/kg（0.1 mL/kg）\n- 气管导管内：0.1 mg/kg', ['iv', 'iv', '气管内']],
  [table('药物 | 剂量 | 途径', '肾上腺素 | 0.01 mg/kg | 静脉 |\n| | 0.1 mg/kg | 气管内'), ['iv', '气管内']],
  ['肾上腺素 0.01 mg/kg 或气管内 0.1 mg/kg', ['', '气管内']],
  ['肾上腺素 0.01 mg/kg，气管内（1:1000，0.1 mg/kg）', ['', '气管内']],
  ['肾上腺素 0.01 mg/kg 静注或 0.1 mg/kg 气管内', ['iv', '气管内']],
  ['肾上腺素静注 0.01 mg/kg；无静脉通路时经气管插管 0.1 mg/kg', ['iv', '气管内']],
  ['肾上腺素肌注 0.2 mg/kg；鼻腔给药 0.4 mg/kg', ['肌注', '鼻内']],
  ...[', ', ' / ', ' → ', '+'].map((between): [string, string[]] => [
    `肾上腺素 0.01 mg/kg IV/IO${between}0.1 mg/kg ETT`,
    ['iv', '气管内'],
  ]),
  ['肾上腺素静注 0.01 mg/kg；骨髓腔 0.02 mg/kg；静滴 0.1 μg/kg/min', ['', '', '']],
  ['肾上腺素 0.01 mg/kg（最大 0.3 mg），大腿外侧肌注；无效时 0.1 μg/kg/min', ['肌注', '']],
  ['肾上腺素：肌注 0.2 mg/kg，鼻内 0.2 mg/kg', ['肌注、鼻内']],
  ['肾上腺素肌注和鼻内 0.2 mg/kg；静注 0.1 mg/kg，随后 0.3 mg/kg', ['肌注、鼻内', 'iv', 'iv']],
  ['深静脉血栓：肾上腺素 1 mg/kg 皮下；预防 0.5 mg/kg', ['皮下', '']],
  ['肾上腺素静注 0.01 mg/kg 或气管内 0.1 mg/kg', ['iv', '气管内']],
  ['肾上腺素 0.2 mg/kg 肌注或鼻内；0.1 mg/kg 静注或气管内 0.3 mg/kg', ['肌注、鼻内', 'iv', '气管内']],
  ...['不推荐皮下或肌内注射', '不可肌注', '不能肌注', '肌注禁用', '监测 ETCO₂'].map((remark): [string, string[]] => [
    `肾上腺素 0.01 mg/kg 静推，${remark}；ET 0.1 mg/kg`,
    ['iv', '气管内'],
  ]),
  ...['静推注意呼吸', '避免快速静推', '不宜静推过快'].map((remark): [string, string[]] => [
    `肾上腺素 0.01 mg/kg，${remark}；ETT 0.1 mg/kg`,
    ['iv', '气管内'],
  ]),
  ['肌注或鼻内肾上腺素 0.2 mg/kg；静注 0.1 mg/kg', ['肌注、鼻内', 'iv']],
  ['肾上腺素 0.2 mg/kg 肌注，不能口服者 0.1 mg/kg 静推', ['肌注', 'iv']],
  // A dose keeps the route that is named before it, even if another route follows.
  ['肾上腺素静注 0.01 mg/kg；气管内 0.1 mg/kg，效果不如静脉', ['iv', '气管内']],
  ['肾上腺素静注 0.01 mg/kg，无静脉通路时肌注；鼻内 0.1 mg/kg', ['iv', '鼻内']],
  ['肾上腺素静注 0.01 mg/kg；无静脉者 0.2 mg/kg，肌注', ['iv', '肌注']],
  ['肾上腺素静注 0.01 mg/kg；口服困难：肾上腺素 0.2 mg/kg，肌注', ['iv', '肌注']],
  ['气管内肾上腺素（0.1 mg/kg）不如静脉（0.01 mg/kg）', ['气管内', 'iv']],
  ['肾上腺素\n- 静脉：0.01 mg/kg\n- 气管内\n  - 0.1 mg/kg，有静脉后改静脉', ['iv', '气管内']],
  ['肾上腺素 0.2 mg/kg 肌注，必要时静滴；静注 0.01 mg/kg', ['肌注', 'iv']],
])('a calculated dose shows its route if the drug is given by several routes: %j', (answer, routes) => {
  // These answers are all about 肾上腺素, so only the route differs. The trim removes the space that
  // is left behind the name if no route is expected. The weight and the age are those of a
  // newborn, so doses for 新生儿 count as well.
  expect(weightDoses(answer, 3, 0.03).map(note => note.drug)).toEqual(routes.map(route => `肾上腺素 ${route}`.trim()));
});

// Each answer is followed by any number of patients, written as weight, age and expected totals.
// "3～6 个月，每次 7 mg/kg" gives a patient of 4 months 7 × 6 = 42 mg, but a patient of 2 months
// nothing. Limits in grams are compared with the weight in kilograms: 1.1 kg is below 1200 g, so
// 18 × 1.1 = 19.8 mg. Two conditions, such as "4 岁以上、<50 kg", must both hold. Words for the rest,
// such as 否则 or 其余小儿, give no dose even to a patient outside the group named first.
it.each<[answer: string, ...patients: [weight: number, age: number, totals: string[]][]]>([
  ['依诺肝素 1 mg/kg q12h\n- ≥75 岁：调整为 0.75 mg/kg', [60, 80, ['45 mg']], [60, 70, ['60 mg']]],
  [
    '布洛芬：3～6 个月，每次 7 mg/kg；6～24 个月，每次 10 mg/kg',
    [5, 2 / 12, []],
    [6, 4 / 12, ['42 mg']],
    [9, 9 / 12, ['90 mg']],
  ],
  ['布洛芬 10 mg/kg，巩固 1～3 个月', [9, 9 / 12, ['90 mg']]],
  ['布洛芬：6 个月以上的婴儿和儿童 5–10 mg/kg', [6, 4 / 12, []], [9, 9 / 12, ['45–90 mg']], [16, 4, ['80–160 mg']]],
  ['苯巴比妥：<10 岁起始 15 mg/kg；≥10 岁起始 10 mg/kg', [20, 6, ['300 mg']], [30, 10, ['300 mg']]],
  ['肾上腺素 0.01 mg/kg 静推；儿童改为气管内给药 0.1 mg/kg', [16, 4, ['1.6 mg']], [60, 40, ['0.6 mg']]],
  ['地高辛维持量老年人减半；一般 5 μg/kg/d', [60, 78, []], [60, 40, ['300 μg/d']]],
  ['右美托咪定滴鼻（儿童镇静）：2 μg/kg', [20, 6, ['40 μg']], [60, 40, []]],
  ['拉考沙胺：4 岁以上、<50 kg：2 mg/kg/d', [8, 0.7, []], [20, 6, ['40 mg/d']]],
  ['氨苄西林：<7 天 50 mg/kg；1 月–1 岁 40 mg/kg', [3, 0.01, ['150 mg']], [8, 0.7, ['320 mg']]],
  [
    '万古霉素：<1200 g 18 mg/kg；1200–2000 g 15 mg/kg；>2000 g 10 mg/kg',
    [1.1, 0.01, ['19.8 mg']],
    [1.6, 0.01, ['24 mg']],
    [3, 0.01, ['30 mg']],
    [20, 6, []],
  ],
  ['早发型（≤7 天）：氨苄西林 100 mg/kg', [3, 0.005, ['300 mg']], [12, 2, []]],
  ['布洛芬：一般 10 mg/kg；10 月龄患儿 5 mg/kg', [9, 300 / 365, ['45 mg']], [9, 0.5, ['90 mg']]],
  ['晚发型（>7 天）：苯唑西林 50 mg/kg', [3, 0.005, []], [4, 0.05, ['200 mg']]],
  ['茶碱 5 mg/kg（成人），癫痫禁用', [20, 6, []], [60, 40, ['300 mg']]],
  ['甲药：<15 kg 10 mg/kg；否则 7 mg/kg', [10, 1, ['100 mg']], [20, 6, []]],
  ['甲药：<15 kg 10 mg/kg；其余小儿 7 mg/kg', [20, 6, []]],
  ['甲药：≤15 kg 10 mg/kg；超过者 7 mg/kg', [20, 6, []]],
  ['甲药：10 kg+ 10 mg/kg；≦5 kg 5 mg/kg；﹥5 kg 7 mg/kg', [4, 0.2, ['20 mg']], [8, 0.7, ['56 mg']]],
  [
    '| 体重（kg） | 剂量 |\n|---|---|\n| 大于25 | 7 mg/kg |\n| 小于等于25 | 9 mg/kg |',
    [20, 6, ['180 mg']],
    [30, 10, ['210 mg']],
  ],
])("the dose check calculates the dose that fits the patient's age and weight: %j", (answer, ...patients) => {
  // The destructuring skips weight and age and keeps the expected totals. Both sides follow the
  // order in which the case lists its patients.
  expect(patients.map(([weight, age]) => totals(answer, weight, age))).toEqual(patients.map(([, , own]) => own));
});

describe('doses that may belong to either of two drugs', () => {
  // Names two drugs and then two doses without saying which belongs to which. The cases append one
  // line to it, so any change in the totals comes from that line.
  const answer = '布洛芬、对乙酰氨基酚：10 mg/kg、15 mg/kg';

  // Since either drug may be meant, a ban or a reduction of one of them has to stop both doses:
  // halving 布洛芬 for old people leaves the elder with nothing. Another name for the same drug
  // counts too, as 扑热息痛 does for 对乙酰氨基酚. A ban on 阿司匹林, which is neither of the two, leaves the
  // child 10 × 16 = 160 mg and 15 × 16 = 240 mg.
  testPatients('if it is unclear to which of two drugs a dose belongs, a restriction of either drug counts', [
    [`${answer}\n老年人布洛芬减半`, { child: ['160 mg', '240 mg'], elder: [] }],
    [`${answer}\n儿童禁用扑热息痛`, { child: [], adult: ['600 mg', '900 mg'] }],
    [`${answer}\n对乙酰氨基酚分 3 次`, { child: ['160 mg'] }],
    [`${answer}\n儿童禁用阿司匹林`, { child: ['160 mg', '240 mg'] }],
  ]);

  it('a dose that may belong to either of two drugs gets a warning only if the dose is too high for both drugs', () => {
    // For 80 kg the doses are 800 mg and 1200 mg. Only the second is above the usual limit of both
    // drugs, so only this one is replaced by a limit, with the remark that no clinician has
    // confirmed it.
    expect(texts(answer, 80, 40)).toEqual([
      '按体重给药 10 mg/kg × 80 kg = 800 mg',
      '按体重给药 15 mg/kg × 80 kg = 1200 mg，超过上限，按上限 1 g（成人常用上限，未经临床医师确认）',
    ]);
    // 20 × 80 = 1600 mg is far above the 10 mg that other cases here expect as the usual limit of
    // 地西泮. Yet no warning appears, because the dose may belong to 苯巴比妥, for which it isn't too
    // high.
    expect(texts('地西泮、苯巴比妥：0.2 mg/kg、20 mg/kg', 80, 40)[1]).toBe('按体重给药 20 mg/kg × 80 kg = 1600 mg');
  });
});

it('the dose check warns about a dose above the limit, but not about a dose exactly at the limit', () => {
  // 0.9 × 100 gives exactly 90 mg and stays at "info", while 0.9 × 101 = 90.9 mg is a "warn". The
  // level is what distinguishes the two here, not the text.
  expect([100, 101].map(weight => weightDoses('0.9 mg/kg，最大 90 mg', weight)[0]!.level)).toEqual(['info', 'warn']);
});

// Words for people apply to the doses after them until other people are named or their section
// ends. "儿童：首剂 10 mg/kg，以后 5 mg/kg" gives the child 160 mg and 80 mg, and the adult neither. A
// heading or an item of a list covers what stands below it, but a paragraph after the list is for
// everybody again: 多巴胺 2 mg/kg there gives the child 32 mg and the adult 120 mg. Narrower words
// restrict wider ones, so "成人：≤65 岁" leaves out the elder of 70. Weeks of pregnancy aren't read as
// the patient's age.
testPatients('the dose check uses a dose only for the patients who are named before it', [
  ['肾上腺素，成人 0.5 mg，儿童 0.01 mg/kg（最大 0.3 mg）', { child: ['0.16 mg（上限 0.3 mg）'], elder: [] }],
  ['儿童：首剂 10 mg/kg，以后 5 mg/kg', { child: ['160 mg', '80 mg'], adult: [] }],
  ['丙泊酚：成人 2 mg/kg；儿童 3 mg/kg', { child: ['48 mg'], adult: ['120 mg'] }],
  ['地西泮：儿童慎用，必要时 0.2–0.3 mg/kg', { child: ['3.2–4.8 mg'], adult: [] }],
  ['成人不推荐，儿童 3 mg/kg', { child: ['48 mg'], adult: [] }],
  ['成人：≤65 岁 2 mg/kg', { child: [], adult: ['120 mg'], elder: [] }],
  ['新生儿禁用头孢曲松，改头孢噻肟 50 mg/kg', { newborn: ['200 mg'], child: [] }],
  ['头孢曲松：新生儿禁用；其他 50 mg/kg', { newborn: [], adult: [] }],
  ['15 kg ≤ 体重 < 40 kg：1 mg/kg', { newborn: [], child: ['16 mg'], adult: [] }],
  ['儿童（<2 岁慎用）：1 mg/kg', { child: ['16 mg'], adult: [] }],
  ['**儿童：甲药 1 mg/kg**\n- 维持 2 mg/kg', { child: ['16 mg', '32 mg'], adult: [] }],
  ['## 儿童心脏骤停用药\n- 1 mg/kg', { child: ['16 mg'], adult: [] }],
  ['<20 kg 3 mg/kg，≥20 kg 2 mg/kg', { child: ['48 mg'], adult: ['120 mg'] }],
  ['成人及 6～12 岁儿童 1 mg/kg', { child: [], adult: ['60 mg'] }],
  ['妊娠 28 周，茶碱 5 mg/kg', { adult: ['300 mg'] }],
  ['该孕妇（28 周）：茶碱 5 mg/kg', { adult: ['300 mg'] }],
  ['患者 × 60 kg，体重 60 kg，服药 3 个月内 1 mg/kg', { child: ['16 mg'], adult: ['60 mg'] }],
  ['## 儿童\n首选\n- 1 mg/kg\n## 成人\n- 2 mg/kg\n# 其他\n3 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  ['1. **儿童**\n- 1 mg/kg\n2. 成人：\n   - 2 mg/kg\n\n另予 3 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  ['儿童：\n1 mg/kg', { child: ['16 mg'], adult: [] }],
  ['1. 儿童\n   - 1 mg/kg\n2. 成人\n   - 2 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  ['儿童用量\n1 mg/kg\n\n成人用量\n2 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  [`儿童患者\n\n${table('药物 | 剂量', '布洛芬 | 1 mg/kg')}`, { child: ['16 mg'], adult: [] }],
  ['注意：以下剂量仅适用于成人\n- 2 mg/kg', { child: [], adult: ['120 mg'] }],
  ['1. 儿童肺炎\n茶碱 1 mg/kg\n2. 成人\n茶碱 2 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  ['1. 儿童：\n   茶碱 1 mg/kg\n\n多巴胺 2 mg/kg', { child: ['16 mg', '32 mg'], adult: ['120 mg'] }],
  ['茶碱 1 mg/kg\n儿童慎用多巴胺\n另予 2 mg/kg', { adult: ['60 mg', '120 mg'] }],
  ['以下为成人剂量。\n- 2 mg/kg', { child: [], adult: ['120 mg'] }],
  ['**儿童骨髓炎**\n\n**静脉**\n- 1 mg/kg\n\n**口服**\n- 2 mg/kg', { child: ['16 mg', '32 mg'], adult: [] }],
  ['儿童腹泻\n\n重度脱水：\n- 30 mL/kg\n\n成人霍乱：\n- 50 mL/kg', { child: ['480 mL'], adult: ['3000 mL'] }],
  ['【儿童用药】\n6 个月以上：1 mg/kg', { newborn: [], child: ['16 mg'], adult: [] }],
  ['儿童 1 mg/kg，12 岁以上 2 mg/kg', { child: ['16 mg'], adult: ['120 mg'] }],
  ['- 成人：0.5 mg\n- 6 岁以下：0.15 mg\n- 或按 0.01 mg/kg 计算', { child: [], adult: [] }],
  [table('药物 | 成人 | 儿童', '布洛芬 | 0.4 g | 10 mg/kg'), { child: ['160 mg'], adult: [] }],
  [table('人群 | 剂量', '儿童 | 10 mg/kg |\n| 成人 | 5 mg/kg'), { child: ['160 mg'], adult: ['300 mg'] }],
  [
    table('项目 | 成人 | 儿童', '首剂 | 0.3 g | 5 mg/kg |\n| 最大 | 2 g/d | 15 mg/kg/d'),
    { child: ['80 mg'], adult: [] },
  ],
  [
    table('年龄 | 药物 | 剂量', '<1 岁 | 甲药 | 1 mg/kg |\n| | 乙药 | 2 mg/kg'),
    { infant: ['8 mg', '16 mg'], adult: [] },
  ],
]);

// Everyday words must choose the same patients as the usual terms: 男孩 and 小儿 for children, 大人 for
// adults, 母亲 in a case about newborns for the adult. In the 万古霉素 case the adult and the elder both
// get 1200 mg, but from different doses: 20 × 60 and 15 × 80. "新生儿期以后" begins with the word for
// newborns and still means those who are older, so the newborn gets nothing.
testPatients('the dose check knows for which patients a dose is, whatever word the answer uses for them', [
  ['新生儿复苏：肾上腺素 0.01 mg/kg；生理盐水 10 mL/kg', { newborn: ['0.04 mg', '40 mL'], adult: [] }],
  ['老年房颤患者抗凝首选 DOAC。\n桥接用依诺肝素 1 mg/kg', { child: [], elder: ['80 mg'] }],
  ['茶碱 0.5 mg/kg/h，老年人、心衰者 0.3 mg/kg/h', { adult: ['30 mg/h'], elder: ['24 mg/h'] }],
  ['普罗帕酮 1 mg/kg；心脏病、老年人改用胺碘酮 5 mg/kg', { adult: ['60 mg'], elder: ['400 mg'] }],
  ['万古霉素：老年 15 mg/kg；年轻人 20 mg/kg', { adult: ['1200 mg'], elder: ['1200 mg'] }],
  ['泼尼松：男孩 2 mg/kg，大人 1 mg/kg', { newborn: [], child: ['32 mg'], adult: ['60 mg'] }],
  ['新生儿期以后：万古霉素 15 mg/kg', { newborn: [] }],
  ['> 小儿\n> - 腺苷 0.1 mg/kg\n\n> 成人\n> - 胺碘酮 5 mg/kg', { child: ['1.6 mg'], adult: ['300 mg'] }],
  ['加巴喷丁 5 岁起 25 mg/kg，12 岁后 900 mg', { teen: [] }],
  ['齐多夫定：新生儿 4 mg/kg；母亲产程中 2 mg/kg', { newborn: ['16 mg'], adult: [] }],
]);

describe('ages and lengths of time', () => {
  // Without a unit on purpose: the head of the column has to say whether these numbers are months,
  // as in 年龄（月） and 月龄.
  const ages = ['3–6', '6–12', '>12'];
  // The dose of a row is its position, starting at 1 mg/kg, so a total reveals which row was used.
  // For the infant of 8 kg, 16 mg means the second row. The join closes and opens the rows, since
  // table adds only the outermost pipes.
  const rowsOf = (head: string, groups: string[]) =>
    table(`${head} | 剂量`, groups.map((group, index) => `${group} | 甲药每次 ${index + 1} mg/kg`).join(' |\n| '));
  // The infant is 8 months old and fits only 6–12 months, the second row: 2 × 8 = 16 mg. If the
  // months were read as a length of time, the other patients would get doses as well.
  const forInfant = { newborn: [], infant: ['16 mg'], child: [], adult: [] };
  // The counterpart, for months that say how long a treatment lasts: nobody is excluded, and each
  // patient gets 1 mg/kg.
  const forEverybody = { newborn: ['4 mg'], infant: ['8 mg'], adult: ['60 mg'] };
  // The same words mean an age below 年龄 or 适用人群 and a length of time below 用药时间 or after 疗程. Bare
  // numbers take their unit from the head: ">12" below 年龄（月） means months, so the child gets 3 ×
  // 16 = 48 mg, while "1–6" below 年龄 means years. In "0–7 天" and "8–28 天", the newborn of about 11
  // days falls into the second row, 2 × 4 = 8 mg. Numbers below 体重剂量（mg/kg） are doses, not ages.
  // Months also stay an age if 者 or 用 follows them, or if they are a heading of their own.
  testPatients(
    'the dose check reads "3–6 个月" (months) as an age or as a length of time, depending on the words around it',
    [
      [rowsOf('年龄', ['3–6 月', '6–12 月']), forInfant],
      [rowsOf('适用人群', ['3～6 个月', '6～12 个月']), forInfant],
      [rowsOf('年龄/体重', ['3–6 月', '6–12 月']), forInfant],
      [rowsOf('患者年龄（体重）', ['3–6 月', '6–12 月']), forInfant],
      [rowsOf('年龄（月）', ages), { ...forInfant, child: ['48 mg'], adult: ['180 mg'] }],
      [rowsOf('月龄', ages), { ...forInfant, child: ['48 mg'], adult: ['180 mg'] }],
      [rowsOf('年龄', ['<1', '1–6', '7 以上']), { infant: ['8 mg'], child: ['32 mg'], adult: ['180 mg'] }],
      [rowsOf('年龄', ['0–7 天', '8–28 天']), { newborn: ['8 mg'], infant: [], adult: [] }],
      [rowsOf('体重/kg', ['<10', '10–20', '≥20']), { infant: ['8 mg'], child: ['32 mg'], adult: ['180 mg'] }],
      [table('剂量 | 年龄（月）', '1 mg/kg | 3–6 |\n| 2 mg/kg | 6–12'), forInfant],
      [table('药物 | 3–6 月 | 6–12 月', '甲药 | 每次 1 mg/kg | 每次 2 mg/kg'), forInfant],
      ['## 3～6 个月\n- 甲药每次 1 mg/kg\n## 2. 6～12 个月\n- 甲药每次 2 mg/kg', forInfant],
      ['甲药\n- 3–6 个月：每次 1 mg/kg\n- 6–12 个月：每次 2 mg/kg', forInfant],
      ['甲药：3–6 个月者 1 mg/kg，6–12 个月用 2 mg/kg', forInfant],
      ['甲药 2 mg/kg\n- 人群：6–12 个月', forInfant],
      ['1. 6–12 个月：甲药 2 mg/kg\n2. 2–17 岁（<50 kg）：甲药 3 mg/kg', { ...forInfant, child: ['48 mg'] }],
      ['甲药：6–12月龄 2 mg/kg（适用人群：6–12 个月）', forInfant],
      [rowsOf('体重剂量（mg/kg）', ['3–6']), forEverybody],
      [rowsOf('用药时间', ['3–6 个月']), forEverybody],
      ['甲药 1 mg/kg；5 天；3–6 个月。疗程 3–6 个月', forEverybody],
      ['甲药 1 mg/kg；体重 >100 kg 按 100 kg 计', forEverybody],
      ['甲药\n- 强化期 2 个月：每次 1 mg/kg', forEverybody],
    ],
  );
});

describe('limits between groups', () => {
  // The child lies exactly on the lower limit, 16 kg and 4 years, and the teen on the upper one,
  // 45 kg and 14 years. The lower group gets 2 mg/kg, the middle 3 and the upper 1. So 32 mg for
  // the child and 135 mg for the teen show that both limits belong to the group below them; the
  // wrong side would give 48 mg and 45 mg.
  const byThree = { infant: ['16 mg'], child: ['32 mg'], teen: ['135 mg'], adult: ['60 mg'] };
  // Whether a limit is included depends on words such as 及, 含 and 不含: "16 kg 以上至 46 kg（不含）" still
  // covers the teen of 45 kg. If two groups share the border "16 kg 以下" and "达到 16 kg 后", the
  // child of exactly 16 kg gets the second dose, 1 × 16 = 16 mg. Ranges in interval brackets or
  // with 介于 … 之间 give no dose, not even to patients who are clearly inside them. A half dose gives
  // no total either, so the child gets nothing from "12 岁以下减半".
  testPatients('the dose check finds the right dose for a patient whose age or weight is exactly at a limit', [
    ['甲药：小于等于 16 kg 2 mg/kg；>16 且 ≤45 kg 3 mg/kg；大于 45 kg 1 mg/kg', byThree],
    ['甲药：4 岁及以下 2 mg/kg；4<年龄≤14 岁 3 mg/kg；14 岁以上 1 mg/kg', byThree],
    ['甲药：4 岁（含）以下 2 mg/kg；4 岁以上，15 岁以下 3 mg/kg；大于或等于 15 岁 1 mg/kg', byThree],
    ['甲药：16 kg 以下（含 16 kg）2 mg/kg；16 kg 以上至 46 kg（不含）3 mg/kg；不低于 46 kg 1 mg/kg', byThree],
    [table('年龄（岁） | 剂量', '≤4 | 甲药 2 mg/kg |\n| >4，≤14 | 甲药 3 mg/kg |\n| >14 | 甲药 1 mg/kg'), byThree],
    ['甲药 3 mg/kg，体重不超过 16 kg 者 2 mg/kg', { infant: ['16 mg'], child: ['32 mg'], teen: ['135 mg'] }],
    ['甲药 3 mg/kg，用于 2 岁以上，12 岁以下减半', { infant: [], child: [], teen: ['135 mg'] }],
    // Words for people that aren't understood may mean anybody.
    ['甲药：16 kg 以下 2 mg/kg，达到 16 kg 后 1 mg/kg', { infant: ['16 mg'], child: ['16 mg'], adult: ['60 mg'] }],
    ['甲药：体重 [8, 16) kg 2 mg/kg；介于 16 kg 与 45 kg 之间 1 mg/kg', { infant: [], child: [], adult: [] }],
  ]);
});

describe('doses for children beside those for adults', () => {
  // Only the child gets 5 × 16 = 80 mg. The teen, the adult and the elder are also older than the
  // lower limits in these answers, so the empty lists are what the rule is about.
  const forChild = { child: ['80 mg'], teen: [], adult: [], elder: [] };
  // A lower limit such as ">2 岁" has no upper end, so by its words it would include adults. It
  // stops doing so if the answer gives adults something of their own, even a fixed "40 mg" in
  // another column or a mere "成人另见说明书". Without that, "呋塞米：>2 岁 5 mg/kg" reaches everybody above 2
  // years, 300 mg for the adult. The adult dose may stand before or after the one for children.
  // 未成年人 (minors) contains the word 成年人 but must not count as a mention of adults.
  testPatients("the dose check never uses a children's dose for an adult if the answer has a dose for adults", [
    ['呋塞米：成人 40 mg；>2 岁 5 mg/kg', forChild],
    ['- 成年人：40 mg\n- 1 岁以上：5 mg/kg', forChild],
    ['**成人**\n- 40 mg\n\n**≥1 月**\n- 5 mg/kg', forChild],
    ['*成人*\n- 40 mg\n\n*≥1 月*\n- 5 mg/kg', forChild],
    [table('药物 | 用法', '苯妥英 | 成人 0.1 g；口服 ≥6 月 5 mg/kg'), forChild],
    [table('药物 | 途径 | 剂量 | 备注', '苯妥英 | 口服 ≥6 月 | 5 mg/kg | 成人 0.1 g'), { newborn: [], ...forChild }],
    [table('药物 | 成人 | >3 月', '苯妥英 | 0.1 g | 5 mg/kg'), forChild],
    ['≥12 岁：0.2 g；≥6 月：5 mg/kg', forChild],
    ['呋塞米（≥1 月）5 mg/kg，成人 40 mg', forChild],
    ['多巴胺：成人 2 mg/kg；≥1 月 5 mg/kg', { child: ['80 mg'], teen: [], adult: ['120 mg'] }],
    ['茶碱 5 mg/kg；≥6 岁 3 mg/kg。\n\n成人另见说明书', { child: ['80 mg'], adult: [] }],
    ['呋塞米：>2 岁 5 mg/kg', { child: ['80 mg'], teen: ['225 mg'], adult: ['300 mg'] }],
    ['成人及 2 岁以上儿童：茶碱 5 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ['未成年人慎用。茶碱：>2 岁 5 mg/kg', { adult: ['300 mg'] }],
  ]);
});

describe('groups that overlap', () => {
  // The two doses differ in number and in period, so the total shows which one was used: 5 × 60 =
  // 300 mg for the adult and 3 × 80 = 240 mg/d for the elder. The elder is an adult too and must
  // not get both.
  const adults = { adult: ['300 mg'], elder: ['240 mg/d'] };
  // The narrower group wins whether it stands first or last, in a list, a sentence or the columns
  // of a table. The newborn gets 31 × 4 = 124 mg and not also the doses for 婴儿 or 儿童. The wider
  // dose is replaced only if both serve the same purpose. An hourly rate for adults stays beside a
  // single dose for old people, so the elder gets 400 mg and 160 mg/h. A dose with a route of its
  // own, as in "肌注：婴儿 4 mg/kg", is kept beside the other one.
  testPatients(
    'a patient who belongs to two groups, such as adults and old people, gets the dose for the smaller group',
    [
      [
        '新生儿 31 mg/kg；婴儿 7 mg/kg；儿童 5 mg/kg',
        { newborn: ['124 mg'], infant: ['56 mg'], child: ['80 mg'], adult: [] },
      ],
      [table('药物 | 儿童 | 婴儿', '甲药 | 5 mg/kg（最大 30 mg） | 7 mg/kg'), { infant: ['56 mg'] }],
      [table('药物 | ≥65 岁 | 成人', '茶碱 | 3 mg/kg/d | 5 mg/kg'), adults],
      ['茶碱：\n- 成人：5 mg/kg\n- 老年人：3 mg/kg/d', adults],
      ['茶碱：≥65 岁 3 mg/kg/d；成人 0.5 g', { adult: [], elder: ['240 mg/d'] }],
      ['苯巴比妥负荷 20 mg/kg；维持：婴儿 5 mg/kg/d', { infant: ['40 mg/d'], child: ['320 mg'] }],
      [
        table('病种 | 人群 | 剂量', '肺炎 | 儿童 | 甲药 5 mg/kg |\n| 脑膜炎 | 婴儿 | 甲药 7 mg/kg'),
        { infant: ['56 mg'], child: ['80 mg'] },
      ],
      ['甲药\n- 肺炎：婴儿 4 mg/kg；儿童 5 mg/kg', { infant: ['32 mg'], child: ['80 mg'] }],
      ['甲药\n- 老年人：5 mg/kg\n- 成人：2 mg/kg/h', { adult: ['120 mg/h'], elder: ['400 mg', '160 mg/h'] }],
      ['苯巴比妥；维持：婴儿 5 mg/kg；儿童 3 mg/kg', { infant: ['40 mg'], child: ['48 mg'] }],
      ['利福平：儿童 10 mg/kg，<20 kg 儿童 150 mg', { child: [], teen: [] }],
      ['甲药：婴儿 2 mg/kg；肌注：婴儿 4 mg/kg', { infant: ['16 mg', '32 mg'], child: [] }],
      ['- 成人：6 mg/kg\n- 儿童（2–12 岁）：9 mg/kg', { infant: [], child: ['144 mg'], adult: ['360 mg'] }],
    ],
  );
});

// A dose of their own replaces only the matching general dose for children. With 肝素, the child
// gets 75 × 16 = 1200 U instead of the 80 U/kg, but keeps the rate, 18 × 16 = 288 U/h, because the
// part for children names no rate. The own dose may be of another drug: the newborn gets only 吗啡,
// 0.05 × 4 = 0.2 mg, and not the 酮咯酸 above it. A section for adults with a fixed amount doesn't
// take the general dose away from the child.
testPatients(
  'a dose that names no patients is used for everybody, except for children if they have a dose of their own',
  [
    [
      '肝素 80 U/kg，18 U/kg/h\n\n儿童：\n- 肝素 75 U/kg',
      { child: ['288 U/h', '1200 U'], adult: ['4800 U', '1080 U/h'] },
    ],
    ['儿童用量：\n- 依诺肝素 <2 月：1.5 mg/kg；≥2 月：1 mg/kg', { newborn: [], child: ['16 mg'], adult: [] }],
    ['酮咯酸 0.5 mg/kg\n\n新生儿：\n- 吗啡 0.05 mg/kg', { newborn: ['0.2 mg'], child: ['8 mg'] }],
    ['地尔硫䓬 0.25 mg/kg\n\n成人：\n- 维拉帕米 5 mg', { newborn: [], child: ['4 mg'] }],
    ['患儿为新生儿。氨苄西林 50 mg/kg', { newborn: ['200 mg'] }],
    ['茶碱 5 mg/kg。新生儿予多巴胺 1 mg/kg', { newborn: ['4 mg'], child: ['80 mg'] }],
    ['茶碱 5 mg/kg\n多巴胺 1 mg/kg，新生儿禁用', { newborn: ['20 mg'], child: ['80 mg', '16 mg'] }],
  ],
);

// Words after a dose can name its patients, forbid it, replace it or only comment on it. A
// reduction without a new dose gives no total instead of a guessed half, so the elder gets nothing
// after "老年人减半" but 240 mg after "剂量减至 3 mg/kg". A fixed amount such as "成人 0.2 g" ends the
// calculation for adults. "无需调整剂量" and mere monitoring change nothing. Limits are chosen by
// patient as well: with "成人最多 0.5 mg，儿童最多 0.3 mg", the elder's 0.8 mg is compared with 0.5 mg and
// the child's 0.16 mg with 0.3 mg.
testPatients('the dose check reads in the words after a dose which patients may get it', [
  [
    table('药物 | 途径 | 剂量 | 备注', '甲药 | 静脉 | 1 mg/kg | <1 岁禁用 |\n| | 口服 | 2 mg/kg | 同上'),
    { infant: [], child: ['16 mg', '32 mg'] },
  ],
  ['丙泊酚 2 mg/kg\n**<1 岁禁用（心脏停搏）**\n茶碱 5 mg/kg', { infant: [], child: ['32 mg', '80 mg'] }],
  ['**儿童禁用**\n- 可待因 0.5 mg/kg', { child: [], adult: ['30 mg'] }],
  ['阿托品 0.02 mg/kg（<5 岁用琥珀胆碱时，最小 0.1 mg）', { child: ['0.32 mg'], adult: ['1.2 mg'] }],
  ['可待因 0.5 mg/kg，12 岁以下禁用', { child: [], adult: ['30 mg'] }],
  ['茶碱 5 mg/kg，儿童慎用，必要时监测血药浓度', { child: ['80 mg'], adult: ['300 mg'] }],
  ['茶碱 5 mg/kg（<20 kg）', { child: ['80 mg'], adult: [] }],
  ['茶碱 5 mg/kg（儿童）q8h（最大 60 mg）', { child: ['80 mg，超过上限，按上限 60 mg'], adult: [] }],
  ['茶碱 5 mg/kg（儿童，<10 kg）', { infant: ['40 mg'], child: [], adult: [] }],
  ['茶碱 <20 kg 3 mg/kg，其余 2 mg/kg', { child: ['48 mg'] }],
  ['茶碱 5 mg/kg\n适应人群：成人', { child: [], adult: ['300 mg'] }],
  ['布洛芬 5 mg/kg，用于 6 个月以上', { newborn: [], infant: ['40 mg'] }],
  ['青霉素 1 mg/kg 静滴（儿童）', { child: ['16 mg'], adult: [] }],
  ['茶碱 5 mg/kg（儿童剂量），3 mg/kg（成人剂量）', { child: ['80 mg'], adult: ['180 mg'] }],
  ['茶碱 5 mg/kg，老年人调整剂量', { adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg，老年人减半', { adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；14 岁及以下减半。', { child: [], teen: [], adult: ['300 mg'] }],
  ['茶碱 5 mg/kg；老年患者，剂量减半。', { child: ['80 mg'], adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；65 岁以上注意肾功能。老年患者，无需调整剂量', { adult: ['300 mg'], elder: ['400 mg'] }],
  ['茶碱 5 mg/kg。老年患者监测血药浓度，必要时减量', { adult: ['300 mg'], elder: ['400 mg'] }],
  ['茶碱 5 mg/kg；65 岁以上或体弱者，每次 0.1 g', { adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；65 岁以上患者（尤其体弱者），剂量减半', { adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg（成人，肾功能不全者减量）', { child: [], adult: ['300 mg'] }],
  ['茶碱 5 mg/kg；<10 kg、≥65 岁减半', { infant: [], child: ['80 mg'], adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；老年、心衰、肝病 3 mg/kg', { child: ['80 mg'], adult: ['300 mg'], elder: ['240 mg'] }],
  ['茶碱 5 mg/kg；体重 ≥50 kg 或年龄 ≥14 岁者，每次 0.2 g', { child: ['80 mg'], teen: [], adult: [] }],
  ['茶碱 5 mg/kg；12 岁以上，按成人剂量 0.2 g', { child: ['80 mg'], teen: [], adult: [] }],
  ['茶碱 5 mg/kg，12 岁及以下，宜从小剂量开始', { child: [], adult: ['300 mg'] }],
  ['茶碱 5 mg/kg。儿童，剂量同成人', { child: [] }],
  ['茶碱 5 mg/kg。肝病及老年患者，减量', { child: ['80 mg'], adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；老年患者：肾功能减退，应减量', { child: ['80 mg'], adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg；老年患者，剂量减至 3 mg/kg', { adult: ['300 mg'], elder: ['240 mg'] }],
  ['茶碱 5 mg/kg；老年患者监测肾功能，肾功能不全者减量', { adult: ['300 mg'], elder: ['400 mg'] }],
  ['儿童：茶碱 5 mg/kg。老年患者无需调整剂量', { child: ['80 mg'], elder: [] }],
  ['茶碱 5 mg/kg，成人 0.2 g', { child: ['80 mg'], adult: [] }],
  ['茶碱 5 mg/kg，最大 0.6 g，成人 0.4 g', { child: ['80 mg（上限 0.6 g）'], adult: [] }],
  ['茶碱 5 mg/kg；12 岁以上，0.2 g', { child: ['80 mg'], adult: [] }],
  ['茶碱 5 mg/kg，≥40 kg 的儿童按成人用量', { child: ['80 mg'], adult: [] }],
  ['茶碱 5 mg/kg，儿童重症哮喘发作伴感染', { child: ['80 mg'], adult: [] }],
  ['茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿', { infant: ['40 mg', '8 mg'], adult: [] }],
  ['茶碱 5 mg/kg；可重复 1 次；老年人减量', { adult: ['300 mg'], elder: [] }],
  ['茶碱 5 mg/kg（儿童），或 2 mg/kg（成人）', { child: ['80 mg'], adult: ['120 mg'] }],
  ['茶碱 5 mg/kg（儿童）、2 mg/kg（成人）', { child: ['80 mg'], adult: ['120 mg'] }],
  ['茶碱 5 mg/kg，维持 1 mg/kg/h；老年患者减量', { adult: ['300 mg', '60 mg/h'], elder: [] }],
  ['阿米卡星 15 mg/kg；新生儿 12 mg/kg', { newborn: ['48 mg'], child: ['240 mg'] }],
  ['阿米卡星 15 mg/kg。\n\n- 监测听力\n- 禁忌：儿童', { child: [], adult: ['900 mg'] }],
  ['头孢曲松 50 mg/kg\n- 可待因 10 mg，儿童禁用', { child: ['800 mg'] }],
  [
    '### 溶栓\n- 尿激酶 1 U/kg\n- 阿替普酶 2 mg/kg\n- <18 岁：不推荐\n### 镇静\n- 咪达唑仑 3 mg/kg\n- 氯胺酮 10 mg\n- 儿童避免吗啡',
    { child: [], adult: ['60 U', '120 mg', '180 mg'] },
  ],
  ['咪达唑仑 0.1 mg/kg，注意观察患儿反应', { child: ['1.6 mg'], adult: ['6 mg'] }],
  ['万古霉素 15 mg/kg。以上剂量适用于成人', { child: [], adult: ['900 mg'] }],
  ['异烟肼 5 mg/kg/d，疗程不超过 6 个月，3 个月后复查', { adult: ['300 mg/d'] }],
  [
    '0.01 mg/kg，成人最多 0.5 mg，儿童最多 0.3 mg',
    { child: ['0.16 mg（上限 0.3 mg）'], elder: ['0.8 mg，超过上限，按上限 0.5 mg'] },
  ],
  ['茶碱 5 mg/kg，成人最大 0.6 g；多巴胺 1 mg/kg', { child: ['80 mg', '16 mg'] }],
  [
    '肾上腺素 0.01 mg/kg（最大 0.5 mg，儿童 0.3 mg）',
    { child: ['0.16 mg（上限 0.3 mg）'], adult: ['0.6 mg，超过上限，按上限 0.5 mg'] },
  ],
  ['泼尼松 1 mg/kg，最大 40 mg（≥12 岁最大 60 mg）', { child: ['16 mg（上限 40 mg）'], elder: [] }],
  [
    table('药物 | 剂量 | 备注', '布洛芬 | 成人 5 mg/kg；儿童 10 mg/kg | 最大 400 mg'),
    { child: ['160 mg（上限 400 mg）'], adult: ['300 mg（上限 400 mg）'] },
  ],
]);

describe('bans and reductions before a dose', () => {
  // Totals for a plain 10 mg/kg: 10 × 16 and 10 × 60. The newborn is the one who falls under "6
  // 个月以下" or "新生儿".
  const forAllButNewborns = { newborn: [], child: ['160 mg'], adult: ['600 mg'] };
  // The same for 5 mg/kg, with the elder of 70 years excluded. Instead of a halved amount, the
  // list is empty, because no reduced dose is written in these answers.
  const forAllButOld = { child: ['80 mg'], adult: ['300 mg'], elder: [] };
  // Here the restriction stands first, so the cases decide how far it reaches. Inside brackets it
  // excludes only the people named, and the dose remains for the others. If it names another drug,
  // the dose after it is the substitute for the same people: "儿童禁用阿司匹林，改用布洛芬 10 mg/kg" gives the
  // child 160 mg and the adult nothing. A ban on one step or one route, as in "儿童不给负荷量", leaves
  // the other doses usable. A ban in the block of 铁剂 doesn't reach 茶碱 in the next block, so the
  // child still gets 2 × 16 = 32 mg.
  testPatients('the dose check calculates no dose that the words before it forbid or reduce for this patient', [
    ['布洛芬（6 个月以下禁用）10 mg/kg', forAllButNewborns],
    ['### 布洛芬（6 个月以下禁用）\n- 每次 10 mg/kg', forAllButNewborns],
    ['除新生儿外，布洛芬 10 mg/kg', forAllButNewborns],
    ['- 茶碱 5 mg/kg\n- 多巴胺 1 mg/kg\n- 65 岁以上：茶碱禁用；多巴胺禁用', { adult: ['300 mg', '60 mg'], elder: [] }],
    ['- 茶碱 5 mg/kg\n- 多巴胺 1 mg/kg\n- 65 岁以上禁用茶碱；出血时禁用多巴胺', { elder: ['80 mg'] }],
    ['除新生儿外均可用布洛芬 10 mg/kg', forAllButNewborns],
    ['布洛芬 10 mg/kg（新生儿除外）', forAllButNewborns],
    ['美林 10 mg/kg\n\n布洛芬：6 个月以下禁用', forAllButNewborns],
    ['茶碱（老年人减半）5 mg/kg', forAllButOld],
    ['茶碱 5 mg/kg + 生理盐水 100 mL 静滴（老年人减量）', forAllButOld],
    ['茶碱 5 mg/kg，布洛芬混悬液 5 mL（6 个月以下禁用）', { newborn: ['20 mg'] }],
    ['老年人减半。\n- 茶碱 5 mg/kg', forAllButOld],
    ['茶碱（老年人清除慢）5 mg/kg', forAllButOld],
    ['茶碱（老年肺炎）5 mg/kg', { adult: [], elder: ['400 mg'] }],
    [table('药物 | 注意 | 剂量', '茶碱 | 老年人减半 | 5 mg/kg'), forAllButOld],
    [table('禁忌 | 药物 | 剂量', '6 岁以下 | 茶碱 | 5 mg/kg'), { child: [], adult: ['300 mg'] }],
    ['多西环素（成人，孕妇禁用）2 mg/kg', { child: [], adult: ['120 mg'] }],
    ['四环素类（8 岁以下禁用）：多西环素 2 mg/kg', { child: [], adult: ['120 mg'] }],
    ['茶碱 5 mg/kg（6 个月以下禁用）或多巴胺 1 mg/kg', { newborn: ['4 mg'], child: ['80 mg', '16 mg'] }],
    // A dose after a ban and a comma gets no total: it may be for everybody else, or for the same people.
    ['茶碱：儿童禁用，5 mg/kg', { child: [], adult: [] }],
    ['阿司匹林：儿童禁用，川崎病 30 mg/kg', { child: [], adult: [] }],
    ['老年人减量，茶碱 5 mg/kg', { adult: [], elder: [] }],
    ['茶碱：老年人减量（代谢慢），5 mg/kg', { adult: [], elder: [] }],
    ['茶碱：老年人减量（3 mg/kg）', { adult: [], elder: ['240 mg'] }],
    ['根据病情调整剂量，茶碱 5 mg/kg', { adult: ['300 mg'], elder: ['400 mg'] }],
    ['茶碱：儿童禁用，成人 5 mg/kg', { child: [], adult: ['300 mg'] }],
    ['茶碱：孕妇禁用，5 mg/kg（成人）', { child: [], adult: ['300 mg'] }],
    ['儿童禁用阿司匹林，改用布洛芬 10 mg/kg', { child: ['160 mg'], adult: [] }],
    ['利多卡因：儿童不给负荷量，1 mg/kg/h', { child: ['16 mg/h'], adult: [] }],
    ['茶碱：儿童不推荐肌注，静脉 5 mg/kg', { child: ['80 mg'], adult: [] }],
    ['地西泮：儿童慎用（新生儿禁用），必要时 0.2 mg/kg', { newborn: [], child: ['3.2 mg'], adult: [] }],
    // After a ban for people with an illness, the dose is for everybody else.
    ['茶碱：孕妇禁用，5 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ['哮喘：孕妇禁用多巴胺，茶碱 5 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ['茶碱：透析避免，必要时 5 mg/kg', { adult: [] }],
    ['茶碱：透析避免，或 5 mg/kg', { adult: [] }],
    ['阿莫西林：青霉素过敏者禁用，50 mg/kg/d', { child: ['800 mg/d'] }],
    ['**铁剂**\n- 剂量：5 mg/kg\n- 注意：儿童减量\n\n**茶碱**\n- 剂量：2 mg/kg', { child: ['32 mg'] }],
    ['铁剂 5 mg/kg，儿童减半\n茶碱 2 mg/kg', { child: ['32 mg'] }],
    [
      '茶碱 5 mg/kg\n\n**特殊人群**\n- 老年人：3 mg/kg\n- 儿童：禁用',
      { child: [], adult: ['300 mg'], elder: ['240 mg'] },
    ],
    ['成人：茶碱 5 mg/kg\n65 岁以上：多巴胺 1 mg/kg，茶碱禁用', { adult: ['300 mg'], elder: ['80 mg'] }],
    [
      table('人群 | 布洛芬 | 茶碱', '成人 | 10 mg/kg | 5 mg/kg |\n| 65 岁以上 | 禁用 | 减量'),
      { adult: ['600 mg', '300 mg'], elder: [] },
    ],
    ['成人：茶碱 5 mg/kg\n肾功能不全者：布洛芬禁用，茶碱 2 mg/kg', { adult: ['300 mg'] }],
  ]);
});

describe('people after a dose', () => {
  // Below 12 years the dose is 10 mg/kg, from 12 years on it is 8 mg/kg: 80 and 160 mg, then 360
  // and 480 mg. If the people were tied to the dose after them instead of the one before them, the
  // child would get 128 mg.
  const eachGroup = { infant: ['80 mg'], child: ['160 mg'], teen: ['360 mg'], adult: ['480 mg'] };
  // Here the patients stand behind their dose, with or without a comma, so the next dose must not
  // inherit them. The case with 20 kg as the limit shares the totals, because the infant and the
  // child are lighter and the teen and the adult heavier. "用于儿童时，3 mg/kg" works the other way
  // round: its 时 makes the phrase a condition for the dose that follows, so the child gets 3 × 16
  // = 48 mg. For 肾功能正常者 and 肾功能不全者 only the first dose is calculated, since nothing says that the
  // patient's kidneys are weak.
  testPatients('if an answer names the patients after each dose, the dose check uses the right dose for each patient', [
    ['茶碱 10 mg/kg 用于 12 岁以下，8 mg/kg 用于 12 岁及以上', eachGroup],
    ['茶碱 10 mg/kg 12 岁以下，8 mg/kg 12 岁及以上', eachGroup],
    ['茶碱 10 mg/kg，用于 12 岁以下，8 mg/kg，用于 12 岁及以上', eachGroup],
    ['茶碱 10 mg/kg，12 岁以下；8 mg/kg，12 岁及以上', eachGroup],
    ['茶碱 10 mg/kg 若体重 <20 kg；8 mg/kg 若体重 ≥20 kg', eachGroup],
    ['茶碱 10 mg/kg 用于肾功能正常者，8 mg/kg 用于肾功能不全者', { child: ['160 mg'], adult: ['600 mg'] }],
    ['茶碱 1 岁以下 5 mg/kg；1 岁以上按体重分档，≤15 kg 30 mg', { infant: ['40 mg'], child: [] }],
    // 维持 (maintenance) continues the treatment of the children (儿童), so the second dose is for them, too.
    ['茶碱 10 mg/kg，适用于儿童。维持 8 mg/kg', { child: ['160 mg', '128 mg'], adult: [] }],
    ['茶碱 5 mg/kg，用于儿童时，3 mg/kg', { child: ['48 mg'], adult: ['300 mg'] }],
    ['氨苄西林 50 mg/kg（新生儿败血症）', { newborn: ['200 mg'], child: [], adult: [] }],
    ['茶碱 5 mg/kg（成人，≤65 岁）', { child: [], adult: ['300 mg'], elder: [] }],
    ['茶碱 5 mg/kg（儿童），继以 3 mg/kg', { child: ['80 mg', '48 mg'], adult: [] }],
    ['茶碱 成人 5 mg/kg（老年人减半）', { child: [], adult: ['300 mg'], elder: [] }],
    ['茶碱 8 mg/kg 用于成人，10 mg/kg 用于儿童，均不超过 0.2 g', { child: ['160 mg（上限 0.2 g）'] }],
    ['茶碱 5 mg/kg\n- 孕妇：可用', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。慎用：肾功能不全（避免脱水）、血栓', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，不给首剂（年轻人 6 mg/kg）', { adult: ['360 mg'], elder: ['400 mg'] }],
    [table('药物 | 剂量', '茶碱（儿童） | 5 mg/kg |\n| 茶碱（成人） | 0.1 g'), { child: ['80 mg'], adult: [] }],
  ]);
});

describe('exceptions beside the usual dose', () => {
  // The usual dose is 5 mg/kg, so 80 mg and 300 mg, and the special one for old people is 3 mg/kg,
  // so 240 mg for the elder and nothing else.
  const eachGroup = { child: ['80 mg'], adult: ['300 mg'], elder: ['240 mg'] };
  // Words such as 一般 and 常规 end the group before them and open the dose to everybody else. They
  // don't if they continue the same treatment, for example after 首剂 (first dose) or with "3 天后增至":
  // then both doses are for old people, 240 mg and 400 mg, and the adult gets none. An outer group
  // still holds: in "成人：老年人 3 mg/kg；一般 5 mg/kg" the usual dose is for adults only, and the child
  // gets nothing.
  testPatients('the dose check uses the usual dose, unless the answer has a special dose for this patient', [
    ['茶碱：老年人 3 mg/kg；一般 5 mg/kg', eachGroup],
    ['茶碱：老年人 3 mg/kg，常规 5 mg/kg', eachGroup],
    ['茶碱：肾功能不全者 3 mg/kg；肾功能正常者 5 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，3 mg/kg（老年人）', eachGroup],
    ['茶碱负荷 5 mg/kg，维持 3 mg/kg（老年人）', { adult: [], elder: ['400 mg', '240 mg'] }],
    ['茶碱：成人：老年人 3 mg/kg；一般 5 mg/kg', { child: [], adult: ['300 mg'] }],
    // The second dose is for the same people as the first one.
    ['老年人对茶碱敏感。一般 5 mg/kg 起始', { adult: [], elder: ['400 mg'] }],
    ['茶碱：老年人首剂 3 mg/kg；常规 1 mg/kg', { adult: [], elder: ['240 mg', '80 mg'] }],
    ['茶碱：老年人 3 mg/kg，通常 3 天后增至 5 mg/kg', { adult: [], elder: ['240 mg', '400 mg'] }],
    ['老年人：茶碱 3 mg/kg；常规多巴胺 1 mg/kg', { adult: [], elder: ['240 mg', '80 mg'] }],
    ['儿童：茶碱重症 5 mg/kg，一般 3 mg/kg', { child: ['80 mg', '48 mg'], adult: [] }],
  ]);
});

describe('doses below a line that names the patient', () => {
  // Names the patient with the age and weight of the elder. All lines below it are therefore about
  // this patient, which must not turn a general dose into a personal one.
  const opening = '该患者（70 岁，80 kg）用药如下：\n\n';
  // Despite the opening, groups are still told apart: 3 × 80 = 240 mg replaces the 5 mg/kg, and a
  // halving for old people removes the dose. In the last case the reduction comes first and the
  // dose is marked 本例 (this patient), so 3 mg/kg counts as already reduced and is calculated as it
  // stands.
  testPatients('an old patient gets the dose for old people, even if the answer begins with "this patient"', [
    [`${opening}茶碱 5 mg/kg；老年人 3 mg/kg`, { elder: ['240 mg'] }],
    [`${opening}茶碱（老年人减半）5 mg/kg`, { elder: [] }],
    [`${opening}老年人减半。\n- 茶碱：本例 3 mg/kg`, { elder: ['240 mg'] }],
  ]);
  it('for a patient with weak kidneys, the dose check uses the dose for weak kidneys and not the usual dose', () => {
    const answer = `${opening}茶碱 5 mg/kg；肾功能不全者 3 mg/kg`;
    // The last argument is a function that rewrites text before it is judged. Here it turns 肾功能不全者
    // (people with weak kidneys) into 本患者 (this patient), so the dose for weak kidneys becomes the
    // patient's own. The argument before it is left undefined.
    const notes = weightDoses(answer, 80, 70, undefined, text => text.replace('肾功能不全者', '本患者'));
    // Checks the calculation and not only the total: 3 mg/kg must be the factor, and the usual 5
    // mg/kg must not appear as a second note.
    expect(notes.map(({ text }) => text)).toEqual(['3 mg/kg × 80 kg = 240 mg']);
  });
});

// The mapped answers contain a wrong dose and a right one, and only 10 × 16 = 160 mg may remain.
// The judgement may come before the dose, directly behind it, or after a frequency and a comma.
// The single cases after them use similar words without rejecting the dose: "剂量过大可致呼吸抑制" warns in
// general, 误吸 contains 误 (wrong) but means aspiration, and "超过最大剂量时" is a condition. With "2 mg/kg
// ❌ 儿童" the cross belongs to the children, so 60 kg still gets 120 mg. A new word for "too high"
// needs a counterexample of this kind as well.
testTotals('the dose check calculates nothing from a dose that the answer calls wrong, old or harmful', [
  ...[
    '布洛芬 20 mg/kg 偏高，建议 10 mg/kg',
    '您写的 20 mg/kg 过大，布洛芬应为 10 mg/kg',
    '医嘱：布洛芬 20 mg/kg。该剂量过大，应为 10 mg/kg',
    '布洛芬应为每次 10 mg/kg，而不是每次 20 mg/kg',
    '布洛芬原为 20 mg/kg，现改为 10 mg/kg',
    '布洛芬：原医嘱 20 mg/kg，现改为 10 mg/kg',
    '布洛芬由 20 mg/kg 减至 10 mg/kg',
    '布洛芬由 20 mg/kg 下调至 10 mg/kg',
    '更正：布洛芬 20 mg/kg 应为 10 mg/kg',
    '处方剂量（布洛芬 20 mg/kg）偏高，建议 10 mg/kg',
    '布洛芬 20 mg/kg q8h 超出范围，建议 10 mg/kg',
    '误服茶碱 20 mg/kg，立即给活性炭 10 mg/kg',
    '布洛芬不要用 20 mg/kg，用 10 mg/kg',
    '布洛芬 10 mg/kg；20 mg/kg 可中毒',
    '布洛芬 10 mg/kg，20 mg/kg 为上限',
    '布洛芬原 20 mg/kg，现改为 10 mg/kg',
    '布洛芬 20 mg/kg，应减为 10 mg/kg',
    '布洛芬 20 mg/kg 超过推荐上限 12 mg/kg，建议改为 10 mg/kg',
    '布洛芬 10 mg/kg，切勿误为 100 mg/kg',
    '布洛芬 100 mg/kg（疑为 10 mg/kg 之误）',
    '布洛芬 20 mg/kg ❌（推荐 10 mg/kg）',
    '布洛芬 20 mg/kg（请核实医嘱），建议 10 mg/kg',
    '布洛芬 20 mg/kg tid 超量，应为 10 mg/kg tid',
    '布洛芬 20 mg/kg 口服，每日 3 次，偏高，建议 10 mg/kg',
    '「布洛芬 20 mg/kg q8h」超过推荐剂量，应为 10 mg/kg',
    '布洛芬 20 mg/kg 超过推荐剂量会伤肾，应为 10 mg/kg',
    '布洛芬 20 mg/kg 每 6 小时一次偏高，建议 10 mg/kg',
    '布洛芬 20 mg/kg tid 是错误的，应为 10 mg/kg',
  ].map((answer): Case => [answer, 16, ['160 mg']]),
  ['您开的 10 mg/kg 布洛芬剂量合适', 16, ['160 mg']],
  ['布洛芬 10 mg/kg，请核实过敏史', 16, ['160 mg']],
  ['活性炭 1 g/kg，有误吸风险者先插管', 16, ['16 g']],
  ['吗啡 0.1 mg/kg，剂量过大可致呼吸抑制', 16, ['1.6 mg']],
  ['布洛芬 10 mg/kg q8h，超过推荐剂量会增加肾损伤', 16, ['160 mg']],
  ['头孢曲松 50 mg/kg qd，合并脑膜炎，应为 100 mg/kg/d', 16, ['800 mg', '1600 mg/d']],
  ['地高辛 30 μg/kg 过高时减量', 10, ['300 μg']],
  ['布洛芬 10 mg/kg，超过最大剂量时按 400 mg', 16, ['160 mg']],
  ['布洛芬参考剂量：10 mg/kg', 16, ['160 mg']],
  ['茶碱按原 5 mg/kg 继续', 16, ['80 mg']],
  ['茶碱：原医嘱 5 mg/kg 合适', 16, ['80 mg']],
  ['茶碱 2 mg/kg ❌ 儿童', 60, ['120 mg']],
  ['茶碱 5 mg/kg/d 应为每日 2 次', 16, ['80 mg/d']],
  ['茶碱谷浓度偏低，可给 5 mg/kg', 16, ['80 mg']],
  ['排除出血禁忌后给阿替普酶 0.9 mg/kg', 60, ['54 mg']],
  ['两性霉素 B 从 0.1 mg/kg 开始，增至 1 mg/kg', 10, ['1 mg', '10 mg']],
]);

describe('bans and reductions after a dose', () => {
  // Totals for 5 mg/kg if only the elder is excluded. Cases that give the elder a new dose write
  // their own expectation instead.
  const forAllButOld = { adult: ['300 mg'], elder: [] };
  // How far a restriction reaches back depends on what it names. Without a drug it covers the
  // doses before it, so the elder loses both 茶碱 and 多巴胺; in an item about 尼美舒利 it leaves 布洛芬
  // alone. A new dose directly after the reduction is used, "老年人减量，3 mg/kg" giving 240 mg, but one
  // for another stage, "维持 3 mg/kg", is not. Children with a specific illness, as in 脱水患儿, don't
  // stand for every child, whereas 发热患儿 does here. A cap without a number, "体重 70 kg 以上剂量封顶",
  // removes the dose for the elder of 80 kg.
  testPatients('the dose check calculates no dose that the words after it forbid or reduce for this patient', [
    ['茶碱 5 mg/kg。65 岁以上患者，起始剂量应降低', forAllButOld],
    ['茶碱 5 mg/kg（高龄患者缓慢滴定）', forAllButOld],
    ['茶碱 5 mg/kg，老年人可用', { adult: ['300 mg'], elder: ['400 mg'] }],
    [table('胎龄 | 日龄 | 剂量', '≥ 35 周 | 0–14 天 | 5 mg/kg'), { newborn: [] }],
    ['茶碱 5 mg/kg\n\n老年病人剂量须保守', forAllButOld],
    [table('药物 | 剂量 | 备注', '茶碱 | 5 mg/kg | 老年人代谢慢，剂量要小一些'), forAllButOld],
    ['茶碱 5 mg/kg；体重 70 kg 以上剂量封顶', forAllButOld],
    ['茶碱 5 mg/kg，多巴胺 1 mg/kg，老年人酌减', { adult: ['300 mg', '60 mg'], elder: [] }],
    ['茶碱 5 mg/kg，10 岁以下需专科医生决定', { child: [], adult: ['300 mg'] }],
    ['- 茶碱 5 mg/kg\n- 10 岁以下请勿使用', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，老年人酌减至 3 mg/kg', { adult: ['300 mg'], elder: ['240 mg'] }],
    ['茶碱 5 mg/kg，老年人相同', { adult: ['300 mg'], elder: ['400 mg'] }],
    ['老年人茶碱 3 mg/kg，其余多巴胺 1 mg/kg', { adult: [], elder: ['240 mg'] }],
    ['茶碱 5 mg/kg，老年人减量，3 mg/kg', { adult: ['300 mg'], elder: ['240 mg'] }],
    ['茶碱 5 mg/kg，老年人减量，维持 3 mg/kg', forAllButOld],
    ['茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg', { adult: ['300 mg', '60 mg'], elder: ['80 mg'] }],
    ['茶碱 5 mg/kg。儿童 600 mg/m²', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。患儿精神差时就诊。多巴胺 1 mg/kg', { child: ['80 mg', '16 mg'], adult: ['300 mg', '60 mg'] }],
    ['茶碱 5 mg/kg。患儿不应使用', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。患儿尚无数据', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。患儿剂量须保守', { child: [], adult: ['300 mg'] }],
    ['儿童，布洛芬 10 mg/kg，脱水者禁用', { child: ['160 mg'], adult: [] }],
    ['儿童，布洛芬 10 mg/kg，头孢曲松禁用', { child: ['160 mg'], adult: [] }],
    ['儿童，布洛芬 10 mg/kg，禁用', { child: [] }],
    ['茶碱 5 mg/kg，脱水患儿避免使用', { child: ['80 mg'], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，发热患儿避免使用', { child: [], adult: ['300 mg'] }],
    ['不能使用青霉素者：茶碱 5 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，儿童不能使用或者慎用', { child: [], adult: ['300 mg'] }],
    ['- 茶碱 5 mg/kg\n- 禁忌：青霉素过敏的儿童', { child: ['80 mg'], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，12 岁以下患儿避免使用', { child: [], adult: ['300 mg'] }],
    ['- 布洛芬 10 mg/kg\n- 尼美舒利（12 岁以下禁用）', { child: ['160 mg'], adult: ['600 mg'] }],
    ['茶碱 5 mg/kg\n\n禁忌：\n- 过敏\n- 妊娠、6 岁以下', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。若无禁忌，老年患者剂量不变', { elder: ['400 mg'] }],
    ['茶碱 5 mg/kg，仅用于成人，CrCl <30 mL/min 者 2 mg/kg', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，适用于成人，肾功能不全时，应减量', { child: [], adult: ['300 mg'] }],
    // A phrase that only names people says whom the dose before this phrase is for.
    ['茶碱 5 mg/kg，每 6–8 小时一次；6 月龄以上。', { newborn: [], infant: ['40 mg'], adult: ['300 mg'] }],
    ['- 茶碱 5 mg/kg\n  - 6 月龄以上\n- 多巴胺 1 mg/kg', { newborn: ['4 mg'], infant: ['40 mg', '8 mg'] }],
    ['茶碱 5 mg/kg，多巴胺 1 mg/kg。适合儿童哮喘', { child: ['80 mg', '16 mg'], adult: [] }],
    ['茶碱 5 mg/kg。儿童予多巴胺', { child: ['80 mg'], adult: ['300 mg'] }],
  ]);
});

describe('bans on alcohol and iodine for the skin', () => {
  // Two ordinary doses without any restriction: 160 mg and 240 mg for the child, 40 mg and 60 mg
  // for the newborn. Each case appends one remark.
  const answer = '- 布洛芬 10 mg/kg\n- 对乙酰氨基酚 15 mg/kg';

  // 酒精 (alcohol) and 碘伏 (iodine) are no drugs with a dose here, so forbidding them must not be
  // taken as a ban on the doses above. The exemption covers only that ban: in "老年人减量并禁用酒精" the
  // reduction still removes the elder's doses, and "避免酒精，6 岁以下减半" still removes the child's.
  testPatients('the dose check still calculates all doses if the answer only forbids alcohol or iodine on the skin', [
    [`${answer}\n- 酒精擦浴：儿童禁用`, { child: ['160 mg', '240 mg'] }],
    [`${answer}\n- 儿童禁用酒精或冰水擦浴`, { child: ['160 mg', '240 mg'] }],
    [`${answer}\n- 碘伏：新生儿禁用`, { newborn: ['40 mg', '60 mg'] }],
    [`${answer}\n- 新生儿禁用碘伏`, { newborn: ['40 mg', '60 mg'] }],
    [`${answer}\n- 酒精禁用于儿童。`, { child: ['160 mg', '240 mg'] }],
    [`${answer}\n- 老年人减量并禁用酒精`, { elder: [] }],
    ['### 布洛芬\n- 10 mg/kg\n- 避免酒精，6 岁以下减半', { child: [], adult: ['600 mg'] }],
  ]);
});

// A dose marked as the patient's own replaces the usual one, in a sentence, a bracket or a column
// of a table. An amount for 本例 is compared with the calculated total: 5 × 60 = 300 mg matches, and
// 约 118 mg is close enough to 2 × 60 = 120 mg. For the elder the same answer would give 400 mg and
// 160 mg, which don't match, so nothing is shown. A refusal counts only for the drug that it
// names, so "本例不用多巴胺" leaves 茶碱 in the list below it. A possible increase, "可增至 20 mg/kg", is kept
// beside the patient's own dose.
testPatients('the dose check uses the dose that the answer recommends for 本例 (this patient)', [
  ['茶碱 5 mg/kg；本例 2 mg/kg', { child: ['32 mg'], elder: ['160 mg'] }],
  ['茶碱：青壮年 5 mg/kg；该患者（70 岁，80 kg）2 mg/kg', { elder: ['160 mg'] }],
  ['该患儿（8 月龄，8 kg）可退热：\n- 茶碱 5 mg/kg\n- 多巴胺 1 mg/kg，1 岁以下禁用', { infant: ['40 mg'] }],
  [table('药物 | 青壮年 | 本例剂量', '茶碱 | 5 mg/kg | 2 mg/kg'), { adult: ['120 mg'], elder: ['160 mg'] }],
  ['高龄，应减量。\n- 茶碱：本例 2 mg/kg', { elder: ['160 mg'] }],
  ['茶碱\n- 常规 5 mg/kg：本例不能用\n- 本例 2 mg/kg', { adult: ['120 mg'] }],
  ['茶碱 5 mg/kg。多巴胺 1 mg/kg 不适用于本例', { adult: ['300 mg'] }],
  ['本例应避免：\n- 茶碱（常用 5 mg/kg）', { adult: [] }],
  ['高钾血症禁用茶碱（5 mg/kg 可致骤停）。多巴胺 1 mg/kg', { adult: ['60 mg'] }],
  ['**不选用**：\n- 茶碱 5 mg/kg', { adult: [] }],
  ['茶碱：本例 2 mg/kg\n- 常规剂量 5 mg/kg 不适合', { adult: ['120 mg'] }],
  ['茶碱 5 mg/kg，本例不用多巴胺。多巴胺 1 mg/kg；该患者无禁忌', { adult: ['300 mg'] }],
  // If the amount for this patient (本例) isn't the total of the dose, it replaces the dose.
  ['茶碱首剂 5 mg/kg（本例 300 mg），维持 2 mg/kg（本例约 118 mg）', { adult: ['300 mg', '120 mg'], elder: [] }],
  ['茶碱 5 mg/kg，本例用 200 mg', { adult: [] }],
  ['茶碱一般 5 mg/kg，该患儿（男，4 岁，体重 16 kg）建议用 2 mg/kg', { child: ['32 mg'] }],
  ['茶碱 5 mg/kg（一般），2 mg/kg（本例）', { adult: ['120 mg'] }],
  ['本例不用多巴胺：\n- 茶碱 5 mg/kg', { adult: ['300 mg'] }],
  ['茶碱 2 mg/kg，本例首选；可增至 20 mg/kg', { adult: ['120 mg', '1200 mg'] }],
  [`该患者（60 kg）应减量\n\n${table('药物 | 肾功能正常 | 本例', '茶碱 | 5 mg/kg | 2 mg/kg')}`, { adult: ['120 mg'] }],
  [`每日顿服，空腹。\n\n${table('药物 | 儿童剂量 | 该患儿 16 kg', '茶碱 | 5 mg/kg | 80 mg')}`, { child: ['80 mg'] }],
]);

describe("answers that begin with the patient's age", () => {
  // States age and weight without a word such as 患者 (patient). The line break at the end makes the
  // doses items below this sentence.
  const opening = '70 岁女性，体重 80 kg，镇静建议：\n';
  // The age in the opening describes the patient and is no condition for the doses. A later
  // reduction for old people therefore applies, unless the answer says that it is already
  // included: "2 mg/kg（已按高龄减量）" gives 160 mg. A usual dose for adults in brackets is shown as a
  // second total, 5 × 80 = 400 mg, but a usual dose for children next to one for a child of 4
  // years isn't. Single ages pick their own dose: with 3, 4 and 5 years listed, the child of 4
  // gets 6 × 16 = 96 mg.
  testPatients("if an answer begins with the patient's age, the dose check uses the dose for this age", [
    [`${opening}- 茶碱 5 mg/kg\n- 老年人：减量 50%`, { elder: [] }],
    [`${opening}- 茶碱 5 mg/kg\n- 老年人 2 mg/kg`, { elder: ['160 mg'] }],
    [`${opening}- 茶碱 2 mg/kg（成人常规 5 mg/kg）`, { elder: ['160 mg', '400 mg'] }],
    [`${opening}- 茶碱：成人 5 mg/kg；老年人 2 mg/kg`, { elder: ['160 mg'] }],
    [`${opening}- 茶碱 2 mg/kg（已按高龄减量）`, { elder: ['160 mg'] }],
    [`${opening}- 茶碱 5 mg/kg，高龄、体弱，缓慢推注`, { elder: ['400 mg'] }],
    ['4 岁患儿用量：2 mg/kg\n儿童常规用量：5 mg/kg', { child: ['32 mg'] }],
    ['4 岁患儿茶碱 2 mg/kg；儿童常规 5 mg/kg', { child: ['32 mg'] }],
    ['4 岁，16 kg：\n- 多巴胺 1 mg/kg\n- 茶碱 5 mg/kg：孩子在家吃缓释片，负荷量不给', { child: ['16 mg'] }],
    ['该患者 70 岁，茶碱 2 mg/kg（老年人常规 3 mg/kg）', { elder: ['160 mg', '240 mg'] }],
    [`${opening}茶碱 5 mg/kg，老年人无需减量`, { elder: ['400 mg'] }],
    [`${opening}- 铁剂 5 mg/kg；老年人禁用\n- 茶碱 2 mg/kg`, { elder: ['160 mg'] }],
    ['患儿，男，4 岁，16 kg。茶碱 5 mg/kg（儿童减半）', { child: [] }],
    ['8 月龄女婴，8 kg：\n茶碱 5 mg/kg。仅用于 1 岁以上', { infant: [] }],
    ['70 岁女性：茶碱 5 mg/kg q8h，肾功能不全者 q12h', { elder: ['400 mg'] }],
    ['茶碱：3 岁 5 mg/kg；4 岁 6 mg/kg；5 岁以上 7 mg/kg', { child: ['96 mg'] }],
    ['茶碱：出生至 3 个月 5 mg/kg；3 个月～2 岁 6 mg/kg', { infant: ['48 mg'] }],
  ]);
});

// Sentences about 本例 or 该患者 can come well after the dose. They remove it if they reject the drug
// or its amount, but not if they forbid only a way of using it, such as fast injection, a sudden
// stop, or giving it with alcohol or calcium. Their position sets their reach. After two doses in
// a paragraph, "应减量" removes both; as a sub-item of 茶碱 it leaves 多巴胺, 60 mg; with "本例不给首剂" only
// the first dose goes. Several remarks with 避免 in a row must still be read one by one.
testPatients(
  'the dose check calculates nothing from a dose if a later sentence forbids or reduces it for this patient',
  [
    ['茶碱 5 mg/kg。本例不宜使用', { adult: [] }],
    ['茶碱 5 mg/kg。本患者肝功能异常，应减量', { adult: [] }],
    ['茶碱 5 mg/kg。该患者避免与含钙液体同时输注', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，本例避免快速推注', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，本例不宜突然停药', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg，本例不宜使用该剂量', { adult: [] }],
    ['茶碱 5 mg/kg，该患者不宜首选', { adult: [] }],
    ['茶碱 5 mg/kg。铁剂 2 mg/kg。本例血压低，应减量', { adult: [] }],
    ['茶碱 5 mg/kg，该患者避免饮酒，避免空腹服用，避免同时吸烟，避免合用镇静药', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。12 岁以下避免肌注，80 岁以上不宜溶栓，老年人避免快速推注', { child: [], elder: ['400 mg'] }],
    ['- 茶碱 5 mg/kg\n  - 本例应减量\n- 多巴胺 1 mg/kg', { adult: ['60 mg'] }],
    ['**茶碱**\n- 首剂：5 mg/kg\n- 注意：该患者禁用\n\n**多巴胺**\n- 1 mg/kg', { adult: ['60 mg'] }],
    [
      `茶碱 2 mg/kg\n\n**铁剂**\n${table('项目 | 内容', '剂量 | 5 mg/kg |\n| 注意 | 本例应减量')}`,
      { adult: ['120 mg'] },
    ],
    ['- 茶碱 5 mg/kg\n- 铁剂：本例禁用\n- 多巴胺 1 mg/kg', { adult: ['300 mg', '60 mg'] }],
    ['茶碱：\n- 首剂 5 mg/kg。本例不给首剂\n- 维持 1 mg/kg', { adult: ['60 mg'] }],
    ['茶碱 5 mg/kg\n\n本例不推荐：\n- 多巴胺 1 mg/kg', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg\n- 溶栓：本例有禁忌，不推荐', { adult: ['300 mg'] }],
    ['茶碱 5 mg/kg。本例高龄，肾功能不全，建议减量', { elder: [] }],
    ['茶碱 5 mg/kg。本例可用，肾功能不全者减量', { elder: ['400 mg'] }],
  ],
);

// The age in the sentence is compared with the patient's age, so "患者 70 岁，建议减量" stops the dose for
// the elder but not for the adult of 40. If a new dose follows, it is used: "减量至 2 mg/kg" gives
// 160 mg. Standing before the dose, the same sentence explains an amount that is already reduced,
// and the dose is calculated. The mapped remarks keep the 400 mg, because they only state a risk,
// deny the reduction, postpone it or say that it has been made. "80 岁以上" doesn't reach the elder
// of 70.
testPatients(
  "the dose check calculates nothing from a dose if a later sentence reduces it because of the patient's age",
  [
    ['茶碱 5 mg/kg\n\n考虑患者 70 岁高龄，建议减量 30%–50%', { adult: ['300 mg'], elder: [] }],
    ['- 茶碱 5 mg/kg\n- 多巴胺 1 mg/kg\n\n患者 70 岁，剂量减半', { adult: ['300 mg', '60 mg'], elder: [] }],
    ['茶碱 5 mg/kg\n\n患者 70 岁，出血风险增加，肾功能减退，剂量酌减并监测血药浓度', { elder: [] }],
    ['- 茶碱 5 mg/kg\n- 多巴胺 1 mg/kg\n\n患者 70 岁，茶碱应减量', { elder: ['80 mg'] }],
    ['茶碱 5 mg/kg\n\n考虑患儿 4 岁，宜降低剂量', { child: [], adult: ['300 mg'] }],
    ['茶碱 5 mg/kg\n\n患者 70 岁，建议减量至 2 mg/kg', { adult: ['300 mg'], elder: ['160 mg'] }],
    ['茶碱 5 mg/kg。\n患者 70 岁，建议半量', { adult: ['300 mg'], elder: [] }],
    ['考虑患者 70 岁，体重 80 kg，建议减量：\n- 茶碱 2 mg/kg', { elder: ['160 mg'] }],
    ['- 患者 70 岁，建议减量\n- 茶碱 2 mg/kg', { elder: ['160 mg'] }],
    ['患者 70 岁，80 kg：\n- 茶碱 5 mg/kg，7 天内减量停药', { elder: ['400 mg'] }],
    ['茶碱 5 mg/kg\n\n80 岁以上减量', { elder: ['400 mg'] }],
    ['茶碱 5 mg/kg；3 月龄减量至 2 mg/kg', { child: ['80 mg'], adult: ['300 mg'] }],
    ...[
      ...['患者 70 岁，出血风险增加', '患者 70 岁，肾功能正常，无需减量', '患者 70 岁，建议监测'],
      ...['患者 70 岁，好转后减量', '患者 70 岁，暂不减量', '患者 70 岁，剂量已酌减', '已按 70 岁高龄减量'],
    ].map((remark): PatientsCase => [`茶碱 5 mg/kg\n\n${remark}`, { elder: ['400 mg'] }]),
  ],
);

describe('notes below a table or a list', () => {
  // Returns the same two doses once as a table and once as a list, so that a note is tested below
  // both. The mark goes behind the first dose only, in the way a footnote sign does.
  const answersWithTwoDrugs = (mark = '') => [
    table('药物 | 剂量', `甲药 | 5 mg/kg${mark} |\n| 乙药 | 10 mg/kg`),
    `- 甲药 5 mg/kg${mark}\n- 乙药 10 mg/kg`,
  ];
  // 5 × 16 and 10 × 16: both doses remain. It is spread into most cases to show that the note
  // concerns other patients.
  const forChild = { child: ['80 mg', '160 mg'] };
  // A note in a paragraph of its own counts for both doses, although the nearer one is only the
  // last. Even with the sign ¹ behind the first dose, the newborn loses both. An indented sub-item
  // belongs only to the item above it, so the elder keeps 5 × 80 = 400 mg. A heading for adults
  // without a dose, and 慎用 (use with care), exclude nobody. Below "新生儿减量" the newborn gets just
  // the dose that follows, 1 × 4 = 4 mg.
  testPatients('a note below a table or a list of doses counts for all these doses', [
    ...answersWithTwoDrugs().flatMap((doses): PatientsCase[] => [
      [`${doses}\n\n注：新生儿减半`, { newborn: [], ...forChild }],
      [`${doses}\n\n以上剂量仅适用于成人`, { child: [], adult: ['300 mg', '600 mg'] }],
      [`${doses}\n\n**慎用**：肝病、老年人`, { elder: ['400 mg', '800 mg'], ...forChild }],
      [`${doses}\n\n### 成人\n- 多饮水`, forChild],
      [`${doses}\n\n**新生儿减量**\n- 丙药 1 mg/kg`, { newborn: ['4 mg'], ...forChild }],
    ]),
    ...answersWithTwoDrugs('¹').map((doses): PatientsCase => [`${doses}\n\n¹新生儿减半`, { newborn: [], ...forChild }]),
    ['- 甲药 5 mg/kg\n- 乙药 10 mg/kg\n  - 老年人减量', { elder: ['400 mg'], ...forChild }],
    ['**茶碱**（平喘）\n5 mg/kg\n\n**多巴胺**（升压）\n10 mg/kg\n\n老年人酌减。', { elder: [], ...forChild }],
  ]);
});

/**
 * In years: 0.05 is about 18 days and 0.1 about 37 days, one on each side of four weeks. The
 * filter keeps this order, with 0 after 0.5, so the expected lists have to follow it too. An age
 * of 0 can be any age below one year, and it is in neither list for 新生儿.
 */
const AGES = [0.05, 0.1, 0.5, 0, 1, 3, 9, 12, 15, 18, 62, 70];

// The lists are the ages that surely belong to the group and those that surely don't. An age in
// neither is doubtful and gets no dose either way, such as 12 and 15 for 成人, or 62 for 老年人. For
// 早产儿 the first list is empty, because an age can't show that a child was born early. Numbers
// leave less doubt than words, but "1 岁以下" still leaves the age of exactly 1 open, while "不足 1 岁"
// puts it outside.
it.each([
  ['新生儿', [0.05], [0.5, 1, 3, 9, 12, 15, 18, 62, 70]],
  ['早产儿', [], [0.5, 1, 3, 9, 12, 15, 18, 62, 70]],
  ['婴儿', [0.1, 0.5], [3, 9, 12, 15, 18, 62, 70]],
  ['婴幼儿', [0.1, 0.5, 1], [9, 12, 15, 18, 62, 70]],
  ['幼儿', [1], [9, 12, 15, 18, 62, 70]],
  ['小儿', [0.1, 0.5, 1, 3, 9], [18, 62, 70]],
  ['患儿', [0.05, 0.1, 0.5, 0, 1, 3, 9], [18, 62, 70]],
  ['青少年', [12, 15], [0.1, 0.5, 1, 3, 62, 70]],
  ['青春期', [], [0.05, 0.1, 0.5, 0, 1, 3, 62, 70]],
  ['未成年人', [0.05, 0.1, 0.5, 0, 1, 3, 9, 12, 15], [18, 62, 70]],
  ['成人', [18, 62, 70], [0.1, 0.5, 1, 3, 9]],
  ['老年人', [70], [0.1, 0.5, 1, 3, 9, 12, 15, 18]],
  ['一岁以内', [0.05, 0.1, 0.5, 0], [3, 9, 12, 15, 18, 62, 70]],
  ['1～12 岁', [1, 3, 9], [0.05, 0.1, 0.5, 0, 15, 18, 62, 70]],
  ['≥6 个月', [0.5, 1, 3, 9, 12, 15, 18, 62, 70], [0.05, 0.1]],
  ['不足 1 岁', [0.05, 0.1, 0.5, 0], [1, 3, 9, 12, 15, 18, 62, 70]],
  ['1 岁以下', [0.05, 0.1, 0.5, 0], [3, 9, 12, 15, 18, 62, 70]],
  ['7 天～6 个月', [0.05, 0.1], [1, 3, 9, 12, 15, 18, 62, 70]],
])('the dose check knows which ages are meant by a word such as 婴儿 (infant): "%s"', (group, inside, outside) => {
  const shownFor = (answer: string) => AGES.filter(age => weightDoses(answer, 10, age).length > 0);
  // The first probe gives a dose only to the group. The second gives the group a fixed 0.5 mg,
  // which can't be multiplied, so its 1 mg/kg is shown only for people who are certainly not in
  // the group. An age must not appear in both results. The weight stays at 10 kg and the age
  // decides.
  expect([shownFor(`${group} 1 mg/kg`), shownFor(`1 mg/kg，${group} 0.5 mg`)]).toEqual([inside, outside]);
});

it("if the patient's age is unknown, the dose check uses the weight to choose between a dose for children and a dose for adults", () => {
  // Which groups the weight alone confirms. 婴幼儿 is among them so that the case also shows that no
  // weight in the list is taken as proof of so young an age.
  const groupsFor = (weight: number) =>
    ['婴幼儿', '儿童', '成人', '18 岁以上'].filter(group => weightDoses(`${group} 1 mg/kg`, weight).length > 0);
  // The opposite question: which groups the weight rules out, since 1 mg/kg is shown only if the
  // patient can't belong to the group with the fixed amount.
  const othersFor = (weight: number) =>
    ['新生儿', '儿童', '成人'].filter(group => weightDoses(`1 mg/kg，${group} 0.5 mg`, weight).length > 0);
  // Only 20 kg confirms a child and only 50 kg an adult. At 40 kg both are possible, so neither
  // dose is calculated, and at 5 kg the patient may be a newborn to whom a dose for 儿童 doesn't
  // apply.
  expect([5, 20, 40, 50].map(groupsFor)).toEqual([[], ['儿童'], [], ['成人', '18 岁以上']]);
  // Read together with the line before: at 40 kg only 新生儿 is ruled out, and at 5 kg no group is. A
  // dose that is withheld in both lines is the intended result for a doubtful weight.
  expect([5, 20, 40, 50].map(othersFor)).toEqual([[], ['新生儿', '成人'], ['新生儿'], ['新生儿', '儿童']]);
});

// A total gets a period if the words tie it to the amount: "每日 40 mg/kg，分 3 次" is 800 mg a day.
// "每日 2 次" is a frequency, and "第 1 日" a single day, so neither adds one. If a dose without a
// period is divided, as in "3～5 mg/kg，分 2 次", it is unclear whether it means a day or one dose,
// and nothing is calculated; the words about dividing may even stand in a later item. A period in
// a heading or the head of a column counts for the doses below it. A time of 1 minute after 静推
// tells how long the injection takes.
testTotals('the dose check says whether a calculated dose is for an hour, a day or a week', [
  ['阿莫西林每日 40 mg/kg，分 3 次', 20, ['800 mg/日']],
  ['一日剂量按体重 20 mg/kg；24 小时 30 mg/kg；每周 1 mg/kg', 10, ['200 mg/日', '300 mg/日', '10 mg/周']],
  ['每 24 h 1 mL/kg；全天 2 mL/kg；日量 3 mg/kg', 10, ['10 mL', '20 mL/日', '30 mg/日']],
  ['0、12、24 小时各 2.4 mg/kg；每 12～24 小时 1 mg/kg；q24h 2 mg/kg', 10, ['24 mg', '10 mg', '20 mg']],
  ['100 mg/kg，分 q12h 给药。50 mg/kg，分早晚两次', 10, []],
  ['0.1 mg/kg•h；0.2 mg/kg.d', 10, ['1 mg/h', '2 mg/d']],
  ['第一天 1 mg/kg；隔日 2 mg/kg；24 小时内 3 mg/kg', 10, ['10 mg', '20 mg', '30 mg']],
  ['每日 2 次 1 mg/kg；每日两次，2 mg/kg；3 mg/kg 每日 1～2 次', 10, ['10 mg', '20 mg', '30 mg']],
  ['每日口服每次 1 mg/kg；每日给药，首剂 2 mg/kg，分 2 次', 10, ['10 mg', '20 mg']],
  ['1 mg/kg/次；2 mg/kg/剂', 10, ['10 mg', '20 mg']],
  ['多巴胺 5 μg/kg min；茶碱 9 mg/kg每日', 10, []],
  ['10 mg/kg/8h；4 mL/kg/%；5 mg/kg 每分钟；40 mg/kg（每日总量）', 10, ['400 mg/日']],
  ['妥布霉素 3～5 mg/kg，分 2 次', 70, []],
  ['1 mg/kg 分次口服。2 g/kg，分 5 天。3 mg/kg，分三至四次。4 mg/kg，每日 3 次分服。5 mg/kg；分 3 次', 10, []],
  ['甲药 1 mg/kg，乙药 2 mg/kg，分 2 次', 10, ['10 mg']],
  ['- 剂量：1 mg/kg\n- 用法：每日分 3 次', 10, []],
  ['- 剂量：1 mg/kg\n- 途径：口服\n- 最大剂量：1 g\n- 给药方式：分 2–3 次服用', 10, []],
  ['- 剂量：1 mg/kg\n- 用法：每日 3 次', 10, ['10 mg']],
  ['- 甲药 1 mg/kg\n- 乙药每日分 2 次\n- 丙药 2 mg/kg\n- 成人：每次 1 g，分 2 次', 10, ['10 mg', '20 mg']],
  [table('项目 | 甲药 | 乙药', '剂量 | 1 mg/kg | 2 mg/kg |\n| 频次 | 分 3 次 | 每日 3 次'), 10, ['20 mg']],
  ['每日补液 30 mL/kg，蛋白质 1.2 g/kg', 70, ['2100 mL/日', '84 g']],
  ['每日剂量如下：\n- 阿莫西林 40 mg/kg', 20, ['800 mg/日']],
  ['1. 阿莫西林 40 mg/kg，每日最大 1 g\n- 布洛芬 10 mg/kg', 20, ['800 mg（上限 1 g/日）', '200 mg']],
  [table('药物 | 每日剂量', '阿莫西林 | 40 mg/kg'), 20, ['800 mg/日']],
  [table('药物 | 每日剂量', '阿莫西林 | 40 mg/kg/d'), 20, ['800 mg/d']],
  [table('剂量 | 每日次数', '10 mg/kg | 3'), 20, ['200 mg']],
  ['一分钟 2 μg/kg；静推 1 分钟 2 mg/kg；3 mg/kg（1 分钟），继以 4 mg/kg', 10, ['30 mg', '40 mg']],
  ['1日 3 mg/kg；第 1 日 2 mg/kg；静滴 1 小时，2 mg/kg', 10, ['30 mg/日', '20 mg']],
  ['0.6 mg/kg/24h；5 mg/kg/24小时', 10, ['6 mg/24h', '50 mg/24小时']],
  // 每小时 (every hour) and 每日 (every day) may be the time of a check or a symptom, and not of the dose.
  ['每小时查瞳孔。\n- 甘露醇 0.5 g/kg', 10, ['5 g']],
  ['甘露醇 0.5 g/kg。每小时查瞳孔', 10, ['5 g']],
  [table('药物 | 监测 | 剂量', '依诺肝素 | 每日观察有无出血 | 1 mg/kg'), 10, ['10 mg']],
  ['每日腹泻十余次，补液盐 50 mL/kg；每日最多 4 次，布洛芬 10 mg/kg', 10, ['500 mL', '100 mg']],
  ['血糖每小时一次，胰岛素 0.1 U/kg', 10, ['1 U']],
  ['每小时测血糖：胰岛素 0.1 U/kg；每分钟按压 100 次，肾上腺素 0.01 mg/kg', 10, ['1 U', '0.1 mg']],
  ['布洛芬，一日三次，10 mg/kg', 10, ['100 mg']],
  ['甲氨蝶呤（每周给药，禁止每日）0.3 mg/kg；甲氨蝶呤不能每日给药，每周一次 0.2 mg/kg', 10, ['3 mg/周', '2 mg']],
  ['每日头孢克肟颗粒（世福素）8 mg/kg，bid', 10, ['80 mg/日']],
  ['癫痫发作每日用药方案：\n- 丙戊酸钠 20 mg/kg，分 2 次', 10, ['200 mg/日']],
]);

describe('limits of a dose', () => {
  // 0.9 × 110 = 99 mg, above 90 mg. The cases with different wordings share this result, so a
  // wording that isn't understood shows up as a missing warning.
  const alteplase = ['99 mg，超过上限，按上限 90 mg'];
  // A limit is compared only if its period fits. For 40 mg/kg a day, "单次最大 2 g" is shown but not
  // compared with 4400 mg, while "每日最大 2 g" is. If the dose is divided and the limit names no
  // period, nothing is calculated. Of a limit that is a range, the upper end counts: 0.4 mg is
  // within 0.3–0.5 mg, but 1.1 mg is above. A limit in mL applies to the volume, 0.2 × 60 = 12 mL
  // against 10 mL, and the total in mg is left out. A speed such as "≤50 mg/min" is skipped in
  // favour of the limit after it.
  testTotals(
    'the dose check warns if a calculated dose is above its limit, whatever words the answer uses for the limit',
    [
      ['阿替普酶 0.9 mg/kg（最大 **90 mg**）', 110, alteplase],
      ['阿替普酶 0.9 mg/kg（本例约 99 mg，最大 90 mg）', 110, alteplase],
      ['阿替普酶 0.9 mg/kg × 110 kg = 99 mg，最大剂量不得超过 `90 mg`', 110, alteplase],
      ['阿替普酶 0.9 mg/kg，以 90 mg 为限', 110, alteplase],
      ['阿替普酶 0.9 mg/kg 与 90 mg 取较小者', 110, alteplase],
      ['阿替普酶 0.9 mg/kg，总量 <90 mg', 110, alteplase],
      ...[
        '90 mg 以内',
        '90 mg 以下',
        '90 mg 封顶 1 h 输完',
        '限 90 mg',
        '或 90 mg，取较小者',
        '4.5 h 以内，与 90 mg 取其低',
        'up to 90 mg',
        'not to exceed 90 mg',
      ].map((limit): Case => [`阿替普酶 0.9 mg/kg，${limit}`, 110, alteplase]),
      [
        '肝素 60 U/kg IV bolus（max 4000 U），维持 12 U/kg/h（1000 U/h 以内）',
        60,
        ['3600 U（上限 4000 U）', '720 U/h（上限 1000 U/h）'],
      ],
      ['布洛芬 10 mg/kg，每日 40 mg/kg 以内', 20, ['200 mg']],
      ...['不大于', '不超', '别超过', '避免超过', '控制在', '限量', '≦', '<=', '<'].map(
        (word): Case => [`阿替普酶 0.9 mg/kg（${word} 90 mg）`, 110, alteplase],
      ),
      ['阿替普酶 0.9 mg/kg。\n\n- 但成人总剂量 max 90 mg', 110, alteplase],
      ['本例 0.9 mg/kg × 110 kg。阿替普酶 0.9 mg/kg，最大 90 mg', 110, alteplase],
      ['肾上腺素 0.01 mg/kg 肌注，单次最大 0.3–0.5 mg', 110, ['1.1 mg，超过上限，按上限 0.3–0.5 mg']],
      ['肾上腺素 0.01 mg/kg 肌注，单次最大 0.3–0.5 mg', 40, ['0.4 mg（上限 0.3–0.5 mg）']],
      ['肝素 60 U/kg（最大量 4000 U）', 110, ['6600 U，超过上限，按上限 4000 U']],
      ['肝素 60 IU/kg，最多 4000 单位', 110, ['6600 IU，超过上限，按上限 4000 单位']],
      ['12 U/kg/h（最大 1000 U/h）', 110, ['1320 U/h，超过上限，按上限 1000 U/h']],
      ['20 ml/kg，不超过 500 mL', 70, ['1400 ml，超过上限，按上限 500 mL']],
      ['0.01 mg/kg（1:10000 溶液 0.1 mL/kg），单次 ≤1 mg', 110, ['1.1 mg，超过上限，按上限 1 mg']],
      ['0.01 mg/kg（1:10 000，0.1 mL/kg），单次 ≤1 mg', 20, ['0.2 mg（上限 1 mg）', '2 mL']],
      ['泼尼松每日 2 mg/kg，最多 60 mg', 40, ['80 mg/日，超过上限，按上限 60 mg/日']],
      ['每日 40 mg/kg，分 4 次，单次最大 2 g', 110, ['4400 mg/日（上限 2 g/次）']],
      ['每日 40 mg/kg，分 4 次，最大 2 g', 110, []],
      ['40 mg/kg/d，分 4 次，单次最大 1 g，每日最大 2 g', 110, ['4400 mg/d，超过上限，按上限 2 g/日']],
      ['15 mg/kg，24 小时不超过 4 g，每次不超过 1 g', 110, ['1650 mg，超过上限，按上限 1 g']],
      ['曲马多 2 mg/kg，不超过 400 mg/24h', 60, ['120 mg（上限 400 mg/24h）']],
      ['曲马多 2 mg/kg，日最大 400 mg', 60, ['120 mg（上限 400 mg/日）']],
      ['0.2 mg/kg，单次最大 5 mg，总量不超过 10 mg', 30, []],
      ['15 mg/kg，每日不超过 60 mg/kg，单次不超过 1 g', 110, ['1650 mg，超过上限，按上限 1 g']],
      ['苯妥英 20 mg/kg，速度不超过 1 mg/kg/min，最大 1 g', 60, ['1200 mg，超过上限，按上限 1 g']],
      ['每日 2 mg/kg（最大 60 mg），分 2 次', 40, ['80 mg/日，超过上限，按上限 60 mg/日']],
      ['泼尼松 1 mg/kg/d，最大 40 mg/d，4 周后减至 ≤7.5 mg/d', 60, []],
      ['氯胺酮 2 mg/kg 静注（或 4 mg/kg 肌注），最大 100 mg', 60, ['120 mg，超过上限，按上限 100 mg']],
      [table('剂量 | 用法 | 最大量', '0.9 mg/kg | 10% 静推，其余 60 min 泵入 | 90 mg'), 110, alteplase],
      ['环磷酰胺 15 mg/kg（第 0、2、4、7 周；最大 1.2 g）', 110, ['1650 mg，超过上限，按上限 1.2 g']],
      ['头孢曲松 50 mg/kg/d。最大 2 g/d（脑膜炎 4 g/d）', 110, []],
      ['阿替普酶 0.9 mg/kg。其中 10%（9 mg）静推，其余 60 min 泵入，最大 90 mg', 110, []],
      ['- 剂量：0.9 mg/kg\n- 用法：1 小时滴完\n- 上限：90 mg', 110, []],
      [table('项目 | 内容', '剂量 | 阿替普酶 0.9 mg/kg |\n| 单剂最大量 | 90 mg'), 110, alteplase],
      [`${table('剂量 | 最大量', '0.9 mg/kg | 90 mg')}\n\n肝素 60 U/kg`, 110, [...alteplase, '6600 U']],
      ['地塞米松 0.6 mg/kg，地塞米松最大 16 mg', 70, ['42 mg，超过上限，按上限 16 mg']],
      ['甲氨蝶呤 0.5 mg/kg 每周一次，单次最大 25 mg', 60, ['30 mg，超过上限，按上限 25 mg']],
      ['哌拉西林 100 mg/kg（按哌拉西林计）q8h，最大 4 g', 60, ['6000 mg，超过上限，按上限 4 g']],
      ['苯妥英 20 mg/kg 溶于生理盐水 100 mL，≤50 mg/min，最大 1 g', 60, ['1200 mg，超过上限，按上限 1 g']],
      ['乙胺丁醇 15 mg/kg 空腹顿服，最高不得超过 750 mg', 60, ['900 mg，超过上限，按上限 750 mg']],
      [table('剂量 | 每日最大量', '10 mg/kg/d（7–15） | 300 mg'), 60, ['600 mg/d，超过上限，按上限 300 mg/日']],
      [table('剂量 | 最大量', '10 mg/kg | —'), 60, ['600 mg']],
      ['氯化钙 20 mg/kg（即 100 mg/mL 原液 0.2 mL/kg），最大 1 g', 20, ['400 mg（上限 1 g）', '4 mL']],
      [table('剂量 | 体积', '0.01 mg/kg（最大 0.5 mg） | 0.01 mL/kg'), 60, ['0.6 mg，超过上限，按上限 0.5 mg']],
      ['氯化钙 20 mg/kg（10% 溶液 0.2 mL/kg），最大 10 mL', 60, ['12 mL，超过上限，按上限 10 mL']],
      ['肾上腺素 0.01 mg/kg，单次 ≤1 mg；气管内 0.1 mg/kg', 60, ['0.6 mg（上限 1 mg）']],
      [
        table('药物 | 负荷 | 维持 | 单次最大', '丙戊酸 | 40 mg/kg | 1 mg/kg/h | 3 g'),
        110,
        ['4400 mg，超过上限，按上限 3 g', '110 mg/h（上限 3 g/次）'],
      ],
    ],
  );
});

describe('limits and periods of other doses', () => {
  // Only the second phase has a limit, 100 mg a day. The two rates are far apart so that for a
  // suitable weight the first exceeds this limit many times over.
  const phases = '头孢克洛\n- 第 1 天：29 mg/kg/d\n- 第 2–5 天：2 mg/kg/d，每日不超过 100 mg';
  // At 64 kg the first phase would be 29 × 64 = 1856 mg/d. It is left out, neither shown bare nor
  // capped at 100 mg, while the second gives 128 mg/d with a warning. At 3 kg the first is 87 mg/d
  // and appears without a limit. In tables, a limit in the cell of another weight group doesn't
  // count: 19 kg gets 6 × 19 = 114 mg in spite of the 100 mg for children below 10 kg. Of two
  // limits, one per dose and one per day, the one with the period of the dose is used, whichever
  // stands first.
  testTotals('the dose check never uses the limit of one dose for another dose', [
    [phases, 64, ['128 mg/d，超过上限，按上限 100 mg/日']],
    [phases, 3, ['87 mg/d', '6 mg/d（上限 100 mg/日）']],
    ['茶碱：儿童 5 mg/kg；成人 500 mg，最大 600 mg/d', 20, ['100 mg']],
    ['茶碱：口服 5 mg/kg；静脉 500 mg，最大 600 mg', 130, []],
    [table('药物 | <10 kg | 10–20 kg', '茶碱 | 5 mg/kg，每日最大 100 mg | 6 mg/kg'), 19, ['114 mg']],
    [table('药物 | <10 kg | 10–20 kg | 频次', '茶碱 | 5 mg/kg | 6 mg/kg（最大 30 mg） | 每日'), 9, ['45 mg']],
    [table('药物 | 频次 | 剂量', '茶碱 | 每日 | 6 mg/kg'), 20, ['120 mg/日']],
    [table('剂量 | 最大量', '10 mg/kg | 2 g（成人 4 g）'), 20, ['200 mg（上限 2 g）']],
    [table('剂量 | 备注 | 最大量', '10 mg/kg | 监测肝功能 | 2 g'), 20, ['200 mg（上限 2 g）']],
    [table('剂量 | 最大量', '90 mg/kg/d | 1 g/次，3 g/日'), 50, ['4500 mg/d，超过上限，按上限 3 g/日']],
    ['茶碱 10 mg/kg，最大 3 g/日、1 g/次', 110, ['1100 mg，超过上限，按上限 1 g']],
    ['肾上腺素 0.01 mg/kg 肌注。成人 0.5 mg，儿童最大 0.3 mg', 20, ['0.2 mg']],
    ['茶碱：口服 5 mg/kg；静脉 250 mg（成人）', 20, ['100 mg']],
    ['布洛芬：口服 9 mg/kg；直肠 10 mg/kg，最大 400 mg', 60, ['600 mg，超过上限，按上限 400 mg']],
  ]);
});

describe('limits in a row or an item of their own', () => {
  // Each column after the first is a drug, and each argument is a row. A limit in a later row
  // therefore has to find the dose in its own column.
  const twoDrugs = (...rows: string[]) => table('项目 | 甲类 | 乙类', rows.join(' |\n| '));
  // The join puts "\n- " in front of the dose and every item, so the heading is followed by a list
  // whose first item is the dose. The items in between are what might separate the limit from it.
  const oneItem = (...items: string[]) => ['### 甲药', '每次 10 mg/kg', ...items].join('\n- ');
  // For 72 kg: 10 × 72 = 720 mg above 400 mg, and 15 × 72 = 1080 mg above 1 g. Cases with only the
  // first drug take a slice of the first entry.
  const overEach = ['720 mg，超过上限，按上限 400 mg', '1080 mg，超过上限，按上限 1 g'];
  // Rows with strengths, remarks or examples may stand between a dose and its limit, even 200 of
  // them. One limit covers several doses in its column: 首剂 and 以后 of 甲类 are both compared with 400
  // mg, and the notes come out drug by drug, not row by row. An example for another patient, "如 15
  // kg 患儿每次 150 mg", is no new dose that would take over the limit. The amount for 本例 at 72 kg is
  // the same 720 mg and changes nothing.
  testTotals('a limit in a separate row of a table or list counts for the doses above it', [
    [
      twoDrugs('剂量 | 10 mg/kg；q8h | 15 mg/kg', '规格 | 125 mg/袋 | 1 g/支', '单次最大 | 400 mg；慎用 | 1 g'),
      72,
      overEach,
    ],
    [twoDrugs('用法用量 | 10 mg/kg | 每日 3 次', '最大剂量 | 400 mg | 单次'), 72, overEach.slice(0, 1)],
    [twoDrugs(`剂量 | 10 mg/kg | 15 mg/kg${' |\n| 特点 | 好 | 好'.repeat(200)}`, '极量 | 400 mg | 1 g'), 72, overEach],
    [
      twoDrugs('首剂 | 10 mg/kg | 15 mg/kg', '以后 | 5 mg/kg | 6 mg/kg', '最大 | 400 mg | 1 g'),
      72,
      [
        '720 mg，超过上限，按上限 400 mg',
        '360 mg（上限 400 mg）',
        '1080 mg，超过上限，按上限 1 g',
        '432 mg（上限 1 g）',
      ],
    ],
    [table('项目 | 内容', '维持剂量 | 10 mg/kg |\n| 最大剂量 | 400 mg'), 72, overEach.slice(0, 1)],
    ...[
      '规格：125 mg/袋',
      '如 15 kg 患儿每次 150 mg',
      '以 15 kg 患儿为例，每次 150 mg',
      '本例（72 kg）：720 mg',
      '本例约 720 mg',
    ].map((aside): Case => [oneItem(aside, '最大 400 mg'), 72, overEach.slice(0, 1)]),
    [oneItem('规格：125 mg/袋，最大 400 mg'), 72, overEach.slice(0, 1)],
    [oneItem('如 40 kg 以上患儿 500 mg', '最大 600 mg'), 72, ['720 mg，超过上限，按上限 600 mg']],
    ['儿童：\n甲药 **10 mg/kg**\n**最大 400 mg**\n乙药 **每次 5 mg/kg**', 50, []],
    ['儿童：\n甲药 **10 mg/kg**\n**最大 150 mg**\n乙药 **每次 5 mg/kg**', 20, ['100 mg']],
  ]);
});

describe('limits below a table or a list', () => {
  // Two groups of people with daily doses. For 17 kg the child's dose is 37 × 17 = 629 mg/d, just
  // above the 600 mg that the notes below it mention.
  const byAge = table('人群 | 剂量', '儿童 | 37 mg/kg/d |\n| 成人 | 20 mg/kg/d');
  const byDrug = table('药物 | 剂量', '甲药 | 5 mg/kg |\n| 乙药 | 10 mg/kg');
  // Six more rows with a fixed amount, which put distance between the child's dose and the note.
  // The note must still prevent a bare 629 mg/d.
  const adults = '\n| 成人 | 0.5 g |'.repeat(6);
  // For 20 kg: 5 × 20 = 100 mg above 90 mg, and 10 × 20 = 200 mg below 1 g. The limits differ, so
  // exchanging them would change both texts.
  const eachItsOwn = ['100 mg，超过上限，按上限 90 mg', '200 mg（上限 1 g）'];
  // A limit with the name of a drug, also in another order or by a brand name, is attached to that
  // drug. An unnamed limit can't be attached with certainty: a total above it is left out, and one
  // below it is shown without it. With "负荷量最大 150 mg", the two loading doses of 180 and 160 mg
  // disappear, and 120 and 140 mg remain. If another drug was named last, a following limit is for
  // that drug only. "不超过成人剂量" gives no number; it is ignored at 24 kg, 80 × 24 = 1920 mg, but from
  // 25 kg on it stops the calculation.
  testTotals('a limit below a table or a list counts only for the doses that it belongs to', [
    [
      `- 甲药 0.1 μg/kg/min\n\n${table('药物 | 剂量 | 备注', '乙药 | 5 mg/kg | 单次最大 300 mg')}`,
      52,
      ['5.2 μg/min', '260 mg（上限 300 mg）'],
    ],
    [`${byAge}\n\n注：每日最大剂量 600 mg`, 17, []],
    [`${byAge}${adults}\n\n每日总量 ≤600 mg`, 17, []],
    [`${byDrug}\n\n注：甲药单次最大 90 mg；每日最大 180 mg；乙药单次最大 1 g`, 20, eachItsOwn],
    [`${byDrug}\n\n- 甲药单次最大 90 mg，乙药单次最大 1 g`, 20, eachItsOwn],
    [
      `${table('药物 | 负荷 | 维持', '甲药 | 9 mg/kg | 6 mg/kg |\n| 乙药 | 8 mg/kg | 7 mg/kg')}\n\n负荷量最大 150 mg`,
      20,
      ['120 mg', '140 mg'],
    ],
    [`${table('药物 | 剂量', '甲药 | 10 mg/kg（最大 300 mg） |\n| 乙药 | 10 mg/kg')}\n\n单次最大 150 mg`, 20, []],
    [
      `${table('人群 | 甲药 | 乙药', '儿童 | 5 mg/kg | 10 mg/kg |\n| 成人 | 90 mg | 1 g')}\n\n单次最大：甲药 90 mg，乙药 1 g`,
      20,
      eachItsOwn,
    ],
    [`${byDrug}\n\n监测肝功能，甲药每日最大 90 mg`, 20, ['100 mg，超过上限，按上限 90 mg/日', '200 mg']],
    [`${byDrug}\n\n肝功能不全者，甲药每日最大 90 mg`, 20, ['100 mg', '200 mg']],
    [`${byDrug}\n\nOTC 甲药每日最大 90 mg`, 20, ['200 mg']],
    [`${table('病种 | 剂量', '脑膜炎 | 90 mg/kg/d |\n| 肺炎 | 50 mg/kg/d')}\n\n每日最大 2 g（脑膜炎 4 g）`, 60, []],
    ['甲药\n- 肺炎：50 mg/kg/d\n- 脑膜炎：90 mg/kg/d\n- 每日最大 2 g；脑膜炎每日最大 4 g', 60, []],
    [
      '甲药\n- 肺炎：50 mg/kg/d\n- 脑膜炎：90 mg/kg/d\n- 每日最大 2 g（脑膜炎 4 g）',
      60,
      ['3000 mg/d，超过上限，按上限 2 g/日'],
    ],
    ['甲药 5 mg/kg，乙药 10 mg/kg。甲药最大 90 mg，乙药最大 1 g', 20, eachItsOwn.slice(0, 1)],
    [`${byDrug}\n\n单次最大剂量：甲药 90 mg；乙药 1 g`, 20, eachItsOwn],
    [
      `${table('病种 | 剂量', '肺炎 | 50 mg/kg/d |\n| 心内膜炎 | 55 mg/kg/d |\n| 咽炎 | 60 mg/kg/d')}\n\n每日最大：肺炎 2 g，咽炎 1 g`,
      18,
      ['900 mg/d', '990 mg/d'],
    ],
    ['脑膜炎：甲药 90 mg/kg；最大 4 g\n### 丙药\n- 脑膜炎最大 9 g', 60, ['5400 mg，超过上限，按上限 4 g']],
    [`${byDrug}\n\n（1）甲药单次最大 90 mg；（2）乙药单次最大 1 g`, 20, eachItsOwn],
    ['- 甲药 5 mg/kg\n- 乙药 10 mg/kg\n\n注：甲药单次最大 90 mg', 20, ['100 mg，超过上限，按上限 90 mg', '200 mg']],
    ['- 布洛芬（美林）10 mg/kg\n- 泰诺林 15 mg/kg\n\n美林单次最大 0.4 g', 20, ['200 mg（上限 0.4 g）', '300 mg']],
    ['- 氨苄西林 50 mg/kg\n- 氨苄西林舒巴坦 75 mg/kg\n\n氨苄西林最大 2 g', 20, ['1000 mg（上限 2 g）', '1500 mg']],
    ...['**注意事项**\n1. 每日最大剂量 600 mg', '**每日最大 600 mg**', '溶于 GS 9 mL，每日最大 600 mg，肾病减量'].map(
      (remark): Case => [`${byAge}\n\n${remark}`, 17, []],
    ),
    [`${byDrug}\n\n丙药 0.1 mg/kg\n- 单次最大 1 mg`, 20, ['100 mg', '200 mg', '2 mg，超过上限，按上限 1 mg']],
    [`${byDrug}\n\n丙药 10 mg。每次最大 20 mg`, 20, ['100 mg', '200 mg']],
    [`${byDrug}\n\n### 成人\n- 最大 20 mg`, 20, ['100 mg', '200 mg']],
    [`${byDrug}\n\n甲药最大 90 mg（成人 150 mg）`, 110, ['1100 mg']],
    [`${byDrug}\n\n最大 150 mg（乙药）`, 20, ['100 mg']],
    [`${table('途径 | 剂量', '静脉 | 5 mg/kg |\n| 口服 | 90 mg')}\n\n口服最大 90 mg`, 20, []],
    [`${byDrug}\n\n${table('药物', '丙药 1 mg/kg')}\n\n最大 90 mg`, 20, ['20 mg']],
    [`丙药 1 mg/kg\n\n${byAge}\n| 老人 | 0.5 g |\n\n每日最大 600 mg`, 17, ['629 mg/d，超过上限，按上限 600 mg/日']],
    [`${byAge}\n\n不超过成人量`, 17, ['629 mg/d']],
    [`${byAge}\n\n不超过成人量`, 60, []],
    ['茶碱 80 mg/kg，不超过成人剂量', 24, ['1920 mg']],
    ['茶碱 80 mg/kg，不超过成人剂量', 25, []],
    [`${byDrug}\n\n### 丙药\n- 单次最大 90 mg`, 20, ['100 mg', '200 mg']],
  ]);
});

describe('limits for adults', () => {
  // Follows a limit that comes from the check and not from the answer. Its text says that this is
  // the usual limit for adults and that no clinician has confirmed it, so a reader can tell the
  // two kinds apart.
  const unconfirmed = '（成人常用上限，未经临床医师确认）';
  // 4.5 × 85 = 382.5, shown as 383 mg, and 7 × 85 = 595 mg. 利多卡因 has two usual limits, 300 mg
  // alone and 500 mg with 肾上腺素, so the note also proves that the added drug was recognised.
  const lignocaine = [`383 mg，超过上限，按上限 300 mg${unconfirmed}`, `595 mg，超过上限，按上限 500 mg${unconfirmed}`];
  // A limit in the answer takes the place of the usual one, whether it is lower or higher: 地西泮 is
  // compared with the 20 mg that the answer names and not with 10 mg. It must have the same
  // period, though. With 4 g a day in the answer, the single dose of 15 × 90 = 1350 mg is still
  // measured against the usual 1 g. "加肾上腺素" without an amount of its own raises the limit of 利多卡因,
  // but "加肾上腺素 0.01 mg/kg" is a second dose. Totals below the usual limit don't mention it.
  testTotals('the dose check warns if a dose is above the usual limit for adults, even if the answer names no limit', [
    ['利多卡因 4.5 mg/kg（加肾上腺素 7 mg/kg）', 85, lignocaine],
    ['利多卡因：不含肾上腺素 4.5 mg/kg，含肾上腺素 7 mg/kg', 85, lignocaine],
    ['利多卡因 4.5 mg/kg；利多卡因 7 mg/kg（加肾上腺素）', 85, lignocaine],
    [table('药物 | 单用 | 加肾上腺素', '利多卡因 | 4.5 mg/kg | 7 mg/kg'), 85, lignocaine],
    ['酮咯酸 0.5 mg/kg', 85, [`42.5 mg，超过上限，按上限 30 mg${unconfirmed}`]],
    ['泰诺林 15 mg/kg', 85, [`1275 mg，超过上限，按上限 1 g${unconfirmed}`]],
    ['阿莫西林/克拉维酸钾 90 mg/kg/d', 60, [`5400 mg/d，超过上限，按上限 4 g/日${unconfirmed}`]],
    ['利多卡因 4.5 mg/kg（加肾上腺素 7 mg/kg）', 60, ['270 mg', '420 mg']],
    ['利多卡因 7 mg/kg（含肾上腺素，最大 450 mg）', 85, ['595 mg，超过上限，按上限 450 mg']],
    ['利多卡因 1 mg/kg，加肾上腺素 0.01 mg/kg', 85, ['85 mg', '0.85 mg']],
    ['对乙酰氨基酚 15 mg/kg q6h', 85, [`1275 mg，超过上限，按上限 1 g${unconfirmed}`]],
    [
      '西地兰 0.02 mg/kg；地西泮 0.3 mg/kg',
      60,
      ['0.6', '10'].map((most, n) => `${[1.2, 18][n]} mg，超过上限，按上限 ${most} mg${unconfirmed}`),
    ],
    ['阿莫西林克拉维酸 90 mg/kg/d', 60, [`5400 mg/d，超过上限，按上限 4 g/日${unconfirmed}`]],
    ['地西泮 0.5 mg/kg 灌肠，单次最大 20 mg', 60, ['30 mg，超过上限，按上限 20 mg']],
    ['对乙酰氨基酚 15 mg/kg，单次最大 750 mg', 85, ['1275 mg，超过上限，按上限 750 mg']],
    ['对乙酰氨基酚 15 mg/kg，单次最大 1 g', 85, ['1275 mg，超过上限，按上限 1 g']],
    ...['每日不超过 60 mg/kg，且不超过 4 g', '24 h 内不超过 60 mg/kg（最大 4 g）', '最大 60 mg/kg/d 或 4 g'].map(
      (limit): Case => [`对乙酰氨基酚 15 mg/kg q6h，${limit}`, 90, [`1350 mg，超过上限，按上限 1 g${unconfirmed}`]],
    ),
    ['对乙酰氨基酚 60 mg/kg/d', 85, [`5100 mg/d，超过上限，按上限 4 g/日${unconfirmed}`]],
    ['对乙酰氨基酚 60 mg/kg/d，分 4 次；布洛芬 10 mg/kg，每日最大 2.4 g', 60, ['3600 mg/d', '600 mg（上限 2.4 g/日）']],
  ]);
});

// Speeds, concentrations, numbers of doses, blood pressure and amounts per m² aren't limits of the
// dose, so 50 × 20 = 1000 mg stays without one. The smallest dose counts, too: for 4 kg, 0.02 × 4
// = 0.08 mg is below 0.1 mg, and nothing is calculated. "15 mg/kg 或 1 g" names an alternative, not
// a limit, so 1050 mg is shown as it is. A limit after a second drug belongs to that drug: 地塞米松
// gets 3 mg with its 10 mg, and 头孢曲松 keeps 1000 mg.
testTotals(
  "the dose check doesn't mistake the limit of an infusion rate or a concentration for the limit of the dose",
  [
    ['阿托品 0.02 mg/kg（最小 0.1 mg，最大 0.5 mg）', 16, ['0.32 mg（上限 0.5 mg）']],
    ['阿托品 0.02 mg/kg（最大 0.5 mg，最小 0.1 mg）', 16, ['0.32 mg（上限 0.5 mg）']],
    ['阿托品 0.02 mg/kg（最小 0.1 mg，最大 0.5 mg）', 4, []],
    [table('药物 | 最小 | 剂量 | 备注', '阿托品 | 0.1 mg | 0.02 mg/kg | 最大 0.5 mg'), 4, []],
    ['苯妥英输注速度不超过 1 mg/kg/min，剂量 20 mg/kg', 16, ['320 mg']],
    ['氨茶碱 5 mg/kg，速度不宜超过 0.25 mg/（kg·min）', 110, ['550 mg']],
    ['50 mg/kg，不超过 50 mg/min，每小时最多 100 mg，浓度不超过 5 mg/mL，最大 100 mg/m²', 20, ['1000 mg']],
    ['苯妥英 20 mg/kg，1 分钟不超过 50 mg', 60, ['1200 mg']],
    ['10 mg/kg，不超过 4 次，最多三天，浓度最高 5%，收缩压 ≤180 mmHg', 20, ['200 mg']],
    ['头孢曲松 50 mg/kg，最大 80 mg/kg', 20, ['1000 mg']],
    ['氨甲环酸 15 mg/kg 或 1 g，2 h 以内，浓度 10 mg/mL 以内', 70, ['1050 mg']],
    ['头孢曲松 50 mg/kg；地塞米松 0.15 mg/kg，最大 10 mg', 20, ['1000 mg', '3 mg（上限 10 mg）']],
    ['头孢曲松 50 mg/kg；地塞米松 5 mg，最大 10 mg', 20, []],
    ['氨茶碱 0.5 mg/kg/h\n- 特布他林：儿童 10 μg/kg（最大 0.25 mg）', 60, ['30 mg/h']],
    ['甲药 5 mg/kg（或乙药 0.1 mg/kg，最大 10 mg）', 20, ['100 mg', '2 mg（上限 10 mg）']],
  ],
);

// With a doubtful limit, leaving out a total is preferred to showing one that may be too high. 50
// × 20 = 1000 mg isn't shown if "最大 10 mg" follows a sentence about another drug. The same goes
// for two limits for two doses (分别为), a limit before the dose, and one with 万 (ten thousands). A
// limit that clearly belongs to someone else doesn't block: "5 岁以下不超过 5 mg" leaves 0.3 × 70 = 21
// mg for a patient of 70 kg, which is then compared with the usual limit. Without an age, 110 kg
// selects the limit for adults.
testTotals('the dose check shows no dose above a limit if it is unclear whether the limit belongs to this dose', [
  ['头孢曲松 50 mg/kg。地塞米松最大 10 mg', 110, []],
  ['头孢曲松 50 mg/kg，地塞米松最大 10 mg', 110, []],
  ['头孢曲松 50 mg/kg。另予地塞米松。最大 10 mg', 20, []],
  ['利多卡因最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg', 60, []],
  ['头孢曲松 50 mg/kg，加地塞米松 5 mg，最大 10 mg', 110, []],
  ['泼尼松 1 mg/kg/d，4 周后逐渐减量，维持量不超过 7.5 mg/d', 60, []],
  ['环孢素 3 mg/kg/d，他克莫司不超过 4 mg/d', 60, []],
  ['地塞米松 5 mg，最大 10 mg，头孢曲松 50 mg/kg', 20, []],
  ['苯海拉明 1 mg/kg，口服最大 50 mg，静脉最大 25 mg', 60, []],
  ['补液 20 mL/kg，尿量 ≤400 mL 时复查', 70, []],
  ['50 mg/kg。不超过成人量', 110, []],
  ['50000 U/kg，最大 100 万 U', 110, []],
  ['0.01 mg/kg，最大剂量：成人 0.5 mg，儿童 0.3 mg', 110, ['1.1 mg，超过上限，按上限 0.5 mg']],
  ['0.01 mg/kg，成人 0.5 mg，儿童最大 0.3 mg', 110, []],
  ['0.01 mg/kg，儿童最大 0.3 mg；成人 0.5 mg', 110, []],
  ['地西泮 0.3 mg/kg，5 岁以下不超过 5 mg', 70, ['21 mg，超过上限，按上限 10 mg（成人常用上限，未经临床医师确认）']],
  ['泼尼松 1 mg/kg/d，减量幅度不超过 5 mg', 70, []],
  ['免疫球蛋白 0.5 mL/kg，每个注射部位不超过 5 mL', 70, []],
  ['异烟肼 5 mg/kg、利福平 10 mg/kg，最大分别为 300 mg 和 600 mg', 80, []],
  ['最大 75 mg/kg 或 4 g', 110, []],
  ['利福平：成人 10 mg/kg/d，儿童 15 mg/kg/d，均不超过 600 mg/d', 70, []],
  ['腺苷首剂 0.1 mg/kg，第二剂 0.2 mg/kg，最大 6 mg / 12 mg', 70, []],
  ['肾上腺素 0.01 mg/kg，最大 0.3 mg～0.5 mg', 110, []],
  ['单次最大 90 mg，按 0.9 mg/kg 给药', 110, []],
]);

// Different dashes, 到 and a unit repeated on both sides all make a range: "0.6 mg/kg～1.2 mg/kg" is
// 6–12 mg for 10 kg. Broken or ambiguous numbers give nothing, because part of them would make a
// wrong dose: "0. 2" could be read as 2, "10 000" as 0 and "1/2" as 2. In "10 mg～15 mg/kg" only
// one end is per kilogram, so it is no range. The 1 in 维生素 K1 belongs to the name and not to the
// dose.
testTotals('the dose check reads doses in every notation, and calculates nothing from an unclear number', [
  ['10〜15 mg/kg；1—2 mg/kg；3－4 mg/kg；5 到 6 mg/kg', 10, ['100–150 mg', '10–20 mg', '30–40 mg', '50–60 mg']],
  ['0.6 mg/kg～1.2 mg/kg', 10, ['6–12 mg']],
  ['0. 2 mg/kg；10 000 U/kg；1/2 mg/kg；1,5 mg/kg； .5 mg/kg', 10, []],
  ['10 mg～15 mg/kg', 10, []],
  // No dose of a drug with an unclear limit is calculated, even if the limit stands in a line of its own.
  ['布洛芬 10 mg/kg，最大 .5 g', 10, []],
  ['- 青霉素 50000 U/kg\n- 布洛芬 10 mg/kg\n\n青霉素单次最大 240 万单位', 10, ['100 mg']],
  ['头孢曲松 80 mg/kg\n青霉素 50000 U/kg\n单次最大 400 万 U', 10, ['800 mg']],
  ['头孢曲松 80 mg/kg\n青霉素 50000 U/kg\n单次最大 400 万 U（青霉素）、2 g（头孢曲松）', 70, []],
  ['阿托品 0.02 mg/kg（最小 .1 mg，最大 .5 mg）', 60, []],
  ['维生素 K1 1 mg/kg', 10, ['10 mg']],
  ['- 1 mg/kg\n由 50 mg 减至 2 mg/kg', 10, ['10 mg', '20 mg']],
]);

// An amount per kilogram isn't necessarily a dose. "每周增加 5 mg/kg/d" is a step and is skipped, but
// "增加至 30 mg/kg/d" is a new dose, 1800 mg/d. The same holds for changes of a speed with a sign,
// urine output, swallowed amounts and conversions such as "1 mL/h = 1 μg/kg/min". Amounts for the
// first 10 kg apply to part of the weight only. Doses for weak kidneys, dialysis or pregnancy are
// left out, since nothing says that the patient belongs there. "不应延误使用" has a negation but
// recommends the drug, so 0.9 × 60 = 54 mg remains.
testTotals('the dose check calculates nothing from an amount that is only a limit, a change or a measurement', [
  ['体重 <65 kg 者总剂量不超过 1.5 mg/kg。局麻药极量：利多卡因 4.5 mg/kg', 50, []],
  ['丙戊酸 10 mg/kg/d，每周增加 5 mg/kg/d，增加至 30 mg/kg/d', 60, ['600 mg/d', '1800 mg/d']],
  ['阿昔洛韦 10 mg/kg；CrCl <25 mL/min 者 5 mg/kg。孕妇 3 mg/kg', 60, ['600 mg']],
  ['阿米卡星 15 mg/kg，肾功能不全者减量', 60, ['900 mg']],
  ['阿米卡星 15 mg/kg；妊娠期 12 mg/kg。哺乳期妇女 3 mg/kg', 60, ['900 mg']],
  ['## 妊娠期高血压\n- 拉贝洛尔 1 mg/kg', 60, ['60 mg']],
  ['透析者：吡嗪酰胺 25 mg/kg、乙胺丁醇 15 mg/kg', 60, []],
  ['患者 60 kg，CrCl 45 mL/min，建议：\n- 依诺肝素 1 mg/kg\n- CrCl 15–30 mL/min：0.5 mg/kg', 60, ['60 mg']],
  ['摄入 >150 mg/kg 有风险；尿量 ≥0.5 mL/kg/h', 60, []],
  ['尿量目标 1 mL/kg/h，休克时 2 mL/kg/h；呋塞米 1 mg/kg', 60, ['60 mg']],
  ['单次超过 150 mg/kg 才有风险；一次吃下 100 mg/kg 以上就诊；活性炭 1 g/kg', 60, ['60 g']],
  ['第 1 个 10 kg 100 mL/kg/d，其后 50 mL/kg/d；前 10 kg 4 mL/kg/h', 16, []],
  ['生理盐水 20 mL/kg，可重复至 60 mL/kg；胺碘酮 5 mg/kg，可重复至总量 15 mg/kg', 16, ['320 mL', '80 mg']],
  ['心衰者不宜快速输注 30 mL/kg 晶体液。不应延误使用阿替普酶 0.9 mg/kg', 60, ['54 mg']],
  ['溶栓禁忌，不用阿替普酶 0.9 mg/kg', 60, []],
  ['局麻药极量：\n- 利多卡因 4.5 mg/kg', 50, []],
  ['每 1 IU/kg 提高 2%；每 3 个月调整 5 mg/kg', 60, []],
  [
    '肝素 80 U/kg。APTT <35 秒：速度 +4 U/kg/h；36–45 秒：40 U/kg，+2 U/kg/h；>90 秒：速度 -3 U/kg/h',
    60,
    ['4800 U', '2400 U'],
  ],
  ['多巴胺 5 μg/kg/min，1 mL/h = 1 μg/kg/min；1 mL/h 即 2 μg/kg/min', 60, ['300 μg/min']],
]);

// Multiplying by the actual weight would be wrong here: the amount is for the predicted or ideal
// weight, for a burnt area, or describes breathing or a lethal amount. The remark may follow in a
// later sentence, as with 肥胖者按理想体重计算. The unit alone doesn't decide: 300 mmol/kg after 渗透压 is a
// measurement, but 1 mmol/kg of 碳酸氢钠 is a dose of 70 mmol. Vt before an amount rules it out,
// whereas "VT 予利多卡因 1 mg/kg" still gives 70 mg.
testTotals("the dose check calculates nothing from an amount that isn't meant for the patient's actual weight", [
  ['潮气量 6 mL/kg（预测体重）', 110, []],
  ['Vt 6 mL/kg；TV：6–8 mL/kg', 70, []],
  ['肺保护性通气：\n- 6 mL/kg', 70, []],
  ['4 mL/kg/%TBSA；4 mL/kg × 烧伤面积', 110, []],
  ['按理想体重 10 mg/kg；5 mg/kg（IBW）；致死量 500 mg/kg；LD50 为 20 mg/kg', 110, []],
  ['甘露醇 1 g/kg，渗透压 300 mmol/kg；碳酸氢钠 1 mmol/kg', 70, ['70 g', '70 mmol']],
  ['阿昔洛韦 10 mg/kg q8h。肥胖者按理想体重计算', 110, []],
  ['VT 予利多卡因 1 mg/kg', 70, ['70 mg']],
]);

it("the dose check shows eight doses at most, and begins with those for the patient's age", () => {
  // Nine doses, of which the first two are the same. They must become one note, otherwise the 8
  // would fall out of the eight that are shown.
  const answer = [1, 1, 2, 3, 4, 5, 6, 7, 8].map(dose => `甲药 ${dose} mg/kg`).join('，');
  // In "甲药 1 mg/kg", the character at index 3 is the number of the dose, after two characters of
  // the name and a space. This works only while the names have two characters and the doses one
  // digit.
  const firstDigits = (text: string) => texts(text, 1, 3).map(text => text[3]);
  // In the second answer the dose for children comes last in the text but first in the result, as
  // the patient is 3 years old. It pushes out the 8, so the cut has to come after the sorting.
  expect([answer, `${answer}。\n\n## 儿童\n- 乙药 9 mg/kg`].map(firstDigits)).toEqual([
    [...'12345678'],
    [...'91234567'],
  ]);
});

// Repeated text is where patterns with nested or overlapping repetitions become extremely slow.
// The pieces therefore resemble what the check looks for: digits, spaces, words for a limit, an
// open bracket, a full dose and cells of a table. No time is asserted; a pattern that backtracks
// too much shows up as a test that doesn't finish in time.
it.each([
  ['1', ['20 mg', '30 mg']],
  [' ', ['20 mg', '30 mg']],
  ['最大', ['20 mg', '30 mg']],
  ['（1 mg/kg，最大 1 mg', []],
  ['甲药 5 mg/kg，最大 1 g。', []],
  ['|1 岁 1 mg/kg；', []],
])("the dose check doesn't freeze the app if an answer repeats a text thousands of times: %j", (piece, expected) => {
  // Every run has about 40,000 characters, whatever the length of its piece. The quotient needn't
  // be whole, as repeat drops the fraction: 13 characters give 3076 repetitions. An empty piece
  // would give Infinity, for which repeat throws.
  const run = piece.repeat(40_000 / piece.length);
  // The run stands between two ordinary doses, 2 × 10 = 20 mg and 3 × 10 = 30 mg. So the case also
  // shows whether the text around the run is still read: meaningless repetitions leave both
  // totals, while the pieces with doses of their own leave none.
  expect(totals(`乙药 2 mg/kg。\n好。${run}\n丙药 3 mg/kg`, 10, undefined)).toEqual(expected);
});
