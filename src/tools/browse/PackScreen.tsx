import { router } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card, Empty, Notice, Row, ScreenTitle, SectionHeader, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { leave } from '#/core/navigation/leave';
import { useRouteParams } from '#/core/navigation/routeParams';
import { useStore } from '#/core/store/StoreProvider';
import type { RefEntry } from '#/core/store/storeState';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { isThisShift } from '#/core/time/thisShift';
import { useNow } from '#/core/time/useNow';
import { getShiftPack, listShiftPacks, refTitle } from './catalogueIndex';

const KINDS: Readonly<Record<'tool' | 'pathway' | 'scene', { label: string; icon: Glyph }>> = {
  tool: { label: '工具', icon: 'calculator-outline' },
  pathway: { label: '路径', icon: 'git-branch-outline' },
  scene: { label: '场景', icon: 'albums-outline' },
};

const refId = ({ kind, key }: Pick<RefEntry, 'kind' | 'key'>) => `${kind}:${key}`;

/** What one duty situation needs, as a checklist for the present shift. */
export function PackScreen() {
  const { id = '' } = useRouteParams<'id'>();
  const { recents } = useStore().state;
  const { sub } = useTheme();
  const now = useNow();
  const pack = getShiftPack(id, 'zh');
  if (!pack) {
    return (
      <>
        <ScreenTitle title="班次包" />
        <Empty title="没有找到这个班次包" action="返回" onAction={leave} />
      </>
    );
  }

  const opened = new Set(recents.filter(({ at }) => isThisShift(at, now)).map(refId));
  const others = listShiftPacks('zh').filter(other => other.id !== pack.id);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ScreenTitle title="班次包" />
      <View style={styles.head}>
        <Txt size={38}>{pack.icon}</Txt>
        <View style={styles.texts}>
          <Txt size={21} weight="800">
            {pack.title}
          </Txt>
          <Txt size={13.5} color={sub}>
            {pack.blurb}
          </Txt>
        </View>
      </View>
      <Card padded={false} style={styles.clip}>
        {pack.items.map((item, index) => {
          const done = opened.has(refId(item));
          const { label, icon } = KINDS[item.kind];
          return (
            <Row
              key={refId(item)}
              icon={done ? 'checkmark-circle' : icon}
              title={item.label || refTitle(item.kind, item.key)}
              sub={done ? `${label} · 本班已打开` : label}
              last={index === pack.items.length - 1}
              onPress={() => goRef(item.kind, item.key)}
            />
          );
        })}
      </Card>
      <Notice>按值班场景打包常用工具与路径；计算在本机完成，不上传。</Notice>
      <SectionHeader title="其他班次包" />
      <Card padded={false} style={styles.clip}>
        {others.map((other, index) => (
          <Row
            key={other.id}
            emoji={other.icon}
            title={other.title}
            sub={other.blurb}
            last={index === others.length - 1}
            onPress={() => router.replace({ pathname: '/pack/[id]', params: { id: other.id } })}
          />
        ))}
      </Card>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 32 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  texts: { flex: 1, gap: 2 },
  clip: { overflow: 'hidden' },
});
