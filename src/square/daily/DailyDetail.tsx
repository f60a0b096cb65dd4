/*
 * Shows one daily note in full, looked up by the id in the route. `DailyDetail` handles loading
 * and a missing note, and hands a found note to `Article`, which only draws it. The lookup goes
 * through `dailyById`, so a note that is no longer kept leads to the empty screen with a way back.
 */
import { Card, Empty, Loading, Page, Screen, TextLink, Txt } from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useLoad } from '#/core/state/useLoad';
import { joinWithDots } from '#/core/text/joinTexts';
import { useTheme } from '#/core/theme/theme';
import { DAILY_HEADING } from './DailyKnowledgeCard';
import type { DailyItem } from './dailyItem';
import { dailyById } from './loadDaily';
import { hasSource, openNotePage, openSource } from './openDaily';

/** Shows the full text of a daily teaching note. An AI wrote this text, and the phone has stored it. */
export function DailyDetail() {
  const { id = '' } = useRouteParams<'id'>();
  const { data: item, loading } = useLoad(id, () => dailyById(id));

  // `loading` is tested before `item`, because an item that has not arrived yet would otherwise
  // look like a missing one.
  return (
    <Screen title="每日知识点">
      {loading ? (
        <Loading />
      ) : item ? (
        <Article item={item} />
      ) : (
        <Empty
          icon="newspaper-outline"
          title="这条知识点不在本机"
          sub="回到首页即可重新读取今天的一条。"
          action="返回"
          onAction={goBackOrHome}
        />
      )}
    </Screen>
  );
}

function Article({ item }: { item: DailyItem }) {
  const { primaryPale } = useTheme();
  const { title, specialty, subspecialty, date, disclaimer, content, sourceTitle, path } = item;
  // The source's title is added to the link only if it differs from the title of the note, which
  // already stands above.
  const source = sourceTitle && sourceTitle !== title ? `：${sourceTitle}` : '';
  return (
    <Page>
      <Txt kind="label" color="primary">
        {DAILY_HEADING}
      </Txt>
      <Txt kind="title" selectable>
        {title}
      </Txt>
      <Txt kind="caption">{joinWithDots(specialty, subspecialty, date, 'AI专家说')}</Txt>
      <Card style={{ backgroundColor: primaryPale }}>
        <Txt kind="caption" color="primaryInk">
          {disclaimer}
        </Txt>
      </Card>
      {content ? <Markdown source={content} /> : null}
      {hasSource(item) ? (
        <TextLink role="link" label={`查看原始知识点${source} →`} onPress={() => openSource(item)} />
      ) : null}
      {path ? <TextLink role="link" label="在网页中打开 →" onPress={() => openNotePage(item)} /> : null}
    </Page>
  );
}
