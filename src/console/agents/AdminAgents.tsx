/*
 * Lists the agents as cards, each of which leads to that agent's screen. A single load supplies
 * both the agents' cards and the counts for Orbisca, which has its own route and therefore a card
 * outside the list. The button that enables all agents and the refresh button work on the same
 * `useConsole` screen.
 */
import { LoadState } from '#/console/kit/ConsoleList';
import { orDash } from '#/console/kit/texts';
import { useConsole } from '#/console/kit/useConsole';
import { Actions, Button, Card, Chevron, Column, Line, Page, Screen, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { enableAllAction, hubCountsText, loadAgentHub } from './agentHub';

export function AdminAgents() {
  const screen = useConsole({}, loadAgentHub);
  // Without a reply, `cards` is empty and `feed` is undefined, so no card is drawn.
  const { cards = [], feed } = screen.latest?.reply ?? {};
  // Derived from the cards of the latest reply. There may be no such action, and then the button
  // is left out.
  const enableAll = enableAllAction(cards);
  // A card's `key`, `label` and `depts` stand in for a missing `id`, `name` and `desc`. The React
  // key and the route use the same fallback, so a card opens under the id by which it is listed.
  return (
    <Screen title="智能体管理">
      <Page>
        <Txt kind="detail">点进一个专科处理待审文献、抓取和订阅源。Orbisca单独在下一页。</Txt>
        <LoadState screen={screen} />
        {enableAll ? (
          <Button label={screen.busy ? '开启中…' : enableAll.label} onPress={() => screen.perform(enableAll)} />
        ) : null}
        {feed ? (
          <HubCard
            title="Orbisca"
            counts={`已发布 ${orDash(feed.published)} · 待审 ${orDash(feed.pending)}`}
            onPress={() => router.push('/admin/orbisca')}
          />
        ) : null}
        {cards.map(card => (
          <HubCard
            key={card.id || card.key}
            title={card.name || card.label}
            description={card.desc || card.depts}
            counts={hubCountsText(card)}
            onPress={() => router.push({ pathname: '/admin/agent/[id]', params: { id: card.id || card.key } })}
          />
        ))}
        <Actions>
          <Button small kind="ghost" label="刷新" onPress={screen.reload} />
        </Actions>
      </Page>
    </Screen>
  );
}

type HubCardProps = { title: string; description?: string; counts: string; onPress: () => void };

/**
 * Takes the counts as finished text, because Orbisca and the agents count different things but
 * share this layout.
 */
function HubCard({ title, description, counts, onPress }: HubCardProps) {
  return (
    <Card onPress={onPress}>
      <Line>
        <Column grow gap={2}>
          <Txt kind="strong">{title}</Txt>
          {description ? <Txt kind="caption">{description}</Txt> : null}
          <Txt kind="label" color="primary">
            {counts}
          </Txt>
        </Column>
        <Chevron />
      </Line>
    </Card>
  );
}
