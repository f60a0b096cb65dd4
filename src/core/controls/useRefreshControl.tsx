import { useTheme } from '#/core/theme/theme';
import { RefreshControl } from '#/platform/RefreshControl';

export type Refresh = { refreshing?: boolean; onRefresh?: () => void };

/** Pull to refresh in the theme's colours; none without `onRefresh`. */
export function useRefreshControl({ refreshing = false, onRefresh }: Refresh) {
  const { primary, card } = useTheme();
  return (
    onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} color={primary} background={card} />
  );
}
