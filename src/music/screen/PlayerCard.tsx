/*
 * Draws the card for the current track: title, seek bar, buttons, sharing and messages. It keeps
 * no playback state of its own: everything comes from `state`, and taps leave as events through
 * `control`. The one local state is the sharing tip in `Sharing`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Card, Column, Line, Notice, TextLink, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { type MusicTrack, musicShareBody } from '#/music/catalog';
import { MUSIC_PLAYBACK_FAIL } from '#/music/player/playbackRules';
import type { Player } from '#/music/player/player';
import { currentTrack, durationOf, type PlayerState } from '#/music/player/state';
import { share } from '#/platform/share';
import { SeekBar } from './SeekBar';
import { Transport } from './Transport';

type PlayerCardProps = { state: PlayerState; control: Player['control']; onList: () => void };

export function PlayerCard({ state, control, onList }: PlayerCardProps) {
  // Undefined if the library is empty. The parts below then show a placeholder text, and a tap on
  // the seek bar sends nothing.
  const track = currentTrack(state);
  // The hint to tap disappears as soon as `shouldPlay` is true, even if `needsTap` is still set.
  // The duration is the reported one, or the catalog's while that is 0, or else 0.
  return (
    <Card gap={14}>
      <NowPlaying track={track} emptyText={state.loadError ? '曲库暂时打不开' : '曲库还是空的'} />
      <SeekBar
        position={state.position}
        duration={durationOf(state)}
        onSeek={fraction => track && control({ type: 'seek', fraction })}
      />
      <Transport state={state} control={control} onList={onList} />
      <Sharing track={track} />
      {state.needsTap && !state.shouldPlay ? (
        <TextLink
          center
          icon="play-circle-outline"
          label="轻点屏幕即可播放"
          onPress={() => control({ type: 'play' })}
        />
      ) : null}
      {track && !state.playbackReady ? <Notice tone="warn">暂时不能播放</Notice> : null}
      {/* Doctors who may upload see this message under the upload form. */}
      {state.hasGivenUp && !state.canUpload ? <Notice tone="warn">{MUSIC_PLAYBACK_FAIL}</Notice> : null}
      {state.loadError ? <Notice tone="warn">{state.loadError}</Notice> : null}
    </Card>
  );
}

function NowPlaying({ track, emptyText }: { track?: MusicTrack; emptyText: string }) {
  const { primary, primaryPale } = useTheme();
  // Spreading the title splits it by code points, so a first character made of two UTF-16 units,
  // such as an emoji, isn't cut in half. `title[0]` would show a broken character.
  return (
    <Column gap={2}>
      <View aria-hidden style={[styles.disc, { backgroundColor: primary, borderColor: primaryPale }]}>
        <Txt size={36} weight="700" color="onPrimary">
          {track ? [...track.title][0] : '音'}
        </Txt>
      </View>
      <Txt kind="heading" center lines={2}>
        {track?.title ?? emptyText}
      </Txt>
      {track ? (
        <Txt kind="detail" center lines={1}>
          {track.artist}
        </Txt>
      ) : null}
    </Column>
  );
}

/** Both buttons open the same share sheet of the system. The tip says what to choose there. */
const SHARE_TARGETS = [
  { label: '转发微信', tip: '请在系统分享里选择微信' },
  { label: '转发朋友圈', tip: '请在系统分享里选择朋友圈' },
];

function Sharing({ track }: { track?: MusicTrack }) {
  // An empty string means that no tip is shown. A tap on the tip sets it back to that.
  const [shownTip, setShownTip] = useState('');
  // Shows the tip before the share sheet is requested, so it appears whatever the outcome. A
  // rejected share is ignored and leaves the tip in place.
  function shareWithTip(tip: string) {
    setShownTip(tip);
    share.text(musicShareBody(track).text).catch(() => {});
  }
  return (
    <>
      <Line>
        {SHARE_TARGETS.map(({ label, tip }) => (
          <Button key={label} small grow kind="ghost" label={label} onPress={() => shareWithTip(tip)} />
        ))}
      </Line>
      {shownTip ? (
        <TextLink center kind="caption" color="sub" label={shownTip} onPress={() => setShownTip('')} />
      ) : null}
    </>
  );
}

/**
 * The radius of 62 is half of 124, which makes a circle. The border lies inside that size and
 * leaves 124 - 2 × 14 = 96 for the letter.
 */
const styles = StyleSheet.create({
  disc: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 124,
    height: 124,
    marginVertical: 8,
    borderRadius: 62,
    borderWidth: 14,
  },
});
