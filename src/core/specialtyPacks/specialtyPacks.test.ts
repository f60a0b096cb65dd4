/*
 * Checks the specialty packs as data, and then the functions that read a filled-in form. The first
 * group looks at counts, duplicates, shared keys and the fallback to the general pack. The second
 * feeds stored strings through the fields of real packs, so changing a pack's labels, limits or
 * field order can break the expected texts here.
 */
import { describe, expect, it } from 'vitest';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { getPack, PACKS, patientPack, SPEC_GROUPS, SPEC_ORDER } from './specialtyPacks';
import { fieldText, flagsLine, hasFlag, specNumber } from './specialtyValues';

const packs = Object.values(PACKS);
const withMode = (mode: string) => packs.filter(pack => pack.mode === mode).map(pack => pack.id);

describe('specialty packs', () => {
  it('the specialty picker offers every specialty once, in its group', () => {
    // The modes below account for all of them: 33 + 4 + 2 = 39.
    expect(packs).toHaveLength(39);
    expect(withMode('patients')).toHaveLength(33);
    expect(withMode('cases')).toEqual(['imaging', 'pathology', 'labmed', 'nucmed']);
    expect(withMode('research')).toEqual(['pubhealth', 'research']);
    expect(SPEC_GROUPS).toHaveLength(10);
    expect(new Set(SPEC_ORDER).size).toBe(39);
    expect([SPEC_ORDER[0], ...SPEC_ORDER.slice(-2)]).toEqual(['cardio', 'research', 'general']);
    // `definePack` uses the pack's own id as `agentId` unless the pack names another one.
    expect(packs.filter(pack => pack.agentId !== pack.id).map(pack => pack.id)).toEqual(['general']);
  });

  it.each(packs.map(pack => [pack.id, pack] as const))(
    "a specialty's patient form has no field twice, and all its calculators exist: %s",
    (_, pack) => {
      // Every list in which a repeated entry would be a mistake. Fields that are not selections
      // add an empty list, which passes.
      const lists = [
        pack.fields.map(field => field.key),
        pack.flags.map(flag => flag.key),
        ...[pack.vitalsFirst, pack.tools, pack.tasks, pack.focus, pack.dxOptions],
        ...pack.fields.map(field => (field.type === 'select' ? field.options : [])),
      ];
      for (const list of lists) expect(new Set(list).size).toBe(list.length);
      expect(pack.tools.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
      for (const field of pack.fields) {
        if (field.type === 'num') expect(field.lo).toBeLessThan(field.hi);
        // A placeholder must be an example: "如", one space, then text.
        if (field.type === 'text') expect(field.placeholder).toMatch(/^如 \S/);
      }
      // The general pack and the packs for cases or research may leave these lists empty.
      if (pack.mode === 'patients' && pack.id !== 'general') {
        expect(pack.dxOptions.at(-1)).toBe('其他');
        for (const list of [pack.fields, pack.flags, pack.tools, pack.tasks, pack.focus]) expect(list).not.toEqual([]);
      }
    },
  );

  it('fields with the same key have the same meaning in the patient forms of all specialties', () => {
    const labels = new Map<string, Set<string>>();
    // Flags get the prefix `flag_`, the form in which their values are stored, so a flag and a
    // field with the same short key are not mixed up.
    for (const { fields, flags } of packs)
      for (const { key, label } of [...fields, ...flags.map(flag => ({ ...flag, key: `flag_${flag.key}` }))])
        labels.set(key, (labels.get(key) ?? new Set()).add(label));
    const shared = [...labels.values()].filter(({ size }) => size > 1).map(names => [...names].join('/'));
    // These are the accepted variations in wording for one key. A key that gains a second label
    // adds an entry and fails the test, which is the moment to decide whether both labels mean the
    // same. The order follows the first appearance of each key in the packs.
    expect(shared).toEqual([
      '气道/通气/氧疗方式',
      '免疫抑制/免疫缺陷',
      '抗栓/抗凝/抗栓方案',
      '卒中/TIA/血栓栓塞史/既往卒中',
      '病原学/病原/药敏',
      '抗感染方案/抗菌方案/天数',
      '尿量/尿液/尿量',
      'PICC/中心静脉/中心静脉导管',
      '不良反应/副作用',
      '生物制剂/JAK/生物制剂',
      'TDM/血药浓度',
      '跌倒史/跌倒风险',
    ]);
  });

  it('a specialty without a patient form of its own gets the general one', () => {
    // "constructor" exists on every plain object by inheritance, so a bare lookup would return a
    // function instead of falling back.
    for (const id of [undefined, null, '', 'nowhere', 'constructor']) expect(getPack(id).id).toBe('general');
    expect(getPack('imaging').mode).toBe('cases');
    // `getPack` returns a pack of any mode, but `patientPack` replaces those that are not for
    // patients with the general one.
    expect(['imaging', 'research', 'labmed', 'cardio'].map(id => patientPack(id).id)).toEqual([
      'general',
      'general',
      'general',
      'cardio',
    ]);
  });
});

describe("the values of a specialty's form", () => {
  it('an impossible number in a patient form is never used in a calculation', () => {
    const fields = getPack('resp').fields;
    const fio2 = fields.find(field => field.key === 'fio2')!;
    // The first four can be used, including one with a full-width space and one with an exponent.
    // The other seven give null. "0x20" would be 32 and within the limits, so it is refused for
    // its notation.
    const read = ['21', '100', ' 40\u3000', '4e1', '20.9', '100.1', '', ' ', '40%', '0x20', undefined];
    expect(read.map(value => specNumber(fio2, value))).toEqual([21, 100, 40, 40, ...Array(7).fill(null)]);
    expect(specNumber(fields.find(field => field.key === 'mmrc')!, '2')).toBeNull();
  });

  it.each([
    [
      'cardio',
      { antithrombotic: '阿司匹林', rhythm: '房颤', bnp: '120.456', lvef: '35', killip: 'III' },
      'Killip 分级 III 级，LVEF 35%，NT-proBNP 120.46 pg/mL，心律：房颤，抗栓/抗凝：阿司匹林',
    ],
    ['cardio', { lvef: '95' }, 'LVEF 95%（请核对）'],
    [
      'emergency',
      { triage: '2级 危重', o2mode: '鼻导管', ph: '7.21' },
      '分诊级别：2级 危重，气道/通气：鼻导管，pH 7.21',
    ],
    ['neurosurg', { icp: '-5', hh: 'IV' }, 'ICP -5 mmHg，Hunt-Hess IV 级'],
    ['anesth', { asa: 'E' }, 'ASA 分级：E'],
    ['geri', { cfs: '7' }, '临床衰弱量表 7'],
    ['tcm', { tongue: '弦'.repeat(80) }, `舌象：${'弦'.repeat(80)}`],
    ['labmed', { killip: 'III' }, ''],
  ])(
    'when the app writes a patient form as text, each value gets its name and unit: specialty %s, values %o',
    (id, values: Record<string, string | undefined>, line) => {
      // The fields set the order, not the values: `killip` is given last but comes first in the
      // cardiology text. Values without a field in the form are left out, as in the "labmed" case,
      // which uses the general form.
      const texts = patientPack(id).fields.map(field => fieldText(field, values[field.key]));
      expect(texts.filter(Boolean).join('，')).toBe(line);
    },
  );

  it('only risk factors that the doctor has ticked are listed for a patient', () => {
    // Only the exact string "1" counts as ticked, so "true" and " 1" do not. The line does not
    // follow the order of the values: heart failure comes before diabetes.
    const values = { flag_dm: '1', flag_chf: '1', flag_htn: 'true', flag_smoke: ' 1', flag_ckd: '1' };
    expect(flagsLine('cardio', values)).toBe('心衰/左室功能不全、糖尿病');
    expect(flagsLine('cardio', undefined)).toBe('');
    expect([hasFlag(values, 'dm'), hasFlag(values, 'htn'), hasFlag(undefined, 'dm')]).toEqual([true, false, false]);
  });
});
