import { useState } from 'react';
import { toast } from '#/core/controls';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { haptics } from '#/platform/haptics';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import type { WardPatient } from './patient';

type Values = Readonly<Record<string, string | undefined>>;

/** What saving a form writes on the timeline, and says. */
type Report = { title: string; text: (saved: WardPatient) => string; done: string };

const differ = (a: Values, b: Values) => Object.keys({ ...a, ...b }).some(key => (a[key] ?? '') !== (b[key] ?? ''));

/** The values of a form that reach the record only when they are saved. */
export function useDraft(id: string, field: 'spec' | 'vitals', stored: Values) {
  const [draft, setDraft] = useState(stored);
  const [failed, setFailed] = useState(false);
  const changed = differ(draft, stored);

  async function save({ title, text, done }: Report) {
    const patient = byId(workbench.document.get().patients, id);
    if (patient && differ(draft, patient[field])) {
      void operations.updatePatient(id, { [field]: draft });
      const summary = text({ ...patient, [field]: draft });
      if (summary) void operations.logEvent({ pid: id, kind: 'vitals', title, text: summary });
    }
    const saved = await workbench.flush();
    setFailed(!saved);
    toast(saved ? done : NOT_SAVED_TEXT);
    if (saved) haptics.success();
  }

  const set = (key: string, value: string) => setDraft(before => ({ ...before, [key]: value }));
  return { draft, set, unsaved: changed || failed, save };
}
