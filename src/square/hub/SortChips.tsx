import { Chips, type Option } from '#/core/controls';

type SortChipsProps<Key extends string> = {
  sorts: readonly Option<Key>[];
  value: Key;
  searching: boolean;
  onChange: (key: Key) => void;
};

/** During a search, the first sort order means "most relevant first", and its chip says so. */
export function SortChips<Key extends string>({ sorts, searching, ...choice }: SortChipsProps<Key>) {
  const options = sorts.map((sort, index) => (searching && index === 0 ? { ...sort, label: '相关' } : sort));
  return <Chips small options={options} {...choice} />;
}
