import type { ComponentProps } from 'react';
import { TextInput } from 'react-native';
import { useKeyboardField } from './KeyboardAvoider';

/** A bare text input that is scrolled into view while it is edited. */
export function KeyboardField({ onFocus, onContentSizeChange, ...input }: ComponentProps<typeof TextInput>) {
  const reveal = useKeyboardField();
  return (
    <TextInput
      {...input}
      onFocus={event => {
        reveal();
        onFocus?.(event);
      }}
      onContentSizeChange={event => {
        reveal();
        onContentSizeChange?.(event);
      }}
    />
  );
}
