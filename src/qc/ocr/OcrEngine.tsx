import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { SITE } from '#/core/site/addresses';
import PADDLE_OCR_SOURCE from '#/generated/recognizer';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import type { EmbeddedPageHandle } from '#/platform/EmbeddedPage.types';
import { createPageCalls } from './pageCalls';
import { createRecognizer, type Recognizer } from './recognizer';

/** The hidden page gets the site's address, so that it can load the models from there and store them. */
const SOURCE = {
  html: `<!doctype html><html><head><meta charset="utf-8"></head><body><script>${PADDLE_OCR_SOURCE}</script></body></html>`,
  baseUrl: `${SITE}/`,
};

/** The hidden page that reads photographs. */
export function OcrEngine({ ref }: { ref: Ref<Recognizer> }) {
  const page = useRef<EmbeddedPageHandle>(null);
  // Each attempt gets a new view, because a view whose process has ended can't load again.
  const [attempt, setAttempt] = useState(0);
  const [calls] = useState(() =>
    createPageCalls({ run: script => page.current?.run(script), reload: () => setAttempt(count => count + 1) }),
  );
  useImperativeHandle(ref, () => createRecognizer(calls), [calls]);

  return (
    <EmbeddedPage
      key={attempt}
      ref={page}
      hidden={{ width: 1, height: 1 }}
      source={SOURCE}
      onMessage={calls.receive}
      onError={calls.failAll}
    />
  );
}
