import { useTheme } from '#/core/theme/theme';
import { RefreshControl } from '#/platform/RefreshControl';

export type Refresh = { refreshing?: boolean; onRefresh?: () => void };

/** Returns the control that refreshes a list when the doctor pulls it down. Without `onRefresh` there is none. */
export function useRefreshControl({ refreshing = false, onRefresh }: Refresh) {
  const { primary, card } = useTheme();
  return (
    onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} color={primary} background={card} />
  );
}
