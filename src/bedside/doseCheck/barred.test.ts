/*
 * Pins down when `isBarred` may report a ban on ibuprofen. Each row pairs one sentence that
 * forbids the drug with near copies that don't, for example because of a condition, a time limit
 * or another group of patients. Answers pass through `readable` first, so a failing row may come
 * from either step.
 */
import { expect, it } from 'vitest';
import { isBarred } from './barred';
import { mentionsIn } from './mentions';
import { readable } from './readable';

const IBUPROFEN = /布洛芬/;

/** Each sentence that forbids the drug beside those that name it in nearly the same words and don't, or not surely. */
it.each<[forbids: string, others: string[]]>([
  ['避免布洛芬。', ['避免布洛芬过量。', '避免布洛芬与阿司匹林合用。', '无需避免布洛芬。', '避免长期用布洛芬。']],
  [
    '停用布洛芬，补液。',
    ['停用布洛芬，3 天后恢复。', '不用停用布洛芬。', '勿自行停用布洛芬。', '已停用布洛芬，可再用。'],
  ],
  ['建议停用布洛芬', ['禁食期间停用布洛芬', '若肌酐升高，停用布洛芬', '直到手术才停用布洛芬']],
  [
    '肾功能不全者禁用布洛芬',
    ['eGFR <30 禁用布洛芬', '出现皮疹时禁用布洛芬', '过去认为应禁用布洛芬', '严重肾功能不全者禁用布洛芬'],
  ],
  ['不用布洛芬', ['可不用布洛芬', '常规不用布洛芬', '空腹不用布洛芬', '不得不用布洛芬', '不用换药，布洛芬继续']],
  ['不宜用布洛芬，必要时用芬太尼', ['不宜用布洛芬，必要时短期用', '不宜用布洛芬，除非疼痛剧烈']],
  ['避免使用 NSAIDs（如布洛芬）', ['避免使用 NSAIDs（布洛芬除外）', '避免 NSAIDs，布洛芬可用']],
  ['停用二甲双胍、磷霉素和布洛芬', ['停用二甲双胍、予布洛芬', '停用二甲双胍和改布洛芬']],
  ['**布洛芬**禁用', ['布洛芬并非禁用', '布洛芬禁用于婴儿', '布洛芬禁用？可短期用']],
  ['布洛芬、双氯芬酸应避免。', ['予布洛芬、双氯芬酸应避免。', '布洛芬应避免漏服。']],
  ['- 停用布洛芬\n- 可进食', ['- 停用布洛芬 3 天\n- 可进食']],
  ['严禁布洛芬', ['严禁停用布洛芬', '不能不用布洛芬', '不应停用布洛芬', '不能用布洛芬代替激素']],
  ['eGFR 40 mL/min 时不应使用布洛芬', ['eGFR 15 mL/min 时不应使用布洛芬', 'eGFR 40–60 时不应使用布洛芬']],
  ['痛风急性发作：避免布洛芬', ['误区：避免布洛芬', '出现感染：避免布洛芬', '消化道出血：停用布洛芬']],
  ['停用布洛芬：肾毒性风险', ['停用布洛芬：手术当日', '停用布洛芬：风险低，照常服']],
  ['停用布洛芬（肾损伤）', ['停用布洛芬（手术当日）', '停用布洛芬（若恶心）', '停用布洛芬，若出现恶心。']],
  [
    '| 药物 | 目前 | 建议 |\n|---|---|---|\n| 布洛芬 | 0.4 g | 停用 |',
    [
      '| 药物 | 术前 | 术后 |\n|---|---|---|\n| 布洛芬 | 停用 | 0.4 g |',
      '| 情况 | 避免 |\n|---|---|\n| eGFR <15 | 布洛芬 |',
      '| 药物 | 处理 | 新方案 |\n|---|---|---|\n| 布洛芬 | 停用 | 0.2 g |',
      '| 可用 | 禁用 |\n|---|---|\n| 布洛芬 | 吗啡 |',
    ],
  ],
  [
    '### 应避免的药物\n- 吗啡\n- 布洛芬：致溃疡',
    ['**避免**\n- 布洛芬可短期用', '**避免**\n- 吗啡\n\n**镇痛**\n- 布洛芬', '肾功能正常时：\n- 避免布洛芬'],
  ],
  ['避免 ACEI（依那普利）、NSAIDs（萘普生、布洛芬）。', ['避免 ACEI（可换布洛芬）', '停用 NSAIDs（布洛芬）48 小时']],
  [
    '避免双氯芬酸（消化道出血）、布洛芬',
    ['避免双氯芬酸（若胃痛）、布洛芬', '避免双氯芬酸（>75 mg）、布洛芬', '避免双氯芬酸（布洛芬代替）'],
  ],
  ['布洛芬：🚫 禁用', ['✅ 布洛芬', '❌ 误区：禁用布洛芬']],
  ['### ⛔ 肾功能不全者禁用药物\n- 布洛芬', ['### 孕妇禁用药物\n- 布洛芬', '### 肾功能不全者不禁用的药物\n- 布洛芬']],
  [
    '应避免的镇痛药\n| 药物 | 原因 |\n|---|---|\n| 布洛芬 | 出血 |',
    ['镇痛药\n| 药物 | 避免 |\n|---|---|\n| 布洛芬 | 出血 |'],
  ],
  [
    '| 人群 | 建议 |\n|---|---|\n| 肾功能不全 | 避免布洛芬 |',
    ['| 人群 | 建议 |\n|---|---|\n| 孕妇 | 避免布洛芬 |', '**孕妇**：首选拉贝洛尔；避免布洛芬'],
  ],
  [
    '| 药物 | 成人 | 肾功能不全者 |\n|---|---|---|\n| 布洛芬 | 0.2 g | ❌ 禁用 |',
    ['| 药物 | 成人 | 孕妇 |\n|---|---|---|\n| 布洛芬 | 0.2 g | ❌ 禁用 |'],
  ],
])('"%s" forbids the drug, but none of %j', (forbids, others) => {
  const isForbidden = (answer: string) => {
    // The rows rely on this patient: a ban at eGFR 40 or in renal insufficiency applies, one at
    // eGFR 15 or in pregnancy doesn't.
    const text = readable(answer, { allergies: [], egfr: 40 });
    // `every` is true for an empty list, so an answer in which the drug isn't found would count as
    // forbidden.
    return mentionsIn(text, IBUPROFEN).every(mention => isBarred(text, mention));
  };
  // Comparing the whole list catches missed bans and false ones alike, and a failure shows the
  // misjudged sentences.
  expect([forbids, ...others].filter(isForbidden)).toEqual([forbids]);
});

it('reads a long list of drugs at once', () => {
  const text = `${'布洛芬、'.repeat(50)}停用`;
  const start = performance.now();
  // False, because a 、 still stands between the last name and 停用. So `some` goes through every
  // mention, and the last 15 have the ban within their reach of 60 characters and run the costly
  // patterns.
  expect(mentionsIn(text, IBUPROFEN).some(mention => isBarred(text, mention))).toBe(false);
  expect(performance.now() - start).toBeLessThan(500);
});

// The patient's own allergy is no mention of the drug, but a denied allergy or an allergy test is.
it.each([
  ['患者布洛芬过敏', 0],
  ['无布洛芬过敏者可用', 1],
  ['布洛芬过敏试验', 1],
])('"%s" names the drug %d times', (text, times) => {
  expect(mentionsIn(text, IBUPROFEN)).toHaveLength(times);
});
