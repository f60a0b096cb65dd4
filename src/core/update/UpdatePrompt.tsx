/*
 * Shows the state of the app update and passes taps on to appUpdate, which owns that state. The
 * components keep none of their own: they read updateState through useAppUpdate and render again
 * when it changes. UpdatePrompt starts the checks once it is enabled and mounts the dialog, whose
 * texts and buttons follow from the phase of the download.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { Button, Column, Line, ProgressBar, Sheet, Txt } from '#/core/controls';
import { overTheAir } from '#/platform/overTheAir';
import {
  cancelDownload,
  downloadRelease,
  installRelease,
  otaDownloaded,
  snoozeRelease,
  type UpdateState,
  updateState,
} from './appUpdate';
import { fmtMB, percentOf, type ReleaseInfo } from './release';
import { startUpdateChecks } from './schedule';

export function useAppUpdate(): UpdateState {
  return useSyncExternalStore(updateState.subscribe, updateState.get);
}

/** While enabled, checks for updates and shows a dialog if a new package must be installed. */
export function UpdatePrompt({ enabled }: { enabled: boolean }) {
  const update = useAppUpdate();

  useEffect(() => {
    if (!enabled) return;
    startUpdateChecks();
    // React runs what onPending returns as the cleanup of this effect, when enabled changes or the
    // component unmounts.
    if (overTheAir.enabled()) return overTheAir.onPending(otaDownloaded);
  }, [enabled]);

  const { release, prompt } = update;
  // Both are checked because refreshRelease sets a withdrawn release to null but leaves prompt as
  // it was.
  return enabled && release && prompt ? <ReleaseDialog release={release} update={update} /> : null;
}

function introText({ size }: ReleaseInfo, forced: boolean): string {
  const lead = forced
    ? '当前版本已停止支持，请升级后继续使用。'
    : '这一版改动了原生功能，需要安装新安装包；数据和登录状态保留。';
  return size ? `${lead}安装包 ${fmtMB(size)}。` : lead;
}

function progressText({ phase, written, total }: UpdateState): string {
  if (phase === 'ready') return '下载完成，已校验。点「安装」后在系统界面确认。';
  // While the total is 0, the text ends after "0%". fmtMB returns an empty text for 0 bytes, so
  // the start of a download needs its own "0.0 MB".
  const sizes = total ? `\u3000${fmtMB(written) || '0.0 MB'} / ${fmtMB(total)}` : '';
  return `正在下载 ${percentOf(written, total)}%${sizes}`;
}

function ReleaseDialog({ release, update }: { release: ReleaseInfo; update: UpdateState }) {
  const { phase, forced, written, total, error } = update;
  const isDownloading = phase === 'downloading';
  // If this is undefined, the dialog has neither a "稍后" button nor an onClose handler. A forced
  // release thus can't be postponed, and a running download leaves just the cancel button.
  const postpone = forced || isDownloading ? undefined : snoozeRelease;
  return (
    <Sheet
      place="center"
      title={`发现新版本 ${release.version}`}
      onClose={postpone}
      actions={
        <Column grow gap={12}>
          {isDownloading || phase === 'ready' ? (
            <Column gap={6}>
              <ProgressBar label="下载进度" fraction={isDownloading ? percentOf(written, total) / 100 : 1} />
              <Txt kind="caption">{progressText(update)}</Txt>
            </Column>
          ) : null}
          {error ? (
            <Txt kind="detail" color="danger">
              {error}
            </Txt>
          ) : null}
          <Line gap={10}>
            {isDownloading ? <Button grow kind="ghost" label="取消下载" onPress={cancelDownload} /> : null}
            {postpone ? <Button grow kind="ghost" label="稍后" onPress={postpone} /> : null}
            {phase === 'ready' ? <Button grow label="安装" onPress={installRelease} /> : null}
            {phase === 'idle' ? <Button grow label="立即升级" onPress={downloadRelease} /> : null}
            {phase === 'error' ? <Button grow label="重新下载" onPress={downloadRelease} /> : null}
          </Line>
        </Column>
      }
    >
      <Txt>{introText(release, forced)}</Txt>
      <Column gap={4}>
        {release.notes.map((note, index) => (
          <Txt key={index} kind="detail">{`• ${note}`}</Txt>
        ))}
      </Column>
    </Sheet>
  );
}
