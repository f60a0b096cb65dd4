/*
 * Shows the visit statistics in six tabs that share one load of loadVisits. The pages tab can also
 * fetch a single day, which goes through the same screen object and so shares its busy state. The
 * chosen tab, the usage filter, the typed date and the loaded day all live in AdminVisits and not
 * in the tabs, because the content of a tab is unmounted when another is chosen.
 */
import { useState } from 'react';
import { LoadState } from '#/console/kit/ConsoleList';
import { useConsole } from '#/console/kit/useConsole';
import { Button, Card, Field, Line, Page, Screen, TabStrip, Txt } from '#/core/controls';
import type { UsageChoice } from './itemUsage';
import { Lines, LinesCard, PagesTab, QualityTab, TotalsTab, UsageTab } from './VisitTabs';
import { type DayVisits, loadDay, loadVisits } from './visitReport';

const TABS = [
  { key: 'overview', label: '概览' },
  { key: 'sources', label: '来源' },
  { key: 'pages', label: '页面' },
  { key: 'quality', label: '质量' },
  { key: 'ai', label: 'AI 抓取' },
  { key: 'tools', label: '工具用量' },
];

export function AdminVisits() {
  const screen = useConsole({}, loadVisits);
  // Before the first reply both values are undefined, which hides the tabs that need a report.
  const { report, usage } = screen.latest?.reply ?? {};
  const [tab, setTab] = useState('overview');
  const [choice, setChoice] = useState<UsageChoice>({ type: 'tool', period: 'today' });
  const [date, setDate] = useState('');
  const [day, setDay] = useState<DayVisits>();

  // The day is stored only after loadDay succeeds, so a failed request or a wrongly written date
  // leaves the previous day on view. Since loadDay is async, its complaint about the date also
  // reaches perform as a rejected promise.
  function showDay() {
    const send = () => loadDay(date).then(setDay);
    void screen.perform({ label: '查看', keepsList: true, fallback: '当天数据加载失败', send }, date);
  }

  // The key gives each tab a fresh Page. The usage tab isn't tied to the report, since its data
  // comes from a request of its own and UsageTab accepts undefined.
  return (
    <Screen title="访问统计">
      <TabStrip options={TABS} value={tab} onChange={setTab} />
      <Page key={tab}>
        <LoadState screen={screen} />
        {report && tab === 'overview' ? <TotalsTab report={report} /> : null}
        {report && tab === 'sources' ? <LinesCard title="来源" lines={report.sources} /> : null}
        {report && tab === 'pages' ? (
          <>
            <PagesTab report={report} />
            <Card>
              <Txt kind="strong">看某一天</Txt>
              <Line>
                <Field
                  grow
                  aria-label="日期"
                  placeholder="2026-10-16"
                  autoCapitalize="none"
                  value={date}
                  onChangeText={setDate}
                  onSubmitEditing={showDay}
                />
                <Button small label={screen.busy ? '加载中' : '查看'} onPress={showDay} />
              </Line>
              {day ? <Lines {...day} emptyText="当天没有访问记录" /> : null}
            </Card>
          </>
        ) : null}
        {report && tab === 'quality' ? <QualityTab report={report} /> : null}
        {report && tab === 'ai' ? <LinesCard title="AI 抓取" lines={report.crawlers} /> : null}
        {tab === 'tools' ? <UsageTab usage={usage} choice={choice} onChoice={setChoice} /> : null}
      </Page>
    </Screen>
  );
}
