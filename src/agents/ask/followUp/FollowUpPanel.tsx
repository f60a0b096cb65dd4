/*
 * Shows a list of suggested questions about an article's topic, and a link for writing one's own.
 * The panel keeps no state: the suggestions are worked out on each render, and every choice is
 * handed to the parent through callbacks, which also has to hide the panel.
 */
import { StyleSheet } from 'react-native';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { Badge, Column, IconButton, Line, Tappable, TextLink, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { suggestAsks } from './suggestAsks';
import { type AskTopic, coreTopic } from './topic';

type FollowUpPanelProps = {
  agent: AgentDef;
  profile: AgentProfile;
  topic: AskTopic;
  /** Returns the earlier questions. With a list instead, each new question would change the suggestions. */
  getTurns: () => readonly { q: string }[];
  /**
   * Blocks only the ready-made questions; closing the panel and writing one's own question stay
   * possible.
   */
  disabled: boolean;
  onAsk: (question: string) => void;
  /** Called with the first words of a question that the doctor wants to complete. */
  onWrite: (start: string) => void;
  onClose: () => void;
};

/** Offers ready-made questions about a knowledge article. */
export function FollowUpPanel({
  agent,
  profile,
  topic,
  getTurns,
  disabled,
  onAsk,
  onWrite,
  onClose,
}: FollowUpPanelProps) {
  const { primaryPale } = useTheme();
  const subject = coreTopic(topic.title);
  // Reads the earlier questions at the time of rendering, so a question asked later has no effect
  // until the panel renders again.
  const asks = suggestAsks(agent, topic, profile, getTurns());
  return (
    <Column gap={6} style={styles.panel}>
      <Line>
        <Txt kind="label" color="ink" lines={1} grow>{`就「${subject}」追问 · 选一个问法`}</Txt>
        <IconButton name="close" size={18} color="sub" label="收起" onPress={onClose} />
      </Line>
      {asks.map(({ key, text, habit }) => (
        <Tappable
          key={key}
          disabled={disabled}
          onPress={() => {
            // Asks for closing first, then passes on the suggestion exactly as shown.
            onClose();
            onAsk(text);
          }}
          style={[styles.row, { backgroundColor: primaryPale }, disabled && styles.faded]}
        >
          <Txt kind="detail" color="ink" grow>
            {text}
          </Txt>
          {habit ? <Badge level="plain" label="你常这样问" /> : null}
        </Tappable>
      ))}
      <TextLink
        icon="create-outline"
        label="自己写一个问题"
        onPress={() => {
          onClose();
          // Ends with a comma, so that the doctor can go on typing in the same sentence.
          onWrite(`关于「${subject}」，`);
        }}
      />
    </Column>
  );
}

const styles = StyleSheet.create({
  panel: { paddingVertical: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 9, borderRadius: radius.sm },
  faded: { opacity: 0.5 },
});
