import { useState } from 'react';
import { FavoriteStar, IconButton, ScreenTitle } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { useStore } from '#/core/store/StoreProvider';
import { share } from '#/platform/share';
import { SitePage } from './SitePage';

/** The page that the viewer was opened on; links may have led on from it. */
type Opened = { address: string; title: string };

export function Web() {
  const { path = '/', title: givenTitle } = useRouteParams<'path' | 'title'>();
  const { pushRecent } = useStore();
  const [shownTitle, setShownTitle] = useState('');
  const [opened, setOpened] = useState<Opened>();

  const url = siteUrl(path);
  const labs = path.startsWith('/labs/');
  const title = givenTitle || opened?.title || '';

  function follow(pageTitle: string, pageAddress: string) {
    setShownTitle(pageTitle);
    const address = pageAddress.replace(/[?#].*/, '');
    if (opened && opened.address !== address) return;
    setOpened({ address, title: pageTitle });
    if (labs) pushRecent({ kind: 'labs', key: path, title: givenTitle || pageTitle });
  }

  return (
    <>
      <ScreenTitle
        title={givenTitle || shownTitle || 'Nornwick'}
        right={() => (
          <>
            {labs ? <FavoriteStar item={{ kind: 'labs', key: path, title: title || path }} /> : null}
            <IconButton
              name="share-outline"
              label="分享"
              onPress={() => void share.text(`${title}\n${url}`).catch(() => {})}
            />
            <IconButton name="open-outline" label="在浏览器中打开" onPress={() => void openExternal(url)} />
          </>
        )}
      />
      <SitePage url={url} onTitle={follow} />
    </>
  );
}
