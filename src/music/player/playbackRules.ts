const MUSIC_PLAYBACK_RETRIES = 2;
export const MUSIC_PLAYBACK_FAIL = '播放失败。请检查网络后重试。';

export function shouldAutoplay(state: { ready: boolean; hasTrack: boolean; userPaused: boolean }): boolean {
  return state.ready && state.hasTrack && !state.userPaused;
}

/** `hint` is true if the phone only needs a tap of the user before it may play a sound. This is no failure. */
export function playbackAfterRejection({ name, message }: { name: string; message: string }, userPaused: boolean) {
  const needsTap = name === 'NotAllowedError' || /notallowed|user didn't interact|user gesture/i.test(message);
  return { playing: false, hint: needsTap && !userPaused };
}

export function musicPlaybackRecovery({ failures, trackId }: { failures: number; trackId?: number }) {
  return trackId && failures < MUSIC_PLAYBACK_RETRIES
    ? ({ action: 'retry', failures: failures + 1 } as const)
    : ({ action: 'fail', message: MUSIC_PLAYBACK_FAIL } as const);
}
