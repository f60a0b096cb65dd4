/** The first encoding under `soft` bytes will do; failing that, the smallest under `hard`. */
const LIMITS = {
  full: { sides: [2000, 1600, 1400], soft: 921_600, hard: 1_572_864 },
  region: { sides: [1600, 1400, 1200], soft: 368_640, hard: 2_097_152 },
};
const QUALITIES = [0.85, 0.72, 0.6];

const sizeOf = (dataUrl: string) => Math.floor(((dataUrl.length - dataUrl.indexOf(',') - 1) * 3) / 4);

/** A JPEG small enough to send. `drawAt` draws the picture with a longest side and gives its encoder. */
export function visionCompress(drawAt: (side: number) => (quality: number) => string, full: boolean): string {
  const { sides, soft, hard } = LIMITS[full ? 'full' : 'region'];
  let best = '';
  for (const side of sides) {
    const encode = drawAt(side);
    for (const quality of QUALITIES) {
      const jpeg = encode(quality);
      if (sizeOf(jpeg) <= soft) return jpeg;
      if (!best || jpeg.length < best.length) best = jpeg;
    }
  }
  if (sizeOf(best) > hard) throw new Error('图片太大，请框小一点或重新拍摄');
  return best;
}
