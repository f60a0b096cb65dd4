/*
 * Draws the contents of the statistics tabs from a finished VisitReport or from the usage rows.
 * The report's parts are mostly ready-made texts, so the components decide only on layout and on
 * which empty parts to leave out. Lines is the common building block and LinesCard puts it in a
 * card. UsageTab keeps no state: it reports a new choice upwards and gets it back as a property.
 */
import type { ReactNode } from 'react';
import { EntryCard } from '#/console/kit/EntryCard';
import { Card, Chips, Column, Grid, Txt } from '#/core/controls';
import { Cell } from './Cell';
import { type ItemUsageRow, mostUsedItems, type UsageChoice } from './itemUsage';
import type { VisitReport } from './visitReport';

type LinesProps = { title: string; hint?: string; lines: readonly string[]; emptyText?: string; children?: ReactNode };

/**
 * An empty list is replaced by a list with the one text emptyText, so the block never ends at its
 * title. The index is the key because two lines may have the same text.
 */
export function Lines({ title, hint, lines, emptyText = '暂无数据', children }: LinesProps) {
  return (
    <Column gap={6}>
      <Txt kind="strong">{title}</Txt>
      {hint ? <Txt kind="caption">{hint}</Txt> : null}
      {(lines.length > 0 ? lines : [emptyText]).map((line, index) => (
        <Txt key={index} kind="detail">
          {line}
        </Txt>
      ))}
      {children}
    </Column>
  );
}

export const LinesCard = (props: LinesProps) => (
  <Card>
    <Lines {...props} />
  </Card>
);

/**
 * The retention block can be spread into LinesCard because it has exactly the title and lines that
 * the card needs. It is undefined if there is nothing to tell.
 */
export function TotalsTab({ report: { totals, retention, daily } }: { report: VisitReport }) {
  return (
    <>
      <Grid columns={2}>
        {totals.map(({ label, pv, ip }) => (
          <Cell key={label}>
            <Txt kind="caption">{label}</Txt>
            <Txt size={24} weight="800">
              {pv} <Txt kind="caption">PV</Txt>
            </Txt>
            <Txt kind="caption">{ip} 独立 IP</Txt>
          </Cell>
        ))}
      </Grid>
      {retention ? <LinesCard {...retention} /> : null}
      {daily.length > 0 ? <LinesCard title="按日" lines={daily} /> : null}
    </>
  );
}

/**
 * Without pages the first card stays and shows the empty text, while the card for searches
 * disappears together with its hint.
 */
export function PagesTab({ report: { pages, searches } }: { report: VisitReport }) {
  return (
    <>
      <LinesCard title="近 30 天热门页面" lines={pages} />
      {searches.length > 0 ? (
        <LinesCard
          title="近 30 天站内搜索词"
          hint="搜得多、站内又没有对应内容的词，就是值得补的选题。"
          lines={searches}
        />
      ) : null}
    </>
  );
}

/**
 * The quality card is missing if the service sent no quality record; devices are shown in any
 * case. A flag that alarms is drawn in the danger colour.
 */
export function QualityTab({ report: { quality, devices, hours } }: { report: VisitReport }) {
  return (
    <>
      {quality ? (
        <Card gap={0}>
          <Txt size={32} weight="800" color="primary">
            {quality.score}
          </Txt>
          <Lines title={quality.verdict} lines={quality.lines}>
            {quality.flags.map(({ text, alarms }, index) => (
              <Txt key={index} kind="detail" color={alarms ? 'danger' : 'sub'}>
                {text}
              </Txt>
            ))}
          </Lines>
        </Card>
      ) : null}
      <LinesCard title="设备" lines={devices} emptyText="暂无" />
      {hours.length > 0 ? <LinesCard title="时段" lines={hours} /> : null}
    </>
  );
}

/**
 * The keys are looked up in the usage table; one that the table lacks gives an empty list.
 */
const TYPES = [
  { key: 'tool', label: '临床工具' },
  { key: 'pathway', label: '诊疗路径' },
  { key: 'labs', label: '科研 Labs' },
  { key: 'guideline', label: '指南决策' },
];

/**
 * "as const" keeps the keys as the literals that UsageChoice allows. Typed as plain strings, they
 * couldn't be passed on as a period.
 */
const PERIODS = [
  { key: 'today', label: '今日' },
  { key: 'd7', label: '近7日' },
  { key: 'total', label: '累计' },
] as const;

type UsageTabProps = {
  usage?: Record<string, ItemUsageRow[]>;
  choice: UsageChoice;
  onChoice: (choice: UsageChoice) => void;
};

/**
 * Each group of chips copies the choice and replaces one part, so changing the type keeps the
 * period. The default {} covers the time before the first reply.
 */
export function UsageTab({ usage = {}, choice, onChoice }: UsageTabProps) {
  return (
    <>
      <Chips small options={TYPES} value={choice.type} onChange={type => onChoice({ ...choice, type })} />
      <Chips small options={PERIODS} value={choice.period} onChange={period => onChoice({ ...choice, period })} />
      {mostUsedItems(usage, choice).map(({ key, name, today, d7, total }) => (
        <EntryCard key={key} title={name} facts={key}>
          <Txt kind="detail">{`今日 ${today} · 近7日 ${d7} · 累计 ${total}`}</Txt>
        </EntryCard>
      ))}
    </>
  );
}
