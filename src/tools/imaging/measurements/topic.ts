/*
 * Prepares the data of the reference page on bone and joint measurements. `mskTopic` goes through
 * the body regions in order, picks the specs of each and translates their texts, and `tableRows`
 * derives the reference ranges from the same bands that grade the typed values. The page and the
 * calculators therefore can't disagree on a limit, unless a spec brings its own table.
 */
import { type TextPicker, textPicker } from '#/tools/imaging/bilingual';
import { readBand } from './engine';
import { MSK_SPECS } from './mskToolDefs';
import type { MskGroupKey, MskLevel, MskToolSpec } from './types';

type MskGroup = { key: MskGroupKey; zh: string; en: string };

/**
 * The order here is the order on the page. A spec appears only if its group is listed, and a
 * region without related tools gets an empty list.
 */
export const MSK_GROUPS: readonly MskGroup[] = [
  { key: 'spine', zh: '脊柱', en: 'Spine' },
  { key: 'ccj', zh: '颅颈交界', en: 'Craniocervical junction' },
  { key: 'shoulder', zh: '肩关节', en: 'Shoulder' },
  { key: 'hip', zh: '髋关节（成人）', en: 'Hip (adult)' },
  { key: 'peds', zh: '儿童髋关节', en: 'Pediatric hip' },
  { key: 'knee', zh: '膝关节与下肢力线', en: 'Knee and lower-limb alignment' },
  { key: 'foot', zh: '足踝', en: 'Foot and ankle' },
  { key: 'wrist', zh: '腕关节', en: 'Wrist' },
  { key: 'bone', zh: '骨密度', en: 'Bone density' },
];

/** For each body region, the keys of the scores and rules that the app suggests below the region's measurements. */
const MSK_RELATED: Partial<Record<MskGroupKey, readonly string[]>> = {
  spine: ['spine_grading', 'schizas_lss', 'tlics', 'slics', 'sins', 'nexus_cspine', 'canadian_cspine'],
  ccj: ['canadian_cspine', 'pecarn_cspine'],
  hip: ['pelvic_fracture'],
  peds: ['kocher'],
  knee: ['ottawa_knee', 'pittsburgh_knee'],
  foot: ['ottawa_ankle'],
  bone: ['osteoporosis'],
};

/**
 * `level` is missing in rows that come from a spec's own table.
 */
export type MskRefRow = { item: string; range: string; meaning: string; level?: MskLevel };

export type MskTopicTool = Record<'key' | 'icon' | 'name' | 'short' | 'desc' | 'method', string> & {
  rows: MskRefRow[];
};

export type MskTopicGroup = { key: string; title: string; related: readonly string[]; tools: MskTopicTool[] };

export function tableRows({ table, items }: MskToolSpec, t: TextPicker): MskRefRow[] {
  // An own table replaces the rows of all items; the two are never mixed.
  if (table)
    return table.map(([item, zhRange, enRange, zh, en]) => ({ item, range: t(zhRange, enRange), meaning: t(zh, en) }));
  return items.flatMap(({ label, bands }) =>
    bands.flatMap(band => {
      // The same split as in the calculator: "≥90%：脱位" fills the range and the meaning of one row.
      const { range, meaning, level, isTypingHint } = readBand(band, t);
      // A band that only warns of a typing error isn't a reference value, so it gives no row.
      return isTypingHint ? [] : { item: t(label), range, meaning, level };
    }),
  );
}

/** The measurement tools by body region, with their reference ranges. */
export function mskTopic(lang = 'zh'): MskTopicGroup[] {
  const t = textPicker(lang);
  return MSK_GROUPS.map(({ key, zh, en }) => ({
    key,
    title: t(zh, en),
    related: MSK_RELATED[key] ?? [],
    tools: MSK_SPECS.filter(spec => spec.group === key).map(spec => ({
      key: spec.key,
      icon: spec.icon,
      name: t(spec.name),
      short: t(spec.short),
      desc: t(spec.desc),
      method: t(spec.method),
      rows: tableRows(spec, t),
    })),
  }));
}
