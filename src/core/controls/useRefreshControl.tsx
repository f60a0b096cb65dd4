import { useTheme } from '#/core/theme/theme';
import { RefreshControl } from '#/platform/RefreshControl';

export type Refresh = { refreshing?: boolean; onRefresh?: () => void };

/** The control with which the doctor pulls a list down to refresh it. Without `onRefresh` there is none. */
export function useRefreshControl({ refreshing = false, onRefresh }: Refresh) {
  const { primary, card } = useTheme();
  return (
    onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} color={primary} background={card} />
  );
}
