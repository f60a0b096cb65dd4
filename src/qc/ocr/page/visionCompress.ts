/** A photograph is made smaller until it has `goodBytes` or less. If that never works, `maxBytes` is the limit. */
const LIMITS = {
  full: { sides: [2000, 1600, 1400], goodBytes: 921_600, maxBytes: 1_572_864 },
  region: { sides: [1600, 1400, 1200], goodBytes: 368_640, maxBytes: 2_097_152 },
};
const QUALITIES = [0.85, 0.72, 0.6];

const byteCountOf = (dataUrl: string) => Math.floor(((dataUrl.length - dataUrl.indexOf(',') - 1) * 3) / 4);

/** Returns a JPEG that is small enough to send. `drawAt` draws the picture and returns a function that encodes it. */
export function visionCompress(drawAt: (side: number) => (quality: number) => string, full: boolean): string {
  const { sides, goodBytes, maxBytes } = LIMITS[full ? 'full' : 'region'];
  let smallest = '';
  for (const side of sides) {
    const encode = drawAt(side);
    for (const quality of QUALITIES) {
      const jpeg = encode(quality);
      if (byteCountOf(jpeg) <= goodBytes) return jpeg;
      if (!smallest || jpeg.length < smallest.length) smallest = jpeg;
    }
  }
  if (byteCountOf(smallest) > maxBytes) throw new Error('图片太大，请框小一点或重新拍摄');
  return smallest;
}
