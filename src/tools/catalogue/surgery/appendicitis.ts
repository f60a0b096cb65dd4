import { presentAdds, select, yesAdds } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const alvarado = pointScore({
  key: 'alvarado',
  name: 'Alvarado 评分（阑尾炎）',
  short: 'Alvarado',
  icon: '🩹',
  group: '急重症评分',
  desc: '急性阑尾炎临床可能性评分（MANTRELS，总分 0–10）。',
  inputs: [
    select('mig', '转移性右下腹痛', presentAdds(1)),
    select('ano', '厌食', presentAdds(1)),
    select('nau', '恶心/呕吐', presentAdds(1)),
    select('rlq', '右下腹压痛', presentAdds(2)),
    select('reb', '反跳痛', presentAdds(1)),
    select('fev', '体温 ≥37.3℃', presentAdds(1)),
    select('leu', '白细胞 >10×10⁹/L', yesAdds(2)),
    select('shift', '中性粒细胞左移 >75%', yesAdds(1)),
  ],
  missing: '请完成全部 8 项',
  primary: 'Alvarado 评分',
  bands: [
    { from: 7, level: 'high', text: '很可能（7–10）' },
    { from: 5, level: 'warn', text: '可疑（5–6），建议观察/影像' },
    { from: -Infinity, level: 'ok', text: '可能性低（≤4）' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '≤4 阑尾炎可能性低；5–6 可疑，建议观察或影像（超声/CT）；7–10 可能性高、考虑外科评估。评分为辅助，需结合查体动态变化与影像，育龄女性注意鉴别妇科急症。',
  note: '供执业医师参考；需结合影像与动态查体。',
});

export const APPENDICITIS: readonly ClinicalTool[] = [alvarado];
