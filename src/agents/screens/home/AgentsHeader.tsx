/*
 * Shows the top of the Agents tab: the name with the app version, buttons for the question history
 * and the notices, and the page title. The number of unread notices comes from `useNotices` and
 * lies over the bell as a badge, which is absent at 0 and reads "99+" from 100 on.
 */
import { StyleSheet, View } from 'react-native';
import { Badge, Column, IconButton, Line, PageTitle, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { useNotices } from '#/core/notices/useNotices';
import { APP_VERSION } from '#/core/site/addresses';
import { useTheme } from '#/core/theme/theme';

export function AgentsHeader() {
  const { level } = useTheme();
  const { unread } = useNotices();
  return (
    <Column gap={2}>
      <Line gap={22}>
        <Txt kind="label" color="primary" grow>{`Nornwick智能体 ${APP_VERSION}`}</Txt>
        <IconButton name="chatbubbles-outline" label="问答记录" onPress={() => router.push('/asks')} />
        <View>
          <IconButton name="notifications-outline" label="消息" onPress={() => router.push('/notices')} />
          {unread > 0 ? (
            <View style={styles.unread}>
              <Badge
                label={unread > 99 ? '99+' : String(unread)}
                tone={{ bg: level.high, fg: 'onPrimary' }}
                maxScale={1}
              />
            </View>
          ) : null}
        </View>
      </Line>
      <PageTitle title="懂你科室的工作助手" />
    </Column>
  );
}

/**
 * The badge is right-aligned in a box of fixed width, so a longer label grows to the left and its
 * right edge stays in place. The box covers part of the bell, so it lets presses through to the
 * button.
 */
const styles = StyleSheet.create({
  unread: { position: 'absolute', top: -9, right: -11, width: 44, alignItems: 'flex-end', pointerEvents: 'none' },
});
