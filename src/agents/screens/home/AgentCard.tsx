/*
 * Draws one agent as a card of three stacked bands: a coloured head with name, departments and
 * tagline, the list of features, and a pale footer that invites the doctor to enter. The whole
 * card is one press target that calls `openAgent` with the agent's id, so the footer needs no
 * handler of its own. It keeps no state. Feature titles serve as React keys, so they must differ
 * within one agent.
 */
import { StyleSheet } from 'react-native';
import { openAgent } from '#/core/agents/openAgent';
import type { AgentDef } from '#/core/agents/registry/types';
import { Badge, Card, Column, Icon, IconTile, Line, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

/** A large card for the agent of the doctor's own specialty. It lists what this agent can do. */
export function AgentCard({ agent: { id, icon, name, depts, tagline, features } }: { agent: AgentDef }) {
  const { primary, primaryPale } = useTheme();
  return (
    <Card padded={false} onPress={() => openAgent(id)}>
      <Column style={[styles.part, { backgroundColor: primary }]}>
        <Line gap={10}>
          <IconTile icon={icon} size={42} />
          <Column grow gap={0}>
            <Txt kind="heading" color="onPrimary">{`${name}智能体`}</Txt>
            <Txt kind="caption" color="onPrimary">
              {depts}
            </Txt>
          </Column>
          <Badge label="我的专业" />
        </Line>
        <Txt kind="detail" color="onPrimary">
          {tagline}
        </Txt>
      </Column>
      <Column style={styles.part}>
        {features.map(feature => (
          <Line key={feature.title} gap={10}>
            <Icon name={feature.icon} size={19} color="primary" />
            <Column grow gap={0}>
              <Txt kind="detail" weight="700" color="ink">
                {feature.title}
              </Txt>
              <Txt kind="caption">{feature.sub}</Txt>
            </Column>
          </Line>
        ))}
      </Column>
      <Line style={[styles.part, { backgroundColor: primaryPale }]}>
        <Txt kind="strong" color="primaryInk" grow>{`进入${name}智能体`}</Txt>
        <Icon name="arrow-forward" size={18} color="primaryInk" />
      </Line>
    </Card>
  );
}

/**
 * The card itself has no padding, so that the coloured bands reach its edges. Each band brings
 * this padding instead.
 */
const styles = StyleSheet.create({ part: { paddingHorizontal: 14, paddingVertical: 12 } });
