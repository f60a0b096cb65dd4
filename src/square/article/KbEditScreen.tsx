/*
 * Loads an article into an edit form and lets the doctor change and save it. The outer part
 * decides between the form, a request to sign in, a refusal, an error and the loading state. The
 * editor then owns the working copy, and compares it by identity with the last saved one to know
 * about unsaved edits. A save first passes the text through `scrubEdits`, which can stop it and
 * put a masked text into the form.
 */
import { usePreventRemove } from 'expo-router/react-navigation';
import { useState } from 'react';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { getAgent } from '#/core/agents/registry/registry';
import { useAuth } from '#/core/auth/AuthProvider';
import { isSiteAdmin } from '#/core/auth/siteAdmin';
import {
  Button,
  Column,
  Empty,
  ErrorState,
  GUTTER,
  Line,
  Loading,
  Notice,
  Page,
  Screen,
  TextLink,
} from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { useAction } from '#/core/state/useAction';
import { useLoad } from '#/core/state/useLoad';
import { dialog } from '#/platform/dialog';
import { EditFields } from './EditFields';
import { type EditForm, loadEditForm } from './editForm';
import { openItem } from './openItem';
import { type SaveResult, saveEdit } from './saveEdit';
import { scrubEdits } from './scrubEdits';

/** The editor of a knowledge article, for the doctor who submitted it and for administrators. */
export function KbEditScreen() {
  // The `key` below gives each article a fresh component. Without it, a form opened for one
  // article could be saved under the id of the next.
  const { id, agent } = useRouteParams<'id' | 'agent'>();
  return (
    <Screen title="编辑条目">
      <Item key={id} id={Number(id)} agent={(getAgent(agent) ?? IMAGING).id} />
    </Screen>
  );
}

function Item({ id, agent }: { id: number; agent: string }) {
  const { doctor, account, accountReady, checked } = useAuth();
  const isAdmin = isSiteAdmin(doctor, account);
  // Stays null until both the doctor and the account are known. It changes with the account and
  // with administrator rights, since `loadEditForm` depends on them.
  const loadKey = doctor && accountReady ? `${account}:${isAdmin}` : null;
  const { data, error, reload } = useLoad(loadKey, () => loadEditForm(id, isAdmin), { fallback: '条目加载失败' });
  // The form stays open when the session ends, so that the doctor can sign in and go on. Signing out closes the form.
  const [openForm, setOpenForm] = useState<EditForm>();
  // A session that merely ended still has its `account`, so it doesn't count as signed out and the
  // form survives.
  const isSignedOut = accountReady && !account && !doctor;
  if (openForm && isSignedOut) setOpenForm(undefined);
  // Only the first loaded form is taken. Data from a later load, for example after signing in
  // again, must not replace what the doctor has typed.
  if (!openForm && data && data !== 'denied') setOpenForm(data);

  // Comes before the checks below, so an open form stays on the screen without a session or after
  // a refusal. `mayEdit` then turns false and a link to sign in appears.
  if (openForm) {
    return <Editor id={id} agent={agent} loaded={openForm} mayEdit={doctor !== null && data !== 'denied'} />;
  }
  if (checked && !doctor) {
    return (
      <Empty
        icon="person-circle-outline"
        title="登录后才能编辑"
        sub="投稿时用的医生账号登录后，可以修改自己提交的条目。"
        action="去登录"
        onAction={() => router.push('/login')}
      />
    );
  }
  if (data === 'denied') {
    return (
      <Empty
        icon="lock-closed-outline"
        title="没有这个条目的编辑权限"
        sub="只有提交者本人和管理员可以编辑。如果是你提交的，请确认登录的是投稿时的账号。"
        action="返回"
        onAction={goBackOrHome}
      />
    );
  }
  return error ? <ErrorState message={error} onRetry={reload} /> : <Loading />;
}

/** Asks the doctor before the screen closes with unsaved edits, also after the system's back button. */
function useConfirmLeaving(hasUnsavedEdits: boolean) {
  usePreventRemove(hasUnsavedEdits, ({ repeat }) =>
    dialog.alert('还没保存', '离开后这次的修改会丢失。', [
      { text: '继续编辑', style: 'cancel' },
      { text: '不保存，离开', style: 'destructive', onPress: repeat },
    ]),
  );
}

type EditorProps = { id: number; agent: string; loaded: EditForm; mayEdit: boolean };

function Editor({ id, agent, loaded, mayEdit }: EditorProps) {
  // `loaded` is just the initial value. Changes are merged into the newest state by an updater
  // function, so two edits in quick succession both survive.
  const [form, setForm] = useState(loaded);
  /** The content that was saved last. Each edit makes a new `form` object, so edits during a save count as unsaved. */
  const [savedForm, setSavedForm] = useState(loaded);
  // Keeps the form it belongs to. The notice shows only while that form is the current one, so it
  // disappears with the next edit.
  const [result, setResult] = useState<SaveResult & { form: EditForm }>();
  useConfirmLeaving(form !== savedForm);

  const save = useAction(
    async () => {
      // Compares the edits with the text as it was loaded. If something was masked, nothing is
      // sent: the doctor sees the masked text with a notice and has to press save again.
      const scrubbed = scrubEdits(form, loaded);
      if (scrubbed) {
        setForm(scrubbed.masked);
        return setResult({ ok: false, text: scrubbed.notice, form: scrubbed.masked });
      }
      setResult(undefined);
      const outcome = await saveEdit(id, form);
      // `form` is the object from the moment of the press. If the doctor types during the request,
      // the current form is a newer object and remains unsaved.
      if (outcome.ok) setSavedForm(form);
      setResult({ ...outcome, form });
    },
    { fallback: '保存失败，请稍后重试' },
  );

  // Opens the login on top of the editor, so the form is still there on return. The old error is
  // cleared, as it would then be out of date.
  function signIn() {
    save.clearError();
    router.push('/login');
  }

  return (
    <>
      <Page>
        <EditFields id={id} form={form} onChange={change => setForm(before => ({ ...before, ...change }))} />
      </Page>
      <Column style={{ paddingHorizontal: GUTTER, paddingVertical: 10 }}>
        {save.error ? <Notice tone="danger">{save.error}</Notice> : null}
        {mayEdit ? null : <TextLink center label="重新登录" onPress={signIn} />}
        {result?.form === form ? <Notice tone={result.ok ? 'info' : 'warn'}>{result.text}</Notice> : null}
        <Line>
          <Button grow icon="checkmark-outline" label="保存" loading={save.busy} onPress={() => save.run()} />
          <Button kind="soft" label="查看条目" onPress={() => openItem({ id, title: form.title }, agent)} />
          <Button kind="ghost" label="返回" onPress={goBackOrHome} />
        </Line>
      </Column>
    </>
  );
}
