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
  it: KbItem;
  compact?: boolean;
  /** The list's order; the figure that it goes by is shown. */
  sort?: string;
  onKind: (kind: string) => void;
  onSub: (sub: string) => void;
};

export function ItemCard({ agent, it, compact, sort, onKind, onSub }: ItemCardProps) {
  const { tag, goldPale } = useTheme();
  const { kind, subs = [], keyPoints = [], url, views = 0, shares = 0 } = it;
  const owner = sourceAgentOf(agent, it);
  const summary = mdToPlain(it.summary);
  const counter = sort === 'hot' ? `阅读 ${views}` : sort === 'share' ? `转发 ${shares}` : '';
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
            // Another agent's subspecialty narrows nothing here.
            onPress={owner === agent ? () => onSub(sub) : undefined}
          />
        ))}
        {it.status === 'approved' ? null : <Chip small tone={{ bg: goldPale, fg: 'gold' }} label="未审核" />}
      </ChipRow>
      <Tappable onPress={() => openItem(it, agent.id)}>
        <Column gap={4}>
          <Txt kind="strong">{it.title}</Txt>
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
          {sourceLine(it, it.publishedAt)}
        </Txt>
        {counter ? <Txt kind="caption">{counter}</Txt> : null}
        {url ? <TextLink role="link" label="原文 ↗" onPress={() => openExternal(url)} /> : null}
        <TextLink icon="share-social-outline" label="转发" onPress={() => shareKnowledgeItem(agent, it)} />
      </Line>
    </Card>
  );
}
