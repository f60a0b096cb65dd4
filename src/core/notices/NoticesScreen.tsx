import { useEffect, useState } from 'react';
import { Actions, Card, Dot, Empty, ErrorState, Icon, Line, List, Loading, Notice, Screen, Txt } from '#/core/controls';
import { useLoad } from '#/core/state/useLoad';
import { noticeTime, type PushNotice } from './notice';
import { markNoticesRead, syncNotices } from './noticeStore';
import { openNotice } from './openNotice';
import { useNotices } from './useNotices';

const ABOUT = '智能体编辑部推送的新指南、文献速递与知识卡。App 在后台约每半小时检查一次，有新推送会发系统通知。';

export function NoticesScreen() {
  const { items, synced } = useNotices();
  /** The id of the newest notice that was read before the screen opened. Newer notices are shown with a dot. */
  const [readBefore, setReadBefore] = useState(Number.POSITIVE_INFINITY);
  const [refreshing, setRefreshing] = useState(false);
  const [error, setError] = useState('');

  // biome-ignore lint/correctness/useExhaustiveDependencies: notices that arrive on the open screen count as read, too
  useEffect(() => {
    // `readId` grows while the screen is open. The lowest counts, so that notices unread at the opening keep their dot.
    void markNoticesRead().then(readId => setReadBefore(before => Math.min(before, readId)));
  }, [items]);

  async function refresh() {
    setError('');
    setRefreshing(true);
    await syncNotices().catch(() => setError('刷新失败，请检查网络后下拉重试'));
    setRefreshing(false);
  }

  return (
    <Screen title="消息">
      <List
        items={items}
        keyOf={({ id }) => id}
        refreshing={refreshing}
        onRefresh={refresh}
        header={
          <>
            <Txt kind="caption">{ABOUT}</Txt>
            {error ? <Notice tone="warn">{error}</Notice> : null}
          </>
        }
        empty={
          synced ? (
            <Empty icon="notifications-outline" title="还没有推送" sub="编辑部推送指南、文献和知识卡时，会出现在这里" />
          ) : (
            <FirstSync />
          )
        }
        renderItem={notice => <NoticeRow notice={notice} unread={notice.id > readBefore} />}
      />
    </Screen>
  );
}

/** Shown until the service has answered for the first time, because "no notices" could be wrong. */
function FirstSync() {
  const { error, reload } = useLoad('notices', syncNotices);
  return error ? <ErrorState message="请检查网络后重试" onRetry={reload} /> : <Loading />;
}

function NoticeRow({ notice, unread }: { notice: PushNotice; unread: boolean }) {
  const { title, body, path, agentName, createdAt } = notice;
  return (
    <Card onPress={() => openNotice(notice)} gap={6}>
      <Actions style={{ gap: 6 }}>
        {unread ? <Dot color="high" label="未读" /> : null}
        <Txt kind="label" color="primary" style={{ flexGrow: 1 }}>
          {agentName ? `${agentName}智能体` : 'Nornwick'}
        </Txt>
        <Txt kind="caption">{noticeTime(createdAt)}</Txt>
      </Actions>
      <Txt kind="strong">{title}</Txt>
      {body ? (
        <Txt kind="detail" lines={3}>
          {body}
        </Txt>
      ) : null}
      {path ? (
        <Line gap={6}>
          <Txt kind="label" color="primary">
            查看全文
          </Txt>
          <Icon name="chevron-forward" size={14} color="primary" />
        </Line>
      ) : null}
    </Card>
  );
}
