/*
 * Shows one knowledge item with its labels, a summary and a line with source and actions. The text
 * in the middle opens the item. Chips, the link to the original and sharing lie outside that area,
 * so that each has its own effect. Chips report the raw key of a kind or subspecialty to the
 * parent, which does the filtering.
 */
import { mdToPlain } from '#/core/agents/client/answerText';
import type { KbItem } from '#/core/agents/client/records';
import { kindLabel, sourceAgentOf, subLabel } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { Card, Chip, ChipRow, Column, Line, Tappable, TextLink, Txt } from '#/core/controls';
import { openExternal } from '#/core/site/openExternal';
import { useTheme } from '#/core/theme/theme';
import { openItem } from '#/square/article/openItem';
import { sourceLine } from '#/square/article/sourceLine';
import { shareKnowledgeItem } from '#/square/hub/shareKnowledgeItem';

type ItemCardProps = {
  agent: AgentDef;
  item: KbItem;
  /**
   * For lists with many cards: the summary gets 3 lines instead of 5, and the key points are left
   * out.
   */
  compact?: boolean;
  /** How the list is sorted. If the list is sorted by reads or by shares, the card shows their number. */
  sort?: string;
  onKind: (kind: string) => void;
  onSub: (sub: string) => void;
};

/**
 * Only the sort orders "hot" and "share" have a counter. A missing number counts as 0 and is still
 * shown, while any other order gives an empty string, for which the card draws nothing.
 */
function counterText({ views = 0, shares = 0 }: KbItem, sort?: string): string {
  if (sort === 'hot') return `阅读 ${views}`;
  return sort === 'share' ? `转发 ${shares}` : '';
}

export function ItemCard({ agent, item, compact, sort, onKind, onSub }: ItemCardProps) {
  const { tag, goldPale } = useTheme();
  const { kind, subs = [], keyPoints = [], url } = item;
  // The item may come from another agent's knowledge base. Its subspecialties must then be looked
  // up with that agent, and their chips can't be pressed.
  const owner = sourceAgentOf(agent, item);
  // The Markdown is removed before the check for an empty summary, so the check applies to the
  // text that would be shown.
  const summary = mdToPlain(item.summary);
  const counter = counterText(item, sort);
  // At most two subspecialties appear as chips. Any status other than "approved", even a missing
  // one, gets the label for unreviewed content.
  return (
    <Card>
      <ChipRow>
        {kind ? <Chip small tone={tag.anchor} label={kindLabel(agent, kind)} onPress={() => onKind(kind)} /> : null}
        {subs.slice(0, 2).map(sub => (
          <Chip
            key={sub}
            small
            tone={tag.research}
            label={subLabel(owner, sub)}
            // The library can't be filtered by another agent's subspecialty.
            onPress={owner === agent ? () => onSub(sub) : undefined}
          />
        ))}
        {item.status === 'approved' ? null : <Chip small tone={{ bg: goldPale, fg: 'gold' }} label="未审核" />}
      </ChipRow>
      <Tappable onPress={() => openItem(item, agent.id)}>
        <Column gap={4}>
          <Txt kind="strong">{item.title}</Txt>
          {summary ? (
            <Txt kind="detail" lines={compact ? 3 : 5}>
              {summary}
            </Txt>
          ) : null}
          {keyPoints.slice(0, compact ? 0 : 4).map((point, index) => (
            <Txt key={index} kind="detail">{`• ${point}`}</Txt>
          ))}
        </Column>
      </Tappable>
      <Line gap={16}>
        <Txt kind="caption" lines={1} grow>
          {sourceLine(item, item.publishedAt)}
        </Txt>
        {counter ? <Txt kind="caption">{counter}</Txt> : null}
        {url ? <TextLink role="link" label="原文 ↗" onPress={() => openExternal(url)} /> : null}
        <TextLink icon="share-social-outline" label="转发" onPress={() => shareKnowledgeItem(agent, item)} />
      </Line>
    </Card>
  );
}
