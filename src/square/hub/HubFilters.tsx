/*
 * Shows the topic chips, the sort chips and a summary line for a list that is already filtered. It
 * holds no state: a tap is reported through `onChoose` as a partial view, which the parent merges
 * into its own. Tapping the chosen topic again sends an empty topic, which stands for all topics.
 */
import { Chips, Line, TextLink, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { catLabel, KB_TOPICS, topicLabel } from './hubCatalogue';
import type { Counts } from './hubCounts';
import { HUB_SORTS } from './hubFilter';
import { SortChips } from './SortChips';
import type { HubView } from './useHubList';

type HubFiltersProps = {
  cat: string;
  view: HubView;
  topics: Counts;
  count: number;
  onChoose: (choice: Partial<HubView>) => void;
  onClear: () => void;
};

/** The controls above a filtered list: topics, sort order, number of articles, and a button that clears the filter. */
export function HubFilters({ cat, view: { topic, sort, q }, topics, count, onChoose, onClear }: HubFiltersProps) {
  // The chosen topic comes first and stays listed whatever its count, so it can always be
  // deselected. Other topics need a count above zero.
  const topicOptions = [
    ...KB_TOPICS.filter(({ key }) => key === topic),
    ...KB_TOPICS.filter(({ key }) => key !== topic && topics[key]),
  ].map(({ key, label }) => ({ key, label: `${label} ${topics[key]}` }));
  // A new key makes React mount the chip row afresh, so it starts unscrolled with the chosen topic
  // in sight.
  const keyThatScrollsToFront = topic;
  return (
    <>
      <Chips
        key={keyThatScrollsToFront}
        scroll
        small
        options={[{ key: '', label: '全部主题' }, ...topicOptions]}
        value={topic}
        onChange={key => onChoose({ topic: key === topic ? '' : key })}
      />
      <SortChips sorts={HUB_SORTS} value={sort} searching={q.trim() !== ''} onChange={key => onChoose({ sort: key })} />
      <Line>
        <Txt kind="caption" lines={1} grow>
          {joinWithDots(catLabel(cat), topicLabel(topic), `共 ${count} 条`)}
        </Txt>
        <TextLink label="清除筛选" onPress={onClear} />
      </Line>
    </>
  );
}
