/*
 * Checks the REVEAL Lite total at its band limits, which peptide question the form shows, and the
 * headline and row order of the crisis card.
 */
import { expect, test } from 'vitest';
import { openQuestions } from '#/tools/form/formGuards';
import { testing } from '#/tools/kit/testing';
import { PULMONARY_HYPERTENSION } from './pulmonaryHypertension';

const { cases, tool } = testing(PULMONARY_HYPERTENSION);

// The lowest answers add up to -5 and the highest to 8, so with the added 6 the score runs from 1
// to 14.
cases('reveal_lite', [
  ['*=0 *=-1 *=-2', '1', 'ok', 'Component sum：-5'],
  ['*=0 fc=-1', '5', 'ok'],
  ['*=0 nt_band=2', '6', 'warn'],
  ['*=0 np_mode=nt nt_band=2', '8', 'high'],
  ['*=1 *=2', '14', 'high'],
  ['*=0 np_mode=nt nt_band=', { error: 'Select a BNP or NT-proBNP band.' }],
  ['*=0 hr=', { error: 'Select FC' }],
]);

test('the REVEAL Lite form asks only for the level of the chosen peptide, BNP or NT-proBNP', () => {
  const openBands = (peptide: string) =>
    openQuestions(tool('reveal_lite').inputs, { np_mode: peptide })
      .map(({ key }) => key)
      .filter(key => key.endsWith('_band'));
  // With no peptide chosen the form must ask for BNP, because compute also falls back to the BNP
  // answer.
  expect(['', 'bnp', 'nt'].map(openBands)).toEqual([['bnp_band'], ['bnp_band'], ['nt_band']]);
});

cases('ph_crisis', [
  ['problem=hypotension', '首选去甲肾上腺素', 'high'],
  ['problem=hypoxia', '避免低氧、高碳酸血症与酸中毒', 'high'],
  ['problem=arrhythmia', '积极恢复窦律', 'high'],
  ['problem=intubation', '插管前先用去甲肾上腺素维持 SVR', 'high', /围插管：.*\n用药：.*\n总原则：/],
  ['problem=', { error: '请选择主要问题' }],
]);
