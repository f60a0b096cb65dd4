/*
 * Turns a sheet with a text field into a promise. `prompt` stores the question together with an
 * `answer` function, which makes `sheet` appear. Each way out of the sheet calls `answer`, which
 * removes the sheet and settles the promise.
 */
import { useState } from 'react';
import { Button } from './Button';
import { Field } from './Field';
import { Sheet } from './Sheet';

type Question = { title: string; placeholder: string; secure: boolean; answer: (text: string | null) => void };

/** Asks for a line of text. `prompt` resolves to the text, or to null if cancelled. The screen must render `sheet`. */
export function useAsk() {
  const [question, setQuestion] = useState<Question | null>(null);

  function prompt(title: string, placeholder = '', secure = false) {
    return new Promise<string | null>(resolve => {
      // Only the first call settles the promise; resolving it again has no effect.
      const answer = (text: string | null) => {
        setQuestion(null);
        resolve(text);
      };
      setQuestion({ title, placeholder, secure, answer });
    });
  }

  // The key gives a question with another title a fresh sheet, so text typed for the previous one
  // doesn't carry over.
  return { prompt, sheet: question && <AskSheet key={question.title} {...question} /> };
}

/**
 * Confirming an empty field answers with an empty string, not null, so the caller can tell it from
 * cancelling.
 */
function AskSheet({ title, placeholder, secure, answer }: Question) {
  const [text, setText] = useState('');
  return (
    <Sheet
      title={title}
      onClose={() => answer(null)}
      actions={
        <>
          <Button grow kind="ghost" label="取消" onPress={() => answer(null)} />
          <Button grow label="确定" onPress={() => answer(text)} />
        </>
      }
    >
      <Field
        autoFocus
        aria-label={title}
        value={text}
        onChangeText={setText}
        placeholder={placeholder}
        secureTextEntry={secure}
        autoCapitalize="none"
        onSubmitEditing={() => answer(text)}
      />
    </Sheet>
  );
}
