import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { SafetyCard } from '#/bedside/safety/SafetyCard';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { addToToast, Notice } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { foreground } from '#/platform/foreground';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { ageForLimits } from './age';
import { autosaveNotice } from './drafts';
import type { WardPatient } from './patient';
import { patientSafety } from './patientSafety';

const NUMBERS = [
  { key: 'weight', label: '体重' },
  { key: 'cr', label: '肌酐' },
] as const;

/** A button takes the focus from the box, and may be on the way out of the screen: 问智能体, then an agent. */
const WAY_OUT_MS = 5000;

/** 用药安全 is stored at every key, so that half a number is in the record when the doctor is called away. */
export function SafetyForm({ patient }: { patient: WardPatient }) {
  const { id, safety, sex } = patient;
  const [notice, setNotice] = useState('');
  /** What is to be said of a number for as long as its box wasn't left. */
  const maybeHalf = useRef('');

  useFocusEffect(
    useCallback(() => {
      async function tell(leaving: boolean) {
        const text = maybeHalf.current;
        maybeHalf.current = '';
        if (!text || !(await workbench.flush())) return;
        setNotice(text);
        if (leaving) addToToast(joinWithDots(byId(workbench.document.get().patients, id)?.alias.trim(), text));
      }
      const stop = foreground.subscribe(presence => presence === 'background' && tell(false));
      return () => {
        stop();
        void tell(true);
      };
    }, [id]),
  );

  function change(next: SafetyRecord) {
    const { weight, cr } = next;
    const typed = NUMBERS.filter(({ key }) => next[key] !== safety[key]);
    maybeHalf.current = typed.length > 0 ? autosaveNotice(typed, { weight, cr }) : '';
    setNotice('');
    void operations.setSafety(id, next);
  }

  function numberLeft() {
    const text = maybeHalf.current;
    setTimeout(() => {
      if (maybeHalf.current === text) maybeHalf.current = '';
    }, WAY_OUT_MS);
  }

  return (
    <SafetyCard
      keptWith="patient"
      safety={safety}
      counted={patientSafety(patient)}
      deskParams={{ age: ageForLimits(patient), sex }}
      setSafety={change}
      onNumberLeft={numberLeft}
    >
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
    </SafetyCard>
  );
}
