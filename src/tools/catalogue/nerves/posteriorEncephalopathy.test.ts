/*
 * Checks the PRES verdict for each count of support points, and where the trigger's advice lands:
 * in a caution after the verdict when urgent, otherwise in a line of its own.
 */
import { testing } from '#/tools/kit/testing';
import { POSTERIOR_ENCEPHALOPATHY } from './posteriorEncephalopathy';

const { cases } = testing(POSTERIOR_ENCEPHALOPATHY);

// The last row fails because "yes" is not a trigger code.
cases('pres', [
  ['*=yes trigger=eclampsia', '高度提示 PRES', 'warn', '硫酸镁'],
  ['clin=no mri=yes trigger=none', '需进一步评估（建议 MRI 证实）', 'info'],
  ['*=no clin=yes trigger=eclampsia', '需进一步评估（建议 MRI 证实）', 'warn', /MRI 证实）\n注意：产科急症：硫酸镁/],
  ['*=no clin=yes trigger=htn', '需进一步评估（建议 MRI 证实）', 'warn', /MRI 证实）\n注意：控制血压/],
  ['*=no clin=yes trigger=drug', '需进一步评估（建议 MRI 证实）', 'info', '诱因处理：停用或减量'],
  ['*=no trigger=htn', '不支持，考虑其他诊断', 'info', '降 MAP 不超过 25%'],
  ['*=yes', { error: '请完成三项' }],
]);
