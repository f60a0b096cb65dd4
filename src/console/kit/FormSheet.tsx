import type { ReactNode } from 'react';
import { Button, Field, Sheet } from '#/core/controls';

type FormSheetProps<Name extends string> = {
  title: string;
  boxes: readonly { name: Name; label: string; multiline?: boolean; numeric?: boolean }[];
  texts: Partial<Record<NoInfer<Name>, string>>;
  onType: (change: Partial<Record<NoInfer<Name>, string>>) => void;
  submitLabel?: string;
  busy: boolean;
  onSubmit: () => void;
  onCancel: () => void;
  /** Above the boxes. */
  children?: ReactNode;
};

/** A form over the list, which keeps its place. Only its buttons close it: a stray tap loses nothing. */
export function FormSheet<Name extends string>(props: FormSheetProps<Name>) {
  const { title, boxes, texts, onType, submitLabel = '保存', busy, onSubmit, onCancel, children } = props;
  return (
    <Sheet
      title={title}
      actions={
        <>
          <Button grow kind="ghost" label="取消" onPress={onCancel} />
          <Button grow label={submitLabel} loading={busy} onPress={onSubmit} />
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
