import { type ReactNode, useEffect, useRef } from 'react';
import { Button, Field, Sheet } from '#/core/controls';

type FormSheetProps<Name extends string> = {
  title: string;
  boxes: readonly { name: Name; label: string; multiline?: boolean; numeric?: boolean }[];
  texts: Partial<Record<NoInfer<Name>, string>>;
  onType: (change: Partial<Record<NoInfer<Name>, string>>) => void;
  submitLabel?: string;
  busy: boolean;
  /** True when the texts have been sent, which closes the sheet. */
  onSubmit: () => Promise<boolean>;
  onClose: () => void;
  /** Above the boxes. */
  children?: ReactNode;
};

/** A form over the list, which keeps its place. Only its buttons close it: a stray tap loses nothing. */
export function FormSheet<Name extends string>(props: FormSheetProps<Name>) {
  const { title, boxes, texts, onType, submitLabel = '保存', busy, onSubmit, onClose, children } = props;
  /** None once the sheet has closed: another may be open by the time the answer comes. */
  const shown = useRef<typeof texts>(null);
  useEffect(() => {
    shown.current = texts;
    return () => {
      shown.current = null;
    };
  }, [texts]);

  async function submit() {
    // What was typed meanwhile has not been sent.
    if ((await onSubmit()) && shown.current === texts) onClose();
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
      {boxes.map(({ name, ...box }) => (
        <Field
          key={name}
          {...box}
          value={texts[name]}
          onChangeText={text => onType({ [name]: text } as Record<Name, string>)}
        />
      ))}
    </Sheet>
  );
}
