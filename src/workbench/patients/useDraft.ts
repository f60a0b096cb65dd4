import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { toast } from '#/core/controls';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { foreground } from '#/platform/foreground';
import { haptics } from '#/platform/haptics';
import { workbench } from '#/workbench/document/workbench';
import { applyEdits, type DraftForm, type Edits, openDrafts } from './drafts';

type Values = Readonly<Record<string, string | undefined>>;

/** The values of a form that reach the record when they are saved: by its button, or by going on to something else. */
export function useDraft(id: string, form: DraftForm, stored: Values) {
  const [edits, setEdits] = useState<Edits>({});
  const [failed, setFailed] = useState(false);
  const changed = Object.entries(edits).some(([key, value]) => value !== (stored[key] ?? ''));
  // A vital that was typed again was measured again, and may be saved for its new time.
  const measured = form.field === 'vitals' && Object.values(edits).some(Boolean);

  /** Null while there is nothing that leaving would lose. */
  const saveOnLeaving = useRef<() => void>(null);

  async function save(quietly = false) {
    saveOnLeaving.current = null;
    setEdits({});
    if (!applyEdits(id, form, edits)) return;
    const saved = await workbench.flush();
    setFailed(!saved);
    if (!saved) toast(NOT_SAVED_TEXT);
    else if (!quietly) {
      toast(form.done);
      haptics.success();
    }
  }

  useEffect(() => {
    saveOnLeaving.current = changed ? () => void save(true) : null;
  });

  useFocusEffect(
    useCallback(() => {
      const leave = () => saveOnLeaving.current?.();
      openDrafts.add(leave);
      const stop = foreground.subscribe(presence => presence === 'background' && leave());
      return () => {
        openDrafts.delete(leave);
        stop();
        leave();
      };
    }, []),
  );

  return {
    draft: { ...stored, ...edits },
    set: (key: string, value: string) => setEdits(before => ({ ...before, [key]: value })),
    unsaved: changed || measured || failed,
    save: () => save(),
  };
}
