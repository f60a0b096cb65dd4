/*
 * Draws an agent as a pressable row with an icon, a name and one caption line. The own agent gets
 * the theme's primary colours, and its caption says that it is the doctor's specialty instead of
 * listing departments. The pressed style comes last in the list, so it applies to both variants.
 */
import { Pressable, StyleSheet } from 'react-native';
import { openAgent } from '#/core/agents/openAgent';
import type { AgentDef } from '#/core/agents/registry/types';
import { Column, IconTile, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** A small tile that opens an agent. `isOwn` marks the agent of the doctor's own specialty. */
export function RoleTile({ agent, isOwn }: { agent: AgentDef; isOwn: boolean }) {
  const { card, line, primary, primaryPale } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${agent.name}智能体`}
      onPress={() => openAgent(agent.id)}
      style={({ pressed }) => [
        styles.tile,
        isOwn
          ? { backgroundColor: primaryPale, borderColor: primary, borderWidth: 1.5 }
          : { backgroundColor: card, borderColor: line, borderWidth: StyleSheet.hairlineWidth },
        pressed && { opacity: 0.75 },
      ]}
    >
      <IconTile icon={agent.icon} tone={isOwn ? { bg: card, fg: primary } : undefined} />
      <Column grow gap={0}>
        <Txt weight="600" lines={1}>
          {agent.name}
        </Txt>
        <Txt kind="caption" color={isOwn ? 'primaryInk' : 'sub'} lines={1}>
          {isOwn ? '我的专业' : agent.depts}
        </Txt>
      </Column>
    </Pressable>
  );
}

/**
 * A basis of 45% lets two tiles share a row if the parent wraps, since a third would need 135%.
 * Growing fills the rest, so a single tile in the last row takes the full width.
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
});
