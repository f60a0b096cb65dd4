import { type ReactNode, useEffect, useRef } from 'react';
import { Button, Field, Sheet } from '#/core/controls';

type FormSheetProps<Name extends string> = {
  title: string;
  fields: readonly { name: Name; label: string; multiline?: boolean; numeric?: boolean }[];
  texts: Partial<Record<NoInfer<Name>, string>>;
  onType: (change: Partial<Record<NoInfer<Name>, string>>) => void;
  submitLabel?: string;
  busy: boolean;
  /** Sends the texts. Returns true if this succeeded: then the sheet closes. */
  onSubmit: () => Promise<boolean>;
  onClose: () => void;
  /** Shown above the text fields. */
  children?: ReactNode;
};

/** A form in a sheet over the list. Only its buttons close it, so that a stray tap loses no text. */
export function FormSheet<Name extends string>(props: FormSheetProps<Name>) {
  const { title, fields, texts, onType, submitLabel = '保存', busy, onSubmit, onClose, children } = props;
  /** Null after the sheet has closed. Then `onClose` must not be called, because another sheet may be open. */
  const currentTexts = useRef<typeof texts>(null);
  useEffect(() => {
    currentTexts.current = texts;
    return () => {
      currentTexts.current = null;
    };
  }, [texts]);

  async function submit() {
    // If the user has typed more while the texts were being sent, the sheet stays open.
    if ((await onSubmit()) && currentTexts.current === texts) onClose();
  }

  return (
    <Sheet
      title={title}
      actions={
        <>
          <Button grow kind="ghost" label="取消" onPress={onClose} />
          <Button grow label={submitLabel} loading={busy} onPress={submit} />
        </>
      }
    >
      {children}
      {fields.map(({ name, ...field }) => (
        <Field
          key={name}
          {...field}
          value={texts[name]}
          onChangeText={text => onType({ [name]: text } as Record<Name, string>)}
        />
      ))}
    </Sheet>
  );
}
