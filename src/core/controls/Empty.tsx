import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { Button } from './Button';
import { Icon } from './Icon';
import { Txt } from './Txt';

type EmptyProps = { icon?: Glyph; title: string; sub?: string; action?: string; onAction?: () => void };

export function Empty({ icon = 'leaf-outline', title, sub, action, onAction }: EmptyProps) {
  const { primary, primaryPale } = useTheme();
  return (
    <View style={styles.block}>
      <View style={[styles.tile, { backgroundColor: primaryPale }]}>
        <Icon name={icon} size={26} color={primary} />
      </View>
      <Txt kind="strong" center>
        {title}
      </Txt>
      {sub ? (
        <Txt kind="detail" center>
          {sub}
        </Txt>
      ) : null}
      {action ? <Button small kind="soft" label={action} onPress={onAction} style={styles.action} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingHorizontal: 28, paddingVertical: 40, gap: 6 },
  tile: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center', marginBottom: 8 },
  action: { marginTop: 10 },
});
