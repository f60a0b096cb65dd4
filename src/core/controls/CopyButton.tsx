import { clipboard } from '#/platform/clipboard';
import { haptics } from '#/platform/haptics';
import { Button } from './Button';
import { toast } from './Toast';

/** Copies a text to the clipboard and shows a message. Resolves to true if the text was copied. */
export async function copyText(text: string, done = '已复制'): Promise<boolean> {
  try {
    await clipboard.write(text);
  } catch {
    toast('复制失败，请重试');
    return false;
  }
  toast(done);
  haptics.success();
  return true;
}

type CopyButtonProps = { label: string; text: () => string; done?: string };

export function CopyButton({ label, text, done }: CopyButtonProps) {
  return <Button small kind="soft" icon="copy-outline" label={label} onPress={() => copyText(text(), done)} />;
}
