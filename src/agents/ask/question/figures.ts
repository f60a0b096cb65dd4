/** What stands behind a figure and says what it is, as source text of regular expressions for a plain question. */

const COUNTED = '[个次管支片粒单分小天周月年岁升毫度°]';
/** Behind its first figure: "男，75/40" tells a pressure, but "男/65/70kg" an age and a weight. */
export const PRESSURE = '/\\d\\d(?!\\d?\\s*(?:kg|公?斤|千克|cm|岁|/))';
const MEASURED = `(?:[mcu]?[glm]|kg|iu|h)(?![a-z])|公?斤|千克|${PRESSURE}`;
/**
 * What follows shows that the figure before it is whole, and counts and measures nothing: it may be a bed ("抢2 hb 60") or
 * an age ("M45，黑便"), but not in "新3天了" or "男，75/40".
 */
export const NOT_A_COUNT_PATTERN = `(?![\\d.±~-]|\\s*(?:${COUNTED}|${MEASURED}))`;
