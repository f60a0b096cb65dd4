/**
 * The same answer for the same object, found once. A changed record is another object; one whose answer also depends on
 * the clock is asked again after `lifeMs`.
 */
export function remembered<Owner extends object, Answer>(
  find: (owner: Owner) => Answer,
  lifeMs = Infinity,
): (owner: Owner) => Answer {
  const known = new WeakMap<Owner, { answer: Answer; at: number }>();
  return owner => {
    const now = Date.now();
    const last = known.get(owner);
    const found = last && Math.abs(now - last.at) < lifeMs ? last : { answer: find(owner), at: now };
    known.set(owner, found);
    return found.answer;
  };
}

/** The same answer for as long as the question is the same, whatever else has changed. */
export function memoizeLast<Asked extends readonly unknown[], Answer>(
  find: (...asked: Asked) => Answer,
): (...asked: Asked) => Answer {
  let last: { asked: Asked; answer: Answer } | undefined;
  return (...asked) => {
    if (!last || asked.some((part, index) => part !== last?.asked[index])) last = { asked, answer: find(...asked) };
    return last.answer;
  };
}
