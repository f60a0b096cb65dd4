const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.length);

const textAt = (data: Uint8Array, at: number, length: number) => String.fromCharCode(...data.subarray(at, at + length));

/** The EXIF entry that says how the camera was held. */
const ORIENTATION_TAG = 0x0112;
const EXIF_HEADER_BYTES = 8;
const ENTRY_COUNT_BYTES = 2;
const ENTRY_BYTES = 12;
/** An entry's value stands this many bytes after its tag. */
const ENTRY_VALUE_OFFSET = 8;

/** Returns the orientation from a photograph's EXIF data: 1 (upright) to 8, or 0 if there is none. */
function orientationIn(exif: Uint8Array): number {
  if (exif.length < EXIF_HEADER_BYTES) return 0;
  const view = viewOf(exif);
  const isLittleEndian = textAt(exif, 0, 1) === 'I';
  const entryCountAt = view.getUint32(4, isLittleEndian);
  const firstEntryAt = entryCountAt + ENTRY_COUNT_BYTES;
  const entryCount = firstEntryAt <= exif.length ? view.getUint16(entryCountAt, isLittleEndian) : 0;
  for (let index = 0; index < entryCount; index++) {
    const entryAt = firstEntryAt + index * ENTRY_BYTES;
    if (entryAt + ENTRY_BYTES > exif.length) return 0;
    const isOrientation = view.getUint16(entryAt, isLittleEndian) === ORIENTATION_TAG;
    if (isOrientation) return view.getUint16(entryAt + ENTRY_VALUE_OFFSET, isLittleEndian);
  }
  return 0;
}

/** Returns the smallest possible EXIF data: a header and one entry with the orientation. */
const exifWithOnlyOrientation = (orientation: number) => [
  ...[0x4d, 0x4d, 0, 42, 0, 0, 0, 8],
  ...[0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0],
];

/** Blanks EXIF data, but keeps the orientation. Returns false if there is no orientation, or no room for it. */
function blankAllButOrientation(exif: Uint8Array): boolean {
  const orientation = orientationIn(exif);
  exif.fill(0);
  const newExif = exifWithOnlyOrientation(orientation);
  const hasOrientation = orientation >= 1 && orientation <= 8;
  if (!hasOrientation || exif.length < newExif.length) return false;
  exif.set(newExif);
  return true;
}

/** The markers of segments with metadata: EXIF and XMP, IPTC, comments. */
const JPEG_METADATA = [0xe1, 0xed, 0xfe];
const IMAGE_DATA = 0xda;
const SEGMENT_START = 0xff;
const SEGMENT_MARKER_BYTES = 2;
/** A segment of a JPEG file begins with a marker and a length, of two bytes each. */
const SEGMENT_HEADER_BYTES = 4;
const EXIF = 'Exif\0\0';

function blankJpeg(data: Uint8Array) {
  const view = viewOf(data);
  let segment = SEGMENT_MARKER_BYTES;
  while (segment + SEGMENT_HEADER_BYTES <= data.length && data[segment] === SEGMENT_START) {
    const marker = data[segment + 1] ?? 0;
    if (marker === IMAGE_DATA) return;
    const lengthAt = segment + SEGMENT_MARKER_BYTES;
    const nextSegment = lengthAt + view.getUint16(lengthAt);
    if (JPEG_METADATA.includes(marker)) {
      const metadata = data.subarray(segment + SEGMENT_HEADER_BYTES, nextSegment);
      const isExif = textAt(metadata, 0, EXIF.length) === EXIF;
      const isOnlyOrientationLeft = isExif && blankAllButOrientation(metadata.subarray(EXIF.length));
      if (!isOnlyOrientationLeft) metadata.fill(0);
    }
    segment = nextSegment;
  }
}

const PNG_METADATA = ['tEXt', 'zTXt', 'iTXt', 'tIME', 'eXIf'];
/** The new type of a blanked part of a PNG file. Programs skip unknown types, but reject an empty text or time. */
const UNKNOWN_TYPE = [...'voId'].map(sign => sign.charCodeAt(0));

const CRC32_POLYNOMIAL = 0xedb88320;

/** Returns the checksum that ends each chunk of a PNG file. */
function crc32(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? CRC32_POLYNOMIAL : 0);
  }
  return ~sum;
}

const PNG_SIGNATURE_BYTES = 8;
/** A PNG file consists of chunks. Each has its length, its type, the content and a checksum. */
const [CHUNK_LENGTH_BYTES, CHUNK_TYPE_BYTES, CHECKSUM_BYTES] = [4, 4, 4];
const EMPTY_CHUNK_BYTES = CHUNK_LENGTH_BYTES + CHUNK_TYPE_BYTES + CHECKSUM_BYTES;

function blankPng(data: Uint8Array) {
  const view = viewOf(data);
  let chunk = PNG_SIGNATURE_BYTES;
  while (chunk + EMPTY_CHUNK_BYTES <= data.length) {
    const typeAt = chunk + CHUNK_LENGTH_BYTES;
    const contentAt = typeAt + CHUNK_TYPE_BYTES;
    const checksumAt = contentAt + view.getUint32(chunk);
    const nextChunk = checksumAt + CHECKSUM_BYTES;
    const type = textAt(data, typeAt, CHUNK_TYPE_BYTES);
    if (PNG_METADATA.includes(type) && nextChunk <= data.length) {
      const metadata = data.subarray(contentAt, checksumAt);
      const isOnlyOrientationLeft = type === 'eXIf' && blankAllButOrientation(metadata);
      if (!isOnlyOrientationLeft) {
        metadata.fill(0);
        data.set(UNKNOWN_TYPE, typeAt);
      }
      view.setInt32(checksumAt, crc32(data.subarray(typeAt, checksumAt)));
    }
    chunk = nextChunk;
  }
}

/** The parts of an MP4 file (boxes) that contain the place, the phone's model and other texts. */
const FILM_METADATA = ['udta', 'meta'];
/** The new type of a blanked part of an MP4 file. Every player skips parts of this type. */
const UNUSED_TYPE = [...'free'].map(sign => sign.charCodeAt(0));

const BOX_HEADER_BYTES = 8;
const LONG_BOX_HEADER_BYTES = 16;

/** Blanks metadata in an MP4 or HEIC file, but only inside other parts: a HEIC picture needs its outermost `meta`. */
function blankFilm(data: Uint8Array, metadataTypes: readonly string[] = []) {
  const view = viewOf(data);
  let box = 0;
  while (box + LONG_BOX_HEADER_BYTES <= data.length) {
    const shortSize = view.getUint32(box);
    const hasLongSize = shortSize === 1;
    const [upperHalf, lowerHalf] = [view.getUint32(box + 8), view.getUint32(box + 12)];
    const longSize = upperHalf * 2 ** 32 + lowerHalf;
    const sizeUpToEnd = data.length - box;
    // If the size of this part of the file is given as 0, the part goes on to the end of the data.
    const size = hasLongSize ? longSize : shortSize || sizeUpToEnd;
    if (size < BOX_HEADER_BYTES || size > sizeUpToEnd) return;
    const typeAt = box + 4;
    const type = textAt(data, typeAt, 4);
    const headerBytes = hasLongSize ? LONG_BOX_HEADER_BYTES : BOX_HEADER_BYTES;
    const content = data.subarray(box + headerBytes, box + size);
    if (type === 'moov' || type === 'trak') blankFilm(content, FILM_METADATA);
    else if (metadataTypes.includes(type)) {
      content.fill(0);
      data.set(UNUSED_TYPE, typeAt);
    }
    box += size;
  }
}

/** Removes the time, the place and the phone's model from a picture or film. The length of the data stays the same. */
export function blankMetadata(data: Uint8Array) {
  if (data[0] === 0xff && data[1] === 0xd8) blankJpeg(data);
  else if (textAt(data, 1, 3) === 'PNG') blankPng(data);
  else blankFilm(data);
}
