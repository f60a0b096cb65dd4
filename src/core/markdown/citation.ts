/** What stands between a citation's brackets: a source's number, a list of them or a range, as in "[1, 3–5]". */
export const CITED_NUMBERS = /\d{1,2}(?:\s*[,，、\-–~]\s*\d{1,2})*/.source;
