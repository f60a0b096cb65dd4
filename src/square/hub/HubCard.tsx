/*
 * Draws one knowledge article as a card and connects its taps to the rest of the hub. The card
 * first settles on one of the article's agents, and that agent is then used for opening, for
 * naming the kind and for sharing. Chips don't filter anything themselves: they send a
 * `CardFilter` to the list through `onFilter`. Opening the card also records the article as read.
 */
import { memo } from 'react';
import { mdToPlain } from '#/core/agents/client/answerText';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { getAgent, kindLabel } from '#/core/agents/registry/registry';
import { Badge, Card, Chip, ChipRow, Icon, Line, TextLink, Txt } from '#/core/controls';
import { openExternal } from '#/core/site/openExternal';
import { useTheme } from '#/core/theme/theme';
import { interactions } from '#/platform/interactions';
import { openItem } from '#/square/article/openItem';
import { sourceLine } from '#/square/article/sourceLine';
import { agentName, agentTone } from './agentLabels';
import { catOf, topicLabel, topicsOf } from './hubCatalogue';
import type { HubItem } from './hubItem';
import { recordRead } from './hubReads';
import type { HubFit } from './personalize';
import { shareKnowledgeItem } from './shareKnowledgeItem';

/** The filter that the knowledge list gets when the doctor taps a chip on a card. */
export type CardFilter = { agent?: string; cat?: string; topic?: string };

type HubCardProps = {
  /**
   * Its `agents` are listed in order, and the first one is the fallback for opening the article.
   */
  item: HubItem;
  /** The article opens on the page of this agent, or of another agent if this one doesn't have the article. */
  preferredAgent: string;
  /**
   * Set only in the list of the doctor's own specialty. The line of reasons appears only if there
   * is at least one reason.
   */
  fit?: HubFit;
  /**
   * Dims the title and adds a caption, but doesn't hide the card.
   */
  read: boolean;
  /**
   * The kind chip sends a category together with an empty topic, so a topic chosen earlier is
   * dropped. The agent and topic chips send only their own field.
   */
  onFilter: (filter: CardFilter) => void;
};

/**
 * `memo` skips cards whose props are unchanged, which works only while the list passes a stable
 * `onFilter`.
 */
export const HubCard = memo(function HubCard({ item, preferredAgent, fit, read, onFilter }: HubCardProps) {
  const palette = useTheme();
  // For an article of cardio and resp, a preference for resp gives resp, while an empty preference
  // or endo gives cardio. `IMAGING` steps in if the registry has no agent for the id, so `agent`
  // is always defined below.
  const agent = getAgent(item.agents.includes(preferredAgent) ? preferredAgent : item.agents[0]) ?? IMAGING;
  // The summary is Markdown, so it is reduced to plain text. An empty result leaves out the whole
  // paragraph.
  const summary = mdToPlain(item.summary);

  function open() {
    // Navigation starts first, and the read mark is handed to `interactions.after` so that saving
    // it doesn't compete with the opening page.
    openItem({ id: item.id, title: item.title }, agent.id);
    interactions.after(() => void recordRead(item));
  }

  return (
    <Card onPress={open}>
      {fit?.reasons.length ? (
        <Line gap={5}>
          <Icon name="sparkles" size={13} color="gold" />
          <Txt kind="caption" color="gold" lines={1} grow>
            {`为你推荐 · ${fit.reasons.join(' · ')}`}
          </Txt>
        </Line>
      ) : null}
      <ChipRow>
        {item.agents.map(id => (
          <Chip
            key={id}
            small
            label={agentName(id)}
            tone={agentTone(id, palette)}
            onPress={() => onFilter({ agent: id })}
          />
        ))}
        {item.kind ? (
          <Chip
            small
            label={kindLabel(agent, item.kind)}
            tone={palette.tag.anchor}
            onPress={() => onFilter({ cat: catOf(item), topic: '' })}
          />
        ) : null}
        {topicsOf(item)
          .slice(0, 2)
          .map(topic => (
            <Chip
              key={topic}
              small
              label={topicLabel(topic)}
              tone={palette.tag.research}
              onPress={() => onFilter({ topic })}
            />
          ))}
        {item.status === 'approved' ? null : <Badge level="warn" label="未审核" />}
        {read ? (
          <Txt kind="caption" color="faint">
            已看过
          </Txt>
        ) : null}
      </ChipRow>
      <Txt kind="strong" color={read ? 'sub' : 'ink'} weight={read ? '500' : '700'}>
        {item.title}
      </Txt>
      {summary ? (
        <Txt kind="detail" lines={3}>
          {summary}
        </Txt>
      ) : null}
      <Line gap={18}>
        <Txt kind="caption" lines={2} grow>
          {sourceLine(item, item.date)}
        </Txt>
        {item.url ? <TextLink role="link" label="原文 ↗" onPress={() => openExternal(item.url)} /> : null}
        <TextLink icon="share-outline" label="转发" onPress={() => shareKnowledgeItem(agent, item)} />
      </Line>
    </Card>
  );
});
