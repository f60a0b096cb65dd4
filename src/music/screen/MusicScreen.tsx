/*
 * Shows the music screen and ties one player to the embedded page that makes the sound. Commands
 * go from the player to the page through a ref, and the page's messages come back through
 * `onBridge`. The cards below receive the player's state and call its methods, and each change of
 * state renders the screen again.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import { Empty, Loading, Page, Screen } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { SITE } from '#/core/site/addresses';
import { maybeNumber } from '#/core/state/json';
import { radius } from '#/core/theme/theme';
import { commandScript, musicBridgeDocument, PICK_BUTTON_HEIGHT } from '#/music/bridgeDocument';
import { createPlayer } from '#/music/player/player';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import type { EmbeddedPageHandle } from '#/platform/EmbeddedPage.types';
import { PlayerCard } from './PlayerCard';
import { TrackList } from './TrackList';
import { UploadCard } from './UploadCard';

/** Must stay the same object. A new object would reload the embedded web page, and stop the music and the upload. */
const SOURCE = { html: musicBridgeDocument(SITE), baseUrl: `${SITE}/` };

export function MusicScreen() {
  return (
    <Screen title="Tunewell Play">
      <Tunewell />
    </Screen>
  );
}

function Tunewell() {
  const { doctor, checked } = useAuth();
  const { track } = useRouteParams<'track'>();
  const page = useRef<EmbeddedPageHandle>(null);
  // The initializer runs once, so the player outlives renders and a later change of the `track`
  // parameter doesn't reach it. The ref is read for each command, because the page is mounted
  // after the player is created. Without a mounted page the command is dropped.
  const [player] = useState(() =>
    createPlayer(command => page.current?.run(commandScript(command)), maybeNumber(track)),
  );
  const state = useSyncExternalStore(player.state.subscribe, player.state.get);
  const [isListOpen, setListOpen] = useState(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another doctor has another library
  useEffect(() => {
    // Waits until the sign-in check is done, then loads again whenever `doctor` changes. `open`
    // ignores the reply of an older load.
    if (checked) void player.open();
  }, [player, checked, doctor]);

  // The early returns must stay below the hooks, because React needs the same hooks in each
  // render.
  if (!state.loaded) return <Loading label="曲库加载中" />;
  if (state.needsLogin && !doctor) {
    return (
      <Empty
        icon="musical-notes-outline"
        title="登录后才能听"
        sub="Tunewell 使用网站医生账号。登录后会回到这里。"
        action="登录"
        onAction={() => router.push('/login')}
      />
    );
  }
  const { tracks, queue, canUpload, loadError } = state;
  // An empty library without an error still shows its list. If tracks are present, a load error
  // doesn't hide them.
  const hasFailedToLoad = tracks.length === 0 && loadError !== '';
  return (
    <Page>
      <PlayerCard state={state} control={player.control} onList={() => setListOpen(!isListOpen)} />
      {isListOpen && !hasFailedToLoad ? (
        <TrackList tracks={tracks} queue={queue} canDelete={canUpload} player={player} />
      ) : null}
      {canUpload ? <UploadCard state={state} player={player} /> : null}
      <View style={canUpload ? styles.pickButton : styles.unseen} aria-hidden={!canUpload}>
        <EmbeddedPage ref={page} source={SOURCE} scrollable={false} onMessage={player.onBridge} />
      </View>
    </Page>
  );
}

/**
 * The page also plays the music, so for doctors who can't upload it stays mounted as a transparent
 * strip of height 1.
 */
const styles = StyleSheet.create({
  pickButton: { height: PICK_BUTTON_HEIGHT, borderRadius: radius.pill, overflow: 'hidden' },
  unseen: { height: 1, opacity: 0, overflow: 'hidden' },
});
