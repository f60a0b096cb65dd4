/*
 * Builds everything that follows an answer from a single turn: checks, sources, related tools and
 * the ways to take the text elsewhere. The dose notes are worked out once and go both to the panel
 * and into the copied note. Each exit prepares its own text: the plain copy carries warnings,
 * while the post and the long image start from `textsForPublication`. The only state is whether
 * uncited sources are shown as well.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { toRecord } from '#/agents/archive/archiveRecord';
import type { Conversation } from '#/agents/ask/conversation';
import { doseNotesOf, scoreTextsOf } from '#/agents/ask/copies/answerCopies';
import { answerWithWarnings } from '#/agents/ask/copies/answerWarnings';
import { copyAnswerAsNote } from '#/agents/ask/copies/copyAnswerAsNote';
import { answerPlain } from '#/agents/ask/copies/plainAnswer';
import { mentionsDrugOrDose, textsForPublication } from '#/agents/ask/copies/textsForPublication';
import { type AgentTurn, phaseOf } from '#/agents/ask/turns';
import { canSubmitQa, hasTab } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { useAuth } from '#/core/auth/AuthProvider';
import { Actions, copyText, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { AnswerLongImage } from '#/core/poster/AnswerLongImage';
import { answerPoster } from '#/core/poster/answerPoster';
import { firstChars } from '#/core/text/firstChars';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { scrub } from '#/core/text/scrubber';
import { openItem } from '#/square/article/openItem';
import { AddToKnowledge } from './AddToKnowledge';
import { DoseCheckPanel } from './DoseCheckPanel';
import { HandoffCard } from './HandoffCard';
import { RelatedTools } from './RelatedTools';
import { SourceList } from './SourceList';
import { shownSources } from './shownSources';

/**
 * The longest answer text that `share` puts into a post before it shortens it.
 */
const MAX_SHARED = 1200;

type AnswerFooterProps = {
  agent: AgentDef;
  turn: AgentTurn;
  mark: Conversation['mark'];
  /** The words in the dose check that name its patient: "按 3床" (for bed 3). Missing for the current patient. */
  by?: string;
  /** Shown below the dose check. */
  children: ReactNode;
};

/** Shows the dose check, the sources and the buttons below an answer that has ended. */
export function AnswerFooter({ agent, turn, mark, by, children }: AnswerFooterProps) {
  const { id: askedAt, a, sources } = turn;
  const { name: agentName, webPath } = agent;
  const { doctor } = useAuth();
  const [showAll, setShowAll] = useState(false);
  const sourcesShown = shownSources(agent, turn, showAll);
  // Counts the sources that `shownSources` leaves out. With 8 found and 3 shown, the link below
  // the list offers the other 5, and a tap on it sets `showAll`.
  const hiddenCount = sources.length - sourcesShown.length;
  const doseNotes = doseNotesOf(turn);
  // Any phase but 'whole' counts as unfinished. The copied answer is then given this flag for its
  // warnings, and the button for the knowledge base is missing.
  const unfinished = phaseOf(turn) !== 'whole';
  const { allergies = [], cr, renal } = turn.safety ?? {};
  // Names what the dose check had no data for. Without `safety` this is "过敏、肾功能"; with only
  // `renal` set, it is "过敏". An empty allergy list counts as unknown, not as "no allergies".
  // Either `cr` or `renal` is enough for the kidneys. If nothing is missing, the text is empty and
  // the golden line isn't drawn.
  const unchecked = joinNonEmpty('、', [allergies.length === 0 && '过敏', !cr && !renal && '肾功能']);

  const copyAsNote = () => copyAnswerAsNote(toRecord(agent, turn, { doseNotes, scores: scoreTextsOf(turn) }));

  function share() {
    // Posting needs a signed-in doctor. Without one, the tap leads to the login screen and no post
    // is prepared.
    if (!doctor) return router.push('/login');
    const shared = textsForPublication(turn);
    // A post is plain text without a list of sources, so the source numbers are removed.
    const answerText = answerPlain(shared.a, sources);
    // Measured after the source numbers are gone, so they don't use up space. A text of exactly
    // 1200 stays whole, and a longer one ends in "…".
    const shortened = answerText.length > MAX_SHARED ? `${firstChars(answerText, MAX_SHARED)}…` : answerText;
    // Scrubs the assembled text last, so that the question passes through it as well as the
    // answer.
    const body = scrub(`【问${agentName}智能体】${shared.q}\n\n${shortened}\n\n大家临床上怎么看？`);
    router.push({ pathname: '/compose', params: { cat: 'share', body } });
  }

  return (
    <>
      <DoseCheckPanel notes={doseNotes} safety={turn.safety} params={turn.params} by={by} />
      {turn.behind && unchecked && mentionsDrugOrDose(a) ? (
        <Txt kind="detail" color="gold">{`提问时没带患者资料，${unchecked}没有核对`}</Txt>
      ) : null}
      {children}
      <SourceList heading="引用来源" sources={sourcesShown} onOpen={source => openItem(source, agent.id)} />
      {hiddenCount > 0 ? (
        <TextLink
          color="sub"
          label={`另检索到 ${hiddenCount} 条资料，回答未引用 · 查看`}
          onPress={() => setShowAll(true)}
        />
      ) : null}
      <RelatedTools agent={agent} turn={turn} />
      <Actions style={styles.actions}>
        <TextLink icon="document-text-outline" label="复制入病程" onPress={copyAsNote} />
        <TextLink
          icon="copy-outline"
          label="复制回答"
          onPress={() => copyText(answerPlain(answerWithWarnings(a, { ...turn, unfinished }), sources))}
        />
        <TextLink icon="people-outline" label="发到同行广场讨论" onPress={share} />
        <AnswerLongImage
          build={() =>
            answerPoster({ agentName, webPath, ...textsForPublication(turn), at: askedAt, sources: sourcesShown })
          }
        />
        {canSubmitQa(agent) && turn.mode !== 'local' && !unfinished && !turn.unsent ? (
          <AddToKnowledge agent={agent} turn={turn} mark={mark} />
        ) : null}
      </Actions>
      {hasTab(agent, 'path') && !turn.error ? <HandoffCard turn={turn} /> : null}
    </>
  );
}

const styles = StyleSheet.create({ actions: { gap: 16, paddingVertical: 6 } });
