import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * A web page inside the app, with the app's cookie session, scripts and page storage.
 * The page sends a text to the app with `window.ReactNativeWebView.postMessage(text)`.
 */
export interface EmbeddedPageProps {
  ref?: Ref<EmbeddedPageHandle>;
  /** An address, or an HTML text whose relative addresses and origin follow `baseUrl`. A change loads anew. */
  source: { url: string } | { html: string; baseUrl: string };
  /** Script texts run on every page that loads: before its content, and after it has loaded. */
  scriptBefore?: string;
  scriptAfter?: string;
  /** Appended to the user agent, as "Name/1.0". */
  userAgentSuffix?: string;
  /** `sender` is the address of the page or frame that sent the text, or just its origin. */
  onMessage?: (text: string, sender: string) => void;
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  /** A page has finished loading (also one with an error status). */
  onLoad?: () => void;
  /** The page could not be loaded; the message may be empty. */
  onError?: (message: string) => void;
  onHttpError?: (status: number) => void;
  /** The address or the title has changed. */
  onNavigate?: (page: { url: string; title: string; canGoBack: boolean }) => void;
  /**
   * Asked before the page goes to another address (by a link, a redirect or a script); false keeps the current page.
   * The source itself loads unasked, so a caller needs no exception for the first request.
   */
  shouldLoad?: (url: string) => boolean;
  /** The page started a download of this address. Android's web view tells nobody and hands it to the system itself. */
  onDownload?: (url: string) => void;
  pullToRefresh?: boolean;
  /** The user has pulled; the page loads again by itself. */
  onRefresh?: () => void;
  /** False keeps the page from scrolling. */
  scrollable?: boolean;
  /** Lays the page out at this size and runs it: unseen, without touches, in almost no room, kept to its origin. */
  hidden?: { width: number; height: number };
  style?: StyleProp<ViewStyle>;
}

export interface EmbeddedPageHandle {
  /** Runs a script text in the page. */
  run(script: string): void;
  /** Loads the current page again. */
  reload(): void;
  back(): void;
}

export type EmbeddedPageComponent = (props: EmbeddedPageProps) => ReactNode;
