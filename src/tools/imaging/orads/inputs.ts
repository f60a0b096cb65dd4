/*
 * Defines the questions of the O-RADS form for ultrasound and MRI, and derives a form for MRI
 * alone from the same list. The modality opens the form, the lesion type follows from it, and the
 * lesion type in turn decides which details are asked. These dependencies are plain data: a 'when'
 * object names the earlier keys and the answers that make a question apply. The answer codes are
 * the contract with the scoring functions and the report text, which compare them literally, so a
 * code can't be renamed here alone. Two lists of choices are exported because the scorers also
 * take names from their labels.
 */
import type { TextPicker } from '#/tools/imaging/bilingual';
import { ABSENT_OR_PRESENT, type Choice, choose, form, measure, NO_OR_YES } from '#/tools/imaging/form';
import type { ToolInput } from '#/tools/types';

/**
 * Conditions on the modality. The MRI-only form recognizes them by their 'mod' key and removes
 * them, so a question for one modality should carry its condition in this shape.
 */
const ULTRASOUND = { when: { mod: ['us'] } };
const MRI = { when: { mod: ['mri'] } };
/**
 * Naming both modalities ties a question to the modality having been chosen, whichever it is.
 */
const EITHER = { when: { mod: ['us', 'mri'] } };

/**
 * Ties a question to one or more ultrasound lesion types. For example, onUltrasound('uni', 'bi',
 * 'multi') gives { when: { ut: ['uni', 'bi', 'multi'] } }, spelled like the codes of the 'ut'
 * question.
 */
const onUltrasound = (...ut: string[]) => ({ when: { ut } });
/**
 * The same for MRI lesion types. These conditions have no 'mod' key, so they survive in the
 * MRI-only form.
 */
const onMri = (...mt: string[]) => ({ when: { mt } });

/**
 * Shared by both lesion-type questions. Both scorers test for this code before any other finding
 * and answer with category 0.
 */
const INCOMPLETE: Choice = ['incomplete', '技术原因无法充分评估', 'Incomplete for technical reasons'];

/**
 * The scorer for ultrasound shows the start of these labels, up to the first colon or parenthesis,
 * in its reason. "Hemorrhagic cyst: unilocular, …" becomes "hemorrhagic cyst" in "Typical
 * hemorrhagic cyst <10 cm". A label must therefore begin with the bare name followed by such a
 * mark, in both languages; otherwise the whole description ends up in the reason.
 */
export const CLASSIC_BENIGN: readonly Choice[] = [
  [
    'hem',
    '出血性囊肿：单房，网状 / 蕾丝样回声或回缩血块，内部无血流',
    'Hemorrhagic cyst: unilocular, reticular / lace-like echoes or retracting clot, no internal flow',
  ],
  [
    'der',
    '皮样囊肿：强回声成分伴声影 / 强回声线点 / 漂浮球，≤3 房，内部无血流',
    'Dermoid cyst: hyperechoic component with shadowing / hyperechoic lines and dots / floating spheres, ≤3 locules, no internal flow',
  ],
  [
    'endo',
    '内异囊肿：均匀低回声（磨玻璃样），可有壁点状强回声，≤3 房，内部无血流',
    'Endometrioma: homogeneous low-level (ground-glass) echoes ± punctate wall foci, ≤3 locules, no internal flow',
  ],
];

/**
 * The codes are also the keys of the table that gives the MRI category for solid tissue, so a new
 * pattern needs a row there, or choosing it brings up the request to select an enhancement. The
 * labels are shortened in the same way as the classic benign ones: "DCE low-risk curve: gradual
 * rise, …" is shown as "DCE low-risk curve".
 */
export const ENHANCEMENT_PATTERNS: readonly Choice[] = [
  ['low', 'DCE 低风险曲线：缓慢上升，无肩峰 / 平台', 'DCE low-risk curve: gradual rise, no shoulder or plateau'],
  ['int', 'DCE 中风险曲线：上升斜率 ≤肌层，有平台', 'DCE intermediate-risk curve: slope ≤ myometrium, with a plateau'],
  ['high', 'DCE 高风险曲线：上升斜率 >肌层（陡升）', 'DCE high-risk curve: slope > myometrium (steep)'],
  ['nle', '非 DCE：30–40 s 强化 ≤子宫肌层', 'Non-DCE: enhancement ≤ myometrium at 30–40 s'],
  ['ngt', '非 DCE：30–40 s 强化 >子宫肌层', 'Non-DCE: enhancement > myometrium at 30–40 s'],
];

/**
 * The order here is the order of the questions, so each question comes after those its condition
 * refers to. Some conditions go two levels deep: shadowing needs a solid lesion with a smooth
 * contour, and the enhancement pattern needs solid tissue that is not dark. The scorers follow the
 * same branches, and an answer they require must be one that the form asks for in that case. A new
 * lesion type therefore needs its detail questions here, a case in the scorer, and phrases and a
 * feature list in the report text.
 */
export const oradsInputs = form(
  choose(
    'mod',
    ['检查方式', 'Modality'],
    [
      ['us', '超声（经阴道 / 经腹）', 'Ultrasound (transvaginal / transabdominal)'],
      ['mri', 'MRI（T2、DWI、增强）', 'MRI (T2, DWI, contrast)'],
    ],
  ),
  choose(
    'side',
    ['部位', 'Side'],
    [
      ['r', '右侧附件', 'Right adnexa'],
      ['l', '左侧附件', 'Left adnexa'],
      ['b', '双侧附件', 'Both adnexa'],
    ],
    { optional: true, ...EITHER },
  ),
  choose(
    'meno',
    ['绝经状态', 'Menopausal status'],
    [
      ['pre', '绝经前', 'Premenopausal'],
      ['early', '绝经后 <5 年（年龄不明时 50–54 岁）', 'Postmenopausal <5 years (if unknown, age 50–54)'],
      ['late', '绝经后 ≥5 年（年龄不明时 ≥55 岁）', 'Postmenopausal ≥5 years (if unknown, age ≥55)'],
    ],
    ULTRASOUND,
  ),
  measure('size', ['病灶最大径', 'Largest lesion diameter'], {
    unit: 'cm',
    unitCheck: 'largeMass',
    ph: ['如 4.5（mm ÷ 10）', 'e.g. 4.5 (mm ÷ 10)'],
    optional: true,
    ...EITHER,
  }),
  choose(
    'ut',
    ['超声病灶类型', 'Lesion type on ultrasound'],
    [
      ['normal', '无病灶 / 生理性（卵泡 ≤3 cm、黄体）', 'No lesion / physiologic (follicle ≤3 cm, corpus luteum)'],
      [
        'typical',
        '典型良性卵巢病变（出血性囊肿 / 皮样囊肿 / 内异囊肿）',
        'Classic benign ovarian lesion (hemorrhagic cyst / dermoid / endometrioma)',
      ],
      [
        'extra',
        '典型良性卵巢外病变（卵巢旁囊肿 / 腹膜包涵囊肿 / 输卵管积水）',
        'Classic benign extraovarian lesion (paraovarian cyst / peritoneal inclusion cyst / hydrosalpinx)',
      ],
      ['uni', '单房囊肿，无实性成分', 'Unilocular cyst, no solid component'],
      ['bi', '双房囊肿（1 个完整分隔），无实性成分', 'Bilocular cyst (1 complete septation), no solid component'],
      ['multi', '多房囊肿（≥3 房），无实性成分', 'Multilocular cyst (≥3 locules), no solid component'],
      ['uni_s', '单房囊肿伴实性成分（隆起 ≥3 mm）', 'Unilocular cyst with solid component (protruding ≥3 mm)'],
      ['bm_s', '双房 / 多房囊肿伴实性成分', 'Bi- or multilocular cyst with solid component'],
      ['solid', '实性病灶（实性 ≥80%）', 'Solid lesion (≥80% solid)'],
      INCOMPLETE,
    ],
    ULTRASOUND,
  ),
  choose('typ', ['典型良性病变类型', 'Classic benign lesion'], CLASSIC_BENIGN, onUltrasound('typical')),
  choose(
    'ext',
    ['卵巢外病变类型', 'Extraovarian lesion'],
    [
      ['para', '卵巢旁单纯囊肿（与卵巢分开）', 'Simple paraovarian cyst (separate from the ovary)'],
      [
        'pic',
        '腹膜包涵囊肿（沿盆壁塑形，卵巢在边缘或其内）',
        'Peritoneal inclusion cyst (follows the pelvic wall, ovary at its edge or within)',
      ],
      [
        'hs',
        '输卵管积水（无回声管状结构 ± 不完全分隔 / 皱襞）',
        'Hydrosalpinx (anechoic tubular structure ± incomplete septations / folds)',
      ],
    ],
    onUltrasound('extra'),
  ),
  choose(
    'ucon',
    ['单房囊肿内容物', 'Content of the unilocular cyst'],
    [
      ['simple', '单纯：无回声、壁薄光滑', 'Simple: anechoic, thin smooth wall'],
      ['nonsimple', '非单纯：内部回声和 / 或不完全分隔', 'Non-simple: internal echoes and / or incomplete septations'],
    ],
    onUltrasound('uni'),
  ),
  choose(
    'wall',
    ['内壁 / 分隔', 'Inner wall / septations'],
    [
      ['smooth', '光滑', 'Smooth'],
      ['irr', '不规则（隆起 <3 mm）', 'Irregular (protruding <3 mm)'],
    ],
    onUltrasound('uni', 'bi', 'multi'),
  ),
  choose(
    'pp',
    ['单房囊肿的实性成分', 'Solid component of the unilocular cyst'],
    [
      ['p13', '1–3 个乳头状突起', '1–3 papillary projections'],
      ['p4', '≥4 个乳头状突起', '≥4 papillary projections'],
      ['np', '非乳头状实性成分', 'Non-papillary solid component'],
    ],
    onUltrasound('uni_s'),
  ),
  choose(
    'contour',
    ['实性病灶外形', 'Outer contour of the solid lesion'],
    [
      ['smooth', '光滑', 'Smooth'],
      ['irr', '不规则（含分叶）', 'Irregular (lobulated included)'],
    ],
    onUltrasound('solid'),
  ),
  choose(
    'shadow',
    ['后方声影（宽大 / 弥漫，非边缘折射伪影）', 'Acoustic shadowing (broad / diffuse, no edge refraction)'],
    ABSENT_OR_PRESENT,
    { when: { ut: ['solid'], contour: ['smooth'] } },
  ),
  choose(
    'cs',
    ['彩色多普勒评分 CS', 'Color score (CS)'],
    [
      ['1', 'CS 1 — 无血流', 'CS 1 — no flow'],
      ['2', 'CS 2 — 少量血流', 'CS 2 — minimal flow'],
      ['3', 'CS 3 — 中等血流', 'CS 3 — moderate flow'],
      ['4', 'CS 4 — 丰富血流', 'CS 4 — very strong flow'],
    ],
    onUltrasound('multi', 'bm_s', 'solid'),
  ),
  choose(
    'asc',
    ['腹水（非生理性少量积液）和 / 或腹膜结节', 'Ascites (more than physiologic fluid) and / or peritoneal nodules'],
    ABSENT_OR_PRESENT,
    ULTRASOUND,
  ),
  choose(
    'mt',
    ['MRI 病灶类型', 'Lesion type on MRI'],
    [
      [
        'normal',
        '无病灶 / 生理性（绝经前卵泡、黄体、出血性囊肿 ≤3 cm）',
        'No lesion / physiologic (premenopausal follicle, corpus luteum or hemorrhagic cyst ≤3 cm)',
      ],
      ['uni', '单房囊肿，无强化实性组织', 'Unilocular cyst, no enhancing solid tissue'],
      [
        'multi',
        '多房囊肿，壁及分隔光滑，无强化实性组织',
        'Multilocular cyst, smooth wall and septations, no enhancing solid tissue',
      ],
      ['lipid', '含脂病灶（T1 高信号、脂肪抑制后降低）', 'Lesion with lipid (T1 bright, darker with fat suppression)'],
      [
        'solid',
        '含强化实性组织（乳头状突起 / 壁结节 / 不规则分隔或壁 / 实性部分）',
        'Enhancing solid tissue (papillary projection / mural nodule / irregular septation or wall / solid portion)',
      ],
      ['tube', '扩张输卵管，无强化实性组织', 'Dilated fallopian tube, no enhancing solid tissue'],
      ['para', '卵巢旁囊肿（任何液体，壁薄光滑）', 'Paraovarian cyst (any fluid, thin smooth wall)'],
      INCOMPLETE,
    ],
    MRI,
  ),
  choose(
    'mfluid',
    ['液体信号', 'Fluid signal'],
    [
      ['simple', '单纯液体（T1 低、T2 高）', 'Simple (T1 dark, T2 bright)'],
      ['endo', '内异样液体（T1 高、T2 阴影）', 'Endometriotic (T1 bright, T2 shading)'],
      ['other', '蛋白性 / 出血性 / 黏液性', 'Proteinaceous / hemorrhagic / mucinous'],
    ],
    onMri('uni', 'tube'),
  ),
  choose(
    'mwall',
    ['囊壁强化', 'Wall enhancement'],
    [
      ['none', '无壁强化', 'None'],
      ['smooth', '壁光滑强化', 'Smooth'],
    ],
    onMri('uni'),
  ),
  choose(
    'mendo',
    [
      '多房病灶为多发 / 多房内异囊肿表现（T1 高、T2 阴影）',
      'The locules look like multiple / multilocular endometriomas (T1 bright, T2 shading)',
    ],
    NO_OR_YES,
    onMri('multi'),
  ),
  choose(
    'mtube',
    ['输卵管壁 / 皱襞', 'Tubal wall / folds'],
    [
      ['thin', '薄、光滑', 'Thin and smooth'],
      ['thick', '增厚但光滑', 'Thick but smooth'],
    ],
    onMri('tube'),
  ),
  choose(
    'mlipid',
    ['含脂病灶内强化实性组织', 'Enhancing solid tissue in the lesion with lipid'],
    [
      ['none', '无，或仅 Rokitansky 结节轻度强化', 'None, or only mild enhancement of a Rokitansky nodule'],
      ['large', '大量强化实性组织', 'A large volume'],
    ],
    onMri('lipid'),
  ),
  choose(
    'mdark',
    ['实性组织 T2 与高 b 值 DWI 均匀低信号', 'Solid tissue homogeneously dark on T2 and high-b DWI'],
    [
      ['no', '否', 'No'],
      ['yes', '是（T2 暗 / DWI 暗）', 'Yes (dark T2 / dark DWI)'],
    ],
    onMri('solid'),
  ),
  choose(
    'mdce',
    ['实性组织强化（与子宫外肌层比较）', 'Enhancement of the solid tissue (against the outer myometrium)'],
    ENHANCEMENT_PATTERNS,
    { when: { mt: ['solid'], mdark: ['no'] } },
  ),
  choose(
    'mperit',
    [
      '腹膜 / 肠系膜 / 网膜结节或不规则增厚（± 腹水）',
      'Peritoneal / mesenteric / omental nodules or irregular thickening (± ascites)',
    ],
    ABSENT_OR_PRESENT,
    MRI,
  ),
);

/**
 * The questions kept for the MRI-only form; modality, menopausal status and the ultrasound details
 * are left out. A new MRI question must be added here as well, or it appears only in the combined
 * form. The order of this list has no effect, because filtering keeps the order of the full form.
 */
const MRI_KEYS = ['side', 'size', 'mt', 'mfluid', 'mwall', 'mendo', 'mtube', 'mlipid', 'mdark', 'mdce', 'mperit'];

/** Returns the form of the MRI tool. It doesn't ask whether the study was an ultrasound or an MRI. */
export function oradsMriInputs(t: TextPicker): ToolInput[] {
  // A condition on the modality could not be met in a form that doesn't ask for it, so it is
  // dropped and the question becomes unconditional. Other conditions stay: 'mt' is asked at once,
  // while 'mwall' still waits for 'uni'. The rest pattern makes new objects, so the inputs of the
  // full form are not changed.
  return oradsInputs(t)
    .filter(({ key }) => MRI_KEYS.includes(key))
    .map(({ when, ...input }) => (!when || 'mod' in when ? input : { ...input, when }));
}
