/*
 * Computes the music player's next state from an event, together with the commands that the
 * embedded web page must run. The event first yields a partial change, which is merged into the
 * old state. Then a new or newly playable track may be started, and at last the old and the new
 * state are compared to find the commands. Besides `ready`, `seek` and `ended`, an event causes
 * commands only through a difference between these states, so a state must be replaced and not
 * mutated.
 */
import { clamp } from '#/core/values/numbers';
import { type MusicCatalog, type MusicTrack, musicNativeStreamUrl } from '#/music/catalog';
import type { MusicCommand, MusicEvent } from '#/music/protocol';
import type { TrackFields } from '#/music/upload/completion';
import { MUSIC_PLAYBACK_FAIL, musicPlaybackRecovery, playbackAfterRejection, shouldAutoplay } from './playbackRules';
import { cycleMode, openingIndex, type PlayMode, queueForOpen, type Random, stepIndex } from './queue';
import { currentTrack, durationOf, INITIAL_STATE, type PlayerState } from './state';

export type ControlEvent =
  | { type: 'play' | 'pause' | 'next-mode' }
  | { type: 'skip'; delta: 1 | -1 }
  | { type: 'choose'; index: number }
  | { type: 'seek'; fraction: number }
  | { type: 'typed'; fields: Partial<TrackFields> };

type LibraryEvent =
  | { type: 'opened'; catalog: MusicCatalog; mode: PlayMode; trackId?: number }
  | { type: 'open-failed'; message: string; needsLogin: boolean }
  | { type: 'refreshed'; catalog: MusicCatalog }
  | { type: 'deleted'; tracks: readonly MusicTrack[] }
  | { type: 'registering'; running: boolean }
  | { type: 'registered' };

export type PlayerEvent = ControlEvent | LibraryEvent | MusicEvent;

type Change = Partial<PlayerState>;

/** Replaces the tracks. The index stays the same, even if another track is now at this position. */
function replaceTracks({ queue }: PlayerState, tracks: readonly MusicTrack[]): Change {
  // If the last of three tracks is deleted while it is current, the index moves from 2 to 1. An
  // empty list gives 0, not -1.
  const index = Math.max(0, Math.min(queue.index, tracks.length - 1));
  return { tracks, queue: { ...queue, index, length: tracks.length } };
}

function replaceCatalog(state: PlayerState, { tracks, canUpload, playbackReady }: MusicCatalog): Change {
  return { ...replaceTracks(state, tracks), canUpload, playbackReady, needsLogin: false, loadError: '' };
}

/** Returns the changes when the user starts the music. A stream that has failed too often gets new retries. */
function startByUser({ hasGivenUp, status }: PlayerState): Change {
  // Only the status of a playback failure is cleared; other notices stay. Before the player has
  // given up, the failures keep counting, so pausing and playing doesn't add retries.
  return {
    shouldPlay: true,
    userPaused: false,
    needsTap: false,
    status: status === MUSIC_PLAYBACK_FAIL ? '' : status,
    ...(hasGivenUp && { failures: 0, hasGivenUp: false }),
  };
}

function changeBy(state: PlayerState, event: PlayerEvent, rng?: Random): Change {
  const { queue, userPaused } = state;
  switch (event.type) {
    case 'opened': {
      const change = { ...replaceCatalog(state, event.catalog), loaded: true, hasOpeningTrack: true };
      // Opening again keeps the place in the queue. Only the first catalog chooses where to start.
      if (state.hasOpeningTrack) return change;
      const { tracks } = event.catalog;
      const index = openingIndex(tracks.length, {
        focusIndex: tracks.findIndex(({ id }) => id === event.trackId),
        rng,
      });
      return { ...change, queue: queueForOpen(tracks.length, event.mode, index, rng) };
    }
    case 'open-failed':
      // `loaded` becomes true after a failure, too. `needsLogin` stays true until a catalog
      // arrives, which resets it.
      return { loaded: true, loadError: event.message, needsLogin: state.needsLogin || event.needsLogin };
    case 'refreshed':
      return replaceCatalog(state, event.catalog);
    case 'deleted':
      return replaceTracks(state, event.tracks);
    case 'registering':
      return { registering: event.running, ...(event.running && { status: '' }) };
    case 'registered':
      return { heldUpload: undefined };

    case 'play':
      return startByUser(state);
    case 'pause':
      return { shouldPlay: false, userPaused: true, needsTap: false };
    case 'skip':
      return { ...startByUser(state), queue: stepIndex(queue, event.delta, { rng }) };
    case 'choose':
      return { ...startByUser(state), queue: queueForOpen(queue.length, queue.mode, event.index, rng) };
    case 'next-mode': {
      const mode = cycleMode(queue.mode);
      // Shuffling builds a new queue from the current index. The other modes keep the queue and
      // change only its mode.
      return { queue: mode === 'shuffle' ? queueForOpen(queue.length, mode, queue.index, rng) : { ...queue, mode } };
    }
    case 'seek':
      // A fraction of 0.25 in a track of 200 seconds gives 50. A fraction of 1.4 counts as 1.
      return { position: clamp(event.fraction, 0, 1) * durationOf(state) };
    case 'typed':
      return { uploadForm: { ...state.uploadForm, ...event.fields } };

    case 'ready':
      // The embedded web page, which plays and uploads music, has just loaded. A reload ends any running upload.
      return { pageReady: true, uploading: false };
    case 'time':
      // The page reports 0 while it doesn't know the length, so the last known length is kept.
      return { position: event.current, reportedDuration: event.duration || state.reportedDuration };
    case 'ended':
      return { queue: stepIndex(queue, 1, { naturalEnd: true, rng }), shouldPlay: !userPaused };
    case 'denied': {
      const { playing, hint: needsTap } = playbackAfterRejection(event, userPaused);
      // After a pause by the user, a rejection is neither a failure nor a reason to ask for a tap.
      const isFailure = !needsTap && !userPaused;
      return { shouldPlay: playing, needsTap, ...(isFailure && { status: event.message || '不能播放' }) };
    }
    case 'media-error': {
      // The first two errors raise `failures` to 1 and 2, and each rise makes `playbackCommands`
      // load a new address. The third error leaves `failures` at 2, so nothing is loaded again.
      const recovery = musicPlaybackRecovery({ failures: state.failures, trackId: currentTrack(state)?.id });
      if (recovery.action === 'retry') return { failures: recovery.failures };
      return { hasGivenUp: true, status: recovery.message };
    }
    case 'busy':
      return { uploading: event.busy };
    case 'progress':
      return { progress: event.ratio };
    case 'held':
      return { heldUpload: event.item };
    case 'notice':
      return { status: event.text };
    case 'uploaded':
      return { heldUpload: undefined, uploadForm: INITIAL_STATE.uploadForm, progress: 0 };
  }
}

const hasChanged = (before: PlayerState, after: PlayerState, ...names: (keyof PlayerState)[]) =>
  names.some(name => before[name] !== after[name]);

/**
 * Compares ids, not positions, because a deletion can put another track at the same index.
 */
const hasNewTrack = (before: PlayerState, after: PlayerState) => currentTrack(before)?.id !== currentTrack(after)?.id;

/** A new track starts from its beginning. It plays automatically, unless the user has paused the player. */
function startTrackIfNewOrNowPlayable(before: PlayerState, state: PlayerState): PlayerState {
  const isNewTrack = hasNewTrack(before, state);
  const mayBeNowPlayable = hasChanged(before, state, 'loaded', 'playbackReady');
  // After `denied`, neither `shouldPlay` nor `userPaused` is true. Without this exit, the
  // automatic start below would set `shouldPlay` again at once, although the phone has just
  // refused to play.
  if (!isNewTrack && !mayBeNowPlayable) return state;
  const { loaded, playbackReady, userPaused } = state;
  const hasTrack = currentTrack(state) !== undefined;
  const startsAutomatically = loaded && shouldAutoplay({ ready: playbackReady, hasTrack, userPaused });
  const keepsPlaying = hasTrack && state.shouldPlay;
  return {
    ...state,
    ...(isNewTrack && { failures: 0, hasGivenUp: false, position: 0, reportedDuration: 0 }),
    shouldPlay: startsAutomatically || keepsPlaying,
  };
}

/** Returns commands that make the embedded web page play or pause the track. A loaded `src` isn't loaded again. */
function loadAndPlayOrPause(state: PlayerState): MusicCommand[] {
  const track = currentTrack(state);
  // Without a playable track the page must drop its source, or a deleted track could play on.
  if (!track || !state.playbackReady) return [{ type: 'clear' }];
  const url = musicNativeStreamUrl(track.id, state.failures);
  return [{ type: 'src', id: track.id, url }, { type: state.shouldPlay && !state.userPaused ? 'play' : 'pause' }];
}

function playbackCommands(before: PlayerState, state: PlayerState, eventType: PlayerEvent['type']): MusicCommand[] {
  if (eventType === 'seek') return [{ type: 'seek', time: state.position }];
  const isNewTrack = hasNewTrack(before, state);
  // In mode `single`, for example, the next track is the same one. Its id shows no difference, and
  // the page ignores an address that is already loaded, so it must be told to go back to the
  // start.
  const mustRepeatTrack = eventType === 'ended' && !isNewTrack;
  if (mustRepeatTrack) {
    const backToStart: MusicCommand = { type: 'seek', time: 0 };
    return state.shouldPlay ? [backToStart, { type: 'play' }] : [backToStart];
  }
  const isNewPage = eventType === 'ready';
  const mustPlayOrPause = hasChanged(before, state, 'shouldPlay', 'playbackReady');
  const mustRetryStream = hasChanged(before, state, 'failures');
  return isNewPage || isNewTrack || mustPlayOrPause || mustRetryStream ? loadAndPlayOrPause(state) : [];
}

/** The embedded web page uploads the songs, so it must know what the doctor has typed into the upload form. */
function uploadFormCommands(before: PlayerState, state: PlayerState, eventType: PlayerEvent['type']): MusicCommand[] {
  const isNewPage = eventType === 'ready';
  // Compares the form by reference. Each `typed` event makes a new object and so sends the form,
  // even if the text is the same.
  const isFormChanged = hasChanged(before, state, 'uploadForm', 'canUpload');
  if (!isNewPage && !isFormChanged) return [];
  const { title, artist } = state.uploadForm;
  return [{ type: 'meta', title, artist, canUpload: state.canUpload }];
}

function commandsFor(before: PlayerState, state: PlayerState, { type: eventType }: PlayerEvent): MusicCommand[] {
  // Nothing is sent until the page is ready. The `ready` event then sends the source, play or
  // pause, and the form together, so earlier changes aren't lost.
  if (!state.pageReady) return [];
  return [...playbackCommands(before, state, eventType), ...uploadFormCommands(before, state, eventType)];
}

/** Returns the player's state after an event, and commands for the embedded web page, which plays the sound. */
export function step(before: PlayerState, event: PlayerEvent, rng?: Random) {
  const state = startTrackIfNewOrNowPlayable(before, { ...before, ...changeBy(before, event, rng) });
  return { state, commands: commandsFor(before, state, event) };
}
