import { Pressable } from 'react-native';
import { Icon, ignoreDoubleTap } from '#/core/controls';

/** The circle before something to do; `label` says what that is. */
export function Tick({ label, done, onPress }: { label: string; done: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={done}
      onPress={ignoreDoubleTap(null, onPress)}
      style={{ padding: 10, margin: -10 }}
    >
      <Icon name={done ? 'checkmark-circle' : 'ellipse-outline'} size={22} color={done ? 'primary' : 'faint'} />
    </Pressable>
  );
}

/** For the words beside a ticked circle. */
export const STRUCK = { color: 'faint', style: { textDecorationLine: 'line-through' } } as const;
