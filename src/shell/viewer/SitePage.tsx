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

const FAILED = '页面加载失败';
const PATIENCE_MS = 20_000;
/** From this progress on there is something to read, and a picture that hangs is no reason to take it away. */
const READABLE = 0.7;

type SitePageProps = {
  url: string;
  /** Told each title without the app's name, and the address of the page that has it. */
  onTitle?: (title: string, address: string) => void;
};

/** A page of the service's web site, whose links to what the app holds open the app's screens. */
export function SitePage({ url, onTitle }: SitePageProps) {
  const [script] = useState(() => pageScript(url));
  const [links] = useState(createLinkFilter);
  const [progress, setProgress] = useState(0);
  const [error, setError] = useState('');
  const { primary } = useTheme();

  useEffect(() => {
    if (error || progress >= READABLE) return;
    const timer = setTimeout(() => setError(FAILED), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [error, progress]);

  function retry() {
    links.loadStarts();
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
        onRefresh={links.loadStarts}
        onProgress={setProgress}
        onLoad={links.loadEnds}
        onError={message => {
          links.loadEnds();
          setError(message || FAILED);
        }}
        shouldLoad={address => links.onShouldStart({ url: address })}
        onMessage={receivePageMessage}
        onNavigate={page => {
          // Android loads a form's target unasked, and any address that the app is slow to answer for.
          if (!isViewable(page.url)) return setError(FAILED);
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
