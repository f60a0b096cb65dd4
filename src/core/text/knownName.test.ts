/*
 * Checks that a patient's name is found in a short bed-list alias, that beds and diagnoses yield
 * none, and that masking a known name spares longer words containing it.
 */
import { expect, it } from 'vitest';
import { nameInAlias, withoutName } from './knownName';
import { PHI_MASK } from './scrubber';

// 大宝 is cut off after 王芳 but kept in 李大宝, because a surname alone is no name.
it.each([
  ['12床王建国', '王建国'],
  ['急诊3号 张三', '张三'],
  ['加2床于建国男76岁', '于建国'],
  ['张月琴（5床）', '张月琴'],
  ['ICU-5欧阳明华', '欧阳明华'],
  ['12床王建国肺炎', '王建国'],
  ['3床张三房颤', '张三'],
  ['5床 包块 左建国', '左建国'],
  ['2床王芳之女', '王芳'],
  ['王建萍之长子', '王建萍'],
  ['王芳大宝', '王芳'],
  ['8床王芳小双', '王芳'],
  ['5床李大宝', '李大宝'],
  ['7床 阿依古丽·买买提', '阿依古丽·买买提'],
])("finds the patient's name between a bed number and a diagnosis: %s", (alias, name) =>
  expect(nameInAlias(alias)).toBe(name),
);

it.each([
  '',
  '12床',
  '抢救室2',
  '12床王',
  '12床房颤',
  '高血压',
  '3床白血病',
  '宫外孕',
  '5床黄疸',
  '高钾血症',
  '房间隔缺损',
  '3床包块',
  '左下肢骨折',
  '左乳肿块',
  '8床左附件',
  '车祸外伤',
  '陈旧心梗',
  '高处坠落伤',
  '3床高空坠落',
  'ICU5 鲍曼',
  '张力性气胸',
  '高同型半胱氨酸血症',
  '韦格纳肉芽肿',
])("does not mistake a bed or a diagnosis for a patient's name: %s", alias =>
  expect(nameInAlias(alias)).toBeUndefined(),
);

it.each([
  ['张力', '«张力»性别男，今晨«张力»诉胸痛，张力性气胸，肌张力今日正常'],
  ['高原', '高原肺水肿怎么处理；«高原»能出院吗；看«高原»的片子'],
  ['高敏', '高敏肌钙蛋白升高怎么处理；«高敏»胸痛'],
  ['张静', '食管曲张静脉出血；«张静»今天拔管'],
  ['于明', '终于明确诊断；«于明»胸痛'],
  ['张伟', '请«张伟»和家属来'],
])(
  `hides a patient's name in a text, but not an ordinary word that looks like the name: name %s, text "%s"`,
  (name, marked) => {
    // The marks «» show where the mask is expected: the input loses only the marks, while the
    // expected text has each marked span replaced, so 曲张静脉 must survive for 张静.
    expect(withoutName(marked.replace(/[«»]/g, ''), name)).toBe(marked.replace(/«.*?»/g, PHI_MASK));
  },
);
