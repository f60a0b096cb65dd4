import type { ReactNode } from 'react';
import { mdToPlain } from '#/core/agents/client/answerText';
import type { KbItem } from '#/core/agents/client/records';
import { kindLabel } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { Actions, Card, Tappable, TextLink, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { openItem } from '#/square/article/openItem';

type KnowledgeCardProps = {
  agent: AgentDef;
  card: KbItem;
  /** If true, the card names the agent, and its summary is shorter. */
  isOutsideAgentScreen?: boolean;
  onExpand: () => void;
  /** A second link, next to the card's own link. */
  children?: ReactNode;
};

/** The knowledge article that an agent recommends today. */
export function KnowledgeCard({ agent, card, isOutsideAgentScreen, onExpand, children }: KnowledgeCardProps) {
  const { goldPale } = useTheme();
  const agentName = isOutsideAgentScreen ? `${agent.name} · ` : '';
  return (
    <Card style={{ backgroundColor: goldPale, borderWidth: 0 }}>
      <Txt kind="label" color="gold">{`${agentName}今日知识卡 · ${kindLabel(agent, card.kind)}`}</Txt>
      <Tappable onPress={() => openItem(card, agent.id)}>
        <Txt kind="heading">{card.title}</Txt>
      </Tappable>
      <Txt kind="detail" lines={isOutsideAgentScreen ? 4 : undefined}>
        {mdToPlain(card.summary)}
      </Txt>
      <Actions style={{ columnGap: 20 }}>
        <TextLink label="让智能体展开讲讲 →" onPress={onExpand} />
        {children}
      </Actions>
    </Card>
  );
}
