/*
 * Turns one parsed article block into its view, chosen by the block's `t` tag. Text goes through
 * `Inline`, which gets its colour and size here, while headings are reduced to plain text and
 * preformatted text is shown as it is. Pictures and tables have their own components because they
 * need layout of their own. Folds are left to the caller, which draws their head with `FoldHead`
 * and keeps track of which are open. The tinted box and the list item are shared with the other
 * article screens.
 */
import { Image } from 'expo-image';
import { memo, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card, Column, GUTTER, Icon, Line, Tappable, Txt } from '#/core/controls';
import { Inline } from '#/core/markdown/Inline';
import { siteUrl } from '#/core/site/addresses';
import { radius, useTheme } from '#/core/theme/theme';
import type { ArticleBlock } from './articleBlocks';

/**
 * Picks the member of the block union with the given tag, so a component's props follow the block
 * type.
 */
type BlockOf<Kind> = Extract<ArticleBlock, { t: Kind }>;

const BODY_SIZE = 15;
const SMALL_SIZE = 13;

/**
 * `fold` is excluded by type because its content is spread over list rows of its own. `memo` skips
 * the render while the same block object is passed, which matters when a fold is toggled and the
 * whole list is built again.
 */
export const BlockView = memo(function BlockView({ block }: { block: Exclude<ArticleBlock, { t: 'fold' }> }) {
  const { ink, sub, primary } = useTheme();
  // Pictures and tables must leave first: the code below reads `block.text`, which the remaining
  // kinds have.
  if (block.t === 'img') return <Figure {...block} />;
  if (block.t === 'table') return <Table {...block} />;
  const text = <Inline text={block.text} color={ink} size={BODY_SIZE} />;
  const bar = [styles.bar, { borderColor: primary }];
  // `Txt` gets plain text, so the markup is removed. The capture group is empty for `**` and holds
  // the label for a link: `**Dose** in [table 2](/t2)` becomes `Dose in table 2`.
  const heading = block.text.replace(/\*\*|\[([^\]]+)\]\([^)]+\)/g, '$1');
  switch (block.t) {
    case 'h2':
      return (
        <View style={[bar, styles.apart]}>
          <Txt kind="heading">{heading}</Txt>
        </View>
      );
    case 'h3':
      return (
        <Txt kind="strong" style={styles.apart}>
          {heading}
        </Txt>
      );
    case 'h4':
      return (
        <Txt kind="detail" weight="700" color="sub">
          {heading}
        </Txt>
      );
    case 'li':
      return (
        <ListItem mark={block.mark} depth={block.depth}>
          {text}
        </ListItem>
      );
    case 'one':
      return (
        <TintedBox ground="primaryPale">
          <Txt kind="label" color="primaryInk">
            一句话结论
          </Txt>
          {text}
        </TintedBox>
      );
    case 'warn':
      return (
        <TintedBox ground="goldPale">
          <Line style={styles.top}>
            <Icon name="alert-circle-outline" size={22} color="gold" />
            <Column grow>{text}</Column>
          </Line>
        </TintedBox>
      );
    case 'note':
      return <Inline text={block.text} color={sub} size={SMALL_SIZE} />;
    case 'quote':
      return <View style={bar}>{text}</View>;
    // Bypasses `Inline`, so asterisks and brackets in preformatted text stay visible.
    case 'pre':
      return (
        <TintedBox ground="bgAlt">
          <Txt kind="detail" selectable>
            {block.text}
          </Txt>
        </TintedBox>
      );
    case 'p':
      return text;
  }
});

export function TintedBox({ ground, children }: { ground: 'primaryPale' | 'goldPale' | 'bgAlt'; children: ReactNode }) {
  return <View style={[styles.box, { backgroundColor: useTheme()[ground] }]}>{children}</View>;
}

/**
 * `depth` counts from 0 and indents by 16 for each level, so depth 2 starts at 32. The mark's
 * minimum width is 10 for a bullet and 18 for others such as `3.`, which lines up the text of
 * neighbouring items.
 */
export function ListItem({ mark, depth = 0, children }: { mark: string; depth?: number; children: ReactNode }) {
  return (
    <Line gap={4} style={[styles.top, { marginLeft: 16 * depth }]}>
      <Txt kind="strong" color="primary" style={{ minWidth: mark === '•' ? 10 : 18 }}>
        {mark}
      </Txt>
      <Column grow>{children}</Column>
    </Line>
  );
}

type FoldHeadProps = { title: string; count: number; open: boolean; onToggle: () => void };

/**
 * Controlled by the caller: it shows `open` and reports taps, but keeps no state. The number of
 * blocks is shown only while the fold is closed.
 */
export function FoldHead({ title, count, open, onToggle }: FoldHeadProps) {
  return (
    <Tappable expanded={open} onPress={onToggle}>
      <TintedBox ground="bgAlt">
        <Line>
          <Icon name={open ? 'chevron-down' : 'chevron-forward'} size={16} color="primary" />
          <Txt weight="600" grow>
            {title}
          </Txt>
          <Txt kind="caption">{open ? '收起' : `${count} 段 · 展开`}</Txt>
        </Line>
      </TintedBox>
    </Tappable>
  );
}

function Figure({ src, caption, ocr }: BlockOf<'img'>) {
  const { sub } = useTheme();
  // The real size is known only after loading, so 1.5 reserves the space until then. A picture of
  // 1200 × 400 then changes it to 3. A zero width or height is ignored, as the quotient would be
  // no usable ratio.
  const [aspectRatio, setAspectRatio] = useState(1.5);
  const [isOcrOpen, setOcrOpen] = useState(false);
  return (
    <Column gap={6}>
      <Image
        source={{ uri: siteUrl(src) }}
        accessibilityLabel={caption}
        contentFit="contain"
        transition={120}
        style={{ width: '100%', aspectRatio }}
        onLoad={({ source: { width, height } }) => width > 0 && height > 0 && setAspectRatio(width / height)}
      />
      {caption ? <Inline text={caption} color={sub} size={SMALL_SIZE} /> : null}
      {ocr ? (
        <Tappable expanded={isOcrOpen} onPress={() => setOcrOpen(!isOcrOpen)}>
          <TintedBox ground="bgAlt">
            <Txt kind="label">{isOcrOpen ? '图中文字' : '图中文字 · 点开'}</Txt>
            {isOcrOpen ? (
              <Txt kind="detail" selectable>
                {ocr}
              </Txt>
            ) : null}
          </TintedBox>
        </Tappable>
      ) : null}
    </Column>
  );
}

function Table({ rows, head }: BlockOf<'table'>) {
  const { ink, card, bgAlt, primaryPale } = useTheme();
  // The longest row sets the number of columns. Shorter rows are filled up with empty cells, which
  // keeps the columns aligned.
  const columns = Math.max(...rows.map(row => row.length));
  // A table of up to three columns fits into the page. Wider tables scroll, and their columns have a minimum width.
  const pageWidth = useWindowDimensions().width - 2 * GUTTER - 2;
  const minColumnWidth = columns <= 3 ? 0 : 140;
  // With a page width of 360, three columns get 120 each and fill the page. Five would get 72, so
  // the minimum of 140 applies and the table becomes 700 wide.
  const cell = [styles.cell, { width: Math.max(pageWidth / columns, minColumnWidth) }];
  return (
    <ScrollView horizontal persistentScrollbar>
      <Card padded={false}>
        {rows.map((row, y) => {
          // Head cells are made bold by wrapping them in `**`. Existing marks are removed first,
          // because nested ones would end the bold text early, and an empty cell is left alone so
          // that it doesn't show bare asterisks.
          const isHead = head && y === 0;
          return (
            <View
              key={y}
              style={{ flexDirection: 'row', backgroundColor: isHead ? primaryPale : y % 2 ? bgAlt : card }}
            >
              {Array.from({ length: columns }, (_, x) => row[x] ?? '').map((text, x) => (
                <View key={x} style={cell}>
                  <Inline
                    text={isHead && text ? `**${text.replaceAll('**', '')}**` : text}
                    color={ink}
                    size={SMALL_SIZE}
                  />
                </View>
              ))}
            </View>
          );
        })}
      </Card>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  box: { gap: 4, paddingHorizontal: 12, paddingVertical: 10, borderRadius: radius.sm },
  bar: { borderLeftWidth: 3, paddingLeft: 10 },
  apart: { marginTop: 8 },
  top: { alignItems: 'flex-start' },
  cell: { paddingHorizontal: 10, paddingVertical: 8 },
});
