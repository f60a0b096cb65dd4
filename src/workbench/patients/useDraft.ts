import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { addToToast, toast } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { foreground } from '#/platform/foreground';
import { haptics } from '#/platform/haptics';
import { workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { applyEdits, autosaveNotice, type DraftForm, draftSavers, type Edits, saveDrafts } from './drafts';
import { criticalAlertsSince } from './patientAlerts';

type Values = Readonly<Record<string, string | undefined>>;

/** The alert comes up elsewhere on the screen, where a screen reader's user would have to look for it. */
function speakCritical(id: string, savedSince: number) {
  const patient = byId(workbench.document.get().patients, id);
  const alerts = patient ? criticalAlertsSince(patient, savedSince) : [];
  if (alerts.length > 0) AccessibilityInfo.announceForAccessibility(alerts.map(({ text }) => text).join('；'));
}

/** The values of a form that reach the record when they are saved: by its button, or by going on to something else. */
export function useDraft(id: string, form: DraftForm, stored: Values) {
  const [edits, setEdits] = useState<Edits>({});
  const [failed, setFailed] = useState(false);
  const [notice, setNotice] = useState('');
  /** Null while there is nothing that leaving would lose. */
  const saveChanged = useRef<typeof saveUnasked>(null);
  // A number that was typed again was measured again. A 月龄 that was only put back as it was must not count from today.
  const isNumber = (key: string) => form.entries.some(entry => entry.key === key && entry.lo !== undefined);
  const changed = Object.entries(edits).some(([key, value]) => value !== (stored[key] ?? '') || isNumber(key));

  async function write(): Promise<boolean> {
    saveChanged.current = null;
    setEdits({});
    if (!applyEdits(id, form, edits)) return false;
    const saved = await workbench.flush();
    setFailed(!saved);
    return saved;
  }

  async function save() {
    const pressed = Date.now();
    const written = write();
    // A score joins what stands in both forms.
    saveDrafts();
    if (!(await written)) return;
    speakCritical(id, pressed);
    toast(form.done);
    haptics.success();
  }

  async function saveUnasked(leaving = false) {
    if (!(await write())) return;
    const text = autosaveNotice(form.entries, edits);
    setNotice(text);
    // The form is out of sight by now, and the next screen may be another patient's.
    if (leaving) addToToast(joinWithDots(byId(workbench.document.get().patients, id)?.alias.trim(), text));
  }

  useEffect(() => {
    saveChanged.current = changed ? saveUnasked : null;
  });

  useFocusEffect(
    useCallback(() => {
      const keep = () => saveChanged.current?.();
      draftSavers.add(keep);
      const stop = foreground.subscribe(presence => presence === 'background' && keep());
      return () => {
        draftSavers.delete(keep);
        stop();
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
        const { [key]: last = stored[key] ?? '', ...others } = before;
        // A key that the box has refused is no edit, and neither is a box that is as empty as it was.
        if (value === last) return before;
        return value || stored[key] ? { ...others, [key]: value } : others;
      });
    },
    unsaved: Object.keys(edits).length > 0 || failed,
    /** What was last saved without the button. */
    notice,
    save,
  };
}
