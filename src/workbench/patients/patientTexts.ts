import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { flagsLine, specLine } from '#/core/specialtyPacks/specialtyValues';
import { joined } from '#/core/text/joined';
import { round } from '#/tools/kit/round';
import { framed, SEX_WORDS } from '#/workbench/wording';
import type { WardPatient } from './patient';
import { patientNumbers } from './patientParams';
import { VITALS } from './vitals';

type Numbers = Readonly<Record<string, number | undefined>>;

export const diagnosisText = ({ dxType, dx }: WardPatient, separator = '，'): string =>
  joined(separator, [dxType, dx.trim()]);

/** All that the doctor has written about what is wrong, to be searched for words. */
export const problemText = ({ dxType, dx, plan }: WardPatient): string => `${dxType} ${dx} ${plan}`;

export const specialtySummary = ({ specId, spec }: WardPatient): string =>
  joined('；', [specLine(specId, spec), framed('病史：', flagsLine(specId, spec))]);

function unitSuffix(unit: string): string {
  if (unit === '' || unit === '分') return '';
  return unit === '%' || unit === '℃' ? unit : ` ${unit}`;
}

function pressure({ sbp, dbp }: Numbers, both: string, systolic: string): string {
  if (sbp === undefined) return '';
  return dbp === undefined ? `${systolic} ${sbp}` : `${both} ${sbp}/${dbp}`;
}

/** What follows the blood pressure. */
function otherVitals(numbers: Numbers, { o2 }: WardPatient): string[] {
  const values = VITALS.flatMap(({ key, label, unit }) => {
    const value = numbers[key];
    return key === 'sbp' || key === 'dbp' || value === undefined
      ? []
      : `${label} ${round(value, 2)}${unitSuffix(unit)}`;
  });
  return [...values, o2 === 'o2' ? '吸氧中' : '', numbers.cr === undefined ? '' : `肌酐 ${numbers.cr} µmol/L`];
}

export function vitalsLine(patient: WardPatient): string {
  const numbers = patientNumbers(patient);
  return joined('，', [pressure(numbers, 'BP', 'SBP'), ...otherVitals(numbers, patient)]);
}

/**
 * What goes before a question to an agent; never the bed. Age, sex, blood pressure and creatinine are left out when
 * `skip`, the parameters that the question carries anyway, has them.
 */
export function patientSentence(
  patient: WardPatient | null | undefined,
  skip: Readonly<Record<string, unknown>> = {},
): string {
  if (!patient) return '';
  const wanted = (key: string) => (skip[key] ?? '') === '';
  const { specId, spec } = patient;
  const numbers = patientNumbers(patient);
  const items = joined('，', [
    wanted('age') && numbers.age !== undefined && `${numbers.age}岁`,
    wanted('sex') && SEX_WORDS[patient.sex],
    framed('诊断/主诉：', joined('，', [patient.dxType, patient.dx.trim().slice(0, 80)])),
    (wanted('sbp') || (wanted('dbp') && numbers.dbp !== undefined)) && pressure(numbers, '血压', '收缩压'),
    ...otherVitals(wanted('cr') ? numbers : { ...numbers, cr: undefined }, patient),
  ]);
  const background =
    framed(`${patientPack(specId).name}情况：`, specLine(specId, spec), '。') +
    framed('既往/危险因素：', flagsLine(specId, spec), '。') +
    framed('目前问题/计划：', patient.plan.trim().slice(0, 120), '。');
  return items || background ? `在管患者：${items}。${background}` : '';
}
