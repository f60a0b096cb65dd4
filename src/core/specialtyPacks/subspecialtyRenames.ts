/*
 * Translates stored subspecialty keys into the present ones, using one rename table per agent. A
 * key is looked up only under its own agent, since the same key can be renamed differently
 * elsewhere. Lists and counts both pass through the translation of a single key, where an empty
 * text means that the subspecialty is gone and the entry must be dropped. Input of the wrong type
 * gives an empty result instead of an error.
 */
import { asRecord } from '#/core/state/json';

/** For each agent, the old keys of its subspecialties and the new ones. Null if a subspecialty no longer exists. */
export const SUB_RENAME: Record<string, Record<string, string | null>> = {
  emergency: {
    resus: 'resus_shock',
    sepsis: 'resus_shock',
    cardio: 'cardioneuro',
    neuro: 'cardioneuro',
    gi: 'medical',
    metabolic: 'medical',
    renal: 'medical',
    obstetric: 'special',
    peds: 'special',
    sedation: 'icu',
  },
  cardio: { acs: 'cad', af: 'arrhythmia' },
  resp: { cap: 'infection', pe: 'pvd' },
  endo: { hyper: 'diabetes', hypo: 'diabetes', t2dm: 'diabetes' },
  obgyn: { hdp: 'obs', pph: 'obs', ectopic: 'gyn', prenatal: 'mfm' },
  peds: { fever: 'infect', dehy: 'gi_nutr', wheeze: 'resp', dose: null },
  neuro: { ais: 'cvd', tia: 'cvd', ich: 'cvd' },
  gi: { biliary: 'pancreas' },
  heme: { plt: 'coag' },
  onc: { irae: 'support', chemo: 'support', fn: 'support', pain: 'support' },
  rheum: { allergy: 'autoinfl' },
  infect: { mdr: 'abx' },
  geri: { falls: 'frail', delirium: 'dementia' },
  gensurg: { eras: 'periop', comp: 'periop' },
  ortho: { infection: 'joint' },
  neurosurg: { ich: 'cvs', sah: 'cvs', icp: 'neurocrit' },
  cts: { postop: 'ecmo' },
  vascsurg: { aaa: 'aorta', cli: 'pad', dvt: 'vte', varicose: 'venous' },
  plastic: { hand: 'flap' },
  anesth: { periop_drug: 'preop', ponv: 'preop' },
  psych: { mdd: 'mood', bipolar: 'mood', suicide: 'mood' },
  ophth: { refractive: 'cataract' },
  ent: { vertigo: 'otology', epistaxis: 'rhino' },
  derm: { rash: 'psoriasis' },
  pathology: { molecular: 'cyto' },
  labmed: { critical: 'qc' },
  radonc: { toxicity: null },
  rehab: { stroke: 'neuro_rehab', cardiac: 'cardiopulm', pulm: 'cardiopulm' },
  pharm: { hepatic: 'renal' },
  family: { referral: 'symptoms', vaccine: 'prevention' },
  pubhealth: { report: 'outbreak', screening: 'chronic_ph' },
  tcm: { herb_safety: 'herb', patent: 'herb' },
  research: {
    basic: 'translational',
    animal: 'translational',
    biostat: 'epi',
    heor: 'rwe',
    biobank: 'omics',
    device: 'drug',
    cellgene: 'drug',
  },
};

/**
 * Looks only at the table's own keys, so an agent id such as "constructor" finds no renames.
 */
const renamesOf = (agentId: string) => (Object.hasOwn(SUB_RENAME, agentId) ? SUB_RENAME[agentId] : undefined);

/** The present key of a subspecialty, or an empty text if it no longer exists. */
export function migrateSub(agentId: string, sub: string): string {
  const renames = renamesOf(agentId);
  // The check for an own key separates two cases: a key that is listed with null gives '', while a
  // key that isn't listed is returned unchanged.
  return renames && Object.hasOwn(renames, sub) ? (renames[sub] ?? '') : sub;
}

export function migrateSubs(agentId: string, list: unknown): string[] {
  if (!Array.isArray(list)) return [];
  // Items that aren't texts become '' too, so the filter below removes them together with the
  // dropped subspecialties.
  const subs = list.map(sub => (typeof sub === 'string' ? migrateSub(agentId, sub) : ''));
  // A Set keeps the order of first appearance, so a merged key takes the place of its earliest old
  // key.
  return [...new Set(subs)].filter(sub => sub !== '');
}

/** Moves each subspecialty's number of questions to its present key. Merged subspecialties' numbers are added up. */
export function migrateCounts(agentId: string, counts: unknown): Record<string, number> {
  // In a Map, a key such as "constructor" starts without a value. A plain object would return an
  // inherited function, and the sum would become a text.
  const totals = new Map<string, number>();
  for (const [key, count] of Object.entries(asRecord(counts))) {
    const sub = migrateSub(agentId, key);
    // A single NaN would turn the whole sum of a merged subspecialty into NaN.
    if (sub !== '' && typeof count === 'number' && Number.isFinite(count)) {
      totals.set(sub, (totals.get(sub) ?? 0) + count);
    }
  }
  return Object.fromEntries(totals);
}

/**
 * Also true for a key that was dropped without a successor, because only the key's presence in the
 * table counts.
 */
export function hasOldSubs(agentId: string, list: unknown): boolean {
  const renames = renamesOf(agentId);
  return (
    renames !== undefined &&
    Array.isArray(list) &&
    list.some(sub => typeof sub === 'string' && Object.hasOwn(renames, sub))
  );
}
