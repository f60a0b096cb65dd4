// Parts of regular expressions for the characters after a number in a normalized question.

/** First characters of units, such as 小 of 小时 (hours). A number with a unit is no bed, and no age like 45 in "M45". */
const COUNTING_UNIT = '[个次管支片粒单分小天周月年岁升毫度°]';
/** Matches the diastolic pressure "/40" in "75/40", but not the age and the weight in "男/65/70kg" (male, 65, 70 kg). */
export const DIASTOLIC_PATTERN = '/\\d\\d(?!\\d?\\s*(?:kg|公?斤|千克|cm|岁|/))';
const MEASURING_UNIT = `(?:[mcu]?[glm]|kg|iu|h|mmhg|[mu]mol|kcal)(?![a-z])|公?斤|千克|${DIASTOLIC_PATTERN}`;
/**
 * Stands after the pattern of a bed ("抢2") or an age ("M45"). Excludes a longer number, a number with a unit and a
 * blood pressure: in "新3天了" (ill for 3 days now), 新3 is not a bed.
 */
export const NOT_A_COUNT_PATTERN = `(?![\\d.±~-]|\\s*(?:${COUNTING_UNIT}|${MEASURING_UNIT}))`;
