/*
 * Picks one knowledge item a day and turns it into a short Markdown note. `possibleNotes` narrows
 * the approved items to those that suit the agent, then the route prefers an item marked for
 * today's Beijing date and otherwise rotates through the list by day. Nothing is stored, so the
 * choice can change within a day if the list does.
 */
import { getAgent, roleTerms, subLabel } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { beijingDate } from '#/core/time/time';
import { allItems, type Item, isApproved } from '../knowledge/knowledgeBase';
import { json } from '../replies';
import type { Routes } from '../types';

/** Returns articles for a specialty's daily teaching note. Prefers articles for the doctor's subspecialties. */
function possibleNotes(agentId: string, subs: readonly string[]): readonly Item[] {
  const agent = getAgent(agentId);
  const approved = allItems().filter(item => isApproved(item) && !item.archived);
  // An unknown or missing agent gets notes from all approved items.
  if (!agent) return approved;
  const hasOwnItems = agent.live;
  if (!hasOwnItems) {
    // Without items of its own, an agent gets items of others whose title or summary contains one
    // of its terms.
    const wordsOfSpecialty = roleTerms(agent);
    return approved.filter(({ title, summary }) => wordsOfSpecialty.some(word => `${title}${summary}`.includes(word)));
  }
  const ofAgent = approved.filter(item => item.agent === agentId);
  const ofSubspecialties = ofAgent.filter(item => item.subs.some(sub => subs.includes(sub)));
  // Falls back to all of the agent's items if none fits the subspecialties, or if none were asked
  // for.
  return ofSubspecialties.length > 0 ? ofSubspecialties : ofAgent;
}

export const dailyRoutes: Routes = {
  'GET /api/v1/daily-knowledge': (_request, { url }) => {
    const agentId = url.searchParams.get('agent') ?? '';
    const subs = (url.searchParams.get('subspecialty') ?? '').split(',').filter(Boolean);
    const items = possibleNotes(agentId, subs);
    const date = beijingDate();
    const staffChoice = items.find(({ daily }) => daily?.includes(date));
    // Day 20001 with 8 items gives index 1, and the next day index 2. An empty list gives the
    // index NaN, so `item` is undefined and the reply is `empty`.
    const item = staffChoice ?? items[Math.floor(Date.parse(date) / DAY) % items.length];
    if (!item) return json({ status: 'empty' });
    const agent = getAgent(agentId);
    return json({
      id: `${date}-${agentId || 'hot'}-${item.id}`,
      status: 'ready',
      title: item.title,
      summary: item.summary,
      content: [
        `## 一句话\n${item.summary}`,
        `## 床旁要点\n${item.keyPoints.map(point => `- ${point}`).join('\n')}`,
        `## 出处\n${item.sourceName}`,
      ].join('\n\n'),
      source_kb_id: item.id,
      source_title: item.title,
      specialty: agent?.name ?? '',
      subspecialty: agent?.live && item.subs[0] ? subLabel(agent, item.subs[0]) : '',
      date,
      agent: agentId || item.agent,
      knowledge_id: item.id,
    });
  },
};
