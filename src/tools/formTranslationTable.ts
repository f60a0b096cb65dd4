/** English form texts and their Chinese, matched whole, case and spaces included. */
export const EN_TO_ZH: ReadonlyMap<string, string> = new Map([['Sex', '性别']]);

/** Texts that read differently in one tool's form. */
export const EN_TO_ZH_BY_TOOL: ReadonlyMap<string, ReadonlyMap<string, string>> = new Map();
