import type { MusicTrack } from '#/music/catalog';
import type { HeldUpload, TrackFields } from '#/music/upload/completion';
import { DEFAULT_PLAY_MODE, type PlayQueue, queueForOpen } from './queue';

export type PlayerState = {
  tracks: readonly MusicTrack[];
  canUpload: boolean;
  playbackReady: boolean;
  /** True after the first load of the music library, even if it failed. */
  loaded: boolean;
  loadError: string;
  needsLogin: boolean;

  /** True once the player has chosen the track to begin with. */
  hasOpeningTrack: boolean;
  queue: PlayQueue;
  shouldPlay: boolean;
  userPaused: boolean;
  /** True if the phone plays no sound before the user has tapped. */
  needsTap: boolean;
  /** In seconds. `reportedDuration` is 0 until the embedded web page has reported the length of the track. */
  position: number;
  reportedDuration: number;
  /** The number of failures of the current track. After the last retry `hasGivenUp` is true. */
  failures: number;
  hasGivenUp: boolean;
  pageReady: boolean;

  uploadForm: TrackFields;
  /** A file that is uploaded, but isn't in the library yet. */
  heldUpload?: HeldUpload;
  /** `uploading`: the embedded web page sends a song. `registering`: the app adds the song to the music library. */
  uploading: boolean;
  registering: boolean;
  progress: number;
  /** The message under the upload form. */
  status: string;
};

export const INITIAL_STATE: PlayerState = {
  tracks: [],
  canUpload: false,
  playbackReady: false,
  loaded: false,
  loadError: '',
  needsLogin: false,
  hasOpeningTrack: false,
  queue: queueForOpen(0, DEFAULT_PLAY_MODE, 0),
  shouldPlay: false,
  userPaused: false,
  needsTap: false,
  position: 0,
  reportedDuration: 0,
  failures: 0,
  hasGivenUp: false,
  pageReady: false,
  uploadForm: { title: '', artist: '' },
  uploading: false,
  registering: false,
  progress: 0,
  status: '',
};

export const currentTrack = ({ tracks, queue }: PlayerState): MusicTrack | undefined => tracks[queue.index];

export const durationOf = (state: PlayerState) => state.reportedDuration || currentTrack(state)?.durationSec || 0;

/** Formats a time as minutes and seconds: "3:07". */
export function playTime(seconds: number): string {
  const wholeSeconds = Math.max(0, Math.floor(seconds));
  return `${Math.floor(wholeSeconds / 60)}:${String(wholeSeconds % 60).padStart(2, '0')}`;
}
