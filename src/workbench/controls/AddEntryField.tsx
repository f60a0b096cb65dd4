import type { ReactNode } from 'react';
import { Field, IconButton, Line } from '#/core/controls/index';
import type { Glyph } from '#/core/theme/glyph';

type ComposerProps = {
  text: string;
  onChange: (text: string) => void;
  /** Not called for a blank text. */
  onSend: () => void;
  placeholder: string;
  action: { icon: Glyph; label: string };
  before?: ReactNode;
};

/** One line to type, and the button that adds it to a list. */
export function AddEntryField({ text, onChange, onSend, placeholder, action, before }: ComposerProps) {
  const blank = text.trim() === '';
  return (
    <Line gap={10}>
      {before}
      <Field
        grow
        value={text}
        onChangeText={onChange}
        placeholder={placeholder}
        returnKeyType="done"
        onSubmitEditing={blank ? undefined : onSend}
      />
      <IconButton name={action.icon} label={action.label} size={26} color="primary" disabled={blank} onPress={onSend} />
    </Line>
  );
}
