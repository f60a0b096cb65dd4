/*
 * Grades liver function in two ways: Child-Pugh adds points for chosen categories, while MELD puts
 * laboratory values into a logarithmic formula. Child-Pugh is only a description that `pointScore`
 * turns into a tool, so its rules sit in the option values and bands. MELD has its own `compute`,
 * which checks, limits, calculates and then rounds.
 */
import { number, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The option values are the points themselves, so five complete answers total 5 to 15. Each band's
 * `from` is its lowest total: 2+2+1+1+1 = 7 is already grade B. The band from -Infinity takes
 * whatever is below 7.
 */
const childPugh = pointScore({
  key: 'child_pugh',
  name: 'Child-Pugh 肝功能分级',
  short: 'Child-Pugh',
  icon: '🫀',
  group: '指南决策',
  guideline: true,
  desc: '五项评分评估肝硬化肝功能储备，分 A/B/C 级。',
  inputs: [
    select('bili', '总胆红素', [
      ['1', '<34 μmol/L'],
      ['2', '34–50 μmol/L'],
      ['3', '>50 μmol/L'],
    ]),
    select('alb', '白蛋白', [
      ['1', '>35 g/L'],
      ['2', '28–35 g/L'],
      ['3', '<28 g/L'],
    ]),
    select('inr', 'INR', [
      ['1', '<1.7'],
      ['2', '1.7–2.3'],
      ['3', '>2.3'],
    ]),
    select('asc', '腹水', [
      ['1', '无'],
      ['2', '轻度/利尿剂可控'],
      ['3', '中重度/难治'],
    ]),
    select('enc', '肝性脑病', [
      ['1', '无'],
      ['2', 'I–II 级'],
      ['3', 'III–IV 级'],
    ]),
  ],
  missing: '请完成全部 5 项选择',
  primary: 'Child-Pugh 总分',
  bands: [
    { from: 10, level: 'high', grade: 'C 级（10–15）' },
    { from: 7, level: 'warn', grade: 'B 级（7–9）' },
    { from: -Infinity, level: 'ok', grade: 'A 级（5–6）' },
  ],
  // Only the grade of the matched band is needed, so the first argument is ignored.
  lines: (_, { grade }) => [line('分级', grade)],
  interpret:
    'A 级肝功能代偿好、B 级中等、C 级失代偿差。常用于肝硬化预后评估及手术风险参考。INR 项也可用凝血酶原时间延长秒数替代（本工具用 INR）。',
  note: '供执业医师参考，不替代整体评估。',
});

const meld: ClinicalTool = {
  key: 'meld',
  name: 'MELD 终末期肝病评分',
  short: 'MELD',
  icon: '📊',
  group: '指南决策',
  guideline: true,
  desc: '经典 MELD（UNOS，µmol/L，不含血钠）。含钠校正用 meld_na。英文同键 /en/tools/meld 是 MELD-Na（mg/dL），不是本页。',
  inputs: [
    number('bili', '总胆红素', { unit: 'μmol/L' }),
    number('inr', 'INR'),
    number('cr', '血肌酐', { unit: 'μmol/L' }),
    select('hd', '近一周透析≥2次', [
      ['0', '否'],
      ['1', '是'],
    ]),
  ],
  compute(v) {
    const bili = num(v.bili);
    const inr = num(v.inr);
    const cr = num(v.cr);
    // Zero, negative values and NaN all fail this test, so none of them reaches the logarithms.
    if (!(bili > 0 && inr > 0 && cr > 0)) return { error: '请填写总胆红素、INR 与血肌酐' };

    const bilirubin = Math.max(bili / 17.1, 1);
    const ratio = Math.max(inr, 1);
    // The dialysis answer replaces the measured creatinine, and no answer is treated as no
    // dialysis. Creatinine is still required with dialysis, because the check above runs first.
    const creatinine = v.hd === '1' ? 4 : Math.min(Math.max(cr / 88.4, 1), 4);
    // For bilirubin 50, INR 1.5 and creatinine 150 the terms are 4.06 + 4.54 + 5.06 + 6.43 =
    // 20.09, a score of 20. With all ratios at 1 only 6.43 remains.
    const raw = 3.78 * Math.log(bilirubin) + 11.2 * Math.log(ratio) + 9.57 * Math.log(creatinine) + 6.43;
    const score = Math.min(Math.max(round(raw), 6), 40);

    // The level is read from the rounded score, so number and colour agree: 15 starts 'warn' and
    // 30 starts 'high'.
    return {
      primary: { label: 'MELD 评分', value: score, unit: '' },
      level: score < 15 ? 'ok' : score < 30 ? 'warn' : 'high',
      lines: [],
      interpret:
        '经典 MELD（UNOS）：各实验室值下限取 1.0，肌酐封顶 4.0（一周内透析≥2 次按 4.0），评分范围 6–40。分值越高短期病死率越高。本式未含血钠校正（MELD-Na/MELD 3.0 为其改良版）。',
    };
  },
  note: '本页是经典 MELD。英文 /en/tools/meld 目前是 MELD-Na，不要对照成同一公式。供执业医师参考；肝移植排序以所在体系标准为准。',
};

export const LIVER_RESERVE: readonly ClinicalTool[] = [childPugh, meld];
