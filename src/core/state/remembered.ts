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
