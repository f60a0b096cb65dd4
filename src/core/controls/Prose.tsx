import { typeset } from '#/core/text/typeset';
import { Txt, type TxtProps } from './Txt';

/** Clinical text to read and select: a number stays with its unit, and numbered steps stand one below the other. */
export function Prose({ children, ...look }: Omit<TxtProps, 'children'> & { children: string }) {
  return (
    <Txt selectable {...look}>
      {typeset(children)}
    </Txt>
  );
}
