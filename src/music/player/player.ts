/*
 * Runs the player as a loop: an event goes through `step`, the new state is stored, and the
 * commands that come with it are sent. User actions, messages from the embedded page and replies
 * from the service are all turned into events for `dispatch`. The asynchronous methods wait first
 * and dispatch afterwards, so the state may have changed in between.
 */
import { ApiError } from '#/core/server/request';
import { failureText } from '#/core/state/failureText';
import { liveValue } from '#/core/state/liveValue';
import { deleteMusic, loadMusicCatalog, type MusicTrack } from '#/music/catalog';
import { type MusicCommand, readMusicEvent } from '#/music/protocol';
import { completeMusic } from '#/music/upload/completeMusic';
import { heldFromFields } from '#/music/upload/completion';
import { uploadFailureText } from '#/music/upload/failure';
import { storage } from '#/platform/storage';
import { type ControlEvent, type PlayerEvent, step } from './machine';
import { MODE_STORE_KEY, readPlayMode } from './queue';
import { INITIAL_STATE } from './state';

const REFRESH_FAILED = '曲库刷新失败';

export type Player = ReturnType<typeof createPlayer>;

/** Connects the player's state with the service, the phone's storage and the embedded web page that plays songs. */
export function createPlayer(send: (command: MusicCommand) => void, trackId?: number) {
  const state = liveValue(INITIAL_STATE);
  let latestOpening = 0;

  // Stores the new state before sending commands, so code that reads the state during a send sees
  // the one these commands belong to.
  function dispatch(event: PlayerEvent) {
    const next = step(state.get(), event);
    state.set(next.state);
    for (const command of next.commands) send(command);
  }

  const showStatus = (text: string) => dispatch({ type: 'notice', text });

  /** Loads the library of the doctor who is signed in now. */
  async function open() {
    const opening = ++latestOpening;
    // A failed read of the stored mode becomes null and so gives the default mode. Only a failure
    // of the catalog leads to `open-failed`.
    const event = await Promise.all([loadMusicCatalog(), storage.get(MODE_STORE_KEY).catch(() => null)]).then(
      ([catalog, storedMode]): PlayerEvent => ({ type: 'opened', catalog, mode: readPlayMode(storedMode), trackId }),
      (failure): PlayerEvent => ({
        type: 'open-failed',
        message: failureText(failure, '曲库加载失败'),
        needsLogin: failure instanceof ApiError && failure.status === 401,
      }),
    );
    // If the doctor changes during a load, the first call holds 1 while `latestOpening` is 2, so
    // its late reply is dropped.
    if (opening === latestOpening) dispatch(event);
  }

  async function showAddedTrack() {
    const catalog = await loadMusicCatalog();
    dispatch({ type: 'refreshed', catalog });
    showStatus(catalog.playbackReady ? '已添加，可以播放了' : '已添加。暂时不能播放。');
  }

  function onBridge(message: string) {
    const event = readMusicEvent(message);
    if (event) dispatch(event);
    // The `uploaded` event carries no track data here, so the whole catalog is loaded again.
    if (event?.type === 'uploaded') showAddedTrack().catch(failure => showStatus(failureText(failure, REFRESH_FAILED)));
  }

  function control(event: ControlEvent) {
    dispatch(event);
    // Must follow the dispatch, because it stores the mode found in the state afterwards. A failed
    // write is ignored.
    if (event.type === 'next-mode') storage.set(MODE_STORE_KEY, state.get().queue.mode).catch(() => {});
  }

  async function remove({ id, title }: MusicTrack) {
    try {
      dispatch({ type: 'deleted', tracks: await deleteMusic(id) });
      showStatus(`已删除「${title}」`);
    } catch (failure) {
      showStatus(failureText(failure, '删除失败'));
    }
  }

  /** Tries again to add an uploaded file to the library, without sending the file again. */
  async function reconfirm() {
    const { heldUpload, uploadForm, registering } = state.get();
    if (registering) return;
    if (!heldUpload?.key) return showStatus('没有待添加的曲目');
    dispatch({ type: 'registering', running: true });
    try {
      // A title already held wins over the typed one, but a typed artist wins over the held one.
      await completeMusic(heldFromFields(heldUpload, uploadForm));
      // Must come before the refresh: if the refresh failed, another try would add the track a second time.
      if (state.get().heldUpload === heldUpload) dispatch({ type: 'registered' });
      // Has its own catch, so a failed refresh isn't reported as a failure to add the track.
      await showAddedTrack().catch(() => showStatus(REFRESH_FAILED));
    } catch (failure) {
      showStatus(uploadFailureText(failure, '没有完成'));
    }
    dispatch({ type: 'registering', running: false });
  }

  return { state, open, onBridge, control, remove, reconfirm };
}
