import { files } from '#/platform/files';
import { mediaPicker } from '#/platform/mediaPicker';
import type { MediaSource } from '#/platform/mediaPicker.types';

/** The screen shows the file `uri`. The text recognition can't open files, so it gets the picture's data in `src`. */
export type Photo = { uri: string; src: string; w: number; h: number };

export const UNREADABLE_PHOTO = '图片无法读取，请换一张试试';

const PERMISSION_REFUSED: Record<MediaSource, string> = {
  camera: '没有相机权限：请在系统设置中允许Nornwick使用相机，或改为从相册选择',
  library: '没有相册权限：请在系统设置中允许Nornwick访问照片',
};

/** The usual proportions of a photograph, for pictures whose size is unknown. */
const USUAL_RATIO = { w: 3, h: 4 };

/** Deletes the phone's copy of a photograph, because a photographed report contains the patient's name. */
export const deletePhoto = (photo: Photo | null) => void (photo && files.remove(photo.uri).catch(() => {}));

/** Lets the doctor take or choose a photograph. Returns null if the doctor cancels. */
export async function takePhoto(source: MediaSource): Promise<Photo | null> {
  if (!(await mediaPicker.requestPermission(source))) throw new Error(PERMISSION_REFUSED[source]);
  const [picked] = await mediaPicker.pick({ source, kind: 'images', quality: 0.8, base64: true });
  if (!picked) return null;
  const { uri, base64, mimeType, width, height } = picked;
  if (!base64) throw new Error(UNREADABLE_PHOTO);
  const src = `data:${mimeType || 'image/jpeg'};base64,${base64}`;
  return { uri, src, w: width || USUAL_RATIO.w, h: height || USUAL_RATIO.h };
}
