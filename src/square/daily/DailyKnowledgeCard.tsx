/*
 * Draws the daily note as a card whose look follows the state that `useDaily` reports. A ready
 * note goes to `Note`, an empty state draws nothing, and the other states share one card with a
 * line of text. Only the failed state makes that card tappable, to try again.
 */
import { mdToPlain } from '#/core/agents/client/answerText';
import { Card, Line, TextLink, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import type { DailyItem } from './dailyItem';
import { hasSource, openNote, openSource } from './openDaily';
import { type DailyOptions, useDaily } from './useDaily';

/**
 * `DailyDetail` shows this heading too, so a change here also changes the full note.
 */
export const DAILY_HEADING = '每日知识点 · AI专家说';

const READING = '正在读取今天的专家说明…';
const WITHDRAWN = '今日这篇已从首页下架。';
const NOT_WRITTEN = '今天的专家说明还没生成，请稍后再打开。';
const RETRY = '点此重试';

type DailyKnowledgeCardProps = DailyOptions & { compact?: boolean };

/** Shows the AI's daily teaching note near the top of a screen. Draws nothing if there is no note today. */
export function DailyKnowledgeCard({ compact = false, ...options }: DailyKnowledgeCardProps) {
  const daily = useDaily(options);
  if (daily.state === 'empty') return null;
  if (daily.state === 'ready') return <Note item={daily.item} compact={compact} />;
  // Only loading, withdrawn and failed are left here. A new state of `useDaily` needs its own
  // entry in the lookup below.
  return (
    <Card gap={6} onPress={daily.state === 'failed' ? daily.retry : undefined}>
      <Heading />
      <Txt kind="detail">{{ loading: READING, withdrawn: WITHDRAWN, failed: NOT_WRITTEN }[daily.state]}</Txt>
      {daily.state === 'failed' ? (
        <Txt kind="label" color="primary">
          {RETRY}
        </Txt>
      ) : null}
    </Card>
  );
}

function Heading() {
  return (
    <Txt kind="label" color="primary">
      {DAILY_HEADING}
    </Txt>
  );
}

function Note({ item, compact }: { item: DailyItem; compact: boolean }) {
  // The summary is Markdown, and `Txt` would show its marks as they are. An empty summary or
  // subject leaves out its whole line.
  const summary = mdToPlain(item.summary);
  const subject = joinWithDots(item.specialty, item.subspecialty);
  return (
    <Card gap={6} onPress={() => openNote(item)}>
      <Heading />
      <Txt kind={compact ? 'strong' : 'heading'} lines={2}>
        {item.title}
      </Txt>
      {summary ? (
        <Txt kind="detail" lines={compact ? 2 : 3}>
          {summary}
        </Txt>
      ) : null}
      {subject ? <Txt kind="caption" lines={1}>{`${subject} · AI专家说`}</Txt> : null}
      <Line gap={20}>
        <Txt kind="label" color="primary">
          展开阅读 →
        </Txt>
        {hasSource(item) ? <TextLink role="link" label="查看原始知识点" onPress={() => openSource(item)} /> : null}
      </Line>
      {item.disclaimer ? <Txt kind="caption">{item.disclaimer}</Txt> : null}
    </Card>
  );
}
