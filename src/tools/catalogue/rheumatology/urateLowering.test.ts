/*
 * Checks the start thresholds at 420 and 480, both urate targets and the caution for readings just
 * below the threshold.
 */
import { testing } from '#/tools/kit/testing';
import { URATE_LOWERING } from './urateLowering';

const { cases } = testing(URATE_LOWERING);

cases('gout_ult', [
  ['sua=419 comorb=1', '未达药物起始阈值', 'ok'],
  ['sua=280 tophi=1', '未达药物起始阈值', 'ok'],
  ['sua=419 tophi=1', '未达药物起始阈值', 'warn', '注意：有痛风石或频繁发作'],
  ['sua=420', '暂不强制 ULT（生活方式+监测）', 'info'],
  ['sua=420 comorb=1', '建议起始 ULT', 'warn', '目标尿酸：<360'],
  ['sua=420 freq2=1', '建议起始 ULT', 'warn', '目标尿酸：<300'],
  ['sua=480', '建议起始 ULT', 'warn'],
  ['tophi=1', { error: '请填写血尿酸(µmol/L)' }],
]);
