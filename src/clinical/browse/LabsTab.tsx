/*
 * Shows the statistics tools as a list of cards, with shortcuts, a link to the peer forum and the
 * search field in the list's header. The typed text lives in the state of Labs and reaches
 * searchLabs through a deferred value, and the result becomes the list's items. Tools and
 * shortcuts open through viewerRoute, while the forum card depends on whether a doctor is signed
 * in.
 */
import { useDeferredValue, useState } from 'react';
import { searchLabs } from '#/content/labs/labsLookup';
import { LABS_TOOLS, type LabsTool } from '#/content/labs/registry';
import { useAuth } from '#/core/auth/AuthProvider';
import {
  Card,
  Chevron,
  Column,
  Empty,
  type Entry,
  EntryTiles,
  Icon,
  Line,
  List,
  PageTitle,
  Screen,
  SearchBar,
  Txt,
} from '#/core/controls';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { useTheme } from '#/core/theme/theme';

const SHORTCUTS: readonly Entry[] = [
  {
    icon: 'sparkles-outline',
    title: '智能统计',
    sub: '贴表自动选方法出图',
    open: viewerRoute('/labs/autostat', '智能统计'),
  },
  {
    icon: 'compass-outline',
    title: '统计方法顾问',
    sub: '按研究设计推荐检验',
    open: viewerRoute('/labs/advisor', '统计方法顾问'),
  },
  { icon: 'image-outline', title: '研图', sub: '论文配图与机制图', open: viewerRoute('/research/pic', '研图') },
  {
    icon: 'trail-sign-outline',
    title: '科研路径',
    sub: '从选题到投稿',
    open: viewerRoute('/research/path', '科研路径'),
  },
];

/** The Labs tab: a searchable list of research tools. Each tool opens a page of the site. */
export function Labs() {
  const [query, setQuery] = useState('');
  // The field shows `query` at once, while the search uses the deferred copy. React can therefore
  // put a keystroke on screen before it renders the new results.
  const found = searchLabs(useDeferredValue(query));

  // The number in the subtitle is taken from LABS_TOOLS, not from `found`, so it stays the same
  // during a search. Each tool needs its own `href`, because that serves as the list key.
  return (
    <Screen>
      <List
        items={found}
        keyOf={tool => tool.href}
        renderItem={tool => <ToolCard tool={tool} />}
        header={
          <>
            <PageTitle title="科研 Labs" sub={`${LABS_TOOLS.length} 个统计工具 · 数据在本机计算，不上传`} />
            <EntryTiles entries={SHORTCUTS} />
            <AskPeers />
            <SearchBar value={query} onChangeText={setQuery} placeholder="搜统计方法，如 Cox、ROC、样本量" />
          </>
        }
        empty={<Empty icon="search-outline" title="没有匹配的统计工具" />}
      />
    </Screen>
  );
}

function AskPeers() {
  const { doctor } = useAuth();
  const { bg, fg } = useTheme().tag.research;
  // Writing a post needs an account, so a visitor without one is sent to the login page. A
  // signed-in doctor gets the editor with the research category passed along.
  return (
    <Card
      style={{ backgroundColor: bg }}
      onPress={() => router.push(doctor ? { pathname: '/compose', params: { cat: 'research' } } : '/login')}
    >
      <Line gap={12}>
        <Icon name="people-outline" size={22} color={fg} />
        <Column grow gap={0}>
          <Txt kind="strong">方法学卡住了？问问同行</Txt>
          <Txt kind="caption">在同行广场发「科研」帖：样本量、模型选择、审稿意见</Txt>
        </Column>
        <Chevron />
      </Line>
    </Card>
  );
}

function ToolCard({ tool }: { tool: LabsTool }) {
  // Cuts the name at the first full-width bracket to get a shorter page title: "A（B）" gives "A",
  // and a name without that bracket stays whole. The card itself still shows the full name.
  const [nameWithoutNote = ''] = tool.name.split('（');
  return (
    <Card gap={4} onPress={() => router.push(viewerRoute(tool.href, nameWithoutNote))}>
      <Line>
        <Txt kind="strong" lines={2} grow>
          {tool.name}
        </Txt>
        <Chevron />
      </Line>
      <Txt kind="detail" lines={2}>
        {tool.desc}
      </Txt>
    </Card>
  );
}
