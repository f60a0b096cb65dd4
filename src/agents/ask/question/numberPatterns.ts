// Patterns for what follows a number in a normalized question, as source text of regular expressions.

/** The first character of a unit that counts: 个, 次, 小时 (hours). */
const COUNTING_UNIT = '[个次管支片粒单分小天周月年岁升毫度°]';
/** The lower half of a blood pressure: "/40" in "男，75/40". "男/65/70kg" is excluded: an age and a weight. */
export const DIASTOLIC_PATTERN = '/\\d\\d(?!\\d?\\s*(?:kg|公?斤|千克|cm|岁|/))';
const MEASURING_UNIT = `(?:[mcu]?[glm]|kg|iu|h)(?![a-z])|公?斤|千克|${DIASTOLIC_PATTERN}`;
/**
 * Stands after a number that may be a bed ("抢2 hb 60") or an age ("M45，黑便"). Refuses a number that has more digits,
 * counts or measures: "新3天了" (3 days), "男，75/40".
 */
export const NOT_A_COUNT_PATTERN = `(?![\\d.±~-]|\\s*(?:${COUNTING_UNIT}|${MEASURING_UNIT}))`;
