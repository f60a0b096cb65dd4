/*
 * Checks how the topic of a post becomes a label, a title, a key and a link. Most cases call the
 * pure functions of `anchors.ts` and `squarePaths` and compare plain values, so no setup or order
 * of tests is needed.
 */
import { expect, test } from 'vitest';
import {
  categoryAnchor,
  fromBadge,
  isValidAnchorType,
  isValidSquareFilterType,
  shownAnchor,
  toolAnchorType,
  typeLabel,
  typeShortLabel,
  ventDefaultTitle,
} from './anchors';
import { TOPIC_CHIPS } from './anchorWords';
import { anchorHref, doctorLoginHref, doctorRegisterHref, squareHomeHref, squareHref } from './squarePaths';

test("in a language that the site doesn't have, the categories of posts are shown in English", () => {
  // 'de' is in none of the tables. The label and the badge then use `en`, while the default title
  // uses `zh`.
  expect([typeLabel('vent', 'de'), ventDefaultTitle('de'), fromBadge('X', 'de')]).toEqual([
    'Vent',
    '职业吐槽',
    'From · X',
  ]);
  expect([typeLabel('poll'), typeLabel(undefined), typeShortLabel('guideline')]).toEqual(['poll', '', '指南']);
});

test('a post can belong to a category without being about a calculator or a guideline', () => {
  expect([isValidSquareFilterType('share'), isValidAnchorType('share'), isValidAnchorType(undefined)]).toEqual([
    true,
    false,
    false,
  ]);
  // A filled `guideline` is enough, even without a `group`.
  expect([toolAnchorType({ guideline: 'KDIGO' }), toolAnchorType(null)]).toEqual(['guideline', 'tool']);
  // `Object.values` follows the order of the properties, so `categoryAnchor` must keep type, key,
  // title in that order.
  expect(Object.values(categoryAnchor('tool'))).toEqual(['tool', 'square', '工具']);
  expect(Object.values(categoryAnchor('vent'))).toEqual(['vent', 'vent', '职业吐槽']);
});

// The columns are type, key, title, expected label and expected `itemKey`. A missing type counts
// as 'vent'. 'share' ignores its stored title, and 'tool' with the key 'square' means all tools,
// so it has no `itemKey`. 'labs' is no valid anchor type: its title is shown, but there is nothing
// to open.
test.each([
  [undefined, undefined, undefined, '吐槽', undefined],
  ['share', 'share', '病例/影像/文献分享', '分享', undefined],
  ['tool', 'square', '', '工具', undefined],
  ['labs', '/labs/roc', 'ROC', 'ROC', undefined],
  ['guideline', 'egfr', 'eGFR', 'eGFR', 'egfr'],
])(
  "a post about one calculator shows the calculator's name, and a general post shows its category: type %s",
  (anchor_type, anchor_key, anchor_title, label, itemKey) => {
    expect(shownAnchor({ anchor_type, anchor_key, anchor_title })).toMatchObject({ label, itemKey });
  },
);

// An empty key and an unknown type both lead to the square's start page. A space in a title
// becomes '+', and the path in `next` is encoded so that its own '?' and '=' stay part of the
// value.
test.each([
  [anchorHref('guideline', 'egfr', 'en'), '/en/tools/egfr'],
  [anchorHref('scene', ''), '/square'],
  [anchorHref('labs', 'roc'), '/square'],
  [anchorHref('share', 'x', 'ja'), '/ja/square?type=share'],
  [squareHomeHref('en', { title: 'a b', type: 'vent' }), '/en/square?type=vent&title=a+b'],
  [squareHref('', 'ko'), '/ko/square'],
  [doctorLoginHref(), '/doctor/login?next=%2F'],
  [doctorRegisterHref('en', '/a?b=1'), '/en/doctor/register?next=%2Fa%3Fb%3D1'],
])('the links to posts and to the sign-in lead to the right page of the site: %s', (path, expected) =>
  expect(path).toBe(expected),
);

test('every topic for posts has a label in each of the six languages', () => {
  for (const chip of TOPIC_CHIPS)
    for (const lang of ['zh', 'en', 'es', 'fr', 'ja', 'ko']) expect(chip[lang], `${chip.key} ${lang}`).toBeTruthy();
});
