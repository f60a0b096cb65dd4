import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { EmbeddedPageComponent } from './EmbeddedPage.types';
import { limitHiddenPageToOwnOrigin } from './ownPage';
import { restartHold } from './restartHold';

/** Asks the site for changes before a cached page is shown, because staff may have corrected a dose. */
const ASK_FOR_CHANGES = { 'Cache-Control': 'max-age=0' };

export const EmbeddedPage: EmbeddedPageComponent = requestedProps => {
  const props = limitHiddenPageToOwnOrigin(requestedProps);
  const { ref, source, hidden, style, pullToRefresh = false, scrollable = true } = props;
  const page = useRef<WebView<unknown>>(null);
  const [isAtTop, setIsAtTop] = useState(true);

  // Keeps the app from restarting for an update while the page is open. The page may have opened the camera or a file
  // picker, and this looks as if the doctor had left the app.
  useEffect(() => restartHold.begin(), []);

  useImperativeHandle(ref, () => ({
    run: script => page.current?.injectJavaScript(`${script}\ntrue;`),
    reload: () => page.current?.reload(),
    back: () => page.current?.goBack(),
  }));

  const refresh = () => {
    props.onRefresh?.();
    page.current?.reload();
  };

  const updateIsAtTop: ScrollViewProps['onScroll'] = ({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y <= 0);

  const view = (
    <WebView
      ref={page}
      source={'url' in source ? { uri: source.url, headers: ASK_FOR_CHANGES } : source}
      // A web view has `flex: 1` by default, which would shrink the hidden page to the 2 pixels of the view around it.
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
      // Called when the system has ended the page's process. Without this handler, the system would end the app, too.
      onRenderProcessGone={() => props.onError?.('')}
      onHttpError={({ nativeEvent }) => props.onHttpError?.(nativeEvent.statusCode)}
      onNavigationStateChange={({ url, title, canGoBack }) => props.onNavigate?.({ url, title, canGoBack })}
      onShouldStartLoadWithRequest={({ url }) => props.shouldLoad?.(url) ?? true}
      onFileDownload={({ nativeEvent }) => props.onDownload?.(nativeEvent.downloadUrl)}
      downloadingMessage="正在下载，完成后系统会通知"
      lackPermissionToDownloadMessage="没有存储权限，无法下载。请在系统设置里允许后重试"
      onScroll={pullToRefresh ? updateIsAtTop : undefined}
    />
  );

  if (hidden) return <View style={[styles.unseen, style]}>{view}</View>;
  if (!pullToRefresh) return <View style={[styles.page, style]}>{view}</View>;
  // Android's web view has no pull to refresh, so this scroll view adds it. Only the page inside scrolls.
  return (
    <ScrollView
      style={[styles.page, style]}
      contentContainerStyle={styles.page}
      refreshControl={<RefreshControl enabled={isAtTop} refreshing={false} onRefresh={refresh} />}
    >
      {view}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  unseen: { position: 'absolute', width: 2, height: 2, opacity: 0.01, overflow: 'hidden', pointerEvents: 'none' },
});
