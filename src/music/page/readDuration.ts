const TIMEOUT_MS = 10_000;

/** Reads the length of an audio file in seconds. Resolves to null if the file's metadata doesn't contain it. */
export async function readDuration(file: File): Promise<number | null> {
  const probe = document.createElement(file.type.startsWith('video/') || /\.mp4$/i.test(file.name) ? 'video' : 'audio');
  const address = URL.createObjectURL(file);
  await new Promise(resolve => {
    probe.onloadedmetadata = resolve;
    probe.onerror = resolve;
    setTimeout(resolve, TIMEOUT_MS);
    probe.preload = 'metadata';
    probe.src = address;
  });
  const { duration } = probe;
  probe.removeAttribute('src');
  probe.load();
  URL.revokeObjectURL(address);
  return Number.isFinite(duration) ? duration : null;
}
