/*
 * Renders everything above the article's text from one `ShownItem`: labels, title, buttons,
 * notices, summary and key points. It loads nothing and keeps no state, so what appears follows
 * from the item's fields. Empty parts are left out, which lets the header fill up as the data
 * arrives. The notices depend on one another, so that a withdrawn article isn't also reported as a
 * failed load.
 */
import { kindLabel } from '#/core/agents/registry/registry';
import { Actions, Badge, Card, ChipRow, Column, Icon, Line, Notice, Prose, SectionHeader, Txt } from '#/core/controls';
import { ActionPill } from '#/core/poster/ActionPill';
import { LongImageButton } from '#/core/poster/LongImageButton';
import { useTheme } from '#/core/theme/theme';
import { agentName, agentTone } from '#/square/hub/agentLabels';
import { ListItem, TintedBox } from './BlockView';
import type { ShownItem } from './useKnowledgeItem';

/**
 * The keys are the values of `item.offline`, which is used directly for the lookup. A new offline
 * state needs a text here.
 */
const OFFLINE_TEXTS = {
  fresh: '离线副本 · 已按内容哈希校验，与网站发布的版本一致',
  stale: '离线副本（网站已有更新版本，联网后自动替换）· 已按内容哈希校验',
};

/** Shown if the full article didn't load. The short copy from the list of all articles has at most three key points. */
const MAY_BE_INCOMPLETE = '摘要和要点可能不完整，请联网后再看全文。';

/**
 * Takes precedence over the notice about a failed load, whose advice to go online wouldn't help
 * here.
 */
const WITHDRAWN = '网站上已经没有这个条目，可能已撤下，请不要再作为依据。';

/** The part above the text: the knowledge article's title, source, summary and key points, with notices. */
export function ItemHeader({ item, onShare }: { item: ShownItem; onShare: () => void }) {
  const palette = useTheme();
  // `slim` can be missing, and then the labels fall back to the agent the article was opened with.
  // `hasArticle` hides the offline note and the heading above the text. If loading failed, the
  // warning needs a title or a body to refer to: with a title and no body it begins by saying that
  // the text didn't load, and with a body it only warns about the summary and key points.
  const { slim, agent, title, source, summary, keyPoints, offline, hasArticle, withdrawn, failed } = item;
  return (
    <>
      <Column gap={6}>
        <ChipRow>
          {(slim?.agents ?? [agent.id]).map(id => (
            <Badge key={id} label={agentName(id)} tone={agentTone(id, palette)} />
          ))}
          {slim?.kind ? <Badge label={kindLabel(agent, slim.kind)} tone={palette.tag.anchor} /> : null}
          {slim?.date ? <Txt kind="caption">{slim.date}</Txt> : null}
        </ChipRow>
        {title ? (
          <Txt kind="title" selectable>
            {title}
          </Txt>
        ) : null}
        {slim?.titleEn ? <Txt kind="detail">{slim.titleEn}</Txt> : null}
        {source ? <Txt kind="caption">{source}</Txt> : null}
      </Column>
      <Actions>
        <LongImageButton path={item.path} title={title} />
        <ActionPill icon="share-outline" label="分享" onPress={onShare} />
      </Actions>
      {withdrawn ? <Notice tone="warn">{WITHDRAWN}</Notice> : null}
      {offline && !hasArticle ? (
        <TintedBox ground={offline === 'stale' ? 'goldPale' : 'primaryPale'}>
          <Line>
            <Icon name="cloud-offline-outline" size={16} color={offline === 'stale' ? 'gold' : 'primary'} />
            <Txt kind="caption" grow>
              {OFFLINE_TEXTS[offline]}
            </Txt>
          </Line>
        </TintedBox>
      ) : null}
      {summary ? (
        <Card gap={4}>
          <Txt kind="label" color="primaryInk">
            摘要
          </Txt>
          <Prose>{summary}</Prose>
        </Card>
      ) : null}
      {keyPoints.length > 0 ? (
        <Column>
          <SectionHeader title="要点" />
          {keyPoints.map((point, index) => (
            <ListItem key={index} mark={`${index + 1}.`}>
              <Prose>{point}</Prose>
            </ListItem>
          ))}
        </Column>
      ) : null}
      {failed && !withdrawn && (title || item.body.length > 0) ? (
        <Notice tone="warn">{`${item.body.length > 0 ? '' : '正文加载失败；'}${MAY_BE_INCOMPLETE}`}</Notice>
      ) : null}
      {!hasArticle && item.body.length > 0 ? <SectionHeader title="正文" /> : null}
    </>
  );
}
