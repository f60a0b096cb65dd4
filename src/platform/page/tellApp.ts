declare global {
  interface Window {
    /** The app's message channel; absent in a plain browser. */
    ReactNativeWebView?: { postMessage(text: string): void };
  }
}

/** For a script inside an embedded page. */
export function tellApp<Message>(message: Message): void {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}
