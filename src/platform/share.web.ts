/*
 * Shares from the browser: files become downloads, and texts go to the browser's share sheet or,
 * without one, to the clipboard.
 */
import { clipboard } from './clipboard.web';
import { dialog } from './dialog.web';
import { files } from './files.web';
import type { Share } from './share.types';

export const share: Share = {
  canShareFiles: async () => true,
  /** Saves the file as a download. */
  async file(uri, { mimeType }) {
    const bytes = await files.readBytes(uri);
    if (!bytes) throw new Error(`no file ${uri}`);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([bytes], { type: mimeType }));
    // The last part of the URI is the encoded file name: `…/CT%201.txt` is saved as `CT 1.txt`.
    link.download = decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));
    link.click();
    // The click only starts the download, so the URL has to outlive it.
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  },
  /** If the browser has no share sheet, copies the text and tells the user. */
  async text(message, title) {
    if (!navigator.share) {
      await clipboard.write(message);
      dialog.alert('已复制', '这个浏览器不能直接分享。内容已复制，粘贴即可发送。');
      return true;
    }
    try {
      await navigator.share({ text: message, title });
      return true;
    } catch (error) {
      // Closing the sheet rejects with an AbortError, which isn't a failure.
      if (error instanceof Error && error.name === 'AbortError') return false;
      throw error;
    }
  },
};
