import type { MusicCommand, MusicEvent } from '#/music/protocol';

/** Reports the events of the audio element to the app. Returns a function that runs the app's commands. */
export function connectAudio(audio: HTMLAudioElement, tell: (event: MusicEvent) => void) {
  let loadedSource = '';
  /** The number of the latest command. If a newer command interrupts `audio.play()`, its rejection is ignored. */
  let latestCommand = 0;

  audio.ontimeupdate = () => {
    const duration = Number.isFinite(audio.duration) ? audio.duration : 0;
    tell({ type: 'time', current: audio.currentTime || 0, duration });
  };
  audio.onended = () => tell({ type: 'ended' });
  audio.onerror = () => tell({ type: 'media-error' });

  function play() {
    const command = ++latestCommand;
    audio.play().catch(({ name, message }: DOMException) => {
      const wasInterrupted = command !== latestCommand;
      // If `audio.error` is set, `onerror` has already reported the failure.
      if (!wasInterrupted && !audio.error) tell({ type: 'denied', name, message: message || '不能播放' });
    });
  }

  function pause() {
    latestCommand++;
    audio.pause();
  }

  function load(id: number, url: string) {
    if (loadedSource === `${id} ${url}`) return;
    latestCommand++;
    loadedSource = `${id} ${url}`;
    audio.src = url;
  }

  function clear() {
    pause();
    loadedSource = '';
    // An empty address would cause an error event.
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
