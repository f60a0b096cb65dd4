import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { Inline } from './Inline';
import { EMPTY_MARKDOWN, type LineBlock, readNextPiece } from './reading';
import { Table } from './Table';

type MarkdownProps = {
  source: string;
  /** Makes citations tappable; called with the first source number of the tapped one. */
  onCite?: (source: number) => void;
};

/** A Markdown text, one block a line. */
export function Markdown({ source, onCite }: MarkdownProps) {
  const pages = usePages(source);
  const cite = useSteady(onCite);
  return (
    <View style={styles.stack}>
      {pages.map((blocks, index) => (
        <Page key={index} blocks={blocks} onCite={cite} />
      ))}
    </View>
  );
}

/** One function for all that a caller passes in turn: a new one must not draw the whole text again. */
function useSteady(onCite: MarkdownProps['onCite']) {
  const latest = useRef(onCite);
  useEffect(() => {
    latest.current = onCite;
  });
  const cite = useCallback((source: number) => latest.current?.(source), []);
  return onCite && cite;
}

/** An answer grows while it is written: then only its new end is read. */
function usePages(source: string) {
  const [latest, setLatest] = useState(() => ({ source, reading: readNextPiece(EMPTY_MARKDOWN, source) }));
  if (latest.source === source) return latest.reading.pages;
  const grown = source.startsWith(latest.source);
  const reading = grown
    ? readNextPiece(latest.reading, source.slice(latest.source.length))
    : readNextPiece(EMPTY_MARKDOWN, source);
  setLatest({ source, reading });
  return reading.pages;
}

type PageProps = { blocks: readonly LineBlock[] } & Pick<MarkdownProps, 'onCite'>;

function rowsFrom(blocks: readonly LineBlock[], start: number): string[][] {
  const end = blocks.findIndex(({ kind }, index) => index > start && kind !== 'row');
  return blocks.slice(start, end < 0 ? undefined : end).flatMap(block => (block.kind === 'row' ? [block.cells] : []));
}

// What has been read keeps its identity, so that a growing text draws its last lines alone.
const Page = memo(({ blocks, onCite }: PageProps) => (
  <View style={styles.stack}>
    {blocks.map((block, index) => {
      if (block.kind !== 'row') return <Line key={index} block={block} onCite={onCite} />;
      return blocks[index - 1]?.kind === 'row' ? null : (
        <Table key={index} rows={rowsFrom(blocks, index)} onCite={onCite} />
      );
    })}
  </View>
));

const BODY = 15;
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
          <Txt size={BODY} color={primary} style={styles.mark}>
            {block.mark}
          </Txt>
          <View style={styles.text}>
            <Inline text={block.text} size={BODY} color={text} onCite={onCite} />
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
      return <Inline text={block.text} size={BODY} color={text} onCite={onCite} />;
  }
});

const styles = StyleSheet.create({
  stack: { gap: 2 },
  space: { height: 6 },
  item: { flexDirection: 'row', gap: 6 },
  nested: { marginLeft: 14 },
  mark: { minWidth: 14, lineHeight: BODY * 1.6 },
  text: { flex: 1, minWidth: 0 },
  quote: { flexDirection: 'row', gap: 8 },
  bar: { width: 3, borderRadius: 1.5 },
});
