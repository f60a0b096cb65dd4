import { useEffect, useState } from 'react';
import { Button } from '#/core/controls';
import { clipboard } from '#/platform/clipboard';

const SHOWN_MS = 1500;

/** Puts a text on the clipboard and says for a moment how that went. */
export function CopyButton({ label, text }: { label: string; text: () => string }) {
  const [outcome, setOutcome] = useState('');

  useEffect(() => {
    if (!outcome) return;
    const timer = setTimeout(() => setOutcome(''), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [outcome]);

  function copy() {
    clipboard.write(text()).then(
      () => setOutcome('已复制'),
      () => setOutcome('没能复制，请重试'),
    );
  }

  return <Button small kind="soft" icon="copy-outline" label={outcome || label} onPress={copy} />;
}
