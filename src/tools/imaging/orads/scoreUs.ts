/*
 * Assigns an O-RADS ultrasound category to the answers of the form, with the reason and, for some
 * results, imaging advice and notes. The entry function handles an incomplete study and ascites
 * first, then passes the answers to the rule for the lesion type. Each rule is a chain of early
 * returns that yields a score or an error naming the answer still needed. The order of the checks
 * matters: later steps rely on what earlier ones have excluded, and texts such as "<10 cm" are
 * true only because larger lesions have already returned. Sizes are in centimeters throughout.
 */
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { num } from '#/tools/kit/read';
import { shortestText } from '#/tools/kit/round';
import type { ToolValues } from '#/tools/types';
import { CLASSIC_BENIGN } from './inputs';
import { FEATURES_MISSING, type OradsScore, type Scored, shortName, sizeInCm } from './score';

/**
 * Also returned when the entered size is negative or can't be read as a number, since the size is
 * undefined then too.
 */
const SIZE_MISSING: OradsScore = {
  error: ['该病灶类型需填写最大径（cm）', 'This lesion type needs the largest diameter (cm)'],
};
const MENOPAUSE_MISSING: OradsScore = { error: ['请选择绝经状态', 'Select the menopausal status'] };
const COLOR_SCORE_MISSING: OradsScore = { error: ['请选择彩色评分 CS', 'Select the color score'] };

const NO_ACTION: TextPair = ['无需处理。', 'None needed.'];
const NO_FOLLOW_UP: TextPair = ['无需影像或临床随访。', 'No imaging or clinical follow-up.'];
const YEARLY_UNLESS_EXCISED: TextPair = [
  '若不手术，12 个月复查超声（稳定则 24 个月再复查）；妇科处理。',
  'If not excised, ultrasound in 12 months (and at 24 months if stable); gynecologist.',
];

/**
 * Explains what to do with the result of a repeat scan, so it accompanies each interval that
 * surveillanceIn gives.
 */
const SURVEILLANCE: TextPair = [
  '随访规则：平均径（长+宽+高）/3 缩小 ≥10–15% 停止随访；稳定则距首次 24 个月再复查；增大 ≥10–15% 于 12 与 24 个月复查后转妇科；形态改变按词典重新分级。',
  'Surveillance: stop when the mean diameter, (length + width + height) / 3, falls by ≥10–15%; if stable, scan again 24 months after the first; if up by ≥10–15%, scan at 12 and 24 months, then refer to gynecology; if the morphology changes, reassess by the lexicon.',
];

/**
 * Returns only part of a score, to be spread into one that already has its category and reason.
 * surveillanceIn(6) gives "Ultrasound in 6 months (sooner if clinically needed)." with the
 * surveillance note.
 */
const surveillanceIn = (months: number): Pick<Scored, 'imaging' | 'notes'> => ({
  imaging: [
    `${months} 个月复查超声（临床需要时可提前）。`,
    `Ultrasound in ${months} months (sooner if clinically needed).`,
  ],
  notes: [SURVEILLANCE],
});

/**
 * Expects a cyst below 10 cm in a woman who is not ≥5 years past menopause; the caller has
 * returned for the other cases. Early postmenopause takes precedence over size, so a 4 cm cyst
 * still needs confirmation there, while before menopause it needs no follow-up. Exactly 5 cm
 * counts as small.
 */
function hemorrhagicCystAdvice(sizeCm: number, isSoonAfterMenopause: boolean): TextPair {
  if (isSoonAfterMenopause)
    return [
      '2–3 个月复查超声确认吸收，或超声专家 / MRI（O-RADS MRI）确认；妇科按需。',
      'Confirm resolution by ultrasound in 2–3 months, or by an ultrasound specialist / MRI (O-RADS MRI); gynecologist as needed.',
    ];
  return sizeCm <= 5
    ? NO_FOLLOW_UP
    : ['2–3 个月复查超声；妇科按需。', 'Ultrasound in 2–3 months; gynecologist as needed.'];
}

function classicBenign(v: ToolValues, t: TextPicker): OradsScore {
  const { typ, meno } = v;
  if (!typ) return { error: ['请选择典型良性病变类型', 'Select the classic benign lesion'] };
  const size = sizeInCm(v);
  if (size === undefined) return SIZE_MISSING;
  // Advice for a dermoid cyst depends on size alone, so menopausal status is not demanded for it.
  if (!meno && typ !== 'der') return MENOPAUSE_MISSING;

  // Lower case fits the name into the middle of the English sentence; Chinese text is unaffected.
  const name = shortName(CLASSIC_BENIGN, typ, t).toLowerCase();
  // The limit itself belongs to the higher category: 9.9 cm goes on to category 2, 10 cm scores 3.
  // The advice here is the same for the three kinds of lesion.
  if (size >= 10)
    return {
      category: 3,
      why: [`典型${name} ≥10 cm`, `Typical ${name} ≥10 cm`],
      imaging: [
        '若不手术，6 个月内超声随访（之后 12 与 24 个月）；妇科处理。',
        'If not excised, ultrasound within 6 months (then at 12 and 24 months); gynecologist.',
      ],
    };

  const why: TextPair = [`典型${name} <10 cm（内部无血流）`, `Typical ${name} <10 cm (no internal flow)`];
  // Returns an error in place of a category because the chosen lesion type is doubtful at this
  // age; the user has to describe the cyst by its other features.
  if (typ === 'hem' && meno === 'late')
    return {
      error: [
        '绝经 ≥5 年不应出现出血性囊肿：请按单房 / 双房等词典描述重新选择病灶类型',
        'A hemorrhagic cyst should not occur ≥5 years after menopause: select the lesion type again by the other descriptors (unilocular, bilocular etc.)',
      ],
    };
  // Only 'pre' and 'early' get this far, so a single flag is enough to tell them apart.
  if (typ === 'hem') return { category: 2, why, imaging: hemorrhagicCystAdvice(size, meno === 'early') };
  if (typ === 'der')
    return {
      category: 2,
      why,
      imaging:
        size <= 3
          ? [
              '可考虑 12 个月复查超声（稳定则 24 个月再复查）。',
              'Consider ultrasound in 12 months (and at 24 months if stable).',
            ]
          : YEARLY_UNLESS_EXCISED,
    };
  // What remains is the endometrioma. Early and late postmenopause share the advice to confirm the
  // finding first.
  return {
    category: 2,
    why,
    imaging:
      meno === 'pre'
        ? YEARLY_UNLESS_EXCISED
        : [
            '首次发现：2–3 个月复查超声、超声专家或 MRI（O-RADS MRI）确认；确认后若不手术，距首次 12 个月复查超声。',
            'When first seen, confirm by ultrasound in 2–3 months, an ultrasound specialist or MRI (O-RADS MRI); then, if not excised, ultrasound 12 months after the first scan.',
          ],
    notes: [
      [
        '绝经后及存在 >10 年的内异囊肿恶变风险升高。',
        'The risk of malignancy rises in endometriomas after menopause and in those present for >10 years.',
      ],
    ],
  };
}

function multilocularCyst(v: ToolValues): OradsScore {
  if (!v.wall || !v.cs)
    return { error: ['请选择内壁 / 分隔与彩色评分 CS', 'Select the inner wall / septations and the color score'] };
  // An irregular wall gives 4 without a look at the size.
  if (v.wall === 'irr')
    return {
      category: 4,
      why: [
        '多房囊肿无实性成分，内壁 / 分隔不规则，任何 CS',
        'Multilocular cyst without solid component, irregular inner wall / septations, any CS',
      ],
    };
  // Answers are strings, hence the comparison with '4'. Strong flow settles the category before
  // the size is required.
  if (v.cs === '4')
    return {
      category: 4,
      why: ['多房囊肿无实性成分，光滑，CS 4', 'Multilocular cyst without solid component, smooth, CS 4'],
    };
  // Size decides only for a smooth cyst with a color score of 1 to 3: at 9.9 cm it scores 3, at 10
  // cm it scores 4.
  const size = sizeInCm(v);
  if (size === undefined) return SIZE_MISSING;
  return size >= 10
    ? {
        category: 4,
        why: [
          '多房囊肿无实性成分，光滑，≥10 cm，CS <4',
          'Multilocular cyst without solid component, smooth, ≥10 cm, CS <4',
        ],
      }
    : { category: 3, why: ['多房囊肿，光滑，<10 cm，CS <4', 'Multilocular cyst, smooth, <10 cm, CS <4'] };
}

function unilocularWithSolid({ pp: solidPart }: ToolValues): OradsScore {
  if (!solidPart) return { error: ['请选择实性成分类型', 'Select the kind of solid component'] };
  // One to three papillary projections and a non-papillary component share category 4, so only
  // 'p4' needs a test.
  return solidPart === 'p4'
    ? {
        category: 5,
        why: [
          '单房囊肿，≥4 个乳头状突起，任何大小、任何 CS',
          'Unilocular cyst with ≥4 papillary projections, any size, any CS',
        ],
      }
    : {
        category: 4,
        why: [
          '单房囊肿伴实性成分（<4 个乳头状突起或非乳头状实性成分），任何大小',
          'Unilocular cyst with solid component (<4 papillary projections or non-papillary), any size',
        ],
      };
}

function septatedWithSolid({ cs: colorScore }: ToolValues): OradsScore {
  if (!colorScore) return COLOR_SCORE_MISSING;
  // Converted to a number for the threshold: CS 2 gives 4, CS 3 gives 5. Size plays no part.
  return {
    category: num(colorScore) >= 3 ? 5 : 4,
    why: [
      `双房 / 多房囊肿伴实性成分，CS ${colorScore}`,
      `Bi- or multilocular cyst with solid component, CS ${colorScore}`,
    ],
  };
}

/**
 * Works from contour to flow to shadowing, and stops as soon as the category is fixed. An
 * irregular contour needs no color score, and only CS 2 and CS 3 need the shadowing answer.
 */
function solidLesion({ contour, cs: colorScore, shadow }: ToolValues): OradsScore {
  if (!contour) return { error: ['请选择实性病灶外形', 'Select the contour of the solid lesion'] };
  if (contour === 'irr')
    return { category: 5, why: ['实性病灶，外形不规则，任何 CS', 'Solid lesion, irregular contour, any CS'] };
  if (!colorScore) return COLOR_SCORE_MISSING;
  if (colorScore === '4')
    return {
      category: 5,
      why: ['实性病灶，光滑，CS 4（不论有无声影）', 'Solid lesion, smooth, CS 4 (with or without shadowing)'],
    };
  // Must stay ahead of the shadowing check, since without flow a smooth lesion scores 3 either
  // way.
  if (colorScore === '1')
    return {
      category: 3,
      why: ['实性病灶，光滑，CS 1（不论有无声影）', 'Solid lesion, smooth, CS 1 (with or without shadowing)'],
    };
  if (!shadow) return { error: ['请选择有无后方声影', 'Select whether there is acoustic shadowing'] };
  // With CS 2 or 3, shadowing makes the difference between 3 and 4.
  return shadow === 'yes'
    ? {
        category: 3,
        why: [
          `实性病灶，光滑，伴声影，CS ${colorScore}（提示纤维性病变）`,
          `Solid lesion, smooth, with shadowing, CS ${colorScore} (suggests a fibrous lesion)`,
        ],
      }
    : {
        category: 4,
        why: [`实性病灶，光滑，无声影，CS ${colorScore}`, `Solid lesion, smooth, without shadowing, CS ${colorScore}`],
      };
}

/**
 * Expects a smooth wall, a size below 10 cm and a known menopausal status, all of which plainCyst
 * has checked. That is why it returns a score and never an error.
 */
function smallSmoothCyst({ ut: lesion, ucon: content, meno: menopause }: ToolValues, sizeCm: number): Scored {
  const isPremenopausal = menopause === 'pre';
  const cm = `${shortestText(sizeCm)} cm`;
  if (lesion === 'uni' && content === 'simple') {
    // The one cyst here that scores 1; 3 cm is still included.
    if (isPremenopausal && sizeCm <= 3)
      return {
        category: 1,
        why: ['绝经前单纯囊肿 ≤3 cm = 卵泡', 'Premenopausal simple cyst ≤3 cm = follicle'],
        imaging: NO_ACTION,
      };
    const why: TextPair = [`单纯囊肿 ${cm}（<10 cm）`, `Simple cyst, ${cm} (<10 cm)`];
    // The size up to which a simple cyst needs no follow-up. At 4 cm it needs none before
    // menopause, but a scan in 12 months after it. Both limits are inclusive.
    const maxWithoutFollowUpCm = isPremenopausal ? 5 : 3;
    return { category: 2, why, ...(sizeCm <= maxWithoutFollowUpCm ? { imaging: NO_FOLLOW_UP } : surveillanceIn(12)) };
  }
  // Covers bilocular cysts and non-simple unilocular ones, which differ in wording but share the
  // follow-up below.
  const why: TextPair =
    lesion === 'bi'
      ? [`双房囊肿，内壁 / 分隔光滑，${cm}（<10 cm）`, `Bilocular cyst, smooth inner wall / septation, ${cm} (<10 cm)`]
      : [`单房非单纯囊肿，内壁光滑，${cm}（<10 cm）`, `Non-simple unilocular cyst, smooth inner wall, ${cm} (<10 cm)`];
  // Above 3 cm the interval is 6 months regardless of menopause. At 3 cm or less, the next line
  // asks for no follow-up before menopause and for 12 months after it.
  if (sizeCm > 3) return { category: 2, why, ...surveillanceIn(6) };
  return { category: 2, why, ...(isPremenopausal ? { imaging: NO_FOLLOW_UP } : surveillanceIn(12)) };
}

/** Scores a cyst with one or two locules and without a solid component. */
function plainCyst(v: ToolValues): OradsScore {
  const isUnilocular = v.ut === 'uni';
  if (!v.wall) return { error: ['请选择内壁 / 分隔是否光滑', 'Select whether the inner wall / septation is smooth'] };
  // The content matters only with a smooth wall; an irregular one fixes the category by itself.
  // Bilocular cysts have no content question.
  if (isUnilocular && v.wall === 'smooth' && !v.ucon)
    return {
      error: [
        '请选择单房囊肿内容物（单纯 / 非单纯）',
        'Select the content of the unilocular cyst (simple / non-simple)',
      ],
    };
  // With an irregular wall the number of locules decides, 3 for one and 4 for two, and no size is
  // needed.
  if (v.wall === 'irr')
    return isUnilocular
      ? {
          category: 3,
          why: ['单房囊肿，内壁不规则（<3 mm），任何大小', 'Unilocular cyst, irregular inner wall (<3 mm), any size'],
        }
      : {
          category: 4,
          why: [
            '双房囊肿无实性成分，内壁 / 分隔不规则，任何大小、任何 CS',
            'Bilocular cyst without solid component, irregular inner wall / septation, any size, any CS',
          ],
        };
  const size = sizeInCm(v);
  if (size === undefined) return SIZE_MISSING;
  // Large smooth cysts score 3 with one or two locules, whatever the content or menopausal status.
  if (size >= 10)
    return {
      category: 3,
      why: [
        `${isUnilocular ? '单房' : '双房'}囊肿，光滑，≥10 cm`,
        `${isUnilocular ? 'Unilocular' : 'Bilocular'} cyst, smooth, ≥10 cm`,
      ],
    };
  // Menopausal status is required last, because it has an effect only on smooth cysts below 10 cm.
  return v.meno ? smallSmoothCyst(v, size) : MENOPAUSE_MISSING;
}

/** Finds the category by O-RADS US v2022. Each rule only asks for answers that can change the category. */
export function scoreUs(v: ToolValues, t: TextPicker): OradsScore {
  if (!v.ut) return { error: ['请选择超声病灶类型', 'Select the lesion type on ultrasound'] };
  // Precedes the ascites check, so an incomplete examination stays at 0 even when ascites was
  // marked.
  if (v.ut === 'incomplete')
    return {
      category: 0,
      why: ['技术因素导致病灶特征无法准确评估', 'Technical factors prevent an accurate characterization of the lesion'],
      imaging: [
        '复查超声（必要时经阴道）或行 MRI。',
        'Repeat the ultrasound (transvaginal if needed) or obtain an MRI.',
      ],
    };
  // Overrides the lesion type, including 'normal', so none of the detail questions has to be
  // answered.
  if (v.asc === 'yes')
    return {
      category: 5,
      why: [
        '腹水和 / 或腹膜结节（非其他良性原因所致）',
        'Ascites and / or peritoneal nodules (without another, benign cause)',
      ],
      imaging: [
        '影像按妇科肿瘤方案（如分期 CT / MRI）。',
        'Imaging per the gynecologic oncology protocol (such as staging CT / MRI).',
      ],
      notes: [
        [
          '先排除肝硬化、心衰等其他腹水原因；生理性少量盆腔积液不计。',
          'First exclude other causes of ascites, such as cirrhosis or heart failure; a little physiologic pelvic fluid does not count.',
        ],
      ],
    };
  switch (v.ut) {
    case 'normal':
      return {
        category: 1,
        why: [
          '无卵巢病灶或生理性囊肿（卵泡 ≤3 cm、黄体通常 ≤3 cm）',
          'No ovarian lesion, or a physiologic cyst (follicle ≤3 cm, corpus luteum usually ≤3 cm)',
        ],
        imaging: NO_ACTION,
      };
    case 'extra':
      return v.ext
        ? {
            category: 2,
            why: ['典型良性卵巢外病变（任何大小）', 'Classic benign extraovarian lesion (any size)'],
            imaging: ['无需影像随访；有症状时妇科处理。', 'No imaging follow-up; gynecologist if symptomatic.'],
          }
        : { error: ['请选择卵巢外病变类型', 'Select the extraovarian lesion'] };
    case 'typical':
      return classicBenign(v, t);
    case 'uni':
    case 'bi':
      return plainCyst(v);
    case 'multi':
      return multilocularCyst(v);
    case 'uni_s':
      return unilocularWithSolid(v);
    case 'bm_s':
      return septatedWithSolid(v);
    case 'solid':
      return solidLesion(v);
    // Catches a lesion code without a case above, so a type added to the form alone ends in an
    // error and not in a category.
    default:
      return FEATURES_MISSING;
  }
}
