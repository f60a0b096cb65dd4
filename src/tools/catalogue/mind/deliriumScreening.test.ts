/*
 * Checks the seven delirium tools: positive and negative combinations, the warning for a newly
 * altered consciousness, and unfinished answers.
 */
import { testing } from '#/tools/kit/testing';
import { DELIRIUM_SCREENING } from './deliriumScreening';

const { cases } = testing(DELIRIUM_SCREENING);

// alert and acute offer only 0 and 4, so '*=2' leaves the test incomplete.
cases('fourat', [
  ['*=0', 0, 'ok'],
  ['*=0 amt4=1', 1, 'warn'],
  ['*=0 acute=4', 4, 'high'],
  ['*=2', { error: '请完成 4 项' }],
]);

// Altered consciousness is f3 here, so '*=yes f2=no' is negative and still warns.
cases('cam_icu', [
  ['*=yes f3=no', '阳性（谵妄）', 'high'],
  ['*=yes f4=no', '阳性（谵妄）', 'high'],
  ['*=yes f3=no f4=no', '阴性', 'ok'],
  ['*=yes f1=no', '阴性', 'ok'],
  ['*=yes f2=no', '阴性', 'warn', '注意：新发意识改变'],
  ['*=no arousable=yes f3=yes', '阴性', 'ok'],
  ['arousable=no', '无法评估', 'info'],
  ['*=yes f4=', { error: '四特征' }],
  ['f1=yes', { error: 'RASS' }],
]);

// Here it is f4, and without f1 it isn't new and brings no warning.
cases('cam', [
  ['f1=1 f2=1', '谵妄(−)', 'ok', '特征2 ✓ · 特征3 ✗ · 特征4 ✗'],
  ['f1=1 f2=1 f4=1', '谵妄(+)', 'high'],
  ['f1=1 f4=1', '谵妄(−)', 'warn', '注意：新发意识改变：须住院并查明原因'],
  ['f4=1', '谵妄(−)', 'ok'],
  ['*=1 f1=0', '谵妄(−)', 'ok'],
]);

cases('icdsc', [
  ['*=0 loc=1 attn=1 dis=1', '3', 'ok'],
  ['*=0 loc=1 attn=1 dis=1 fluct=1', '4', 'warn'],
]);

cases('awol', [
  ['*=0 age=1', '1', 'ok'],
  ['*=0 age=1 ill=1', '2', 'warn'],
  ['*=1 age=0', '3', 'high'],
]);

cases('four_at', [
  ['*=0', '0', 'ok'],
  ['*=0 amt4=1 att=2', '3', 'warn'],
  ['*=0 alert=4', '4', 'high'],
  ['*=0 amt4=2 att=1', '3', 'warn'],
]);

// Features left out count as absent.
cases('bcam', [
  ['f1=1 f2=1 f4=1', 'Positive', 'warn', 'F3 disorganized：No'],
  ['*=1 f2=0', 'Negative', 'warn', '注意：新发意识改变'],
  ['f4=1', 'Negative', 'ok'],
  ['f1=1 f2=1', 'Negative', 'ok'],
]);
