/*
 * Connects the embedded page's button, file field and audio element to the app. Commands arrive
 * through `window.__qvMusic`: the texts of the upload form are kept here for uploads, and the
 * other commands go to the playback code. Events go back through `tell`.
 */
import type { MusicCommand, MusicEvent } from '#/music/protocol';
import { runUpload, type UploadPage } from '#/music/upload/runUpload';
import { tellApp } from '#/platform/page/tellApp';
import { connectAudio } from './playback';
import { readDuration } from './readDuration';
import { postJson, postPart } from './transport';

/** The site's address. The document defines it before this script runs. */
declare const SITE: string;

declare global {
  interface Window {
    __qvMusic?: (command?: MusicCommand) => void;
  }
}

const button = document.querySelector('button')!;
const input = document.querySelector('input')!;
const tell = tellApp<MusicEvent>;
const runPlaybackCommand = connectAudio(document.querySelector('audio')!, tell);

let fields = { title: '', artist: '' };
let uploads = Promise.resolve();

const page: UploadPage = {
  readDuration,
  postToSite: (path, json) => postJson(SITE + path, json),
  postPart,
  // A function, so that an upload can read texts that arrived after it was queued.
  fields: () => fields,
  tell,
};

button.onclick = () => input.click();

input.onchange = () => {
  const file = input.files?.[0];
  // Empties the field. Otherwise nothing would happen when the doctor picks the same file again.
  input.value = '';
  // Queues the file behind earlier ones, so that two uploads don't run at once.
  if (file) uploads = uploads.then(() => runUpload(file, page));
};

window.__qvMusic = command => {
  if (command?.type === 'meta') {
    fields = { title: command.title, artist: command.artist };
    button.hidden = !command.canUpload;
  } else if (command) runPlaybackCommand(command);
};

// Comes last, because the app answers `ready` with commands, which need the handler above.
tell({ type: 'ready' });
