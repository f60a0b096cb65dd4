/*
 * Shows a web page in the browser through a frame that an effect creates inside a host `div`. The
 * frame is replaced when the source or `scrollable` changes, while other properties are read when
 * the frame asks for them. The handle given to the parent acts on the current frame.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EmbeddedPageComponent } from './EmbeddedPage.types';
import { limitHiddenPageToOwnOrigin } from './ownPage';
import { createPageFrame, type PageFrame } from './pageFrame.web';

export const EmbeddedPage: EmbeddedPageComponent = requestedProps => {
  const props = limitHiddenPageToOwnOrigin(requestedProps);
  const { ref, source, scrollable = true, hidden, style } = props;
  const host = useRef<HTMLDivElement>(null);
  const frame = useRef<PageFrame>(null);
  // Split into plain strings, so that a new but equal `source` object doesn't rebuild the frame
  // and lose the page's state.
  const url = 'url' in source ? source.url : null;
  const html = 'html' in source ? source.html : null;
  const baseUrl = 'html' in source ? source.baseUrl : null;

  /** The frame lives longer than one render, so it reads the current properties through this function. */
  const currentProps = useEffectEvent(() => props);
  // A page made from HTML is written again from the current source.
  const reload = useEffectEvent(() => {
    if (html !== null) void frame.current?.write(html, baseUrl!);
    else frame.current?.reload();
  });

  useEffect(() => {
    const created = createPageFrame(host.current!, scrollable, () => currentProps());
    frame.current = created;
    if (url !== null) void created.load(url);
    else void created.write(html!, baseUrl!);
    // Closes the old frame before the next one is created, and also on unmount.
    return created.close;
  }, [url, html, baseUrl, scrollable]);

  useImperativeHandle(ref, () => ({
    run: script => frame.current?.run(script),
    reload,
    back: () => frame.current?.back(),
  }));

  return (
    <View style={[hidden ? styles.unseen : styles.shown, style]} aria-hidden={hidden ? true : undefined}>
      <div ref={host} style={{ display: 'flex', ...(hidden ? { ...hidden, flexShrink: 0 } : { flex: 1 }) }} />
    </View>
  );
};

const styles = StyleSheet.create({
  shown: { flex: 1 },
  unseen: { position: 'absolute', width: 2, height: 2, opacity: 0.01, overflow: 'hidden', pointerEvents: 'none' },
});
