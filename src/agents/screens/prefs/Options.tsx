/*
 * Draws a labelled grid of tiles for a single choice. It keeps no state of its own: a tap only
 * reports a key, or an empty string for no choice, and the tile looks selected once the parent
 * passes that key back as the value.
 */
import { StyleSheet } from 'react-native';
import type { Choice } from '#/core/agents/registry/types';
import { Column, FieldLabel, Grid, Tappable, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

type OptionsProps = { label: string; list: readonly Choice[]; value?: string; onChange: (key: string) => void };

/** Tiles, of which the doctor can choose one. A tap on the chosen tile removes the choice. */
export function Options({ label, list, value, onChange }: OptionsProps) {
  const { card, lineStrong, primary, primaryPale } = useTheme();
  // Up to two choices share two columns and more use three, so five choices make a row of three
  // and a row of two.
  return (
    <Column>
      <FieldLabel label={label} />
      <Grid columns={list.length > 2 ? 3 : 2}>
        {list.map(({ key, label: name, hint }) => {
          // Without a value no tile matches, so the group starts with nothing selected.
          const selected = key === value;
          return (
            <Tappable
              key={key}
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
          );
        })}
      </Grid>
    </Column>
  );
}

/**
 * The border has the same width in both states. Selecting a tile only recolours it, and the grid
 * doesn't shift.
 */
const styles = StyleSheet.create({
  tile: { flexGrow: 1, minHeight: 44, padding: 10, borderWidth: 1, borderRadius: radius.sm },
});
