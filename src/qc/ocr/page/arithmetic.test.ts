/*
 * Checks the calculations around text recognition with small made-up inputs instead of a model or
 * a real photograph: drawn probability maps, hand-written class scores, bare line positions and
 * strings of a chosen length. The expected values therefore follow from the constants in the
 * tested code.
 */
import { expect, it } from 'vitest';
import { inReadingOrder } from '#/qc/ocr/readingOrder';
import { detectionSize, findBoxes } from './boxes';
import { ctcDecode, parseDictionary } from './decoding';
import { visionCompress } from './visionCompress';

const SIZE = { width: 128, height: 64 };

/** Finds the boxes in a map that contains one bar. The picture is twice as large as the map. */
function boxesOfBar(length: number, thickness: number, degrees = 0, probability = 0.9) {
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
  const map = Float32Array.from({ length: 128 * 64 }, (_, at) => {
    const [x, y] = [(at % 128) - 63.5, Math.floor(at / 128) - 31.5];
    return Math.abs(x * cos + y * sin) < length / 2 && Math.abs(y * cos - x * sin) < thickness / 2 ? probability : 0;
  });
  return findBoxes(map, SIZE, { width: 256, height: 128 });
}

it('the text recognition finds a line of text in a photograph, even if the line is slightly tilted', () => {
  // The margin is 90 × 10 × 1.6 ÷ (2 × 100) = 7.2 on each side, so the doubled size is 2 × (90 +
  // 14.4) = 208.8 by 2 × (10 + 14.4) = 48.8.
  expect(boxesOfBar(90, 10)).toEqual([
    { cx: 127, cy: 63, w: expect.closeTo(208.8), h: expect.closeTo(48.8), theta: 0 },
  ]);
  expect(boxesOfBar(90, 10, 10)[0]!.theta).toBeCloseTo(0.1745, 2);
  // 20° is beyond the 15° limit, so the box counts as level.
  expect(boxesOfBar(90, 10, 20)[0]!.theta).toBe(0);
  // These fail in turn for a thickness below 3, for 8 pixels instead of 12, and for a mean below
  // 0.55.
  expect([boxesOfBar(90, 2), boxesOfBar(2, 4), boxesOfBar(90, 10, 0, 0.54)].flat()).toEqual([]);
  expect(detectionSize({ width: 3840, height: 20 })).toEqual({ width: 1920, height: 32 });
});

it('the text recognition neither repeats nor leaves out a character of a photographed text', () => {
  // Class 0 separates the repeated 肝; without it, the neighbouring 1s would merge into one
  // character.
  const steps = [1, 1, 0, 1, 3, 2].flatMap(best => [0, 1, 2, 3].map(each => (each === best ? 0.75 : 0)));
  expect(ctcDecode(Float32Array.from(steps), 4, parseDictionary('肝\r\n脾\n'))).toEqual({
    text: '肝肝 脾',
    score: 0.75,
  });
});

it('the text recognition reads the lines of a photograph from top to bottom, and each line from left to right', () => {
  const lines = [
    { x0: 0, cy: 60, h: 20 },
    { x0: 200, cy: 20, h: 20 },
    { x0: 5, cy: 28, h: 20 },
  ];
  expect(inReadingOrder(lines).map(({ x0 }) => x0)).toEqual([5, 200, 0]);
});

it('compresses a photograph only as far as necessary, and refuses one that stays too large', () => {
  const picture = (bytesAPixel: number) => (side: number) => (quality: number) =>
    `${side}@${quality},${'A'.repeat(side * quality * bytesAPixel)}`;
  const chosen = (bytesAPixel: number) => visionCompress(picture(bytesAPixel), true).split(',')[0];
  // The length grows as side × quality × `bytesAPixel`: 2000 × 0.6 × 1000 gives 1.2 million
  // characters.
  expect([500, 1000, 2000].map(chosen)).toEqual(['2000@0.85', '2000@0.6', '1400@0.6']);
  expect(() => chosen(3000)).toThrow('图片太大');
});
