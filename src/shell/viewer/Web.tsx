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

/** The page that the viewer was opened on; links may have led on from it. */
type Opened = { address: string; title: string };

export function Web() {
  const { path = '/', title } = useRouteParams<'path' | 'title'>();
  return isViewable(path) ? <Viewer path={path} givenTitle={title} /> : <Elsewhere address={path} />;
}

/** Any message can carry a link to this screen, and the app's frame must not vouch for another site. */
function Elsewhere({ address }: { address: string }) {
  const { data: opened } = useLoad(address, () => openExternal(address));
  useEffect(() => {
    if (opened) goBackOrHome();
  }, [opened]);
  return <Screen title="Nornwick">{opened === false ? <ErrorState message="这个地址无法打开" /> : <Loading />}</Screen>;
}

function Viewer({ path, givenTitle }: { path: string; givenTitle: string | undefined }) {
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
    <Screen
      title={givenTitle || shownTitle || 'Nornwick'}
      right={
        <>
          {labs ? <FavoriteStar item={{ kind: 'labs', key: path, title: title || path }} /> : null}
          <IconButton
            name="share-outline"
            label="分享"
            onPress={() => void share.text(`${title}\n${url}`).catch(() => {})}
          />
          <IconButton name="open-outline" label="在浏览器中打开" onPress={() => void openExternal(url)} />
        </>
      }
    >
      <SitePage url={url} onTitle={follow} />
    </Screen>
  );
}
