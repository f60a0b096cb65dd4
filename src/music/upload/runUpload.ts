import { asRecord, asText, fieldsOf, maybeNumber } from '#/core/state/json';
import type { MusicEvent } from '#/music/protocol';
import { DEFAULT_ARTIST, musicTitleFrom } from '#/music/trackNames';
import { addToLibrary, type HeldUpload, type PostToSite, siteRefusal, type TrackFields } from './completion';
import { type PartOutcome, type PartRequest, uploadMusicDirect } from './direct';
import { isFileAlreadyUploaded, uploadFailureText } from './failure';

/** The functions that an upload needs from the web page in which it runs, such as sending a part of the file. */
export type UploadPage = {
  readDuration: (file: File) => Promise<number | null>;
  postToSite: PostToSite;
  postPart: (url: string, request: PartRequest) => Promise<PartOutcome>;
  fields: () => TrackFields;
  tell: (event: MusicEvent) => void;
};

const readTicket = fieldsOf({ token: asText, key: asText, uploadHost: asText, chunkSize: maybeNumber });

async function ticketFor({ name, size, type }: File, { postToSite }: UploadPage) {
  const reply = await postToSite('/api/doctor/music/upload-token', { filename: name, size, mime: type });
  if (reply.status === 0) throw new Error('网络不可用，请检查连接后重试');
  if (!reply.ok) throw siteRefusal(reply);
  return readTicket(reply.json);
}

async function upload(file: File, page: UploadPage) {
  const duration = await page.readDuration(file);
  const { token, key, uploadHost, chunkSize } = await ticketFor(file, page);
  const onProgress = (sent: number, total: number) => page.tell({ type: 'progress', ratio: sent / total });
  await uploadMusicDirect({ file, token, key, uploadHost, chunkSize, post: page.postPart, onProgress });

  // Reads the names only after the upload, because the doctor may type them while the file is sent.
  const { title, artist } = page.fields();
  const uploadedFile: HeldUpload = {
    key,
    title: musicTitleFrom(title, file.name),
    filename: file.name,
    artist: artist || DEFAULT_ARTIST,
    durationSec: duration || undefined,
    size: file.size,
  };
  const fileIsUploaded: MusicEvent = { type: 'held', item: uploadedFile };
  page.tell(fileIsUploaded);
  const reply = await addToLibrary(uploadedFile, page.postToSite);
  const { track = null } = asRecord(reply);
  const trackIsInLibrary: MusicEvent = { type: 'uploaded', track, playbackNote: true };
  page.tell(trackIsInLibrary);
}

/** Uploads a picked file, adds it to the library, and reports the progress to the player. Never rejects. */
export async function runUpload(file: File, page: UploadPage): Promise<void> {
  page.tell({ type: 'busy', busy: true, progress: 0 });
  try {
    await upload(file, page);
  } catch (failure) {
    page.tell({ type: 'notice', text: uploadFailureText(failure, '上传失败'), held: isFileAlreadyUploaded(failure) });
  }
  page.tell({ type: 'busy', busy: false });
}
