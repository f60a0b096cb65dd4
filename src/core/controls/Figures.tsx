/*
 * Shows a few values side by side in one card, each in large bold type over its caption. The
 * columns grow and shrink to share the row.
 */
import type { Color } from '#/core/theme/colors';
import { Card } from './Card';
import { Actions, Column } from './layout';
import { Txt } from './Txt';

/**
 * A missing `value` leaves the space above the label without text. `color` accepts `false` so that
 * a caller can write `isHigh && 'danger'`; `false` then becomes `undefined`.
 */
export type Figure = { label: string; value?: number | string; color?: Color | false };

/** A card with a few numbers side by side, each above its label. */
export function Figures({ figures }: { figures: readonly Figure[] }) {
  return (
    <Card style={{ paddingHorizontal: 4, paddingVertical: 10 }}>
      <Actions style={{ alignItems: 'flex-start' }}>
        {figures.map(({ label, value, color }, index) => (
          <Column key={index} gap={0} style={{ flexGrow: 1, flexShrink: 1 }}>
            <Txt size={22} weight="800" color={color || undefined} center>
              {value}
            </Txt>
            <Txt kind="caption" center>
              {label}
            </Txt>
          </Column>
        ))}
      </Actions>
    </Card>
  );
}
