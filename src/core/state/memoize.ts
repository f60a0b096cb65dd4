/**
 * Returns a function that computes its result once for each object and then remembers it. If the result also depends on
 * the time, it is computed again after `lifeMs`. The objects must never be changed in place.
 */
export function memoizeByObject<Owner extends object, Answer>(
  compute: (owner: Owner) => Answer,
  lifeMs = Infinity,
): (owner: Owner) => Answer {
  const answers = new WeakMap<Owner, { answer: Answer; at: number }>();
  return owner => {
    const now = Date.now();
    const last = answers.get(owner);
    if (last && Math.abs(now - last.at) < lifeMs) return last.answer;
    const answer = compute(owner);
    answers.set(owner, { answer, at: now });
    return answer;
  };
}

/** Returns a function that computes its result again only if one of its arguments has changed. */
export function memoizeLast<Args extends readonly unknown[], Answer>(
  compute: (...args: Args) => Answer,
): (...args: Args) => Answer {
  let last: { args: Args; answer: Answer } | undefined;
  return (...args) => {
    const isSameCall = last && args.every((arg, index) => arg === last?.args[index]);
    if (!last || !isSameCall) last = { args, answer: compute(...args) };
    return last.answer;
  };
}
