/*
 * Turns the answers of the adnexal lesion form into one line of findings, in the language that the
 * text picker chooses. The lesion type first selects a list of features, in report order. Each
 * feature is then mapped to a pair of texts, through the phrase table or, for color score and
 * size, through text built from the value. Features without an answer or without a phrase drop
 * out, and the rest are joined with commas. The keys and codes of the table must stay equal to
 * those of the form, because an unmatched code simply leaves its phrase out of the report.
 */
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { lookUp } from '#/tools/kit/read';
import { shortestText } from '#/tools/kit/round';
import type { ToolValues } from '#/tools/types';
import { sizeInCm } from './score';

/** The words of the report for each answer, by input key. */
const PHRASES = {
  ut: {
    normal: [
      '双侧卵巢未见明确病灶（或仅见生理性卵泡 / 黄体）',
      'no definite lesion in either ovary (or only a physiologic follicle / corpus luteum)',
    ],
    uni: ['一单房囊性病灶', 'a unilocular cystic lesion'],
    bi: ['一双房囊性病灶', 'a bilocular cystic lesion'],
    multi: ['一多房囊性病灶', 'a multilocular cystic lesion'],
    uni_s: ['一单房囊性病灶伴实性成分', 'a unilocular cystic lesion with a solid component'],
    bm_s: ['一多房囊实性病灶', 'a multilocular cystic and solid lesion'],
    solid: ['一实性病灶', 'a solid lesion'],
    incomplete: [
      '附件区显示不满意，病灶特征无法准确评估',
      'the adnexa are poorly seen, and the lesion cannot be characterized accurately',
    ],
  },
  typ: {
    hem: [
      '一单房囊性病灶，内见网状 / 蕾丝样回声，内部未见血流，符合出血性囊肿',
      'a unilocular cystic lesion with reticular / lace-like echoes and no internal flow, consistent with a hemorrhagic cyst',
    ],
    der: [
      '一囊性病灶，内见强回声成分伴声影，内部未见血流，符合皮样囊肿',
      'a cystic lesion with a shadowing hyperechoic component and no internal flow, consistent with a dermoid cyst',
    ],
    endo: [
      '一囊性病灶，内见均匀低回声（磨玻璃样），内部未见血流，符合内异囊肿',
      'a cystic lesion with homogeneous low-level (ground-glass) echoes and no internal flow, consistent with an endometrioma',
    ],
  },
  ext: {
    para: ['卵巢旁单纯囊肿，与卵巢分界清', 'a simple paraovarian cyst, clearly separate from the ovary'],
    pic: [
      '沿盆壁塑形的囊性病灶，符合腹膜包涵囊肿',
      'a cystic lesion that follows the pelvic wall, consistent with a peritoneal inclusion cyst',
    ],
    hs: ['无回声管状结构，符合输卵管积水', 'an anechoic tubular structure, consistent with a hydrosalpinx'],
  },
  ucon: {
    simple: ['囊内透声好', 'anechoic content'],
    nonsimple: ['囊内可见细弱回声和 / 或不完全分隔', 'low-level echoes and / or incomplete septations'],
  },
  wall: {
    irr: ['内壁 / 分隔不规则（隆起 <3 mm）', 'irregular inner wall / septations (protruding <3 mm)'],
    smooth: ['内壁及分隔光滑', 'smooth inner wall and septations'],
  },
  pp: {
    p13: ['可见 1–3 个乳头状突起', '1–3 papillary projections'],
    p4: ['可见 ≥4 个乳头状突起', '≥4 papillary projections'],
    np: ['可见非乳头状实性成分', 'a non-papillary solid component'],
  },
  contour: { irr: ['外形不规则', 'irregular contour'], smooth: ['外形光滑', 'smooth contour'] },
  shadow: { yes: ['后方伴声影', 'with acoustic shadowing'], no: ['后方无声影', 'without acoustic shadowing'] },
  asc: { yes: ['盆腹腔见腹水和 / 或腹膜结节', 'ascites and / or peritoneal nodules'] },
  mt: {
    normal: [
      '双侧卵巢未见明确病灶（或仅见生理性囊肿）',
      'no definite lesion in either ovary (or only a physiologic cyst)',
    ],
    uni: ['一单房囊性病灶', 'a unilocular cystic lesion'],
    multi: ['一多房囊性病灶，壁及分隔光滑', 'a multilocular cystic lesion with smooth wall and septations'],
    lipid: [
      '一含脂病灶（T1 高信号，脂肪抑制后信号减低）',
      'a lesion with lipid (T1 bright, darker with fat suppression)',
    ],
    solid: ['一含强化实性组织的病灶', 'a lesion with enhancing solid tissue'],
    tube: ['输卵管扩张', 'a dilated fallopian tube'],
    para: ['卵巢旁囊肿，壁薄光滑', 'a paraovarian cyst with a thin smooth wall'],
    incomplete: [
      '检查技术受限，病灶无法充分评估',
      'the study is technically limited, and the lesion cannot be evaluated adequately',
    ],
  },
  mfluid: {
    simple: ['内为单纯液体信号', 'simple fluid'],
    endo: ['内为内异样液体（T1 高、T2 阴影）', 'endometriotic fluid (T1 bright, T2 shading)'],
    other: ['内为蛋白性 / 出血性 / 黏液性液体信号', 'proteinaceous / hemorrhagic / mucinous fluid'],
  },
  mwall: { none: ['囊壁无强化', 'no wall enhancement'], smooth: ['囊壁光滑强化', 'smooth enhancing wall'] },
  mtube: {
    thick: ['管壁 / 皱襞增厚但光滑', 'thick but smooth wall / folds'],
    thin: ['管壁 / 皱襞薄', 'thin wall / folds'],
  },
  mendo: { yes: ['各房呈内异样信号', 'endometriotic signal in every locule'] },
  mlipid: {
    large: ['内见大量强化实性组织', 'a large volume of enhancing solid tissue'],
    none: ['未见强化实性组织', 'no enhancing solid tissue'],
  },
  mdark: { yes: ['实性组织 T2 及 DWI 均呈均匀低信号', 'the solid tissue homogeneously dark on T2 and DWI'] },
  mdce: {
    low: ['DCE 呈低风险时间-信号曲线', 'a low-risk time-intensity curve on DCE'],
    int: ['DCE 呈中风险时间-信号曲线', 'an intermediate-risk time-intensity curve on DCE'],
    high: ['DCE 呈高风险时间-信号曲线', 'a high-risk time-intensity curve on DCE'],
    nle: ['30–40 s 强化程度不高于子宫肌层', 'enhancing no more than the myometrium at 30–40 s'],
    ngt: ['30–40 s 强化程度高于子宫肌层', 'enhancing more than the myometrium at 30–40 s'],
  },
  mperit: {
    yes: [
      '见腹膜 / 肠系膜 / 网膜结节或不规则增厚',
      'peritoneal / mesenteric / omental nodules or irregular thickening',
    ],
  },
} satisfies Record<string, Record<string, TextPair>>;

/**
 * Color score and size stand apart from the phrase table because their text contains the entered
 * value. The keys come from the table itself, so a new group of phrases can be listed as a feature
 * at once.
 */
type Feature = keyof typeof PHRASES | 'cs' | 'size';

/** Returns the features that the report mentions for this type of lesion, in the order of the report. */
function reportedFeatures(v: ToolValues, isUltrasound: boolean): Feature[] {
  // Built on each call because the solid entry depends on the contour. With a smooth contour the
  // report names contour, shadowing and color score; otherwise it omits shadowing, which the form
  // asks about only for smooth lesions. A shadowing answer left over from an earlier choice
  // therefore stays out of the text.
  const featuresByUltrasoundLesion: Record<string, Feature[]> = {
    typical: ['typ'],
    extra: ['ext'],
    uni: ['ucon', 'wall'],
    bi: ['wall'],
    multi: ['wall', 'cs'],
    uni_s: ['pp'],
    bm_s: ['cs'],
    solid: v.contour === 'smooth' ? ['contour', 'shadow', 'cs'] : ['contour', 'cs'],
  };
  // A solid lesion gets either the dark-signal phrase or the enhancement phrase, since enhancement
  // is only asked when the tissue is not dark.
  const featuresByMriLesion: Record<string, Feature[]> = {
    uni: ['mfluid', 'mwall'],
    tube: ['mfluid', 'mtube'],
    multi: ['mendo'],
    lipid: ['mlipid'],
    solid: [v.mdark === 'yes' ? 'mdark' : 'mdce'],
  };
  // Types without a list of their own, such as 'normal' or 'incomplete', add nothing in the middle
  // and keep only the type, the size and the ascites or peritoneal finding.
  return isUltrasound
    ? ['ut', ...(lookUp(featuresByUltrasoundLesion, v.ut) ?? []), 'size', 'asc']
    : ['mt', ...(lookUp(featuresByMriLesion, v.mt) ?? []), 'size', 'mperit'];
}

function phraseOf(feature: Feature, v: ToolValues): TextPair | undefined {
  // The score goes into the text as entered: '3' gives "color score 3".
  if (feature === 'cs') return v.cs ? [`CDFI 彩色评分 ${v.cs} 分`, `color score ${v.cs}`] : undefined;
  // Ascites, 'mendo' and 'mperit' have a phrase for 'yes' only, so a negative answer is not
  // mentioned. Shadowing has both, so its absence is reported.
  if (feature !== 'size') return lookUp<TextPair>(PHRASES[feature], v[feature]);
  const size = sizeInCm(v);
  // Without a lesion there is nothing to measure, so a size entered next to 'normal' is left out.
  // Both lesion types are checked because this function isn't told the modality.
  if (size === undefined || v.ut === 'normal' || v.mt === 'normal') return undefined;
  return [`最大径约 ${shortestText(size)} cm`, `largest diameter about ${shortestText(size)} cm`];
}

/** Writes the findings for the report. */
export function describe(v: ToolValues, t: TextPicker, isUltrasound: boolean): string {
  // A missing phrase becomes an empty string, which the filter removes before joining, so no stray
  // commas appear. A smooth simple unilocular cyst of 4.5 cm without ascites gives "a unilocular
  // cystic lesion, anechoic content, smooth inner wall and septations, largest diameter about 4.5
  // cm".
  return reportedFeatures(v, isUltrasound)
    .map(feature => t(phraseOf(feature, v) ?? ''))
    .filter(Boolean)
    .join(t('，', ', '));
}
