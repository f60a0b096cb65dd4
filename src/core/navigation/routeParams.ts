import { useRoute } from 'expo-router';

/**
 * Returns the parameters of the screen's route, as texts:
 *
 *     const { key, title } = useRouteParams<'key' | 'title'>();
 *
 * The router's own hook decodes the values twice, which damages texts that contain "%".
 */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params = useRoute().params ?? {};
  const texts = Object.entries(params).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]);
  return Object.fromEntries(texts.filter(([, value]) => typeof value === 'string'));
}
