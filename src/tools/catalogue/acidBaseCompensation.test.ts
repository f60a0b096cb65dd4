/*
 * Checks the expected PaCO₂ for a given bicarbonate, and the verdict when a measured value is
 * entered.
 */
import { expect, test } from 'vitest';
import { ACID_BASE_COMPENSATION } from '#/tools/catalogue/acidBaseCompensation';

const [winter] = ACID_BASE_COMPENSATION;

const ABOVE = '实测高于预期 → 合并呼吸性酸中毒';
const BELOW = '实测低于预期 → 合并呼吸性碱中毒';
const WITHIN = '在预期范围内 → 单纯代偿恰当';

// The limits are inclusive and compared unrounded: 1.5 × 15.3 + 8 = 30.95 shows as 31, with an
// upper limit of 32.95 shown as 33. A measured 33 is therefore above it.
test.each([
  ['12', '', 26, ['24–28 mmHg']],
  ['12', '28', 26, ['24–28 mmHg', WITHIN]],
  ['12', '28.1', 26, ['24–28 mmHg', ABOVE]],
  ['12', '24', 26, ['24–28 mmHg', WITHIN]],
  ['12', '0', 26, ['24–28 mmHg', BELOW]],
  ['15.3', '33', 31, ['29–33 mmHg', ABOVE]],
  ['15.3', '32.95', 31, ['29–33 mmHg', WITHIN]],
  ['15.3', '28.95', 31, ['29–33 mmHg', WITHIN]],
])('HCO₃ %s with a PaCO₂ of "%s"', (hco3, paco2, value, lines) => {
  expect(winter?.compute({ hco3, paco2 })).toMatchObject({ primary: { value }, lines: lines.map(v => ({ v })) });
});
