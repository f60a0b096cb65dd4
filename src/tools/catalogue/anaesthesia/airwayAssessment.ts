/*
 * Rates airway difficulty and sleep-apnoea risk with six calculators that share the `ClinicalTool`
 * shape. Answers arrive keyed by input, and a tool turns them into a headline value, a warning
 * level and explanatory lines, or an error. Four tools leave this flow to `topicCard`, where one
 * answer picks a prepared text, or to `pointScore`, where the answers are summed and the sum picks
 * a band. The other two have their own `compute`: one works on a measured length, the other looks
 * up a grade.
 */
import { number, numberedAnswers, PRESENT_ABSENT, scoredAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, namesWithAnswer, num } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionsAbove, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Grades 1 and 2 spread this in, so they share rows and advice but keep their own level, `ok`
 * against `info`.
 */
const EASY_VIEW = {
  rows: [['困难插管提示', '较低']],
  advice: 'Ⅰ–Ⅱ 级气道相对易于暴露，但仍须结合其他困难气道指标综合判断。',
} as const;

const HARD_VIEW = {
  rows: [['困难插管提示', '升高']],
  advice:
    'Ⅲ–Ⅳ 级提示喉镜暴露/插管困难风险升高，应结合甲颏距离、张口度、3-3-2 法则、颈部活动度（如 LEMON）综合评估并备困难气道预案。',
} as const;

const mallampati = topicCard({
  key: 'mallampati',
  name: '改良 Mallampati 分级',
  short: 'Mallampati',
  icon: '🫁',
  group: '麻醉与围术期',
  desc: '经口咽部结构可见度评估困难气道/插管风险，Ⅰ–Ⅳ 级。',
  ask: ['cls', '张口伸舌所见'],
  missing: '请选择分级',
  primary: 'Mallampati 分级',
  topics: [
    {
      code: '1',
      label: 'Ⅰ 软腭、悬雍垂、咽腭弓均可见',
      headline: 'Ⅰ 级',
      level: 'ok',
      ...EASY_VIEW,
    },
    {
      code: '2',
      label: 'Ⅱ 软腭、悬雍垂可见',
      headline: 'Ⅱ 级',
      level: 'info',
      ...EASY_VIEW,
    },
    {
      code: '3',
      label: 'Ⅲ 仅见软腭、悬雍垂根部',
      headline: 'Ⅲ 级',
      level: 'high',
      ...HARD_VIEW,
    },
    {
      code: '4',
      label: 'Ⅳ 仅见硬腭',
      headline: 'Ⅳ 级',
      level: 'high',
      ...HARD_VIEW,
    },
  ],
  // The callback receives the chosen topic, so the advice spread in from `EASY_VIEW` or
  // `HARD_VIEW` becomes the explanation.
  interpret: ({ advice }) => advice,
  note: '供执业医师参考；单一指标预测力有限，需多因素综合评估气道。',
});

/**
 * No `missing` text is set, so unanswered items add nothing instead of blocking the result: `s`
 * and `p` alone give 2, and a third yes reaches the middle band at 3.
 */
const stopbang = pointScore({
  key: 'stopbang',
  name: 'STOP-BANG 阻塞性睡眠呼吸暂停风险',
  short: 'STOP-BANG',
  icon: '😴',
  group: '麻醉与围术期',
  desc: '筛查阻塞性睡眠呼吸暂停(OSA)风险，常用于术前评估。',
  ages: 'from14',
  inputs: [
    yesNo('s', '打鼾响亮(隔门可闻)'),
    yesNo('t', '日间疲乏/嗜睡'),
    yesNo('o', '有人目击呼吸暂停'),
    select('p', '高血压', PRESENT_ABSENT),
    yesNo('b', 'BMI >35 kg/m²'),
    yesNo('a', '年龄 >50 岁'),
    yesNo('n', '颈围 >40 cm'),
    yesNo('g', '男性'),
  ],
  primary: 'STOP-BANG',
  unit: '分',
  bands: [
    { from: 5, level: 'high', text: '高危' },
    { from: 3, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  lines: (_, { text }) => [line('OSA 风险', text)],
  interpret:
    '0–2 分低危、3–4 分中危、≥5 分高危。手术患者中 5–8 分提示中重度 OSA 的可能性高（Chung 2012，PMID 22401881）。为筛查工具，确诊需睡眠监测。',
  note: '供执业医师参考；为筛查工具，确诊需睡眠监测。',
});

/**
 * `scoredAnswers` takes the points of an answer from the number in its label, so the brackets are
 * data and not just wording: changing `（+2）` changes the score. Five items reach 2 and two reach
 * 1, which makes the 12 written in the unit.
 */
const egri = pointScore({
  key: 'egri',
  name: 'El-Ganzouri 困难气道指数（EGRI）',
  short: 'EGRI',
  icon: '😮',
  group: '重症医学科',
  desc: 'El-Ganzouri 困难插管风险指数（0–12）；≥4 提示高风险。',
  inputs: [
    select('mouth', '张口度', scoredAnswers('≥4 cm（0）', '<4 cm（+1）')),
    select('tmd', '甲颏距离', scoredAnswers('>6.5 cm（0）', '6.0–6.5 cm（+1）', '<6.0 cm（+2）')),
    select('mp', 'Mallampati 分级', scoredAnswers('I（0）', 'II（+1）', 'III 或 IV（+2）')),
    select('neck', '颈部活动度', scoredAnswers('>90°（0）', '80–90°（+1）', '<80°（+2）')),
    select('prognath', '下颌前伸能力', scoredAnswers('能（0）', '不能（+1）')),
    select('wt', '体重', scoredAnswers('<90 kg（0）', '90–110 kg（+1）', '>110 kg（+2）')),
    select('hx', '困难插管史', scoredAnswers('无（0）', '可疑（+1）', '明确（+2）')),
  ],
  missing: '请完成全部 EGRI 项目。',
  primary: 'EGRI',
  value: String,
  unit: '/12',
  bands: [
    { from: 4, level: 'high', text: '≥4 — elevated difficult-intubation risk; plan VL/awake options' },
    { from: -Infinity, level: 'ok', text: '<4 — lower EGRI band; still prepare failed-airway plan' },
  ],
  // A definite history scores only 2, below the cut-off of 4, so the total alone would read `ok`.
  // The caution adds its text and lifts `ok` to `warn`; a total that is already `high` stays so,
  // as with `hx=2 mp=2`, which makes 4.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.hx === '2', text: '曾明确困难插管：无论评分高低都按困难气道准备' }),
  lines: (_, { text }) => [adviceLine('Cue', text)],
  interpret:
    'The El-Ganzouri index is also called SARI. A score ≥4 historically predicted difficult laryngoscopy or intubation. It does not replace the ASA difficult-airway algorithm, LEMON or institutional awake-intubation thresholds (some centers escalate further at ≥7).',
  note: `multivariate airway risk index. ${ONLY_PHYSICIANS}`,
});

/**
 * These keys must match the input keys of `lemon`, because positive answers are looked up by them.
 * Their order here is the order of the names shown: answering `neck` and `look` gives 'Look,
 * Neck'.
 */
const LEMON_FLAGS = {
  look: 'Look',
  eval: 'Evaluate 3-3-2',
  mall: 'Mallampati',
  obst: 'Obstruction/obesity',
  neck: 'Neck',
};

/**
 * The answers are flags rather than weights: a positive one counts 1, one is enough for `warn` and
 * two for `high`.
 */
const lemon = pointScore({
  key: 'lemon',
  name: 'LEMON 困难气道评估',
  short: 'LEMON',
  icon: '🍋',
  group: '急诊',
  desc: 'LEMON 助记清单：外观/3-3-2/Mallampati/梗阻肥胖/颈活动，标记困难气道风险。',
  inputs: [
    select(
      'look',
      'L — Look externally (trauma, beard, large tongue, anomalous face)',
      numberedAnswers(['No concern (0)', 'Concern present']),
    ),
    select(
      'eval',
      'E — Evaluate 3-3-2 (inter-incisor <3 fb, hyoid–mental <3, thyroid–to-floor <2)',
      numberedAnswers(['3-3-2 reassuring (0)', 'Any measure fails']),
    ),
    select('mall', 'M — Mallampati class ≥ III', numberedAnswers(['I–II (0)', 'III–IV'])),
    select(
      'obst',
      'O — Obstruction / obesity (epiglottitis, abscess, mass, angioedema, morbid obesity)',
      numberedAnswers(['None (0)', 'Present']),
    ),
    select(
      'neck',
      'N — Neck mobility limited (C-spine precautions, ankylosis, rheumatoid)',
      numberedAnswers(['Normal mobility (0)', 'Limited']),
    ),
  ],
  missing: '请完成全部 LEMON 项目。',
  primary: 'LEMON',
  value: count => (count > 0 ? `${count} flag(s)` : 'No flags'),
  bands: [
    { from: 2, level: 'high' },
    { from: 1, level: 'warn' },
    { from: -Infinity, level: 'ok' },
  ],
  // `lineIf` returns a list to spread, empty when its condition fails, so a count of 0 leaves no
  // bare 'Flags' row.
  lines: (count, _, v) => [
    line('Positive domains', `${count} / 5`),
    ...lineIf(count > 0, 'Flags', namesWithAnswer('1', LEMON_FLAGS, v).join(', ')),
  ],
  interpret: count =>
    count > 0
      ? 'LEMON 助记法（Walls）：任一项阳性都应加强对困难面罩通气及困难直接或视频喉镜显露的准备（双重准备、视频喉镜、声门上气道补救、随时可建立外科气道）。本清单不给出经验证的风险数值。'
      : '未记录到 LEMON 警示项。每次紧急插管仍须备好气道失败的抢救器材；LEMON 只是筛查助记法，不是气道安全的保证。',
  note: `EM airway teaching (LEMON mnemonic). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

const thyromental: ClinicalTool = {
  key: 'thyromental',
  name: '甲状颏距离/比值（气道）',
  short: 'TMD',
  icon: '🩺',
  category: '麻醉',
  desc: '甲状颏距离（Patil）及可选的甲状颏距离/颈围比值，辅助筛查困难喉镜显露。',
  inputs: [
    number('tmd', 'Thyromental distance', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: 'e.g. 6.5' }),
    number('nc', 'Neck circumference (optional)', { unit: 'cm', placeholder: 'e.g. 40' }),
  ],
  // The distance alone decides the level; the neck circumference can add lines but does not move
  // the band.
  compute(v) {
    const distance = num(v.tmd);
    // Written as a negated `>` so that NaN is refused too; `distance <= 0` would be false for NaN
    // and let it through.
    if (!(distance > 0)) return { error: 'Enter thyromental distance (cm).' };

    const ratio = distance / num(v.nc);
    // The circumference is optional. A NaN or negative ratio fails `> 0`, but dividing by zero
    // gives Infinity, which passes and is left to `allNumbers`.
    const hasRatio = ratio > 0 && allNumbers(ratio);
    // `above` excludes its bound and `from` includes it: 6.5 is still borderline, 6.51 is `ok`, 6
    // is borderline and 5.9 falls to the last band. The two lower bands share `warn` and differ
    // only in the cue.
    const { level, text } = bandOf(distance, [
      { above: 6.5, level: 'ok', text: '>6.5 cm — lower TMD-based difficulty cue' },
      { from: 6, level: 'warn', text: '≈6–6.5 cm — borderline; combine with Mallampati/LEMON' },
      { from: -Infinity, level: 'warn', text: '<6 cm — classic difficult-airway cue (with other predictors)' },
    ]);
    // Rounding is for display, as the band was chosen from the raw distance: 6.51 shows as 6.5
    // with `ok`, while an entered 6.5 shows the same figure with `warn`. The ratio is denoised
    // before the strict comparison because 9.2 / 40 is 0.23 on paper and must get no cue, even if
    // binary division lands a hair below.
    return {
      primary: { label: 'TMD', value: fixed(distance, 1), unit: 'cm' },
      level,
      lines: [
        line('TMD', `${fixed(distance, 1)} cm`),
        ...lineIf(hasRatio, 'TMD/NC ratio', fixed(ratio, 3)),
        line('Cue', text),
        ...lineIf(
          hasRatio && denoise(ratio) < 0.23,
          'Ratio cue',
          '<≈0.23 — reported difficult-laryngoscopy enrichment in some series',
        ),
      ],
      interpret:
        'Measure from the thyroid notch to the tip of the chin with the neck extended. Classic cut-offs of about 6–6.5 cm predict a difficult airway; the optional ratio to the neck circumference (below about 0.23 in some reports) adds the context of obesity. Combine with Mallampati, LEMON and mouth opening; never a sole intubation plan.',
    };
  },
  note: `Thyromental distance / ratio airway screen. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const FULL_VIEW = { code: '1', label: '1 — full glottis', view: 'Full glottic view', difficult: false };

/**
 * The same rows feed the options of `select` and the lookup in `compute`, so a grade is added in
 * one place. Codes are strings because of 2a and 2b, and `difficult` turns true between those two.
 */
const LARYNGEAL_VIEWS = [
  FULL_VIEW,
  { code: '2a', label: '2a — partial glottis', view: 'Partial glottis', difficult: false },
  { code: '2b', label: '2b — arytenoids / posterior only', view: 'Arytenoids only', difficult: true },
  { code: '3', label: '3 — epiglottis only', view: 'Epiglottis only', difficult: true },
  { code: '4', label: '4 — neither glottis nor epiglottis', view: 'No glottis/epiglottis', difficult: true },
];

const cormack: ClinicalTool = {
  key: 'cormack',
  name: 'Cormack–Lehane 喉镜分级',
  short: 'C-L分级',
  icon: '👁️',
  category: '麻醉',
  desc: '直接喉镜下声门暴露 Cormack–Lehane 分级（1–4；可选 2a/2b）。',
  inputs: [select('grade', 'Best laryngeal view', LARYNGEAL_VIEWS)],
  compute(v) {
    // A blank or unknown code finds no row and is reported as grade 1 with level `ok`; this tool
    // has no error result.
    const { code, view, difficult } = LARYNGEAL_VIEWS.find(row => row.code === v.grade) ?? FULL_VIEW;
    return {
      primary: { label: 'Cormack–Lehane', value: code, unit: '' },
      level: difficult ? 'warn' : 'ok',
      lines: [
        line('View', view),
        line(
          'Cue',
          difficult
            ? 'Higher C-L grade — plan difficult-airway adjuncts / video / help'
            : 'Lower C-L grade — still prepare backup airway plan',
        ),
      ],
      interpret:
        'Grade 1 full glottis; 2a partial glottis; 2b arytenoids or posterior glottis only; 3 epiglottis only; 4 neither glottis nor epiglottis. A grade belongs to one attempt, blade and position: document them with it. Not a sole predictor of later intubation difficulty.',
    };
  },
  note: `Cormack–Lehane laryngoscopy grading. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const AIRWAY_ASSESSMENT: readonly ClinicalTool[] = [mallampati, stopbang, egri, lemon, thyromental, cormack];
