import { useState } from 'react';
import { Button, Card, Notice, Section, TextLink } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { Choice } from '#/workbench/controls/Choice';
import { operations } from '#/workbench/document/workbench';
import { agingSignsHint } from '#/workbench/scores/agingSigns';
import type { DraftForm } from './drafts';
import { NumberGrid } from './NumberGrid';
import type { WardPatient } from './patient';
import { vitalsLine } from './patientTexts';
import { useDraft } from './useDraft';
import { highestPlausible, shownVitals, VITALS, VITALS_SAVED } from './vitals';

const OXYGEN = [
  { key: 'air', label: '未吸氧' },
  { key: 'o2', label: '吸氧中' },
] as const;

const FORM: DraftForm = {
  field: 'vitals',
  entries: VITALS,
  title: VITALS_SAVED,
  text: vitalsLine,
  done: '已保存，时间线已记录',
};

export function VitalsForm({ patient }: { patient: WardPatient }) {
  const { id, specId, o2, vitals: stored } = patient;
  const { draft, edits, set, unsaved, notice, save } = useDraft(id, FORM, stored);
  const [showsAll, setShowsAll] = useState(false);
  const pack = patientPack(specId);
  // Also shows a field that the doctor has just cleared to type a new value.
  const shown = shownVitals(pack, key => Boolean(draft[key] || stored[key]), showsAll);
  const hiddenCount = VITALS.length - shown.length;
  const toggleLabel = showsAll ? '收起其他指标' : `更多指标（${hiddenCount}）`;
  const agingHint = agingSignsHint(patient, edits);
  return (
    <Section title="体征与检验" sub="改完点保存，会记入时间线并刷新评分">
      <Card gap={14}>
        <NumberGrid
          fields={shown.map(vital => ({ ...vital, hi: highestPlausible(vital, draft) }))}
          values={draft}
          onChange={set}
        />
        {showsAll || hiddenCount > 0 ? (
          <TextLink center label={toggleLabel} onPress={() => setShowsAll(!showsAll)} />
        ) : null}
        {/* Hidden if the specialty form asks for oxygen, too. An earlier answer stays, so that it can be cleared. */}
        {o2 || !pack.fields.some(({ key }) => key === 'o2mode') ? (
          <Choice
            label="氧疗"
            options={OXYGEN}
            value={o2}
            onChange={chosen => operations.updatePatient(id, { o2: chosen })}
          />
        ) : null}
        {notice ? <Notice tone="warn">{notice}</Notice> : null}
        {agingHint ? <Notice tone="warn">{agingHint}</Notice> : null}
        <Button icon="save-outline" label={unsaved ? '保存体征' : '已保存'} disabled={!unsaved} onPress={save} />
      </Card>
    </Section>
  );
}
