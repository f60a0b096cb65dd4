/*
 * Lists the library, marks the current track and lets the user choose or delete one. Rows and
 * queue share the same numbering: a row's place in `tracks` is compared with `queue.index` and
 * sent with `choose`. The list must therefore not be sorted or filtered here.
 */
import { StyleSheet } from 'react-native';
import { Card, confirm, IconButton, Line, Tappable, Txt } from '#/core/controls';
import type { MusicTrack } from '#/music/catalog';
import type { Player } from '#/music/player/player';
import { MODE_META, type PlayQueue } from '#/music/player/queue';
import { playTime } from '#/music/player/state';

type TrackListProps = { tracks: readonly MusicTrack[]; queue: PlayQueue; canDelete: boolean; player: Player };

export function TrackList({ tracks, queue, canDelete, player }: TrackListProps) {
  // Nothing is deleted unless the user confirms. `player.remove` turns a failed deletion into a
  // status text, so it needs no catch here.
  async function remove(track: MusicTrack) {
    if (await confirm('从曲库删除这首？', '', '删除')) await player.remove(track);
  }
  // A missing or zero duration is left out, so no "0:00" appears after the artist.
  return (
    <Card gap={4}>
      <Txt kind="label">播放列表 · {MODE_META[queue.mode].label}</Txt>
      {tracks.length === 0 ? <Txt kind="detail">还没有歌曲。</Txt> : null}
      {tracks.map((track, index) => (
        <Line key={track.id} gap={14}>
          <Tappable
            selected={index === queue.index}
            onPress={() => player.control({ type: 'choose', index })}
            style={styles.track}
          >
            <Txt kind="strong" lines={1} color={index === queue.index ? 'primary' : undefined}>
              {track.title}
            </Txt>
            <Txt kind="caption" lines={1}>
              {track.artist}
              {track.durationSec ? ` · ${playTime(track.durationSec)}` : ''}
            </Txt>
          </Tappable>
          {canDelete ? (
            <IconButton
              name="trash-outline"
              size={18}
              color="sub"
              label={`删除${track.title}`}
              onPress={() => remove(track)}
            />
          ) : null}
        </Line>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ track: { flex: 1, paddingVertical: 5 } });
