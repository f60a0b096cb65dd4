import { describe, expect, it } from 'vitest';
import { ctxEmpty, safetyContext, safetyFlags, safetyLine, safetyParams, safetySentence } from './safetyContext';
import { EMPTY_SAFETY, reviveSafety, SAFETY_LIFE_MS, type SafetyRecord } from './safetyRecord';

const record = (entries: Partial<SafetyRecord>) => ({ ...EMPTY_SAFETY, ...entries });

describe('the text of the safety record', () => {
  it.each([
    [
      { weight: '60', cr: '88.4' },
      { age: 60, sex: 'F' },
      '体重 60 kg；肌酐 88.4 µmol/L（eGFR 64.5，CrCl 56.7 mL/min）',
    ],
    [{ weight: '60.', cr: '400' }, { age: '75', sex: 'M' }, '体重 60 kg；肌酐 400 µmol/L（eGFR 12.8，CrCl 12 mL/min）'],
    [{ weight: '6..' }, { cr: 88.4, age: 60, sex: 'M' }, '肌酐 88.4 µmol/L（eGFR 86.2）'],
    [{ weight: '60', cr: '80', renal: 'dialysis' as const }, { age: 60, sex: 'M' }, '体重 60 kg；肌酐 80 µmol/L；透析'],
    [{ cr: '80', renal: 'aki' as const }, { age: 60, sex: 'M' }, '肌酐 80 µmol/L；急性肾损伤'],
    [{ cr: '45.3', crBefore: '30.2' }, {}, '肌酐 45.3 µmol/L（较前明显升高）'],
    [{ cr: '45.2', crBefore: '30.2' }, {}, '肌酐 45.2 µmol/L'],
    [{ cr: '96.7', crBefore: '70.2' }, {}, '肌酐 96.7 µmol/L（较前明显升高）'],
    [{ cr: '96.6', crBefore: '70.2' }, {}, '肌酐 96.6 µmol/L'],
    [{ cr: '360', crBefore: '300' }, {}, '肌酐 360 µmol/L（较前明显升高）'],
    [{ cr: '359', crBefore: '300' }, {}, '肌酐 359 µmol/L'],
    [{ cr: '3000' }, { age: 17, sex: 'M' }, '肌酐 3000 µmol/L'],
    [{ weight: '0.2', cr: '9' }, { weight: 70 }, '体重 70 kg'],
    [{ allergies: ['无已知过敏'] }, {}, '无已知过敏'],
    [{ allergies: ['无已知过敏'], allergyOther: '头孢、 磺胺；' }, {}, '过敏：头孢、磺胺'],
    [{ allergyOther: '无已知过敏 青霉素' }, {}, '过敏：青霉素'],
    [{ allergyOther: '青、链霉素、维生素 B1，头孢皮试 阴性' }, {}, '过敏：青、链霉素、维生素 B1、头孢皮试 阴性'],
  ])('the patient’s weight, creatinine and allergies are shown in one line: %j', (entries, params, line) => {
    expect(safetyLine(safetyContext(record(entries), params))).toBe(line);
  });

  it("a question about drugs is sent to the agent together with the patient's liver function", () => {
    const entries = record({ liver: 'B', renal: 'aki', preg: 'lact', contrast: ['metformin'] });
    const drug = safetyContext(entries, {});
    expect(drug).toStrictEqual({ renal: 'aki', liver: 'B', preg: 'lact', allergies: [] });
    expect([safetyParams(drug), safetyFlags(drug)]).toStrictEqual([{ child_pugh: 'B' }, ['lactating', 'aki']]);
    expect(safetySentence(safetyContext(entries, {}, 'contrast'))).toMatch(
      /^【对比剂安全】急性肾损伤；哺乳期；在用二甲双胍。涉及增强检查/,
    );
  });

  it("if only the patient's age and sex are known, the app adds no drug safety instructions to a question for an agent", () => {
    const ctx = safetyContext(EMPTY_SAFETY, { age: 60, sex: 'F' }, 'contrast');
    expect([ctxEmpty(ctx), safetySentence(ctx)]).toEqual([true, '']);
  });
});

describe('the stored safety record of an agent', () => {
  const now = SAFETY_LIFE_MS + 1000;

  it.each([null, 7, { weight: '60' }, { weight: '60', savedAt: 1000 }])(
    'the stored weight, creatinine and allergies are dropped if they are unreadable or over 12 hours old: %j',
    stored => {
      expect(reviveSafety(stored, now)).toEqual(EMPTY_SAFETY);
    },
  );

  it("if one stored value is unreadable, the patient's other values and allergies are kept", () => {
    const stored = {
      savedAt: 1001,
      weight: 60,
      cr: {},
      liver: 'D',
      preg: 'preg',
      allergies: [7, '磺胺'],
      contrast: ['hf', 'x'],
    };
    expect(reviveSafety(stored, now)).toEqual(
      record({ savedAt: 1001, weight: '60', preg: 'preg', allergies: ['磺胺'], contrast: ['hf'] }),
    );
  });
});
