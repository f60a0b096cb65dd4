import { failureText } from '#/core/state/failureText';
import { safeFileName } from '#/core/text/safeFileName';
import { dialog } from '#/platform/dialog';
import { files } from '#/platform/files';
import { share } from '#/platform/share';

const FILE_NAME = 'nornwick.jpg';

/** Opens the system's share sheet for a JPEG, with which the doctor can save or send it. `data` is base64 text. */
export async function savePoster(data: string, name = FILE_NAME): Promise<void> {
  const uri = files.at('cache', safeFileName(name, FILE_NAME));
  await files.remove(uri);
  await files.write(uri, { base64: data });
  if (!(await share.canShareFiles())) throw new Error('这台手机不能分享图片');
  await share.file(uri, { mimeType: 'image/jpeg', title: '保存长图' });
}

export async function savePosterOrShowError(data: string, name?: string): Promise<void> {
  try {
    await savePoster(data, name);
  } catch (error) {
    dialog.alert('长图没有保存', failureText(error, '请重试'));
  }
}
