import { items, NO_YES, numberedAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, inputsAnsweredYes, isYes } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const chalice = pointScore({
  key: 'chalice',
  name: 'CHALICE 儿童头外伤规则',
  short: 'CHALICE',
  icon: '🧒',
  group: '急诊',
  desc: '预测儿童头外伤重要临床事件的算法：任一项阳性即支持行 CT。',
  inputs: [
    ...items(NO_YES, {
      loc: 'Witnessed LOC > 5 minutes',
      amnesia: 'Amnesia > 5 minutes',
      drowsy: 'Abnormal drowsiness',
      vomit3: '≥ 3 post-traumatic vomits',
      nai: 'Suspicion of non-accidental injury',
      seizure: 'Post-traumatic seizure (no prior epilepsy)',
      gcs: 'GCS < 14 (< 15 if age < 1 year)',
      penetrating: 'Suspicion of penetrating injury, depressed skull fracture or tense fontanelle',
      basilar: 'Signs of basal skull fracture',
      focal: 'Focal neurologic deficit',
    }),
    select('bruise', 'Bruise / swelling / laceration > 5 cm (age < 1 year)', numberedAnswers(['No / N/A', '是'])),
    select('mechanism', 'High-risk mechanism (RTC >40 mph, fall >3 m, or high-speed projectile)', NO_YES),
  ],
  missing: '请完成全部 CHALICE 项目。',
  primary: 'CHALICE',
  value: (_, { text }) => text,
  bands: [
    { from: 1, level: 'warn', text: 'CT indicated (rule-positive)' },
    { from: -Infinity, level: 'ok', text: 'Rule-negative — low risk' },
  ],
  lines: count => [
    line('Positive items', String(count || 'None')),
    line('Age context', 'Derived for children presenting after head injury'),
  ],
  interpret:
    '任一项阳性即支持紧急头颅 CT。规则阴性的患儿在推导队列中属低危，但仍须交代观察事项并做儿童保护评估。当地规定采用 NICE 或 PECARN 路径时，以其为先。',
  note: `CHALICE 推导研究，Arch Dis Child 2006。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

const CATCH_HIGH_RISK = items(numberedAnswers(['否 (0)', 'Yes — high risk']), {
  gcs2h: 'High: GCS < 15 at 2 h after injury',
  openfx: 'High: Suspected open or depressed skull fracture',
  worsen_ha: 'High: History of worsening headache',
  irritable: 'High: Irritability on examination',
});
const CATCH_MEDIUM_RISK = [
  ...items(numberedAnswers(['否 (0)', 'Yes — medium risk']), {
    basilar: 'Medium: Any sign of basal skull fracture',
    boggy: 'Medium: Large boggy scalp hematoma',
    mech: 'Medium: Dangerous mechanism (MVC; fall ≥3 ft / 5 stairs; fall from bicycle without helmet)',
  }),
  select('vom4', 'CATCH2 add-on: ≥ 4 discrete vomiting episodes', numberedAnswers(['否 (0)', 'Yes — CATCH2 medium'])),
];
const CATCH_INPUTS = [...CATCH_HIGH_RISK, ...CATCH_MEDIUM_RISK];

const CATCH_VERDICTS = {
  high: {
    value: 'High risk — CT recommended',
    level: 'high',
    interpret:
      'CATCH（CMAJ 2010）：有任一高危因素即存在需神经外科干预的风险，应行 CT。规则阴性的患儿仍需出院指导与儿童保护评估。当地规定采用 PECARN 或 NICE 路径时应与之一致。',
  },
  medium: {
    value: 'Medium risk — CT recommended',
    level: 'warn',
    interpret:
      '任一中危项（含呕吐 ≥4 次）阳性，按 CATCH/CATCH2 应行头颅 CT；高危项均为阴性。推导研究未纳入无意识丧失、遗忘、呕吐或激惹的轻微外伤。',
  },
  low: {
    value: 'Rule-negative — low risk',
    level: 'ok',
    interpret: '无高危或中危因素，在推导队列中 CT 可见损伤的风险低。应交代观察事项；当地另有规定路径时以其为先。',
  },
} as const;

const catchRule: ClinicalTool = {
  key: 'catch',
  name: 'CATCH 儿童头部 CT 规则',
  short: 'CATCH',
  icon: '🧒',
  group: '急诊',
  desc: '加拿大儿童轻型头部外伤 CT 决策规则，分高危与中危标准，含 CATCH2 的“呕吐 ≥4 次”一项。',
  inputs: CATCH_INPUTS,
  compute(v) {
    if (!allAnswered(CATCH_INPUTS, v)) return { error: '请完成全部 CATCH 项目。' };

    const high = inputsAnsweredYes(CATCH_HIGH_RISK, v).length;
    const medium = inputsAnsweredYes(CATCH_MEDIUM_RISK, v).length;
    const riskBelowHigh = medium > 0 ? 'medium' : 'low';
    const { value, level, interpret } = CATCH_VERDICTS[high > 0 ? 'high' : riskBelowHigh];

    return {
      primary: { label: 'CATCH', value, unit: '' },
      level,
      lines: [
        line('High-risk hits', String(high)),
        line('Medium-risk hits', String(medium)),
        ...lineIf(high + medium > 0, 'CATCH2 vomit≥4', isYes(v.vom4) ? '是' : '否'),
      ],
      interpret,
    };
  },
  note: `CATCH，CMAJ 2010；CATCH2（CMAJ 2018）增加呕吐 ≥4 次。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const CHILD_HEAD_INJURY: readonly ClinicalTool[] = [chalice, catchRule];
