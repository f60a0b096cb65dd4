/*
 * Turns yes/no findings in torso trauma into an imaging verdict. Both tools treat a single
 * positive answer as enough to leave the negative result, so the counts explain the verdict and do
 * not grade it. The chest rule does this through pointScore and its bands. The ultrasound
 * checklist has its own compute, because it also sorts the positive views by body region to build
 * its headline.
 */
import { items, NO_YES, numberedAnswers } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, inputsAnsweredYes, isYes } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * One band limit at 1 is the whole rule: seven negatives give ok, and tenderness alone gives a
 * count of 1 and warn.
 */
const nexusChest = pointScore({
  key: 'nexus_chest',
  name: 'NEXUS 胸部决策工具（钝性伤）',
  short: 'NEXUS Chest',
  icon: '🫁',
  group: '急诊',
  desc: '钝性伤后选择性胸部影像检查：仅当七项标准全部阴性时才可不做影像。',
  inputs: items(NO_YES, {
    age60: 'Age > 60 years',
    decel: 'Rapid deceleration (fall >20 ft / 6 m or MVC >40 mph / 64 km/h)',
    chest_pain: 'Chest pain',
    intox: 'Intoxication',
    alert: 'Abnormal alertness / mental status',
    distract: 'Distracting painful injury',
    tender: 'Tenderness to chest-wall palpation',
  }),
  missing: '请完成全部 NEXUS Chest 项目。',
  primary: 'NEXUS Chest',
  // The verdict is the headline here, so the count is ignored and appears in the rows instead.
  value: (_, { text }) => text,
  bands: [
    { from: 1, level: 'warn', text: 'Not low-risk — image' },
    { from: -Infinity, level: 'ok', text: 'Low-risk — imaging may be deferred' },
  ],
  // A count of 0 is falsy, so it is shown as None.
  lines: count => [
    line('Positive criteria', String(count || 'None')),
    line('Population', 'Typically blunt trauma age >14 in derivation/validation'),
  ],
  interpret:
    'NEXUS Chest（JAMA Surg 2013）：仅当七项标准均不存在时才可不做胸部影像；任一项阳性即支持影像检查。有临床指征时，本规则不取代主动脉损伤筛查等针对致伤机制的创伤路径。',
  note: `NEXUS Chest 研究，JAMA Surg 2013。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The pleural views have their own zero label because they may be left undone. That choice still
 * counts as an answer, so a plain FAST can pass the completeness check.
 */
const FAST_VIEWS = [
  ...items(numberedAnswers(['阴性 (0)', '阳性']), {
    morrison: 'Right upper quadrant (Morison / perihepatic) — free fluid',
    splenic: 'Left upper quadrant (perisplenic) — free fluid',
    pelvis: 'Pelvis (pouch of Douglas / rectovesical) — free fluid',
    pericard: 'Subxiphoid / parasternal — pericardial effusion',
  }),
  ...items(numberedAnswers(['Negative / not done (0)', '阳性']), {
    r_pleura: 'eFAST: Right pleural (lung slide / hemothorax view)',
    l_pleura: 'eFAST: Left pleural (lung slide / hemothorax view)',
  }),
];

const fastExam: ClinicalTool = {
  key: 'fast_exam',
  name: 'FAST 创伤超声检查清单',
  short: 'FAST',
  icon: '🩺',
  group: '急诊',
  desc: '创伤重点超声评估（FAST/eFAST）标准切面游离液体/心包与胸腔所见清单。',
  inputs: FAST_VIEWS,
  compute(v) {
    if (!allAnswered(FAST_VIEWS, v)) return { error: '请完成全部 FAST 检查项目。' };

    // This total covers the whole list, while the regional counts below name their views by key. A
    // view added to the list must also join a region, or it would turn the result high with no
    // finding named.
    const positive = inputsAnsweredYes(FAST_VIEWS, v).length;
    // Zero positives returns early, since the code below would build a POSITIVE headline with
    // nothing after it.
    if (positive === 0)
      return {
        primary: { label: 'FAST', value: 'All views negative', unit: '' },
        level: 'ok',
        lines: [
          cautionLine('阴性不能排除脏器、腹膜后损伤或血气胸；血流动力学不稳者继续查因'),
          line('阳性 regions', '0'),
          line('eFAST pleural+', '0'),
        ],
        interpret:
          '所查切面未见游离液体或心包积液。FAST 阴性不能排除实质脏器、空腔脏器或腹膜后损伤；应结合血流动力学，有指征时行 CT。',
      };

    const abdominal = countYes(v.morrison, v.splenic, v.pelvis);
    const pericardial = isYes(v.pericard);
    const pleural = countYes(v.r_pleura, v.l_pleura);
    // A region without findings yields false, which the filter drops before the join. With only
    // the left pleura positive, the headline names just the pleural finding.
    const findings = [
      abdominal > 0 && 'abdominal free fluid',
      pericardial && 'pericardial effusion',
      pleural > 0 && 'pleural finding',
    ].filter(Boolean);

    return {
      primary: { label: 'FAST', value: `POSITIVE — ${findings.join(' + ')}`, unit: '' },
      level: 'high',
      lines: [
        line('阳性 regions', String(positive)),
        line('Abdominal+', String(abdominal)),
        line('Pericardial+', pericardial ? '是' : '否'),
        line('Pleural+', String(pleural)),
      ],
      interpret:
        '任一切面阳性即支持紧急启动出血或积液处置路径（按指征手术、输血、心包开窗或引流）。须与生命体征对照；操作者水平与肠气可造成假阳性或假阴性。',
    };
  },
  note: `ATLS / trauma ultrasound teaching standard. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const TORSO_IMAGING: readonly ClinicalTool[] = [nexusChest, fastExam];
