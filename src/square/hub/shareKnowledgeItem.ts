/*
 * Builds a text from an article's title, shortened summary and web address, and offers it to the
 * share sheet, with the clipboard as the fallback. The service is told only after one of the two
 * has reported success, with the channel that worked.
 */
import { agentApi } from '#/core/agents/client/agentApi';
import { mdToPlain } from '#/core/agents/client/answerText';
import type { KbItem } from '#/core/agents/client/records';
import { itemWebPath } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { copyText } from '#/core/controls';
import { siteUrl } from '#/core/site/addresses';
import { share } from '#/platform/share';

type SharedItem = Pick<KbItem, 'id' | 'title' | 'summary' | 'via'>;

const SUMMARY_LENGTH = 120;

function shareMessage(agent: AgentDef, item: SharedItem): string {
  // Removes the Markdown before measuring, so that its marks neither use up the 120 characters nor
  // get cut in half.
  const summary = mdToPlain(item.summary);
  return [
    `【Nornwick · ${agent.name}智能体】${item.title}`,
    summary.length > SUMMARY_LENGTH ? `${summary.slice(0, SUMMARY_LENGTH)}…` : summary,
    siteUrl(itemWebPath(agent, item)),
  ].join('\n');
}

/** Opens the share sheet, or copies the text if the sheet fails. Reports the share to the service. Never rejects. */
export async function shareKnowledgeItem(agent: AgentDef, item: SharedItem): Promise<void> {
  const message = shareMessage(agent, item);
  // Swallows its own failure. Otherwise a failed report after a successful share would reach the
  // `catch` below and copy the text as well.
  const report = (channel: 'sys' | 'cp') =>
    agentApi(agent)
      .shareKnowledge(item.id, channel)
      .catch(() => {});
  try {
    if (await share.text(message, item.title)) await report('sys');
  } catch {
    if (await copyText(message)) await report('cp');
  }
}
