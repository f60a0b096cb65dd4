import { clamp } from '#/core/values/numbers';
import { type MusicCatalog, type MusicTrack, musicNativeStreamUrl } from '#/music/catalog';
import type { MusicCommand, MusicEvent } from '#/music/protocol';
import type { TrackFields } from '#/music/upload/completion';
import { MUSIC_PLAYBACK_FAIL, musicPlaybackRecovery, playbackAfterRejection, shouldAutoplay } from './playbackRules';
import { cycleMode, openingIndex, type PlayMode, queueForOpen, type Random, stepIndex } from './queue';
import { currentTrack, durationOf, INITIAL_STATE, type PlayerState } from './state';

/** What the user does with the controls. */
export type ControlEvent =
  | { type: 'play' | 'pause' | 'next-mode' }
  | { type: 'skip'; delta: 1 | -1 }
  | { type: 'choose'; index: number }
  | { type: 'seek'; fraction: number }
  | { type: 'typed'; fields: Partial<TrackFields> };

/** What the calls to the service bring. */
type LibraryEvent =
  | { type: 'opened'; catalog: MusicCatalog; mode: PlayMode; trackId?: number }
  | { type: 'open-failed'; message: string; needsLogin: boolean }
  | { type: 'refreshed'; catalog: MusicCatalog }
  | { type: 'deleted'; tracks: readonly MusicTrack[] }
  | { type: 'registering'; running: boolean }
  | { type: 'registered' };

export type PlayerEvent = ControlEvent | LibraryEvent | MusicEvent;

type Change = Partial<PlayerState>;

/** The index keeps its place in the list and doesn't follow a track that has moved. */
function withTracks({ queue }: PlayerState, tracks: readonly MusicTrack[]): Change {
  const index = Math.max(0, Math.min(queue.index, tracks.length - 1));
  return { tracks, queue: { ...queue, index, length: tracks.length } };
}

function withCatalog(state: PlayerState, { tracks, canUpload, playbackReady }: MusicCatalog): Change {
  return { ...withTracks(state, tracks), canUpload, playbackReady, needsLogin: false, loadError: '' };
}

/** Every start by the user; a stream that was given up gets its retries back. */
function started({ gaveUp, status }: PlayerState): Change {
  return {
    playWish: true,
    userPaused: false,
    hint: false,
    status: status === MUSIC_PLAYBACK_FAIL ? '' : status,
    ...(gaveUp && { failures: 0, gaveUp: false }),
  };
}

function changeBy(state: PlayerState, event: PlayerEvent, rng?: Random): Change {
  const { queue, userPaused } = state;
  switch (event.type) {
    case 'opened': {
      const change = { ...withCatalog(state, event.catalog), loaded: true, opened: true };
      if (state.opened) return change;
      const { tracks } = event.catalog;
      const index = openingIndex(tracks.length, {
        focusIndex: tracks.findIndex(({ id }) => id === event.trackId),
        rng,
      });
      return { ...change, queue: queueForOpen(tracks.length, event.mode, index, rng) };
    }
    case 'open-failed':
      return { loaded: true, loadError: event.message, needsLogin: state.needsLogin || event.needsLogin };
    case 'refreshed':
      return withCatalog(state, event.catalog);
    case 'deleted':
      return withTracks(state, event.tracks);
    case 'registering':
      return { registering: event.running, ...(event.running && { status: '' }) };
    case 'registered':
      return { held: undefined };

    case 'play':
      return started(state);
    case 'pause':
      return { playWish: false, userPaused: true, hint: false };
    case 'skip':
      return { ...started(state), queue: stepIndex(queue, event.delta, { rng }) };
    case 'choose':
      return { ...started(state), queue: queueForOpen(queue.length, queue.mode, event.index, rng) };
    case 'next-mode': {
      const mode = cycleMode(queue.mode);
      return { queue: mode === 'shuffle' ? queueForOpen(queue.length, mode, queue.index, rng) : { ...queue, mode } };
    }
    case 'seek':
      return { position: clamp(event.fraction, 0, 1) * durationOf(state) };
    case 'typed':
      return { fields: { ...state.fields, ...event.fields } };

    case 'ready':
      // An upload ends with the page that it ran in.
      return { pageReady: true, uploading: false };
    case 'time':
      return { position: event.current, reportedDuration: event.duration || state.reportedDuration };
    case 'ended':
      return { queue: stepIndex(queue, 1, { naturalEnd: true, rng }), playWish: !userPaused };
    case 'denied': {
      const { playing, hint } = playbackAfterRejection(event, userPaused);
      return { playWish: playing, hint, ...(!hint && !userPaused && { status: event.message || '不能播放' }) };
    }
    case 'media-error': {
      const recovery = musicPlaybackRecovery({ failures: state.failures, trackId: currentTrack(state)?.id });
      return recovery.action === 'retry' ? { failures: recovery.failures } : { gaveUp: true, status: recovery.message };
    }
    case 'busy':
      return { uploading: event.busy };
    case 'progress':
      return { progress: event.ratio };
    case 'held':
      return { held: event.item };
    case 'notice':
      return { status: event.text };
    case 'uploaded':
      return { held: undefined, fields: INITIAL_STATE.fields, progress: 0 };
  }
}

const differ = (a: PlayerState, b: PlayerState, ...names: (keyof PlayerState)[]) =>
  names.some(name => a[name] !== b[name]);

const trackChanged = (a: PlayerState, b: PlayerState) => currentTrack(a)?.id !== currentTrack(b)?.id;

/** What follows from a change: another track begins afresh, and plays by itself unless the user has paused. */
function settled(before: PlayerState, state: PlayerState): PlayerState {
  const isNew = trackChanged(before, state);
  if (!isNew && !differ(before, state, 'loaded', 'playbackReady')) return state;
  const hasTrack = currentTrack(state) !== undefined;
  const autoplay =
    state.loaded && shouldAutoplay({ ready: state.playbackReady, hasTrack, userPaused: state.userPaused });
  return {
    ...state,
    ...(isNew && { failures: 0, gaveUp: false, position: 0, reportedDuration: 0 }),
    playWish: autoplay || (hasTrack && state.playWish),
  };
}

/** The page ignores a source that it has loaded, so that a pause doesn't restart the stream. */
function sourceCommands(state: PlayerState): MusicCommand[] {
  const track = currentTrack(state);
  if (!track || !state.playbackReady) return [{ type: 'clear' }];
  const url = musicNativeStreamUrl(track.id, state.failures);
  return [{ type: 'src', id: track.id, url }, { type: state.playWish && !state.userPaused ? 'play' : 'pause' }];
}

function commandsFor(before: PlayerState, state: PlayerState, { type }: PlayerEvent): MusicCommand[] {
  if (!state.pageReady) return [];
  const isNewPage = type === 'ready';
  const isNewTrack = trackChanged(before, state);
  const commands: MusicCommand[] = [];
  if (type === 'seek') commands.push({ type: 'seek', time: state.position });
  if (type === 'ended' && !isNewTrack) {
    commands.push({ type: 'seek', time: 0 });
    if (state.playWish) commands.push({ type: 'play' });
  } else if (isNewPage || isNewTrack || differ(before, state, 'playWish', 'playbackReady', 'failures')) {
    commands.push(...sourceCommands(state));
  }
  if (isNewPage || differ(before, state, 'fields', 'canUpload')) {
    commands.push({ type: 'meta', ...state.fields, canUpload: state.canUpload });
  }
  return commands;
}

/** The player: an event goes in; the next state comes out, and what the page must be told. */
export function step(before: PlayerState, event: PlayerEvent, rng?: Random) {
  const state = settled(before, { ...before, ...changeBy(before, event, rng) });
  return { state, commands: commandsFor(before, state, event) };
}
