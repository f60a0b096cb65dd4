declare global {
  interface Window {
    /** The app's message channel. Missing if the page is open in a normal browser. */
    ReactNativeWebView?: { postMessage(text: string): void };
  }
}

/** Sends a message from a script inside an embedded page to the app. */
export function tellApp<Message>(message: Message): void {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}
