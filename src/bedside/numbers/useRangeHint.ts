import { useState } from 'react';
import { type Bounds, valueWithin } from './decimal';

/**
 * Returns the props for a number field. Once the doctor has left the field, they tell if the value is out of range. The
 * app ignores such a value. Without the hint, the missing alert would look like "all is well".
 */
export function useRangeHint(value: string, [low, high]: Bounds) {
  const [isTyping, setIsTyping] = useState(false);
  const isIgnored = !isTyping && value !== '' && valueWithin(value, [low, high]) === undefined;
  return {
    tint: isIgnored ? 'warn' : undefined,
    hint: isIgnored ? `超出 ${low}–${high} 范围，不会计入` : undefined,
    onFocus: () => setIsTyping(true),
    onBlur: () => setIsTyping(false),
  } as const;
}
