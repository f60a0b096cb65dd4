/*
 * Advises on temperature control and on the neurological outlook after a cardiac arrest. Both
 * tools demand complete answers and then let one answer close the case early: a patient who
 * follows commands gets a fixed result without cooling, and a premature assessment gets a result
 * without a prognosis. Otherwise the first tool returns its advice for comatose patients, and the
 * second counts the positive indicators and grades the count with PROGNOSIS.
 */
import { GUIDELINE_TOOL, items, NO_YES, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { allAnswered, countYes, isAnyMissing } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Holds no patient data, so compute returns this same object on each such call. A caller that
 * changed it would change later results too.
 */
const NO_COOLING: CalcSuccess = {
  primary: { label: 'TTM', value: '可遵嘱：无需主动降温', unit: '' },
  level: 'info',
  lines: [
    line('处理', '清醒或可遵嘱者无需主动降温；持续监测核心体温，积极防止发热（>37.5–37.7°C 即处理）'),
    line('病因', '查找并治疗骤停原因；院外可电击心律骤停约 65% 源于急性冠脉综合征，心电图持续缺血者行急诊冠脉造影/PCI'),
    line('依据', 'AHA 2023 ALS 重点更新；2025 Part 11 骤停后处理'),
  ],
  interpret: `ROSC 后可遵嘱者无需主动降温；重点是持续测温、积极防止发热并处理骤停原因。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
};

const ttm: ClinicalTool = {
  key: 'ttm',
  name: '心脏骤停后体温管理（TTM）',
  short: '骤停后 TTM',
  icon: '🌡️',
  ...GUIDELINE_TOOL,
  desc: 'ROSC 后目标体温/体温控制决策（AHA 2023/2025）：昏迷者选定并维持单一目标温度，主动防发热。',
  inputs: [
    select('neuro', 'ROSC 后神经状态', [
      ['coma', '昏迷·不能遵嘱'],
      ['follow', '清醒/可遵嘱'],
    ]),
    select('temp', '自发体温', [
      ['norm', '正常或发热'],
      ['mild_hypo', '自发轻度低温 >33°C'],
    ]),
  ],
  compute(v) {
    // temp is required even for a patient who follows commands, although it then has no influence
    // on the result.
    if (isAnyMissing(v.neuro, v.temp)) return { error: '请完成选择' };
    if (v.neuro === 'follow') return NO_COOLING;

    return {
      primary: { label: 'TTM', value: '昏迷：启动体温控制', unit: '' },
      level: 'high',
      lines: [
        line('决策点', 'ROSC 后不能遵嘱者均应主动控制体温，不论院内或院外骤停、初始心律如何'),
        line(
          '目标温度',
          '选定并维持【待更新】单一恒定的目标温度（TTM2 试验后不再强制 33°C）；出血、颅内出血或血流动力学不稳者可选 ≤36°C 范围内偏高的目标；不可电击心律者可个体化考虑 33°C（HYPERION）',
        ),
        line('维持时长', '达标后维持体温控制（总时长【待更新】）'),
        line(
          '复温',
          v.temp === 'mild_hypo'
            ? '自发轻度低温（>33°C）且血流动力学稳定者不应主动复温'
            : '如采用低温目标，复温速率【待更新】',
        ),
        line('防发热', '体温控制后对仍昏迷者主动防发热（避免 >37.7°C）【待更新】'),
        line(
          '测温与再灌注',
          '以食管、膀胱或血管内探头测核心体温（不用直肠、口腔或腋温）；低温不妨碍 PCI，应积极再灌注',
        ),
        line(
          '禁忌与预后',
          '主动降至低温的禁忌为活动性出血与严重凝血障碍；神经预后应多模态评估，并推迟至复温之后【待更新】',
        ),
        line('依据', 'AHA 2023 ALS 重点更新（Circulation）；2025 Part 11；TTM2 试验（2021）；ILCOR 2023'),
      ],
      interpret: `ROSC 后昏迷者应控制体温：选定并维持单一目标温度，控制复温速率，防止发热；监测核心体温；低温不妨碍 PCI；预后评估待复温之后。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 AHA 2023/2025；昏迷者维持【待更新】单一目标温度、防发热【待更新】、低温不妨碍PCI,供执业医师参考。',
};

/**
 * The count runs from 0 to 6, so the lowest band can start at 0. Limits are inclusive: exactly 2
 * agreeing indicators reach high, and 1 stays at warn.
 */
const PROGNOSIS: readonly Band[] = [
  { from: 2, level: 'high', text: '高度提示不良神经预后（≥2 项一致）' },
  { from: 1, level: 'warn', text: '单项阳性——不足以判定，需更多模态' },
  { from: 0, level: 'info', text: '无不良预后预测因子（不等于良好预后）' },
];

/**
 * Reports the count for information but draws no conclusion from it, so the level stays info even
 * with 6 indicators.
 */
function tooEarlyResult(indicators: number): CalcSuccess {
  return {
    primary: { label: '神经预后', value: '暂不判定（时机未到/有混杂）', unit: '' },
    level: 'info',
    lines: [
      line(
        '原则',
        '可靠的预后判断须在 ROSC 后 ≥72h，并排除镇静、肌松、低温与代谢等混杂；过早评估不可靠，应避免过早撤除生命支持（WLST）',
      ),
      line('当前阳性指标', `${indicators} 项（仅供参考，未到评估窗不作结论）`),
      line('依据', 'ERC-ESICM 2021/2025 神经预后指南；AHA 2025 Part 11'),
    ],
    interpret: `ROSC 后的预后判断须等待至少 72h 并排除混杂因素，过早评估不可靠。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
  };
}

const postArrestNeuro: ClinicalTool = {
  key: 'post_arrest_neuro',
  name: '心脏骤停后神经预后评估',
  short: '骤停后神经预后',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: 'ROSC 后昏迷者多模态神经预后评估（ERC-ESICM 2021/2025）：≥72h、需 ≥2 项不良指标。',
  ages: 'from14',
  inputs: [
    select('timing', '评估时机', [
      ['ok', 'ROSC 后 ≥72h，且镇静/肌松/低温等混杂已排除'],
      ['early', '<72h 或仍有混杂因素'],
    ]),
    ...items(NO_YES, {
      pupil: '双侧瞳孔+角膜反射消失（≥72h）',
      n20: '双侧 N20（SSEP）消失',
      eeg: '高度恶性 EEG（>24h，抑制/爆发-抑制）',
      nse: 'NSE >60 µg/L（48 和/或 72h）',
      myo: '状态肌阵挛（≤72h，早发全身性）',
      img: 'CT/MRI 弥漫广泛缺氧性损伤',
    }),
  ],
  compute(v) {
    // Reading the tool's own inputs makes a newly added question required without a change here.
    // The constant is already set by the time compute runs.
    if (!allAnswered(postArrestNeuro.inputs, v)) return { error: '请完成时机与各项' };

    // This list is written by hand and has to follow the items in inputs; an indicator left out
    // would be demanded but not counted.
    const indicators = countYes(v.pupil, v.n20, v.eeg, v.nse, v.myo, v.img);
    // Must come before the banding, or early findings would be graded as a poor outlook.
    if (v.timing === 'early') return tooEarlyResult(indicators);
    const { level, text } = bandOf(indicators, PROGNOSIS);

    // The caution's limit of 2 matches the high band in PROGNOSIS; the two need to change
    // together.
    return {
      primary: { label: '神经预后', value: text, unit: '' },
      level,
      lines: [
        ...cautionLineIf(indicators >= 2, '仅限仍昏迷且最佳运动反应 ≤3 分者；撤除生命支持须多学科共识'),
        line('阳性指标', `${indicators} 项 → ${text}`),
        line(
          '判定规则',
          '昏迷（最佳运动反应 ≤3）且 ≥72h，至少 2 项不良指标一致方提示预后不良；任何单项均不能决定；须多学科共识并结合临床',
        ),
        line(
          '可靠指标',
          '≥72h 双侧瞳孔与角膜反射消失；双侧 N20 消失；24h 后高度恶性 EEG；NSE >60 µg/L（呈上升趋势更有意义）；72h 内肌阵挛持续状态；CT/MRI 弥漫性缺氧损伤',
        ),
        line('不可单用', '仅凭运动反应消失或伸展姿势，或仅凭 GCS 运动评分（假阳性率高），不能判定预后'),
        line('依据', 'ERC-ESICM 2021 指南及 2025 年更新；AHA 2025 Part 11'),
      ],
      interpret: `ROSC 后昏迷者在 ≥72h 且排除混杂后，至少 2 项不良指标一致（瞳孔与角膜反射消失、N20 消失、恶性 EEG、NSE >60 µg/L、肌阵挛持续状态、CT/MRI 缺氧损伤）提示预后不良；单项不能决定，须多模态评估与多学科共识。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 ERC-ESICM 2021/2025；≥72h+混杂排除,需≥2项不良指标,单项不可决定,须多模态多学科共识,供执业医师参考。',
};

export const POST_ARREST_CARE: readonly ClinicalTool[] = [ttm, postArrestNeuro];
