import { number, scored, select } from '#/tools/kit/fields';
import { allAnswered, allNumbers, num, sumPoints } from '#/tools/kit/read';
import { bandOf, line, rng } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NERVOUS_SYSTEM = select(
  'cns',
  '中枢神经',
  scored('无(0)', '轻·激越(10)', '中·谵妄/精神病/重度嗜睡(20)', '重·癫痫/昏迷(30)'),
);
const GUT_AND_LIVER = select('gi', '胃肠–肝', scored('无(0)', '中·腹泻/恶心呕吐/腹痛(10)', '重·不明原因黄疸(20)'));
const HEART_FAILURE = select(
  'chf',
  '充血性心衰',
  scored('无(0)', '轻·足部水肿(5)', '中·双肺底湿啰音(10)', '重·肺水肿(15)'),
);
const FIBRILLATION = select('af', '心房颤动', scored('有(10)', '无(0)'));
const PRECIPITANT = select('precip', '存在诱因', scored('有(10)', '无(0)'));

const burch: ClinicalTool = {
  key: 'burch',
  name: 'Burch-Wartofsky 评分（甲状腺危象）',
  short: 'Burch-Wartofsky',
  icon: '🦋',
  group: '内分泌与代谢',
  desc: '甲状腺危象（甲亢危象）的临床可能性评分。≥45 高度提示，25–44 即将发生，<25 不太可能。',
  inputs: [
    number('temp', '体温', { unit: '℃', placeholder: '如 38.5' }),
    NERVOUS_SYSTEM,
    GUT_AND_LIVER,
    number('hr', '心率', { unit: 'bpm', placeholder: '如 130' }),
    HEART_FAILURE,
    FIBRILLATION,
    PRECIPITANT,
  ],
  compute(v) {
    const findings = [NERVOUS_SYSTEM, GUT_AND_LIVER, HEART_FAILURE, FIBRILLATION, PRECIPITANT];
    const temp = num(v.temp);
    const hr = num(v.hr);
    if (!allNumbers(temp, hr)) return { error: '请填写体温与心率' };
    if (!allAnswered(findings, v)) return { error: '请完成所有选择项' };

    const score =
      sumPoints(findings, v) +
      rng(temp, [
        [-Infinity, 37.2, 0],
        [37.2, 37.8, 5],
        [37.8, 38.3, 10],
        [38.3, 38.9, 15],
        [38.9, 39.4, 20],
        [39.4, 40, 25],
        [40, Infinity, 30],
      ]) +
      rng(hr, [
        [-Infinity, 90, 0],
        [90, 110, 5],
        [110, 120, 10],
        [120, 130, 15],
        [130, 140, 20],
        [140, Infinity, 25],
      ]);
    const { level, text } = bandOf(score, [
      { from: 45, level: 'high', text: '高度提示甲状腺危象' },
      { from: 25, level: 'warn', text: '即将发生（impending）' },
      { from: -Infinity, level: 'ok', text: '不太可能' },
    ]);

    return {
      primary: { label: 'Burch-Wartofsky', value: score, unit: '分' },
      level,
      lines: [line('判读', text)],
      interpret:
        '≥45 高度提示甲状腺危象；25–44 提示即将发生；<25 不太可能。评分为辅助，危象是临床诊断，疑似即应按危象处理（β阻滞、硫脲类、碘剂、糖皮质激素、支持治疗并查找诱因）。',
    };
  },
  note: '供执业医师参考；甲状腺危象为临床诊断，勿仅凭评分。',
};

export const THYROID_CRISIS: readonly ClinicalTool[] = [burch];
