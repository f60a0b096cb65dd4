import type { MusicCommand, MusicEvent } from '#/music/protocol';

/** Reports what the audio element does, and gives the function by which it obeys the player. */
export function playback(audio: HTMLAudioElement, tell: (event: MusicEvent) => void) {
  let loaded = '';
  /** Counts the commands that interrupt a start: the element refuses an interrupted one, which is no failure. */
  let turn = 0;

  audio.ontimeupdate = () => {
    const duration = Number.isFinite(audio.duration) ? audio.duration : 0;
    tell({ type: 'time', current: audio.currentTime || 0, duration });
  };
  audio.onended = () => tell({ type: 'ended' });
  audio.onerror = () => tell({ type: 'media-error' });

  function play() {
    const mine = ++turn;
    audio.play().catch(({ name, message }: DOMException) => {
      // A stream that fails refuses the start too, and has been reported as an error.
      if (mine === turn && !audio.error) tell({ type: 'denied', name, message: message || '不能播放' });
    });
  }

  function pause() {
    turn++;
    audio.pause();
  }

  function load(id: number, url: string) {
    if (loaded === `${id} ${url}`) return;
    turn++;
    loaded = `${id} ${url}`;
    audio.src = url;
  }

  function clear() {
    pause();
    loaded = '';
    // An empty address would raise an error.
    audio.removeAttribute('src');
    audio.load();
  }

  function seek(time: number) {
    if (Number.isFinite(audio.duration)) audio.currentTime = Number.isFinite(time) ? time : 0;
  }

  return (command: MusicCommand) => {
    switch (command.type) {
      case 'src':
        return load(command.id, command.url);
      case 'clear':
        return clear();
      case 'play':
        return play();
      case 'pause':
        return pause();
      case 'seek':
        return seek(command.time);
    }
  };
}
