import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { ignoreUnintendedSecondTap, TOGGLE } from './doubleTap';
import { Icon } from './Icon';
import { Column } from './layout';
import { Txt } from './Txt';

type ToggleProps = { label: string; checked: boolean; onChange: (checked: boolean) => void };

type CheckProps = ToggleProps & {
  /** The words for screen readers, if the visible label isn't enough for them. */
  spoken?: string;
  radio?: boolean;
  /** Makes the row lower, so that it fits into a bar. */
  small?: boolean;
  lines?: number;
};

/** A checkbox or, with `radio`, a radio button. A tap on the label works, too. */
export function Check({ label, spoken, checked, onChange, radio, small, lines }: CheckProps) {
  const [iconOff, iconOn] = radio
    ? (['radio-button-off', 'radio-button-on'] as const)
    : (['square-outline', 'checkbox'] as const);
  return (
    <Pressable
      role={radio ? 'radio' : 'checkbox'}
      aria-label={spoken}
      aria-checked={checked}
      onPress={ignoreUnintendedSecondTap(TOGGLE, () => onChange(!checked))}
      style={[styles.row, small && styles.low]}
    >
      <Icon name={checked ? iconOn : iconOff} size={21} color={checked ? 'primary' : 'muted'} />
      <Txt kind={small ? 'detail' : 'body'} lines={lines} style={styles.words}>
        {label}
      </Txt>
    </Pressable>
  );
}

type SwitchRowProps = ToggleProps & { sub?: string; disabled?: boolean; compact?: boolean };

/** A switch with its label. A tap anywhere on the row works. A `compact` row is only as wide as its content. */
export function SwitchRow({ label, sub, checked, onChange, disabled, compact }: SwitchRowProps) {
  const { primary, faint } = useTheme();
  return (
    <Pressable
      role="switch"
      aria-checked={checked}
      disabled={disabled}
      onPress={() => onChange(!checked)}
      style={[styles.row, disabled && styles.dimmed]}
    >
      <Column grow={!compact} gap={0}>
        <Txt kind={compact ? 'label' : 'body'} weight="600">
          {label}
        </Txt>
        {sub ? <Txt kind="caption">{sub}</Txt> : null}
      </Column>
      <View style={[styles.track, { backgroundColor: checked ? primary : faint }]}>
        <View style={[styles.thumb, checked && styles.on]} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%', minHeight: 44 },
  low: { minHeight: 32 },
  words: { flexShrink: 1, marginRight: 8 },
  dimmed: { opacity: 0.45 },
  track: { width: 44, padding: 3, borderRadius: 13 },
  thumb: { width: 20, height: 20, borderRadius: 10, backgroundColor: '#FFFFFF' },
  on: { alignSelf: 'flex-end' },
});
