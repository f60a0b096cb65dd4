const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.length);

const ORIENTATION = 0x0112;

/** How a camera held the picture, from 1 (upright) to 8; 0 where it doesn't say. */
function orientationIn(tiff: Uint8Array): number {
  if (tiff.length < 8) return 0;
  const view = viewOf(tiff);
  const isLittle = tiff[0] === 0x49;
  const first = view.getUint32(4, isLittle) + 2;
  const count = first <= tiff.length ? view.getUint16(first - 2, isLittle) : 0;
  for (let at = first; at < first + 12 * count && at + 12 <= tiff.length; at += 12)
    if (view.getUint16(at, isLittle) === ORIENTATION) return view.getUint16(at + 8, isLittle);
  return 0;
}

/** Blanks a camera's notes but for the orientation; whether that is left. */
function keepsOrientation(tiff: Uint8Array): boolean {
  const orientation = orientationIn(tiff);
  tiff.fill(0);
  const only = [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0];
  if (orientation < 1 || orientation > 8 || tiff.length < only.length) return false;
  tiff.set(only);
  return true;
}

const textAt = (data: Uint8Array, at: number, length: number) => String.fromCharCode(...data.subarray(at, at + length));

/** EXIF and XMP, IPTC, comments. */
const JPEG_NOTES = [0xe1, 0xed, 0xfe];
const IMAGE_DATA = 0xda;
const EXIF = 'Exif\0\0';

function blankJpeg(data: Uint8Array) {
  const view = viewOf(data);
  for (let at = 2; at + 4 <= data.length && data[at] === 0xff; ) {
    const marker = data[at + 1] ?? 0;
    if (marker === IMAGE_DATA) return;
    const end = at + 2 + view.getUint16(at + 2);
    if (JPEG_NOTES.includes(marker)) {
      const notes = data.subarray(at + 4, end);
      const isExif = textAt(notes, 0, EXIF.length) === EXIF;
      if (!isExif || !keepsOrientation(notes.subarray(EXIF.length))) notes.fill(0);
    }
    at = end;
  }
}

const PNG_NOTES = ['tEXt', 'zTXt', 'iTXt', 'tIME', 'eXIf'];
/** A kind that no reader knows, and so passes over: an empty text or time would be a broken one. */
const UNREAD = [...'voId'].map(sign => sign.charCodeAt(0));

function checksum(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum;
}

function blankPng(data: Uint8Array) {
  const view = viewOf(data);
  for (let at = 8; at + 12 <= data.length; ) {
    const end = at + 8 + view.getUint32(at);
    const kind = textAt(data, at + 4, 4);
    if (PNG_NOTES.includes(kind) && end + 4 <= data.length) {
      const notes = data.subarray(at + 8, end);
      if (kind !== 'eXIf' || !keepsOrientation(notes)) {
        notes.fill(0);
        data.set(UNREAD, at + 4);
      }
      view.setInt32(end, checksum(data.subarray(at + 4, end)));
    }
    at = end + 4;
  }
}

/** Of a film and of its tracks: the place, the phone and other texts. */
const FILM_NOTES = ['udta', 'meta'];
/** Space that every player passes over. */
const UNUSED = [...'free'].map(sign => sign.charCodeAt(0));

/** `notes` are the boxes to blank: outside of `moov` none, for a HEIC picture needs its own. */
function blankFilm(data: Uint8Array, notes: readonly string[] = []) {
  const view = viewOf(data);
  for (let at = 0; at + 16 <= data.length; ) {
    const size = view.getUint32(at);
    const isLong = size === 1;
    const length = isLong ? view.getUint32(at + 8) * 2 ** 32 + view.getUint32(at + 12) : size || data.length - at;
    if (length < 8 || length > data.length - at) return;
    const kind = textAt(data, at + 4, 4);
    const content = data.subarray(at + (isLong ? 16 : 8), at + length);
    if (kind === 'moov' || kind === 'trak') blankFilm(content, FILM_NOTES);
    else if (notes.includes(kind)) {
      content.fill(0);
      data.set(UNUSED, at + 4);
    }
    at += length;
  }
}

/** Blanks in place what a picture or a film tells besides what it shows: when, where and with which phone. */
export function blankMetadata(data: Uint8Array) {
  if (data[0] === 0xff && data[1] === 0xd8) blankJpeg(data);
  else if (textAt(data, 1, 3) === 'PNG') blankPng(data);
  else blankFilm(data);
}
