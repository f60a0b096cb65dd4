/*
 * Draws the console screen of one agent, whose id comes from the route: counts, crawl controls,
 * sources and items. The list, the form for new sources and the existing sources share one
 * `useConsole` screen, so an action from any of them runs through the same `perform`. The actions
 * are built in `specialty` and only shown and started here.
 */
import { useState } from 'react';
import { ActionRow } from '#/console/kit/ActionRow';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { EntryCard } from '#/console/kit/EntryCard';
import { REVIEW_STATES } from '#/console/kit/review';
import { StateCard } from '#/console/kit/StateCard';
import { orDash, switchedText } from '#/console/kit/texts';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { AGENTS } from '#/core/agents/registry/registry';
import { Actions, Button, Card, Chips, Field, Section, Txt } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { clearIfUnchanged } from '#/core/state/clearIfUnchanged';
import { joinWithDots } from '#/core/text/joinTexts';
import { AgentBridge } from './AgentBridge';
import {
  type CrawlSource,
  discoverAction,
  fetchNowAction,
  itemActions,
  loadSpecialty,
  sourceActions,
  toggleCrawlAction,
} from './specialty';

export function AdminAgent() {
  const { id = '' } = useRouteParams<'id'>();
  // The key rebuilds everything below for another id. Otherwise the chosen filter, the typed texts
  // and the article bridge of one agent would stay on the screen of the next.
  return <Specialty key={id} agent={id} />;
}

function Specialty({ agent }: { agent: string }) {
  const screen = useConsole({}, () => loadSpecialty(agent));
  // Filters the items that are already loaded. It isn't passed to `loadSpecialty`, so choosing
  // another state changes only what is shown.
  const [status, setStatus] = useState('pending');
  // The reply may be missing, so each value needs a default or must be allowed to be undefined.
  const { counts, crawling = false, weread, sources = [], items } = screen.latest?.reply ?? {};
  // Built anew at each render, because the toggle depends on whether crawling is on in the latest
  // reply. Without a reply it counts as off.
  const [fetchNow, toggleCrawl] = [fetchNowAction(agent), toggleCrawlAction(agent, crawling)];
  // An item without a status is listed under every chip, since it can't be assigned to one.
  // Without a reply, `items` is passed on as undefined rather than as an empty list.
  return (
    <ConsoleList
      title={AGENTS.find(({ id }) => id === agent)?.name ?? agent}
      screen={screen}
      controls={
        <>
          <Txt kind="detail">
            {`待审 ${orDash(counts?.pending)} · 已通过 ${orDash(counts?.approved)} · 已拒绝 ${orDash(counts?.rejected)}`}
          </Txt>
          <Actions>
            <Button small label={screen.busy ? '处理中…' : fetchNow.label} onPress={() => screen.perform(fetchNow)} />
            <Button small kind="soft" label={toggleCrawl.label} onPress={() => screen.perform(toggleCrawl)} />
          </Actions>
          <AgentBridge agent={agent} weread={weread} />
          <SourceForm agent={agent} screen={screen} />
        </>
      }
      lead={
        <>
          {sources.length > 0 ? <Sources agent={agent} sources={sources} screen={screen} /> : null}
          <Chips options={REVIEW_STATES} value={status} onChange={setStatus} />
        </>
      }
      items={items?.filter(item => !item.status || item.status === status)}
      emptyText="这个状态下没有条目。"
      keyOf={item => item.id}
      renderItem={item => (
        <EntryCard
          title={item.title}
          summary={item.summary}
          facts={joinWithDots(item.sourceType || item.sourceName, item.status)}
        >
          <ActionRow
            actions={itemActions(agent, item)}
            subject={`item ${item.id}`}
            perform={screen.perform}
            disabled={screen.busy}
          />
        </EntryCard>
      )}
    />
  );
}

function SourceForm({ agent, screen }: { agent: string; screen: ConsoleScreen }) {
  const [name, setName] = useState('');
  const [url, setUrl] = useState('');
  // Follows each keystroke, so the action carries the texts as they stand when the button is
  // pressed.
  const discover = discoverAction(agent, name, url);
  async function add() {
    // If the action doesn't succeed, both texts stay in the fields and can be corrected and sent
    // again.
    if (!(await screen.perform(discover))) return;
    // `name` and `url` still hold the texts that were sent, even if the fields were edited while
    // the action ran. That lets newer typing be told apart from what was submitted.
    setName(clearIfUnchanged(name));
    setUrl(clearIfUnchanged(url));
  }
  return (
    <Card>
      <Txt kind="strong">添加订阅源</Txt>
      <Field placeholder="名称，如 中华放射学杂志" value={name} onChangeText={setName} />
      <Field placeholder="RSS 或网页地址" autoCapitalize="none" value={url} onChangeText={setUrl} />
      <Actions>
        <Button small label={discover.label} disabled={screen.busy || !url.trim()} onPress={add} />
      </Actions>
    </Card>
  );
}

type SourcesProps = { agent: string; sources: readonly CrawlSource[]; screen: ConsoleScreen };

/**
 * A source without a name is listed by its address, and `type` is shown only if `kind` is empty.
 */
function Sources({ agent, sources, screen }: SourcesProps) {
  return (
    <Section title="订阅源">
      {sources.map(source => (
        <StateCard
          key={source.id}
          name={source.name || source.url}
          state={joinWithDots(switchedText(source.enabled), source.kind || source.type)}
        >
          <ActionRow actions={sourceActions(agent, source)} subject={`source ${source.id}`} perform={screen.perform} />
        </StateCard>
      ))}
    </Section>
  );
}
