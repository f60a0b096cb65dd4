/*
 * Builds the specialty part of a patient record from the pack of that specialty. Edits go into a
 * draft from `useDraft`, and the button saves them; the stored values come in separately as
 * `stored`. Choices, numbers, texts and flags share this one draft, so a single save covers them
 * all.
 */
import { Button, Card, Chip, ChipRow, Column, Field, Notice, Section, Txt } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { hasFlag } from '#/core/specialtyPacks/specialtyValues';
import type { SpecValues } from '#/core/specialtyPacks/types';
import { Choice } from '#/workbench/controls/Choice';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { monthsHint } from './age';
import type { DraftForm } from './drafts';
import { NumberGrid } from './NumberGrid';
import { specialtySummary } from './patientTexts';
import { useDraft } from './useDraft';
import { specialtyFormSavedTitle } from './vitals';

export function SpecialtyForm({ id, specId, stored }: { id: string; specId: string; stored: SpecValues }) {
  const { name, fields, flags, focus } = patientPack(specId);
  // Tells the draft which entries belong to this form and how to title and word the saved result.
  // Flags get the prefix `flag_`, so a flag with the key `x` is the entry `flag_x` and cannot be
  // confused with a field named `x`. The chips below must write under the same prefix.
  const form: DraftForm = {
    field: 'spec',
    entries: [...fields, ...flags.map(({ key, label }) => ({ key: `flag_${key}`, label }))],
    title: specialtyFormSavedTitle(name),
    text: specialtySummary,
    done: '专科信息已保存，评分已刷新',
  };
  // Must stay above the early return: React needs the same hooks in the same order on each render,
  // even when a pack has nothing to show.
  const { draft, set, unsaved, notice, save } = useDraft(id, form, stored);
  if (fields.length + flags.length === 0) return null;

  // Groups the fields by type: choices first, then numbers, then texts, then flags. The pack's
  // order holds only within a group, and a field of any other type would not appear. The subtitle
  // names at most two focus points; with none, it explains saving instead. The hint for `agem`
  // uses the stored value, so it does not follow the typing.
  return (
    <Section
      title={`${name}专科`}
      sub={wrapIfNotEmpty('关注：', focus.slice(0, 2).join('、')) || '改完点保存，会记入时间线并刷新评分'}
    >
      <Card gap={14}>
        {fields
          .filter(field => field.type === 'select')
          .map(({ key, label, options }) => (
            <Choice
              key={key}
              label={label}
              options={options}
              value={draft[key]}
              onChange={option => set(key, option)}
            />
          ))}
        <NumberGrid signed fields={fields.filter(field => field.type === 'num')} values={draft} onChange={set} />
        {fields
          .filter(field => field.type === 'text')
          .map(({ key, label, placeholder }) => (
            <Field
              key={key}
              label={label}
              placeholder={placeholder || '—'}
              value={draft[key] ?? ''}
              hint={key === 'agem' ? monthsHint(stored.agem) : undefined}
              maxLength={80}
              onChangeText={text => set(key, text)}
            />
          ))}
        {flags.length > 0 ? (
          <Column>
            <Txt kind="label">病史与危险因素</Txt>
            <ChipRow>
              {flags.map(({ key, label }) => {
                // `hasFlag` takes the bare key, whereas `set` in the chip needs the prefixed one.
                const isTicked = hasFlag(draft, key);
                return (
                  <Chip
                    key={key}
                    active={isTicked}
                    label={isTicked ? `✓ ${label}` : label}
                    onPress={() => set(`flag_${key}`, isTicked ? '' : '1')}
                  />
                );
              })}
            </ChipRow>
          </Column>
        ) : null}
        {notice ? <Notice tone="warn">{notice}</Notice> : null}
        <Button icon="save-outline" label={unsaved ? '保存专科信息' : '已保存'} disabled={!unsaved} onPress={save} />
      </Card>
    </Section>
  );
}
