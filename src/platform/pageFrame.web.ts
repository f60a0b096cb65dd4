import type { EmbeddedPageProps } from './EmbeddedPage.types';
import { watchPulls } from './pull.web';

type FrameWindow = Window &
  typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void }; navigation?: Navigation };

export type PageFrame = ReturnType<typeof createPageFrame>;

function runScript(page: Window, script: string | undefined) {
  if (!script) return;
  const element = page.document.createElement('script');
  element.textContent = script;
  (page.document.head ?? page.document.documentElement).append(element);
  element.remove();
}

/** Splits an HTML text after its opening `<head>` tag. Adds the tag if the text has none. */
function splitAtHead(html: string): [string, string] {
  const beforeHead = /^\s*(?:<!--[\s\S]*?-->\s*)*(?:<!doctype[^>]*>)?\s*(?:<!--[\s\S]*?-->\s*)*(?:<html[^>]*>)?\s*/i;
  const before = html.match(beforeHead)![0];
  const head = html.slice(before.length).match(/^<head(?:\s[^>]*)?>/i);
  if (head) return [before + head[0], html.slice(before.length + head[0].length)];
  return [`${before}<head>`, html.slice(before.length)];
}

/**
 * Shows web pages in a frame, as the phone's web view does. A page of the app's own origin is loaded as HTML and then
 * written into an empty frame, so that the message channel and `scriptBefore` are ready before the page's own scripts
 * run. A page of another origin gets no message channel and no `scriptBefore`. `props` returns the component's current
 * properties.
 */
export function createPageFrame(host: HTMLElement, scrollable: boolean, props: () => EmbeddedPageProps) {
  const visited: string[] = [];
  let frame: HTMLIFrameElement | null = null;
  let currentLoad = new AbortController();
  let stopWatchingPulls = () => {};

  function replaceFrame(): HTMLIFrameElement {
    const newFrame = document.createElement('iframe');
    newFrame.title = '网页内容';
    newFrame.style.cssText = 'flex:1;width:100%;height:100%;border:0;background:transparent';
    newFrame.allow = 'autoplay; clipboard-read; clipboard-write; fullscreen; camera';
    if (!scrollable) newFrame.scrolling = 'no';
    stopWatchingPulls();
    frame?.remove();
    frame = newFrame;
    host.append(newFrame);
    return newFrame;
  }

  function connectPage(page: FrameWindow) {
    page.ReactNativeWebView = {
      postMessage(text) {
        const sender = page.location.href;
        setTimeout(() => props().onMessage?.(String(text), sender));
      },
    };
    const suffix = props().userAgentSuffix;
    if (suffix) Object.defineProperty(page.navigator, 'userAgent', { value: `${navigator.userAgent} ${suffix}` });
    // A link that would open a new window opens in this frame.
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
      stopWatchingPulls = watchPulls(page, { isAtTop: () => page.scrollY <= 0, onPull() {}, onRefresh });
    }
  }

  function reportPage(url: string, title: string) {
    if (visited.at(-1) !== url) visited.push(url);
    props().onNavigate?.({ url, title, canGoBack: visited.length > 1 });
  }

  function onFrameLoad(loadedFrame: HTMLIFrameElement, address: string) {
    const page = loadedFrame.contentWindow as FrameWindow;
    let url = address;
    let title = '';
    try {
      // If the frame has opened this page by itself, for example after a form was sent, the message channel is missing.
      if (!page.ReactNativeWebView) {
        connectPage(page);
        runScript(page, props().scriptBefore);
      }
      runScript(page, props().scriptAfter);
      url = page.location.href;
      title = page.document.title;
    } catch {
      // The page is of another origin: the browser shows it, but lets the app neither read it nor run scripts in it.
    }
    reportPage(url, title);
    props().onProgress?.(1);
    props().onLoad?.();
  }

  async function write(html: string, address: string) {
    const newFrame = replaceFrame();
    // Loads an empty document first, because the very first document of a frame reports no navigation. The page is
    // written into the frame only after the empty document has loaded. Written earlier, it would get no load event.
    await new Promise(resolve => {
      newFrame.onload = () => setTimeout(resolve);
      newFrame.srcdoc = '<!doctype html>';
    });
    const isReplaced = newFrame !== frame;
    if (isReplaced) return;
    const page = newFrame.contentWindow as FrameWindow;
    const [upToHead, afterHead] = splitAtHead(html);
    // `open` gives the document the app's own address. `replaceState` then sets the page's address.
    page.document.open();
    page.history.replaceState(null, '', address);
    connectPage(page);
    page.document.write(upToHead);
    runScript(page, props().scriptBefore);
    props().onProgress?.(0.7);
    newFrame.onload = () => onFrameLoad(newFrame, address);
    page.document.write(afterHead);
    page.document.close();
  }

  function showUnconnected(url: string) {
    const newFrame = replaceFrame();
    newFrame.onload = () => onFrameLoad(newFrame, url);
    newFrame.src = url;
  }

  async function load(url: string) {
    currentLoad.abort();
    currentLoad = new AbortController();
    const { signal } = currentLoad;
    props().onProgress?.(0.1);
    if (new URL(url, location.href).origin !== location.origin) return showUnconnected(url);
    try {
      const reply = await fetch(url, { signal, headers: { accept: 'text/html,*/*;q=0.8' } });
      props().onProgress?.(0.4);
      if (!reply.ok) props().onHttpError?.(reply.status);
      if (reply.headers.get('content-disposition')?.startsWith('attachment')) return props().onDownload?.(url);
      if (!/html/.test(reply.headers.get('content-type') ?? 'text/html')) return showUnconnected(url);
      const html = await reply.text();
      if (!signal.aborted) await write(html, reply.url);
    } catch {
      // The browser gives no reason, so the message is empty.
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
      if (frame?.contentWindow) runScript(frame.contentWindow, script);
    },
    close() {
      currentLoad.abort();
      stopWatchingPulls();
      frame?.remove();
      frame = null;
    },
  };
}
