import { router } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';
import { Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { toolMeta } from '#/tools/browse/toolMeta';
import type { ClinicalTool } from '#/tools/types';

/** What the tool is: icon, name, list and description. */
export function ToolAbout({ tool }: { tool: ClinicalTool }) {
  const { primary, primaryPale, muted, sub } = useTheme();
  const meta = toolMeta(tool.key);
  return (
    <View style={styles.about}>
      <View style={styles.head}>
        <View style={[styles.tile, { backgroundColor: primaryPale }]}>
          <Txt size={24}>{tool.icon || '🩺'}</Txt>
        </View>
        <View style={styles.names}>
          <Txt size={18} weight="800">
            {tool.name}
          </Txt>
          {meta ? (
            <Txt size={12.5} color={muted}>
              {meta.guideline ? `指南决策 · ${meta.dept}` : meta.group}
            </Txt>
          ) : null}
        </View>
      </View>
      {tool.desc ? (
        <Txt size={13.5} color={sub}>
          {tool.desc}
        </Txt>
      ) : null}
      {meta?.dept === '骨肌影像' ? (
        <Pressable role="link" hitSlop={8} onPress={() => router.push('/topic/msk')}>
          <Txt size={13} weight="600" color={primary}>
            骨肌影像测量专题：全部测量方法与正常值 ›
          </Txt>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  about: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tile: { width: 48, height: 48, borderRadius: radius.md, alignItems: 'center', justifyContent: 'center' },
  names: { flex: 1 },
});
