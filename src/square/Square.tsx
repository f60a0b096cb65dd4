import { useIsFocused } from 'expo-router';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty, Screen, TabStrip } from '#/core/controls';
import { getHomeMode, setHomeMode, subscribeHomeMode } from '#/core/navigation/homeMode';
import { backButton } from '#/platform/backButton';
import { LANES, type Lane, OrbiscaFeed } from '#/square/feed/OrbiscaFeed';
import { Community } from '#/square/posts/Community';
import { SquareHeader } from './SquareHeader';

export function Square() {
  const mode = useSyncExternalStore(subscribeHomeMode, getHomeMode);
  const inFront = useIsFocused();
  const [lane, setLane] = useState<Lane>('cn');
  // A section loads nothing before it is first shown.
  const [visited, setVisited] = useState([mode]);
  if (!visited.includes(mode)) setVisited([...visited, mode]);

  useEffect(() => {
    if (inFront && mode !== 'kb') return backButton.take(() => setHomeMode('kb'));
  }, [inFront, mode]);

  return (
    <Screen>
      <SquareHeader mode={mode} />
      <View style={styles.body}>
        {visited.includes('kb') ? (
          <View aria-hidden={mode !== 'kb'} style={[StyleSheet.absoluteFill, mode !== 'kb' && styles.hidden]}>
            <Knowledge />
          </View>
        ) : null}
        {visited.includes('square') ? <Community shown={mode === 'square'} /> : null}
        {mode === 'orbisca' ? (
          <>
            <TabStrip options={LANES} value={lane} onChange={setLane} />
            <OrbiscaFeed lane={lane} />
          </>
        ) : null}
      </View>
    </Screen>
  );
}

function Knowledge() {
  return <Empty icon="construct-outline" title="知识库" sub="这一页还在准备中，完成后会出现在这里。" />;
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  // Keeps its size: a list that is taken out of the layout forgets where it was read.
  hidden: { opacity: 0, pointerEvents: 'none', visibility: 'hidden' },
});
