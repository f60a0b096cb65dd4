import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Card, Empty, Icon, ScreenTitle, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { RefreshControl } from '#/platform/RefreshControl';
import { noticeTime, type PushNotice } from './notice';
import { markNoticesRead, syncNotices } from './noticeStore';
import { openNotice } from './openNotice';
import { useNotices } from './useNotices';

const ABOUT = '智能体编辑部推送的新指南、文献速递与知识卡。App 在后台约每半小时检查一次，有新推送会发系统通知。';

export function NoticesScreen() {
  const { bg, muted, danger, primary, card } = useTheme();
  const { items } = useNotices();
  /** The read mark as the screen found it: what was unread then keeps its dot. */
  const [readBefore, setReadBefore] = useState(Number.POSITIVE_INFINITY);
  const [refreshing, setRefreshing] = useState(false);
  const [error, setError] = useState('');

  // biome-ignore lint/correctness/useExhaustiveDependencies: notices that arrive while the screen is open are read too
  useEffect(() => {
    // The mark only ever rises, and the first answer may come last.
    void markNoticesRead().then(mark => setReadBefore(before => Math.min(before, mark)));
  }, [items]);

  async function refresh() {
    setError('');
    setRefreshing(true);
    await syncNotices().catch(() => setError('刷新失败，请检查网络后下拉重试'));
    setRefreshing(false);
  }

  return (
    <>
      <ScreenTitle title="消息" />
      <FlatList
        data={items}
        keyExtractor={({ id }) => String(id)}
        style={{ backgroundColor: bg }}
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl refreshing={refreshing} onRefresh={refresh} color={primary} background={card} />
        }
        ListHeaderComponent={
          <View style={styles.header}>
            <Txt size={12.5} color={muted}>
              {ABOUT}
            </Txt>
            {error ? (
              <Txt size={12.5} color={danger}>
                {error}
              </Txt>
            ) : null}
          </View>
        }
        ListEmptyComponent={
          <Empty icon="notifications-outline" title="还没有推送" sub="编辑部推送指南、文献和知识卡时，会出现在这里" />
        }
        renderItem={({ item }) => <NoticeRow notice={item} unread={item.id > readBefore} />}
      />
    </>
  );
}

function NoticeRow({ notice, unread }: { notice: PushNotice; unread: boolean }) {
  const { level, muted, sub, primary } = useTheme();
  const { title, body, path, agentName, createdAt } = notice;
  return (
    <Card onPress={() => openNotice(notice)} style={styles.notice}>
      <View style={styles.line}>
        {unread ? <View role="img" aria-label="未读" style={[styles.dot, { backgroundColor: level.high }]} /> : null}
        <Txt size={12} weight="600" color={primary} lines={1} style={styles.source}>
          {agentName ? `${agentName}智能体` : 'Nornwick'}
        </Txt>
        <Txt size={12} color={muted}>
          {noticeTime(createdAt)}
        </Txt>
      </View>
      <Txt weight="700">{title}</Txt>
      {body ? (
        <Txt size={13.5} color={sub} lines={3}>
          {body}
        </Txt>
      ) : null}
      {path ? (
        <View style={styles.line}>
          <Txt size={13} weight="600" color={primary}>
            查看全文
          </Txt>
          <Icon name="chevron-forward" size={14} color={primary} />
        </View>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  list: { padding: 16, gap: 10 },
  header: { gap: 6, paddingBottom: 2 },
  notice: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  source: { flex: 1 },
});
