import type { MusicTrack } from '#/music/catalog';
import type { HeldUpload, TrackFields } from '#/music/upload/completion';
import { DEFAULT_PLAY_MODE, type PlayQueue, queueForOpen } from './queue';

export type PlayerState = {
  tracks: readonly MusicTrack[];
  canUpload: boolean;
  playbackReady: boolean;
  /** The first load of the library has ended, well or not. */
  loaded: boolean;
  loadError: string;
  needsLogin: boolean;

  /** The opening track has been chosen. */
  opened: boolean;
  queue: PlayQueue;
  /** The current track is meant to sound. */
  playWish: boolean;
  userPaused: boolean;
  /** The page has refused to start without a tap. */
  hint: boolean;
  /** In seconds; the duration is 0 until the page has reported one. */
  position: number;
  reportedDuration: number;
  /** Media errors of the current track; `gaveUp` once its retries are used up. */
  failures: number;
  gaveUp: boolean;
  pageReady: boolean;

  fields: TrackFields;
  held?: HeldUpload;
  /** The page is at an upload; the app is registering a held one. */
  uploading: boolean;
  registering: boolean;
  progress: number;
  /** The line under the upload form. */
  status: string;
};

export const INITIAL_STATE: PlayerState = {
  tracks: [],
  canUpload: false,
  playbackReady: false,
  loaded: false,
  loadError: '',
  needsLogin: false,
  opened: false,
  queue: queueForOpen(0, DEFAULT_PLAY_MODE, 0),
  playWish: false,
  userPaused: false,
  hint: false,
  position: 0,
  reportedDuration: 0,
  failures: 0,
  gaveUp: false,
  pageReady: false,
  fields: { title: '', artist: '' },
  uploading: false,
  registering: false,
  progress: 0,
  status: '',
};

export const currentTrack = ({ tracks, queue }: PlayerState): MusicTrack | undefined => tracks[queue.index];

export const durationOf = (state: PlayerState) => state.reportedDuration || currentTrack(state)?.durationSec || 0;

/** "3:07". */
export function playTime(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}
