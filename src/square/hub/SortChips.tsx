import { Chips, type Option } from '#/core/controls';

type SortChipsProps<Key extends string> = {
  sorts: readonly Option<Key>[];
  value: Key;
  searching: boolean;
  onChange: (key: Key) => void;
};

/** While there is a search text, the first sort is by relevance and says so. */
export function SortChips<Key extends string>({ sorts, searching, ...choice }: SortChipsProps<Key>) {
  const options = sorts.map((sort, n) => (searching && n === 0 ? { ...sort, label: '相关' } : sort));
  return <Chips small options={options} {...choice} />;
}
