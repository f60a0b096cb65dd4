import type { ClinicalTool, ToolInput } from '#/tools/types';
import { EN_TO_ZH_BY_TOOL } from './formTranslationByTool';
import { EN_TO_ZH } from './formTranslationTable';

export { EN_TO_ZH, EN_TO_ZH_BY_TOOL };

const CJK = /[\u4e00-\u9fff]/;

export function hasCjk(text: string | undefined): boolean {
  return CJK.test(text ?? '');
}

/** Patterns for English answers with points, such as "Yes (+3.5)". Only "Yes" can have decimals. */
const POINT_ANSWERS: readonly (readonly [pattern: RegExp, zh: string])[] = [
  [/^yes \(([+−-]?\d+(?:\.\d+)?)\)$/i, '是（$1）'],
  [/^no \(([+−-]?\d+)\)$/i, '否（$1）'],
  [/^none \(([+−-]?\d+)\)$/i, '无（$1）'],
  [/^normal \(([+−-]?\d+)\)$/i, '正常（$1）'],
  [/^female \(([+−-]?\d+)\)$/i, '女（$1）'],
  [/^male \(\+1 in model\)$/i, '男（模型 +1）'],
  [/^male \(([+−-]?\d+)\)$/i, '男（$1）'],
  [/^unknown \(([+−-]?\d+)\)$/i, '未知（$1）'],
];

/** A number or a unit, such as "170" or "mg/dL". These need no translation, so the tables are not loaded for them. */
const NUMBER_OR_UNIT = /^\S*[\d/]\S*$/;

function translatePoints(text: string): string | undefined {
  const match = POINT_ANSWERS.find(([pattern]) => pattern.test(text));
  return match && text.replace(...match).replaceAll('-', '−');
}

/** Translates a text of a form into Chinese. A text that is already Chinese or has no translation stays as it is. */
export function translateFormString(text: string, toolKey?: string): string;
export function translateFormString(text: string | undefined, toolKey?: string): string | undefined;
export function translateFormString(text: string | undefined, toolKey?: string): string | undefined {
  if (!text || hasCjk(text) || NUMBER_OR_UNIT.test(text)) return text;
  return (
    (toolKey === undefined ? undefined : EN_TO_ZH_BY_TOOL.get(toolKey)?.get(text)) ??
    EN_TO_ZH.get(text) ??
    translatePoints(text) ??
    text
  );
}

function translateInput(input: ToolInput, toolKey: string): ToolInput {
  const label = translateFormString(input.label, toolKey);
  const placeholder = translateFormString(input.placeholder, toolKey);
  const options = input.options?.map(option => {
    const l = translateFormString(option.l, toolKey);
    return l === option.l ? option : { ...option, l };
  });
  const isUnchanged =
    label === input.label &&
    placeholder === input.placeholder &&
    (options ?? []).every((option, index) => option === input.options?.[index]);
  if (isUnchanged) return input;
  return { ...input, label, ...(placeholder !== undefined && { placeholder }), ...(options && { options }) };
}

/** Returns the tool with its form in Chinese. If the form needs no translation, returns the same object. */
export function applyZhFormLabels(tool: ClinicalTool): ClinicalTool {
  const inputs = tool.inputs.map(input => translateInput(input, tool.key));
  return inputs.every((input, index) => input === tool.inputs[index]) ? tool : { ...tool, inputs };
}

export function labelAlreadyHasUnit(label: string | undefined, unit: string | undefined): boolean {
  const lowerCaseUnit = unit?.trim().toLowerCase();
  if (!label || !lowerCaseUnit) return false;
  if (label.includes(`(${unit?.trim()})`) || label.includes(`（${unit?.trim()}）`)) return true;
  if (/^(?:y|years?)$/.test(lowerCaseUnit) && /\(\s*years?\s*\)|（\s*岁\s*）/i.test(label)) return true;
  const lastBrackets = /[(（]([^()（）]*)[)）]\s*$/.exec(label)?.[1];
  return lastBrackets?.toLowerCase().includes(lowerCaseUnit) ?? false;
}

/** Writes a field's label with its unit, and marks an optional field. */
export function formatFieldLabel(
  field: Partial<Pick<ToolInput, 'label' | 'unit' | 'optional'>> | null | undefined,
  lang = 'zh',
  suffix = '',
): string {
  if (!field) return '';
  const { label = '', unit, optional } = field;
  const isChinese = lang === 'zh';
  const optionalMark = isChinese ? ' · 选填' : ' · optional';
  const ending = suffix || (optional ? optionalMark : '');
  if (!unit || labelAlreadyHasUnit(label, unit)) return label + ending;
  return label + (isChinese ? `（${unit}）` : ` (${unit})`) + ending;
}

/** Removes the editors' marker "intl_primary" and the remark after it, as in "intl_primary honesty note". */
export function scrubInternalNotes(text: string): string;
export function scrubInternalNotes(text: string | undefined): string | undefined;
export function scrubInternalNotes(text: string | undefined): string | undefined {
  return text
    ?.replace(/\s*[—–-]\s*intl_primary\b[^.;；]*/gi, '')
    .replace(/\s*intl_primary honesty[^.;；]*/gi, '')
    .replace(/\s*\(intl_primary\)/gi, '')
    .replace(/\s*\bintl_primary\b/gi, '')
    .replace(/\s{2,}/g, ' ')
    .replace(/\s+([.;；])/g, '$1')
    .trim();
}
