/*
 * Holds the two forms of the knowledge screen, one for editing an article and one for pushing it.
 * Each copies its initial draft into state, merges typed changes into a new draft object and
 * builds its action from the latest draft on submit. `perform` returns whether the action
 * succeeded, and `FormSheet` closes only then.
 */
import { useState } from 'react';
import { FormSheet } from '#/console/kit/FormSheet';
import type { ConsoleScreen } from '#/console/kit/useConsole';
import { Chips, Txt } from '#/core/controls';
import { type KbEditDraft, saveAction } from './editDraft';
import { CHANNELS, type PushDraft, pushAction, toggleChannel } from './pushes';

/**
 * `perform` must return false on failure or cancellation, because the sheet takes true as the sign
 * to close.
 */
type FormProps<Draft> = { initialDraft: Draft; busy: boolean; perform: ConsoleScreen['perform']; onClose: () => void };

/**
 * Each `name` must be a text key of `KbEditDraft`, as it selects both the value shown and the key
 * changed by typing.
 */
const EDITOR_FIELDS = [
  { name: 'title', label: '标题' },
  { name: 'titleEn', label: '英文标题' },
  { name: 'summary', label: '摘要', multiline: true },
  { name: 'keywords', label: '关键词' },
  { name: 'keyPoints', label: '要点，一行一条', multiline: true },
  { name: 'sectionsText', label: '正文', multiline: true },
  { name: 'sourceName', label: '来源名' },
  { name: 'url', label: '原文链接' },
] as const;

export function ItemEditor({ initialDraft, busy, perform, onClose }: FormProps<KbEditDraft>) {
  // `initialDraft` counts only at mounting; a later change of this prop doesn't reach the form.
  const [draft, setDraft] = useState(initialDraft);
  return (
    <FormSheet
      title={`编辑条目 #${draft.id}`}
      fields={EDITOR_FIELDS}
      texts={draft}
      onType={change => setDraft({ ...draft, ...change })}
      busy={busy}
      onSubmit={() => perform(saveAction(draft))}
      onClose={onClose}
    />
  );
}

/**
 * The days stay text while the user types; `pushAction` turns them into a number.
 */
const PUSH_FIELDS = [
  { name: 'days', label: '站内保留天数', numeric: true },
  { name: 'title', label: '推送标题' },
  { name: 'body', label: '推送摘要', multiline: true },
] as const;

/**
 * Toggling a channel also creates a new draft object. If that happens during sending, `FormSheet`
 * sees different texts and stays open, just as after typing.
 */
export function PushForm({ initialDraft, busy, perform, onClose }: FormProps<PushDraft>) {
  const [draft, setDraft] = useState(initialDraft);
  return (
    <FormSheet
      title={`推送 #${draft.id}`}
      fields={PUSH_FIELDS}
      texts={draft}
      onType={change => setDraft({ ...draft, ...change })}
      submitLabel="推送"
      busy={busy}
      onSubmit={() => perform(pushAction(draft))}
      onClose={onClose}
    >
      <Txt kind="caption">站内进入智能体知识页「今日推荐」。App 写入消息队列。百度按当日名额提交，超出的排队。</Txt>
      <Chips
        options={CHANNELS}
        value={draft.channels}
        onChange={channel => setDraft({ ...draft, channels: toggleChannel(draft.channels, channel) })}
      />
    </FormSheet>
  );
}
