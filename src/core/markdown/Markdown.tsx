import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { Inline } from './Inline';
import { EMPTY_MARKDOWN, type LineBlock, readNextPiece } from './parseMarkdown';
import { Table } from './Table';

type MarkdownProps = {
  source: string;
  /** Makes citations tappable. Gets the first source number of the tapped citation. */
  onCite?: (source: number) => void;
};

/** Shows a Markdown text. Each line is a block of its own. */
export function Markdown({ source, onCite }: MarkdownProps) {
  const pages = usePages(source);
  const cite = useStableCite(onCite);
  return (
    <View style={styles.stack}>
      {pages.map((blocks, index) => (
        <Page key={index} blocks={blocks} onCite={cite} />
      ))}
    </View>
  );
}

/** Returns a function that never changes and calls the newest `onCite`. A new function would redraw the whole text. */
function useStableCite(onCite: MarkdownProps['onCite']) {
  const latest = useRef(onCite);
  useEffect(() => {
    latest.current = onCite;
  });
  const cite = useCallback((source: number) => latest.current?.(source), []);
  return onCite && cite;
}

/** Splits the text into pages of formatted lines. While an answer arrives and gets longer, only its new end is read. */
function usePages(source: string) {
  const [latest, setLatest] = useState(() => ({ source, reading: readNextPiece(EMPTY_MARKDOWN, source) }));
  if (latest.source === source) return latest.reading.pages;
  const isLonger = source.startsWith(latest.source);
  const reading = isLonger
    ? readNextPiece(latest.reading, source.slice(latest.source.length))
    : readNextPiece(EMPTY_MARKDOWN, source);
  setLatest({ source, reading });
  return reading.pages;
}

type PageProps = { blocks: readonly LineBlock[] } & Pick<MarkdownProps, 'onCite'>;

/** Returns the table rows that follow each other without a gap, beginning at `start`. */
function tableRowsFrom(blocks: readonly LineBlock[], start: number): string[][] {
  const end = blocks.findIndex(({ kind }, index) => index > start && kind !== 'row');
  return blocks.slice(start, end < 0 ? undefined : end).flatMap(block => (block.kind === 'row' ? [block.cells] : []));
}

// Blocks that were already read stay the same objects, so that a growing text only redraws its last lines.
const Page = memo(({ blocks, onCite }: PageProps) => (
  <View style={styles.stack}>
    {blocks.map((block, index) => {
      if (block.kind !== 'row') return <Line key={index} block={block} onCite={onCite} />;
      // The first row of a table draws the whole table.
      const isFirstRow = blocks[index - 1]?.kind !== 'row';
      return isFirstRow ? <Table key={index} rows={tableRowsFrom(blocks, index)} onCite={onCite} /> : null;
    })}
  </View>
));

const BODY_SIZE = 15;
const HEADING_SIZES = [17, 17, 15, 15];

type LineProps = { block: Exclude<LineBlock, { kind: 'row' }> } & Pick<MarkdownProps, 'onCite'>;

const Line = memo(({ block, onCite }: LineProps) => {
  const { text, sub, primary } = useTheme();
  switch (block.kind) {
    case 'space':
      return <View style={styles.space} />;
    case 'heading':
      return (
        <Txt selectable weight="700" size={HEADING_SIZES[block.marks - 1]}>
          {block.text}
        </Txt>
      );
    case 'item':
      return (
        <View style={[styles.item, block.nested && styles.nested]}>
          <Txt size={BODY_SIZE} color={primary} style={styles.mark}>
            {block.mark}
          </Txt>
          <View style={styles.text}>
            <Inline text={block.text} size={BODY_SIZE} color={text} onCite={onCite} />
          </View>
        </View>
      );
    case 'quote':
      return (
        <View style={styles.quote}>
          <View style={[styles.bar, { backgroundColor: primary }]} />
          <View style={styles.text}>
            <Inline text={block.text} size={13.5} color={sub} onCite={onCite} />
          </View>
        </View>
      );
    case 'paragraph':
      return <Inline text={block.text} size={BODY_SIZE} color={text} onCite={onCite} />;
  }
});

const styles = StyleSheet.create({
  stack: { gap: 2 },
  space: { height: 6 },
  item: { flexDirection: 'row', gap: 6 },
  nested: { marginLeft: 14 },
  mark: { minWidth: 14, lineHeight: BODY_SIZE * 1.6 },
  text: { flex: 1, minWidth: 0 },
  quote: { flexDirection: 'row', gap: 8 },
  bar: { width: 3, borderRadius: 1.5 },
});
