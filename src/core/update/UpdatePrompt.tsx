import { useEffect, useSyncExternalStore } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { Button, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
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

/** Checks for updates while enabled, and shows a release that asks for a new package over every screen. */
export function UpdatePrompt({ enabled }: { enabled: boolean }) {
  const update = useAppUpdate();

  useEffect(() => {
    if (!enabled) return;
    startUpdateChecks();
    if (overTheAir.enabled()) return overTheAir.onPending(otaDownloaded);
  }, [enabled]);

  const { release, prompt } = update;
  return enabled && release && prompt ? <ReleaseDialog release={release} update={update} /> : null;
}

function leadOf({ size }: ReleaseInfo, forced: boolean): string {
  const lead = forced
    ? '当前版本已停止支持，请升级后继续使用。'
    : '这一版改动了原生功能，需要安装新安装包；数据和登录状态保留。';
  return size ? `${lead}安装包 ${fmtMB(size)}。` : lead;
}

function progressOf({ phase, written, total }: UpdateState): string {
  if (phase === 'ready') return '下载完成，已校验。点「安装」后在系统界面确认。';
  const sizes = total ? `\u3000${fmtMB(written) || '0.0 MB'} / ${fmtMB(total)}` : '';
  return `正在下载 ${percentOf(written, total)}%${sizes}`;
}

function ReleaseDialog({ release, update }: { release: ReleaseInfo; update: UpdateState }) {
  const { card, sub, muted, danger, primary, bgAlt } = useTheme();
  const { phase, forced, written, total, error } = update;
  const notes = release.notes.map(note => `• ${note}`);
  const downloading = phase === 'downloading';
  const percent = phase === 'ready' ? 100 : percentOf(written, total);

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={() => {
        if (!forced && !downloading) snoozeRelease();
      }}
    >
      <View style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: card }]}>
          <Txt size={18} weight="800">
            {`发现新版本 ${release.version}`}
          </Txt>
          <Txt size={14} color={sub}>
            {leadOf(release, forced)}
          </Txt>
          {notes.length ? (
            <ScrollView style={styles.notes} contentContainerStyle={styles.noteList}>
              {notes.map((note, index) => (
                <Txt key={index} size={13.5} color={sub}>
                  {note}
                </Txt>
              ))}
            </ScrollView>
          ) : null}
          {downloading || phase === 'ready' ? (
            <View style={styles.progress}>
              <View
                role="progressbar"
                aria-valuenow={percent}
                aria-valuemin={0}
                aria-valuemax={100}
                style={[styles.bar, { backgroundColor: bgAlt }]}
              >
                <View style={[styles.bar, { backgroundColor: primary, width: `${percent}%` }]} />
              </View>
              <Txt size={12.5} color={muted}>
                {progressOf(update)}
              </Txt>
            </View>
          ) : null}
          {error ? (
            <Txt size={13} color={danger}>
              {error}
            </Txt>
          ) : null}
          <View style={styles.buttons}>
            {downloading ? <Button small kind="ghost" label="取消下载" onPress={cancelDownload} /> : null}
            {!downloading && !forced ? <Button small kind="ghost" label="稍后" onPress={snoozeRelease} /> : null}
            {phase === 'ready' ? <Button small label="安装" onPress={installRelease} /> : null}
            {phase === 'idle' ? <Button small label="立即升级" onPress={downloadRelease} /> : null}
            {phase === 'error' ? <Button small label="重新下载" onPress={downloadRelease} /> : null}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, padding: 24, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.38)' },
  card: {
    width: '100%',
    maxWidth: 420,
    maxHeight: '80%',
    alignSelf: 'center',
    padding: 20,
    gap: 12,
    borderRadius: radius.lg,
  },
  notes: { flexGrow: 0, maxHeight: 220 },
  noteList: { gap: 4 },
  progress: { gap: 6 },
  bar: { height: 6, borderRadius: 3 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10 },
});
