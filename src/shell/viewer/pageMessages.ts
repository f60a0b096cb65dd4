import { savePosterOrShowError } from '#/core/poster/savePoster';
import { isOnSite, parseAddress } from '#/core/site/addresses';
import { asRecord, asText, parseJson } from '#/core/state/json';
import { share } from '#/platform/share';
import { openAgentTopic, type TopicInfo } from './agentTopic';

type PageMessage = TopicInfo & { type?: unknown; slug?: unknown; url?: unknown; data?: unknown; name?: unknown };

async function carryOut(message: PageMessage) {
  switch (message.type) {
    case 'ask':
      return openAgentTopic(asText(message.slug), message);
    case 'poster':
      if (typeof message.data !== 'string') return;
      return savePosterOrShowError(message.data, typeof message.name === 'string' ? message.name : undefined);
    case 'qv-share':
      if (typeof message.url === 'string') await share.text(`${asText(message.title) || 'Tunewell'}\n${message.url}`);
      return;
  }
}

/** Carries out what a page of the site asks the app to do. Ignores messages from other sites. */
export async function receivePageMessage(text: string, sender: string) {
  if (!isOnSite(parseAddress(sender))) return;
  try {
    await carryOut(asRecord(parseJson(text)));
  } catch {
    // Ignores the error, because the page that sent the message doesn't wait for an answer.
  }
}
