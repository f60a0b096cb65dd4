import { meanArterialPressure } from '#/tools/kit/circulation';
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const map: ClinicalTool = {
  key: 'map',
  name: '平均动脉压 MAP',
  short: '平均动脉压',
  icon: '🩸',
  group: '循环',
  desc: '由收缩压、舒张压估算平均动脉压（MAP = DBP + (SBP − DBP)/3）。',
  inputs: [
    number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp' }),
    number('dbp', '舒张压 DBP', { unit: 'mmHg', param: 'dbp' }),
  ],
  compute(v) {
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    if (!(sbp > 0 && dbp > 0)) return { error: '请填写收缩压与舒张压' };
    if (sbp < dbp) return { error: '收缩压应不低于舒张压' };

    const mean = meanArterialPressure(sbp, dbp);

    return {
      primary: { label: '平均动脉压 MAP', value: round(mean, 1), unit: 'mmHg' },
      level: mean >= 65 ? 'ok' : 'warn',
      lines: [],
      interpret:
        'MAP = DBP + (SBP − DBP)/3，为静息心率下的近似。使用升压药的脓毒性休克成人，初始目标 MAP 65 mmHg（SSC 2021）；其他人群目标依病情与指南。该式在心率很快时偏差较大。',
    };
  },
  note: '供执业医师参考；血流动力学目标依具体病情。',
};

function abnormalPulsePressure(pressure: number, shareOfSystolic: number): string | undefined {
  if (pressure > 60) return '脉压增宽（>60 mmHg）：见于主动脉瓣关闭不全、动脉硬化/老龄、甲亢、贫血、发热、动静脉瘘等。';
  if (shareOfSystolic < 0.25)
    return '脉压变窄（<收缩压的 25%）：见于低每搏量状态，如心包填塞、重度主动脉瓣狭窄、低血容量/休克、心衰。';
  return undefined;
}

const pulsePressure: ClinicalTool = {
  key: 'pulse_pressure',
  name: '脉压',
  short: '脉压',
  icon: '🫀',
  group: '循环',
  desc: '收缩压与舒张压之差，宽/窄脉压提示不同的血流动力学状态。',
  inputs: [
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 120' }),
    number('dbp', '舒张压', { unit: 'mmHg', param: 'dbp', placeholder: '如 80' }),
  ],
  compute(v) {
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    if (!(sbp > 0) || Number.isNaN(dbp)) return { error: '请填写收缩压与舒张压' };
    if (dbp >= sbp) return { error: '舒张压应低于收缩压' };

    const pressure = denoise(sbp - dbp);
    const shareOfSystolic = denoise(pressure / sbp);
    const finding = abnormalPulsePressure(pressure, shareOfSystolic);

    return {
      primary: { label: '脉压', value: round(pressure), unit: 'mmHg' },
      level: finding ? 'warn' : 'ok',
      lines: [line('脉压/收缩压', `${round(shareOfSystolic * 100)}%`)],
      interpret: `${finding ?? '脉压在正常范围（约 40 mmHg）。'} 脉压主要由每搏量与大动脉顺应性决定，需结合整体血压与临床判断。`,
    };
  },
  note: '供参考；单次脉压需结合趋势与临床。',
};

const coronaryPerfusion: ClinicalTool = {
  key: 'coronary_perfusion',
  name: '冠脉灌注压（CPP）',
  short: '冠脉CPP',
  icon: '🫀',
  category: '心血管',
  desc: '冠脉灌注压 ≈ DBP − PAWP（或 LVEDP）— 舒张期冠脉驱动压教学估算。',
  inputs: [
    number('dbp', 'Diastolic BP', { unit: 'mmHg', param: 'dbp', placeholder: 'e.g. 60' }),
    number('pawp', 'PAWP / LVEDP', { unit: 'mmHg', placeholder: 'e.g. 12' }),
  ],
  compute(v) {
    const diastolic = num(v.dbp);
    const filling = num(v.pawp);
    if (!(diastolic > 0 && allNumbers(filling))) return { error: 'Enter DBP and PAWP/LVEDP (mmHg).' };

    const perfusion = diastolic - filling;
    const { level, text } = bandOf(perfusion, [
      { from: 50, level: 'ok', text: '>=50 — higher teaching band (context-dependent)' },
      { from: 40, level: 'warn', text: '40–49 — intermediate / borderline band' },
      { from: -Infinity, level: 'high', text: '<40 mmHg — low coronary perfusion pressure teaching band' },
    ]);

    return {
      primary: { label: 'Coronary CPP', value: fixed(perfusion, 0), unit: 'mmHg' },
      level,
      lines: [line('DBP − PAWP', `${fixed(diastolic, 0)} − ${fixed(filling, 0)}`), line('Cue', text)],
      interpret:
        'Coronary perfusion pressure ≈ DBP − PAWP (or LVEDP). Most left-ventricular coronary flow occurs in diastole, so a low diastolic pressure or a high filling pressure narrows the driving gradient. Resuscitation literature defines it as aortic diastolic minus right atrial pressure; use the filling pressure that matches the clinical context. The value alone does not diagnose ischemia.',
    };
  },
  note: `Standard coronary perfusion pressure teaching estimate. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const BLOOD_PRESSURE: readonly ClinicalTool[] = [map, pulsePressure, coronaryPerfusion];
