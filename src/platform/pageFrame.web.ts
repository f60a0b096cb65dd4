import type { EmbeddedPageProps } from './EmbeddedPage.types';
import { followPulls } from './pull.web';

type FrameWindow = Window &
  typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void }; navigation?: Navigation };

export type PageFrame = ReturnType<typeof createPageFrame>;

function runIn(page: Window, script: string | undefined) {
  if (!script) return;
  const element = page.document.createElement('script');
  element.textContent = script;
  (page.document.head ?? page.document.documentElement).append(element);
  element.remove();
}

/** The HTML text up to and including the opening of its head, and the rest. */
function splitAtHead(html: string): [string, string] {
  const opening = /^\s*(?:<!--[\s\S]*?-->\s*)*(?:<!doctype[^>]*>)?\s*(?:<!--[\s\S]*?-->\s*)*(?:<html[^>]*>)?\s*/i;
  const before = html.match(opening)![0];
  const head = html.slice(before.length).match(/^<head(?:\s[^>]*)?>/i);
  if (head) return [before + head[0], html.slice(before.length + head[0].length)];
  return [`${before}<head>`, html.slice(before.length)];
}

/**
 * Shows pages of the app's own origin in a frame, as a phone's web view would: the page's HTML is fetched and written
 * into a fresh frame, so that the message channel and the first script are there before the page's own scripts.
 * A page of another origin can only be shown. `props` gives the component's latest properties.
 */
export function createPageFrame(host: HTMLElement, scrollable: boolean, props: () => EmbeddedPageProps) {
  const visited: string[] = [];
  let frame: HTMLIFrameElement | null = null;
  let loading = new AbortController();
  let stopPulls = () => {};

  function freshFrame(): HTMLIFrameElement {
    const next = document.createElement('iframe');
    next.title = '网页内容';
    next.style.cssText = 'flex:1;width:100%;height:100%;border:0;background:transparent';
    next.allow = 'autoplay; clipboard-read; clipboard-write; fullscreen; camera';
    if (!scrollable) next.scrolling = 'no';
    stopPulls();
    frame?.remove();
    frame = next;
    host.append(next);
    return next;
  }

  function openChannel(page: FrameWindow) {
    page.ReactNativeWebView = {
      postMessage(text) {
        const sender = page.location.href;
        setTimeout(() => props().onMessage?.(String(text), sender));
      },
    };
    const suffix = props().userAgentSuffix;
    if (suffix) Object.defineProperty(page.navigator, 'userAgent', { value: `${navigator.userAgent} ${suffix}` });
    // A link that asks for a window of its own opens in the same view.
    page.open = url => {
      if (url) page.location.assign(url);
      return null;
    };
    page.document.addEventListener(
      'click',
      event => {
        const link = (event.target as Element).closest?.('a[target], area[target]');
        if (link) link.removeAttribute('target');
      },
      true,
    );
    page.navigation?.addEventListener('navigate', event => {
      const { url, sameDocument } = event.destination;
      if (sameDocument || event.formData || !event.cancelable) return;
      event.preventDefault();
      if (event.downloadRequest !== null) props().onDownload?.(url);
      else if (event.navigationType === 'reload') void load(url);
      else if (props().shouldLoad?.(url) ?? true) void load(url);
    });
    if (props().pullToRefresh) {
      const onRefresh = () => {
        props().onRefresh?.();
        reload();
      };
      stopPulls = followPulls(page, { atTop: () => page.scrollY <= 0, onPull() {}, onRefresh });
    }
  }

  function tellPage(url: string, title: string) {
    if (visited.at(-1) !== url) visited.push(url);
    props().onNavigate?.({ url, title, canGoBack: visited.length > 1 });
  }

  function finished(next: HTMLIFrameElement, address: string) {
    const page = next.contentWindow as FrameWindow;
    let url = address;
    let title = '';
    try {
      // A form or an old browser has navigated by itself: the new page gets its channel now.
      if (!page.ReactNativeWebView) {
        openChannel(page);
        runIn(page, props().scriptBefore);
      }
      runIn(page, props().scriptAfter);
      url = page.location.href;
      title = page.document.title;
    } catch {
      // Another origin: the page shows, and that is all.
    }
    tellPage(url, title);
    props().onProgress?.(1);
    props().onLoad?.();
  }

  async function write(html: string, address: string) {
    const next = freshFrame();
    // A frame's very first document reports no navigations, so a second, empty one is loaded to write into; what is
    // written during its load event would raise none of its own.
    await new Promise(resolve => {
      next.onload = () => setTimeout(resolve);
      next.srcdoc = '<!doctype html>';
    });
    if (next !== frame) return;
    const page = next.contentWindow as FrameWindow;
    const [opening, rest] = splitAtHead(html);
    // Opening gives the document the app's address; from there it may take any other one of the same origin.
    page.document.open();
    page.history.replaceState(null, '', address);
    openChannel(page);
    page.document.write(opening);
    runIn(page, props().scriptBefore);
    props().onProgress?.(0.7);
    next.onload = () => finished(next, address);
    page.document.write(rest);
    page.document.close();
  }

  function showOnly(url: string) {
    const next = freshFrame();
    next.onload = () => finished(next, url);
    next.src = url;
  }

  async function load(url: string) {
    loading.abort();
    loading = new AbortController();
    const { signal } = loading;
    props().onProgress?.(0.1);
    if (new URL(url, location.href).origin !== location.origin) return showOnly(url);
    try {
      const reply = await fetch(url, { signal, headers: { accept: 'text/html,*/*;q=0.8' } });
      props().onProgress?.(0.4);
      if (!reply.ok) props().onHttpError?.(reply.status);
      if (reply.headers.get('content-disposition')?.startsWith('attachment')) return props().onDownload?.(url);
      if (!/html/.test(reply.headers.get('content-type') ?? 'text/html')) return showOnly(url);
      const html = await reply.text();
      if (!signal.aborted) await write(html, reply.url);
    } catch {
      // The browser doesn't tell why.
      if (!signal.aborted) props().onError?.('');
    }
  }

  function reload() {
    const url = visited.at(-1);
    if (url) void load(url);
  }

  return {
    load,
    write,
    reload,
    back() {
      if (visited.length < 2) return;
      visited.pop();
      void load(visited.at(-1)!);
    },
    run(script: string) {
      if (frame?.contentWindow) runIn(frame.contentWindow, script);
    },
    close() {
      loading.abort();
      stopPulls();
      frame?.remove();
      frame = null;
    },
  };
}
