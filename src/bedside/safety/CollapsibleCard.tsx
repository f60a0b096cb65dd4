/*
 * Shows a card that is closed to one summary until it is tapped, and then shows its title and
 * content. `CollapsibleCard` keeps the open state itself and starts closed, while `CollapsedCard`
 * has no state and leaves the reaction to a tap to its caller.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Card, Line, TextLink, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

type CollapsedProps = { summary: string; filled: boolean; marked?: boolean; onExpand: () => void };

/** A closed card shows only its summary, but all of it, because an allergy may come last. `marked` adds a border. */
export function CollapsedCard({ summary, filled, marked, onExpand }: CollapsedProps) {
  const { primary } = useTheme();
  return (
    <Card onPress={onExpand} style={[styles.collapsed, marked && { borderColor: primary }]}>
      <Line>
        <Txt grow kind={filled ? 'label' : 'caption'} color={filled ? 'ink' : undefined}>
          {summary}
        </Txt>
        <Txt kind="label" color="primary">
          展开
        </Txt>
      </Line>
    </Card>
  );
}

type CollapsibleCardProps = Omit<CollapsedProps, 'onExpand'> & { title: string; children: ReactNode };

export function CollapsibleCard({ title, children, ...collapsed }: CollapsibleCardProps) {
  const { primary } = useTheme();
  const [expanded, setExpanded] = useState(false);
  // The children aren't mounted while the card is closed. State inside them is lost on closing, so
  // whatever must last belongs to the parent.
  if (!expanded) return <CollapsedCard {...collapsed} onExpand={() => setExpanded(true)} />;
  // The open card repeats the border of `marked`, so that the mark doesn't vanish on opening.
  return (
    <Card gap={10} style={collapsed.marked && { borderColor: primary }}>
      <Line>
        <Txt kind="strong" grow>
          {title}
        </Txt>
        <TextLink label="收起" onPress={() => setExpanded(false)} />
      </Line>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ collapsed: { justifyContent: 'center', minHeight: 44, paddingVertical: 8 } });
