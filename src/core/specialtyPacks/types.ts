import type { ParamKey } from '#/core/values/params';

export type PackMode = 'patients' | 'cases' | 'research';

export type SpecGroup =
  | '内科'
  | '外科'
  | '急危重症与麻醉'
  | '妇产与儿科'
  | '神经与精神'
  | '五官与皮肤'
  | '医技与支持'
  | '全科与公卫'
  | '医学研究'
  | '其他';

export type VitalKey =
  | 'sbp'
  | 'dbp'
  | 'hr'
  | 'rr'
  | 'spo2'
  | 'temp'
  | 'gcs'
  | 'k'
  | 'na'
  | 'glu'
  | 'urea'
  | 'hb'
  | 'plt'
  | 'wbc'
  | 'lactate'
  | 'inr';

/** A field for a number from `lo` to `hi`. `param` is the key under which calculators use the number. */
export type NumField = {
  key: string;
  label: string;
  type: 'num';
  unit?: string;
  lo: number;
  hi: number;
  param?: ParamKey;
};
export type SelectField = { key: string; label: string; type: 'select'; options: readonly string[] };
export type TextField = { key: string; label: string; type: 'text'; placeholder: string };
export type PackField = NumField | SelectField | TextField;

export type PackFlag = { key: string; label: string };

/** The texts of the form for follow-up cases. */
export type CaseLabels = {
  noun: string;
  kinds: readonly string[];
  kindLabel: string;
  partLabel: string;
  partPh: string;
  findLabel: string;
  findPh: string;
  dxLabel: string;
  dxPh: string;
  verify?: readonly string[];
};

/** Adapts the app to one clinical specialty: its form, calculators, tasks and texts. */
export type SpecialtyPack = {
  id: string;
  group: SpecGroup;
  name: string;
  title: string;
  icon: string;
  agentId: string;
  blurb: string;
  mode: PackMode;
  dxOptions: readonly string[];
  fields: readonly PackField[];
  flags: readonly PackFlag[];
  vitalsFirst: readonly VitalKey[];
  tools: readonly string[];
  tasks: readonly string[];
  focus: readonly string[];
  cases?: CaseLabels;
};

/** A patient's values in a specialty's form, by the field's key. If the flag "ckd" is ticked, "flag_ckd" is "1". */
export type SpecValues = Record<string, string | undefined>;
