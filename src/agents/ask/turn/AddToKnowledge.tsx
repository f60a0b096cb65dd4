/*
 * Submits one answer to the knowledge base and shows how that went. The turn's own `kb` mark
 * decides the label and whether the button still works, while the message of the last attempt
 * lives only in this component. `submitAnswer` receives `mark`, the conversation's function, along
 * with the turn.
 */
import { useState } from 'react';
import type { Conversation } from '#/agents/ask/conversation';
import { submitAnswer } from '#/agents/ask/copies/knowledgeSubmissions';
import type { AgentTurn } from '#/agents/ask/turns';
import type { AgentDef } from '#/core/agents/registry/types';
import { TextLink, Txt } from '#/core/controls';
import { useAction } from '#/core/state/useAction';
import { haptics } from '#/platform/haptics';
import { editItem } from '#/square/article/openItem';

const MARK_LABELS = { ok: '已添加到知识库', dup: '已在知识库中' };

type AddToKnowledgeProps = { agent: AgentDef; turn: AgentTurn; mark: Conversation['mark'] };

/** The button that adds an answer to the knowledge base. The result is shown on a new line below the buttons. */
export function AddToKnowledge({ agent, turn, mark }: AddToKnowledgeProps) {
  // Either value of `kb`, 'ok' or 'dup', disables the button, so a marked answer can't be
  // submitted again from here. The edit link depends on `kbId` alone.
  const { kb, kbId } = turn;
  const [outcome, setOutcome] = useState('');
  const label = kb ? MARK_LABELS[kb] : '添加到知识库';
  const { run, busy, error } = useAction(
    async () => {
      // The vibration comes after the await, so a failed submission gives none and shows the error
      // instead.
      setOutcome(await submitAnswer(agent, turn, mark));
      haptics.success();
    },
    { fallback: '提交失败，请稍后重试' },
  );
  return (
    <>
      <TextLink
        icon={kb ? 'checkmark-circle-outline' : 'library-outline'}
        label={busy ? '提交中…' : label}
        disabled={busy || Boolean(kb)}
        onPress={() => run()}
      />
      {error || outcome ? (
        <Txt kind="caption" color={error ? 'danger' : 'primary'} style={{ width: '100%' }}>
          {error || outcome}
        </Txt>
      ) : null}
      {kbId ? <TextLink icon="create-outline" label="编辑已入库的条目" onPress={() => editItem(agent, kbId)} /> : null}
    </>
  );
}
