const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.length);

/** The EXIF entry that says how the camera was held. */
const ORIENTATION_TAG = 0x0112;
const ENTRY_BYTES = 12;

/** Returns the orientation from a photograph's EXIF data: 1 (upright) to 8, or 0 if there is none. */
function orientationIn(exif: Uint8Array): number {
  if (exif.length < 8) return 0;
  const view = viewOf(exif);
  const isLittleEndian = exif[0] === 0x49;
  const firstEntry = view.getUint32(4, isLittleEndian) + 2;
  const entryCount = firstEntry <= exif.length ? view.getUint16(firstEntry - 2, isLittleEndian) : 0;
  for (let index = 0; index < entryCount; index++) {
    const entry = firstEntry + index * ENTRY_BYTES;
    if (entry + ENTRY_BYTES > exif.length) return 0;
    if (view.getUint16(entry, isLittleEndian) === ORIENTATION_TAG) return view.getUint16(entry + 8, isLittleEndian);
  }
  return 0;
}

/** Blanks EXIF data, but keeps the orientation. Returns false if there is no orientation, or no room for it. */
function blankAllButOrientation(exif: Uint8Array): boolean {
  const orientation = orientationIn(exif);
  exif.fill(0);
  // The smallest EXIF data: a header and one entry with the orientation.
  const smallest = [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0];
  if (orientation < 1 || orientation > 8 || exif.length < smallest.length) return false;
  exif.set(smallest);
  return true;
}

const textAt = (data: Uint8Array, at: number, length: number) => String.fromCharCode(...data.subarray(at, at + length));

/** The markers of segments with metadata: EXIF and XMP, IPTC, comments. */
const JPEG_METADATA = [0xe1, 0xed, 0xfe];
const IMAGE_DATA = 0xda;
const EXIF = 'Exif\0\0';

function blankJpeg(data: Uint8Array) {
  const view = viewOf(data);
  for (let start = 2; start + 4 <= data.length && data[start] === 0xff; ) {
    const marker = data[start + 1] ?? 0;
    if (marker === IMAGE_DATA) return;
    const end = start + 2 + view.getUint16(start + 2);
    if (JPEG_METADATA.includes(marker)) {
      const metadata = data.subarray(start + 4, end);
      const isExif = textAt(metadata, 0, EXIF.length) === EXIF;
      if (!isExif || !blankAllButOrientation(metadata.subarray(EXIF.length))) metadata.fill(0);
    }
    start = end;
  }
}

const PNG_METADATA = ['tEXt', 'zTXt', 'iTXt', 'tIME', 'eXIf'];
/** An unknown type of chunk, which every program skips. An empty text or time would be an error in the file. */
const UNKNOWN_TYPE = [...'voId'].map(sign => sign.charCodeAt(0));

/** Returns the checksum that ends each chunk of a PNG file. */
function crc32(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum;
}

function blankPng(data: Uint8Array) {
  const view = viewOf(data);
  for (let start = 8; start + 12 <= data.length; ) {
    const checksumStart = start + 8 + view.getUint32(start);
    const end = checksumStart + 4;
    const type = textAt(data, start + 4, 4);
    if (PNG_METADATA.includes(type) && end <= data.length) {
      const metadata = data.subarray(start + 8, checksumStart);
      if (type !== 'eXIf' || !blankAllButOrientation(metadata)) {
        metadata.fill(0);
        data.set(UNKNOWN_TYPE, start + 4);
      }
      view.setInt32(checksumStart, crc32(data.subarray(start + 4, checksumStart)));
    }
    start = end;
  }
}

/** Boxes of a film and its tracks that contain the place, the phone's model and other texts. */
const FILM_METADATA = ['udta', 'meta'];
/** The type of an unused box, which every player skips. */
const UNUSED_TYPE = [...'free'].map(sign => sign.charCodeAt(0));

/** Blanks all boxes with one of these types. At the top level there are none: a HEIC picture needs its `meta` box. */
function blankFilm(data: Uint8Array, metadataTypes: readonly string[] = []) {
  const view = viewOf(data);
  for (let start = 0; start + 16 <= data.length; ) {
    const shortSize = view.getUint32(start);
    const hasLongSize = shortSize === 1;
    const longSize = view.getUint32(start + 8) * 2 ** 32 + view.getUint32(start + 12);
    // If the size of a box is 0, the box goes on to the end of the data.
    const size = hasLongSize ? longSize : shortSize || data.length - start;
    if (size < 8 || size > data.length - start) return;
    const type = textAt(data, start + 4, 4);
    const headerSize = hasLongSize ? 16 : 8;
    const content = data.subarray(start + headerSize, start + size);
    if (type === 'moov' || type === 'trak') blankFilm(content, FILM_METADATA);
    else if (metadataTypes.includes(type)) {
      content.fill(0);
      data.set(UNUSED_TYPE, start + 4);
    }
    start += size;
  }
}

/** Removes the time, the place and the phone from a picture or film. The length of the data stays the same. */
export function blankMetadata(data: Uint8Array) {
  if (data[0] === 0xff && data[1] === 0xd8) blankJpeg(data);
  else if (textAt(data, 1, 3) === 'PNG') blankPng(data);
  else blankFilm(data);
}
