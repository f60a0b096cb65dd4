import { expect, it } from 'vitest';
import { namedFigures, namesOtherDose, withoutNamed } from './namedValues';

const RECORD = { age: 82, weight: 70, cr: 177, egfr: 31.4, crcl: 28.1, k: 4.2, sbp: 131, dbp: 78, map: 96, temp: 36.6 };

/** With what is left of the record. */
it.each([
  ['怎么处理', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['血钾 6.8，Cr: 300', 'age weight sbp dbp map temp'],
  ['查血钾结果回报是６．８', 'age weight cr egfr crcl sbp dbp map temp'],
  ['K2.9，烧到38.5℃，80/40', 'age weight cr egfr crcl'],
  ['称了 58 公斤，血钾六点八', 'age cr egfr sbp dbp map temp'],
  ['eGFR 30以下能用吗', 'age weight k sbp dbp map temp'],
  ['60岁以上怎么减量，10 mg/kg', 'age weight cr egfr crcl k sbp dbp map temp'],
  ['他3岁时查过，65 岁，儿子20岁前也有', 'weight cr k sbp dbp map temp'],
  ['CKD 3 期，CK 8600，维生素D', 'age weight cr egfr crcl sbp dbp map temp'],
])('beside "%s" the record sends %s', (text, sent) => {
  expect(Object.keys(withoutNamed(RECORD, namedFigures(text))).join(' ')).toBe(sent);
});

it.each([
  ['布洛芬按体重 10 mg/kg 怎么算，血钾 6.8', false],
  ['70kg，肌酐 178，eGFR 31，依诺肝素多少', false],
  ['今早称体重58公斤', true],
  ['肌酐从 177 升到 300', true],
  ['83岁，3岁时喘过，65岁以上怎么减', false],
  ['他弟弟76岁也咳嗽', true],
])('"%s" names another weight, age or renal function than the record: %s', (text, isOther) => {
  expect(namesOtherDose(namedFigures(text), RECORD)).toBe(isOther);
  expect(namesOtherDose(namedFigures(text), undefined)).toBe(
    /\d ?(kg(?!\/)|公斤)|肌酐/.test(text.replace('mg/kg', '')),
  );
});
