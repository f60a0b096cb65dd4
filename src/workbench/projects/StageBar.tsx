/*
 * Draws a bar with one segment per project stage and colours those up to and including the present
 * one: `stage` 2 fills three of eight.
 */
import { View } from 'react-native';
import { Line } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { PROJECT_STAGES } from './project';

export function StageBar({ stage }: { stage: number }) {
  const { primary, line } = useTheme();
  return (
    <Line gap={3}>
      {PROJECT_STAGES.map((name, index) => (
        <View
          key={name}
          style={{ flex: 1, height: 5, borderRadius: 3, backgroundColor: index <= stage ? primary : line }}
        />
      ))}
    </Line>
  );
}
