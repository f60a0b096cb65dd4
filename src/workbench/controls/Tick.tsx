import { Pressable } from 'react-native';
import { Icon, ignoreUnintendedSecondTap } from '#/core/controls';
import { TOGGLE } from '#/core/controls/doubleTap';

/** The round checkbox of a to-do. A screen reader reads the `label` out. */
export function Tick({ label, done, onPress }: { label: string; done: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={done}
      onPress={ignoreUnintendedSecondTap(TOGGLE, onPress)}
      style={{ padding: 10, margin: -10 }}
    >
      <Icon name={done ? 'checkmark-circle' : 'ellipse-outline'} size={22} color={done ? 'primary' : 'faint'} />
    </Pressable>
  );
}

/** The text style of a to-do that is done. */
export const STRUCK_THROUGH = { color: 'faint', style: { textDecorationLine: 'line-through' } } as const;
