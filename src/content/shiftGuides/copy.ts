/**
 * Holds the titles, descriptions and item names of the duty checklists in six languages and
 * exports them as a map of maps. At load time each `[title, blurb]` pair in `LANGUAGES` becomes an
 * object of this type, joined with the `labels` of its language. The `labels` object is not
 * copied, so the four checklists of one language share the same one, and it names items of all
 * checklists, not just those of its own. Names that need no translation come from `SCORES`, which
 * is spread into every language. A lookup goes by language first, then by checklist id, and gives
 * undefined when either is unknown.
 */
export type ShiftGuideCopy = { title: string; blurb: string; labels: Readonly<Record<string, string>> };

/**
 * The shape in which one language is written down, before it is turned into `ShiftGuideCopy`
 * objects. The pair in `guides` is read by position, so swapping its two texts still compiles but
 * shows the description as the title. Keys are plain strings in both records, so the compiler does
 * not notice when one language lacks a checklist or a label that the others have. Keeping the key
 * sets equal is up to whoever edits them. A label key is made of the kind, a colon and the item's
 * own key, as in "scene:pe" or "pathway:aki", which keeps items of different kinds with the same
 * key apart.
 */
type LanguageCopy = {
  /** Titles and short descriptions of the checklists for duties such as a night shift, by the checklist's id. */
  guides: Readonly<Record<string, readonly [title: string, blurb: string]>>;
  /**
   * Names of the calculators and other content in the checklists, by kind and key, such as "tool:nihss". All checklists
   * use the same names.
   */
  labels: Readonly<Record<string, string>>;
};

/** Names that are the same in every language. */
const SCORES = {
  'tool:nihss': 'NIHSS',
  'tool:qsofa': 'qSOFA',
  'tool:gcs': 'GCS',
  'tool:wells_pe': 'Wells PE',
  'tool:egfr': 'eGFR',
  'tool:news2': 'NEWS2',
  'tool:mews': 'MEWS',
  'tool:aki_kdigo': 'AKI · KDIGO',
  'tool:curb65': 'CURB-65',
  'tool:sofa': 'SOFA',
  'tool:abcd2': 'ABCD²',
  'tool:timi': 'TIMI',
  'tool:timi_stemi': 'TIMI · STEMI',
  'tool:grace': 'GRACE',
  'tool:killip': 'Killip',
};

/**
 * A new checklist needs an entry under `guides` in all six languages, and a new item needs a label
 * in all six, or a single line in `SCORES` if its name is the same everywhere. `SCORES` is spread
 * first, so a language can override a shared name by listing the same key after it. Each language
 * has 26 labels: 15 from `SCORES` and 11 of its own. For example, "fr" and then "zuzhong" gives
 * the title "Filière AVC", its description and the 26 French labels. The ids stay the same across
 * languages, since only the texts are translated. The maps built below keep the order written
 * here.
 */
const LANGUAGES: Readonly<Record<string, LanguageCopy>> = {
  zh: {
    guides: {
      yeban: ['急诊夜班', '夜班急诊常用：卒中、胸痛、肺栓塞、脓毒症与昏迷评估。'],
      chafang: ['晨间查房', '查房常用：肾功能、早期预警、AKI 分期与肺炎严重度。'],
      zuzhong: ['卒中绿色通道', '绿色通道：筛查→NIHSS→溶栓决策与再灌注路径。'],
      xiongtong: ['胸痛中心', '胸痛中心：HEART/TIMI/GRACE、Killip 与 STEMI/NSTE-ACS 路径、抗栓。'],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART 胸痛',
      'tool:stroke_thrombolysis': '静脉溶栓决策',
      'tool:acs_antithrombotic': 'ACS 抗栓',
      'scene:pe': '肺栓塞场景',
      'scene:sepsis': '脓毒症场景',
      'scene:chest_pain': '急诊胸痛',
      'scene:stroke_code': '卒中绿色通道',
      'pathway:aki': 'AKI 路径',
      'pathway:stroke': '卒中再灌注路径',
      'pathway:stemi': 'STEMI 路径',
      'pathway:nste_acs': 'NSTE-ACS 路径',
    },
  },
  en: {
    guides: {
      yeban: ['ED night shift', 'For the night in the ED: stroke, chest pain, pulmonary embolism, sepsis and coma.'],
      chafang: [
        'Morning rounds',
        'For the ward round: kidney function, early warning, AKI staging and pneumonia severity.',
      ],
      zuzhong: ['Stroke code', 'Stroke code: screening → NIHSS → thrombolysis decision and reperfusion pathway.'],
      xiongtong: [
        'Chest pain centre',
        'Chest pain centre: HEART/TIMI/GRACE, Killip, the STEMI/NSTE-ACS pathways and antithrombotics.',
      ],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART chest pain',
      'tool:stroke_thrombolysis': 'IV thrombolysis decision',
      'tool:acs_antithrombotic': 'ACS antithrombotics',
      'scene:pe': 'Pulmonary embolism scene',
      'scene:sepsis': 'Sepsis scene',
      'scene:chest_pain': 'Chest pain in the ED',
      'scene:stroke_code': 'Stroke code',
      'pathway:aki': 'AKI pathway',
      'pathway:stroke': 'Stroke reperfusion pathway',
      'pathway:stemi': 'STEMI pathway',
      'pathway:nste_acs': 'NSTE-ACS pathway',
    },
  },
  es: {
    guides: {
      yeban: [
        'Guardia nocturna de urgencias',
        'Para la noche en urgencias: ictus, dolor torácico, embolia pulmonar, sepsis y coma.',
      ],
      chafang: [
        'Pase de visita matutino',
        'Para el pase de visita: función renal, alerta precoz, estadio de LRA y gravedad de la neumonía.',
      ],
      zuzhong: ['Código ictus', 'Código ictus: cribado → NIHSS → decisión de trombólisis y ruta de reperfusión.'],
      xiongtong: [
        'Unidad de dolor torácico',
        'Dolor torácico: HEART/TIMI/GRACE, Killip, rutas de IAMCEST/SCASEST y antitrombóticos.',
      ],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART dolor torácico',
      'tool:stroke_thrombolysis': 'Decisión de trombólisis i.v.',
      'tool:acs_antithrombotic': 'Antitrombóticos en el SCA',
      'scene:pe': 'Escenario de embolia pulmonar',
      'scene:sepsis': 'Escenario de sepsis',
      'scene:chest_pain': 'Dolor torácico en urgencias',
      'scene:stroke_code': 'Código ictus',
      'pathway:aki': 'Ruta de LRA',
      'pathway:stroke': 'Ruta de reperfusión del ictus',
      'pathway:stemi': 'Ruta de IAMCEST',
      'pathway:nste_acs': 'Ruta de SCASEST',
    },
  },
  fr: {
    guides: {
      yeban: [
        'Garde de nuit aux urgences',
        'Pour la nuit aux urgences : AVC, douleur thoracique, embolie pulmonaire, sepsis et coma.',
      ],
      chafang: [
        'Visite du matin',
        'Pour la visite : fonction rénale, alerte précoce, stade d’IRA et gravité de la pneumopathie.',
      ],
      zuzhong: ['Filière AVC', 'Filière AVC : dépistage → NIHSS → décision de thrombolyse et parcours de reperfusion.'],
      xiongtong: [
        'Centre de douleur thoracique',
        'Douleur thoracique : HEART/TIMI/GRACE, Killip, parcours ST+/ST− et antithrombotiques.',
      ],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART douleur thoracique',
      'tool:stroke_thrombolysis': 'Décision de thrombolyse i.v.',
      'tool:acs_antithrombotic': 'Antithrombotiques du SCA',
      'scene:pe': 'Scénario embolie pulmonaire',
      'scene:sepsis': 'Scénario sepsis',
      'scene:chest_pain': 'Douleur thoracique aux urgences',
      'scene:stroke_code': 'Filière AVC',
      'pathway:aki': 'Parcours IRA',
      'pathway:stroke': 'Parcours de reperfusion de l’AVC',
      'pathway:stemi': 'Parcours SCA ST+',
      'pathway:nste_acs': 'Parcours SCA ST−',
    },
  },
  ja: {
    guides: {
      yeban: ['救急夜勤', '夜間救急で使う：脳卒中、胸痛、肺塞栓、敗血症、意識障害の評価。'],
      chafang: ['朝の回診', '回診で使う：腎機能、早期警告スコア、AKI 病期、肺炎重症度。'],
      zuzhong: ['脳卒中ホットライン', '脳卒中対応：スクリーニング→NIHSS→血栓溶解の判断と再灌流パスウェイ。'],
      xiongtong: ['胸痛センター', '胸痛対応：HEART/TIMI/GRACE、Killip、STEMI/NSTE-ACS パスウェイ、抗血栓療法。'],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART 胸痛',
      'tool:stroke_thrombolysis': '静注血栓溶解の判断',
      'tool:acs_antithrombotic': 'ACS 抗血栓療法',
      'scene:pe': '肺塞栓シーン',
      'scene:sepsis': '敗血症シーン',
      'scene:chest_pain': '救急の胸痛',
      'scene:stroke_code': '脳卒中ホットライン',
      'pathway:aki': 'AKI パスウェイ',
      'pathway:stroke': '脳卒中再灌流パスウェイ',
      'pathway:stemi': 'STEMI パスウェイ',
      'pathway:nste_acs': 'NSTE-ACS パスウェイ',
    },
  },
  ko: {
    guides: {
      yeban: ['응급실 야간 근무', '야간 응급실용: 뇌졸중, 흉통, 폐색전증, 패혈증, 혼수 평가.'],
      chafang: ['아침 회진', '회진용: 신기능, 조기 경보, AKI 병기, 폐렴 중증도.'],
      zuzhong: ['뇌졸중 신속 경로', '뇌졸중 신속 경로: 선별→NIHSS→혈전용해 결정과 재관류 경로.'],
      xiongtong: ['흉통 센터', '흉통 센터: HEART/TIMI/GRACE, Killip, STEMI/NSTE-ACS 경로, 항혈전 치료.'],
    },
    labels: {
      ...SCORES,
      'tool:heart_score': 'HEART 흉통',
      'tool:stroke_thrombolysis': '정맥 혈전용해 결정',
      'tool:acs_antithrombotic': 'ACS 항혈전 치료',
      'scene:pe': '폐색전증 시나리오',
      'scene:sepsis': '패혈증 시나리오',
      'scene:chest_pain': '응급실 흉통',
      'scene:stroke_code': '뇌졸중 신속 경로',
      'pathway:aki': 'AKI 경로',
      'pathway:stroke': '뇌졸중 재관류 경로',
      'pathway:stemi': 'STEMI 경로',
      'pathway:nste_acs': 'NSTE-ACS 경로',
    },
  },
};

/** The texts of the checklists for duties such as a night shift, by language, then by the checklist's id. */
export const SHIFT_GUIDE_COPY: ReadonlyMap<string, ReadonlyMap<string, ShiftGuideCopy>> = new Map(
  Object.entries(LANGUAGES).map(([lang, { guides, labels }]) => [
    lang,
    new Map(Object.entries(guides).map(([id, [title, blurb]]) => [id, { title, blurb, labels }])),
  ]),
);
