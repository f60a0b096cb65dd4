/*
 * Checks a pathway in two passes and collects every problem as text that begins with the pathway's
 * key, so an empty array means that it passed. The first pass looks at the heading fields and at
 * each node by itself. The second follows every route from `start`, and runs only when the first
 * found nothing.
 */
import { withoutMarks } from '#/core/markdown/inlineRuns';
import type { Pathway } from './types';

/** Returns the errors of a pathway. The pathway screen relies on pathways without errors. */
export function validatePathway(pathway: Pathway): string[] {
  const { key, title, specialty, summary, updated, refs, start, nodes } = pathway;
  const errors: string[] = [];
  const addError = (text: string) => errors.push(`${key}: ${text}`);

  if (!/^[a-z][a-z0-9_]*$/.test(key)) addError('bad key');
  if (!title || !summary || !updated) addError('empty heading text');
  // "外科术式决策 / 产科" splits into two good parts. A slash or outer space left inside a part shows a
  // wrong separator, as in "A/B".
  if (specialty.split(' / ').length > 4 || specialty.split(' / ').some(part => !part || /[/]|^\s|\s$/.test(part)))
    addError(`specialty ${specialty}`);
  if (refs.length < 1 || refs.length > 3 || refs.some(({ cite }) => !cite)) addError('sources');
  if (refs.filter(({ url }) => url).length > 1) addError('more than one linked source');
  // Objects keep text keys in the order they were written, so the first key is the first node in
  // the source.
  if (Object.keys(nodes)[0] !== start || nodes[start]?.end) addError('start is not the first question');

  for (const [id, node] of Object.entries(nodes)) {
    // No id may look like a number, because JavaScript puts such keys of an object first, before the first question.
    if (!/^[a-z]\w*$/.test(id)) addError(`node id ${id}`);
    // For a question, `node.end && node.rec` is undefined and is filtered out. An empty `rec` or
    // `note` stays in, so that it is reported below.
    const textsWithBold = [node.note, node.end && node.rec].filter(text => text !== undefined);
    const plainTexts = node.end ? [node.title] : [node.title, node.q, ...node.options.map(({ label }) => label)];
    // Bold marks are removed only from `note` and `rec`. Stars left after that are unpaired, while
    // in a title, question or label any double star is an error.
    for (const text of [...plainTexts, ...textsWithBold.map(withoutMarks)]) {
      if (!text.trim() || /[\r\n]/.test(text)) addError(`${id}: empty text or line break`);
      if (text.includes('**')) addError(`${id}: stars that show`);
    }
    if (node.end) continue;
    if (node.options.length < 2 || node.options.length > 5) addError(`${id}: ${node.options.length} options`);
    if (new Set(node.options.map(({ label }) => label)).size < node.options.length) addError(`${id}: repeated label`);
    // `Object.hasOwn` refuses inherited names such as "constructor", which a plain lookup would
    // find.
    for (const { to } of node.options) if (!Object.hasOwn(nodes, to) || to === start) addError(`${id}: leads to ${to}`);
  }
  // The walk below needs targets that exist, so it does not start on a pathway with errors.
  if (errors.length > 0) return errors;

  const reached = new Set<string>();
  // `previousIds` holds only the current route, so two options may meet at one node without
  // counting as a loop. `reached` is shared by all routes.
  const walk = (id: string, previousIds: readonly string[]) => {
    reached.add(id);
    const node = nodes[id];
    // This test must end the recursion, or a loop would never finish. A conclusion after four
    // answers has four previous ids and passes; a fifth answer is an error.
    if (previousIds.includes(id)) addError(`${id}: the walk comes back`);
    else if (previousIds.length > 4) addError(`${id}: more than four answers`);
    else if (node && !node.end) for (const { to } of node.options) walk(to, [...previousIds, id]);
  };
  walk(start, []);
  for (const id of Object.keys(nodes)) if (!reached.has(id)) addError(`${id}: never reached`);
  return errors;
}
