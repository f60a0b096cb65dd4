/*
 * These tests check the two heart-failure tools on both sides of their thresholds, and check that
 * incomplete or impossible input gives an error instead of a risk.
 */
import { testing } from '#/tools/kit/testing';
import { ACUTE_HEART_FAILURE_RISK } from './acuteHeartFailureRisk';

const { cases } = testing(ACUTE_HEART_FAILURE_RISK);

cases('ohfrs', [
  ['*=0 urea=1', '1', 'ok'],
  ['*=0 sao2=1', '1', 'warn', '注意：低氧'],
  ['*=0 ecg=2', '2', 'warn'],
  ['*=0 ecg=2 ntprobnp=1', '3', 'high'],
  ['*=0 ntprobnp=', { error: 'Complete all OHFRS' }],
]);

// One value changes at a time around 43, 115 and 2.75, so a wrong comparison sign would fail.
cases('adhere', [
  ['bun=42.9 sbp=115 cr=3', 'Low', 'ok', 'BUN 42.9, SBP 115, Cr 3'],
  ['bun=43 sbp=115 cr=3', 'Intermediate', 'warn'],
  ['bun=20 sbp=114 cr=3', 'Intermediate', 'warn'],
  ['bun=43 sbp=114 cr=2.74', 'Intermediate', 'warn'],
  ['bun=43 sbp=114 cr=2.75', 'High', 'high', '~21.9%'],
  ['bun=43 sbp=0 cr=1', { error: 'Enter BUN' }],
]);
