/*
 * Draws a small ghost button that shows as loading while the caller keeps `busy` true.
 */
import { Button } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';

type ActionPillProps = { icon: Glyph; label: string; busy?: boolean; onPress: () => void };

export function ActionPill({ icon, label, busy, onPress }: ActionPillProps) {
  return <Button small kind="ghost" icon={icon} label={label} loading={busy} onPress={onPress} />;
}
