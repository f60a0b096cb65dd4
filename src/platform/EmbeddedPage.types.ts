import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * A web page inside the app. It shares the app's login cookies, runs scripts and may store data. The page sends a text
 * to the app with `window.ReactNativeWebView.postMessage(text)`.
 */
export interface EmbeddedPageProps {
  ref?: Ref<EmbeddedPageHandle>;
  /** A web address, or the page's HTML. Relative links in the HTML start at `baseUrl`, which is also its origin. */
  source: { url: string } | { html: string; baseUrl: string };
  /** Run in every page: `scriptBefore` before the page's content, `scriptAfter` once the page has loaded. */
  scriptBefore?: string;
  scriptAfter?: string;
  /** Added to the end of the user agent, for example "Name/1.0". */
  userAgentSuffix?: string;
  /** `sender` is the address of the page or frame that sent the text, or only its origin. */
  onMessage?: (text: string, sender: string) => void;
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  /** Called when a page has loaded, even if the reply was an HTTP error. */
  onLoad?: () => void;
  /** Called when the page could not be loaded. The message may be empty. */
  onError?: (message: string) => void;
  onHttpError?: (status: number) => void;
  /** Called when the address or the title has changed. */
  onNavigate?: (page: { url: string; title: string; canGoBack: boolean }) => void;
  /**
   * Called before a link, a redirect or a script opens another address. Return false to stay on the page. Not called
   * for `source` itself.
   */
  shouldLoad?: (url: string) => boolean;
  /** Called when the page starts a download, but not on Android: there the system downloads the file itself. */
  onDownload?: (url: string) => void;
  pullToRefresh?: boolean;
  /** Called when the user has pulled to refresh. The page then reloads by itself. */
  onRefresh?: () => void;
  scrollable?: boolean;
  /** Runs the page without showing it, in a layout of this size. The page can't leave its origin. */
  hidden?: { width: number; height: number };
  style?: StyleProp<ViewStyle>;
}

export interface EmbeddedPageHandle {
  run(script: string): void;
  reload(): void;
  back(): void;
}

export type EmbeddedPageComponent = (props: EmbeddedPageProps) => ReactNode;
