/*
 * Draws a text field with an icon button, each of which can send the entry. The parent owns the
 * text: it must store every `onChange` and clear the field after `onSend`, because nothing here
 * resets it.
 */
import type { ReactNode } from 'react';
import { Field, IconButton, Line } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';

type AddEntryFieldProps = {
  text: string;
  onChange: (text: string) => void;
  /** Not called for a blank text. */
  onSend: () => void;
  placeholder: string;
  action: { icon: Glyph; label: string };
  before?: ReactNode;
};

export function AddEntryField({ text, onChange, onSend, placeholder, action, before }: AddEntryFieldProps) {
  const { icon, label } = action;
  // Trims only for this test. `onSend` gets no text, so any outer spaces are still in the parent's
  // copy.
  const isBlank = text.trim() === '';
  return (
    <Line gap={10}>
      {before}
      <Field
        grow
        value={text}
        onChangeText={onChange}
        placeholder={placeholder}
        returnKeyType="done"
        onSubmitEditing={isBlank ? undefined : onSend}
      />
      <IconButton name={icon} label={label} size={26} color="primary" disabled={isBlank} onPress={onSend} />
    </Line>
  );
}
