import { presentAdds, select, yesAdds } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const apfel = pointScore({
  key: 'apfel',
  name: 'Apfel 评分（术后恶心呕吐）',
  short: 'Apfel PONV',
  icon: '💉',
  group: '麻醉与围术期',
  desc: '预测术后恶心呕吐(PONV)风险（4 项各 1 分）。',
  inputs: [
    select('female', '女性', yesAdds(1)),
    select('nonsmoke', '非吸烟者', yesAdds(1)),
    select('hist', '既往 PONV 或晕动病史', presentAdds(1)),
    select('opioid', '术后使用阿片类', yesAdds(1)),
  ],
  missing: '请完成全部 4 项',
  primary: 'Apfel 评分',
  bands: [
    { from: 4, level: 'warn', text: '约80%' },
    { from: 3, level: 'warn', text: '约60%' },
    { from: 2, level: 'info', text: '约40%' },
    { from: 1, level: 'ok', text: '约20%' },
    { from: -Infinity, level: 'ok', text: '约10%' },
  ],
  lines: (_, { text }) => [line('PONV 预测风险', text)],
  interpret:
    '0–4 分对应 PONV 风险约 10/20/40/60/80%。中高危患者可考虑多模式预防（如联合不同机制止吐药、减少阿片、丙泊酚麻醉等）。',
  note: '供执业医师参考；预防方案依麻醉计划。',
});

export const POSTOPERATIVE_NAUSEA: readonly ClinicalTool[] = [apfel];
