/** A section of an answer. `h` is its heading, which may be empty. */
export type AnswerSection = { h: string; body: string };

/**
 * Four or more # signs make no heading, so such a line stays in the body.
 */
const HEADING = /^#{1,3}\s+(.*)/s;

const trimSections = (sections: readonly AnswerSection[]) =>
  sections.map(({ h, body }) => ({ h: h.trim(), body: body.trim() })).filter(({ h, body }) => h || body);

export function splitAnswer(answer: string): AnswerSection[] {
  // Text before the first heading collects here. Without such text, `trimSections` drops this
  // entry.
  const sections = [{ h: '', body: '' }];
  for (const line of answer.replaceAll('\r', '').split('\n')) {
    const heading = HEADING.exec(line)?.[1];
    if (heading === undefined) sections.at(-1)!.body += `${line}\n`;
    else sections.push({ h: heading, body: '' });
  }
  return trimSections(sections);
}

/**
 * Headings come back at level two, so "# A" becomes "## A".
 */
export const joinAnswer = (sections: readonly AnswerSection[]) =>
  trimSections(sections)
    .map(({ h, body }) => (h ? `## ${h}\n${body}` : body))
    .join('\n\n');
