import type { ReactNode } from 'react';
import { Button, Card, IconButton, Line, Txt } from '#/core/controls';
import { type Keyed, keyed } from './editForm';

export const withValue = <T,>(rows: readonly Keyed<T>[], key: number, value: T) =>
  rows.map(row => (row.key === key ? { key, value } : row));

type OrderedCardsProps<T> = {
  rows: readonly Keyed<T>[];
  onChange: (rows: readonly Keyed<T>[]) => void;
  /** What a new card begins with. */
  blank: T;
  addLabel: string;
  labelOf: (value: T, index: number) => string;
  renderFields: (value: T, set: (value: T) => void) => ReactNode;
  mayDelete?: (value: T) => Promise<boolean>;
};

/** Cards that can be moved, added and deleted. */
export function OrderedCards<T>({
  rows,
  onChange,
  blank,
  addLabel,
  labelOf,
  renderFields,
  mayDelete,
}: OrderedCardsProps<T>) {
  const replace = (at: number, count: number, ...others: Keyed<T>[]) =>
    onChange([...rows.slice(0, at), ...others, ...rows.slice(at + count)]);
  const swapWithNext = (at: number) => replace(at, 2, rows[at + 1]!, rows[at]!);

  async function remove(at: number) {
    if (!mayDelete || (await mayDelete(rows[at]!.value))) replace(at, 1);
  }

  return (
    <>
      {rows.map(({ key, value }, at) => (
        <Card key={key} gap={10}>
          <Line gap={22}>
            <Txt kind="label" grow>
              {labelOf(value, at)}
            </Txt>
            <IconButton
              name="arrow-up"
              size={19}
              label="上移"
              disabled={at === 0}
              onPress={() => swapWithNext(at - 1)}
            />
            <IconButton
              name="arrow-down"
              size={19}
              label="下移"
              disabled={at === rows.length - 1}
              onPress={() => swapWithNext(at)}
            />
            <IconButton
              name="add-circle-outline"
              size={19}
              label="在下方插入一段"
              onPress={() => replace(at + 1, 0, keyed(blank))}
            />
            <IconButton name="trash-outline" size={19} color="danger" label="删除" onPress={() => remove(at)} />
          </Line>
          {renderFields(value, changed => onChange(withValue(rows, key, changed)))}
        </Card>
      ))}
      <Button small kind="ghost" icon="add" label={addLabel} onPress={() => replace(rows.length, 0, keyed(blank))} />
    </>
  );
}
