import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

const ANONYMOUS_GREY = '#B0A89F';

type AvatarProps = { name?: string | null; uri?: string | null; anon?: boolean; size?: number };

export function Avatar({ name, uri, anon, size = 40 }: AvatarProps) {
  const { primary } = useTheme();
  const [failedUri, setFailedUri] = useState<string>();
  const disc = { width: size, height: size, borderRadius: size / 2 };

  if (uri && !anon && uri !== failedUri) {
    return <Image source={uri} style={disc} contentFit="cover" onError={() => setFailedUri(uri)} />;
  }
  const [initial = '医'] = name?.trim() ?? '';
  return (
    <View style={[styles.disc, disc, { backgroundColor: anon ? ANONYMOUS_GREY : primary }]}>
      <Txt size={size * 0.42} weight="700" color={anon ? '#FFFFFF' : 'onPrimary'}>
        {anon ? '匿' : initial}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } });
