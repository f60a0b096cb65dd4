import { useIsFocused } from 'expo-router';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen, TabStrip } from '#/core/controls';
import { getHomeMode, setHomeMode, subscribeHomeMode } from '#/core/navigation/homeMode';
import { backButton } from '#/platform/backButton';
import { LANES, type Lane, OrbiscaFeed } from '#/square/feed/OrbiscaFeed';
import { KB_CHIPS } from '#/square/hub/hubCatalogue';
import { KnowledgeHub } from '#/square/hub/KnowledgeHub';
import { Community } from '#/square/posts/Community';
import { SquareHeader } from './SquareHeader';

export function Square() {
  const mode = useSyncExternalStore(subscribeHomeMode, getHomeMode);
  const inFront = useIsFocused();
  const [lane, setLane] = useState<Lane>('cn');
  // Remembers the visited sections, because a section loads nothing before it is first shown.
  const [visited, setVisited] = useState([mode]);
  if (!visited.includes(mode)) setVisited([...visited, mode]);

  useEffect(() => {
    if (inFront && mode !== 'kb') return backButton.onPress(() => setHomeMode('kb'));
  }, [inFront, mode]);

  return (
    <Screen>
      <SquareHeader mode={mode} />
      <View style={styles.body}>
        {visited.includes('kb') ? (
          // `collapsable={false}` keeps Android from detaching the hidden list at each change of the section.
          <View
            collapsable={false}
            aria-hidden={mode !== 'kb'}
            style={[StyleSheet.absoluteFill, mode !== 'kb' && styles.hidden]}
          >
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
  const [cat, setCat] = useState('');
  return (
    <>
      <TabStrip options={KB_CHIPS} value={cat} onChange={setCat} />
      <KnowledgeHub cat={cat} onCat={setCat} />
    </>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  // The hidden list keeps its size, because a list without a size forgets its scroll position.
  hidden: { opacity: 0, pointerEvents: 'none', visibility: 'hidden' },
});
