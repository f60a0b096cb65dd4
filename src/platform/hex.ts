/**
 * Writes each byte as two lower-case hex digits; padding turns 10 into "0a" instead of "a".
 */
export const hex = (bytes: Uint8Array) => Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
