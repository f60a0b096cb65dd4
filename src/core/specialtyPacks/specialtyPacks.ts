import { BASE_PACKS } from './basePacks';
import { EXTRA_PACKS } from './extraPacks';
import type { PackField, SpecGroup, SpecialtyPack } from './types';

export const PACKS: Readonly<Record<string, SpecialtyPack>> = Object.fromEntries(
  [...BASE_PACKS, ...EXTRA_PACKS].map(pack => [pack.id, pack]),
);

export const SPEC_GROUP_ORDER: readonly SpecGroup[] = [
  '内科',
  '外科',
  '急危重症与麻醉',
  '妇产与儿科',
  '神经与精神',
  '五官与皮肤',
  '医技与支持',
  '全科与公卫',
  '医学研究',
  '其他',
];

export const SPEC_GROUPS: readonly { group: SpecGroup; packs: readonly SpecialtyPack[] }[] = SPEC_GROUP_ORDER.map(
  group => ({ group, packs: Object.values(PACKS).filter(pack => pack.group === group) }),
).filter(({ packs }) => packs.length > 0);

export const SPEC_ORDER: readonly string[] = SPEC_GROUPS.flatMap(({ packs }) => packs.map(pack => pack.id));

/** The specialties that have a form for patients. Imaging, for example, has none. */
export const PATIENT_PACKS: readonly SpecialtyPack[] = Object.values(PACKS).filter(pack => pack.mode === 'patients');

/** The fields of all patient forms, by key. After a change of specialty, patients still have values of the old form. */
export const FORM_FIELDS: ReadonlyMap<string, PackField> = new Map(
  PATIENT_PACKS.flatMap(pack => pack.fields.map(field => [field.key, field])),
);

const GENERAL = PACKS.general!;

export function getPack(id: string | null | undefined): SpecialtyPack {
  return id && Object.hasOwn(PACKS, id) ? PACKS[id]! : GENERAL;
}

/**
 * Returns the specialty whose form is shown for patients. Specialties without such a form, such as imaging, use the
 * general one.
 */
export function patientPack(id: string | null | undefined): SpecialtyPack {
  const pack = getPack(id);
  return pack.mode === 'patients' ? pack : GENERAL;
}
