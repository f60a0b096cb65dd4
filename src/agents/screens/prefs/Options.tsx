import { StyleSheet, View } from 'react-native';
import type { Choice } from '#/agents/registry/types';
import { Column, FieldLabel, Tappable, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

type OptionsProps = { label: string; list: readonly Choice[]; value?: string; onChange: (key: string) => void };

/** One choice among tiles; a tap on the chosen one clears it. */
export function Options({ label, list, value, onChange }: OptionsProps) {
  const { card, lineStrong, primary, primaryPale } = useTheme();
  const width = list.length > 2 ? '33.33%' : '50%';
  return (
    <Column>
      <FieldLabel label={label} />
      <View style={styles.grid}>
        {list.map(({ key, label: name, hint }) => {
          const selected = key === value;
          return (
            <View key={key} style={[styles.cell, { width }]}>
              <Tappable
                selected={selected}
                onPress={() => onChange(selected ? '' : key)}
                style={[
                  styles.tile,
                  { backgroundColor: selected ? primaryPale : card, borderColor: selected ? primary : lineStrong },
                ]}
              >
                <Txt kind="detail" weight="700" color={selected ? 'primaryInk' : 'ink'}>
                  {name}
                </Txt>
                {hint ? <Txt kind="caption">{hint}</Txt> : null}
              </Tappable>
            </View>
          );
        })}
      </View>
    </Column>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  cell: { padding: 4 },
  tile: { flexGrow: 1, minHeight: 44, padding: 10, borderWidth: 1, borderRadius: radius.sm },
});
