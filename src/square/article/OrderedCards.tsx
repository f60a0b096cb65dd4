/*
 * Draws a list of cards without keeping the rows in state of its own. Moves, inserts, deletes and
 * field edits each build a new array and hand it to `onChange`, and the change shows only once the
 * parent passes that array back as `rows`. The buttons change rows by position through
 * `replaceRows`, while field edits find their row by key through `withValue`.
 */
import type { ReactNode } from 'react';
import { Button, Card, IconButton, Line, Txt } from '#/core/controls';
import { type Keyed, keyed } from './editForm';

export const withValue = <T,>(rows: readonly Keyed<T>[], key: number, value: T) =>
  rows.map(row => (row.key === key ? { key, value } : row));

type OrderedCardsProps<T> = {
  rows: readonly Keyed<T>[];
  onChange: (rows: readonly Keyed<T>[]) => void;
  /** The value of a new card. */
  blank: T;
  addLabel: string;
  labelOf: (value: T, index: number) => string;
  renderFields: (value: T, set: (value: T) => void) => ReactNode;
  mayDelete?: (value: T) => Promise<boolean>;
};

/** A list of cards that the doctor can move, add and delete. */
export function OrderedCards<T>({
  rows,
  onChange,
  blank,
  addLabel,
  labelOf,
  renderFields,
  mayDelete,
}: OrderedCardsProps<T>) {
  // Takes out `count` rows from `index` on and puts `newRows` in their place. With rows A, B, C,
  // `swapWithNext(1)` replaces two rows and gives A, C, B.
  const replaceRows = (index: number, count: number, ...newRows: Keyed<T>[]) =>
    onChange([...rows.slice(0, index), ...newRows, ...rows.slice(index + count)]);
  // New cards share the one `blank` value, so fields must pass a changed copy to `set`.
  const insertRow = (index: number) => replaceRows(index, 0, keyed(blank));
  // Needs a row after `index`, which is why the outer arrows of the first and last card are
  // disabled.
  const swapWithNext = (index: number) => replaceRows(index, 2, rows[index + 1]!, rows[index]!);

  async function remove(index: number) {
    if (!mayDelete || (await mayDelete(rows[index]!.value))) replaceRows(index, 1);
  }

  return (
    <>
      {rows.map(({ key, value }, index) => (
        <Card key={key} gap={10}>
          <Line gap={22}>
            <Txt kind="label" grow>
              {labelOf(value, index)}
            </Txt>
            <IconButton
              name="arrow-up"
              size={19}
              label="上移"
              disabled={index === 0}
              onPress={() => swapWithNext(index - 1)}
            />
            <IconButton
              name="arrow-down"
              size={19}
              label="下移"
              disabled={index === rows.length - 1}
              onPress={() => swapWithNext(index)}
            />
            <IconButton
              name="add-circle-outline"
              size={19}
              label="在下方插入一段"
              onPress={() => insertRow(index + 1)}
            />
            <IconButton name="trash-outline" size={19} color="danger" label="删除" onPress={() => remove(index)} />
          </Line>
          {renderFields(value, changed => onChange(withValue(rows, key, changed)))}
        </Card>
      ))}
      <Button small kind="ghost" icon="add" label={addLabel} onPress={() => insertRow(rows.length)} />
    </>
  );
}
