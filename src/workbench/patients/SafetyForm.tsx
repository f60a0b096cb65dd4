import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { SafetyCard } from '#/bedside/safety/SafetyCard';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { addToToast, Notice } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { foreground } from '#/platform/foreground';
import { operations, storedPatient, workbench } from '#/workbench/document/workbench';
import { ageForLimits } from './age';
import { autosaveNotice } from './drafts';
import type { WardPatient } from './patient';
import { patientSafety } from './patientSafety';

const NUMBERS = [
  { key: 'weight', label: '体重' },
  { key: 'cr', label: '肌酐' },
] as const;

/** If the doctor leaves within this time after typing a number, the app asks to check it: it may be half typed. */
const LEAVING_MS = 5000;

/** The patient's values for dose checks (用药安全). Every keystroke is stored, so a stored number may be half typed. */
export function SafetyForm({ patient }: { patient: WardPatient }) {
  const { id, safety, sex } = patient;
  const [notice, setNotice] = useState('');
  /** The notice about a number that may be half typed. Cleared `LEAVING_MS` after the doctor has left the field. */
  const halfTypedNotice = useRef('');

  useFocusEffect(
    useCallback(() => {
      async function showNotice(isLeaving: boolean) {
        const text = halfTypedNotice.current;
        halfTypedNotice.current = '';
        if (!text || !(await workbench.flush())) return;
        setNotice(text);
        if (isLeaving) addToToast(joinWithDots(storedPatient(id)?.alias.trim(), text));
      }
      const unsubscribe = foreground.subscribe(presence => presence === 'background' && showNotice(false));
      return () => {
        unsubscribe();
        void showNotice(true);
      };
    }, [id]),
  );

  function change(next: SafetyRecord) {
    const { weight, cr } = next;
    const typed = NUMBERS.filter(({ key }) => next[key] !== safety[key]);
    halfTypedNotice.current = typed.length > 0 ? autosaveNotice(typed, { weight, cr }) : '';
    setNotice('');
    void operations.setSafety(id, next);
  }

  function onNumberLeft() {
    const text = halfTypedNotice.current;
    setTimeout(() => {
      if (halfTypedNotice.current === text) halfTypedNotice.current = '';
    }, LEAVING_MS);
  }

  return (
    <SafetyCard
      keptWith="patient"
      safety={safety}
      effectiveSafety={patientSafety(patient)}
      deskParams={{ age: ageForLimits(patient), sex }}
      setSafety={change}
      onNumberLeft={onNumberLeft}
    >
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
    </SafetyCard>
  );
}
