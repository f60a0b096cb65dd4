/*
 * Grades aneurysmal subarachnoid haemorrhage, rules it out in acute headache, and gives directions
 * for its treatment. Scales with a single question let the chosen answer select a grade or topic
 * directly, while the tools with several inputs have their own compute, which combines the
 * answers. Those that grade or rule out return an error before they use incomplete input; the
 * management card accepts blanks and reads them as "no". The tools share no state and don't pass
 * grades to each other: VASOGRADE asks again for the WFNS and modified Fisher grades.
 */
import { GUIDELINE_TOOL, items, number, numberedAnswers, PRESENT_ABSENT, select, yesNo } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  ONLY_PHYSICIANS,
  ONLY_PHYSICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, isAnyMissing, isYes, leadingInteger, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const ottawaSah: ClinicalTool = {
  key: 'ottawa_sah',
  name: 'Ottawa SAH 蛛网膜下腔出血排除规则',
  short: 'Ottawa SAH',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '用于急性非外伤性头痛患者初步排除蛛网膜下腔出血(高敏感度筛查)。',
  inputs: [
    yesNo('age', '年龄 ≥40 岁'),
    select('neck', '颈痛或颈强直', PRESENT_ABSENT),
    select('loc', '目击意识丧失', PRESENT_ABSENT),
    yesNo('exertion', '活动/用力中起病'),
    yesNo('thunder', '霹雳样头痛(瞬间达峰)'),
    select('flexion', '查体颈屈受限', PRESENT_ABSENT),
  ],
  // Any positive item decides the result; the count just serves the "n / 6" line. One yes gives 1
  // / 6 and the level high, the same level as six.
  compute(v) {
    // Must come before the count. A blank item isn't a yes, so without this check an unfinished
    // form could come out as a negative rule. It also stops forms that already have a positive
    // item.
    if (isAnyMissing(v.age, v.neck, v.loc, v.exertion, v.thunder, v.flexion)) return { error: '请完成各项' };

    const positive = countYes(v.age, v.neck, v.loc, v.exertion, v.thunder, v.flexion);

    return {
      primary: { label: '判定', value: positive > 0 ? '不能排除，需进一步检查' : '规则阴性', unit: '' },
      level: positive > 0 ? 'high' : 'ok',
      lines: [
        line('阳性条目', `${positive} / 6`),
        ...cautionLineIf(positive === 0, '有神经功能缺损、既往动脉瘤或 SAH 者不适用：仍须影像检查'),
      ],
      interpret:
        '适用于 ≥15 岁、新发非外伤性剧烈头痛、1 小时内达峰且神经系统查体正常者。任一项阳性即不能用本规则排除 SAH，需进一步评估（头颅 CT ± 腰穿，或 CTA）。敏感度接近 100%，但特异度低。⚠️ 不适用于有神经功能缺损、既往动脉瘤/SAH/脑肿瘤，或同类头痛反复发作者。',
    };
  },
  note: '供执业医师参考；仅用于符合适用条件者，阳性需影像/腰穿评估。',
};

/**
 * Nothing is added up here: the answer to "grade" is matched with the code of a topic, which
 * brings its own headline, level and prognosis. A new grade therefore needs a unique code and a
 * complete entry.
 */
const huntHess = topicCard({
  key: 'hunt_hess',
  name: 'Hunt-Hess 分级（SAH）',
  short: 'Hunt-Hess',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '动脉瘤性蛛网膜下腔出血临床分级，与预后相关。',
  ask: ['grade', '临床表现'],
  missing: '请选择临床分级',
  primary: 'Hunt-Hess',
  topics: [
    {
      code: '1',
      label: 'Ⅰ级：无症状或轻微头痛、轻度颈强',
      headline: 'Ⅰ 级',
      level: 'info',
      rows: [['预后', '相对较好']],
    },
    {
      code: '2',
      label: 'Ⅱ级：中-重度头痛、颈强，无神经缺损(除颅神经麻痹)',
      headline: 'Ⅱ 级',
      level: 'info',
      rows: [['预后', '相对较好']],
    },
    {
      code: '3',
      label: 'Ⅲ级：嗜睡/意识模糊或轻度局灶缺损',
      headline: 'Ⅲ 级',
      level: 'warn',
      rows: [['预后', '中等']],
    },
    {
      code: '4',
      label: 'Ⅳ级：昏睡、中-重度偏瘫',
      headline: 'Ⅳ 级',
      level: 'high',
      rows: [['预后', '差']],
    },
    {
      code: '5',
      label: 'Ⅴ级：深昏迷、去脑强直',
      headline: 'Ⅴ 级',
      level: 'high',
      rows: [['预后', '差']],
    },
  ],
  interpret:
    '级别越高手术风险与死亡率越高（Ⅳ–Ⅴ 级预后差）。常用于动脉瘤性 SAH 的术前风险沟通与处理决策，需结合影像（如改良 Fisher 分级）综合评估。',
  note: '供执业医师参考；用于动脉瘤性蛛网膜下腔出血。',
});

const wfns: ClinicalTool = {
  key: 'wfns',
  name: 'WFNS 蛛网膜下腔出血分级',
  short: 'WFNS SAH',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '世界神经外科联盟（WFNS）按 GCS 与运动障碍对动脉瘤性蛛网膜下腔出血分级（I–V）。',
  inputs: [
    number('gcs', 'GCS 评分', { param: 'gcs', placeholder: '3–15，如 14' }),
    yesNo('deficit', '明显运动障碍（失语/偏瘫）'),
  ],
  // Grades by the GCS first, and uses the motor deficit to split one of the bands. The GCS is
  // checked before the deficit, so a GCS of 16 with no second answer reports the range and not the
  // missing choice.
  compute(v) {
    // Works with whole points: 14.7 becomes 14, and the result shows this 14 and not the text that
    // was typed.
    const gcs = leadingInteger(v.gcs);
    // The condition is written as a negated range because comparisons with NaN are false. An
    // unreadable number is thus rejected together with 2 and 16, which "gcs < 3 || gcs > 15" would
    // not do.
    if (!(gcs >= 3 && gcs <= 15)) return { error: '请填写 3–15 的 GCS' };
    // Tests for a missing answer, not for "no": the code "0" is a non-empty string and passes.
    if (!v.deficit) return { error: '请选择有无运动障碍' };

    const hasDeficit = isYes(v.deficit);
    // The deficit matters in the band from 13 to 14 alone: GCS 13 gives III with it and II without
    // it. GCS 12 misses 13 and falls to IV. The lowest band can start at 3, because smaller values
    // were rejected above.
    const { level, numeral } = bandOf(gcs, [
      { from: 15, level: 'ok', numeral: 'I' },
      { from: 13, level: 'warn', numeral: hasDeficit ? 'III' : 'II' },
      { from: 7, level: 'high', numeral: 'IV' },
      { from: 3, level: 'high', numeral: 'V' },
    ]);

    return {
      primary: { label: 'WFNS 分级', value: `${numeral} 级`, unit: '' },
      level,
      lines: [line('GCS', gcs), line('运动障碍', hasDeficit ? '有' : '无')],
      interpret:
        'I：GCS15 无障碍；II：GCS13–14 无障碍；III：GCS13–14 伴障碍；IV：GCS7–12；V：GCS3–6。级别越高预后越差。可与 Hunt-Hess、改良 Fisher（出血量/血管痉挛风险）联合评估。',
    };
  },
  note: '供执业医师参考；用于动脉瘤性 SAH，结合影像与 Fisher 分级。',
};

/**
 * The position in the list is the modified Fisher grade, 0 to 4, so the order must not change and
 * a new grade needs a text here.
 */
const VASOSPASM_RISK = ['很低', '较低', '中等', '较高', '高'];

/**
 * With one question, the total is simply the grade. The answers are numbered from 0, so the
 * position of each text in the list is also its points; inserting one in the middle would shift
 * the grades after it.
 */
const modifiedFisher = pointScore({
  key: 'modified_fisher',
  name: '改良 Fisher 分级（SAH）',
  short: '改良Fisher',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '依蛛网膜下腔出血 CT 表现评估脑血管痉挛风险。',
  inputs: [
    select(
      'g',
      'CT 表现',
      numberedAnswers([
        '0：无 SAH，无脑室内出血(IVH)',
        '1：薄层 SAH，无 IVH',
        '2：薄层 SAH，伴 IVH',
        '3：厚层 SAH，无 IVH',
        '4：厚层 SAH，伴 IVH',
      ]),
    ),
  ],
  missing: '请选择 CT 表现',
  primary: '改良 Fisher',
  // Shows the total as a grade, for example "3 级", instead of a plain number.
  value: grade => `${grade} 级`,
  bands: [
    { from: 3, level: 'high' },
    { from: 2, level: 'warn' },
    { from: -Infinity, level: 'info' },
  ],
  // The bands are too coarse for this text: grades 3 and 4 share the level high but read "较高" and
  // "高". That is why the text comes from the list by grade. The "!" holds as long as the question
  // offers just 0 to 4.
  lines: grade => [line('症状性血管痉挛风险', VASOSPASM_RISK[grade]!)],
  interpret:
    '级别越高（尤其厚层 SAH 伴 IVH）症状性血管痉挛与迟发性脑缺血风险越高，提示需加强监测（如经颅多普勒）与防治。需结合 Hunt-Hess 临床分级综合评估。',
  note: '供执业医师参考；用于动脉瘤性 SAH，结合临床分级评估。',
});

/**
 * The second argument of numberedAnswers makes the codes start at 1, as this scale has no grade 0.
 * With the default start, each answer would score one grade too low.
 */
const fisher = pointScore({
  key: 'fisher',
  name: 'Fisher 分级（蛛网膜下腔出血 CT）',
  short: 'Fisher',
  icon: '🧠',
  group: '神经',
  desc: '经典 Fisher CT 分级（1–4）评估动脉瘤性 SAH 积血与血管痉挛风险背景。',
  inputs: [
    select(
      'g',
      '入院 CT 表现（经典 Fisher）',
      numberedAnswers(
        [
          '1 级 — 未见积血',
          '2 级 — 弥漫薄层 SAH；垂直层 <1 mm；无血凝块',
          '3 级 — 局限血凝块和/或垂直层 ≥1 mm',
          '4 级 — 弥漫或无 SAH，但有脑内/脑室血凝块',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择 Fisher 分级。',
  primary: 'Fisher grade',
  value: String,
  unit: '/4',
  // Grade 3 has a higher level than grade 4, because patients with grade 3 had more vasospasms.
  bands: [
    {
      from: 4,
      level: 'warn',
      text: 'ICH/IVH pattern — vasospasm risk not highest in classic Fisher (use Mod. Fisher for IVH nuance)',
    },
    { from: 3, level: 'high', text: 'Highest classic symptomatic vasospasm association' },
    { from: 2, level: 'info', text: 'Intermediate thin-diffuse pattern' },
    { from: -Infinity, level: 'ok', text: 'Lowest classic vasospasm association' },
  ],
  // The cue is the text of the band, so here, unlike in the modified scale, each grade has a band
  // with its own wording.
  lines: (_, { text }) => [line('Cue', text), line('Related', 'Prefer Modified Fisher when IVH thickness matters')],
  interpret:
    'The classic Fisher grade dates from 1980. Grade 3 carried the highest risk of symptomatic vasospasm; grade 4 (intracerebral or intraventricular clot without thick cisternal blood) carried less in the first series. Use it beside the modified Fisher scale, which reclassifies thin or thick blood with or without IVH, and keep up clinical surveillance for delayed cerebral ischemia.',
  note: `Neurosurgery 1980 (Fisher grade). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Holds the wording and level for each outcome of vasogradeKey. "as const" keeps the levels as
 * literal types, and the keys serve as the return type of that function, so a renamed key fails to
 * compile there.
 */
const VASOGRADES = {
  red: { value: 'Red', level: 'high', cue: 'WFNS IV–V — highest DCI surveillance band' },
  yellow: { value: 'Yellow', level: 'warn', cue: 'Modified Fisher 3–4 with WFNS I–III — intermediate DCI band' },
  green: { value: 'Green', level: 'ok', cue: 'WFNS I–II and mFisher 1–2 — lower DCI band (still monitor)' },
  outside: {
    value: 'Not classified',
    level: 'warn',
    cue: 'WFNS III with mFisher 1–2 lies outside the published Green stratum — monitor closely',
  },
} as const;

/**
 * Chooses the stratum by elimination, so the order of the tests matters. WFNS 4 with Fisher 3
 * meets the first two conditions and must end as red; with the lines swapped it would be yellow.
 */
function vasogradeKey(wfnsGrade: number, fisherGrade: number): keyof typeof VASOGRADES {
  if (wfnsGrade >= 4) return 'red';
  if (fisherGrade >= 3) return 'yellow';
  // What arrives here has WFNS 1–3 and Fisher 1–2. WFNS 3 in this group belongs to no colour and
  // gets an outcome of its own, at the level warn, instead of being counted as green.
  return wfnsGrade === 3 ? 'outside' : 'green';
}

const vasograde: ClinicalTool = {
  key: 'vasograde',
  name: 'VASOGRADE（SAH DCI 风险）',
  short: 'VASOGRADE',
  icon: '🧠',
  group: '神经',
  desc: '动脉瘤性 SAH 后迟发性脑缺血风险绿/黄/红分层。',
  inputs: [
    select('wfns', 'WFNS 分级', numberedAnswers(['I', 'II', 'III', 'IV', 'V'], 1)),
    select('mf', '改良 Fisher 分级', numberedAnswers(['1', '2', '3', '4'], 1)),
  ],
  // Both answers are codes that start at 1, so "IV" arrives as 4 and can be compared as a number.
  // The result lines show these numbers too, not the Roman numerals of the form.
  compute(v) {
    // Reads the tool's own inputs, which works because compute runs after the constant is set. An
    // input added later is then required without a change here.
    if (!allAnswered(vasograde.inputs, v)) return { error: '请选择 WFNS 与改良 Fisher 分级。' };
    const wfnsGrade = num(v.wfns);
    const fisherGrade = num(v.mf);
    const { value, level, cue } = VASOGRADES[vasogradeKey(wfnsGrade, fisherGrade)];
    return {
      primary: { label: 'VASOGRADE', value, unit: '' },
      level,
      lines: [line('WFNS', wfnsGrade), line('Modified Fisher', fisherGrade), line('Cue', cue)],
      interpret:
        'VASOGRADE combines WFNS and the modified Fisher grade to stratify the risk of delayed cerebral ischemia after aneurysmal SAH. Red and Yellow call for closer neurological checks and vessel imaging per local protocol. It replaces neither securing the aneurysm nor the nimodipine pathway.',
    };
  },
  note: `VASOGRADE. ${ONLY_PHYSICIANS}`,
};

/**
 * Picks the headline by urgency, and the first match wins. An untreated or unanswered aneurysm
 * comes before everything else; after that, DCI comes before hydrocephalus. With all three
 * answered yes, the headline names DCI, and the drainage for hydrocephalus still appears in the
 * lines of compute.
 */
function sahPriority(v: ToolValues): string {
  if (!isYes(v.aneurysm_secured)) return '尽早处理动脉瘤 + 尼莫地平';
  if (isYes(v.dci)) return '尼莫地平 + DCI 升压';
  return isYes(v.hydrocephalus) ? '尼莫地平 + 脑室引流' : '尼莫地平 + 支持';
}

const sahManagement: ClinicalTool = {
  key: 'sah_management',
  name: '动脉瘤性蛛网膜下腔出血（aSAH）管理',
  short: '蛛网膜下腔出血',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按动脉瘤是否已处理、脑积水与症状性 DCI，给出尼莫地平、控压、引流与升压方向。',
  inputs: [
    select('aneurysm_secured', '破裂动脉瘤已处理（夹闭/栓塞）', [
      ['0', '未处理'],
      ['1', '已处理'],
    ]),
    ...items(PRESENT_ABSENT, {
      hydrocephalus: '急性脑积水 / 脑室扩大伴意识下降',
      dci: '症状性血管痉挛 / 迟发性脑缺血（DCI）',
    }),
  ],
  // Has no check for missing answers and a fixed level of high, so an empty form also gives a
  // plan: the one for an untreated aneurysm. The fixed lines apply to everyone; the others depend
  // on one answer, or on two in the case of the rebleeding caution.
  compute(v) {
    return {
      primary: { label: '处置', value: sahPriority(v), unit: '' },
      level: 'high',
      lines: [
        isYes(v.aneurysm_secured)
          ? line('动脉瘤已处理', '已夹闭/栓塞：维持正常血容量与足够脑灌注；围术期与随访行脑血管影像监测再破裂/残留')
          : line(
              '处理动脉瘤（紧急）',
              '尽早（最好在【待更新】内）以介入栓塞或手术夹闭处理破裂动脉瘤，预防再出血；处理前用短效药物控制高血压，同时避免低血压损害脑灌注',
            ),
        line(
          '尼莫地平（核心）',
          '所有 aSAH 患者尽早（入院即开始）肠内给予尼莫地平，疗程约【待更新】，以预防血管痉挛与迟发性脑缺血、改善功能预后',
        ),
        ...cautionLineIf(
          isYes(v.hydrocephalus),
          '急性脑积水/脑室扩大伴意识下降：脑室外引流（EVD）；监测颅内压',
          '脑积水',
        ),
        ...lineIf(
          isYes(v.dci),
          '症状性 DCI/血管痉挛',
          '诱导高血压（升压）并维持正常血容量以减轻 DCI；必要时血管内治疗（动脉内解痉/血管成形）',
        ),
        ...cautionLineIf(isYes(v.dci) && !isYes(v.aneurysm_secured), '动脉瘤处理前不诱导高血压：可致再出血'),
        line('避免', '不推荐预防性高血容量（增加并发症、无获益）；不常规他汀或静脉镁'),
        line(
          '一般/支持',
          '维持正常血容量；纠正凝血异常、血糖与电解质紊乱（低钠血症常见）；机械性预防 VTE，动脉瘤处理后加用药物预防；TCD、CTA、CTP 与 cEEG 监测；转入综合卒中中心或神经重症监护',
        ),
        line('依据', 'AHA/ASA 动脉瘤性蛛网膜下腔出血管理指南(2023)'),
      ],
      interpret: `尽早栓塞或夹闭破裂动脉瘤以防再出血，处理前用短效药物控压并避免低血压；所有患者尽早肠内给予尼莫地平，预防迟发性脑缺血；急性脑积水行脑室外引流；症状性 DCI 在正常血容量下诱导升压。不预防性使用高血容量、他汀或镁剂；维持正常血容量与电解质；转入综合卒中中心。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《AHA/ASA 动脉瘤性蛛网膜下腔出血管理指南2023》；用于处置方向，${FOR_PHYSICIANS}`,
};

export const SUBARACHNOID_HAEMORRHAGE: readonly ClinicalTool[] = [
  ottawaSah,
  huntHess,
  wfns,
  modifiedFisher,
  fisher,
  vasograde,
  sahManagement,
];
