/**
 * Joins text parts and skips empty or missing ones, so no stray separator appears.
 */
type Parts = readonly (string | false | 0 | null | undefined)[];

export const joinNonEmpty = (separator: string, parts: Parts): string => parts.filter(Boolean).join(separator);

export const joinWithDots = (...parts: Parts) => joinNonEmpty(' · ', parts);
