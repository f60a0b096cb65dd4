// Removes from Node what the phone's JavaScript engine doesn't have, so that code which needs it fails in the tests, too.
// The phone doesn't know the flag "v" of regular expressions either. The type check finds it: see `target` in tsconfig.json.

const INTL_ON_PHONE = ['Collator', 'DateTimeFormat', 'NumberFormat'];

const MISSING_ON_PHONE: [owner: object, names: string[]][] = [
  [globalThis, ['structuredClone']],
  [Array, ['fromAsync']],
  [Array.prototype, ['toSorted']],
  [RegExp, ['escape']],
  [Intl, Object.getOwnPropertyNames(Intl).filter(name => !INTL_ON_PHONE.includes(name))],
];

/** Texts such as "2026-12-31Z" and "2026-12-31T09:05:00z", which only Node reads as times. */
const UNREADABLE_TIME = /^\d+-\d+-\d+Z$|\dz$/;

/** Matches "(?<=^a|b)", because the phone never finds the "^a" of a lookbehind with "|". */
const LOST_ALTERNATIVE = /\(\?<[=!](?:[^)]*\((?:\?:)?)?(?:\^[^|()][^()]*\||[^()]*\|\^[^|()])/;

function hasLostAlternative({ source, multiline }: RegExp): boolean {
  // Replaces "\(" and "[^|]" by "_", and then the groups, the innermost first. The "^" of "(?:^a)" stays: "^_".
  let rest = source.replace(/\\.|\[(?:\\.|[^\]])*\]/g, '_');
  while (rest.includes('(?<') && !LOST_ALTERNATIVE.test(rest))
    rest = rest.replace(/\((?:\?:)?(\^?)[^()|]*\)|\([^()]*\)/, '$1_');
  return !multiline && rest.includes('(?<');
}

function imitatePhone() {
  for (const [owner, names] of MISSING_ON_PHONE) for (const name of names) Reflect.deleteProperty(owner, name);

  const { matchAll } = String.prototype;
  String.prototype.matchAll = function* (this: string, pattern: RegExp) {
    for (const match of matchAll.call(this, pattern)) yield Object.assign(match, { groups: undefined });
  } as typeof matchAll;

  globalThis.Date = new Proxy(Date, {
    construct: (target, values, newTarget) =>
      Reflect.construct(target, UNREADABLE_TIME.test(values[0]) ? [Number.NaN] : values, newTarget),
  });

  globalThis.RegExp = new Proxy(RegExp, {
    construct(target, values, newTarget) {
      const pattern = Reflect.construct(target, values, newTarget);
      if (hasLostAlternative(pattern)) throw new SyntaxError(`"^" needs a lookbehind of its own: ${pattern}`);
      return pattern;
    },
  });
}

// Test files that share a worker run this script several times.
const isPhone = !('toSorted' in Array.prototype);
if (!isPhone) imitatePhone();
