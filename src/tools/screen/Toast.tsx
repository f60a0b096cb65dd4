import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

const SHOWN_MS = 1600;

/** A short confirmation: `say` shows a text for a moment. */
export function useToast() {
  const [toast, setToast] = useState<{ text: string }>();

  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(undefined), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [toast]);

  return { text: toast?.text, say: (text: string) => setToast({ text }) };
}

/** Floats over the end of its container, so that it shows wherever the page is scrolled to. */
export function Toast({ text }: { text: string | undefined }) {
  const { ink, bg } = useTheme();
  return (
    <View aria-live="polite" style={styles.place}>
      {text ? (
        <View style={[styles.pill, { backgroundColor: ink }]}>
          <Txt size={13.5} weight="600" color={bg} center>
            {text}
          </Txt>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 16, right: 16, bottom: 16, alignItems: 'center', pointerEvents: 'none' },
  pill: { paddingHorizontal: 18, paddingVertical: 9, borderRadius: radius.pill },
});
