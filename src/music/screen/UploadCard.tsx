/*
 * Shows the upload form from the player's state and sends each typed text back as an event, so the
 * fields keep no copy. Progress, the retry button and the message appear only when the state calls
 * for them.
 */
import { Button, Card, Field, ProgressBar, Txt } from '#/core/controls';
import type { Player } from '#/music/player/player';
import type { PlayerState } from '#/music/player/state';
import { DEFAULT_ARTIST, NAME_LENGTH } from '#/music/trackNames';

/** The form for a new song. The button that picks the file is below, in an embedded web page that uploads the file. */
export function UploadCard({ state, player }: { state: PlayerState; player: Player }) {
  const { uploadForm, heldUpload, progress, status } = state;
  // Covers both the sending of the file and its adding to the library. Either one shows the
  // progress bar and disables the retry button, which appears only for a held file with a key.
  const busy = state.uploading || state.registering;
  return (
    <Card gap={12}>
      <Txt kind="strong">添加歌曲</Txt>
      <Field
        label="歌名"
        placeholder="不填就用文件名"
        maxLength={NAME_LENGTH}
        value={uploadForm.title}
        onChangeText={title => player.control({ type: 'typed', fields: { title } })}
      />
      <Field
        label="歌手"
        placeholder={DEFAULT_ARTIST}
        maxLength={NAME_LENGTH}
        value={uploadForm.artist}
        onChangeText={artist => player.control({ type: 'typed', fields: { artist } })}
      />
      {busy ? <ProgressBar label="上传进度" fraction={progress} /> : null}
      {heldUpload?.key ? <Button kind="soft" label="再试一次" disabled={busy} onPress={player.reconfirm} /> : null}
      {status ? (
        <Txt kind="detail" color="danger">
          {status}
        </Txt>
      ) : null}
    </Card>
  );
}
