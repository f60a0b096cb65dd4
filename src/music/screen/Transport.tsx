/*
 * Draws the row of playback buttons and reports each tap as an event, or through `onList` for the
 * list button. Nothing changes here directly: icons and captions follow the state that comes back
 * after the event.
 */
import { StyleSheet } from 'react-native';
import { Icon, IconButton, Line, Tappable, Txt } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';
import type { Player } from '#/music/player/player';
import { MODE_META, type PlayMode } from '#/music/player/queue';
import { currentTrack, type PlayerState } from '#/music/player/state';

/**
 * The `Record` type makes the compiler demand an icon for each new play mode.
 */
const MODE_GLYPHS: Record<PlayMode, Glyph> = { order: 'repeat', shuffle: 'shuffle', single: 'infinite' };

type TransportProps = { state: PlayerState; control: Player['control']; onList: () => void };

export function Transport({ state, control, onList }: TransportProps) {
  // `shouldPlay` decides both the icon and the event of the large button, so what it shows and
  // what it does can't differ.
  const { shouldPlay, playbackReady, queue } = state;
  // Without a track, skipping and playing are disabled, but the mode and the list stay available.
  // Playing also needs `playbackReady`, while skipping doesn't.
  const hasNoTrack = !currentTrack(state);
  return (
    <Line style={styles.row}>
      <CaptionedButton
        icon={MODE_GLYPHS[queue.mode]}
        caption={MODE_META[queue.mode].label}
        lit={queue.mode !== 'order'}
        onPress={() => control({ type: 'next-mode' })}
      />
      <IconButton
        name="play-skip-back"
        label="上一首"
        size={26}
        disabled={hasNoTrack}
        onPress={() => control({ type: 'skip', delta: -1 })}
      />
      <IconButton
        id="qv-music-play"
        name={shouldPlay ? 'pause-circle' : 'play-circle'}
        label={shouldPlay ? '暂停' : '播放'}
        size={68}
        color="primary"
        disabled={hasNoTrack || !playbackReady}
        onPress={() => control({ type: shouldPlay ? 'pause' : 'play' })}
      />
      <IconButton
        name="play-skip-forward"
        label="下一首"
        size={26}
        disabled={hasNoTrack}
        onPress={() => control({ type: 'skip', delta: 1 })}
      />
      <CaptionedButton icon="list" caption="列表" label="播放列表" onPress={onList} />
    </Line>
  );
}

type CaptionedButtonProps = { icon: Glyph; caption: string; label?: string; lit?: boolean; onPress: () => void };

/**
 * `label` names the button and falls back to the visible caption. The list button passes a longer
 * one, because its caption is short.
 */
function CaptionedButton({ icon, caption, label = caption, lit, onPress }: CaptionedButtonProps) {
  const color = lit ? 'primary' : 'sub';
  return (
    <Tappable label={label} onPress={onPress} style={styles.captioned}>
      <Icon name={icon} size={22} color={color} />
      <Txt kind="caption" color={color}>
        {caption}
      </Txt>
    </Tappable>
  );
}

/**
 * The minimum size keeps a button with a short caption large enough to tap.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'space-between' },
  captioned: { alignItems: 'center', justifyContent: 'center', minWidth: 56, minHeight: 48 },
});
