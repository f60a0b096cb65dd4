import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** A row of a long list that draws its own piece of the rounded card, so that rows can come and go while scrolling. */
export function CardRow({ first, last, ...row }: ComponentProps<typeof Row> & { first: boolean; last: boolean }) {
  const { card, line } = useTheme();
  return (
    <View
      style={[styles.piece, { backgroundColor: card, borderColor: line }, first && styles.first, last && styles.last]}
    >
      <Row {...row} last={last} />
    </View>
  );
}

const WIDTH = StyleSheet.hairlineWidth;

const styles = StyleSheet.create({
  piece: { overflow: 'hidden', borderLeftWidth: WIDTH, borderRightWidth: WIDTH },
  first: { borderTopWidth: WIDTH, borderTopLeftRadius: radius.md, borderTopRightRadius: radius.md },
  last: { borderBottomWidth: WIDTH, borderBottomLeftRadius: radius.md, borderBottomRightRadius: radius.md },
});
