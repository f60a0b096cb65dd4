import { type Ref, useSyncExternalStore } from 'react';
import type { TextInputInstance } from 'react-native';
import type { LiveValue } from '#/core/state/liveValue';
import { QuestionBox } from './QuestionBox';

type ComposerProps = {
  ref: Ref<TextInputInstance>;
  /** The question that is being typed. Only this component listens to it, so that a keystroke redraws nothing else. */
  draft: LiveValue<string>;
  placeholder: string;
  onSend: (text: string) => void;
  onStop?: () => void;
  onFocusChange: (focused: boolean) => void;
};

export function Composer({ draft, onSend, onFocusChange, ...box }: ComposerProps) {
  const text = useSyncExternalStore(draft.subscribe, draft.get);
  return (
    <QuestionBox
      {...box}
      value={text}
      onChangeText={draft.set}
      onSend={() => onSend(text)}
      onFocus={() => onFocusChange(true)}
      onBlur={() => onFocusChange(false)}
    />
  );
}
