/*
 * Keeps the list of articles sent to channels and picks the articles to show for an agent. A push
 * to the "app" channel also adds a notice to the shared `notices` list, and the push keeps a
 * reference to it so that revoking can mark it. A push to "site" raises its article among the
 * picks until it expires. The lists live in memory and are changed in place.
 */
import { getAgent } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { beijingDate } from '#/core/time/time';
import { type Notice, notices } from '../notices';
import { type Item, isApproved, isoNow, itemsOf, newestFirst } from './knowledgeBase';

type Message = { title: string; body: string; siteDays: number };

export type Push = {
  id: number;
  item: Item;
  channel: string;
  title: string;
  created_at: string;
  until: number;
  notice?: Notice;
};

/** Newest first. */
export const pushes: Push[] = [];
/**
 * A separate counter, because revoked pushes leave the list and its length would give an id twice.
 */
let lastId = 0;

export const itemPath = (item: Item) => `${getAgent(item.agent)?.webPath}/${item.id}`;

function addNotice(item: Item, { title, body }: Message): Notice {
  const agentName = getAgent(item.agent)?.name;
  // The length works as an id here because revoked notices stay in the list.
  const notice = { id: notices.length + 1, title, body, path: itemPath(item), agentName, createdAt: isoNow() };
  notices.push(notice);
  return notice;
}

/** Sends an article to a channel, unless it was sent there within the last day. */
export function pushToChannel(item: Item, channel: string, message: Message) {
  const recent = pushes.filter(({ created_at }) => Date.parse(created_at) > Date.now() - DAY);
  if (recent.some(push => push.item === item && push.channel === channel)) return;
  pushes.unshift({
    id: ++lastId,
    item,
    channel,
    title: message.title,
    created_at: isoNow(),
    until: Date.now() + message.siteDays * DAY,
    notice: channel === 'app' ? addNotice(item, message) : undefined,
  });
}

export function revokePush(push: Push) {
  pushes.splice(pushes.indexOf(push), 1);
  if (push.notice) push.notice.revoked = true;
}

const TAGS = ['today', 'push', 'pick'];

function staffTag(item: Item): string | undefined {
  // The first match wins: today's articles, then unexpired site pushes, then featured ones.
  if (item.daily?.includes(beijingDate())) return 'today';
  if (pushes.some(push => push.item === item && push.channel === 'site' && push.until > Date.now())) return 'push';
  return item.featured ? 'pick' : undefined;
}

/** Returns the articles that the staff have chosen for today. If there are fewer than three, adds the newest. */
export function todaysPicks(agent: string) {
  const items = itemsOf(agent).filter(isApproved).sort(newestFirst);
  const chosen = items.map(item => ({ item, tag: staffTag(item) })).filter(({ tag }) => tag);
  const newestOthers = items.filter(item => !staffTag(item)).map((item, index) => ({ item, tag: TAGS[index] }));
  // With one chosen article, two of the newest are added; with four chosen, all four stay and none
  // is added.
  return [...chosen, ...newestOthers].slice(0, Math.max(chosen.length, TAGS.length));
}
