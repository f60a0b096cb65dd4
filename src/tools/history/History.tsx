import { useEffect, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { Card, Empty, IconButton, ScreenTitle, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { openTab } from '#/core/navigation/openTab';
import { useStore } from '#/core/store/StoreProvider';
import type { HistoryEntry } from '#/core/store/storeState';
import { useTheme } from '#/core/theme/theme';
import { clock } from '#/core/time/time';
import { clipboard } from '#/platform/clipboard';

const COPIED_MS = 1400;

/** The calculations and texts that were saved on this phone. */
export function History() {
  const { state, removeHistory, clearHistory } = useStore();
  const { bg, muted, danger } = useTheme();
  const [copied, setCopied] = useState<{ id: string }>();

  useEffect(() => {
    if (!copied) return;
    const timer = setTimeout(() => setCopied(undefined), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copied]);

  const copy = ({ id, emr }: HistoryEntry) =>
    clipboard.write(emr).then(
      () => setCopied({ id }),
      () => {},
    );

  const clearAll = () => (
    <Pressable role="button" hitSlop={10} onPress={clearHistory}>
      <Txt weight="600" color={danger}>
        清空
      </Txt>
    </Pressable>
  );

  return (
    <>
      <ScreenTitle title="计算记录" right={state.history.length > 0 ? clearAll : undefined} />
      <FlatList
        data={state.history}
        keyExtractor={({ id }) => id}
        style={{ backgroundColor: bg }}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <Txt size={12.5} color={muted}>
            记录只保存在这台设备上，最多 200 条。
          </Txt>
        }
        ListEmptyComponent={
          <Empty
            icon="document-text-outline"
            title="还没有计算记录"
            sub="在工具里点「复制入病历」或「存记录」即可保存。"
          />
        }
        renderItem={({ item }) => (
          <Entry
            entry={item}
            copied={item.id === copied?.id}
            onCopy={() => copy(item)}
            onRemove={() => removeHistory(item.id)}
          />
        )}
      />
    </>
  );
}

/** A progress note was written on the workbench, everything else in the tool or agent of its key. */
function openSource({ toolKey }: HistoryEntry) {
  if (toolKey === 'workbench') openTab('/');
  else goRef('tool', toolKey);
}

type EntryProps = { entry: HistoryEntry; copied: boolean; onCopy: () => void; onRemove: () => void };

function Entry({ entry, copied, onCopy, onRemove }: EntryProps) {
  const { muted, sub, primary } = useTheme();
  return (
    <Card style={styles.entry}>
      <View style={styles.head}>
        <Pressable role="button" onPress={() => openSource(entry)} style={styles.title}>
          <Txt weight="700">{entry.toolName}</Txt>
          <Txt size={12.5} color={muted}>
            {clock(entry.at)}
          </Txt>
        </Pressable>
        <IconButton
          name={copied ? 'checkmark' : 'copy-outline'}
          label={copied ? '已复制' : '复制'}
          size={20}
          color={primary}
          onPress={onCopy}
        />
        <IconButton name="trash-outline" label="删除" size={20} color={muted} onPress={onRemove} />
      </View>
      <Txt size={13} color={sub} lines={8} selectable>
        {entry.emr}
      </Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  list: { padding: 16, gap: 10 },
  entry: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  title: { flex: 1 },
});
