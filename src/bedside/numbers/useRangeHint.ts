import { useState } from 'react';
import { type Bounds, valueWithin } from './decimal';

/**
 * Returns the props that mark a number field if its value is out of range and the doctor has left the field. The app
 * ignores such a value. Without the mark, the doctor could take a missing alert for good news.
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
