import { number, select } from '#/tools/kit/fields';
import type { ToolInput, ToolOption, ToolValues } from '#/tools/types';
import { toolHasHbInput, toolHasTropScoreInput, toolHasWeightInput } from './formEngine';

/** The browser remembers units and common values for the next form under this key. The phone has no such storage. */
const STORAGE_KEY = 'qv_input_prefs_v1';

export const PREF_FIELD_KEYS: readonly string[] = [
  'scrUnit',
  'weightUnit',
  'hbUnit',
  'ureaUnit',
  'glucUnit',
  'tropAssay',
  'tropUl',
  'uln',
  'age',
  'weeks',
  'weight',
  'wt',
  'weightKg',
  'wtKg',
  'sex',
];

type InputPrefs = Record<string, string>;
type PageStorage = { getItem(key: string): string | null; setItem(key: string, text: string): void };

/** Throws an error if the browser forbids storage. */
function pageStorage(): PageStorage | undefined {
  return (globalThis as { localStorage?: PageStorage }).localStorage;
}

export function loadInputPrefs(): InputPrefs {
  try {
    const stored: unknown = JSON.parse(pageStorage()?.getItem(STORAGE_KEY) ?? '{}');
    return stored && typeof stored === 'object' && !Array.isArray(stored) ? (stored as InputPrefs) : {};
  } catch {
    return {};
  }
}

export function saveInputPrefs(values: ToolValues): void {
  const stored = loadInputPrefs();
  const changes = PREF_FIELD_KEYS.flatMap(key => {
    const value = values[key];
    return value && value !== stored[key] ? [[key, value] as const] : [];
  });
  if (changes.length === 0) return;
  try {
    pageStorage()?.setItem(STORAGE_KEY, JSON.stringify({ ...stored, ...Object.fromEntries(changes) }));
  } catch {
    // The browser may forbid storage. The next form then has no remembered units.
  }
}

export function persistValsPrefs(vals: ToolValues | undefined): void {
  if (vals) saveInputPrefs(vals);
}

/** Fills empty fields with the remembered values. `applied` is true if at least one field was filled. */
export function seedValsFromPrefs(
  inputs: readonly ToolInput[] | undefined,
  vals: ToolValues | undefined,
): { vals: ToolValues; applied: boolean } {
  const stored = loadInputPrefs();
  const keys = [
    ...(inputs ?? []).map(input => input.key).filter(key => PREF_FIELD_KEYS.includes(key)),
    ...(toolHasWeightInput(inputs) ? ['weightUnit'] : []),
    ...(toolHasHbInput(inputs) ? ['hbUnit'] : []),
    ...(toolHasTropScoreInput(inputs) ? ['tropAssay', 'tropUl'] : []),
  ];
  const remembered = keys.flatMap(key => (!vals?.[key] && stored[key] ? [[key, stored[key]] as const] : []));
  return { vals: { ...vals, ...Object.fromEntries(remembered) }, applied: remembered.length > 0 };
}

export function scrUnitLabel(code: string | undefined): string {
  return code === 'mgdl' ? 'mg/dL' : 'µmol/L';
}

type Chrome = Record<
  | 'remembered'
  | 'localOnly'
  | 'unitUsed'
  | 'parityHint'
  | 'weightUnit'
  | 'weightKg'
  | 'weightJin'
  | 'hbUnit'
  | 'hbGL'
  | 'hbGdl'
  | 'tropAssay'
  | 'tropUl'
  | 'tropAssayHint'
  | 'ureaUnit'
  | 'glucUnit',
  string
>;

const EN: Chrome = {
  remembered: 'Restored last unit / common fields on this device',
  localOnly: 'Preferences stay on this browser only — never uploaded',
  unitUsed: 'Unit used',
  parityHint: 'Bedside unit prefs stay on this device',
  weightUnit: 'Weight unit',
  weightKg: 'kg',
  weightJin: 'jin (0.5 kg)',
  hbUnit: 'Hemoglobin unit',
  hbGL: 'g/L',
  hbGdl: 'g/dL',
  tropAssay: 'Troponin assay / method',
  tropUl: 'Local assay URL (99th %)',
  tropAssayHint: 'Device-only memory; score still uses ×URL bands',
  ureaUnit: 'Urea unit',
  glucUnit: 'Glucose unit',
};

export const INPUT_PREF_CHROME: ReadonlyMap<string, Chrome> = new Map([
  [
    'zh',
    {
      remembered: '已恢复本机上次单位/常用项',
      localOnly: '偏好仅保存在本机浏览器，不会上传',
      unitUsed: '所用单位',
      parityHint: '床旁单位对照仅存本机',
      weightUnit: '体重单位',
      weightKg: 'kg',
      weightJin: '斤（市斤）',
      hbUnit: '血红蛋白单位',
      hbGL: 'g/L',
      hbGdl: 'g/dL',
      tropAssay: '肌钙蛋白试剂/方法',
      tropUl: '本院 assay 正常上限（URL）',
      tropAssayHint: '仅本机记忆，评分仍按×URL 档位选择',
      ureaUnit: '尿素单位',
      glucUnit: '血糖单位',
    },
  ],
  ['en', EN],
  [
    'es',
    {
      remembered: 'Se restauraron la última unidad y los campos habituales de este dispositivo',
      localOnly: 'Las preferencias se guardan solo en este navegador; nunca se envían',
      unitUsed: 'Unidad utilizada',
      parityHint: 'Las unidades preferidas se guardan solo en este dispositivo',
      weightUnit: 'Unidad de peso',
      weightKg: 'kg',
      weightJin: 'jin (0,5 kg)',
      hbUnit: 'Unidad de hemoglobina',
      hbGL: 'g/L',
      hbGdl: 'g/dL',
      tropAssay: 'Ensayo / método de troponina',
      tropUl: 'Límite superior del ensayo local (percentil 99)',
      tropAssayHint: 'Solo se recuerda en este dispositivo; la puntuación usa los tramos ×LSR',
      ureaUnit: 'Unidad de urea',
      glucUnit: 'Unidad de glucosa',
    },
  ],
  [
    'fr',
    {
      remembered: 'Dernière unité et champs courants de cet appareil restaurés',
      localOnly: 'Les préférences restent dans ce navigateur et ne sont jamais envoyées',
      unitUsed: 'Unité utilisée',
      parityHint: 'Les unités préférées restent sur cet appareil',
      weightUnit: 'Unité de poids',
      weightKg: 'kg',
      weightJin: 'jin (0,5 kg)',
      hbUnit: 'Unité d’hémoglobine',
      hbGL: 'g/L',
      hbGdl: 'g/dL',
      tropAssay: 'Dosage / méthode de troponine',
      tropUl: 'Limite supérieure du dosage local (99e percentile)',
      tropAssayHint: 'Mémorisé sur cet appareil seulement ; le score utilise les tranches ×LSN',
      ureaUnit: 'Unité d’urée',
      glucUnit: 'Unité de glucose',
    },
  ],
  [
    'ja',
    {
      remembered: 'この端末の前回の単位・よく使う項目を復元しました',
      localOnly: '設定はこのブラウザにのみ保存され、送信されません',
      unitUsed: '使用単位',
      parityHint: 'ベッドサイドの単位設定はこの端末にのみ保存されます',
      weightUnit: '体重の単位',
      weightKg: 'kg',
      weightJin: '斤（0.5 kg）',
      hbUnit: 'ヘモグロビンの単位',
      hbGL: 'g/L',
      hbGdl: 'g/dL',
      tropAssay: 'トロポニンの試薬・測定法',
      tropUl: '自施設の基準上限（99 パーセンタイル）',
      tropAssayHint: 'この端末にのみ記憶。スコアは ×URL の区分で選択します',
      ureaUnit: '尿素の単位',
      glucUnit: '血糖の単位',
    },
  ],
  [
    'ko',
    {
      remembered: '이 기기의 마지막 단위와 자주 쓰는 항목을 복원했습니다',
      localOnly: '설정은 이 브라우저에만 저장되며 업로드되지 않습니다',
      unitUsed: '사용 단위',
      parityHint: '병상 단위 설정은 이 기기에만 저장됩니다',
      weightUnit: '체중 단위',
      weightKg: 'kg',
      weightJin: '근(0.5 kg)',
      hbUnit: '혈색소 단위',
      hbGL: 'g/L',
      hbGdl: 'g/dL',
      tropAssay: '트로포닌 시약/방법',
      tropUl: '본원 검사 정상 상한(99 백분위수)',
      tropAssayHint: '이 기기에만 기억됩니다. 점수는 ×URL 구간으로 선택합니다',
      ureaUnit: '요소 단위',
      glucUnit: '혈당 단위',
    },
  ],
]);

export function pickPrefChrome(lang: string | undefined): Chrome {
  return INPUT_PREF_CHROME.get(lang ?? '') ?? EN;
}

const ASSAY_CODES = ['hs_ctni', 'hs_ctnt', 'conv_ctn', 'other'];

export const TROP_ASSAY_OPTIONS: ReadonlyMap<string, readonly ToolOption[]> = new Map(
  Object.entries({
    zh: ['高敏 cTnI', '高敏 cTnT', '常规肌钙蛋白', '其他 / 本院自定'],
    en: ['hs-cTnI', 'hs-cTnT', 'Conventional cTn', 'Other / local'],
    es: ['cTnI us', 'cTnT us', 'cTn convencional', 'Otro / local'],
    fr: ['cTnI hs', 'cTnT hs', 'cTn conventionnelle', 'Autre / local'],
    ja: ['高感度 cTnI', '高感度 cTnT', '従来型 cTn', 'その他 / 自施設'],
    ko: ['고감도 cTnI', '고감도 cTnT', '일반 cTn', '기타 / 본원'],
  }).map(([lang, labels]) => [lang, labels.map((l, index) => ({ v: ASSAY_CODES[index] ?? '', l }))]),
);

export function tropAssayOptions(lang: string | undefined): readonly ToolOption[] {
  return TROP_ASSAY_OPTIONS.get(lang ?? '') ?? TROP_ASSAY_OPTIONS.get('en') ?? [];
}

/** Returns extra fields that ask for the units of weight and haemoglobin, and for the troponin test. */
export function buildUnitPrefFields(
  inputs: readonly ToolInput[] | undefined,
  lang?: string,
): (ToolInput & { hint?: string })[] {
  const labels = pickPrefChrome(lang);
  const weightUnit = select('weightUnit', labels.weightUnit, [
    ['kg', labels.weightKg],
    ['jin', labels.weightJin],
  ]);
  const haemoglobinUnit = select('hbUnit', labels.hbUnit, [
    ['gl', labels.hbGL],
    ['gdl', labels.hbGdl],
  ]);
  const troponinTest: ToolInput = {
    key: 'tropAssay',
    label: labels.tropAssay,
    type: 'select',
    options: tropAssayOptions(lang),
    optional: true,
  };
  const troponinLimit = {
    ...number('tropUl', labels.tropUl, { unit: 'ng/L or µg/L', placeholder: 'e.g. 14', optional: true }),
    hint: labels.tropAssayHint,
  };
  return [
    ...(toolHasWeightInput(inputs) ? [weightUnit] : []),
    ...(toolHasHbInput(inputs) ? [haemoglobinUnit] : []),
    ...(toolHasTropScoreInput(inputs) ? [troponinTest, troponinLimit] : []),
  ];
}
