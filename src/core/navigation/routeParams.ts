import { useRoute } from 'expo-router';

/**
 * The parameters of the screen's own route, as texts:
 *
 *     const { key, title } = useRouteParams<'key' | 'title'>();
 *
 * The router's own hook decodes values that are decoded already, which damages every text with a "%" in it.
 */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params = useRoute().params ?? {};
  const texts = Object.entries(params).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]);
  return Object.fromEntries(texts.filter(([, value]) => typeof value === 'string'));
}
