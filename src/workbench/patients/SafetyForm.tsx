import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { SafetyCard } from '#/bedside/safety/SafetyCard';
import { Notice, toastBelow } from '#/core/controls';
import { dotted } from '#/core/text/joined';
import { foreground } from '#/platform/foreground';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { ageForLimits } from './age';
import { unaskedText } from './drafts';
import type { WardPatient } from './patient';
import { patientSafety } from './patientSafety';

const NUMBERS = [
  { key: 'weight', label: '体重' },
  { key: 'cr', label: '肌酐' },
] as const;

/** 用药安全 is stored at every key, and has no button: what was typed is told once the screen or the app is left. */
export function SafetyForm({ patient }: { patient: WardPatient }) {
  const { id, safety, sex } = patient;
  const [notice, setNotice] = useState('');

  useFocusEffect(
    useCallback(() => {
      const current = () => byId(workbench.document.get().patients, id);
      let told = current()?.safety;
      async function tell(leaving: boolean) {
        const { alias = '', safety: typed } = current() ?? {};
        if (!typed || !told) return;
        const { weight, cr } = typed;
        const before = told;
        const changed = NUMBERS.filter(({ key }) => typed[key] !== before[key]);
        told = typed;
        if (changed.length === 0 || !(await workbench.flush())) return;
        const text = unaskedText(changed, { weight, cr });
        setNotice(text);
        if (leaving) toastBelow(dotted(alias.trim(), text));
      }
      const stop = foreground.subscribe(presence => presence === 'background' && tell(false));
      return () => {
        stop();
        void tell(true);
      };
    }, [id]),
  );

  return (
    <>
      <SafetyCard
        keptWith="patient"
        safety={safety}
        counted={patientSafety(patient)}
        deskParams={{ age: ageForLimits(patient), sex }}
        setSafety={next => {
          setNotice('');
          void operations.setSafety(id, next);
        }}
      />
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
    </>
  );
}
