/*
 * Builds the field descriptions from which the specialty forms are put together. Sharing the
 * ready-made fields and options keeps a key's label, unit and limits the same wherever they are
 * used.
 */
import type { ParamKey } from '#/core/values/params';
import type { NumField, PackFlag, SelectField, TextField } from './types';

/**
 * Both limits belong to the allowed range: for `fio2`, 21 and 100 are read as numbers, but 20.9 is
 * not.
 */
export const num = (key: string, label: string, unit: string, lo: number, hi: number, param?: ParamKey): NumField => ({
  key,
  label,
  type: 'num',
  unit,
  lo,
  hi,
  param,
});

export const select = (key: string, label: string, options: readonly string[]): SelectField => ({
  key,
  label,
  type: 'select',
  options,
});

export const text = (key: string, label: string, placeholder: string): TextField => ({
  key,
  label,
  type: 'text',
  placeholder,
});

/**
 * The flags keep the order in which the labels are written.
 */
export const flags = (labels: Record<string, string>): PackFlag[] =>
  Object.entries(labels).map(([key, label]) => ({ key, label }));

export const ROOM_AIR = '未吸氧';

export const OXYGEN_MODES = [ROOM_AIR, '鼻导管', '面罩', 'HFNC', 'NIV', '有创通气'];

export const bloodGas = {
  fio2: num('fio2', 'FiO₂', '%', 21, 100, 'fio2'),
  ph: num('ph', 'pH', '', 6.5, 8, 'ph'),
  pao2: num('pao2', 'PaO₂', 'mmHg', 10, 700, 'pao2'),
  paco2: num('paco2', 'PaCO₂', 'mmHg', 5, 200, 'paco2'),
  hco3: num('hco3', 'HCO₃⁻', 'mmol/L', 1, 60, 'hco3'),
  cl: num('cl', 'Cl⁻', 'mmol/L', 50, 160, 'cl'),
};

export const POSTOP_DAY = text('pod', '术后天数 / 手术', '如 POD3，腹腔镜胆囊切除');
