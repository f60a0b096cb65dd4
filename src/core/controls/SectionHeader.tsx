import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

type SectionHeaderProps = { title: string; action?: string; onAction?: () => void; sub?: string };

export function SectionHeader({ title, action, onAction, sub }: SectionHeaderProps) {
  const { muted, primary } = useTheme();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Txt size={17} weight="700">
          {title}
        </Txt>
        {sub ? (
          <Txt size={12.5} color={muted}>
            {sub}
          </Txt>
        ) : null}
      </View>
      {action ? (
        <Pressable role="button" onPress={onAction} style={styles.action}>
          <Txt size={13} weight="600" color={primary}>
            {action}
          </Txt>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  // Reaches beyond the text without taking room.
  action: { padding: 8, margin: -8 },
});
