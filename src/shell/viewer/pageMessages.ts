import { savePosterOrSay } from '#/core/poster/savePoster';
import { isOnSite, parseAddress } from '#/core/site/addresses';
import { asRecord, asText, parseJson } from '#/core/state/json';
import { share } from '#/platform/share';
import { openAgentTopic, type TopicInfo } from './agentTopic';

type PageMessage = TopicInfo & { type?: unknown; slug?: unknown; url?: unknown; data?: unknown; name?: unknown };

async function handle(message: PageMessage) {
  switch (message.type) {
    case 'ask':
      return openAgentTopic(asText(message.slug), message);
    case 'poster':
      if (typeof message.data !== 'string') return;
      return savePosterOrSay(message.data, typeof message.name === 'string' ? message.name : undefined);
    case 'qv-share':
      if (typeof message.url === 'string') await share.text(`${asText(message.title) || 'Tunewell'}\n${message.url}`);
      return;
  }
}

/** Does what a page of the site asks the app for. Other pages can be shown too, but have no say here. */
export async function receivePageMessage(text: string, sender: string) {
  if (!isOnSite(parseAddress(sender))) return;
  try {
    await handle(asRecord(parseJson(text)));
  } catch {
    // A message that could not be followed: the page goes on without an answer.
  }
}
