import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';
import { Icon } from './Icon';
import { Txt } from './Txt';

export function Notice({ children, tone = 'info' }: { children?: ReactNode; tone?: 'info' | 'warn' }) {
  const { primaryPale, primary, goldPale, gold, sub } = useTheme();
  const warn = tone === 'warn';
  return (
    <View style={[styles.note, { backgroundColor: warn ? goldPale : primaryPale }]}>
      <Icon
        name={warn ? 'alert-circle-outline' : 'shield-checkmark-outline'}
        size={16}
        color={warn ? gold : primary}
        style={styles.icon}
      />
      <Txt size={12.5} color={sub} style={styles.text}>
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 10, borderRadius: radius.sm },
  icon: { marginTop: 1.5 },
  text: { flex: 1 },
});
