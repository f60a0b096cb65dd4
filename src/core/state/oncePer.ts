/** The same answer for the same object, found once. A changed record is another object. */
export function oncePer<Owner extends object, Answer>(find: (owner: Owner) => Answer): (owner: Owner) => Answer {
  const known = new WeakMap<Owner, { answer: Answer }>();
  return owner => {
    const found = known.get(owner) ?? { answer: find(owner) };
    known.set(owner, found);
    return found.answer;
  };
}
