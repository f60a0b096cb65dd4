/** The text in a citation's brackets: numbers of sources and ranges, as in "[1, 3–5]". */
export const CITED_NUMBERS = /\d{1,2}(?:\s*[,，、\-–~]\s*\d{1,2})*/.source;
