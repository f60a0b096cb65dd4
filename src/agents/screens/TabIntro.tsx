import { Column, Txt } from '#/core/controls';

/** The heading and the explanation at the top of an agent's tab. */
export function TabIntro({ title, text }: { title: string; text: string }) {
  return (
    <Column gap={2}>
      <Txt kind="heading">{title}</Txt>
      <Txt kind="caption">{text}</Txt>
    </Column>
  );
}
