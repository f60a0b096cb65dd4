/*
 * Lets the doctor edit the profile that an agent uses. Edits collect in a partial profile that is
 * laid over the stored one, and the controls show the resulting draft. Saving hands only the
 * edited fields to onSave and, if they didn't reach the account, asks whether the profile is at
 * least stored. Clearing the learned topics goes through the same action.
 */
import { useState } from 'react';
import { MAX_EQUIPMENT, MAX_SUBS, withChanges } from '#/core/agents/profile/agentProfile';
import { ensureProfileStored } from '#/core/agents/profile/profileStore';
import { subLabel, subsForDept } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import {
  Button,
  Chip,
  ChipRow,
  Chips,
  Column,
  Field,
  FieldLabel,
  Line,
  Notice,
  Page,
  TextLink,
  Txt,
} from '#/core/controls';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { useAction } from '#/core/state/useAction';
import { useTheme } from '#/core/theme/theme';
import { withToggledEntry } from '#/core/values/withToggledEntry';
import { Options } from './Options';

/**
 * The cut comes after sorting, so the topics with the highest counts remain.
 */
const MAX_SHOWN_TOPICS = 6;

/**
 * loggedIn and name only shape the notice at the top. Where the profile is stored is up to onSave,
 * whose result decides between the two success messages.
 */
type PrefsTabProps = {
  agent: AgentDef;
  profile: AgentProfile;
  loggedIn: boolean;
  name: string;
  /** Resolves to true if the profile is now stored in the doctor's account. */
  onSave: (changes: Partial<AgentProfile>) => Promise<boolean>;
};

/** The doctor's preferences for the agent. Edits have no effect until they are saved. */
export function PrefsTab({ agent, profile, loggedIn, name, onSave }: PrefsTabProps) {
  const { tax, copy } = agent;
  /** The edited fields that aren't saved yet. The other fields show the profile, which may still be updated. */
  const [unsaved, setUnsaved] = useState<Partial<AgentProfile>>({});
  const [savedMessage, setSavedMessage] = useState('');
  // The controls read this draft, but the learned topics come straight from the profile, as they
  // can't be edited one by one.
  const draft = withChanges(agent, profile, unsaved);

  // A choice that is taken back arrives as an empty string and is kept as an edit, so that it is
  // saved like any other change.
  const edit = (change: Partial<AgentProfile>) => setUnsaved({ ...unsaved, ...change });

  const { run, busy, error } = useAction(async ({ forgetTopics }: { forgetTopics: boolean }) => {
    setSavedMessage('');
    // Clearing the topics also saves the pending edits. The empty object comes last, so it wins
    // over any other value for learned.
    const synced = await onSave(forgetTopics ? { ...unsaved, learned: {} } : unsaved);
    // The store is asked only if the account wasn't reached. Throwing here skips the steps below,
    // so the edits stay unsaved and can be sent again.
    if (!synced && !(await ensureProfileStored(agent))) throw new Error(NOT_SAVED_TEXT);
    // Keeps new edits, which the doctor has made while the earlier ones were being saved.
    setUnsaved(latest =>
      Object.fromEntries(
        Object.entries(latest).filter(([field, value]) => value !== unsaved[field as keyof AgentProfile]),
      ),
    );
    setSavedMessage(synced ? '已保存，偏好随账号同步' : '已保存在本机');
  });

  // An error comes first, and a success message is hidden while edits are pending. If the title is
  // changed from A to B while A is being saved, B stays in unsaved and no success is shown.
  const message = error || (Object.keys(unsaved).length > 0 ? '' : savedMessage);

  // The entries of tax.extra bring their own field, label and list, so an agent can add choices
  // without a change to the form. The const assertion keeps the field names as literals, which
  // lets draft[field] be type-checked.
  const choices = [
    { field: 'title', label: '年资', list: tax.titles },
    { field: 'answerStyle', label: '回答风格', list: tax.answerStyles },
    ...tax.extra,
    { field: 'guidelinePref', label: '指南偏好', list: tax.guidelinePrefs },
  ] as const;

  // The subspecialties on offer follow the draft's department, so they change as soon as another
  // one is tapped, before any save.
  return (
    <Page style={{ gap: 18 }}>
      <Notice>
        {loggedIn
          ? `已登录${name && ` ${name}`} · 偏好保存在你的Nornwick账号里，换设备也能用。`
          : '未登录时偏好保存在本机。登录Nornwick账号后可多设备同步。'}
      </Notice>
      <Options label="科室" list={tax.depts} value={draft.dept} onChange={dept => edit({ dept })} />
      <Column>
        <FieldLabel label={`我的${copy.subNoun}（最多 8 个）`} />
        <Chips
          options={subsForDept(agent, draft.dept)}
          value={draft.subs}
          onChange={key => edit({ subs: withToggledEntry(draft.subs, key).slice(0, MAX_SUBS) })}
        />
      </Column>
      {tax.caps ? (
        <Column>
          <FieldLabel label="本院可开展（影响转运建议）" />
          <Chips
            options={tax.caps}
            value={draft.caps}
            onChange={key => edit({ caps: withToggledEntry(draft.caps ?? [], key) })}
          />
        </Column>
      ) : null}
      {choices.map(({ field, label, list }) => (
        <Options key={field} label={label} list={list} value={draft[field]} onChange={key => edit({ [field]: key })} />
      ))}
      <Field
        multiline
        label={copy.equipmentLabel}
        placeholder={copy.equipmentPlaceholder}
        value={draft.equipment}
        maxLength={MAX_EQUIPMENT}
        onChangeText={equipment => edit({ equipment })}
      />
      <Learned agent={agent} learned={profile.learned} onReset={() => run({ forgetTopics: true })} />
      {message ? (
        <Txt kind="detail" color={error ? 'danger' : 'primary'} center>
          {message}
        </Txt>
      ) : null}
      <Button label="保存偏好" loading={busy} onPress={() => run({ forgetTopics: false })} />
    </Page>
  );
}

function Learned({
  agent,
  learned,
  onReset,
}: Pick<AgentProfile, 'learned'> & { agent: AgentDef; onReset: () => void }) {
  const { tag } = useTheme();
  // Sorts by count, highest first: { a: 2, b: 5 } puts b before a. Equal counts keep their order,
  // because the sort is stable. With no topics there is nothing to clear, so the link is left out,
  // too.
  const mostAsked = Object.entries(learned).sort(([, a], [, b]) => b - a);
  if (mostAsked.length === 0) return null;
  return (
    <Column gap={10}>
      <FieldLabel label="智能体记住的常问方向" />
      <ChipRow>
        {mostAsked.slice(0, MAX_SHOWN_TOPICS).map(([sub, count]) => (
          <Chip key={sub} small tone={tag.research} label={`${subLabel(agent, sub)} · ${count}`} />
        ))}
      </ChipRow>
      <Line>
        <TextLink label="清除记忆的方向" color="danger" onPress={onReset} />
      </Line>
    </Column>
  );
}
