/*
 * Turns the bilingual description of an imaging tool into a ClinicalTool in one language.
 * imagingTool() makes one text picker and uses it for the names, the inputs and later the results,
 * so a tool never mixes languages. Other language codes than "en" skip the punctuation step for
 * results.
 */
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';
import { asciiPunct } from './asciiPunct';
import { catalogueFields, type TextPair, type TextPicker, textPicker } from './bilingual';
import type { Form } from './form';

export type ImagingToolSpec = {
  key: string;
  icon: string;
  name: TextPair;
  short: TextPair;
  desc: TextPair;
  /**
   * A function and not a finished list, because the labels depend on the language that
   * imagingTool() is called with.
   */
  inputs: Form;
  /**
   * Receives the same picker as the inputs, so it can return its result texts in the language of
   * the form.
   */
  compute: (values: ToolValues, t: TextPicker) => CalcResult;
  note: TextPair;
};

export function imagingTool(spec: ImagingToolSpec, lang = 'zh'): ClinicalTool {
  const t = textPicker(lang);
  // The order of the properties matters around the spread: a field from catalogueFields() would
  // replace a property of the same name above it, while `desc`, `inputs`, `compute` and `note`
  // below it would win.
  return {
    key: spec.key,
    name: t(spec.name),
    short: t(spec.short),
    icon: spec.icon,
    ...catalogueFields(lang),
    desc: t(spec.desc),
    inputs: spec.inputs(t),
    compute(values) {
      // The specs can read properties of `values` without a check, because a missing object
      // becomes an empty one. Single answers may still be undefined.
      const result = spec.compute(values ?? {}, t);
      // Runs on the finished result, so a spec doesn't have to care about punctuation in its
      // English texts.
      return lang === 'en' ? asciiPunct(result) : result;
    },
    note: t(spec.note),
  };
}
