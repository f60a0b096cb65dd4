import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Icon, Loading, SectionHeader, Txt } from '#/core/controls';
import { Markdown } from '#/core/markdown/Markdown';
import { useLoad } from '#/core/state/useLoad';
import { useTheme } from '#/core/theme/theme';
import { loadDoc } from './referenceTexts';

/** The tool's formula, use and references, loaded when first opened. */
export function DocumentPanel({ toolKey }: { toolKey: string }) {
  const { primary, sub, faint } = useTheme();
  const [open, setOpen] = useState(false);
  const [stale, setStale] = useState<string>();
  const { data, error } = useLoad(open ? toolKey : null, () => loadDoc('tool', toolKey, setStale));
  const text = data ?? stale;
  const toggle = () => setOpen(!open);

  return (
    <View style={styles.panel}>
      <SectionHeader title="公式与依据" action={open ? '收起' : '展开'} onAction={toggle} />
      {!open ? (
        <Card onPress={toggle} style={styles.closed}>
          <Icon name="book-outline" color={primary} />
          <Txt size={13.5} color={sub} style={styles.summary}>
            公式、适用场景、结果判读与参考文献
          </Txt>
          <Icon name="chevron-down" size={17} color={faint} />
        </Card>
      ) : (
        <Card>
          {text !== undefined ? (
            <Markdown source={text || '这个工具还没有说明文档。'} />
          ) : error ? (
            <Txt size={13.5} color={sub}>
              {error}
            </Txt>
          ) : (
            <Loading />
          )}
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10 },
  closed: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  summary: { flex: 1 },
});
