/*
 * Turns bedside answers into two withdrawal assessments of a newborn. The first adds up weighted
 * signs through pointScore, then lets single grave answers raise the level that the total gives.
 * The second adds no weights: it counts how many of three daily functions fail and looks that
 * count up in its own bands. In both, the band supplies the level and the text shown, and the
 * exported array hands the two tools on together.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, isYes } from '#/tools/kit/read';
import { adviceLine, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The number in brackets at the end of an answer label is its score and also the answer's code,
 * which is why the cautions compare with '5' and '2'. Changing a label's number therefore changes
 * the total and can disconnect a caution. Bands run from the highest bound down and include their
 * bound: 7 is ok, 8 is warn, 12 is high. Only excor may stay blank; it then adds nothing.
 */
const finnegan = pointScore({
  key: 'finnegan',
  name: '改良 Finnegan 新生儿戒断评分',
  short: 'Finnegan NAS',
  icon: '👶',
  group: '新生儿重症(NICU)',
  desc: '按已发表的条目权重计算改良 Finnegan 新生儿戒断评分总分；治疗阈值以本院方案为准。',
  inputs: [
    select('cry', 'Cry', scoredAnswers('Normal (0)', 'Excessive high-pitched (2)', 'Continuous high-pitched (3)')),
    select(
      'sleep',
      'Sleep after feeding',
      scoredAnswers('Normal (0)', 'Sleeps <3 h (1)', 'Sleeps <2 h (2)', 'Sleeps <1 h (3)'),
    ),
    select('moro', 'Moro reflex', scoredAnswers('Normal (0)', 'Hyperactive (2)', 'Markedly hyperactive (3)')),
    select(
      'tremor',
      'Tremors',
      scoredAnswers(
        'None (0)',
        'Mild when disturbed (1)',
        'Moderate–severe when disturbed (2)',
        'Mild when undisturbed (3)',
        'Moderate–severe undisturbed (4)',
      ),
    ),
    select('tone', 'Increased muscle tone', scoredAnswers('否 (0)', '是 (2)')),
    select('excor', '皮肤擦伤（下颌、膝、肘等）', scoredAnswers('否 (0)', '是 (1)'), { optional: true }),
    select('myo', 'Myoclonic jerks', scoredAnswers('否 (0)', '是 (3)')),
    select('conv', 'Convulsions', scoredAnswers('否 (0)', '是 (5)')),
    select('sweat', 'Sweating', scoredAnswers('否 (0)', '是 (1)')),
    select('fever', 'Fever', scoredAnswers('None (0)', '37.2–38.3 °C (1)', '> 38.3 °C (2)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      mott: 'Mottling',
      yawn: 'Frequent yawning (>3–4 / interval)',
      sneeze: 'Sneezing (>3–4 / interval)',
      nasal: 'Nasal stuffiness',
    }),
    select('flare', 'Nasal flaring', scoredAnswers('否 (0)', '是 (2)')),
    select('rr', 'Respiratory rate', scoredAnswers('Normal (0)', '> 60/min (1)', '> 60 with retractions (2)')),
    select('suck', 'Excessive sucking', scoredAnswers('否 (0)', '是 (1)')),
    ...items(scoredAnswers('否 (0)', '是 (2)'), { feed: 'Poor feeding', regurg: 'Regurgitation' }),
    select('proj', 'Projectile vomiting', scoredAnswers('否 (0)', '是 (3)')),
    select('stool', 'Stools', scoredAnswers('Normal (0)', 'Loose (2)', 'Watery (3)')),
  ],
  missing: '请完成全部 Finnegan 项目。',
  primary: 'Finnegan NAS',
  value: String,
  unit: '分',
  bands: [
    { from: 12, level: 'high', text: 'High — often prompts treatment discussion if sustained' },
    { from: 8, level: 'warn', text: '≥8 — many protocols increase frequency / consider Rx if repeated' },
    { from: -Infinity, level: 'ok', text: 'Below common pharmacologic threshold (often score q4h)' },
  ],
  // Single answers can matter more than the total. A convulsion alone scores 5, which the bands
  // call ok, yet the result must be high. Fever above 38.3 °C alone scores 2 and must still be
  // warn, the level of a caution that names none. The milder answers do not count here: fever=1
  // rr=1 nasal=1 stays ok at 3.
  cautions: (_score, _band, v) => [
    { when: v.conv === '5', level: 'high', text: '惊厥：立即查血糖、电解质与感染，不能只按戒断观察' },
    {
      when: v.fever === '2' || v.flare === '2' || v.rr === '2',
      text: '体温 >38.3 °C、鼻翼扇动或吸气性凹陷：先排除感染和其他疾病',
    },
  ],
  // The band text is an adviceLine because it must not stand beside a caution: with fever=2 the
  // tests expect the caution to be followed directly by the Common Rx line.
  lines: (_, { text }) => [
    adviceLine('Band', text),
    line('Common Rx rule', 'Often 3 consecutive ≥8 or 2 consecutive ≥12 (local protocol)'),
  ],
  interpret:
    '改良 Finnegan 新生儿戒断评分系统，采用已发表的条目权重。支持性护理为先；药物治疗的阈值因方案而异。评分不能代替毒物筛查与儿童保护评估。',
  note: `分值为 Finnegan 及改良 Finnegan NAS 已发表的条目权重。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Here '1' means the function is fine, the reverse of the Finnegan codes, where a higher number is
 * worse; both tools have a field called sleep. The list serves as the form's inputs and as the set
 * of answers that compute requires.
 */
const ESC_FUNCTIONS = [
  select('eat', 'Eating OK (≥10 min coordinated breastfeed or age-appropriate bottle volume)', [
    ['1', 'Yes — eating OK'],
    ['0', 'No — poor eating from withdrawal'],
  ]),
  select('sleep', 'Sleeping OK (≥1 hour uninterrupted after feeding)', [
    ['1', 'Yes — sleeping OK'],
    ['0', 'No — cannot sleep ≥1 h from withdrawal'],
  ]),
  select('console', 'Consoling OK (settles within 10 min with optimized soothing)', [
    ['1', 'Yes — consoling OK'],
    ['0', 'No — poor consoling from withdrawal'],
  ]),
];

const esc: ClinicalTool = {
  key: 'esc',
  name: '吃-睡-安抚（ESC）新生儿戒断功能筛查',
  short: 'ESC',
  icon: '🍼',
  category: '儿科',
  desc: '以吃奶、睡眠与可安抚性评估新生儿阿片类戒断功能，而非 Finnegan 症状累加。',
  inputs: ESC_FUNCTIONS,
  compute(v) {
    // This must come before the count. A blank answer is not a yes, so without this check it would
    // be counted as an impaired function.
    if (!allAnswered(ESC_FUNCTIONS, v)) return { error: 'Answer eating, sleeping, and consoling items.' };

    // The 3 is the length of ESC_FUNCTIONS, and the "/3" in the headline repeats it. A further
    // function would need both changed, as well as the countYes arguments and a line of its own.
    // With sleep=0 and the others 1, two are yes, so 3 - 2 = 1 and the headline is "Fail 1/3".
    const impaired = 3 - countYes(v.eat, v.sleep, v.console);
    const state = (answer?: string) => (isYes(answer) ? 'OK' : 'Impaired');
    // One impaired function gives warn, two or three give high, and none falls through to the
    // open-ended last band.
    const { level, text } = bandOf(impaired, [
      {
        from: 2,
        level: 'high',
        text: '≥2 domains impaired — escalate huddle; consider pharmacologic pathway per local ESC protocol',
      },
      { from: 1, level: 'warn', text: '1 domain impaired — caregiver–nurse huddle; optimize nonpharmacologic care' },
      { from: -Infinity, level: 'ok', text: 'All three functions OK — continue ESC supportive care' },
    ]);
    // A count of 0 is falsy, which is what selects "Pass" over "Fail".
    return {
      primary: { label: 'ESC', value: impaired ? `Fail ${impaired}/3` : 'Pass', unit: '' },
      level,
      lines: [
        line('Eating', state(v.eat)),
        line('Sleeping', state(v.sleep)),
        line('Consoling', state(v.console)),
        line('Cue', text),
      ],
      interpret:
        'The screen assesses function rather than adding up Finnegan symptoms. Poor eating: a feed cannot be coordinated within about 10 min, or the age-appropriate volume is not taken, because of withdrawal. Poor sleeping: no sleep of 1 h or more after a feed. Poor consoling: the infant cannot settle within about 10 min despite parental presence, skin-to-skin contact, swaddling, rocking and sucking. Any No calls a huddle; impairment that persists after optimised care may lead to medication under the local protocol. Not on its own an order to start morphine.',
    };
  },
  note: `Eat, Sleep, Console (ESC) NAS/NOWS function screen. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const NEONATAL_ABSTINENCE: readonly ClinicalTool[] = [finnegan, esc];
