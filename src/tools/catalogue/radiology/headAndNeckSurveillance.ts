import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

type Advice = { headline: string; management: string };

type Category = { code: string; label: string; suspicion: string; level: ResultLevel; primary: Advice; neck: Advice };

const ROUTINE: Advice = { headline: '常规监测', management: '常规监测影像（按既定随访间隔）' };
const NECK_FOLLOW_UP: Advice = { headline: '短期随访±PET', management: '颈部低度可疑：短期随访影像（约 3 月）±PET/CT' };
const RECURRENCE: Advice = { headline: '多学科处理', management: '已证实复发：多学科按复发处理（确定性治疗）' };

const CATEGORIES: readonly Category[] = [
  { code: '1', label: '1 — 无复发证据', suspicion: '无复发证据', level: 'ok', primary: ROUTINE, neck: ROUTINE },
  {
    code: '2a',
    label: '2a — 低度可疑（浅表/黏膜）',
    suspicion: '低度可疑·浅表/黏膜',
    level: 'warn',
    primary: { headline: '直视/临床随访', management: '原发灶浅表/黏膜可疑：直视检查/临床随访，必要时短期复查影像' },
    neck: NECK_FOLLOW_UP,
  },
  {
    code: '2b',
    label: '2b — 低度可疑（深部）',
    suspicion: '低度可疑·深部',
    level: 'warn',
    primary: { headline: '短期随访±PET', management: '原发灶深部可疑：短期随访影像（约 3 月）±PET/CT' },
    neck: NECK_FOLLOW_UP,
  },
  {
    code: '3',
    label: '3 — 高度可疑',
    suspicion: '高度可疑',
    level: 'high',
    primary: { headline: '活检', management: '新发/增大明确软组织或异常强化、骨侵蚀：活检' },
    neck: { headline: '活检', management: '淋巴结新发坏死或粗大结外侵犯（ENE）/明确增大：活检' },
  },
  {
    code: '4',
    label: '4 — 已知/证实复发',
    suspicion: '已知/活检证实复发',
    level: 'high',
    primary: RECURRENCE,
    neck: RECURRENCE,
  },
];

const SITES = [
  { code: 'primary', label: '原发灶' },
  { code: 'neck', label: '颈部淋巴结' },
] as const;

const niRads: ClinicalTool = {
  key: 'ni_rads',
  name: '头颈 NI-RADS（治疗后监测）分类',
  short: 'NI-RADS',
  icon: '👤',
  ...GUIDELINE_TOOL,
  desc: '头颈癌治疗后监测影像，按部位（原发/颈部）与 NI-RADS 类别给出复发可疑度与处理。',
  inputs: [select('site', '评估部位', SITES), select('cat', 'NI-RADS 类别', CATEGORIES)],
  compute(v) {
    const site = SITES.find(({ code }) => code === v.site);
    const category = CATEGORIES.find(({ code }) => code === v.cat);
    if (!site || !category) return { error: '请选择部位与类别' };
    const { headline, management } = category[site.code];
    return {
      primary: { label: '处理', value: headline, unit: '' },
      level: category.level,
      lines: [
        line('部位/类别', `${site.label} · NI-RADS ${category.code}：${category.suspicion}`),
        line('处理', management),
        line(
          '说明',
          'NI-RADS 用于头颈鳞癌治疗后监测（增强 CT/MRI ± PET）；原发灶与颈部分别评为 1–4 类；PET 主要用于原发灶 2b 与颈部 2 类的进一步评估；类别越高，复发概率越大',
        ),
        line('依据', 'ACR NI-RADS（头颈影像报告与数据系统）'),
      ],
      interpret: `NI-RADS 1 → 常规监测；2a 为浅表病变，原发灶行直视检查/临床随访；2b 深部病变及颈部 2 类 → 短期影像随访 ± PET；3 高度可疑（新发/增大的软组织、骨侵蚀、淋巴结新发坏死或结外侵犯）→ 活检；4 已证实复发 → 多学科处理。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 ACR NI-RADS；用于头颈癌治疗后监测分类与处理，供执业医师参考。',
};

export const HEAD_AND_NECK_SURVEILLANCE: readonly ClinicalTool[] = [niRads];
