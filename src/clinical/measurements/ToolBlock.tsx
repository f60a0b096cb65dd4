/*
 * Draws the card of a single measurement tool from the data passed in. The reference rows are
 * coloured by their level, the method text opens and closes in place, and the button hands the
 * tool's key to goRef. The only state is whether the method is expanded, and each card holds its
 * own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Card, Column, Line, Prose, Tappable, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { radius, useTheme } from '#/core/theme/theme';
import type { MskRefRow, MskTopicTool } from '#/tools/imaging/measurements/topic';

/** One measurement tool: its reference values, how to measure them, and a button that opens its calculator. */
export function ToolBlock({ tool }: { tool: MskTopicTool }) {
  return (
    <Card gap={10}>
      <Line gap={10} style={styles.head}>
        <Txt size={24}>{tool.icon}</Txt>
        <Column grow gap={2}>
          <Txt kind="strong">{tool.name}</Txt>
          <Txt kind="caption">{tool.desc}</Txt>
        </Column>
      </Line>
      <ReferenceTable rows={tool.rows} />
      <MethodBox method={tool.method} />
      <Button
        small
        icon="calculator-outline"
        label={`打开${tool.short}计算器`}
        onPress={() => goRef('tool', tool.key)}
      />
    </Card>
  );
}

/**
 * The key joins item and range, so this pair must be unique within a tool: the same item may
 * appear in several rows if the ranges differ. A row without a level counts as "info", which sets
 * both the pale background and the colour of the range. An empty range is shown as a dash.
 */
function ReferenceTable({ rows }: { rows: readonly MskRefRow[] }) {
  const { card, line, levelPale } = useTheme();
  return (
    <View style={[styles.table, { backgroundColor: card, borderColor: line }]}>
      {rows.map(({ item, range, meaning, level = 'info' }) => (
        <Line key={item + range} gap={10} style={[styles.row, { backgroundColor: levelPale[level] }]}>
          <Column gap={0} style={styles.range}>
            <Txt kind="caption" lines={2}>
              {item}
            </Txt>
            <Txt kind="label" weight="700" color={level}>
              {range || '—'}
            </Txt>
          </Column>
          <Prose kind="detail" color="ink" grow>
            {meaning}
          </Prose>
        </Line>
      ))}
    </View>
  );
}

function MethodBox({ method }: { method: string }) {
  const { bgAlt } = useTheme();
  // Starts closed, with the method cut to two lines. A tap anywhere on the box toggles it, and the
  // closed title adds a hint that it can be opened.
  const [expanded, setExpanded] = useState(false);
  return (
    <Tappable
      expanded={expanded}
      onPress={() => setExpanded(!expanded)}
      style={[styles.method, { backgroundColor: bgAlt }]}
    >
      <Txt kind="label" weight="700" color="ink">
        {expanded ? '测量方法' : '测量方法 · 点开'}
      </Txt>
      <Txt kind="detail" lines={expanded ? undefined : 2}>
        {method}
      </Txt>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'flex-start' },
  // The gaps between the rows show the table's background colour and look like lines.
  table: {
    gap: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.sm,
    overflow: 'hidden',
  },
  row: { paddingHorizontal: 10, paddingVertical: 6 },
  range: { width: '40%' },
  method: { gap: 2, padding: 10, borderRadius: radius.sm },
});
