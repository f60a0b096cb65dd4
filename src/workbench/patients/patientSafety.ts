import type { Maternity, Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import { hasRisen } from '#/bedside/safety/safetyContext';
import { LIVER_OPTIONS, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { hasFlag } from '#/core/specialtyPacks/specialtyValues';
import { asText, maybeText } from '#/core/state/json';
import { daysSince } from '#/core/time/time';
import { weeksAndDaysIn } from '#/core/values/gestation';
import { ageForLimits } from './age';
import { creatinineOf } from './creatinine';
import type { WardPatient } from './patient';

const NONE = '无';
const UNDELIVERED = '未分娩';

/** Values of an earlier specialty stay in the record: only an answer that the present form shows counts. */
function chosen({ specId, spec }: WardPatient, key: string): string | undefined {
  const field = patientPack(specId).fields.find(field => field.key === key);
  return field?.type === 'select' ? field.options.find(option => option === spec[key]) : undefined;
}

/** The diagnosis types of a pregnancy that goes on until a birth is chosen. */
const OF_PREGNANCY: readonly string[] = [
  '正常妊娠',
  '妊娠期高血压/子痫前期',
  '妊娠期糖尿病',
  '前置胎盘/胎盘早剥',
  '胎膜早破',
  '早产',
];
const OF_CHILDBED = '产后出血';

const PUERPERIUM_DAYS = 42;

/**
 * Before or after the birth, by the obstetric form. The weeks stay in it after the birth, and a history tells of earlier
 * ones ("前次产后出血"), so only a chosen answer ends a pregnancy: that one also for the intensive care to which she goes.
 */
export function maternityOf(patient: WardPatient, now = Date.now()): Maternity | undefined {
  const { specId, spec, dxType, dx, safety, vitalsAt } = patient;
  const obstetric = specId === 'obgyn';
  // On another form the type stands in front of the diagnosis (see `changeForm`).
  const type = obstetric || safety.preg ? dxType : dx.split('，')[0];
  const delivered = (spec.delivery || UNDELIVERED) !== UNDELIVERED;
  const inChildbed = delivered ? daysSince(vitalsAt.delivery, now) <= PUERPERIUM_DAYS : type === OF_CHILDBED;
  if (inChildbed || safety.preg === 'lact') return 'post';
  if (delivered) return undefined;
  const expecting = [spec.ga, spec.fhr].some(typed => /[1-9]/.test(typed ?? '')) || OF_PREGNANCY.includes(dxType);
  return (obstetric && expecting) || safety.preg === 'preg' ? 'preg' : undefined;
}

const ACUTE_INJURY = '急性肾损伤';

/** A dialysis counts also over an acute injury: on CRRT its creatinine may look normal. */
function renalOf(patient: WardPatient): SafetyRecord['renal'] {
  const [replacement = NONE, stage] = [chosen(patient, 'rrt'), chosen(patient, 'kdigo')];
  if (replacement !== NONE) return 'dialysis';
  const injured = stage ? stage !== NONE : patient.dxType === ACUTE_INJURY;
  return patient.safety.renal || (injured ? 'aki' : '');
}

/** The safety record, with what the specialty's form says where the record is silent. */
export function patientSafety(patient: WardPatient): SafetyRecord {
  const { liver, preg } = patient.safety;
  const maternity = maternityOf(patient);
  const { cr, before } = creatinineOf(patient);
  return {
    ...patient.safety,
    cr: asText(cr),
    crBefore: maybeText(before),
    renal: renalOf(patient),
    liver: liver || (LIVER_OPTIONS.find(({ key }) => key === chosen(patient, 'child'))?.key ?? ''),
    // A pregnancy that another form has left in the record ends with the birth.
    preg: maternity === 'preg' ? 'preg' : preg === 'preg' ? '' : preg,
  };
}

const TERM_WEEKS = 37;

/** Before term by the paediatric form, in words or in weeks. */
const isPreterm = ({ specId, spec: { gab = '', ...spec } }: WardPatient) =>
  specId === 'peds' && (hasFlag(spec, 'prem') || (weeksAndDaysIn(gab) ?? Number.parseFloat(gab)) < TERM_WEEKS);

/** What the patient's limits and scores are chosen by. */
export function personOf(patient: WardPatient): Person {
  const { renal, cr, crBefore } = patientSafety(patient);
  return present<Person>({
    age: ageForLimits(patient),
    renal: renal || undefined,
    rising: hasRisen(cr, crBefore) || undefined,
    maternity: maternityOf(patient),
    preterm: isPreterm(patient) || undefined,
  });
}
