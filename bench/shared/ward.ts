import { EMPTY_WB, MAX_LOGGED, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';

const BEDS = 30;
const NOW = Date.now();

function patient(bed: number): WardPatient {
  const blank = newPatient(`p${bed}`, NOW, 'emergency');
  return {
    ...blank,
    alias: `${bed + 1}床`,
    age: `${50 + bed}`,
    sex: bed % 2 ? 'F' : 'M',
    dx: '社区获得性肺炎，房颤，2 型糖尿病',
    plan: '头孢曲松+阿奇霉素 D2，监测血糖，复评 CURB-65 与 qSOFA',
    safety: { ...blank.safety, weight: '68', cr: '132' },
    spec: { fio2: '33', ph: '7.36', pao2: '72', paco2: '38', hco3: '21', cl: '102' },
    vitals: {
      ...{ sbp: '104', dbp: '62', hr: '108', rr: '23', spo2: '93', temp: '38.4', gcs: '15', glu: '9.1' },
      ...{
        k: bed % 7 ? '4.4' : '6.4',
        na: '134',
        urea: '9',
        hb: '118',
        plt: '160',
        wbc: '14',
        lactate: '1.8',
        inr: '1.1',
      },
    },
  };
}

/** A full ward: every patient has every value, and the timeline is as long as it can be. */
export const WARD: WorkbenchDoc = {
  ...EMPTY_WB,
  patients: Array.from({ length: BEDS }, (_, bed) => patient(bed)),
  events: Array.from({ length: MAX_LOGGED }, (_, n) => ({
    id: `e${n}`,
    pid: `p${n % BEDS}`,
    kind: 'vitals',
    title: '更新体征/检验',
    text: 'BP 104/62，心率 108 次/分，呼吸 23 次/分，SpO₂ 93%，体温 38.4℃，GCS 15',
    at: NOW - n * 600_000,
  })),
  tasks: Array.from({ length: BEDS }, (_, n) => ({
    id: `t${n}`,
    pid: `p${n}`,
    text: '复查血气',
    due: NOW + (n - 1) * 3_600_000,
    done: false,
    at: NOW,
  })),
  activeId: 'p0',
};

/** The data stored on the phone of the doctor who has this ward: the settings and the patients. */
export const ON_DUTY = {
  'qv.app.state.v1': { prefs: { acceptedDisclaimer: true, specialty: 'emergency' } },
  'qv.workbench.v1': WARD,
};
