import { isPicture } from '#/core/agents/client/records';
import { scrubForConfirmation } from '#/core/text/scrubForConfirmation';
import type { EditForm, Keyed } from './editForm';

const changeRows = <T>(rows: readonly Keyed<T>[], change: (value: T) => T) =>
  rows.map(({ key, value }) => ({ key, value: change(value) }));

/** Applies `change` to every text that the doctor can type into the form, except the link. */
function changeTexts(form: EditForm, change: (text: string) => string): EditForm {
  return {
    ...form,
    title: change(form.title),
    titleEn: change(form.titleEn),
    summary: change(form.summary),
    keywords: change(form.keywords),
    sourceName: change(form.sourceName),
    keyPoints: changeRows(form.keyPoints, change),
    blocks: changeRows(form.blocks, block =>
      isPicture(block)
        ? { ...block, desc: block.desc && change(block.desc) }
        : { ...block, text: block.text && change(block.text) },
    ),
    sections: form.sections && changeRows(form.sections, ({ h, body }) => ({ h: change(h), body: change(body) })),
    sectionsText: form.sectionsText && change(form.sectionsText),
  };
}

function textsIn(form: EditForm): ReadonlySet<string> {
  const texts = new Set<string>();
  changeTexts(form, text => {
    texts.add(text);
    return text;
  });
  return texts;
}

/** Masks personal data in the texts that the doctor has edited. The other texts stay as their author wrote them. */
export function scrubEdits(form: EditForm, loaded: EditForm) {
  const unchangedTexts = textsIn(loaded);
  return scrubForConfirmation('保存', maskPersonalData =>
    changeTexts(form, text => (unchangedTexts.has(text) ? text : maskPersonalData(text))),
  );
}
