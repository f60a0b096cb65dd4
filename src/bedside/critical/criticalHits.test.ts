/*
 * Checks which patient values raise an alert, and in which words. The main table maps parameters
 * to the exact texts, often with values on both sides of a limit. The other tests pass the hits on
 * to find out whether adult limits were used and which sentence goes to the agent, and they check
 * the note about a child's unchecked vital signs. Ages are in years, so newborns have fractions
 * such as 5 / 365.
 */
import { expect, it } from 'vitest';
import { criticalHits, criticalSentence, uncheckedValuesNote, usesAdultLimits } from './criticalHits';

it.each<[Parameters<typeof criticalHits>[0], string[]]>([
  [{ k: 6.2 }, ['K⁺ 6.2 mmol/L（≥6.2，严重高钾，查心电图）']],
  [{ k: '2.79' }, ['K⁺ 2.79 mmol/L（<2.8，严重低钾）']],
  [{ k: 2.8, na: '', glu: ' ', hb: '低', plt: null }, []],
  [{ ph: 7.125 }, ['pH 7.13（<7.2，严重酸中毒）']],
  [{ hr: 0, age: '' }, ['心率 0 次/分（<40，严重心动过缓）']],
  [{ sbp: 220 }, ['收缩压 220 mmHg（≥220，血压极高）']],
  [{ retainsCo2: true, spo2: 88 }, []],
  [{ retainsCo2: true, spo2: 87 }, ['SpO₂ 87 %（<88，低氧，目标 88–92%）']],
  [{ retainsCo2: true, age: 10, spo2: 89 }, ['SpO₂ 89 %（<90，低氧）']],
  [{ paco2: 55, spo2: 89 }, ['SpO₂ 89 %（<90，低氧，CO₂ 潴留者目标 88–92%）']],
  [{ age: 10, hr: 180, sbp: 70 }, []],
  [{ age: 3, hr: 35, rr: 6 }, ['心率 35 次/分（<40，严重心动过缓）', '呼吸 6 次/分（<8，呼吸过慢）']],
  [{ age: 0, hr: 140, rr: 50, map: 45 }, []],
  [{ age: 0.5, hr: 70 }, ['心率 70 次/分（<80，严重心动过缓）']],
  [{ age: 0.5, hr: 230 }, ['心率 230 次/分（≥220，严重心动过速）']],
  [{ age: 1, hr: 70 }, []],
  [{ age: 0.001, glu: 2.6 }, []],
  [{ age: 0.001, glu: 2.4 }, ['血糖 2.4 mmol/L（<2.5，低血糖）']],
  [{ age: 0, glu: 2.6 }, ['血糖 2.6 mmol/L（<2.8，低血糖）']],
  [{ age: '', temp: 38 }, []],
  [{ qt: 380, hr: 130 }, ['QTc 492 ms（≥470，需关注）']],
  [{ qt: 500, hr: 50 }, ['QTc 471 ms（≥470，需关注）']],
  [{ qt: 500 }, ['QT 500 ms（≥500，尖端扭转风险）']],
  [
    { maternity: 'preg', sbp: 170, dbp: 112 },
    ['血压 170/112 mmHg（妊娠期或产后 ≥160/110：15 分钟内复测，仍高即在 30–60 分钟内降压）'],
  ],
  [
    { maternity: 'post', dbp: 110, fhr: 0, blood: 999 },
    ['舒张压 110 mmHg（妊娠期或产后 ≥160/110：15 分钟内复测，仍高即在 30–60 分钟内降压）'],
  ],
  [{ sbp: 170, dbp: 112 }, []],
  [{ renal: 'dialysis', cr: 900, k: 6.5 }, ['K⁺ 6.5 mmol/L（≥6.2，严重高钾，查心电图）']],
  [{ blood: 1500 }, ['出血量 1500 mL（≥1000，大出血）']],
  [{ maternity: 'preg', fhr: ['140', '70'] }, ['胎心 70 次/分（<110，胎儿心动过缓）']],
  [{ maternity: 'preg', sbp: 159, dbp: 109, fhr: 160 }, []],
  [
    { age: 0.02, preterm: true, bili: 300 },
    ['总胆红素 300 μmol/L（早产儿 ≥291，评估换血，按时龄和溶血查曲线；请填出生胎龄）'],
  ],
  [
    { age: 0.02, preterm: true, birthWeeks: 30 + 2 / 7, bili: 230 },
    ['总胆红素 230 μmol/L（出生胎龄 30+2 周 ≥222，评估换血，按时龄和溶血查曲线）'],
  ],
  [{ age: 0.02, birthWeeks: 36, bili: 300 }, []],
  [{ age: 0.004, bili: 325 }, ['总胆红素 325 μmol/L（新生儿 48 小时内 ≥321，评估换血，按时龄和溶血查曲线）']],
  [{ age: 0.02, bili: 427 }, []],
  [
    { age: 5 / 365, bili: 26 },
    ['总胆红素 445 μmol/L（新生儿 ≥428，评估换血，按时龄和溶血查曲线）（所填 26 像是 mg/dL，请核对）'],
  ],
  [{ age: 5 / 365, bili: 12 }, []],
  [{ age: 0.001, bili: 30 }, []],
  [{ age: 0, bili: 30 }, []],
  [{ age: 0.041, bili: 30 }, []],
  [{ age: 0.2, bili: 450 }, []],
  [
    { age: 0, temp: 38, lactate: 2.5, hb: 50 },
    ['Hb 50 g/L（<60，重度贫血）', '小于 3 月龄发热 38 ℃（按严重细菌感染风险评估）', '乳酸 2.5 mmol/L（≥2，需关注）'],
  ],
])('every vital sign and laboratory value beyond its limit raises an alert: %j gives %j', (params, texts) => {
  // Compares whole lists, so an extra alert or another order fails as well. Two texts hold derived
  // numbers: a QT of 380 ms at 130 beats is divided by the cube root of 60/130, which gives 492,
  // and a bilirubin of 26, taken as mg/dL, times 17.1 gives 445 μmol/L.
  expect(criticalHits(params).map(hit => hit.text)).toEqual(texts);
});

// One hit based on a child's limit is enough for false: in the second row the potassium limit is
// the general one, but a heart rate of 70 is only too low for an infant.
it.each<[Parameters<typeof criticalHits>[0], boolean]>([
  [{ age: 3, k: 6.5 }, true],
  [{ age: 0.5, k: 6.5, hr: 70 }, false],
  [{ age: 0.001, glu: 2.4 }, false],
  [{ age: 0.02, birthWeeks: 36, bili: 345 }, false],
])("the app knows whether a patient's alerts are based on the limits for adults: %j gives %j", (params, isByAdults) => {
  expect(usesAdultLimits(criticalHits(params))).toBe(isByAdults);
});

it('the app says which vital signs of a child it does not check', () => {
  // The note names the limits that do apply at this age, and they differ between an infant and a
  // child of 3.
  expect(uncheckedValuesNote({ age: 0.5, hr: 100 })).toContain('<80 或 ≥220');
  expect(uncheckedValuesNote({ age: 3, hr: 100 })).toContain('<40');
  // The note needs both a child and a vital sign. Potassium alone doesn't cause it, and neither
  // does an age of 14 or a missing age. The result must be a string even then, as includes is
  // called on it.
  const patients = [{ age: 13, sbp: 50 }, { age: 3, hr: 220 }, { age: 3, k: 4 }, { age: 14, hr: 80 }, { hr: 80 }];
  expect(patients.map(params => uncheckedValuesNote(params).includes('不会提示'))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

it('the app asks the agent for emergency treatment only if a value is critical', () => {
  // A lactate of 3 does raise an alert, but one that only asks for attention, so the sentence
  // stays empty. Next to a critical SpO₂ it isn't mentioned either.
  expect(criticalSentence(criticalHits({ lactate: 3 }))).toBe('');
  expect(criticalSentence(criticalHits({ lactate: 3, spo2: 85 }))).toBe(
    '危急值提示：SpO₂ 85 %（<90，低氧）。请先说明紧急处理。',
  );
});
