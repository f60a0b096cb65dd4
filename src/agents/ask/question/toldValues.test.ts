import { expect, it } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { QUANTITIES } from '#/tools/prefill/quantities';
import { slotsOf } from '#/tools/prefill/slots';
import { PARAM_NAMES } from './paramNames';
import { toldIn } from './toldValues';

it.each<[question: string, params: Record<string, number>, unclear?: Record<string, number | undefined>]>([
  ['血钾 6.9，怎么处理', { k: 6.9 }],
  ['现在血压 79/41，怎么处理', { sbp: 79, dbp: 41 }],
  ['肌酐升到 423，万古霉素怎么给', { cr: 423 }],
  ['肌酐 86→152→240', { cr: 240 }],
  ['肌酐三天从 90 到 260', { cr: 260 }],
  ['肌酐 3 天前 81，今天 423', { cr: 423 }],
  ['肌酐 423（昨天 81）', { cr: 423 }],
  ['血压 70/40，补液后 85/50', { sbp: 85, dbp: 50 }],
  ['k6.9 na 112 hb58 ph7.1 spo2 86% t38.5', { k: 6.9, na: 112, hb: 58, ph: 7.1, spo2: 86, temp: 38.5 }],
  ['呼吸 36，血氧 86，吸氧 60%，ROX 指数多少', { rr: 36, spo2: 86, fio2: 60 }],
  ['血小板 20×10⁹/L，Cr 2 mg/dL', { plt: 20 }, { cr: 176.8 }],
  ['肌酐 81、240', {}, { cr: 240 }],
  ['eGFR 25 怎么减量', { egfr: 25 }, { cr: undefined }],
])('"%s" tells %j', (question, params, unclear = {}) => {
  const told = toldIn(question);
  expect(told.params).toEqual(params);
  expect(Object.fromEntries(told.unclear.map(key => [key, told.alerting[key]]))).toEqual(unclear);
});

it.each([
  ...['血钾低于 3.5 怎么补', '血钾 3.5 以上能停吗', 'K<3.5', '目标血压 130/80', '血压要降到 140/90 吗'],
  ...['如果血钾 6.5', '补钾 3 g', '5%葡萄糖 500 ml', '白蛋白 20 g', '父亲血糖 20', '胎心率 170', '胎儿体重 3.5 kg'],
  ...[
    '尿白蛋白 30',
    '腹水白细胞 800',
    '脐血 pH 7.0',
    '供体肌酐 200',
    '昨天血钾 6.9',
    '入院血压 80/50',
    '治疗前血糖 30',
  ],
  ...['起病时血糖 30', '血压最高 220/120', '透析前血钾 6.9', '维生素K1 10 mg', '血糖 4 小时测一次', 'T2 高信号'],
])('"%s" tells no value', question => {
  expect(toldIn(question)).toEqual({ params: {}, unclear: [], alerting: {}, allergies: [] });
});

it('tells an allergy, unless it is denied or a relative’s', () => {
  const allergies = ['青霉素过敏能用头孢吗', '碘过敏，肌酐 310，能打吗', '万古霉素过敏，换什么'].map(
    question => toldIn(question).allergies,
  );
  expect(allergies).toEqual([['青霉素'], ['碘对比剂'], ['万古霉素']]);
  const none = ['对青霉素不过敏', '没有青霉素过敏', '父亲青霉素过敏', '过敏性休克', '青霉素过敏吗'];
  expect(none.flatMap(question => toldIn(question).allergies)).toEqual([]);
});

it('knows every value that a tool takes, by its names and in small letters', () => {
  const OF_THE_PERSON = ['age', 'sex', 'weight', 'ga'];
  const taken = new Set([...CLINICAL_TOOLS.values()].flatMap(tool => slotsOf(tool).map(({ param }) => param)));
  const names = [...taken]
    .filter(param => !OF_THE_PERSON.includes(param))
    .flatMap(param => QUANTITIES.get(param)!.names.map(name => [param, name] as const))
    .filter(([, name]) => /[A-Z一-龥]/.test(name) && !/ [A-Za-z/]/.test(name));
  const unread = names.filter(([param, name]) => {
    const [low, high] = PARAM_NAMES[param === 'ef' ? 'lvef' : (param as keyof typeof PARAM_NAMES)].bounds;
    const value = Math.round((low + high) / 2);
    return toldIn(`${name.toLowerCase()} ${value}`).params[param] !== value;
  });
  expect([names.length > 60, unread]).toEqual([true, []]);
});
