import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { clipboard } from '#/platform/clipboard';
import { Button } from './Button';

const SHOWN_MS = 1500;

/** Puts a text on the clipboard and says for a moment how that went. */
export function CopyButton({ label, text }: { label: string; text: () => string }) {
  const [outcome, setOutcome] = useState('');
  const [width, setWidth] = useState(0);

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

  // The shorter outcome keeps the label's room: what stands beside and below doesn't move.
  return (
    <View
      onLayout={({ nativeEvent }) => !outcome && setWidth(nativeEvent.layout.width)}
      style={outcome ? { minWidth: width } : undefined}
    >
      <Button small kind="soft" icon="copy-outline" label={outcome || label} onPress={copy} />
    </View>
  );
}
