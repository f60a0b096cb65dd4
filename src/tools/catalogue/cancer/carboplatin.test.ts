import { testing } from '#/tools/kit/testing';
import { CARBOPLATIN } from './carboplatin';

const { cases } = testing(CARBOPLATIN);

const MAN = 'age=65 weightKg=70 sex=M scr=1.0 scrUnit=mgdl';

cases('chemo_calvert', [
  ['targetAuc=5 gfr=80', 525, 'ok', '直接输入'],
  ['targetAuc=5 gfr=150 capGfr=1', 750, 'warn', '（已封顶 125）\n原始 GFR：150'],
  ['targetAuc=5 gfr=150', 875, 'warn', 'AUC × 150 = 750 mg'],
  ['targetAuc=5 gfr=125 capGfr=1', 750, 'ok'],
  ['targetAuc=8 gfr=80', 840, 'ok'],
  ['targetAuc=10 gfr=80', 1050, 'warn', 'AUC 高于常用范围'],
  [`targetAuc=6 gfr=0 ${MAN}`, 587, 'ok', '72.9 mL/min'],
  ['targetAuc=5 age=60 weightKg=70 sex=F scr=80', 491, 'ok', '73.1 mL/min'],
  ['targetAuc=6 capGfr=0 age=45 weightKg=70 sex=F scr=40', 1191, 'warn', /注意：GFR >125 且未封顶.*= 900 mg/],
  ['targetAuc=5 gfr=125 capGfr=0 age=18', 750, 'ok'],
  [`targetAuc=5 ${MAN} scrUnit=`, { error: '请确认肌酐单位' }],
  [`targetAuc=5 ${MAN} sex=`, { error: '请填写 GFR' }],
  ['targetAuc=12.5 gfr=80', { error: '目标 AUC' }],
  ['targetAuc=5 age=5 weightKg=18 sex=M scr=30', { error: '仅适用于成人' }],
  ['targetAuc=5 gfr=80 age=0', { error: '仅适用于成人' }],
]);

cases('chemo_carbo_auc_from_dose', [
  ['doseMg=1000 gfr=100', 8, 'ok'],
  ['doseMg=1001 gfr=100', 8.01, 'warn', 'AUC 高于常用范围'],
  [`doseMg=500 ${MAN} scr=80`, { error: '请确认肌酐单位' }],
  ['doseMg=300 age=5 weightKg=18 sex=M scr=30', { error: '仅适用于成人' }],
]);
