import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Card, Line, TextLink, Txt } from '#/core/controls/index';
import { useTheme } from '#/core/theme/theme';

type FoldedProps = { summary: string; filled: boolean; marked?: boolean; onExpand: () => void };

/** A closed card shows only its summary, but all of it, because an allergy may come last. `marked` adds a border. */
export function CollapsedCard({ summary, filled, marked, onExpand }: FoldedProps) {
  const { primary } = useTheme();
  return (
    <Card onPress={onExpand} style={[styles.folded, marked && { borderColor: primary }]}>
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

type FoldCardProps = Omit<FoldedProps, 'onExpand'> & { title: string; children: ReactNode };

export function CollapsibleCard({ title, children, ...folded }: FoldCardProps) {
  const { primary } = useTheme();
  const [expanded, setExpanded] = useState(false);
  if (!expanded) return <CollapsedCard {...folded} onExpand={() => setExpanded(true)} />;
  return (
    <Card gap={10} style={folded.marked && { borderColor: primary }}>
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

const styles = StyleSheet.create({ folded: { justifyContent: 'center', minHeight: 44, paddingVertical: 8 } });
