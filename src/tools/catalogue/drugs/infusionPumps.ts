import { number, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import { fixed, roundDose, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Units of the dose. `rate` converts a dose in this unit to the pump rate in mL/h. */
const DOSE_UNITS = [
  {
    code: 'mcgkgmin',
    label: 'μg/kg/min',
    perKg: true,
    rate: (dose: number, mgPerMl: number, weight: number) => (dose * weight * 60) / (mgPerMl * 1000),
  },
  {
    code: 'mcgmin',
    label: 'μg/min',
    perKg: false,
    rate: (dose: number, mgPerMl: number) => (dose * 60) / (mgPerMl * 1000),
  },
  {
    code: 'mgkgh',
    label: 'mg/kg/h',
    perKg: true,
    rate: (dose: number, mgPerMl: number, weight: number) => (dose * weight) / mgPerMl,
  },
  {
    code: 'mgh',
    label: 'mg/h',
    perKg: false,
    rate: (dose: number, mgPerMl: number) => dose / mgPerMl,
  },
];

const infusionRate: ClinicalTool = {
  key: 'infusion_rate',
  name: '静脉泵速换算',
  short: '泵速换算',
  icon: '💉',
  group: '用药安全',
  desc: '由药量、溶液体积、体重与医嘱剂量，换算静脉泵速(mL/h)。',
  ages: 'all',
  inputs: [
    number('amount', '药物总量(加入)', { unit: 'mg' }),
    number('volume', '溶液总体积', { unit: 'mL' }),
    number('dose', '医嘱剂量'),
    select('unit', '剂量单位', DOSE_UNITS),
    number('weight', '体重(按kg计量时)', { unit: 'kg', param: 'weight', optional: true }),
  ],
  compute(v) {
    const amount = num(v.amount);
    const volume = num(v.volume);
    const dose = num(v.dose);
    const weight = num(v.weight);
    const unit = DOSE_UNITS.find(({ code }) => code === v.unit);
    if (!(amount > 0 && volume > 0 && dose > 0 && unit)) return { error: '请填写药量、体积、剂量并选择单位' };
    if (unit.perKg && !(weight > 0)) return { error: '该单位需填写体重' };

    const mgPerMl = amount / volume;
    const concentration = roundDose(mgPerMl, 0.001);
    const rate = roundDose(unit.rate(dose, mgPerMl, weight), 0.01);

    return {
      primary: { label: '泵速', value: rate, unit: 'mL/h' },
      level: 'info',
      lines: [
        // The order comes first, because the handoff contains only the first line and the cautions.
        line('医嘱', `${dose} ${unit.label}${unit.perKg ? ` × ${weight}kg` : ''}`),
        // A caution, because the rate is wrong for a syringe with another concentration.
        cautionLine(`${concentration} mg/mL（${roundDose(mgPerMl * 1000, 0.1)} μg/mL）`, '浓度'),
      ],
      interpret: `浓度 = ${amount}mg ÷ ${volume}mL = ${concentration} mg/mL。泵速(mL/h) = 每小时给药量 ÷ 浓度${unit.perKg ? '（含体重）' : ''} = ${rate} mL/h。请按输液泵最小可调精度取整，并核对该药常用剂量范围与最大泵速；血管活性药等高警示药物需双人核对。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '纯换算：泵速(mL/h)=每小时给药量÷浓度。请自行核对各药常用剂量范围与配制浓度，供执业医师参考。',
};

const ivDripRate: ClinicalTool = {
  key: 'iv_drip_rate',
  name: '静脉滴速（gtt/min）',
  short: '静脉滴速',
  icon: '💧',
  group: '药理',
  desc: '由液体量、时间与滴系数（gtt/mL）计算重力滴速。',
  inputs: [
    number('vol', '输注容积', { unit: 'mL', placeholder: 'e.g. 1000' }),
    number('time', '时间', { unit: 'min', placeholder: 'e.g. 480' }),
    select('df', '滴系数', [
      ['10', '10 gtt/mL（宏滴）'],
      ['15', '15 gtt/mL（宏滴）'],
      ['20', '20 gtt/mL（宏滴）'],
      ['60', '60 gtt/mL（微滴）'],
    ]),
  ],
  compute(v) {
    const volume = num(v.vol);
    const minutes = num(v.time);
    const dropsPerMl = num(v.df);
    if (!(volume > 0 && minutes > 0 && dropsPerMl > 0)) return { error: '请输入容积（mL）、时间（min）与滴系数。' };
    const dropsPerMinute = (volume * dropsPerMl) / minutes;
    // Drops are whole numbers, but a running infusion must not show 0.
    const value = dropsPerMinute < 0.5 ? shortestText(roundDose(dropsPerMinute, 0.1)) : fixed(dropsPerMinute, 0);
    return {
      primary: { label: 'Drip rate', value, unit: 'gtt/min' },
      level: 'info',
      lines: [
        line('Pump equiv.', `${fixed((volume / minutes) * 60, 1)} mL/h`),
        line('Exact', `${fixed(dropsPerMinute, 2)} gtt/min`),
      ],
      interpret:
        'gtt/min = volume (mL) × drop factor (gtt/mL) / time (min). Round to a countable whole-drop rate and recheck the calibration of the set. Prefer infusion pumps for high-alert drugs; this tool is for gravity sets.',
    };
  },
  note: 'Standard nursing drip-rate formula. Licensed clinicians / nurses only.',
};

export const INFUSION_PUMPS: readonly ClinicalTool[] = [infusionRate, ivDripRate];
