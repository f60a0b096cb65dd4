/*
 * Shows an agent's decision trees as cards and lets the doctor ask about one. PathTab finds the
 * trees by agent id, and TreeCard prints each title, source and set of layers. The button turns
 * the title into a question and passes it up through onAsk, while the imaging link goes straight
 * to the imaging agent.
 */
import { StyleSheet } from 'react-native';
import { treeQuestion } from '#/agents/ask/question/treeQuestion';
import { askWithoutPatient } from '#/core/agents/openAgent';
import { pathsOf } from '#/core/agents/registry/specialtyPaths';
import type { AgentDef, SpecTree } from '#/core/agents/registry/types';
import { Actions, Button, Card, Column, Empty, Page, Prose, TextLink, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';

type OnAsk = (question: string) => void;

/** The specialty's short decision trees. A button asks the agent about a tree. */
export function PathTab({ agent, onAsk }: { agent: AgentDef; onAsk: OnAsk }) {
  // An agent without paths and one with an empty list of trees both give an empty array here, so
  // both show the same notice.
  const trees = pathsOf(agent.id)?.trees ?? [];
  return (
    <Page>
      {trees.map(tree => (
        <TreeCard key={tree.key} tree={tree} onAsk={onAsk} />
      ))}
      {trees.length === 0 ? <Empty title="这条路径还在整理" /> : null}
    </Page>
  );
}

/**
 * Layer names serve as React keys, so they must be unique within a tree. The imaging link appears
 * only when the tree has an `imaging` text.
 */
function TreeCard({ tree: { title, source, layers, imaging }, onAsk }: { tree: SpecTree; onAsk: OnAsk }) {
  const { primary } = useTheme();
  return (
    <Card gap={14}>
      <Column gap={2}>
        <Txt kind="heading">{title}</Txt>
        <Txt kind="caption">{`来源：${source}`}</Txt>
      </Column>
      {layers.map(({ name, rule, advice }) => (
        <Column key={name} gap={2} style={[styles.layer, { borderLeftColor: primary }]}>
          <Txt kind="strong" color="primaryInk">
            {name}
          </Txt>
          <Prose kind="detail" weight="700" color="ink">
            {rule}
          </Prose>
          <Prose kind="detail">{advice}</Prose>
        </Column>
      ))}
      <Actions style={{ gap: 16 }}>
        <Button small label="用这条路径提问" onPress={() => onAsk(treeQuestion(title))} />
        {imaging ? <TextLink label="问影像智能体" onPress={() => askWithoutPatient('imaging', imaging)} /> : null}
      </Actions>
    </Card>
  );
}

const styles = StyleSheet.create({ layer: { paddingLeft: 10, borderLeftWidth: 3 } });
