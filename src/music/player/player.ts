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

/** Joins the player's state machine to its page, the service and the phone's storage. */
export function createPlayer(send: (command: MusicCommand) => void, trackId?: number) {
  const state = liveValue(INITIAL_STATE);
  let openings = 0;

  function dispatch(event: PlayerEvent) {
    const next = step(state.get(), event);
    state.set(next.state);
    for (const command of next.commands) send(command);
  }

  const say = (text: string) => dispatch({ type: 'notice', text });

  /** Loads the library for whoever is signed in now. */
  async function open() {
    const run = ++openings;
    const event = await Promise.all([loadMusicCatalog(), storage.get(MODE_STORE_KEY).catch(() => null)]).then(
      ([catalog, stored]): PlayerEvent => ({ type: 'opened', catalog, mode: readPlayMode(stored), trackId }),
      (failure): PlayerEvent => ({
        type: 'open-failed',
        message: failureText(failure, '曲库加载失败'),
        needsLogin: failure instanceof ApiError && failure.status === 401,
      }),
    );
    if (run === openings) dispatch(event);
  }

  async function showAdded() {
    const catalog = await loadMusicCatalog();
    dispatch({ type: 'refreshed', catalog });
    say(catalog.playbackReady ? '已添加，可以播放了' : '已添加。暂时不能播放。');
  }

  function onBridge(message: string) {
    const event = readMusicEvent(message);
    if (event) dispatch(event);
    if (event?.type === 'uploaded') showAdded().catch(failure => say(failureText(failure, REFRESH_FAILED)));
  }

  function control(event: ControlEvent) {
    dispatch(event);
    if (event.type === 'next-mode') storage.set(MODE_STORE_KEY, state.get().queue.mode).catch(() => {});
  }

  async function remove({ id, title }: MusicTrack) {
    try {
      dispatch({ type: 'deleted', tracks: await deleteMusic(id) });
      say(`已删除「${title}」`);
    } catch (failure) {
      say(failureText(failure, '删除失败'));
    }
  }

  /** Registers the held upload without sending its file again. */
  async function reconfirm() {
    const { held, fields, registering } = state.get();
    if (registering) return;
    if (!held?.key) return say('没有待添加的曲目');
    dispatch({ type: 'registering', running: true });
    try {
      await completeMusic(heldFromFields(held, fields));
      // At once: were it still held after a failed refresh, another try would add the track twice.
      if (state.get().held === held) dispatch({ type: 'registered' });
      await showAdded().catch(() => say(REFRESH_FAILED));
    } catch (failure) {
      say(uploadFailureText(failure, '没有完成'));
    }
    dispatch({ type: 'registering', running: false });
  }

  return { state, open, onBridge, control, remove, reconfirm };
}
