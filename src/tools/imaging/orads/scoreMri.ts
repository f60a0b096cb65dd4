/*
 * Assigns an O-RADS MRI category to the answers of the form, with the reason in both languages.
 * The entry function first deals with what overrides the lesion type, then hands the types that
 * need more detail to a function of their own. Each of those returns either a score or an error
 * that tells the user which answer is still needed. They test answers in the order in which they
 * settle the result, so an early return often makes a later question unnecessary. Nothing is
 * stored between calls.
 */
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { lookUp } from '#/tools/kit/read';
import type { ToolValues } from '#/tools/types';
import { ENHANCEMENT_PATTERNS } from './inputs';
import { FEATURES_MISSING, type OradsScore, type Scored, shortName } from './score';

/**
 * Goes with the three DCE curves, since they are told apart by comparison with the myometrium.
 */
const WITHOUT_UTERUS: TextPair = [
  '子宫缺如时中、高风险曲线难以区分（4 / 5 分）。',
  'Without a uterus, intermediate- and high-risk curves (scores 4 / 5) are hard to tell apart.',
];
/**
 * Goes with the two patterns read at 30–40 s without a DCE curve.
 */
const WITHOUT_DCE: TextPair = [
  '非 DCE 无法区分 3 与 4 分，准确性低于 DCE（时间分辨率 ≤15 s）。',
  'Without DCE, scores 3 and 4 cannot be told apart; it is less accurate than DCE (temporal resolution ≤15 s).',
];

/**
 * Keyed by the codes of the enhancement question. Without DCE the result is 4 or 5 and never 3,
 * which is what the attached note explains.
 */
const BY_ENHANCEMENT: Record<string, Pick<Scored, 'category' | 'notes'>> = {
  low: { category: 3, notes: [WITHOUT_UTERUS] },
  int: { category: 4, notes: [WITHOUT_UTERUS] },
  high: { category: 5, notes: [WITHOUT_UTERUS] },
  nle: { category: 4, notes: [WITHOUT_DCE] },
  ngt: { category: 5, notes: [WITHOUT_DCE] },
};

/**
 * Wall enhancement is tested before the fluid because a wall that doesn't enhance gives category 2
 * with any fluid. The fluid is asked for only when the wall enhances.
 */
function unilocularCyst({ mwall: wallEnhancement, mfluid: fluid }: ToolValues): OradsScore {
  if (!wallEnhancement) return { error: ['请选择囊壁是否强化', 'Select whether the wall enhances'] };
  if (wallEnhancement === 'none')
    return { category: 2, why: ['单房囊肿，任何液体，无壁强化', 'Unilocular cyst, any fluid, no wall enhancement'] };
  if (!fluid) return { error: ['请选择液体信号', 'Select the fluid signal'] };
  // With an enhancing wall, this is the one fluid that raises the category to 3; endometriotic and
  // simple fluid stay at 2.
  if (fluid === 'other')
    return {
      category: 3,
      why: [
        '单房囊肿，蛋白性 / 出血性 / 黏液性液体，壁光滑强化',
        'Unilocular cyst, proteinaceous / hemorrhagic / mucinous fluid, smooth enhancing wall',
      ],
      notes: [
        [
          '绝经前出血性囊肿 ≤3 cm 为 1 分（生理性）。',
          'A premenopausal hemorrhagic cyst ≤3 cm scores 1 (physiologic).',
        ],
      ],
    };
  if (fluid === 'endo')
    return {
      category: 2,
      why: ['单房囊肿，内异样液体，壁光滑强化', 'Unilocular cyst, endometriotic fluid, smooth enhancing wall'],
      notes: [
        [
          'T2 壁内低信号结节 / 线样灶支持内异囊肿。',
          'T2-dark nodules or linear foci in the wall support an endometrioma.',
        ],
      ],
    };
  // Simple fluid is what remains after the checks above.
  return {
    category: 2,
    why: ['单房囊肿，单纯液体，壁光滑强化', 'Unilocular cyst, simple fluid, smooth enhancing wall'],
  };
}

/**
 * Only a large volume of solid tissue gives 4. The other answer also covers mild enhancement of a
 * Rokitansky nodule, hence the remark in its reason.
 */
function lesionWithLipid({ mlipid: solidTissueInLipid }: ToolValues): OradsScore {
  if (!solidTissueInLipid)
    return { error: ['请选择含脂病灶内实性组织情况', 'Select the solid tissue of the lesion with lipid'] };
  return solidTissueInLipid === 'large'
    ? {
        category: 4,
        why: ['含脂病灶伴大量强化实性组织', 'Lesion with lipid and a large volume of enhancing solid tissue'],
      }
    : {
        category: 2,
        why: [
          '含脂病灶，无强化实性组织（Rokitansky 结节轻度强化不升级）',
          'Lesion with lipid, no enhancing solid tissue (mild enhancement of a Rokitansky nodule does not upgrade)',
        ],
      };
}

function dilatedTube({ mfluid: fluid, mtube: tubeWall }: ToolValues): OradsScore {
  // Both answers are needed because the reason names the fluid as well as the wall.
  if (!fluid || !tubeWall)
    return { error: ['请选择输卵管内液体与管壁 / 皱襞', 'Select the fluid in the tube and its wall / folds'] };
  // Category 2 needs simple fluid and a thin wall together; a thick wall, other fluid or both give
  // 3.
  if (fluid === 'simple')
    return tubeWall === 'thin'
      ? {
          category: 2,
          why: ['扩张输卵管，单纯液体，壁 / 皱襞薄而光滑', 'Dilated tube, simple fluid, thin smooth wall / folds'],
        }
      : {
          category: 3,
          why: [
            '扩张输卵管，单纯液体，壁 / 皱襞增厚但光滑',
            'Dilated tube, simple fluid, thick but smooth wall / folds',
          ],
        };
  // Both branches score 3 and differ only in how the reason describes the wall.
  return tubeWall === 'thin'
    ? {
        category: 3,
        why: [
          '扩张输卵管，非单纯液体（如积血），壁 / 皱襞薄',
          'Dilated tube, non-simple fluid (such as blood), thin wall / folds',
        ],
      }
    : {
        category: 3,
        why: [
          '扩张输卵管，非单纯液体（如积血），壁 / 皱襞增厚但光滑',
          'Dilated tube, non-simple fluid (such as blood), thick but smooth wall / folds',
        ],
      };
}

function solidTissue({ mdark: darkSignal, mdce: enhancement }: ToolValues, t: TextPicker): OradsScore {
  if (!darkSignal) return { error: ['请选择实性组织 T2 / DWI 信号', 'Select the T2 / DWI signal of the solid tissue'] };
  // Dark tissue settles the category, so an enhancement pattern left over from an earlier choice
  // is ignored.
  if (darkSignal === 'yes')
    return {
      category: 2,
      why: [
        '实性组织 T2 与 DWI 均匀低信号（如纤维瘤、Brenner 瘤）',
        'Solid tissue homogeneously dark on T2 and DWI (such as fibroma or Brenner tumor)',
      ],
    };
  // An unanswered question and a code without a row in the table both end in the error below.
  const score = lookUp(BY_ENHANCEMENT, enhancement);
  if (!score)
    return {
      error: [
        '请选择实性组织强化方式（DCE 曲线或非 DCE）',
        'Select the enhancement of the solid tissue (DCE curve or non-DCE)',
      ],
    };
  // The short name comes in the language of the picker. For 'int' in English the reason reads
  // "Solid tissue (not dark T2 / dark DWI), DCE intermediate-risk curve", with category 4 and the
  // note about the uterus from the table.
  const pattern = shortName(ENHANCEMENT_PATTERNS, enhancement, t);
  return {
    ...score,
    why: [`实性组织（非 T2 暗 / DWI 暗），${pattern}`, `Solid tissue (not dark T2 / dark DWI), ${pattern}`],
  };
}

export function scoreMri(v: ToolValues, t: TextPicker): OradsScore {
  if (!v.mt) return { error: ['请选择 MRI 病灶类型', 'Select the lesion type on MRI'] };
  // Comes before the peritoneal finding, so an incomplete study scores 0 even if nodules were
  // marked.
  if (v.mt === 'incomplete')
    return { category: 0, why: ['技术因素导致无法充分评估', 'Technical factors prevent an adequate evaluation'] };
  // Peritoneal disease gives 5 whatever the lesion type, even 'normal', and before any detail of
  // the lesion is asked for.
  if (v.mperit === 'yes')
    return {
      category: 5,
      why: [
        '腹膜、肠系膜或网膜结节 / 不规则增厚（± 腹水）',
        'Peritoneal, mesenteric or omental nodules / irregular thickening (± ascites)',
      ],
    };
  switch (v.mt) {
    case 'normal':
      return {
        category: 1,
        why: [
          '无病灶，或绝经前卵泡 / 黄体 / 出血性囊肿 ≤3 cm',
          'No lesion, or a premenopausal follicle / corpus luteum / hemorrhagic cyst ≤3 cm',
        ],
      };
    case 'para':
      return {
        category: 2,
        why: [
          '卵巢旁囊肿，任何液体，壁薄光滑 ± 强化，无强化实性组织',
          'Paraovarian cyst, any fluid, thin smooth wall ± enhancement, no enhancing solid tissue',
        ],
      };
    case 'uni':
      return unilocularCyst(v);
    case 'multi':
      // Anything but 'yes' counts as no, so leaving this question unanswered gives 3 and not an
      // error.
      return v.mendo === 'yes'
        ? {
            category: 2,
            why: [
              '多房表现的内异囊肿（多发内异囊肿或其间卵巢实质似分隔）',
              'Endometriomas that look multilocular (several of them, or ovarian tissue between them that mimics septations)',
            ],
          }
        : {
            category: 3,
            why: [
              '多房囊肿，任何液体（不含脂），壁及分隔光滑强化，无强化实性组织',
              'Multilocular cyst, any fluid (no lipid), smooth enhancing wall and septations, no enhancing solid tissue',
            ],
          };
    case 'lipid':
      return lesionWithLipid(v);
    case 'tube':
      return dilatedTube(v);
    case 'solid':
      return solidTissue(v, t);
    // Reached only by a lesion code that has no case above.
    default:
      return FEATURES_MISSING;
  }
}
