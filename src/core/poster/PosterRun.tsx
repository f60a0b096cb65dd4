import { useEffect, useEffectEvent, useRef } from 'react';
import { ActivityIndicator, Modal, Pressable, StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import type { EmbeddedPageHandle } from '#/platform/EmbeddedPage.types';
import { outcomeOf, type PosterJob } from './posterScript';

export type PosterOutcome = { data: string } | 'failed' | 'cancelled';

const PATIENCE = 25_000;
/** A web view may lose the script that it should run after loading, so it gets it again. */
const SECOND_TRY = 300;

/** Runs a job behind a waiting card and reports how it ended, once. */
export function PosterRun({ job, onEnd }: { job: PosterJob; onEnd: (outcome: PosterOutcome) => void }) {
  const { card, primary, overlay } = useTheme();
  const page = useRef<EmbeddedPageHandle>(null);
  const ended = useRef(false);

  const end = (outcome: PosterOutcome) => {
    if (ended.current) return;
    ended.current = true;
    onEnd(outcome);
  };
  const giveUp = useEffectEvent(() => end('failed'));

  useEffect(() => {
    const timer = setTimeout(giveUp, PATIENCE);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={() => end('cancelled')}
    >
      <View style={[styles.backdrop, { backgroundColor: overlay }]}>
        <View style={[styles.card, { backgroundColor: card }]}>
          <ActivityIndicator color={primary} />
          <Txt size={14.5}>正在生成长图…</Txt>
          <Pressable role="button" hitSlop={12} onPress={() => end('cancelled')}>
            <Txt size={14} weight="600" color={primary}>
              取消
            </Txt>
          </Pressable>
          <EmbeddedPage
            ref={page}
            hidden={{ width: 360, height: 640 }}
            source={job.source}
            scriptBefore={job.before}
            scriptAfter={job.script}
            userAgentSuffix="NornwickApp/1.0"
            onLoad={() => void setTimeout(() => page.current?.run(job.script), SECOND_TRY)}
            onMessage={message => {
              const outcome = outcomeOf(message);
              if (outcome) end(outcome);
            }}
            onError={() => end('failed')}
            onHttpError={status => {
              if (status >= 500) end('failed');
            }}
          />
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: { minWidth: 200, alignItems: 'center', gap: 14, padding: 24, borderRadius: radius.lg },
});
