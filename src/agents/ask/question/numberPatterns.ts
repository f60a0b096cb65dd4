// Parts of regular expressions for the characters after a number in a normalized question.

/**
 * Units, or their first characters. A number with a unit is no bed, and no age like 45 in "M45". Words that only begin like a
 * unit are excluded, such as 支气管 (bronchi) and 升压药 (vasopressors).
 */
const COUNTING_UNIT =
  '(?:[个次瓶袋岁毫秒°]|管(?![子饲])|支(?![气原架扩])|片(?![子状])|粒(?![缺细])|单位|导[联心]|联(?![系合])|点(?!滴)|分(?![泌娩析])|小时|天(?!亮)|周(?![围身])|月(?!经)|年(?![纪龄])|升(?![主压高白结])|度(?!冷))';
/** Matches the diastolic pressure "/40" in "75/40", but not the age and the weight in "男/65/70kg" (male, 65, 70 kg). */
export const DIASTOLIC_PATTERN = '/\\d\\d(?!\\d?\\s*(?:kg|公?斤|千克|cm|岁|/))';
const MEASURING_UNIT = `(?:[mcu]?[glm]|kg|i?u|h|min|mmhg|[mu]mol|kcal)(?![a-z])|公?斤|千克|${DIASTOLIC_PATTERN}`;
/**
 * Stands after the pattern of a bed ("抢2") or an age ("M45"). Excludes a longer number, a number with a unit and a
 * blood pressure: in "新3天了" (ill for 3 days now), 新3 is not a bed. Also excludes the time "3:20" and the ratio
 * "1:1000", but not the values in "抢2:80/50" and "抢2:39.5℃".
 */
export const NOT_A_COUNT_PATTERN = `(?![\\d.%±~-]|:\\d+(?!\\d|[.次度天岁]|/\\d+(?![\\d:])|分钟)|\\s*(?:${COUNTING_UNIT}|${MEASURING_UNIT}))`;
