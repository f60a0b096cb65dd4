import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { Icon, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import type { PosterPayload } from './payload';
import { payloadJob } from './posterScript';
import { usePosterJob } from './usePosterJob';

/** Makes a long image of what `build` gives, an answer as a rule. */
export function AnswerLongImage({ build }: { build: () => PosterPayload }) {
  const { primary } = useTheme();
  const { busy, start, view } = usePosterJob('请再试一次，或先用「复制回答」。');
  return (
    <>
      <Pressable
        role="button"
        aria-busy={busy}
        hitSlop={8}
        onPress={() => start(payloadJob(build()))}
        style={({ pressed }) => [styles.action, pressed && { opacity: 0.7 }]}
      >
        {busy ? (
          <ActivityIndicator size={14} color={primary} />
        ) : (
          <Icon name="image-outline" size={14} color={primary} />
        )}
        <Txt size={12.5} weight="600" color={primary}>
          {busy ? '生成中…' : '保存为长图'}
        </Txt>
      </Pressable>
      {view}
    </>
  );
}

const styles = StyleSheet.create({ action: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
