import { withoutMarks } from '#/core/markdown/inlineRuns';
import type { Pathway } from './types';

/** What a tree breaks of the rules that the pathway screen relies on; empty when it is sound. */
export function validatePathway(pathway: Pathway): string[] {
  const { key, title, specialty, summary, updated, refs, start, nodes } = pathway;
  const faults: string[] = [];
  const fault = (text: string) => faults.push(`${key}: ${text}`);

  if (!/^[a-z][a-z0-9_]*$/.test(key)) fault('bad key');
  if (!title || !summary || !updated) fault('empty heading text');
  if (specialty.split(' / ').length > 4 || specialty.split(' / ').some(part => !part || /[/]|^\s|\s$/.test(part)))
    fault(`specialty ${specialty}`);
  if (refs.length < 1 || refs.length > 3 || refs.some(({ cite }) => !cite)) fault('sources');
  if (refs.filter(({ url }) => url).length > 1) fault('more than one linked source');
  if (Object.keys(nodes)[0] !== start || nodes[start]?.end) fault('start is not the first question');

  for (const [id, node] of Object.entries(nodes)) {
    // An id that looks like a number would be moved to the front of the map.
    if (!/^[a-z]\w*$/.test(id)) fault(`node id ${id}`);
    const marked = [node.note, node.end && node.rec].filter(text => text !== undefined);
    const plain = node.end ? [node.title] : [node.title, node.q, ...node.options.map(({ label }) => label)];
    for (const text of [...plain, ...marked.map(withoutMarks)]) {
      if (!text.trim() || /[\r\n]/.test(text)) fault(`${id}: empty text or line break`);
      if (text.includes('**')) fault(`${id}: stars that show`);
    }
    if (node.end) continue;
    if (node.options.length < 2 || node.options.length > 5) fault(`${id}: ${node.options.length} options`);
    if (new Set(node.options.map(({ label }) => label)).size < node.options.length) fault(`${id}: repeated label`);
    for (const { to } of node.options) if (!Object.hasOwn(nodes, to) || to === start) fault(`${id}: leads to ${to}`);
  }
  if (faults.length > 0) return faults;

  const reached = new Set<string>();
  const walk = (id: string, passed: readonly string[]) => {
    reached.add(id);
    const node = nodes[id];
    if (passed.includes(id)) fault(`${id}: the walk comes back`);
    else if (passed.length > 4) fault(`${id}: more than four answers`);
    else if (node && !node.end) for (const { to } of node.options) walk(to, [...passed, id]);
  };
  walk(start, []);
  for (const id of Object.keys(nodes)) if (!reached.has(id)) fault(`${id}: never reached`);
  return faults;
}
