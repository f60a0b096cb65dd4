/*
 * Shows one daily note as a full page, chosen by the `id` in the route. The id goes through
 * `useLoad` to `dailyById`, and the outcome picks the view: a loading sign, the article, or an
 * empty page with a way back. `Article` leaves out the body and the links for which the note has
 * no data, and its links hand the whole item to the functions in `openDaily`, which build the
 * route.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Card, Empty, Loading, ScreenTitle, Txt } from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { leave } from '#/core/navigation/leave';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useLoad } from '#/core/state/useLoad';
import { useTheme } from '#/core/theme/theme';
import { DAILY_HEADING } from './DailyKnowledgeCard';
import type { DailyItem } from './dailyItem';
import { dailyById } from './loadDaily';
import { hasSource, openNotePage, openSource } from './openDaily';

/** The full text of a daily note that the phone holds. */
export function DailyDetail() {
  const { id = '' } = useRouteParams<'id'>();
  const { bg } = useTheme();
  const { data: item, loading } = useLoad(id, () => dailyById(id));

  // `loading` is tested before `item`, because a missing item means that the note isn't on the
  // phone only once the read has ended.
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <ScreenTitle title="每日知识点" />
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
          onAction={leave}
        />
      )}
    </View>
  );
}

function Article({ item }: { item: DailyItem }) {
  const { primary, primaryInk, primaryPale, muted } = useTheme();
  const { title, specialty, subspecialty, date, disclaimer, content, sourceTitle, path } = item;
  // Names the source only when that tells the reader something new. A source titled X under a note
  // titled Y gives `查看原始知识点：X →`; a source with the note's own title, or with none, gives `查看原始知识点
  // →`.
  const source = sourceTitle && sourceTitle !== title ? `：${sourceTitle}` : '';
  // `openNotePage` passes `path` on without a check, so the link to the web page must stay behind
  // the test of `path`.
  return (
    <ScrollView contentContainerStyle={styles.article}>
      <Txt size={12.5} weight="700" color={primary}>
        {DAILY_HEADING}
      </Txt>
      <Txt size={22} weight="700" selectable>
        {title}
      </Txt>
      <Txt size={12.5} color={muted}>
        {[specialty, subspecialty, date, 'AI专家说'].filter(Boolean).join(' · ')}
      </Txt>
      <Card style={{ backgroundColor: primaryPale }}>
        <Txt size={12.5} color={primaryInk}>
          {disclaimer}
        </Txt>
      </Card>
      {content ? <Markdown source={content} /> : null}
      {hasSource(item) ? <Link label={`查看原始知识点${source} →`} onPress={() => openSource(item)} /> : null}
      {path ? <Link label="在网页中打开 →" onPress={() => openNotePage(item)} /> : null}
    </ScrollView>
  );
}

function Link({ label, onPress }: { label: string; onPress: () => void }) {
  const { primary } = useTheme();
  return (
    <Pressable role="link" hitSlop={8} onPress={onPress} style={styles.link}>
      <Txt size={14} weight="600" color={primary}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  article: { padding: 16, paddingBottom: 28, gap: 12 },
  link: { alignSelf: 'flex-start', paddingVertical: 4 },
});
