/** For each specialty, the old and the new keys of its fields. An old key meant different things in different forms. */
const RENAMED_BY_PACK: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  emergency: { airway: 'o2mode' },
  anesth: { airway: 'airwayExam', anti: 'lastDoses', op: 'plannedSurgery', plan: 'anaesthesia' },
  ent: { airway: 'airwayState' },
  cardio: { anti: 'antithrombotic', flag_alcohol: 'flag_alcoholism' },
  neuro: { anti: 'antithrombotic', swallow: 'swallowTest' },
  vascsurg: { anti: 'antithrombotic', pulse: 'footPulse' },
  resp: { ct: 'chestImage' },
  neurosurg: { ct: 'headImage', flag_anticoag: 'flag_antithrombotics' },
  geri: { swallow: 'swallowing', meds: 'drugCount', flag_dementia: 'flag_demented' },
  rehab: { swallow: 'swallowing', plan: 'training' },
  gi: { rx: 'gutDrugs', flag_alcohol: 'flag_drinks' },
  radonc: { rx: 'radiation' },
  tcm: { rx: 'herbs', pulse: 'pulseQuality' },
  rheum: { drug: 'immunosuppression' },
  derm: { drug: 'suspectedDrug' },
  pharm: { drug: 'watchedDrugs' },
  psych: { meds: 'psychiatricDrugs' },
  ophth: { op: 'eyeSurgery' },
  dental: { plan: 'dentalTreatment' },
  ortho: { flag_dementia: 'flag_cognition', flag_anticoag: 'flag_preopAnticoagulant' },
};

/** Old and new keys of form fields in all specialties. If `RENAMED_BY_PACK` has another new key, that key is used. */
const RENAMED_ELSEWHERE: Readonly<Record<string, string>> = {
  flag_anticoag: 'flag_anticoagulated',
  ventilation: 'o2mode',
};

const RENAMED_KEYS = new Set([RENAMED_ELSEWHERE, ...Object.values(RENAMED_BY_PACK)].flatMap(Object.keys));

/** True if only earlier versions of the app store values under this key. */
export const isOldFieldKey = (key: string): boolean => RENAMED_KEYS.has(key);

/** Returns the new key of a stored value if its field in the specialty's form was renamed, or else the same key. */
export const migrateFieldKey = (packId: string, key: string): string =>
  RENAMED_BY_PACK[packId]?.[key] ?? RENAMED_ELSEWHERE[key] ?? key;
