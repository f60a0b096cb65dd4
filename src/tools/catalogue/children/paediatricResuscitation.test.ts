import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PAEDIATRIC_RESUSCITATION } from './paediatricResuscitation';

const { cases, tool } = testing(PAEDIATRIC_RESUSCITATION);
const card = tool('peds_code');

/** Returns the doses for a weight as texts without the unit at the end, such as "0.3 → 0.6". */
function doses(weight: string) {
  const result = card.compute({ weight });
  if (result.error !== undefined) throw new Error(result.error);
  return [
    result.primary?.value,
    ...result.lines
      .filter(({ warn }) => !warn)
      .map(({ v }) => /^.*?(?= (?:mg|mL|mEq|g|J)\b(?! →))/.exec(String(v))?.[0]),
  ];
}

test.each([
  [
    '3',
    ['0.03 mg（0.3 mL 1:10000）', '0.03', '15', '3', '0.3 → 0.6', '0.1', '6 J → 12', '1.5–3 J → 6'],
    ['60', '1.5–3', '0.3', '3', '75–150', '60'],
  ],
  [
    '20',
    ['0.2 mg（2 mL 1:10000）', '0.2', '100', '20', '2 → 4', '0.4', '40 J → 80', '10–20 J → 40'],
    ['400', '10–20', '2', '20', '500–1000', '400'],
  ],
  [
    '120',
    ['1 mg（10 mL 1:10000）', '0.5', '300', '120', '6 → 12', '0.5', '200 J → 200', '60–120 J → 200'],
    ['2400', '60–120', '2', '120', '2000–2000', '2400'],
  ],
])(
  'resuscitation doses for children depend on the weight, but stay within their limits: %s kg',
  (weight, heart, others) => {
    expect(doses(weight)).toEqual([...heart, ...others]);
  },
);

cases('peds_code', [
  ['weight=1.4', '0.014 mg（0.14 mL 1:10000）', 'warn', '利多卡因：1.4 mg', '0.14 → 0.3 mg'],
  ['weight=4.9', '0.05 mg（0.5 mL 1:10000）', 'warn', '新生儿、早产儿不能用这个剂量'],
  ['weight=5', '0.05 mg（0.5 mL 1:10000）', 'info', /q3–5min\n肾上腺素 1:1000/],
  ['weight=0.45', '0.0045 mg（0.045 mL 1:10000）', 'warn', '碳酸氢钠：0.45 mEq'],
  ['weight=30', '0.3 mg（3 mL 1:10000）', 'info', /等张液推注：600 mL.*DKA 无休克 10–20mL\/kg、休克 20mL\/kg/],
  ['weight=29', '0.29 mg（2.9 mL 1:10000）', 'info', '：0.29 mg IM，可'],
  ['weight=50', '0.5 mg（5 mL 1:10000）', 'info', '：0.3 mg IM（≥12 岁最多 0.5 mg），可'],
  ['weight=55', '0.55 mg（5.5 mL 1:10000）', 'info', '：0.5 mg IM，可'],
]);

cases('pals_brady', [
  ['wt=15 status=poor cause=vagal', 'CPR+肾上腺素', 'high', 'IV/IO = 0.15 mg', '= 0.3 mg'],
  ['wt=1.4 status=poor', 'CPR+肾上腺素', 'high', 'IV/IO = 0.014 mg', '不首选阿托品'],
  ['wt=3 status=ok60', '监护查因', 'warn', '= 0.03 mg', '= 0.1 mg'],
  ['wt=120 status=ok60', '监护查因', 'warn', '= 1 mg', '= 0.5 mg'],
  ['wt=5 status=ge60 cause=hypoxia', '暂不按压；评估灌注', 'warn', '休克者仍属急症'],
  ['status=poor', { error: '请填写体重' }],
]);

cases('pals_tachy', [
  ['wt=12 stable=unstable qrs=narrow', '先排除窦速；SVT 则腺苷/同步电复律', 'high', '不电复律、不用腺苷'],
  ['wt=15 stable=stable qrs=narrow', '迷走→腺苷', 'warn'],
  ['wt=15 stable=stable qrs=wide', '胺碘酮/普鲁卡因胺', 'high'],
  ['wt=12 stable=unstable qrs=wide', '同步电复律', 'high'],
  ['wt=15 stable=unstable', { error: '请选择稳定性' }],
]);

cases('ett_size', [
  ['age=0', '按体重/参考', 'info'],
  ['age=1', '无套囊 4.5 / 有套囊 4 mm', 'info', '= 13.5 cm（有套囊 12 cm）', '= 12.5 cm'],
  ['age=4', '无套囊 5 / 有套囊 4.5 mm', 'info', '= 15 cm（有套囊 13.5 cm）', '= 14 cm'],
  ['age=-1', { error: '请填写年龄' }],
]);
