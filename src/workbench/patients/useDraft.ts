import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { addToToast, toast } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { foreground } from '#/platform/foreground';
import { haptics } from '#/platform/haptics';
import { storedPatient, workbench } from '#/workbench/document/workbench';
import { applyEdits, autosaveNotice, type DraftForm, draftSavers, type Edits, saveDrafts } from './drafts';
import { criticalAlertsSince } from './patientAlerts';

type Values = Readonly<Record<string, string | undefined>>;

/** Makes the screen reader read new critical alerts aloud, because they appear far away from the pressed button. */
function speakCritical(id: string, savedSince: number) {
  const patient = storedPatient(id);
  const alerts = patient ? criticalAlertsSince(patient, savedSince) : [];
  if (alerts.length > 0) AccessibilityInfo.announceForAccessibility(alerts.map(({ text }) => text).join('；'));
}

/** Holds the typed values of a form until they are saved: by the form's button, or when the doctor leaves. */
export function useDraft(id: string, form: DraftForm, stored: Values) {
  const [edits, setEdits] = useState<Edits>({});
  const [hasFailed, setHasFailed] = useState(false);
  const [notice, setNotice] = useState('');
  /** Saves the form automatically. Null if the doctor has changed nothing since the last save. */
  const saveChanged = useRef<typeof saveAutomatically>(null);
  // The same number typed again is a new measurement. The same text, such as a baby's age, is no change.
  const isNumber = (key: string) => form.entries.some(entry => entry.key === key && entry.lo !== undefined);
  const hasChanged = Object.entries(edits).some(([key, value]) => value !== (stored[key] ?? '') || isNumber(key));

  async function write(): Promise<boolean> {
    saveChanged.current = null;
    setEdits({});
    if (!applyEdits(id, form, edits)) return false;
    const saved = await workbench.flush();
    setHasFailed(!saved);
    return saved;
  }

  async function save() {
    const pressedAt = Date.now();
    const pendingWrite = write();
    // Saves the other open forms, too, because a score may combine the values of several forms.
    saveDrafts();
    if (!(await pendingWrite)) return;
    speakCritical(id, pressedAt);
    toast(form.done);
    haptics.success();
  }

  async function saveAutomatically(isLeaving = false) {
    if (!(await write())) return;
    const text = autosaveNotice(form.entries, edits);
    setNotice(text);
    // The message names the patient, because the next screen may show another patient.
    if (isLeaving) addToToast(joinWithDots(storedPatient(id)?.alias.trim(), text));
  }

  useEffect(() => {
    saveChanged.current = hasChanged ? saveAutomatically : null;
  });

  useFocusEffect(
    useCallback(() => {
      const saveNow = () => saveChanged.current?.();
      draftSavers.add(saveNow);
      const unsubscribe = foreground.subscribe(presence => presence === 'background' && saveNow());
      return () => {
        draftSavers.delete(saveNow);
        unsubscribe();
        void saveChanged.current?.(true);
      };
    }, []),
  );

  return {
    draft: { ...stored, ...edits },
    edits,
    set(key: string, value: string) {
      setNotice('');
      setEdits(before => {
        const { [key]: shownValue = stored[key] ?? '', ...others } = before;
        // Adds no edit if the field has refused a letter, or if a field that was empty at first is empty again.
        if (value === shownValue) return before;
        return value || stored[key] ? { ...others, [key]: value } : others;
      });
    },
    unsaved: Object.keys(edits).length > 0 || hasFailed,
    /** The notice about the last automatic save. */
    notice,
    save,
  };
}
