/*
 * Shows the feedback reports and lets staff narrow them to corrections or general remarks.
 * `loadFeedback` has already assigned each report to a group, so the chips only filter the loaded
 * reports in memory.
 */
import { useState } from 'react';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { useConsole } from '#/console/kit/useConsole';
import { Card, Chips, Txt } from '#/core/controls';
import { loadFeedback } from './feedback';

/**
 * Apart from "all", the keys must equal the `group` values that `loadFeedback` sets, or a chip
 * shows an empty list.
 */
const GROUPS = [
  { key: 'all', label: '全部' },
  { key: 'corrections', label: '待核查纠错' },
  { key: 'general', label: '一般反馈' },
];

export function AdminFeedback() {
  const screen = useConsole({}, loadFeedback);
  const [chosenGroup, setChosenGroup] = useState('all');
  const reports = screen.latest?.reply ?? [];
  // Filters the full list, so the number of corrections in the header does not depend on the
  // chosen chip.
  const inGroup = (key: string) => reports.filter(({ group }) => key === 'all' || group === key);
  return (
    <ConsoleList
      title="反馈/纠错"
      screen={screen}
      controls={
        <>
          <Txt kind="detail">{`共 ${reports.length} 条 · 纠错 ${inGroup('corrections').length}`}</Txt>
          <Chips options={GROUPS} value={chosenGroup} onChange={setChosenGroup} />
        </>
      }
      items={inGroup(chosenGroup)}
      emptyText="暂无反馈"
      keyOf={report => report.index}
      renderItem={({ text, facts }) => (
        <Card gap={6}>
          <Txt selectable>{text}</Txt>
          <Txt kind="caption" selectable>
            {facts}
          </Txt>
        </Card>
      )}
    />
  );
}
