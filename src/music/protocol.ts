import { asFlag, asNumber, asRecord, asText, maybeNumber, parseJson, recordOf } from '#/core/state/json';
import type { HeldUpload } from '#/music/upload/completion';

/** A command from the app to the embedded web page, which plays and uploads music. */
export type MusicCommand =
  | { type: 'meta'; title: string; artist: string; canUpload: boolean }
  | { type: 'src'; id: number; url: string }
  | { type: 'seek'; time: number }
  | { type: 'clear' | 'play' | 'pause' };

/** An event that the embedded web page reports to the app. */
export type MusicEvent =
  | { type: 'ready' | 'ended' | 'media-error' }
  | { type: 'time'; current: number; duration: number }
  | { type: 'denied'; name: string; message: string }
  | { type: 'busy'; busy: boolean; progress?: 0 }
  | { type: 'progress'; ratio: number }
  | { type: 'held'; item: HeldUpload }
  | { type: 'uploaded'; track?: unknown; playbackNote?: true }
  | { type: 'notice'; text: string; held?: boolean };

const readHeld = recordOf({
  key: asText,
  title: asText,
  filename: asText,
  artist: asText,
  durationSec: maybeNumber,
  size: asNumber,
});

/** Reads a message from the embedded web page, which plays and uploads music. Returns undefined for an unknown one. */
export function readMusicEvent(text: string): MusicEvent | undefined {
  const message = asRecord(parseJson(text));
  const { type } = message;
  switch (type) {
    case 'ready':
    case 'ended':
    case 'media-error':
    case 'uploaded':
      return { type };
    case 'time':
      return { type, current: asNumber(message.current), duration: asNumber(message.duration) };
    case 'denied':
      return { type, name: asText(message.name), message: asText(message.message) };
    case 'busy':
      return { type, busy: asFlag(message.busy) };
    case 'progress':
      return { type, ratio: asNumber(message.ratio) };
    case 'notice':
      return { type, text: asText(message.text) };
    case 'held': {
      const item = readHeld(message.item);
      return item && { type, item };
    }
  }
}
