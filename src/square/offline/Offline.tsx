/*
 * Shows the state of the offline copies, searches among them, and offers the tasks that update,
 * check or delete them. The status and the search results are loaded separately, and a change
 * announced by the store reloads both. So the controls don't hand their results to the list: they
 * keep only the progress and the closing report of their own task.
 */
import { useEffect, useState } from 'react';
import {
  Actions,
  Button,
  Card,
  confirm,
  Empty,
  Icon,
  Line,
  List,
  Notice,
  Screen,
  SearchBar,
  SectionHeader,
  SwitchRow,
  Txt,
} from '#/core/controls';
import { useAction } from '#/core/state/useAction';
import { useLoad } from '#/core/state/useLoad';
import { dialog } from '#/platform/dialog';
import { openItem } from '#/square/article/openItem';
import { type CasStatus, type OfflineHit, offlineStore } from './offlineStore';
import {
  checkReport,
  downloadQuestion,
  downloadReport,
  packText,
  type Report,
  statusRows,
  verifyReport,
} from './offlineTexts';
import type { Progress } from './records';

/**
 * These functions are called without `offlineStore` in front of them, so they must not depend on
 * `this`.
 */
const { casStatus, casSync, casVerify, casClear, setOfflinePack, offlineSearch, onCasChange } = offlineStore;

/**
 * Starts the update check and also marks it as the running task, which makes its button show the
 * loading state. Both places must use the same text.
 */
const CHECKING = '正在检查';

/** The screen for offline copies of knowledge articles: their state, updates, and a search among them. */
export function Offline() {
  const [query, setQuery] = useState('');
  const { data: status, error, reload: reloadStatus } = useLoad('status', casStatus);
  // The query is the key of the load, so each new text starts another search. `hits.key` tells
  // which text the results belong to.
  const { latest: hits, reload: reloadHits } = useLoad(query, () => offlineSearch(query));
  // The effect returns what `onCasChange` returns, which React calls to end the subscription when
  // the screen closes.
  useEffect(() => onCasChange(() => void Promise.all([reloadStatus(), reloadHits()])), [reloadStatus, reloadHits]);

  // Until the first search has finished, `hits` is undefined and the list shows no empty message,
  // since nothing is known yet. Afterwards the message follows `hits.key`, not `query`, so that it
  // fits the results on display. A text of spaces counts as no search.
  return (
    <Screen title="离线与缓存">
      <List
        items={hits?.data ?? []}
        keyOf={hit => hit.id}
        renderItem={hit => <OfflineItem hit={hit} />}
        header={
          <>
            <Txt kind="caption">
              打开过的影像知识条目存在这台设备上，没网也能看。内容带网站的签名，存之前和打开之前都会校验：签名不对，或者比本机更旧的，都会被拒绝。
            </Txt>
            <Card>
              {statusRows(status).map(([label, value]) => (
                <Line key={label} gap={12}>
                  <Txt kind="detail" color="sub">
                    {label}
                  </Txt>
                  <Txt kind="detail" color="ink" weight="600" grow style={{ textAlign: 'right' }}>
                    {value}
                  </Txt>
                </Line>
              ))}
            </Card>
            {error ? <Notice tone="danger">{error}</Notice> : null}
            <UpdateControls status={status} />
            <SectionHeader title="本机知识条目" sub="离线也能搜" />
            <SearchBar value={query} onChangeText={setQuery} placeholder="搜标题、摘要" />
          </>
        }
        empty={
          hits &&
          (hits.key.trim() ? (
            <Empty icon="cloud-offline-outline" title="本机没有匹配的条目" sub="换个词试试，或联网后在知识库里搜。" />
          ) : (
            <Empty
              icon="cloud-offline-outline"
              title="本机还没有保存条目"
              sub="打开影像知识条目后会自动保存，也可以开启离线知识包。"
            />
          ))
        }
      />
    </Screen>
  );
}

/** The switch for the download of all articles, and buttons to update, check and delete the offline copies. */
function UpdateControls({ status }: { status?: CasStatus }) {
  const [progressText, setProgressText] = useState('');
  const [report, setReport] = useState<Report>();
  // Adds a count only if there is more than one step: 3 of 40 gives the text and "3/40", while 1
  // of 1 gives the text alone.
  const progress: Progress = (done, total, text) => setProgressText(total > 1 ? `${text} ${done}/${total}` : text);
  // Removes the previous report first, so that an old result doesn't stand beside the new
  // progress. If the task rejects, the last line isn't reached and no report appears.
  const { run, busy, error } = useAction(async (label: string, task: () => Promise<Report | undefined>) => {
    setProgressText(label);
    setReport(undefined);
    setReport(await task());
  });
  // For tasks whose success needs no message: an undefined report hides the notice.
  const noReport = () => undefined;

  // Switching off starts at once, but switching on first asks, as it begins a download. The switch
  // shows `status.pack` and not the tap, so cancelling needs no undoing.
  function switchPack(on: boolean) {
    if (!on) return void run('正在关闭', () => setOfflinePack(false).then(noReport));
    dialog.alert('下载离线知识包', downloadQuestion(status?.packSize), [
      { text: '取消', style: 'cancel' },
      { text: '下载', onPress: () => run('正在下载', () => setOfflinePack(true, progress).then(downloadReport)) },
    ]);
  }

  async function clear() {
    if (await confirm('清空离线内容', '删除本机保存的所有知识条目副本，不影响收藏和记录。', '清空'))
      await run('正在清空', () => casClear().then(noReport));
  }

  // While a task is running, `busy` disables the switch and the buttons, so that a second task
  // can't be started here. A pack that is on can still be switched off when `packAllowed` is
  // false. Without a status, the switch stays disabled.
  return (
    <>
      <Card>
        <SwitchRow
          label="离线知识包"
          sub={packText(status)}
          checked={status?.pack ?? false}
          disabled={busy || !(status?.pack || status?.packAllowed)}
          onChange={switchPack}
        />
      </Card>
      <Actions>
        <Button
          small
          icon="refresh"
          label="检查更新"
          disabled={busy}
          loading={busy && progressText === CHECKING}
          onPress={() => run(CHECKING, () => casSync(true, progress).then(checkReport))}
        />
        <Button
          small
          kind="soft"
          icon="shield-checkmark-outline"
          label="校验本机内容"
          disabled={busy}
          onPress={() => run('正在校验', () => casVerify(progress).then(verifyReport))}
        />
        <Button small kind="danger" icon="trash-outline" label="清空" disabled={busy} onPress={clear} />
      </Actions>
      {busy ? <Txt kind="label" color="primary">{`${progressText}…`}</Txt> : null}
      {error ? <Notice tone="danger">{error}</Notice> : null}
      {report ? <Notice tone={report.warning ? 'warn' : 'info'}>{report.text}</Notice> : null}
    </>
  );
}

/**
 * An article without a title is shown by its number, such as "条目 7". An outdated copy gets a clock
 * in the warning colour, but can be opened like the others.
 */
function OfflineItem({ hit: { id, title, summary, stale } }: { hit: OfflineHit }) {
  return (
    <Card gap={4} onPress={() => openItem({ id, title })}>
      <Line>
        <Txt kind="strong" lines={2} grow>
          {title || `条目 ${id}`}
        </Txt>
        <Icon name={stale ? 'time-outline' : 'checkmark-circle-outline'} size={18} color={stale ? 'warn' : 'primary'} />
      </Line>
      {summary ? (
        <Txt kind="detail" lines={2}>
          {summary}
        </Txt>
      ) : null}
    </Card>
  );
}
