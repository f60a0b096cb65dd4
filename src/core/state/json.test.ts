import { expect, test } from 'vitest';
import { asFlag, asNumber, asText, asTexts, listOf, maybeNumber, maybeText, oneOf, recordOf, tableOf } from './json';

const readDose = recordOf(
  {
    id: maybeNumber,
    drug: asText,
    note: maybeText,
    mg: asNumber,
    given: asFlag,
    route: oneOf(['iv', 'po'], 'po'),
    tags: asTexts,
    levels: tableOf(maybeNumber),
  },
  ['id'],
);

test('if the server sends a value of the wrong type, the app converts the value or uses a default', () => {
  // Converting this object to a text throws a TypeError, because its `toString` is not a function.
  const hostile = { toString: 1 };
  const dose = { id: '7', drug: hostile, note: [], mg: ' ', given: '0', route: 'constructor', later: 1 };
  // The strict comparison also fails on a key whose value is undefined, so `note` must be absent.
  // The unknown field `later` must stay.
  expect(readDose({ ...dose, tags: ['', 2, hostile, null], levels: { a: 0, b: 'x', c: null } })).toStrictEqual({
    id: 7,
    drug: '',
    mg: 0,
    given: false,
    route: 'po',
    tags: ['', '2'],
    levels: { a: 0 },
    later: 1,
  });
});

test('reading a list skips items that cannot be read, and keeps the others', () => {
  // For an unreadable item `readDose` returns undefined, so `.id` throws here. The list reader
  // must catch that and go on. The id 0 shows that falsy values are kept.
  const ids = listOf(item => readDose(item)!.id);
  expect(ids([{ id: 0 }, null, [], { id: {} }, 'x', { id: 2 }])).toEqual([0, 2]);
  expect(ids({ length: 1 })).toEqual([]);
});
