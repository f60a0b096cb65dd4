/*
 * Lays out a post's attachments in three groups: picture tiles, then video players, then a row for
 * each remaining file. Within a group the order of `items` is kept. A tapped tile opens `Lightbox`
 * over the pictures, while a file row hands its address to `openExternal`.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Column, Icon, Line, Tappable, Txt, toast } from '#/core/controls';
import type { Attachment } from '#/core/server/records';
import { openExternal } from '#/core/site/openExternal';
import { radius, useTheme } from '#/core/theme/theme';
import { isImage, isPdf, isVideo } from '#/square/posts/postText';
import { InlineVideo } from './InlineVideo';
import { Lightbox } from './Lightbox';
import { addressOf } from './medium';

/**
 * The number of picture tiles in compact mode. It doesn't limit videos or files.
 */
const COMPACT_TILES = 4;

export function MediaGrid({ items, compact = false }: { items: readonly Attachment[]; compact?: boolean }) {
  if (items.length === 0) return null;
  const images = items.filter(isImage);
  return (
    <Column>
      {images.length > 0 ? <Tiles images={images} limit={compact ? COMPACT_TILES : images.length} /> : null}
      {items.filter(isVideo).map((video, index) => (
        <InlineVideo key={index} uri={addressOf(video)} />
      ))}
      {items
        .filter(item => !isImage(item) && !isVideo(item))
        .map((file, index) => (
          <FileRow key={index} file={file} />
        ))}
    </Column>
  );
}

/**
 * Draws up to `limit` tiles but gives `Lightbox` the full list, so the pictures without a tile can
 * still be reached by stepping on. Tile positions match positions in the full list, because the
 * tiles are cut from its start.
 */
function Tiles({ images, limit }: { images: readonly Attachment[]; limit: number }) {
  const { bgAlt } = useTheme();
  // Null means closed. It has to be compared with null, because 0 is the first picture.
  const [openIndex, setOpenIndex] = useState<number | null>(null);
  // With seven pictures and a limit of 4 this is 3, and the fourth tile carries "+3". With two
  // pictures and the same limit it is -2, so the veil needs the test for more than 0.
  const hiddenCount = images.length - limit;
  return (
    <View style={styles.grid}>
      {images.slice(0, limit).map((image, index) => (
        <Tappable
          key={index}
          label={`查看图片 ${index + 1}`}
          onPress={() => setOpenIndex(index)}
          style={[images.length === 1 ? styles.whole : styles.half, { backgroundColor: bgAlt }]}
        >
          <Image source={addressOf(image)} contentFit="cover" transition={150} style={StyleSheet.absoluteFill} />
          {hiddenCount > 0 && index === limit - 1 ? (
            <View style={[StyleSheet.absoluteFill, styles.veil]}>
              <Txt kind="title" color="#FFFFFF">{`+${hiddenCount}`}</Txt>
            </View>
          ) : null}
        </Tappable>
      ))}
      {openIndex === null ? null : <Lightbox images={images} index={openIndex} onClose={() => setOpenIndex(null)} />}
    </View>
  );
}

function FileRow({ file }: { file: Attachment }) {
  const pdf = isPdf(file);
  // A falsy result from `openExternal` is the sign that the file didn't open; the doctor then gets
  // a toast, as nothing else on the screen would change.
  async function open() {
    if (!(await openExternal(addressOf(file)))) toast('这个附件打不开');
  }
  return (
    <Card onPress={open}>
      <Line>
        <Icon name={pdf ? 'document-text-outline' : 'attach'} color="primary" />
        <Txt kind="detail" lines={1} grow>
          {file.name || (pdf ? 'PDF 文档' : '附件')}
        </Txt>
      </Line>
    </Card>
  );
}

/**
 * Two halves take 98.6% of the width, and `space-between` turns the rest into the gap: about 5 of
 * 350. Each tile needs a fixed height, because its picture is positioned absolutely and gives it
 * none.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 4,
    overflow: 'hidden',
    borderRadius: radius.md,
  },
  whole: { width: '100%', height: 220 },
  half: { width: '49.3%', height: 140 },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
});
