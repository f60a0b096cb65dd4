/*
 * Builds small photographs, screenshots and videos byte by byte, runs `blankMetadata` on them and
 * checks what is left. The files carry a secret text wherever metadata can stand, which must be
 * gone afterwards, while pixels, colours and orientation must survive. Because `blankMetadata`
 * changes the data in place, tests that compare with the earlier state take a copy first. The
 * helpers for segments, chunks and boxes write the lengths that the code under test relies on.
 */
import { crc32 } from 'node:zlib';
import { expect, test } from 'vitest';
import { blankMetadata } from './blankMetadata';

const SECRET = 'Phone X 31.2N';

/** EXIF data: an entry that must be removed, the orientation (left out if it is 0), and the secret text at the end. */
function exifNotes(order: 'II' | 'MM', orientation: number): Buffer {
  // 38 bytes are the header (8), the number of entries (2), two entries of 12 bytes each and a
  // closing offset (4).
  const tiff = Buffer.alloc(38);
  const isLittle = order === 'II';
  const put = (at: number, value: number) => (isLittle ? tiff.writeUInt16LE(value, at) : tiff.writeUInt16BE(value, at));
  tiff.write(order);
  put(2, 42);
  if (isLittle) tiff.writeUInt32LE(8, 4);
  else tiff.writeUInt32BE(8, 4);
  // The count is 2 even if there is no orientation. The second entry then consists of zeros and
  // matches no known tag.
  put(8, 2);
  put(10, 0x0110);
  // The second entry starts at 22, after 10 + 12 bytes. Its tag stands at 22, its type at 24 and
  // its value at 30, which is 8 bytes after the tag.
  if (orientation)
    for (const [at, value] of [
      [22, 0x0112],
      [24, 3],
      [30, orientation],
    ] as const)
      put(at, value);
  return Buffer.concat([tiff, Buffer.from(SECRET)]);
}

/** Reads the orientation from the EXIF data that `blankMetadata` writes. Returns 0 if there are none. */
const orientationOf = (tiff: Buffer) => (tiff.toString('latin1', 0, 2) === 'MM' ? tiff.readUInt16BE(18) : 0);

const jpegSegment = (marker: number, ...content: (string | Buffer)[]) => {
  const body = Buffer.concat(content.map(part => Buffer.from(part)));
  // The length includes its own two bytes but not the marker: a body of 13 bytes gives 15.
  return Buffer.concat([Buffer.from([0xff, marker, (body.length + 2) >> 8, (body.length + 2) & 255]), body]);
};
const JPEG_START = Buffer.from([0xff, 0xd8]);
const COLOUR_PROFILE = jpegSegment(0xe2, 'ICC_PROFILE colours');
/**
 * After the image data marker come bytes that look like another metadata segment. They are pixels,
 * so blanking must stop at the marker and leave them alone.
 */
const JPEG_PIXELS = Buffer.concat([jpegSegment(0xda, 'x'), Buffer.from([0xff, 0xe1, 0, 9]), Buffer.from('pixels')]);

// The last column is the orientation that must remain. 9 is outside the range 1 to 8, so that EXIF
// data is blanked completely and reads as 0.
test.each([
  ['II', 6, 6],
  ['MM', 8, 8],
  ['MM', 0, 0],
  ['II', 9, 0],
] as const)('an uploaded photograph loses all metadata except its orientation: %s, %d', (order, orientation, kept) => {
  const exif = jpegSegment(0xe1, 'Exif\0\0', exifNotes(order, orientation));
  const others = [
    jpegSegment(0xe1, `http://ns.adobe.com/xap/1.0/\0${SECRET}`),
    jpegSegment(0xed, SECRET),
    jpegSegment(0xfe, SECRET),
  ];
  const file = Buffer.concat([JPEG_START, exif, COLOUR_PROFILE, ...others, JPEG_PIXELS]);
  const { length } = file;
  blankMetadata(file);
  expect(file).toHaveLength(length);
  expect(file.includes(SECRET)).toBe(false);
  expect(file.includes(COLOUR_PROFILE)).toBe(true);
  expect(file.subarray(-JPEG_PIXELS.length)).toEqual(JPEG_PIXELS);
  // The EXIF data begins at byte 12: 2 for the start of the file, 4 for the segment header and 6
  // for "Exif" with its two zeros.
  expect(orientationOf(file.subarray(12))).toBe(kept);
});

test('an uploaded screenshot loses its hidden texts and its time, but stays a valid file', () => {
  const chunk = (kind: string, content: string | Buffer) => {
    const body = Buffer.concat([Buffer.from(kind), Buffer.from(content)]);
    const frame = Buffer.alloc(body.length + 8);
    // A chunk's length counts only the content, so the 4 bytes of the type are subtracted. The
    // checksum covers both type and content.
    frame.writeUInt32BE(body.length - 4);
    body.copy(frame, 4);
    frame.writeUInt32BE(crc32(body), frame.length - 4);
    return frame;
  };
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10]);
  const texts = ['tEXt', 'iTXt', 'tIME'].map(kind => chunk(kind, SECRET));
  const [header, pixels] = [chunk('IHDR', 'size'), chunk('IDAT', 'pixels')];
  const file = Buffer.concat([signature, header, ...texts, chunk('eXIf', exifNotes('II', 6)), pixels]);
  blankMetadata(file);
  expect(file.includes(SECRET)).toBe(false);
  const kinds: string[] = [];
  for (let at = 8; at < file.length; ) {
    const end = at + 8 + file.readUInt32BE(at);
    kinds.push(file.toString('latin1', at + 4, at + 8));
    // Blanking changes types and contents, so a checksum that was not renewed would fail here. The
    // expected value comes from Node's own `crc32`.
    expect(file.readUInt32BE(end)).toBe(crc32(file.subarray(at + 4, end)));
    at = end + 4;
  }
  // The texts and the time get an unknown type. The EXIF chunk keeps its type because it still
  // holds the orientation.
  expect(kinds).toEqual(['IHDR', 'voId', 'voId', 'voId', 'eXIf', 'IDAT']);
  expect(orientationOf(file.subarray(file.indexOf('eXIf') + 4))).toBe(6);
});

const box = (kind: string, ...content: (string | Buffer)[]) => {
  // A box's size includes its own header of 8 bytes, so `box('mvhd', 'time')` has 12 bytes.
  const frame = Buffer.concat([Buffer.alloc(4), Buffer.from(kind), ...content.map(part => Buffer.from(part))]);
  frame.writeUInt32BE(frame.length);
  return frame;
};
/** Returns the same box with its size written in 64 bits instead of 32. */
const withLongSize = (short: Buffer) => {
  // A 1 in the usual size field announces a 64-bit size after the type. The box grows by these 8
  // bytes, which the new size must include.
  const size = Buffer.alloc(8);
  size.writeUInt32BE(short.length + 8, 4);
  return Buffer.concat([Buffer.from([0, 0, 0, 1]), short.subarray(4, 8), size, short.subarray(8)]);
};
/** Returns the same box without its size, so that the box goes on to the end of the file. */
const withOpenEnd = (short: Buffer) => Buffer.concat([Buffer.alloc(4), short.subarray(4)]);

const FILE_TYPE = box('ftyp', 'isom\0\0\0\0');
/** The pixels contain the names of other boxes by chance. */
const PIXELS = box('mdat', box('moov', box('udta', 'pixels')));
/**
 * Puts metadata at two levels, directly in the film's header and inside a track. The one in the
 * track also has a long size.
 */
const filmHead = (ofFilm: string, ofTrack: string, content: string) =>
  box(
    'moov',
    box('mvhd', 'time'),
    box(ofFilm, content),
    box('trak', box('tkhd', 'upright'), withLongSize(box(ofTrack, content))),
  );

test.each<[string, (head: Buffer) => Buffer[]]>([
  ['header before the pictures', head => [FILE_TYPE, head, PIXELS]],
  ['header after the pictures', head => [FILE_TYPE, withLongSize(PIXELS), withLongSize(head)]],
  ['header without a size', head => [PIXELS, withOpenEnd(head)]],
])('an uploaded video loses its metadata and nothing else: %s', (_, order) => {
  const nothing = '\0'.repeat(SECRET.length);
  // Swaps the two kinds, so that each is tested at both levels.
  for (const [ofFilm, ofTrack] of [['udta', 'meta'] as const, ['meta', 'udta'] as const]) {
    const film = Buffer.concat(order(filmHead(ofFilm, ofTrack, SECRET)));
    blankMetadata(film);
    // The expected film comes from the same helpers, with type "free" and zeros of equal length.
    // This also proves that no other byte has changed.
    expect(film).toEqual(Buffer.concat(order(filmHead('free', 'free', nothing))));
  }
});

test('an uploaded HEIC picture keeps the metadata that are needed to show it', () => {
  const picture = Buffer.concat([FILE_TYPE, box('meta', 'where its pixels are'), PIXELS]);
  const before = Buffer.from(picture);
  blankMetadata(picture);
  expect(picture).toEqual(before);
});

test('removing the metadata of a damaged file causes no error', () => {
  const photograph = Buffer.concat([JPEG_START, jpegSegment(0xe1, 'Exif\0\0', exifNotes('MM', 6)), JPEG_PIXELS]);
  // Cuts each file at every possible length. `Uint8Array.from` copies the bytes, so that one round
  // cannot blank the data of the next.
  for (const whole of [photograph, withOpenEnd(filmHead('udta', 'meta', SECRET))])
    for (let length = 0; length < whole.length; length++) blankMetadata(Uint8Array.from(whole.subarray(0, length)));
  // The chunk claims a length of 0xffffffff bytes, far beyond the end of the file, so it must stay
  // as it is.
  const noise = Buffer.from('\x89PNG\r\n\x1a\n\xff\xff\xff\xfftEXt????', 'latin1');
  const before = Buffer.from(noise);
  blankMetadata(noise);
  expect(noise).toEqual(before);
});
