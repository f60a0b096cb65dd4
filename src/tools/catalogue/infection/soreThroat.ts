import { presentAdds, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const centor = pointScore({
  key: 'centor',
  name: 'McIsaac 评分（年龄校正 Centor）',
  short: 'McIsaac',
  icon: '🦠',
  group: '急重症评分',
  desc: '本工具计算的是 McIsaac 评分：Centor 四项加年龄校正，用于判断是否需要检测 A 组链球菌。',
  inputs: [
    select('exu', '扁桃体渗出/肿大', presentAdds(1)),
    select('node', '颈前淋巴结肿大压痛', presentAdds(1)),
    select('fever', '发热 >38℃', presentAdds(1)),
    select('cough', '咳嗽', [
      ['1', '无咳嗽 +1'],
      ['0', '有咳嗽 0'],
    ]),
    select('age', '年龄', [
      ['1', '3–14 岁 +1'],
      ['0', '15–44 岁 0'],
      ['-1', '≥45 岁 −1'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'McIsaac 评分',
  value: String,
  bands: [
    { from: 4, level: 'warn' },
    { from: 2, level: 'info' },
    { from: -Infinity, level: 'ok' },
  ],
  lines: () => [
    line('检测与用药', '按 IDSA 2012，是否使用抗菌药物以快速抗原检测或咽拭子培养结果为准，不单凭评分经验性用药。'),
    line('版本', 'McIsaac 1998 在 Centor 1981 四项基础上加入年龄校正。'),
  ],
  interpret: '分值越高，A 组链球菌咽炎可能性越大；评分用于决定是否检测，抗菌药物按检测结果决定（IDSA 2012）。',
  note: 'McIsaac 1998；IDSA 2012。',
});

export const SORE_THROAT: readonly ClinicalTool[] = [centor];
