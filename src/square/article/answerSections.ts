/** A part of an answer: its heading, which may be empty, and its text. */
export type AnswerSection = { h: string; body: string };

const HEADING = /^#{1,3}\s+(.*)/s;

const trimmed = (sections: readonly AnswerSection[]) =>
  sections.map(({ h, body }) => ({ h: h.trim(), body: body.trim() })).filter(({ h, body }) => h || body);

export function splitAnswer(answer: string): AnswerSection[] {
  const sections = [{ h: '', body: '' }];
  for (const line of answer.replaceAll('\r', '').split('\n')) {
    const h = HEADING.exec(line)?.[1];
    if (h === undefined) sections.at(-1)!.body += `${line}\n`;
    else sections.push({ h, body: '' });
  }
  return trimmed(sections);
}

/** Every heading comes back at the second level. */
export const joinAnswer = (sections: readonly AnswerSection[]) =>
  trimmed(sections)
    .map(({ h, body }) => (h ? `## ${h}\n${body}` : body))
    .join('\n\n');
