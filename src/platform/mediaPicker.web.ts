/*
 * Lets the user pick photos or videos in the browser through a temporary file input. Each chosen
 * file then gets an object URL, which serves both as its address and as the source for measuring
 * it. Failures differ: a file that can't be measured is still returned with size 0, but one that
 * can't be read as base64 makes the whole `pick` reject.
 */
import type { MediaPicker, PickedMedia, PickOptions } from './mediaPicker.types';

function chooseFiles({ source, kind, limit = 1 }: PickOptions): Promise<File[]> {
  return new Promise(resolve => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = kind === 'images' ? 'image/*' : 'video/*';
    input.multiple = limit > 1;
    if (source === 'camera') input.setAttribute('capture', 'environment');
    // The input must be in the document. Otherwise a browser may delete it while the user is still choosing.
    input.hidden = true;
    document.body.append(input);
    const finish = (files: File[]) => {
      input.remove();
      resolve(files);
    };
    // `multiple` sets no upper limit, so the list is cut here: with a limit of 3, the first 3 of 5
    // chosen files stay.
    input.onchange = () => finish([...(input.files ?? [])].slice(0, limit));
    // Without this, the promise would stay pending after the user closes the dialog.
    input.oncancel = () => finish([]);
    input.click();
  });
}

/** Measures a photo or video. Width and height are 0 if the browser can't show it. */
function sizeOf(uri: string, kind: PickOptions['kind']): Promise<{ width: number; height: number }> {
  return new Promise(resolve => {
    const giveUp = () => resolve({ width: 0, height: 0 });
    if (kind === 'images') {
      const image = new Image();
      image.onload = () => resolve({ width: image.naturalWidth, height: image.naturalHeight });
      image.onerror = giveUp;
      image.src = uri;
    } else {
      const video = document.createElement('video');
      video.onloadedmetadata = () => resolve({ width: video.videoWidth, height: video.videoHeight });
      video.onerror = giveUp;
      video.src = uri;
    }
  });
}

function base64Of(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // A data URL such as "data:image/png;base64,AAAA" becomes "AAAA".
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

export const mediaPicker: MediaPicker = {
  requestPermission: async () => true,
  async pick(options) {
    const picked = await chooseFiles(options);
    // The files are processed at the same time, but the results keep the order of the choice.
    return Promise.all(
      picked.map(async (file): Promise<PickedMedia> => {
        // The address is valid only as long as this document is, so it can't be stored for use
        // after a reload.
        const uri = URL.createObjectURL(file);
        return {
          uri,
          ...(await sizeOf(uri, options.kind)),
          mimeType: file.type || undefined,
          fileName: file.name,
          base64: options.base64 ? await base64Of(file) : undefined,
        };
      }),
    );
  },
};
