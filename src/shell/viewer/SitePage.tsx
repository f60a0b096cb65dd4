import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorState } from '#/core/controls';
import { openExternal } from '#/core/site/openExternal';
import { useTheme } from '#/core/theme/theme';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import { createLinkFilter } from './linkFilter';
import { receivePageMessage } from './pageMessages';
import { pageScript } from './pageScript';
import { pageTitle } from './pageTitle';
import { isViewable } from './siteAddresses';

const FAILURE_TEXT = '页面加载失败';
const TIMEOUT_MS = 20_000;
/** From this progress on the doctor can read the page, so a slow picture no longer counts as a failure. */
const READABLE_PROGRESS = 0.7;

type SitePageProps = {
  url: string;
  /** Called for each page that has a title. `title` doesn't contain the app's name. */
  onTitle?: (title: string, address: string) => void;
};

/** Shows a page of the service's site. A link opens a screen of the app if the app has one for the linked page. */
export function SitePage({ url, onTitle }: SitePageProps) {
  const [script] = useState(() => pageScript(url));
  const [links] = useState(createLinkFilter);
  const [progress, setProgress] = useState(0);
  const [error, setError] = useState('');
  const { primary } = useTheme();

  useEffect(() => {
    if (error || progress >= READABLE_PROGRESS) return;
    const timer = setTimeout(() => setError(FAILURE_TEXT), TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [error, progress]);

  function retry() {
    links.expectOwnLoad();
    setProgress(0);
    setError('');
  }

  if (error) {
    return (
      <View style={styles.error}>
        <ErrorState message={error} onRetry={retry} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <EmbeddedPage
        source={{ url }}
        scriptBefore={script}
        scriptAfter={script}
        userAgentSuffix="NornwickApp/1.0"
        pullToRefresh
        onRefresh={links.expectOwnLoad}
        onProgress={setProgress}
        onLoad={links.expectLinks}
        onError={message => {
          links.expectLinks();
          setError(message || FAILURE_TEXT);
        }}
        shouldLoad={address => links.onShouldStart({ url: address })}
        onMessage={receivePageMessage}
        onNavigate={page => {
          // Checks the address again, because Android may load a page without asking `shouldLoad`.
          if (!isViewable(page.url)) return setError(FAILURE_TEXT);
          const title = pageTitle(page.title, page.url);
          if (title) onTitle?.(title, page.url);
        }}
        onDownload={address => {
          setProgress(1);
          void openExternal(address);
        }}
      />
      {progress < 1 ? (
        <View style={[styles.bar, { backgroundColor: primary, width: `${Math.max(8, progress * 100)}%` }]} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  error: { flex: 1, justifyContent: 'center' },
  bar: { position: 'absolute', top: 0, left: 0, height: 2 },
});
