import type { MusicCommand, MusicEvent } from '#/music/protocol';
import { runUpload, type UploadPage } from '#/music/upload/runUpload';
import { tellApp } from '#/platform/page/tellApp';
import { playback } from './playback';
import { readDuration } from './readDuration';
import { postJson, postPart } from './transport';

/** Written into the document before this script. */
declare const SITE: string;

declare global {
  interface Window {
    __qvMusic?: (command?: MusicCommand) => void;
  }
}

const button = document.querySelector('button')!;
const input = document.querySelector('input')!;
const tell = tellApp<MusicEvent>;
const obey = playback(document.querySelector('audio')!, tell);

let fields = { title: '', artist: '' };
let uploads = Promise.resolve();

const page: UploadPage = {
  readDuration,
  postToSite: (path, json) => postJson(SITE + path, json),
  postPart,
  fields: () => fields,
  tell,
};

button.onclick = () => input.click();

input.onchange = () => {
  const file = input.files?.[0];
  // Else picking the same file again would change nothing.
  input.value = '';
  if (file) uploads = uploads.then(() => runUpload(file, page));
};

window.__qvMusic = command => {
  if (command?.type === 'meta') {
    fields = { title: command.title, artist: command.artist };
    button.hidden = !command.canUpload;
  } else if (command) obey(command);
};

tell({ type: 'ready' });
