import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { EmbeddedPageComponent } from './EmbeddedPage.types';
import { limitToOwnOrigin } from './ownPage';
import { restartHold } from './restartHold';

/** Where the site names no time, the web view would show for days what it once kept: staff correct doses in pages. */
const ASKED_ANEW = { 'Cache-Control': 'max-age=0' };

export const EmbeddedPage: EmbeddedPageComponent = given => {
  const props = limitToOwnOrigin(given);
  const { ref, source, hidden, style, pullToRefresh = false, scrollable = true } = props;
  const page = useRef<WebView<unknown>>(null);
  const [atTop, setAtTop] = useState(true);

  // A page can open a picker or the camera without the app hearing of it.
  useEffect(() => restartHold.take(), []);

  useImperativeHandle(ref, () => ({
    run: script => page.current?.injectJavaScript(`${script}\ntrue;`),
    reload: () => page.current?.reload(),
    back: () => page.current?.goBack(),
  }));

  const refresh = () => {
    props.onRefresh?.();
    page.current?.reload();
  };

  const watchTop: ScrollViewProps['onScroll'] = ({ nativeEvent }) => setAtTop(nativeEvent.contentOffset.y <= 0);

  const view = (
    <WebView
      ref={page}
      source={'url' in source ? { uri: source.url, headers: ASKED_ANEW } : source}
      // The view is flexible by itself and would shrink to the room it takes.
      style={hidden ? { ...hidden, flex: 0 } : styles.page}
      injectedJavaScriptBeforeContentLoaded={props.scriptBefore}
      injectedJavaScript={props.scriptAfter}
      applicationNameForUserAgent={props.userAgentSuffix}
      originWhitelist={['*']}
      thirdPartyCookiesEnabled
      domStorageEnabled
      mediaPlaybackRequiresUserAction={false}
      setSupportMultipleWindows={false}
      scrollEnabled={scrollable}
      overScrollMode={scrollable ? 'always' : 'never'}
      renderError={() => <View style={StyleSheet.absoluteFill} />}
      onMessage={({ nativeEvent }) => props.onMessage?.(nativeEvent.data, nativeEvent.url)}
      onLoadProgress={({ nativeEvent }) => props.onProgress?.(nativeEvent.progress)}
      onLoad={() => props.onLoad?.()}
      onError={({ nativeEvent }) => props.onError?.(nativeEvent.description)}
      // The system has ended the page's process; without an answer it would end the app's too.
      onRenderProcessGone={() => props.onError?.('')}
      onHttpError={({ nativeEvent }) => props.onHttpError?.(nativeEvent.statusCode)}
      onNavigationStateChange={({ url, title, canGoBack }) => props.onNavigate?.({ url, title, canGoBack })}
      onShouldStartLoadWithRequest={({ url }) => props.shouldLoad?.(url) ?? true}
      onFileDownload={({ nativeEvent }) => props.onDownload?.(nativeEvent.downloadUrl)}
      downloadingMessage="正在下载，完成后系统会通知"
      lackPermissionToDownloadMessage="没有存储权限，无法下载"
      onScroll={pullToRefresh ? watchTop : undefined}
    />
  );

  if (hidden) return <View style={[styles.unseen, style]}>{view}</View>;
  if (!pullToRefresh) return <View style={[styles.page, style]}>{view}</View>;
  // Android's web view has no pull to refresh, so a scroll view that never scrolls lends it its own.
  return (
    <ScrollView
      style={[styles.page, style]}
      contentContainerStyle={styles.page}
      refreshControl={<RefreshControl enabled={atTop} refreshing={false} onRefresh={refresh} />}
    >
      {view}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  unseen: { position: 'absolute', width: 2, height: 2, opacity: 0.01, overflow: 'hidden', pointerEvents: 'none' },
});
