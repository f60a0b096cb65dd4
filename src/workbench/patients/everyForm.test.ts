import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FORMS } from '#/core/specialtyPacks/specialtyPacks';
import { HOUR } from '#/core/time/durations';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { changeForm } from './changeForm';
import { sbarText } from './handoff';
import type { WardPatient } from './patient';
import { criticalAlerts, patientParams } from './patientParams';

const TYPED_AT = new Date(2026, 11, 27, 1, 50).getTime();

beforeEach(() => void vi.useFakeTimers({ now: TYPED_AT, toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

/** A patient whose values were typed on one form, as the record is forty minutes later on another. */
function moved(fields: Partial<WardPatient>, specId: string): WardPatient {
  const { spec = {}, vitals = {} } = fields;
  const vitalsAt = Object.fromEntries(Object.keys({ ...spec, ...vitals }).map(key => [key, TYPED_AT]));
  const id = operations.addPatient({ vitalsAt, ...fields });
  const patient = () => byId(workbench.document.get().patients, id)!;
  vi.setSystemTime(TYPED_AT + (2 * HOUR) / 3);
  changeForm(patient(), specId);
  return patient();
}

test.each(FORMS.map(({ id }) => id))('what another form says counts on that of %s', specId => {
  const acidotic = moved({ specId: 'emergency', spec: { ph: '7.15', pao2: '52' } }, specId);
  expect(criticalAlerts(acidotic).map(({ key }) => key)).toEqual(['ph', 'pao2']);
  expect(sbarText(acidotic, [], [])).toContain('⚠ pH 7.15（<7.2，严重酸中毒）');
  expect(patientParams(acidotic)).toMatchObject({ ph: 7.15, pao2: 52 });
  const bleeding = moved({ specId: 'obgyn', spec: { blood: '1500', fhr: '90', ga: '38' } }, specId);
  expect(criticalAlerts(bleeding).map(({ key }) => key)).toEqual(['fhr', 'blood']);
});
