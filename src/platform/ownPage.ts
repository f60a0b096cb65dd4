import type { EmbeddedPageProps } from './EmbeddedPage.types';

/** Scheme, host and port of a web address, "www." aside; undefined for any other address. */
const originOf = (address: string) =>
  /^(https?:\/\/)(?:www\.)?([^/?#]*)/i.exec(address)?.slice(1).join('').toLowerCase();

/** Nobody would see a hidden page turn into another one: it stays on its origin, and only that origin is heard. */
export function limitToOwnOrigin(props: EmbeddedPageProps): EmbeddedPageProps {
  const { source, hidden, onMessage, shouldLoad } = props;
  if (!hidden) return props;
  const origin = originOf('url' in source ? source.url : source.baseUrl);
  // Older web views give a page that was made of a text no address.
  const isOwn = (address: string) => originOf(address) === origin || ('html' in source && address === 'about:blank');
  return {
    ...props,
    onMessage: (text, sender) => isOwn(sender) && onMessage?.(text, sender),
    shouldLoad: url => isOwn(url) && (shouldLoad?.(url) ?? true),
  };
}
