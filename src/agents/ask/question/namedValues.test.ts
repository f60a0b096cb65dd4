/*
 * Feeds doctors' questions to `namedFigures` and checks what follows from the numbers it finds.
 * One table drops the named values from a record with `omitNamedValues`, the next asks
 * `contradictsDoseBasis` whether the dose may still rest on that record. The last three look at
 * ages, at weights in grams, and at figures that belong to someone or something else.
 */
import { expect, it } from 'vitest';
import { contradictsDoseBasis, namedFigures, omitNamedValues } from './namedValues';

/**
 * The order of the keys matters: the table below lists what remains in this order.
 */
const RECORD = { age: 82, weight: 70, cr: 177, egfr: 31.4, crcl: 28.1, k: 4.2, sbp: 131, dbp: 78, map: 96, temp: 36.6 };

// One name can remove several values: "Cr: 300" also takes away `egfr` and `crcl`, and "58 公斤"
// takes away `crcl` with the weight.
it.each([
  ['怎么处理', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['血钾 6.8，Cr: 300', 'age weight sbp dbp map temp'],
  ['血钾 7. Cr 300. 怎么处理?', 'age weight sbp dbp map temp'],
  ['1. 肌酐多久复查 2. 体重怎么估 3. 万古霉素怎么给', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['1、高钾血症，血钾 7、肌酐 420，怎么处理', 'age weight sbp dbp map temp'],
  ['1. 肺炎，血钾 2、肌酐 420', 'age weight sbp dbp map temp'],
  ['1. 肺炎 2. 心衰，想问 1. 血钾多久查 2. 肌酐多久查', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['1.肺炎2.2型糖尿病3.低血钾4.低血钠，怎么补', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['查血钾结果回报是６．８', 'age weight cr egfr crcl sbp dbp map temp'],
  ['K2.9，烧到38.5℃，80/40', 'age weight cr egfr crcl'],
  ['称了 58 公斤，血钾六点八', 'age cr egfr sbp dbp map temp'],
  ['eGFR 30以下能用吗', 'age weight k sbp dbp map temp'],
  ['60岁以上怎么减量，10 mg/kg', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['他3岁时查过，65 岁，儿子20岁前也有', 'weight cr k sbp dbp map temp'],
  ['血钾：\n6.8', 'age weight cr egfr crcl sbp dbp map temp'],
  ['钾\n6.8\nmmol/L\n肌酐\n420', 'age weight sbp dbp map temp'],
  ['低血钾\n3天\n12床怎么补', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['低血钾：\n1）怎么补\n2）多久查', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['血钾：\n血钠：112', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['肌酐高，0.9%盐水 500 mL', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['BP82/44mmHgK2.9', 'age weight cr egfr crcl temp'],
  ['39.2℃R30次/分', 'age weight cr egfr crcl k sbp dbp map'],
  ['血钾(mmol/L): 6.8', 'age weight cr egfr crcl sbp dbp map temp'],
  ['血压测不出', 'age weight cr egfr crcl k temp'],
  ['测不到血压', 'age weight cr egfr crcl k temp'],
  ['血压一直往下掉', 'age weight cr egfr crcl k temp'],
  ['血压掉到多少要升压', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['肌酐：\n56 岁男性，500 mg 万古霉素', 'weight cr k sbp dbp map temp'],
  ['血压：\n5 mg 氨氯地平', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['低钾，氯化钾缓释片 1 g，INR 高，维生素K 10 mg', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['6.8的血钾怎么降', 'age weight cr egfr crcl sbp dbp map temp'],
  ['12/31 发热', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['男/65/70kg，依诺肝素多少', 'cr k sbp dbp map temp'],
  ['血压降到多少合适', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['CKD 3 期，CK 8600，维生素D', 'age weight cr egfr crcl sbp dbp map temp'],
])(
  'if the doctor’s question contains a new value, such as the creatinine, the old value is not sent to the agent: "%s"',
  (text, sent) => {
    // A param with an empty list is removed too, so "血压测不出" drops all three pressures without
    // giving a number.
    expect(Object.keys(omitNamedValues(RECORD, namedFigures(text))).join(' ')).toBe(sent);
  },
);

it.each([
  ['布洛芬按体重 10 mg/kg 怎么算，血钾 6.8', false],
  ['70kg，肌酐 178，eGFR 31，依诺肝素多少', false],
  ['体重 70. 肌酐 177. 依诺肝素多少', false],
  ['今早称体重58公斤', true],
  ['肌酐从 177 升到 300', true],
  ['83岁，3岁时喘过，65岁以上怎么减', false],
  ['他弟弟76岁也咳嗽', true],
])(
  'recognises if a question gives another weight, age or kidney function than the record: "%s" (%s)',
  (text, isOther) => {
    // Rounded values pass: 178 differs from 177 by 1, and 2 % of 177 is 3.54. At 82 years an age
    // may be one year off, so 83 passes, but 76 doesn't.
    expect(contradictsDoseBasis(namedFigures(text), RECORD)).toBe(isOther);
    // Without a record, a weight or creatinine has nothing to agree with and counts as different,
    // while an age is ignored.
    expect(contradictsDoseBasis(namedFigures(text), undefined)).toBe(
      /\d ?(kg(?!\/)|公斤)|肌酐/.test(text.replace('mg/kg', '')),
    );
  },
);

it.each([
  ['母亲30岁，生后72小时，胆红素 250', [30, 3 / 365]],
  ['2岁，生后3天有窒息史', [2]],
])('reads every age in a question: "%s" gives %j years', (text, ages) => {
  // 72 hours are 3 days, or 3 / 365 years, a fraction that is compared with a tolerance.
  expect(namedFigures(text).age).toEqual(ages.map(years => expect.closeTo(years, 4)));
});

it.each([
  ['the recorded weight', '今天体重3050g|体重 3050 克，头孢多少|体重长到3050g了|出生体重 2500g, 现在 3050g'],
  [
    'another weight',
    `1200g 咖啡因多少|30周早产 1200 g|28周早产1000g|早产儿1200克|体重1200g|出生体重1200g，现在出现呼吸暂停|1天 1800g，黄疸|
    新生儿窒息 2800g 肾上腺素多少|体重8500g|出生体重 2500g, 现在 3650g`,
  ],
  [
    'no weight',
    `头孢1000g|头孢 1000mg|喝了500g牛奶|体重增加500g|体重下降了约600g|每日体重增长 30g|出血800g|奶量600g|出生3300g|
    1500g以下才要筛查吗`,
  ],
])(
  'the app recognises whether grams in a question are a baby’s weight or, for example, a drug dose: %s in "%s"',
  (meaning, questions) => {
    // 3050 g become 3.05 kg, which is 0.05 from 3.1 and within the 2 % (0.062). 2800 g are 0.3
    // away, so they are another weight.
    const recordedKg = 3.1;
    function meaningOf(question: string) {
      const named = namedFigures(question, recordedKg);
      // Must come first, because `contradictsDoseBasis` also returns false if no weight was found.
      if (!('weight' in named)) return 'no weight';
      return contradictsDoseBasis(named, { weight: recordedKg }) ? 'another weight' : 'the recorded weight';
    }
    const all = questions.split('|').map(question => question.trim());
    // Comparing the misread questions with an empty list makes a failure show each of them.
    expect(all.filter(question => meaningOf(question) !== meaning)).toEqual([]);
  },
);

it.each([
  ['剖出一活婴3500g，3500g', {}],
  ['SpO₂88%，PCO265', { spo2: [88], paco2: [65] }],
])('doesn’t mistake other numbers in a question for the patient’s values: "%s" gives %j', (text, named) => {
  // With an adult's weight, grams aren't read, so the newborn's 3500 g give nothing. In "SpO₂88%",
  // ₂ becomes 2 and belongs to the name: the value is 88, not 288.
  const adultsKg = 62;
  expect(namedFigures(text, adultsKg)).toEqual(named);
});
