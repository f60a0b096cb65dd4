/** By pack, for stored values: a key that meant something else in each form, and the form's own key today. */
const RENAMED: Readonly<Record<string, Readonly<Record<string, string>>>> = {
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

/** The same for all packs that aren't named above. */
const RENAMED_ELSEWHERE: Readonly<Record<string, string>> = {
  flag_anticoag: 'flag_anticoagulated',
  ventilation: 'o2mode',
};

const RENAMED_KEYS = new Set([RENAMED_ELSEWHERE, ...Object.values(RENAMED)].flatMap(Object.keys));

/** Whether values are stored under this key only by earlier versions. */
export const isOldFieldKey = (key: string): boolean => RENAMED_KEYS.has(key);

/** The present key of a value that was stored from a pack's form. */
export const migrateFieldKey = (packId: string, key: string): string =>
  RENAMED[packId]?.[key] ?? RENAMED_ELSEWHERE[key] ?? key;
