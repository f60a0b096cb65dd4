import { getAgent } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { beijingDate } from '#/core/time/time';
import { type Notice, notices } from '../notices';
import { type Item, isApproved, itemsOf, newest, now } from './knowledgeBase';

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
let lastId = 0;

export const itemPath = (item: Item) => `${getAgent(item.agent)?.webPath}/${item.id}`;

function notify(item: Item, { title, body }: Message): Notice {
  const agentName = getAgent(item.agent)?.name;
  const notice = { id: notices.length + 1, title, body, path: itemPath(item), agentName, createdAt: now() };
  notices.push(notice);
  return notice;
}

/** Skips a channel that the item went to within the last day. */
export function push(item: Item, channel: string, message: Message) {
  const recent = pushes.filter(({ created_at }) => Date.parse(created_at) > Date.now() - DAY);
  if (recent.some(past => past.item === item && past.channel === channel)) return;
  pushes.unshift({
    id: ++lastId,
    item,
    channel,
    title: message.title,
    created_at: now(),
    until: Date.now() + message.siteDays * DAY,
    notice: channel === 'app' ? notify(item, message) : undefined,
  });
}

export function revoke(past: Push) {
  pushes.splice(pushes.indexOf(past), 1);
  if (past.notice) past.notice.revoked = true;
}

const TAGS = ['today', 'push', 'pick'];

function staffTag(item: Item): string | undefined {
  if (item.daily?.includes(beijingDate())) return 'today';
  if (pushes.some(past => past.item === item && past.channel === 'site' && past.until > Date.now())) return 'push';
  return item.featured ? 'pick' : undefined;
}

/** What the staff have chosen, filled up with the newest items so that each tag can be seen. */
export function todaysPicks(agent: string) {
  const items = itemsOf(agent).filter(isApproved).sort(newest);
  const chosen = items.map(item => ({ item, tag: staffTag(item) })).filter(({ tag }) => tag);
  const others = items.filter(item => !staffTag(item)).map((item, place) => ({ item, tag: TAGS[place] }));
  return [...chosen, ...others].slice(0, Math.max(chosen.length, TAGS.length));
}
