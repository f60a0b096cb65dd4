import { typeset } from '#/core/text/typeset';
import { Txt, type TxtProps } from './Txt';

/** Clinical text that can be selected. Keeps a number and its unit on one line, and begins a line for each step. */
export function Prose({ children, ...look }: Omit<TxtProps, 'children'> & { children: string }) {
  return (
    <Txt selectable {...look}>
      {typeset(children)}
    </Txt>
  );
}
