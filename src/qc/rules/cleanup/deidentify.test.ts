/*
 * Checks the masked text together with the count, for real identities and for lookalikes that must
 * stay unchanged.
 */
import { expect, it } from 'vitest';
import { deidentify } from './deidentify';

it.each([
  ['患者: 王建国，男', '患者：***，男', 1],
  ['受检者：于建国 科室：骨科', '受检者：*** 科室：骨科', 1],
  ['姓 名：于月，ID 20260451，CT20260451.', '姓 名：***，ID：***，***.', 3],
])('masks names and ids in a report: %s', (input, text, masked) => {
  expect(deidentify(input)).toEqual({ text, masked });
});

it.each(['嘱患者：定期复查', '患者：胸痛 3 小时', 'PMID 22401881', 'COVID 2019', 'CA199149.1U/mL'])(
  'does not mask words that only look like a name or an id: %s',
  text => {
    // PMID and COVID stay because ID counts as a label only without a letter before it.
    expect(deidentify(text)).toEqual({ text, masked: 0 });
  },
);
