import { crc32 } from 'node:zlib';
import { expect, test } from 'vitest';
import { blankMetadata } from './blankMetadata';

const SECRET = 'Phone X 31.2N';

/** A camera's notes: the orientation, unless it is 0, behind another entry, and the phone's name at the end. */
function notes(order: 'II' | 'MM', orientation: number): Buffer {
  const tiff = Buffer.alloc(38);
  const isLittle = order === 'II';
  const put = (at: number, value: number) => (isLittle ? tiff.writeUInt16LE(value, at) : tiff.writeUInt16BE(value, at));
  tiff.write(order);
  put(2, 42);
  if (isLittle) tiff.writeUInt32LE(8, 4);
  else tiff.writeUInt32BE(8, 4);
  put(8, 2);
  put(10, 0x0110);
  if (orientation)
    for (const [at, value] of [
      [22, 0x0112],
      [24, 3],
      [30, orientation],
    ] as const)
      put(at, value);
  return Buffer.concat([tiff, Buffer.from(SECRET)]);
}

/** As any reader finds it. */
const orientationOf = (tiff: Buffer) => (tiff.toString('latin1', 0, 2) === 'MM' ? tiff.readUInt16BE(18) : 0);

const segment = (marker: number, ...content: (string | Buffer)[]) => {
  const body = Buffer.concat(content.map(part => Buffer.from(part)));
  return Buffer.concat([Buffer.from([0xff, marker, (body.length + 2) >> 8, (body.length + 2) & 255]), body]);
};
const START = Buffer.from([0xff, 0xd8]);
const COLOURS = segment(0xe2, 'ICC_PROFILE colours');
const PICTURE = Buffer.concat([segment(0xda, 'x'), Buffer.from([0xff, 0xe1, 0, 9]), Buffer.from('pixels')]);

test.each([
  ['II', 6, 6],
  ['MM', 8, 8],
  ['MM', 0, 0],
  ['II', 9, 0],
] as const)('a photograph noted in %s with orientation %d keeps that and its picture alone', (order, given, kept) => {
  const exif = segment(0xe1, 'Exif\0\0', notes(order, given));
  const others = [
    segment(0xe1, `http://ns.adobe.com/xap/1.0/\0${SECRET}`),
    segment(0xed, SECRET),
    segment(0xfe, SECRET),
  ];
  const file = Buffer.concat([START, exif, COLOURS, ...others, PICTURE]);
  const { length } = file;
  blankMetadata(file);
  expect(file).toHaveLength(length);
  expect(file.includes(SECRET)).toBe(false);
  expect(file.includes(COLOURS)).toBe(true);
  expect(file.subarray(-PICTURE.length)).toEqual(PICTURE);
  expect(orientationOf(file.subarray(12))).toBe(kept);
});

test('a screenshot loses its texts and its time, and every piece has its checksum', () => {
  const chunk = (kind: string, content: string | Buffer) => {
    const body = Buffer.concat([Buffer.from(kind), Buffer.from(content)]);
    const frame = Buffer.alloc(body.length + 8);
    frame.writeUInt32BE(body.length - 4);
    body.copy(frame, 4);
    frame.writeUInt32BE(crc32(body), frame.length - 4);
    return frame;
  };
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10]);
  const texts = ['tEXt', 'iTXt', 'tIME'].map(kind => chunk(kind, SECRET));
  const [header, pixels] = [chunk('IHDR', 'size'), chunk('IDAT', 'pixels')];
  const file = Buffer.concat([signature, header, ...texts, chunk('eXIf', notes('II', 6)), pixels]);
  blankMetadata(file);
  expect(file.includes(SECRET)).toBe(false);
  const kinds: string[] = [];
  for (let at = 8; at < file.length; ) {
    const end = at + 8 + file.readUInt32BE(at);
    kinds.push(file.toString('latin1', at + 4, at + 8));
    expect(file.readUInt32BE(end)).toBe(crc32(file.subarray(at + 4, end)));
    at = end + 4;
  }
  expect(kinds).toEqual(['IHDR', 'voId', 'voId', 'voId', 'eXIf', 'IDAT']);
  expect(orientationOf(file.subarray(file.indexOf('eXIf') + 4))).toBe(6);
});

const box = (kind: string, ...content: (string | Buffer)[]) => {
  const frame = Buffer.concat([Buffer.alloc(4), Buffer.from(kind), ...content.map(part => Buffer.from(part))]);
  frame.writeUInt32BE(frame.length);
  return frame;
};
/** With a size of 64 bits. */
const long = (short: Buffer) => {
  const size = Buffer.alloc(8);
  size.writeUInt32BE(short.length + 8, 4);
  return Buffer.concat([Buffer.from([0, 0, 0, 1]), short.subarray(4, 8), size, short.subarray(8)]);
};
/** Without a size: up to the end. */
const open = (short: Buffer) => Buffer.concat([Buffer.alloc(4), short.subarray(4)]);

const KIND = box('ftyp', 'isom\0\0\0\0');
/** The pictures hold the letters of other boxes by chance. */
const PICTURES = box('mdat', box('moov', box('udta', 'pixels')));
const head = (ofFilm: string, ofTrack: string, told: string) =>
  box('moov', box('mvhd', 'time'), box(ofFilm, told), box('trak', box('tkhd', 'upright'), long(box(ofTrack, told))));

test.each<[string, (head: Buffer) => Buffer[]]>([
  ['before its pictures', head => [KIND, head, PICTURES]],
  ['behind them', head => [KIND, long(PICTURES), long(head)]],
  ['at its end', head => [PICTURES, open(head)]],
])('a film with its head %s keeps its length and all but its notes', (_, order) => {
  const nothing = '\0'.repeat(SECRET.length);
  for (const [ofFilm, ofTrack] of [['udta', 'meta'] as const, ['meta', 'udta'] as const]) {
    const film = Buffer.concat(order(head(ofFilm, ofTrack, SECRET)));
    blankMetadata(film);
    expect(film).toEqual(Buffer.concat(order(head('free', 'free', nothing))));
  }
});

test('a HEIC picture keeps the boxes without which nobody can read it', () => {
  const picture = Buffer.concat([KIND, box('meta', 'where its pixels are'), PICTURES]);
  const before = Buffer.from(picture);
  blankMetadata(picture);
  expect(picture).toEqual(before);
});

test('a damaged file passes', () => {
  const photograph = Buffer.concat([START, segment(0xe1, 'Exif\0\0', notes('MM', 6)), PICTURE]);
  for (const whole of [photograph, open(head('udta', 'meta', SECRET))])
    for (let length = 0; length < whole.length; length++) blankMetadata(Uint8Array.from(whole.subarray(0, length)));
  const noise = Buffer.from('\x89PNG\r\n\x1a\n\xff\xff\xff\xfftEXt????', 'latin1');
  const before = Buffer.from(noise);
  blankMetadata(noise);
  expect(noise).toEqual(before);
});
