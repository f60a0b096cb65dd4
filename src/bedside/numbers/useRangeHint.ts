import { useState } from 'react';
import { type Bounds, valueWithin } from './decimal';

/**
 * What a number's field tells, once it is left, of a value that raises no alert and enters no score: that must not pass
 * for "all is well".
 */
export function useRangeHint(value: string, [low, high]: Bounds) {
  const [typing, setTyping] = useState(false);
  const ignored = !typing && value !== '' && valueWithin(value, [low, high]) === undefined;
  return {
    tint: ignored ? 'warn' : undefined,
    hint: ignored ? `不在 ${low}–${high}，不计入` : undefined,
    onFocus: () => setTyping(true),
    onBlur: () => setTyping(false),
  } as const;
}
