// Parts of regular expressions: each matches something that stands after a number in a normalized question.

/** First characters of Chinese units: 个 (pieces), 次 (times), 小时 (hours), 毫升 (mL). */
const COUNTING_UNIT = '[个次管支片粒单分小天周月年岁升毫度°]';
/** The lower half of a blood pressure: "/40" in "75/40". In "男/65/70kg", "/65" is an age and "/70" a weight. */
export const DIASTOLIC_PATTERN = '/\\d\\d(?!\\d?\\s*(?:kg|公?斤|千克|cm|岁|/))';
const MEASURING_UNIT = `(?:[mcu]?[glm]|kg|iu|h)(?![a-z])|公?斤|千克|${DIASTOLIC_PATTERN}`;
/**
 * Stands after a number that may be a bed ("抢2") or an age ("M45"). A number with more digits, with a unit or with the
 * lower half of a pressure is excluded: in "新3天了" (ill for 3 days now), 新3 is no bed.
 */
export const NOT_A_COUNT_PATTERN = `(?![\\d.±~-]|\\s*(?:${COUNTING_UNIT}|${MEASURING_UNIT}))`;
