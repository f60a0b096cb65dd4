/*
 * Puts today's note on a card, or a line of text that says why there is no note to read yet.
 * `useDaily` supplies the state: `empty` draws nothing, `ready` goes to `Note`, and the other
 * states share one plain card. A tap on the finished card opens the full note through `openNote`,
 * while the link inside it goes to the source through `openSource`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { mdToPlain } from '#/agents/client/answerText';
import { Card, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import type { DailyItem } from './dailyItem';
import { hasSource, openNote, openSource } from './openDaily';
import { type DailyOptions, useDaily } from './useDaily';

export const DAILY_HEADING = '每日知识点 · AI专家说';

const READING = '正在读取今天的专家说明…';
const WITHDRAWN = '今日这篇已从首页下架。';
const NOT_WRITTEN = '今天的专家说明还没生成，请稍后再打开。';
const RETRY = '点此重试';

type DailyKnowledgeCardProps = DailyOptions & { compact?: boolean };

/** Today's note near the top of a screen; takes no room when there is none. */
export function DailyKnowledgeCard({ compact = false, ...options }: DailyKnowledgeCardProps) {
  // `compact` was taken out of the props above, so `options` holds just what `useDaily` expects.
  const daily = useDaily(options);
  const { muted, primary } = useTheme();
  if (daily.state === 'empty') return null;
  if (daily.state === 'ready') return <Note item={daily.item} compact={compact} />;
  // The two returns above leave `loading`, `withdrawn` and `failed`, and the table below needs a
  // text for each of them. A further state in `useDaily` needs its own entry or its own return.
  // Only `failed` makes the card react to a tap.
  return (
    <Card style={styles.card} onPress={daily.state === 'failed' ? daily.retry : undefined}>
      <Heading />
      <Txt size={13} color={muted}>
        {{ loading: READING, withdrawn: WITHDRAWN, failed: NOT_WRITTEN }[daily.state]}
        {daily.state === 'failed' ? (
          <Txt size={13} weight="600" color={primary}>
            {RETRY}
          </Txt>
        ) : null}
      </Txt>
    </Card>
  );
}

function Heading() {
  const { primary } = useTheme();
  return (
    <Txt size={12.5} weight="700" color={primary}>
      {DAILY_HEADING}
    </Txt>
  );
}

function Note({ item, compact }: { item: DailyItem; compact: boolean }) {
  const { sub, muted, primary } = useTheme();
  // The summary is Markdown, but `Txt` prints plain text and cuts it to two or three lines, so the
  // marks are removed first.
  const summary = mdToPlain(item.summary);
  // Blank parts are dropped before joining: specialty A without a subspecialty gives `A · AI专家说`
  // on the card. With both blank, the row below leaves out the suffix too.
  const subject = [item.specialty, item.subspecialty].filter(Boolean).join(' · ');
  return (
    <Card style={styles.card} onPress={() => openNote(item)}>
      <Heading />
      <Txt size={compact ? 15 : 17} weight="700" lines={2}>
        {item.title}
      </Txt>
      {summary ? (
        <Txt size={13.5} color={sub} lines={compact ? 2 : 3}>
          {summary}
        </Txt>
      ) : null}
      <View style={styles.row}>
        <Txt size={12} color={muted} lines={1} style={styles.subject}>
          {subject && `${subject} · AI专家说`}
        </Txt>
        <Txt size={13} weight="600" color={primary}>
          展开阅读 →
        </Txt>
      </View>
      {hasSource(item) ? (
        <Pressable role="link" hitSlop={7} onPress={() => openSource(item)} style={styles.link}>
          <Txt size={13} color={primary}>
            查看原始知识点
          </Txt>
        </Pressable>
      ) : null}
      {item.disclaimer ? (
        <Txt size={11.5} color={muted}>
          {item.disclaimer}
        </Txt>
      ) : null}
    </Card>
  );
}

/**
 * `subject` takes the free width even when its text is empty, which keeps `展开阅读 →` at the right
 * edge.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  subject: { flex: 1 },
  link: { alignSelf: 'flex-start', paddingVertical: 6 },
});
