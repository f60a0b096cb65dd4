/*
 * Draws one agent as a pressable tile with an icon, its name and a second line, and opens the
 * agent's route by id when pressed. The `mine` flag changes the colours, the border and the second
 * line, which then reads 我的专业 instead of the departments.
 */
import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';
import type { AgentDef } from '#/agents/registry/types';
import { Icon, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** Half a row wide; opens the agent. `mine` marks the agent of the doctor's own specialty. */
export function AgentTile({ agent, mine }: { agent: AgentDef; mine: boolean }) {
  const { card, line, muted, primary, primaryInk, primaryPale } = useTheme();
  const router = useRouter();
  return (
    <Pressable
      role="button"
      aria-label={`${agent.name}智能体`}
      onPress={() => router.push({ pathname: '/agent/[id]', params: { id: agent.id } })}
      style={({ pressed }) => [
        styles.tile,
        mine
          ? { backgroundColor: primaryPale, borderColor: primary, borderWidth: 1.5 }
          : { backgroundColor: card, borderColor: line, borderWidth: StyleSheet.hairlineWidth },
        pressed && { opacity: 0.75 },
      ]}
    >
      <View style={[styles.icon, { backgroundColor: mine ? card : primaryPale }]}>
        <Icon name={agent.icon} size={18} color={primary} />
      </View>
      <View style={styles.texts}>
        <Txt size={14} weight="600" lines={1}>
          {agent.name}
        </Txt>
        <Txt size={12} color={mine ? primaryInk : muted} lines={1}>
          {mine ? '我的专业' : agent.depts}
        </Txt>
      </View>
    </Pressable>
  );
}

/**
 * Two tiles at a basis of 45% take 90% of a row and a third would need 135%. flexGrow shares out
 * the rest, so a tile alone in its row stretches. `texts` takes the width left beside the icon.
 */
const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    flexBasis: '45%',
    flexGrow: 1,
    minHeight: 60,
    padding: 10,
    borderRadius: radius.md,
  },
  icon: { width: 34, height: 34, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
});
