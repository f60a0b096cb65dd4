/*
 * Shows one knowledge article as a single list: the header, a row for each visible block and the
 * buttons. `useKnowledgeItem` supplies the article from the route parameters, and `articleRows`
 * turns its body and the open folds into rows. Toggling a fold changes only the set of open keys,
 * from which the rows are worked out again at the next render. Without rows, the list shows a
 * loading or failure state instead.
 */
import { useState } from 'react';
import { askWithoutPatient } from '#/core/agents/openAgent';
import { useAuth } from '#/core/auth/AuthProvider';
import { isSiteAdmin } from '#/core/auth/siteAdmin';
import { Chip, ChipRow, Column, IconButton, List, Loading, Screen, TextLink } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { openExternal } from '#/core/site/openExternal';
import { useTheme } from '#/core/theme/theme';
import { shareKnowledgeItem } from '#/square/hub/shareKnowledgeItem';
import { type ArticleRow, articleRows } from './articleRows';
import { BlockView, FoldHead } from './BlockView';
import { ItemHeader } from './ItemHeader';
import { editItem } from './openItem';
import { type ShownItem, useKnowledgeItem } from './useKnowledgeItem';

const openOnSite = ({ path, title }: ShownItem) => router.push(viewerRoute(path, title));

export function KnowledgeDetail() {
  const item = useKnowledgeItem(useRouteParams<'id' | 'agent' | 'via' | 'title'>());
  // Holds the row keys of the open folds, so a fold stays open only while its key stays the same
  // between renders.
  const [openFolds, setOpenFolds] = useState<readonly string[]>([]);
  const rows = articleRows(item.body, openFolds);
  const share = () => shareKnowledgeItem(item.agent, item);

  // A row without a block stands for the buttons, which therefore scroll with the text. A fold row
  // draws just its head.
  function renderRow({ key, block }: ArticleRow) {
    if (!block) return <ItemActions item={item} />;
    if (block.t !== 'fold') return <BlockView block={block} />;
    const isOpen = openFolds.includes(key);
    // Builds a new array each time, because React skips the render if the state is the same
    // object.
    const toggle = () => setOpenFolds(isOpen ? openFolds.filter(other => other !== key) : [...openFolds, key]);
    return <FoldHead title={block.title} count={block.blocks.length} open={isOpen} onToggle={toggle} />;
  }

  return (
    <Screen title="知识详情" right={<IconButton name="share-outline" label="转发" onPress={share} />}>
      <List
        items={rows}
        keyOf={row => row.key}
        renderItem={renderRow}
        header={<ItemHeader item={item} onShare={share} />}
        empty={
          <Column gap={14}>
            <NoBody item={item} />
            {item.settled ? <ItemActions item={item} /> : null}
          </Column>
        }
      />
    </Screen>
  );
}

/**
 * Stays silent if the header already has something to say: a title or the notice about withdrawal.
 * The link to the web page is the way out when loading failed and not even a title is known.
 */
function NoBody({ item }: { item: ShownItem }) {
  const { title, failed, settled } = item;
  // The label appears once a title is known or a load has failed; before that the indicator stands
  // alone.
  if (!settled) return <Loading label={title || failed ? '正在加载正文…' : undefined} />;
  if (!failed || item.withdrawn || title) return null;
  return <TextLink center icon="globe-outline" label="加载失败，点此打开网页版" onPress={() => openOnSite(item)} />;
}

function ItemActions({ item }: { item: ShownItem }) {
  const { doctor, account } = useAuth();
  const { primary, onPrimary } = useTheme();
  const { id, agent, title, url } = item;
  // The title is the only link to the article in the question, which goes to the agent without a
  // patient.
  const question = `关于「${title}」，请讲讲要点和对临床工作的影响。`;
  return (
    <ChipRow>
      <Chip
        tone={{ bg: primary, fg: onPrimary }}
        label="问智能体"
        onPress={() => askWithoutPatient(agent.id, question)}
      />
      {url ? <Chip label="原文 ↗" onPress={() => openExternal(url)} /> : null}
      <Chip label="网页版" onPress={() => openOnSite(item)} />
      {item.canEdit || isSiteAdmin(doctor, account) ? <Chip label="编辑" onPress={() => editItem(agent, id)} /> : null}
    </ChipRow>
  );
}
