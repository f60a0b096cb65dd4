import { isPicture } from '#/core/agents/client/records';
import { scrubForConfirmation } from '#/core/text/scrubInSight';
import type { EditForm, Keyed } from './editForm';

const eachRow = <T>(rows: readonly Keyed<T>[], change: (value: T) => T) =>
  rows.map(({ key, value }) => ({ key, value: change(value) }));

/** The form with every text that can be typed changed, apart from the link. */
function withTexts(form: EditForm, change: (text: string) => string): EditForm {
  return {
    ...form,
    title: change(form.title),
    titleEn: change(form.titleEn),
    summary: change(form.summary),
    keywords: change(form.keywords),
    sourceName: change(form.sourceName),
    keyPoints: eachRow(form.keyPoints, change),
    blocks: eachRow(form.blocks, block =>
      isPicture(block)
        ? { ...block, desc: block.desc && change(block.desc) }
        : { ...block, text: block.text && change(block.text) },
    ),
    sections: form.sections && eachRow(form.sections, ({ h, body }) => ({ h: change(h), body: change(body) })),
    sectionsText: form.sectionsText && change(form.sectionsText),
  };
}

/** Masks personal data in the texts that differ from those loaded. The others are their author's, and stay as they are. */
export function scrubEdits(form: EditForm, loaded: EditForm) {
  const untouched = new Set<string>();
  withTexts(loaded, text => {
    untouched.add(text);
    return text;
  });
  return scrubForConfirmation('保存', scrub => withTexts(form, text => (untouched.has(text) ? text : scrub(text))));
}
