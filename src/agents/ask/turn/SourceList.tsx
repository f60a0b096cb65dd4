/*
 * Draws a numbered list of sources that can be tapped, or nothing at all for an empty list.
 */
import { StyleSheet } from 'react-native';
import { Badge, Card, Column, Tappable, Txt } from '#/core/controls';

/**
 * `n` is both the number on the badge and the key of the row, so it must be unique within a list.
 */
type Source = { n: number; title: string; sub?: string };

type SourceListProps<Shown> = { heading: string; sources: readonly Shown[]; onOpen: (source: Shown) => void };

/**
 * Generic so that `onOpen` gets back the caller's own, fuller type of source and not just these
 * three fields.
 */
export function SourceList<Shown extends Source>({ heading, sources, onOpen }: SourceListProps<Shown>) {
  if (sources.length === 0) return null;
  return (
    <Card gap={4}>
      <Txt kind="label">{heading}</Txt>
      {sources.map(source => (
        <Tappable key={source.n} onPress={() => onOpen(source)} style={styles.row}>
          <Badge label={String(source.n)} />
          <Column grow gap={0}>
            <Txt kind="detail" color="ink" lines={2}>
              {source.title}
            </Txt>
            {source.sub ? <Txt kind="caption">{source.sub}</Txt> : null}
          </Column>
        </Tappable>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingVertical: 6 },
});
