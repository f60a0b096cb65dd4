/*
 * Shows a page of the site inside the app, or hands the address to the browser if it belongs to
 * another site. In the viewer, the titles that pages report flow up to the heading, while sharing,
 * the favourite and the recent list stay with the page that the route named.
 */
import { useEffect, useState } from 'react';
import { ErrorState, FavoriteStar, IconButton, Loading, Screen } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { useLoad } from '#/core/state/useLoad';
import { useStore } from '#/core/store/StoreProvider';
import { share } from '#/platform/share';
import { SitePage } from './SitePage';
import { isViewable } from './siteAddresses';

/** The first page in this viewer. The doctor may have followed links since then. */
type FirstPage = { address: string; title: string };

export function Web() {
  const { path = '/', title } = useRouteParams<'path' | 'title'>();
  // A target without `http:` or `https:` in front counts as a path of the site, so `/labs/a` gets
  // the viewer.
  return isViewable(path) ? <Viewer path={path} givenTitle={title} /> : <OtherSite address={path} />;
}

/** Opens the address in the browser, because a page of another site must not look like a part of the app. */
function OtherSite({ address }: { address: string }) {
  const { data: hasOpened } = useLoad(address, () => openExternal(address));
  useEffect(() => {
    if (hasOpened) goBackOrHome();
  }, [hasOpened]);
  // `hasOpened` is undefined until the attempt ends, so only an exact `false` may show the error.
  return (
    <Screen title="Nornwick">
      {hasOpened === false ? <ErrorState message="这个链接打不开，请返回上一页" /> : <Loading />}
    </Screen>
  );
}

function Viewer({ path, givenTitle }: { path: string; givenTitle: string | undefined }) {
  const { pushRecent } = useStore();
  const [shownTitle, setShownTitle] = useState('');
  const [firstPage, setFirstPage] = useState<FirstPage>();

  const url = siteUrl(path);
  const isResearchTool = path.startsWith('/labs/');
  const title = givenTitle || firstPage?.title || '';

  // The heading takes every reported title, but the first address stays fixed, and pages with
  // another address stop at the check. Query and fragment don't count: `/labs/a?n=5#top` and
  // `/labs/a` are the same page, so a later title can still replace the first.
  function handleTitle(pageTitle: string, pageAddress: string) {
    setShownTitle(pageTitle);
    const address = pageAddress.replace(/[?#].*/, '');
    if (firstPage && firstPage.address !== address) return;
    setFirstPage({ address, title: pageTitle });
    if (isResearchTool) pushRecent({ kind: 'labs', key: path, title: givenTitle || pageTitle });
  }

  return (
    <Screen
      title={givenTitle || shownTitle || 'Nornwick'}
      right={
        <>
          {isResearchTool ? <FavoriteStar item={{ kind: 'labs', key: path, title: title || path }} /> : null}
          <IconButton
            name="share-outline"
            label="分享"
            onPress={() => void share.text(`${title}\n${url}`).catch(() => {})}
          />
          <IconButton name="open-outline" label="在浏览器中打开" onPress={() => void openExternal(url)} />
        </>
      }
    >
      <SitePage url={url} onTitle={handleTitle} />
    </Screen>
  );
}
