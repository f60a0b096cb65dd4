/*
 * Draws a tab's heading with a smaller line of explanation under it.
 */
import { Column, Txt } from '#/core/controls';

export function TabIntro({ title, text }: { title: string; text: string }) {
  return (
    <Column gap={2}>
      <Txt kind="heading">{title}</Txt>
      <Txt kind="caption">{text}</Txt>
    </Column>
  );
}
