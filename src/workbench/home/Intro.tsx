/*
 * Draws one card from top to bottom: a heading, optional numbered steps, a text, and then whatever
 * the caller nests inside, such as a button.
 */
import type { ReactNode } from 'react';
import { Card, Column, IconTile, Line, Txt } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';

export type Step = readonly [icon: Glyph, title: string, sub: string];

type IntroProps = { heading: string; steps?: readonly Step[]; text: string; children?: ReactNode };

/** Explains the page for patients, cases or projects as long as the doctor hasn't added any. */
export function Intro({ heading, steps = [], text, children }: IntroProps) {
  // A step's number is its place in the list, so index 0 shows as "1.". The title is also the
  // React key, so titles within one list must differ.
  return (
    <Card gap={12}>
      <Txt kind="strong">{heading}</Txt>
      {steps.map(([icon, title, sub], index) => (
        <Line key={title} gap={12}>
          <IconTile icon={icon} />
          <Column grow gap={0}>
            <Txt weight="600">{`${index + 1}. ${title}`}</Txt>
            <Txt kind="caption">{sub}</Txt>
          </Column>
        </Line>
      ))}
      <Txt kind="detail">{text}</Txt>
      {children}
    </Card>
  );
}
