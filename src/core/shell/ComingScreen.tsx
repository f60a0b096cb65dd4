import { StyleSheet, View } from 'react-native';
import { Empty, Screen } from '#/core/controls';

const Coming = ({ title }: { title: string }) => (
  <View style={styles.screen}>
    <Empty icon="construct-outline" title={title} sub="这一页还在准备中，完成后会出现在这里。" />
  </View>
);

/** What a route shows until its screen exists. */
export const coming = (title: string) => () => (
  <Screen title={title}>
    <Coming title={title} />
  </Screen>
);

/** The same for a tab, which has no header. */
export const comingTab = (title: string) => () => <Coming title={title} />;

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center' } });
