/*
 * Draws the one word that the first-screen benchmark waits for.
 */
import { Text, View } from 'react-native';

export default function Empty() {
  return (
    <View>
      <Text>Empty</Text>
    </View>
  );
}
