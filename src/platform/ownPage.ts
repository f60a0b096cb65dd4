import type { EmbeddedPageProps } from './EmbeddedPage.types';

/** Returns the scheme, host and port of a web address without "www.", or undefined if it is no web address. */
const originOf = (address: string) =>
  /^(https?:\/\/)(?:www\.)?([^/?#]*)/i.exec(address)?.slice(1).join('').toLowerCase();

/** Keeps a hidden page on its own site and ignores messages from other sites: the user couldn't see a wrong page. */
export function limitHiddenPageToOwnOrigin(props: EmbeddedPageProps): EmbeddedPageProps {
  const { source, hidden, onMessage, shouldLoad } = props;
  if (!hidden) return props;
  const origin = originOf('url' in source ? source.url : source.baseUrl);
  // Older web views report "about:blank" for a page that was made from an HTML text.
  const isOwnAddress = (address: string) =>
    originOf(address) === origin || ('html' in source && address === 'about:blank');
  return {
    ...props,
    onMessage: (text, sender) => isOwnAddress(sender) && onMessage?.(text, sender),
    shouldLoad: url => isOwnAddress(url) && (shouldLoad?.(url) ?? true),
  };
}
