import { testing } from '#/tools/kit/testing';
import { POSTERIOR_ENCEPHALOPATHY } from './posteriorEncephalopathy';

const { cases } = testing(POSTERIOR_ENCEPHALOPATHY);

cases('pres', [
  ['*=yes trigger=eclampsia', '高度提示 PRES', 'warn', '硫酸镁'],
  ['clin=no mri=yes trigger=none', '需进一步评估（建议 MRI 证实）', 'info'],
  ['*=no trigger=htn', '不支持，考虑其他诊断', 'info', '降 MAP 不超过 25%'],
  ['*=yes', { error: '请完成三项' }],
]);
