/*
 * Counts how many of six answers reach their own threshold and calls the screen positive from
 * four. The same list of items serves as the form's inputs and as the source of the count.
 */
import { items, numberedAnswers } from '#/tools/kit/fields';
import { allAnswered, pointsOf } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ASRS_ITEMS = items(numberedAnswers(['从不', '很少', '有时', '经常', '非常频繁']), {
  q1: '1. 项目主体完成后，收尾细节时有困难',
  q2: '2. 需要条理的任务难以安排有序',
  q3: '3. 记不住约会或应办事项',
  q4: '4. 需要动脑的任务回避或拖延开始',
  q5: '5. 久坐时手脚不停扭动',
  q6: '6. 感到过度活跃，像被马达驱动',
});

const asrs: ClinicalTool = {
  key: 'asrs_v1_1',
  name: 'ASRS v1.1 ADHD 筛查（A 部分）',
  short: 'ASRS v1.1',
  icon: '🧠',
  group: '精神心理',
  desc: 'WHO 成人 ADHD 自评量表 v1.1 的 A 部分六项筛查；注明出处即可免费使用。',
  inputs: ASRS_ITEMS,
  compute(v) {
    // One blank answer could hide a symptom, so no partial result is given.
    if (!allAnswered(ASRS_ITEMS, v)) return { error: '请回答 A 部分全部六项。' };

    // "Sometimes" already counts as a symptom in the first three items. In the others, only "often" and more do.
    const count = ASRS_ITEMS.filter((item, index) => pointsOf(item, v) >= (index < 3 ? 2 : 3)).length;

    // Six answers of 2 reach the threshold only in the first three items, so 3 of 6 is negative;
    // raising q4 to 3 makes it 4 and positive.
    return {
      primary: { label: 'ASRS A 部分', value: count >= 4 ? '筛查阳性' : '筛查阴性', unit: '' },
      level: count >= 4 ? 'warn' : 'ok',
      lines: [line('达阈值条目（灰框）', `${count} / 6`), line('切点', '≥4 项提示与成人 ADHD 高度一致的症状')],
      interpret:
        '六项筛查表在 2005 年的验证研究中敏感度为 68.7%，特异度为 99.5%。筛查阳性者需做完整的诊断性访谈（儿童期起病、功能损害、鉴别诊断）。',
    };
  },
  note: 'WHO ASRS v1.1；Kessler 等，2005。',
};

export const ADULT_ADHD: readonly ClinicalTool[] = [asrs];
